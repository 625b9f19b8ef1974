/*
 * Gathers small, mostly independent services: error tips, hit tests, map checks, text fetching, a
 * key-value file and the display of uncaught errors. They read the current map and the login flags
 * from the shared global state.
 */
#include "gamecore/manager/helper.h"

#include "engine/node.h"
#include "engine/store.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "native/http.h"
#include "native/message_dispatcher.h"

namespace Helper {

bool errorHandler(int code, std::string_view reason) {
  constexpr int otherError = 6;  // its text says nothing
  if (code == 0) return true;
  const auto* row = gameconfig::errorCode[code];
  // The server's words win if the code has no row or is 6. Code 6 without a reason still shows its
  // row's text.
  if (!reason.empty() && (!row || code == otherError))
    corePorts.showTip(reason);
  else if (row)
    corePorts.showTip(row->codeReason);
  else
    Log::warn("game", "the server's error {} has no text", code);
  return false;
}

bool isClickInTarget(const engine::Node& node, engine::Vec2 point, std::optional<engine::Rect> rect) {
  const engine::Size size = node.getContentSize();
  return rect.value_or(engine::Rect{0, 0, size.width, size.height}).contains(node.convertToNodeSpace(point));
}

bool isMyRoleCanFly() {
  const auto* map = gameconfig::mapServerVO[GameGlobal.map.mapId];
  // A map without a row counts as one that forbids teleporting.
  return !DataGlobal.isCouldNotMove && map && map->can_teleport == 1;
}

void exitConfirm() {
  MessageDispatcher::getInstance().device.showExitDialog("提示", "你确定要退出游戏吗？", "确定", "取消");
}

}  // namespace Helper

bool isMiningMap() {
  const auto* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
  return map && map->index == MapStyle::mine;
}

void startasynchronousphp(const std::string& url, std::function<void(const std::string&)> callback) {
  // The request is detached, so whatever the callback captures must still be valid when the answer
  // arrives.
  httpFetch(url, {}, [callback = std::move(callback)](const HttpAnswer& answer) {
    if (callback) callback(answer.ok() ? answer.body : "error");
  }).detach();
}

namespace UserFileTools {
namespace {

// The store is opened at the first call and shared by all later ones.
engine::Store& file() {
  static engine::Store store("user.json");
  return store;
}

}  // namespace

std::string getValueByKey(std::string_view key) { return file().text(key); }
void setValueByKey(std::string_view key, std::string_view value) { file().setText(key, value); }

}  // namespace UserFileTools

void installErrorHandler() {
  Log::setFailureHandler([](std::string_view text) {
    // Without this flag, an error raised while showing an error would call the handler again
    // without end.
    static bool telling = false;  // the view that shows errors may fail as well
    if (telling || !GameGlobal.isDebug) return;
    telling = true;
    // announce catches and logs a listener's error, so the flag is reset even then.
    Dispatcher::announce(EventType::ON_ERROR_MSG, std::string(text));
    telling = false;
  });
}
