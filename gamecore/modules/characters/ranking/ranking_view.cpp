/*
 * Shows the leaderboards: groups on the left, a tab for each class, and the list of the chosen
 * board. Choosing a group or a tab clears the list and sends a request; the reply comes back
 * through RankingModel's signal to showReply, which draws it only if it belongs to the board now
 * chosen. The table then fills its cells from rows_, the view's own copy of the reply. A click on
 * another player's row opens a small menu that leads to his lookup.
 */
#include "gamecore/modules/characters/ranking/ranking_view.h"

#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/suit_vo.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/rank_mark.h"
#include "gamecore/ui/selection.h"

namespace {

// The list shows seven rows of 58 at a time.
constexpr Size rankCell = {880, 58}, rankList = {880, 406};
// Headings and cells share these middles, which keeps them in line.
constexpr float columnMiddles[] = {64, 240, 440, 600, 770};
constexpr int nameColumn = 2, starColumn = 4, guanweiColumn = 5;

Own<Node> newRankIcon(int iconId) {
  auto icon = ui::newSpr(fmt::format("icon/goods/{}.png", iconId));
  icon->setScale(0.6f);
  return icon;
}

}  // namespace

RankingView::RankingView() : BasePanel({.title = "排行榜"}) {
  form_.corner("leftBg", ui::new9Spr("#common/panel0_2.png", {220, 560}));
  form_.corner("rightBg", ui::new9Spr("#common/panel0_2.png", {896, 560}));
  const auto heads = form_.corner("headings", ui::new9Spr("#common/common_bg1.png", {rankCell.width, 40}));
  // All headings start with the word for rank; showGroup replaces them from the second on, so the
  // first keeps it.
  for (std::size_t column = 0; column < headings_.size(); ++column)
    headings_[column] = ui::addChild(heads, ui::newLabel("排名", {.color = ui::color::orange4}),
                                     at(columnMiddles[column], 20).anchor(0.5f, 0.5f));
  form_.add("myRankTitle", ui::newSpr("#ranking/myRank.png"));
  myRank_ = form_.left("myRank", ui::newLabel("", {.color = ui::color::green}));

  classTabs_ =
      form_.corner("tabBar", ui::newTabBar({.labels = {"全  部", "侠客榜", "幻术师榜", "魔剑士榜"}}));
  classTabs_->onButtonSelectChanged([this](int tab) {
    const RankingModel::Group& group = groups_[curSelectedLeftIndex_];
    // Tabs count from 1, so tab 2 asks for group[1]. A tab beyond the group's boards is ignored.
    if (std::cmp_less_equal(tab, group.size())) requestRankingList(*group[static_cast<std::size_t>(tab) - 1]);
  });
  for (std::size_t index = 0; index < groups_.size(); ++index) {
    const Vec2 place = form_["leftBtn"] - Vec2{0, 60.0f * static_cast<float>(index)};
    leftButtons_.push_back(ui::addChild(
        *this, ui::newCustomButton({"#common/longBtn2.png"}, groups_[index][0]->name, {.size = 25}),
        at(place)));
    leftButtons_.back()->onClick([this, index] {
      // A click on the present group must not throw away its tab and list.
      if (index != curSelectedLeftIndex_) showGroup(index);
    });
  }

  // Replies that arrive under the cover are not drawn, so showReply runs again once it opens.
  cover_ = ui::createSystemOpenLayer(
      *this, "rank", {.size = {1120, 560}, .place = {20, 20}, .opened = [this] { showReply(); }});
  // The listener has to be in place before showGroup sends the first request.
  keep(RankingModel::getInstance().rankDataChanged.listen([this] { showReply(); }));
  groups_.empty() ? classTabs_->setVisible(false) : showGroup(0);
}

void RankingView::showGroup(std::size_t index) {
  curSelectedLeftIndex_ = index;
  for (std::size_t one = 0; one < leftButtons_.size(); ++one) {
    leftButtons_[one]->changeBtnImg({one == index ? "#common/longBtn1.png" : "#common/longBtn2.png"});
    leftButtons_[one]->caption()->setColor(one == index ? ui::color::orange4 : ui::color::def);
  }
  const RankRow& first = *groups_[index][0];
  // Counting starts at 1 to leave the rank heading alone.
  for (std::size_t column = 1;
       const std::string_view heading : {first.col2, first.col3, first.col4, first.col5})
    headings_[column++]->setString(heading);
  // A group of one board has no classes to choose from.
  classTabs_->setVisible(groups_[index].size() > 1);
  classTabs_->onSetButtonSelected(1);
  requestRankingList(first);
}

// Clears what belongs to the previous board before asking, so that old rows never stand under new
// headings. board_ is set for showReply to recognise the answer.
void RankingView::requestRankingList(const RankRow& board) {
  ui::removeSelf(menu_);
  ui::removeSelf(list_);
  myRank_->setString("");
  board_ = &board;
  RankingController::requestRankingListHandler(board.rank_key);
}

void RankingView::showReply() {
  const m_ranking_list_toc& reply = RankingModel::getInstance().getRankingData();
  // The model may hold a board that someone else asked for, or a late answer: after a quick change
  // from board A to B, the reply for A has the wrong key and is passed over.
  if (cover_ || !board_ || reply.rank_key != board_->rank_key) return;
  // Rank 50 is still shown as a number; 0 and 51 both give the text for outside the first 50.
  const bool listed = reply.self_ranking > 0 && reply.self_ranking <= 50;
  myRank_->setString(listed ? Text(reply.self_ranking) : "你的排名在50名之外");

  // The rows are copied before the table is touched, because filling a cell reads them by index.
  rows_ = reply.ranking_list;
  // A repeated reply for the same board reuses the table with its new count.
  if (list_) return list_->flushView(rows_.size());
  list_ = form_.add("list",
                    ui::newSimpleTableview({.count = rows_.size(),
                                            .view = rankList,
                                            .cell = rankCell,
                                            .fill = [this](Node& cell, int index) { fillRow(cell, index); },
                                            .highlight = ui::selectionFrame()}));
  list_->setSelectItemHandler(
      [this](int index) { openPlayerMenu(rows_[static_cast<std::size_t>(index) - 1]); });
}

void RankingView::fillRow(Node& cell, int index) const {
  constexpr Color colors[] = {ui::color::orange, ui::color::purple, ui::color::blue, ui::color::grey};
  // Rows 1 to 3 are orange, purple and blue; row 7 is cut to 4 and takes colors[3], grey, like all
  // from the fourth on.
  const Color color = colors[std::min(index, 4) - 1];
  const p_rank_row& row = rows_[static_cast<std::size_t>(index) - 1];
  if (index % 2 == 0) ui::addBackground(cell, "#ranking/4.png", 2);
  for (int column = 1; const float middle : columnMiddles)
    ui::addChild(cell, newColumn(row, column++, color), at(middle, rankCell.height / 2).anchor(0.5f, 0.5f));
}

// The order of the tests matters: the rank mark, the class and the icon column are settled first
// on every board, then plain text ends it for all boards but guanweiBoard.
Own<Node> RankingView::newColumn(const p_rank_row& row, int column, Color color) const {
  const auto text = [color](const Text& words) -> Own<Node> {
    // Callers pass "" for a missing value, and it is shown as the word for none.
    return ui::newLabel(words.empty() ? "无" : words, {.color = color});
  };
  if (column == 1) return ui::newRankMark(row.order_id, {.color = color});
  if (column == board_->category_col) return text(GameConstants::categoryName(rankNumber(row, column)));
  if (column == board_->icon) {
    // The column holds a suit's number, which is turned into its icon; an unknown suit shows the
    // word for none.
    const SuitVoRow* suit = gameconfig::suitVO[rankNumber(row, column)];
    return suit ? newRankIcon(suit->iconId) : text("");
  }
  if (board_->rank_key != RankingModel::guanweiBoard) return text(rankColumn(row, column));

  // Rank and star together choose the row, so even the name column has to read both.
  const GuanweiRow* rank =
      GuanWeiSteps::getConfigById({rankNumber(row, guanweiColumn), rankNumber(row, starColumn)});
  if (column == guanweiColumn) return text(rank ? rank->name : "");
  if (column != nameColumn) return text(rankColumn(row, column));
  auto named = ui::newNode({190, 40});
  // Without a row the icon is left out, but the name keeps its place at 46.
  if (rank) ui::addChild(*named, newRankIcon(rank->icon), at(20, 20));
  ui::addChild(*named, text(rankColumn(row, column)), at(46, 20).anchor(0, 0.5f));
  return named;
}

void RankingView::openPlayerMenu(const p_rank_row& row) {
  ui::removeSelf(menu_);
  // The player's own row closes an open menu and opens none.
  if (row.role_id == myRole.role_id) return;
  const auto menu =
      form_.add("menu", make<ui::BaseLayer>(ui::Touches::swallowed, Size{260, 140}), At().z(10));
  ui::addBackground(*menu, "#common/tipsPanel.png");
  ui::closeOnTouchOutside(*menu);
  ui::addChild(menu, ui::newLabel(rankColumn(row, nameColumn), {.color = ui::color::yellow}),
               at(130, 108).anchor(0.5f, 0.5f));
  ui::addChild(menu, ui::new9Spr("#common/newline.png", {220, 4}), at(130, 86));
  // The id is copied because the row belongs to rows_, which the next reply replaces while the
  // menu may still be open.
  ui::addChild(menu, ui::newBlueButton("查看信息"), at(130, 46))->onClick([this, roleId = row.role_id] {
    ui::removeSelf(menu_);
    Dispatcher::dispatchEvent(EventType::REQUEST_LOOKUP_PLAYER, roleId);
  });
  menu_ = menu;
}
