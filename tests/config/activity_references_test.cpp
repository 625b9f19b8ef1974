#include <gmock/gmock.h>

#include "references.h"

using testing::IsEmpty;

namespace {

TEST(References, OfActivitiesAndRewardsAreWhole) {
  using enum Names;
  constexpr Reference references[] = {
      {"activity", "actMapId", id, "mapServerVO"},
      {"activity", "npcId", id, "npcBaseVo"},
      {"activity", "fb_rewards", ids, "itemVO"},
      {"activity", "npc_rewards", ids, "itemVO"},
      {"boss_come", "bossId", id, "monsterVO"},
      {"boss_come", "mapID", id, "mapServerVO"},
      {"boss_come", "zhanShi", rewards, "itemVO"},
      {"yasong", "monsterID", id, "monsterVO"},
      {"yasong", "succ_gift_item*", pairs, "itemVO"},
      {"activity_jialan_reward", "items", pairs, "itemVO"},
      {"activity_stone_maze", "map_id", id, "mapServerVO"},
      {"activity_shenwei", "mapId", id, "mapServerVO"},
      {"activity_shenwei", "bossId", id, "monsterVO"},
      {"activity_shenwei", "pass_id", id, "itemVO"},
      {"activity_shenwei", "item*", id, "itemVO"},
      {"activity_shenwei", "npcId", id, "npcBaseVo"},
      {"yuanyangfire", "id", id, "itemVO"},
      {"yuanyangfire", "id2", id, "itemVO"},
      {"xunbao", "typeid", id, "itemVO"},
      {"seven_login", "reward*", ids, "itemVO"},
      {"checkinVO", "item_id", id, "itemVO"},
      {"onlineReward", "rewardItem*", pairs, "itemVO"},
      {"update_reward", "reward", rewards, "itemVO"},
      {"openServerActivity", "reward*", rewards, "itemVO"},
      {"open_ceremony", "categoryReward*", rewards, "itemVO"},
      {"open_ceremony", "reward", rewards, "itemVO"},
      {"open_skill_act", "reward", rewards, "itemVO"},
      {"openCompetition", "categoryReward*", rewards, "itemVO"},
      {"openCompetition", "reward", rewards, "itemVO"},
      {"acc_recharge", "reward", rewards, "itemVO"},
      {"open_achievement_reward", "common_reward", rewards, "itemVO"},
      {"competition", "categoryreward*", rewards, "itemVO"},
      {"competition", "reward", rewards, "itemVO"},
      {"recharge_carnival", "reward", rewards, "itemVO"},
      {"recharge_carnival", "super_reward", rewards, "itemVO"},
      {"new_server_first_kill_boss", "bossID", id, "monsterVO"},
      {"new_server_first_kill_boss", "map", id, "mapServerVO"},
      {"new_server_first_kill_boss", "mapID", id, "mapServerVO"},
      {"new_server_first_kill_boss", "Npc_ID", id, "npcBaseVo"},
      {"new_server_first_kill_boss", "reward4", rewards, "itemVO"},
      {"jieri_daily_pay", "common_reward", rewards, "itemVO"},
      {"jieri_mulit_daily_pay", "reward*", rewards, "itemVO"},
      {"jieri_mulit_daily_pay", "common_reward", rewards, "itemVO"},
      {"jieri_siege", "common_reward", rewards, "itemVO"},
      {"jieri_wing", "item_reward", rewards, "itemVO"},
      {"jieri_xiaofei_kuanghuan", "reward", rewards, "itemVO"},
      {"jieri_xiaofei_rank", "reward_list", rewards, "itemVO"},
      {"jieri_xiaofei_rank", "categoryReward*", rewards, "itemVO"},
      {"cross_expmission", "reward2", rewards, "itemVO"},
      {"cross_expmission", "extra_reward1", rewards, "itemVO"},
      {"cross_expmission", "quick_pay", rewards, "itemVO"},
      {"cross_lingshoushengdian", "map_list", ids, "mapServerVO"},
      {"crossCollect", "map_id", id, "mapServerVO"},
      {"crossCollect", "boss_type_id", id, "monsterVO"},
      {"mirror_race_rank_reward", "items", pairs, "itemVO"},
      {"mirror_race_rank_reward2", "items", pairs, "itemVO"},
      {"pk_mirror_rank_reward", "rewards", pairs, "itemVO"},
      {"great_war_rewards", "rewards", pairs, "itemVO"},
      {"godswar", "mapId", id, "mapServerVO"},
      {"rank", "title_id", id, "titleVO"},
  };
  EXPECT_THAT(brokenReferences(references), IsEmpty());
}

TEST(References, ToBuffsAndBroadcastsAreWhole) {
  using enum Names;
  constexpr Reference references[] = {
      {"activityBossInspire", "buff_id", id, "buffVO"},
      {"fb_sanjie", "buff_ID", id, "buffVO"},
      {"hang_checkpoint", "buff_id", id, "buffVO"},
      {"trap", "trap_buffs", id, "buffVO"},
      {"world_red_packets", "buff_id", id, "buffVO"},
      {"zhuansheng_boss", "boss_buff", id, "buffVO"},
      {"acc_recharge", "showoff_id", id, "showOff"},
      {"activity", "start_show_off", id, "showOff"},
      {"activity", "showoffId", id, "showOff"},
      {"consume_activity", "showoff", id, "showOff"},
      {"cross_box_room", "show_off", id, "showOff"},
      {"everyRecharge", "showOffID", id, "showOff"},
      {"fb_sanjie", "showoff_id", id, "showOff"},
      {"jieri_all", "showoff", id, "showOff"},
      {"jieri_xiaofei_rank", "showOff", id, "showOff"},
      {"mapServerVO", "enter_show_off", id, "showOff"},
      {"new_server_first_kill_boss", "show_off", id, "showOff"},
      {"openCompetition", "showoff_id", id, "showOff"},
      {"openServerActivity", "show_off_id", id, "showOff"},
      {"open_ceremony", "showoff_id", id, "showOff"},
      {"open_skill_act", "showoff_id", id, "showOff"},
      {"quanminfuli", "broadcast", id, "showOff"},
      {"quanminfuli", "reward_broadcast", id, "showOff"},
      {"talent_skill", "showoff", id, "showOff"},
      {"tcSkill", "showoff", id, "showOff"},
      {"tequan_vip", "showoff_Id", id, "showOff"},
      {"world_red_packets", "show_off*", id, "showOff"},
      {"world_red_packets", "show_off", id, "showOff"},
      {"yuanbaoyueka", "showoff_Id", id, "showOff"},
  };
  EXPECT_THAT(brokenReferences(references), IsEmpty());
}

}  // namespace
