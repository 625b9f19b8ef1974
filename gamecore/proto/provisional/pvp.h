// The cross-server battles, and the sign-up, offices and worship of the city siege.
#pragma once
#include "gamecore/proto/attack_castle.h"
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/proto/records/unsent.h"
#include "gamecore/proto/treasbox.h"

// One line of the team list. It gives a count of members and not the members themselves; the
// player's own team travels as p_cross_4v4_team instead.
struct p_cross_4v4_team_summary {
  double team_id = 0;
  std::uint8_t member_num = 0, team_status = 0;
  std::string team_name;
};

// Four messages share this record: the ranking, the promotion lists, the opponent and the winner
// of a lost promotion. A change to its fields alters them all.
struct p_cross_1v1_role {
  std::int32_t rank_id = 0;
  // An id in a double is exact for whole numbers up to 2^53, or 9007199254740992; beyond that,
  // neighbouring ids can become equal.
  double role_id = 0;
  std::string role_name;
};

struct p_cross_climb_rank {
  std::int32_t rank = 0;
  std::string role_name;
};

// The default title of 0 is none of the three offices, so a filled record needs it set.
struct p_siege_office_role {
  std::int32_t title = 0;  // 1 the castellan, 2 and 3 the lower offices
  std::uint8_t category = 0, sex = 0;
  std::string rolename;
  p_skin skin;
};

// --- The battle of three against three ---

struct m_cross_4v4_team_info_tos {
  // Counting up from start = 230, pvp comes out as 243, so the key is {243, 1}. The second number
  // runs on through all sections of this header, and a new message must not reuse one with a
  // different meaning.
  static constexpr MessageKey messageKey{provisional::pvp, 1};
};

// Combines two views: self_team is the player's own team, and team_list holds short summaries of
// teams.
struct m_cross_4v4_team_info_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 1};
  std::int32_t err_code = 0, lianshen = 0, today_times = 0;
  p_cross_4v4_team self_team;
  std::vector<p_cross_4v4_team_summary> team_list;
};

// A password given here is the counterpart of the one in m_cross_4v4_team_join_tos.
struct m_cross_4v4_team_create_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 2};
  std::uint8_t type = 0;
  std::int32_t join_limit = 0;
  std::string password;
};

struct m_cross_4v4_team_create_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 2};
  std::int32_t err_code = 0;
  p_cross_4v4_team team_info;
};

// The team_id can be taken from a summary in team_list or from an invitation, as both carry it.
struct m_cross_4v4_team_join_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 3};
  double team_id = 0;
  std::string password;
};

struct m_cross_4v4_team_join_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 3};
  std::int32_t err_code = 0;
  p_cross_4v4_team team_info;
};

struct m_cross_4v4_team_leave_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 4};
};

// Create, join, leave and kick all reply with err_code and a team_info, so one routine can take
// over the team from any of them. err_code should be looked at first, because team_info is present
// as a field even when nothing filled it.
struct m_cross_4v4_team_leave_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 4};
  std::int32_t err_code = 0;
  p_cross_4v4_team team_info;
};

struct m_cross_4v4_team_kick_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 5};
  double kick_id = 0;
};

struct m_cross_4v4_team_kick_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 5};
  std::int32_t err_code = 0;
  p_cross_4v4_team team_info;
};

struct m_cross_4v4_team_invite_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 6};
  double invit_roleid = 0;
};

// Names the team and its owner, not the invited role. The team_id is what a join or a refusal
// sends back.
struct m_cross_4v4_team_invite_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 6};
  std::int32_t err_code = 0;
  double team_id = 0;
  std::string owner_name;
};

struct m_cross_4v4_team_refuse_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 7};
  double team_id = 0;
};

// Unlike its request, which names a team, this names a role by id and name.
struct m_cross_4v4_team_refuse_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 7};
  std::int32_t err_code = 0;
  double role_id = 0;
  std::string role_name;
};

struct m_cross_4v4_team_ready_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 8};
};

struct m_cross_4v4_team_ready_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 8};
  std::int32_t err_code = 0, enter_time = 0;
};

struct m_cross_4v4_team_cancel_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 9};
};

struct m_cross_4v4_team_cancel_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 9};
  std::int32_t err_code = 0;
};

// A notice without fields: its key says everything, and no request has key 10.
struct m_cross_4v4_game_miss_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 10};
};

struct m_cross_4v4_map_info_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 11};
};

// Despite its name, left_seconds is a point in time and not a duration. With a value of 1000 and a
// server time of 940, 60 seconds remain; showing the field directly as a countdown would be wrong.
struct m_cross_4v4_map_info_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 11};
  std::int32_t err_code = 0;
  std::int32_t left_seconds = 0;  // the server time of the end
  std::vector<p_cross_4v4_map_role> role_list;
};

struct m_cross_4v4_game_end_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 12};
};

// The default result of 0 already means a loss, so a win or a draw has to be set explicitly. Score
// and experience have fields of their own, apart from the items in prop_list.
struct m_cross_4v4_game_end_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 12};
  std::int32_t err_code = 0;
  std::uint8_t result = 0;  // 0 lost, 1 draw, 2 won
  std::int32_t reward_score = 0, reward_exp = 0;
  std::vector<p_reward_prop> prop_list;
};

// --- The chest map ---

struct m_cross_collect_info_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 13};
};

// Each time needs a test for 0 before the server time is subtracted, as 0 means that there is
// none. A value of 1000 at server time 900 leaves 100 seconds, but 0 would give -900.
struct m_cross_collect_info_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 13};
  std::int32_t err_code = 0;
  std::int32_t copy_remain_time = 0, boss_refresh_time = 0, box_refresh_time = 0;  // server times; 0 none
};

struct m_cross_collect_num_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 14};
};

struct m_cross_collect_num_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 14};
  std::int32_t err_code = 0;
  std::int32_t num1 = 0, num2 = 0;  // copper and iron chests
};

// No request has key 15, so the camp arrives without a question from the client.
struct m_cross_collect_camp_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 15};
  std::int32_t err_code = 0, camp = 0;
};

struct m_cross_collect_go_home_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 16};
};

// --- The contest of one against one ---

struct m_cross_1v1_rank_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 17};
  std::int32_t type = 0;
};

// Repeats the type of the request, which lets a receiver tell which ranking the reply belongs to
// when several were asked for.
struct m_cross_1v1_rank_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 17};
  std::int32_t err_code = 0, type = 0;
  std::vector<p_cross_1v1_role> rank;
};

struct m_cross_1v1_rank_promote_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 18};
};

// The field that holds a role tells its round; p_cross_1v1_role has no round number, so merging
// the five lists would lose it. A list is empty until it is filled.
struct m_cross_1v1_rank_promote_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 18};
  std::int32_t err_code = 0;
  std::vector<p_cross_1v1_role> promote_sixteen, promote_eight, promote_four, promote_twe, promote_one;
};

struct m_cross_1v1_notify_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 19};
  std::int32_t type = 0;
};

// Returns the type it was asked about along with a time, so replies to different types can be told
// apart.
struct m_cross_1v1_notify_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 19};
  std::int32_t err_code = 0, type = 0, time = 0;
};

struct m_cross_1v1_pk_info_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 20};
  p_cross_1v1_role opponent;
};

// A nonzero err_code should be handled before is_win, whose default of false would otherwise read
// as a defeat.
struct m_cross_1v1_result_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 21};
  std::int32_t err_code = 0;
  bool is_win = false;
};

struct m_cross_1v1_reward_info_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 22};
};

// Lists the rewards ahead of the claim. The reply to the claim itself holds just an err_code, so a
// client that wants to show what was gained must keep this list.
struct m_cross_1v1_reward_info_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 22};
  std::int32_t err_code = 0;
  std::vector<p_reward_prop> prop_list;
};

struct m_cross_1v1_reward_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 23};
};

struct m_cross_1v1_reward_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 23};
  std::int32_t err_code = 0;
};

struct m_cross_1v1_state_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 24};
};

// Has no err_code, so type is the entire answer.
struct m_cross_1v1_state_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 24};
  std::int32_t type = 0;
};

// Tells of a lost promotion match by naming the winner.
struct m_cross_1v1_promote_lose_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 25};
  p_cross_1v1_role winner;
};

// --- The climb ---

struct m_cross_climb_points_tos {
  // The climb's four requests have no fields and differ by their keys alone, 26 to 29.
  static constexpr MessageKey messageKey{provisional::pvp, 26};
};

struct m_cross_climb_rank_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 27};
};

struct m_cross_climb_pig_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 28};
};

struct m_cross_climb_info_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 29};
};

// --- The city siege and worship ---

struct m_siege_operate_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 30};
  std::int32_t type = 0;  // 1 sign up, 2 claim the reward
};

// Signing up and claiming share key 30, so the repeated type is what tells their replies apart.
struct m_siege_operate_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 30};
  std::int32_t type = 0, err_code = 0;
  std::string reason;
};

struct m_siege_info_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 31};
};

// Gives the ruling family and its king as ids; the names come in m_siege_result_toc.
struct m_siege_info_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 31};
  std::int32_t err_code = 0;
  double king_family = 0, king_id = 0;
  std::string reason;
};

struct m_siege_query_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 32};
};

struct m_siege_query_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 32};
  std::vector<p_battle_joiner> families;
};

struct m_siege_office_roles_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 33};
};

// The family is named once for the whole list, as the office records do not repeat it.
struct m_siege_office_roles_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 33};
  std::string family_name;
  std::vector<p_siege_office_role> list;
};

struct m_siege_result_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 34};
  std::string king_family_name, king_name;
};

struct m_worship_info_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 35};
};

struct m_worship_info_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 35};
  std::vector<p_worship_info> info;
};

struct m_worship_fetch_tos {
  static constexpr MessageKey messageKey{provisional::pvp, 36};
  std::int32_t type = 0;
};

// Does not repeat the requested type, so a client that needs it must remember what it sent.
struct m_worship_fetch_toc {
  static constexpr MessageKey messageKey{provisional::pvp, 36};
  bool succ = false;
  std::string reason;
};
