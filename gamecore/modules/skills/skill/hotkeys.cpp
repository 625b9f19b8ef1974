/*
 * Keeps the hotkeys in the settings, gives a castable skill a slot and clears entries that no
 * longer hold.
 */
#include "gamecore/modules/skills/skill/hotkeys.h"

#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"

namespace Hotkeys {

int get(int slot) { return SettingModel::getInstance().getSetting(SettingModel::getSlotSettingKey(slot)); }

void set(int slot, int hotkeyId) {
  SettingModel::getInstance().updateSetting(SettingModel::getSlotSettingKey(slot), hotkeyId);
  Dispatcher::dispatchEvent(EventType::HOTKEY_CHANGED, slot);
}

int place(int skillId) {
  if (SkillModel::isPassiveSkill(skillId) || SkillModel::isTejiSkill(skillId) ||
      SkillModel::isHejiSkill(skillId))
    return 0;
  // Searched first, so that a skill which already has a slot doesn't take a second one.
  for (int slot = 1; slot <= slots; ++slot)
    if (get(slot) == skillId) return slot;
  const auto empty = SettingModel::getInstance().getOneEmptySlot();
  if (!empty) return 0;
  set(empty->index, skillId);
  // set raises a local event; it takes this request to bring the change to the server.
  Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);
  return empty->index;
}

void dropWhatIsLost() {
  const SkillModel& model = SkillModel::getInstance();
  // Until the main role's skills are known, none counts as lost.
  const bool known = model.getSkillList().contains(1);
  for (int slot = 1; slot <= slots; ++slot) {
    const int id = get(slot);
    // known holds back the verdict on skills alone; other ids are judged at once.
    const bool lost =
        SkillModel::isSkill(id) ? known && !model.getSkillInfo(id) : !SkillModel::isHotkeyItem(id);
    // An empty slot is left alone and raises no needless HOTKEY_CHANGED. No sync is requested
    // here.
    if (id != 0 && lost) set(slot, 0);
  }
}

}  // namespace Hotkeys
