// Whether windows show the buttons that are meant for developers only.
#pragma once
#include "gamecore/manager/channel.h"
#include "gamecore/manager/game_global.h"

inline bool isDeveloperBuild() {
  return GameGlobal.isDebug && (Channel::isdebugPlatform() || GameGlobal.isWindows);
}
