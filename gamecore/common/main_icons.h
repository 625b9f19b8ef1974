// A feature's own rules for its icon on the main screen, or for a button of the lower bar. The main screen
// knows keys, order and pictures, and asks here for everything else.
//
//   hold(MainIcons::add("role", {.isNotice = [] { return MountModel::getInstance().hasNotice(); }}));
//   hold(MainIcons::add("xianshifuwen", {.openFunc = isOpen, .isNotice = hasReward, .getEndTime = endTime}));
//
// Several features may add rules under one key. When an answer changes, the feature raises one of the events
// of main_notice.h, and the main screen asks again.
#pragma once
#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "gamecore/common/main_notice.h"

namespace MainIcons {

struct Rules {
  std::function<bool()> openFunc = {};            // the icon is there, as far as this feature is concerned
  std::function<bool()> isNotice = {};            // it has a red point
  std::function<bool()> lightonFunc = {};         // it glows in a floating window
  std::function<std::int64_t()> getEndTime = {};  // server time to count down to; 0: none
  std::function<std::string()> getBtnTip = {};    // in place of the countdown; "": none
  std::function<std::string()> getIconPath = {};  // in place of its usual picture; "": that one
};

/// The rules hold as long as the subscription.
Subscription add(std::string_view key, Rules rules);

// --- What the main screen asks. A rule that throws is logged and counts as absent. ---

/// Whether all features agree; nothing when none has such a rule.
std::optional<bool> isOpen(std::string_view key);
/// Whether any feature says so.
bool isNotice(std::string_view key);
bool lighton(std::string_view key);
/// The first answer that is not 0 or "".
std::int64_t getEndTime(std::string_view key);
std::string getBtnTip(std::string_view key);
std::string getIconPath(std::string_view key);

}  // namespace MainIcons
