/*
 * Checks that ids written in activity, reward, buff and broadcast columns lead to rows that exist
 * in the tables they point to. Each test builds a constant list of references, hands it to
 * brokenReferences and expects nothing back. A new column that names another table's rows is
 * covered by adding one entry to a list.
 */
#include <gmock/gmock.h>

#include "references.h"

using testing::IsEmpty;

namespace {

/// The items that they name stand in item_references.h.
TEST(References, OfActivitiesAndRewardsAreWhole) {
  using enum Names;
  // An entry gives the table, the column, the way ids are read from its cell, and the table that
  // must hold them. The way belongs to the column and not to the target: itemVO is reached here by
  // id, pairs and rewards. The reward2 column of cross_expmission is read as rewards here and as
  // pairs in item_references.h, so a change to the form of its cells touches both lists.
  constexpr Reference references[] = {
      {"activity", "actMapId", id, "mapServerVO"},
      {"activity", "npcId", id, "npcBaseVo"},
      {"boss_come", "bossId", id, "monsterVO"},
      {"boss_come", "mapID", id, "mapServerVO"},
      {"yasong", "monsterID", id, "monsterVO"},
      {"yasong", "succ_gift_item*", pairs, "itemVO"},
      {"activity_stone_maze", "map_id", id, "mapServerVO"},
      {"activity_shenwei", "mapId", id, "mapServerVO"},
      {"activity_shenwei", "bossId", id, "monsterVO"},
      {"activity_shenwei", "item*", id, "itemVO"},
      {"activity_shenwei", "npcId", id, "npcBaseVo"},
      {"yuanyangfire", "id", id, "itemVO"},
      {"yuanyangfire", "id2", id, "itemVO"},
      {"checkinVO", "item_id", id, "itemVO"},
      {"update_reward", "reward", rewards, "itemVO"},
      {"competition", "categoryreward*", rewards, "itemVO"},
      {"competition", "reward", rewards, "itemVO"},
      {"recharge_carnival", "super_reward", rewards, "itemVO"},
      {"new_server_first_kill_boss", "bossID", id, "monsterVO"},
      {"new_server_first_kill_boss", "map", id, "mapServerVO"},
      {"new_server_first_kill_boss", "mapID", id, "mapServerVO"},
      {"new_server_first_kill_boss", "Npc_ID", id, "npcBaseVo"},
      {"new_server_first_kill_boss", "reward4", rewards, "itemVO"},
      {"cross_expmission", "reward2", rewards, "itemVO"},
      {"cross_expmission", "extra_reward1", rewards, "itemVO"},
      {"cross_expmission", "quick_pay", rewards, "itemVO"},
      {"cross_lingshoushengdian", "map_list", ids, "mapServerVO"},
      {"crossCollect", "map_id", id, "mapServerVO"},
      {"crossCollect", "boss_type_id", id, "monsterVO"},
      {"godswar", "mapId", id, "mapServerVO"},
      {"rank", "title_id", id, "titleVO"},
  };
  // The matcher prints the elements it did not expect, so a failure shows what brokenReferences
  // returned.
  EXPECT_THAT(brokenReferences(references), IsEmpty());
}

// Covers two targets, buffVO first and showOff after it, and reads every cell here as a single id.
TEST(References, ToBuffsAndBroadcastsAreWhole) {
  using enum Names;
  // Similar columns are spelled differently from table to table, such as showoff_id, showOffID and
  // showoff_Id, so take a name from its own table and not from a neighbouring entry. In
  // world_red_packets both show_off* and show_off are listed.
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
