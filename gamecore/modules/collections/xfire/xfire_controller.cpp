// Strange fire: the plain ladder, without anything of its own in the window.
#include "gamecore/modules/growth/ladder/ladder.h"
#include "gamecore/modules/growth/ladder/ladder_view.h"
#include "gamecore/proto/xfire.h"

namespace {

struct XFireView : LadderView {
  explicit XFireView(const OpenClose& how) : LadderView(LadderLevelUp::xfire, how) {}
};

struct XFireController : LadderController {
  void init() override {
    initLadder<XFireView, m_xfire_upgrade_toc>(LadderLevelUp::xfire, &m_xfire_info_toc::xfires);
  }
};
const FeatureOf<XFireController> registered{"xfire"};

}  // namespace
