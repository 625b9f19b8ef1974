// What the windows of this district share: placing widgets by layout key, ranking tables, NPC dialogs and
// the looks of other players.
#pragma once
#include "gamecore/manager/dispatcher.h"
#include "gamecore/proto/records/map.h"
#include "gamecore/stores/goods_model.h"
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

/// Column titles above a list with striped rows. Placed by its lower left corner.
class RankTable : public Node {
 public:
  struct Column {
    Text title;
    float x = 0;  // of its middle
  };
  /// Fills the columns of one row from left to right.
  class Row {
   public:
    Row(Node& cell, const std::vector<Column>& columns) : cell_(cell), columns_(columns) {}
    /// A medal for the first three, else the number.
    Row& place(int rank, std::string_view medals = "#ranking/title_");
    Row& text(const Text& text) { return this->text(text, color); }
    Row& text(const Text& text, Color textColor);
    Row& node(Own<Node> widget);

    Color color = ui::color::def;

   private:
    Node& cell_;
    const std::vector<Column>& columns_;
    std::size_t next_ = 0;
  };
  struct Options {
    Size size;
    std::vector<Column> columns;                // without any title there is no header
    std::function<void(Row&, int index)> fill;  // counted from 1
    float rowHeight = 45;
    bool highlights = false;  // marks the row that was touched
  };

  explicit RankTable(Options options);
  void setCount(ui::Count count) { list_->flushView(count); }

 private:
  Options options_;
  Ref<ui::TableView> list_;
};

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

/// A row of small item cells; `width` as in RewardRowOptions.
Own<Node> newItemRow(const std::vector<GoodsPtr>& goods, float scale = 1, float width = 0);
/// The same for item ids joined by "|".
Own<Node> newItemStrip(std::string_view ids, float scale, float width);

// A class or sex that the game lacks is drawn as the nearest that it has.
Own<Sprite> newPortrait(int category, int sex);
Own<Node> newFramedPortrait(int category, int sex);
Own<Node> newFigure(int category, int sex, const p_skin& skin, float scale = 1);
/// A text on a dark plate, which keeps it readable on any picture. Placed by its middle.
Own<Node> newPlate(const Text& text, int size, Color color);

/// Asks for a map at the cell where its players arrive.
void changeToMap(int mapId);

}  // namespace Pvp
