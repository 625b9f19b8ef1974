// The columns of the shipped tables that name items, and rows that belong to items.
#pragma once
#include <algorithm>

#include "references.h"

namespace itemReferences {

using enum Names;

// An entry gives the table, the column, how ids are read from its cell, and the table they belong
// to. The column's name settles neither of the last two: goods* is read as pairs in gift and as id
// in box2, while itemId leads to itemVO in setting1 and to gift in xianshi_shop. Entries that lead
// to skills, buffs, titles or other rows stand here too, but itemsThatAre passes over them. The
// table and column of an entry are also the key that roleOf compares, so a change of spelling here
// must be repeated there.
inline constexpr Reference ofItemsShopsAndCharacters[] = {
    {"shop2", "typeId", id, "itemVO"},
    {"gift", "giftId", id, "itemVO"},
    {"gift", "goods*", pairs, "itemVO"},
    {"gift", "categoryReward*", pairs, "itemVO"},
    {"box2", "boxId", id, "itemVO"},
    {"box2", "goods*", id, "itemVO"},
    {"huoqutujing", "itemId", id, "itemVO"},
    {"setting1", "itemId", id, "itemVO"},
    {"compose", "composeId", id, "itemVO"},
    {"compose", "material*", id, "itemVO"},
    {"equipRecycle", "typeID", id, "itemVO"},
    {"slot_reinforce", "cost_item_id", id, "itemVO"},
    {"slot_zhuling", "cost_item_id", id, "itemVO"},
    {"taozhuang", "taozhuang_*", ids, "itemVO"},
    {"taozhuang_property", "id", id, "taozhuang"},
    {"equip_heirloom", "equip_type_id", id, "itemVO"},
    {"equip_heirloom", "consume_items", pairs, "itemVO"},
    {"equip_heirloom", "upgrade_consume_items", pairs, "itemVO"},
    {"equip_shen", "equit_id", id, "itemVO"},
    {"equip_thunder_skill", "skill_id", id, "skillVO"},
    {"fashions_activate", "stone", id, "itemVO"},
    {"fashions_activate", "fashions", id, "itemVO"},
    {"grade_shop", "categoryReward*", rewards, "itemVO"},
    {"grade_shop", "commonReward", rewards, "itemVO"},
    {"mystery_shop", "itemId", rewards, "itemVO"},
    {"xianshi_shop", "itemId", id, "gift"},
    {"open_act_shop", "item_id", rewards, "itemVO"},
    {"super_vip_shop", "item_id", rewards, "itemVO"},
    {"xianshiqianggou", "ID", id, "shop2"},
    {"timer_buy", "item", id, "gift"},
    {"quickBuyDiscount", "item", id, "itemVO"},
    {"npcExchange", "reward1", pairs, "itemVO"},
    {"payRecommend", "reward", rewards, "itemVO"},
    {"payRecommend", "warriorReward", rewards, "itemVO"},
    {"payRecommend", "magicianReward", rewards, "itemVO"},
    {"payRecommend", "taoismReward", rewards, "itemVO"},
    {"payRebate", "reward", rewards, "itemVO"},
    {"payRebate", "warriorReward", rewards, "itemVO"},
    {"payRebate", "magicianReward", rewards, "itemVO"},
    {"payRebate", "taoismReward", rewards, "itemVO"},
    {"everyRecharge", "reward*", id, "itemVO"},
    {"superVipVO", "levelGift", id, "gift"},
    {"superVipVO", "reward", rewards, "itemVO"},
    {"superVipVO", "levelBuff", id, "buffVO"},
    {"superVip_agent_service", "reward*", rewards, "itemVO"},
    {"tequan_vip", "daily_reward", rewards, "itemVO"},
    {"tequan_vip", "title", id, "titleVO"},
    {"yueka_vip", "typeId", id, "itemVO"},
    {"yueka_vip", "item_typeId", id, "itemVO"},
    {"hero", "need_shenqi", id, "shenqiVO2"},
    {"zhuanzhi", "item", id, "itemVO"},
    {"zhuanzhi", "weapon", ids, "itemVO"},
    {"zhuanzhi", "armor", ids, "itemVO"},
    {"equipCountRate", "buff_id", id, "buffVO"},
    {"buffTypeEffect", "buff_id", id, "buffVO"},
    {"achieve_medal", "medal_id", id, "itemVO"},
    {"skillLevelVO", "skillID", id, "skillVO"},
    {"skill_show", "skillid", id, "skillVO"},
    {"skillEffectVO", "skillid", id, "skillVO"},
    {"teji", "skill_id", id, "skillVO"},
    {"teji", "pre_skill", id, "skillVO"},
    {"skillVO", "learn_item", id, "itemVO"},
    {"talent_skill", "consume_item_id", id, "itemVO"},
    {"tcSkill", "shjbuff", id, "buffVO"},
    {"tcSkill", "gjbuff", id, "buffVO"},
    {"mount", "cost_item_id", id, "itemVO"},
    {"mount", "mount_equip_id", id, "itemVO"},
    {"wingVO", "cost_item_id", id, "itemVO"},
    {"wingVO", "wing_equip_id", id, "itemVO"},
    {"xfireVO", "cost_item_id", id, "itemVO"},
    {"xfireVO", "xfire_equip_id", id, "itemVO"},
    {"guanyin", "id", id, "itemVO"},
    {"school", "id", id, "itemVO"},
    {"school", "type", id, "school_base"},
    {"zhanshen", "skills", pairs, "skillVO"},
    {"zhanshen", "need_last_zhanshen", id, "zhanshen"},
    {"zhanshen_level", "zhanshen_id", id, "zhanshen"},
    {"shenqiVO", "reward", rewards, "itemVO"},
    {"shenqiVO", "activate_debris", ids, "shenqi_debris"},
    {"shenqiVO", "shenqi_equip_id", id, "itemVO"},
    {"shenqiVO2", "reward", rewards, "itemVO"},
    {"shenqi_mission", "reward", rewards, "itemVO"},
    {"tujian_base", "type", id, "tujian_type"},
    {"tujian_base", "cost_item_id", id, "itemVO"},
    {"tujian_suit", "type", id, "tujian_type"},
};

// Apart from the skills of monsterVO, these entries all lead to itemVO, so nearly every one of
// them takes part in itemsThatAre. An entry added here counts as giving its items unless
// isOnlyNamed leaves it out or roleOf lists it as taken or shown. That is right for a reward
// column such as the one in mission, but a column that only displays items, like desc in invade,
// needs a second line in roleOf. Some tables appear in both roles: hang_checkpoint gives its
// progress_reward and merely shows its show_item.
inline constexpr Reference ofTheWorldAndItsActivities[] = {
    {"mapServerVO", "enter_cost_item", pairs, "itemVO"},
    {"npcEnterMap", "cost_id", id, "itemVO"},
    {"monsterVO", "DropShowId", ids, "itemVO"},
    {"monsterVO", "skills", ids, "skillVO"},
    {"hang_checkpoint", "progress_reward", rewards, "itemVO"},
    {"hang_checkpoint", "show_item", ids, "itemVO"},
    {"bossInfo", "rewardsId", ids, "itemVO"},
    {"yewaiBossVO", "rewardsId*", ids, "itemVO"},
    {"yewaiBossVO2", "rewardsId*", ids, "itemVO"},
    {"ancientBoss", "rewardsId*", ids, "itemVO"},
    {"zhuansheng_boss", "drop_show", ids, "itemVO"},
    {"csfamilyboss", "drop*", id, "itemVO"},
    {"everyDayFBVO", "award_item", id, "itemVO"},
    {"everyDayFBInfo", "rewardsId", ids, "itemVO"},
    {"dabaoFbVO", "desc", ids, "itemVO"},
    {"fb_sanjie", "first_reward", rewards, "itemVO"},
    {"shendian", "enter_item", pairs, "itemVO"},
    {"shendian", "reward_item", pairs, "itemVO"},
    {"shendian_rank_reward", "reward_item", pairs, "itemVO"},
    {"mission", "reward*", rewards, "itemVO"},
    {"hero_mission", "reward", rewards, "itemVO"},
    {"rune_mission", "reward", rewards, "itemVO"},
    {"activeTaskInfo", "rewardsId", ids, "itemVO"},
    {"activeTaskRewards", "reward*", id, "itemVO"},
    {"family_point", "reward", id, "itemVO"},
    {"family_killevil", "itemshow", ids, "itemVO"},
    {"family_yabiao", "item*", rewards, "itemVO"},
    {"levelNotice3", "item", rewards, "itemVO"},
    {"activity", "fb_rewards", ids, "itemVO"},
    {"activity", "npc_rewards", ids, "itemVO"},
    {"boss_come", "zhanShi", rewards, "itemVO"},
    {"invade", "desc", ids, "itemVO"},
    {"activity_jialan_reward", "token_id", id, "itemVO"},
    {"activity_jialan_reward", "items", pairs, "itemVO"},
    {"activity_stone_maze_reward", "item*", pairs, "itemVO"},
    {"activity_shenwei", "pass_id", id, "itemVO"},
    {"consume_activity", "rewards", rewards, "itemVO"},
    {"yuanyangfire", "id*", id, "itemVO"},
    {"xunbao", "typeid", id, "itemVO"},
    {"openServerActivity", "categoryReward*", rewards, "itemVO"},
    {"openServerActivity", "reward*", rewards, "itemVO"},
    {"open_ceremony", "categoryReward*", rewards, "itemVO"},
    {"open_ceremony", "reward", rewards, "itemVO"},
    {"open_skill_act", "reward", rewards, "itemVO"},
    {"openCompetition", "categoryReward*", rewards, "itemVO"},
    {"openCompetition", "reward", rewards, "itemVO"},
    {"acc_recharge", "reward", rewards, "itemVO"},
    {"open_achievement_reward", "common_reward", rewards, "itemVO"},
    {"open_achievement_reward", "reward*", rewards, "itemVO"},
    {"recharge_carnival", "reward", rewards, "itemVO"},
    {"new_server_first_kill_boss", "reward*", rewards, "itemVO"},
    {"seven_login", "reward*", ids, "itemVO"},
    {"onlineReward", "rewardItem*", pairs, "itemVO"},
    {"jieri_daily_pay", "reward*", rewards, "itemVO"},
    {"jieri_daily_pay", "common_reward", rewards, "itemVO"},
    {"jieri_mulit_daily_pay", "reward*", rewards, "itemVO"},
    {"jieri_mulit_daily_pay", "common_reward", rewards, "itemVO"},
    {"jieri_siege", "common_reward", rewards, "itemVO"},
    {"jieri_wing", "item_reward", rewards, "itemVO"},
    {"jieri_xiaofei_kuanghuan", "reward", rewards, "itemVO"},
    {"jieri_xiaofei_rank", "reward_list", rewards, "itemVO"},
    {"jieri_xiaofei_rank", "categoryReward*", rewards, "itemVO"},
    {"cross_expmission", "reward2", pairs, "itemVO"},
    {"mirror_race_rank_reward", "items", pairs, "itemVO"},
    {"mirror_race_rank_reward2", "items", pairs, "itemVO"},
    {"pk_mirror_rank_reward", "rewards", pairs, "itemVO"},
    {"great_war_rewards", "rewards", pairs, "itemVO"},
};

/// Equipment and looks that a feature makes in place, and lists that only describe items.
inline bool isOnlyNamed(const Reference& reference) {
  // These tables are left out whole, whatever column is asked about. Names are compared in full,
  // so taozhuang doesn't cover taozhuang_property. In equip_shen the column is called equit_id,
  // which the endings tested below wouldn't match, so the table has to be listed here.
  constexpr std::string_view tables[] = {"taozhuang", "equip_shen", "equipRecycle", "setting1",
                                         "guanyin",   "school",     "achieve_medal"};
  // The first ending catches the equip ids of mount, wingVO, xfireVO and shenqiVO, and the second
  // that of equip_heirloom, which doesn't end in equip_id. The other columns of those tables stay
  // in, so the cost_item_id of mount still counts as taken. The last three names are compared in
  // full: fashions is left out, while stone in the same table is not. In gift and box2 this drops
  // the container's own id but keeps the goods inside.
  return std::ranges::count(tables, reference.table) > 0 || reference.column.ends_with("equip_id") ||
         reference.column.ends_with("equip_type_id") || reference.column == "fashions" ||
         reference.column == "giftId" || reference.column == "boxId";
}

/// What a column says of its items: a feature takes them, shows them as something to be won, or gives them.
enum class Role { taken, shown, given };

// Looks the column up in two lists and falls back to given. Nothing reports a column that neither
// list knows, so a misspelled or renamed entry turns from taken or shown into given without any
// error. The role belongs to the column as a whole and not to single items. Call isOnlyNamed
// first, as itemsThatAre does, because this function would also call the id columns of guanyin or
// school given.
inline Role roleOf(const Reference& reference) {
  using Column = std::pair<std::string_view, std::string_view>;
  // Table and column are needed together, since the column alone is ambiguous: item is taken in
  // zhuanzhi, shown in quickBuyDiscount and given in levelNotice3. These are costs, materials and
  // entry tokens, so the items must come from somewhere else.
  constexpr Column taken[] = {{"slot_reinforce", "cost_item_id"},
                              {"slot_zhuling", "cost_item_id"},
                              {"equip_heirloom", "consume_items"},
                              {"equip_heirloom", "upgrade_consume_items"},
                              {"fashions_activate", "stone"},
                              {"zhuanzhi", "item"},
                              {"talent_skill", "consume_item_id"},
                              {"mount", "cost_item_id"},
                              {"wingVO", "cost_item_id"},
                              {"xfireVO", "cost_item_id"},
                              {"tujian_base", "cost_item_id"},
                              {"skillVO", "learn_item"},
                              {"compose", "material*"},
                              {"mapServerVO", "enter_cost_item"},
                              {"npcEnterMap", "cost_id"},
                              {"shendian", "enter_item"},
                              {"activity_jialan_reward", "token_id"},
                              {"activity_shenwei", "pass_id"}};
  // The star is part of the text compared here and not a pattern. The rewardsId of bossInfo is
  // written without it and that of yewaiBossVO with it, just as in the reference lists; rewardsId
  // alone wouldn't match the second.
  constexpr Column shown[] = {{"quickBuyDiscount", "item"},
                              {"huoqutujing", "itemId"},
                              {"bossInfo", "rewardsId"},
                              {"yewaiBossVO", "rewardsId*"},
                              {"yewaiBossVO2", "rewardsId*"},
                              {"ancientBoss", "rewardsId*"},
                              {"zhuansheng_boss", "drop_show"},
                              {"everyDayFBInfo", "rewardsId"},
                              {"dabaoFbVO", "desc"},
                              {"activity", "fb_rewards"},
                              {"activity", "npc_rewards"},
                              {"boss_come", "zhanShi"},
                              {"invade", "desc"},
                              {"hang_checkpoint", "show_item"},
                              {"activeTaskInfo", "rewardsId"},
                              {"family_killevil", "itemshow"}};
  // Pairs of string views compare by their characters, so equal names match even when they come
  // from different literals.
  const Column column = {reference.table, reference.column};
  // Taken is asked first and would win if a column stood in both lists. At present none does, so
  // keep the lists apart when adding to them.
  return std::ranges::count(taken, column) > 0   ? Role::taken
         : std::ranges::count(shown, column) > 0 ? Role::shown
                                                 : Role::given;
}

/// The items of all columns with that role.
inline std::set<std::int64_t> itemsThatAre(Role role) {
  // Collects across both lists before resolving, so that idsNamedBy is called once for the whole
  // role.
  std::vector<Reference> found;
  // The two arrays differ in length and therefore in type; as spans they share one type and fit
  // into one loop without copying the arrays. An entry passes only if it leads to itemVO, isn't
  // merely a name, and has the wanted role. For Role::taken, for example, material* of compose
  // passes, composeId fails on its role, and the skill_id of equip_thunder_skill fails on its
  // target.
  for (const std::span<const Reference> list : {std::span<const Reference>(ofItemsShopsAndCharacters),
                                                std::span<const Reference>(ofTheWorldAndItsActivities)})
    for (const Reference& reference : list)
      if (reference.target == "itemVO" && !isOnlyNamed(reference) && roleOf(reference) == role)
        found.push_back(reference);
  // The set holds an item once even if many columns name it. Sets for different roles may overlap,
  // because one item can be a cost in one table and a reward in another.
  return idsNamedBy(found);
}

}  // namespace itemReferences
