// The page of the map window that shows the current map: who stands where, the ways out, the bosses, and the
// player with his route. A tap walks there.
#pragma once
#include "gamecore/modules/hud/map/map_names.h"
#include "gamecore/modules/hud/map/map_picture.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"

class CurrentMapView : public ui::BaseLayer {
 public:
  explicit CurrentMapView(Size size);

  bool onTouchBegan(const Touch& touch) override;
  void onExit() override;

 private:
  /// Dots of one picture that are laid out anew again and again, without being made anew.
  class Dots : public Node {
   public:
    explicit Dots(std::string_view picture) : picture_(picture) {}
    void clear();
    void put(Vec2 point);

   private:
    std::string_view picture_;
    std::size_t used_ = 0;
  };

  void updateEleInf();
  void updateOtherEle();
  void updateBossSigns();

  void updatePosition();
  void updateLine();

  void goTo(MapCell cell);
  void leadToGuideNpc();

  ui::Form form_{*this, "CurrentMapView"};
  Ref<MapPicture> cmapbg_;
  Ref<> myrole_, ring_, bossSigns_;
  Ref<MapNames> nameBg_;
  Ref<Dots> route_, monsters_, players_;
  bool istransfer_ = false;  // developers fly instead of walking
};
