// The frame of the windows that lead into a map: a picture, the conditions line by line, what can be won
// there, and a row of buttons.
#pragma once
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/ui/ui.h"

class InstanceEntryView : public ui::BasePanel {
 public:
  struct Look {
    std::string titleImg;
    std::string picture = "#dungeon/bg.png";  // empty: the subclass fills the left side
    std::string rewardsHeading = "#common/hdjl.png";
  };
  explicit InstanceEntryView(Look look);

 protected:
  /// Adds a line below the last one, and gives the label of its value.
  Ref<Label> addLine(const Text& caption, const Text& value = {}, Color color = ui::color::green);
  /// The same for a long text, which scrolls in the room that is left.
  void addRichLine(const Text& caption, const Markup& text);
  /// In place of those before.
  void showRewards(Own<Node> cells);
  void showRewards(const std::vector<GoodsPtr>& goods);
  Ref<ui::Button> addButton(const Text& caption, std::function<void()> work);
  void addToButtons(Own<Node> node) { buttons_->addNode(std::move(node)); }
  void addHelp(std::function<void()> work);

  /// Asks for the map where players arrive on it, and closes the window. Nothing happens for an unknown map.
  void changeMapAndClose(int mapId);

 private:
  /// Gives the upper left corner of the value.
  Vec2 addCaption(const Text& caption);

  ui::Form form_{*this, "InstanceEntryView"};
  Ref<> lines_, rewards_;
  Ref<ui::AutoCenterPanel> buttons_;
  float used_ = 0;  // by the lines
};
