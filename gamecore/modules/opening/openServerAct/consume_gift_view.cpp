// Gifts for the ingots spent today: a window behind an icon of the main screen, and a dormant page.
#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/side_tabs.h"

namespace {

using GameConstants::openServerType::CONSUME;

OpenServerActModel& spending() { return OpenServerActModel::getInstance(); }

/// The server lists today's targets in their order.
const p_fetch* stateOfTarget(std::size_t place) {
  // States are matched by position, so `place` has to be the index in today's list of targets.
  // Null means that no record has come yet or that it is shorter than the list.
  const auto* record = spending().getTypeData(CONSUME);
  return record && place < record->list.size() ? &record->list[place] : nullptr;
}

// The page behind one tab. It keeps its place in the list instead of a state and looks the state
// up on each update, so it holds no copy that could go stale.
class ConsumeTarget : public Opening::Laid<> {
 public:
  ConsumeTarget(const OpenServerActivityRow& target, std::size_t place)
      : Laid("ConsumeGiftView", Opening::kPage), place_(place) {
    form_.centred("bg", ui::newSpr("#consumegift/bj.png"));
    form_.centred("showcase", Opening::newShowcase(target.showType, target.imgDesc));
    form_.centred("amount", Opening::newBigDigits(target.condition));
    form_.centred("desc", ui::newHtmlLabel(ui::cellMarkup(target.desc), {.size = 22}));
    form_.centred("rewards", Opening::createAwardInfo(target));
    spent_ = form_.centred("spent", ui::newLabel(""));
    button_ = form_.centred("claimBtn", ui::newRed2Button("领取奖励"));
    time_ = form_.add("time", ui::newLabel("", {.stroke = true}), anchored(1, 0.5f));

    Opening::countDown(*time_, GameUtil::daysConvertToEndSec(), "剩余时间：");
    // The handler holds a reference to the row, so the row must outlive the page.
    button_->onClick([&target] { OpenServerActController::claim(CONSUME, target.id); });
    keep(spending().updateData.listen([this] { refresh(); }));
    // The record may have come before this page was built, and then no signal would follow; hence
    // one refresh by hand.
    refresh();
  }

 private:
  void refresh() {
    const p_fetch* state = stateOfTarget(place_);
    spent_->setString(fillText("今日累计消费元宝数：%s", state ? state->progress : 0));
    // Without a state the sum reads 0 and the button stays as the constructor made it.
    if (!state) return;
    // Unreached and claimed are both grey; the wording tells them apart.
    Opening::dress(*button_, state->status == Opening::claimed ? "已领取" : "领取奖励",
                   state->status == Opening::claimable ? Opening::Look::glowing : Opening::Look::grey);
  }

  std::size_t place_;
  Ref<Label> spent_, time_;
  Ref<ui::Button> button_;
};

// One tab for each target of the day. `targets_` is the list that tab ids, pages and places refer
// to, and it is replaced when the server's day changes while the window is open.
class ConsumeGiftView : public ui::BasePanel {
 public:
  ConsumeGiftView() : BasePanel({.title = "消费有礼"}) {
    tabs_ = addChild(make<ui::SideTabs>([this](int id) -> Own<Node> {
      // Tab ids are row ids from `targets_`, so the row is found there, and its offset is the
      // place that `stateOfTarget` needs: the third row gives place 2.
      const auto target = std::ranges::find(targets_, id, &OpenServerActivityRow::id);
      return make<ConsumeTarget>(**target, static_cast<std::size_t>(target - targets_.begin()));
    }));
    keep(spending().updateData.listen([this] { showTabs(); }));
    every(1, [this] { followDay(); });
    // Fills the tabs at once instead of a second later. `day_` is still 0, so any other day counts
    // as a change.
    followDay();
    // The flag is cleared before the event, so that whoever recounts the notice on hearing it
    // reads the new value.
    spending().defaultShowConsume = false;
    Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "consumegift");
  }

 private:
  void followDay() {
    // Stores the current day and yields the one before. Opened on day 3, it yields 0; at the next
    // change it yields 3 and `day_` is 4. On the other calls both are equal and nothing happens.
    const int yesterday = std::exchange(day_, OpenServerActModel::getServerOpenDays());
    if (yesterday == day_) return;
    targets_ = spending().getCurrentDayConsumeConfig();
    if (targets_.empty()) return onCloseClickedHandler();
    // Yesterday's states would be matched by place to today's targets, so an empty record takes
    // their place until the reply to the request below. On opening (`yesterday` 0) the record at
    // hand is kept.
    if (yesterday != 0) spending().setData({.type = CONSUME});
    showTabs();
    OpenServerActController::requestInfo(CONSUME);
  }

  void showTabs() {
    std::vector<ui::SideTabs::Tab> tabs;
    for (const auto* target : targets_) {
      // The number of tabs made so far is also the place of this target: 0 for the first, 1 for
      // the second. A target must therefore never be skipped in this loop.
      const p_fetch* state = stateOfTarget(tabs.size());
      tabs.push_back({target->id, target->name, state && state->status == Opening::claimable});
    }
    tabs_->setTabs(std::move(tabs));
  }

  int day_ = 0;
  OpenServerActModel::Tiers targets_;
  Ref<ui::SideTabs> tabs_;
};

/// One target a day, the lowest.
class OpenServerConsumeView : public Opening::Laid<HallPage> {
 public:
  explicit OpenServerConsumeView(const OpenClose& how) : Laid("ConsumeGiftView", how) {
    form_.centred("bg", ui::newSpr("#consumegift/bj.png"));
    form_.centred("showcase", ui::newSpr("#consumegift/target.png"));
    time_ = form_.add("time", ui::newLabel("", {.stroke = true}), anchored(1, 0.5f));
    button_ = form_.centred("claimBtn", ui::newRed2Button("立即领取"));
    button_->onClick([this] {
      // `target_` is read at the click, so the button claims for the day shown then; it is null on
      // a day without targets.
      if (target_) OpenServerActController::claim(CONSUME, target_->id);
    });
    keep(spending().updateData.listen([this](const OpenServerActModel::Record& record) {
      if (record.type != CONSUME) return;
      // Here the state is found by id, not by place. A target missing from the record counts as
      // not met.
      const auto state = std::ranges::find(record.list, target_ ? target_->id : 0, &p_fetch::id);
      const int status = state == record.list.end() ? int{Opening::notMet} : state->status;
      button_->setString(status == Opening::claimed ? "已领取" : "领取奖励");
      button_->setGreyEffect(status != Opening::claimable);
    }));
    showToday();
  }

 private:
  // Rebuilds what depends on the day: digits, rewards and countdown. It runs on opening and again
  // after each countdown, and has to cope with an empty list, since this window opens without the
  // check that guards the other one.
  void showToday() {
    const int day = std::max(1, OpenServerActModel::getServerOpenDays());
    const auto targets = spending().getCurrentDayConsumeConfig();
    target_ = targets.empty() ? nullptr : targets.front();
    replace(
        amount_,
        Opening::newBigDigits(target_ ? target_->condition : "0", "number/opensever_consume.png", {22, 32}),
        "amount");
    replace(rewards_, target_ ? Opening::createAwardInfo(*target_, {.masked = true}) : nullptr, "rewards");
    // `day` is the day this countdown began with. With a last day of 7, day 6 schedules another
    // round one second after the end and day 7 does not. A `getMaxDay` of 0 or less counts as 7.
    const auto nextDay = [this, day] {
      if (day < (spending().getMaxDay() > 0 ? spending().getMaxDay() : 7)) after(1, [this] { showToday(); });
    };
    ui::countDownTo(
        *time_, GameUtil::daysConvertToEndSec(),
        {"仅限今日!剩余时间：",
         [](int left) { return left > 0 ? GameUtil::getFormatTimes2(left) : "已结束"; }, nextDay});
    OpenServerActController::requestInfo(CONSUME);
  }

  const OpenServerActivityRow* target_ = nullptr;
  Ref<Label> time_;
  Ref<> amount_, rewards_;
  Ref<ui::Button> button_;
};

struct ConsumeGiftFeature : Feature {
  void init() override {
    const auto hasTargets = [](const OpenClose&) {
      if (!spending().getCurrentDayConsumeConfig().empty()) return true;
      // The comma operator shows the tip first and then yields false, which refuses the opening.
      return ui::showTip("没有该天数的开服消费有礼配置"), false;
    };
    window<ConsumeGiftView>(EventType::OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW,
                            {.sheets = {"allPlist/consumegift.plist"}, .mayOpen = hasTargets});
    window<OpenServerConsumeView>(EventType::OPEN_CLOSE_OPEN_SERVER_CONSUME_PAGE,
                                  {.sheets = {"allPlist/consumegift.plist"}, .dormant = true});
    hold(MainIcons::add("consumegift", {.isNotice = [] { return spending().getConsumeRedNotice(); },
                                        .getEndTime = [] { return spending().getConsumeDownTime(); }}));
  }
};
const FeatureOf<ConsumeGiftFeature> consumeGifts{"openServerAct"};

}  // namespace
