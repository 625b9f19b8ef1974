/*
 * Gathers the tabs of the running activities from four models and builds the page for the tab that
 * is chosen. `getTabList` gives out the tab ids and `newPage` maps them back to pages, so a new
 * activity has to be added to both. The window renews its tabs when a model reports a change and
 * closes once none are left. `OpenServerPage` is the base for pages that live on one activity's
 * record: it listens first, then requests, and hands matching records to `updateData`. Replies to
 * claims reach the window instead, which shows a popup for the races.
 */
#include "gamecore/modules/opening/openServerAct/hub/open_server_activity_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_model.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/opening/openServerAct/achievement_act_model.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/ui/long_text.h"

using namespace GameConstants::openServerType;

namespace {

/// The offers of a new server are another feature's; their tabs are numbered from here.
constexpr int kOffers = 1000;

// Relies on the race types being numbered without a stranger between `ROLE` and `GUANWEI`.
bool isRace(int type) { return type >= ROLE && type <= GUANWEI; }

}  // namespace

// `how.index` names a gift only if the window is opened at the gifts; for another type it is
// ignored. It is stored before the tabs are set, since building the gift page uses it.
OpenServerActivityView::OpenServerActivityView(const OpenClose& how)
    : BasePanel({.title = "开服活动"}), firstGift_(how.type == GIFT ? how.index : 0) {
  tabs_ =
      addChild(make<ui::SideTabs>([this](int type) { return newPage(type); },
                                  [](int type) { return type != EXP_LIAN_ZHI || Opening::mayRefineExp(); }));
  tabs_->setTabs(getTabList(), how.type);
  const auto updateTabs = [this] {
    // When the last activity ends there is nothing to show, so the window closes instead of
    // setting an empty list.
    if (getTabList().empty()) return onCloseClickedHandler();
    tabs_->setTabs(getTabList());
  };
  listen(EventType::UPDATE_OPEN_SERVER_RED_POINT, updateTabs);
  keep(ExpLianZhiModel::getInstance().updateData.listen(updateTabs));
  keep(PromotionActivitiesModel::getInstance().update_act_list.listen(updateTabs));
  listen(EventType::REC_OPEN_SERVER_ACT_FETCH,
         [this](const m_open_server_act_reward_toc& reply) { showClaimed(reply.id); });
}

std::vector<ui::SideTabs::Tab> OpenServerActivityView::getTabList() {
  const OpenServerActModel& model = OpenServerActModel::getInstance();
  const AchievementActModel& achievements = AchievementActModel::getInstance();
  const PromotionActivitiesModel& offers = PromotionActivitiesModel::getInstance();
  std::vector<ui::SideTabs::Tab> tabs;
  for (const auto* row : model.runningTypes())
    tabs.push_back({row->type, row->name, model.getRedNoticeType(row->type)});
  // An end time of 0, as before any data has come, is never later than the server's time, so the
  // tab stays away.
  if (achievements.end_time > GameGlobal.serverTime)
    tabs.push_back({CHENG_JIU_ACT, "开服成就", achievements.isNotice()});
  if (const auto& refining = ExpLianZhiModel::getInstance(); refining.getEndTime() > GameGlobal.serverTime)
    tabs.push_back({EXP_LIAN_ZHI, "经验炼制", bool(refining.getRedNotice())});
  // An offer's tab id is its type plus `kOffers`: type 7 becomes 1007. Offers without a name get
  // no tab.
  for (const auto& [type, offer] : offers.getActList())
    if (!offer.name().empty())
      tabs.push_back({type + kOffers, offer.name(), offers.getRedPointByActType(type)});
  return tabs;
}

Own<Node> OpenServerActivityView::newPage(int type) {
  using namespace OpenServerPages;
  if (isRace(type) || type == CONSUME) return newAthleticView(type);
  // Undoes the shift made in `getTabList`: 1007 opens offer 7. Ids 1001 to 1999 pass, so offer
  // types have to lie between 1 and 999.
  if (type > kOffers && type < 2 * kOffers)
    return Opening::newGuestPage(EventType::SHOW_PROMOTION_PAGE, {.type = type - kOffers});
  switch (type) {
    case BOSS:
      return newWholeBossView();
    case DOMINATE:
      return newDominateView();
    case GOD:
      return newGodView();
    case GIFT:
      // The gift asked for counts once. Later visits to the tab pass 0 and start at the first gift
      // for sale.
      return newSpecialGiftView(std::exchange(firstGift_, 0));
    case EXP_LIAN_ZHI:
      return Opening::newGuestPage(EventType::OPEN_CLOSE_EXPLIANZHI_PAGE);
    case CHENG_JIU_ACT:
      return newAchievementActView();
  }
  return nullptr;
}

void OpenServerActivityView::showClaimed(int claimId) {
  // A claim id packs type and tier as type * factor + tier. If the factor were 1000, 3002 would be
  // tier 2 of type 3. Replies for types that are not races show no popup.
  const int type = claimId / OpenServerActModel::kTypeFactor;
  if (!isRace(type)) return;
  // Takes away the popup of an earlier claim, so that quick claims do not pile up.
  ui::removeSelf(claimed_);
  const auto popup = ui::createBlockView(*this, {560, 220}, {.bgImg = "#openServerAct/rewardbj.png"});
  ui::setOffset(*popup, {0, 70});
  ui::addChildEx(popup, ui::newSpr("#openServerAct/congratulation.png"), {0.5f, 1}, {0, -50});
  if (const auto* tier =
          OpenServerActModel::getInstance().getConfigByType(type, claimId % OpenServerActModel::kTypeFactor))
    ui::addChildEx(popup, Opening::createAwardInfo(*tier, {.width = 500}), {0.5f, 0.38f}, {},
                   anchored(0.5f, 0.5f));
  popup->after(6, [popup] { popup->onCloseClickedHandler(); });
  claimed_ = popup;
}

OpenServerPage::OpenServerPage(int type, std::string_view view) : Laid(view, Opening::kPage), type_(type) {
  OpenServerActModel& model = OpenServerActModel::getInstance();
  Ref<Opening::Header> header;
  // The header exists only for activities whose row asks for it; otherwise the reference stays
  // null, which the listener below checks.
  if (const auto* row = model.getConfigByBigType(type); row && row->isShowAD == 1) {
    header = addChild(make<Opening::Header>());
    header->description->setString(ui::cellMarkup(row->desc));
  }
  keep(model.updateData.listen([this, header](const Record& record) {
    // The signal carries records of every activity, so foreign ones are dropped before the page
    // sees them.
    if (record.type != type_) return;
    updateData(record);
    if (!header) return;
    header->period->setString(GameUtil::getFormatDate(record.start_time) + "-" +
                              GameUtil::getFormatDate(record.end_time));
    ui::countDownTo(*header->timeLeft, record.end_time,
                    {.show = [](int left) { return left > 0 ? GameUtil::getFormatTimes(left) : "0"; }});
  }));
  // A tier that has just been reached is announced without its record.
  keep(model.updateNotice.listen([this, &model] {
    if (model.getRedNoticeType(type_)) OpenServerActController::requestInfo(type_);
  }));
  // Comes after the listeners, so that they hear the reply. The reply must not arrive within this
  // constructor: `updateData` is pure here, and the derived page is not built yet.
  OpenServerActController::requestInfo(type);
}
