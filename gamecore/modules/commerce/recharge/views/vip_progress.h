// The player's VIP level, and how many ingots are missing to the next: the head of the gold page and the VIP
// page.
#pragma once
#include "gamecore/proto/super_vip.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_bar.h"

class VipProgress : public Node {
 public:
  VipProgress();
  void show(const m_super_vip_info_toc& record);
  const Ref<ui::Button>& badge() const { return badge_; }

 private:
  void showLevel(int level);

  ui::Form form_{*this, "VipProgress"};
  Ref<ui::Button> badge_;
  Ref<engine::AtlasLabel> level_;
  Ref<ui::MultiLabel> line_;
  Ref<ui::ValueBar> bar_;
};
