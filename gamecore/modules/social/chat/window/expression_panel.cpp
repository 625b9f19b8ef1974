/*
 * Lays expressions out in a grid and turns a touch into the code of the cell under it. The faces
 * take no touches themselves: the panel works out the number from the point, so placing and
 * picking must use the same cell size and order. It stays open after a pick, and closes on Escape
 * or a touch outside.
 */
#include "gamecore/modules/social/chat/window/expression_panel.h"

#include "gamecore/ui/desktop_keys.h"

namespace {

constexpr int expressionsPerSide = 6;

// Pads to two digits, so 7 gives "$07".
std::string expressionCode(int number) { return fmt::format("${:02}", number); }

}  // namespace

ExpressionPanel::ExpressionPanel(Kind kind, std::function<void(const std::string&)> picked)
    : Node(kind == forChat ? Size{390, 292} : Size{360, 360}), rows_(kind == forChat ? 5 : 6) {
  const int count = rows_ * expressionsPerSide;
  ui::addBackground(*this, "#chat/moreBG.png");
  if (kind == forLoudspeaker) addGrid();
  for (int i = 0; i < count; ++i) {
    Own<Node> face = kind == forChat ? ui::newSpr(fmt::format("#expression/1{:03}.png", i + 1))
                                     : ui::newExpression(expressionCode(i + 1));
    // A face that cannot be made leaves its cell empty, and the others keep their places.
    if (!face) continue;
    face->setScale(0.65f);
    // Rows count from the top while y grows upwards. In the chat panel a cell is 65 by 58.4, so i
    // = 7 lies in column 1, row 1, at (97.5, 204.4).
    ui::addChild(
        *this, std::move(face),
        at(cell().width * (static_cast<float>(i % expressionsPerSide) + 0.5f),
           getContentSize().height - cell().height * (static_cast<float>(i / expressionsPerSide) + 0.5f)));
  }

  ui::closeOnEscape(*this, [this] { removeFromParent(); });
  onTouch({.began =
               [this](const Touch& touch) {
                 const bool inside = containsWorldPoint(touch.location);
                 if (!inside) removeFromParent();
                 return inside;
               },
           .ended =
               [this, count, picked = std::move(picked)](const Touch& touch) {
                 if (!containsWorldPoint(touch.location)) return;
                 const Vec2 point = convertToNodeSpace(touch.location);
                 // A touch on the right edge would give column 6 and is held at 5. One on the
                 // bottom edge gives a row too many, which the check against count drops.
                 const int column =
                     std::min(static_cast<int>(point.x / cell().width), expressionsPerSide - 1);
                 const int row = static_cast<int>((getContentSize().height - point.y) / cell().height);
                 const int number = row * expressionsPerSide + column + 1;
                 if (number <= count) picked(expressionCode(number));
               }});
}

Size ExpressionPanel::cell() const {
  return {getContentSize().width / expressionsPerSide, getContentSize().height / static_cast<float>(rows_)};
}

void ExpressionPanel::addGrid() {
  constexpr Color lineColor{120, 80, 0};
  constexpr float inset = 6;
  const Size all = getContentSize();
  // One loop draws both directions, which needs as many rows as columns, as the loudspeaker's
  // panel has.
  for (int line = 1; line < expressionsPerSide; ++line) {
    const Size offset = cell() * static_cast<float>(line);
    ui::addChild(*this, ui::newLayer({1, all.height - 2 * inset}, lineColor), at(offset.width, inset));
    ui::addChild(*this, ui::newLayer({all.width - 2 * inset, 1}, lineColor), at(inset, offset.height));
  }
}
