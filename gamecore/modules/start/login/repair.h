// A way out for players whose client no longer leads into the world: everything downloaded is fetched anew.
#pragma once
#include "engine/node.h"

/// Shows the button for as long as the title screen stands. It lies above all else and needs neither pictures
/// nor layouts, since a patch may have spoiled them.
void offerRepair(engine::Node& titleScreen);
