/*
 * Checks the state that surrounds a login: watched stores that are renewed for another role, the
 * channel tests, skill cooldowns and the facts taken from the native side. The tests work on the
 * program's own globals, so a changed DataGlobal, GameGlobal, channel or clock carries over to the
 * next test unless it is put back, as the "debug" channel is. Time comes from a settable source,
 * which lets the cooldown test stand exactly on the boundary.
 */
#include <gmock/gmock.h>

#include "gamecore/manager/base_model.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/cooling_manager.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/native_facts.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"

using testing::ElementsAre;
using testing::Pair;

namespace {

struct PurseModel : BaseModel<PurseModel> {
  Watched<int> gold = 5;
  std::vector<int> coins;
  Signal<TableChange> coinsChanged;
  std::vector<int> pockets;
  void initModel() { pockets.push_back(3); }
};

struct Record {
  int id;
};

}  // namespace

TEST(Stores, AWatchedFieldTellsOfChanges) {
  Watched<int> field = 1;
  std::vector<std::pair<int, int>> changes;
  int times = 0;
  auto values = field.watch([&](int now, int before) { changes.emplace_back(now, before); });
  auto count = field.watch([&] { ++times; });
  auto latest = field.watch([&](int now) { times += now; });
  // The value is 1 already, so this call is silent; two lines down the true forces a notification
  // although 2 meets 2, which yields Pair(2, 2).
  field.setModel(1);
  field.setModel(2);
  field.setModel(2, true);
  EXPECT_THAT(changes, ElementsAre(Pair(2, 1), Pair(2, 2)));
  EXPECT_EQ(times, 2 + 2 * 2);

  Watched<Record> record;
  auto any = record.watch([&](const Record& now) { times = now.id; });
  record.setModel({7});
  EXPECT_EQ(times, 7);
}

TEST(Stores, AnotherRoleFindsThemFreshWithEverybodyStillListening) {
  auto& purse = PurseModel::getInstance();
  int heard = 0;
  auto watching = purse.gold.watch([&](int now) { heard = now; });
  auto listening = purse.coinsChanged.listen([&] { heard = -1; });
  // A blank DataGlobal makes the next enterLogin count as the first one, which must not renew the
  // stores.
  DataGlobal = {};
  EXPECT_THAT(purse.pockets, ElementsAre(3));
  purse.gold.setModel(9);
  enterLogin(100, 2, 1);
  EXPECT_EQ(purse.gold, 9) << "what a feature set at its start outlasts the first login";
  purse.coins = {1, 2};
  DataGlobal.collect_lock = true;

  enterLogin(100, 2, 1);
  EXPECT_EQ(purse.gold, 9) << "the same role comes back after a broken connection";
  EXPECT_TRUE(DataGlobal.collect_lock);

  // The renewal sets gold from 9 back to 5 and so calls this watcher. Watchers have to be told
  // after the other fields are reset, or coins would still hold {1, 2} here.
  auto late = purse.gold.watch([&] { EXPECT_TRUE(purse.coins.empty()) << "told when all is fresh"; });
  enterLogin(200, 3, 2);
  EXPECT_EQ(heard, 5);
  EXPECT_THAT(purse.pockets, ElementsAre(3));
  EXPECT_TRUE(DataGlobal.enterAgain);
  // The instance is renewed in place: references such as purse and the subscriptions taken before
  // stay good, as the two changes below show.
  EXPECT_EQ(&purse, &PurseModel::getInstance());
  EXPECT_EQ(purse.gold, 5);
  EXPECT_TRUE(purse.coins.empty());
  EXPECT_FALSE(DataGlobal.collect_lock);
  EXPECT_EQ(DataGlobal.myCategory, 3);
  purse.gold.setModel(6);
  EXPECT_EQ(heard, 6);
  purse.coinsChanged.emit(TABLE_ADD);
  EXPECT_EQ(heard, -1);
  enterLogin(1, 1, 1);
}

TEST(Channels, TestsLookAtTheBuildNotAtWhatTheLoginChose) {
  // The debug test goes by the beginning ("debug2" passes, "xdebug" does not). The app store test
  // wants its name in the middle one of three parts: "a_iosappstorex_b" passes, the name at the
  // end or in third place does not.
  const struct {
    const char* identifier;
    bool (*test)();
    bool answer;
  } cases[] = {
      {"debug", Channel::isdebugPlatform, true},
      {"debug2", Channel::isdebugPlatform, true},
      {"debu", Channel::isdebugPlatform, false},
      {"xdebug", Channel::isdebugPlatform, false},
      {"all", Channel::isdebugPlatform, true},
      {"a_iosappstorex_b", Channel::isAppstore, true},
      {"a_iosappstore", Channel::isAppstore, false},
      {"a_b_iosappstore_c", Channel::isAppstore, false},
      {"google_x_y", Channel::isGooglePlatform, true},
      {"dnyvelnor_x_y", Channel::isSouthAsiaGooglePlatform, true},
      {"dnyvelnor_x_y", Channel::isGooglePlatform, false},
      {"velnor_morrin_nwcm", [] { return Channel::isAndroidUCPlatform(); }, true},
      {"b1velnor_iosappstore_zkbp", [] { return Channel::isIosvelnor_iosappstore_zkbpPlatform(); }, true},
      {"", [] { return Channel::isAndroidZIBBPlatform(); }, false},
      {"", [] { return Channel::isAndroidUCPlatform(); }, false},
  };
  for (const auto& one : cases) {
    Channel::setIdentifier(one.identifier);
    EXPECT_EQ(one.test(), one.answer) << one.identifier;
  }

  // Two sources answer here. isAndroidUCPlatform goes by the identifier set on this line,
  // isGooglePlatform also by the chosen platform, so both are true together.
  Channel::setIdentifier("velnor_uc_kvob");
  selectPlatform("google_test");
  EXPECT_TRUE(Channel::isGooglePlatform());
  EXPECT_TRUE(Channel::isAndroidUCPlatform());
  EXPECT_EQ(DataGlobal.sdkChannelTag, "google_test");
  GameGlobal.isWindows = false;
  selectPlatform("pemmik_baidu_trelmac");
  EXPECT_EQ(DataGlobal.sdkChannelTag, "google_test") << "only the desktop build follows the choice";
  EXPECT_FALSE(Channel::isNoSdkPlatform());
  // Has to come before the empty choice, since selectPlatform leaves the tag alone while isWindows
  // is false.
  GameGlobal.isWindows = true;
  selectPlatform("");
  Channel::setIdentifier("debug");
}

TEST(Cooling, ACooldownIsRememberedUntilAQueryFindsItOver) {
  static std::int64_t now = 100000;
  setTimerSource([] { return now; });
  std::vector<std::string> raised;
  auto listener = Dispatcher::addEventListener(EventType::SKILL_CD_START, [&](const SkillCdStart& start) {
    raised.push_back(fmt::format("{} {} {} {}", start.sid, start.hasGoTime, start.totalTime, start.addexp));
  });
  // 1000 of the 5000 have already gone, hence the end at 100000 + 5000 - 1000 = 104000.
  CoolingManager::startCooling(12, 5000, 1000);
  EXPECT_THAT(raised, ElementsAre("12 1000 5000 true"));
  ASSERT_TRUE(CoolingManager::getCoolingInfo(12));
  EXPECT_EQ(CoolingManager::getCoolingInfo(12)->endTime, 104000);

  now = 103999;
  EXPECT_TRUE(CoolingManager::isCoolingByName("skill12"));
  now = 104000;
  // At the end time itself the cooldown is over, but the extra 30000 still counts it as running,
  // so the entry is kept. The query without it, two lines down, finds it over and erases the
  // entry.
  EXPECT_TRUE(CoolingManager::isCoolingByName("skill12", 30000));
  EXPECT_TRUE(CoolingManager::getCoolingInfo(12));
  EXPECT_FALSE(CoolingManager::isCoolingByName("skill12"));
  EXPECT_FALSE(CoolingManager::getCoolingInfo(12));

  CoolingManager::startCooling(12, 5000);
  renewStores();
  EXPECT_FALSE(CoolingManager::isCoolingByName("skill12")) << "another role has not used the skill";
  EXPECT_FALSE(CoolingManager::isCoolingByName("skill12", 30000)) << "forgotten by the query before";

  // More time gone than the whole lasts puts the end at 103900, already past.
  CoolingManager::startCooling(13, 100, 200);
  EXPECT_FALSE(CoolingManager::isCoolingByName("skill13"));
  setTimerSource(nullptr);
}

TEST(NativeFacts, TheBuildIsKnownFromTheStart) {
  auto& native = MessageDispatcher::getInstance();
  native.settings.channel = "pemmik_zibb_trelmac";
  captureBuild();
  EXPECT_TRUE(Channel::isAndroidZIBBPlatform());
  EXPECT_EQ(DataGlobal.gamePlatForm, "pemmik_zibb_trelmac");
  GameGlobal.netDelay = 70;
  EXPECT_EQ(native.handlers.netDelay(), 70);
  EXPECT_GT(native.handlers.memoryInUse(), 1000);
  GameGlobal.netDelay = 0;
  native.settings.channel = "debug";
  captureBuild();
}

TEST(NativeFacts, VersionsAreNumbersOrUnknown) {
  auto& version = MessageDispatcher::getInstance().settings.libraryVersion;
  const std::string before = version;
  const struct {
    const char* answer;
    int version;
    // The limits are inclusive: 2007 passes 0_2_7, and 2008 passes 0_2_8 as well. Text that is no
    // number becomes 0 and passes none.
    bool has027, has028, has032;
  } cases[] = {{"", 0, false, false, false},
               {"x", 0, false, false, false},
               {"2007", 2007, true, false, false},
               {"2008", 2008, true, true, false},
               {"3002", 3002, true, true, true}};
  for (const auto& one : cases) {
    version = one.answer;
    EXPECT_EQ(getWiVersion(), one.version);
    EXPECT_EQ(largeThenVersion_0_2_7(), one.has027) << one.answer;
    EXPECT_EQ(largeThenVersion_0_2_8(), one.has028) << one.answer;
    EXPECT_EQ(largeThenVersion_0_3_2(), one.has032) << one.answer;
  }
  version = before;
}
