// Lights that run around buttons which want to be pressed. They sit on the button, go with it, and are added
// only once, so that a view can say what holds each time it is refreshed:
//
//   hasReward ? GameUtil::addLingQuEffToBtn(*button) : GameUtil::removeLingQuEffToBtn(*button);
//
// Positions are in the button's own space; without one the light lies in its middle.
#pragma once
#include <optional>

#include "gamecore/ui/names.h"

namespace GameUtil {

using OnButton = std::optional<Vec2>;

/// As large as the button, or of a size of its own.
void addLightEffToBtn(Node& button, std::optional<Size> size = {});
void removeLightEffFromBtn(Node& button);
inline void setLightEffOnBtn(Node& button, bool on) {
  on ? addLightEffToBtn(button) : removeLightEffFromBtn(button);
}

// A button has only one of these three; each remove takes away whichever it is.
void addRedEffToBtn(Node& button, OnButton position = {});
void removeRedEffFromBtn(Node& button);
inline void setRedEffOnBtn(Node& button, bool on) {
  on ? addRedEffToBtn(button) : removeRedEffFromBtn(button);
}
void addBigRedEffToBtn(Node& button, OnButton position = {});
inline void removeBigRedEffFromBtn(Node& button) { removeRedEffFromBtn(button); }
void addLongEffToBtn(Node& button, OnButton position = {});
inline void removeLongEffFromBtn(Node& button) { removeRedEffFromBtn(button); }

// And only one of these two.
/// There is something to take. One that is to `keep` shining is not removed any more.
void addLingQuEffToBtn(Node& button, OnButton position = {}, bool keep = false);
void removeLingQuEffToBtn(Node& button);
/// There is something to be put in.
void addJiaHaoEffToBtn(Node& button, OnButton position = {});
void removeJiaHaoEffFromBtn(Node& button);

/// A star that twinkles at the node's upper right corner.
void addFlashStarToNode(Node& node);

}  // namespace GameUtil
