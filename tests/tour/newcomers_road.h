// A new player's first half hour, by touches alone. The server gets no command; only the line is cut once.
#pragma once
#include <filesystem>

#include "engine/types.h"

/// Saves a picture of each station, and throws at the first that is not reached.
void walkNewcomersRoad(const std::filesystem::path& pictures, engine::Size screen);
