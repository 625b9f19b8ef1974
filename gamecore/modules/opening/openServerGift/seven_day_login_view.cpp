// Gifts for the first seven days on which a character plays. It takes VIP to claim them.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/vip_alerts.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/seven_login.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/util/strings.h"

namespace {

OpenServerGiftModel& gifts() { return OpenServerGiftModel::getInstance(); }
void requestSevenDays() { ProtoManager::send(m_seven_query_tos{}); }

// Gives the gifts in the order of the columns. A day without a row in the table gives an empty
// list, which callers have to expect.
std::vector<GoodsPtr> giftsOfDay(int day) {
  const SevenLoginRow* row = gameconfig::seven_login[day];
  std::vector<GoodsPtr> goods;
  if (!row) return goods;
  // The first reward is picked by the role's class, the other six are the same for everyone. A
  // cell that yields no item number is skipped, so the result can be shorter than seven.
  for (const auto& [cell, num] : {std::pair{gameconfig::forClass(row->reward1, myRole.category), row->num1},
                                  {row->reward2, row->num2},
                                  {row->reward3, row->num3},
                                  {row->reward4, row->num4},
                                  {row->reward5, row->num5},
                                  {row->reward6, row->num6},
                                  {row->reward7, row->num7}})
    if (const int item = wholeNumber(cell)) goods.push_back(goodsFrom(item, num));
  return goods;
}

// Shows seven days and the gifts of the selected one. All drawing goes through select: a click on
// a day calls it directly, while refresh calls it with the day that it picks from the model's
// state.
class SevenDayLoginView : public Opening::Laid<HallPage> {
 public:
  explicit SevenDayLoginView(const OpenClose& how) : Laid("SevenDayLoginView", how) {
    form_.centred("bg", ui::newSpr("#sevenDayLogin/bg.png"));
    form_.centred("daysBg", ui::new9Spr("#common/middleBj.png", {860, 170}));
    bar_ = form_.centred(
        "bar", ui::newProgress("#sevenDayLogin/probar.png", {.background = "#sevenDayLogin/probj.png"}));
    days_ = addChild(ui::newNode());
    number_ = form_.centred("number", ui::newSpr());
    button_ = form_.centred("claimBtn", ui::newRed2Button());

    button_->onClick([this] {
      // Without VIP the click ends in the alert and nothing is sent.
      if (myRole.super_vip_level < 1)
        return void(ui::createBecomeVipAlertView(*this, "充值任意金额成为VIP，即可领取奖励哦！"));
      ProtoManager::send(m_seven_fetch_tos{selected_});
    });
    // The page first draws what the model already holds and then asks the server. The signal comes
    // only if the answer differs, so an unchanged answer doesn't move the player's selection.
    keep(gifts().sevenDayChanged.listen([this] { refresh(); }));
    refresh();
    requestSevenDays();
  }

 private:
  // Days count from 1. A day beyond the end of the list, as before the first reply, has status 0.
  static int statusOf(int day) {
    const auto& states = gifts().get7DayServerData().reward_status;
    return day <= std::ssize(states) ? states[day - 1] : 0;
  }

  void refresh() {
    const auto& told = gifts().get7DayServerData().reserve_field;
    // The first number of reserve_field is taken as the current day and held within 1 to 7, since
    // it picks both the bar's length and the day to select.
    const int today = told.empty() ? 1 : std::clamp(told.front(), 1, 7);
    // Whole-number division: day 3 gives 2 * 100 / 7 = 28, day 4 gives 400 / 7 = 57, day 7 gives
    // 100. Up to day 3 one day less is counted.
    bar_->setPercentage(static_cast<float>((today <= 3 ? today - 1 : today) * 100 / 7));
    // The earliest claimable day wins over the current one. With nothing claimable, the current
    // day is selected, or the selection is kept if the server hasn't told the day yet.
    for (int day = 1; day <= 7; ++day)
      if (statusOf(day) == Opening::claimable) return select(day);
    select(told.empty() ? selected_ : today);
  }

  void select(int day) {
    // Set before the days are rebuilt, because addDay compares with it to mark the selected one.
    selected_ = day;
    number_->setImage(fmt::format("#sevenDayLogin/num_{}.png", day));
    days_->removeAllChildren();
    for (int each = 1; each <= 7; ++each) addDay(each);
    replace(rewards_, newRewardRow(giftsOfDay(day), {.step = 78, .width = 7 * 78}), "rewards");
    const SevenLoginRow* row = gameconfig::seven_login[day];
    // Removed even if the new day has no row, or the effect of the previous day would stay on the
    // page.
    ui::removeSelf(effect_);
    if (row) effect_ = AnimationManager::showEffect(row->effect, row->effect, *this, form_["effect"]);

    const int status = statusOf(day);
    Opening::dress(*button_,
                   status == Opening::claimable ? "领取奖励"
                   : status == Opening::claimed ? "已领取"
                                                : "未达成",
                   status == Opening::claimable ? Opening::Look::glowing : Opening::Look::plain);
    // Grey for claimed and unreached days alike; the caption tells them apart.
    button_->setGreyEffect(status != Opening::claimable);
  }

  void addDay(int day) {
    // Days stand 116 apart, so day 3 lies 232 to the right of the first.
    const Vec2 place = form_["firstDay"] + Vec2{116.0f * static_cast<float>(day - 1), 0};
    const auto frame = ui::addChild(days_, ui::newCustomButton({"#common/goodsBj2.png"}), at(place));
    frame->onClick([this, day] { select(day); });
    // The first gift stands for the day; a day without gifts keeps an empty frame.
    if (const auto goods = giftsOfDay(day); !goods.empty())
      ui::addChild(days_, ui::newSpr(goods.front()->getImgPath()), at(place));
    ui::addChild(days_, ui::newLabel("第" + GameUtil::numToChinese(day) + "天", {.size = 18}),
                 at(place + Vec2{0, 58}).anchor(0.5f, 0.5f));
    if (statusOf(day) == Opening::claimed)
      ui::addChild(days_, ui::newSpr("#common/statu_get.png"), at(place));
    // Attached to days_, so the effect goes away with the strip when another day is selected.
    if (day == selected_) AnimationManager::showEffect("sevenDayLogin", "sevenDayLogin", *days_, place);
  }

  int selected_ = 1;
  Ref<ui::ProgressBar> bar_;
  Ref<> days_, rewards_, effect_;
  Ref<Sprite> number_;
  Ref<ui::Button> button_;
};

struct SevenDayLoginFeature : Feature {
  void init() override {
    window<SevenDayLoginView>(EventType::OPEN_CLOSE_7_DAY_LOGIN_VIEW,
                              {.sheets = {"allPlist/sevenDayLogin.plist"}});
    // Asked on entering the game, not just on opening the page, so that the red point is known
    // beforehand.
    onGameEnter(requestSevenDays, 0.3);
    listen(EventType::ROLE_LEVEL_CHANGED, [] {
      // updateLevel is true only once, so later level changes don't send the events again.
      if (gifts().updateLevel()) OpenServerGiftModel::updateOnlineRewardRedPoint();
    });
    on<m_seven_query_toc>([](const auto& reply) {
      // A failed reply must not replace the state that the model holds.
      if (!Helper::errorHandler(reply.err_code, reply.reason)) return;
      gifts().set7DayServerData(reply);
      Dispatcher::dispatchEvent(EventType::REFRESH_SYSTEM_NOTICE);
    });
    // The day changes with the state that the server sends after this.
    on<m_seven_fetch_toc>([](const auto& reply) { Helper::errorHandler(reply.err_code, reply.reason); });
  }
};
const FeatureOf<SevenDayLoginFeature> sevenDayLogin{"openServerGift"};

}  // namespace
