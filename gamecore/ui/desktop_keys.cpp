/*
 * Lets Escape close what is in front and Enter confirm, both only where GameGlobal.isWindows is
 * set. Popups and close buttons enter themselves in closers as they are made. On Escape the front
 * window is sought layer by layer, and the latest closer shown inside it runs; without a window, a
 * popup of the main screen is tried.
 */
#include "gamecore/ui/desktop_keys.h"

#include <ranges>

#include "engine/canvas.h"
#include "engine/stage.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"

namespace ui {
namespace {

/// A close button or a popup.
struct Closer {
  // Empty once the node is gone; such entries match no window and are swept out by the next
  // addCloser().
  Ref<> node;
  std::function<void()> close;
  bool isPopup;
};
std::vector<Closer> closers;  // oldest first

void addCloser(Closer closer) {
  std::erase_if(closers, [](const Closer& one) { return !one.node; });
  closers.push_back(std::move(closer));
}

bool isShownIn(const Node* node, const Node* window) {
  // Climbs from the node through its parents, so a node also counts as within itself. A null or
  // hidden node, or a null window, gives false.
  for (const Node* at = node && node->isShown() ? node : nullptr; at; at = at->getParent())
    if (at == window) return true;
  return false;
}

/// The latest, so that a popup within the window goes first.
const Closer* closerOf(const Node& window) {
  for (const Closer& closer : closers | std::views::reverse)
    if (isShownIn(closer.node.get(), &window)) return &closer;
  return nullptr;
}

/// A menu, for example. The close buttons of the main screen's own parts are left to the mouse.
const Closer* popupOfMainScreen() {
  for (const Closer& closer : closers | std::views::reverse)
    if (closer.isPopup && isShownIn(closer.node.get(), LayerManager::uiLayer.get())) return &closer;
  return nullptr;
}

/// Notices and what stays in a corner don't count.
bool isWindow(const Node& node) {
  // A node that is itself registered counts at once. Others must be visible StackViews that either
  // contain a closer or take touches and cover the middle of the screen.
  const Closer* closer = closerOf(node);
  if (closer && closer->node.get() == &node) return true;
  if (!node.isVisible() || !dynamic_cast<const StackView*>(&node)) return false;
  const Size screen = engine::canvas::size();
  return closer || (engine::Stage::hearsTouches(node) &&
                    node.containsWorldPoint({screen.width / 2, screen.height / 2}));
}

const Node* frontWindow() {
  using namespace LayerManager;
  // The first layer with a window decides, so an alert goes before the windows below it.
  for (const auto& layer : {alertLayer, fullLayer, topLayer, windowLayer}) {
    const Node* front = nullptr;
    for (std::size_t i = 0; layer && i < layer->getChildrenCount(); ++i) {
      const Node& child = layer->childAt(i);
      // At equal z the later child wins.
      if (isWindow(child) && (!front || child.getLocalZOrder() >= front->getLocalZOrder())) front = &child;
    }
    if (front) return front;
  }
  return nullptr;
}

bool closeFrontWindow() {
  const Node* window = frontWindow();
  const Closer* closer = window ? closerOf(*window) : popupOfMainScreen();
  // A front window without a closer ends the search here, so nothing behind it is closed in its
  // place.
  if (!closer) return false;
  const auto close = closer->close;  // closing may open something, which changes the list
  close();
  return true;
}

}  // namespace

void closeOnEscape(BaseLayer& popup) {
  closeOnEscape(popup, [&popup] { popup.onCloseClickedHandler(); });
}

void closeOnEscape(Node& popup, std::function<void()> close) {
  addCloser({refTo(popup), std::move(close), true});
}

Own<Button> asCloseButton(Own<Button> button) {
  // Captures the button itself, not the Own, which is handed on to the caller.
  addCloser({refTo<Node>(*button), [&pressed = *button] { pressed.click(); }, false});
  return button;
}

void listenForEscape() {
  engine::Stage::filterBackKey([] { return GameGlobal.isWindows && closeFrontWindow(); });
}

void onEnterKey(InputBox& input, std::function<void()> work) {
  input.onKey([&input, work = std::move(work)](int key, bool pressed) {
    // Enter counts only while this very field is being typed in; the input is ended before the
    // work runs.
    if (key != '\r' || !pressed || !GameGlobal.isWindows || !input.box().isActive()) return;
    input.box().endInput();
    work();
  });
}

void onEnterKey(BaseLayer& view, std::function<void()> work) {
  view.onKey([&view, work = std::move(work)](int key, bool pressed) {
    // Without a front window this is false, so views of the bare main screen do not react.
    if (key == '\r' && pressed && GameGlobal.isWindows && isShownIn(&view, frontWindow())) work();
  });
}

}  // namespace ui
