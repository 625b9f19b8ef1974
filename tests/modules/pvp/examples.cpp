/*
 * Builds a table of named screens, each with what it takes to bring a client to it. An entry may
 * open a window with given data, run a step that shows the screen, or do both, and it may prepare
 * the game with another step first. Steps are closures that receive the client when they are run,
 * so building the table plays nothing. Some change the practice server by command or request and
 * wait for the client to follow; others hand the client a ready message, which fixes the figures
 * on the screen.
 */
#include "tests/support/examples.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/modules/pvp/crossTreasure/cross_treasure_events.h"
#include "gamecore/modules/pvp/jingJi/jing_ji_events.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_events.h"
#include "gamecore/modules/pvp/miJingShiLian/race_panels.h"
#include "gamecore/modules/pvp/mine/mine_events.h"
#include "gamecore/modules/pvp/nightFight/night_fight_events.h"
#include "gamecore/modules/pvp/wangZheFight/wang_zhe_fight_events.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_events.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/activity_worship.h"
#include "gamecore/proto/cross_box_room.h"
#include "gamecore/proto/cross_expmission.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/mirror_mining.h"
#include "gamecore/proto/mirror_race.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/proto/race.h"
#include "practice/social/friends.h"
#include "tests/modules/pvp/pvp_test.h"
#include "tests/support/steps.h"

namespace {

using namespace EventType;
using Step = Example::Step;

// For the entries that need the dormant features as well as a veteran; an entry that names no
// start keeps the default one.
const WholeClient::Start awake{.veteran = true, .dormant = true};

// The command runs before the player is moved, so that he arrives in a state already prepared,
// such as a siege under way. The closure copies both arguments because it outlives this call.
Step goesTo(int map, std::string command = {}) {
  return [=](WholeClient& game) {
    if (!command.empty()) runCommand(game, command);
    putOn(game, map);
  };
}
Step opensHub(int tab) {
  return [tab](WholeClient& game) { game.open(OPEN_CLOSE_JING_JI_VIEW, {.index = tab}); };
}
// Unlike goesTo, this doesn't place the player: it starts the activity, asks to join and waits for
// the server to bring him to the map. Starting has to come first, or there is nothing to join.
Step joins(int activity, int map) {
  return [=](WholeClient& game) {
    runCommand(game, fmt::format("start {} 600", activity));
    ActivityController::m_activity_join_tos(activity);
    arriveOn(game, map);
  };
}

std::vector<p_race_score2> finalRanking() {
  std::vector<p_race_score2> list;
  // The rank is raised before use and so starts at 1. The first line gets 131, 123000 and 870, the
  // sixth 111, 88000 and 270: the figures fall with the rank and agree with the order of the list.
  for (int rank = 0; const char* name : {"独孤寒", "慕容雪", "燕十三", "花满衣", "楚天阔", "柳如烟"}) {
    ++rank;
    list.push_back({900000. + rank, 135 - 4 * rank, 130000 - 7000 * rank,
                    static_cast<std::uint8_t>(1 + rank % 3), 990 - 120 * rank, rank, 1, name});
  }
  return list;
}

void dig(WholeClient& game) {
  putOn(game, 720001);
  ProtoManager::send(m_mirror_mining_employ_tos{});
  game.pass(2);
}

// Ends with the reward window closed, so that it doesn't cover the hub in one entry and can be
// opened afresh by the other.
void finishDigging(WholeClient& game) {
  dig(game);
  runCommand(game, "dug");
  game.pass(2);
  game.close(OPEN_CLOSE_MINE_REWARD_VIEW);
}

// Creates the team with 4, where playMatch passes 1, and invites the companion. The window is
// closed at the end because the entry opens it itself, once the team is complete.
void formTeam(WholeClient& game) {
  ProtoManager::send(m_cross_4v4_team_create_tos{4});
  ProtoManager::send(m_cross_4v4_team_invite_tos{game.server().companion().id()});
  game.pass(2);
  game.close(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW);
}

// Needs no invitation: it declares itself ready at once and waits for the arena. The arrow is
// pressed after the arrival, since it unfolds the panel there.
void playMatch(WholeClient& game) {
  ProtoManager::send(m_cross_4v4_team_create_tos{1});
  ProtoManager::send(m_cross_4v4_team_ready_tos{});
  arriveOn(game, 11001);
  game.press(byPicture("#mainui/mainui_arrowbtn1.png"));
  game.pass(0.5);
}

// Where an entry has both a window and a step to show it, the step does the opening. A step before
// can also supply data that the window reads, as the score does for the night's ranking.
const Examples examples = {
    // The hub.
    {.name = "nearbyRewards", .before = opensHub(1), .show = pressing(byKey("rewardsBtn"))},
    {.name = "ladderPastRanks", .before = opensHub(2), .show = pressing("上周排名")},
    {.name = "ladderBestFive", .before = opensHub(2), .show = pressing("查看至尊前五奖励")},
    {.name = "ladderMatch",
     .before = opensHub(2),
     .show = [](WholeClient& game) { game.press("匹配对手"), game.pass(3.2); }},
    {.name = "ladderResult",
     .window = &OPEN_CLOSE_WANGZHEFIGHT_RESULT_VIEW,
     .how = {.data = WindowDataOf<m_mirror_race_result_toc>({2, 3, 3, 1, true})}},
    {.name = "siegeRules", .before = opensHub(4), .show = pressing("攻城规则")},
    {.name = "siegePoster", .show = opensHub(4), .start = {.veteran = true, .serverDay = 2}},
    // The mine.
    {.name = "minePanel", .show = dig},
    {.name = "mineLogs", .before = finishDigging, .show = opensHub(3)},
    {.name = "mineReward", .window = &OPEN_CLOSE_MINE_REWARD_VIEW, .before = finishDigging},
    {.name = "mineRobbery",
     .window = &OPEN_CLOSE_MINE_INFO_VIEW,
     .how = {.data =
                 WindowDataOf<m_mirror_mining_watch_toc>({1, 4, true, 900001, 118800, "独孤寒", "天下会"})}},
    // The island.
    {.name = "islandGoals", .show = goesTo(300002, "island-energy 370")},
    {.name = "islandHunt",
     .window = &OPEN_CLOSE_YUANYANGDAO_FUMO_VIEW,
     .before = saying(m_cross_expmission_info_toc{3, 1, 5, 2, 10, 10})},
    {.name = "templeHall", .show = goesTo(300006, "island-energy 1000")},
    {.name = "temple", .show = goesTo(300007, "island-energy 1000")},
    {.name = "treasureRoom",
     .before = [](WholeClient& game) { putOn(game, 300002); },
     .show =
         [](WholeClient& game) {
           // The end time follows the arrival, so it replaces the one that came with the room: 280
           // seconds show as about 4:40.
           putOn(game, 300003, {19, 28}), game.say(m_map_option_toc{.countdown = inSeconds(280)});
         }},
    {.name = "treasureFetch",
     .window = &OPEN_CLOSE_TREASURE_FETCH_VIEW,
     .before = saying(m_cross_box_room_box_info_toc{1, 1, 1, 1110040, 50})},
    // Races.
    {.name = "nightBattle", .show = joins(38, 840001)},
    {.name = "nightRanking",
     .window = &OPEN_CLOSE_NIGHT_FIGHT_RANK_VIEW,
     .how = {.data = WindowDataOf(finalRanking())},
     .before = saying(m_race_score_toc{9, 510, 4})},
    {.name = "lastSurvivor", .show = joins(37, 66001)},
    {.name = "trialPanel",
     .show = [](WholeClient& game) { joins(9, 65001)(game), game.say(m_race_notify_toc{.type = 10}); }},
    {.name = "trialScores", .window = &OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW, .before = joins(9, 65001)},
    {.name = "trialRanking",
     .window = &OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW,
     .show =
         [](WholeClient& game) {
           // The window is opened before the ranking is delivered, so that it is there to receive
           // the list.
           game.open(OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW), game.say(m_race_rank2_toc{6, finalRanking()});
         }},
    {.name = "honorBattle",
     .before = goesTo(21001),
     .show =
         [](WholeClient& game) {
           // No race is joined for this one. The panel is put up by hand, and the end time of 95
           // seconds is set before the countdown opens.
           ui::showSidePanel(RacePanels::newBattleOfHonorInfoView());
           game.say(m_map_option_toc{.countdown = inSeconds(95)});
           game.open(OPEN_CLOSE_COUNT_DOWN_TIME);
         },
     .start = awake},
    // Sieges.
    {.name = "siegeOverlay", .show = goesTo(105310, "start 57 600")},
    {.name = "edict",
     .window = &EventType::OPEN_CLOSE_ZHAO_SHU_VIEW,
     .show = [](WholeClient& game) { runCommand(game, "edict"), game.pass(1.5); },
     .start = awake},
    {.name = "castellanStay",
     .show = [](WholeClient& game) { game.say(m_activity_worship_paodian_start_toc{120000}), game.pass(4); }},
    // Cross-server battles.
    {.name = "trioTeam",
     .window = &OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW,
     .before = formTeam,
     .start = awake},
    {.name = "trioInvitation",
     .window = &OPEN_CLOSE_INVITE_LIST_VIEW,
     .before =
         [](WholeClient& game) {
           runCommand(game, "family");
           // The friend is entered directly in the server's records instead of by a request and
           // its acceptance. The three seconds afterwards let the changes settle before the list
           // is opened.
           practice::relationsOf(game.onServer(), practice::kFriends)
               .push_back(game.server().companion(1).id());
           game.pass(3);
         },
     .start = awake},
    {.name = "trioRules",
     .before =
         [](WholeClient& game) {
           game.open(OPEN_CLOSE_CROSS_SERVER_THREE_VS_THREE_VIEW), game.press("单人模式");
         },
     .show = pressing(byKey("helpBtn")),
     .start = awake},
    {.name = "trioArena", .show = playMatch, .start = awake},
    {.name = "trioResult",
     .window = &OPEN_CLOSE_CS_CSTVTFINISH_VIEW,
     .how = {.data = WindowDataOf<m_cross_4v4_game_end_toc>(
                 {0, 2, 100, 500000, {{.prop_id = 1110040, .prop_num = 5}}})},
     .start = awake},
    {.name = "chestMap",
     .show = [](WholeClient& game) { game.open(OPEN_CLOSE_CS_BATTLE_CHEST_VIEW), arriveOn(game, 12004); },
     .start = awake},
    {.name = "hintBubble",
     .show =
         [](WholeClient& game) {
           game.open(OPEN_CLOSE_GIRL_TIPS_VIEW, {.data = std::string("比赛即将开始，请做好准备&05")});
         },
     .start = awake},
};

}  // namespace
