#include "gamecore/manager/spending.h"

#include <algorithm>
#include <unordered_set>
#include <vector>

#include "engine/quick_touches.h"
#include "gamecore/manager/asking.h"
#include "gamecore/manager/constants.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/open_server.h"
#include "gamecore/util/strings.h"

namespace ProtoManager::spending {

// --- The rule ---

namespace {

using engine::quickTouches::Hit;
using engine::quickTouches::Press;

constexpr double doubleTap = 0.4;  // seconds

/// What the taps of one series have asked for.
struct Spent {
  int series = 0;
  std::vector<std::string> requests;
  Hit button;           // as it looked then
  int tap = 0;          // the latest that was let through, of the series
  double at = 0;        // when, in seconds
  bool inVain = false;  // the latest was not
} spent;

/// Whether the player has tapped for this before, or has left the spot alone until now.
bool isMeant(const Press& press, const std::string& request) {
  const auto isSameOffer = [&](const Hit& before) {
    return before.isSameWidget(press.found) && !press.found.meaning.isDearer(before.meaning);
  };
  if (press.found.meaning.isDearer(press.seen.meaning)) return false;
  const auto& series = engine::quickTouches::series();
  if (series.taps <= 1) return true;
  if (!spent.requests.empty())
    return std::ranges::count(spent.requests, request) > 0 && isSameOffer(spent.button);
  return std::ranges::any_of(series.first, [&](const Hit& hit) {
    return isSameOffer(hit) && hit.meaning.isStill(press.found.meaning);
  });
}

}  // namespace

void check(MessageKey key, const std::string& body) {
  const Press* press = Press::current;
  if (!press || Asking::isNoting() || costsNothing(key, body)) return;
  const auto& series = engine::quickTouches::series();
  if (spent.series != series.number) spent = {.series = series.number};
  // The next step may be one of another slot, which the page turns to by itself.
  const std::string request = fmt::format("{} {}", key.value(), isStep(key) ? "" : body);
  const double now = engine::quickTouches::now();
  if (spent.tap != series.taps) {
    spent.inVain = !isMeant(*press, request);
    const bool twice = spent.tap > 0 && !isStep(key) && now - spent.at < doubleTap;
    if (spent.inVain || twice) throw Press::Ended();
  }
  if (std::ranges::count(spent.requests, request) == 0) spent.requests.push_back(request);
  spent.button = press->found;
  spent.tap = series.taps;
  spent.at = now;
}

std::optional<engine::Vec2> place() {
  const auto& series = engine::quickTouches::series();
  if (!spent.inVain || spent.series != series.number || !series.lasts()) return std::nullopt;
  return series.at;
}

// --- The lists ---

namespace {

constexpr std::string_view kAtWill = R"(
    move_walk move_walk_path fight_attack map_dropthing_pick collect_start collect_stop monster_touch
    map_flag_touch chat_channel chat_private chat_show_goods)";

constexpr std::string_view kSteps = R"(
    achievement_medal_upgrade equip_upgrade_request guanwei_level_up mount_upgrade neigong_levelup
    school_upgrade slot_foster_reinforce slot_foster_zhuling talent_skill_promote tujian_upgrade wing_upgrade
    xfire_upgrade zhanshen_uplevel)";

/// Requests whose names end like this only ask.
constexpr std::string_view kQuestions[] = {"_info", "_list", "_log", "_logs", "_rank"};
/// But this one may draw new offers for ingots.
constexpr std::string_view kNoQuestion = "discounts_shop_info";

constexpr std::string_view kFree = R"(
    seven_query checkin_query role_score_query team_query siege_query activity_check activity_siege_family
    arena_fb_refresh attack_castle_panel attack_castle_applicants copy_progress copy_cdfb
    cross_lottery_history cross_lottery_my_history dabao_fb_boss escort_prisoner_pos family_self family_note
    family_can_invite family_escort_prisoner_pos festival_activity_hints festival_activity_kingcity friend_find
    godswar_cd halloffame_fb_check hunt_depot_update item_use_box_pos letter_get letter_open mirror_mining_watch
    open_server_act_fetch race_rank2 role2_getroleattr role2_popups role2_preference_time role2_rename_time
    role_gen_name rune_mission_icon shop_enter shop_items shop_quit siege_office_roles skill_getskills
    stall_mystall stall_search stall_visit system_config title_get_titles

    acc_recharge_fetch achievement_fetch activity_accpay_fetch activity_recharge_fetch
    activity_worship_siege_fetch arena_fb_award attack_castle_reward auto_hang_checkpoint_fetch bf_activity_fetch
    bf_fetch checkin_reward competition_level_get_reward competition_pay_get_reward completion_reward
    consume_activity_fetch cross_1v1_reward cross_ctf_reward family_consume_reward family_job_reward_fetch
    family_mission_fetch family_red_packets_grab family_welfare_gift festival_activity_fetch
    festival_activity_kingcity_fetch game_box_fetch gonglue_fetch halloffame_fb_reward hefu_fetch
    hero_upgrade_activity_fetch hunt_depot_fetch hunt_depot_fetchall invest_plan_fetch letter_accept_goods
    level_gift_fetch new_server_tehui_fetch offline_depot_fetch online_reward_fetch open_achievement_fetch
    open_competition_fetch open_server_act2_reward open_server_act_reward
    open_skill_act_fetch org_activity_fetch pay_rebate_fetch pay_recommend_fetch race_award ranking_reward
    recharge_fangsong_fetch role2_account_related_reward role2_reward role_return_reward rune_mission_reward
    sanjie_tower_daily_reward seven_fetch sharefml_boss_reward sharesrv_boss_reward shenbing_fetch
    shenqi_mission_fetch tequan_vip_reward total_recharge_fetch treasbox_get upday_fetch wonderful_consume_fetch
    wonderful_recharge_fetch world_redbag_grab worship_fetch yuanbao_yueka_reward yueka_vip_daily_reward

    family_join_setting family_set_realtime_talk fmldepot_setting
    boss_notice_update clothespress_cfg clothespress_skin depot_swap depot_tidy equip_load equip_swap
    equip_unload exchange_cancel exchange_lock exchange_put exchange_refuse exchange_request
    exchange_set_money exchange_take family_auto_agree
    family_invite family_refuse family_refuse_f family_request fashion_load fashion_unload friend_add goods_divide
    goods_swap goods_tidy guanwei_load guanwei_unload hunt_depot_swap hunt_depot_tidy map_change_map map_option
    mission_do mission_touch_set mount_down mount_up newcomer_skip offline_hang_pick_setting role2_pkmodemodify
    role2_show_cloth role2_show_equip_ring role2_unbund_change system_config_change team_accept team_apply
    team_create team_invite team_refuse team_shield_request title_load_title title_unload_title)";

using Names = std::unordered_set<std::string_view>;

Names namesIn(std::string_view list) {
  Names names;
  for (const std::string_view line : split(list, "\n"))
    for (const std::string_view name : split(line, " ")) names.insert(name);
  return names;
}

/// "mount_up" for m_mount_up_tos.
std::string_view nameOf(MessageKey key) {
  constexpr std::string_view before = "m_", after = "_tos";
  const std::string_view name = ccprotoName::sendjustForDebug(key);
  if (name.size() <= before.size() + after.size()) return "?";
  return name.substr(before.size(), name.size() - before.size() - after.size());
}

}  // namespace

bool costsNothing(MessageKey key, std::string_view body) {
  static const Names free = namesIn(kFree);
  const std::string_view name = nameOf(key);
  // These rewards are free, but for the packs on one of their pages.
  if (key == m_open_server_act_reward_tos::messageKey)
    return decode<m_open_server_act_reward_tos>(body).id / 10000 != GameConstants::openServerType::GIFT;
  if (free.contains(name) || isAtWill(key)) return true;
  return name != kNoQuestion &&
         std::ranges::any_of(kQuestions, [&](std::string_view end) { return name.ends_with(end); });
}

bool isStep(MessageKey key) {
  static const Names steps = namesIn(kSteps);
  return steps.contains(nameOf(key));
}

bool isAtWill(MessageKey key) {
  static const Names atWill = namesIn(kAtWill);
  return atWill.contains(nameOf(key));
}

}  // namespace ProtoManager::spending
