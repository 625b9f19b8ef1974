// What the stores ask of features above them; each fills in its own when it starts.
#pragma once
#include <functional>

#include "gamecore/stores/goods_model.h"

/// What a piece gives once it is deified.
struct DeifiedPiece {
  int attack, magic, daoshu, defence, mofang;
  gameconfig::Numbered<int, 3> hp;  // by class
  int mp;
};

struct StorePorts {
  /// Uses the whole stack, with the same checks as a use from the bag.
  std::function<void(const GoodsModel&)> useWholeStack = [](auto&) {};
  /// Whether the piece beats what the main role or a hero wears in its place.
  std::function<bool(const GoodsModel&)> isHaveBestEquip = [](auto&) { return false; };
  /// Whether a piece of myth equipment may be worn.
  std::function<bool(int typeId)> canLoadEquip = [](int) { return true; };
  /// False for items that an artifact gives as a reward.
  std::function<bool(int typeId)> isNotShenQiRewardGood = [](int) { return true; };
  /// Null for a piece without a deified form.
  std::function<const DeifiedPiece*(int typeId)> getEquipDeifyConfigById = [](int) { return nullptr; };
  /// Icons that the main screen pushes forward.
  std::function<void(int pushType, std::function<void()> tapped)> addPush = [](int, auto) {};
  std::function<void(int pushType)> removePush = [](int) {};
};

inline StorePorts storePorts;
