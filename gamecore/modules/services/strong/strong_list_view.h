// The small list of the systems that could be improved; a row opens its system.
#pragma once
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/ui/ui.h"

class StrongListView : public ui::BaseLayer {
 public:
  StrongListView();
  void onCloseClickedHandler() override;

 private:
  void fill(Node& cell, const StrongHint& hint);

  std::vector<const StrongHint*> hints_;
};
