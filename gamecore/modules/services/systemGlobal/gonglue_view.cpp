/*
 * Shows a list of articles and, beside it, the detail of the selected one. showDetail() is the
 * hub: it takes the index from the list into shown_, removes the old detail panels and builds
 * either the content with its reward or the unmet condition. The constructor must create the list
 * before the first showDetail(), which reads the index from it; afterwards events of the model,
 * the level, the grade and the zero time rebuild cells and detail. Showing an article to its end
 * reports it to GonglueModel, and the claim of a reward asks that model first.
 */
#include "gamecore/modules/services/systemGlobal/gonglue_view.h"

#include "gamecore/common/reward_strip.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/services/systemGlobal/gonglue_model.h"
#include "gamecore/proto/gonglue.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/util/strings.h"

namespace {

constexpr Size articleCell{544, 100}, articleBody{520, 230};

Own<Node> newArticlePanel(Size size) {
  auto panel = ui::newNode(size);
  ui::addBackground(*panel, "#common/panel0_2.png");
  return panel;
}

Own<Node> newArticleTitle(const GonglueRow& row, Align align) {
  return ui::newHtmlLabel(Markup::of(std::string(row.title)), {.width = 420, .size = 18, .align = align});
}

Own<Node> newArticleFact(std::string_view name, std::string_view value) {
  return ui::newHtmlLabel(HtmlUtil::font(name, ui::color::black2, 18) +
                          HtmlUtil::font(value, ui::color::def, 18));
}

// The read state is checked at the click and not when the button is built, so a player who scrolls
// to the end with the button already on the screen can claim without a rebuild.
void fetchArticleReward(int id) {
  if (!GonglueModel::isRead(id)) return ui::showTip("请先阅读完攻略!");
  ProtoManager::send(m_gonglue_fetch_tos{.id = id});
}

}  // namespace

GonglueView::GonglueView() : BasePanel({.title = "游戏攻略"}) {
  form_.add("bg1", newArticlePanel({560, 560}));
  // Without articles there is no list and no listener is bound, so nothing later can reach the
  // empty list_ or index an empty table.
  if (GonglueModel::getConfig().empty()) return;
  // The list counts its entries from 1, so entry 1 is getConfig()[0]. The highlight is found by
  // tag 1, which fillCell() gives to the selection sprite.
  list_ = form_.add(
      "tableview",
      ui::newSimpleTableview(
          {.count = GonglueModel::getConfig().size(),
           .view = {544, 540},
           .cell = articleCell,
           .fill = [this](Node& cell, int index) { fillCell(cell, *GonglueModel::getConfig()[index - 1]); },
           .highlight = [](Node& cell, bool on) { cell.getChildByTag(1)->setVisible(on); },
           .selected = 1}));
  // A tap on the entry already shown is ignored; a rebuild would throw away the scroll position of
  // its article.
  list_->setSelectItemHandler([this](int index) {
    if (index != shown_) showDetail();
  });
  showDetail();

  const auto refresh = [this] {
    list_->flushView();
    showDetail();
  };
  keep(GonglueModel::getInstance().gonglue_info.listen(refresh));
  listen(EventType::ROLE_LEVEL_CHANGED, refresh);
  listen(EventType::ROLE_GRADE_CHANGED, refresh);
  listen(EventType::SYSTEM_ZERO_TIME, refresh);
  keep(GonglueModel::getInstance().gonglue_fetch.listen([this] {
    list_->flushView();
    // After a claim a readable article keeps its content panel, and with it the scroll position,
    // and only the reward is rebuilt. Otherwise the whole detail is built again.
    GonglueModel::canRead(selected()) ? showReward(selected()) : showDetail();
  }));
}

void GonglueView::fillCell(Node& cell, const GonglueRow& row) {
  ui::addBackground(cell, "#common/bg4.png", 2);
  ui::addBackground(cell, "ui/selectHighlight.png")->setTag(1);
  form_.in(cell).add("headbg", ui::newSpr("#common/goodsBj2.png"));
  form_.in(cell).add("head", ui::newSpr(RoleModel::getRoleImg(wholeNumber(row.zhiye), row.sex, 2)));
  form_.in(cell).left("title", newArticleTitle(row, Align::start));
  if (!GonglueModel::canRead(row)) {
    form_.in(cell).left("condition", ui::newLabel(GonglueModel::getConditionDesc(row),
                                                  {.size = 18, .color = ui::color::red}));
    return;
  }
  form_.in(cell).left("date", newArticleFact("时间: ", row.day));
  form_.in(cell).left("author", newArticleFact("作者: ", row.name));
  if (GonglueModel::getInstance().hasReward(row)) ui::addChildEx(cell, ui::newRedPoint(), {1, 1}, {-16, -16});
}

void GonglueView::showDetail() {
  // This comes before selected(), which indexes the table through shown_.
  shown_ = list_->getCurrentIndex();
  ui::removeSelf(content_);
  // The reward goes too, because a locked article builds none of its own and would otherwise stand
  // beside the reward of the article before it.
  ui::removeSelf(reward_);
  const GonglueRow& row = selected();
  if (GonglueModel::canRead(row)) {
    showContent(row);
    return showReward(row);
  }
  content_ = form_.add("bgTip", newArticlePanel({560, 560}));
  form_.in(content_).add(
      "condesc2", ui::newLabel(GonglueModel::getConditionDesc(row), {.size = 24, .color = ui::color::red}));
}

void GonglueView::showContent(const GonglueRow& row) {
  content_ = form_.add("bgContent", newArticlePanel({560, 335}));
  form_.in(content_).centred("title2", newArticleTitle(row, Align::center));
  form_.in(content_).add("line", ui::newSpr("#common/filter3.png"));
  auto body =
      ui::newHtmlLabel(Markup::of(std::string(row.dec)),
                       {.width = articleBody.width, .size = 18, .color = ui::color::grey, .lineGap = 8});
  // The part of the text that does not fit into the 230 of the body: a text 400 high leaves 170
  // hidden, one 200 high gives -30 and needs no scrolling.
  const float hidden = body->getContentSize().height - articleBody.height;
  if (hidden <= 0) {
    form_.in(content_).add("desctext", std::move(body), anchored(0, 1));
    // A text that fits counts as read as soon as it is shown, since no scroll view exists that
    // could report it.
    return GonglueModel::updateReadList(row.xuhao);
  }
  const auto scroll =
      form_.in(content_).add("scrollview", ui::newScrollview(ui::Dir::VER, std::move(body), articleBody));
  scroll->showScrollBar(true);
  // The offset is tested when the movement stops, with a tolerance of 1: with 170 hidden, 169 is
  // enough. The id is copied, so the hook does not depend on the row.
  scroll->setHookMoveStopped([scroll, hidden, id = row.xuhao] {
    if (scroll->offset() >= hidden - 1) GonglueModel::updateReadList(id);
  });
}

void GonglueView::showReward(const GonglueRow& row) {
  // showDetail() has already removed the old panel, but the fetch listener calls this method
  // directly.
  ui::removeSelf(reward_);
  reward_ = form_.add("goodsBg", newArticlePanel({560, 224}));
  form_.in(reward_).add("ornament1", ui::newSpr("#common/filter2.png"));
  form_.in(reward_).add("ornament2", ui::newSpr("#common/filter2.png"))->setFlippedX(true);
  form_.in(reward_).add("rewardTitle", ui::newLabel("阅读奖励", {.color = ui::color::orange4}));
  const GonglueModel& model = GonglueModel::getInstance();
  // Until the fetch list is known, the panel stays with its title alone, as neither the claimed
  // mark nor the button could be justified yet.
  if (!model.isFetchListKnown()) return;
  if (!model.hasReward(row)) {
    form_.in(reward_).add("fetchIcon", ui::newSpr("#common/yilingqu2.png"));
    return;
  }
  std::vector<GoodsPtr> goods;
  // The reward slots are read from 1 to 5, and "0" marks one without goods.
  for (int i = 1; i <= 5; ++i)
    if (row.item[i] != "0") goods.push_back(FunctionUtil::changeReward(row.item[i]));
  form_.in(reward_).centred("panel", newRewardRow(goods, {.step = 90}));
  const auto button = form_.in(reward_).add("getBtn", ui::newBlueButton("领取奖励"));
  button->redPoint().show(true);
  button->onClick([id = row.xuhao] { fetchArticleReward(id); });
}

// Needs showDetail() to have run: the initial shown_ of 0 would give the index -1.
const GonglueRow& GonglueView::selected() const { return *GonglueModel::getConfig()[shown_ - 1]; }
