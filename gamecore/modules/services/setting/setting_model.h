// The player's settings, which the server stores: whole numbers under the keys of SettingConstants.
//
//   SettingModel::getInstance().updateSetting(SettingConstants::JINBI, 0);   // takes effect at once
//   Dispatcher::dispatchEvent(EventType::REQUEST_SYNC_SETTING);              // sends what was changed
#pragma once
#include <array>
#include <deque>
#include <optional>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "gamecore/config/setting_constants.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/proto/system.h"
#include "gamecore/util/strings.h"

/// What a protection setting holds.
struct Protection {
  int percent = 0;  // it acts below this share of the health
  int choice = 0;   // the entry of the key's item list, counted from 1

  static Protection of(int value) { return {value / 10, value % 10}; }
  int value() const { return percent * 10 + choice; }
};

class SettingModel : public BaseModel<SettingModel> {
 public:
  SettingModel();

  /// The pending edit, else the server's value, else the default; 0 for an unknown key.
  int getSetting(std::string_view key) const {
    const auto found = entries_.find(key);
    return found == entries_.end() ? 0 : found->second.edit.value_or(found->second.agreed);
  }
  bool hasSetting(std::string_view key) const { return entries_.contains(key); }
  /// Stores a pending edit and raises the key's events, also when the value stays the same.
  void updateSetting(std::string_view key, int value);
  /// An edit back to the default. A key without a table row is left alone.
  void resetSetting(std::string_view key);

  // --- Health protection ---
  static const std::array<std::string_view, 4>& getProtKeys();
  /// The item types to choose from, in the order of the keys. The item 0 is "none".
  static const std::array<std::vector<int>, 4>& getAutoUseConfig();
  /// The chosen item type. Nothing: no protection key, or a choice that its list doesn't have.
  std::optional<int> getAutoUseId(std::string_view key) const;

  // --- Skills ---
  /// The switch of skill 1 to 10 of the main role (set 1) or a hero (2, 3). Another number counts as 1.
  static std::string getSkillSettingKey(int skill, int set = 1);
  /// Hotkey slot 1 to 8. Another number counts as 1.
  static std::string getSlotSettingKey(int slot);
  struct Slot {
    int index;
    std::string key;
  };
  std::optional<Slot> getOneEmptySlot() const;

  // --- For the controller ---
  /// Takes a value of the server; one outside the setting's range counts as the default.
  void initSetting(int id, int value);
  /// Ends the pending edits and returns those that the server lacks. They count as one unanswered request.
  std::vector<p_sys_config> syncSetting();
  /// The oldest unanswered request was stored, or was refused and is pending again.
  void requestAnswered(bool stored);
  /// No answer will come: the edits of all unanswered requests are pending again.
  void requestsLost();

 private:
  struct Entry {
    int id = 0;  // 0: the table has no such key, and it never travels
    int agreed = 0;
    std::optional<int> edit = {};
    bool inDoubt = false;  // the server may not have `agreed`
  };
  void takeBack(std::span<const p_sys_config> request);

  std::unordered_map<std::string, Entry, TextHash, std::equal_to<>> entries_;
  std::deque<std::vector<p_sys_config>> unanswered_;
};
