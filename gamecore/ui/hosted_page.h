// A page that a window takes from another feature, by that feature's event.
//
//   ui::newTabPages({.pages = {{"每日目标", ui::pageOf(EventType::OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW)}}})
//
// The guest registers it like any window, `window<ActivityPlayView>(event, {.sheets = ...})`, and it stands
// with its lower left corner in that of the place. It goes with the place: sheets are released and `onClosed`
// runs. To switch the host's tab, a guest raises the host's event with an `index`.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/ui/names.h"

namespace ui {

/// A place with the page in it; empty if the page refused to open.
Own<Node> newHostedPage(WindowEvent& event, OpenClose how = {}, Size size = {1120, 560});

/// The same as a tab's `make`.
std::function<Own<Node>()> pageOf(WindowEvent& event, OpenClose how = {}, Size size = {1120, 560});

}  // namespace ui
