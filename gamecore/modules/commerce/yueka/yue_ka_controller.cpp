// The month cards: their records, and the reminder when a card enters its last day.
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/commerce/yueka/yue_ka_events.h"
#include "gamecore/modules/commerce/yueka/yue_ka_views.h"
#include "gamecore/proto/tequan_vip.h"
#include "gamecore/proto/yuanbao_yueka.h"

namespace {

// The reminder that a card is about to end. It is built anew for each showing, with the name that
// fits the card's type.
class YueKaEndTipView : public ui::BasePanel {
 public:
  explicit YueKaEndTipView(const MonthCard& card)
      : BasePanel({.style = ui::PanelStyle::plain,
                   .size = {490, 171},
                   .bgImg = "#common/panel_bg.png",
                   .closeButton = false}) {
    const ui::Form form(*this, "YueKaEndTipView");
    ui::closeOnTouchOutside(*this);
    setTitleLabel2("到期提示", 20);
    const std::string text = fillText("您的%s即将结束，继续使用记得前往续时哦！",
                                      card.type == MonthCard::zhiZun ? "至尊特权" : "元宝月卡");
    form.add("text", ui::newLabel(text, {.size = 18}));
    // The tab is copied when the button is made, so the click does not go back to the card.
    // Recharge is opened before this window closes itself.
    form.add("goBtn", ui::newYellowButton("前 往"))->onClick([this, tab = card.tab()] {
      OfferWidgets::openRecharge(tab);
      onCloseClickedHandler();
    });
  }
};

// Both cards run through the same follow template and differ only in their messages and in the
// card object of the model.
struct YueKaController : Feature {
  void init() override {
    follow<m_tequan_vip_info_toc, m_tequan_vip_reward_toc>(YueKaModel::getInstance().zhiZun);
    follow<m_yuanbao_yueka_info_toc, m_yuanbao_yueka_reward_toc>(YueKaModel::getInstance().yuanBao);
    window<ZhiZunYueKaView>(EventType::OPEN_CLOSE_ZHIZUN_YUEKA_VIEW, {.sheets = {"allPlist/yueka.plist"}});
    window<YuanBaoYueKaView>(EventType::OPEN_CLOSE_YUANBAO_YUEKA_VIEW, {.sheets = {"allPlist/yueka.plist"}});
  }

  // Info brings the end time and the reward status. Claimed only confirms that the reward was
  // taken, so its content is ignored and the status is set here. The callbacks keep a reference to
  // the card, which must therefore outlive them.
  template <class Info, class Claimed>
  void follow(MonthCard& card) {
    on<Info>([&card](const Info& info) { card.update(info.end_time, info.reward_status); });
    on<Claimed>([&card](const Claimed&) { card.setRewardStatus(MonthCard::taken); });
    // The check runs every second because a card enters its last day by the passing of time,
    // without a message. takeEndTip clears its own flag, so later ticks do not queue the reminder
    // again.
    hold(TimerManager::every(1, [&card] {
      if (!card.takeEndTip()) return;
      // The name of the message type serves as the key, which gives the two cards different keys.
      ui::showWhenFree(typeid(Info).name(), [&card] { PanelManager::pushView(make<YueKaEndTipView>(card)); },
                       {.urgency = ui::Urgency::offer});
    }));
  }
};
const FeatureOf<YueKaController> registered{"yueka"};

}  // namespace
