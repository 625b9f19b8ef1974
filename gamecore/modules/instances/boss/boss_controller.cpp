/*
 * Receives the server's replies about world bosses and the trial, and keeps the one panel slot
 * that setBossViewElement fills. A reply can come before the map change it belongs to, so early
 * ones are noted in toldAhead_ and trialAhead_, and changedMap uses them once the new map is
 * current. The slot remembers the map it was filled on, which lets CHANGED_MAP_A remove a panel
 * that was left over from another map.
 */
#include "gamecore/modules/instances/boss/boss.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/popups.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/world_boss.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/activities/activityBox/activity_box_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_events.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_view.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_events.h"
#include "gamecore/proto/exam.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/ui/ui.h"

namespace {

Ref<> slotPanel;
int slotMap = 0;  // where the slot was filled

void closeWindow(WindowEvent& event) { Dispatcher::dispatchEvent(event, {.tag = OpenClose::close}); }

/// The code's text, or else the server's own words.
bool succeeded(int code, const std::string& reason) {
  // Code 0, or a code without a reason, goes to Helper::errorHandler, whose result is returned. A
  // code of 7 with a reason shows that reason and gives false.
  if (code == 0 || reason.empty()) return Helper::errorHandler(code);
  ui::showTip(reason);
  return false;
}

struct BossFeature : Feature {
  void init() override {
    combatPorts.getHaveActivityBox = [] { return BossModel::getInstance().getHaveActivityBox(); };
    listen(EventType::OPEN_CLOSE_BOSS_VIEW, [this](const OpenClose& how) {
      // A type of 0 falls back to WORLD_BOSS, and an open is ignored while hud_ still holds a
      // panel. Closing needs no branch here, because BossView listens for the same event and
      // removes itself.
      if (how.tag == OpenClose::open && !hud_)
        hud_ = ui::showSidePanel(make<BossView>(how.type ? BossStyle(how.type) : BossStyle::WORLD_BOSS));
    });
    listen(EventType::CHANGED_MAP_A, [] {
      BossModel::getInstance().mapEntered();
      // A panel that was set after the map id changed but before this event has the new id in
      // slotMap, so it stays.
      if (slotMap != GameGlobal.map.mapId) BossController::removeBossViewElement();
    });
    listen(EventType::CHANGED_MAP, [this] { changedMap(GameGlobal.map.mapId); });

    on<m_map_option_toc>([](const m_map_option_toc& push) {
      BossModel::getInstance().setSpareTime(push);
      Dispatcher::dispatchEvent(EventType::UPDATE_SPARE_TIME, push);
    });
    on<m_world_boss_fb_enter_toc>([](auto& reply) { succeeded(reply.err_code, reply.reason); });
    on<m_world_boss_fb_info_toc>([this](const m_world_boss_fb_info_toc& record) {
      // Off a world-boss map the record is kept as well as shown. The panel made now carries the
      // old map's id and goes when the map changes, and changedMap can then build another from the
      // copy.
      if (!gameconfig::worldBossByMapId[GameGlobal.map.mapId]) toldAhead_ = record;
      worldBosses(record);
    });
    // requestFb leaves the panel up for the world-boss styles, so this is where a granted exit
    // takes it down. After a refusal it stays, with its quit button.
    on<m_world_boss_fb_quit_toc>([](auto& reply) {
      if (succeeded(reply.err_code, reply.reason)) BossController::removeBossViewElement();
    });
    on<m_exam_enter_toc>([this](auto&) {
      // When the reply comes before the plot map is entered, the panels made now do not outlast
      // the map change, so the flag lets changedMap make them again.
      trialAhead_ = !GameUtil::isInPlotFBMap();
      trialEntered();
    });
    on<m_exam_finish_toc>(trialFinished);
    on<m_exam_quit_toc>([](auto& reply) { Helper::errorHandler(reply.reason_code); });
  }

  void changedMap(int map) {
    const bool guard = BossModel::isInFengMoLing(map);
    const bool listed = map == 10531 || map == 51007 || map == 51040 || map == 51041;
    // Instances that pass none of these tests leave the state of the main UI as it is.
    if (guard || listed || BossModel::isInFbBossMap(map) || !GameUtil::isInFuben())
      Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, 2);
    if (!guard) Dispatcher::dispatchEvent(EventType::GUARD_DUNGEON_LEFT);
    if (map == MapId::fortressCity) return reachedCity();

    closeWindow(EventType::OPEN_CLOSE_ACTIVITY_BOX);
    // std::exchange clears the flag even if this map is not a plot map, so the reply cannot open
    // the trial's panels on some later one.
    if (std::exchange(trialAhead_, false) && GameUtil::isInPlotFBMap()) trialEntered();
    if (map == MapId::secretTrial) {
      // A style counts only for the map that is current when it is set, so it is set here, after
      // the change, and before the event that tells the map's own feature.
      BossModel::getInstance().setCurBossStyle(BossStyle::MI_JING_SHI_LIAN_BOSS);
      closeWindow(EventType::OPEN_CLOSE_MI_JING_SHI_LIAN_VIEW);
      Dispatcher::dispatchEvent(EventType::SECRET_TRIAL_ENTERED);
    } else if (guard) {
      BossModel::getInstance().setCurBossStyle(BossStyle::TD_BOSS_FB);
      Dispatcher::dispatchEvent(EventType::GUARD_DUNGEON_ENTERED);
    } else if (gameconfig::worldBossByMapId[map] && !slotPanel) {
      // An empty record still gives a usable panel: showMonsters makes it visible before it looks
      // at the list, and so the quit button can be reached.
      worldBosses(std::exchange(toldAhead_, {}));  // also without a list, for its way out
    }
  }

  void reachedCity() {
    if (BossModel::getInstance().getHaveActivityBox())
      ui::openWhenFree(EventType::OPEN_CLOSE_ACTIVITY_BOX, {},
                       {.applies = [] { return GameGlobal.map.mapId == MapId::fortressCity; }});
    BossController::removeBossViewElement();
    closeWindow(EventType::OPEN_CLOSE_HALL_FAME_INFO_VIEW);
    closeWindow(EventType::OPEN_CLOSE_COUNT_DOWN_TIME);
  }

  // The panel must exist before guaiInfo raises its event, since it starts to listen in its
  // constructor. In the other order it would miss the record and stay hidden.
  static void worldBosses(const m_world_boss_fb_info_toc& record) {
    if (!slotPanel) {
      closeWindow(EventType::OPEN_CLOSE_WORLD_BOSS_FB_VIEW);
      BossController::setBossViewElement(make<BossView>(BossStyle::WORLD_BOSS));
    }
    BossModel::guaiInfo(record);
  }

  // A filled slot ends this early, so a second call on the same map adds no second pair of panels.
  // Only the BossView sits in the slot; the other panel goes through the map check in
  // BossBaseView.
  static void trialEntered() {
    if (slotPanel) return;
    BossController::setBossViewElement(make<BossView>(BossStyle::heroBoss));
    // That one shows nothing, and a player who fails must be able to leave too.
    auto wayOut = make<BossBaseView>(
        ui::SidePanelOptions{.title = "试炼副本", .size = {220, 134}, .exit = BossController::requestFb});
    wayOut->followSpareTime();
    ui::showSidePanel(std::move(wayOut));
  }

  static void trialFinished(const m_exam_finish_toc& reply) {
    if (!Helper::errorHandler(reply.reason_code)) return;
    // A pass goes on to BossView, which counts down and then leaves. A failure only shows the
    // alert and leaves the player in the instance.
    if (reply.passed) return Dispatcher::dispatchEvent(EventType::M_EXAM_FINISH_TOC_BOSS_VIEW);
    ui::createAlertView(
        {.desc = "很遗憾，本次挑战失败，提升自己的实力后再来挑战吧！", .btns = {{"取 消"}, {"确 定"}}});
  }

  Ref<> hud_;  // opened by its event, beside the slot
  // Of a map that is about to be entered.
  m_world_boss_fb_info_toc toldAhead_;
  bool trialAhead_ = false;
};
const FeatureOf<BossFeature> bossFeature{"boss"};

}  // namespace

void BossController::setBossViewElement(Own<Node> panel) {
  removeBossViewElement();
  slotPanel = ui::showSidePanel(std::move(panel));
  slotMap = GameGlobal.map.mapId;
}

void BossController::removeBossViewElement() { ui::removeSelf(slotPanel); }
