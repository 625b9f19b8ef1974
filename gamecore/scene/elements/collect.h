// A point of the map where something is gathered. The map shows it, it has no figure of its own.
#pragma once
#include "gamecore/animation/animations.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/elements_manager.h"

class Collect : public Element {
 public:
  static constexpr auto table = ElementsManager::collects;
  explicit Collect(const p_map_collect& record);
  void init();

  p_map_collect ndata;
  void updateData(const p_map_collect& record);

 private:
  Ref<Animations> mc_;
};
