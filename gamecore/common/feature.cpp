/*
 * Opens and closes a feature's windows on their events and delays its first requests. addWindow()
 * registers one listener per window, which shares a Shown record with the list of all windows and,
 * weakly, with the closing callback. An opening either reaches the window already there or passes
 * the checks, loads the sheets, makes the view and places it.
 */
#include "gamecore/common/feature.h"

#include "gamecore/common/npc_windows.h"
#include "gamecore/common/window_list.h"
#include "gamecore/manager/asking.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/ui/owner.h"

void Feature::onGameEnter(std::function<void()> work, double seconds) {
  // A reconnection runs the work again, so the feature's state is asked for anew.
  for (Event<>* entry : {&EventType::GAME_ENTER, &EventType::GAME_RECONNECTED})
    listen(*entry, [work, seconds] { TimerManager::addTimeOut(work, seconds); });
}

void Feature::addWindow(WindowKind kind, WindowOptions options) {
  struct Shown {
    Ref<StackView> view;
    OpenClose closing = {.tag = OpenClose::close};  // what onClosed is told
    int npcId = 0;                                  // who has opened it
  };
  const auto shown = std::make_shared<Shown>();
  // This pointer leads to the view alone but keeps the whole Shown record alive.
  allWindows.push_back({kind.event, std::shared_ptr<Ref<StackView>>(shown, &shown->view), options.dormant});
  listen(*kind.event, [kind, options, shown](const OpenClose& how) {
    Ref<StackView>& open = shown->view;
    // A window on the window layer is taken off through PanelManager; a page inside a host is
    // simply removed.
    const auto close = [](Ref<StackView> view) {
      view->getParent() == LayerManager::windowLayer.get() ? PanelManager::popView(view)
                                                           : view->removeFromParent();
    };
    if (how.tag == OpenClose::close) {
      if (!open) return;
      // Noted before closing, because the removal callback reads it.
      shown->closing = how;
      return close(open);
    }
    // A host takes the page from wherever else it is shown.
    if (open && how.parent && how.parent != open->getParent()) close(open);
    // Another NPC offers something else in it.
    if (open && how.npcId && how.npcId != shown->npcId) close(open);
    // An open window skips the checks below, which guard new ones only.
    if (open) return kind.reopen(*open, how);
    if (options.dormant && !Dormant::mayUse()) return;
    if (options.mayOpen && !options.mayOpen(how)) return;
    std::vector<engine::SheetHold> sheets;
    for (const auto sheet : options.sheets) {
      sheets.push_back(engine::loadSheet(sheet));
      // Returning here drops the sheets loaded so far, and no view has been made yet.
      if (!sheets.back()) return;
    }
    ProtoManager::Asking asking;
    Own<StackView> view = kind.make(how, *kind.event);
    view->keep(std::move(sheets));
    if (options.onClosed)
      ui::whenRemoved(*view, [onClosed = options.onClosed, watched = std::weak_ptr(shown)] {
        // The record is reset to a plain close, so a later removal without an event does not
        // report old arguments.
        if (const auto shown = watched.lock()) onClosed(std::exchange(shown->closing, Shown().closing));
      });
    if (how.parent)
      open = how.parent->addChild(std::move(view));
    else
      open = PanelManager::pushView(std::move(view), {.isGuide = how.isGuide});
    if (open) open->keep(asking.again());
    shown->npcId = how.npcId;
    if (!how.parent) ui::closeAwayFromNpc(open, how.npcId);
  });
}

std::vector<FeatureEntry>& allFeatures() {
  // Built on the first call, so features registered by static objects find it whatever their
  // order.
  static std::vector<FeatureEntry> all;
  return all;
}
