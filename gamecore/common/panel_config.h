// The client's main functions by number, under which links of the game data open them.
#pragma once
#include <optional>
#include <string_view>

#include "gamecore/manager/open_close.h"

struct PanelEntry {
  std::string_view name;
  std::string_view event = {};          // the name of the window's event; features declare it
  std::optional<OpenClose> param = {};  // always opened so, whatever a link asks for
  void (*operation)() = nullptr;        // runs in place of an event
};

/// Null: there is no such function. The first is 1.
const PanelEntry* panelConfig(int panelId);
/// The first whose name holds the text.
std::optional<int> searchPanel(std::string_view text);

/// Points at the buttons of the main screen where a reborn player finds the day's duties.
void guideRebirthDaily();
