/*
 * Lays out a fixed panel with a heading, a scrolling table, the player's own row, a line for tips
 * and two buttons. The list is kept here and the table asks fill for each cell, so a new list
 * reaches the screen through setScrollview. The own row is separate from the list and changes
 * through setMyInfo.
 */
#include "gamecore/common/small_rank_view.h"

#include "gamecore/stores/my_role.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/help.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

constexpr int rules = 25;
// The heading, the cells and the own row all take their places from these, which keeps the columns
// in line.
constexpr float rankX = 30, nameX = 100, scoreX = 215;

Ref<Label> addColumn(Node& row, const Text& text, Color color, float x) {
  return ui::addChild(row, ui::newLabel(text, {.size = 16, .color = color}), at(x, 14));
}

}  // namespace

SmallRankView::SmallRankView() : BaseLayer(ui::Touches::swallowed, {280, 270}) {
  const auto [w, h] = getContentSize();
  ui::addChild(*this, ui::new9Spr("#common/fbbj.png", getContentSize()), at(0, 0).anchor(0, 0));
  for (const auto& [text, x] : {std::pair{"排名", rankX}, {"玩家名字", nameX + 12}, {"积分", scoreX}})
    ui::addChild(*this, ui::newLabel(text, {.size = 18, .color = ui::color::orange2}), at(x + 8, h - 26));

  // The view is 108 high and a cell 27, so four ranks are seen at once.
  table_ = ui::addChild(*this,
                        ui::newSimpleTableview({.view = {w - 16, 108},
                                                .cell = {w - 16, 27},
                                                .fill = [this](Node& cell, int rank) { fill(cell, rank); }}),
                        at(8, h - 152));

  const auto mine = ui::addChild(*this, ui::newNode({w - 16, 28}), at(8, 88));
  ui::addChild(mine, ui::newSpr("#common/bottom_line.png"), at((w - 16) / 2, 28));
  // The own row starts with empty labels; rank, name and score appear with the first setMyInfo.
  myRank_ = addColumn(*mine, "", ui::color::green, rankX);
  myName_ = addColumn(*mine, "", ui::color::green, nameX + 12);
  myScore_ = addColumn(*mine, "", ui::color::green, scoreX);
  tips_ = ui::addChild(*this, ui::newLabel("", {.size = 18, .color = ui::color::red}), at(w / 2, 74));

  ui::addChild(*this, ui::newBlueButton("退出"), at(w / 2, 36))->onClick([this] {
    // Runs a copy, so that the function stays alive even if the call replaces exit_ or destroys
    // this view. Without a callback the button does nothing.
    if (const auto work = exit_) work();
  });
  ui::addChild(*this, ui::newWenHaoButton(), at(w - 36, 36))->onClick([this] {
    if (const auto work = question_) work();
    ui::showRuleDesc(rules);
  });
}

void SmallRankView::setScrollview(std::vector<Entry> list) {
  // The list must be in place before flushView, since fill reads list_.
  list_ = std::move(list);
  table_->flushView(static_cast<int>(list_.size()));
}

void SmallRankView::fill(Node& cell, int rank) const {
  // Ranks count from 1, so rank 1 reads entry 0. The rank must lie within the list, as at() is not
  // used here.
  const Entry& entry = list_[static_cast<std::size_t>(rank) - 1];
  ui::addChild(cell, ui::newSpr("#common/bottom_line.png"), at(ui::pointIn(cell, {0.5f, 0})));
  if (rank <= 3) {
    const auto medal =
        ui::addChild(cell, ui::newSpr(fmt::format("#common/title_{}.png", rank)), at(rankX, 14));
    // Brings medals of different picture sizes to a height of 26, just under the cell's 27.
    medal->setScale(26 / medal->getContentSize().height);
  } else {
    addColumn(cell, rank, ui::color::white, rankX);
  }
  addColumn(cell, entry.role_name, ui::color::white, nameX + 12);
  addColumn(cell, entry.score, ui::color::white, scoreX);
}

void SmallRankView::setMyInfo(int rank, std::int64_t score) {
  myRank_->setString(rank);
  myName_->setString(myRole.role_name);
  myScore_->setString(score);
}
