/*
 * Builds the small pieces that the growth windows share: attribute columns, captioned values,
 * digits, tips and effects. A column is redrawn from nothing on each call, so lines and a
 * replacement mark can follow each other in any order. The helpers that return a widget hand its
 * ownership to the caller, who adds it to a window and later changes its value.
 */
#include "gamecore/modules/growth/growth_widgets.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/config/tables/item_vo.h"

void GrowthAttributeColumn::showInstead(Own<Node> mark) {
  removeAllChildren();
  // The middle of six lines: at the default height of 32 they run from 0 down to -160, and the
  // mark stands at -80.
  ui::addChild(*this, std::move(mark), at(90, -2.5f * lineHeight_).anchor(0.5f, 0.5f));
}

void GrowthAttributeColumn::show(std::span<const AttributeLine> lines, Color color, bool rises) {
  removeAllChildren();
  float y = 0;
  for (const AttributeLine& line : lines) {
    auto text = GrowthWidgets::newCaptioned(fmt::format("{}：", line.str), color, fontSize_);
    // The value has to be set before the width is read, or the arrow would be placed behind the
    // caption alone and overlap the number.
    text->setString(line.num);
    const float width =
        ui::addChild(*this, std::move(text), at(0, y).anchor(0, 0.5f))->getContentSize().width;
    if (rises) ui::addChild(*this, ui::newSpr("#common/dpsup.png"), at(width + 16, y))->setScale(0.8f);
    y -= lineHeight_;
  }
}

namespace GrowthWidgets {

void addHalves(Node& window, std::string_view leftPicture) {
  ui::addChild(window, make<BaseSquarePanel>(), at(20, 20));
  ui::addChild(window, make<BaseSquarePanel>(), at(580, 20));
  ui::addChild(window, ui::newSpr(leftPicture), at(300, 300));
}

Own<ui::MultiLabel> newCaptioned(const Text& caption, Color valueColor, int size) {
  using Part = ui::MultiLabel::Part;
  // The empty second part is where the value goes. Callers that recolour it later address it as
  // part 2.
  auto label = ui::newMultiLabel({.size = size}, Part{caption, ui::color::grey}, Part{"", valueColor});
  label->setAnchorPoint({0.5f, 0.5f});
  return label;
}

Own<engine::AtlasLabel> newLevelDigits(int number) {
  auto digits = ui::newLabelAtlas(number, "number/neigong.png", {20, 28});
  digits->setAnchorPoint({0.5f, 0.5f});
  return digits;
}

Own<Label> newItemName(int typeId) {
  return ui::newLabel(GameUtil::getItemName(typeId),
                      {.color = GameUtil::qualityColor(typeId), .stroke = true});
}

void playBarBurst(Node& bar) {
  constexpr int tag = 71;
  // Takes out the burst of an earlier call, so quick repeats don't pile up. Other children of the
  // bar must not use this tag.
  ui::removeSelf(bar.getChildByTag(tag));
  const Ref<> burst = ui::addChildEx(bar, ui::newNode(), {0.5f, 0.5f}, {}, At().z(5));
  burst->setTag(tag);
  AnimationManager::showEffect("progress", "follow", *burst, {}, {.loop = false})->setScaleY(0.85f);
  // Offsets count from the bar's middle, so half the width is its right end: 180 for a bar 360
  // wide.
  AnimationManager::showEffect("progress", "baozha", *burst, {bar.getContentSize().width / 2, 0},
                               {.loop = false});
}

void moveGuideArrow(Node& to, Node& from) {
  ui::removeGuideTip(from);
  // The check makes repeated calls harmless, which matters because windows call this on each
  // redraw.
  if (!ui::hasGuideTip(to)) ui::newGuideTip(to, {.type = GuideSide::left});
}

void showSuccess(const Text& text) { ui::showTip(HtmlUtil::font(text, "#0edb34", 18)); }
void showFailure(const Text& text) { ui::showTip(HtmlUtil::font(text, "#ff0000", 18)); }

}  // namespace GrowthWidgets
