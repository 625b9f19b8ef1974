// The three characters that a player leads: the main role (1) and a hero of each other class (2 and 3).
#pragma once
#include <array>
#include <cstdint>
#include <span>

struct HeroRow;
struct p_actor_buf;
struct p_role_fight;

namespace HeroModel {

/// The classes of the three tabs when the main role has this one.
std::array<int, 3> getThreeRoleTabBarCategories(int category);
/// The class of a character of the player's.
int getCategoryByThreeRoleTabBarIndex(int index);

/// Whether the player has reached what opening a hero asks.
bool isReached(const HeroRow& hero);
/// Whether a hero could be opened right now: the third character comes after the second.
bool isCanJiHuo(int index);

}  // namespace HeroModel

namespace GameUtil {

bool isOpenHero(int index);

/// The attributes with which one of the characters fights: fightOf(2).max_attack. A hero who is not there has
/// the main role's.
const p_role_fight& fightOf(int index);

/// Of all characters together. A hero who is only lent doesn't count.
std::int64_t getMyMaxAttack();
std::int64_t getTotalCombatPower();

/// Whether one of the buffs is of these types; `exceptType` does not count.
bool hasAnyBuff(std::span<const int> buffTypes, std::span<const p_actor_buf> buffs, int exceptType = 0);

}  // namespace GameUtil
