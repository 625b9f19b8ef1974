/*
 * Answers which characters the player has, which could be opened, and what they fight with.
 * Characters count from 1, but the hero list and the hero table are read at index - 1. A lent hero
 * is in the list yet not open, so the sums ask isOpenHero first.
 */
#include "gamecore/common/heroes.h"

#include <algorithm>

#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/hero.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"

namespace HeroModel {

// The own class comes first, the others follow in rising order: 2 gives {2, 1, 3}.
std::array<int, 3> getThreeRoleTabBarCategories(int category) {
  std::array<int, 3> classes = {category, 0, 0};
  int place = 1;
  for (int other = 1; other <= 3 && place < 3; ++other)
    if (other != category) classes[place++] = other;
  return classes;
}

// Takes 1 to 3; at() throws for anything else.
int getCategoryByThreeRoleTabBarIndex(int index) {
  return getThreeRoleTabBarCategories(myRole.category).at(static_cast<std::size_t>(index) - 1);
}

bool isReached(const HeroRow& hero) {
  // Where such a condition is set it decides alone, and grade and VIP level are not looked at.
  if (hero.need_shenqi != 0) return systemOpenPorts.isJiHuoShenQi(hero.need_shenqi);
  return myRole.grade >= hero.open_grade ||
         (hero.open_vip > 0 && myRole.super_vip_level >= hero.open_vip && myRole.grade >= hero.min_grade);
}

bool isCanJiHuo(int index) {
  const HeroRow* hero = gameconfig::hero[index - 1];
  return hero && isReached(*hero) && (index < 3 || GameUtil::isOpenHero(index - 1));
}

}  // namespace HeroModel

namespace GameUtil {

namespace {

const p_hero* heroAt(int index) {
  const auto& heroes = HeroList::getInstance().hero_list;
  const auto hero = heroes.find(index - 1);
  return hero == heroes.end() ? nullptr : &hero->second;
}

}  // namespace

bool isOpenHero(int index) {
  if (index == 1) return true;
  const p_hero* hero = heroAt(index);
  return hero && !hero->base.is_faker;
}

const p_role_fight& fightOf(int index) {
  const p_hero* hero = heroAt(index);
  return hero ? hero->fight : myRole;
}

std::int64_t getMyMaxAttack() {
  std::int64_t attack = 0;
  // Without the check, fightOf would return the main role's attack for a missing hero and count it
  // again.
  for (const int index : {1, 2, 3})
    if (isOpenHero(index)) attack += fightOf(index).max_attack;
  return attack;
}

std::int64_t getTotalCombatPower() {
  std::int64_t power = myRole.combat_power;
  for (const int index : {2, 3})
    if (isOpenHero(index)) power += fightOf(index).combat_power;
  return power;
}

// With the default exceptType, buffs of type 0 are left out.
bool hasAnyBuff(std::span<const int> buffTypes, std::span<const p_actor_buf> buffs, int exceptType) {
  return std::ranges::any_of(buffs, [&](const p_actor_buf& buff) {
    return buff.buff_type != exceptType && std::ranges::find(buffTypes, buff.buff_type) != buffTypes.end();
  });
}

}  // namespace GameUtil
