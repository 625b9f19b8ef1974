/*
 * Puts the client into named states that can be looked at: windows, the mission tracker, the
 * tower, the trial hero, mining. An entry of the table either names a window event with the
 * arguments to open it, or drives a WholeClient there by steps of its own, speaking as the server
 * with say(), pressing texts or pictures and letting time pass. Steps under .before lay the ground
 * for .show, and .start sets the character where its level or outfit matters. Helpers that several
 * entries need stand above the table.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/npc_of_enter_map_events.h"
#include "gamecore/modules/missions/npcTalk/npc_talk_events.h"
#include "gamecore/modules/missions/sanjieTower/sanjie_tower_events.h"
#include "gamecore/modules/social/social/social_model.h"
#include "gamecore/proto/collect.h"
#include "gamecore/proto/hero2_notice.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "tests/modules/missions/missions_fixture.h"

namespace missionTests {
namespace {

// The daily mission is not part of the server's list message, so it is written straight into its
// model. That comes first, because no update event is raised for it here and only the list that
// follows makes the tracker draw again.
void showManyMissions(WholeClient& game) {
  DailyFBModel::getInstance().wakuangMission = {
      .id = 6666001, .status = 2, .remain_times = 2, .listener_args = {3, 10}};
  game.say(listOf({record(100044, STATUS_CANNOT_ACCEPT), record(200201, STATUS_INDO, 1),
                   record(10000233, STATUS_FINISH)}));
}

void showTeam(WholeClient& game) {
  SocialModel::getInstance().updateTeamMemberList(
      {{.role_id = myRole.role_id, .is_leader = true, .category = 1, .role_name = myRole.role_name},
       {.role_id = 77, .category = 2, .role_name = "沈寒舟"}});
  game.press("组\n队");
  game.press("沈寒舟");
}

// Serves towerFight as the final picture and towerWon as the preparation, so a change to the
// waiting time moves both.
void showTowerFight(WholeClient& game) {
  game.open(EventType::OPEN_CLOSE_SANJIE_TOWER_VIEW);
  game.press("挑 战");
  game.pass(4);
}

const Examples examples = {
    {.name = "npcTalk", .window = &EventType::OPEN_CLOSE_PLAIN_NPC_TALK_VIEW, .how = {.npcId = 85100777}},
    {.name = "missionDialogue",
     .window = &EventType::OPEN_CLOSE_MISSION_VIEW,
     .how = {.data = WindowDataOf<int>(100005)},
     .before = [](WholeClient& game) { game.say(listOf({record(100005, STATUS_FINISH)})); }},
    {.name = "activityReward", .window = &EventType::OPEN_CLOSE_ACTIVITY_REWARD_VIEW},
    {.name = "welcome",
     .before = [](WholeClient& game) { game.say(listOf({})), game.press(byPicture("#welcome/3.png")); },
     .show = [](WholeClient&) { Dispatcher::dispatchEvent(EventType::GAME_ENTER); },
     .start = villager()},
    {.name = "tracker", .show = showManyMissions, .start = {.level = 62}},
    {.name = "trackerRoutes",
     .before = showManyMissions,
     .show = [](WholeClient& game) { game.press("主线·"); },
     .start = {.level = 62}},
    {.name = "trackerSuggestions", .show = [](WholeClient& game) { game.say(listOf({})); }},
    {.name = "trackerIdleCard",
     .before = [](WholeClient& game) { travelTo(game, 980000); },
     .show = [](WholeClient& game) { game.say(listOf({record(100020, STATUS_FINISH, 1)})); },
     .start = {.level = 40}},
    {.name = "teleportCountdown",
     .show =
         [](WholeClient& game) {
           // The finished mission ends at an NPC far away, which is what puts up the countdown of
           // the free teleport.
           game.say(m_mission_update_toc{.update_mission_list = {record(90000019, STATUS_FINISH)}});
         },
     .start = {.level = 25}},
    {.name = "trackerTeam", .show = showTeam},
    {.name = "trialHeroOpens",
     .show =
         [](WholeClient& game) {
           // The same notice is shown at two moments: 1.5 seconds in, the opening effect is
           // running; after 4.5 seconds it has given way to the hero's own picture.
           game.say(m_hero2_notice_toc{1, 3, 2}), game.pass(1.5);
         }},
    {.name = "trialHero",
     .show =
         [](WholeClient& game) {
           game.say(m_hero2_notice_toc{1, 3, 2}), game.pass(4.5);
         }},
    {.name = "trialHeroEnd",
     .show =
         [](WholeClient& game) {
           // The first hero is marked as the trial one before the empty notice ends the trial.
           // begin() needs a list that is not empty.
           HeroList::getInstance().hero_list.begin()->second.base.is_faker = true;
           game.say(m_hero2_notice_toc{});
           game.pass(1.5);
         }},
    {.name = "mining",
     .before =
         [](WholeClient& game) {
           travelTo(game, 900001, {22, 74});
         },
     .show =
         [](WholeClient& game) {
           game.say(m_collect_start_toc{3000, 900001001});
         }},
    {.name = "darkHall", .window = &EventType::OPEN_CLOSE_ENTERMAP_VIEW, .how = {.npcId = 10000223}},
    {.name = "rebirthHall", .window = &EventType::OPEN_CLOSE_ENTERMAP_VIEW, .how = {.npcId = 10000224}},
    {.name = "bossList",
     .show =
         [](WholeClient& game) {
           travelTo(game, 800001);
           // Taken after the journey, since the character's map pointer leads to the map he is on
           // now. front() below needs at least one monster there.
           practice::Map& map = *game.onServer().map;
           map.kill(map.monsters.front(), game.onServer(), 0);
           game.pass(1);
         },
     .start = {.level = 62}},
    {.name = "towerFight", .show = showTowerFight},
    {.name = "towerWon",
     .before = showTowerFight,
     .show =
         [](WholeClient& game) {
           // The message carries a point in time, not a duration. It is worked out inside the
           // lambda because the table itself is built before a game with a server clock is
           // running.
           game.say(m_sanjie_tower_finish_toc{static_cast<int>(GameGlobal.serverTime) + 15});
         }},
};

}  // namespace
}  // namespace missionTests
