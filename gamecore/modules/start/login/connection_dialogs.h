// What the player sees of the connection: the waiting effect, the question whether to connect again, and the
// question before the game is left.
#pragma once
#include <functional>
#include <string>

/// Answers for the connection and the device, which ask without knowing of windows. Once, at the start.
void installConnectionDialogs();

/// A warning that the player can't put aside; `onEnd` runs when it is confirmed or its time is over.
void showWarnView(const std::string& text, int seconds, std::function<void()> onEnd);
