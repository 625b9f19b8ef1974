// Decorations and traps.
#pragma once
#include "gamecore/animation/animation_view.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/scene/elements_manager.h"

class OthersEle : public Element {
 public:
  static constexpr auto table = ElementsManager::others;

  /// `sheet` is the effect that shows it.
  OthersEle(ElementId id, std::string_view sheet, MapCell cell);
  /// A trap; fire walls are known to those who look for a way.
  explicit OthersEle(const p_map_trap& record);
  void init();

  ElementId ownerId = 0;
  int trapType = 0;
  /// Lights up a trap of the family boss.
  void setEnable();
  void onExit() override;

 private:
  std::string sheet_;
  MapCell cell_;
  Ref<AnimationView> mc_;
};
