/*
 * Shows one character's step on a ladder and sends the attempts to climb it. A press sends a
 * request; the answer comes back through the model's signals to onAnswer, which redraws and, in
 * automatic mode, sets a timer for the next attempt. The show methods read the record of hero_, so
 * a change of character goes through changeRoleCallback, which also ends the automatic run. For
 * another player no controls are built and no store is followed, so code that touches controls
 * must stay off that path.
 */
#include "gamecore/modules/growth/ladder/ladder_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/developer_build.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_model.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"

namespace {

// The wait between an answer and the next automatic attempt; the quick one is chosen with the
// button of developer builds.
constexpr float attemptPause = 0.8f, quickAttemptPause = 0.1f;

/// Inside a host the page has no frame of its own.
ui::PanelOptions ladderFrame(LadderLevelUp::Type type, const OpenClose& how) {
  if (!how.parent) return {.title = LadderRules::of(type).title};
  return {.style = ui::PanelStyle::plain,
          .size = {1160, 584},
          .bgImg = "#guangyi/page.png",
          .closeButton = false};
}

}  // namespace

// Guiding is off inside a host, because onAnswer moves the arrow to the close button and a hosted
// page has none.
LadderView::LadderView(LadderLevelUp::Type type, const OpenClose& how)
    : BasePanel(ladderFrame(type, how)),
      rules_(LadderRules::of(type)),
      model_(rules_.model),
      other_(how.get<OtherAttr>() ? *how.get<OtherAttr>() : nullptr),
      isGuide_(how.isGuide && !how.parent) {
  GrowthWidgets::addHalves(*this, "#guangyi/bg.png");
  figure_ = ui::addChild(*this, ui::newNode());
  // An index outside 1 to 3 falls back to the main role: 5 becomes 1.
  const int first = how.index >= 1 && how.index <= 3 ? how.index : 1;
  const auto show = [this](int hero) { changeRoleCallback(hero); };
  if (other_) {
    // If the other player lacks the wanted character, the window begins with the first.
    heroes_ = OtherRolePanel::addThreeRoleTabBar(*this, other_, other_->character(first) ? first : 1, show);
    OtherRolePanel::addView(*this, rules_.otherMenuKey, other_);
    return;
  }
  // The show callback reaches the stars, columns and buttons, so they have to exist before the tab
  // bar that is given it.
  addAttributes();
  addControls();
  addContestIcon();
  heroes_ = addThreeRoleTabBar(*this, {.show = show, .selected = first, .redPoint = [this](int hero) {
                                         return model_.hasNotice(hero);
                                       }});
  if (!how.parent) RolePanel::addView(*this, rules_.menuKey);
  // Listeners stand before the request goes out, so its reply finds them and redraws the page.
  followStores();
  rules_.requestInfo();
}

void LadderView::openContest() { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OPEN_COMPETITIVE_VIEW); }

// --- Building ---

void LadderView::addAttributes() {
  stars_ = form_.centred("stars", make<UIStar>(UIStar::Options{}));
  form_.centred("currentTitle", ui::newBiaoTiFrame("当前属性", 240));
  form_.centred("nextTitle", ui::newBiaoTiFrame("下级属性", 240));
  current_ = form_.add("current", make<GrowthAttributeColumn>());
  next_ = form_.add("next", make<GrowthAttributeColumn>());
  form_.add("arrow", ui::newSpr("#guangyi/10.png"));
}

void LadderView::addControls() {
  bless_ = form_.add("blessBar", ui::newValueBar({.size = {440, 24}}));
  cost_ = form_.add("cost", GrowthWidgets::newCaptioned(fmt::format("培养消耗{}：", rules_.material)));
  autoBuyBox_ =
      form_.centred("autoBuy", ui::newCheckBoxButton("材料不足时自动从商场购买", {.color = ui::color::grey}));
  price_ = form_.add("price", GrowthWidgets::newCaptioned("本次购买所需元宝："));
  upgradeBtn_ = form_.add("upgradeBtn", ui::newRed2Button("开始进阶"));
  autoBtn_ = form_.add("autoBtn", ui::newBlueButton("自动进阶"));
  activateBtn_ = form_.add("activateBtn", ui::newRed2Button("激活"));
  form_.add("helpBtn", ui::newWenHaoButton(rules_.help));
  GameUtil::addLightEffToBtn(*activateBtn_);
  if (isGuide_) GrowthWidgets::moveGuideArrow(*activateBtn_, *getCloseBtn());

  // Price and button effect both depend on autoBuy_. The highlight has done its work once the
  // player uses the box.
  autoBuyBox_->onClick([this](bool on) {
    autoBuy_ = on;
    ui::removeSelf(highlight_);
    showPrice();
    showButtons();
  });
  upgradeBtn_->onClick([this] {
    if (mayAdvance()) advance();
  });
  autoBtn_->onClick([this] { toggleAutoUpgrade(); });
  // Activation goes straight to the request, without the checks in mayAdvance.
  activateBtn_->onClick([this] { advance(); });

  // What follows exists in developer builds only; controls for every player belong above this
  // line.
  if (!isDeveloperBuild()) return;
  form_.add("speedBtn", ui::newGrayButtonSmall("加快自动速度", {.size = 15, .box = {116, 34}}))
      ->onClick([this](ui::Button& button) {
        isQuick_ = !isQuick_;
        button.setString(isQuick_ ? "恢复自动速度" : "加快自动速度");
      });
}

void LadderView::addContestIcon() {
  // Without a contest for this ladder contestIcon_ stays empty, which later code checks before
  // using it.
  if (!OpenServerAthleticsModel::getNowConfig(rules_.type)) return;
  contestIcon_ = form_.add("contestIcon", ui::newCustomButton({"#mainui/jingji1.png"}));
  AnimationManager::showEffect("shop_roll", "shop_roll", *contestIcon_,
                               ui::pointIn(*contestIcon_, {0.5f, 0.5f}));
  // Goes through the virtual method, so a derived window can open something else.
  contestIcon_->onClick([this] { openContest(); });
}

void LadderView::followStores() {
  keep(model_.inforReplaced.listen([this] { refresh(); }));
  keep(model_.answered.listen([this](int hero, LadderResult result) { onAnswer(hero, result); }));
  keep(model_.noticesChanged.listen([this] { heroes_->updateRedPoint(); }));
  // The material may arrive or be spent elsewhere while the window is open, which changes cost,
  // price and whether the next step can be paid.
  keep(BagModel::getInstance().getKindOfGoodsModelByTypeid(model_.getUpgradeCost())->changed.listen([this] {
    showProgress();
    showButtons();
  }));
  // The loop advances only on an answer. When the connection drops or the server refuses, it is
  // ended here, so that the button does not go on offering to stop.
  listen(EventType::GAME_NET_DISCONNECT, [this] { stopAutoUpgrade(); });
  listen(EventType::SERVER_REFUSED, [this] { stopAutoUpgrade(); });
}

// --- Showing ---

void LadderView::changeRoleCallback(int hero) {
  // Set first, since everything below that redraws reads hero_. The old cover belongs to the
  // character just left.
  hero_ = hero;
  ui::removeSelf(cover_);
  if (other_) {
    const ShownCharacter who(hero, other_);
    cover_ = form_.add("otherAttributes", make<RoleAttrView>(who));
    // Only the level is taken from the other player's data, so star 1 stands in to look up the
    // figure.
    return showFigure({who.other()->*rules_.otherLevel, 1});
  }
  if (contestIcon_) contestIcon_->setVisibleEnable(hero == 1);
  // The second and third characters have their own gates; when one opens under the cover, the page
  // is redrawn.
  if (hero > 1)
    cover_ =
        ui::createSystemOpenLayer(*this, model_.gateOf(hero),
                                  {.size = {1120, 560}, .place = {20, 20}, .opened = [this] { refresh(); }});
  // advance sends whatever hero_ is now, so a waiting attempt left running would be made for the
  // newly chosen character.
  stopAutoUpgrade();
  refresh();
}

void LadderView::refresh() {
  const LevelStar step = model_.getLevelAndStar(hero_);
  stars_->setVisible(step.level > 0);
  stars_->setStar(step.star);
  showFigure(step);
  showAttributes(step);
  showProgress();
  showButtons();
  highlightAutoBuy();
  onRefreshed();
}

void LadderView::showFigure(LevelStar step) {
  // The figure is rebuilt from nothing each time, so pictures of the previous step do not pile up.
  figure_->removeAllChildren();
  if (step.level == 0) {
    // What activating would give.
    if (const std::string first = model_.getFigure({1, 1}); !first.empty()) {
      const auto preview = AnimationManager::showEffect(first, first, *figure_, form_["figure"], {.dir = 0});
      preview->setScale(rules_.figureScale);
      preview->setOpacity(90);
    }
    form_.in(figure_).add("notActivated", ui::newSpr("#guangyi/21.png"))->setScale(1.5f);
    return;
  }
  if (const std::string name = model_.getFigure(step); !name.empty())
    AnimationManager::showEffect(name, name, *figure_, form_["figure"], {.dir = 0})
        ->setScale(rules_.figureScale);
  form_.in(figure_).add("nameImage", ui::newSpr(rules_.namePlateOf(step.level)));
  form_.in(figure_).add("levelImage", ui::newSpr(fmt::format("#guangyi/level_{}.png", step.level)));
}

void LadderView::showAttributes(LevelStar step) {
  if (step.level == 0)
    current_->showInstead(ui::newSpr("#guangyi/21.png"));
  else
    current_->showCurrent(model_.getAtrConfig(step, hero_));
  // At the top the next step equals the current one, so a picture replaces what would be the same
  // lines again.
  if (model_.isMaxLevelAndStar(hero_))
    next_->showInstead(ui::newSpr("#guangyi/22.png"));
  else
    next_->showNext(model_.getAtrConfig(model_.getNextLevelAndStar(hero_), hero_));
}

void LadderView::showProgress() {
  const p_wing_property* record = model_.getInfor(hero_);
  // A step missing from the table counts as zero cost and an empty bar.
  const LadderStep next = model_.getStep(model_.getNextLevelAndStar(hero_)).value_or(LadderStep{});
  const double owned = BagModel::getInstance().getAllGoodsBy410(model_.getUpgradeCost());
  bless_->setValue(record ? record->bless : 0, next.max_bless);
  cost_->setString(fmt::format("{}/{}", owned, next.cost_item_num));
  cost_->setPartColor(GameUtil::enoughColor(owned, next.cost_item_num), 2);
  showPrice();
}

/// What the next attempt takes for the material that is missing.
void LadderView::showPrice() {
  const int material = model_.getUpgradeCost();
  const LadderStep next = model_.getStep(model_.getNextLevelAndStar(hero_)).value_or(LadderStep{});
  const auto owned = static_cast<int>(BagModel::getInstance().getAllGoodsBy410(material));
  // The minimum keeps this from going below 0. With a cost of 10, owning 7 leaves 3 missing and
  // owning 15 leaves none; at a price of 20 each, the first case shows 60.
  const int missing = next.cost_item_num - std::min(owned, next.cost_item_num);
  const Shop2Row* offer = gameconfig::quickbuyshop2[material];
  price_->setVisible(autoBuy_ && offer && missing > 0 && !model_.isMaxLevelAndStar(hero_));
  // The shop may not offer the material; the label is hidden by then and there is no price to
  // read.
  if (!offer) return;
  price_->setString(missing * offer->price);
  price_->setPartColor(GameUtil::enoughColor(myRole.gold, missing * offer->price), 2);
}

void LadderView::showButtons() {
  const bool known = model_.getInfor(hero_), active = model_.getLevelAndStar(hero_).level > 0;
  const bool isFull = model_.isMaxLevelAndStar(hero_);
  // Without a record none of the three buttons shows, at level 0 only activation does, and from
  // level 1 the two advancing buttons take its place.
  activateBtn_->setVisibleEnable(known && !active);
  upgradeBtn_->setVisibleEnable(active);
  autoBtn_->setVisibleEnable(active);
  upgradeBtn_->setGreyEffect(isFull || isAutoUp_);
  // Unlike the single attempt, this button does not turn grey during a run, because it is then the
  // one that stops it.
  autoBtn_->setGreyEffect(isFull);
  autoBtn_->setString(isAutoUp_ ? "停止进阶" : "自动进阶");
  // The effect invites a press only when material is at hand or is to be bought automatically.
  if (!isFull && !isAutoUp_ && (autoBuy_ || model_.canPayNextStep(hero_)))
    GameUtil::addLingQuEffToBtn(*upgradeBtn_);
  else
    GameUtil::removeLingQuEffToBtn(*upgradeBtn_);
}

/// Once a window, when the material runs short.
void LadderView::highlightAutoBuy() {
  if (highlighted_ || autoBuy_ || !model_.getInfor(hero_)) return;
  if (model_.isMaxLevelAndStar(hero_) || model_.canPayNextStep(hero_)) return;
  highlighted_ = true;
  const Size box = autoBuyBox_->getContentSize();
  highlight_ = ui::addChildEx(autoBuyBox_, ui::new9Spr("#common/bxz.png", {box.width + 24, box.height + 14}),
                              {0.5f, 0.5f});
  ui::fadeInOut(*highlight_, {.fadeIn = 0.5f, .fadeOut = 0.5f});
}

// --- Advancing ---

/// Tells the player when it is not.
bool LadderView::isOpenDayEnough() const {
  const auto next = model_.getStep(model_.getNextLevelAndStar(hero_));
  // The day belongs to the next step: with openDay 8, day 7 shows the tip and day 8 passes. A
  // missing step does not block here.
  if (!next || next->openDay <= GameUtil::getFewDaysAfterOpenServer()) return true;
  ui::showTip(fmt::format("当前{}等级已达上限！开服第{}天开启新的等级！", rules_.name, next->openDay));
  return false;
}

bool LadderView::mayAdvance() {
  // The day is checked first, so a derived window shows its own answer only for a step whose day
  // has come.
  if (!isOpenDayEnough() || interceptsAdvance()) return false;
  if (!model_.isMaxLevelAndStar(hero_)) return true;
  ui::showTip("已满阶");
  return false;
}

void LadderView::toggleAutoUpgrade() {
  if (isAutoUp_) return stopAutoUpgrade();
  if (!mayAdvance()) return;
  advance();  // first, since a press that must wait ends with the request
  // This only sets the flag; onAnswer keeps the run going by timing the next attempt after each
  // answer.
  isAutoUp_ = true;
  showButtons();
}

void LadderView::stopAutoUpgrade() {
  isAutoUp_ = false;
  // The id is cleared as the timer is stopped, so calling this twice does no harm. An attempt
  // already sent is still answered, but with the flag off nothing follows it.
  if (nextAttempt_) stopTimer(*std::exchange(nextAttempt_, std::nullopt));
  showButtons();
}

void LadderView::onAnswer(int hero, LadderResult result) {
  // A refusal ends the run whichever character it names; other answers matter only for the
  // character on show.
  if (result == LadderResult::refused) return stopAutoUpgrade();
  if (hero != hero_) return;
  if (isGuide_) GrowthWidgets::moveGuideArrow(*getCloseBtn(), *activateBtn_);
  // The first blessing may also be what activates the ladder.
  if (result == LadderResult::bless && !activateBtn_->isVisible()) {
    // Blessing moves only the bar and the cost, so the figure's animation is not restarted.
    showProgress();
    highlightAutoBuy();
  } else {
    if (result != LadderResult::bless) GrowthWidgets::playBarBurst(*bless_);
    refresh();
  }

  if (!isAutoUp_) return;
  const bool withinLevel = result == LadderResult::bless || result == LadderResult::star;
  // A new level ends the run, while blessing and stars let it go on. The day check comes last
  // because it shows a tip.
  if (!withinLevel || model_.isMaxLevelAndStar(hero_) || !isOpenDayEnough()) return stopAutoUpgrade();
  // One waiting attempt is enough; a further answer in the meantime must not add a second timer.
  if (nextAttempt_) return;
  nextAttempt_ = after(isQuick_ ? quickAttemptPause : attemptPause, [this] {
    // The timer has fired, so its id is forgotten first. Otherwise stopAutoUpgrade would stop a
    // spent timer, and onAnswer would take it for a waiting one and end the chain.
    nextAttempt_.reset();
    // The tab of a hero who is not there yet covers the page, and with it the button that stops.
    if (heroes_->last_hero_index() != hero_) return stopAutoUpgrade();
    advance();
  });
}
