/*
 * Connects the daily goals to their windows and server messages. The state is requested on
 * entering the game, and each answer goes to ActivityPlayModel, which recomputes its lists and
 * signals the page. A reward answer changes no data and only makes the page redraw its boxes.
 */
#include "gamecore/common/feature.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/modules/activities/activityPlay/activity_play_events.h"
#include "gamecore/modules/activities/activityPlay/activity_play_view.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"

namespace {

struct ActivityPlayController : Feature {
  void init() override {
    using namespace EventType;
    // A page with a host may always open; without one, Dormant::mayUse decides.
    window<ActivityPlayView>(
        OPEN_CLOSE_ACTIVITY_PLAY_VIEW_NEW,
        {.sheets = {"allPlist/activityPlay.plist", "allPlist/meirimubiao.plist"},
         .mayOpen = [](const OpenClose& how) { return how.parent || Dormant::mayUse(); }});
    // Opens no window of its own but passes the request on to the reward hall.
    listen(OPEN_CLOSE_ACTIVITY_PLAY_VIEW, [](const OpenClose&) {
      Dispatcher::dispatchEvent(OPEN_CLOSE_ONLINEREWARD_VIEW,
                                {.type = GameConstants::onlineRewardType::meirimubiao});
    });
    onGameEnter([] { ProtoManager::send(m_completion_info_tos{}); });

    on<m_completion_info_toc>(
        [](const auto& state) { ActivityPlayModel::getInstance().updateActivenessData(state); });
    // The box counts as fetched once the next state says so.
    on<m_completion_reward_toc>(
        [](const auto&) { ActivityPlayModel::getInstance().update_box_status.emit(); });
  }
};
const FeatureOf<ActivityPlayController> registered{"activityPlay"};

}  // namespace
