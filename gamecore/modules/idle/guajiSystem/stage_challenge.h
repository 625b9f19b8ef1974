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

inline void m_auto_hang_checkpoint_start_tos() {
  const MyPlayer& me = ElementsManager::getMyPlayer();
  ProtoManager::send(::m_auto_hang_checkpoint_start_tos{.tx = static_cast<std::uint8_t>(me.lastCell.tx),
                                                        .ty = static_cast<std::uint8_t>(me.lastCell.ty),
                                                        .dir = static_cast<std::uint8_t>(me.dir)});
}

}  // namespace GuaJiSystemController
