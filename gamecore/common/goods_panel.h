// The framed description of an item, as its tip shows it: head, attributes, foot. It shows the item as it is
// now. What is higher than the screen scrolls in the middle.
#pragma once
#include <optional>
#include <vector>

#include "gamecore/proto/records/role.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/stack.h"

/// Where the item was touched.
enum class GoodsPlace { elsewhere, inbag, inrole };

struct GoodsPanelOptions {
  GoodsPlace place = GoodsPlace::elsewhere;
  int roleIndex = 1;
  std::optional<std::vector<p_special_stone>> otherStones = {};
  bool isCompare = false;  // stamped as worn
  Own<Node> btns = {};     // at the lower edge
};

class GoodsPanel : public Node {
 public:
  static constexpr float width = 353, maxHeight = 633, textWidth = width - 40;
  GoodsPanel(const GoodsModel& goods, GoodsPanelOptions options);
};

namespace goodsPanel {

/// A column of lines; each stands below the one before.
using Lines = ui::LabelContentUtil;
Own<Lines> newLines();
void addDivider(Lines&);
void addText(Lines&, const Text&, Color, float indent = 0);
void addMarkup(Lines&, std::string_view markup, Color, float indent = 0);

// The three parts.
Own<Lines> head(const GoodsModel&);
Own<Lines> center(const GoodsModel&, const GoodsPanelOptions&);
Own<Lines> foot(const GoodsModel&, Own<Node> btns);

}  // namespace goodsPanel
