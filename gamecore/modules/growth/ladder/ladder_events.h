// The events that light wings, mounts and strange fire share.
#pragma once
#include <memory>

#include "gamecore/manager/dispatcher.h"

struct OtherPlayer;

/// `index` is the character to begin with, 1 to 3. With another player as data the window shows that
/// player's characters and has no controls.
using LadderWindowEvent = WindowEventOf<std::shared_ptr<const OtherPlayer>>;

/// A character has reached a new level of a ladder.
struct LadderLevelUp {
  enum Type { wing = 1, mount, xfire } type = wing;
  int level = 1;
};

namespace EventType {
inline Event<LadderLevelUp> OPEN_ACTIVITY_VIEW_UP_LEVEL{"OPEN_ACTIVITY_VIEW_UP_LEVEL"};
}  // namespace EventType
