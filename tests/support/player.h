// Eyes and a finger: finds what a player sees on the screen, and touches it.
#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/label.h"
#include "engine/stage.h"
#include "tests/support/target.h"

namespace player {

/// A node that is shown, at least in part.
struct Seen {
  engine::Node* node;
  engine::Rect open;  // the part of the screen that its clipping ancestors leave to it
};
/// Everything shown from this node down, front to back.
std::vector<Seen> look(engine::Node& from = engine::Stage::root());
/// Empty unless the node is a label of some kind.
std::string textOf(const engine::Node&);
engine::Rect boundsOf(const engine::Node&);  // on the screen

/// Every text that can be read, front to back.
std::vector<std::string> reads(engine::Node& from = engine::Stage::root());
/// Front to back. Texts that only hold the words count when none says just them.
std::vector<engine::Ref<>> seesAll(const Target&);
engine::Ref<> sees(const Target&, const Beside& = {});

/// With as much time since the last tap as a player needs to see what it has done. `meanwhile` happens while
/// the finger is down.
void tap(engine::Vec2 at, const std::function<void()>& meanwhile = {});
/// The second of two quick taps.
void tapAgain(engine::Vec2 at);
void tap(const engine::Ref<>& node);  // its middle
/// False when nothing on the screen says this.
bool taps(std::string_view text);
/// Types into the box that was touched last.
void types(std::string_view text);
void drags(engine::Vec2 from, engine::Vec2 to, const std::function<void()>& eachFrame = {});

}  // namespace player
