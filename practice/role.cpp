#include "practice/role.h"

#include "gamecore/config/tables/level_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/proto/role2.h"
#include "practice/attributes.h"
#include "practice/deeds.h"
#include "practice/server.h"
#include "practice/world.h"

namespace practice {
namespace {

template <class Use>
void withField(p_role& role, int change, Use use) {
  p_role_attr& attr = role.attr;
  // clang-format off
  switch (change) {
    case Change::hp: return use(role.fight.hp);
    case Change::mp: return use(role.fight.mp);
    case Change::neigong: return use(role.fight.neigong);
    case Change::family_id: return use(role.base.family_id);
    case Change::pk_points: return use(role.base.pk_points);
    case Change::exp: return use(attr.exp);
    case Change::silver: return use(attr.silver);
    case Change::silver_bind: return use(attr.silver_bind);
    case Change::gold: return use(attr.gold);
    case Change::gold_bind: return use(attr.gold_bind);
    case Change::gongxun: return use(attr.gongxun);
    case Change::family_contribute: return use(attr.family_contribute);
    case Change::charm: return use(attr.charm);
    case Change::cur_prestige: return use(attr.cur_prestige);
    case Change::is_payed: return use(attr.is_payed);
    case Change::reincarnation: return use(attr.reincarnation);
    case Change::yueka_vip: return use(attr.yueka_vip);
    case Change::war_soul: return use(attr.war_soul);
    case Change::wild_soul: return use(attr.wild_soul);
    case Change::wing_soul: return use(attr.wing_soul);
    case Change::grade: return use(attr.grade);
    case Change::cur_cultivation: return use(attr.cur_cultivation);
    case Change::douqi: return use(attr.douqi);
    case Change::zhuling: return use(attr.zhuling);
    case Change::category: return use(attr.category);
    case Change::super_vip_level: return use(attr.super_vip_level);
    case Change::ling_soul: return use(attr.ling_soul);
    case Change::xing_soul: return use(attr.xing_soul);
    case Change::blood_soul: return use(attr.blood_soul);
    case Change::guanwei_level: return use(attr.guanwei_level);
    case Change::guanyin_id: return use(attr.guanyin_id);
    case Change::guanwei_star: return use(attr.guanwei_star);
    case Change::tequan_vip: return use(attr.tequan_vip);
    case Change::history_max_level: return use(attr.history_max_level);
  }
  // clang-format on
  throw std::invalid_argument(fmt::format("no field has the change type {}", change));
}

double expToNext(int level) {
  const LevelVoRow* row = gameconfig::levelVO[level];
  return row ? static_cast<double>(row->exp) : 0;
}

m_map_update_actor_mapinfo_role_toc looksOf(Player& player) {
  return {.actor_id = player.id(), .actor_type = 1, .role_info = onMap(player)};
}

void changeLevel(Player& player, int level, double gained) {
  p_role& role = player.role();
  const std::int16_t before = std::exchange(role.attr.level, static_cast<std::int16_t>(level));
  role.attr.next_level_exp = expToNext(level);
  player.send(m_role2_levelup_toc{.level = role.attr.level,
                                  .exp = role.attr.exp,
                                  .next_level_exp = role.attr.next_level_exp,
                                  .total_add_exp = gained,
                                  .old_level = before});
  if (level > role.attr.history_max_level) setAttribute(player, Change::history_max_level, level);
  refreshAttributes(player, {.heal = role.fight.hp > 0});
  if (player.map && level > before)
    player.map->tell(m_role2_levelup_other_toc{.roleid = player.id()}, &player);
  reached(player, Deeds::level, role.attr.history_max_level);  // stays when a level is given away
  happen(player, LevelChanged{before, level});
}

}  // namespace

double attribute(Character& character, int change) {
  double value = 0;
  withField(character.role(), change, [&](auto field) { value = field; });
  return value;
}

void setAttribute(Player& player, int change, double value) {
  withField(player.role(), change, [&]<class Field>(Field& field) {
    field = static_cast<Field>(std::clamp<double>(value, 0, std::numeric_limits<Field>::max()));
    tellChange(player, change, field);
  });
  if (change == Change::super_vip_level) {
    reached(player, Deeds::vip, player.vip());
    showLooks(player);
  }
  if (change == Change::grade || change == Change::category) refreshAttributes(player);
  if (change == Change::grade) reached(player, Deeds::grade, player.grade());
}

void tellChange(Player& player, int change, double value) {
  player.send(m_role2_attr_change_toc{
      .roleid = player.id(),
      .changes = {{.change_type = static_cast<std::uint8_t>(change), .new_value = value}}});
}

void gainExp(Player& player, double amount) {
  amount = std::round(amount);  // bonuses are shares, and the player reads what he has gained
  double& exp = player.role().attr.exp;
  int level = player.level();
  for (exp += amount; gameconfig::levelVO[level + 1] && exp >= expToNext(level); level++)
    exp -= expToNext(level);
  if (level == player.level()) return tellChange(player, Change::exp, exp);
  changeLevel(player, level, amount);
}

void setLevel(Player& player, int level) {
  level = std::clamp(level, 1, static_cast<int>(gameconfig::levelVO.size()));
  while (level > 1 && !gameconfig::levelVO[level]) level--;
  changeLevel(player, level, 0);
}

void requireLevel(Player& player, int level, int grade) {
  require(player.grade() >= grade, Error::grade, grade);
  require(player.level() >= level, Error::level, level);
}

void requireAlive(Player& player) { require(player.role().fight.hp > 0, "请先复活"); }

void requireNewName(Server& server, const std::string& name) {
  constexpr std::size_t mostBytes = 30;
  require(!name.empty() && name.size() <= mostBytes, "角色名不合法");
  require(!server.characters.find(name), "该名字已被使用");
}

void setHealth(Player& player, int hp) {
  p_role_fight& fight = player.role().fight;
  fight.hp = std::clamp(hp, 0, fight.max_hp);
  const m_role2_attr_change_toc change{
      .roleid = player.id(),
      .changes = {{.change_type = Change::hp, .new_value = static_cast<double>(fight.hp)}}};
  player.map ? player.map->tell(change) : player.send(change);
}

/// Beside the name: the official rank, or else the month card.
static std::int16_t badgeOf(const p_role_attr& attr) {
  enum { none, monthCard, officialRank };
  return attr.guanwei_level > 0 ? officialRank : attr.yueka_vip > 0 ? monthCard : none;
}

p_map_role onMap(Player& player) {
  const auto& [base, fight, pos, attr, ext] = player.role();
  p_map_role seen{.role_id = base.role_id,
                  .actor_type = 1,
                  .family_id = base.family_id,
                  .team_id = base.team_id,
                  .sex = base.sex,
                  .level = attr.level,
                  .category = attr.category,
                  .show_cloth = attr.show_cloth,
                  .cur_title = base.cur_title,
                  .pk_mode = base.pk_mode,
                  .pk_point = base.pk_points,
                  .gray_name = base.if_gray_name,
                  .state = static_cast<std::uint8_t>(fight.hp > 0 ? 0 : 1),
                  .hp = fight.hp,
                  .mp = fight.mp,
                  .max_hp = fight.max_hp,
                  .max_mp = fight.max_mp,
                  .move_speed = fight.move_speed,
                  .grade = attr.grade,
                  .super_vip_level = attr.super_vip_level,
                  .yueka_vip = attr.yueka_vip,
                  .noble_icon_type = badgeOf(attr),
                  .neigong = fight.neigong,
                  .max_neigong = fight.max_neigong,
                  .guanwei_level = attr.guanwei_level,
                  .role_name = base.role_name,
                  .family_name = base.family_name,
                  .skin = attr.skin,
                  .pos = pos.pos,
                  .state_buffs = fight.buffs};
  happen(player, Looks{seen});
  return seen;
}

void showLooks(Player& player) {
  if (player.map) player.map->tell(looksOf(player));
}

void showToOthers(Player& player) {
  if (player.map && player.map->players.size() > 1) player.map->tell(looksOf(player), &player);
}

}  // namespace practice
