/*
 * Holds the behaviour shared by the tabs of the rebate window, and the recharge tab itself.
 * ContestTab listens to the model for its own type, shows the time left at once and then every
 * second, and closes the window at the end time. The recharge tab asks for its state as the last
 * step of its construction and builds its rows when the answer arrives. A tier's button claims the
 * reward or, while the tier is not reached, leads to the recharge window.
 */
#include "gamecore/common/common_events.h"
#include "gamecore/common/formats.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_events.h"
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_tabs.h"
#include "gamecore/modules/welfare/welfare_rewards.h"
#include "gamecore/ui/value_line.h"

namespace {

void closeRebateWindow() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CHONGZHIHUIKUI_VIEW, {.tag = OpenClose::close});
}

}  // namespace

// The listener calls showTimeLeft() and refresh(), which are virtual, so the signal must not fire
// until the derived tab has built its widgets.
ContestTab::ContestTab(Model::Type type, std::string_view view)
    : BaseLayer(ui::Touches::ignored, {1120, 520}), type_(type), form_(*this, view) {
  keep(Model::getInstance().changed.listen([this](Model::Type changed) {
    // One signal serves all types, and a change of the neighbouring tab's contest must not mark
    // this one as told.
    if (changed != type_) return;
    told_ = true;
    showTimeLeft(contest().endTime - GameGlobal.serverTime);
    refresh();
  }));
  every(1, [this] {
    // Before the first answer contest() has the end time 0, which would count as over and close
    // the window on the first tick.
    if (!told_) return;
    showTimeLeft(contest().endTime - GameGlobal.serverTime);
    if (contest().endTime <= GameGlobal.serverTime) closeRebateWindow();
  });
}

Markup ContestTab::rules() const {
  // The rules come from the table, out of the row with the lowest serial number, so a tab can show
  // them before the server answers. Without rows the text is empty.
  const auto rows = Model::rowsOf(type_);
  return rows.empty() ? Markup() : Markup::of(std::string(rows.front()->desc));
}

void ContestTab::leaveFor(WindowEvent& other) {
  Dispatcher::dispatchEvent(other);
  closeRebateWindow();
}

namespace {

class ChongZhiView : public ContestTab {
 public:
  explicit ChongZhiView(Model::Type type) : ContestTab(type, "ChongZhiView") {
    using Part = ui::MultiLabel::Part;
    const bool suit = type == Model::suitRebate;
    add(ui::newSpr(suit ? "#baojilaixi/shangbg.png" : "#baojilaixi/di4.png"), "header");
    add(ui::new9Spr("#baojilaixi/di.png", {1080, 40}), "rulesBg");
    add(ui::newLabel("活动规则：", {.color = ui::color::orange4}), "rulesCaption");
    add(ui::newHtmlLabel(rules(), {.color = {255, 255, 255}}), "rules");
    add(ui::newSpr("#baojilaixi/timeimg.png"), "timeBg");
    time_ = add(ui::newValueLine("活动倒计时：", "", ui::color::green, 22), "time");
    if (suit) {
      add(ui::newSpr("#baojilaixi/timeimg.png"), "todayBg");
      // Only the suit rebate has this line. For the hammer today_ stays null, which refresh()
      // checks.
      today_ =
          add(ui::newMultiLabel({.size = 22, .value = 2}, Part{"今日已充值:"}, Part{0, ui::color::yellow},
                                Part{.node = ui::newSpr("#common/gold.png")}),
              "today");
      // Each name serves both as the picture's name and as the key in the layout.
      for (const char* heading : {"leijichongzhi", "lingquhuikui", "caozuo"})
        add(ui::newSpr(fmt::format("#baojilaixi/{}.png", heading)), heading, anchored(0.5f, 0.5f));
    }
    // A tier that is not reached keeps a working button: it opens the recharge window and closes
    // this one, where a ready tier sends its id to the server.
    list_ = add(Welfare::newGuidedTierList(
                    {.view = {1120, suit ? 346.0f : 382.0f},
                     .onClaim =
                         [type](int id) {
                           ProtoManager::send(m_competition_pay_get_reward_tos{type, id});
                         },
                     .button = {.notYet = "立即充值",
                                .onNotYet = [] { leaveFor(EventType::OPEN_CLOSE_RECHARGE_VIEW); }},
                     .rowHeight = 108,
                     .rowBg = suit ? "#baojilaixi/di3.png" : "#common/middleBj.png"}),
                "list", anchored(0, 0));
    ProtoManager::send(m_competition_pay_info_tos{type});
  }

 private:
  void refresh() override {
    if (today_) today_->setString(contest().reached);
    std::vector<RewardTier> tiers;
    // Keeps the model's order, so claimable tiers lead, those not reached follow and claimed ones
    // come last.
    for (const Model::Tier& tier : contest().tiers)
      tiers.push_back({.id = tier.row->id,
                       .title = HtmlUtil::image("#baojilaixi/lc_chongzhi2.png") + "<br/>"_markup +
                                HtmlUtil::image("#common/gold.png") +
                                HtmlUtil::font_b(tier.row->condition, ui::color::yellow, 28),
                       .rewards = Model::rewardsOf(*tier.row),
                       .state = tier.state == Model::claimable ? ui::ClaimButton::ready
                                : tier.state == Model::claimed ? ui::ClaimButton::taken
                                                               : ui::ClaimButton::notYet});
    list_->setTiers(std::move(tiers));
  }

  // Seconds are left out of the text, so it changes once a minute though it is set every second.
  void showTimeLeft(std::int64_t seconds) override {
    const auto left = GameUtil::convertTimeFormTSFM(seconds);
    time_->setString(fmt::format("{}天{}时{}分", left.days, left.hours, left.minutes));
  }

  Ref<ui::MultiLabel> time_, today_;
  Ref<RewardTierList> list_;
};

}  // namespace

Own<Node> newChongZhiView(ChongZhiHuiKuiModel::Type type) { return make<ChongZhiView>(type); }
