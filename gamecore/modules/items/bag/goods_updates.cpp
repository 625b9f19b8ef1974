// Applying the server's item records to the bag, and showing what was gained.
#include "gamecore/common/item_kinds.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/stores/bag_model.h"

namespace BagController {
namespace {

constexpr int oreKind = 299, forgingStone = 1110041;
constexpr int mostFlyingIcons = 10;

int kindOf(const p_goods& record) {
  const ItemVoRow* row = gameconfig::itemVO[record.typeid_];
  // A type without a row in the table gets kind 0, so an unknown item does not stop the update.
  return row ? row->kind : 0;
}

// A record that names another container counts as gone from the bag just as one with no items left
// does.
bool hasLeft(const p_goods& record) { return record.bagid != bagId || record.num == 0; }

/// A record that stays in the bag needs an id, a count and a cell.
bool isFileable(const p_goods& record) {
  constexpr double mostInStack = 1e15;
  if (record.id > 0 && record.num > 0 && record.num < mostInStack && record.position >= 1 &&
      record.position <= BagModel::MOST_CELLS)
    return true;
  Log::warn("bag", "item {} skipped: {} in cell {}", record.id, record.num, record.position);
  return false;
}

/// Files the record and says how many items the player has gained by it.
double file(const p_goods& record, ListUpdate how) {
  BagModel& bag = BagModel::getInstance();
  const GoodsPtr held = bag.getBagGoodsById(record.id);
  // The old count is taken before addGoods files the new one. A stack that goes from 5 to 8 yields
  // 3, a new item its whole count, and a shrinking stack a negative number, which updateList does
  // not show. An id that now has another type counts from 0.
  const double before = held && held->typeid_ == record.typeid_ ? held->num : 0;
  // Only an id that the bag did not hold yet is noted as loot; more items on a known stack change
  // nothing here.
  if (how.isLoot && !held) RecycleModel::getInstance().loot.emplace(record.id, record.typeid_);
  bag.addGoods(record, {.isFill = how.isFill, .isSwapOrTidy = how.isSwapOrTidy});
  return record.num - before;
}

void showGainLine(int typeId, double num) {
  constexpr int alsoAsTip = 101;
  const bool recycled =
      typeId == forgingStone && std::exchange(RecycleModel::getInstance().lastWasAutomatic, false);
  Dispatcher::dispatchEvent(
      EventType::MAINUI_ADD_TIPS,
      {.kind = TipsConstant::ITEM, .num = num, .id = typeId, .changeWay = recycled ? alsoAsTip : 0});
}

}  // namespace

void updateList(std::span<const p_goods> records, ListUpdate how) {
  using Dispatcher::dispatchEvent;
  BagModel& bag = BagModel::getInstance();
  if (how.isComplete) bag.removeInvalidGoodsByComp(records);  // first: they would fill the bag
  int order = 0;
  for (const p_goods& record : records) {
    // Such a record has no cell to go to and is passed over completely: it neither changes the bag
    // nor raises an event.
    if (record.bagid == bagId && record.position == 0 && record.typeid_ > 0) continue;
    if (hasLeft(record)) {
      bag.removeGoods(record.id);
    } else if (isFileable(record)) {
      const double gained = file(record, how);
      const bool shown = how.showGains && gained >= 1;
      // The order goes up for each filed record, shown or not, so it must be counted before
      // `shown` is tested. The eleventh filed record flies no icon, though its gain line still
      // appears.
      if (++order <= mostFlyingIcons && shown) showGoodsAnimation(record, order);
      if (kindOf(record) == oreKind) dispatchEvent(EventType::MAP_UPDATE_KUANG_ITEM, record.typeid_);
      if (shown) showGainLine(record.typeid_, gained);
    }
    // Outside the branches, because a hotkey's count changes when its item leaves the bag too.
    if (SkillModel::isHotkeyItem(record.typeid_)) dispatchEvent(EventType::SKILL_ITEM_CHANGE, record.typeid_);
  }

  // Raised once after the loop, so listeners see the whole batch filed and do not rebuild for each
  // record.
  bag.goodsByBagPosition.emit();
  bag.updatePush_grid();
  if (std::ranges::find(records, itemKind::specialStone, kindOf) != records.end())
    dispatchEvent(EventType::UPDATE_SPECIALSTONE_RED);
  dispatchEvent(EventType::UPDATE_COMPOSE_EFF);
}

void putOn(const p_goods& worn, const p_goods& inBag) {
  // Nothing is touched when the second record belongs elsewhere, not even the piece that was put
  // on.
  if (inBag.bagid != bagId) return;
  BagModel& bag = BagModel::getInstance();
  if (inBag.id != worn.id) bag.removeGoods(worn.id);  // the replaced piece takes its cell
  // A count of zero leaves nothing to file, so the record is only taken out.
  if (inBag.num <= 0)
    bag.removeGoods(inBag.id);
  else
    bag.addGoods(inBag, {.noEquipOffer = true});
  bag.goodsByBagPosition.emit();
}

void takeOff(const p_goods& piece) {
  BagModel& bag = BagModel::getInstance();
  // Only one record is concerned here, so unlike putOn nothing has to make room first.
  bag.addGoods(piece, {.noEquipOffer = true});
  bag.goodsByBagPosition.emit();
}

void m_goods_inbag_list_tos(std::uint8_t bagid) { ProtoManager::send(::m_goods_inbag_list_tos{bagid}); }

}  // namespace BagController
