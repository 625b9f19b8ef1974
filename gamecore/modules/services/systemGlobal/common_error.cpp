/*
 * Reacts to a refusal by the server: it tells the player, undoes what the request had begun, and
 * for some codes offers a way out. showCommonError shows the server's own text first, then runs
 * undoFailedRequest and sends SERVER_REFUSED, and calls explainError only if the code has a row
 * and the server sent no text. The parameters either fill the row's text or name an item. Alerts
 * and the window of ways to get an item are remembered in function statics, so a repeated refusal
 * replaces them instead of stacking.
 */
#include "gamecore/modules/services/systemGlobal/common_error.h"

#include <algorithm>
#include <span>

#include "gamecore/common/common_events.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_model.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/ui.h"

namespace {

/// The codes with a reaction of their own.
enum ServerError {
  ERR_GOLD_NOT_ENOUGH = 4,
  ERR_SILVER_NOT_ENOUGH = 5,
  ERR_BAG_POS_NOT_ENOUGH = 7,
  ERR_MATERIAL_NOT_ENOUGH = 8,
  ERR_BIND_GOLD_NOT_ENOUGH = 21,
  ERR_ITEM_USE_LIMIT = 52,
  ERR_GOODS_BAG_FULL = 204,
  ERR_BAG_FULL_NEED = 999,
  ERR_MAP_CHANGE_FIGHTING = 1105,
  ERR_MAP_CHANGE_FORBIDDEN = 1108,
  ERR_FISH_OUT_OF_RANGE = 5002,
  ERR_FISH_NO_BAIT = 5004,
  ERR_EXCHANGE_BIND_SILVER = 300010,
  ERR_FAMILY_COLLECT_END = 308015,
  ERR_BAG_TIDY_CD = 351001,
  ERR_RETRIEVE_BIND_SILVER = 353004,
};

/// Shown like the codes of a feature's own replies, without parameters.
constexpr int plainErrors[] = {
    ERR_GOLD_NOT_ENOUGH, 181001, 188012, 308008, 308009, 342009, 343100, 345005, 345006};

constexpr int boundIngotsItem = 21000110, coinsItem = 21000200, boundCoinsItem = 21000199;

// The view points into the message and must not outlive it.
std::string_view firstParam(const m_common_error_toc& error) {
  return error.params.empty() ? std::string_view() : error.params.front();
}

/// Replaces the runs between two bars by the parameters, in their order. What was put in is not searched
/// again.
std::string fillPlaceholders(std::string_view text, std::span<const std::string> params) {
  std::string filled;
  for (const std::string& param : params) {
    // With the parameter "50", "need |n| of |m|" becomes "need 50 of |m|": the bars at 5 and 7 are
    // cut out with what is between them, and the rest is appended as it stands. Spare parameters
    // are dropped, and a bar without a partner ends the loop.
    const std::size_t from = text.find('|');
    const std::size_t to = from == text.npos ? from : text.find('|', from + 1);
    if (to == text.npos) break;
    filled.append(text.substr(0, from)).append(param);
    text.remove_prefix(to + 1);
  }
  return filled.append(text);
}

/// A first parameter that the code's text takes for itself, an amount or a level, names no equipment slot.
bool namesMythSlot(const m_common_error_toc& error, const ErrorCodeRow* row) {
  // Two bars make one placeholder, so the text uses the parameter. A code without a row has no
  // text to claim it, and the parameter is then tested as an item.
  const bool partOfText = row && std::ranges::count(row->codeReason, '|') >= 2;
  return !partOfText && itemKind::isShenzhuang(wholeNumber(firstParam(error)));
}

// Runs for codes without a row too, and also when the server sent its own text, so the cleanup
// doesn't depend on what is shown.
void undoFailedRequest(int code) {
  switch (code) {
    case ERR_FAMILY_COLLECT_END:
      scenePorts.removeGatheringProgress();
      Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
      break;
    case ERR_MAP_CHANGE_FIGHTING:
    case ERR_MAP_CHANGE_FORBIDDEN:
      // A callback kept for the refused change of map must not survive until a later one.
      DataGlobal.change_map_callback = nullptr;
      break;
    case ERR_FISH_NO_BAIT:
      YuanYangFishModel::getInstance().removeFish();
      DataGlobal.collect_lock = false;
      break;
  }
}

/// A newer alert takes the place of the one before.
void replaceAlert(Ref<ui::AlertView>& shown, ui::AlertSpec spec) {
  ui::removeSelf(shown);
  shown = ui::createAlertView(std::move(spec));
}

void alertBagFull(const Markup& cellsNeeded) {
  // This alert and the one of offerBag have separate statics, so neither replaces the other.
  static Ref<ui::AlertView> alert;
  replaceAlert(alert, {.desc = markup("背包空间不足 {} ，请先整理背包，<br/>          以免不能获得奖励。",
                                      cellsNeeded),
                       .btns = {{"前往回收", [] { Dispatcher::dispatchEvent(EventType::BAG_RONGLIAN); }}},
                       .size = {325, 223}});
  Dispatcher::dispatchEvent(EventType::STOP_AUTO_FB);
}

void offerBag(std::string_view reason) {
  static Ref<ui::AlertView> alert;
  replaceAlert(
      alert,
      {.desc = HtmlUtil::font(reason),
       .btns = {{"取 消"}, {"确 定", [] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW); }}}});
}

void offerWaysToGet(int itemId, std::string_view tip = {}) {
  static Ref<> window;
  ui::removeSelf(window);
  window = ui::showNewGetWayView2(ui::noWindow(), {.itemId = itemId});
  if (!tip.empty()) ui::showTip(tip);
}

// A case that returns has told the player everything; a break or an unlisted code goes on to the
// general tip at the end.
void explainError(const m_common_error_toc& error, const ErrorCodeRow& row) {
  // The first parameter may be an amount instead of an item, so the cases that use this pointer
  // test it for null.
  const auto* item = gameconfig::itemVO[wholeNumber(firstParam(error))];
  std::string text(row.codeReason);
  switch (error.error_code) {
    case ERR_MATERIAL_NOT_ENOUGH:
      return ui::showTip(item ? fmt::format("{}不足", item->name) : text);
    case ERR_BIND_GOLD_NOT_ENOUGH:
      return offerWaysToGet(boundIngotsItem, "绑定元宝不足");
    case ERR_SILVER_NOT_ENOUGH:
      return offerWaysToGet(coinsItem, "金币不足");
    case ERR_RETRIEVE_BIND_SILVER:
      return offerWaysToGet(boundCoinsItem, "绑金不足");
    case ERR_EXCHANGE_BIND_SILVER:
      return offerWaysToGet(boundCoinsItem);
    case ERR_BAG_FULL_NEED:
      return alertBagFull(HtmlUtil::font(firstParam(error), "#f3100a", 18));
    case ERR_BAG_POS_NOT_ENOUGH:
    case ERR_GOODS_BAG_FULL:
      return alertBagFull({});
    case ERR_BAG_TIDY_CD:
      return offerBag(text);
    case ERR_FISH_OUT_OF_RANGE:
      // When the player is no longer fishing there is nothing to take back, and the general tip is
      // shown.
      if (!YuanYangFishModel::getInstance().fishing) break;
      YuanYangFishModel::getInstance().removeFish();
      return ui::showTip("钓鱼失败，不在钓鱼范围内");
    case ERR_ITEM_USE_LIMIT: {
      constexpr std::string_view gap = "|item|";
      // The search goes on behind the inserted name, so a name that held the gap itself couldn't
      // make the loop endless. Without an item the loop doesn't start, and the text is shown
      // unchanged.
      for (std::size_t at = 0; item && (at = text.find(gap, at)) != text.npos; at += item->name.size())
        text.replace(at, gap.size(), item->name);
      return ui::showTip(text);
    }
  }
  if (std::ranges::count(plainErrors, error.error_code) > 0)
    Helper::errorHandler(error.error_code);
  else
    ui::showTip(fillPlaceholders(text, error.params));
}

}  // namespace

void showCommonError(const m_common_error_toc& error) {
  const ErrorCodeRow* row = gameconfig::errorCode[error.error_code];
  if (!error.error_str.empty()) ui::showTip(error.error_str);
  if (namesMythSlot(error, row)) Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENZHUANG_VIEW);
  undoFailedRequest(error.error_code);
  Dispatcher::dispatchEvent(EventType::SERVER_REFUSED);
  // An unknown code is reported even when the server's own text has been shown already.
  if (!row)
    ui::showTip(fmt::format("未知错误码：{}", error.error_code));
  else if (error.error_str.empty())
    explainError(error, *row);
}
