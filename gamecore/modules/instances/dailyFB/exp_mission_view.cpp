// The page of the star mission: monsters of one map, for experience that grows with stars that can be
// re-rolled.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/price.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/config/tables/star_mission.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_view.h"
#include "gamecore/modules/instances/dailyFB/daily_page.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/bound_gold_tip.h"

namespace {

// The widgets of all mission states are made once, and several share a place: "leftBtn" holds
// quickBtn_ while the mission waits and freeBtn_ once its goal is reached. showButtons keeps at
// most one widget of each shared place visible. A new widget on a used key needs a condition there
// that excludes its neighbours.
class ExpMissionView : public DailyPage {
 public:
  ExpMissionView() : DailyPage("zhanyaochumo", "任务目标:", "任务奖励:") {
    const ui::LabelOptions warning = {.size = 18, .color = ui::color::red};
    add(ui::newLabel("星级越高，奖励越丰富", {.size = 22, .color = ui::color::orange4}), "slogan");
    add(ui::newWenHaoButton(), "helpBtn")->onClick([] { ui::showRuleDesc(199); });
    starNum_ = add(ui::newLabelAtlas("0", "number/dailyStarNum.png", {26, 36}), "starNum");
    const auto row = add(make<ui::AutoCenterPanel>(14), "stars");
    for (auto& star : stars_) {
      auto picture = ui::newSpr("#common/star_grey.png");
      // The reference is taken before the move, since picture is empty once the row owns the
      // sprite.
      star = refTo(*picture);
      row->addNode(std::move(picture));
    }
    rerollPrice_ = addPrice("rerollPrice");
    // Lies where the re-roll button lies and replaces it at full stars.
    fullStars_ = add(ui::newSpr("#dailyFB/manxing.png"), "rerollBtn");
    rerollBtn_ = addButton("刷新星级", "rerollBtn", &ExpMissionView::reroll);
    acceptBtn_ = addButton("接受任务", "rightBtn", &ExpMissionView::accept);
    quickBtn_ = addButton("一键双倍", "leftBtn", &ExpMissionView::finishAtOnce);
    continueBtn_ = addButton("继续任务", "middleBtn", &ExpMissionView::proceed);
    freeBtn_ = addButton("免费领取", "leftBtn", &ExpMissionView::claimPlain);
    doubleBtn_ = addButton("2倍领奖", "rightBtn", &ExpMissionView::claimDoubled);
    quickPrice_ = addPrice("leftPrice");
    doublePrice_ = addPrice("rightPrice");
    privilegeHint_ = add(ui::newLabel("(至尊特权)", warning), "leftPrice");
    vipHint_ = add(ui::newLabel(fmt::format("VIP{}可领取", settings_.double_vip), warning), "rightPrice");

    // Comes after all widgets are made, because refresh writes to them without checking. False
    // keeps the stars from sparkling when the page merely opens; only an update caused by a
    // re-roll plays the effect.
    refresh(false);
    // VIP level and cards affect just the buttons, prices and hints, so the stars and rewards are
    // left alone.
    followPrivileges([this] { showButtons(); });
    listen(EventType::UPDATE_DAILY_MISSION,
           [this](DailyMissionChange change) { refresh(change == DailyMissionChange::rerolled); });
  }

 private:
  static constexpr int mostStars = 10;

  // Read from the model at every use, so the page holds no copy that could fall behind an update.
  static const p_daily_mission& mission() { return DailyFBModel::getInstance().getDailyStarMission(); }
  static bool isBesideNpc() { return checkPlace(DailyFBModel::starNpc, &mission()); }
  // The card matters only if quick_cost_item is 1; with another value nobody lacks it, and the
  // price is shown instead of the hint.
  bool lacksPrivilege() const { return settings_.quick_cost_item == 1 && myRole.tequan_vip <= 0; }
  bool mayDouble() const { return myRole.super_vip_level >= settings_.double_vip; }

  Ref<ui::Button> addButton(const Text& caption, std::string_view key, void (ExpMissionView::*work)()) {
    const auto button = add(ui::newBlueButton(caption), key);
    button->onClick([this, work] { (this->*work)(); });
    return button;
  }

  // The buttons depend on the status and not on the table, so they are set even if the mission has
  // no row. Everything after the check needs the row, down to showRemaining, which looks it up
  // without a check of its own.
  void refresh(bool rerolled) {
    showButtons();
    const DailyMissionRow* row = gameconfig::daily_mission[mission().id];
    if (!row) return;
    showStars(rerolled);
    // The first two listener arguments are the progress and the goal: 3 and 10 give " (3/10)" in
    // red, 10 and 10 give it in green.
    showGoal("消灭 "_markup + HtmlUtil::font(GameUtil::getMapName(row->task_target), "#0edb34", 18) +
             " 的任意怪物" + progressText(mission().listener_args[0], mission().listener_args[1]));
    auto cells = make<ui::AutoCenterPanel>(12);
    // The reward depends on both the mission and its stars. Without a row for them the empty panel
    // still replaces the old rewards, and an amount of 0 gets no cell.
    if (const StarMissionRow* reward = gameconfig::starRewards[mission().id][mission().star_num]) {
      if (reward->exp > 0) cells->addNode(newAmountCell("#common/icon_exp.png", reward->exp));
      if (reward->shengwang > 0) cells->addNode(newAmountCell("#dailyFB/shengwang.png", reward->shengwang));
    }
    showRewards(std::move(cells));
    showRemaining(mission());
  }

  // The clamp guards both the number and the row of sprites: 12 stars show as 10, a negative count
  // as 0.
  void showStars(bool sparkle) {
    const int lit = std::clamp<int>(mission().star_num, 0, mostStars);
    starNum_->setString(std::to_string(lit));
    for (int i = 0; i < mostStars; ++i) {
      Sprite& star = *stars_[i];
      star.setImage(i < lit ? "#common/star.png" : "#common/star_grey.png");
      // Clears the effects of the last re-roll from every star, also from those that are now grey,
      // so that they do not pile up.
      if (sparkle) star.removeAllChildren();
      if (sparkle && i < lit)
        AnimationManager::showEffect("xingxing", "xingxing", star, ui::pointIn(star, {0.5f, 0.5f}),
                                     {.loop = false});
    }
  }

  // While the mission waits with 7 stars, the re-roll, accept and quick buttons show; with 10 the
  // picture of full stars replaces the re-roll. That picture depends on the stars alone and stays
  // in the later states.
  void showButtons() {
    const bool waiting = mission().status == DailyStatus::waiting;
    const bool reached = mission().status == DailyStatus::reached;
    const bool full = mission().star_num >= mostStars;
    rerollBtn_->setVisibleEnable(waiting && !full);
    rerollPrice_->setVisible(waiting && !full);
    fullStars_->setVisible(full);
    acceptBtn_->setVisibleEnable(waiting);
    quickBtn_->setVisibleEnable(waiting);
    quickPrice_->setVisible(waiting && !lacksPrivilege());
    privilegeHint_->setVisible(waiting && lacksPrivilege());
    continueBtn_->setVisibleEnable(mission().status == DailyStatus::running);
    freeBtn_->setVisibleEnable(reached);
    doubleBtn_->setVisibleEnable(reached);
    doublePrice_->setVisible(reached && mayDouble());
    vipHint_->setVisible(reached && !mayDouble());
    showPrice(*rerollPrice_, {.amount = settings_.star_cost_gold});
    showPrice(*quickPrice_, price_);
    showPrice(*doublePrice_, price_);

    const ui::Button* advised = advisedButton();
    // The other buttons lose the effect in the same pass, so at most one carries it; with nullptr
    // none does. freeBtn_ is not in the list, as advisedButton never returns it.
    for (const auto& button : {rerollBtn_, acceptBtn_, continueBtn_, quickBtn_, doubleBtn_})
      button.get() == advised ? GameUtil::addLingQuEffToBtn(*button)
                              : GameUtil::removeLingQuEffToBtn(*button);
  }

  // The status comes before the remaining times, so the last mission of the day still points to
  // its reward at 0 times left. A waiting mission with 7 stars points to the re-roll; with 10 it
  // points to the quick finish if that is open and covered, else to accepting.
  const ui::Button* advisedButton() const {
    if (mission().status == DailyStatus::running) return continueBtn_.get();
    if (mission().status == DailyStatus::reached) return doubleBtn_.get();
    if (mission().remain_times <= 0) return nullptr;
    if (mission().star_num < mostStars) return rerollBtn_.get();
    return !lacksPrivilege() && price_.isCovered() ? quickBtn_.get() : acceptBtn_.get();
  }

  // --- The buttons ---

  static bool checkTimes() {
    if (mission().remain_times <= 0) ui::showTip("当前挑战次数已用完", {.color = ui::color::red});
    return mission().remain_times > 0;
  }

  // Full stars go straight on; otherwise the work runs only after the player agrees. The callers
  // capture the mission's id beforehand, so the request names the mission he was asked about even
  // if an update arrives meanwhile.
  void confirmStars(std::function<void()> proceed) {
    if (mission().star_num >= mostStars) return proceed();
    ui::confirm(*this, "当前斩妖伏魔任务不是满星，是否需要继续?", std::move(proceed));
  }

  // Unlike accepting or claiming, a re-roll needs no place beside the NPC.
  void reroll() {
    ui::createBoundGoldTip(*this, settings_.star_cost_gold,
                           [id = mission().id] { ProtoManager::send(m_daily_mission_star_tos{.id = id}); });
  }

  void accept() {
    if (isBesideNpc() && checkTimes()) confirmStars([id = mission().id] { doMission(id, acceptOrClaim); });
  }

  // Works away from the NPC too. The times are checked first, so a player with none left is not
  // offered the card. When lacksPrivilege is true, checkPrivilege returns false as well: it is
  // called for its tip and offer.
  void finishAtOnce() {
    if (!checkTimes() || (lacksPrivilege() && !checkPrivilege(2))) return;
    // Whether the price can be paid is asked after the confirmation and not at the click, so it
    // reflects what the player has at that moment.
    confirmStars(
        [this, id = mission().id] { price_.isPayable() ? doMission(id, finishDouble) : offerIngots(); });
  }

  // Away from the NPC nothing more is needed: checkPlace has already closed the panel and sent the
  // player towards the goal of the running mission.
  void proceed() {
    if (isBesideNpc()) carryToGoal(mission());
  }

  // Sends the same option as accept; since the button shows only once the goal is reached, here it
  // means the claim.
  void claimPlain() {
    if (isBesideNpc()) doMission(mission().id, acceptOrClaim);
  }

  // The request goes out from the price tip, not from the click. A player below the VIP level gets
  // the tip and the offer instead, and the plain claim stays open to him.
  void claimDoubled() {
    if (!isBesideNpc()) return;
    if (mayDouble()) {
      const auto claim = [id = mission().id] { doMission(id, claimDouble); };
      ui::createPriceTip(*this, price_, claim);
      return;
    }
    ui::showTip(fmt::format("VIP{}才可双倍领取", settings_.double_vip));
    ui::createVipFuncAlertView(ui::VipFunction::doubleReward, 2);
  }

  // Must stay above price_, which is computed from it: members are initialised in the order of
  // declaration, and both before the constructor body reads them. Without row 1 the defaults of
  // StarMissionRow apply.
  const StarMissionRow settings_ =
      gameconfig::starMission[1] ? *gameconfig::starMission[1] : StarMissionRow{};
  const Price price_ = Price::of(settings_.double_cost_gold);
  std::array<Ref<Sprite>, mostStars> stars_;
  Ref<engine::AtlasLabel> starNum_;
  Ref<ui::Button> rerollBtn_, acceptBtn_, quickBtn_, continueBtn_, freeBtn_, doubleBtn_;
  Ref<ui::MultiLabel> rerollPrice_, quickPrice_, doublePrice_;
  Ref<> fullStars_, privilegeHint_, vipHint_;
};

}  // namespace

Own<Node> newExpMissionView() { return make<ExpMissionView>(); }
