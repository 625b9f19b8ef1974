/*
 * Plays out effects that outlast a blow, by queuing delayed calls on the map or the player. Calls
 * on a map carry ids and look up the monster or the player again, since either may be gone by
 * then. The mark shown on a monster is separate from the effect: `wait` holds it back, and queued
 * strikes poison it. Burning cells are kept in the map's state so that those who arrive can be
 * shown them, while the damage comes from the queued calls.
 */
#include "practice/skills/lasting.h"

#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/trap.h"
#include "practice/buffs.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/skills/targets.h"

namespace practice {
namespace {

constexpr int kPoisonSeconds = 5, kFireSeconds = 8, kHeldType = 102;
constexpr int kPoisonBuff = 30500, kPoisonType = 208, kFireWall = 1, kBurning = 2041;
constexpr std::uint8_t kHealthChange = 1;

struct FireWalls {
  std::map<std::int32_t, p_map_trap> burning;
};

/// Everybody sees what ails the monster.
void mark(Map& map, Monster& monster, int buffId, int buffType, int seconds) {
  auto& buffs = monster.info.state_buffs;
  std::erase_if(buffs, [=](const p_actor_buf& buff) { return buff.buff_id == buffId; });
  // Cutting off the fraction puts the end no later than the call queued below: marked at 100.7 for
  // 5 seconds, it ends at 105, and the call is due at 105.7.
  buffs.push_back({.buff_id = buffId,
                   .buff_type = buffType,
                   .end_time = static_cast<std::int32_t>(map.server.now()) + seconds});
  map.tell(m_map_update_actor_mapinfo_monster_toc{.actor_id = monster.info.monsterid,
                                                  .monster_info = monster.info});
  map.after(seconds, [id = monster.info.monsterid, buffId](Map& map) {
    Monster* marked = map.monster(id);
    // Whoever has been struck again meanwhile keeps the later mark.
    const auto isOver = [&](const p_actor_buf& buff) {
      // Struck at 100 and again at 103, for 5 seconds each, the mark ends at 108: the call at 105
      // leaves it, and the one at 108 removes it.
      return buff.buff_id == buffId && buff.end_time <= map.server.now();
    };
    if (marked && std::erase_if(marked->info.state_buffs, isOver) > 0)
      map.tell(m_map_actor_change_toc{
          .actor_type = kMonster, .actor_id = static_cast<double>(id), .del_buffs = {buffId}});
  });
}

void poisonStrikes(Map& map, std::int32_t monsterId, double roleId, int damage) {
  Monster* monster = map.monster(monsterId);
  Player* by = map.find(roleId);
  // If the poisoner can't be found, the health is still told, but nothing is lost.
  if (!monster || (by && isOfCampOf(*monster, *by))) return;  // camps may change meanwhile
  if (by) wound(*monster, *by, damage, kLoss);
  const auto hp = static_cast<std::int32_t>(std::min<double>(monster->info.hp, INT32_MAX));
  m_map_actor_change_toc change{.actor_type = kMonster, .actor_id = static_cast<double>(monsterId)};
  // Health beyond the range of the field was capped above, so it no longer matches and is left out
  // rather than told wrongly.
  if (hp == monster->info.hp) change.changes = {{kHealthChange, hp}};
  map.tell(change);
  if (!by) return;
  by->send(m_fight_buff_effect_toc{.actor_id = change.actor_id,
                                   .actor_type = kMonster,
                                   .actor_hp = hp,
                                   .src_id = static_cast<std::int32_t>(roleId),
                                   .src_type = kPlayer,
                                   .buff_effect = {{kLoss, damage, kPoisonType}}});
  // Comes after the loss has been told, so that the last strike is shown too.
  killIfSpent(map, *monster, *by, 0);
}

void fireStrikes(Map& map, double roleId, MapCell middle, int damage) {
  Player* by = map.find(roleId);
  if (!by) return;
  const auto isBurning = [&](const p_pos& pos) { return distance(pos, posOf(middle)) <= 1; };
  // Gathered once around the middle, so that a target gets one blow a second however many burning
  // cells are near.
  const std::vector<Target> burnt = targetsWhere(*by, isBurning);
  m_fight_attack_toc blow{.skillid = kBurning, .src_id = roleId, .src_type = kPlayer};
  for (const Target& target : burnt)
    blow.result.push_back(land(*by, target, pierce(*by, {}, target, damage, /*percentOfMonsters=*/0).damage));
  if (!burnt.empty()) map.tell(blow);
  // Targets are ended only after the blow has been told. The map is checked for each one, so the
  // rest are left alone once the striker is elsewhere.
  for (const Target& target : burnt)
    if (by->map == &map) endIfSpent(*by, target, kBurning);
}

const Answers lastingEffects = {
    // Whoever is revived can act at once.
    when([](Player& fallen, const Died&) {
      for (const int buff : {kParalysis, kTerror, kChill, kPoisonBuff}) endBuff(fallen, buff);
    }),
    when([](Player&, Arriving& arriving) {
      for (const auto& [id, trap] : arriving.map.state<FireWalls>().burning)
        arriving.reply.trap_list.push_back(trap);
    }),
};

}  // namespace

bool hold(Map& map, Monster& monster, int buffId) {
  if (monster.row->bossType) return false;
  const BuffVoRow& buff = found(gameconfig::buffVO[buffId]);
  // The longer wait wins, so a new hold can't shorten an earlier one. A buff of 4 seconds counts
  // as 4 if it is of the held type, otherwise as 2.
  monster.wait = std::max(monster.wait, buff.duration / (buff.buff_type == kHeldType ? 1.0 : 2.0));
  mark(map, monster, buffId, buff.buff_type, buff.duration);
  return true;
}

bool isHeld(Player& player) { return hasBuffOfType(player, kHeldType); }

void poison(Player& player, int damageASecond) {
  giveBuff(player, kPoisonBuff, kPoisonSeconds);
  for (int second = 0; second < kPoisonSeconds; second++)  // in the last moment it is over
    player.after(second, [=](Player& ill) {
      const int hp = ill.role().fight.hp;
      // With 30 health and 12 a second he goes to 18, 6 and then 1, where the loss stops. It also
      // stops once the buff has ended.
      if (hp > 1 && hasBuff(ill, kPoisonBuff)) setHealth(ill, std::max(hp - damageASecond, 1));
    });
}

void poison(Map& map, Monster& monster, Player& by, int damageASecond) {
  mark(map, monster, kPoisonBuff, kPoisonType, kPoisonSeconds);
  const std::int32_t id = monster.info.monsterid;
  // These strikes fall at seconds 1 to 5 and don't look at the mark.
  for (int second = 1; second <= kPoisonSeconds; second++)
    map.after(second, [=, role = by.id()](Map& map) { poisonStrikes(map, id, role, damageASecond); });
}

void layFireWall(Map& map, Player& by, MapCell middle, int damageASecond) {
  for (const MapCell offset : {MapCell{0, 0}, {1, 0}, {-1, 0}, {0, 1}, {0, -1}}) {
    const MapCell cell{middle.tx + offset.tx, middle.ty + offset.ty};
    // Blocked cells get no fire, but the damage is measured from the middle all the same.
    if (!map.ways.isWalkable(cell.tx, cell.ty)) continue;
    const p_map_trap trap{.trap_id = map.newId(),
                          .trap_type = kFireWall,
                          .trap_tx = posOf(cell).tx,
                          .trap_ty = posOf(cell).ty,
                          .owner_id = by.id(),
                          .owner_type = kPlayer,
                          .end_time = by.now() + kFireSeconds};
    map.state<FireWalls>().burning[trap.trap_id] = trap;
    map.tell(m_trap_enter_toc{trap});
    map.after(kFireSeconds, [id = trap.trap_id](Map& map) {
      map.state<FireWalls>().burning.erase(id);
      map.tell(m_trap_quit_toc{id});
    });
  }
  // Seven strikes, at seconds 1 to 7; at the eighth the fire goes out.
  for (int second = 1; second < kFireSeconds; second++)
    map.after(second, [=, role = by.id()](Map& map) { fireStrikes(map, role, middle, damageASecond); });
}

}  // namespace practice
