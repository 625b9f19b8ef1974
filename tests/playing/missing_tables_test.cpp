// Any table can be empty: a file that can't be read counts as one. What stands there is missing then, and the
// client goes on.
#include "gamecore/common/window_list.h"
#include "gamecore/config/table.h"
#include "gamecore/manager/panel_manager.h"
#include "gamecore/ui/ui.h"
#include "tests/support/own_process.h"
#include "tests/support/player.h"
#include "tests/support/whole_client.h"

namespace {

using Tables = std::vector<const gameconfig::TableFile*>;

constexpr std::string_view kNeeded = "birth";  // nobody can begin without it
constexpr std::size_t kClients = 40, kAtOnce = 4;

/// Only in a copy of the process, before anything has read the table.
void clear(const gameconfig::TableFile& table) {
  auto& content = const_cast<gameconfig::TableContent&>(table.content());
  content.count = 0;
  content.byNumber.clear();
  content.byText.clear();
}

struct Visitor : WholeClient {
  void playWithout(const Tables& tables) {
    std::string names;
    for (const auto* table : tables) clear(*table), names += fmt::format(" {}", table->name());
    setActivity("the start, without" + names);
    enter({.veteran = true, .serverDay = 3, .dormant = true});
    for (const ListedWindow& window : allWindows) {
      setActivity(fmt::format("{}, without{}", window.event->name(), names));
      try {
        visit(window);
      } catch (const std::exception&) {
        // As at a touch, which ends there. A line in the log names the missing row.
      }
      PanelManager::clearView();
    }
  }

  void visit(const ListedWindow& window) {
    open(*window.event);
    std::vector<Ref<ui::Button>> tabs;
    if (window.view())
      for (const player::Seen& seen : player::look(*window.view()))
        if (auto* tab = dynamic_cast<ui::Button*>(seen.node);
            tab && dynamic_cast<ui::TabBar*>(tab->getParent()))
          tabs.push_back(refTo(*tab));
    for (const auto& tab : tabs)
      if (tab) tab->click(), pass(0.3);
    close(*window.event);
  }
};

TEST(MissingTables, EndNoWindow) {
  std::vector<Tables> missing(kClients);
  for (std::size_t next = 0; const auto* table : gameconfig::allTables())
    if (table->name() != kNeeded) missing[next++ % kClients].push_back(table);
  for (std::size_t first = 0; first < kClients; first += kAtOnce) {
    std::vector<std::function<void()>> clients;
    for (std::size_t i = first; i < first + kAtOnce; ++i)
      clients.push_back([&tables = missing[i]] { Visitor().playWithout(tables); });
    for (const ProcessResult& end : inCopies(clients))
      EXPECT_TRUE(end.passed) << end.output.substr(end.output.size() -
                                                   std::min<std::size_t>(end.output.size(), 2000));
  }
}

}  // namespace
