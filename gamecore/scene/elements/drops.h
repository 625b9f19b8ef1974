// Something that lies on the ground until a player picks it up: an item, or money.
#pragma once
#include "gamecore/proto/map.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/ui/label.h"

class Drops : public Element {
 public:
  static constexpr auto table = ElementsManager::drops;
  explicit Drops(const p_map_dropthing& record);
  void init();

  p_map_dropthing dropInfo;
  void updateData(const p_map_dropthing& record);
  bool isMoney() const { return dropInfo.ismoney > 0; }
  /// Some things only lie there to be seen.
  bool canBePicked() const { return dropInfo.drop_mode != 255; }

  /// It falls onto its place and bounces, a moment after whoever dropped it.
  void runDropAction();

 private:
  void build();

  Ref<> falling_;  // what is seen of it; the drop itself lies in its cell from the start
  Ref<Sprite> icon_;
  Ref<Label> nametxt_;
};
