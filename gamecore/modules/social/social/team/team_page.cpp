/*
 * Lays out the frame that the team pages share and offers the helpers that fill it. A page adds
 * either a bare list or a table, which is the same list lowered under a heading. Headings and
 * cells take their column positions from the same layout entries, which keeps them aligned. The
 * selection frame is hung in a cell when it is filled and later found again by its tag.
 */
#include "gamecore/modules/social/social/team/team_page.h"

#include "gamecore/modules/social/social/menus/my_team_tips.h"

namespace {

constexpr float buttonStrip = 64, panelMargin = 8, tableHead = 40;
constexpr int selectionTag = 1;

}  // namespace

TeamPage::TeamPage(std::string_view layoutName)
    : BaseLayer(ui::Touches::ignored, pageSize), form_(*this, layoutName) {
  // The panel is 556 - 64 = 492 high; less a margin of 8 above and below, that gives the list
  // height of 476.
  ui::addChild(*this, ui::new9Spr("#common/panel0_2.png", {pageSize.width, pageSize.height - buttonStrip}),
               at(0, buttonStrip).anchor(0, 0));
}

Ref<ui::TableView> TeamPage::addList(ui::ListOptions options, float headroom) {
  options.view = {listSize.width, listSize.height - headroom};
  return ui::addChild(*this, ui::newSimpleTableview(std::move(options)),
                      at(panelMargin, buttonStrip + panelMargin));
}

Ref<ui::TableView> TeamPage::addTable(const std::array<std::string_view, 5>& titles,
                                      ui::ListOptions options) {
  const auto head = ui::addChild(*this, ui::new9Spr("#common/listBg2.png", {listSize.width, tableHead - 2}),
                                 at(panelMargin, pageSize.height - panelMargin).anchor(0, 1));
  for (int number = 1; const std::string_view title : titles)
    ui::addChild(head, ui::newLabel(title, {.color = ui::color::orange2}), at(column(*head, number++)));
  // The heading spans 510 to 548. With 40 kept free the list is 436 high and ends at 72 + 436 =
  // 508, just under it.
  return addList(std::move(options), tableHead);
}

Vec2 TeamPage::column(const Node& row, int number) const {
  // Columns count from 1, as in the layout names column1 to column5. The height is the row's own,
  // so headings and cells of different heights both centre their texts.
  return {form_[fmt::format("column{}", number)].x, row.getContentSize().height / 2};
}

void TeamPage::fillTableRow(Node& cell, int row, const std::array<Text, 4>& texts) const {
  // Tints rows 1, 3, 5 and so on; the layer goes in before the texts so that they lie over it.
  if (row % 2 == 1) ui::addChild(cell, ui::newLayer(cell.getContentSize(), {255, 236, 196, 14}));
  for (int number = 1; const Text& text : texts)
    ui::addChild(cell, ui::newLabel(text, {.size = 18}), at(column(cell, number++)));
}

void TeamPage::addSelectionFrame(Node& cell, float margin) {
  ui::addBackground(cell, "ui/selectHighlight.png", margin)->setTag(selectionTag);
}

// Expects a cell that went through addSelectionFrame; without the tagged child there is nothing to
// switch.
void TeamPage::showSelection(Node& cell, bool on) { cell.getChildByTag(selectionTag)->setVisible(on); }

void TeamPage::openPlayerActions(const PlayerMenuSubject& player) {
  // Takes the previous popup away first, so that two do not stack up.
  ui::removeSelf(actions_);
  actions_ = ui::addChildEx(*this, make<MyTeamTips>(player), {0.5f, 0.55f}, {}, At().z(10));
  // Nothing else in the window may take the touch that closes it.
  actions_->onTouch({.began =
                         [popup = actions_](const Touch& touch) {
                           // Inside the popup the touch is passed on, so that its own buttons can
                           // have it.
                           if (popup->containsWorldPoint(touch.location)) return false;
                           popup->removeFromParent();
                           return true;
                         },
                     .priority = -1});
}
