// The summon prompt: a team mate or a family member calls for support, and the player may teleport there. It
// keeps its call while it is open.
#pragma once
#include "gamecore/proto/role2.h"
#include "gamecore/ui/ui.h"

class ZhaoHuanCollView : public ui::BasePanel {
 public:
  explicit ZhaoHuanCollView(const OpenClose& how);
  bool onTouchBegan(const Touch&) override { return true; }

 private:
  bool isTeamCall() const { return call_.type == 1; }
  std::int64_t secondsLeft() const;
  void showTime();
  void go();
  /// Closes the prompt for good.
  void finish();

  m_role2_call_toc call_;
  Ref<Label> time_;
  bool going_ = false;  // to the caller; other journeys, such as the one home from the island, answer nobody
};
