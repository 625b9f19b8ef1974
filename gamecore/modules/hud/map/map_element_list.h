// The names of the current map's NPCs or monsters as a list to choose from. No window shows it at present.
#pragma once
#include "gamecore/ui/table_view.h"

enum class MapElements { npcs, monsters };

Own<ui::TableView> newMapEleListView(MapElements kind, Size size);
