/*
 * Keeps three records by type of offer: which offers run, what the server has said of each, and
 * which have a red point. They change independently, so replacing the list of offers leaves the
 * details and red points of ended ones in place, and the caller has to clear the points. Changes
 * go out by signals to the views and by events to the main screen.
 */
#include "gamecore/modules/activities/promotionActivities/promotion_activities_model.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"

std::string_view PromotionActivitiesModel::Offer::name() const {
  const auto& rows = gameconfig::openServerConfig().new_server_tehui2;
  return rows.contains(type) ? rows.at(type)->name : std::string_view();
}

void PromotionActivitiesModel::initActList(const std::vector<p_festival>& records) {
  // The new list replaces the old one; of two records with the same sub_type the later one wins.
  actList_.clear();
  for (const p_festival& record : records)
    actList_[record.sub_type] = {record.sub_type, record.start_time, record.end_time};
  update_act_list.emit();
}

PromotionActivitiesModel::Offer PromotionActivitiesModel::getActConfigByActType(int type) const {
  return actList_.contains(type) ? actList_.at(type) : Offer{};
}

void PromotionActivitiesModel::addActInfo(const m_new_server_tehui_info_toc& info) {
  // An id without a status is not earned.
  (infos_[info.type] = info).status.resize(info.ids.size());
  // Emitted after the details are stored, so that a listener can read them with getActInfo.
  update_view.emit(info.type);
}

const m_new_server_tehui_info_toc* PromotionActivitiesModel::getActInfo(int type) const {
  return infos_.contains(type) ? &infos_.at(type) : nullptr;
}

// The type need not be in the list of offers, so a hint may come before the list.
void PromotionActivitiesModel::addRedPointInfo(int type) {
  redPoints_.insert(type);
  update_act_list.emit();
  notifyMainIconRedEff();
}

void PromotionActivitiesModel::removeRedPoint(int type, bool quiet) {
  redPoints_.erase(type);
  if (!quiet) update_act_list.emit();
  // The icons are told even when the removal is quiet; quiet holds back the signal for the tabs
  // alone.
  notifyMainIconRedEff();
}

void PromotionActivitiesModel::notifyMainIconRedEff() {
  Dispatcher::dispatchEvent(EventType::UPDATE_OPEN_SERVER_RED_POINT);
  Dispatcher::dispatchEvent(EventType::REFRESH_MAINICON_RED_NOTICES, "xinfutehui");
}

std::string_view PromotionActivitiesModel::getSuperReward() {
  const auto& days = gameconfig::openServerConfig().recharge_carnival2;
  return days.empty() ? std::string_view() : days.front()->super_reward;
}

std::string PromotionActivitiesModel::getFormatDate(std::int64_t time) {
  const DateUtil::Date date = DateUtil::getDate(time);
  return fmt::format("{}-{}-{}", date.year, date.month, date.day);
}

std::string PromotionActivitiesModel::getFormatTimes2(std::int64_t seconds) {
  // Seconds are left out and parts of 0 vanish: 1 day, 2 hours, 3 minutes and 4 seconds give
  // 1天2小时3分, and less than a minute gives an empty string.
  const GameUtil::Duration time = GameUtil::convertTimeFormTSFM(seconds);
  const auto part = [](std::int64_t count, const char* unit) {
    return count > 0 ? std::to_string(count) + unit : std::string();
  };
  return part(time.days, "天") + part(time.hours, "小时") + part(time.minutes, "分");
}
