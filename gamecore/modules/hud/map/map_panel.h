// The map window: a page with the map, and a column of shortcuts to three NPCs and the two teleport items.
#pragma once
#include "gamecore/ui/base_panel.h"

class MapPanel : public ui::BasePanel {
 public:
  explicit MapPanel(const OpenClose& how);

  /// Shrinks into the corner of the screen where the small map is, and is gone after that.
  void leave(float seconds, float scale);

 private:
  enum Page { CURRENT = 1, WORLD = 2 };

  void onChannelChange(Page page);
  void addNpcButton(const Text& caption, std::string_view key, int npcId, int level, bool redPoint = false);
  void addStoneButton(std::string_view name, std::string_view key, int typeId);

  ui::Form form_{*this, "MapPanel"};
  Ref<> contentLayer_;
};
