/*
 * Fills a popup with one entry for each suit: a heading with the count of pieces, the names of the
 * pieces while some are missing, and the suit's pk shares. The constructor reads the character
 * once, so an open popup does not follow later changes of equipment.
 */
#include "gamecore/modules/collections/chuanshi/chuanshi_tao_view.h"

#include "gamecore/common/attribute_line.h"
#include "gamecore/modules/collections/chuanshi/heirloom_suits.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr float suitTextWidth = 325;

/// An incomplete suit shows what its first level gives.
void addSuitEntry(ui::LabelContentUtil& list, int suit, const ShownCharacter& who) {
  const Heirlooms::TaoInfo info = Heirlooms::getTaoInfo(suit, who);
  // The suit's level is 0 while a piece is missing; raising it to 1 selects both the level named
  // in the text and the row whose shares are shown.
  const int level = std::max(info.taolevel, 1);
  auto heading = ui::new9Spr("#chuanshi/36.png", {suitTextWidth, 36});
  ui::addChildEx(*heading,
                 ui::newLabel(fmt::format("{}({}/{})", info.taoname, info.curnum, info.totalnum),
                              {.size = 18, .color = ui::color::green}),
                 {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  list.addNode(std::move(heading));

  const auto addLine = [&](const Markup& text) {
    list.addNode(ui::newHtmlLabel(text, {.width = suitTextWidth, .size = 16, .color = ui::color::def2}));
  };
  // With one of the two arms present the heading ends in (1/2), and this line names both, the
  // present one in white and the other in grey. A whole suit needs no such line.
  if (info.curnum < info.totalnum) {
    Markup pieces = markup("升至{}星激活<br/>[", level);
    for (const auto& [name, present] : info.desctab)
      pieces += HtmlUtil::font(name, present ? ui::color::white : ui::color::grey4, 16);
    addLine(pieces + "]");
  }
  // A missing row or a share of 0 leaves its line out.
  const EquipHeirloomSuitRow* row = Heirlooms::getTaoConfig(suit, who.category(), level);
  if (row && row->pk_amplify) addLine("pk伤害: " + shareText(row->pk_amplify));
  if (row && row->pk_immune) addLine("pk减免: " + shareText(row->pk_immune));
}

}  // namespace

ChuanshiTaoView::ChuanshiTaoView(const ShownCharacter& who)
    : BasePanel({.style = ui::PanelStyle::small, .size = {377, 452}, .title = "轩辕套装"}) {
  const ui::Form form(*this, "ChuanshiTaoView");
  ui::addDimming(*this, 200);
  ui::closeOnTouchOutside(*this);
  const Size view = {suitTextWidth, 330};
  // The content may grow to 7 * 330 = 2310 in height, of which the scroll view shows 330 at a
  // time.
  auto list = make<ui::LabelContentUtil>(
      ui::LabelContentUtil::Options{.size = view, .maxHeight = 7 * view.height, .gap = 10});
  for (const int suit : {1, 2}) addSuitEntry(*list, suit, who);
  // The list is moved away here, so the entries have to be added before.
  form.add("list", ui::newScrollview(ui::Dir::VER, std::move(list), view));
  form.add("line", ui::new9Spr("#common/newline.png", {suitTextWidth, 4}));
  form.add("warning", ui::newSpr("#chuanshi/5.png"));
  form.left("hint", ui::newLabel("高级轩辕装备也可以激活低级套装属性", {.size = 18}));
}
