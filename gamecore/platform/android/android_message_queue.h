// What the channel's service on the Android side tells the client: a function name, a code and a payload in
// one text, "login_succ#0#token|name".
#pragma once
#include <functional>
#include <string>

namespace AndroidMessageQueue {

/// Listens for pauses. Once, at the start.
void init();
/// Handles the message, or holds it while the player is away.
void enqueue(const std::string& message);
void handle(const std::string& message);
/// Calls the work now, or when the player is back.
void delayCall(std::function<void()> work);

}  // namespace AndroidMessageQueue
