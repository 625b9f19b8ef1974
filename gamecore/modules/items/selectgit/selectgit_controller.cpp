// Gift boxes from which the player takes one of several prizes. The bag opens the window when one is used.
#include "gamecore/common/feature.h"
#include "gamecore/modules/items/selectgit/selectgit_view.h"

namespace {

struct SelectgitController : Feature {
  void init() override {
    window<SelectgitView>(EventType::OPEN_CLOSE_SELECTGIT_VIEW,
                          {.sheets = {"allPlist/selectgit.plist"}, .mayOpen = SelectgitView::rowOf});
  }
};
const FeatureOf<SelectgitController> registered{"selectgit"};

}  // namespace
