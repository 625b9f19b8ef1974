// The window of the offline hang: its maps, the experience bonus, and what has been gathered.
#pragma once
#include "gamecore/modules/idle/guaji/guaji_model.h"
#include "gamecore/ui/ui.h"

// A window that builds its widgets through form_ and keeps references to those it changes later.
class GuaJiView : public ui::BasePanel {
 public:
  GuaJiView();
  void onCloseClickedHandler() override;

 private:
  // The widget is handed over to form_, and the caller gets only a reference. Without a place it
  // is centred.
  template <class Widget>
  Ref<Widget> put(Own<Widget> widget, std::string_view key, const At& place = anchored(0.5f, 0.5f)) {
    return form_.add(key, std::move(widget), place);
  }
  void fillMap(Node& cell, int id) const;
  void showPill();
  void showRewards();
  void updateStatus();
  void onGuaJiClick();
  void askToStop(bool closing);

  GuaJiModel& model_ = GuaJiModel::getInstance();
  ui::Form form_{*this, "GuaJiView"};
  // A mapIndex of 0 falls back to getMaxRewardMapID(). The initializer reads model_, so model_
  // must stay declared above it.
  int mapIndex_ = model_.mapIndex != 0 ? model_.mapIndex : GuaJiModel::getMaxRewardMapID();
  Ref<ui::TableView> maps_;
  Ref<ui::Button> start_;
  Ref<> running_, pill_, rewards_;
};
