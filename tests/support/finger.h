// What there is to touch on the screen, found without knowing any window.
#pragma once
#include <string>
#include <vector>

#include "gamecore/manager/panel_manager.h"
#include "tests/support/whole_client.h"

struct Touchable {
  engine::Ref<> node = {};
  engine::Vec2 at;
  /// The same for things that probably do the same, such as the rows of a list.
  std::string kind = {};
  std::string name = {};  // tells it from the others of its kind
  bool scrolls = false;
};

/// Buttons, cells, links and lists from this node down, front to back. The map is left out.
std::vector<Touchable> touchables(engine::Node& from);
/// Taps it, or drags the list on by its length.
void use(const Touchable&);

/// The windows and dialogs on the screen, front to back.
std::vector<engine::Ref<StackView>> openWindows();

/// Tries the close button, a touch beside the window and then all the rest, beginning with whatever lies on
/// it.
bool closesByTouch(WholeClient&, const engine::Ref<StackView>& window);
