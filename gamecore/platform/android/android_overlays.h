// What the Android side shows over the game.
#pragma once
#include <string>

/// Keeps the player from touching anything while the Android side works.
void setWaiterEffect(bool shown);
/// A line of text across the top, until the player closes it.
void showBanner(const std::string& text);
