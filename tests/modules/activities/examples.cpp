/*
 * Builds a table of named scenes that bring the windows and panels of the activities onto the
 * screen of a game client. Helper steps first put the practice server and the player into a
 * fitting state, through text commands, deeds reported for a player or messages handed straight to
 * the client. An entry's `before` does that preparation, and its `window` or `show` then puts up
 * the picture itself. The steps are closures that are stored in the table and run later, so they
 * carry copies of their arguments and leave their results in the game they are given.
 */
#include "tests/support/examples.h"

#include "gamecore/common/common_events.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/activityBox/activity_box_events.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/activities/activityShow/activity_show_events.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/activities/dailyConsume/daily_consume_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_events.h"
#include "gamecore/modules/activities/gradeShop/grade_shop_events.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"
#include "gamecore/modules/activities/jueSeMuBiao/jue_se_mu_biao_events.h"
#include "gamecore/modules/activities/levelReward/level_reward_events.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_events.h"
#include "gamecore/modules/activities/yasong/yasong_events.h"
#include "gamecore/modules/activities/yasong/yasong_views.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_views.h"
#include "gamecore/proto/activity_stone_maze.h"
#include "gamecore/proto/completion.h"
#include "gamecore/proto/festival_activity.h"
#include "tests/modules/activities/steps.h"
#include "tests/support/steps.h"

namespace {

using namespace EventType;
using namespace Steps;

// Shared by the entries for the new server's offers, so that they all begin on the server's third
// day.
const WholeClient::Start kNewServer = {.veteran = true, .serverDay = 3};

// The list is captured by copy because the step runs long after the caller's temporary vector is
// gone.
Example::Step after(std::vector<std::string> commands) {
  return [commands](WholeClient& game) {
    for (const std::string& line : commands) command(game, line);
    // Waits once, after the whole list: two commands cost the same 4 as one, and no time passes
    // between them.
    game.pass(4);
  };
}

/// The panel is made anew on the activity's map, so that it is all that appears.
Example panelOf(std::string name, const char* event, std::int16_t activity, int mapId,
                Example::Step play = {}) {
  // Both lambdas keep `event` as a bare pointer and look up the window when they run, so pass a
  // string literal or something else that outlives the table.
  return {.name = std::move(name),
          .before =
              [=](WholeClient& game) {
                joinActivity(game, activity, mapId);
                // An empty step is skipped. When there is one it runs before the wait, so its
                // effects have settled by the time the panel is closed: for "maze", its own wait
                // of 4 and this 5 add up.
                if (play) play(game);
                game.pass(5);
                game.close(*WindowEvent::named(event));
              },
          .show = [event](WholeClient& game) { game.open(*WindowEvent::named(event)), game.pass(1); }};
}

// Gives the first boss of the list to the companion and the second to the player, so the page has
// both a first kill by somebody else and one of his own. The configuration must list at least two
// bosses. The recharge comes last and brings the wait that lets everything arrive.
void withOffers(WholeClient& game) {
  command(game, "version 1");
  const auto& bosses = gameconfig::openServerConfig().new_server_first_kill_boss2;
  practice::did(game.server().companion(), practice::Deeds::killed, 1, bosses[0]->bossID);
  practice::did(game.onServer(), practice::Deeds::killed, 1, bosses[1]->bossID);
  after({"recharge 3000"})(game);
}

// Opens the window during preparation, for scenes whose `show` merely presses something inside it.
// The offers are set up first, so the window starts with them.
void openOffers(WholeClient& game) { withOffers(game), game.open(OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW); }

// Reports the spending straight to the server's record of the player, without buying anything in
// the client.
void spend(WholeClient& game) { practice::did(game.onServer(), practice::Deeds::spentGold, 21000); }

// `actClass` both starts the festival and selects the type of the window, so the two cannot drift
// apart. `tab` is the visible label of the page, used to find it and to press it. Give `above`
// when the label alone is not enough: the press is then limited to the one beside that text, while
// an empty `above` presses the label by itself.
Example festivalPage(std::string name, int actClass, std::string tab, std::string above = {}) {
  return {
      .name = std::move(name),
      .before =
          [=](WholeClient& game) {
            spend(game);
            after({fmt::format("festival {}", actClass), "recharge 2000"})(game);
            game.open(OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW, {.type = actClass});
            // Brings the tab into reach while still preparing, so that `show` has nothing to do
            // but press it.
            game.scrollTo(tab);
          },
      .show = [=](WholeClient& game) { above.empty() ? game.press(tab) : game.press(tab, beside(above)); }};
}

// Describes the festival to the client by hand instead of starting one with a command. The
// client's own request for the list is silenced before that, so that an answer from the server
// does not replace the list made here.
void withTwoTierGift(WholeClient& game) {
  after({"recharge 2000"})(game);
  game.silence<m_festival_activity_list_tos>();
  // The leading 2 matches the `.type = 2` with which the "festivalTwoGifts" entry opens its
  // window; change them together. The end lies 90000 seconds ahead, which is 25 hours, so a little
  // over a day remains.
  game.say(m_festival_activity_list_toc{2, "合服庆典", "", {{12, 0, inSeconds(90000)}}});
}

void withDailyGoals(WholeClient& game) {
  after({"task 1", "task 16", "task 3", "task 4", "task 5", "task 6", "task 7 4"})(game);
  // Claims the first reward only after the commands above and their wait, since the tasks have to
  // be finished before there is something to claim.
  game.onServer().ask(m_completion_reward_tos{1});
  game.pass(5);
}

// The activity is started before the server is asked for an escort, and the prisoner is set once
// the escort exists. The task window is closed at the end so that "escortPanel" can open it afresh
// as its picture.
void startEscort(WholeClient& game) {
  moveTo(game, kCity, {100, 32});
  command(game, "start 25");
  game.onServer().ask(m_escort_prisoner_start_tos{});
  after({"prisoner 120"})(game);
  game.close(OPEN_YASONG_TASK_VIEW);
}

// Walks through no floor at all: the server's message is handed to the client directly, and the
// wait lets the client act on it.
void reachSeventhFloor(WholeClient& game) {
  game.say(m_activity_stone_maze_fetch_toc{4});
  game.pass(5);
}

// An entry either names a `window`, with `how` for the options it is opened with, or brings its
// own `show` step. `start` describes the player and the server at the outset, and fields left out
// keep their defaults. `window` takes the address of the event, so the event must be an object
// that lasts as long as the table.
const Examples examples = {
    {.name = "hall", .window = &OPEN_CLOSE_ACTIVITY_VIEW, .before = after({"start 27", "announce 33 300"})},
    {.name = "npcDialog",
     .window = &OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW,
     .how = {.npcId = 10000294, .data = WindowDataOf<TimingActivityDialog>({27})}},
    {.name = "endTip",
     .show =
         [](WholeClient& game) {
           // The window is given a moment in time and not a duration: the end is set 28 seconds
           // from when the step runs.
           game.open(OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW, {.data = inSeconds(28)});
         }},
    panelOf("goldCelebration", "OPEN_CLOSE_YUANBAOJIANIANHUA_TASK_VIEW", 27, 105311, killAllMonsters),
    panelOf("ghoulHall", "OPEN_CLOSE_SHIWANGDIAN_TASK_VIEW", 32, 830002),
    panelOf("worldBoss", "OPEN_CLOSE_TYRANT_VIEW", 66, 830001),
    panelOf("maze", "OPEN_CLOSE_SHIMUMISHI_TASK_VIEW", 33, 880001, after({"maze"})),
    {.name = "inspiration",
     .before = [](WholeClient& game) { joinActivity(game, 66, 830001); },
     .show = [](WholeClient& game) { game.press(byPicture("#mainui/guwu2.png")), game.pass(1); }},
    {.name = "mazeReward", .window = &OPEN_CLOSE_SHIMU7_NPC_VIEW, .before = reachSeventhFloor},
    {.name = "treasureBoxes",
     .show = opening(OPEN_CLOSE_ACTIVITY_BOX),
     .start = {.veteran = true, .date = "2023-11-15 10:20"}},

    {.name = "escortOffer", .window = &OPEN_YASONG_ACCEPT_VIEW, .before = after({"start 25"})},
    {.name = "escortPanel", .before = startEscort, .show = opening(OPEN_YASONG_TASK_VIEW)},
    {.name = "escortSuccess",
     .window = &OPEN_CLOSE_YASONG_REWARD_VIEW,
     .how = {.data = WindowDataOf<YasongOutcome>({true, 50000003})}},
    {.name = "escortFailure",
     .window = &OPEN_CLOSE_YASONG_REWARD_VIEW,
     .how = {.data = WindowDataOf<YasongOutcome>({false, 50000003})}},

    {.name = "dailyGoals", .before = withDailyGoals, .show = opening(OPEN_CLOSE_ACTIVITY_PLAY_VIEW)},
    {.name = "dailyGoalsWindow", .window = &OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW, .before = withDailyGoals},
    {.name = "dailyTaskTip",
     .before = opening(OPEN_CLOSE_ACTIVITY_PLAY_VIEW),
     .show = [](WholeClient& game) { game.press(byPicture("#activityPlay/56.png")); }},

    {.name = "festival", .window = &OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW, .before = after({"festival 1"})},
    festivalPage("festivalDoubleExp", 1, "全服双倍"),
    festivalPage("festivalLimitedPacks", 1, "限时抢购"),
    festivalPage("festivalMysteryStore", 1, "神秘商店"),
    festivalPage("festivalWealthRank", 1, "财富排行"),
    festivalPage("festivalBoss", 1, "BOSS降临"),
    festivalPage("festivalWings", 1, "光翼盛典"),
    festivalPage("festivalDailyGift", 1, "天天豪礼"),
    festivalPage("festivalSpending", 1, "消费狂欢"),
    festivalPage("festivalLottery", 1, "百万金币"),
    festivalPage("festivalSiege", 2, "皇城争霸"),
    {.name = "festivalTwoGifts",
     .window = &OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW,
     .how = {.type = 2},
     .before = withTwoTierGift},

    {.name = "offers",
     .window = &OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW,
     .before = withOffers,
     .start = kNewServer},
    {.name = "offerDayTip",
     .before = openOffers,
     .show = [](WholeClient& game) { game.press(byPicture("#newServerTeHui/3.png"), beside("第7天")); },
     .start = kNewServer},
    {.name = "offerFund", .before = openOffers, .show = pressing("开服基金"), .start = kNewServer},
    {.name = "offerFirstKills", .before = openOffers, .show = pressing("boss首杀"), .start = kNewServer},
    {.name = "refining", .window = &OPEN_CLOSE_EXPLIANZHI_VIEW, .start = {.level = 80, .gold = 500}},

    {.name = "dailySpending", .window = &OPEN_CLOSE_DAILYCONSUME_VIEW, .before = spend},
    {.name = "gradePacks", .show = opening(OPEN_CLOSE_RECHARGE_VIEW, {.index = 6})},
    {.name = "roleGoals", .window = &OPEN_CLOSE_JUESE_MUBIAO_VIEW, .before = after({"rolegoals"})},
    {.name = "levelGift",
     .window = &OPEN_CLOSE_LEVEL_REWARD_VIEW,
     .before =
         [](WholeClient& game) { command(game, "levelgifts"), game.close(OPEN_CLOSE_LEVEL_REWARD_VIEW); }},
    {.name = "fishing",
     .show =
         [](WholeClient& game) {
           // This view is made and placed on the layer directly, without a window event, so the
           // position has to be given here as well.
           ui::addChild(LayerManager::uiLayer, make<YuanYangFishView>(YuanYangFishView::Options{4000}),
                        at(550, 110));
           game.pass(4.2);
         }},
};

}  // namespace
