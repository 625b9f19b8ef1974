// Snow over the screen, which stays where it is while the map moves below it.
#pragma once
#include "engine/particles.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/names.h"

class Snow {
 public:
  /// Listens to the events of the weather for as long as the node lives.
  explicit Snow(Node& listener);

 private:
  void fall(const SnowArea& area);
  void blow(const SnowWind& wind);

  Ref<engine::Particles> clouds_[2];
  bool falling_ = false;
  Subscription change_;  // that is still to come
};
