// The windows of debug builds.
#include "gamecore/common/feature.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/services/test/cmd_view.h"
#include "gamecore/modules/services/test/test_events.h"
#include "gamecore/proto/gmcmd.h"

namespace {

struct AnimPosView : ui::BasePanel {
  AnimPosView() : BasePanel({}) {}
};

struct CmdController : Feature {
  void init() override {
    // In a release build nothing is registered here: the two events get no window and the server's
    // replies to commands show no tip, so whoever raises them needs no check.
    if (!GameGlobal.isDebug) return;
    window<CmdView>(EventType::OPEN_CLOSE_CMD_VIEW);
    window<AnimPosView>(EventType::OPEN_CLOSE_ANIMPOS_VIEW, {.dormant = true});
    on<m_gmcmd_do_toc>([](auto& reply) { ui::showTip(reply.result); });
  }
};
const FeatureOf<CmdController> cmdFeature{"test"};

}  // namespace
