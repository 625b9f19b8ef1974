// A feature has something for the player to do: the red points of the main screen, and the list of what could
// be improved.
//
//   struct MountModel : BaseModel<MountModel> {
//     MainNotice notice{{.button = "role", .hint = 15}};
//   };
//   MountModel::getInstance().notice.set(canRise());   // tells whoever shows it, when it changes
#pragma once
#include <string_view>

#include "gamecore/manager/dispatcher.h"

/// A system can be improved right now, or no longer; `id` names its entry in the list of hints.
struct GrowthHint {
  int id = 0;
  bool hasNotice = false;
};

/// The main screen builds a row of its upper icons anew, or with a key one icon.
struct IconsChange {
  int floor = 1;  // 1 to 3, the row
  std::string_view key = {};
  bool noUpdateHideIcon = false;
};

namespace EventType {
inline Event<const IconsChange&> REQUEST_MODIFY_MAINUI_ICON{"REQUEST_MODIFY_MAINUI_ICON"};
// The main screen asks again whether a button of its lower bar, or an icon of its upper rows, has something.
inline Event<std::string_view> UPDATE_MAINUI_RED_POINT{"UPDATE_MAINUI_RED_POINT"};
inline Event<std::string_view> REFRESH_MAINICON_RED_NOTICES{"REFRESH_MAINICON_RED_NOTICES"};
inline Event<GrowthHint> ADD_REMOVE_NOTIFY_DATA{"ADD_REMOVE_NOTIFY_DATA"};
}  // namespace EventType

class MainNotice {
 public:
  struct Places {
    std::string_view button = {};  // of the lower bar: "role", "skill", "duanzao", "shenlu", "zhanli"
    std::string_view icon = {};    // of the upper rows: "jingji", "baozang" ...
    int hint = 0;                  // in the list of what could be improved
  };
  explicit MainNotice(Places places) : places_(places) {}

  void set(bool on) {
    if (std::exchange(on_, on) == on) return;
    if (!places_.button.empty())
      Dispatcher::dispatchEvent(EventType::UPDATE_MAINUI_RED_POINT, places_.button);
    if (!places_.icon.empty())
      Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, places_.icon);
    if (places_.hint != 0) Dispatcher::dispatchEvent(EventType::ADD_REMOVE_NOTIFY_DATA, {places_.hint, on});
    changed.emit(on);
  }
  explicit operator bool() const { return on_; }
  Signal<bool> changed;  // for the feature's own windows

 private:
  Places places_;
  bool on_ = false;
};
