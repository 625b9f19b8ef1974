/*
 * Works out which myth piece can be made in each slot and keeps the red points that follow from
 * it. nextStep is the centre: it finds the first piece for an empty slot through getComposeType,
 * or the successor of a worn one, and canLevelup weighs its cost and grade against the player.
 * checkNotice asks canLevelup about the slots of each character the player has. The index of myth
 * items in the bag is the other source of red points, kept by followBag.
 */
#include "gamecore/modules/forge/shenzhuang/shenzhuang_model.h"

#include "gamecore/common/item_kinds.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/system_open.h"
#include "gamecore/modules/characters/role/shown_character.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_events.h"
#include "gamecore/stores/my_role.h"

namespace {

using LadderKey = std::array<int, 5>;  // class, sex, kind, level, grade

// The map is built on the first call and points into the config table. A level need of 1 is stored
// as 0, because getMinLevel rounds levels 1 to 9 down to 0.
const EquipShenRow* ladderPiece(const LadderKey& key) {
  static const auto ladder = [] {
    std::map<LadderKey, const EquipShenRow*> all;
    for (const EquipShenRow& row : gameconfig::equip_shen)
      all[{row.category_limit, row.sex, row.kind, row.levelNeed == 1 ? 0 : row.levelNeed, row.gradeNeed}] =
          &row;
    return all;
  }();
  const auto found = ladder.find(key);
  return found == ladder.end() ? nullptr : found->second;
}

}  // namespace

bool ShenzhuangModel::canLoadEquip(int typeId) {
  const EquipShenRow* row = gameconfig::equip_shen[typeId];
  if (!row) return false;
  // At level 67 without rebirth this gives {60, 0}, so needs of 60 to 69 pass. At rebirth grade 3
  // it gives {80, 2}, so pieces of grade 2 or 3 pass.
  const auto [level, grade] = ShenzhuangSlots::getMinLevel(myRole.level, myRole.grade);
  if (grade > 0) return row->gradeNeed == grade || row->gradeNeed == grade + 1;
  return row->gradeNeed == 0 && row->levelNeed / 10 == level / 10;
}

const EquipShenRow* ShenzhuangModel::getComposeType(int category, int sex, int position) {
  constexpr int armour = 2102;
  // 2107 and 2108 share one kind, as do 2109 and 2110; the table is searched by the lower number.
  // Sex counts for 2102 alone and is 0 in the other keys.
  const int kind = position == 2108 || position == 2110 ? position - 1 : position;
  const auto [level, grade] = ShenzhuangSlots::getMinLevel(myRole.level, myRole.grade);
  for (const int step : {grade, grade + 1})
    if (const EquipShenRow* row = ladderPiece({category, kind == armour ? sex : 0, kind, level, step}))
      return row;
  return nullptr;
}

std::optional<ShenzhuangModel::Step> ShenzhuangModel::nextStep(int hero, int position) {
  const ShownCharacter who(hero);
  const GoodsPtr worn = who.getModel(position);
  // An empty slot yields a record with id 0, not a null pointer.
  const bool isEmpty = worn->id == 0;
  const EquipShenRow* row =
      isEmpty ? getComposeType(who.category(), who.sex(), position) : gameconfig::equip_shen[worn->typeid_];
  const ItemVoRow* result =
      row ? gameconfig::itemVO[isEmpty ? row->equit_id : worn->itemConfig->reserveField] : nullptr;
  // A worn piece at the top of its ladder ends here, as its reserveField leads to no item.
  // `result` is set only when `row` is, so `row` can be read below.
  if (!result) return std::nullopt;
  return Step{result, isEmpty ? row->compose_consume_score : row->upgrade_consume_score};
}

bool ShenzhuangModel::canLevelup(int hero, int position) {
  const auto step = nextStep(hero, position);
  // getComposeType may offer a piece one grade above the player's: at grade 1 it tries 1, then 2.
  // The grade is therefore checked here as well.
  return step && step->cost <= getScore() && step->result->gradeNeed <= myRole.grade;
}

int ShenzhuangModel::getScore() {
  return ExchangeShopModel::getInstance().getScoreByType(ExchangeShopModel::SHENZHUANG);
}

std::int64_t ShenzhuangModel::getTotalPower(int hero) {
  std::int64_t power = 0;
  for (const int position : ShenzhuangSlots::loadpositionList)
    power += ShownCharacter(hero).getModel(position)->itemConfig->combatPower;
  return power;
}

void ShenzhuangModel::followBag(const BagChange& change) {
  if (!shenzhuang_equip.follow(change, itemKind::isShenzhuang)) return;
  checkNotice();
  Dispatcher::dispatchEvent(EventType::SHENZHUANG_BAG_EQUIP_CHANGE);
}

void ShenzhuangModel::checkNotice() {
  const bool isOpen = GameUtil::checkSystemOpen("shenzhuangzhuangbei");
  const auto hasWork = [=, this](int hero) {
    // A myth item in the bag can be broken down whoever is shown, so it marks each character the
    // player has. A closed system gives false throughout, which clears old flags.
    return isOpen &&
           (hasShenzhuang() || std::ranges::any_of(ShenzhuangSlots::loadpositionList,
                                                   [=](int position) { return canLevelup(hero, position); }));
  };
  if (all_notices.update(hasWork)) Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, "role");
}
