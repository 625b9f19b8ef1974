/*
 * Lets heroes and summoned creatures walk beside a player, fight for him and leave with him.
 * gatherFollowers works out who is due, compares that with the band kept in the map's state and
 * tells clients the differences. While a map has bands, moveFollowers runs again and again on the
 * map's timer and lets each follower that isn't busy catch up, strike or walk. setFollowersOn
 * gives a band its quarry for a few seconds. Blows are dealt in the master's name, so a kill may
 * end his stay on the map in the middle of a round.
 */
#include "practice/skills/followers.h"

#include <cmath>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/map_actor.h"
#include "gamecore/proto/monster.h"
#include "gamecore/proto/move.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/services/settings.h"
#include "practice/skills/hero_health.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

constexpr int kWarGodMonster = 10;                       // monster_type
constexpr int kLeash = 3, kBattlefield = 8, kLost = 14;  // cells from the master
constexpr int kLongestLeg = 3;                           // cells that are walked without a second look
constexpr double kThought = 0.1, kBetweenBlows = 1.5, kZeal = 5;  // seconds
/// Beside the master, far enough apart for the names to be read.
constexpr MapCell kPlaces[] = {{-2, 1}, {2, 1}, {-2, -2}, {2, -2}};

// Serves both kinds: kind tells whether hero or creature is filled in, and the other keeps its
// defaults. The current place is pos alone; heroHere and creatureHere copy it into the record that
// is sent.
struct Follower {
  std::uint8_t kind = kMonster;
  p_map_role hero;         // of a hero
  p_map_monster creature;  // of the others
  p_pos pos;
  std::vector<int> skills;  // the plain blow first
  int attack = 0;
  p_role_fight attributes;  // a hero's
  std::size_t blows = 0;
  double busyUntil = 0;

  double id() const { return kind == kHero ? hero.role_id : creature.monsterid; }
  // Compares what is known before a creature has been given its id on the map. Two creatures of
  // one type count as the same, which is why gatherFollowers takes each match out of the old band.
  bool isSameAs(const Follower& other) const {
    return hero.role_id == other.hero.role_id && creature.typeid_ == other.creature.typeid_;
  }
  /// Every other blow is the plain one.
  const SkillVoRow& nextSkill() const {
    // With three skills the blows go 0, 1, 0, 2, 0, 0 and then start over, as the plain one has
    // its turn among the others too. The list must not be empty, which followerActs makes sure of.
    return found(gameconfig::skillVO[skills[blows % 2 ? (blows / 2 + 1) % skills.size() : 0]]);
  }
  p_map_role heroHere() const {
    p_map_role record = hero;
    record.pos = pos;
    return record;
  }
  p_map_monster creatureHere() const {
    p_map_monster record = creature;
    record.pos = pos;
    return record;
  }
};

// The quarry is kept as kind and id, not as a pointer, and is looked up again for each act, since
// it may have died or left. The id 0 stands for none. fightsUntil is in the server's seconds.
struct Band {
  std::vector<Follower> members;
  std::uint8_t quarryKind = 0;
  double quarry = 0, fightsUntil = 0;
};
// Belongs to one map. moving is true while a call of moveFollowers is waiting, which keeps a
// second one from being started.
struct Bands {
  std::map<double, Band> byMaster;
  std::set<double> alone;  // masters who have died here, and have said that nobody shall come back with them
  bool moving = false;
};

// --- Who they are ---

Follower heroFollower(Player& master, const p_hero& hero) {
  // Health and attack are the hero's own, the attack being the middle of both ends: 100 and 200
  // give 150. Level, family, teams and speed are the master's.
  const p_role_fight& fight = hero.fight;
  const p_map_role seen = onMap(master);
  Follower follower{.kind = kHero,
                    .hero = {.role_id = hero.base.hero_id,
                             .actor_type = kHero,
                             .master_actor_id = master.id(),
                             .family_id = seen.family_id,
                             .team_id = seen.team_id,
                             .sex = hero.base.sex,
                             .level = seen.level,
                             .category = hero.base.category,
                             .hp = fight.hp,
                             .mp = fight.mp,
                             .max_hp = fight.max_hp,
                             .max_mp = fight.max_mp,
                             .move_speed = seen.move_speed,
                             .battle_team = seen.battle_team,
                             .neigong = fight.neigong,
                             .max_neigong = fight.max_neigong,
                             .role_name = hero.base.hero_name,
                             .skin = hero.base.skin},
                    .skills = {hero.base.category * 100 + 1},
                    .attack = (fight.min_attack + fight.max_attack) / 2,
                    .attributes = fight};
  // The plain blow already stands first and isn't added again, since nextSkill gives index 0 a
  // special part.
  for (const p_role_skill& learned : skillsOf(master, hero.base.hero_seq).skills) {
    const SkillVoRow* skill = gameconfig::skillVO[learned.skill_id];
    if (skill && skill->skill_model == 1 && skill->xuanmubiao && skill->sid != follower.skills[0])
      follower.skills.push_back(skill->sid);
  }
  return follower;
}

// The health comes from the monster's row and the attack from whoever added the creature to the
// retinue. It has no id yet; gatherFollowers gives it one if it is new.
Follower creatureFollower(Player& master, const Retinue::Creature& creature) {
  const MonsterVoRow& row = found(gameconfig::monsterVO[creature.typeId]);
  const auto skills = gameconfig::numbers(row.skills);
  return {.kind = row.type == kWarGodMonster ? kWarGod : kMonster,
          .creature = {.monster_type = row.type,
                       .roleid = master.id(),
                       .typeid_ = row.typeid_,
                       .hp = static_cast<double>(row.hp),
                       .max_hp = static_cast<double>(row.hp),
                       .move_speed = master.role().fight.move_speed,
                       .monster_name = std::string(row.displayName)},
          .skills = {skills.begin(), skills.end()},
          .attack = creature.attack};
}

// The order matters, since the index in the band decides each one's place beside the master.
// Creatures are sorted by type so that their places don't depend on the order in which the
// handlers add them.
std::vector<Follower> followersDue(Player& master) {
  std::vector<Follower> due;
  for (const p_hero& hero : master.kept<Heroes>().list)
    if (!hasFallen(master, hero)) due.push_back(heroFollower(master, hero));
  Retinue retinue;
  // Other features fill the retinue in their handlers, as addPet in casting.cpp does.
  happen(master, retinue);
  for (const p_hero& hero : retinue.lentHeroes) due.push_back(heroFollower(master, hero));
  std::ranges::sort(retinue.creatures, {}, &Retinue::Creature::typeId);
  for (const Retinue::Creature& creature : retinue.creatures)
    due.push_back(creatureFollower(master, creature));
  return due;
}

void showFollower(Map& map, const Follower& follower) {
  if (follower.kind == kHero) return map.tell(m_hero_enter_toc{follower.heroHere()});
  map.tell(m_monster_enter_toc{{follower.creatureHere()}});
}

void showChangedFollower(Map& map, const Follower& follower) {
  if (follower.kind == kHero)
    return map.tell(m_map_update_actor_mapinfo_role_toc{
        .actor_id = follower.id(), .actor_type = kHero, .role_info = follower.heroHere()});
  map.tell(m_map_update_actor_mapinfo_monster_toc{.actor_id = follower.creature.monsterid,
                                                  .monster_info = follower.creatureHere()});
}

void hideFollower(Player& master, const Follower& follower) {
  if (follower.kind != kHero) return master.map->tell(m_monster_quit_toc{follower.creature.monsterid});
  // Tells a hero who has fallen from one who merely leaves. Lent heroes are missing from this list
  // unless the master has them too, and count as leaving.
  const bool killed = std::ranges::any_of(master.kept<Heroes>().list, [&](const p_hero& hero) {
    return hero.base.hero_id == follower.id() && hasFallen(master, hero);
  });
  master.map->tell(m_hero_quit_toc{.type = killed, .hero_id = follower.id()});
}

// --- What they do ---

MapCell placeBeside(Player& master, std::size_t index) {
  const MapCell here = cellOf(master.role().pos.pos), offset = kPlaces[index % std::size(kPlaces)];
  const MapCell place{here.tx + offset.tx, here.ty + offset.ty};
  return master.map->ways.isWalkable(place.tx, place.ty) ? place : master.map->near(here, 1);
}

/// As long as the client needs for it.
double secondsOfStep(MapCell from, MapCell to, int speed) {
  // At speed 100 a step along a row takes 0.47 seconds, one along a column 0.63 and a slanting one
  // 0.51. The maximum keeps a speed of 0 from dividing by zero.
  const double atSpeedOne = from.ty == to.ty ? 47 : from.tx == to.tx ? 63 : 51;
  return atSpeedOne / std::max(speed, 1);
}

void walkToward(Player& master, Follower& follower, MapCell goal) {
  Map& map = *master.map;
  auto way = map.ways.findPath(follower.pos.tx, follower.pos.ty, goal.tx, goal.ty, false);
  // Without a way the follower waits a second, so that the search isn't repeated at every thought.
  if (way.empty()) {
    follower.busyUntil = map.server.now() + 1;
    return;
  }
  m_move_walk_path_toc walk{.roleid = follower.id()};
  follower.busyUntil = map.server.now() - kThought;  // the next leg is known before this one ends
  // The next cell stands at the back of the way. The follower counts as standing at the end of the
  // leg at once, while busyUntil covers the walk: three slanting steps at speed 100 keep him busy
  // for 1.53 - 0.1 = 1.43 seconds.
  for (int step = 0; step < kLongestLeg && !way.empty(); ++step, way.pop_back()) {
    follower.busyUntil += secondsOfStep(cellOf(follower.pos), way.back(), master.role().fight.move_speed);
    follower.pos = posOf(way.back());
    // The assignments inside the list leave the last cell in walk.tx and walk.ty, which the
    // message for creatures uses below.
    walk.walk_path.insert(walk.walk_path.end(), {walk.tx = follower.pos.tx, walk.ty = follower.pos.ty});
  }
  if (follower.kind == kHero) return map.tell(walk);
  map.tell(m_monster_walk_toc{.monsterid = follower.creature.monsterid, .point = {walk.tx, walk.ty}});
}

std::optional<Target> quarryOf(Player& master, const Band& band) {
  // Once the time is up there is no quarry at all, not even a monster that attacks the master. He
  // has to strike again for his followers to fight on.
  if (band.fightsUntil < master.server.now() || master.role().fight.hp <= 0) return {};
  const auto isNear = [&](const p_pos& pos) { return distance(pos, master.role().pos.pos) <= kBattlefield; };
  const auto quarry = targetOn(*master.map, band.quarryKind, band.quarry);
  if (quarry && isNear(quarry->pos) && whySpared(master, *quarry) == 0) return quarry;
  // If the named quarry is dead, far off or spared, a living monster that has the master as its
  // foe takes its place, as long as it is near him.
  for (const Monster& monster : master.map->monsters)
    if (monster.alive && monster.foe == master.id() && isNear(monster.info.pos))
      return targetOn(*master.map, kMonster, monster.info.monsterid);
  return {};
}

/// What a follower kills, his master has killed.
void followerStrikes(Player& master, Follower& follower, const Target& quarry) {
  Map& map = *master.map;
  const SkillVoRow& skill = follower.nextSkill();
  // A roll of 100 stays 100 per cent for the plain blow and becomes 150 for the others; the
  // highest, 115, becomes 172. The product below is taken in 64 bits, as a high attack times the
  // percentage could overflow an int.
  const int percent = map.roll(85, 115) * (skill.sid == follower.skills[0] ? 2 : 3) / 2;
  const auto power = static_cast<int>(std::int64_t{follower.attack} * percent / 100);
  const p_pos &from = follower.pos, &to = quarry.pos;
  // Counted only after the skill has been picked, because nextSkill depends on the count.
  ++follower.blows;
  // The next blow comes after 1.5 to 1.8 seconds, so that a band doesn't strike in step.
  follower.busyUntil = map.server.now() + kBetweenBlows + map.roll(0, 3) * kThought;
  const int damage = pierce(master, follower.attributes, quarry, power, /*percentOfMonsters=*/25).damage;
  map.tell(m_fight_attack_toc{.skillid = static_cast<std::int16_t>(skill.sid),
                              .src_id = follower.id(),
                              .src_type = follower.kind,
                              .src_tx = from.tx,
                              .src_ty = from.ty,
                              .dest_id = quarry.id,
                              .dest_type = quarry.kind,
                              .dest_tx = to.tx,
                              .dest_ty = to.ty,
                              .dir = direction(from, to),
                              .result = {land(master, quarry, damage)}});
  // Has to come last: the death may change or remove the band, and the follower with it, so
  // nothing may touch him afterwards.
  endIfSpent(master, quarry, skill.sid);
}

// One act of one follower, who must not be busy. Catching up comes before fighting, and fighting
// before walking back to the master.
void followerActs(Player& master, Band& band, std::size_t index) {
  Map& map = *master.map;
  Follower& follower = band.members[index];
  const int behind = distance(follower.pos, master.role().pos.pos);
  // Beyond 14 cells he doesn't walk but is put beside the master and shown anew.
  if (behind > kLost) {
    follower.pos = posOf(placeBeside(master, index));
    return showFollower(map, follower);
  }
  const auto quarry = follower.skills.empty() ? std::nullopt : quarryOf(master, band);
  if (!quarry) {
    // Between 1 and 3 cells away he stands still, so that he doesn't follow every step. On the
    // master's own cell he moves aside.
    if (behind > kLeash || behind == 0) walkToward(master, follower, placeBeside(master, index));
    return;
  }
  const int away = distance(follower.pos, quarry->pos);
  // On the quarry's own cell there is no direction to strike in, so he steps out first. The reach
  // is that of the skill whose turn it is and may differ from blow to blow.
  if (away > 0 && away <= follower.nextSkill().distance) return followerStrikes(master, follower, *quarry);
  // Each comes from a side of his own.
  const MapCell side = kPlaces[index % std::size(kPlaces)], middle = cellOf(quarry->pos);
  // The place beside the master is cut down to one cell: for index 0, (-2,1) becomes (-1,1), and a
  // quarry at (20,20) is approached at (19,21).
  const MapCell stand{middle.tx + std::clamp(side.tx, -1, 1), middle.ty + std::clamp(side.ty, -1, 1)};
  walkToward(master, follower, map.ways.isWalkable(stand.tx, stand.ty) ? stand : map.near(middle, 1));
}

void moveFollowers(Map& map) {
  Bands& bands = map.state<Bands>();
  // A kill may change the band, or send its master elsewhere.
  for (Player* master : std::vector(map.players))
    for (std::size_t index = 0; master->map == &map; ++index) {
      const auto band = bands.byMaster.find(master->id());
      if (band == bands.byMaster.end() || index >= band->second.members.size()) break;
      if (band->second.members[index].busyUntil <= map.server.now())
        followerActs(*master, band->second, index);
    }
  // The chain of timers stops with the last band; the next gatherFollowers that forms one starts
  // it again.
  bands.moving = !bands.byMaster.empty();
  if (bands.moving) map.after(kThought, moveFollowers);
}

bool wantsFollowersBack(Player& master) { return settingOf(master, SettingConstants::HERO_CHUCHAN) != 0; }

// Entering a map clears an earlier death there. A death itself hides nobody: it only notes the
// master, and the next gathering, at most about a second later, finds nobody due and sends the
// band away. Leaving takes the band out of the state first and then tells the map. Whoever arrives
// is given all bands with their current places.
const Answers followerRules = {
    whenEntered([](Player& master) {
      master.map->state<Bands>().alone.erase(master.id());
      gatherFollowers(master);
    }),
    everySecond(gatherFollowers),
    when([](Player& fallen, const Died& death) {
      Bands& bands = death.map.state<Bands>();
      if (!wantsFollowersBack(fallen)) bands.alone.insert(fallen.id());
      // He may be revived where he lies, and nobody has told them to strike him again.
      for (auto& [master, band] : bands.byMaster)
        if (band.quarryKind == kPlayer && band.quarry == fallen.id()) band.quarry = 0;
    }),
    whenLeaving([](Player& master) {
      master.map->state<Bands>().alone.erase(master.id());
      if (const auto band = master.map->state<Bands>().byMaster.extract(master.id()))
        for (const Follower& follower : band.mapped().members) hideFollower(master, follower);
    }),
    when([](Player&, Arriving& arriving) {
      for (const auto& [master, band] : arriving.map.state<Bands>().byMaster)
        for (const Follower& follower : band.members)
          follower.kind == kHero ? arriving.reply.heroes.push_back(follower.heroHere())
                                 : arriving.reply.monsters.push_back(follower.creatureHere());
    }),
};

}  // namespace

// Can be called at any time and as often as one likes: if nothing has changed, nothing is told.
// Companions of the server and players on no map have no followers.
void gatherFollowers(Player& master) {
  if (!master.map || master.isCompanion()) return;
  Map& map = *master.map;
  Bands& bands = map.state<Bands>();
  std::vector<Follower> due;
  // The setting is read again each time, so a master who turns it on after his death gets his
  // followers back without leaving the map.
  if (bands.alone.contains(master.id()) && wantsFollowersBack(master)) bands.alone.erase(master.id());
  if (!bands.alone.contains(master.id())) due = followersDue(master);
  // Keeps players without followers from getting an empty band, which would keep the timer
  // running.
  if (due.empty() && !bands.byMaster.contains(master.id())) return;

  std::vector<Follower>& members = bands.byMaster[master.id()].members;
  for (std::size_t index = 0; index < due.size(); ++index) {
    Follower& follower = due[index];
    const auto old = std::ranges::find_if(members, [&](auto& one) { return one.isSameAs(follower); });
    if (old == members.end()) {
      // A creature needs its id before it is shown, as clients are told of its steps and its end
      // by that id. Heroes bring their own.
      if (follower.kind != kHero) follower.creature.monsterid = map.newId();
      follower.pos = posOf(placeBeside(master, index));
      showFollower(map, follower);
      continue;
    }
    // The new record takes over what belongs to the one already on the map: id, place, turn of
    // skills and time of rest. Everything else, such as attack and skills, is fresh.
    follower.creature.monsterid = old->creature.monsterid;
    follower.pos = old->pos;
    follower.blows = old->blows;
    follower.busyUntil = old->busyUntil;
    old->hero.hp = follower.hero.hp;  // wounds and mending are told as they happen
    // Compares heroes as the bytes that would be sent, so a change in any field of the message
    // counts, except health, which has just been made equal. Of a creature only the speed is
    // compared.
    if (encode(m_hero_enter_toc{follower.hero}) != encode(m_hero_enter_toc{old->hero}) ||
        follower.creature.move_speed != old->creature.move_speed)
      showChangedFollower(map, follower);
    // Taking out each match leaves in the old band those who are no longer due. The line after the
    // loop swaps in the new band and hides them.
    members.erase(old);
  }
  for (const Follower& gone : std::exchange(members, std::move(due))) hideFollower(master, gone);
  // Starts the timer only if none is waiting; otherwise each gathering would add another chain of
  // calls.
  if (!std::exchange(bands.moving, true)) map.after(kThought, moveFollowers);
}

// The master must be on a map. Gives nothing when the id isn't in his own band, even if it follows
// somebody else there.
std::optional<p_pos> placeOfFollower(Player& master, double id) {
  const auto& bands = master.map->state<Bands>().byMaster;
  if (const auto band = bands.find(master.id()); band != bands.end())
    for (const Follower& follower : band->second.members)
      if (follower.id() == id) return follower.pos;
  return {};
}

// Each call renews the five seconds, so the band fights on while its master keeps hitting. It
// creates no band for a master who has none.
void setFollowersOn(Player& master, const Target& target) {
  auto& bands = master.map->state<Bands>().byMaster;
  if (const auto band = bands.find(master.id()); band != bands.end()) {
    band->second.quarryKind = target.kind;
    band->second.quarry = target.id;
    band->second.fightsUntil = master.server.now() + kZeal;
  }
}

}  // namespace practice
