// The menu that leads between the three windows behind the main screen's button "战力".
//
//   ZhanliPanel::addView(*this, ZhanliPanel::guanWei);            // in the window's constructor
//   hold(ZhanliPanel::addNotice(ZhanliPanel::guanWei, canRise));  // in the feature's init()
#pragma once
#include <functional>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/ui/names.h"

namespace ZhanliPanel {

enum Key { guanWei = 1, achievement, tuJian };

void addView(Node& window, Key key);

/// The red point of an entry, which the button of the main screen shows too. Both ask again on
/// UPDATE_MAINUI_RED_POINT with "zhanli".
Subscription addNotice(Key key, std::function<bool()> hasNotice);

}  // namespace ZhanliPanel
