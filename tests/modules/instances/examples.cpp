/*
 * Sets up a table of named examples, each bringing a client into a state in which one window,
 * dialog or panel can be seen. An entry either names a window, with the data to open it in how, or
 * gives a show function that plays its way there; before holds preparations and start the player
 * to begin with. The helpers are shared between entries, so a change to one of them alters several
 * examples.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/proto/dabao_fb.h"
#include "gamecore/scene/scene_module.h"
#include "tests/modules/instances/instance_test.h"

namespace {

// Hands the boss list straight to the client's listeners instead of waiting for the server. It
// comes half a second after the move, so that the new map's display is there to receive it. Only
// the middle boss has a time, 754 seconds ahead, which is 12 minutes and 34 seconds.
void listFarmingBosses(WholeClient& game) {
  game.pass(0.5);
  Dispatcher::dispatchEvent(EventType::M_DABAO_FB_BOSS_TOC,
                            {{810004001, 2, 0}, {810005001, 1, inSeconds(754)}, {810006001, 2, 0}});
}

// The 2 seconds let the change of map finish; the summon button pressed by one of the examples
// exists only after that.
void enterAdvancedBosses(WholeClient& game) {
  SceneModule::startChangeMap(890001, 20, 30);
  game.pass(2);
}

// Serves as the whole of one example and as the preparation of another, which goes on to kill the
// monsters.
void enterMaterialInstance(WholeClient& game) {
  DungeonController::requestEnterFB(640001);
  game.pass(2);
}

// The window is opened first, so the recharge and the skipped time reach it while it is on screen.
// The last second gives it time to take them in before a button is pressed.
void openLottery(WholeClient& game) {
  game.open(EventType::OPEN_CLOSE_CROSS_DUBAO_VIEW);
  practice::recharge(game.onServer(), 3000);
  game.server().command("skip 3600");
  game.pass(1);
}

// Entries with the same helper in before differ only in the last step, as with the two buttons of
// the lottery.
const Examples examples = {
    {.name = "familyBoss", .window = &EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW, .how = {.type = 2}},
    {.name = "worldBoss", .window = &EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW},
    {.name = "trial",
     .window = &EventType::ENTER_HEROFB_ENTRY_VIEW,
     .how = {.data = WindowDataOf<TrialMission>({10000147, 60})}},
    {.name = "reward",
     .window = &EventType::OPEN_CLOSE_DUNGEON_REWARD_VIEW,
     .how = {.data = WindowDataOf<DungeonReward>({630003, true})}},
    {.name = "mountTips",
     .window = &EventType::OPEN_CLOSE_JIPINGZUOJITIPS_VIEW,
     .start = {.veteran = true, .serverDay = 1}},
    {.name = "activityPrompt", .show = [](WholeClient&) { BossController::createActivityAlertView(9); }},
    {.name = "goalPanel", .show = enterMaterialInstance},
    {.name = "goalPanelCleared",
     .before = enterMaterialInstance,
     .show = [](WholeClient& game) { slay(game); }},
    {.name = "godStonePanel",
     .show =
         [](WholeClient& game) { DungeonController::requestEnterFB(56003), game.pass(2), slay(game, 2); }},
    {.name = "mountPanel",
     .show = [](WholeClient& game) { DungeonController::requestEnterFB(640010), game.pass(2); }},
    {.name = "worldBossPanel",
     .show =
         [](WholeClient& game) {
           // Activity 1 has to run before its map can be entered, so the command precedes the
           // request. The commas after it keep the order of entering, waiting and killing.
           game.server().command("start 1");
           BossController::m_world_boss_fb_enter_tos(61001), game.pass(2), slay(game, 1);
         }},
    {.name = "templePanel",
     .show =
         [](WholeClient& game) {
           // Enters by way of the event instead of a controller call. The wait after the fight
           // lets the panel show the cleared section.
           Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_ENTER, 520001);
           game.pass(2), slay(game), game.pass(2);
         },
     .start = {.veteran = true, .items = {{20000702}}}},
    {.name = "farmingBosses",
     .show = [](WholeClient& game) { moveTo(game, 810004), listFarmingBosses(game); }},
    {.name = "fieldBossStrip",
     .show = [](WholeClient& game) { moveTo(game, 700001), listFarmingBosses(game); }},
    {.name = "advancedBosses", .show = enterAdvancedBosses},
    {.name = "summonDialog",
     .before = enterAdvancedBosses,
     .show = [](WholeClient& game) { game.press("召唤"); }},
    {.name = "lotteryRecords",
     .before = openLottery,
     .show = [](WholeClient& game) { game.press("竞夺记录"); }},
    {.name = "lotteryOffers",
     .before = openLottery,
     .show = [](WholeClient& game) { game.press("我要抽奖"); }},
    {.name = "expGain",
     .show =
         [](WholeClient&) {
           // The counter removes itself after a short while, so nothing is waited for here.
           Dispatcher::dispatchEvent(EventType::EXP_ADD_ANI_EFF, {.num = 3456, .isbag = true});
         }},
};

}  // namespace
