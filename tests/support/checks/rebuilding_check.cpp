// The server speaks while a finger is down: the button under it does its work all the same, and lists stay
// where the player has scrolled them.
//
// A finger lies on every button of a window at once, and its lists are scrolled, when the server says again
// what it has said so far, and something new about the player.
#include <set>

#include "engine/quick_touches.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/scroll_view.h"
#include "practice/server.h"
#include "tests/support/checks/checks.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"

namespace {

// Rounded to whole points. The place serves as the key by which a list or a button is found again
// after the server has spoken, so one that has moved counts as another.
std::string placeOf(const Node& node) {
  const Vec2 at = player::boundsOf(node).center();
  return fmt::format("({:.0f}, {:.0f})", at.x, at.y);
}

template <class Kind>
std::vector<Ref<Kind>> allIn(const Ref<>& window) {
  // Takes what has its centre in the open part, since the fingers are put on the centres. A window
  // that is gone gives an empty list.
  std::vector<Ref<Kind>> all;
  if (!window) return all;
  for (const player::Seen& seen : player::look(*window))
    if (auto* found = dynamic_cast<Kind*>(seen.node);
        found && seen.open.contains(player::boundsOf(*found).center()))
      all.push_back(refTo(*found));
  return all;
}

/// They scroll to what is new.
constexpr std::pair<std::string_view, std::string_view> kExceptions[] = {
    {"OPEN_CLOSE_RECHARGE_VIEW page 4", "it chooses the next VIP level whose gift can be bought"},
};

/// Whether a touch there reaches the button.
bool isInFront(const Ref<ui::Button>& button, Vec2 at) {
  // The first enabled listener that swallows the touch and contains the point decides; what comes
  // after it is not asked.
  for (const auto& [node, listener] : engine::Stage::listenersAt(at))
    if (listener->enabled && listener->swallow && node->containsWorldPoint(at)) return node == button;
  return false;
}

// Keeps a name instead of the button, because the window may have replaced the button by the time
// the finger is lifted.
struct Press {
  std::string name;  // with its place
  Vec2 at;
};

// The first text and the place, such as "OK(120, 45)", or the place alone for a button without
// words.
std::string nameOf(ui::Button& button) {
  const auto words = player::reads(button);
  return (words.empty() ? "" : words.front()) + placeOf(button);
}

// For each page, check() scrolls the lists halfway, puts the fingers down, lets the server speak,
// compares the lists and lifts the fingers. The fingers must be down before speak(), or a
// rebuilding would not fall into a press.
class RebuildingCheck : public FeatureCheck {
 public:
  explicit RebuildingCheck(std::string folder) : FeatureCheck(std::move(folder)) {}

  void TestBody() override {
    enterAwake({.veteran = true});
    // `pages` belongs to the window shown last, so page 0 is tried before the number is asked.
    for (const ListedWindow& window : windows)
      for (std::size_t page = 0; page == 0 || page < pages; ++page) {
        const std::string name = fmt::format("{} page {}", window.event->name(), page);
        setActivity(name);
        if (showPage(window, page)) check(window, name);
        close(*window.event);
        PanelManager::clearView();
      }
    takeErrors();
  }

 private:
  void check(const ListedWindow& window, const std::string& name) {
    std::map<std::string, float> lists;
    // The exception is for one page of a window, and for its lists only; the buttons there are
    // still pressed.
    const bool scrolls = std::ranges::count(kExceptions, name, [](auto& one) { return one.first; }) == 0;
    for (const auto& list : allIn<ui::ScrollView>(window.view())) {
      if (!scrolls) break;
      list->scrollToBottom();
      const float end = list->offset();
      // Halfway, so that a jump to either end is noticed. A list with nothing to scroll stays at 0
      // and is not noted.
      list->scrollTo(std::round(end / 2));
      if (list->offset() > 0) lists[placeOf(*list)] = list->offset();
    }
    pass(0.1);
    const std::vector<Press> presses = pressAll(window.view());
    speak();
    // What the server said may have closed the window, and then there is nothing to compare.
    if (!window.view()) return;
    for (const auto& list : allIn<ui::ScrollView>(window.view()))
      if (const auto before = lists.find(placeOf(*list));
          before != lists.end() && before->second != list->offset())
        ADD_FAILURE() << fmt::format("{}: the list at {} has moved from {} to {}", name, before->first,
                                     before->second, list->offset());
    release(window.view(), presses, name);
  }

  static std::vector<Press> pressAll(const Ref<>& window) {
    std::vector<Press> presses;
    std::set<std::string> names;
    engine::quickTouches::forget();
    for (const auto& button : allIn<ui::Button>(window)) {
      const auto* claim = dynamic_cast<ui::ClaimButton*>(button.get());
      if (claim && claim->state() != ui::ClaimButton::ready) continue;
      const Vec2 at = player::boundsOf(*button).center();
      // The name is entered last, so that a hidden or unusable button doesn't take it from one
      // that can be pressed. Of two buttons with the same name only the first is pressed, as
      // release() could not tell them apart.
      if (!button->isUsable() || !isInFront(button, at) || !names.insert(nameOf(*button)).second) continue;
      presses.push_back({nameOf(*button), at});
      // Fingers are numbered from 1 in the order of `presses`; release() counts in the same way.
      engine::Stage::touchBegan(at, static_cast<int>(presses.size()));
    }
    return presses;
  }

  void speak() {
    server().command("gold 777777");
    server().command("item 1110041 7");
    Dispatcher::dispatchEvent(EventType::GAME_RECONNECTED);
    pass(1.5);
  }

  static void release(const Ref<>& window, const std::vector<Press>& presses, const std::string& name) {
    std::map<std::string, Ref<ui::Button>> buttons;
    // The buttons are looked up anew, since those that were pressed may have been replaced.
    for (const auto& button : allIn<ui::Button>(window))
      if (button->isUsable()) buttons.emplace(nameOf(*button), button);
    for (int finger = 1; const Press& press : presses) {
      bool clicked = false;
      const auto button = buttons.find(press.name);
      // Lifting an earlier finger may have changed the window, so the button is tested again right
      // before its turn.
      if (button != buttons.end() && button->second) {
        button->second->onClick([&clicked] { clicked = true; });
        engine::Stage::touchEnded(press.at, finger);
        if (!clicked) ADD_FAILURE() << name << ": a press on " << press.name << " is lost";
      } else {
        // A button that is gone or can no longer be used is no failure, but its finger must not
        // stay down.
        engine::Stage::touchCancelled(finger);
      }
      ++finger;
    }
  }
};

}  // namespace

FeatureCheck* newRebuildingCheck(std::string folder) { return new RebuildingCheck(std::move(folder)); }
