// Selling, destroying, splitting, moving and tidying items, buying cells, and claiming orbs.
#include "gamecore/common/judgements.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/ui.h"

namespace BagController {
namespace {

/// Counts and positions travel in 16 bits.
bool fitsWire(int number) { return number >= 1 && number <= std::numeric_limits<std::int16_t>::max(); }

/// A record that was made up from a type stands for no item that the server knows.
bool isOwned(const GoodsModel& item) {
  if (!item.isRecord) Log::debug("bag", "nobody owns this item of type {}", item.typeid_);
  return item.isRecord;
}

std::string_view nameOf(const GoodsModel& item) {
  return item.name.empty() ? item.itemConfig->name : item.name;
}

/// Who wants to hear no more questions about this item still wants to be asked about others, and always about
/// a piece on which something has been spent.
std::string perType(std::string_view question, const GoodsModel& item) {
  // The type is part of the key, so "sellGoods 24000101" silences the question for that type
  // alone. An improved piece gets no key.
  return GameUtil::isImproved(item) ? "" : fmt::format("{} {}", question, item.typeid_);
}

}  // namespace

void closeBag() { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW, {.tag = OpenClose::close}); }

std::function<void()> ifStillHeld(const GoodsModel& item, std::function<void(const GoodsModel&)> work) {
  // Keeps the id and type instead of the item. Both must match when the player answers, and the
  // work is given the record as it is then, with its current count and cell.
  return [id = item.id, typeId = item.typeid_, work = std::move(work)] {
    const GoodsPtr held = BagModel::getInstance().getBagGoodsById(id);
    if (held && held->typeid_ == typeId) return work(*held);
    ui::showTip("该物品已不存在");
  };
}

// --- Selling ---

void requestSellGoods(const GoodsModel& item) {
  if (!isOwned(item)) return;
  // The request is sent only from the second button, and by way of ifStillHeld, so an item that
  // went away while the question was open is not asked for.
  ui::createAlertView({.desc = markup("您将要出售({})？", nameOf(item)),
                       .btns = {{}, {.work = ifStillHeld(item, sendSellGoodsHandler)}},
                       .dontShowAgain = perType("sellGoods", item)});
}

// A single sale is a list of one, so both kinds of sale share one request and one reply.
void sendSellGoodsHandler(const GoodsModel& item) { sendMoneyGoodsHandler({item.id}); }

void sendMoneyGoodsHandler(std::vector<std::int32_t> ids) {
  ProtoManager::send(m_shop_sale_tos{std::move(ids)});
}

void goodsSellBackHandler(const m_shop_sale_toc& reply) {
  if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
  // The sold records are only announced here; this handler does not itself take them out of the
  // bag.
  Dispatcher::dispatchEvent(EventType::SELL_GOODS_SUCC, reply.sale_goods);
  ui::showTip(fmt::format("出售物品成功获得{}绑金", reply.get_silver), {.color = ui::color::green});
}

// --- Destroying ---

void requestDeleteGoodsHandler(const GoodsModel& item) {
  if (!isOwned(item)) return;
  Markup question =
      markup("您将要丢弃<font color='{}'>{}</font>？", ui::itemColor(item.itemConfig->color), nameOf(item));
  // A bound item gets a second, smaller line which says that it is destroyed at once.
  if (item.bind) question += "<br/>"_markup + HtmlUtil::font("(该道具丢弃后直接销毁)", ui::color::black2, 18);
  ui::createAlertView(
      {.desc = question,
       .btns = {{}, {.work = ifStillHeld(item, [](auto& held) { sendDeleteGoodsHandler(held.id); })}},
       .dontShowAgain = perType("deleteGoods2", item),
       .size = {350, 246}});
}

void sendDeleteGoodsHandler(int id) { ProtoManager::send(m_goods_destroy_tos{id}); }

void goodsDeleteBackHandler(const m_goods_destroy_toc& reply) {
  if (!reply.succ) return ui::showTip(reply.reason);
  ui::showTip("删除成功", {.color = ui::color::green});
  BagModel& bag = BagModel::getInstance();
  // The record goes before the signal is raised, so that listeners already see the bag without it.
  bag.removeGoods(reply.id);
  bag.goodsByBagPosition.emit();
}

// --- Splitting, moving, tidying ---

void requestSplitGoodsHandler(const SplitGoods& split) {
  // The client chooses the cell of the new stack and sends it along, so a full bag ends the
  // request here.
  const std::optional<int> cell = BagModel::getInstance().getEmptyItemPosition();
  if (!cell) return ui::showTip("背包已满");
  // Checked before the casts below: a count of 40000 would turn into -25536 in 16 bits.
  if (!fitsWire(split.num)) return Log::warn("bag", "{} items can't be split off", split.num);
  ProtoManager::send(m_goods_divide_tos{.id = split.goodsModel.id,
                                        .num = static_cast<std::int16_t>(split.num),
                                        .bagposition = static_cast<std::int16_t>(*cell),
                                        .bagid = bagId});
}

void goodsDivideBackHandler(const m_goods_divide_toc& reply) {
  if (!reply.succ) return NotifyOnScreen::add(reply.reason);
  // Both stacks come back as full records and are filed like any other update, which also raises
  // the bag's signals.
  updateList(std::array{reply.goods1, reply.goods2});
}

void sendSwapGoodsHandler(int position, std::uint8_t bagid, int goodsId) {
  // The position is narrowed to 16 bits below, so only 1 to 32767 may pass.
  if (!fitsWire(position)) return Log::warn("bag", "there is no cell {}", position);
  Log::debug("bag", "item {} goes to cell {}", goodsId, position);
  ProtoManager::send(
      m_goods_swap_tos{.id1 = goodsId, .position2 = static_cast<std::int16_t>(position), .bagid2 = bagid});
}

void goodsSwapBackHandler(const m_goods_swap_toc& reply) {
  if (!reply.succ) return NotifyOnScreen::add(reply.reason);
  // The flag is handed on to BagModel::addGoods with each record, to mark that the items were only
  // moved.
  updateList(std::array{reply.goods1, reply.goods2}, {.isSwapOrTidy = true});
  NotifyOnScreen::add("交换位置成功");
}

void sendTidyBag(std::uint8_t bagid) { ProtoManager::send(m_goods_tidy_tos{bagid}); }

void goodsTidyBackHandler(const m_goods_tidy_toc& reply) {
  // The reply for another container is dropped before its records could be taken for the complete
  // content of the bag, which would remove everything else from it.
  if (reply.bagid != bagId) return;
  // The list is complete: a stack that was merged into another is missing from it, wherever it lay.
  updateList(reply.goods, {.isFill = true, .isSwapOrTidy = true, .isComplete = true});
  ui::showTip("位置整理成功");
  Dispatcher::dispatchEvent(EventType::BAG_TIDY_SUCC);
}

// --- Buying cells ---

void sendOpenBagGridHandler(int count) {
  // A count outside 1 to 32767 is dropped without a message.
  if (fitsWire(count)) ProtoManager::send(m_item_extend_bag_tos{static_cast<std::int16_t>(count)});
}

void bagExtended(const m_item_extend_bag_toc& reply) {
  if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
  BagModel& bag = BagModel::getInstance();
  // Read before the change, because the tip reports the difference: 50 cells before and 53 after
  // give 3.
  const int before = bag.getOpenedBagItemCount();
  // The special cells are added to the server's number, as the model is given the total of both.
  bag.bagGridChanged(reply.grid_number + bag.getSpecialBagGridNum());
  ui::showTip(fmt::format("成功开启{}个背包格子", bag.getOpenedBagItemCount() - before));
}

// --- Experience orbs ---

void m_julingzhu_fetch_tos(int itemTypeId, OrbClaim claim) {
  // The leading colons pick the message type; without them the name would mean this function,
  // which hides it inside the namespace.
  ProtoManager::send(
      ::m_julingzhu_fetch_tos{.item_type_id = itemTypeId, .fetch_type = static_cast<int>(claim)});
}

void orbsClaimed(const m_julingzhu_fetch_toc& reply) {
  // Stored before the events go out, so that a listener which reads the remaining claims finds the
  // new number.
  BagModel::getInstance().remain_vip_fetch_num = reply.remain_vip_fetch_num;
  Dispatcher::dispatchEvent(EventType::UPDATE_EXP_ANIMATION);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_JULINGZHUVIEW, {.tag = OpenClose::close});
  MainUIModel::getInstance().removePush(PushType::fullOrb);
}

}  // namespace BagController
