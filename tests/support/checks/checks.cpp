/*
 * Registers the checks of one district with GoogleTest at run time, a set for each folder its
 * features live in, and holds what those checks share. A FeatureCheck listens while features start
 * and compares the registries before and after each one of its folder, which tells it the windows
 * and replies they brought. It must therefore exist before the features start. showPage() opens a
 * window at one of its tabs.
 */
#include "tests/support/checks/checks.h"

#include <set>

#include "gamecore/common/feature.h"
#include "gamecore/manager/inspection.h"
#include "gamecore/modules/feature_list.h"
#include "gamecore/ui/choices.h"
#include "gamecore/util/strings.h"
#include "tests/support/player.h"

namespace {

/// "items/bag" for a feature of a district, "/scene" for one of a lower room.
std::string folderOf(const FeatureEntry& feature) {
  // rfind() skips any gamecore/ higher up in the path. gamecore/modules/items/bag/view.cpp gives
  // "items/bag", a file directly in items gives "items/items", and one directly in modules gives
  // "/modules".
  const auto path = split(feature.source.substr(feature.source.rfind("gamecore/")), "/");
  if (path[1] == "modules" && path.size() > 3)
    return fmt::format("{}/{}", path[2], path.size() > 4 ? path[3] : path[2]);
  return fmt::format("/{}", path[1]);
}

/// Ports filled twice and features that fail to start are errors in the log, which fail every test.
struct WiringCheck : FeatureCheck {
  // No feature matches the empty folder, since whatever folderOf() returns contains a slash.
  WiringCheck() : FeatureCheck("") {}
  void TestBody() override {
    enterAwake({});
    EXPECT_FALSE(logged("重复监听协议名")) << "a message has two owners";
    std::set<WindowEvent*> events;
    for (const ListedWindow& window : allWindows)
      EXPECT_TRUE(events.insert(window.event).second) << window.event->name() << " opens two windows";
  }
};

void addTest(const char* suite, const std::string& name, std::function<testing::Test*()> make) {
  testing::RegisterTest(suite, name.c_str(), nullptr, nullptr, __FILE__, __LINE__, std::move(make));
}

}  // namespace

void addChecks(std::string_view district, const std::string& album) {
  std::set<std::string> folders;
  for (const FeatureEntry& feature : allFeatures())
    if (std::string folder = folderOf(feature); folder.substr(0, folder.find('/')) == district)
      folders.insert(std::move(folder));

  for (const std::string& folder : folders) {
    const std::string name = folder.substr(folder.find('/') + 1);
    addTest("EveryWindow", name + "_newcomer", [=] { return newWindowCheck(folder, false, album); });
    addTest("EveryWindow", name + "_veteran", [=] { return newWindowCheck(folder, true, album); });
    addTest("EveryReply", name, [=] { return newReplyCheck(folder); });
    addTest("AfterALostLine", name, [=] { return newReturnCheck(folder, Meanwhile::lostLine); });
    addTest("AfterMidnight", name, [=] { return newReturnCheck(folder, Meanwhile::midnight); });
    addTest("AfterAPurchase", name, [=] { return newReturnCheck(folder, Meanwhile::purchase); });
    addTest("UnderTheFinger", name, [=] { return newRebuildingCheck(folder); });
  }
  // Examples are not filtered by district. Each is captured by reference and used when its test
  // runs, so Examples::all() must keep its elements in place until then.
  for (const Example& example : Examples::all())
    addTest("EveryWindow", example.name, [&example, album] { return newExampleCheck(example, album); });
  addTest("Wiring", "NothingIsOwnedTwice", [] { return new WiringCheck; });
}

std::vector<Ref<ui::Button>> otherTabsOf(const Ref<>& window) {
  constexpr std::size_t most = 12;
  std::vector<Ref<ui::Button>> tabs;
  for (const player::Seen& seen : player::look(*window)) {
    const auto* bar = dynamic_cast<ui::TabBar*>(seen.node);
    if (!bar) continue;
    const int selected = bar->getSelectedIndex();
    // Without an index above 0 no tab counts as shown, and all are taken up to the limit.
    const Node* shown = selected > 0 ? bar->getButtonAtIndex(selected).get() : nullptr;
    for (const player::Seen& part : player::look(*seen.node))
      if (auto* tab = dynamic_cast<ui::Button*>(part.node); tab && tab != shown && tabs.size() < most)
        tabs.push_back(refTo(*tab));
  }
  return tabs;
}

FeatureCheck::FeatureCheck(std::string folder) {
  noting_ = featureStarting.listen([this, folder](const FeatureEntry* next) {
    // A set ownedBefore_ means that the feature before this one was of the folder, so its gains
    // are collected before a new snapshot is taken. A null next only collects.
    if (ownedBefore_) noteNew();
    if (!next || folderOf(*next) != folder) return;
    ownedBefore_ = ProtoManager::ownedMessages();
    windowsBefore_ = allWindows.size();
  });
}

void FeatureCheck::noteNew() {
  // Relies on windows being appended: with 40 before and 43 now, indexes 40 to 42 are new.
  windows.insert(windows.end(), allWindows.begin() + windowsBefore_, allWindows.end());
  // Both lists must be sorted by value, or the difference is wrong.
  std::ranges::set_difference(ProtoManager::ownedMessages(), *ownedBefore_, std::back_inserter(replies), {},
                              &MessageKey::value, &MessageKey::value);
  ownedBefore_.reset();
}

void FeatureCheck::enterAwake(Start start) {
  veteran = start.veteran;
  start.dormant = true;
  start.screen = checkedScreen.value_or(start.screen);
  enter(start);
}

bool FeatureCheck::showPage(const ListedWindow& window, std::size_t page) {
  const auto example = std::ranges::find(Examples::all(), window.event, &Example::window);
  open(*window.event, example == Examples::all().end() ? OpenClose() : example->how);
  pass(1);
  pages = 0;
  if (!window.view()) return false;
  const auto tabs = otherTabsOf(window.view());
  // Page 0 is the window as it opens, page n the nth other tab. With three others pages is 4: page
  // 3 clicks tabs[2], and page 4 returns false.
  pages = 1 + tabs.size();
  if (page == 0) return true;
  if (page >= pages) return false;
  tabs[page - 1]->click();
  pass(1);
  return static_cast<bool>(window.view());
}

bool hasExample(const WindowEvent& event) {
  return std::ranges::count(Examples::all(), &event, &Example::window) > 0;
}

void show(WholeClient& game, const Example& example) {
  if (!example.show) return game.open(*example.window, example.how);
  example.show(game);
  game.pass(0.5);
}
