/*
 * Builds the labels and boxes that collection windows share, and opens their popups. The builders
 * return nodes that the caller owns and places; newAttributeBox makes its lines with
 * newAttributeLabel.
 */
#include "gamecore/modules/collections/collection_widgets.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/stores/goods_model.h"

namespace Collections {

Own<ui::HtmlLabel> newAttributeLabel(const Text& label, const Text& value, Color color) {
  return ui::newHtmlLabel(Markup(label) + HtmlUtil::font(value, color, 18),
                          {.size = 18, .color = ui::color::grey});
}

Own<Node> newAttributeBox(const AttributeBox& box) {
  constexpr float left = 22, lineHeight = 27;
  auto frame = ui::new9Spr("#common/middleBj.png", box.size);
  ui::addChildEx(*frame, ui::newLabel(box.title, {.color = ui::color::orange4}), {0.5f, 1}, {0, -22},
                 centred);
  ui::addChildEx(*frame, ui::new9Spr("#common/newline.png", {box.size.width - 30, 4}), {0.5f, 1}, {0, -42});
  // The first line is centred 64 below the top edge and each further one 27 lower: in a box 200
  // high they lie at 136, 109 and 82. The box does not grow with its lines, so the caller's size
  // must fit them.
  float y = box.size.height - 64;
  for (const auto& [name, value] : box.lines) {
    // A line without a name gets no colon either, so its value starts at the left edge.
    const std::string label = name.empty() ? "" : fmt::format("{}{} ", name, box.colon);
    ui::addChild(*frame, newAttributeLabel(label, value, box.color), at(left, y).anchor(0, 0.5f));
    if (box.rising) ui::addChild(*frame, ui::newSpr("#common/dpsup.png"), at(box.size.width - left, y));
    y -= lineHeight;
  }
  return frame;
}

Own<ui::HtmlLabel> newCostLine(int itemTypeId, std::int64_t held, std::int64_t needed) {
  const Color color = GameUtil::enoughColor(static_cast<double>(held), static_cast<double>(needed));
  return ui::newHtmlLabel(
      markup("消耗：{} {}", HtmlUtil::image(GoodsModel::getImgPathByTypeid(itemTypeId), 0.4),
             HtmlUtil::font(fmt::format("{}/{}", held, needed), color, 18)),
      {.size = 18});
}

void showPopup(Node& owner, Own<ui::BasePanel> popup) {
  // The last statement moves the popup away, so the blur and the touch handler have to be attached
  // before it.
  ui::screenShotCreateBlurredSpr(*popup);
  ui::closeOnTouchOutside(*popup);
  ui::closeWith(owner, PanelManager::pushView(std::move(popup)));
}

}  // namespace Collections
