/*
 * Shows the equipment that RecycleModel counts as useless in a fixed set of slots and sends it off
 * to be recycled. flushSelectGoods fills the slots, a tap on a piece holds it back, and the button
 * sends the ids that are left. The slots stay as they are until RECYCLE_EQUIP_SUCCESS arrives;
 * then showRecycled plays the effect, empties them and soon fills them again with what is next. A
 * slot's goodsId ties these steps together, with 0 for an empty slot.
 */
#include "gamecore/modules/items/bag/recycle/bag_rong_lian.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/guide.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/recycle/loot_memory.h"
#include "gamecore/modules/items/bag/recycle/recycle_controller.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

BagRongLian::BagRongLian()
    : BasePanel(
          {.style = ui::PanelStyle::small, .size = {377, 381}, .closeButton = false, .title = "回收装备"}) {
  ui::addDimming(*this, 200);
  form_.add("desc", ui::newLabel("回收功能只回收无用装备", {.size = 18}));
  for (std::size_t i = 0; i < slots_.size(); ++i)
    slots_[i].frame = form_.add(fmt::format("slot{}", i + 1), ui::newSpr("#common/goodsBj2.png"));
  recycleBtn_ = form_.add("recycleBtn", ui::newBlueButton("回 收"), At().z(2));
  addAutomaticSwitch();
  form_.add("closeHint", ui::newLabel("点击空白区域关闭窗口", {.size = 16, .color = ui::color::grey3}));
  effects_ = addChild(ui::newNode(), 1);

  recycleBtn_->setQuickTouches(true);  // what moves up is useless by rule
  recycleBtn_->onClick([this] { recycle(); });
  ui::closeOnTouchOutside(*this);
  listen(EventType::RECYCLE_EQUIP_SUCCESS, [this] { showRecycled(); });
  // Comes last, since it needs the slots and the button.
  flushSelectGoods();
}

void BagRongLian::addAutomaticSwitch() {
  using RecycleController::automaticSetting;
  const bool on = SettingModel::getInstance().getSetting(automaticSetting) != 0;
  const auto box = form_.left(
      "automatic",
      ui::newCheckBoxButton("背包满\n自动回收", {.selected = on, .size = 16, .color = ui::color::green}));
  box->onClick([box](bool wanted) {
    if (myRole.super_vip_level < RecycleController::automaticFromVip) {
      // The click has already flipped the box, so a refusal has to set it back.
      box->setSelected(!wanted);
      return ui::showTip("自动回收功能VIP8开启");
    }
    SettingModel::getInstance().updateSetting(automaticSetting, wanted ? 1 : 0);
    // Follows the update, so that the synchronisation finds the new value.
    Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
  });
}

void BagRongLian::flushSelectGoods() {
  std::vector<GoodsPtr> useless = RecycleModel::uselessEquipment();
  // Pieces that the player took out of a slot stay out for as long as this window lives, also when
  // the slots are filled again.
  std::erase_if(useless, [this](const GoodsPtr& goods) { return keptBack_.contains(goods->id); });
  for (std::size_t i = 0; i < slots_.size(); ++i) {
    // Each slot is emptied first, for fill overwrites its content and would leave the old icon on
    // the frame. Pieces beyond the last slot wait for the next round.
    empty(slots_[i]);
    if (i < useless.size()) fill(slots_[i], *useless[i]);
  }
  recycleBtn_->enable(true);
  // Removed before it may be added again, so that repeated calls do not pile up pointers on the
  // button.
  ui::removeGuideTip(*recycleBtn_);
  if (!useless.empty()) ui::newGuideTip(*recycleBtn_);
}

void BagRongLian::fill(Slot& slot, const GoodsModel& goods) {
  const ItemVoRow& row = *goods.itemConfig;
  slot.goodsId = goods.id;
  // The tap keeps a reference to the slot, so the elements of slots_ must not move while the
  // window is open.
  slot.content = ui::addChildEx(
      slot.frame,
      newGoodsItem(goods.typeid_, 0,
                   {.clickEnable = true, .clickCallback = [this, &slot](auto&) { keepBack(slot); }}),
      {0.5f, 0.5f});
  // A piece that needs a grade shows that instead of its level: gradeNeed 2 gives "2转", and
  // gradeNeed 0 with level 60 gives "60级".
  const std::string need =
      row.gradeNeed > 0 ? fmt::format("{}转", row.gradeNeed) : fmt::format("{}级", row.level);
  ui::addChildEx(slot.content, ui::newLabel(need, {.size = 16}), {0.5f, 0}, {0, -11});
}

void BagRongLian::empty(Slot& slot) {
  slot.goodsId = 0;
  ui::removeSelf(slot.content);
}

void BagRongLian::keepBack(Slot& slot) {
  // The id has to be used before the slot is emptied, which sets it to 0.
  keptBack_.insert(slot.goodsId);
  LootMemory::forget(slot.goodsId);
  empty(slot);
}

void BagRongLian::recycle() {
  std::vector<std::int32_t> ids;
  for (const Slot& slot : slots_)
    if (slot.goodsId != 0) ids.push_back(slot.goodsId);
  PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  // Notes whether the guide is at its equipment step; showRecycled reads and clears this to decide
  // whether the window closes by itself.
  guide.isEquipRecycle = guide.isGuideEquipReplace;
  BagController::sendEquipsHandler(std::move(ids));
}

void BagRongLian::showRecycled() {
  effects_->removeAllChildren();
  for (Slot& slot : slots_) {
    // Only slots that held a piece play the effect, so the id is tested before the slot is
    // emptied.
    if (slot.goodsId != 0)
      AnimationManager::showEffect("huishou", "huishou", *effects_, slot.frame->getPosition(),
                                   {.loop = false});
    empty(slot);
  }
  // The button stays off while the slots are empty; flushSelectGoods switches it on again.
  recycleBtn_->enable(false);
  // The wait hangs on a node under effects_, which the next call clears away together with the old
  // effects.
  effects_->addChild(ui::newNode())->after(0.2f, [this] { flushSelectGoods(); });
  // The mission that asked for this runs on by itself, and would do so behind the window.
  if (std::exchange(PlayerGuideModule::getInstance().isEquipRecycle, false))
    after(0.8f, [this] { onCloseClickedHandler(); });
}
