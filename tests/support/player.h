// Eyes and a finger: finds what a player sees on the screen by its text, and touches it.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/label.h"
#include "engine/stage.h"

namespace player {

/// Every text on the screen that can be read, front to back.
std::vector<std::string> reads();
/// The front-most label that says this; a text that holds it if none says just this.
engine::Ref<> sees(std::string_view text);

void tap(engine::Vec2 at);
void tap(const engine::Ref<>& node);  // its middle
/// False when nothing on the screen says this.
bool taps(std::string_view text);
/// Types into the box that was touched last.
void types(std::string_view text);
void drags(engine::Vec2 from, engine::Vec2 to, const std::function<void()>& eachFrame = {});

}  // namespace player
