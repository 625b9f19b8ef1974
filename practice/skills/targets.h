// Whom a player's blows reach and whom he may strike: monsters, other players and their heroes. What he
// casts, the fire that he lays and those who fight for him all ask here. Also the blows of monsters, and what
// becomes of whoever has no health left.
#pragma once
#include "practice/fight.h"

namespace practice {

struct Target {
  std::uint8_t kind = 0;
  double id = 0;
  p_pos pos;
  Monster* monster = nullptr;
  Player* player = nullptr;  // himself, or the master of what follows him
};

/// Nothing when nobody of that kind and id is there and alive.
std::optional<Target> targetOn(Map&, std::uint8_t kind, double id);
/// The error by which this one is spared, or 0.
int whySpared(Player& striker, const Target&);
/// All whom he may strike where `isReached` holds. Carts are left out: they are struck only by aiming at
/// them.
std::vector<Target> targetsWhere(Player& striker, const std::function<bool(const p_pos&)>& isReached);

/// What the armour of whoever is struck leaves of a blow by the player, or by one of his who has other
/// attributes. `force` is the whole. Of a monster's armour only so many per cent count.
Blow pierce(Player& striker, const p_role_fight& attributes, const Target&, int force,
            int percentOfMonsters = 50);
/// Takes the health. The caller tells the result, and then calls `endIfSpent`. A hero who is only lent to his
/// master can't be hurt: the result is empty.
p_attack_result land(Player& striker, const Target&, int damage, std::uint8_t resultType = kLoss);
/// What is told of a player who has been struck, healed or held.
p_attack_result resultFor(Player&, std::uint8_t resultType, int value);
/// Who has no health left dies or falls.
void endIfSpent(Player& striker, const Target&, int skillId);
/// A monster without health dies, drops what it has and gives its experience.
void killIfSpent(Map&, Monster&, Player& killer, int skillId);

/// A monster strikes the player that it fights.
void hurtPlayer(Map&, Monster&, Player&);

}  // namespace practice
