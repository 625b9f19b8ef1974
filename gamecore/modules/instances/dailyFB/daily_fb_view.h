// The daily panel: three missions, the guard dungeon and the material instances, a tab each.
#pragma once
#include "gamecore/ui/ui.h"

class DailyFBView : public ui::BasePanel {
 public:
  enum Tab { starTab = 1, guardTab, materialTab, bountyTab, miningTab };
  explicit DailyFBView(const OpenClose& how);
};

// Its own pages.
Own<Node> newExpMissionView();
Own<Node> newCaiLiaoFBView();
Own<Node> newDailyMissionView(DailyFBView::Tab bountyOrMining);
