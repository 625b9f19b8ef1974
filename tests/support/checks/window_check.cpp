// Every window opens, reads well on each of its tabs, and closes without a trace.
#include <fmt/ranges.h>

#include <set>

#include "engine/canvas.h"
#include "engine/inspection.h"
#include "gamecore/manager/inspection.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/client.h"
#include "gamecore/ui/broadcast.h"
#include "gamecore/ui/choices.h"
#include "tests/support/checks/checks.h"
#include "tests/support/checks/text_faults.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"

namespace {

constexpr int kMostPages = 40;  // of one window; rows of tabs multiply

/// What hangs directly in the layers that hold windows and panels.
std::vector<Ref<>> shownInLayers() {
  using namespace LayerManager;
  std::vector<Ref<>> nodes;
  for (const auto& layer : {uiLayer, windowLayer, fullLayer, alertLayer})
    for (std::size_t i = 0; i < layer->getChildrenCount(); ++i) nodes.push_back(refTo(layer->childAt(i)));
  return nodes;
}

std::vector<Ref<>> everythingShown() {
  using namespace LayerManager;
  std::vector<Ref<>> nodes;
  for (const auto& layer : {uiLayer, windowLayer, topLayer, fullLayer, alertLayer})
    for (const player::Seen& seen : player::look(*layer)) nodes.push_back(refTo(*seen.node));
  return nodes;
}

/// The uppermost of the nodes that were not shown before.
std::vector<Ref<>> appearedSince(const std::vector<Ref<>>& before) {
  std::set<const Node*> old;
  for (const Ref<>& node : before) old.insert(node.get());
  std::vector<Ref<>> nodes = everythingShown();
  std::erase_if(nodes,
                [&](auto& node) { return old.contains(node.get()) || !old.contains(node->getParent()); });
  return nodes;
}

std::vector<std::string> windowSheets() {
  std::vector<std::string> names = engine::heldSheets();
  std::erase_if(names, [](auto& name) { return !name.starts_with("allPlist/"); });  // figures are cached
  return names;
}

template <class Kind>
void collectAll(Node& node, std::vector<Ref<Kind>>& into) {
  if (!node.isVisible()) return;
  if (auto* found = dynamic_cast<Kind*>(&node)) return into.push_back(refTo(*found));
  for (std::size_t i = 0; i < node.getChildrenCount(); ++i) collectAll(node.childAt(i), into);
}

/// A window may build its tabs anew at any time, so a row of them is known by its captions.
struct TabRow {
  Ref<> bar;
  std::string captions;
  std::vector<Ref<ui::Button>> tabs;
  int selected, depth;
};

/// The outermost first.
std::vector<TabRow> tabRowsOf(const Ref<>& window) {
  std::vector<Ref<ui::TabBar>> bars;
  if (window) collectAll(*window, bars);
  std::vector<TabRow> rows;
  for (const auto& bar : bars) {
    TabRow& row = rows.emplace_back(TabRow{.bar = bar, .selected = bar->getSelectedIndex(), .depth = 0});
    collectAll(*bar, row.tabs);
    for (const auto& tab : row.tabs)
      row.captions += (tab->caption() ? player::textOf(*tab->caption()) : "") + "|";
    for (const Node* at = bar.get(); at; at = at->getParent()) ++row.depth;
  }
  std::ranges::stable_sort(rows, {}, &TabRow::depth);
  return rows;
}

class WindowCheck : public FeatureCheck {
 protected:
  WindowCheck(std::string folder, std::string album)
      : FeatureCheck(std::move(folder)), album_(std::move(album)) {}

  /// False when nothing appeared.
  bool check(const Example& example) {
    setActivity(example.name);
    SCOPED_TRACE(example.name);
    // The announcement bars come five seconds after the login, and must not count as left behind.
    BroadcastMessage::notifyOn();
    BroadcastMessageVer::notifyOn();
    if (!album_.empty()) client::draw();  // some windows stand on a blurred copy of the screen
    const std::vector<Ref<>> layersBefore = shownInLayers(), before = everythingShown();
    const std::vector<std::string> sheets = windowSheets();
    show(*this, example);

    std::vector<Ref<>> appeared = appearedSince(before);
    // A window that refuses to open mostly says why in a notice.
    if (const auto listed = std::ranges::find(allWindows, example.window, &ListedWindow::event);
        listed != allWindows.end())
      appeared.assign(listed->view() ? 1 : 0, listed->view());
    pages_ = 0;
    if (!appeared.empty()) {
      const Ref<> largest =
          std::ranges::max(appeared, {}, [](auto& node) { return player::look(*node).size(); });
      inspectTabs(largest, {}, example.name);
      if (example.window || example.hide) checkClosing(example, largest, layersBefore, sheets);
    }
    for (const std::string& error : takeErrors()) ADD_FAILURE() << "An error was logged: " << error;
    return !appeared.empty();
  }

  /// Takes away what a window has opened besides itself, so that the next one has the screen to itself.
  void clearScreen(const std::vector<Ref<>>& before) {
    PanelManager::clearView();
    for (const Ref<>& node : shownInLayers())
      if (node && node->getParent() != LayerManager::uiLayer.get() && std::ranges::count(before, node) == 0)
        node->removeFromParent();
    pass(3);  // notices fade
  }

 private:
  void inspect(Node& window, const std::string& name) {
    setActivity(name);
    if (!album_.empty()) save(fmt::format("{}/{}.png", album_, name));
    for (const std::string& fault : textFaults(window)) ADD_FAILURE() << name << ": " << fault;
    paint(window);
    if (!veteran || !album_.empty()) return;
    for (const std::string& fault : secondTapFaults(*this, window)) ADD_FAILURE() << name << ": " << fault;
  }

  /// Runs the window's drawing code. Painting its pictures would take ten times as long as all the rest.
  static void paint(Node& window) {
    engine::Painter painter(engine::canvas::renderer(), {1, 1});
    window.visit(painter);
  }

  void inspectTabs(const Ref<>& window, std::set<std::string> chosen, const std::string& name) {
    if (!window || pages_ >= kMostPages) return;
    const std::vector<TabRow> rows = tabRowsOf(window);
    const auto next = std::ranges::find_if(rows, [&](auto& row) { return !chosen.contains(row.captions); });
    if (next == rows.end()) return ++pages_, inspect(*window, name);
    chosen.insert(next->captions);

    // The selected tab first, since pressing it does nothing and another tab may close the window.
    inspectTabs(window, chosen, fmt::format("{}-{}", name, next->selected));
    for (int tab = 1; tab <= std::ssize(next->tabs); ++tab) {
      const std::vector<TabRow> now = tabRowsOf(window);
      const auto row = std::ranges::find(now, next->captions, &TabRow::captions);
      if (row == now.end() || tab == next->selected) continue;
      const std::string page = fmt::format("{}-{}", name, tab);
      setActivity(page);
      row->tabs[static_cast<std::size_t>(tab) - 1]->click();
      pass(0.5);
      const std::vector<TabRow> after = tabRowsOf(window);
      const auto same = std::ranges::find(after, next->captions, &TabRow::captions);
      const bool refused = same != after.end() && same->selected == row->selected;
      // Rows that stay as they are were gone through with the first tab.
      std::set<std::string> done = chosen;
      for (const TabRow& other : rows)
        if (other.bar && other.bar->isShown()) done.insert(other.captions);
      if (!refused) inspectTabs(window, done, page);
    }
  }

  void hide(const Example& example) {
    if (!example.hide) return close(*example.window);
    example.hide(*this);
    pass(0.5);
  }

  /// A first opening may start what stays for good, such as a store's countdown. A second must add nothing.
  void checkClosing(const Example& example, const Ref<>& window, const std::vector<Ref<>>& layersBefore,
                    const std::vector<std::string>& sheetsBefore) {
    hide(example);
    EXPECT_FALSE(window && window->isShown()) << "It does not close.";
    std::size_t nodes = shownInLayers().size();
    const std::vector<std::string> timers = TimerManager::timerNames();
    // A tab may have opened another window, which holds sheets of its own.
    if (nodes <= layersBefore.size()) {
      EXPECT_THAT(windowSheets(), testing::IsSubsetOf(sheetsBefore)) << "It leaves a sheet behind.";
    }

    setActivity(example.name + ", the second time");
    const bool warned = logged("重复添加定时器");
    show(*this, example);
    hide(example);
    // What came by itself meanwhile, such as the marquee of the first broadcast, does not come again.
    if (shownInLayers().size() > nodes) {
      nodes = shownInLayers().size();
      show(*this, example);
      hide(example);
    }
    EXPECT_LE(shownInLayers().size(), nodes) << "It leaves a node behind.";
    EXPECT_LE(TimerManager::timerNames().size(), timers.size())
        << "It leaves a timer behind: " << fmt::to_string(fmt::join(TimerManager::timerNames(), ", "));
    EXPECT_EQ(logged("重复添加定时器"), warned) << "It leaves a named timer behind.";
  }

  std::string album_;
  int pages_ = 0;
};

class PlainWindowCheck : public WindowCheck {
 public:
  PlainWindowCheck(std::string folder, bool veteran, std::string album)
      : WindowCheck(std::move(folder), std::move(album)) {
    this->veteran = veteran;
  }

  void TestBody() override {
    // Nearly all other tests play a man of the first class.
    enterAwake(veteran ? Start{.veteran = true, .category = 3} : Start{.category = 2, .sex = 2});
    const std::vector<Ref<>> before = shownInLayers();
    for (const ListedWindow& window : windows) {
      if (hasExample(*window.event)) continue;
      if (window.view()) close(*window.event);  // it came up by itself
      const std::string name = fmt::format("{}-{}", window.event->name(), veteran ? "veteran" : "newcomer");
      const bool opened = check({.name = name, .window = window.event});
      EXPECT_TRUE(opened || !veteran) << window.event->name() << " does not open by its event alone. Give it "
                                      << "an example: see tests/support/examples.h.";
      clearScreen(before);
    }
  }
};

class ExampleCheck : public WindowCheck {
 public:
  ExampleCheck(const Example& example, std::string album)
      : WindowCheck("", std::move(album)), example_(example) {}

  void TestBody() override {
    ASSERT_TRUE(example_.window || example_.show) << "The example says neither `window` nor `show`.";
    enterAwake(example_.start);
    if (example_.before) example_.before(*this);
    EXPECT_TRUE(check(example_)) << "The example shows nothing.";
  }

 private:
  const Example& example_;
};

}  // namespace

FeatureCheck* newWindowCheck(std::string folder, bool veteran, std::string album) {
  return new PlainWindowCheck(std::move(folder), veteran, std::move(album));
}

FeatureCheck* newExampleCheck(const Example& example, std::string album) {
  return new ExampleCheck(example, std::move(album));
}
