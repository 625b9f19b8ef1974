// Blows between players and monsters. What each skill does stands in skills/casting.cpp.
#pragma once
#include "gamecore/proto/fight.h"
#include "practice/world.h"

namespace practice {

constexpr std::uint8_t kPlayer = 1, kMonster = 2;  // kinds of fighters
constexpr std::uint8_t kPlayersCamp = 1, kOtherCamp = 2;
constexpr int kShieldBuff = 115;  // lets a third of a monster's blow through

/// Event of a player: he has hurt a monster.
struct Wounded {
  Monster& monster;
  int damage = 0;
};

bool isGathered(const Monster&);
/// False for what is gathered, escorted, summoned or of the players' camp.
bool isFoe(const Monster&);

/// Takes the monster's health and makes it angry. The caller tells the result, and then calls `killIfSpent`.
p_attack_result wound(Monster&, Player& by, int damage, std::uint8_t resultType);
/// A monster without health dies, drops what it has and gives its experience.
void killIfSpent(Map&, Monster&, Player& killer, int skillId);
double experienceOf(const Monster&);

/// A monster strikes the player that it fights.
void hurtPlayer(Map&, Monster&, Player&);

}  // namespace practice
