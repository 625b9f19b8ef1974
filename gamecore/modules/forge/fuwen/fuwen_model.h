// Runes: eight pieces that the main role wears on a disc. The more of them reach a set level, the stronger
// the combined skill gets.
#pragma once
#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/fuwen_taozhuang.h"
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/modules/forge/hero_notices.h"

class FuwenModel : public BaseModel<FuwenModel> {
 public:
  /// A rune's kind is the position at which it is worn.
  static constexpr std::array allLoadposition = {151, 152, 153, 154, 155, 156, 157, 158};
  static constexpr std::array allDesc = {"乾", "巽", "坎", "艮", "坤", "震", "离", "兑"};
  static constexpr int highestLevel = 3;

  static int levelOf(const GoodsModel& rune) { return rune.itemConfig->reserveField; }
  static std::string getIconPath(int typeId);
  static std::string_view suitName(int level);

  // --- What is worn ---
  static std::vector<GoodsPtr> getAllEquips();
  struct Set {
    int level, count;
    bool operator==(const Set&) const = default;
  };
  struct TaoInfo {
    std::vector<Set> active;  // for each number of pieces that gives a bonus, the highest level reached
    Set top;                  // the highest level worn, and how many runes have it
    /// The level whose runes are being collected.
    int target() const { return top.level + (top.count == 8); }
  };
  static TaoInfo getTaoInfo();
  static const FuwenTaozhuangRow* getTaoAttr(Set bonus);
  /// The description of a combined skill with what the active bonuses add to it.
  static std::string fillRates(std::string_view description);

  // --- What is in the bag ---
  void followBag(const BagChange& change);
  Signal<> bag_equip_changed;
  static bool isBetterThenRole(const ItemVoRow& rune);
  /// The best rune for the slot that the main role may wear, if it beats the worn one; else null.
  GoodsPtr getBetterEquip(int slot) const;
  /// The ids of those that don't, rising.
  std::vector<int> getDividable() const;

  // --- The exchange for rune fragments ---
  /// By the level that they belong to, or 10000 plus the rebirth grade.
  using Offers = std::map<int, std::vector<const NpcExchangeRow*>>;
  static constexpr int gradeKeys = 10000;
  static const Offers& getExchangeData();
  static int costOf(const NpcExchangeRow& offer);
  static int getScore();
  /// The fragments suffice, and the player doesn't wear this very rune.
  static bool isWorthBuying(const NpcExchangeRow& offer);

  // --- Red points ---
  void checkNotice();
  bool hasNotice() const { return static_cast<bool>(notice_); }
  bool hasExchangeNotice() const { return has_exchange_notice; }
  Watched<bool> has_exchange_notice = false;

 private:
  BagFamily fuwen_equip_ids;
  MainNotice notice_{{.button = "skill"}};
};
