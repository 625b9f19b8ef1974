// Item synthesis: its window, the server's answer, and the sign over its NPC.
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/forge/compose/compose_events.h"
#include "gamecore/modules/forge/compose/compose_view.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/proto/item.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/elements_manager.h"

namespace {

// The smith exists only while he is among the loaded elements of the scene. If he is not, there is
// no sign to update.
void checkNpcNotice() {
  if (Npc* smith = ElementsManager::alreadyHave<Npc>(ComposeModel::npcId)) smith->checkNpcSign();
}

// Bag changes, entering the game and successful syntheses all lead to the same check of the
// smith's sign.
struct ComposeController : Feature {
  void init() override {
    window<ComposeView>(EventType::OPEN_CLOSE_COMPOSE_VIEW, {.sheets = {"allPlist/compose.plist"}});
    onGameEnter(checkNpcNotice, 3);
    listen(EventType::UPDATE_COMPOSE_EFF, checkNpcNotice);
    hold(MainIcons::add("compose", {.isNotice = ComposeModel::isNotice}));
    on<m_item_compose_toc>([](const m_item_compose_toc& reply) {
      // A refused synthesis stops here, so listeners of the success event may rely on the server
      // having made the item.
      if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
      checkNpcNotice();
      Dispatcher::dispatchEvent(EventType::SUCCESS_COMPOSE_HANDLER);
    });
  }
};
// The start order finds the feature by this name.
const FeatureOf<ComposeController> composeFeature{"compose"};

}  // namespace
