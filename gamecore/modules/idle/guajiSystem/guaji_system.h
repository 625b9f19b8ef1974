// Challenging the boss of the current idle stage, and the buttons for it at which guides point.
#pragma once
#include "gamecore/manager/proto_manager.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"

namespace GuaJiSystemController {

/// Set by the stage panel; both are empty while it is not shown.
struct StageButtons {
  Ref<> fightBossBtn;
  bool fightBossEnabled = false;  // it takes touches
  Ref<> autoFightBossBtn;
};
inline StageButtons stageButtons;

/// Where automatic fighting walks when it sees nothing to attack.
inline std::optional<MapCell> guaji_point;

template <class Request>
Request fromMyPlace() {
  const MyPlayer& me = ElementsManager::getMyPlayer();
  return {.tx = static_cast<std::uint8_t>(me.lastCell.tx),
          .ty = static_cast<std::uint8_t>(me.lastCell.ty),
          .dir = static_cast<std::uint8_t>(me.dir)};
}

inline void m_auto_hang_checkpoint_start_tos() {
  ProtoManager::send(fromMyPlace<::m_auto_hang_checkpoint_start_tos>());
}

}  // namespace GuaJiSystemController
