/*
 * Works out set bonuses, upgrades, useless runes and worthwhile offers from the worn equipment,
 * the bag, the scores and the tables. Most answers are computed anew at each call; what the model
 * keeps is the runes in the bag, the two notices and the grouped offers. getTaoInfo() is the
 * centre: its active bonuses feed fillRates(), and its target tells checkNotice() which offers to
 * look at. The notices are only as fresh as the last checkNotice(), so it must run after each
 * change they depend on.
 */
#include "gamecore/modules/forge/fuwen/fuwen_model.h"

#include "gamecore/common/item_kinds.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/fuwen_desc.h"
#include "gamecore/config/tables/fuwen_etc.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/util/replace.h"

std::string FuwenModel::getIconPath(int typeId) {
  const FuwenEtcRow* row = gameconfig::fuwen_etc[fmt::format("item_id_{}", typeId)];
  return row ? fmt::format("ui/fuwen/{}.png", row->value) : "#common/star.png";
}

std::string_view FuwenModel::suitName(int level) {
  const FuwenDescRow* row = gameconfig::fuwen_desc[level];
  return row ? row->suit_name : "";
}

// Empty slots are skipped, whether they come as null or as a piece with id 0. The result can
// therefore be shorter than eight, and an index into it says nothing about the slot.
std::vector<GoodsPtr> FuwenModel::getAllEquips() {
  std::vector<GoodsPtr> runes;
  for (const int slot : allLoadposition)
    if (GoodsPtr rune = RoleModel::getInstance().getEquipsByLoadPosition(slot); rune && rune->id != 0)
      runes.push_back(std::move(rune));
  return runes;
}

// A rune counts for its own level and all below. With three runes of level 2 and five of level 1,
// reaching(1) is 8 and reaching(2) is 3, so of two rows that need three pieces, for levels 1 and
// 2, the second wins.
FuwenModel::TaoInfo FuwenModel::getTaoInfo() {
  const auto runes = getAllEquips();
  const auto reaching = [&](int level) {
    return static_cast<int>(
        std::ranges::count_if(runes, [=](auto& rune) { return levelOf(*rune) >= level; }));
  };
  // A new entry starts at 0, which lets std::max take the first level as it is. The map also puts
  // the active bonuses in rising order of count.
  std::map<int, int> levelByCount;
  for (const FuwenTaozhuangRow& row : gameconfig::fuwen_taozhuang)
    if (reaching(row.suit_level) >= row.count)
      levelByCount[row.count] = std::max(levelByCount[row.count], row.suit_level);

  // Starting at 1 gives {1, 0} when nothing is worn, so the target is level 1. Eight runes of
  // level 1 give {1, 8} and move the target to 2.
  int top = 1;
  for (const GoodsPtr& rune : runes) top = std::max(top, levelOf(*rune));
  TaoInfo info{.active = {}, .top = {top, reaching(top)}};
  for (const auto& [count, level] : levelByCount) info.active.push_back({level, count});
  return info;
}

// Needs an exact match of level and count, and returns null for a pair that has no row.
const FuwenTaozhuangRow* FuwenModel::getTaoAttr(Set bonus) {
  for (const FuwenTaozhuangRow& row : gameconfig::fuwen_taozhuang)
    if (bonus == Set{row.suit_level, row.count}) return &row;
  return nullptr;
}

std::string FuwenModel::fillRates(std::string_view description) {
  int players = 0, monsters = 0, rage = 0;
  for (const Set bonus : getTaoInfo().active) {
    // Can be dereferenced unchecked, since each active pair was taken from a row of this same
    // table.
    const FuwenTaozhuangRow& row = *getTaoAttr(bonus);
    players += row.role_damage_rate;
    monsters += row.monster_damage_rate;
    rage += row.nuqi_recover_rate;
  }
  // Two active bonuses of 5 and 10 put "+15%" in the gap; with none active it reads "+0%".
  std::string text(description);
  for (const auto& [gap, sum] : {std::pair("<role_damage_rate>", players),
                                 {"<monster_damage_rate>", monsters},
                                 {"<nuqi_recover_rate>", rage}})
    text = replaceAll(text, gap, fmt::format("+{}%", sum));
  return text;
}

void FuwenModel::followBag(const BagChange& change) {
  // Brings fuwen_equip_ids up to date before the signal and the notice, which both depend on it. A
  // change without runes ends here.
  if (!fuwen_equip_ids.follow(change, itemKind::isFuwenEquip)) return;
  bag_equip_changed.emit();
  checkNotice();
}

// Only a strictly higher level is better, so a second rune of the worn level counts as useless.
// Any rune beats an empty slot. What the player needs to wear it isn't considered, so
// getDividable() spares runes that are still out of reach.
bool FuwenModel::isBetterThenRole(const ItemVoRow& rune) {
  const GoodsPtr worn = RoleModel::getInstance().getEquipsByLoadPosition(rune.kind);
  return !worn || worn->id == 0 || rune.reserveField > levelOf(*worn);
}

GoodsPtr FuwenModel::getBetterEquip(int slot) const {
  GoodsPtr best;
  // Among runes of equal level the first one stays, because a later one must exceed it.
  for (const auto& [id, rune] : fuwen_equip_ids)
    if (rune->kind == slot && myRole.level >= rune->levelNeed && myRole.grade >= rune->gradeNeed &&
        isBetterThenRole(*rune) && (!best || rune->reserveField > levelOf(*best)))
      best = BagModel::getInstance().getBagGoodsById(id);
  return best;
}

std::vector<int> FuwenModel::getDividable() const {
  std::vector<int> ids;
  for (const auto& [id, rune] : fuwen_equip_ids)
    if (!isBetterThenRole(*rune)) ids.push_back(id);
  return ids;
}

// Grouped once, at the first call, and shared from then on, so callers may keep references to the
// groups.
const FuwenModel::Offers& FuwenModel::getExchangeData() {
  static const Offers groups = [] {
    Offers all;
    // The level takes precedence over the grade: level 60 goes under 60, grade 3 without a level
    // under 10003, and an offer with neither under 0.
    for (const NpcExchangeRow* row :
         ExchangeShopModel::getItemListByType(ExchangeShopModel::TYPES::FUWENSUIPIAN))
      all[row->level != 0 ? row->level : row->jingjie != 0 ? gradeKeys + row->jingjie : 0].push_back(row);
    return all;
  }();
  return groups;
}

// The price is the third number of the field. With fewer than three the offer costs 0, which any
// score covers.
int FuwenModel::costOf(const NpcExchangeRow& offer) {
  const auto fields = gameconfig::numbers(offer.deduct1);
  return fields.size() < 3 ? 0 : static_cast<int>(fields[2]);
}

int FuwenModel::getScore() {
  return ExchangeShopModel::getInstance().getScoreByType(ExchangeShopModel::FUWENSUIPIAN);
}

bool FuwenModel::isWorthBuying(const NpcExchangeRow& offer) {
  const ItemVoRow* rune = gameconfig::itemVO[offer.exchangeId];
  const GoodsPtr worn = rune ? RoleModel::getInstance().getEquipsByLoadPosition(rune->kind) : nullptr;
  return worn && worn->typeid_ != offer.exchangeId && costOf(offer) <= getScore();
}

void FuwenModel::checkNotice() {
  // Maps a set level to its key in the groups: target 2 reads index 1, which is 10001. The target
  // is at least 1, so the index can't fall below 0.
  constexpr std::array<std::size_t, highestLevel> groupOfLevel = {60, gradeKeys + 1, gradeKeys + 3};
  const auto target = static_cast<std::size_t>(getTaoInfo().target());
  const Offers& groups = getExchangeData();
  // Target 4, with all eight runes at the highest level, is past the array and counts as having no
  // group, hence no notice.
  const auto group =
      target <= groupOfLevel.size() ? groups.find(static_cast<int>(groupOfLevel[target - 1])) : groups.end();
  has_exchange_notice.setModel(group != groups.end() && std::ranges::any_of(group->second, [](auto* offer) {
                                 return isWorthBuying(*offer);
                               }));
  // Must follow the line above, as it reads the exchange notice just set. Any rune in the bag is
  // enough to light it, better or not.
  notice_.set(!fuwen_equip_ids.empty() || hasExchangeNotice());
}
