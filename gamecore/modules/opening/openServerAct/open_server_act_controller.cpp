/*
 * Connects the server's messages about a new server's events with the two models, the hub window
 * and the main screen's icon. A version message loads the tables, after which the gift and
 * spending records are requested; each record that arrives goes into the model and triggers a
 * request for the achievements. Claims go out with type and tier packed into one number, and their
 * results come back as an on-screen note plus an event or a fresh request. The version has to be
 * set before records arrive, because the model keeps only those whose type has tiers in the
 * current tables.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/config/open_server_config.h"
#include "gamecore/config/tables/open_achievement_reward.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_model.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/opening/openServerAct/achievement_act_model.h"
#include "gamecore/modules/opening/openServerAct/hub/open_server_activity_view.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/proto/open_achievement.h"

namespace ActType = GameConstants::openServerType;

void OpenServerActController::requestInfo(int type) { ProtoManager::send(m_open_server_act_info_tos{type}); }

// Type 24 with id 3 is sent as 240003. Ids must stay below kTypeFactor, or the type could not be
// recovered by division.
void OpenServerActController::claim(int type, int id) {
  ProtoManager::send(m_open_server_act_reward_tos{type * OpenServerActModel::kTypeFactor + id});
}

// Runs on entering the game and again after a version message that arrives later. Outside the
// first week nothing is requested.
void OpenServerActController::gameEnterHandler() {
  if (!OpenServerActModel::isInState()) return;
  requestInfo(ActType::GIFT);
  requestInfo(ActType::CONSUME);
}

namespace {

using namespace EventType;

OpenServerActModel& acts() { return OpenServerActModel::getInstance(); }
AchievementActModel& achievements() { return AchievementActModel::getInstance(); }

// Each refusal shows its tip and then yields false through the comma operator. The EXP_LIAN_ZHI
// tab is refused only if it has neither an end time nor a red notice, so it still opens after the
// end while a notice is left.
bool mayOpenHub(const OpenClose& how) {
  const ExpLianZhiModel& refining = ExpLianZhiModel::getInstance();
  if (how.type == ActType::EXP_LIAN_ZHI && refining.getEndTime() == 0 && !refining.getRedNotice())
    return ui::showTip("活动时间已结束!"), false;
  if (OpenServerActivityView::getTabList().empty()) return ui::showTip("开服活动配置有问题"), false;
  return true;
}

void setVersion(int version) {
  // These show rows of the version that ends now.
  for (WindowEvent* window : {&OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, &OPEN_CLOSE_OLDER_SERVER_ACT_VIEW,
                              &OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW, &OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW})
    Dispatcher::dispatchEvent(*window, {.tag = OpenClose::close});
  // The tables must be reloaded first, because setConfigVersion collects pointers to their rows.
  // Between the two calls the model still points at the former rows, so nothing may query it
  // there.
  gameconfig::reloadOpenServerConfig(version, DataGlobal.agent_name);
  acts().setConfigVersion(version);
}

// Only the two refusals are told apart; any other status is announced as a success. The division
// gets the type back from the packed id: 240003 / 10000 is 24.
void takeClaimResult(const m_open_server_act_reward_toc& reply) {
  if (reply.status == Opening::notMet || reply.status == Opening::noQuota) {
    NotifyOnScreen::add(reply.status == Opening::notMet ? "条件未满足" : "无剩余名额");
    // The page shows what was true a while ago: others may have been faster.
    return OpenServerActController::requestInfo(reply.id / OpenServerActModel::kTypeFactor);
  }
  NotifyOnScreen::add("成功领取奖励");
  Dispatcher::dispatchEvent(REC_OPEN_SERVER_ACT_FETCH, reply);
}

// Steps whose reward has no row are dropped, so rewardStatus holds only ids that the table knew
// when they arrived.
void setRewardStep(const p_reward& step) {
  if (gameconfig::open_achievement_reward[step.reward_id])
    achievements().rewardStatus[step.reward_id] = step.reward_status;
}

// Call this after the last change of a message, so that listeners do not see a half-filled model.
void announceAchievements() {
  achievements().changed.emit();
  Dispatcher::dispatchEvent(UPDATE_OPEN_SERVER_RED_POINT);
}

struct OpenServerActFeature : Feature {
  void init() override {
    window<OpenServerActivityView>(OPEN_CLOSE_OPEN_SERVER_ACT_VIEW,
                                   {.sheets = {"allPlist/openServerAct.plist",
                                               "allPlist/newServerTeHui.plist", "allPlist/expLianZhi.plist"},
                                    .mayOpen = mayOpenHub});
    onGameEnter(OpenServerActController::gameEnterHandler, 0);

    on<m_open_server_act_version_toc>([](const auto& push) {
      // The server names it again after a lost line.
      if (push.version != acts().getConfigVersion()) setVersion(push.version);
      if (GameGlobal.alreadyEnterGame) OpenServerActController::gameEnterHandler();
    });
    on<m_open_server_act_info_toc>([](const auto& reply) {
      acts().setData(reply);
      ProtoManager::send(m_open_achievement_info_tos{});
    });
    on<m_open_server_act_reward_toc>(takeClaimResult);
    on<m_open_server_act_fetch_toc>([](const auto& push) {
      // The model comes first, since the icon's notice is worked out from it.
      acts().setRedNotice(push.list);
      Dispatcher::dispatchEvent(REFRESH_MAINICON_RED_NOTICES, "consumegift");
      Dispatcher::dispatchEvent(UPDATE_OPEN_SERVER_RED_POINT);
    });

    on<m_open_achievement_info_toc>([](const auto& reply) {
      achievements().end_time = reply.end_time;
      achievements().tasks = reply.progress_list;
      // This reply replaces the whole set, so steps it does not name must not linger. The two
      // handlers below change a single step and leave the others alone.
      achievements().rewardStatus.clear();
      std::ranges::for_each(reply.reward_list, setRewardStep);
      announceAchievements();
    });
    on<m_open_achievement_fetch_toc>([](const auto& reply) {
      setRewardStep(reply.new_reward);
      announceAchievements();
    });
    on<m_open_achievement_update_toc>([](const auto& push) {
      achievements().updateTaskProgress(push.new_progress);
      setRewardStep(push.new_reward);
      announceAchievements();
    });

    // The notice is a function rather than a value, so it reflects both models at the moment it is
    // asked.
    hold(MainIcons::add("kaifuhuodong",
                        {.isNotice = [] { return acts().getRedNotice() > 0 || achievements().isNotice(); }}));
  }
};
const FeatureOf<OpenServerActFeature> registered{"openServerAct"};

}  // namespace
