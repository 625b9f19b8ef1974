// The page of the reward hall that pays for the time spent online.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/online_reward.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/modules/welfare/onlineLibao/online_libao_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_model.h"
#include "gamecore/modules/welfare/welfare_rewards.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_bar.h"

namespace {

// Both the text link and the help button open the rule text under this number, so they can't show
// different rules.
constexpr int kRules = 141;

// Callers get a reference into the model, so each call reads what the last reply stored; nothing
// here keeps a copy of it.
const m_online_reward_info_toc& info() { return OnlineRewardModel::getInstance().info(); }

// Joins the goods of the five reward columns into one list, in column order. A column that yields
// no goods adds nothing, so the size of the result is the number of goods and not of columns.
std::vector<GoodsPtr> giftsOf(const OnlineRewardRow& row) {
  std::vector<GoodsPtr> gifts;
  for (const auto cell :
       {row.rewardItem1, row.rewardItem2, row.rewardItem3, row.rewardItem4, row.rewardItem5})
    std::ranges::move(Welfare::goodsOfPairs(cell), std::back_inserter(gifts));
  return gifts;
}

// Draws from OnlineRewardModel and never changes it. A claim goes out as an event; the new state
// comes back through the model's online_reward signal, which runs refresh(). Between replies a
// timer of one second moves the clock and, through ticked_, the bars of the rows.
class OnlineLibaoView : public HallPage {
 public:
  explicit OnlineLibaoView(const OpenClose& how) : HallPage(how) {
    using Part = ui::MultiLabel::Part;
    // The key picks the place in the form; the returned reference is kept just for the nodes that
    // change later.
    const auto add = [this](auto node, const char* key) { return form_.left(key, std::move(node)); };
    add(ui::newSpr("#rewardSquare/onlineBg.png"), "header");
    today_ = add(ui::newMultiLabel({.size = 24, .color = ui::color::white2, .stroke = true},
                                   Part{"你今天已经在线："}, Part{"", ui::color::green}),
                 "today");
    add(ui::newHtmlLabel("区服越老越值钱：" +
                         HtmlUtil::font("每周在线时间兑换绑定元宝", ui::color::green, 20)),
        "weekly");
    add(ui::newLabel("上周累计绑元："), "lastCaption");
    add(ui::newLabel("本周累计绑元："), "thisCaption");
    lastWeek_ = add(ui::newLabelAtlas(0, "number/onlinelibao.png", {14, 20}), "lastWeek");
    thisWeek_ = add(ui::newLabelAtlas(0, "number/onlinelibao.png", {14, 20}), "thisWeek");
    add(make<ui::LblBtnLineView>(
            "奖励说明", [] { ui::showRuleDesc(kRules); }, ui::LineButtonOptions{.color = ui::color::white2}),
        "rules");
    add(ui::newWenHaoButton(), "helpBtn")->onClick([] { ui::showRuleDesc(kRules); });
    AnimationManager::showEffect("renwujiantou", "renwujiantou", *this, form_["arrow"])->setRotation(-90);
    weeklyBtn_ = form_.add("weeklyBtn", ui::newRed2Button("领取奖励"));
    add(ui::new9Spr("ui/filter.png", {860, 4}), "line");
    // The table view counts its rows from 1, the list from 0: row 1 shows daily_list[0]. Before
    // the first reply the list is empty and refresh() asks for no rows.
    list_ = form_.add(
        "list",
        ui::newSimpleTableview({.view = {860, 350}, .cell = {860, 104}, .fill = [this](Node& row, int index) {
                                  fill(row, info().daily_list[index - 1]);
                                }}));

    // The weekly reward isn't a row of the list, so its claim carries the fixed id 1. The type
    // tells it apart from a daily gift with the same id.
    weeklyBtn_->onClick([] {
      Dispatcher::dispatchEvent(EventType::REQUEST_FETCH_ONLINE_REWARD, {OnlineRewardClaim::weekly, 1});
    });
    // Listening comes before the request, so the reply finds a listener. The refresh() in between
    // shows what the model already holds, and the page isn't blank while the reply is on its way.
    keep(OnlineRewardModel::getInstance().online_reward.listen([this] { refresh(); }));
    refresh();
    Dispatcher::dispatchEvent(EventType::REQUEST_ONLINEREWARD);
  }

 private:
  // Takes over the whole state of the model: the weekly button and its totals, the clock, then the
  // rows. It runs again after each reply, so it must replace what the former run set up, the timer
  // included.
  void refresh() {
    const int weekly = info().weekly_reward_status;
    const bool ready = weekly == OnlineRewardModel::claimable;
    // Claimed has a caption of its own. Not reached and claimable share the other one, and the
    // grey state and the red mark tell those two apart.
    weeklyBtn_->setString(weekly == OnlineRewardModel::claimed ? "已领取" : "领取奖励");
    weeklyBtn_->setGrey(!ready);
    GameUtil::setRedEffOnBtn(*weeklyBtn_, ready);
    lastWeek_->setString(std::to_string(std::max(0, info().last_weekly_reward)));
    thisWeek_->setString(std::to_string(std::max(0, info().cur_weekly_reward)));

    // The clock is worked out from a fixed start, not by adding one per tick, so a late tick loses
    // no time. With daily_time 3725 at server time 10000, since is 6275; a tick at 10003 gives
    // 3728.
    seconds_ = info().daily_time;
    // The former timer has to go first. Otherwise each reply would leave one more timer running,
    // with an older start, and they would write seconds_ in turn.
    stopTimer(counter_);
    counter_ = every(1, [this, since = GameGlobal.serverTime - seconds_] {
      seconds_ = static_cast<int>(GameGlobal.serverTime - since);
      showTime();
    });
    showTime();
    // The rows are filled after seconds_ is set, because fill() draws each bar from it at once.
    list_->flushView(info().daily_list.size());
  }

  // Splits the seconds for the caption, so 3725 reads as 1 hour, 2 minutes, 5 seconds, and then
  // tells the rows. seconds_ must be up to date before the call, since the listeners read it too.
  void showTime() {
    today_->setString(fmt::format("{}时{}分{}秒", seconds_ / 3600, seconds_ / 60 % 60, seconds_ % 60));
    ticked_.emit();
  }

  // The lookup by reward_id relies on the model, which builds its records from the rows of this
  // same table.
  void fill(Node& row, const p_online_reward& record) {
    const OnlineRewardRow& gift = gameconfig::onlineReward.at(record.reward_id);
    ui::addBackground(row, "#rewardSquare/itemBg.png", 2);
    const auto gifts = giftsOf(gift);
    // Five or more goods get a fixed width of 352; up to four pass 0.
    ui::addChild(row, newRewardRow(gifts, {.width = gifts.size() > 4 ? 352.0f : 0}),
                 at(18, 52).anchor(0, 0.5f));

    const auto bar = ui::addChild(
        row,
        ui::newValueBar({.bar = "#rewardSquare/onlineBar.png", .track = "#rewardSquare/onlineBarbg.png"}),
        at(530, 52));
    // The table gives minutes and the clock runs in seconds. A gift of 30 minutes needs 1800:
    // after 1500 seconds the bar stands at 1500 of 1800 and the text shows the 300 that are left.
    const auto showProgress = [this, bar, needed = gift.onlineMinute * 60] {
      bar->setValue(static_cast<double>(seconds_), needed);
      bar->setString(GameUtil::getFormatTimes2(needed - seconds_));
    };
    showProgress();
    // The row keeps this subscription, not the page, because the callback writes to the bar of
    // this very row.
    row.keep(ticked_.listen(showProgress));

    const Vec2 place = {770, 52};
    // Only a claimable gift gets a button. The others get a picture in the same place, and the
    // early return leaves out the button.
    if (record.status != OnlineRewardModel::claimable) {
      const bool claimed = record.status == OnlineRewardModel::claimed;
      ui::addChild(row, ui::newSpr(claimed ? "#common/statu_get.png" : "#common/statu_no.png"), at(place));
      return;
    }
    const auto claim = ui::addChild(row, ui::newBlueButton("领取奖励"), at(place));
    GameUtil::addLightEffToBtn(*claim);
    // Captures the id by value, so the click doesn't depend on a record that the next reply
    // replaces.
    claim->onClick([id = gift.rewardID] {
      Dispatcher::dispatchEvent(EventType::REQUEST_FETCH_ONLINE_REWARD, {OnlineRewardClaim::daily, id});
    });
  }

  ui::Form form_{*this, "OnlineLibaoView"};
  Ref<ui::MultiLabel> today_;
  Ref<engine::AtlasLabel> lastWeek_, thisWeek_;
  Ref<ui::Button> weeklyBtn_;
  Ref<ui::TableView> list_;
  std::int64_t seconds_ = 0;  // the server's count, and one for each second since
  // What every() returned, needed to stop that timer again.
  int counter_ = 0;
  // Sent by showTime() after seconds_ has changed; each filled row listens to it.
  Signal<> ticked_;
};

struct OnlineLibaoController : Feature {
  void init() override {
    window<OnlineLibaoView>(EventType::OPEN_CLOSE_ONLINELIBAO_VIEW,
                            {.sheets = {"allPlist/rewardSquare.plist"}});
  }
};
const FeatureOf<OnlineLibaoController> registered{"onlineLibao"};

}  // namespace
