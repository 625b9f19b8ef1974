// The special stones in the holes of ten equipment positions of every character, and which stones of the bag
// would better them. A position holds at most one stone of each sort. Characters are counted 1 to 3.
#pragma once
#include "gamecore/modules/forge/hero_notices.h"
#include "gamecore/proto/special_stone.h"

class SpecialStoneModel : public BaseModel<SpecialStoneModel> {
 public:
  /// In the order in which the window shows them, two a row.
  static constexpr std::array positions = {106, 103, 107, 108, 109, 110, 102, 104, 101, 105};
  static constexpr int holeCount = 6, gridSize = 75;
  /// The open holes of a position by their number; null: the hole is empty.
  using Holes = std::map<int, const ItemVoRow*>;

  // --- What the server says ---
  void setSpecialStoneDataByHeroIndex(int hero, const std::vector<p_special_stone>& records);
  void setPosition(int hero, const p_special_stone& record);
  Signal<> changed;  // a hole was opened, or stones were set, removed or synthesised

  /// The stones in the bag, which the controller keeps current.
  BagFamily inBag;

  // --- What is set ---
  std::vector<p_special_stone> getSpecialStoneDataByHeroIndex(int hero) const;
  const Holes& getStoneDataByPos(int position, int hero) const;
  int getAllStoneLevel(int hero) const;
  struct Attribute {
    std::string_view label;
    int value = 0;
    std::optional<int> upTo = {};  // of a range
    bool isPercent = false;
  };
  /// The nine sums over a character's stones; empty without any.
  std::vector<Attribute> getShuXingList(int hero) const;

  // --- Positions open by the main role's progress, for all characters ---
  static bool isOpenByPos(int position);
  static std::string getWarnStr(int position, bool ofSystem = false);

  // --- What the bag offers ---
  /// The first stones of the bag, in its order.
  static std::vector<GoodsPtr> getStoneTableGoods();
  /// A hole is empty, and the bag has a sort that the position lacks.
  bool isExistCanLoadStone(int hero, int position) const;
  /// The highest of those sorts; null: there is none.
  GoodsPtr getBestStoneBySubtype(int hero, int position) const;
  bool isExistBetterThanNowStone(const ItemVoRow& stone) const;
  /// Any stone of the bag would better the position.
  bool canImprove(int hero, int position) const;
  /// This one would.
  bool compareLoadStoneBetBag(const ItemVoRow& stone, int hero, int position) const;
  /// It would better any position of any character.
  bool compareAllLoadStoneWithBag(const ItemVoRow& stone) const;
  /// The hole that holds the stone's sort, else the first empty one; 0: neither.
  int getCanEquipKongWeiIndex(int hero, int position, const ItemVoRow& stone) const;
  /// The bag has three stones of one type up to this level.
  bool isStoneComposeEnough(int levelLimit) const;

  // --- Red points ---
  void updateNotices();
  bool isNotice() const { return notices_.any() && isOpenByPos(positions.front()); }
  bool isNoticeByIndex(int hero) const { return notices_.of(hero); }

 private:
  std::vector<const ItemVoRow*> stonesOf(int hero) const;

  std::map<std::pair<int, int>, Holes> holes_;  // by character and position
  HeroNotices notices_;
};
