// What the windows of this district share: popups, NPC dialogs and the looks of other players.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/column_table.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/ui.h"

namespace Pvp {

/// Of the pages of the arena hub.
inline constexpr Size pageSize{1120, 520};

inline void open(WindowEvent& event, const OpenClose& how = {}) { Dispatcher::dispatchEvent(event, how); }
inline void close(WindowEvent& event) { open(event, {.tag = OpenClose::close}); }
inline void warn(const Markup& text) { ui::showTip(text, {.color = ui::color::red}); }
inline void praise(const Markup& text) { ui::showTip(text, {.color = ui::color::green}); }
inline Markup tinted(const Markup& text, Color color, int size = 18) {
  return HtmlUtil::font(text, color, size);
}

/// A view that holds its sprite sheet. Null when the sheet can't be loaded.
template <class View, class... Args>
Own<View> makeWithSheet(std::string_view sheet, Args&&... args) {
  SheetHold hold = ui::addPlist(sheet);
  if (!hold) return {};
  auto view = make<View>(std::forward<Args>(args)...);
  view->keep(std::move(hold));
  return view;
}

/// Yellow for the first, plain for the other medals, grey below.
Color colorOfRank(int rank);

/// The narrow dialog of an NPC. A touch outside closes it.
class NpcDialog : public ui::BasePanel {
 public:
  explicit NpcDialog(const Text& title);

 protected:
  /// What the NPC says, above a divider.
  void say(const Markup& words);
};

/// A dimmed popup with a close button, which goes with its owner. Give a title or a title picture.
Ref<ui::BaseLayer> showPopup(Node& owner, Size size, const Text& title, std::string_view titleImg = {});
/// Adds a node of a known size to a layer, with its middle at an offset from the middle of the screen.
Ref<> showCentred(Node& layer, Own<Node> view, Vec2 offset = {});

// A class or sex that the game lacks is drawn as the nearest that it has.
Own<Node> newFramedPortrait(int category, int sex);
Own<Node> newFigure(int category, int sex, const p_skin& skin, float scale = 1);
/// A text on a dark plate, which keeps it readable on any picture. Placed by its middle.
Own<Node> newPlate(const Text& text, int size, Color color);

/// Asks for a map at the cell where its players arrive.
void changeToMap(int mapId);
/// Takes the player to an NPC that he agrees to see wherever he is: on foot, or by a teleport out of an
/// instance or the idle stages, which no way on foot leaves.
void goToNpc(int npcId);

}  // namespace Pvp
