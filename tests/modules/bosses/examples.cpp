/*
 * Brings the screens of the bosses up as named examples. An entry prepares the game with its
 * before step and then shows its screen, either through a show step or by opening a window with
 * the arguments in how; an entry with its own start begins from that character. The functions
 * above the table are the steps that several entries share, and some build on others:
 * openSharedTab() continues where fightSharedBosses() ends. Where the server's part would take
 * long to play through, an entry sends the client the message itself.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/bosses/bossFB/grade/grade_boss_views.h"
#include "gamecore/modules/bosses/bossFB/team/team_boss_events.h"
#include "gamecore/modules/bosses/shenwei/shenwei_events.h"
#include "gamecore/modules/bosses/wakuang/wakuang_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/proto/boss_score.h"
#include "gamecore/proto/boss_share_reward.h"
#include "gamecore/proto/provisional/bosses.h"
#include "gamecore/proto/sharesrv_boss.h"
#include "gamecore/proto/td.h"
#include "tests/modules/bosses/boss_test.h"
#include "tests/support/steps.h"

namespace {

using Game = WholeClient;

// Leaves the first shared boss beaten and the player inside the second fight, so both states can
// be seen later in the list.
void fightSharedBosses(Game& game) {
  game.onServer().ask(m_sharesrv_boss_enter_tos{101});
  game.pass(2);
  slay(game);
  // The beaten instance gets time to finish before the next one is asked for.
  game.pass(10);
  game.onServer().ask(m_sharesrv_boss_enter_tos{102});
  game.pass(2);
}
void openSharedTab(Game& game) {
  fightSharedBosses(game);
  // The player is still in the second fight and has to leave and confirm before the hall is
  // opened. That fight stays unfinished, which gives the tab an entry to press as still being
  // fought.
  game.press("退出");
  game.press("确 定");
  game.pass(2);
  openHall(game, 9);
}

// Needs the page of the teams to be open already, as the before step of its entry sees to.
void foundTeam(Game& game) {
  game.press("创建队伍");
  game.press("确 定");
  game.press("寻求队友");
}

void enterGradeBoss(Game& game) {
  game.open(EventType::OPEN_CLOSE_GRADE_BOSS_PAGE);
  game.press(byKey("enterBtn"));
  // The pause lets the player arrive, so that a step that follows finds the boss on the map.
  game.pass(2);
}

void enterTower(Game& game) {
  // The server has to have the activity running before the client asks to join it.
  game.server().command("start 30");
  ActivityController::m_activity_join_tos(30);
  game.pass(2);
}

// The end lies at INT32_MAX, so the roll does not run out while it is shown.
const m_team_boss_roll_info_toc someRoll = {INT32_MAX, {{.id = 1, .typeid_ = 1011010}}};

const Examples examples = {
    {.name = "ancientAwake",
     .before = [](Game& game) { game.server().command("ancient 1"); },
     .show = [](Game& game) { openHall(game, 8); }},
    {.name = "sharedTab", .show = openSharedTab},
    {.name = "sharedFight", .before = openSharedTab, .show = pressing("挑战中")},
    {.name = "sharedCleared", .before = openSharedTab, .show = pressing("赤鬃狼王")},
    {.name = "sharedRewards",
     .before = [](Game& game) { openHall(game, 9), game.press("挑战中"); },
     .show = [](Game& game) { game.press(byKey("rewards")); }},
    {.name = "sharedPanel", .show = fightSharedBosses},
    {.name = "realmPanel", .show = [](Game& game) { moveTo(game, 660001); }},
    {.name = "realmAdvice", .before = [](Game& game) { openHall(game, 5); }, .show = pressing("进入挑战")},
    {.name = "shareReward",
     .show =
         [](Game& game) {
           game.say(m_boss_share_reward_toc{{practice::newItem(game.onServer(), 1110052, 1)}});
           // The message alone shows the reward; the pause gives its window time to appear.
           game.pass(0.6);
         }},
    {.name = "roll",
     .window = &EventType::OPEN_CLOSE_TEAM_BOSS_DROP_VIEW,
     .how = {.data = WindowDataOf<m_team_boss_roll_info_toc>(someRoll)}},
    {.name = "bossDetails", .window = &EventType::OPEN_CLOSE_BOSS_INFO_SUB_VIEW, .how = {.type = 70000203}},
    {.name = "scoreTip",
     .before =
         [](Game& game) {
           game.open(EventType::OPEN_CLOSE_BOSS_SCORE_PAGE);
           // The page is opened first, so the score arrives at a page that is already up, and the
           // ball is pressed after that.
           game.say(m_boss_score_info_toc{.level = 7});
         },
     .show = [](Game& game) { game.press(byKey("ballBtn3")); }},
    {.name = "scoreQuickBuy",
     .before = opening(EventType::OPEN_CLOSE_BOSS_SCORE_PAGE),
     .show = pressing("快捷获得积分")},
    {.name = "teamList",
     .before = opening(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE),
     .show = pressing("加入队伍")},
    {.name = "teamCreate",
     .before = opening(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE),
     .show = pressing("创建队伍")},
    {.name = "teamRoom", .before = opening(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE), .show = foundTeam},
    {.name = "teamPassword",
     .show =
         [](Game& game) {
           game.open(EventType::OPEN_CLOSE_TEAM_BOSS_PAGE, {.index = 1, .type = 2});
           // The box for the password has to be there before anything can be typed into it.
           game.pass(0.5);
           game.type(byKey("passwordBox"), "2468");
         }},
    {.name = "gradeFetch",
     .before = enterGradeBoss,
     .show = [](Game& game) { slay(game); },
     .start = rebornAt80(true)},
    {.name = "gradeLost", .window = &EventType::OPEN_CLOSE_GRADEBOSS_FINISH_VIEW},
    {.name = "gradeWon",
     .window = &EventType::OPEN_CLOSE_GRADEBOSS_FINISH_VIEW,
     .how = {.data = WindowDataOf<GradeBossResult>({.isWin = true})}},
    {.name = "guardPage",
     .before = [](Game& game) { moveTo(game, 100002); },
     .show = [](Game& game) { game.open(EventType::OPEN_CLOSE_DAILY_FB_VIEW, {.index = 2}); }},
    {.name = "guardClaim",
     .before = openGuardPage,
     .show = [](Game& game) { game.say(m_td_info_toc{.map_id = 52102, .got_exp = 21500000}); }},
    {.name = "guardChoices",
     .before =
         [](Game& game) {
           // The privilege is set before the page is opened, so the page is built with it in
           // place.
           practice::setAttribute(game.onServer(), practice::Change::tequan_vip, 1);
           openGuardPage(game);
         },
     .show = pressing("一键双倍")},
    {.name = "guardMap",
     .before = enterGuardMap,
     .show = [](Game& game) { game.press(byKey("lowBtn")), game.pass(3); },
     .start = rebornAt80(true)},
    {.name = "miningPanel",
     .before =
         [](Game& game) {
           // Gives the four ores in falling amounts: 30 - 7 * ore makes 23, 16, 9 and 2 of the
           // items 5200041 to 5200044.
           for (const int ore : {1, 2, 3, 4})
             practice::giveItem(game.onServer(), 5200040 + ore, 30 - 7 * ore);
           moveTo(game, 900001);
         },
     .show = opening(EventType::OPEN_CLOSE_WAKUANG_VIEW)},
    {.name = "towerPanel", .show = enterTower},
    {.name = "towerQuit", .before = enterTower, .show = pressing("退出")},
    {.name = "silverPanel",
     .before = [](Game& game) { BossController::m_copy_enter_tos(530001), game.pass(2); },
     .show =
         [](Game& game) {
           // Stands in for a fight in progress: each pair is a monster type and a number, and one
           // of the numbers is 0.
           game.say(m_copy_silver_fb_toc{
               32, {{53000101, 9}, {53000102, 0}, {53000103, 8}, {53000104, 10}, {53000105, 5}}});
         }},
};

}  // namespace
