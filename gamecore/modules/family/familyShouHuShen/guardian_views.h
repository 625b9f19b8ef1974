// The page with the guardian gods, the dialog of one, and the panel in their instance.
#pragma once
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/modules/family/familyShouHuShen/flm_shou_hu_shen_model.h"

class FlmShouHuShenView : public FamilyUi::Page {
 public:
  FlmShouHuShenView();

 private:
  void flushTimes();
  void fillCard(Node& cell, const SharefmlBossRow& row);

  FlmShouHuShenModel& guardians_ = FlmShouHuShenModel::getInstance();
  Ref<ui::HtmlLabel> header_;
  Ref<ui::TableView> cards_;
  Ref<> dialog_;
  bool listed_ = false;
};

class FlmShouHuShenFbInforView : public FamilyUi::MapPanel {
 public:
  FlmShouHuShenFbInforView(const SharefmlBossRow& row, int endTime);
};

namespace FlmShouHuShenViews {
Own<StackView> newFightView(const SharefmlBossRow& row);
/// The boss's picture, with its health while it is fought and its stamp once it is beaten.
Own<Node> newPortrait(const SharefmlBossRow& row, const p_share_boss_info* boss);
}  // namespace FlmShouHuShenViews
