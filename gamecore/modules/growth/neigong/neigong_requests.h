// What the client can ask of the server about a character's inner power. Characters are counted from 1.
#pragma once
#include "gamecore/manager/proto_manager.h"
#include "gamecore/proto/neigong.h"

namespace NeigongRequests {

enum Step { train, breakthrough };

inline void requestInfo(int hero = 1) {
  ProtoManager::send(m_neigong_info_tos{static_cast<std::uint8_t>(hero - 1)});
}

inline void requestLevelup(Step step, int hero) {
  ProtoManager::send(m_neigong_levelup_tos{.hero_seq = static_cast<std::uint8_t>(hero - 1), .type = step});
}

}  // namespace NeigongRequests
