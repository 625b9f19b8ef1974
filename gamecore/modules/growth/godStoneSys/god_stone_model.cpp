/*
 * Works out what the role can do with its god stones: exchange them for essence, upgrade the worn
 * ones, or fetch more from an instance. Nothing is cached, so each call reads the bag, the worn
 * equipment and the tables again. The exchange side starts from getStoneMax(), whose entries go
 * into getCost(). The upgrade side starts from the level row of the worn stone, and the notice and
 * discount checks build on that row together with the essence gathered for its position.
 */
#include "gamecore/modules/growth/godStoneSys/god_stone_model.h"

#include <cmath>

#include "gamecore/common/calendar.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/npc_exchange.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

namespace GodStoneModel {
namespace {

constexpr int kinds = 9, stages = 9, firstEssence = 11;
constexpr std::string_view essenceKeys[kinds] = {"red_elite",   "blue_elite",    "yellow_elite",
                                                 "agate_elite", "mystery_elite", "sun_elite",
                                                 "moon_elite",  "star_elite",    "jade_elite"};

/// 0: nothing.
int typeWornAt(int position) {
  const GoodsPtr worn = RoleModel::getInstance().getEquipsByLoadPosition(position);
  return worn && worn->id != 0 ? worn->typeid_ : 0;
}

Exchange exchangeOf(int kind) {
  // Item ids are built as kind and stage: kind 1 has base 810000, so its stage 3 is 810003.
  const int base = (80 + kind) * 10000;
  const int worn = typeWornAt(GoodsModel(base + 1).itemConfig->kind);
  // With nothing worn the difference is negative and clamps to 0, so the search below begins at
  // stage 1.
  int best = std::clamp(worn - base, 0, stages);
  // Runs through to the last stage because the bag may have gaps. With 810003 worn and 810005 in
  // the bag, best ends at 5 and the exchange offers 810006. At best 9 it stays at 810009 with
  // isMax set.
  for (int stage = best + 1; stage <= stages; ++stage)
    if (BagModel::getInstance().hasBagGoodsNumByTypeid(base + stage)) best = stage;
  return {.typeId = base + std::min(best + 1, stages), .isMax = best == stages, .isEquipped = worn != 0};
}

}  // namespace

std::vector<Exchange> getStoneMax() {
  std::vector<Exchange> rows;
  for (int kind = 1; kind <= kinds; ++kind) rows.push_back(exchangeOf(kind));
  return rows;
}

Cost getCost(const Exchange& exchange) {
  const NpcExchangeRow* deal = gameconfig::npcExchange[exchange.typeId];
  auto price = gameconfig::numbers(deal ? deal->deduct1 : "");
  // Pads a missing or short price with zeros, so both entries can be read even when the stone has
  // no exchange row.
  price.resize(2);
  // Essence currencies run from 11 to 19. Anything else falls back to 11, which keeps the index
  // into essenceKeys within 0 to 8.
  const bool known = price[0] >= firstEssence && price[0] < firstEssence + kinds;
  const int currency = known ? static_cast<int>(price[0]) : firstEssence;
  const AttributeNameRow* names = gameconfig::propertyMap[essenceKeys[currency - firstEssence]];
  return {exchange.isMax ? 0 : price[1], myRole.essence(currency), names ? names->name : ""};
}

Levels getCurLevelAndNextConfig(int position) {
  const auto& levels = gameconfig::godStoneLevels[position];
  const GodStoneLevelRow* current = gameconfig::godStoneItems[position][typeWornAt(position)];
  // A bare position, or a worn item without a row, counts as level 0.
  if (!current) current = levels[0];
  if (!current) return {};
  const GodStoneLevelRow* next = levels[current->propLevel + 1];
  // At the top the current row is returned twice; callers recognise the top by comparing the two
  // pointers.
  return {current, next ? next : current};
}

double gatheredAt(int position) {
  const EquipUpgradeInfo* info = RoleModel::getInstance().getEquipUpgradeInfos(position);
  return info ? info->exp : 0;
}

bool isNotice(int position) {
  const auto [current, next] = getCurLevelAndNextConfig(position);
  // The order matters: a position without levels gives two null pointers, which count as equal and
  // end the test before current is read.
  return RoleModel::getInstance().getEquipUpgradeInfos(position) && current != next &&
         current->needExp <= gatheredAt(position);
}

bool hasDiscount(const GodStoneLevelRow& level) {
  const auto days = gameconfig::numbers(level.oneKey_day);
  // A merged server gets no discount. Otherwise today's count of days since opening must be in the
  // row's list.
  return !GameGlobal.isMerge.value_or(false) &&
         std::ranges::count(days, GameUtil::getFewDaysAfterOpenServer()) > 0;
}

int discountPrice(const GodStoneLevelRow& level) {
  const double missing = std::max(level.needExp - gatheredAt(level.type), 0.0);
  // Each started hundred of missing essence is charged in full: needing 1000 with 750 gathered
  // leaves 250, which costs 3 times gold_exp. A surplus costs 0.
  return static_cast<int>(std::ceil(missing / 100)) * level.gold_exp;
}

int buyOfferOf(int position) {
  constexpr int firstPosition = 128;
  constexpr int offers[kinds] = {20010060, 20010061, 1003013,  20010062, 20010063,
                                 20010058, 20010059, 20010064, 20010065};
  // The offers follow the order of the positions from 128 on, so the sun position 133 takes index
  // 5, which is 20010058.
  return position >= firstPosition && position < firstPosition + kinds ? offers[position - firstPosition] : 0;
}

bool isRemainGodStoneFbNum() {
  return std::any_of(gameconfig::godStoneFBVO.begin(), gameconfig::godStoneFBVO.end(), [](auto* instance) {
    const MapServerVoRow* map = gameconfig::mapServerVO[instance->mapId];
    // After a merge the opening-day limit no longer applies.
    const bool open =
        GameGlobal.isMerge.value_or(false) || instance->opendays <= GameUtil::getFewDaysAfterOpenServer();
    // The map must match the role's grade exactly, while its level is a minimum.
    return instance->duoren != 1 && open && map && map->enter_min_grade == myRole.grade &&
           map->enter_min_level <= myRole.level &&
           DungeonModel::getInstance().getFBRemainNumByMapId(instance->mapId) > 0;
  });
}

}  // namespace GodStoneModel
