// What the windows of the collections have in common.
#pragma once
#include <span>

#include "gamecore/common/attribute_line.h"
#include "gamecore/ui/ui.h"

namespace Collections {

inline const At centred = anchored(0.5f, 0.5f), fromLeft = anchored(0, 0.5f);

/// "物防:" in grey and the value beside it.
Own<ui::HtmlLabel> newAttributeLabel(const Text& label, const Text& value, Color color = ui::color::white);

struct AttributeBox {
  Text title;
  Size size;
  std::vector<AttributeLine> lines;
  Color color = ui::color::white;  // of the values
  std::string_view colon = ":";
  bool rising = false;  // an arrow follows each value
};
/// Attributes under a heading, now or after the next step. Placed by its middle.
Own<Node> newAttributeBox(const AttributeBox& box);

/// "消耗：", the item's icon, and how many there are of how many are needed.
Own<ui::HtmlLabel> newCostLine(int itemTypeId, std::int64_t held, std::int64_t needed);

/// Shows the popup over a blurred screen until its close button, a touch beside it or its owner ends it.
void showPopup(Node& owner, Own<ui::BasePanel> popup);

}  // namespace Collections
