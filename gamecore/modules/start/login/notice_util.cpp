/*
 * Fetches the notice, unescapes its HTML and cuts it into items. At the start init stores them in
 * NoticeModel and opens the window if the text is new, judged by an MD5 digest in the device
 * store. Replies come asynchronously, and the callback runs at most once per fetch.
 */
#include "gamecore/modules/start/login/notice_util.h"

#include "engine/store.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/update/version_record.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_view.h"
#include "gamecore/modules/start/login/server_list.h"
#include "gamecore/util/strings.h"
#include "native/http.h"
#include "native/message_dispatcher.h"

namespace NoticeUtil {

void init() {
  if (GameGlobal.cs_close_notice == 1) return;
  fetch([](const std::string& text) {
    if (!LoginController::getLoginView()) return;  // too late to be read; the next start shows it
    const NoticeItems items = itemsOf(text);
    NoticeModel::getInstance().noticeDatas = items;
    const std::string digest = md5(text);
    // The old digest must be read before the next line overwrites it. An empty text is recorded
    // too, so a notice that returns after an empty one counts as new.
    const bool changed = engine::deviceStore().text("noticeData") != digest;
    engine::deviceStore().setText("noticeData", digest);
    if (changed && !trim(text).empty())
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_NOTICE_VIEW, {.data = items});
  });
}

void fetch(std::function<void(const std::string&)> done, int triesLeft) {
  startasynchronousphp(noticeAddress(), [done = std::move(done), triesLeft](const std::string& reply) {
    if (reply != "error")
      done(restorehtmlspecialchars(reply));
    else if (triesLeft > 0)
      fetch(done, triesLeft - 1);
  });
}

NoticeItems itemsOf(std::string_view text) {
  NoticeItems items;
  // A text without the separator stays one item.
  for (const std::string_view item : split(text, "#####")) items.emplace_back(item);
  return items;
}

std::string noticeAddress() {
  const std::string platform = webPlatform();
  const std::string base =
      GameGlobal.isWindows
          ? clientSettings().WindowUrl
          : parentAddress(MessageDispatcher::getInstance().callBackForScript(NativeQuery::updateServer));
  return fmt::format("{}/notice/{}.php?platform={}&device={}", base, clientSettings().resourceVersion,
                     urlEncode(platform), getPlatFormStr(platform));
}

}  // namespace NoticeUtil
