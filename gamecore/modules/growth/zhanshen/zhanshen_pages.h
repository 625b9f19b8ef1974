// What stands in the middle of the war-god window. Each is 470 x 560.
#pragma once
#include "gamecore/config/tables/zhanshen.h"
#include "gamecore/ui/ui.h"

/// The companion's figure, and the button that activates it, summons it or sends it to rest.
Own<Node> newZhanshenShowView(const ZhanshenRow& row);
/// The levels of an activated companion as pips; a touch on an unlit one buys the next level.
Own<Node> newZhanshenLevelupView(const ZhanshenRow& row);
/// The eight pieces that all companions wear, on both sides of the figure.
Own<Node> newZhanshenEquipView();
