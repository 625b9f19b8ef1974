// The light-wing window: the ladder, the row of talents, and a new server's two offers.
#pragma once
#include "gamecore/modules/growth/ladder/ladder_view.h"

class GuangYiView : public LadderView {
 public:
  explicit GuangYiView(const OpenClose& how);

 private:
  void onRefreshed() override;
  bool interceptsAdvance() override;
  void openContest() override;

  void addTalent(int skillId, Vec2 place);
  void showTalentRedPoints();
  void showGiftPrompt();

  Ref<> talentRow_;
  std::vector<std::pair<int, Ref<ui::Button>>> talents_;  // by skill id
  bool giftOffered_ = false, contestOffered_ = false;
};
