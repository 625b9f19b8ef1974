// The players who have added this one as a friend, to be added back or turned down.
#pragma once
#include "gamecore/ui/ui.h"

class FriendApplyView : public ui::BasePanel {
 public:
  FriendApplyView();
};
