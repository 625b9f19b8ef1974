/*
 * Shows the hotkey slots and the items for them, and turns drops into changes of Hotkeys. Icons
 * from newDragIcon() fill the slot they land on, while icons lying in a slot move or clear it
 * through moveFrom(). Neither redraws anything: a slot is drawn again when HOTKEY_CHANGED names
 * it.
 */
#include "gamecore/modules/skills/skill/skill_setting_view.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/ui/ui.h"

SkillSettingView2::SkillSettingView2() {
  form_.centred("slotsTitle", ui::newBiaoTiFrame("快捷键设置", 540));
  form_.add("circle", ui::newSpr("#skill/circle.png"));
  form_.centred("circle", ui::newLabel("拖入图标放置\n拖出图标清除", {.size = 16, .color = ui::color::def2}));
  form_.centred("itemsTitle", ui::newBiaoTiFrame("物品设置", 540));
  for (int slot = 1; slot <= Hotkeys::slots; ++slot) addSlot(slot);
  addItems();
  listen(EventType::HOTKEY_CHANGED, [this](int slot) { showSlot(slot); });
}

Own<SkillDragSprite> SkillSettingView2::newDragIcon(int hotkeyId) {
  return make<SkillDragSprite>(SkillModel::getIconById(hotkeyId), *this, [this, hotkeyId](Vec2 at) {
    if (const int slot = slotAt(at)) Hotkeys::set(slot, hotkeyId);
  });
}

void SkillSettingView2::setBlockLayer(bool on) {
  // Removed in either case, so that repeated calls with true don't pile up covers.
  ui::removeSelf(blockLayer_);
  if (on) blockLayer_ = ui::newBlockLayer(*this, "英雄会自动释放技能", getContentSize(), {0, 0});
}

void SkillSettingView2::addSlot(int slot) {
  const auto frame = form_.add(fmt::format("slot{}", slot), ui::newSpr("#skill/slot.png"));
  const auto badge = ui::addChild(frame, ui::newSpr("#skill/badge.png"), at(8, 8).z(2));
  ui::addChildEx(badge, ui::newLabel(slot, {.size = 16, .color = ui::color::white}), {0.5f, 0.5f}, {},
                 anchored(0.5f, 0.5f));
  // Must be stored before showSlot(), which hangs the icon into this frame.
  slots_[slot - 1].frame = frame;
  showSlot(slot);
}

void SkillSettingView2::addItems() {
  int place = 0;
  for (const int typeId : SkillModel::allItemList()) {
    const auto frame = form_.add(fmt::format("item{}", ++place), ui::newSpr("ui/goodsBj.png"));
    ui::addChildEx(frame, newDragIcon(typeId), {0.5f, 0.5f});
    const ItemVoRow* item = gameconfig::itemVO[typeId];
    ui::addChildEx(frame, ui::newLabel(item ? item->name : "", {.size = 16}), {0.5f, 0}, {0, -4},
                   anchored(0.5f, 1));
  }
}

void SkillSettingView2::showSlot(int slot) {
  // The number comes from an event and is used as an index, so others than those of the slots are
  // ignored.
  if (slot < 1 || slot > Hotkeys::slots) return;
  Slot& shown = slots_[slot - 1];
  ui::removeSelf(shown.icon);
  const int id = Hotkeys::get(slot);
  if (id == 0) return;
  auto icon = make<SkillDragSprite>(SkillModel::getIconById(id), *this,
                                    [this, slot](Vec2 at) { moveFrom(slot, at); });
  icon->hideWhileDragged();
  shown.icon = ui::addChildEx(shown.frame, std::move(icon), {0.5f, 0.5f});
}

// An icon dropped beside all slots is cleared, and one dropped on its own slot stays. On another
// slot it replaces what lies there, without a swap: 105 dragged from slot 2 to slot 5 leaves 2
// empty and 5 with 105. The id is read first because slot 2 is emptied before 5 is set.
void SkillSettingView2::moveFrom(int slot, Vec2 to) {
  const int target = slotAt(to), id = Hotkeys::get(slot);
  if (target == slot) return;
  Hotkeys::set(slot, 0);
  if (target != 0) Hotkeys::set(target, id);
}

int SkillSettingView2::slotAt(Vec2 point) const {
  for (int slot = 1; slot <= Hotkeys::slots; ++slot)
    if (slots_[slot - 1].frame->containsWorldPoint(convertToWorldSpace(point))) return slot;
  return 0;
}
