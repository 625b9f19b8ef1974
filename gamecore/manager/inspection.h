// What tests and tools need of the managers, and the game does not.
#pragma once
#include <string>
#include <vector>

#include "gamecore/proto/codec.h"

namespace ProtoManager {
/// The messages that have a listener, in the order of their keys.
std::vector<MessageKey> ownedMessages();
}  // namespace ProtoManager

namespace TimerManager {
/// The names of the repeating timers.
std::vector<std::string> timerNames();
/// Those and the ones that run once.
std::size_t timerCount();
}  // namespace TimerManager
