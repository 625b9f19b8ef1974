// The artifact window: a gallery of one generation's artifacts, and in its place the details of one of them.
// The side menu leads to the other generation.
#pragma once
#include "gamecore/modules/collections/shenqi/window/shown_artifact.h"

class ShenQiView : public ui::BasePanel {
 public:
  explicit ShenQiView(const OpenClose& how);

 private:
  void fillCard(Node& card, int sort);
  void addCardState(Node& card, const ShownArtifact& artifact);
  void chooseCard(int sort);
  void showDetailShenQiView(int sort);
  void hideDetailShenQiView();
  void showRightPanel();
  void update();

  ui::Form form_{*this, "ShenQiView"};
  int generation_;
  int currShenQiIndex_ = 0;  // whose details are shown
  Ref<> gallery_, details_, rightPanel_;
  Ref<ui::TableView> cards_;
  Ref<ui::TabBar> menu_;
};
