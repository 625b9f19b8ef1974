// What the windows of this district have in common.
#pragma once
#include <span>

#include "gamecore/common/attribute_line.h"
#include "gamecore/ui/ui.h"

/// Attribute lines one under the other. Stands by the left middle of its first line.
class GrowthAttributeColumn : public Node {
 public:
  explicit GrowthAttributeColumn(float lineHeight = 32, int fontSize = 18)
      : lineHeight_(lineHeight), fontSize_(fontSize) {}

  void showCurrent(std::span<const AttributeLine> lines) { show(lines, ui::color::white, false); }
  /// In green; `rises` puts an arrow behind each value.
  void showNext(std::span<const AttributeLine> lines, bool rises = true) {
    show(lines, ui::color::green, rises);
  }
  /// A picture or a label in place of the lines, in the middle of the column.
  void showInstead(Own<Node> mark);

 private:
  void show(std::span<const AttributeLine> lines, Color color, bool rises);

  float lineHeight_;
  int fontSize_;
};

namespace GrowthWidgets {

/// The two halves of a full window, the left one with a picture in it.
void addHalves(Node& window, std::string_view leftPicture);
/// A grey caption and a value that changes, placed by its middle.
Own<ui::MultiLabel> newCaptioned(const Text& caption, Color valueColor = ui::color::white, int size = 18);
/// Digits in the font of levels and grades, placed by their middle.
Own<engine::AtlasLabel> newLevelDigits(int number);
/// An item's name in the colour of its quality.
Own<Label> newItemName(int typeId);

/// The burst that runs over a bar when it has filled up.
void playBarBurst(Node& bar);
/// Points the guide's arrow at one button and takes it from the other.
void moveGuideArrow(Node& to, Node& from);

void showSuccess(const Text& text);
void showFailure(const Text& text);

}  // namespace GrowthWidgets
