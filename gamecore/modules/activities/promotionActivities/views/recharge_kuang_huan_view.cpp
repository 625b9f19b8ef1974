// The recharge carnival: each day with a recharge earns that day's gift, and the seventh a grand one.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/modules/activities/activityPlay/box_tip_view.h"
#include "gamecore/modules/activities/promotionActivities/views/offer_page.h"

namespace {

// A day is chosen by its icon, and the one button below acts on the chosen day. The grand gift is
// apart from this: it is claimed by touching its own icon. The texts and effects are derived from
// info_ and chosenDay_, so a claim changes nothing here until new info arrives.
class RechargeKuangHuanView : public BaseActivityView {
 public:
  RechargeKuangHuanView()
      : BaseActivityView(PromotionActConstants::RECHARGE_KUANG_HUAN, "RechargeKuangHuanView") {
    // Loaded before the bar below is made, which takes its images from the sevenDayLogin set.
    keep(ui::addPlist("allPlist/sevenDayLogin.plist"));
    form.centred("bg", ui::newSpr("#newServerTeHui/bg_recharge.png"));
    form.centred("slogan", ui::newSpr("#newServerTeHui/slogan_recharge.png"));
    form.centred("daysBg", ui::new9Spr("#common/panel0_2.png", {664, 256}));
    createEndTimeLabel({0, 0.5f});
    form.centred("bar", ui::newSpr("#newServerTeHui/2.png"));
    probar_ = form.centred(
        "bar", ui::newProgress("#sevenDayLogin/probar.png", {.background = "#sevenDayLogin/probj.png"}));
    // Stretches the bar from the middle of the first day's icon to that of the seventh, six steps
    // of 96 or 576 in all. An image 288 wide would get a scale of 2.
    probar_->setScaleX(kDayStep * (kDays - 1) / probar_->getContentSize().width);
    for (int day = 1; day <= kDays; ++day) createRewardNode(day);
    createSuperReward();
    btn_ = form.centred("btn", ui::newYellowButton("前往充值"));
    btn_->onClick([this] { act(); });
    updateBtnStatus();
  }

 private:
  // The grand gift shares the list of ids with the days 1 to 7, and -1 keeps it apart from them.
  static constexpr int kDays = 7, kSuperRewardId = -1;
  static constexpr float kDayStep = 96;

  struct DayNode {
    Ref<ui::Button> button;
    Ref<> mark, effect, stamp;
  };

  // Day 4 stands at the bar's middle, so day 1 is at -288 and day 7 at +288. The parts are added
  // from back to front: mark, button, effect, stamp.
  void createRewardNode(int day) {
    const Vec2 middle = form["bar"] + Vec2{kDayStep * static_cast<float>(day - 4), 0};
    DayNode& node = days_[day - 1];
    node.mark = ui::addChild(*this, ui::newSpr("#newServerTeHui/4.png"), at(middle));
    node.button = ui::addChild(*this, ui::newCustomButton({"#newServerTeHui/3.png"}), at(middle));
    node.effect = AnimationManager::showEffect("sevenDayLogin", "sevenDayLogin", *this, middle);
    node.stamp = ui::addChild(*this, ui::newSpr("#common/yilingqu2.png"), at(middle));
    node.stamp->setScale(0.8f);
    ui::addChild(*this, ui::newLabel(fmt::format("第{}天", day), {.size = 18, .stroke = true}),
                 at(middle - Vec2{0, 56}));
    // Nothing is chosen, claimable or claimed before the first info, so the three start hidden.
    for (const Ref<>& shown : {node.mark, node.effect, node.stamp}) shown->setVisible(false);
    // Touching a day chooses it and shows its gift. Claiming is left to the button below.
    node.button->onClick([this, day] {
      changeTab(day);
      showRewardTip(day);
    });
  }

  // Without a configured reward superReward_ stays null, which updateView checks before it sets
  // the light.
  void createSuperReward() {
    const auto rewards = GameUtil::parseReward(PromotionActivitiesModel::getSuperReward());
    if (rewards.empty()) return;
    // The state is looked up at the touch and not when the icon is made. The same icon therefore
    // shows the goods at first and claims once the gift is ready.
    const auto touched = [this](const GoodsPtr& goods) {
      canClaimSuperReward() ? claim(kSuperRewardId) : void(ui::showGoodsTip(*this, goods));
    };
    form.centred("superReward", ui::newSpr("#common/panel_light.png"));
    form.centred("superTitle",
                 ui::newLabel("七日大奖", {.size = 22, .color = ui::color::yellow, .stroke = true}));
    superReward_ =
        form.centred("superReward", newGoodsItem(rewards[0].item, static_cast<double>(rewards[0].num),
                                                 {.clickEnable = true,
                                                  .isShowNum = true,
                                                  .clickCallback = touched,
                                                  .bgImgPath = "",
                                                  .size = {80, 80}}));
  }

  void updateView(const Info& info) override {
    // The bar's filling for days 1 to 7, where day 4 gives 55. The steps are uneven, so the values
    // are listed rather than calculated.
    constexpr float percentOfDay[] = {0, 15, 35, 55, 65, 85, 100};
    info_ = info;
    for (int day = 1; day <= kDays; ++day) {
      const Status status = statusOf(info, day);
      days_[day - 1].effect->setVisible(status == claimable);
      days_[day - 1].stamp->setVisible(status == claimed);
      days_[day - 1].button->setGreyEffect(status == claimed);
    }
    // Each new info brings the choice back to today, also when the player was looking at another
    // day. This refreshes the button as well, which is why info_ has to be stored beforehand.
    changeTab(today());
    probar_->setPercentage(percentOfDay[today() - 1]);
    if (superReward_) GameUtil::setLightEffOnBtn(*superReward_, canClaimSuperReward());
    removeRedPointUnlessClaimable(info);
  }

  void changeTab(int day) {
    chosenDay_ = day;
    for (int other = 1; other <= kDays; ++other) days_[other - 1].mark->setVisible(other == day);
    updateBtnStatus();
  }

  void updateBtnStatus() {
    const Status status = statusOf(info_, chosenDay_);
    // Tells apart the days that cannot be acted on once today's gift is taken. If today is day 3
    // and claimed, days 3 and 5 read "今日已完成", a claimed day 2 reads "已领取", and a claimable day 2
    // can still be claimed.
    const bool done = isTodayDone() && (status == notEarned || chosenDay_ == today());
    btn_->setString(done                  ? "今日已完成"
                    : status == claimed   ? "已领取"
                    : status == claimable ? "领取奖励"
                                          : "前往充值");
    btn_->setGreyEffect(done || status == claimed);
    // The red mark goes once today's gift is taken, even if an earlier day is still claimable.
    GameUtil::setRedEffOnBtn(*btn_, status != claimed && !isTodayDone());
  }

  // The order matters: a claimable day is claimed before today is looked at, so a gift left from
  // an earlier day is not lost when today's is done. The recharge window opens for an unearned day
  // while today is still open.
  void act() {
    const Status status = statusOf(info_, chosenDay_);
    if (status == claimable) return claim(chosenDay_);
    if (status == claimed) return;
    if (isTodayDone()) return ui::showTip("今日已完成", {.color = ui::color::green});
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 1});
  }

  void showRewardTip(int day) {
    const auto& rows = gameconfig::openServerConfig().recharge_carnival2;
    // The configuration may hold fewer than seven days; a day beyond its end has no tip.
    if (day > std::ssize(rows)) return;
    const RechargeCarnivalRow& row = *rows[day - 1];
    showBoxTip(*this, *days_[day - 1].button,
               ActivityUi::classRewards(row.reward1, row.reward2, row.reward3, row.reward));
  }

  // Kept within 1 to 7 because it serves as an index: a recharge_day of 0 gives 1, and 9 gives 7.
  int today() const { return std::clamp(info_.recharge_day, 1, kDays); }
  bool isTodayDone() const { return statusOf(info_, today()) == claimed; }
  // Two conditions must hold: the seventh day is reached and the server lists the gift as
  // claimable.
  bool canClaimSuperReward() const {
    return today() == kDays && statusOf(info_, kSuperRewardId) == claimable;
  }

  Info info_;
  int chosenDay_ = 0;  // 0: none
  std::array<DayNode, kDays> days_;
  Ref<ui::ProgressBar> probar_;
  Ref<ui::Button> btn_;
  Ref<> superReward_;
};

}  // namespace

Own<TimedEventPage> PromotionActNodeFactory::newRechargeKuangHuanView() {
  return make<RechargeKuangHuanView>();
}
