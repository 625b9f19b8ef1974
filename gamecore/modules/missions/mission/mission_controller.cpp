// Connects the store of missions with the server, the map and the mission dialogue.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/npc_windows.h"
#include "gamecore/common/popups.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/missions/mission/activity_reward_view.h"
#include "gamecore/modules/missions/mission/guide/continuation.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/mission/mission_view.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/elements/npc.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

using namespace MissionConstant;

namespace {

// Routes the server's mission replies into MissionModel and then to what follows from them: the
// continuation guide, fighting, the dialogue and the idle arrow. Replies change the model before
// anything else runs, so later steps read the new state. The object itself holds only the reward
// view, the idle timer and the time of the last activity.
class MissionFeature : public Feature {
 public:
  void init() override {
    on<m_mission_list_toc>([this](const auto& reply) { takeList(reply); });
    on<m_mission_do_toc>(takeDone);
    on<m_mission_listener_toc>(takeProgress);
    // The store changes first, so the continuation finds the new state. Only the first updated
    // mission is passed on, and an update that merely deletes passes on none.
    on<m_mission_update_toc>([](const m_mission_update_toc& update) {
      model().updateMissionList(update.del_mission_list, update.update_mission_list);
      if (!update.update_mission_list.empty())
        MissionContinuation::toUpdateTask(update.update_mission_list.front());
    });

    onGameEnter(MissionController::requestMissionList, 0);
    listen(EventType::OPEN_CLOSE_MISSION_VIEW, openCloseDialogue);
    listen(EventType::OPEN_CLOSE_ACTIVITY_REWARD_VIEW, [this](const OpenClose& how) {
      // Opening again while rewardView_ is set keeps the view that is there.
      if (how.tag == OpenClose::close) return ui::removeSelf(rewardView_);
      if (!rewardView_) rewardView_ = ActivityRewardView::show();
    });
    // Both events restart the idle wait and hide the arrow.
    listen(EventType::CHANGED_MAP_A, [this] { noteActivity(); });
    listen(EventType::REMAIN_ROCKET_GUIDE_TIME, [this] { noteActivity(); });
    listen(EventType::CHANGED_MAP, forgetWayOut);

    hold(model().npcSignChanged.listen([](int npcId) {
      if (Npc* npc = ElementsManager::alreadyHave<Npc>(npcId)) npc->checkNpcSign();
    }));
  }

 private:
  // Serves as the timer's period and as the idle limit, so the arrow can come later than three
  // seconds. With activity at 100 and checks at 102 and 105, the first finds 102 < 103 and the
  // second shows it.
  static constexpr int idleSeconds = 3;

  static MissionModel& model() { return MissionModel::getInstance(); }

  // --- Replies ---

  void takeList(const m_mission_list_toc& reply) {
    if (reply.code != 0) return ui::showTip("系统异常");
    model().initMissionList(reply.list);
    // The check starts only when the list brought a main mission. A list without one leaves
    // idleCheck_ as it was.
    if (model().getMainMission()) idleCheck_ = TimerManager::every(idleSeconds, [this] { checkIdle(); });
    Dispatcher::dispatchEvent(EventType::FLUSH_GUAJI_BTN_LOCK_STATE);
  }

  // `pre_status` tells which step the server has carried out: accepting or handing in. A refusal
  // ends in the common error window, whose parameters are texts, hence the conversion of the
  // numbers.
  static void takeDone(const m_mission_do_toc& reply) {
    if (reply.code != 0) {
      m_common_error_toc error{.error_code = reply.code};
      for (const int number : reply.code_data) error.params.push_back(std::to_string(number));
      return showCommonError(error);
    }
    // The status is stored before the continuation runs, and a mission that is not in the store
    // gets no continuation.
    if (reply.pre_status == STATUS_ACCEPT && model().getMission(reply.id)) {
      model().setStatus(reply.id, reply.current_status);
      MissionContinuation::handlerOfAcceptMission(reply.id);
    }
    // Read from the table and not from the store, so handing in still works when the mission has
    // already left the store.
    const MissionRow* row = gameconfig::mission[reply.id];
    if (reply.pre_status == STATUS_FINISH && row) {
      MissionContinuation::handlerAfterFinishMission(reply.id);
      if (row->ismission_finish == 1) playFinishEffect();
    }
  }

  // Centred at height 540, but 140 to the left and lower, at 420, on an idle or PK map. In a layer
  // 640 wide that is (320, 540) against (180, 420).
  static void playFinishEffect() {
    const float middle = LayerManager::windowLayer->getContentSize().width / 2;
    const Vec2 place = MissionModel::isInGuaJiOrPKMap() ? Vec2{middle - 140, 420} : Vec2{middle, 540};
    AnimationManager::showEffect("mission_finish", "mission_finish", *LayerManager::windowLayer, place,
                                 {.loop = false, .z = PanelManager::getNextOrder()});
  }

  // Stores the counter, then keeps the fight going while kills are lacking: 3 of 10 calls
  // fightForMission, 10 of 10 does not.
  static void takeProgress(const m_mission_listener_toc& reply) {
    if (reply.code != 0) return;
    const p_mission_listener& counter = reply.listener;
    model().setListener(reply.mission_id, counter);
    const bool moreToKill = counter.type == LISTENER_TYPE_MONSTER && counter.current_num < counter.need_num;
    // His hero or a mate may have killed it while he walks away.
    if (moreToKill && BattleModule::mayFightByItself()) MissionController::fightForMission(counter.value);
  }

  // --- The dialogue ---

  static void openCloseDialogue(const OpenClose& how) {
    // Opening and closing must use the same key, or endPopup would not find the dialogue.
    constexpr std::string_view dialogue = "mission dialogue";
    if (how.tag == OpenClose::close) return ui::endPopup(dialogue);
    const int* id = how.get<int>();
    const MissionPtr mission = id ? model().getMission(*id) : nullptr;
    // Covers both an event without an id and a mission that is no longer stored.
    if (!mission) return;
    // Only the first mission of a chain is offered in words.
    if (mission->current_status == STATUS_ACCEPT && gameconfig::mission[mission->row->currenttaskid])
      return MissionController::sendMissionDo(mission->id);

    // The dialogue may have to wait for its turn. This turns false once the mission has gone or
    // changed its status, or the player is on another map than at the request.
    const auto applies = [mission, map = GameGlobal.map.mapId] {
      return model().isStill(*mission) && GameGlobal.map.mapId == map;
    };
    // The NPC's id is copied out of `how`, because the function may run after this handler has
    // returned.
    ui::showWhenFree(std::string(dialogue), [mission, npc = how.npcId] { return showDialogue(mission, npc); },
                     {.applies = applies, .urgency = ui::Urgency::task});
  }

  // Without its sprite sheet no dialogue is made and the result is empty. Otherwise the hold on
  // the sheet moves to the dialogue, as it would end with this function.
  static Ref<> showDialogue(const MissionPtr& mission, int npcId) {
    SheetHold sheet = ui::addPlist("allPlist/npctalk.plist");
    if (!sheet) return {};
    const auto dialogue = PanelManager::pushView(make<MissionView>(mission));
    dialogue->keep(std::move(sheet));
    ui::closeAwayFromNpc(dialogue, npcId);
    return dialogue;
  }

  // --- The arrow for idle players ---

  void noteActivity() {
    lastActivity_ = GameGlobal.serverTime;
    Dispatcher::dispatchEvent(EventType::MAINUI_MISSION_ROCKET_GUIDE, IdleArrow::hide);
  }

  // The level is tested at each tick, and the timer ends itself once the limit is reached. With a
  // limit of 51, a player of level 50 still gets the arrow.
  void checkIdle() {
    if (myRole.level >= MissionModel::guideLevelLimit()) return idleCheck_.end();
    if (GameGlobal.serverTime >= lastActivity_ + idleSeconds)
      Dispatcher::dispatchEvent(EventType::MAINUI_MISSION_ROCKET_GUIDE, IdleArrow::show);
  }

  /// What was to follow the way out of the idle map has begun by now, or the player has left for another
  /// reason.
  static void forgetWayOut() {
    // Moving between idle or PK maps keeps the stored work and the flag, since the way out is not
    // finished.
    if (MissionModel::isInGuaJiOrPKMap()) return;
    model().setReturnCityCallBack({});
    // The exchange lowers the flag and tells whether it was up, so the tracker is refreshed once
    // per guided exit and not at every map change.
    if (std::exchange(MissionController::guaJiGuideState, false))
      Dispatcher::dispatchEvent(EventType::MISSION_LIST_UPDATE, MissionListChange::missions);
  }

  Ref<> rewardView_;
  Subscription idleCheck_;
  // Zero until the first noted activity, so a check before that already counts the player as idle.
  std::int64_t lastActivity_ = 0;
};

// Nothing else in this file creates or names the feature, so without this object none of the
// handlers above would be connected.
const FeatureOf<MissionFeature> missionFeature{"mission"};

}  // namespace
