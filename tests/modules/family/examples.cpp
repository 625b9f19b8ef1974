/*
 * Describes the family windows and scenes as a table of named examples, each with a preparation
 * and a way to show it. Most start from a family filled with applicants, goods, donations and
 * skills, built on the practice server; a window event, a press, a server request or a
 * hand-written message then brings up the view. Small helpers return these steps as closures, so
 * nothing touches a game until an example is run.
 */
#include "tests/support/examples.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/familyMap/family_map_events.h"
#include "gamecore/modules/family/familyShouHuShen/guardian_events.h"
#include "gamecore/modules/family/familyTeamFight/family_team_fight_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/proto/family_collect.h"
#include "gamecore/proto/family_escort_prisoner.h"
#include "gamecore/proto/provisional/family.h"
#include "gamecore/proto/race.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/family/family_test.h"
#include "tests/support/steps.h"

namespace {

using namespace EventType;
using Game = WholeClient;

// Joins as leader, the default title, before anything else, because the commands and requests that
// follow act on the player's family.
void livelyFamily(Game& game) {
  familyTest::join(game);
  for (const char* command : {"family-applicants", "family-depot 22", "family-start 2", "family-start 4"})
    game.server().command(command);
  game.onServer().ask(m_family_donate_tos{2, 20000});
  game.onServer().ask(m_family_red_packets_send_tos{1000, 10});
  game.onServer().ask(m_family_consume_pay_tos{3});
  // Asks for fewer upgrades the higher the skill's number, so the skills differ: skill 1 is asked
  // for 7 times, skills 2 and 3 for 6 times each, and skill 8 for 7 - 8 / 2 = 3 times.
  for (std::uint8_t skill = 1; skill <= 8; ++skill)
    for (int level = 0; level < 7 - skill / 2; ++level)
      game.onServer().ask(m_family_skill_upgrade_tos{skill});
  for (const int piece : {1011012, 1022011, 1013010, 1021009})
    practice::giveItem(game.onServer(), piece, 1, false);
  // Gives the client time to receive what the requests above have caused before a window is
  // opened.
  game.pass(4);
}

// Keeps the address of the event, not a copy, so the event must outlive the table; the ones passed
// here are those of EventType.
Example ofMembers(std::string name, WindowEvent& window) {
  return {.name = std::move(name), .window = &window, .before = livelyFamily};
}

/// What comes up on the map, or by a message.
Example shownBy(std::string name, Example::Step show, Example::Step before = {}) {
  return {.name = std::move(name),
          .before =
              [=](Game& game) {
                // The caller's own preparation comes second, so it can rely on the family being
                // there already.
                livelyFamily(game);
                // Examples that need nothing more leave this step empty, and it is then skipped.
                if (before) before(game);
                // Waits once more, so that whatever the preparation caused has settled before the
                // show step runs.
                game.pass(4);
              },
          .show = std::move(show)};
}

template <class Request>
Example::Step asking(Request request) {
  // The request is captured by value because the step runs long after the call that made it has
  // returned.
  return [=](Game& game) { game.onServer().ask(request), game.pass(4); };
}

Example::Step onPage(const char* entry) {
  // Only the pointer is captured, so the entry must be a string that lives as long as the table,
  // such as a literal.
  return [=](Game& game) { familyTest::openPage(game, entry); };
}

// The table is built before any game exists. Whatever depends on the player or the server
// therefore has to be read inside a step, not in an entry's plain values.
const Examples familyExamples = {
    ofMembers("panel", OPEN_CLOSE_FAMILY_PANEL),
    {.name = "quietPanel",
     .window = &OPEN_CLOSE_FAMILY_PANEL,
     .before = [](Game& game) { familyTest::join(game); }},
    ofMembers("guardians", OPEN_CLOSE_FAMILY_GUARDIAN_PAGE),
    shownBy("memberMenu", pressing("沈听澜"), onPage("帮会成员")),
    shownBy("titleMenu", pressing("沈听澜", "调整职位"), onPage("帮会成员")),
    shownBy(
        "guardianDialog",
        [](Game& game) {
          // The guardian is chosen before the message arrives, so that its made-up ranking has an
          // open page to land on.
          game.press("守护神·青龙");
          game.say(m_sharefml_boss_update_toc{2,
                                              3,
                                              0,
                                              {{201,
                                                1700000,
                                                1,
                                                0,
                                                2,
                                                {{1, 0, 600000, "萧别离"},
                                                 {2, 0, 400000, "云长风"},
                                                 {3, 0, 200000, "沈听澜"},
                                                 {4, 0, 100000, "顾长歌"}}}}});
        },
        onPage("帮会守护神")),
    shownBy(
        "guardianRewards", [](Game& game) { game.press(byKey("rewardArea")); },
        [](Game& game) { onPage("帮会守护神")(game), game.press("守护神·青龙"); }),
    {.name = "founding", .before = opening(OPEN_CLOSE_FAMILY_VIEW), .show = pressing("创建帮会")},
    {.name = "recommended",
     .window = &OPEN_CLOSE_FAMILY_TUIJIAN_VIEW,
     .how = {.data = WindowDataOf<std::vector<p_family_recommend>>(
                 {{1, "听雨楼"}, {2, "铁血盟"}, {3, "天下第一大帮会"}})}},
    {.name = "impeachment",
     .window = &OPEN_CLOSE_FAMILY_TANKE_VIEW,
     .before =
         [](Game& game) {
           // Joins as deputy instead of the default leader and skips the lively family.
           familyTest::join(game, FamilyTitle::deputy);
           // The running vote is written straight into the server's record instead of being played
           // through requests. Its time is set from the server's current clock, so the example
           // looks the same whenever it is run.
           practice::familyOf(game.onServer()).impeachment = {
               game.onServer().now() + 280, 0, {901, 902, 903}, {904}};
         }},
    {.name = "noTeams", .window = &OPEN_JINDI_TEAM_VIEW, .before = livelyFamily},
    shownBy("teams",
            [](Game& game) {
              // The window comes first and the list second, so the two made-up teams are what it
              // shows in the end.
              game.open(OPEN_JINDI_TEAM_VIEW);
              game.say(m_family_forbidden_fb_team_list_toc{
                  {{1, 0, 121, 1, 1, 2, 4, 1, 0, "萧别离"}, {2, 0, 116, 2, 2, 4, 4, 4, 0, "沈听澜"}}});
            }),
    shownBy("landWaiting", asking(m_family_forbidden_fb_add_team_tos{})),
    shownBy("landFight", saying(m_family_forbidden_fb_process_toc{3, 2, 4, 150}),
            asking(m_family_forbidden_fb_add_team_tos{})),
    shownBy("bossFloor", [](Game& game) { familyTest::enterActivity(game, 2); }),
    shownBy("gathering",
            [](Game& game) {
              familyTest::enterActivity(game, 3);
              game.pass(3);
              // The family id is read when the step runs; taken while the table is built, it would
              // not yet be that of the family joined.
              Dispatcher::dispatchEvent(RACE_KILL_NOTIFIED, {myRole.family_id, 1, 1, 0, 2, 2, 1, "萧别离"});
            }),
    shownBy("gatheringEnd", saying(m_family_collect_end_toc{{{0, 2, 860, 0, 210, "铁血盟", "铁无双"},
                                                             {0, 1, 1240, 0, 330, "听雨楼", "萧别离"},
                                                             {0, 3, 520, 0, 160, "沧海阁", "聂无涯"},
                                                             {0, 4, 90, 0, 40, "凌霄殿", "叶知秋"}}},
                                   1.5)),
    shownBy("escort", [](Game& game) { familyTest::enterActivity(game, 4), game.pass(3); }),
    shownBy("escortReward", saying(m_family_escort_prisoner_notify_toc{3, true})),
    shownBy("guardianFight", asking(m_sharefml_boss_enter_tos{201})),
    shownBy("supplyPanel", asking(m_family_yabiao_do_tos{1})),
    shownBy("huntMission", asking(m_family_zhumo_mission_tos{})),
    shownBy("huntTeam", asking(m_family_zhumo_mission_tos{}),
            [](Game& game) {
              Dispatcher::dispatchEvent(REQUEST_TEAM_CREATE);
              // The new team needs a moment to arrive. The team window is closed afterwards, so
              // that it does not stand in the way of the mission asked for next.
              game.pass(1);
              game.close(OPEN_CLOSE_TEAM_VIEW);
            }),
    shownBy("huntInstance", asking(m_family_zhumo_enter_tos{}), asking(m_family_zhumo_mission_tos{})),
    {.name = "huntEntry",
     .window = &OPEN_CLOSE_FAMILY_TEAM_ENTRY_VIEW,
     .how = {.data = WindowDataOf<m_family_zhumo_panel_toc>(
                 {0, 7, 9, "", {{true, true, true, "叶长风"}, {false, true, true, "慕容晴"}}})}},
    ofMembers("oldApplications", OPEN_CLOSE_FAMILY_APPLY_VIEW),
    ofMembers("joinConditions", OPEN_CLOSE_FAMILY_APPLY_SETTING_VIEW),
    ofMembers("exchange", OPEN_CLOSE_FAMILY_EXCHANGE_VIEW),
    ofMembers("levelUp", OPEN_CLOSE_FAMILY_LEVEL_UP_VIEW),
    ofMembers("shop", OPEN_CLOSE_FAMILY_SHOP_VIEW),
    ofMembers("skillDetails", OPEN_CLOSE_FAMILY_SKILLS_VIEW),
    ofMembers("sacrifice", OPEN_CLOSE_FAMILY_SACRIFICE_VIEW),
    ofMembers("missions", OPEN_CLOSE_FAMILY_MISSION_VIEW),
    shownBy("jobRewards", pressing("职位奖励"), opening(OPEN_CLOSE_FAMILY_MISSION_VIEW)),
    shownBy("expressions", pressing("表情"), opening(OPEN_CLOSE_FAMILY_LABA_VIEW)),
};

}  // namespace
