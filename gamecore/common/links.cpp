/*
 * Turns a command text into an action. Both onLink functions go through follow, which splits the
 * text and picks the action by its first field; they differ in the openWin and run they pass in.
 * Opening a window looks up the panel's entry, finds the window event by its name and dispatches
 * it.
 */
#include "gamecore/common/links.h"

#include "gamecore/common/panel_config.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/log/log.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

constexpr std::string_view dailyRecharge = "OPEN_CLOSE_DAILY_RECHARGE_VIEW",
                           firstRecharge = "OPEN_CLOSE_FIRST_RECHARGE_VIEW";

const PanelEntry* entryOf(int panelId) {
  const PanelEntry* entry = panelConfig(panelId);
  if (!entry) Log::warn("link", "没有配置对应系统{}", panelId);
  return entry;
}

// A param in the entry wins over the tab. Without either, the window gets tab 0, whereas a link
// without a tab field asks for tab 1.
void open(const PanelEntry& entry, std::string_view event, std::optional<int> tabIndex) {
  WindowEvent* window = WindowEvent::named(event);
  if (!window) return Log::warn("link", "{} has no window behind {}", entry.name, event);
  Dispatcher::dispatchEvent(*window, entry.param.value_or(OpenClose{.index = tabIndex.value_or(0)}));
}

/// `openWin` and `run` get the number of a function; the first also a tab.
template <class OpenWin, class Run>
void follow(std::string_view cmd, OpenWin openWin, Run run) {
  std::vector<std::string_view> fields = split(cmd, "|");
  // Removing a "null" moves later fields forward: "link|11|null" opens tab 1, and
  // "transfer|100001|null|87" is left with three fields and does nothing.
  std::erase(fields, "null");
  if (fields.size() < 2) return;
  const std::string_view kind = fields[0];
  const int id = wholeNumber(fields[1]);
  if (kind == "link") {
    openWin(id, fields.size() > 2 ? wholeNumber(fields[2]) : 1);
  } else if (kind == "gotoNpc") {
    // Only the presence of the third field counts, not its value. The cast gives both branches the
    // type void.
    fields.size() > 2 ? static_cast<void>(GameUtil::findNpcAndOpen(id)) : GameUtil::findNPC(id);
  } else if (kind == "transfer" && fields.size() > 3) {
    travelPorts.startTransfer(id, {wholeNumber(fields[2]), wholeNumber(fields[3])}, 0, {});
  } else if (kind == "fun") {
    run(id);
  }
}

}  // namespace

void LinkModel::onLink(std::string_view cmd) {
  // The empty function makes a "fun" link do nothing here.
  follow(cmd, openWin, [](int) {});
}

void LinkModel::openWin(int panelId, std::optional<int> tabIndex) {
  const PanelEntry* entry = entryOf(panelId);
  if (!entry) return;
  // Only the event is exchanged; the param of the daily entry still goes along.
  const bool neverPaid = entry->event == dailyRecharge && myRole.is_payed == 0;
  open(*entry, neverPaid ? firstRecharge : entry->event, tabIndex);
}

void LinkModelNew::onLink(std::string_view cmd) {
  follow(cmd, openWin, [](int panelId) {
    const PanelEntry* entry = entryOf(panelId);
    // An unknown panel was logged by entryOf; an entry without an operation is passed over
    // silently.
    if (entry && entry->operation) entry->operation();
  });
}

void LinkModelNew::openWin(int panelId, std::optional<int> tabIndex) {
  if (const PanelEntry* entry = entryOf(panelId)) open(*entry, entry->event, tabIndex);
}
