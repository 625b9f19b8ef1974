/*
 * Keeps the equipment slots of the three characters and copies the attributes of the main role
 * into mainRole. The slot records are made with the model and afterwards refilled in place, so a
 * GoodsPtr handed out earlier shows the current contents. A slot counts as worn while its record
 * has an id above 0. Loading and unloading refill the record, then settle the cells of the ring,
 * refresh the bag and send their own event last, so listeners find the new state.
 */
#include "gamecore/stores/role_model.h"

#include <algorithm>
#include <climits>

#include "gamecore/config/tables/hand_written.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_events.h"

using Dispatcher::dispatchEvent;

namespace {

constexpr int gridRing = 146;  // the special ring that widens the bag

}  // namespace

// Makes the three models on the first call and registers their reset at login with it. Index 1 to
// 3 becomes array place 0 to 2; for any other, at() throws std::out_of_range.
RoleModel& RoleModel::getInstance(int roleIndex) {
  static auto& all = *[] {
    // Static, so that the reset, which captures nothing, can still reach the models after this
    // initializer has returned.
    static auto* made = new std::array{RoleModel(1), RoleModel(2), RoleModel(3)};
    renewWithLogin([] {
      for (RoleModel& role : *made) role.initModel();
      mainRole = {};
    });
    return made;
  }();
  return all.at(roleIndex - 1);
}

// The slot table decides which positions exist; for a position outside it getEquipsByLoadPosition
// returns null.
RoleModel::RoleModel(int roleIndex) : roleIndex(roleIndex) {
  for (const EquipSlotRow& slot : gameconfig::equipSlot) {
    const auto goods = slots_[slot.position] = std::make_shared<GoodsModel>();
    goods->loadposition = slot.position;
  }
}

void RoleModel::initModel() {
  for (const auto& [position, slot] : slots_)
    slot->setModel({.loadposition = static_cast<std::int16_t>(position)});
  upgrades_.clear();
  jinjieSkills_.clear();
  peiYangData_.clear();
  isOpenPeiYangSys = isBaoCun = isUp = false;
  heroCD_ = ringGridNum_ = 0;
}

// --- Attributes of the main role ---

void RoleModel::setRoleDetail(const p_role& details) {
  // The assignment below replaces the whole of mainRole, so the essences are copied out first.
  const Essences kept = mainRole;  // a reconnection does not bring them
  mainRole = {details.base, details.attr, details.fight, details.pos, details.ext, kept};
  // baseChanged and fightChanged are not emitted on this path.
  dispatchEvent(EventType::ROLE_ACTOR_BUFFS_CHANGE, mainRole.buffs);
}

// The cast limits the exchange to the base part of mainRole. Listeners run after it; `before` is a
// local, so they must copy what they want to keep.
void RoleModel::setBase(const p_role_base& base) {
  const p_role_base before = std::exchange(static_cast<p_role_base&>(mainRole), base);
  baseChanged.emit(mainRole, before);
}

void RoleModel::setFight(const p_role_fight& fight) {
  const p_role_fight before = std::exchange(static_cast<p_role_fight&>(mainRole), fight);
  fightChanged.emit(mainRole, before);
}

// --- Equipment ---

GoodsPtr RoleModel::getEquipsByLoadPosition(int position) const {
  const auto slot = slots_.find(position);
  return slot == slots_.end() ? nullptr : slot->second;
}

// An id of 0 or less matches nothing, so an empty slot is not returned.
GoodsPtr RoleModel::getEquipsById(int goodsId) const {
  for (const auto& [position, slot] : slots_)
    if (goodsId > 0 && slot->id == goodsId) return slot;
  return nullptr;
}

std::vector<GoodsPtr> RoleModel::getEquips() const { return wornBetween(0, INT_MAX); }

// Both ends count. The map is sorted, so with pieces at 103, 110 and 111, wornBetween(101, 110)
// gives 103, then 110.
std::vector<GoodsPtr> RoleModel::wornBetween(int first, int last) const {
  std::vector<GoodsPtr> worn;
  for (auto slot = slots_.lower_bound(first); slot != slots_.end() && slot->first <= last; ++slot)
    if (slot->second->id > 0) worn.push_back(slot->second);
  return worn;
}

void RoleModel::loadEquip(const p_goods& record) {
  const GoodsPtr slot = getEquipsByLoadPosition(record.loadposition);
  if (!slot) return Log::warn("role", "装备槽位loadEquip.loadposition不存在~{}", record.loadposition);
  slot->setModel(record);
  // Set before equipmentChanged, so the refresh of the bag can already read the new number of
  // cells.
  if (record.loadposition == gridRing && slot->itemConfig->typeid_)
    ringGridNum_ = slot->itemConfig->reserveField;
  equipmentChanged();
  dispatchEvent(EventType::ROLE_EQUIP_LOADED, *slot);
}

void RoleModel::unloadEquip(int position) {
  const GoodsPtr slot = getEquipsByLoadPosition(position);
  if (!slot) return;
  slot->setModel({.loadposition = static_cast<std::int16_t>(position)});
  if (position == gridRing) ringGridNum_ = 0;
  equipmentChanged();
  // The record is empty by now, so the event brings the position alone.
  dispatchEvent(EventType::ROLE_EQUIP_UNLOADED, position);
}

void RoleModel::equipmentChanged() {
  BagModel& bag = BagModel::getInstance();
  bag.goodsByBagPosition.emit();
  bag.updatePush_grid();
  dispatchEvent(EventType::ITEM_COMPOSE_SUCC);
}

int RoleModel::getEquipLoadPosition(const GoodsModel& goods) { return goods.isEquipGoods() ? goods.type : 0; }

GoodsPtr RoleModel::getEquipModelOnSameLoadposition(const GoodsModel& goods) const {
  return goods.isEquipGoods() ? getEquipsByLoadPosition(goods.itemConfig->kind) : nullptr;
}

std::vector<GoodsPtr> RoleModel::getEquipModelsOnSameLoadposition(const GoodsModel& goods, int kind) const {
  if (!goods.isEquipGoods()) return {};
  // The kind of an item doubles as its slot position; 0 asks for the item's own.
  const int position = kind != 0 ? kind : goods.itemConfig->kind;
  return wornBetween(position, position);
}

std::vector<GoodsPtr> RoleModel::getCommonEquips() const { return wornBetween(101, 110); }
std::vector<GoodsPtr> RoleModel::getLoadedEquips() const { return wornBetween(101, 120); }
std::vector<GoodsPtr> RoleModel::getEquipsOfLongZhuang() const { return wornBetween(103, 110); }

std::vector<GoodsPtr> RoleModel::getEquipsOfTenCommon() const {
  std::vector<GoodsPtr> worn = wornBetween(101, 114);
  std::ranges::move(wornBetween(198, 199), std::back_inserter(worn));
  return worn;
}

bool RoleModel::getIsEquipByZhuZaiTypeId(int typeId) const {
  const GoodsPtr slot = getEquipsByLoadPosition(GoodsModel(typeId).itemConfig->kind);
  // Without the test for 0, an empty slot could pass for a match.
  return typeId != 0 && slot && slot->typeid_ == typeId;
}

bool RoleModel::isHaveCategoryToItemInLoadPosition() const {
  return std::ranges::any_of(slots_,
                             [](const auto& slot) { return slot.second->itemConfig->categoryToPrice == 10; });
}

// --- Special rings ---

bool RoleModel::isOpenBingJianSystem() const { return !wornBetween(141, 148).empty(); }

bool RoleModel::isOpenBingJianSystem(std::span<const p_goods> equips) {
  return std::ranges::any_of(equips, [](const p_goods& piece) {
    return piece.id > 0 && piece.loadposition >= 141 && piece.loadposition <= 148;
  });
}

// --- Slots ---

const EquipSlotRow* RoleModel::getLoadPositionInfo(int position) { return gameconfig::equipSlot[position]; }

std::string_view RoleModel::getNameByPosition(int position) {
  const EquipSlotRow* slot = getLoadPositionInfo(position);
  return slot ? slot->name : std::string_view();
}

// For category 3, sex 2 and kind 1 the number is (3 - 1) * 2 + 2 = 6 and kind 1 turns into 3:
// "#common/head_6_3.png". Kind 5 gives "icon/head/rolehead/3_2.png".
std::string RoleModel::getRoleImg(int category, int sex, int kind) {
  if (category == 0) Log::warn("role", "玩家 category 为0！！！");
  category = std::max(category, 1);
  if (kind == 5) return fmt::format("icon/head/rolehead/{}_{}.png", category, sex);
  return fmt::format("#common/head_{}_{}.png", (category - 1) * 2 + sex, kind == 1 ? 3 : kind);
}
