// What the title screen fetches, from a web service of this process.
#include <chrono>
#include <fstream>
#include <nlohmann/json.hpp>
#include <thread>

#include "gamecore/modules/start/login/notice_util.h"
#include "gamecore/util/paths.h"
#include "native/native.h"
#include "practice/web.h"
#include "tests/modules/start/login_fixture.h"

namespace {

class LoginWebTest : public LoginTest {
 protected:
  LoginWebTest() {
    auto settings = nlohmann::json::parse(std::ifstream(dataFolder() / "settings/client.json"));
    settings["windowUrl"] = web.address();
    std::filesystem::create_directories(folder / "patch/settings");
    // The temporary stream closes at the end of this statement, so the file is complete before the
    // settings are reloaded. The reload has to follow the new search paths too, or it would find
    // the old address.
    std::ofstream(folder / "patch/settings/client.json") << settings;
    auto paths = installed;
    paths.insert(paths.begin(), folder / "patch");
    engine::files::setSearchPaths(paths);
    reloadClientSettings();
  }
  ~LoginWebTest() override {
    // Paths and settings belong to the whole process; the paths go back first so that the reload
    // reads the installed file.
    engine::files::setSearchPaths(installed);
    reloadClientSettings();
  }
  // Waits in two kinds of time: the sleep lets the web service work, pollNative() takes in what
  // has arrived, and pass() moves the game on. 400 rounds are at least two real seconds and four
  // of game time. With shown false it waits for the text to vanish.
  bool comes(std::string_view text, int patience = 400, bool shown = true) {
    for (int i = 0; i < patience && sees(text) != shown; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(5));
      pollNative();
      pass(0.01);
    }
    return sees(text) == shown;
  }
  bool goes(std::string_view text) { return comes(text, 400, false); }
  // Set before the constructor's body runs, so it holds the paths as they were without the patch
  // folder.
  const std::vector<std::string> installed = engine::files::searchPaths();
  practice::Web web{0, ""};
};

TEST_F(LoginWebTest, ShowsTheServersThatItFetched) {
  web.serve({.gamePort = 9001});
  // Closed and opened again, so that the view fetches its list after the pages have been set.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
  ASSERT_TRUE(comes("本地1服"));
  press("选 服");
  EXPECT_TRUE(sees("强烈推荐"));
  press("本地1服");
  EXPECT_FALSE(sees("强烈推荐"));
  EXPECT_EQ(commonConfig.port, 9001);
}

TEST_F(LoginWebTest, ASecondTryFindsAServerThatHasOpenedSince) {
  web.serve({.gamePort = 9001, .serverStatus = "2"});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
  ASSERT_TRUE(comes("预告"));
  web.serve({.gamePort = 9001, .serverStatus = "1"});
  LoginController::getLoginView()->exeView("tester");
  press("进入游戏");
  // The press is judged by the status already known, so no connection is tried; but it fetches the
  // list anew, and the label changes from 预告 to 维护.
  EXPECT_EQ(link->attempts, 0);
  ASSERT_TRUE(goes("预告"));
  ASSERT_TRUE(comes("维护"));

  press("选 服");
  web.serve({.gamePort = 9001});
  // Still refused on the old status, though the server is open by now. The press brings in the new
  // list, and the second one succeeds.
  press("本地1服");
  EXPECT_TRUE(sees("强烈推荐")) << "refused";
  ASSERT_TRUE(goes(DataGlobal.server_maintain_str));
  press("本地1服");
  EXPECT_FALSE(sees("强烈推荐")) << "the open list has followed";
  press("进入游戏");
  EXPECT_EQ(link->attempts, 1);
}

TEST_F(LoginWebTest, ShowsANoticeWhenItHasChanged) {
  GameGlobal.cs_close_notice = 0;
  // Serves a notice, has it fetched, and closes the window if one came, so that calls can follow
  // one another. The default of 60 rounds, about 0.3 seconds, keeps the checks for no window
  // short; where one is expected, 400 are allowed.
  const auto shows = [this](const char* notice, int patience = 60) {
    web.serve({.notice = notice});
    NoticeUtil::init();
    const bool shown = comes("我知道了", patience);
    if (shown) press("我知道了");
    return shown;
  };
  const char* notice = "&lt;font color=&#39;#ffd36b&#39;&gt;春节活动&lt;/font&gt;#####第二条";
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW, {.tag = OpenClose::close});
  EXPECT_FALSE(shows(notice)) << "too late: the player has gone on";
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
  EXPECT_TRUE(shows(notice, 400));
  // The row of five # splits the text into two notices.
  EXPECT_EQ(NoticeModel::getInstance().noticeDatas.size(), 2u);
  EXPECT_FALSE(shows(notice));
  EXPECT_FALSE(shows("")) << "nothing to read";
  web.serve({.notice = "新的一条"});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_NOTICE_VIEW);
  EXPECT_TRUE(comes("新的一条")) << "the window asks by itself";
}

}  // namespace
