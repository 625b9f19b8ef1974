#include "gamecore/common/rewards.h"

#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"

namespace GameUtil {

std::vector<gameconfig::Reward> parseReward(std::string_view cell) {
  std::vector<gameconfig::Reward> entries = gameconfig::rewards(cell);
  const auto& heroes = HeroList::getInstance().hero_list;
  for (gameconfig::Reward& entry : entries) {
    if (entry.itemOfOtherSex == 0) continue;
    const auto hero = heroes.find(entry.hero);
    const bool known = entry.hero != 0 && hero != heroes.end();
    const int sex = known ? hero->second.base.sex : myRole.sex;
    entry.category = known ? hero->second.base.category : myRole.category;
    if (sex != 1) entry.item = entry.itemOfOtherSex;
  }
  return entries;
}

}  // namespace GameUtil

std::vector<GoodsPtr> goodsOf(const std::vector<gameconfig::Reward>& rewards) {
  std::vector<GoodsPtr> goods;
  for (const gameconfig::Reward& entry : rewards)
    goods.push_back(std::make_shared<GoodsModel>(entry.item, static_cast<double>(entry.num)));
  return goods;
}
