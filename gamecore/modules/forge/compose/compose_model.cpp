/*
 * Answers what the synthesis window and the notices ask: which titles and recipes a tab holds,
 * what a recipe takes and costs, and whether it can be made now. Nothing is cached; each answer
 * reads the table, the bag and the role anew. The notices go down from tab to title to recipe and
 * end in isGoodsCanCompose(), which joins the stock from materialOf() with the price from
 * priceOf(). The recipes handed out are pointers to the table's rows.
 */
#include "gamecore/modules/forge/compose/compose_model.h"

#include <algorithm>

#include "gamecore/common/calendar.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"

namespace {

// Links a ring's skill to its child number under the title and to the slot where it is worn. The
// child is not the position in the list: the sixth entry has child 7.
struct SpecialRing {
  int skill, child, loadPosition;
};
constexpr SpecialRing specialRings[] = {{14101, 1, 141}, {14201, 2, 142}, {14301, 3, 143},
                                        {14401, 4, 144}, {14501, 5, 145}, {14801, 7, 148}};
constexpr int ringRecipes = 3, ringTitle = 1;

// Sorted by id within each tab, so the "first" recipe below is the one with the lowest id.
const gameconfig::ListBy<&ComposeRow::composeType> recipesOfTab{
    gameconfig::compose, {.order = gameconfig::ascending<&ComposeRow::id>}};

bool isForMyClass(const ComposeRow& row) { return row.roleType == 0 || row.roleType == myRole.category; }

template <class Test>
const ComposeRow* firstRecipe(int composeType, Test test) {
  for (const ComposeRow* row : recipesOfTab[composeType])
    if (test(*row)) return row;
  return nullptr;
}

// A tuple of references, compared without copying. It has to cover each field that
// isGoodsCanCompose() depends on; if one were left out, getNowIsNotice() could skip a recipe that
// can be made.
auto costOf(const ComposeRow& row) {
  return std::tie(row.need, row.comsume_type_list, row.material1, row.num1, row.needSilver, row.needBindGold,
                  row.needGold, row.needBindSilver);
}

}  // namespace

std::vector<ComposeModel::Title> ComposeModel::getNameConfigByType(int composeType) {
  const int day = GameUtil::getFewDaysAfterOpenServer();
  std::vector<Title> titles;
  // Titles are numbered from 1 without gaps, and the first missing number ends the search: with 1,
  // 2 and 4 in the table, 4 is never reached. A title that is not open yet is left out, but the
  // count goes on.
  for (int sortid = 1;; ++sortid) {
    const ComposeRow* first = firstRecipe(composeType, [=](auto& row) { return row.sortid == sortid; });
    if (!first) return titles;
    if (first->openday == "0" || gameconfig::openOn(first->openday, day, GameGlobal.isMerge.value_or(false)))
      titles.push_back({first->titleName, sortid, first->spread_Type > 0});
  }
}

std::vector<const ComposeRow*> ComposeModel::getChildConfig(int composeType, int sortid) {
  std::vector<const ComposeRow*> children;
  // The child sought is one more than the number already found, so each push moves the search on.
  // It ends at the first child with no recipe for the player's class.
  while (const ComposeRow* first = firstRecipe(composeType, [&](const ComposeRow& row) {
           return row.sortid == sortid && row.spread_Type == std::ssize(children) + 1 && isForMyClass(row);
         }))
    children.push_back(first);
  return children;
}

std::vector<const ComposeRow*> ComposeModel::getNowShowData(int composeType, int sortid) {
  std::vector<const ComposeRow*> recipes;
  for (const ComposeRow* row : recipesOfTab[composeType])
    if (row->sortid == sortid && isForMyClass(*row) && (row->gender == 0 || row->gender == myRole.sex))
      recipes.push_back(row);
  return recipes;
}

std::vector<const ComposeRow*> ComposeModel::getNowShowChildData(int composeType, int sortid, int child) {
  auto recipes = getNowShowData(composeType, sortid);
  std::erase_if(recipes, [=](const ComposeRow* row) { return row->spread_Type != child; });
  return recipes;
}

// The first recipe decides for the whole list, and an empty list counts as open.
bool ComposeModel::getNowSelectIsOpen(const std::vector<const ComposeRow*>& recipes) {
  return recipes.empty() || myRole.grade >= recipes.front()->needJingjie;
}

// The three numbers are the lowest level, the highest level and the count of pieces: 60, 69 and 3
// ask for three pieces between those levels. With fewer numbers the recipe has no band and uses
// material1.
std::optional<ComposeModel::LevelBand> ComposeModel::levelBandOf(const ComposeRow& recipe) {
  const auto need = gameconfig::numbers(recipe.need);
  return need.size() < 3 ? std::nullopt : std::optional(LevelBand{{need[0], need[1]}, need[2]});
}

ComposeModel::Stock ComposeModel::materialOf(const ComposeRow& recipe) {
  const auto band = levelBandOf(recipe);
  Stock stock{0, static_cast<double>(band ? band->count : recipe.num1)};
  // A single material that the bag lacks needs no search through the cells. A band names no single
  // type, so it is always searched for.
  if (band || BagModel::getInstance().hasBagGoodsNumByTypeid(recipe.material1))
    for (const GoodsPtr& goods : getCaiLiaoData(recipe)) stock.owned += goods->num;
  return stock;
}

// The first price that is not 0 counts, in the order below. A price in bound gold can be met from
// both kinds of gold, one in gold only from the unbound. A recipe without a price ends at bound
// silver with 0 needed, on which isFree() relies.
ComposeModel::Price ComposeModel::priceOf(const ComposeRow& recipe) {
  const auto price = [](double owned, double needed, std::string_view icon) {
    return Price{{owned, needed}, icon};
  };
  const double gold = myRole.gold;
  if (recipe.needSilver != 0) return price(myRole.silver, recipe.needSilver, "#common/silver.png");
  if (recipe.needBindGold != 0)
    return price(gold + myRole.gold_bind, recipe.needBindGold, "#common/bgold.png");
  if (recipe.needGold != 0) return price(gold, recipe.needGold, "#common/gold.png");
  return price(myRole.silver + myRole.silver_bind, recipe.needBindSilver, "#common/bsilver.png");
}

std::vector<GoodsPtr> ComposeModel::getCaiLiaoData(const ComposeRow& recipe) {
  const auto band = levelBandOf(recipe);
  const auto kinds = gameconfig::numbers(recipe.comsume_type_list);
  auto material = BagModel::getInstance().goodsInCells([&](const GoodsModel& goods) {
    // Reinforced pieces and those with zhuling are never material, so they count neither as stock
    // nor among the pieces to use up.
    if (goods.id <= 0 || goods.reinforce_result != 0 || goods.zhuling != 0) return false;
    if (!band) return goods.typeid_ == recipe.material1;
    return band->levels.holds(goods.itemConfig->level) &&
           std::ranges::count(kinds, goods.itemConfig->kind) > 0;
  });
  // The order matters: piecesFor() uses up the pieces at the front, which are the last that the
  // bag returned.
  std::ranges::reverse(material);
  return material;
}

bool ComposeModel::isGoodsCanCompose(const ComposeRow& recipe, std::optional<int> wornTypeId) {
  Stock material = materialOf(recipe);
  // A worn ring adds one to the stock. The test against 0 is needed because isRingsCanCompose()
  // passes 0 for an empty slot, which would otherwise match a recipe without a material.
  if (recipe.material1 != 0 && wornTypeId == recipe.material1) ++material.owned;
  return material.isEnough() && priceOf(recipe).isEnough();
}

bool ComposeModel::isRingsCanCompose(int skillId) {
  const SpecialRing* ring = std::ranges::find(specialRings, skillId, &SpecialRing::skill);
  if (ring == std::end(specialRings)) return false;
  const GoodsPtr worn = RoleModel::getInstance().getEquipsByLoadPosition(ring->loadPosition);
  return std::ranges::any_of(
      getNowShowChildData(ringRecipes, ringTitle, ring->child),
      [&](const ComposeRow* row) { return isGoodsCanCompose(*row, worn ? worn->typeid_ : 0); });
}

bool ComposeModel::getNowIsNotice(int composeType, int sortid) {
  // Most recipes of a title cost the same, so the bag is searched once for them.
  const ComposeRow* tried = nullptr;
  for (const ComposeRow* recipe : getNowShowData(composeType, sortid)) {
    // `tried` is always a recipe that failed, since a success returns at once. Only the latest
    // failure is remembered, so recipes of equal cost save a search when they follow each other.
    if (tried && costOf(*tried) == costOf(*recipe)) continue;
    if (isGoodsCanCompose(*recipe)) return true;
    tried = recipe;
  }
  return false;
}

// Goes through the visible titles, so one that has not opened yet raises no notice.
bool ComposeModel::getTopTypeIsNotice(int composeType) {
  return std::ranges::any_of(getNameConfigByType(composeType),
                             [=](const Title& title) { return getNowIsNotice(composeType, title.sortid); });
}

bool ComposeModel::isNotice() {
  constexpr int potionTitle = 4;  // the other items are only tied into packs
  return getTopTypeIsNotice(1) || getTopTypeIsNotice(2) || getTopTypeIsNotice(3) ||
         getNowIsNotice(itemsTab, potionTitle);
}
