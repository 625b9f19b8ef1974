// The connection's pulse while the player is on a map: a beat every second, whose echo tells the delay and
// the server's time. The label at the upper edge shows the delay.
#pragma once
#include "engine/own.h"

namespace SceneModule {

void startHeartBeat();
void stopHeartBeat();

/// The main screen is there: from now on it shows the delay, with the label that is returned.
engine::Ref<> createNetStatusView();

enum class NetProblem { none, silent, told };  // `told`: the player has already read of it elsewhere
void updateNetStatusView(int milliseconds, NetProblem problem = NetProblem::none);

}  // namespace SceneModule
