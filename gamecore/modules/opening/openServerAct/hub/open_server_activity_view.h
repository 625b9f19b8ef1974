// The hub of a new server's events: a tab for each activity that runs today.
#pragma once
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/ui/side_tabs.h"

class OpenServerActivityView : public ui::BasePanel {
 public:
  explicit OpenServerActivityView(const OpenClose& how);

  static std::vector<ui::SideTabs::Tab> getTabList();

 private:
  Own<Node> newPage(int type);
  void showClaimed(int claimId);

  int firstGift_;
  Ref<ui::SideTabs> tabs_;
  Ref<> claimed_;
};

/// The page of one activity. It asks for the activity's record and hears of no other.
class OpenServerPage : public Opening::Laid<> {
 protected:
  using Record = OpenServerActModel::Record;
  OpenServerPage(int type, std::string_view view);

  virtual void updateData(const Record&) = 0;
  const OpenServerActModel::Tiers& tiers() const {
    return OpenServerActModel::getInstance().getConfig(type_);
  }
  void claim(int id) const { OpenServerActController::claim(type_, id); }

  const int type_;
};

namespace OpenServerPages {
Own<Node> newAthleticView(int type);
Own<Node> newWholeBossView();
Own<Node> newDominateView();
Own<Node> newGodView();
/// `gift`: the one to show first; 0 the first that is for sale.
Own<Node> newSpecialGiftView(int gift);
Own<Node> newAchievementActView();
}  // namespace OpenServerPages
