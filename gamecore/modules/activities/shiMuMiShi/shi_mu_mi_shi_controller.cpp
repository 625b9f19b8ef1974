/*
 * Connects the stone maze's messages and map changes with its model and windows. Info from the
 * server goes into the model, whose signals refresh the panel and the NPC's window. In the other
 * direction, the scene reports a step near an exit through a port, and the controller sends the
 * matching corner to the server.
 */
#include "gamecore/config/tables/activity_stone_maze.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_events.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_model.h"
#include "gamecore/modules/activities/shiMuMiShi/shi_mu_mi_shi_views.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/scene/scene_ports.h"

namespace {

bool isMazeMap(int mapId) { return gameconfig::activity_stone_maze[mapId] != nullptr; }

class ShiMuMiShiController : public ActivityFeature {
 public:
  void init() override {
    using namespace EventType;
    panelOnMap(
        OPEN_CLOSE_SHIMUMISHI_TASK_VIEW, isMazeMap,
        [] { return showActivityPanel(make<ShiMuMiShiTaskView>()); }, "allPlist/duanzao.plist");
    window<ShiMuNpcView>(OPEN_CLOSE_SHIMU7_NPC_VIEW);
    listen(CHANGED_MAP_A, [] {
      // The window belongs to the floor where it was opened, so it does not stay open on the next
      // one.
      if (isMazeMap(GameGlobal.map.mapId)) ActivityUi::closeWindow(OPEN_CLOSE_SHIMU7_NPC_VIEW);
    });
    scenePorts.stoneMazeStep = [this](MapCell cell) { reportTurn(cell); };

    on<m_activity_stone_maze_info_toc>(
        [](const auto& info) { ShiMuMiShiModel::getInstance().setTaskData(info); });
    on<m_activity_stone_maze_fetch_toc>([](const auto& reply) {
      ui::showTipOnTop(fmt::format("您是第{}名到达的玩家", reply.rank));
      ShiMuMiShiModel::getInstance().rank.setModel(reply.rank);
    });
  }

 private:
  /// An exit covers several cells, and crossing it is one choice.
  void reportTurn(MapCell cell) {
    constexpr int pause = 2;  // seconds
    // The pause runs from the last accepted report: after one at 100, a step at 101 is dropped and
    // one at 102 passes. The absolute difference keeps a server clock that was set back from
    // blocking reports for long.
    if (lastReport_ && std::abs(GameGlobal.serverTime - *lastReport_) < pause) return;
    lastReport_ = GameGlobal.serverTime;
    // The corner is worked out now and not when the question is answered, since the player may
    // have moved by then.
    const auto report = [direction = static_cast<std::uint8_t>(ShiMuMiShiModel::getDirection(cell))] {
      ProtoManager::send(m_activity_stone_maze_change_tos{direction});
    };
    // From the last floors on, the exits lead out of the maze.
    GameGlobal.map.mapId >= ShiMuMiShiModel::rewardFloor ? Instances::askToLeave(ui::noWindow(), report)
                                                         : report();
  }

  std::optional<std::int64_t> lastReport_;
};
const FeatureOf<ShiMuMiShiController> registered{"shiMuMiShi"};

}  // namespace
