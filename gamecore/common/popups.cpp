/*
 * Queues popups that come by themselves and brings up at most one per look at the screen. add
 * files each under its name by urgency and runs a timer while something waits. On each tick look
 * measures the free time, ages the waiting popups and lets showNext take the first that mayCome
 * accepts. Nodes that come up are kept in shown, which makes isScreenFree answer no until they
 * have gone.
 */
#include "gamecore/common/popups.h"

#include <array>
#include <map>

#include "engine/canvas.h"
#include "engine/quick_touches.h"
#include "engine/stage.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/window_list.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/ui/place.h"

namespace ui {
namespace {

constexpr double pace = 0.2;      // seconds between two looks at the screen
constexpr double calm = 1;        // the screen has been free for so long before anything comes up
constexpr double rest = 2.5;      // and the finger has rested for so long, or its next tap would hit it
constexpr double patience = 10;   // the longest that a task waits
constexpr std::size_t most = 20;  // popups that wait

struct Waiting {
  std::string name;
  std::function<Ref<>()> show;
  PopupOptions options;
  // Ends the waiting when the window's event is raised by somebody else; left empty by
  // showWhenFree.
  Subscription windowEvent = {};
  double since = 0;  // seconds
};

std::vector<Waiting> queue;  // the most urgent first
std::map<std::string, Ref<>, std::less<>> shown;
double freeFor = 0;
Subscription looking;

/// What lies over the main screen.
std::array<Ref<Layer>, 3> layers() {
  return {LayerManager::windowLayer, LayerManager::topLayer, LayerManager::alertLayer};
}

template <class Fits>
bool anyPopup(Fits fits) {
  for (const Ref<Layer>& layer : layers())
    for (std::size_t i = 0; i < layer->getChildrenCount(); ++i)
      if (fits(layer->childAt(i))) return true;
  return false;
}

bool isCelebration(const Node& popup) { return dynamic_cast<const Celebration*>(&popup); }

// A hidden node hides its whole subtree, so arrows below it don't count.
bool hasGuideArrow(const Node& node) {
  if (!node.isVisible()) return false;
  if (dynamic_cast<const GuideTip*>(&node)) return true;
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i)
    if (hasGuideArrow(node.childAt(i))) return true;
  return false;
}

// Celebrations and tasks ignore freeFor and the finger; the other kinds need both to be quiet.
bool mayCome(const Waiting& popup) {
  switch (popup.options.urgency) {
    case Urgency::celebration:
      return !anyPopup(isCelebration);
    case Urgency::task:
      return popup.since >= patience || !(anyPopup(isCelebration) || anyPopup(hasGuideArrow));
    default:
      return freeFor >= calm && engine::quickTouches::rest() >= rest;
  }
}

/// A task has waited for them long enough.
void endCelebrations() {
  // Collected first, since removing children during the walk would shift the indices. The visitor
  // returns false so that the walk reaches every child.
  std::vector<Ref<>> over;
  anyPopup([&over](Node& popup) {
    if (isCelebration(popup)) over.push_back(refTo(popup));
    return false;
  });
  for (const Ref<>& popup : over) removeSelf(popup);
}

void show(const Waiting& popup) {
  if (popup.options.applies && !popup.options.applies()) return;
  if (popup.options.urgency == Urgency::task) endCelebrations();
  // Makes the next question, news or offer wait through a full calm second again.
  freeFor = 0;
  if (const Ref<> node = popup.show()) shown[popup.name] = node;
}

/// Shows the first that may come, if it still applies.
void showNext() {
  const auto next = std::ranges::find_if(queue, mayCome);
  if (next == queue.end()) return;
  // Taken out of the queue before it is shown, because its function may add or end popups itself.
  const Waiting popup = std::move(*next);
  queue.erase(next);
  show(popup);
}

void look(double seconds) {
  if (queue.empty()) return looking.end();
  // One busy look starts the count anew; at 0.2 seconds a look, about five free ones in a row make
  // up the calm second.
  freeFor = isScreenFree() ? freeFor + seconds : 0;
  for (Waiting& popup : queue) popup.since += seconds;
  showNext();
}

void forget(std::string_view name) {
  std::erase_if(queue, [name](const Waiting& popup) { return popup.name == name; });
}

void endAll() {
  queue.clear();
  // The map is emptied before the first removal, so whatever a removal sets off can't disturb the
  // loop.
  for (const auto& [name, node] : std::exchange(shown, {})) removeSelf(node);
}

void add(Waiting popup) {
  // A static initializer runs once, so endAll is registered with the first popup only.
  static const bool endsWithLogin = (renewWithLogin(endAll), true);
  static_cast<void>(endsWithLogin);
  forget(popup.name);
  std::erase_if(shown, [](const auto& entry) { return !entry.second; });
  // A node that is still there is replaced at once, without a turn in the queue.
  if (const auto before = shown.find(popup.name); before != shown.end()) {
    before->second->removeFromParent();
    return show(popup);
  }
  // With 20 waiting, the last one gives way: the newest of the least urgent.
  if (queue.size() == most) queue.pop_back();
  const auto urgency = [](const Waiting& one) { return one.options.urgency; };
  // upper_bound goes behind equals, so popups of one urgency keep their order of arrival.
  queue.insert(std::ranges::upper_bound(queue, urgency(popup), {}, urgency), std::move(popup));
  if (!looking) {
    freeFor = 0;
    looking = TimerManager::every(pace, look);
  }
  showNext();
}

}  // namespace

void showWhenFree(std::string name, std::function<Ref<>()> show, PopupOptions options) {
  add({std::move(name), std::move(show), std::move(options)});
}

void endPopup(std::string_view name) {
  forget(name);
  if (const auto before = shown.find(name); before != shown.end()) removeSelf(before->second);
}

void openWhenFree(WindowEvent& event, const OpenClose& how, PopupOptions options) {
  const auto isOpen = [&event](const ListedWindow& window) {
    return window.event == &event && window.view();
  };
  if (std::ranges::any_of(allWindows, isOpen)) return Dispatcher::dispatchEvent(event, how);
  // Returns no node, so windows aren't entered in shown; isScreenFree finds them in the layers.
  const auto open = [&event, how]() -> Ref<> { return Dispatcher::dispatchEvent(event, how), nullptr; };
  add({std::string(event.name()), open, std::move(options),
       event.listen([&event] { forget(event.name()); })});
}

bool isScreenFree(const Node* asks) {
  const Size screen = engine::canvas::size();
  // The chat stands at the side, and players leave it open.
  const auto isInTheWay = [asks, middle = Vec2{screen.width / 2, screen.height / 2}](const Node& popup) {
    return &popup != asks && popup.isVisible() && engine::Stage::hearsTouches(popup) &&
           popup.containsWorldPoint(middle);
  };
  const auto isThere = [](const auto& entry) { return bool(entry.second); };
  return LayerManager::fullLayer->getChildrenCount() == 0 && !GameUtil::isDuelMap() &&
         !popupPorts.isFighting() && !anyPopup(isInTheWay) && std::ranges::none_of(shown, isThere);
}

}  // namespace ui
