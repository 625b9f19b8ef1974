// A player casts a skill: what it costs, whom it hits, and what else it does.
#include "gamecore/common/item_kinds.h"
#include "gamecore/config/tables/fuwen_taozhuang.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/proto/role2.h"
#include "practice/characters/revival.h"
#include "practice/fight.h"
#include "practice/pvp/pk.h"
#include "practice/rules.h"
#include "practice/skills/followers.h"
#include "practice/skills/hero_health.h"
#include "practice/skills/lasting.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

constexpr int kInSafeArea = 19402, kNoMana = 19405, kNoRage = 19406, kProtected = 19412;
constexpr int kCoolingDown = 428010, kNotLearned = 428011;
constexpr std::uint8_t kPlainHit = 0, kDodge = 1, kHeal = 4, kPushed = 8, kHardHit = 32;  // result types
constexpr int kCharge = 104, kRoar = 105, kSweep = 103, kShield = 202, kFire = 204, kRepel = 205,
              kSummon = 302, kAura = 304, kPoison = 305, kGroupHeal = 306, kDrain = 307;
constexpr int kReach = 2;  // a target may have walked on since the client looked
constexpr int kMostTargets = 5, kFullRage = 100, kRageOfABlow = 5;
constexpr int kQuickCooldown = 1000;  // milliseconds; a shorter one is left to the client's common cooldown

struct Rage {
  int points = 0;
};

/// It stays until the player logs out.
struct SummonedPet {
  bool follows = false;
};

/// The pet grows with the skill.
void addPet(Player& player, Retinue& retinue) {
  constexpr int kFirstPet = 953000001, kLevelsOfAShape = 30, kShapes = 3;
  const int level = skillLevel(player, kSummon);
  if (!player.kept<SummonedPet>().follows || level == 0) return;
  retinue.creatures.push_back({kFirstPet + std::min(level / kLevelsOfAShape, kShapes - 1),
                               static_cast<int>(player.role().fight.min_attack * (1 + level / 100.0))});
}

void setRage(Player& player, int points) {
  points = std::clamp(points, 0, kFullRage);
  if (std::exchange(player.kept<Rage>().points, points) != points)
    player.send(
        m_role2_fight_change_toc{.roleid = player.id(), .changes = {{1, static_cast<double>(points)}}});
}

class Cast {
 public:
  Cast(Player& player, const m_fight_attack_tos& ask)
      : player_(player),
        map_(*player.map),
        ask_(ask),
        monster_(ask.dest_type == kMonster ? map_.monster(ask.dest_id) : nullptr),
        foe_(ask.dest_type == kPlayer && ask.dest_id != player.id() ? map_.find(ask.dest_id) : nullptr),
        master_(ask.dest_type == kHero ? masterOf(ask.dest_id) : nullptr),
        here_(player.role().pos.pos),
        aim_(monster_  ? monster_->info.pos
             : foe_    ? foe_->role().pos.pos
             : master_ ? *placeOfFollower(*master_, ask.dest_id)
                       : p_pos{ask.tx, ask.ty, 0}) {}

  void run() {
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
    charge();
    const std::vector<Monster*> hit = victims();
    for (Monster* monster : hit) strike(*monster);
    if (foe_ && skill_->sid != kGroupHeal) strike(*foe_);
    if (master_)
      if (const auto result = strikeHero(*master_, ask_.dest_id, power())) results_.push_back(*result);
    if (skill_->sid == kAura || skill_->sid == kGroupHeal || (skill_->sid == kDrain && !results_.empty()))
      heal(power() / 2 + 1);
    tell();
    leaveBehind();
    if (!hit.empty() || foe_) setRage(player_, player_.kept<Rage>().points + kRageOfABlow);
    if (!hit.empty()) setFollowersOn(player_, *hit.front());
    for (Monster* monster : hit) killIfSpent(map_, *monster, player_, skill_->sid);
    if (master_) dropSpentHeroes(*master_);
    if (!foe_ || foe_->role().fight.hp > 0) return;
    countPlayerKill(player_, *foe_);
    killPlayer(*foe_, Killer::player, player_.name());
  }

 private:
  /// Of another player's hero.
  Player* masterOf(double heroId) const {
    const auto master = std::ranges::find_if(
        map_.players, [&](Player* one) { return one != &player_ && placeOfFollower(*one, heroId); });
    return master == map_.players.end() ? nullptr : *master;
  }

  double nowInMs() const { return player_.server.now() * 1000; }

  double& lastUse() {
    auto& uses = skillsOf(player_).skill_time;
    const auto use = std::ranges::find(uses, skill_->sid, &p_skill_time::skill_id);
    return (use == uses.end() ? uses.emplace_back(p_skill_time{skill_->sid, 0}) : *use).last_use_time;
  }

  void check() {
    level_ = skillLevel(player_, ask_.skillid);
    skill_ = &found(gameconfig::skillVO[ask_.skillid], kNotLearned);
    cost_ = &found(gameconfig::skillLevelVO(ask_.skillid, level_), kNotLearned);
    require(level_ > 0 && skill_->skill_model == 1, kNotLearned);
    // Without a code: the client looks where its target stands and tries again.
    const bool named = ask_.dest_id != 0 && (ask_.dest_type != kPlayer || ask_.dest_id != player_.id());
    require(!named || monster_ || master_ || (foe_ && foe_->role().fight.hp > 0), 0);
    require(distance(here_, aim_) <= skill_->distance + kReach, 0);
    require(!monster_ || (!isGathered(*monster_) && monster_->info.roleid != player_.id() &&
                          monster_->info.battle_team != kPlayersCamp),
            kProtected);
    if (Player* other = foe_ ? foe_ : master_; other && skill_->sid != kGroupHeal) {
      require(!map_.cells.isSomeArea(aim_.tx, aim_.ty, MapArea::safe), kInSafeArea);
      // A client strikes at a hero again and again, and would show each refusal.
      const int spared = whySpared(player_, *other);
      require(spared == 0, foe_ ? spared : 0);
    }
    require(cost_->cd < kQuickCooldown || nowInMs() - lastUse() >= cost_->cd - 200, kCoolingDown);
    require(player_.role().fight.mp >= cost_->cost_mp, kNoMana);
    require(player_.kept<Rage>().points >= skill_->nuqi, kNoRage);
  }

  void charge() {
    lastUse() = nowInMs();
    if (cost_->cost_mp > 0) setAttribute(player_, Change::mp, player_.role().fight.mp - cost_->cost_mp);
    setRage(player_, player_.kept<Rage>().points - skill_->nuqi);
  }

  bool isCombined() const { return skill_->sid == 8001 + player_.category() * 100; }

  /// What the sets of worn runes add to the damage of the combined skill.
  int withRunes(int damage, int FuwenTaozhuangRow::*percent) const {
    int bonus = 0;
    for (const FuwenTaozhuangRow& set : gameconfig::fuwen_taozhuang) {
      const auto counts = [&](const p_goods& piece) {
        return itemKind::isFuwenEquip(piece.loadposition) &&
               found(gameconfig::itemVO[piece.typeid_]).reserveField >= set.suit_level;
      };
      if (std::ranges::count_if(worn(player_), counts) >= set.count) bonus = std::max(bonus, set.*percent);
    }
    return isCombined() ? damage + damage / 100 * bonus : damage;
  }

  bool isInArea(const p_pos& pos) const {
    if (isCombined()) return distance(aim_, pos) <= 2;
    if (skill_->sid == kRoar || skill_->sid == kRepel) return distance(here_, pos) <= 2;
    if (skill_->sid == kSweep || skill_->target_effect_area == 4) return distance(aim_, pos) <= 1;
    const bool line = skill_->target_effect_area > 4;
    return line && distance(here_, pos) <= skill_->distance &&
           direction(here_, pos) == direction(here_, aim_);
  }

  std::vector<Monster*> victims() const {
    std::vector<Monster*> hit;
    if (skill_->sid == kGroupHeal) return hit;
    if (monster_) hit.push_back(monster_);
    for (Monster& other : map_.monsters)
      if (skill_->distance > 0 && hit.size() < kMostTargets && &other != monster_ && other.alive &&
          isFoe(other) && isInArea(other.info.pos))
        hit.push_back(&other);
    return hit;
  }

  /// Skills that take longer to cool down hit harder, and so do higher levels.
  int power() const {
    const p_role_fight& fight = player_.role().fight;
    const double factor = 1 + std::min(cost_->cd, 10'000) / 10'000.0 + (level_ - 1) / 100.0;
    return static_cast<int>(map_.roll(fight.min_attack, fight.max_attack) * factor * (isCombined() ? 3 : 1));
  }

  void strike(Monster& monster) {
    const int luck = map_.roll(1, 100);
    // The target of a class's first skill never dodges, so that a fight always goes on.
    if (luck <= 6 && skill_->sid % 100 != 1) return results_.push_back(wound(monster, player_, 0, kDodge));
    const bool hard = luck > 90;
    const int force = withRunes(power(), &FuwenTaozhuangRow::monster_damage_rate);
    const int damage = std::max(force - monster.row->max_defence / 2, 1) * (hard ? 2 : 1);
    results_.push_back(wound(monster, player_, damage, hard ? kHardHit : kPlainHit));
    results_.back().crit_multiple = hard ? 2 : 1;
    if ((skill_->sid == kCharge || skill_->sid == kRepel) && monster.info.hp > 0) push(monster);
  }

  void push(Monster& monster) {
    p_pos& pos = monster.info.pos;
    const MapCell to{pos.tx + std::clamp(pos.tx - here_.tx, -1, 1),
                     pos.ty + std::clamp(pos.ty - here_.ty, -1, 1)};
    if (monster.row->bossType || !map_.ways.isWalkable(to.tx, to.ty)) return;
    pos = posOf(to);
    results_.push_back({results_.back().dest_id, kMonster, pos.tx, pos.ty, monster.info.hp, 0, kPushed});
  }

  void strike(Player& foe) {
    p_role_fight& fight = foe.role().fight;
    const int force = withRunes(power(), &FuwenTaozhuangRow::role_damage_rate);
    const int damage = std::max(force - fight.max_phy_defence / 2, 1);
    fight.hp = std::max(fight.hp - damage, 0);
    report(foe, kPlainHit, damage);
  }

  void heal(int amount) {
    p_role_fight& fight = player_.role().fight;
    amount = std::min(amount, fight.max_hp - fight.hp);
    fight.hp += amount;
    report(player_, kHeal, amount);
  }

  void report(Player& whom, std::uint8_t resultType, int value) {
    const p_role& role = whom.role();
    results_.push_back({whom.id(), kPlayer, role.pos.pos.tx, role.pos.pos.ty,
                        static_cast<double>(role.fight.hp), static_cast<double>(role.fight.neigong),
                        resultType, static_cast<double>(value)});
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
    map_.tell(blow, &player_);
    blow.return_self = true;
    player_.send(blow);
  }

  void leaveBehind() {
    if (skill_->sid == kShield) giveBuff(player_, 20200, kShieldBuff, 60);
    if (skill_->sid == kSummon) {
      player_.kept<SummonedPet>().follows = true;
      gatherFollowers(player_);
    }
    if (skill_->sid == kAura) giveBuff(player_, 30400, 201, 60);
    if (skill_->sid == kFire) layFireWall(map_, player_, cellOf(aim_), power() / 5 + 1);
    if (skill_->sid == kPoison && monster_) poison(map_, *monster_, player_, power() / 5 + 1);
  }

  Player& player_;
  Map& map_;
  const m_fight_attack_tos& ask_;
  Monster* monster_;
  Player* foe_;
  Player* master_;  // whose hero is the target
  const p_pos here_, aim_;
  const SkillVoRow* skill_ = nullptr;
  const SkillLevelVoRow* cost_ = nullptr;
  int level_ = 0;
  std::vector<p_attack_result> results_;
};

const Answers casts = {
    on([](Player& player, const m_fight_attack_tos& ask) {
      if (player.map && player.role().fight.hp > 0) Cast(player, ask).run();
    }),
    when(addPet),
    whenLoggedIn([](Player& player) { player.kept<Rage>() = {}; }),
    whenLoggingOut([](Player& player) { player.kept<SummonedPet>() = {}; }),
};

}  // namespace
}  // namespace practice
