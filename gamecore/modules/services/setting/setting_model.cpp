/*
 * Keeps for each setting the value agreed with the server and, apart from it, the player's pending
 * edit, which wins when the setting is read. syncSetting() turns edits into agreed values at once
 * and queues the request; answers carry no request number here, so requestAnswered() applies each
 * to the oldest in the queue. A refused or lost request becomes pending again and goes out with
 * the next sync. Changes take effect through events that updateSetting() and initSetting() raise.
 */
#include "gamecore/modules/services/setting/setting_model.h"

#include <algorithm>
#include <limits>

#include "gamecore/config/tables/sys_config.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"

namespace {

constexpr int skillsOfASet = 10, hotkeySlots = 8;
constexpr std::size_t mostUnanswered = 32;

bool isProtKey(std::string_view key) { return std::ranges::count(SettingModel::getProtKeys(), key) > 0; }

/// No setting is negative, and most are switches.
int highestValue(std::string_view key) {
  using namespace SettingConstants;
  if (key == BACKGROUND_MUSIC_VOLUME || key == GAME_MUSIC_VOLUME) return 100;
  if (key == AUTO_TEAM) return 2;
  if (key == PICKUP_LEVEL) return 9998;
  // The highest percentage and the highest last digit: 100 * 10 + 9 = 1009.
  if (isProtKey(key)) return Protection{100, 9}.value();
  if (key.starts_with("jianwei")) return std::numeric_limits<int>::max();
  return 1;
}

}  // namespace

SettingModel::SettingModel() {
  // Defaults count as agreed until the server sends its own values, so an edit equal to the
  // default isn't sent.
  for (const SysConfigRow& row : gameconfig::sysConfig)
    entries_.emplace(row.macro, Entry{.id = row.id, .agreed = row.default_});
}

void SettingModel::updateSetting(std::string_view key, int value) {
  using namespace SettingConstants;
  // The volume events carry the new and the old value, so they must go out before the edit is
  // stored, while getSetting() still gives the old one.
  if (key == BACKGROUND_MUSIC_VOLUME)
    Dispatcher::dispatchEvent(EventType::SYSTEM_MUSIC_VOL, {value, getSetting(key)});
  else if (key == GAME_MUSIC_VOLUME)
    Dispatcher::dispatchEvent(EventType::SYSTEM_EFFECT_VOL, {value, getSetting(key)});
  else if (key == HEJI_AUTO)
    Dispatcher::dispatchEvent(EventType::HEJI_SETTING_UPDATE, value);
  // A key without a table row gets an entry with the id 0 here: it can be read back but is never
  // sent.
  entries_[std::string(key)].edit = value;
  // This event names only the key, so the edit has to be stored before listeners read it.
  if (isProtKey(key)) Dispatcher::dispatchEvent(EventType::SYSTEM_PROT_CONFIG_CHANGE, key);
}

void SettingModel::resetSetting(std::string_view key) {
  if (const auto* row = gameconfig::settingByName[key]) updateSetting(key, row->default_);
}

const std::array<std::string_view, 4>& SettingModel::getProtKeys() { return SettingConstants::PROT_HP; }

const std::array<std::vector<int>, 4>& SettingModel::getAutoUseConfig() {
  static const std::array<std::vector<int>, 4> items = {{
      {20300109, 20300104, 20300105, 0},  // medicines
      {24000102, 24000103, 0},            // medicines
      {20200101, 0},                      // the random-teleport stone
      {20400101, 0},                      // the return-home stone
  }};
  return items;
}

std::optional<int> SettingModel::getAutoUseId(std::string_view key) const {
  const auto place = std::ranges::find(getProtKeys(), key);
  if (place == getProtKeys().end()) return std::nullopt;
  // Keys and item lists belong together by position. For the first key, 302 means 30 percent and
  // choice 2, which gives 20300104; choice 4 gives 0, and choice 5 gives nothing.
  const std::vector<int>& items = getAutoUseConfig()[place - getProtKeys().begin()];
  const int choice = Protection::of(getSetting(key)).choice;
  if (choice < 1 || choice > std::ssize(items)) return std::nullopt;
  return items[choice - 1];
}

std::string SettingModel::getSkillSettingKey(int skill, int set) {
  return SettingConstants::JINENG(skill >= 1 && skill <= skillsOfASet ? skill : 1, set);
}

std::string SettingModel::getSlotSettingKey(int slot) {
  return SettingConstants::JIANWEI(slot >= 1 && slot <= hotkeySlots ? slot : 1);
}

std::optional<SettingModel::Slot> SettingModel::getOneEmptySlot() const {
  for (int slot = 1; slot <= hotkeySlots; ++slot)
    if (std::string key = getSlotSettingKey(slot); getSetting(key) == 0) return Slot{slot, std::move(key)};
  return std::nullopt;
}

void SettingModel::initSetting(int id, int value) {
  const auto* row = gameconfig::sysConfig[id];
  if (!row) return Log::warn("setting", "the server stores an unknown setting {}", id);
  if (value < 0 || value > highestValue(row->macro)) {
    Log::warn("setting", "the stored value {} of {} is out of range", value, row->macro);
    value = row->default_;
  }
  Entry& entry = entries_[std::string(row->macro)];
  // Only the agreed value is replaced. A pending edit survives, and the event below carries it in
  // preference to the server's value.
  entry.agreed = value;
  entry.inDoubt = false;
  if (row->macro == SettingConstants::HEJI_AUTO)
    Dispatcher::dispatchEvent(EventType::HEJI_SETTING_UPDATE, entry.edit.value_or(value));
}

std::vector<p_sys_config> SettingModel::syncSetting() {
  std::vector<p_sys_config> changes;
  for (auto& [key, entry] : entries_) {
    const std::optional<int> edit = std::exchange(entry.edit, std::nullopt);
    // An edit that ends at the agreed value is dropped, unless an earlier request failed and the
    // server may hold something else.
    if (!edit || (*edit == entry.agreed && !entry.inDoubt)) continue;
    entry.agreed = *edit;
    entry.inDoubt = false;
    if (entry.id != 0) changes.push_back({static_cast<std::uint8_t>(entry.id), *edit});
  }
  // An empty request isn't queued, because no answer would ever take it out again.
  if (changes.empty()) return changes;
  std::ranges::sort(changes, {}, &p_sys_config::id);
  // With 32 requests waiting, the oldest is treated as refused to make room, and its edits wait
  // for the next sync.
  if (unanswered_.size() == mostUnanswered) requestAnswered(false);
  unanswered_.push_back(changes);
  return changes;
}

void SettingModel::requestAnswered(bool stored) {
  // An answer that arrives after requestsLost() has emptied the queue is ignored.
  if (unanswered_.empty()) return;
  if (!stored) takeBack(unanswered_.front());
  unanswered_.pop_front();
}

void SettingModel::requestsLost() {
  while (!unanswered_.empty()) requestAnswered(false);
}

void SettingModel::takeBack(std::span<const p_sys_config> request) {
  for (const p_sys_config& change : request) {
    Entry& entry = entries_[std::string(gameconfig::sysConfig.at(change.id).macro)];
    // A newer edit wins. Otherwise the latest agreed value is pending again, not the one in the
    // request: after 70 and then 80 were sent, a refusal of the first brings back 80.
    entry.edit = entry.edit.value_or(entry.agreed);
    // The edit now equals agreed, so without this mark syncSetting() would drop it and the retry
    // would never go out.
    entry.inDoubt = true;
  }
}
