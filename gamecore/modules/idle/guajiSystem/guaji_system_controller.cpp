// The road through the idle stages: entering, farming, the challenge and its result, leaving.
#include "gamecore/common/feature.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/misc_settings.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"
#include "gamecore/modules/idle/guajiSystem/views/stage_panel.h"
#include "gamecore/modules/idle/guajiSystem/views/stage_popups.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/services/setting/setting_events.h"
#include "gamecore/modules/services/strong/strong_events.h"
#include "gamecore/modules/services/strong/strong_model.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/scene/scene_events.h"
#include "native/map_cell_service.h"

namespace {

using namespace EventType;
using Dispatcher::dispatchEvent;

GuaJiSystemModel& stages() { return GuaJiSystemModel::getInstance(); }

// The setting must hold exactly this one number. An empty entry or a list of several matches no
// stage.
bool isStageOfSetting(std::string_view key, int stage) {
  return GameUtil::miscNumbers(key) == std::vector<std::int64_t>{stage};
}

// The hang point is cleared too, or automatic fighting could still walk to the old one.
void stopPlayer() {
  MyPlayer& me = ElementsManager::getMyPlayer();
  me.resumeNormal();
  me.clear_arrivedAction();
  GuaJiSystemController::guaji_point.reset();
}

// Shared by the automatic exits after a win, the idle button and the button of the failure screen.
void quitCheckpoint() {
  Instances::leaveUnasked(
      [] { ProtoManager::send(GuaJiSystemController::fromMyPlace<m_auto_hang_checkpoint_quit_tos>()); });
}

/// Hang mode has neither skill buttons nor a joystick.
void onChangeMainUI(bool normal) {
  // In test mode the caller's wish is overruled on these maps, so the controls stay hidden there.
  if (GameGlobal.isTestPlayerMode && GameUtil::isInGuaJiOrPKMap()) normal = false;
  dispatchEvent(SHOW_HIDE_MAINUI_SKILL_BTN_VISIBLE, normal);
  dispatchEvent(SHOW_HIDE_MAINUI_CONTROLVIEW_VISIBLE, normal);
  if (!normal) dispatchEvent(OPEN_MAIN_UI_FUNC_VIEW);
  StrongModel::getInstance().checkHasNotify();
}

// An unchanged mode ends here without touching the main screen, except in test mode, where the
// screen is set each time.
void onChangePlayerMode(bool normal) {
  MyPlayer& me = ElementsManager::getMyPlayer();
  const PlayerMode mode = normal ? PlayerMode::NORMAL_MODE : PlayerMode::ON_HOOK_MODE;
  if (mode == me.getPlayerMode() && !GameGlobal.isTestPlayerMode) return;
  me.setPlayerMode(mode);
  onChangeMainUI(normal);
}

// A player in the safe area of the receptionist's own map is led straight to the NPC. Elsewhere,
// or when the NPC has no row, he is asked first, since the way there carries him off.
void leadToReceptionist() {
  constexpr int npc = GuaJiSystemModel::receptionist;
  const MapCell me = ElementsManager::getMyPlayer().lastCell;
  const NpcBaseVoRow* row = gameconfig::npcBaseVo[npc];
  if (row && row->mapid == GameGlobal.map.mapId &&
      MapCellService::getInstance().isSomeArea(me.tx, me.ty, MapArea::safe))
    return void(GameUtil::findNpcAndOpen(npc));
  ui::createAlertView({.desc = "是否回到主城，<br/>并进入闯天关副本？"_markup,
                       .btns = {{"取消"}, {"前往", [] { GameUtil::carryToNpcAndOpen(npc); }}}});
}

/// From an instance this leads to the city.
void enterStages(bool introduced) { ProtoManager::send(m_auto_hang_fb_enter_tos{introduced}); }

// Two requests lead out, of a challenge or of the stages; what remains is a request to enter.
void onIdleButton(IdleButtonRequest request) {
  if (request == IdleButtonRequest::leaveCheckpoint) return quitCheckpoint();
  if (request == IdleButtonRequest::leaveInstance) {
    // A mission goes on outside only for a player who lets it lead him out.
    if (!MissionController::guaJiGuideState) MissionModel::getInstance().setReturnCityCallBack({});
    return void(ProtoManager::send(m_auto_hang_fb_quit_tos{}));
  }
  // The introduction flag is sent once and cleared with the same step, so a second press enters
  // without it.
  enterStages(std::exchange(PlayerGuideModule::getInstance().isEnterGuaJi, false));
}

// A hang map that is a private instance refuses the transfer with a tip. An empty callback is
// allowed and does nothing.
void allowTransfer(const std::function<void()>& transfer) {
  if (GameUtil::isHangFbMap() && GameUtil::kindOfMap() == MapKind::privateInstance)
    return ui::showTip("当前处于副本地图");
  if (transfer) transfer();
}

class GuaJiSystemFeature : public Feature {
 public:
  void init() override {
    // Other modules ask for the stage and the hang point through these ports, and each call reads
    // the current value.
    systemOpenPorts.getRound = [] { return stages().getRound(); };
    combatPorts.get_guaji_point = [] { return GuaJiSystemController::guaji_point; };

    listen(IN_GUA_JI_MAP_FIND_NPC_OR_MAP_TRANSFER, allowTransfer);
    listen(GO_TO_GUA_JI, [](const OpenClose&) { enterStages(false); });
    listen(MAINUI_IDLE_BUTTON, onIdleButton);
    listen(MAINUI_ENTERED, [] { onChangeMainUI(!GameUtil::isInGuaJiOrPKMap()); });
    listen(CHANGED_MAP_A, [this] { followMap(); });
    listen(STOP_AUTO_FB, [] { stages().setOpenAutoFb(false); });
    listen(MONSTER_DEAD, [](const MonsterDeath& death) {
      // The effect needs a known place and a map row whose monsterDiedEff is 1.
      const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
      if (death.place && map && map->monsterDiedEff == 1) stages().on_monster_dead.emit(*death.place);
    });
    hearOfStages();
    hearOfChallenges();
  }

 private:
  void hearOfStages() {
    on<m_auto_hang_fb_enter_toc>([this](const auto& reply) { entered(reply); });
    on<m_auto_hang_fb_info_toc>([this](const auto& push) { takeMapKind(push.fb_type); });
    on<m_auto_hang_fb_guide_toc>([](const auto& push) {
      GuaJiSystemController::guaji_point = MapCell{push.tx, push.ty};
    });
    on<m_auto_hang_fb_process_toc>([](const auto& push) {
      // All three values are stored before the signal, so its listeners don't see a new count
      // beside an old stage.
      stages().setKillNum(push.kill_num);
      stages().setNeedNum(push.need_num);
      stages().setRound(push.round);
      stages().update_round_info.emit();
    });
    on<m_auto_hang_fb_quit_toc>([](const auto&) {
      stopPlayer();
      // The mission's callback is handed on to run with the map change, not at this reply. Without
      // one, a callback already set in DataGlobal stays.
      if (auto next = MissionModel::getInstance().takeReturnCityCallBack())
        DataGlobal.change_map_callback = std::move(next);
    });
  }

  void hearOfChallenges() {
    on<m_auto_hang_checkpoint_start_toc>([this](const auto& reply) { beginChallenge(reply); });
    on<m_auto_hang_checkpoint_result_toc>([this](const auto& push) { endChallenge(push.result); });
    on<m_auto_hang_checkpoint_quit_toc>([](const auto&) {});  // the server moves the player
    listen(LEAVING_MAP, [](Instances::Loss& loss) {
      // Marks the loss for whoever sent the event; other maps leave it as it was.
      if (GameUtil::isGuanQiaMap()) loss.usedTry = true;
    });
    listen(UPDATE_SPARE_TIME, [](const m_map_option_toc& push) {
      if (GameUtil::isGuanQiaMap()) stages().setGuanQiaEndTime(push.countdown);
    });

    // The ways out of a challenge that is won.
    listen(DROPS_PICK_EFF_PLAY_END, [this] { goToTransferPoint(); });
    // A won player who takes a jump point on the challenge map leaves the challenge as well.
    listen(CHANGED_MAP_B, [this](const JumpPoint&) {
      if (mayLeave()) quitCheckpoint();
    });
    // With no drops there is no flight whose end could lead the player out. Only a boss whose
    // minMoneyDrop is 0 counts here, and lastExit_ keeps repeated events at least 5 apart in
    // server time.
    listen(NO_DROP_PICKUP, [this] {
      const HangCheckpointRow* boss = stages().checkpoint();
      if (!mayLeave() || GameGlobal.serverTime - lastExit_ < 5 || !boss || boss->minMoneyDrop != 0) return;
      lastExit_ = GameGlobal.serverTime;
      goToTransferPoint();
    });
  }

  // Runs on each CHANGED_MAP_A, including the one that takeMapKind sends. It keeps one layer for
  // as long as the player moves between idle maps.
  void followMap() {
    stages().isInGuajiMap(GameUtil::isGuaJiMap());
    // For a map without a client row, the layer, the mode and won_ stay as they are.
    if (!gameconfig::mapClientVO[GameGlobal.map.mapId]) return;
    const bool normal = !GameUtil::isInGuaJiOrPKMap();
    if (normal) {
      ui::removeSelf(layer_);
      // Leaving the stages forgets the win, so a later entry does not show its reward.
      won_ = false;
    } else if (!layer_) {
      layer_ = showStageLayer();
    }
    onChangePlayerMode(normal);
    if (normal) return;
    // The timer belongs to the layer and goes with it. The map is checked when it fires; on a
    // challenge map beginChallenge starts the fighting instead.
    layer_->after(0.1f, [] {
      if (!GameUtil::isGuanQiaMap()) dispatchEvent(TO_AUTO_FIGHT, true);
    });
    stages().update_round_info.emit();
  }

  void entered(const m_auto_hang_fb_enter_toc& reply) {
    // Result 1 means the player did not get in, so nothing below may run.
    if (reply.enter_result == 1) return leadToReceptionist();
    PlayerGuideModule::getInstance().isEnterGuaJi = false;  // the button means "back to town" again
    stages().setRound(reply.round);
    // Read and cleared together: the reward appears on the first entry after a win and not on
    // later ones.
    if (std::exchange(won_, false)) {
      ui::showWhenFree("stage yield", [stage = reply.round] { showRewardSpeedUp(stage); },
                       {.applies = [] { return GameUtil::isHangFbMap(); }});
      // The reply already names the next stage, so the one just won is one less: a setting of 5
      // matches when round is 6.
      if (reply.round > 0 && isStageOfSetting("auto_heji_missionid", reply.round - 1)) {
        PlayerGuideModule::getInstance().isGuideSet = true;
        ui::openWhenFree(OPEN_CLOSE_SETTING_PANEL);
      }
    }
    dispatchEvent(TO_AUTO_FIGHT, true);
    stages().guaji_map_enter.emit();
    stages().update_round_info.emit();
  }

  // The kind is stored before CHANGED_MAP_A, so that its listeners, followMap among them, see the
  // new one. Kind 1 ends there; any other kind goes on as a boss fight.
  void takeMapKind(int kind) {
    GameGlobal.guaji_fb_type = kind;
    dispatchEvent(CHANGED_MAP_A);
    if (kind == 1) return dispatchEvent(OPEN_CLOSE_TIMING_ACTIVITY_END_TIP_VIEW, {.tag = OpenClose::close});
    stages().start_fight_boss.emit();
    dispatchEvent(TO_AUTO_FIGHT, true);
    // A challenge that is already won has no fight left, so the player is sent out at once.
    if (mayLeave()) quitCheckpoint();
  }

  // Stops the player, shows the stage title for a second, and then sends him to the boss.
  void beginChallenge(const m_auto_hang_checkpoint_start_toc& reply) {
    stages().setRound(reply.round);
    NotifyOnScreen3::clearAllTip();
    PanelManager::clearView();
    dispatchEvent(TO_AUTO_FIGHT, false);
    stopPlayer();
    stages().start_fight_boss.emit();
    showStageTitle(reply.round);
    // The boss's cell is copied because the reply is gone when the step runs. It is set only now,
    // as stopPlayer has just cleared the point.
    nextStep(1, [boss = MapCell{reply.boss_tx, reply.boss_ty}] {
      GuaJiSystemController::guaji_point = boss;
      dispatchEvent(TO_AUTO_FIGHT, true);
    });
    // Automatic advance ends at the stage named in the setting, but the challenge just begun goes
    // on.
    if (!isStageOfSetting("quxiaozidongchuangguan", reply.round) || !stages().getIsOpenAutoFb()) return;
    stages().setOpenAutoFb(false);
    ui::showTip3("自动闯关已停止，可再次开启", {.color = ui::color::red, .seconds = 5});
  }

  // A win waits for one of the ways out; any other result ends automatic advance and opens the
  // failure screen.
  void endChallenge(int result) {
    constexpr int won = 1, lostAndMoved = 3;
    Instances::endRun();
    won_ = result == won;
    // The latest moment to leave. The end of the drops' flight may lead the player out sooner, and
    // then mayLeave stops this step once he is off the challenge map.
    if (won_) return nextStep(6, [this] { goToTransferPoint(); });
    // A start step still waiting would switch automatic fighting on again after the loss.
    ui::removeSelf(step_);
    stages().setOpenAutoFb(false);
    const bool moved = result == lostAndMoved;
    dispatchEvent(OPEN_CLOSE_FAILED_VIEW,
                  {.data = FailedScreen{moved, quitCheckpoint, moved ? "确定" : "退出"}});
  }

  /// In place of the step that is waiting. It is dropped when the player leaves the stages.
  void nextStep(float seconds, std::function<void()> work) {
    // Only one step waits at a time: a win half a second after the start replaces the walk to the
    // boss with the 6 s exit.
    ui::removeSelf(step_);
    // Without a layer the work is dropped, not run at once.
    if (!layer_) return;
    step_ = layer_->addChild(ui::newNode());
    step_->after(seconds, std::move(work));
  }

  // Both halves matter: won_ stays true on the way back to the farming map, where there is no
  // challenge left to quit.
  bool mayLeave() const { return won_ && GameUtil::isGuanQiaMap(); }

  void goToTransferPoint() {
    if (!mayLeave()) return;
    dispatchEvent(TO_AUTO_FIGHT, true);
    quitCheckpoint();
  }

  bool won_ = false;  // until the player is back on a farming map
  // Server time of the last exit through NO_DROP_PICKUP; the other exits don't set it.
  std::int64_t lastExit_ = 0;
  // step_ is a child of layer_, so removing the layer also cancels the waiting step.
  Ref<> layer_, step_;
};
const FeatureOf<GuaJiSystemFeature> idleStages{"guajiSystem"};

}  // namespace
