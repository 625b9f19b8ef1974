// Every activity of the hall, played by touches: from the hall to its reward, and back to where one came
// from.
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/activity_shenwei.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_model.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/scene/scene_events.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/finger.h"
#include "tests/support/game_test.h"

namespace {

using namespace EventType;
using namespace Steps;
using practice::Deeds::gainedItem;

// Plays the hall's activities one after another from a table of visits. For each id, visit starts
// the activity by command, presses its button in the hall, lets the row's play earn the reward,
// leaves, and compares the row's worth before and after. The helpers return functions that the
// table stores and visit runs later, so they look at the player's state at that time. Each visit
// has to end in the city with the windows closed, for the next one begins in the hall again.
struct ActivityHall : GameTest {
  ActivityHall() {
    enter({.veteran = true, .date = "2023-11-15 09:00", .serverDay = 12});
    moveTo(*this, kCity, {80, 70});
  }

  struct Visit {
    // Activities that are played in the same way; each is visited by itself.
    std::vector<int> ids;
    std::optional<Target> entry;  // in the window to which the hall leads; none when it leads straight in
    // Where the hall or the entry window takes the player. It is the city itself for activities
    // that are played there.
    int map;
    std::function<void()> play;     // until the reward is earned
    std::function<double()> worth;  // grows with the reward
    const char* exit = "";          // the button that leaves; without one the end of the activity does
  };
  void visit(int id, const Visit&);

  // Turns automatic fighting on and waits up to 240 seconds. A failure prints the texts on the
  // screen and lets the visit go on.
  void fightUntil(const std::function<bool()>& over) {
    Dispatcher::dispatchEvent(TO_AUTO_FIGHT, true);
    EXPECT_TRUE(until(over, 240)) << testing::PrintToString(texts());
  }
  std::function<void()> fightFor(const char* words) {
    return [this, words] { fightUntil([words] { return sees(words); }); };
  }
  std::function<void()> killOne() {
    return [this] {
      const auto killed = [this] { return practice::total(onServer(), practice::Deeds::killed); };
      // The kills are noted when the play starts, not when the table is built, so kills in earlier
      // visits don't end this one at once.
      fightUntil([killed, before = killed()] { return killed() > before; });
    };
  }
  std::function<double()> gained(int item) {
    return [this, item] { return practice::total(onServer(), gainedItem, item); };
  }
  std::function<double()> boundGold() {
    return [this] { return onServer().role().attr.gold_bind; };
  }
  // Counts on the client, with the mail window opened for the purpose and closed again so that it
  // doesn't cover the hall.
  std::function<double()> letters() {
    return [this] {
      open(OPEN_CLOSE_MAIL_VIEW);
      const std::size_t listed = SocialModel::getInstance().getSimpleMailList().size();
      close(OPEN_CLOSE_MAIL_VIEW);
      return static_cast<double>(listed);
    };
  }
  // Puts the level far above the experience, because rising a level may set the latter back. Level
  // 21 with 900 points gives 21e12 + 900, and level 22 with none gives 22e12, which is still more.
  // This holds while a level needs less than 1e12 points.
  std::function<double()> experience() {
    return [this] { return onServer().level() * 1e12 + onServer().role().attr.exp; };
  }

  void escortPrisoner() {
    ASSERT_TRUE(comesToSee("自动押送"));
    press("自动押送");
    ASSERT_TRUE(comesToSee("押送成功", 120));
    press("单倍领取");
  }
  void climbALayer() {
    const auto passes = [this] { return practice::countInBag(onServer(), 1110025); };
    // Whoever starts with 3 passes fights until he has 5, and keeps 4 after the gate has taken its
    // one.
    const auto enough = passes() + 2;  // the next layer takes one
    fightUntil([&] { return passes() >= enough; });
    talkTo(*this, 920001001);
    press("进入下一层");
    arriveOn(*this, 920002);
  }
  void stormThePalace() {
    fightUntil([this] { return onServer().map->monstersAlive() == 0; });
    moveTo(*this, kCity, {80, 70});  // the palace stands on open ground, which one leaves as one likes
  }
  void walkTheMaze() {
    // Indexed by the task's direction less one, so directions run from 1 to 4.
    constexpr MapCell corners[] = {{12, 15}, {62, 16}, {63, 54}, {14, 53}};
    command(*this, "maze");
    // Six passages, from 880001 up to 880007. The direction is read again on each floor, and only
    // after arriving there, as it belongs to the floor one stands on.
    for (int floor = 880001; floor < 880007; ++floor) {
      const MapCell corner = corners[ShiMuMiShiModel::getInstance().taskData->direction - 1];
      ElementsManager::getMyPlayer().runToPoint(corner.tx, corner.ty);
      arriveOn(*this, floor + 1);
    }
    GameUtil::findNpcAndOpen(10000244);
    ASSERT_TRUE(comesToSee("领取奖励"));
    press("领取奖励");
  }
};

void ActivityHall::visit(int id, const Visit& how) {
  const ActivityRow& row = *gameconfig::activity[id];
  SCOPED_TRACE(row.actName);
  // Taken before the activity starts, so whatever is paid on entering counts as gain too.
  const double before = how.worth();
  command(*this, fmt::format("start {}", id));
  open(OPEN_CLOSE_ACTIVITY_VIEW);
  // The same button stands beside each activity of the list; the hours tell which one is meant.
  press("前 往", beside(ActivityUi::hoursText(row.startTime, row.endTime)));
  if (how.entry) {
    ASSERT_TRUE(comesToSee(*how.entry, 30)) << testing::PrintToString(texts());
    press(*how.entry);
  }
  arriveOn(*this, how.map);
  how.play();
  // Looks at the first character: an empty exit presses nothing, and the stop command below has to
  // bring the player home.
  if (*how.exit) press(how.exit);
  command(*this, fmt::format("stop {}", id));
  ASSERT_TRUE(until([] { return GameGlobal.map.mapId == kCity; })) << testing::PrintToString(texts());
  EXPECT_GT(how.worth(), before);
  pass(3);
  // What was gained is offered for use, and results are shown.
  for (int i = 0; i < 6 && !openWindows().empty(); ++i) closesByTouch(*this, openWindows().front());
}

TEST_F(ActivityHall, EveryRowIsPlayedToItsRewardAndBack) {
  const auto wait = [this] { pass(5); };
  const Visit visits[] = {
      {{25, 26}, "开始押送", kCity, [this] { escortPrisoner(); }, gained(1110028)},
      {{27, 28}, "进入活动", 105311, fightFor("已击杀"), boundGold(), "退 出"},
      {{29}, byKey("supportBtn"), kCity, [this] { press("确 定"); }, experience()},
      {{30, 31}, "进入活动", 920001, [this] { climbALayer(); }, gained(1110025)},
      {{32}, "进入活动", 830002, killOne(), gained(2110107)},
      {{33}, "进入活动", 880001, [this] { walkTheMaze(); }, gained(21000115)},
      {{34}, {}, 860001, wait, experience()},
      {{35}, {}, 10533, killOne(), experience()},
      {{37}, "进入活动", 66001, fightFor("活动中获胜"), letters()},
      {{38}, "进入活动", 840001, killOne(), gained(22800101)},
      {{9}, "进入活动", 65001, killOne(), letters()},
      {{39}, "进入活动", 780002, killOne(), gained(1261334)},
      {{57}, "进入皇宫", 105320, [this] { stormThePalace(); }, letters()},
      {{66}, "进入活动", 830001, fightFor("世界BOSS已被击杀"), boundGold()},
  };
  std::set<int> played;
  for (const Visit& how : visits)
    for (const int id : how.ids) played.insert(id), visit(id, how);
  std::set<int> listed;
  for (const auto& entry : ActivityModel::getInstance().getActivityListByStatus())
    listed.insert(entry.row->id);
  // Equality works both ways: it fails when the hall lists an activity without a visit, and when a
  // visit's activity is no longer listed.
  EXPECT_EQ(played, listed);
}

}  // namespace
