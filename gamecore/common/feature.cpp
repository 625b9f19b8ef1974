#include "gamecore/common/feature.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"

void Feature::onGameEnter(std::function<void()> work, double seconds) {
  listen(EventType::GAME_ENTER,
         [work = std::move(work), seconds] { TimerManager::addTimeOut(work, seconds); });
}

void Feature::addWindow(WindowKind kind, WindowOptions options) {
  listen(*kind.event, [kind, options, open = Ref<StackView>()](const OpenClose& how) mutable {
    if (how.tag == OpenClose::close) {
      if (!open) return;
      const Ref<StackView> closing = std::exchange(open, nullptr);
      closing->getParent() == LayerManager::windowLayer.get() ? PanelManager::popView(closing)
                                                              : closing->removeFromParent();
      if (options.onClosed) options.onClosed(how);
      return;
    }
    if (open) return kind.reopen(*open, how);
    if (options.mayOpen && !options.mayOpen(how)) return;
    std::vector<engine::SheetHold> sheets;
    for (const auto sheet : options.sheets) {
      sheets.push_back(engine::loadSheet(sheet));
      if (!sheets.back()) return;
    }
    Own<StackView> view = kind.make(how, *kind.event);
    view->keep(std::move(sheets));
    if (how.parent)
      open = how.parent->addChild(std::move(view));
    else
      open = PanelManager::pushView(std::move(view), {.isGuide = how.isGuide});
  });
}

std::vector<FeatureEntry>& allFeatures() {
  static std::vector<FeatureEntry> all;
  return all;
}
