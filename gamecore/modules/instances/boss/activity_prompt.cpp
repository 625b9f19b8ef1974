// A timed activity is open: the offer to go there, and the way.
#include "gamecore/common/feature.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/error_code.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/idle/kuafu/kuafu_events.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/services/setting/setting_model.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/proto/activity.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"

namespace {

// Turns word of a timed activity into a dialog and, on consent, into travel. A check from the
// server passes mayInvite(), waits for a free screen and goes through routeActivity() to an event
// window or the dialog, whose text is made here. Confirming leads to goToActivity(), which opens a
// window, enters a map, visits an NPC or asks the server for delivery. Checks that come in a
// private instance are held and tried again at the next map change.
Markup promptOf(const ActivityRow& row) {
  if (!row.tipsText.empty() && row.tipsText != "0") return Markup::of(std::string(row.tipsText));
  const Markup name = row.actName;
  if (row.npcMapId == 0) return name + "活动已开启，是否立即前往?";
  const bool saysActivity = row.actName.find("活动") != std::string_view::npos;
  return name + (saysActivity ? "已开启，是否马上传送过去?" : "活动已开启，是否马上传送过去?");
}

void goToActivity(const ActivityRow& row) {
  // Looked up again at the click, as the activity may have ended while the dialog stood. One
  // without a known state is taken as still going.
  const auto& states = BossModel::getInstance().actlist_list;
  if (const auto state = states.find(row.id); state != states.end() && state->second == BossModel::ended)
    return NotifyOnScreen::add(Markup(row.actName) + "活动已经结束");
  // These three are entered through windows of their own, so neither NPC nor map is looked at.
  switch (row.id) {
    case 35:
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_KUA_FU_VIEW);
    case 40:
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CS_FAMILYBOSS_VIEW);
    case 41:
      return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CROSS_SERVER_ONE_VS_ONE_VIEW);
  }
  if (row.npcMapId == 0)
    EnterMapController::enterMap(row.actMapId);
  else if (GameUtil::isHangFbMap())
    GameUtil::visitNpc(row.npcId);  // the server delivers nobody out of the idle stages
  else
    BossController::m_activity_deliver_tos(row.id);
}

/// Two activities are pages of an event window unless an NPC lets players in; the others are offered.
void routeActivity(int id) {
  // A missing row is no obstacle for 66 and 69. For other ids createActivityAlertView() logs it
  // and shows nothing.
  const ActivityRow* row = gameconfig::activity[id];
  if (row && row->npcMapId != 0)
    BossController::createActivityAlertView(id);
  else if (id == 66)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, {.type = 33});
  else if (id == 69)
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_HE_FU_HUO_DONG_VIEW, {.type = 6});
  else
    BossController::createActivityAlertView(id);
}

/// The question goes when the activity ends.
void askUntilItEnds(int id, ui::AlertSpec question) {
  const auto dialog = ui::createAlertView(std::move(question));
  // There may be no dialog to attach the listener to.
  if (!dialog) return;
  dialog->listen(EventType::ACTIVITY_STOPPED, [dialog, id](int stopped) {
    if (stopped == id) ui::removeSelf(dialog);
  });
}

// With an error code the player first reads its reason, and confirming then leads on to the same
// route as a clean check. An unknown code gives an empty text, but the question is still asked.
void invite(const m_activity_check_toc& check) {
  if (check.err_code == 0) return routeActivity(check.id);
  const auto* error = gameconfig::errorCode[check.err_code];
  // The button keeps a copy of the id, since check is a reference that may be gone by the time of
  // the click.
  askUntilItEnds(check.id, {.desc = error ? Markup::of(std::string(error->codeReason)) : Markup(),
                            .btns = {{"取 消"}, {"确 定", [id = check.id] { routeActivity(id); }}}});
}

bool isInPrivateInstance() { return GameUtil::kindOfMap() == MapKind::privateInstance; }

/// Invitations that came in an instance, from which the server takes nobody elsewhere. By activity.
struct HeldInvitations : BaseModel<HeldInvitations> {
  // Keyed by activity, so a newer check replaces the one held before.
  std::map<int, m_activity_check_toc> list;
};

/// Whether the player wants invitations, and the activity goes on and admits him. In an instance the
/// invitation is held, unless he has followed it there already.
bool mayInvite(const m_activity_check_toc& check) {
  if (SettingModel::getInstance().getSetting(SettingConstants::HUODONGTUISONG) == 0) return false;
  const auto& states = BossModel::getInstance().actlist_list;
  const auto state = states.find(check.id);
  const auto* row = gameconfig::activity[check.id];
  constexpr int ofFamilies = 2;
  // A family activity also needs a family. Refusals come before the instance test, so what is
  // refused here is not held either.
  if ((state != states.end() && state->second == BossModel::ended) ||
      (row && (myRole.level < row->level || (row->actType == ofFamilies && myRole.family_id == 0))))
    return false;
  if (!isInPrivateInstance()) return true;
  // The test has this side effect, and activityChecked() relies on it twice: for a check that
  // arrives in an instance, and for one already queued when applies is asked there. In both cases
  // it moves to the held list instead of being lost.
  if (!row || row->actMapId != GameGlobal.map.mapId) HeldInvitations::getInstance().list[check.id] = check;
  return false;
}

/// An invitation comes by itself, so it waits for a free screen.
void activityChecked(const m_activity_check_toc& reply) {
  if (mayInvite(reply))
    ui::showWhenFree(fmt::format("activity {}", reply.id), [reply] { invite(reply); },
                     {.applies = [reply] { return mayInvite(reply); }, .urgency = ui::Urgency::question});
}

void activityDelivered(const m_activity_deliver_toc& reply) {
  // A refused delivery ends here, and ACTIVITY_DELIVERED is not sent.
  if (reply.err_code != 0) return showCommonError({.error_code = reply.err_code, .params = {reply.reason}});
  if (const auto* row = gameconfig::activity[reply.id]; row && row->npcId != 0)
    Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = row->npcId});
  Dispatcher::dispatchEvent(EventType::ACTIVITY_DELIVERED, reply);
}

// The states belong to the connection that was lost. Once they are gone, no activity counts as
// ended until new states arrive.
void clearActivityList() {
  BossModel::getInstance().actlist_list.clear();
  Dispatcher::dispatchEvent(EventType::MAINUI_ACTNOTICE_CHANGE);
}

struct ActivityPrompts : Feature {
  void init() override {
    listen(EventType::MAINUI_CREATE_ACTNOTICE, BossController::createActivityAlertView);
    listen(EventType::GAME_NET_DISCONNECT, clearActivityList);
    on<m_activity_deliver_toc>(activityDelivered);
    on<m_activity_check_toc>(activityChecked);
    listen(EventType::CHANGED_MAP, [] {
      // The list is emptied before the loop because activityChecked() may put an entry back, as
      // happens when the new map is an instance too. Walking the taken copy keeps that from
      // disturbing the loop.
      for (const auto& [id, reply] : std::exchange(HeldInvitations::getInstance().list, {}))
        activityChecked(reply);
    });
  }
};
const FeatureOf<ActivityPrompts> activityPrompts{"boss"};

}  // namespace

// Also answers MAINUI_CREATE_ACTNOTICE directly, and on that way the setting, level and family are
// not tested.
void BossController::createActivityAlertView(int activityId) {
  const ActivityRow* row = gameconfig::activity[activityId];
  if (!row) return Log::warn("boss", "activity {} is not in the tables", activityId);
  // The button keeps a pointer into the table, so the row has to stay in place while the dialog is
  // open.
  askUntilItEnds(activityId, {.desc = promptOf(*row),
                              .btns = {{"取 消"}, {"确 定", [row] { goToActivity(*row); }}},
                              .closesOutside = false});
}
