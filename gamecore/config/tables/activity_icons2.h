// Where the activity icons stand in the top right block of the main screen.
#pragma once
#include "gamecore/config/lookup.h"

struct ActivityIcons2Row {
  int id;
  std::string_view key;        // names the icon in the main screen's own list
  int floor;                   // the row of the block, 1 to 3
  int weight;                  // place in the row, rising; in a float window falling
  int openlv;                  // the lowest character level
  int up_icon;                 // 1 in the block itself, else only in another icon's float window
  std::string_view down_icon;  // keys joined by | of the icons in its float window; "" none
  std::string_view proxy;      // the only agent that shows it; "" every
  std::string_view icon;
  int show_floor;
  int kuafu;  // 1 shown on cross-server maps too
};

namespace gameconfig {

extern const Table<&ActivityIcons2Row::id> activityIcons2Rows;

inline const RowBy<&ActivityIcons2Row::key> activityIcons2{activityIcons2Rows};

}  // namespace gameconfig
