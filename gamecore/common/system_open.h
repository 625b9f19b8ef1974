// Which features are open to the player already. The game data names what each one asks for.
//
//   if (!GameUtil::checkSystemOpen("fuwen", GameUtil::tellWhy)) return;
#pragma once
#include <functional>
#include <string_view>

#include "gamecore/ui/names.h"

namespace GameUtil {

/// Shows the first thing that is missing.
inline constexpr bool tellWhy = true;
/// `key` is the `macro` of a row of systemOpenLevel. A feature without a row asks for nothing.
bool checkSystemOpen(std::string_view key, bool showTip = false);
/// The same by the row's id for the systems that artifacts open, under the name that their windows give them.
/// Only artifact, grade and level count.
bool isOpenSystem(int systemId, std::string_view name, bool silent = false);

/// The level alone, by the row's id; 0 without a row.
int getOpenLevel(int systemId);
bool hasOpenLevel(int systemId);

/// The level that speaking in a channel asks for, by the channel's number in the chat window; 0 none.
int getChatLimitLevelByChannel(int channel);

}  // namespace GameUtil

namespace ui {

struct SystemCover {
  Size size = {};  // none: the whole page
  Vec2 place = {};
  std::function<void()> opened = {};  // the cover has gone, as the player has got there meanwhile
};
/// Covers a page until its system is open, and says what is missing. Empty: it is open, nothing is added.
Ref<> createSystemOpenLayer(Node& page, std::string_view key, SystemCover = {});

}  // namespace ui

struct SystemOpenPorts {
  /// The idle stage that the player has reached.
  std::function<int()> getRound = [] { return 1; };
  /// Whether the artifact at this place of the first set is active.
  std::function<bool(int sort)> isShenQiActive = [](int) { return false; };
  /// Whether an artifact of the second set is active.
  std::function<bool(int shenqiId)> isJiHuoShenQi = [](int) { return false; };
  /// Whether the artifact of the first set that this one took the place of is active.
  std::function<bool(int shenqiId)> checkOpenOldShenQi = [](int) { return false; };
};
inline SystemOpenPorts systemOpenPorts;
