#include "gamecore/ui/owner.h"

#include "gamecore/log/log.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/panel_manager.h"

namespace ui {
namespace {

/// Kept by a node, which lets go of what it keeps when it is removed.
struct RemovalWatch {
  ~RemovalWatch() {
    // A node that is destroyed without having been removed goes with the process, or was never shown.
    if (pulse->removed) Log::guard("after a node was removed", work);
  }
  Ref<> holdsPulse;
  const engine::Pulse* pulse;
  std::function<void()> work;
};

}  // namespace

void whenRemoved(Node& node, std::function<void()> work) {
  if (!refTo(node)) return work();
  node.keep(std::unique_ptr<RemovalWatch>(new RemovalWatch{refTo(node), node.pulse(), std::move(work)}));
}

void closeWith(Node& owner, const Ref<>& popup) {
  whenRemoved(owner, [popup] {
    if (popup) popup->removeFromParent();
  });
}

Node& windowOf(Node& widget) {
  for (Node* node = &widget; node; node = node->getParent())
    if (dynamic_cast<StackView*>(node)) return *node;
  return widget;
}

Node& noWindow() {
  static Ref<> owner;
  static const Subscription clearing = PanelManager::cleared.listen([] {
    if (owner) owner->removeFromParent();
  });
  LayerManager::createLayers();
  if (!owner) owner = LayerManager::uiLayer->addChild(make<Node>());
  return *owner;
}

}  // namespace ui
