/*
 * Checks what the client remembers about logins: the recent servers, one character for each server
 * and the account name, besides the matching of server names. The fixture points the writable
 * folder at an emptied directory before each test and resets the global state afterwards.
 */
#include "gamecore/common/login_memory.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>

#include "engine/files.h"
#include "engine/store.h"
#include "gamecore/manager/game_global.h"

namespace {

using namespace GameUtil;
using testing::ElementsAre;

struct LoginMemory : testing::Test {
  LoginMemory() {
    std::filesystem::remove_all(folder);
    engine::files::setWritableFolder(folder);
    GameGlobal.isWindows = false;
  }
  ~LoginMemory() override { GameGlobal = {}; }
  // Initialised before the constructor's body runs, although it is declared below it.
  const std::filesystem::path folder = std::filesystem::temp_directory_path() / "client-login-memory";
};

TEST_F(LoginMemory, KeepsTheTwoServersUsedLast) {
  clearLastLoginServerList();
  EXPECT_THAT(getLastLoginServers(), ElementsAre());
  // The newest stands first and a repeat moves up instead of being added: 1, then 2 1, still 2 1,
  // then 1 2.
  for (const char* server : {"1服", "2服", "2服", "1服"}) saveCurrServerToRecentList(server);
  EXPECT_THAT(getLastLoginServers(), ElementsAre("1服", "2服"));
  // Punctuation in a name must survive storing. As a third server it also pushes out the older of
  // the two.
  saveCurrServerToRecentList("a;b#c%23");
  EXPECT_THAT(getLastLoginServers(), ElementsAre("a;b#c%23", "1服"));
}

TEST_F(LoginMemory, KeepsOneCharacterAServer) {
  clearAllServerHeroInfo();
  saveCurrHeroInfoToRecord("1服", 1, 20);
  saveCurrHeroInfoToRecord("2服", 3, 7);
  // Saving again replaces the record and moves it to the end, behind the other server.
  saveCurrHeroInfoToRecord("1服", 1, 21);
  const auto heroes = getAllServerHeroInfo();
  ASSERT_EQ(heroes.size(), 2u);
  EXPECT_EQ(heroes[0].serverName, "2服");
  EXPECT_EQ(heroes[0].category, 3);
  EXPECT_EQ(heroes[1].level, 21);
}

TEST_F(LoginMemory, FindsAnAccountAmongTheOlderNames) {
  saveLoginName("");
  for (int i = 1; i <= 10; ++i) engine::deviceStore().setText(fmt::format("name_{}", i), "");
  EXPECT_EQ(getLastLoginName(), "");
  engine::deviceStore().setText("name_3", "third");
  EXPECT_EQ(getLastLoginName(), "third");
  saveLoginName("latest");
  EXPECT_EQ(getLastLoginName(), "latest");
}

// The digits are joined before comparing, so 1 and 2 make 12. Names without digits never match,
// even when identical.
TEST_F(LoginMemory, KnowsARenamedServerByItsDigits) {
  EXPECT_TRUE(equalServerName("S12区", "12服"));
  EXPECT_TRUE(equalServerName("双线1区2服", "12服"));
  EXPECT_FALSE(equalServerName("12服", "2服"));
  EXPECT_FALSE(equalServerName("测试", "测试"));
}

}  // namespace
