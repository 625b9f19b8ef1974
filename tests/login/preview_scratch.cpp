/*
 * Walks through the login views one after another and saves a picture of each, for the eye rather
 * than for a comparison. Views open and close through Dispatcher events carrying made-up data, so
 * no account or server is needed. A pass before each save gives the view time to settle, and most
 * views are closed before the next opens so that they don't cover each other. Dialogs of the
 * connection are raised through NetManager, and one warning comes as a real message through say.
 */
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/proto/system.h"
#include "gamecore/stores/role_model.h"
#include "tests/login/login_fixture.h"

namespace {
void save(const char* name) {
  engine::Stage::draw();
  if (const char* to = std::getenv("PICTURES")) engine::canvas::save(std::string(to) + "/" + name + ".png");
}
// The reply of a server list as text: names are the keys, and default picks one of them. Status
// and time differ between entries, so that the views have different cases to show.
constexpr const char* kList =
    R"({"list":{"双线1服":{"ip":"127.0.0.1","port":"9001","status":"0","time":"2024-01-01 00:00:00"},
"双线2服":{"ip":"127.0.0.1","port":"9001","status":"1","time":"2024-02-01 00:00:00"},"双线3服":{"ip":"127.0.0.1","port":"9001","status":"2","time":"2030-02-01 00:00:00"},
"双线4服":{"ip":"127.0.0.1","port":"9001","status":"0","time":"2026-12-25 00:00:00"},"双线5服":{"ip":"127.0.0.1","port":"9001","status":"0","time":"2026-12-24 00:00:00"},
"双线6服":{"ip":"127.0.0.1","port":"9001","status":"0","time":"2024-03-01 00:00:00"}},"default":"双线4服"})";

TEST_F(LoginTest, Pictures) {
  const auto view = LoginController::getLoginView();
  pass(0.05);
  // Hands the reply straight to the view, with no request made.
  view->applyServerListReply(kList);
  pass(1.2);
  save("title");
  auto read = readServerList(kList);
  // Points into read, which must outlive it. std::get throws if the text was read as anything but
  // a list.
  auto* list = &std::get<ServerList>(read);
  // Adds 233 servers, numbered 7 to 239, so that the view is shown with a long list.
  for (int i = 7; i < 240; ++i)
    list->servers.push_back({fmt::format("双线{}服", i), "", 1, "0", "2024-01-01 00:00:00"});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, {.data = *list});
  pass(0.3);
  save("servers");
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SELECT_SERVER_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(
      EventType::OPEN_CLOSE_NOTICE_VIEW,
      {.data =
           NoticeItems{"<font color='#ffd36b'>欢迎来到练习服务器</font><br/>这里只有你一个人，放心去闯吧。",
                       "<font color='#ffd36b'>今日提示</font><br/>从云岚那里开始，她在广场上等你。"}});
  pass(0.3);
  save("notice");
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_NOTICE_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(
      EventType::OPEN_CLOSE_CREATE_ROLE_VIEW,
      {.data = RoleInfos{{.role_id = 2, .sex = 1, .category = 1, .level = 20, .role_name = "云长风"},
                         {.role_id = 3, .sex = 2, .category = 2, .level = 7, .role_name = "苏映雪"},
                         {.role_id = 4, .sex = 2, .category = 3, .level = 112, .role_name = "顾清歌"}}});
  pass(0.3);
  save("choose");
  // Began and ended at one point make a tap. The point is fixed, so it has to follow any change in
  // the layout of this view.
  engine::Stage::touchBegan({880, 130});
  engine::Stage::touchEnded({880, 130});
  pass(0.3);
  save("delete");
  engine::Stage::touchBegan({20, 20});
  engine::Stage::touchEnded({20, 20});
  pass(0.2);
  // Calls the port itself, so the effect shows without a request under way.
  NetManager::ports.waitingEffect(true);
  pass(0.3);
  save("waiting");
  NetManager::ports.waitingEffect(false);
  NetManager::showReconnectPanel("该帐号已在其它地方登录\n     是否进行重新连接");
  pass(0.3);
  save("reconnect");
  NetManager::ports.reconnectPanel("");
  // Goes through encoding, the link and poll like any message of the server, unlike the events
  // around it.
  say(m_system_error_toc{.error_no = 10014, .error_info = "服务器将于五分钟后停机维护，请及时下线"});
  pass(2);
  save("warn");
  // Two errors in a row, the second with a line break, to show how they stack.
  for (const char* text : {"first error", "second error\nwith two lines"})
    Dispatcher::dispatchEvent(EventType::ON_ERROR_MSG, std::string(text));
  pass(0.1);
  engine::Stage::touchBegan({15, 705});
  engine::Stage::touchEnded({15, 705});
  pass(0.2);
  save("errors");
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW, {.tag = OpenClose::close});
  // Opened without roles this time, where the earlier opening brought three; the name then arrives
  // by its own event.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW);
  Dispatcher::dispatchEvent(EventType::ROLE_NAME_RECEIVED, std::string("沈惊鸿"));
  pass(0.5);
  save("create");
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_LODING_VIEW);
  pass(0.8);
  save("loading");
}
}  // namespace
