// What the pages and panels of all kinds of bosses show and do alike.
#pragma once
#include "gamecore/common/reward_strip.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/ui.h"

namespace BossWidgets {

inline constexpr Size pageSize = {1120, 520};

void closeHall();
/// Asks for the cell where players arrive on the map, and closes the hall whatever the answer is.
void teleportTo(int mapId);

/// Bound as its row of the item table says.
GoodsPtr goodsOfType(int typeId);
/// The items of a cell of ids joined by "|", as the player's sex gets them.
std::vector<GoodsPtr> dropsOf(std::string_view cell);

/// "刷新时间:30分钟". From an hour on in hours, and only `withMinutes` with the rest.
std::string refreshText(int monsterId, bool withMinutes);
Own<Node> newLink(const Text& text, std::function<void()> work);
/// The time until a boss is back, in red, and from then on `ready` in green.
Own<Label> newRespawnLabel(std::int64_t backAt, const Text& ready);

}  // namespace BossWidgets

/// A page of the boss hall.
class BossHallPage : public ui::BaseLayer {
 protected:
  explicit BossHallPage(std::string_view layout)
      : BaseLayer(ui::Touches::ignored, BossWidgets::pageSize), form_(*this, layout) {}
  /// Covers the page while its system is closed to the player.
  void coverUntilOpen(std::string_view system);

  ui::Form form_;
};
