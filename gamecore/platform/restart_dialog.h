// The player switches accounts, which the running game can't follow: it has to end and be opened again.
#pragma once
#include <functional>
#include <string_view>

/// Shows the dialog unless it is there already. `leave` ends the game; without `mayStay` there is no other
/// way out. An absent message says why.
void showRestartDialog(std::function<void()> leave, std::string_view message = {}, bool mayStay = false);
