// A player casts a skill: what it costs, whom it hits, and what else it does.
#include "gamecore/common/item_kinds.h"
#include "gamecore/config/tables/fuwen_taozhuang.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/proto/role2.h"
#include "practice/buffs.h"
#include "practice/fight.h"
#include "practice/rules.h"
#include "practice/skills/followers.h"
#include "practice/skills/innate.h"
#include "practice/skills/lasting.h"
#include "practice/skills/skill.h"
#include "practice/skills/targets.h"
#include "practice/social/teams.h"

namespace practice {
namespace {

constexpr int kNoMana = 19405, kNoRage = 19406;
constexpr int kCoolingDown = 428010, kNotLearned = 428011;
// Results of special rings and of a purgatory set, beside those of blows.
constexpr std::uint8_t kCured = 34, kParalysed = 35, kWideAwake = 36, kSecondBlow = 37;
// These are compared with the sid of the skill's row. Most of them have a branch of their own in
// Cast, which decides the area, the effect on a target or what stays behind.
constexpr int kCharge = 104, kRoar = 105, kSweep = 103, kShield = 202, kFire = 204, kRepel = 205,
              kSummon = 302, kAura = 304, kPoison = 305, kGroupHeal = 306, kDrain = 307;
constexpr int kThunderbolt = 201, kLightning = 206;
constexpr int kAuraBuff = 30400, kStealthSeconds = 6;
constexpr int kReach = 2;  // a target may have walked on since the client looked
constexpr int kReachOfHealing = 4;
// Rage is earned once per cast that finds a target, not per target: without runes, twenty such
// casts fill it from 0 to 100.
constexpr int kMostTargets = 5, kFullRage = 100, kRageOfABlow = 5;
constexpr int kQuickCooldown = 1000;  // milliseconds; a shorter one is left to the client's common cooldown

struct Rage {
  double points = 0;
};

/// Once summoned it follows for good, as heroes do, also after a lost line.
struct SummonedPet {
  bool follows = false;
};

/// The pet grows with the skill.
void addPet(Player& player, Retinue& retinue) {
  constexpr int kFirstPet = 953000001, kLevelsOfAShape = 30, kShapes = 3;
  const int level = skillLevel(player, kSummon);
  if (!player.kept<SummonedPet>().follows || level == 0) return;
  const double bond = skillLevel(player, InnateSkill::bond) > 0 ? 1.3 : 1;
  // Levels up to 29 give the first shape, 30 to 59 the second and 60 upwards the third, where the
  // minimum stops the count. With a least attack of 1000, level 50 and the bond, the pet's attack
  // is 1000 * 1.3 * 1.5 = 1950.
  retinue.creatures.push_back(
      {kFirstPet + std::min(level / kLevelsOfAShape, kShapes - 1),
       static_cast<int>(player.role().fight.min_attack * bond * (1 + level / 100.0))});
}

// Keeps the points between 0 and 100 and tells the client only if they changed. Fractions are kept
// but not shown: 5.5 points are told as 5.
void setRage(Player& player, double points) {
  points = std::clamp<double>(points, 0, kFullRage);
  if (std::exchange(player.kept<Rage>().points, points) != points)
    player.send(m_role2_fight_change_toc{.roleid = player.id(), .changes = {{1, std::floor(points)}}});
}

/// What the sets of worn runes add, in per cent.
int bonusOfRunes(Player& player, int FuwenTaozhuangRow::*percent) {
  int bonus = 0;
  // A piece counts for every set whose suit_level it reaches, so high pieces also complete lower
  // sets. Completed sets don't add up; the best one counts: 10 and 20 per cent give 20.
  for (const FuwenTaozhuangRow& set : gameconfig::fuwen_taozhuang) {
    const auto counts = [&](const p_goods& piece) {
      return itemKind::isFuwenEquip(piece.loadposition) &&
             found(gameconfig::itemVO[piece.typeid_]).reserveField >= set.suit_level;
    };
    if (std::ranges::count_if(worn(player), counts) >= set.count) bonus = std::max(bonus, set.*percent);
  }
  return bonus;
}

// One cast from the request to its effects, used for a single run. The fields are initialised in
// the order of their declaration, and that order matters: named_ needs map_ and namesAnother_, and
// aim_ needs named_. The request is held by reference and has to outlive the object.
class Cast {
 public:
  // A request that names nobody, or the caster himself, aims at the cell it gives. If it names
  // another who is found, the aim is where that one stands now, whatever cell the client sent. If
  // he isn't found, named_ stays empty while namesAnother_ is true, and check refuses.
  Cast(Player& player, const m_fight_attack_tos& ask)
      : player_(player),
        map_(*player.map),
        ask_(ask),
        namesAnother_(ask.dest_id != 0 && (ask.dest_type != kPlayer || ask.dest_id != player.id())),
        named_(namesAnother_ ? targetOn(map_, ask.dest_type, ask.dest_id) : std::nullopt),
        here_(player.role().pos.pos),
        aim_(named_ ? named_->pos : p_pos{ask.tx, ask.ty, 0}) {}

  void run() {
    // All demands are checked before anything is spent, so a refused cast costs neither mana nor
    // rage. The rows may not have been found yet when a refusal arrives, so the answer uses only
    // the request, the aim and the code.
    try {
      check();
    } catch (const Refusal& refusal) {
      return player_.send(m_fight_error_toc{.skillid = ask_.skillid,
                                            .target_type = ask_.dest_type,
                                            .target_id = ask_.dest_id,
                                            .target_tx = aim_.tx,
                                            .target_ty = aim_.ty,
                                            .reason_code = refusal.code});
    }
    // Paid before the victims are sought: a cast at an empty cell costs as much as one that hits.
    charge();
    // The victims are chosen before the first blow, so a monster that is pushed away during the
    // cast doesn't change who else is struck.
    const std::vector<Target> hit = victims();
    for (const Target& target : hit) strike(target);
    // The caster drinks only if some blow left a result. The amount is a fresh roll: a power of
    // 100 heals 51.
    if (skill_->sid == kDrain && !results_.empty()) heal(player_, power() / 2 + 1);
    // victims returns nobody for this skill, so it earns no rage and sets no followers on anyone.
    if (skill_->sid == kGroupHeal)
      for (Player* friendly : companyOf(player_))
        if (friendly->role().fight.hp > 0 && distance(here_, friendly->role().pos.pos) <= kReachOfHealing)
          heal(*friendly, power() / 2 + 1);
    // A client reads no further than the first of these.
    results_.insert(results_.end(), states_.begin(), states_.end());
    // The cast is told before leaveBehind, which may move the caster elsewhere or call up a pet,
    // so clients see the cause before the effect.
    tell();
    leaveBehind();
    // These follow once per cast, however many were struck, and a dodged blow counts as well. With
    // runes that add 20 per cent the cast earns 6 points of rage instead of 5.
    if (!hit.empty()) {
      const int faster = bonusOfRunes(player_, &FuwenTaozhuangRow::nuqi_recover_rate);
      setRage(player_, player_.kept<Rage>().points + kRageOfABlow * (1 + faster / 100.0));
      endBuff(player_, InnateSkill::stealth);
      if (strikesNow(player_, InnateSkill::frenzy, 5)) goIntoFrenzy(player_);
      setFollowersOn(player_, hit.front());
    }
    // Deaths are settled in a loop of their own, after the blows have been told and the followers
    // set on the first target, because settling one may take the player off this map.
    for (const Target& target : hit) {
      if (player_.map != &map_) return;  // the first death may have ended the fight
      endIfSpent(player_, target, skill_->sid);
    }
  }

 private:
  double nowInMs() const { return player_.server.now() * 1000; }

  // Gives a reference into the kept list, so charge can assign to it. A skill that was never used
  // gets an entry with time 0, which lies far enough back for a first cast. The reference is to be
  // used at once, as a later new entry may move the list.
  double& lastUse() {
    auto& uses = skillsOf(player_).skill_time;
    const auto use = std::ranges::find(uses, skill_->sid, &p_skill_time::skill_id);
    return (use == uses.end() ? uses.emplace_back(p_skill_time{skill_->sid, 0}) : *use).last_use_time;
  }

  // Fills level_, skill_ and cost_, on which all later steps rely, so it has to run first. The
  // first demand that fails decides the code that the client gets.
  void check() {
    level_ = skillLevel(player_, ask_.skillid);
    skill_ = &found(gameconfig::skillVO[ask_.skillid], kNotLearned);
    cost_ = &found(gameconfig::skillLevelVO(ask_.skillid, level_), kNotLearned);
    require(level_ > 0 && skill_->skill_model == 1, kNotLearned);
    require(!isHeld(player_), 0);
    // Without a code: the client looks where its target stands and tries again.
    require(named_ || !namesAnother_, 0);
    require(distance(here_, aim_) <= skill_->distance + kReach, 0);
    // A group heal strikes nobody, so it isn't asked whether the named one may be attacked. The
    // demand for reach above still holds for it.
    if (named_ && skill_->sid != kGroupHeal) {
      const int spared = whySpared(player_, *named_);
      // A client strikes at a hero again and again, and would show each refusal.
      require(spared == 0, named_->kind == kHero ? 0 : spared);
    }
    // Cooldowns of a second or more are enforced with 200 milliseconds of grace: a skill of 5000
    // may be cast again after 4800. One of 800 isn't checked here at all.
    require(cost_->cd < kQuickCooldown || nowInMs() - lastUse() >= cost_->cd - 200, kCoolingDown);
    require(player_.role().fight.mp >= cost_->cost_mp, kNoMana);
    require(player_.kept<Rage>().points >= skill_->nuqi, kNoRage);
  }

  // Relies on check, which has made sure that there is enough mana and rage for both subtractions.
  void charge() {
    lastUse() = nowInMs();
    if (cost_->cost_mp > 0) setAttribute(player_, Change::mp, player_.role().fight.mp - cost_->cost_mp);
    setRage(player_, player_.kept<Rage>().points - skill_->nuqi);
  }

  // Each class has one such skill: category 1 has 8101, category 2 has 8201.
  bool isCombined() const { return skill_->sid == 8001 + player_.category() * 100; }

  int withRunes(int damage, int FuwenTaozhuangRow::*percent) const {
    // The division comes first, in whole numbers, so only full hundreds earn the bonus: 1050 with
    // 20 per cent becomes 1050 + 10 * 20 = 1250.
    return isCombined() ? damage + damage / 100 * bonusOfRunes(player_, percent) : damage;
  }

  // The first rule that fits decides. Combined skills reach two cells around the aim, roar and
  // repel two cells around the caster, a sweep or area 4 one cell around the aim. Areas above 4
  // are a line from the caster through the aim, as long as the skill's distance. For any other
  // skill nothing is in the area, and only the named target is struck.
  bool isInArea(const p_pos& pos) const {
    if (isCombined()) return distance(aim_, pos) <= 2;
    if (skill_->sid == kRoar || skill_->sid == kRepel) return distance(here_, pos) <= 2;
    if (skill_->sid == kSweep || skill_->target_effect_area == 4) return distance(aim_, pos) <= 1;
    const bool line = skill_->target_effect_area > 4;
    return line && distance(here_, pos) <= skill_->distance &&
           direction(here_, pos) == direction(here_, aim_);
  }

  /// The named one first.
  std::vector<Target> victims() const {
    if (skill_->sid == kGroupHeal) return {};
    // The named target takes one of the five places, which leaves four for others in the area. It
    // is left out of the search by id and kind together, so that it isn't struck twice. A skill
    // without distance stays with the named one.
    std::vector<Target> hit;
    if (named_) hit.push_back(*named_);
    if (skill_->distance == 0) return hit;
    for (const Target& other : targetsWhere(player_, [this](const p_pos& pos) { return isInArea(pos); }))
      if (hit.size() < kMostTargets && (!named_ || other.id != named_->id || other.kind != named_->kind))
        hit.push_back(other);
    return hit;
  }

  /// Skills that take longer to cool down hit harder, and so do higher levels.
  int power() const {
    // A cooldown of 5 seconds at level 11 gives 1 + 0.5 + 0.1 = 1.6; cooldowns above 10 seconds
    // count as 10. The attack is rolled on each call, so every victim and every side effect gets a
    // roll of its own.
    const double factor = 1 + std::min(cost_->cd, 10'000) / 10'000.0 + (level_ - 1) / 100.0;
    const double inAura = hasBuff(player_, kAuraBuff) ? 1.2 : 1;
    return static_cast<int>(rollAttack(map_, player_.role().fight) * factor * inAura *
                            (isCombined() ? 3 : 1));
  }

  void strike(const Target& target) {
    if (target.monster) return strikeMonster(target);
    if (target.kind == kPlayer) return strikePlayer(target);
    // What is left here is neither a monster nor a player, such as a hero. It can't dodge, and a
    // result without a target id isn't told.
    const Blow blow = pierce(player_, player_.role().fight, target, power());
    const p_attack_result result = land(player_, target, blow.damage);
    if (result.dest_id != 0) results_.push_back(result);
  }

  void strikeMonster(const Target& target) {
    Monster& monster = *target.monster;
    const p_role_fight& mine = player_.role().fight;
    // The target of a class's first skill never dodges, so that a fight always goes on.
    if (skill_->sid % 100 != 1 && misses(map_, mine, {}))
      return results_.push_back(land(player_, target, 0, kDodge));
    const int force = withRunes(power(), &FuwenTaozhuangRow::monster_damage_rate);
    const Blow blow = pierce(player_, mine, target, force);
    results_.push_back(land(player_, target, blow.damage, blow.resultType));
    results_.back().crit_multiple = blow.resultType == kHardHit ? 2 : 1;
    // The push has to follow the blow directly, because it takes the target's id from the last
    // result. It also has to come before the second blow adds another.
    if ((skill_->sid == kCharge || skill_->sid == kRepel) && monster.info.hp > 0) push(monster);
    // The second blow repeats the damage of the first without rolling again.
    if (strikesNow(player_, InnateSkill::secondBlow, 10))
      results_.push_back(land(player_, target, blow.damage, kSecondBlow));
    if (monster.info.hp <= 0) return;
    if (skill_->sid == kRoar) hold(map_, monster, kTerror);
    if (skill_->sid == kRepel) hold(map_, monster, kChill);
    if (paralyses() && hold(map_, monster, kParalysis))
      states_.push_back({static_cast<double>(monster.info.monsterid), kMonster, monster.info.pos.tx,
                         monster.info.pos.ty, monster.info.hp, 0, kParalysed});
  }

  /// By the ring, or by a thunder spell.
  bool paralyses() const {
    const bool thunder = skill_->sid == kThunderbolt || skill_->sid == kLightning;
    return strikesNow(player_, InnateSkill::paralysis, 6) ||
           (thunder && strikesNow(player_, InnateSkill::aftershock, 10));
  }

  // Moves the monster one cell away from the caster: from (12,10) to (13,10) when he stands at
  // (10,10). Bosses stay where they are, and so does a monster with no walkable cell behind it.
  // The position is changed through a reference, so the later steps of the cast see the new place.
  void push(Monster& monster) {
    p_pos& pos = monster.info.pos;
    const MapCell to{pos.tx + std::clamp(pos.tx - here_.tx, -1, 1),
                     pos.ty + std::clamp(pos.ty - here_.ty, -1, 1)};
    if (monster.row->bossType || !map_.ways.isWalkable(to.tx, to.ty)) return;
    pos = posOf(to);
    results_.push_back({results_.back().dest_id, kMonster, pos.tx, pos.ty, monster.info.hp, 0, kPushed});
  }

  void strikePlayer(const Target& target) {
    Player& foe = *target.player;
    // Both are references: the check of theirs.hp further down sees what the blows have left.
    const p_role_fight &mine = player_.role().fight, &theirs = foe.role().fight;
    if (skill_->sid % 100 != 1 && misses(map_, mine, theirs))
      return results_.push_back(resultFor(foe, kDodge, 0));
    const int force = withRunes(power(), &FuwenTaozhuangRow::role_damage_rate);
    const Blow blow = pierce(player_, mine, target, force);
    results_.push_back(land(player_, target, blow.damage, blow.resultType));
    if (strikesNow(player_, InnateSkill::secondBlow, 10))
      results_.push_back(land(player_, target, blow.damage, kSecondBlow));
    if (theirs.hp <= 0) return;
    if (skill_->sid == kRoar) giveBuff(foe, kTerror);
    if (skill_->sid == kRepel) giveBuff(foe, kChill);
    // Poison takes a fifth of the blow plus 1, so that a weak blow still poisons: 100 gives 21. An
    // antidote prevents it, and the client is told so among the states.
    if (skill_->sid == kPoison) {
      const bool immune = skillLevel(foe, InnateSkill::antidote) > 0;
      immune ? states_.push_back(resultFor(foe, kCured, 0)) : practice::poison(foe, blow.damage / 5 + 1);
    }
    if (!paralyses()) return;
    // Resistance is tried only once the paralysis has struck, and either outcome is told.
    const bool resists = strikesNow(foe, InnateSkill::clearMind, 40);
    if (!resists) giveBuff(foe, kParalysis);
    states_.push_back(resultFor(foe, resists ? kWideAwake : kParalysed, 0));
  }

  void heal(Player& friendly, int amount) {
    p_role_fight& fight = friendly.role().fight;
    // No more than the missing health is restored: at 980 of 1000, a heal of 51 gives 20. The
    // result carries that smaller number, which is 0 for somebody in full health.
    amount = std::min(amount, fight.max_hp - fight.hp);
    fight.hp += amount;
    results_.push_back(resultFor(friendly, kHeal, amount));
  }

  void tell() {
    m_fight_attack_toc blow{.skillid = ask_.skillid,
                            .src_id = player_.id(),
                            .src_type = kPlayer,
                            .src_tx = here_.tx,
                            .src_ty = here_.ty,
                            .dest_id = ask_.dest_id,
                            .dest_type = ask_.dest_type,
                            .dest_tx = aim_.tx,
                            .dest_ty = aim_.ty,
                            .dir = distance(here_, aim_) == 0 ? here_.dir : direction(here_, aim_),
                            .result = results_};
    // The caster gets a copy of his own with return_self set, so he is handed to the map's tell
    // separately. If he aims at his own cell there is no direction to work out, and he keeps the
    // one he faces.
    map_.tell(blow, &player_);
    blow.return_self = true;
    player_.send(blow);
  }

  // Effects that need no victim, so they also happen when nobody was hit.
  void leaveBehind() {
    if (skill_->sid == kShield) giveBuff(player_, kShieldBuff);
    if (skill_->sid == kSummon) {
      // The flag has to be set before the followers are gathered: gathering raises the event in
      // which addPet looks at it.
      player_.kept<SummonedPet>().follows = true;
      gatherFollowers(player_);
    }
    if (skill_->sid == kAura) giveBuff(player_, kAuraBuff);
    if (skill_->sid == InnateSkill::teleport) jumpTo(player_, map_.near(cellOf(here_), 60));
    // Whole seconds that grow with the level: 6 at level 1, 6 * 3 / 2 = 9 at level 2.
    if (skill_->sid == InnateSkill::stealth)
      giveBuff(player_, InnateSkill::stealth, kStealthSeconds * (1 + level_) / 2);
    if (skill_->sid == kFire) layFireWall(map_, player_, cellOf(aim_), power() / 5 + 1);
    // Only the named monster is poisoned here. Players get theirs in strikePlayer, where the
    // damage of the blow is known.
    if (skill_->sid == kPoison && named_ && named_->monster)
      poison(map_, *named_->monster, player_, power() / 5 + 1);
  }

  Player& player_;
  Map& map_;
  const m_fight_attack_tos& ask_;
  const bool namesAnother_;
  const std::optional<Target> named_;
  const p_pos here_, aim_;
  const SkillVoRow* skill_ = nullptr;
  const SkillLevelVoRow* cost_ = nullptr;
  int level_ = 0;
  std::vector<p_attack_result> results_, states_;
};

const Answers casts = {
    on([](Player& player, const m_fight_attack_tos& ask) {
      // A request from somebody dead or on no map is dropped without an answer. Past this point
      // Cast can rely on a map.
      if (player.map && player.role().fight.hp > 0) Cast(player, ask).run();
    }),
    when(addPet),
    whenLoggedIn([](Player& player) { player.kept<Rage>() = {}; }),
};

}  // namespace
}  // namespace practice
