/*
 * Shows how an escort ended and lets the player claim a success once or doubled. A failure goes
 * straight to the confirm button, while a success first offers the claim buttons, which send a
 * request and then wait. The server's answer arrives through the model's fetched signal, and it
 * either closes the window or swaps the claim buttons for the confirm button. Whether
 * claimWidgets_ is empty tells the methods if a claim is still open.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/price.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/activities/yasong/yasong_views.h"
#include "gamecore/stores/role_events.h"

namespace {

constexpr int kEscortNpc = 10000225, kEscortPrivilege = 6;
enum ClaimType : std::uint8_t { singleClaim = 1, doubleClaim };

/// False without a connection.
bool requestReward(ClaimType type) { return ProtoManager::send(m_escort_prisoner_fetch_tos{type}); }

bool mayClaimDouble() { return myRole.super_vip_level >= YasongModel::getDoubleVip(); }

}  // namespace

YasongRewardView::YasongRewardView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::small, .size = {360, 290}}) {
  form_.centred("rewards", ui::new9Spr("#common/panel0_2.png", {320, 126}));
  rewards_ = form_.centred("rewards", ui::newHtmlLabel("", {.lineGap = 10}));
  // Has to follow the creation of the rewards label, which reopen() fills.
  reopen(how);

  keep(YasongModel::getInstance().fetched.listen([this](int type) {
    // An answer with no claim open is ignored. Otherwise a player who is leaving gets the window
    // closed, and one who stays sees the amounts, doubled for a double claim, and the confirm
    // button.
    if (claimWidgets_.empty()) return;
    if (closing_) return BasePanel::onCloseClickedHandler();
    if (type == doubleClaim) showRewards(2);
    createOkBtn();
  }));
}

void YasongRewardView::reopen(const OpenClose& how) {
  const YasongOutcome* outcome = how.get<YasongOutcome>();
  if (!outcome) return;
  outcome_ = *outcome;
  setTitleLabel2(outcome_.issucc ? "押送成功" : "押送失败", 24,
                 outcome_.issucc ? ui::color::yellow : ui::color::red);
  showRewards(1);
  removeBtns();
  outcome_.issucc ? createClaimBtns() : createOkBtn();
}

void YasongRewardView::removeBtns() {
  // The list is emptied before its widgets are removed, so the claim counts as settled from here
  // on.
  for (const Ref<>& widget : std::exchange(claimWidgets_, {})) ui::removeSelf(widget);
  ui::removeSelf(okBtn_);
}

// The factor multiplies each amount, so 50 with factor 2 reads 100. A monster that the table lacks
// leaves the text unchanged.
void YasongRewardView::showRewards(int factor) {
  const YasongRow* row = gameconfig::yasongByMonster[outcome_.monsterid];
  if (!row) return;
  Markup lines;
  const auto add = [&](std::string_view name, std::int64_t amount) {
    if (!lines.empty()) lines += "<br/>"_markup;
    lines += Markup(name) + "：" + HtmlUtil::font(amount * factor, ui::color::green, 20);
  };
  // A success pays items and a failure experience and bound silver; prestige is added in both
  // cases.
  if (outcome_.issucc) {
    for (const gameconfig::Reward& reward : YasongModel::getRewards(*row))
      add(GameUtil::getItemName(reward.item), reward.num);
  } else {
    add("经验", row->fail_gift_exp);
    add("绑金", row->fail_gift_silver);
  }
  add("声望", outcome_.issucc ? row->succ_gift_shengwang : row->fail_gift_shengwang);
  rewards_->setString(lines);
}

void YasongRewardView::createClaimBtns() {
  const auto single = form_.centred("singleBtn", ui::newBlueButton("单倍领取"));
  const auto twice = form_.centred("doubleBtn", ui::newRed2Button("双倍领取"));
  const auto price = form_.centred("price", ui::newLabel("", {.size = 16, .color = ui::color::yellow}));
  // Shows the price to those who may claim double and the required VIP level to others. It runs
  // again when the level changes, so the line is right after an upgrade made with the window open.
  const auto showPrice = [price] {
    price->setString(mayClaimDouble() ? fmt::format("{}绑元", YasongModel::getDoubleCost())
                                      : fmt::format("VIP{}可领取", YasongModel::getDoubleVip()));
  };
  showPrice();
  price->keep(EventType::ROLE_SUPER_VIP_LEVEL_CHANGE.listen(showPrice));
  GameUtil::addLingQuEffToBtn(*twice);
  single->onClick([] { requestReward(singleClaim); });
  twice->onClick([this] { claimDouble(); });
  claimWidgets_ = {single, twice, price};
}

void YasongRewardView::createOkBtn() {
  removeBtns();
  // Read once, so that the caption and the action of the button agree even if the counters change
  // later.
  const bool again = YasongModel::getInstance().hasEscortsLeft();
  const auto okBtn = form_.centred("okBtn", ui::newBlueButton(again ? "再来一次" : "确 定"));
  okBtn->onClick([this, again] {
    // The timer captures nothing of the view, because the window is closed right after it is set.
    if (again) TimerManager::addTimeOut([] { GameUtil::carryToNpcAndOpen(kEscortNpc); }, 0.2);
    BasePanel::onCloseClickedHandler();
  });
  // A success whose reward was taken needn't stand in the way on the next map.
  if (outcome_.issucc)
    okBtn->keep(EventType::CHANGED_MAP_A.listen([this] { BasePanel::onCloseClickedHandler(); }));
  okBtn_ = okBtn;
}

void YasongRewardView::claimDouble() {
  const Price price = {.amount = YasongModel::getDoubleCost()};
  // The VIP level is checked first, then the means to pay, and the request goes out only once the
  // price is confirmed.
  if (!mayClaimDouble()) {
    ui::showTip(fmt::format("VIP{}才可双倍领取", YasongModel::getDoubleVip()));
    ui::createVipFuncAlertView(ui::VipFunction::doubleReward, kEscortPrivilege);
  } else if (!price.isPayable()) {
    ui::createVipAlertView();
  } else {
    ui::createPriceTip(*this, price, [] { requestReward(doubleClaim); });
  }
}

void YasongRewardView::onCloseClickedHandler() {
  // The window stays until the answer has come. Whoever has claimed and wants to go all the same may, since
  // the server may have refused: the reward can have arrived by itself while the line was lost.
  if (claimWidgets_.empty() || closing_) return BasePanel::onCloseClickedHandler();
  // closing_ becomes true only if the request was sent. Without a connection it stays false, and
  // the next attempt to close asks again.
  ui::confirm(
      *this, "是否领取单倍奖励！", [this] { closing_ = requestReward(singleClaim); }, "yasong_single");
}
