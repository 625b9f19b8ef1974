// The arrow that points at a button, from where it stands in the way least.
#pragma once
#include "gamecore/common/guide.h"

/// Points from the wanted side, unless from another it hides less of the words and buttons around the target.
/// It stands over the whole window, so that no list cuts it off, and goes with the target.
void addGuideArrow(Node& target, GuideSide wanted);
