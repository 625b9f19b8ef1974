// A way to another map that the server has opened.
#pragma once
#include "gamecore/proto/map.h"
#include "gamecore/scene/elements_manager.h"

class Portal : public Element {
 public:
  static constexpr auto table = ElementsManager::portals;
  explicit Portal(const p_map_portal& record);
  void init();

  p_map_portal mdata;
  void updateData(const p_map_portal& record);
  void onExit() override;
};
