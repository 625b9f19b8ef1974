#include "gamecore/common/heroes.h"

#include <algorithm>

#include "gamecore/config/tables/hero.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"

namespace HeroModel {

std::array<int, 3> getThreeRoleTabBarCategorys(int category) {
  std::array<int, 3> classes = {category, 0, 0};
  int place = 1;
  for (int other = 1; other <= 3 && place < 3; ++other)
    if (other != category) classes[place++] = other;
  return classes;
}

int getCategoryByThreeRoleTabBarIndex(int index) {
  return getThreeRoleTabBarCategorys(myRole.category).at(static_cast<std::size_t>(index) - 1);
}

bool isReached(const HeroRow& hero) {
  if (hero.need_shenqi != 0) return heroPorts.isJiHuoShenQi(hero.need_shenqi);
  return myRole.grade >= hero.open_grade ||
         (hero.open_vip > 0 && myRole.super_vip_level >= hero.open_vip && myRole.grade >= hero.min_grade);
}

bool isCanJiHuo(int index) {
  const HeroRow* hero = gameconfig::hero[index - 1];
  return hero && isReached(*hero) && (index < 3 || GameUtil::isOpenHero(index - 1));
}

}  // namespace HeroModel

namespace GameUtil {

bool isOpenHero(int index) {
  if (index == 1) return true;
  const auto& heroes = HeroList::getInstance().hero_list;
  const auto hero = heroes.find(index - 1);
  return hero != heroes.end() && !hero->second.base.is_faker;
}

}  // namespace GameUtil
