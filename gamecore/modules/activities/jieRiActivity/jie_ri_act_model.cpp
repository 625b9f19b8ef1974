/*
 * Keeps for each festival class the listed activities, their details and their red points. Reading
 * an unknown class or type gives an empty value, while a change to an unknown class is dropped.
 * Changes to the list or the red points raise update_act_list, unless a removal is silent, and new
 * details raise update_view.
 */
#include "gamecore/modules/activities/jieRiActivity/jie_ri_act_model.h"

#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/jieri_client.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/util/strings.h"

const JieRiActModel::Festival& JieRiActModel::festival(int actClass) const {
  // Static, because a reference to it is returned and must outlive the call.
  static const Festival none;
  return festivals_.contains(actClass) ? festivals_.at(actClass) : none;
}

void JieRiActModel::initActList(const m_festival_activity_list_toc& reply) {
  if (!festivals_.contains(reply.big_type)) return;
  Festival& listed = festivals_[reply.big_type];
  const auto& rows = reply.big_type == JieRiActConstants::MERGE ? gameconfig::he_fu : gameconfig::qing_dian;
  const std::string_view icon = trim(reply.festival_icon);
  listed.listed = true;
  listed.name = reply.festival_name;
  // A name of blanks alone gives an empty path; a name such as "abc" becomes "#mainui/abc.png",
  // which then goes through knownPicture().
  listed.iconPath = icon.empty() ? "" : ActivityUi::knownPicture(fmt::format("#mainui/{}.png", icon), "");
  // What waited in an earlier festival is over.
  for (const p_festival& act : reply.festival_list)
    if (const auto before = listed.actList.find(act.sub_type);
        before != listed.actList.end() && before->second.start_time != act.start_time)
      listed.redPoints.erase(act.sub_type);
  // Cleared only now, as the loop above compares with the old start times. A type that began at
  // 100 and now begins at 200 loses its red point; one that was not listed before keeps it, since
  // its hint may have come ahead of the list.
  listed.actList.clear();
  for (const p_festival& act : reply.festival_list)
    listed.actList[act.sub_type] = {act.sub_type, act.start_time, act.end_time, rows[act.sub_type]};
  // Emitted last, so that listeners find the new name, icon and activities together.
  update_act_list.emit();
  Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON,
                            {.floor = 3, .key = getMainUIKeyByActClass(reply.big_type)});
}

JieRiActModel::Act JieRiActModel::getActConfigByActType(int type, int actClass) const {
  const auto& list = festival(actClass).actList;
  // Returns a copy, which stays valid when the next list clears the map; an unlisted type gives a
  // default Act.
  return list.contains(type) ? list.at(type) : Act{};
}

std::string_view JieRiActModel::getMainUIKeyByActClass(int actClass) {
  return actClass == JieRiActConstants::MERGE ? "hefuhuodong" : "qingdianhuodong";
}

void JieRiActModel::addActInfo(int actClass, int type, Info info) {
  if (!festivals_.contains(actClass)) return;
  // Replaces the whole entry: fields that the caller leaves out fall back to their defaults and do
  // not keep their earlier values.
  festivals_[actClass].infos[type] = std::move(info);
  update_view.emit(actClass, type);
}

const JieRiActModel::Info& JieRiActModel::getActInfo(int actClass, int type) const {
  static const Info none;
  const auto& infos = festival(actClass).infos;
  return infos.contains(type) ? infos.at(type) : none;
}

void JieRiActModel::addRedPointInfo(int actClass, const std::vector<int>& types) {
  if (!festivals_.contains(actClass)) return;
  // Adds to what already waits; a type named twice counts once.
  festivals_[actClass].redPoints.insert(types.begin(), types.end());
  update_act_list.emit();
  Dispatcher::dispatchEvent(EventType::UPDATE_OPEN_SERVER_RED_POINT);
}

void JieRiActModel::removeRedPoint(int actClass, int type, bool silent) {
  if (!festivals_.contains(actClass)) return;
  festivals_[actClass].redPoints.erase(type);
  // Silent is for callers that are themselves handling update_act_list. The event below goes out
  // in either case, so the red points elsewhere can follow.
  if (!silent) update_act_list.emit();
  Dispatcher::dispatchEvent(EventType::UPDATE_OPEN_SERVER_RED_POINT);
}
