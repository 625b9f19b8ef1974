// The carnival's window: a tab for each open activity.
#pragma once
#include "gamecore/modules/welfare/carnival/carnival_model.h"
#include "gamecore/modules/welfare/event_window.h"

class CarnivalView : public WelfareEventWindow {
 public:
  CarnivalView();

 private:
  Tab tab(CarnivalModel::Type, std::string image, std::function<Own<Node>()> page);
  void updateBarInfo(int type);

  Ref<Label> dates_;
};
