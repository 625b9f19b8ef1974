/*
 * Decides whether a request that a press of the player sets off may go out now, so that hasty or
 * repeated taps don't spend something twice. The request's name places it in one of three kinds:
 * free, repeatable or once. check then weighs the kind against the state of the tap and either
 * returns, which lets the caller send, or ends the press. The lists of names are the only data,
 * and a name found in none of them gets the strictest kind.
 */
#include "gamecore/manager/spending.h"

#include <algorithm>
#include <unordered_set>

#include "gamecore/manager/asking.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/util/strings.h"

namespace ProtoManager::spending {

// Must be called before the request is transmitted, because a refusal leaves through press->end()
// and not through a return value.
void check(MessageKey key) {
  const auto* press = engine::quickTouches::Press::current;
  const Kind kind = kindOf(key);
  // Requests sent outside a press, such as from a timer or a listener, pass unchecked.
  if (!press || Asking::isNoting() || kind == Kind::free) return;
  const bool waits = unanswered::isWaiting(press->tap);
  const bool mayRepeat = kind == Kind::repeatable || press->quick;
  // With nothing awaited, the first tap passes for either remaining kind. A later one passes only
  // if it is steady and the request is repeatable or the press quick: a steady second tap may send
  // skill_upgrade again, but not an unlisted request unless the press is quick.
  if (!waits && (press->tap.first || (mayRepeat && press->tap.steady))) return;
  // The notice is tied to waiting for the server; a tap that merely came too soon ends without a
  // word.
  if (waits && unanswered::place()) NetManager::ports.notice("正在等待服务器响应，请稍候", false);
  press->end();
}

namespace {

/// Steps, and rewards, of which the next one moves up.
constexpr std::string_view kRepeatable = R"(
    achievement_medal_upgrade boss_score_level_up equip_heirloom_activate equip_shen_activate
    equip_upgrade_request family_agree_f family_skill_upgrade guanwei_level_up letter_delete mount_upgrade
    neigong_levelup school_upgrade shenqi_debris_activate skill_upgrade slot_foster_reinforce
    slot_foster_zhuling soul_level_up suit_upgrade talent_skill_promote tujian_upgrade wing_upgrade
    xfire_upgrade zhanshen_uplevel

    acc_recharge_fetch achievement_fetch activity_worship_siege_fetch auto_hang_checkpoint_fetch
    checkin_reward competition_level_get_reward competition_pay_get_reward completion_reward
    consume_activity_fetch family_consume_reward family_job_reward_fetch family_mission_fetch
    family_red_packets_grab festival_activity_fetch festival_activity_kingcity_fetch gonglue_fetch
    halloffame_fb_reward hero_upgrade_activity_fetch hunt_depot_fetch hunt_depot_fetchall letter_accept_goods
    new_server_tehui_fetch offline_depot_fetch online_reward_fetch open_achievement_fetch
    open_competition_fetch open_skill_act_fetch org_activity_fetch pay_rebate_fetch pay_recommend_fetch
    role_return_reward rune_mission_reward sanjie_tower_daily_reward seven_fetch sharefml_boss_reward
    sharesrv_boss_reward shenqi_mission_fetch tequan_vip_reward total_recharge_fetch wonderful_consume_fetch
    wonderful_recharge_fetch world_redbag_grab yuanbao_yueka_reward)";

/// Requests whose names end like this only ask.
constexpr std::string_view kQuestions[] = {"_info", "_list", "_log", "_logs", "_rank"};
/// But this one may draw new offers for ingots.
constexpr std::string_view kNoQuestion = "discounts_shop_info";

/// Costs nothing, even twice.
constexpr std::string_view kFree = R"(
    move_walk move_walk_path fight_attack map_dropthing_pick collect_start collect_stop monster_touch
    map_flag_touch chat_channel chat_private chat_show_goods

    seven_query checkin_query role_score_query team_query siege_query activity_check activity_siege_family
    copy_progress copy_cdfb cross_lottery_history cross_lottery_my_history dabao_fb_boss escort_prisoner_pos
    family_self family_note family_escort_prisoner_pos festival_activity_kingcity friend_find godswar_cd
    halloffame_fb_check hunt_depot_update letter_get letter_open mirror_mining_watch race_rank2
    role2_getroleattr role2_rename_time role_gen_name shop_items siege_office_roles stall_mystall stall_search
    stall_visit title_get_titles

    boss_notice_update depot_swap depot_tidy equip_load equip_unload exchange_cancel exchange_put
    exchange_refuse exchange_request exchange_set_money exchange_take family_auto_agree family_invite
    family_join_setting family_merge_refuse family_refuse_f family_request family_set_realtime_talk
    fashion_load fashion_unload fmldepot_setting friend_add goods_divide goods_swap goods_tidy guanwei_load
    guanwei_unload hunt_depot_tidy level_gift_fetch map_change_map mission_do mount_down mount_up
    newcomer_skip offline_hang_pick_setting role2_pkmodemodify system_config_change team_apply team_create
    team_invite team_refuse team_shield_request title_load_title title_unload_title)";

using Names = std::unordered_set<std::string_view>;

// The set stores views, so the list must outlive it; the lists above are constants that last as
// long as the program. An empty piece from the splitting would do no harm, since nameOf never
// returns an empty name.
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
  // Two characters in front and four behind are cut off, so a name needs at least seven. A shorter
  // or missing one becomes "?", which stands in no list and so counts as Kind::once.
  if (name.size() <= before.size() + after.size()) return "?";
  return name.substr(before.size(), name.size() - before.size() - after.size());
}

}  // namespace

// The order matters: a question or a listed free name wins over the repeatable list. Whoever adds
// a request that may be sent twice must list it or end its name like a question, or later taps are
// held back.
Kind kindOf(MessageKey key) {
  // Built at the first call and kept, so later calls only look names up.
  static const Names free = namesIn(kFree), repeatable = namesIn(kRepeatable);
  const std::string_view name = nameOf(key);
  // Only the very end of the name counts: race_rank2 doesn't end in "_rank" and is therefore
  // listed as free by hand. discounts_shop_info would match "_info", is excluded here and, being
  // in no list, comes out as Kind::once.
  const bool asks =
      name != kNoQuestion && std::ranges::any_of(kQuestions, [&](auto end) { return name.ends_with(end); });
  if (asks || free.contains(name)) return Kind::free;
  return repeatable.contains(name) ? Kind::repeatable : Kind::once;
}

}  // namespace ProtoManager::spending
