// The dialogue in which an NPC gives a mission or takes it back. After a few seconds it presses its own
// button.
#pragma once
#include "gamecore/modules/missions/mission/mission_vo.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"

class MissionView : public ui::BaseLayer {
 public:
  explicit MissionView(MissionPtr mission);

  // A tap anywhere on the screen counts as the button.
  bool containsWorldPoint(Vec2) const override { return true; }
  void onTouchEnded(const Touch&) override;

 private:
  bool isHandIn() const;
  Own<Node> newRewards() const;
  void playVoice() const;
  void handle_mission();

  ui::Form form_{*this, "MissionView"};
  MissionPtr mission_;
};
