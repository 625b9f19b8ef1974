// What the stages yielded while the player was away. Closing the window claims it too.
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/popups.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

namespace {

constexpr const char* kGainColor = "#e0a058";

// Asked afresh at each use, so a card that becomes active while the window is open counts at once
// for the claim and the buttons.
bool hasMonthCard() { return myRole.yueka_vip > 0; }

// Both the button and the closing of the window end here. The request carries 2 with a month card
// and 1 without. Once the reward is marked as claimed, nothing is sent.
void onFetchRewardTos() {
  if (!GuaJiSystemModel::getInstance().offLineRewardClaimed)
    ProtoManager::send(m_auto_hang_reward_fetch_tos{static_cast<std::uint8_t>(hasMonthCard() ? 2 : 1)});
}

class OffLineGuaJiRewardView : public ui::BaseLayer {
 public:
  OffLineGuaJiRewardView() : BaseLayer(ui::Touches::swallowed, {500, 560}) {
    ui::addDimming(*this);
    ui::closeOnTouchOutside(*this);
    ui::addBackground(*this, "#common/panel.png");
    put(ui::newSpr("#guaji/bg.png"), "picture");
    put(ui::newLabel("离线挂机收益", {.size = 26, .stroke = true}), "title");
    put(ui::newLabel("最多累计8小时离线收益", {.color = ui::color::orange4}), "limit");
    put(ui::newLabel("离线超过8小时后，不再获得挂机收益", {.color = ui::color::grey}), "limit2");
    put(ui::newLabel("点击任意位置关闭", {.size = 16, .color = ui::color::green}), "closeHint");
    fetch_ = put(ui::newRed2Button("单倍领取"), "fetchBtn");
    card_ = put(ui::newBlueButton("月卡加成"), "cardBtn");
    cardHint_ = put(ui::newLabel("月卡额外+100%收益", {.size = 16, .color = ui::color::red}), "cardHint");
    card_->redPoint().show(true);
    card_->onClick(openMonthCard);
    fetch_->onClick([this] { onFetchOnClick(); });
    figures_ = addChild(ui::newNode());
    // Only the buttons need to follow the card. The figures show the yield with and without it
    // side by side, so they stay valid.
    listen(EventType::ROLE_YUEKA_VIP_LEVEL_CHANGE, [this] { updateFetchBtn(); });
    updateFetchBtn();
    reopen({});
  }

  // Fills in the figures for a new window and renews them in one already open. Only figures_ is
  // rebuilt; the buttons, and whether the card was already offered, remain.
  void reopen(const OpenClose&) {
    const auto& reward = GuaJiSystemModel::getInstance().getOffLineReward();
    figures_->removeAllChildren();
    ui::addChild(
        figures_,
        ui::newLabel(fillText("离线时间: %s", GameUtil::getFormatTimes2(std::max(0, reward.offline_times))),
                     {.color = ui::color::red}),
        at(form_["time"]).anchor(0.5f, 0.5f));
    addColumn("normal", ui::color::white,
              {{"#common/bsilver.png", "绑金", reward.money},
               {"#common/gk_exp.png", "经验", reward.exp},
               {"#common/title_1.png", "装备", reward.equips_num, " 件"},
               {"icon/goods/1110041.png", "强化石", reward.item1_num, " 个"},
               {"icon/goods/25116001.png", "注灵石", reward.item2_num, " 个"}});
    addColumn("withCard", ui::color::green,
              {{"#common/bsilver.png", "绑金", reward.yueka_money},
               {"#common/gk_exp.png", "经验", reward.yueka_exp}});
  }

 private:
  struct Gain {
    const char *icon, *word;
    int amount;
    const char* unit = "";
  };

  template <class Widget>
  Ref<Widget> put(Own<Widget> widget, std::string_view key) {
    return form_.centred(key, std::move(widget));
  }

  static void openMonthCard() {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = 4});
  }

  void addColumn(std::string_view key, Color color, std::initializer_list<Gain> gains) {
    // The place is a copy of the form's entry and moves down by 40 for each gain: from a height of
    // 300 the lines stand at 300, 260, 220. Gains of zero keep their line.
    for (Vec2 place = form_[key]; const Gain& gain : gains) {
      ui::addChild(figures_, ui::newSpr("#guaji/icon.png"), at(place));
      const auto icon = ui::addChild(figures_, ui::newSpr(gain.icon), at(place));
      // Brings icons of different sizes to a width of 28; one 56 wide is halved.
      icon->setScale(28 / icon->getContentSize().width);
      const Markup line = HtmlUtil::font(gain.word, kGainColor, 20) +
                          fmt::format(" {}{}", StringUtil::formatNum(gain.amount), gain.unit);
      ui::addChild(figures_, ui::newHtmlLabel(line, {.color = color}),
                   at(place + Vec2{26, 0}).anchor(0, 0.5f));
      place.y -= 40;
    }
  }

  // With a card the offer disappears, and the claim button takes the place meant for it alone and
  // gains the red point. Without one the red point is on the card button, set in the constructor.
  void updateFetchBtn() {
    card_->setVisible(!hasMonthCard());
    cardHint_->setVisible(!hasMonthCard());
    fetch_->setString(hasMonthCard() ? "领取收益" : "单倍领取");
    fetch_->setPosition(form_[hasMonthCard() ? "fetchAlone" : "fetchBtn"]);
    fetch_->redPoint().show(hasMonthCard());
  }

  void onFetchOnClick() {
    // Without a card the first click only offers one, and the second claims the single yield. With
    // a card the first test already succeeds, so isShowTip is left as it is.
    if (hasMonthCard() || std::exchange(isShowTip, true)) return onFetchRewardTos();
    ui::createAlertView(*this, {.desc = "开通月卡可获得" + HtmlUtil::font("110%", "#0edb34", 18) +
                                        "收益,<br/>是否前往开通?"_markup,
                                .btns = {{"取消"}, {"确定", openMonthCard}}});
  }

  ui::Form form_{*this, "OffLineGuaJiRewardView"};
  bool isShowTip = false;
  Ref<ui::Button> fetch_, card_;
  Ref<> cardHint_, figures_;
};

// Runs when the claim is answered. The answer's own contents are not used: the amounts come from
// the model, where the earlier push put them.
void announceOfflineReward() {
  GuaJiSystemModel& model = GuaJiSystemModel::getInstance();
  const auto& reward = model.getOffLineReward();
  const Markup money = HtmlUtil::font(
      fmt::format("绑金{}", hasMonthCard() ? reward.yueka_money : reward.money), kGainColor, 20);
  ui::showTip((hasMonthCard() ? "额外获得" : "获得") + money);
  // Starting from 0.0 makes the whole sum a double, so two large amounts cannot overflow an int:
  // 2000000000 twice gives 4000000000. With no experience there is no animation.
  if (const double exp = 0.0 + reward.exp + reward.yueka_exp; exp > 0)
    Dispatcher::dispatchEvent(EventType::EXP_ADD_ANI_EFF, {.num = exp});
  // Must be set before the window is closed: closing runs onFetchRewardTos, which would otherwise
  // send a second claim.
  model.offLineRewardClaimed = true;
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW, {.tag = OpenClose::close});
}

struct OfflineRewardFeature : Feature {
  void init() override {
    window<OffLineGuaJiRewardView>(
        EventType::OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW,
        {.sheets = {"allPlist/guaji.plist"}, .onClosed = [](const OpenClose&) { onFetchRewardTos(); }});
    on<m_auto_hang_reward_info_toc>([](const auto& push) {
      // The reward is stored before the window is asked for, because the window reads its figures
      // from the model.
      GuaJiSystemModel::getInstance().setOffLineReward(push);
      ui::openWhenFree(EventType::OPEN_CLOSE_GUAJI_OFFLINE_REWARD_VIEW);
    });
    on<m_auto_hang_reward_fetch_toc>([](const auto&) { announceOfflineReward(); });
  }
};
const FeatureOf<OfflineRewardFeature> offlineReward{"guajiSystem"};

}  // namespace
