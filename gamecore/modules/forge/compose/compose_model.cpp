#include "gamecore/modules/forge/compose/compose_model.h"

#include <algorithm>

#include "gamecore/config/cells.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

namespace {

struct SpecialRing {
  int skill, child, loadPosition;
};
constexpr SpecialRing specialRings[] = {{14101, 1, 141}, {14201, 2, 142}, {14301, 3, 143},
                                        {14401, 4, 144}, {14501, 5, 145}, {14801, 7, 148}};
constexpr int ringRecipes = 3, ringTitle = 1;

/// A recipe that takes so many pieces of equipment of these levels.
struct LevelBand {
  gameconfig::Range levels;
  std::int64_t count;
};
std::optional<LevelBand> levelBandOf(const ComposeRow& recipe) {
  const auto need = gameconfig::numbers(recipe.need);
  return need.size() < 3 ? std::nullopt : std::optional(LevelBand{{need[0], need[1]}, need[2]});
}

bool canPayFor(const ComposeRow& recipe) {
  if (recipe.needSilver != 0) return myRole.silver >= recipe.needSilver;
  if (recipe.needBindGold != 0) return std::int64_t{myRole.gold} + myRole.gold_bind >= recipe.needBindGold;
  if (recipe.needGold != 0) return myRole.gold >= recipe.needGold;
  return myRole.silver + myRole.silver_bind >= recipe.needBindSilver;
}

}  // namespace

std::vector<const ComposeRow*> ComposeModel::getNowShowData(int composeType, int sortid) {
  std::vector<const ComposeRow*> recipes;
  for (const ComposeRow& row : gameconfig::compose)
    if (row.composeType == composeType && row.sortid == sortid &&
        (row.roleType == 0 || row.roleType == myRole.category) &&
        (row.gender == 0 || row.gender == myRole.sex))
      recipes.push_back(&row);
  std::ranges::sort(recipes, {}, &ComposeRow::id);
  return recipes;
}

std::vector<const ComposeRow*> ComposeModel::getNowShowChildData(int composeType, int sortid, int child) {
  auto recipes = getNowShowData(composeType, sortid);
  std::erase_if(recipes, [=](const ComposeRow* row) { return row->spread_Type != child; });
  return recipes;
}

std::vector<GoodsPtr> ComposeModel::getCaiLiaoData(const ComposeRow& recipe) {
  const auto band = levelBandOf(recipe);
  const auto kinds = gameconfig::numbers(recipe.comsume_type_list);
  auto material = BagModel::getInstance().goodsInCells([&](const GoodsModel& goods) {
    if (goods.id <= 0 || goods.reinforce_result != 0 || goods.zhuling != 0) return false;
    if (!band) return goods.typeid_ == recipe.material1;
    return band->levels.holds(goods.itemConfig->level) &&
           std::ranges::count(kinds, goods.itemConfig->kind) > 0;
  });
  std::ranges::reverse(material);
  return material;
}

bool ComposeModel::isGoodsCanCompose(const ComposeRow& recipe, std::optional<int> wornTypeId) {
  double owned = 0;
  for (const GoodsPtr& goods : getCaiLiaoData(recipe)) owned += goods->num + (goods->typeid_ == wornTypeId);
  const auto band = levelBandOf(recipe);
  return owned >= static_cast<double>(band ? band->count : recipe.num1) && canPayFor(recipe);
}

bool ComposeModel::isRingsCanCompose(int skillId) {
  const SpecialRing* ring = std::ranges::find(specialRings, skillId, &SpecialRing::skill);
  if (ring == std::end(specialRings)) return false;
  const GoodsPtr worn = RoleModel::getInstance().getEquipsByLoadPosition(ring->loadPosition);
  return std::ranges::any_of(
      getNowShowChildData(ringRecipes, ringTitle, ring->child),
      [&](const ComposeRow* row) { return isGoodsCanCompose(*row, worn ? worn->typeid_ : 0); });
}
