#include "gamecore/ui/desktop_keys.h"

#include <ranges>

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"

namespace ui {
namespace {

/// Close buttons and popups, oldest first.
std::vector<Ref<>> closers;

void addCloser(Node& closer) {
  std::erase_if(closers, [](const Ref<>& one) { return !one; });
  closers.push_back(refTo(closer));
}

/// The latest, so that a popup within the window goes first.
Node* closerOf(const Node& window) {
  for (const Ref<>& closer : closers | std::views::reverse)
    for (const Node* at = closer && closer->isShown() ? closer.get() : nullptr; at; at = at->getParent())
      if (at == &window) return closer.get();
  return nullptr;
}

/// Notices and what stays in a corner don't count.
bool isWindow(const Node& node) {
  if (!node.isVisible() || !dynamic_cast<const StackView*>(&node)) return false;
  const Size screen = engine::canvas::size();
  return closerOf(node) || (engine::Stage::hearsTouches(node) &&
                            node.containsWorldPoint({screen.width / 2, screen.height / 2}));
}

const Node* frontWindow() {
  using namespace LayerManager;
  for (const auto& layer : {alertLayer, fullLayer, topLayer, windowLayer}) {
    const Node* front = nullptr;
    for (std::size_t i = 0; layer && i < layer->getChildrenCount(); ++i) {
      const Node& child = layer->childAt(i);
      if (isWindow(child) && (!front || child.getLocalZOrder() >= front->getLocalZOrder())) front = &child;
    }
    if (front) return front;
  }
  return nullptr;
}

bool closeFrontWindow() {
  const Node* window = frontWindow();
  Node* closer = window ? closerOf(*window) : nullptr;
  if (auto* button = dynamic_cast<Button*>(closer))
    button->click();
  else if (closer)
    static_cast<BaseLayer*>(closer)->onCloseClickedHandler();
  return closer != nullptr;
}

}  // namespace

void closeOnEscape(BaseLayer& popup) { addCloser(popup); }

Own<Button> asCloseButton(Own<Button> button) {
  addCloser(*button);
  return button;
}

void listenForEscape() {
  engine::Stage::filterBackKey([] { return GameGlobal.isWindows && closeFrontWindow(); });
}

void onEnterKey(InputBox& input, std::function<void()> work) {
  input.onKey([&input, work = std::move(work)](int key, bool pressed) {
    if (key != '\r' || !pressed || !GameGlobal.isWindows || !input.box().isActive()) return;
    input.box().endInput();
    work();
  });
}

}  // namespace ui
