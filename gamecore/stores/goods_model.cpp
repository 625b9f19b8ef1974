/*
 * Joins an item record with its row of the item table and derives from both what views show: icon,
 * sort of item, forging level and attributes. The constructors and setModel look the row up
 * through rowOf, so itemConfig follows the type and is never null. setModel announces the change
 * last, when record and row agree again. The attribute lists leave out what has no display name or
 * no value worth showing.
 */
#include "gamecore/stores/goods_model.h"

#include <algorithm>
#include <array>

#include "engine/picture.h"
#include "gamecore/config/tables/equip_kind.h"
#include "gamecore/config/tables/equip_recycle.h"
#include "gamecore/config/tables/hand_written.h"
#include "gamecore/log/log.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/store_ports.h"

namespace {

constexpr std::string_view unknownIcon = "#common/1.png";

const ItemVoRow& rowOf(int typeId) {
  // Shared by all unknown types, and static because items keep a pointer to it. Its typeid_ of 0
  // is how callers recognise it.
  static const ItemVoRow empty{};
  const ItemVoRow* row = gameconfig::itemVO[typeId];
  return row ? *row : empty;
}

// Tries the picture for sex 2 first, for kind 101 only, then the common one, and falls back to the
// placeholder with a warning.
std::string iconOf(const ItemVoRow& row) {
  const std::string path = fmt::format("icon/goods/{}", row.itemPicTempName);
  // Weapons are drawn for each sex.
  if (row.kind == 101 && myRole.sex == 2 && engine::pictureExists(path + "_2.png")) return path + "_2.png";
  if (engine::pictureExists(path + ".png")) return path + ".png";
  Log::warn("goods", "物品:{}{}，icon图片不存在", row.name, row.typeid_);
  return std::string(unknownIcon);
}

}  // namespace

GoodsModel::GoodsModel(int typeId, double num) : itemConfig(&rowOf(typeId)) {
  this->typeid_ = typeId;
  this->num = num;
}

GoodsModel::GoodsModel(const p_goods& record)
    : p_goods(record), itemConfig(&rowOf(record.typeid_)), isRecord(true) {}

void GoodsModel::setModel(const p_goods& record) {
  // Replaces only the server's part; baoshi_list, is_other_equip and forceShowSuit keep their
  // values. A caller may pass the object itself to refresh the row and notify watchers.
  if (&record != this) static_cast<p_goods&>(*this) = record;
  // A record with id 0 stands for an empty place.
  isRecord = id != 0;
  forceUpdateItemConfig();
  changed.emit();
}

// Has to be called after typeid_ was set directly, or the item keeps the row of its former type.
void GoodsModel::forceUpdateItemConfig() { itemConfig = &rowOf(typeid_); }

std::string GoodsModel::getImgPath() const {
  // An unknown type gives an empty path here, while getImgPathByTypeid gives the placeholder.
  return itemConfig->typeid_ ? iconOf(*itemConfig) : std::string();
}

std::string GoodsModel::getImgPathByTypeid(int typeId) {
  if (const ItemVoRow& row = rowOf(typeId); row.typeid_) return iconOf(row);
  Log::warn("goods", "物品typeid= {}不存在", typeId);
  return std::string(unknownIcon);
}

bool GoodsModel::isEquipGoods() const { return itemConfig->type == 1 || isOtherEquipKind(itemConfig->kind); }

bool GoodsModel::isOtherEquipKind(int kind) {
  // Must stay in ascending order for the binary search.
  static constexpr int kinds[] = {283, 501, 502, 503, 504, 505, 601, 602, 603, 604, 720, 721, 801, 802};
  return std::ranges::binary_search(kinds, kind);
}

// A row in the recycling table is enough; its contents do not matter.
bool GoodsModel::isInEquipRecycle() const { return gameconfig::equipRecycle[itemConfig->typeid_]; }

bool GoodsModel::isShowUpImgEquip() const {
  const auto* kind = gameconfig::equipKind[itemConfig->kind];
  return kind && kind->enable;
}

std::pair<int, int> GoodsModel::getStrengthLevelStar() const {
  const int level = reinforce_result / 10, star = reinforce_result % 10;
  // A full tenth star is shown on the level it completes: 37 gives level 3 star 7, 40 gives level
  // 3 star 10, and 0 stays 0 and 0.
  return star == 0 && level > 0 ? std::pair(level - 1, 10) : std::pair(level, star);
}

// Keeps the order of the list below; a negative value is shown too, only 0 is left out.
std::vector<GoodsModel::Attribute> GoodsModel::getEquipEliteAttr() const {
  std::vector<Attribute> shown;
  if (!isEquipGoods()) return shown;
  const ItemVoRow& row = *itemConfig;
  for (const Attribute& one :
       {Attribute{"crit", row.crit}, Attribute{"crit_damage", row.crit_damage}, Attribute{"tough", row.tough},
        Attribute{"amplify", row.amplify}, Attribute{"immune", row.immune}})
    if (const auto* names = gameconfig::propertyMap[one.name]; names && one.value != 0)
      shown.push_back({names->name, one.value});
  return shown;
}

// Stricter than getEquipEliteAttr: the attribute must be a percentage and above 0.
std::vector<GoodsModel::Attribute> GoodsModel::getAttrExceptMainAttr() const {
  std::vector<Attribute> shown;
  if (!isEquipGoods()) return shown;
  const ItemVoRow& row = *itemConfig;
  for (const Attribute& one :
       {Attribute{"amplify", row.amplify}, Attribute{"immune", row.immune},
        Attribute{"max_hp_rate", row.max_hp_rate}, Attribute{"hp_recover_rate", row.hp_recover_rate},
        Attribute{"mp_recover_rate", row.mp_recover_rate}, Attribute{"pk_amplify", row.pk_amplify},
        Attribute{"pk_immune", row.pk_immune}})
    if (const auto* names = gameconfig::propertyMap[one.name]; names && names->isPercent && one.value > 0)
      shown.push_back({names->percentName, one.value});
  return shown;
}

std::vector<GoodsModel::Attribute> GoodsModel::getEquipDeifyAttr() const {
  if (!forceShowSuit || !isEquipGoods()) return {};
  const DeifiedPiece* piece = storePorts.getEquipDeifyConfigById(typeid_);
  if (!piece) return {};
  const int wearer = itemConfig->category_limit;
  // Health differs by class. A piece without a class limit, or with one outside 1 to 3, takes the
  // value of class 1.
  return {{"attack", piece->attack}, {"magic", piece->magic},
          {"daoshu", piece->daoshu}, {"defense", piece->defence},
          {"mofang", piece->mofang}, {"hp", piece->hp[wearer >= 1 && wearer <= 3 ? wearer : 1]},
          {"mp", piece->mp}};
}

int GoodsModel::getHasXianQianPosByTypeid(int typeId) const {
  const auto stone = std::ranges::find(baoshi_list, typeId, &InlaidStone::typeId);
  // 0 means that no such stone is inlaid; of several equal stones the first in the list counts.
  return stone == baoshi_list.end() ? 0 : stone->pos;
}
