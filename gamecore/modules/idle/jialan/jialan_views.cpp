// The temple's two NPCs: the gate, and the envoy who takes the tokens.
#include "gamecore/common/feature.h"
#include "gamecore/common/money.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/idle/jialan/jialan_events.h"
#include "gamecore/modules/idle/jialan/jialan_model.h"
#include "gamecore/proto/activity_jialan.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

namespace {

// Builds the two windows of the temple activity on a common base, which takes the title from the
// activity's table row and places widgets by their keys in a named form. The entry window checks
// level and waiting time before it asks the server to join. The envoy's window follows the token
// count in the bag and sends exchange requests, whose answer is handled by the temple's
// controller.
class TempleWindow : public ui::BasePanel {
 protected:
  explicit TempleWindow(std::string_view view)
      : BasePanel({.style = ui::PanelStyle::small, .size = {440, 574}, .title = activity().actName}),
        form_(*this, view) {}

  // Static, because the constructor needs the row for the title before the base panel exists.
  static const ActivityRow& activity() { return gameconfig::activity.at(JiaLanModel::activityId); }
  template <class Widget>
  Ref<Widget> put(Own<Widget> widget, std::string_view key, const At& place = anchored(0, 0.5f)) {
    return form_.add(key, std::move(widget), place);
  }
  void heading(const char* text, std::string_view key) {
    put(ui::newLabel(text, {.color = ui::color::orange4}), key);
  }

  ui::Form form_;
};

class JiaLanEntryView : public TempleWindow {
 public:
  JiaLanEntryView() : TempleWindow("JiaLanEntryView") {
    const ActivityModel& schedule = ActivityModel::getInstance();
    // The hours are green while the activity is open and red otherwise.
    const Color hours = schedule.getOpenById(JiaLanModel::activityId) ? ui::color::green : ui::color::red;
    const NpcBaseVoRow* gate = gameconfig::npcBaseVo[activity().npcId];
    heading("活动时间：", "timeTitle");
    put(ui::newLabel("活动将于开服11天，每周一到周五开放", {.size = 18, .color = ui::color::grey}), "days");
    put(ui::newHtmlLabel(
            "活动时间：" +
                HtmlUtil::font(fmt::format("{}-{}", activity().startTime, activity().endTime), hours, 18) +
                "(挑战BOSS)",
            {.size = 18}),
        "hours");
    heading("活动规则：", "rulesTitle");
    // The rules are the text of the activity's NPC. Without a row for him the area stays empty.
    put(ui::newScrollview(
            ui::Dir::VER,
            ui::newHtmlLabel(Markup::of(std::string(gate ? gate->content : "")), {.width = 384, .size = 18}),
            {384, 250}),
        "rules", anchored(0, 0));

    const auto button = put(ui::newRed2Button("进入活动"), "enterBtn", anchored(0.5f, 0.5f));
    // The level is compared at the click, so one gained while the window is open counts.
    button->onClick([] {
      if (myRole.level < activity().level)
        return ui::showTip(fillText("等级不足，%d级才可参加", activity().level));
      ActivityController::m_activity_join_tos(JiaLanModel::activityId);
    });
    // Thirty seconds must pass after the last joining. If that was at 1000 and it is now 1010,
    // mayReturn is 1030 and the button stays hidden for 20 seconds.
    const std::int64_t mayReturn = schedule.getLastJoinTime(JiaLanModel::activityId) + 30;
    // The usual case ends here with the button visible. Widgets added below this line would appear
    // during the wait only.
    if (mayReturn <= GameGlobal.serverTime) return;
    button->setVisible(false);
    // Uses the button's own key, so the countdown stands exactly where the button will return.
    const auto wait =
        put(ui::newLabel("", {.size = 18, .color = ui::color::red}), "enterBtn", anchored(0.5f, 0.5f));
    ui::countDownTo(*wait, mayReturn,
                    {"稍后", [](int left) { return fmt::format("{}秒可进入", left); },
                     [=] {
                       wait->setVisible(false);
                       button->setVisible(true);
                     }});
  }
};

class JiaLanNpcView : public TempleWindow {
 public:
  JiaLanNpcView() : TempleWindow("JiaLanNpcView") {
    heading("活动描述", "aboutTitle");
    put(ui::newHtmlLabel("击杀珈蓝神殿怪物可获得令牌,收集足够令牌<br/>即可换取丰厚奖励"_markup,
                         {.size = 18, .color = ui::color::grey}),
        "about");
    heading("兑换奖励", "exchangeTitle");
    // Both labels stay empty until showTokens() runs at the end of the constructor.
    held_ = put(ui::newHtmlLabel(""), "held");
    stones_ = put(ui::newHtmlLabel(""), "stones");
    put(ui::new9Spr("ui/filter.png", {384, 4}), "line");
    put(ui::newLabel("活动结束珈蓝令牌将清零", {.size = 18, .color = ui::color::red}), "notice",
        anchored(0.5f, 0.5f));
    // Offers are stacked from this place in steps of 62. The place moves on only when an offer is
    // added: if consume_gold2 is 0, the fourfold offer takes the second slot and leaves no gap.
    // The single exchange has price 0 and is added regardless.
    Vec2 place = form_["lowestOffer"];
    for (const auto& [multiple, price] :
         {std::pair{1, 0}, {2, config_.consume_gold2}, {4, config_.consume_gold4}})
      if (multiple == 1 || price > 0) addOffer(multiple, price, std::exchange(place, place + Vec2{0, 62}));
    keep(tokens_->changed.listen([this] { showTokens(); }));
    showTokens();
  }

 private:
  void addOffer(int multiple, int price, Vec2 place) {
    if (price == 0)
      ui::addChild(*this, ui::newLabel("免费领取", {.size = 18, .color = ui::color::orange4}),
                   at(place).anchor(0, 0.5f));
    else
      ui::addChild(*this, ui::newMoneyLabel(Money::gold, price), at(place));
    ui::addChild(*this, ui::newBlueButton(fmt::format("{}倍兑换", multiple)), at(place + Vec2{230, 0}))
        ->onClick([this, multiple] {
          // The count is read at the click, so the request names all the tokens held at that
          // moment, not those held when the window opened.
          ProtoManager::send(m_activity_jialan_rewark_tos{static_cast<std::int32_t>(tokens_->num),
                                                          static_cast<std::uint8_t>(multiple)});
        });
  }

  // The second number in items is the stones for one token: with {5001, 3} and 4 tokens the window
  // shows 12. Fewer than two numbers give 0, in red. The amount is that of the single exchange,
  // and the multiples are not counted in.
  void showTokens() {
    const auto rate = gameconfig::numbers(config_.items);
    const auto held = static_cast<std::int64_t>(tokens_->num),
               stones = held * (rate.size() > 1 ? rate[1] : 0);
    const Color color = stones > 0 ? ui::color::green : ui::color::red;
    held_->setString("所持令牌：" + HtmlUtil::font(held, color, 20));
    stones_->setString("可获注灵石：" + HtmlUtil::font(stones, color, 20));
  }

  // Must stay declared before tokens_, whose initializer reads token_id from it.
  const ActivityJialanRewardRow& config_ = JiaLanModel::getConfig();
  const GoodsPtr tokens_ = BagModel::getInstance().getKindOfGoodsModelByTypeid(config_.token_id);
  Ref<ui::HtmlLabel> held_, stones_;
};

struct TempleWindowsFeature : Feature {
  void init() override {
    // The temple's controller closes this window through the same event on arrival.
    window<JiaLanEntryView>(EventType::OPEN_CLOSE_JIA_LAN_ENTER_VIEW);
    window<JiaLanNpcView>(EventType::OPEN_CLOSE_JIA_LAN_NPC_VIEW);
  }
};
const FeatureOf<TempleWindowsFeature> templeWindows{"jialan"};

}  // namespace
