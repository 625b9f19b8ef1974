// The three characters that a player leads: the main role (1) and a hero of each other class (2 and 3).
#pragma once
#include <array>
#include <functional>

struct HeroRow;

struct HeroPorts {
  /// Whether an artifact of the second set is active.
  std::function<bool(int artifact)> isJiHuoShenQi = [](int) { return false; };
};
inline HeroPorts heroPorts;

namespace HeroModel {

/// The classes of the three tabs when the main role has this one.
std::array<int, 3> getThreeRoleTabBarCategorys(int category);
/// The class of a character of the player's.
int getCategoryByThreeRoleTabBarIndex(int index);

/// Whether the player has reached what opening a hero asks.
bool isReached(const HeroRow& hero);
/// Whether a hero could be opened right now: the third character comes after the second.
bool isCanJiHuo(int index);

}  // namespace HeroModel

namespace GameUtil {
bool isOpenHero(int index);
}
