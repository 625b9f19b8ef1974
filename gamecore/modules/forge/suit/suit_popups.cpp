// The two popups of the deify window.
#include "gamecore/common/figures.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/suit/suit_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/long_text.h"

using namespace ForgeWidgets;

namespace {

constexpr float suitDescWidth = 370;

/// A caption with a value or a block of lines to its right.
Own<Node> newSuitLine(const char* caption, Color color, const Markup& value) {
  // The block is made first, because its height sets that of the line. It starts at 170, which
  // leaves it 200 of the 370 units of width.
  auto block = ui::newHtmlLabel(value, {.size = 18, .lineGap = 4});
  auto line = ui::newNode({suitDescWidth, block->getContentSize().height});
  ui::addChildEx(*line, ui::newLabel(caption, {.size = 18, .color = color}), {0, 1}, {}, byTopLeft);
  ui::addChildEx(*line, std::move(block), {0, 1}, {170, 0}, byTopLeft);
  return line;
}

Markup suitBonus(const ShenzhuangTaozhuangVoRow& row) {
  return HtmlUtil::font(markup("暴击:       {}<br/>暴击值:    {}<br/>战斗力:    {}", row.baoji, row.baojizhi,
                               row.taozhuangpower),
                        ui::color::green, 18);
}

}  // namespace

void showSuitDesc(Node& owner) {
  const SuitModel& store = SuitModel::getInstance();
  // Below ten deified pieces the level is 0, whatever the pieces are. With ten, the lowest one
  // sets it: nine of level 4 and one of level 3 make a suit of level 3.
  const int level = store.getDeifyEquipNum() >= SuitModel::wholeSuit ? store.getSuitLevel() : 0;
  // Either pointer is null when the table has no row for that level. A null `now` makes both
  // current lines read as inactive; a null `next` marks the top level and drops the line about the
  // next one.
  const auto *now = store.getSuitConfig(level), *next = store.getSuitConfig(level + 1);
  const Markup inactive = HtmlUtil::font("尚未激活", ui::color::red, 18);

  auto column = make<ui::FoldingMenuItem>(12.f);
  // Nodes are added in reading order, with the help text on top and the next level last.
  // showFitted takes over the finished column.
  column->addNode(ui::newHtmlLabel(ui::helpText(120), {.width = suitDescWidth, .size = 18}));
  column->addNode(newSuitLine(
      "已激活套装等级:    ", ui::color::def,
      now ? HtmlUtil::font(fmt::format("{}{}", level, next ? "级" : "级(已满级)"), ui::color::green, 18)
          : inactive));
  column->addNode(newSuitLine("已激活套装属性:    ", ui::color::def, now ? suitBonus(*now) : inactive));
  if (next) column->addNode(newSuitLine("下一级套装属性:    ", ui::color::yellow, suitBonus(*next)));
  showFitted(owner, std::move(column));
}

void showSuitPreview(Node& owner) {
  // Touches outside don't close this popup, so the close button added at the end is needed.
  const auto popup =
      ui::createBlockView(owner, {378, 428}, {.bgImg = "#common/new_alertbg.png", .closesOutside = false});
  ui::addDimming(*popup, 200);
  const ui::Form form(popup, "SuitView");
  form.add("previewTitle", ui::newSpr("#suit/img_title_preview.png"));
  form.add("previewBg", ui::newSpr("#suit/img_bg_preview.png"));
  // The effect is attached to the background, which must therefore be in the form by now.
  AnimationManager::showEffect("shenzhuang", "shenzhuang", *popup, form["previewBg"]);
  // The class shifts both figure ids by thousands: class 2 gives 1012016 and 1022016.
  const int ofClass = myRole.category * 1000;
  form.add("previewFigure",
           ui::createPlayerManager(myRole.category, myRole.sex, 1010016 + ofClass, 1020016 + ofClass))
      ->setScale(1.8f);
  form.add("previewClose",
           ui::asCloseButton(ui::newCustomButton({"#common/close3.png", "#common/close2.png"})))
      ->onClick([popup] { popup->onCloseClickedHandler(); });
}
