/*
 * Shows one character's inner power and trains it. A press sends a request and changes no record;
 * the server's answer reaches the model, whose update_info leads to onUpdated(), which starts the
 * star's flight and redraws. In automatic mode the same step also schedules the next press, so the
 * answers keep the loop going. hero_ selects the record that the drawing and the requests use.
 */
#include "gamecore/modules/growth/neigong/neigong_view.h"

#include <cmath>
#include <numbers>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/by_class.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/money.h"
#include "gamecore/config/tables/neigong.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/developer_build.h"
#include "gamecore/modules/growth/neigong/neigong_requests.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/modules/skills/skill/skill_panel.h"

namespace {

constexpr float starRadius = 190;
constexpr const char* litStarEffect = "zhanshen_yishengji";

// The order of the four values must match the names in showAttributes(), which pairs them by
// index. Attack is the maximum of the kind that belongs to the class.
std::array<std::string, 4> innerPowerValues(const NeigongRow& row, int category) {
  const int attack = ofClass(category, row.max_attack, row.max_magic, row.max_daoshu);
  return {std::to_string(attack), std::to_string(row.hp[category]), std::to_string(row.neigong[category]),
          shareText(row.immune)};
}

}  // namespace

NeigongView2::NeigongView2(const OpenClose& how) : BasePanel({.title = "内 功"}), isGuide_(how.isGuide) {
  GrowthWidgets::addHalves(*this, "#neigong/bg.png");
  form_.add("tierPlate", ui::newSpr("#neigong/12_1.png"));
  tier_ = form_.add("tier", GrowthWidgets::newLevelDigits(0));
  tier_->setScale(1.8f);
  for (int star = 1; star <= NeigongInfo::tierLevels; ++star)
    stars_[star - 1] = ui::addChild(*this, ui::newSpr("#neigong/3.png"), at(onArc(star, starRadius)));
  exp_ = form_.add("expBar", ui::newValueBar({.bar = "#neigong/13_1.png", .track = "#neigong/13.png"}));
  form_.add("expBar", ui::newSpr("#neigong/13_2.png"));
  power_ = form_.add("power", make<RolePowerPlate>(0));
  form_.centred("attributesTitle", ui::newBiaoTiFrame("内功属性", 520));
  attributes_ = form_.add("attributes", ui::newNode());
  form_.add("costTitle", ui::newLabel("消耗:", {.color = ui::color::grey}), anchored(1, 0.5f));
  button_ = form_.add("button", ui::newRed2Button());
  button_->onClick([this] { press(); });
  if (isDeveloperBuild()) addAutoButton();

  const NeigongModel& model = NeigongModel::getInstance();
  // Switching characters ends automatic training and removes a star in flight, as both belong to
  // the character shown before.
  const auto show = [this](int hero) {
    hero_ = hero;
    setAutomatic(false);
    ui::removeSelf(flyer_);
    refresh();
  };
  // Added after the nodes above because show() draws on them. The constructor makes no refresh()
  // call of its own.
  heroes_ = addThreeRoleTabBar(
      *this, {.show = show, .redPoint = [&model](int hero) { return model.hasNotice(hero); }});
  SkillPanel::addView(*this, SkillPanel::neigong);
  keep(model.update_info.listen([this](int hero, const NeigongInfo& before) {
    // Records of other characters do not redraw the page; their red points follow through
    // noticesChecked.
    if (hero == hero_) onUpdated(before);
  }));
  keep(model.noticesChecked.listen([this] { heroes_->updateRedPoint(); }));
  listen(EventType::ROLE_SILVER_CHANGED, [this] { showCost(); });
  listen(EventType::ROLE_BSILVER_CHANGED, [this] { showCost(); });
}

int NeigongView2::cost() const {
  // A breakthrough is free, and any other press costs what the row of the present level says.
  return info().awaitsBreakthrough() ? 0 : gameconfig::neigong.at(info().level).add_exp_cost;
}

/// From the lower left over the top to the lower right.
Vec2 NeigongView2::onArc(int star, float radius) const {
  // The stars are a seventh of a half circle apart, about 25.7 degrees. Star 1 stands at 8/7 of
  // pi, about 206 degrees, and star 10 at minus 1/7, about -26 degrees, so the top lies between
  // stars 5 and 6.
  const float angle = std::numbers::pi_v<float> / 7 * static_cast<float>(9 - star);
  return form_["arcCentre"] + Vec2{radius * std::cos(angle), radius * std::sin(angle)};
}

void NeigongView2::addAutoButton() {
  autoBtn_ = form_.add("autoBtn", ui::newGrayButtonSmall("自 动"));
  autoBtn_->onClick([this] {
    setAutomatic(!automatic_);
    // The first press has to come from here, since the later ones are set off by answers.
    if (automatic_) press();
  });
  // A refusal or a lost connection ends automatic mode, so a press still waiting in onUpdated() is
  // not sent.
  listen(EventType::SERVER_REFUSED, [this] { setAutomatic(false); });
  listen(EventType::GAME_NET_DISCONNECT, [this] { setAutomatic(false); });
}

// --- Showing ---

void NeigongView2::refresh() {
  const NeigongInfo& now = info();
  const NeigongRow& row = gameconfig::neigong.at(now.level);
  tier_->setString(std::to_string(now.tier()));
  power_->setPower(row.combat_power);
  if (now.level == 0) {
    // There is nothing to fill before activation; a maximum of 1 gives an empty bar, and the text
    // is then replaced.
    exp_->setValue(0, 1);
    exp_->setString("0/0");
  } else if (now.awaitsBreakthrough()) {
    // While a breakthrough is due the bar stands full, with the previous level's requirement: at
    // level 10 it is that of level 9.
    const int filled = gameconfig::neigong.at(now.level - 1).next_exp;
    exp_->setValue(filled, filled);
  } else {
    exp_->setValue(now.exp, row.next_exp);
  }
  button_->setString(now.level == 0 ? "激 活" : now.awaitsBreakthrough() ? "升 级" : "提 升");
  showStars();
  showAttributes();
  showCost();
  showGuide();
}

void NeigongView2::showStars() {
  for (int star = 1; star <= NeigongInfo::tierLevels; ++star) {
    Node& place = *stars_[star - 1];
    // The star a flyer is heading for stays dark until it lands. At level 10 before the
    // breakthrough the tier is 0 with ten stars lit; at level 11 it is tier 1 with one.
    const bool lit = star <= info().stars() && !(flyer_ && star == flyingTo_);
    place.setGreyed(!lit);
    if (!lit)
      place.removeAllChildren();
    else if (place.getChildrenCount() == 0)
      AnimationManager::showEffect(litStarEffect, litStarEffect, place, ui::pointIn(place, {0.5f, 0.5f}),
                                   {.z = -1});
  }
}

void NeigongView2::showAttributes() {
  const NeigongInfo& now = info();
  const NeigongRow& row = gameconfig::neigong.at(now.level);
  // A breakthrough leaves the level as it is, so the right column then repeats the present values,
  // as it does when there is no further row.
  const NeigongRow* next = now.awaitsBreakthrough() ? nullptr : gameconfig::neigong[now.level + 1];
  const int category = ShownCharacter(hero_).category();
  const auto current = innerPowerValues(row, category),
             coming = innerPowerValues(next ? *next : row, category);
  constexpr const char* names[] = {"攻  击：", "生命值：", "内功值：", "免伤值："};

  attributes_->removeAllChildren();
  for (std::size_t i = 0; i < current.size(); ++i) {
    const float y = -56.f * static_cast<float>(i);
    const auto add = [&](const Text& text, Color color, float x) {
      ui::addChild(attributes_, ui::newLabel(text, {.color = color}), at(x, y).anchor(0, 0.5f));
    };
    add(names[i], ui::color::grey, 0);
    now.level == 0 ? add("未激活", ui::color::red, 90) : add(current[i], ui::color::white, 90);
    ui::addChild(attributes_, ui::newSpr("#neigong/arrow.png"), at(230, y));
    add(coming[i], ui::color::green, 290);
  }
}

void NeigongView2::showCost() {
  // Having exactly the cost is enough and stays orange.
  const Color color = cost() > NeigongModel::coins() ? ui::color::red : ui::color::orange4;
  ui::removeSelf(cost_);
  cost_ = form_.add("cost", ui::newMoneyLabel(Money::silver, cost(), {.color = color}));
  // Activation and a due breakthrough are marked whatever the coins; otherwise canLevelup()
  // decides.
  GameUtil::setRedEffOnBtn(*button_, info().level == 0 || info().awaitsBreakthrough() ||
                                         NeigongModel::getInstance().canLevelup(hero_));
}

/// The arrow stays on the button while the mission wants more and the coins allow it; without a mission, for
/// the activation and one training.
void NeigongView2::showGuide() {
  const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  const bool byMission = guide.isGuideUpgradeNeiGong && hero_ == 1;
  // Stays set once a mission has pointed here. When that mission is over, the arrow goes to the
  // close button and does not fall back on the count of presses.
  missionPointed_ = missionPointed_ || byMission;
  if (!missionPointed_ && !isGuide_) return;
  // A missing target counts as 0 and sends the arrow to the close button. Without a mission, 0 or
  // 1 presses keep it on the training button and the second moves it away.
  const bool pressAgain =
      byMission ? info().level < guide.guideNeedValue.value_or(0) && cost() <= NeigongModel::coins()
                : !missionPointed_ && presses_ < 2;
  if (pressAgain)
    GrowthWidgets::moveGuideArrow(*button_, *getCloseBtn());
  else
    GrowthWidgets::moveGuideArrow(*getCloseBtn(), *button_);
}

void NeigongView2::flyStar(int star) {
  using namespace engine::action;
  // The offset is 100 long and points from the centre towards the star; added to both ends, it
  // bends the flight outwards.
  const Vec2 from = form_["expBar"], outward = onArc(star, 100) - form_["arcCentre"];
  const Vec2 to = onArc(star, starRadius);
  ui::removeSelf(flyer_);
  flyingTo_ = star;
  flyer_ = AnimationManager::showEffect(litStarEffect, litStarEffect, *this, from);
  flyer_->runAction(sequence(delay(0.2f), bezierTo(0.5f, from + outward, to + outward, to), call([this] {
                               // The flyer must go before showStars(), which keeps the star dark
                               // as long as flyer_ is set.
                               ui::removeSelf(flyer_);
                               showStars();
                             })));
}

// --- Training ---

void NeigongView2::press() {
  using namespace NeigongRequests;
  // Counted for showGuide(), which looks at it on the next redraw.
  ++presses_;
  requestLevelup(info().awaitsBreakthrough() ? breakthrough : train, hero_);
}

void NeigongView2::setAutomatic(bool on) {
  automatic_ = on;
  // The button exists only in developer builds, but switching characters comes through here in any
  // build.
  if (autoBtn_) autoBtn_->setString(on ? "停止" : "自 动");
}

void NeigongView2::onUpdated(const NeigongInfo& before) {
  // Only a rise of exactly one level over a record already known gets a flight; a first record or
  // a bare breakthrough does not.
  if (!before.isinit && info().level == before.level + 1) {
    // Level 11 gives star 1 and level 20 gives star 10. The flight starts before refresh(), so
    // that redraw already leaves its star dark.
    flyStar((info().level - 1) % NeigongInfo::tierLevels + 1);
    GrowthWidgets::playBarBurst(*exp_);
  }
  refresh();
  // The pending flag is set only in automatic mode and allows one waiting press, however many
  // updates arrive within the delay.
  if (!automatic_ || std::exchange(pressPending_, true)) return;
  after(0.2f, [this] {
    pressPending_ = false;
    // Automatic mode may have been switched off during the wait, so it is asked again.
    if (automatic_) press();
  });
}
