/*
 * Connects the server's records of recharge rewards with the windows that show them. A rebate
 * record goes through onRebate into RechargePacksModel and may open the window of its pay type; a
 * claim reply closes that window and may lead on to another offer. The recommended pack takes a
 * similar path through its own two handlers. Both info handlers compare a new record with the
 * stored one before replacing it, so a repeated record doesn't open the window again.
 */
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_controller.h"

#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/commerce/rechargePacks/ba_fu_bi_bei_view.h"
#include "gamecore/modules/commerce/rechargePacks/rebate_views.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_events.h"
#include "gamecore/modules/commerce/rechargePacks/recharge_packs_model.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"

namespace RechargePacksController {
namespace {

using namespace ReChargePacksConstant;

constexpr int firstDayOfDailyTiers = 16;

RechargePacksModel& model() { return RechargePacksModel::getInstance(); }

WindowEvent* windowOfType(int payType) {
  switch (payType) {
    case TYPE_SHOUCHONG:
      return &EventType::OPEN_CLOSE_FIRST_RECHARGE_VIEW;
    case TYPE_DAY_PAY:
      return &EventType::OPEN_CLOSE_DAILY_RECHARGE_VIEW;
    case TYPE_LIANCHONG:
      return &EventType::OPEN_CLOSE_SECOND_RECHARGE_VIEW;
    case TYPE_DAY_FIRST_PAY:
      return &EventType::OPEN_CLOSE_DAILY_FIRST_RECHARGE_VIEW;
    default:
      return nullptr;
  }
}

/// The offer to which the player is led after a claim; null: none.
WindowEvent* windowAfterClaim(int payType) {
  // After the first recharge the day plays no part: the next offer is TYPE_LIANCHONG at once.
  if (payType == TYPE_SHOUCHONG) return windowOfType(TYPE_LIANCHONG);
  // For the types other than TYPE_DAY_PAY the day decides: on day 15 no window follows, on day 16
  // the daily tiers do.
  bool daily = GameUtil::getFewDaysAfterOpenServer() >= firstDayOfDailyTiers;
  if (payType == TYPE_DAY_PAY) {
    const auto* before = model().getRechargeData(TYPE_DAY_PAY);  // still lists the tier just claimed
    // With nothing unfinished and one claimable entry, that entry is the tier just claimed and no
    // window follows; with two, one is still to be claimed. Hence "> 1" and not a test for empty.
    daily = !before || !before->not_finish_list.empty() || before->can_fetch_list.size() > 1;
  }
  return daily ? windowOfType(TYPE_DAY_PAY) : nullptr;
}

void onRebate(const m_pay_rebate_info_toc& record) {
  WindowEvent* window = windowOfType(record.pay_type);
  if (!window) return;
  const auto* before = model().getRechargeData(record.pay_type);
  // `before` points into the model's map and setRechargeData overwrites what it points to, so the
  // comparison has to come first.
  const bool isNews = !before || before->can_fetch_list != record.can_fetch_list;
  model().setRechargeData(record);
  if (record.pay_type == TYPE_SHOUCHONG) Dispatcher::dispatchEvent(EventType::FLUSH_FIRST_RECHARGE_GUIDE);
  // Daily tiers are stored but don't open their window from here. A list that has become empty
  // counts as news too, but holds nothing to claim.
  if (isNews && record.pay_type != TYPE_DAY_PAY && !record.can_fetch_list.empty())
    Dispatcher::dispatchEvent(*window);
}

void onClaimed(const m_pay_rebate_fetch_toc& claim) {
  WindowEvent* window = windowOfType(claim.pay_type);
  if (!window) return;
  // Closing comes first because after a daily tier the next window can be this same one, and a
  // later close would shut it again.
  Dispatcher::dispatchEvent(*window, {.tag = OpenClose::close});
  if (WindowEvent* next = windowAfterClaim(claim.pay_type)) Dispatcher::dispatchEvent(*next);
}

m_pay_recommend_info_toc packOrNone() {
  return model().getBaFuBiBeiInfor().value_or(m_pay_recommend_info_toc{});
}

void onPack(const m_pay_recommend_info_toc& record) {
  // Only the change to status 1 opens the window; 1 after 1 doesn't. It is worked out before the
  // store, after which old and new would be equal.
  const bool isNews = record.reward_status == 1 && packOrNone().reward_status != 1;
  model().setBaFuBiBeiInfor(record);
  if (isNews) Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAFUBIBEI_VIEW);
}

void onPackClaimed(const m_pay_recommend_fetch_toc& claim) {
  if (!claim.is_finish) return;
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BAFUBIBEI_VIEW, {.tag = OpenClose::close});
  // The braces make an empty optional, not a blank record, so the model holds no pack afterwards
  // and packOrNone falls back to its default.
  model().setBaFuBiBeiInfor({});
}

struct RechargePacksFeature : Feature {
  void init() override {
    const WindowOptions options{.sheets = {"allPlist/firstRecharge.plist", "allPlist/welcome.plist"}};
    window<FirstRechargeView>(*windowOfType(TYPE_SHOUCHONG), options);
    window<DailyRechargeView>(*windowOfType(TYPE_DAY_PAY), options);
    window<SecondRechargeView>(*windowOfType(TYPE_LIANCHONG), options);
    window<DailyFirstRechargeView>(*windowOfType(TYPE_DAY_FIRST_PAY), options);
    window<BaFuBiBeiView>(EventType::OPEN_CLOSE_BAFUBIBEI_VIEW, options);

    on<m_pay_rebate_info_toc>(onRebate);
    on<m_pay_rebate_fetch_toc>(onClaimed);
    on<m_pay_recommend_info_toc>(onPack);
    on<m_pay_recommend_fetch_toc>(onPackClaimed);
    onGameEnter([] {
      // The gold page marks the packages that they double.
      for (const auto& [icon, payType] : {std::pair{ActIconConstant::FIRST_RECHARGE, TYPE_SHOUCHONG},
                                          {ActIconConstant::SECOND_RECHARGE, TYPE_LIANCHONG}})
        if (MainUIModel::getInstance().isIconOn(icon)) m_pay_rebate_info_tos(payType);
    });

    MainScreen::guests.firstRechargeUnfinished = [] { return model().isUnfinished(TYPE_SHOUCHONG); };
    hold(MainIcons::add("bafubibei", {.isNotice = [] { return packOrNone().reward_status == 1; },
                                      .getEndTime = [] { return packOrNone().over_time; }}));
  }
};
const FeatureOf<RechargePacksFeature> registered{"rechargePacks"};

}  // namespace

void m_pay_rebate_info_tos(int payType) {
  // The leading "::" picks the message type, as the plain name here means this function.
  ProtoManager::send(::m_pay_rebate_info_tos{static_cast<std::uint8_t>(payType)});
}

void m_pay_rebate_fetch_tos(int payType, int payId) {
  ProtoManager::send(::m_pay_rebate_fetch_tos{static_cast<std::uint8_t>(payType), payId});
}

void m_pay_recommend_fetch_tos(int payId) {
  ProtoManager::send(::m_pay_recommend_fetch_tos{static_cast<std::int16_t>(payId)});
}

}  // namespace RechargePacksController
