// The monthly sign-in: the n-th sign-in of a month brings the n-th gift, whatever the date.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/config/tables/checkin_vo.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_model.h"
#include "gamecore/modules/welfare/checkIn/check_in_events.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/proto/checkin.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

namespace {

using namespace EventType;

// The state as last told by the server. Only takeState() writes it; the view just reads it and
// sends its wishes as events.
struct CheckInModel : BaseModel<CheckInModel> {
  int count = 0;  // this month
  bool openToday = false;
};
CheckInModel& model() { return CheckInModel::getInstance(); }

class CheckInView : public HallPage {
 public:
  explicit CheckInView(const OpenClose& how) : HallPage(how) {
    form_.add("header", ui::newSpr("#checkIn/bg.png"));
    month_ =
        form_.centred("month", ui::newLabel("", {.size = 40, .color = ui::color::yellow, .stroke = true}));
    count_ = form_.left("count", ui::newHtmlLabel("", {.size = 22, .color = ui::color::white2}));
    form_.add("line", ui::new9Spr("ui/filter.png", {860, 4}));
    // Six cells of 140 fill the width of 840 exactly. Even 28 days make five rows of 108, 540 in
    // all, which is more than the visible 440.
    grid_ = form_.add(
        "grid", ui::newGridview({.perLine = 6, .view = {840, 440}, .item = {140, 108}, .fill = fillDay}));
    button_ = form_.add("signBtn", ui::newRed2Button("签 到"));

    button_->onClick([this] { signIn(); });
    listen(UPDATE_CHECKIN_VIEW, [this] { refresh(); });
    // Draws what is known at once, then asks for the current state; the reply comes back as
    // UPDATE_CHECKIN_VIEW and draws again.
    refresh();
    Dispatcher::dispatchEvent(REQUEST_CHECKIN_QUERY);
  }

 private:
  void refresh() {
    const DateUtil::Date today = DateUtil::getDate();
    month_->setString(fmt::format("{}月", today.month));
    count_->setString("本月累计签到次数：" + HtmlUtil::font(model().count, ui::color::green));
    button_->setGrey(!model().openToday);
    GameUtil::setRedEffOnBtn(*button_, model().openToday);
    // One cell for each day of the month, as there can't be more sign-ins than days.
    grid_->flushView(DateUtil::getDays(today.year, today.month));
  }

  static void fillDay(Node& place, int day) {
    const CheckinVORow* gift = gameconfig::checkinVO[day];
    // A day without a row in the table leaves its cell empty.
    if (!gift) return;
    // Compares with the number of sign-ins, not with the date: with a count of 4, cells 1 to 4 are
    // done on any day of the month.
    const bool done = day <= model().count;
    const auto centre = [&place](auto node, Vec2 offset = {}) {
      return ui::addChildEx(place, std::move(node), {0.5f, 0.5f}, offset, anchored(0.5f, 0.5f));
    };
    centre(newGoodsItem(gift->item_id, gift->item_num,
                        {.clickEnable = true, .isShowNum = true, .bgImgPath = "#checkIn/grid.png"}))
        ->setGrey(done);
    // A gift already taken shows the mark in place of its VIP badge.
    if (done)
      centre(ui::newSpr("#checkIn/mark.png"), {0, 6});
    else if (gift->multi_vip > 0)
      centre(ui::newSpr(fmt::format("#checkIn/vip{}.png", gift->multi_vip)), {0, 38});
    // Frames the gift that the next sign-in brings: cell 5 after 4 sign-ins. Once today's is done
    // no cell is framed until the server opens the next.
    if (model().openToday && day == model().count + 1) centre(ui::newSpr("#checkIn/itemselect.png"));
  }

  // Offers a higher VIP level first if the next gift would be multiplied by it. With a count of 4
  // it looks at row 5; if that wants VIP 2 and the player has 1, the alert appears, and its second
  // button signs in all the same. A multi_vip of 0 is met by every level from 0 up, and with no
  // row left the request is sent without a question.
  void signIn() {
    const auto send = [] { Dispatcher::dispatchEvent(REQUEST_CHECKIN_REWARD); };
    const CheckinVORow* gift = gameconfig::checkinVO[model().count + 1];
    if (!gift || myRole.super_vip_level >= gift->multi_vip) return send();
    const Markup offer = fillMarkup("        提升VIP等级，<br/>可获得%s倍签到奖励!", gift->multiple);
    ui::createAlertView(*this,
                        {.desc = HtmlUtil::font(offer, "#bcb3a2", 18),
                         .btns = {{"前往提升", [] { Dispatcher::dispatchEvent(OPEN_CLOSE_RECHARGE_VIEW); }},
                                  {"继续领取", send}}});
  }

  ui::Form form_{*this, "CheckInView"};
  Ref<Label> month_;
  Ref<ui::HtmlLabel> count_;
  Ref<ui::GridView> grid_;
  Ref<ui::Button> button_;
};

// The query and the sign-in are answered with the same two fields, so one function takes both, and
// a sign-in needs no query after it.
template <class Reply>
void takeState(const Reply& reply) {
  // Kept within 0 and 31, the days of the longest month, whatever the reply says.
  model().count = std::clamp(reply.check_count, 0, 31);
  model().openToday = reply.today_status == 0;
  // Counts one reward to collect while today's sign-in is open, and none afterwards.
  OpenServerGiftModel::getInstance().setRewardNumByType(GameConstants::onlineRewardType::checkIn,
                                                        model().openToday ? 1 : 0);
  // Comes last, because the view redraws from the model and must find the new values there.
  Dispatcher::dispatchEvent(UPDATE_CHECKIN_VIEW);
}

struct CheckInController : Feature {
  void init() override {
    const auto query = [] { ProtoManager::send(m_checkin_query_tos{}); };
    window<CheckInView>(OPEN_CLOSE_CHECKIN_VIEW, {.sheets = {"allPlist/checkIn.plist"}});
    onGameEnter(query, 0.3);
    listen(REQUEST_CHECKIN_QUERY, query);
    listen(REQUEST_CHECKIN_REWARD, [] { ProtoManager::send(m_checkin_reward_tos{}); });
    on<m_checkin_query_toc>(takeState<m_checkin_query_toc>);
    on<m_checkin_reward_toc>(takeState<m_checkin_reward_toc>);
  }
};
const FeatureOf<CheckInController> registered{"checkIn"};

}  // namespace
