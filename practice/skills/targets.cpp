/*
 * Finds whom a blow may strike, works out what armour leaves of it, takes the health and settles
 * deaths. A player's blow starts with a target from `targetOn` or `targetsWhere`, then goes
 * through `pierce` and `land`, and ends with `endIfSpent`. Each target made here has exactly one
 * of its two pointers set, so the functions test `monster` first and rely on `player` after that.
 * The pointers lead to live objects while the position is a copy, so a target is for use at once
 * and not for keeping. `hurtPlayer` is the opposite direction and does all the steps itself.
 */
#include "practice/skills/targets.h"

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/monster_vo.h"
#include "practice/buffs.h"
#include "practice/characters/revival.h"
#include "practice/fight.h"
#include "practice/items/loot.h"
#include "practice/pvp/pk.h"
#include "practice/rules.h"
#include "practice/skills/followers.h"
#include "practice/skills/hero_health.h"
#include "practice/skills/innate.h"
#include "practice/social/teams.h"

namespace practice {
namespace {

// A boss takes at most a seventeenth of the full health in one blow before the blow is weighed:
// 200 of 3400. This holds up to 30 levels above the player, so at level 50 a boss of level 80 is
// still capped and one of level 81 is not.
constexpr int kBlowsOfABoss = 17, kLevelsOutOfReach = 30;
constexpr int kInSafeArea = 19402, kProtected = 19412;

Target targetOf(Monster& monster) {
  return {kMonster, static_cast<double>(monster.info.monsterid), monster.info.pos, &monster, nullptr};
}
Target targetOf(Player& player) { return {kPlayer, player.id(), player.role().pos.pos, nullptr, &player}; }

/// Null unless one of his master's own is struck.
const p_hero* heroOf(const Target& target) {
  // Reads `target.player` unchecked, so monsters must be dealt with before. For a player as target
  // the result is null as well, because his own id is not among his heroes.
  const auto& heroes = target.player->kept<Heroes>().list;
  const auto hero = std::ranges::find(heroes, target.id, [](auto& one) { return one.base.hero_id; });
  return hero == heroes.end() ? nullptr : &*hero;
}

}  // namespace

std::optional<Target> targetOn(Map& map, std::uint8_t kind, double id) {
  if (kind == kPlayer) {
    Player* player = map.find(id);
    // Someone without health is no target, even while he is still on the map.
    return player && player->role().fight.hp > 0 ? std::optional(targetOf(*player)) : std::nullopt;
  }
  if (Monster* monster = kind == kMonster ? map.monster(id) : nullptr) return targetOf(*monster);
  // Whatever is neither a player nor a known monster is looked for among the followers of everyone
  // on the map. The kind is passed on as it was asked for.
  for (Player* master : map.players)
    if (const auto pos = placeOfFollower(*master, id)) return Target{kind, id, *pos, nullptr, master};
  return {};
}

// Monsters are settled first, so safe areas and times of peace don't matter for them. Among
// players the general bars come first, and the rules between the two players decide last.
int whySpared(Player& striker, const Target& target) {
  if (const Monster* monster = target.monster) {
    const bool isFriendly = monster->info.roleid == striker.id() || isOfCampOf(*monster, striker);
    return isGathered(*monster) || isFriendly ? kProtected : 0;
  }
  Map& map = *striker.map;
  // Covers the striker's own heroes too, since their target names him as the master.
  if (target.player == &striker || (target.kind != kPlayer && target.kind != kHero)) return kProtected;
  // It is enough that one of the two stands in a safe area, so nobody can strike out of it either.
  for (const p_pos& pos : {striker.role().pos.pos, target.pos})
    if (map.cells.isSomeArea(pos.tx, pos.ty, MapArea::safe)) return kInSafeArea;
  if (map.server.now() < map.peaceUntil) return kProtected;
  // Stealth hides the player alone; his heroes can still be struck.
  if (target.kind == kPlayer && hasBuff(*target.player, InnateSkill::stealth)) return kProtected;
  return whySpared(striker, *target.player);
}

std::vector<Target> targetsWhere(Player& striker, const std::function<bool(const p_pos&)>& isReached) {
  std::vector<Target> targets;
  const auto add = [&](const Target& target) {
    if (isReached(target.pos) && whySpared(striker, target) == 0) targets.push_back(target);
  };
  Map& map = *striker.map;
  for (Monster& monster : map.monsters)
    if (monster.alive && isFoe(monster, striker)) add(targetOf(monster));
  // The striker is among these players. He and his heroes drop out through `whySpared`, not
  // through a check here.
  for (Player* other : map.players) {
    // The health check is for the player only. His heroes are considered in any case, as long as
    // they have a place on the map.
    if (other->role().fight.hp > 0) add(targetOf(*other));
    for (const p_hero& hero : other->kept<Heroes>().list)
      if (const auto pos = placeOfFollower(*other, hero.base.hero_id))
        add({kHero, hero.base.hero_id, *pos, nullptr, other});
  }
  return targets;
}

// Example for a monster: a force of 1000 against a defence of 300, counted at 50 per cent, leaves
// 850 to be weighed. Against players and heroes `percentOfMonsters` has no effect.
Blow pierce(Player& striker, const p_role_fight& attributes, const Target& target, int force,
            int percentOfMonsters) {
  Map& map = *striker.map;
  if (target.monster)
    return weigh(map, attributes, {}, force - target.monster->row->max_defence * percentOfMonsters / 100);
  const p_hero* hero = heroOf(target);
  // A hero who isn't in his master's list is weighed with the master's attributes.
  const p_role_fight& fight = hero ? hero->fight : target.player->role().fight;
  // The striker's class decides which defence counts: physical for class 1, magic for the others.
  // Half of the roll is taken off, so a roll of 300 turns 1000 into 850.
  const int armour = striker.category() == 1 ? map.roll(fight.min_phy_defence, fight.max_phy_defence)
                                             : map.roll(fight.min_magic_defence, fight.max_magic_defence);
  return weigh(map, attributes, fight, force - armour / 2, /*betweenPlayers=*/true);
}

p_attack_result land(Player& striker, const Target& target, int damage, std::uint8_t resultType) {
  if (target.monster) return wound(*target.monster, striker, damage, resultType);
  // `suffer` runs before the body of `resultFor`, so the result shows the health that is left
  // after the blow.
  if (target.kind == kPlayer) return resultFor(*target.player, resultType, suffer(*target.player, 0, damage));
  const p_hero* hero = heroOf(target);
  return hero ? woundHero(*target.player, *hero, target.pos, damage) : p_attack_result{};
}

// Reads health and place at the moment of the call, so it has to come after the change that it
// reports.
p_attack_result resultFor(Player& player, std::uint8_t resultType, int value) {
  const p_role& role = player.role();
  return {player.id(),
          kPlayer,
          role.pos.pos.tx,
          role.pos.pos.ty,
          static_cast<double>(role.fight.hp),
          static_cast<double>(role.fight.neigong),
          resultType,
          static_cast<double>(value)};
}

void endIfSpent(Player& striker, const Target& target, int skillId) {
  if (target.monster) return killIfSpent(*striker.map, *target.monster, striker, skillId);
  if (target.kind == kHero) return dropSpentHeroes(*target.player);
  // Passes over a player who has already left the map or still has health.
  if (!target.player->map || target.player->role().fight.hp > 0) return;
  countPlayerKill(striker, *target.player);
  killPlayer(*target.player, Killer::player, striker.name());
}

void killIfSpent(Map& map, Monster& monster, Player& killer, int skillId) {
  // Makes repeated calls harmless: a monster that is already dead gives neither loot nor
  // experience again.
  if (!monster.alive || monster.info.hp > 0) return;
  // Settled before the kill, while the monster is still as the fight left it. The list holds ids,
  // and each sharer is looked up anew.
  const std::vector<double> sharers = sharersWith(killer, monster);
  map.kill(monster, killer, skillId);
  dropLoot(map, monster, killer);
  for (const double role : sharers)
    map.server.visit(role, [&](Player& sharer) {
      // Every sharer starts from the monster's full experience, which isn't divided here, and adds
      // bonuses of his own. Companions get none.
      if (!sharer.isCompanion()) gainExp(sharer, withBonuses(sharer, experienceOf(monster), placeOf(map)));
    });
}

void hurtPlayer(Map& map, Monster& monster, Player& player) {
  if (hasBuff(player, InnateSkill::stealth)) {
    // The monster forgets its foe, and no blow is told.
    monster.foe = 0;
    return;
  }
  const MonsterVoRow& row = *monster.row;
  p_role_fight& fight = player.role().fight;
  // A row whose maximum lies below its minimum gives the minimum, not a reversed range.
  const int force = map.roll(row.minAttack, std::max(row.minAttack, row.maxAttack));
  int damage = force - map.roll(fight.min_phy_defence, fight.max_phy_defence);
  // Bosses are made for whole teams, and a practice player mostly comes alone.
  if (row.bossType && row.level <= player.level() + kLevelsOutOfReach)
    damage = std::min(damage, fight.max_hp / kBlowsOfABoss);
  const bool missed = misses(map, {}, fight);
  damage = missed ? 0 : suffer(player, 0, weigh(map, {}, fight, damage).damage);
  const p_pos &from = monster.info.pos, &to = player.role().pos.pos;
  const auto skills = gameconfig::numbers(row.skills);
  m_fight_attack_toc blow{.skillid = static_cast<std::int16_t>(skills.empty() ? 0 : skills[0]),
                          .src_id = static_cast<double>(monster.info.monsterid),
                          .src_type = kMonster,
                          .src_tx = from.tx,
                          .src_ty = from.ty,
                          .dest_id = player.id(),
                          .dest_type = kPlayer,
                          .dest_tx = to.tx,
                          .dest_ty = to.ty,
                          .dir = direction(from, to),
                          .result = {resultFor(player, missed ? kDodge : kPlainHit, damage)}};
  // The heroes face the whole force, without the player's armour or the cap for bosses, and also
  // when he himself dodged.
  std::ranges::copy(woundHeroes(player, monster, force), std::back_inserter(blow.result));
  // The blow is told before anyone falls, so clients see the strike first and the death after it.
  map.tell(blow);
  dropSpentHeroes(player);
  // `fight` refers to the live attributes, so this sees the health that `suffer` has left.
  if (fight.hp <= 0) killPlayer(player, Killer::monster, monster.info.monster_name);
}

}  // namespace practice
