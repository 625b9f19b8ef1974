// What a blow weighs, and what is learned by killing monsters. Who strikes whom, and who dies of it, stands
// in skills/targets.h, and what each skill does in skills/casting.cpp.
#pragma once
#include "gamecore/proto/fight.h"
#include "practice/world.h"

namespace practice {

constexpr std::uint8_t kPlayer = 1, kMonster = 2;  // kinds of fighters
constexpr std::uint8_t kPlayersCamp = 1, kOtherCamp = 2;
constexpr int kShieldBuff = 20200;  // lets a third of a blow through
// What a blow did.
constexpr std::uint8_t kPlainHit = 0, kDodge = 1, kLoss = 2, kHeal = 4, kPushed = 8, kHardHit = 32;

/// Event of a player: he has hurt a monster.
struct Wounded {
  Monster& monster;
  int damage = 0;
};

/// Event of a player: what he gains by killing monsters, or by farming while he is away.
struct Learning {
  enum class Where { outside, idleFarm, absent } where = Where::outside;
  double percent = 0;  // features add by how much it is more
  double coins = 0;    // the same for the coins that monsters drop
};
Learning::Where placeOf(const Map&);
Learning learningAt(Player&, Learning::Where);
double withBonuses(Player&, double experience, Learning::Where);

// A blow is weighed by the attributes of both sides. Monsters have none: `{}`.
int rollAttack(Map&, const p_role_fight& by);
bool misses(Map&, const p_role_fight& by, const p_role_fight& at);
struct Blow {
  int damage = 0;
  std::uint8_t resultType = kPlainHit;
};
/// `force` has passed the defence.
Blow weigh(Map&, const p_role_fight& by, const p_role_fight& at, int force, bool betweenPlayers = false);
/// What a blow with all attributes does on average, before the armour.
double averageBlow(const p_role_fight&);
/// How much damage a player in full health stands: inner power bears a third for as long as it lasts.
double staminaOf(const p_role_fight&);

bool isGathered(const Monster&);
/// Where there are camps.
bool isOfCampOf(const Monster&, Player&);
/// False for what is gathered, escorted, summoned or of his camp.
bool isFoe(const Monster&, Player& of);

/// Takes the monster's health and makes it angry. The caller tells the result, and then calls `killIfSpent`.
p_attack_result wound(Monster&, Player& by, int damage, std::uint8_t resultType);
double experienceOf(const Monster&);

}  // namespace practice
