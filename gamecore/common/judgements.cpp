#include "gamecore/common/judgements.h"

#include <algorithm>

#include "gamecore/common/item_ports.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"

namespace GameUtil {
namespace {

/// Rings and bracelets are worn in this slot and in the next one.
bool isPaired(int kind) {
  static constexpr int kinds[] = {107, 109, 161, 163, 2107, 2109};
  return std::ranges::find(kinds, kind) != std::end(kinds);
}

bool fits(const ItemVoRow& type, int category, int sex) {
  return (type.category_limit == 0 || type.category_limit == category) && (type.sex == 0 || type.sex == sex);
}

bool beats(const ItemVoRow& type, int heroIndex, int position) {
  const GoodsPtr worn = RoleModel::getInstance(heroIndex).getEquipsByLoadPosition(position);
  return !worn || worn->id == 0 || type.combatPower > worn->itemConfig->combatPower ||
         type.colorlndex > worn->itemConfig->colorlndex;
}

}  // namespace

bool isHaveBestEquip(const p_goods& record, bool ignoreLevel) {
  const GoodsModel goods(record.typeid_);
  const ItemVoRow& type = *goods.itemConfig;
  if (!goods.isShowUpImgEquip()) return false;
  if (!ignoreLevel && (myRole.level < type.levelNeed || myRole.grade < type.gradeNeed)) return false;

  const auto improves = [&type](int heroIndex, int category, int sex) {
    return fits(type, category, sex) && (beats(type, heroIndex, type.kind) ||
                                         (isPaired(type.kind) && beats(type, heroIndex, type.kind + 1)));
  };
  if (improves(1, myRole.category, myRole.sex)) return true;
  if (RoleModel::isRing(type.kind)) return false;
  return std::ranges::any_of(HeroList::getInstance().hero_list, [&](const auto& entry) {
    const p_hero_base& hero = entry.second.base;
    return !hero.is_faker && improves(hero.hero_seq + 1, hero.category, hero.sex);
  });
}

bool isHaveBestZhanshenEquip(const p_goods& record) {
  const int level = GoodsModel(record.typeid_).itemConfig->level;
  const auto beatsWorn = [level](int position) {
    const p_goods* worn = itemPorts.getZhanshenEquip(position);
    return (worn ? GoodsModel(worn->typeid_).itemConfig->level : 0) < level;
  };
  const bool paired = record.type == 1107 || record.type == 1109;
  return beatsWorn(record.type) || (paired && beatsWorn(record.type + 1));
}

std::string_view getPriceImage(int currency) {
  switch (currency) {
    case 2:
      return "#common/gold.png";
    case 3:
      return "#common/bsilver.png";
    case 4:
    case 5:
      return "#common/bgold.png";
    default:
      return "#common/silver.png";
  }
}

}  // namespace GameUtil
