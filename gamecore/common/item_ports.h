// What the widgets that show items ask of the features that own an equipment system. Each fills in its own
// when it starts. Heroes are counted from 1, the main role.
#pragma once
#include <functional>
#include <vector>

#include "gamecore/proto/records/role.h"
#include "gamecore/stores/goods_model.h"

struct ItemPorts {
  /// The level of the slot that holds this worn piece, and the attack which that gives its wearer.
  std::function<int(const p_goods& worn, int hero)> getEquipStrongLevel = [](auto&, int) { return 0; };
  std::function<int(const p_goods& worn, int hero)> getStrongMaxAttack = [](auto&, int) { return 0; };
  std::function<int(const p_goods& worn, int hero)> getZhuLingLevel = [](auto&, int) { return 0; };
  std::function<int(const p_goods& worn, int hero)> getZhuLingMaxAttack = [](auto&, int) { return 0; };

  /// The stones in the slots of a hero.
  std::function<std::vector<p_special_stone>(int hero)> getSpecialStones = [](int) {
    return std::vector<p_special_stone>();
  };
  /// Whether a stone of the bag would better what is in the slots.
  std::function<bool(const GoodsModel&)> compareAllLoadStoneWithBag = [](auto&) { return false; };
  /// The same for runes.
  std::function<bool(const GoodsModel&)> isBetterThenRole = [](auto&) { return false; };
  /// What the war god wears at a position; null: nothing.
  std::function<const p_goods*(int position)> getZhanshenEquip = [](int) { return nullptr; };

  /// The piece has been deified, which its record doesn't tell.
  std::function<bool(const GoodsModel&)> isDeified = [](auto&) { return false; };
  /// Whether items of this sort can be recycled today.
  std::function<bool(const GoodsModel&)> getItemOpenRecycle = [](auto&) { return false; };
  std::function<void(const GoodsModel&)> recycle = [](auto&) {};
  /// Buys from a shop of the game server; `use` uses what was bought at once.
  std::function<void(int shopId, int goodsId, int num, bool use)> buyGoods = [](int, int, int, bool) {};
  /// The official seal is taken off with a request of its own.
  std::function<void()> unloadSeal = [] {};
};

inline ItemPorts itemPorts;
