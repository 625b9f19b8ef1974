// A flag that families fight for: who holds it, and who is taking it.
#pragma once
#include "gamecore/animation/animation_view.h"
#include "gamecore/config/tables/cross_gvg_flag.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/elements/capture_bar.h"
#include "gamecore/scene/elements_manager.h"

class Flags : public Element {
 public:
  static constexpr auto table = ElementsManager::flags;
  explicit Flags(const p_map_flag& record);
  void init();
  void onExit() override;

  p_map_flag flagInfo;
  void updateData(const p_map_flag& record);

 private:
  void showOwner();
  void showCapture();
  void touched();

  const CrossGvgFlagRow* row_ = nullptr;  // null for a flag that the table doesn't know
  Ref<AnimationView> mc_;
  Ref<Label> belongName_;
  Ref<Sprite> belongSign_;
  Ref<CaptureBar> processView_;
};
