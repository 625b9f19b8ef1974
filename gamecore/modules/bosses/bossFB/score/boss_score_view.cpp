/*
 * Shows the player's boss score level as pages of twelve balls, with the totals of that level and
 * the cost of the next. The constructor builds the fixed parts and asks the server for the info;
 * totals and pages are drawn by the bossScoreInfo listener, so pages_ is null until then. A press
 * on a ball either opens the tip of a lit level or asks the server for the next one. One tip_
 * serves all balls and goes away at the next press or page turn.
 */
#include "gamecore/modules/bosses/bossFB/score/boss_score_view.h"

#include <cmath>

#include "engine/canvas.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/screen.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/bossFB/score/boss_score_model.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

namespace {

constexpr int ballsOfPage = 12;
// The number of names also caps the pages in showPages(), and showLevelTip() looks its title up
// here. With twelve balls to a page, four names cover levels 1 to 48.
constexpr std::array scorePageNames = {"青龙", "白虎", "朱雀", "玄武"};

int scoreLevel() { return BossScoreModel::getInstance().getCurrLevel(); }

// The caption of the attack depends on the player's category. Both the totals and the level tip
// take their lines from here, so they share one order.
std::array<std::pair<std::string, int>, 3> scoreAttributes(const BossScoreModel::Totals& values) {
  return {{{fmt::format("{}:", GameUtil::getAttackName(myRole.category)), values.attack},
           {"防御:", values.defence},
           {"魔防:", values.mofang}}};
}

// Draws a strip as long as the distance between the two points: from (0, 0) to (30, 40) it is 50
// long. The strip hangs by the middle of its left edge on the first point, so the rotation swings
// its other end towards the second.
void addScoreLine(Node& page, Vec2 from, Vec2 to, bool lit) {
  const auto line =
      ui::addChild(page,
                   ui::new9Spr(lit ? "#bossScore/score_hightline.png" : "#bossScore/score_darkline.png",
                               {std::hypot(to.x - from.x, to.y - from.y), 11}),
                   at(from).anchor(0, 0.5f));
  line->setRotation(GameUtil::calculateRotateAngle(from, to) - 90);
}

// The mark hangs on the alert layer and not on the page, and removes itself after half a second,
// so nobody has to keep hold of it.
void showLevelUpMark() {
  const auto mark = ui::addChild(*LayerManager::alertLayer, ui::newSpr("#bossScore/jhcg.png"),
                                 at(engine::canvas::size().width / 2, 300));
  mark->runAction(action::sequence(action::delay(0.5f), action::removeSelf()));
}

}  // namespace

BossScoreView::BossScoreView() : BossHallPage("BossScoreView") {
  form_.centred("infoBg", ui::new9Spr("#common/panel0_2.png", {380, 520}));
  int line = 0;
  for (const char* way : {"击杀BOSS可获得积分", "使用积分道具", "80级后降级可获得海量道具"})
    form_.left(fmt::format("way{}", ++line), ui::newLabel(way, {.size = 18, .color = ui::color::grey}));
  form_.centred("quickBuy", BossWidgets::newLink("快捷获得积分", [this] {
                  // An earlier popup goes first, so that repeated clicks don't stack several.
                  ui::removeSelf(quickBuy_);
                  quickBuy_ = showBossScoreQuickBuy(*this);
                }));
  form_.centred("leftArrow", ui::newCustomButton({"#common/arrow_left.png"}))->onClick([this] {
    turnPage(-1);
  });
  form_.centred("rightArrow", ui::newCustomButton({"#common/arrow_right.png"}))->onClick([this] {
    turnPage(1);
  });

  // The level comes with this info, and both the totals and the number of pages depend on it, so
  // both are rebuilt.
  keep(BossScoreModel::getInstance().bossScoreInfo.listen([this] {
    showTotals();
    showPages();
  }));
  keep(ExchangeShopModel::getInstance().update_score.listen([this](ScoreTotal total) {
    // Other kinds of score don't matter here, and before the first info there are no pages to
    // refresh. The pages are flushed, not rebuilt: showPages() would jump to the last open page,
    // while a change of score only affects the costs and whether the next ball is animated.
    if (total.type != ExchangeShopModel::BOSSSCORE || !pages_) return;
    showTotals();
    pages_->flushView();
  }));
  listen(EventType::RECV_BOSS_SCORE_LEVEL_UP_TOC, showLevelUpMark);
  // Sent after the listeners are in place, so the answer finds them.
  ProtoManager::send(m_boss_score_info_tos{});
}

void BossScoreView::showTotals() {
  const ui::Form form = form_.renew(totals_);
  const auto totals = BossScoreModel::getAttrValues(scoreLevel());
  form.centred("level", ui::newLabelAtlas(scoreLevel(), "number/boss_level_num.png", {40, 54}));
  form.left("powerCaption", ui::newLabel("战斗力", {.color = ui::color::orange2}));
  form.left("power", ui::newLabelAtlas(totals.power, "number/boss_score_power.png", {17, 27}));
  int line = 0;
  for (const auto& [name, value] : scoreAttributes(totals))
    form.left(fmt::format("attribute{}", ++line), ui::newValueLine(name, value, ui::color::white, 20));
  showNextCost(form);
}

void BossScoreView::showNextCost(const ui::Form& form) {
  const BossScoreRow* row = BossScoreModel::getInstance().getNextLevelData();
  // At the highest level there is no next row. A default one stands in, which spares the lines
  // below a null check.
  const BossScoreRow next = row ? *row : BossScoreRow{};
  const int score = ExchangeShopModel::getInstance().getBossScore();
  // The sum is taken in double, so that two large amounts can't overflow an int.
  const double coins = static_cast<double>(myRole.silver) + myRole.silver_bind;
  form.left("needScore", ui::newValueLine("下级消耗积分:", fmt::format("{}/{}", score, next.needScore),
                                          ui::greenOrRed(score >= next.needScore)));
  if (next.cost_silver > 0)
    form.left("needSilver",
              ui::newValueLine("下级消耗金币:", next.cost_silver, ui::greenOrRed(coins >= next.cost_silver)));
  if (next.needGrade > 0)
    form.left("needGrade", ui::newValueLine("下级需要转生:", next.needGrade,
                                            ui::greenOrRed(myRole.grade >= next.needGrade)));
}

void BossScoreView::showPages() {
  // A page opens once the one before it is full: level 11 gives one page, level 12 gives two.
  // Level 48 would give five, which the number of names cuts to four. The view then starts at the
  // newest page.
  const int count = std::min<int>(scoreLevel() / ballsOfPage + 1, scorePageNames.size());
  ui::removeSelf(pages_);
  pages_ = form_.corner(
      "pages", ui::newPageTableview({.count = count,
                                     .page = {620, 480},
                                     .fill = [this](Node& page, int number) { fillPage(page, number); },
                                     .first = count}));
  pages_->pageChangedHandler([this](int) { ui::removeSelf(tip_); });
}

void BossScoreView::fillPage(Node& page, int number) {
  const ui::Form form{page, "BossScoreItem"};
  const auto keyOf = [](int place) { return fmt::format("ballBtn{}", place); };
  // The levels on earlier pages; number counts from 1. Page 2 has 12 before it, so its balls are
  // levels 13 to 24.
  const int before = (number - 1) * ballsOfPage;
  form.centred("bg", ui::newSpr(fmt::format("#bossScore/score_type{}.png", number)));
  form.centred("name", ui::newLabel(scorePageNames.at(number - 1),
                                    {.size = 28, .color = ui::color::yellow, .stroke = true}));
  // A line is lit only when the balls at both its ends are. At level 14 the line from 13 to 14 is
  // lit and the one from 14 to 15 is dark. Eleven lines join twelve balls, and no line leads to
  // the next page.
  for (int place = 1; place < ballsOfPage; ++place)
    addScoreLine(page, form[keyOf(place)], form[keyOf(place + 1)], before + place < scoreLevel());

  for (int place = 1; place <= ballsOfPage; ++place) {
    const int level = before + place;
    const bool lit = level <= scoreLevel(), next = level == scoreLevel() + 1;
    const auto ball = form.add(
        keyOf(place),
        ui::newCustomButton({lit ? "#bossScore/score_activeball.png" : "#bossScore/score_darkball.png"}),
        anchored(0.5f, 0.5f).z(next ? 2 : 1));
    ball->onClick([this, level](ui::Button& pressed) { pressBall(level, pressed); });
    // Lit balls are animated, and the next one only while canLevelUp() holds; the rest stay still.
    if (!lit && !(next && BossScoreModel::getInstance().canLevelUp())) continue;
    const auto frames =
        ui::frames(lit ? "#bossScore/actived/{:07}.png" : "#bossScore/unactived/{:07}.png", 8);
    ui::addChildEx(ball, ui::newAnimation(frames, 0.1f), {0.5f, 0.5f}, {}, At().z(-1));
  }
}

void BossScoreView::pressBall(int level, const Node& ball) {
  ui::removeSelf(tip_);
  if (level <= scoreLevel()) return showLevelTip(level, GameUtil::getLocation(*this, ball));
  const BossScoreRow* next = BossScoreModel::getInstance().getNextLevelData();
  // Levels are taken strictly in order: at level 5 only ball 6 gets past this line. At the highest
  // level next is null, and any unlit ball gets the same tip.
  if (!next || level != next->level) return ui::showTip("请按顺序激活！");
  if (const auto lack = BossScoreModel::lackFor(*next); !lack.empty()) return ui::showTip(lack);
  // Nothing changes locally; the balls light up when new info arrives.
  ProtoManager::send(m_boss_score_level_up_tos{});
}

void BossScoreView::showLevelTip(int level, Vec2 place) {
  constexpr Size size = {190, 150};
  const BossScoreRow& row = gameconfig::bossScore.at(level);
  // The height is capped at 520 - 150 = 370, so a ball at 450 gets its tip at 370.
  const auto tip = ui::addChild(*this, make<ui::BaseLayer>(ui::Touches::swallowed, size),
                                at(place.x + 24, std::min(place.y, 520 - size.height)).z(10));
  tip_ = tip;
  ui::closeOnTouchOutside(*tip);
  ui::addBackground(*tip, "#common/bg5.png");
  const ui::Form form{*tip, "BossScoreTipView"};
  form.centred("title",
               ui::newLabel(fmt::format("{}[{}]", scorePageNames.at((level - 1) / ballsOfPage), level),
                            {.color = ui::color::yellow}));
  int line = 0;
  for (const auto& [name, value] : scoreAttributes({row.attack, row.defence, row.mofang}))
    if (value > 0)
      form.left(fmt::format("line{}", ++line), ui::newValueLine(name, fmt::format("+{}", value)));
}

void BossScoreView::turnPage(int by) {
  ui::removeSelf(tip_);
  if (!pages_) return;
  const int page = pages_->getCurPageIndex();
  if (by < 0 && page == 1) return ui::showTip("当前已经是第一页了");
  // Every ball up to the end of this page must be lit first: page 1 refuses at level 11 and turns
  // at level 12. This check precedes the one for the last page, so page 4 at level 40 reports
  // unlit balls and not the end.
  if (by > 0 && scoreLevel() < page * ballsOfPage) return ui::showTip("未点亮所有");
  if (by > 0 && page == pages_->count()) return ui::showTip("当前已经是最后一页了");
  pages_->turnToPage(page + by);
}
