// Link commands of the game data: "link|11|1" opens a window on a tab, "gotoNpc|10000231|1" walks to an NPC,
// and with the third field talks to him, "transfer|100001|35|87" teleports to a cell. Anything else does
// nothing. The links inside rich text, "event:...", are another form, which the link router follows.
#pragma once
#include <optional>
#include <string_view>

namespace LinkModel {

void onLink(std::string_view cmd);
/// Opens a function of panel_config.h. Whoever has never paid is shown the first recharge in place of the
/// daily one.
void openWin(int panelId, std::optional<int> tabIndex = {});

}  // namespace LinkModel

/// The same for windows whose links may also be "fun|29", which runs an operation, and which open every
/// window as it is named.
namespace LinkModelNew {

void onLink(std::string_view cmd);
void openWin(int panelId, std::optional<int> tabIndex = {});

}  // namespace LinkModelNew
