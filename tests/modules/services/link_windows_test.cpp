// Links and hints name their windows in data and in strings, which no compiler checks.
#include <set>

#include "gamecore/common/travel.h"
#include "gamecore/config/tables/active_task_info.h"
#include "gamecore/config/tables/level_notice3.h"
#include "gamecore/config/tables/open_achievement.h"
#include "gamecore/config/tables/rune_mission.h"
#include "gamecore/config/tables/shenqi_mission.h"
#include "gamecore/config/tables/strong.h"
#include "gamecore/config/tables/strong_hang.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/modules/services/configEvent/config_event_constants.h"
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/util/strings.h"
#include "tests/support/game_test.h"

namespace {

struct LinkedWindows : InWorld {
  LinkedWindows() : InWorld({.veteran = true, .serverDay = 8}) {}

  // Clears the open windows and gives them a tenth of a second to go before counting, so that a
  // window left by the former link is not counted as part of the starting number. The link passes
  // only if the window layer then has more children than before within a second.
  bool opensAWindow(const std::function<void()>& follow) {
    PanelManager::clearView();
    pass(0.1);
    const auto before = LayerManager::windowLayer->getChildrenCount();
    follow();
    return until([before] { return LayerManager::windowLayer->getChildrenCount() > before; }, 1);
  }
};

TEST_F(LinkedWindows, EveryHintOpensOne) {
  for (const StrongHint& hint : StrongModel::allHints()) {
    WindowEvent* window = WindowEvent::named(hint.view);
    // An unknown name ends the test here, because the pointer is followed in the next statement. A
    // hint that merely opens nothing is reported and the loop goes on.
    ASSERT_TRUE(window) << hint.view;
    EXPECT_TRUE(opensAWindow([&] {
      Dispatcher::dispatchEvent(*window, {.index = hint.index, .type = hint.type});
    })) << hint.name;
  }
}

TEST_F(LinkedWindows, EveryLinkOfTheTablesOpensOne) {
  using namespace gameconfig;
  // Equal links of several rows are followed once. The set holds views of the rows' texts, not
  // copies.
  std::set<std::string_view> links;
  const auto collect = [&links](const auto&... tables) {
    const auto ofTable = [&links](const auto& table) {
      for (const auto& row : table) links.insert(row.operate);
    };
    (ofTable(tables), ...);
  };
  collect(activeTaskInfo, levelNotice3, open_achievement, rune_mission, shenqi_mission, strong, strong_hang);
  for (const std::string_view link : links) {
    // The number before the first bar is the code. Links with a code of zero or less, or
    // GO_TO_NPC, are passed over, since no window is expected of them.
    const int code = wholeNumber(split(link, "|").front());
    if (code <= 0 || code == ConfigEventConstants::GO_TO_NPC) continue;
    EXPECT_TRUE(opensAWindow([link] { GameUtil::onHandleOperate(link); })) << link;
  }
}

}  // namespace
