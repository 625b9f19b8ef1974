/*
 * Small helpers around the login, customer service and error reports. What depends on the rest of
 * the client goes through supportPorts, whose defaults do nothing or give empty contacts.
 */
#include "gamecore/common/support.h"

#include <unordered_set>

#include "gamecore/log/log.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/util/strings.h"

namespace GameUtil {

void backtoLogin() {
  if (GameGlobal.iosPlat) return;
  ui::createAlertView(
      {.desc = GameGlobal.isAndroid ? "确定返回到登陆页？(按\n确定将重启游戏)" : "确定返回到登陆页？",
       .btns = {{"取消"}, {"确定", [] { supportPorts.returnToLogin(); }}}});
}

std::optional<ServiceContacts> getPlatFormSdkInfo() {
  ServiceContacts contacts = supportPorts.getFrechangeInfo();
  // The qq entry alone decides; a group_qq or vip_qq without it still gives nothing.
  return contacts.qq.empty() ? std::nullopt : std::optional(std::move(contacts));
}

void sendDebugInfo(std::string_view query) {
  startasynchronousphp(fmt::format("{}?{}", clientSettings().errorPage, query));
}

void printResPath(std::string_view path, bool isEffect) {
  static std::unordered_set<std::string, TextHash, std::equal_to<>> printed;
  // The order matters: the path is remembered only in a debug build and if it is not empty.
  // emplace reports false for a path seen before.
  if (!GameGlobal.isDebug || path.empty() || !printed.emplace(path).second) return;
  Log::debug("resources", "{}{}", isEffect ? "特效plist: " : "加载资源路径: ", path);
}

}  // namespace GameUtil
