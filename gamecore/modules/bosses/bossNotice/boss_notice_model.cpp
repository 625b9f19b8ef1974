/*
 * Gathers the boss groups of three config tables into one map by type and group, and keeps the
 * player's switches beside it. The map is built at its first use and only read afterwards, so
 * references to its entries stay valid.
 */
#include "gamecore/modules/bosses/bossNotice/boss_notice_model.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/yewai_boss_vo.h"
#include "gamecore/config/tables/yewai_boss_vo2.h"
#include "gamecore/modules/bosses/bossNotice/boss_notice.h"
#include "gamecore/stores/my_role.h"

namespace {

using NoticeLists = std::map<int, std::map<int, BossNoticeEntry>>;

NoticeLists readNoticeLists() {
  // The field type is present even without rows, because getBossListByType() falls back on it with
  // at(), which throws for a missing key.
  NoticeLists lists = {{BossNoticeType::field, {}}};
  const auto add = [&lists](int type, const auto& row, int monsterId, int mapId) {
    const auto* monster = gameconfig::monsterVO[monsterId];
    const auto* map = gameconfig::mapServerVO[mapId];
    // Rows of the same type and group overwrite each other, and the last one stays. A monster
    // without a row counts as level 30, and a map without one asks for grade 0 and level 0.
    lists[type][row.group_id] = {row.group_id, row.boss_name, monster ? monster->level : 30,
                                 map ? map->enter_min_grade : 0, map ? map->enter_min_level : 0};
  };
  for (const YewaiBossVoRow& row : gameconfig::yewaiBossVO)
    if (const auto homes = gameconfig::homesOf(row); row.ismission_fb != 1 && !homes.empty())
      add(BossNoticeType::field, row, homes[0].monster, homes[0].map);
  for (const AncientBossRow& row : gameconfig::ancientBoss) {
    // The first number of the cell is taken as the map; an empty cell gives 0.
    const auto places = gameconfig::numbers(row.born_pos);
    add(BossNoticeType::ancient, row, row.boss_id, places.empty() ? 0 : static_cast<int>(places[0]));
  }
  for (const YewaiBossVo2Row& row : gameconfig::yewaiBossVO2) add(row.type, row, row.boss_id, row.mapId);
  return lists;
}

const NoticeLists& noticeLists() {
  static const NoticeLists lists = readNoticeLists();
  return lists;
}

}  // namespace

bool BossNoticeEntry::isInReach() const { return myRole.grade >= f_grade && myRole.level >= f_level; }

const std::map<int, BossNoticeEntry>& BossNoticeModel::getBossListByType(int type) {
  return noticeLists().at(noticeLists().contains(type) ? type : BossNoticeType::field);
}

void BossNoticeModel::setSwitch(Group group, bool on) {
  // The type is checked first because an unknown one would be answered with the field bosses, and
  // an id of theirs could then match by chance.
  if (!noticeLists().contains(group.first) || !getBossListByType(group.first).contains(group.second)) return;
  if (on)
    switchedOff_.erase(group);
  else
    switchedOff_.insert(group);
}
