// What the player's head shows: the PK mode and PK points, the bonus of the world level, buffs; and the
// healer.
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/proto/role2.h"
#include "gamecore/util/strings.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kFamilyMode = 3;  // the last that players may choose

void choosePkMode(Player& player, const m_role2_pkmodemodify_tos& ask) {
  const MapServerVoRow* map = gameconfig::mapServerVO[player.role().pos.map_id];
  require(ask.pk_mode <= kFamilyMode, Error::badRequest);
  require(!map || map->force_pk_mode < 0, "本地图不能切换攻击模式");
  player.role().base.pk_mode = ask.pk_mode;
  player.send(m_role2_pkmodemodify_toc{.succ = true, .pk_mode = ask.pk_mode});
}

/// The chosen mode comes back on the next map.
void imposePkMode(Player& player, const Looks& looks) {
  const MapServerVoRow* map = gameconfig::mapServerVO[player.role().pos.map_id];
  if (map && map->force_pk_mode > 0) looks.role.pk_mode = static_cast<std::uint8_t>(map->force_pk_mode);
}

void clearPkPoints(Player& player, const m_role2_pkpoint_clean_tos&) {
  const int points = player.role().base.pk_points;
  require(points > 0, "当前PK值为零");
  pay(player, {gold(points)});
  setAttribute(player, Change::pk_points, 0);
  player.send(m_role2_pkpoint_clean_toc{.price = points});
}

void forgivePkPoint(Player& player) {
  const int points = player.role().base.pk_points;
  if (points > 0 && player.now() % kMinute == 0) setAttribute(player, Change::pk_points, points - 1);
}

void heal(Player& player, const m_role2_recover_hp_tos& ask) {
  require(ask.type == 1 || ask.type == 2, Error::badRequest);
  require(player.role().fight.hp > 0, "死亡状态不能治疗");
  const bool coins = ask.type == 1;
  const int price = GameUtil::miscNumber(coins ? "npc_recover_hp_bsilver" : "npc_recover_hp_bgold");
  pay(player, {coins ? boundSilver(price) : boundGold(price)});
  setHealth(player, player.role().fight.max_hp);
  player.send(m_role2_recover_hp_toc{});
}

/// Whoever has left the beginning behind learns the faster, the further he is below the world's level.
void sendWorldLevel(Player& player) {
  constexpr int worldLevel = 130, fromLevel = 80, percentALevel = 4;
  const int behind = std::max(worldLevel - player.level(), 0);
  player.send(m_role2_world_lv_info_toc{.max_role_lv = worldLevel,
                                        .exp_add = static_cast<std::int16_t>(behind * percentALevel),
                                        .is_actived = player.level() >= fromLevel && behind > 0,
                                        .role_name = "独孤剑"});
}

void giveBuff(Player& player, const Words& words) {
  constexpr int buffsChange = 66;
  const BuffVoRow& row = found(gameconfig::buffVO[words.number(0)]);
  const int seconds = words.number(1, row.duration);
  std::vector<p_actor_buf>& buffs = player.role().fight.buffs;
  std::erase_if(buffs, [&](const p_actor_buf& held) { return held.buff_id == row.buff_id; });
  buffs.push_back({.buff_id = row.buff_id,
                   .buff_type = row.buff_type,
                   .end_time = seconds > 0 ? player.now() + seconds : 0});
  player.send(m_role2_attr_change_toc{.roleid = player.id(),
                                      .changes = {{.change_type = buffsChange, .new_buffs = buffs}}});
}

const Answers playerHead = {
    when(imposePkMode),
    on(choosePkMode, refusedIn<m_role2_pkmodemodify_toc>),
    on(clearPkPoints),
    everySecond(forgivePkPoint),
    on(heal),
    whenLoggedIn(sendWorldLevel),
    when([](Player& player, const LevelChanged&) { sendWorldLevel(player); }),
    on([](Player& player, const m_role2_world_lv_info_tos&) { sendWorldLevel(player); }),
    command(
        "pk POINTS",
        [](Player& player, const Words& words) { setAttribute(player, Change::pk_points, words.number(0)); }),
    command("buff ID [SECONDS]", giveBuff),
};

}  // namespace
}  // namespace practice
