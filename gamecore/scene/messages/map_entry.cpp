// My player comes onto a map: on entering the world, on changing maps, and after a lost connection.
#include "engine/picture.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/screen.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/scene/combat/casting.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/heartbeat.h"
#include "gamecore/scene/hide_settings.h"
#include "gamecore/scene/leave_world.h"
#include "gamecore/scene/messages/element_queue.h"
#include "gamecore/scene/my_record.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/broadcast.h"
#include "gamecore/ui/place.h"

using namespace EventType;
using Dispatcher::dispatchEvent;
using TimerManager::addTimeOut;

namespace {

int lostOn = 0;  // the map on which the connection was lost since the last entry
Ref<ui::AlertView> question;
std::vector<Subscription> arrivalWork;

/// A player who is still on a map may stay there. Any other would wait behind the loading screen for a map
/// that never comes; another login may find him another place.
void refused(const m_map_enter_toc& reply) {
  Log::warn("scene", "进入地图出错 {}", reply.reason);
  const std::string why = reply.reason.empty() ? "进入地图失败" : reply.reason;
  if (!GameGlobal.alreadyEnterGame) return NetManager::giveUp(why);
  question = ui::createAlertView(
      {.desc = why, .btns = {{"重 试", SceneModule::requestEnterMapAgain}}, .closesOutside = false});
}

/// Some maps show titles and some don't, unless the player has chosen for himself.
void setTitles(const MapClientVoRow* row) {
  for (const std::string_view title : {"selftitle", "roletitle"})
    if (!scenePorts.isSettingStored(title))
      dispatchEvent(HIDE_SETTING_UPDATE, {title, row && !row->isShowTitle, true});
}

void comeBack() {
  scenePorts.removeGatheringProgress();
  dispatchEvent(OPEN_CLOSE_CASTELLANEXP_VIEW, {.tag = OpenClose::close});
  dispatchEvent(GAME_RECONNECTED);
}

void rebuild(const m_map_enter_toc& reply, bool isBack) {
  const int mapId = reply.pos.map_id;
  SceneView& view = SceneView::getInstance();
  GameUtil::stopShakeScreen();
  SkillModule2::clear();
  elementQueue.resetElements();
  ElementsManager::alreadyPickUpGoodsid.clear();
  view.clear();
  view.preEnterMap2(mapId);
  if (reply.shadow_mapid) view.shadowMap(reply.shadow_mapid);
  view.enterMap(reply.pos.pos, reply.role_map_info);
  // After a lost line nobody may be there to start automatic fighting again.
  if (!isBack && ElementsManager::getMyPlayer().getPlayerMode() != PlayerMode::ON_HOOK_MODE)
    dispatchEvent(TO_AUTO_FIGHT, false);
  SceneModule::updateMyInfo(reply.role_map_info);
  GameGlobal.alreadyEnterGame = true;
  setTitles(gameconfig::mapClientVO[mapId]);
  if (std::exchange(lostOn, 0)) comeBack();
  GameUtil::setTargetPointInfo({});
  scenePorts.clear_boss_sign_list();
}

void queueElements(const m_map_enter_toc& reply) {
  const auto queue = [](auto& pending, const auto& records) {
    for (const auto& record : records) pending.add(idOf(record), {record});
  };
  for (const auto* roles : {&reply.roles, &reply.heroes})
    for (const p_map_role& role : *roles)
      if (idOf(role) != DataGlobal.myId) elementQueue.players.add(idOf(role), role);
  queue(elementQueue.monsters, reply.monsters);
  queue(elementQueue.drops, reply.dropthings);
  queue(elementQueue.collects, reply.grafts);
  queue(elementQueue.traps, reply.trap_list);
  queue(elementQueue.flags, reply.flag_list);
  queue(elementQueue.portals, reply.portal_list);
  elementQueue.start();
}

/// The clothes of those who are about to appear are read while they wait for their turn.
void preloadBodies(const std::vector<p_map_role>& roles) {
  for (const p_map_role& role : roles)
    for (const auto& page : AnimationManager::preload_something(role.sex, role.category, role.skin))
      engine::loadSheet(page.plist, [page](const engine::SheetHold& hold) {
        if (hold) AnimationManager::manualRegister(page);
      });
}

void announceRole() {
  dispatchEvent(TO_AUTO_FIGHT, false);
  addTimeOut(
      [] {
        GAME_ENTER.visit([](const auto& hear) { Log::guard(GAME_ENTER.name(), hear); });
        dispatchEvent(NUQI_CHANGED, mainRole.nuqi);
      },
      0.2);
}

void firstEntry() {
  NetManager::ports.worldEntered = NetManager::ports.sceneLoaded = true;
  scenePorts.worldEntered();
  announceRole();
  addTimeOut(
      [] {
        BroadcastMessage::notifyOn();
        BroadcastMessageVer::notifyOn();
      },
      5);
  if (const auto package = SegLoadModule::check())
    addTimeOut([package] { SegLoadModule::start(*package); }, 20);
}

/// Not when another map is entered before.
void afterArrival(TimerManager::Handler work, double seconds) {
  arrivalWork.push_back(TimerManager::after(seconds, std::move(work)));
}

void arrive(const m_map_enter_toc& reply, bool isBack) {
  arrivalWork.clear();
  preloadBodies(reply.roles);
  afterArrival(
      [] {
        dispatchEvent(OPEN_CLOSE_LOGIN_LOADING_VIEW, {.tag = OpenClose::close});
        engine::purgeUnused();
      },
      1);
  // Not before the loading screen is sure to go: behind an answer that leads nowhere the player is asked.
  NetManager::answered();
  NetManager::closeReconnectPanel();
  SceneModule::startHeartBeat();
  SkillModule::mapEntered(isBack);
  afterArrival(SkillModule::tryMapMove, 0.8);
  const bool anotherRole = std::exchange(DataGlobal.enterAgain, false);
  if (!NetManager::ports.worldEntered)
    firstEntry();
  else if (anotherRole)
    announceRole();
  // Taken now: within this second the player may set out again and have something else to do there.
  if (auto work = std::exchange(DataGlobal.change_map_callback, nullptr)) afterArrival(std::move(work), 1);
  dispatchEvent(MAP_ENTER);
  dispatchEvent(OPEN_CLOSE_ACTIVITY_REWARD_VIEW, {.tag = OpenClose::close});
}

void enter(const m_map_enter_toc& reply) {
  ProtoManager::unanswered::allAnswered();  // what was asked on the last map is decided
  GameGlobal.isMapChanging = false;
  ui::removeSelf(question);
  if (!reply.succ) {
    NetManager::answered();
    return refused(reply);
  }
  const bool isBack = reply.pos.map_id == lostOn;  // after a lost line
  if (reply.return_self) rebuild(reply, isBack);
  queueElements(reply);
  if (reply.return_self) arrive(reply, isBack);
}

struct MapEntry : Feature {
  void init() override {
    SegLoadModule::init();
    SegLoadModule::ports.flushSkin = [] {
      for (Player& player : ElementsManager::getAll<Player>())
        if (player.isMine()) player.flushSkin();
      if (Player* me = ElementsManager::justGetMyPlayer()) me->flushSkin();
    };
    on<m_map_enter_toc>(enter);
    on<m_map_shadow_map_toc>([](auto& shadow) { SceneView::getInstance().shadowMap(shadow.map_id); });
    listen(GAME_NET_DISCONNECT, [] {
      if (lostOn == 0) lostOn = GameGlobal.map.mapId;
    });
  }
};
const FeatureOf<MapEntry> registered{"scene"};

}  // namespace

void SceneModule::leaveWorld() {
  dispatchEvent(TO_AUTO_FIGHT, false);
  arrivalWork.clear();
  stopHeartBeat();
  SkillModule::clear_mapMove();
  SkillModule2::clear();
  elementQueue.resetElements();
  ElementsManager::clearLockedTarget();
  SceneView::getInstance().clear();
  SceneView::getInstance().setVisible(false);
  if (MyPlayer* me = ElementsManager::justGetMyPlayer()) me->removeFromParent();
  GameGlobal.alreadyEnterGame = GameGlobal.isMapChanging = false;
  lostOn = 0;
  NetManager::ports.worldEntered = NetManager::ports.sceneLoaded = false;
}
