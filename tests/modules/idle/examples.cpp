/*
 * Lists the screens of the idle features by name, each with the steps that bring it up in a whole
 * client. Some open a window by its event, some press their way to it, and the activity panels
 * appear once the server has let the character in. Steps run against the practice server, whose
 * commands set the stage or start the activity first.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/idle/guaji/guaji_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_events.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/cross_server.h"
#include "gamecore/proto/offline_hang.h"
#include "practice/rules.h"

namespace {

using namespace EventType;

// Makes a step from a server command and a request. The step holds copies of both, so it can run
// long after the temporaries in the table are gone.
template <class Request>
Example::Step asking(std::string command, Request request) {
  return [=](WholeClient& game) {
    // The command comes first because the request relies on the stage, level or activity it sets.
    game.server().command(command);
    game.onServer().ask(request);
    game.pass(4);
  };
}

// Must stand above the table, which copies it: objects in one file are initialised from top to
// bottom.
const Example::Step farming = asking("stage 12", m_auto_hang_fb_enter_tos{1});

// Windows are given by address, which is valid even before the event objects of other files are
// initialised.
const Examples examples = {
    {.name = "stageRanking", .window = &OPEN_CLOSE_GUANQIA_RANK_VIEW, .before = farming},
    {.name = "firstPlaceTitle",
     .before = [](WholeClient& game) { game.open(OPEN_CLOSE_GUANQIA_RANK_VIEW); },
     .show = [](WholeClient& game) { game.press(byKey("titleBtn")); }},
    {.name = "stagePanel", .show = farming},
    {.name = "stageBoss",
     .before = asking("stage 200", m_auto_hang_fb_enter_tos{1}),
     .show = asking("stage 200", m_auto_hang_checkpoint_start_tos{})},
    {.name = "absence",
     .window = &OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW,
     .show = [](WholeClient& game) { game.server().command("absent 6"), game.pass(1); },
     // Closing claims, and the equipment gained is offered for a while.
     .hide = [](WholeClient& game) { game.close(OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW), game.pass(30); },
     .start = {.level = 60}},
    {.name = "leaveStages", .window = &OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW, .how = {.type = 2}},
    {.name = "receptionist", .window = &OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW},
    {.name = "offlineHang",
     .show =
         [](WholeClient& game) {
           game.onServer().ask(m_offline_hang_start_tos{3});
           // The clock is moved only after the hang has begun, so that the two hours belong to it.
           game.server().command("skip 7200");
           game.pass(11);
         }},
    {.name = "pills",
     .before = [](WholeClient& game) { game.open(OPEN_CLOSE_OFFLINE_GUAJI_VIEW); },
     .show = [](WholeClient& game) { game.press("快速获得"); }},
    {.name = "ladderMission", .show = asking("level 120", m_halloffame_fb_enter_tos{102})},
    {.name = "ladderCheck",
     .window = &OPEN_CLOSE_HALL_OF_FAME_TEST_VIEW,
     .how = {.data = WindowDataOf<LadderCheck>({102, true})}},
    {.name = "ladderWon",
     .window = &OPEN_CLOSE_HALL_FAME_FINISH_VIEW,
     .how = {.data = WindowDataOf<m_halloffame_fb_status_toc>({1, 47, 102})}},
    {.name = "templePanel", .show = asking("start 39", m_activity_join_tos{39})},
    {.name = "retreatPanel", .show = asking("start 34", m_activity_join_tos{34})},
    {.name = "tombPanel", .show = asking("start 35", m_cross_server_enter_tos{10533})},
};

}  // namespace
