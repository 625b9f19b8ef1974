/*
 * Turns a mission into action: it walks, opens a window, enters a map or points at a button,
 * depending on the mission's link. autoFindTarget is the way in for automatic runs and may let a
 * window wait its turn, while chooseMission is for a direct choice; both end in onMissionLink,
 * which picks the action by kind. Walks go through followWalk and finish in a talk or a fight. On
 * the idle farm, walks and daily goals first store a callback with the model and then ask to
 * leave, so that the errand resumes in the city.
 */
#include "gamecore/modules/missions/mission/mission.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/daily_mission.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"
#include "gamecore/modules/growth/neigong/neigong_events.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_events.h"
#include "gamecore/modules/instances/dailyFB/daily_fb_model.h"
#include "gamecore/modules/missions/mission/guide/continuation.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/proto/auto_hang.h"
#include "gamecore/proto/newcomer_skip.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/ui/notices.h"

using namespace MissionConstant;

namespace MissionController {
namespace {

using Dispatcher::dispatchEvent;
using namespace EventType;

// Shared by autoFindTarget, which queues under this name, and chooseMission, which ends what is
// queued.
constexpr const char* missionWindow = "mission window";

void pointAtIcon(std::string_view key) { dispatchEvent(GUIDE_ONCLICK_MAINACTIVITY_BTN, {.key = key}); }

void fightUnlessFighting() {
  if (!BattleModule::isAutoFight) dispatchEvent(TO_AUTO_FIGHT, true);
}

void walk(int mapId, MapCell to, std::function<void()> onArrive) {
  SkillModule::mapMove(
      {.mapId = mapId, .to = to, .onArrive = std::move(onArrive), .distance = 2, .showFly = true});
}

// --- Links that walk ---

void walkToNpc(int npcId, int mapId) {
  const ElementposRow* place = gameconfig::elementpos3[4][mapId][npcId];
  // Without a place for this NPC on this map there is nothing to walk to, and only the log tells
  // of it.
  if (!place) return Log::debug("mission", "地图（{}）中没有NPC（{}", mapId, npcId);
  // The step under way ends first. By then the player may be on another map, and busy there.
  static Subscription setOut;
  // The subscription is static, so a later request replaces one that has not set out yet: asked
  // for two NPCs within 0.1 seconds, the player walks to the second.
  setOut = TimerManager::after(0.1, [place, from = GameGlobal.map.mapId] {
    // A change of map alone does not stop the walk; it is dropped only if the player is also not
    // free to go on the new one.
    if (GameGlobal.map.mapId != from && !MissionContinuation::isFreeToGo()) return;
    walk(place->mapid, {place->tx, place->ty},
         [npcId = place->id] { dispatchEvent(OPEN_NPC_TALK_VIEW, {.npcId = npcId}); });
  });
}

void followWalk(const MissionVO& mission) {
  MissionModel& model = MissionModel::getInstance();
  if (model.isInGuaJiMap()) {
    // Only the id is kept, because the mission may have changed by the time the player is back;
    // autoFindTarget then looks it up afresh.
    model.setReturnCityCallBack([id = mission.id] { autoFindTarget(id); });
    return dispatchEvent(GUIDE_ONCLICK_MAINACTIVITY_BTN, {.key = "lixianguaji", .out = true});
  }
  const MissionLink& link = mission.follow_link_param;
  const MonsterVoRow* monster = gameconfig::monsterVO[link.target];
  // Checked before forceWay, so that an unknown monster type leaves the player's present way
  // untouched.
  if (link.kind == MissionLink::MONSTER && !monster) return;
  SkillModule::forceWay();
  if (link.kind == MissionLink::NPC)
    walkToNpc(link.target, link.mapId);
  else if (link.kind == MissionLink::MONSTER)
    walk(link.mapId, {monster->findXPos, monster->findYPos}, [type = link.target] { fightForMission(type); });
  else
    walk(link.mapId, link.point, fightUnlessFighting);
}

// --- Links into maps ---

void followMap(int mapId) {
  // A map without a row, or with a row of type 15, is entered directly. Type 7 opens the daily
  // instances at index 3, and for other types nothing happens.
  constexpr int materialInstance = 7, missionInstance = 15;
  const EveryDayFbVoRow* instance = gameconfig::everyDayFBVO[mapId];
  if (!instance || instance->copyType == missionInstance)
    EnterMapController::enterMap(mapId);
  else if (instance->copyType == materialInstance)
    dispatchEvent(OPEN_CLOSE_DAILY_FB_VIEW, {.index = 3});
}

// Each test returns with the step the player still lacks: being on the farm, a usable button,
// enough kills. Only when none is lacking does the boss fight start or the arrow appear.
void followStageChallenge() {
  if (!MissionModel::isInGuaJiMap()) {
    // On the PK map the icon is not pointed at, though the challenge can't be followed there
    // either.
    if (!MissionModel::isInGuaJiOrPKMap()) pointAtIcon("lixianguaji");
    return;
  }
  // A missing or disabled button means that the stage has still to be started, so that request
  // goes out instead.
  const auto& buttons = GuaJiSystemController::stageButtons;
  if (!buttons.fightBossBtn || !buttons.fightBossEnabled)
    return GuaJiSystemController::m_auto_hang_checkpoint_start_tos();
  const GuaJiSystemModel& stages = GuaJiSystemModel::getInstance();
  // A needed number of 0 counts as not ready, not as already reached. With 10 needed, 9 kills
  // bring the tip and 10 go on to the boss.
  if (stages.getNeedNum() <= 0 || stages.getKillNum() < stages.getNeedNum()) {
    ui::showTip("能量未满，请继续清怪！");
    return dispatchEvent(GUIDE_CLICK_HANGTASK_LINK);
  }
  // Automatic advance goes there by itself, or says what it waits for.
  if (stages.getIsOpenAutoFb()) return dispatchEvent(CHALLENGE_STAGE_BOSS);
  constexpr int panelsOwnArrowHost = 2324;
  // The panel may have put an arrow of its own on this button. It goes first, or two would show at
  // once.
  if (Node* host = buttons.fightBossBtn->getChildByTag(panelsOwnArrowHost)) ui::removeGuideTip(*host);
  ui::newGuideTip(*buttons.fightBossBtn, {.touchType = GuideTouch::onTarget, .type = GuideSide::above});
}

// --- Daily missions ---

void goToGoal(const DailyMissionRow& daily) {
  // The bounty only opens a window. Mining always leads to this cell of the ore cave, while for
  // the other groups task_target is itself the map to go to.
  constexpr MapCell mine = {22, 72};
  if (daily.group_id == DailyFBModel::bounty) return dispatchEvent(OPEN_CLOSE_BOSSFB_VIEW, {.index = 4});
  const bool mining = daily.group_id == DailyFBModel::mining;
  const int mapId = mining ? MapId::oreCave : daily.task_target;
  // On the target map there is no need to walk, so the player just starts to fight where he
  // stands.
  if (GameGlobal.map.mapId == mapId) {
    ui::showTip("当前已在目标地图");
    fightUnlessFighting();
  } else if (mining) {
    walk(mapId, mine, fightUnlessFighting);
  } else {
    GameUtil::findRandMonsterAndAttack(mapId);
  }
}

}  // namespace

// --- Requests ---

void requestMissionList() { ProtoManager::send(m_mission_list_tos{}); }

void sendMissionDo(int missionId, int option) {
  // Whoever stands beside the NPC may tap him again.
  if (ProtoManager::unanswered::asked(m_mission_do_tos::messageKey) > 0) return;
  // The option travels as one byte, so it must lie between 0 and 255; 256 would arrive as 0.
  ProtoManager::send(m_mission_do_tos{.id = missionId, .option = static_cast<std::uint8_t>(option)});
}

// The leading colons are needed: inside this function's namespace the bare name means the
// function, not the message.
void m_newcomer_skip_tos() { ProtoManager::send(::m_newcomer_skip_tos{}); }

// --- Running ---

void autoFindTarget(std::optional<int> missionId) {
  const MissionModel& model = MissionModel::getInstance();
  const MissionPtr mission = missionId ? model.getMission(*missionId) : model.getMainMission();
  // An automatic run must not pull the player away from a guide that is pointing at something.
  if (PlayerGuideModule::isGuideInView() || !mission) return;
  // Such a task is done on these maps themselves, so there is nowhere to run to.
  if (model.isInGuaJiOrPKMap() && mission->isHangTask()) return;
  const MissionLink::Kind kind = mission->follow_link_param.kind;
  // On the idle farm a walk begins with the question whether to leave it.
  const bool walks = kind < MissionLink::MAP && !MissionModel::isInGuaJiMap();
  if (walks || kind > MissionLink::JINGJI) return onMissionLink(*mission);
  // The popup may wait a while, so this is asked again later: the mission must be unchanged and
  // the player on the same map, or the window would open for something already over.
  const auto applies = [mission, map = GameGlobal.map.mapId] {
    return MissionModel::getInstance().isStill(*mission) && GameGlobal.map.mapId == map;
  };
  ui::showWhenFree(missionWindow, [mission] { onMissionLink(*mission); }, {.applies = applies});
}

void chooseMission(const MissionVO& mission) {
  // A window still queued by an automatic run would otherwise open on top of what the player has
  // just chosen.
  ui::endPopup(missionWindow);
  onMissionLink(mission);
}

void onMissionLink(const MissionVO& mission) {
  // newerLock is set while the server plays for a newcomer; links do nothing until it is lowered.
  if (DataGlobal.newerLock || mission.current_status == STATUS_CANNOT_ACCEPT) return;
  const bool running = mission.current_status == STATUS_INDO;
  const MissionGetEquipRow* routes = gameconfig::missionGetEquip[mission.row->id];
  // Comes before the switch, so a running mission with such routes shows them whatever its link
  // says.
  if (running && routes && routes->islevel == 0) return dispatchEvent(SHOW_GET_EQUIP_WAYS, mission.id);

  switch (mission.follow_link_param.kind) {
    case MissionLink::none:
      return;
    case MissionLink::NPC:
    case MissionLink::MONSTER:
    case MissionLink::RANDOM_MONSTER:
      return followWalk(mission);
    case MissionLink::MAP:
      return followMap(mission.row->taskTarget);
    case MissionLink::ENTER_GUAJI:
      if (!MissionModel::isInGuaJiOrPKMap()) pointAtIcon("lixianguaji");
      return;
    case MissionLink::FIGHT_BOSS:
      return followStageChallenge();
    case MissionLink::EQUIP_LOAD:
      if (!running) return;
      // Routes with islevel 0 have already returned above, so those that get here have another
      // value.
      return routes ? dispatchEvent(SHOW_GET_EQUIP_WAYS, mission.id) : pointAtIcon("tiaozhanboss");
    case MissionLink::OPEN_SHENQI:
      return dispatchEvent(OPEN_CLOSE_SHENQISYSTEM_VIEW,
                           {.type = GameUtil::checkSystemOpen("caijuezhilu") ? 2 : 1});
    case MissionLink::OPEN_GUANWEI:
      return dispatchEvent(OPEN_CLOSE_GUANWEI_VIEW);
    case MissionLink::OPEN_EQUIP_STRONG:
      return dispatchEvent(OPEN_CLOSE_DUANZAO_VIEW, {.index = 1});
    case MissionLink::OPEN_EQUIP_ZHULING:
      return dispatchEvent(OPEN_CLOSE_DUANZAO_VIEW, {.index = 2});
    case MissionLink::OPEN_NEIGONG:
      return dispatchEvent(OPEN_CLOSE_NEIGONG_VIEW);
    case MissionLink::OPEN_SKILL:
      return dispatchEvent(OPEN_CLOSE_SKILL_VIEW);
    case MissionLink::OPEN_CHENGJIU:
      return dispatchEvent(OPEN_CLOSE_ACHIEVEMENT_VIEW);
    case MissionLink::OPEN_RING:
      return dispatchEvent(OPEN_CLOSE_ROLE_VIEW);
    case MissionLink::OPEN_PERSON_BOSS:
      return pointAtIcon("tiaozhanboss");
    case MissionLink::OPEN_ROLE_HERO:
      // Roles are counted one higher than the target: a taskTarget of 1 opens role 2.
      return dispatchEvent(OPEN_CLOSE_ROLE_VIEW,
                           {.data = RoleRequest{.roleIndex = mission.row->taskTarget + 1}});
    case MissionLink::OPEN_REALM:
      return dispatchEvent(OPEN_CLOSE_REALM_VIEW);
    case MissionLink::SELL_EQUIP:
      return dispatchEvent(BAG_RONGLIAN);
    case MissionLink::JINGJI:
      return pointAtIcon("jingji");
    case MissionLink::FINISH_MISSION:
      return sendMissionDo(mission.id);
    case MissionLink::DAILY_MISSION:
      // While the daily mission is not running, 0 is passed, for which followDaily finds no goal
      // and goes to the NPC.
      return followDaily(mission.npcId, mission.current_status == STATUS_INDO ? mission.id2 : 0);
  }
}

// The order of the tests matters: instances and duels refuse everything, then a mission without a
// goal goes to its NPC, and only one with a goal has to consider the idle farm.
void followDaily(int npcId, int running) {
  const DailyMissionRow* goal = gameconfig::daily_mission[running];
  if (GameUtil::isCopyFBMap() || GameUtil::isDuelMap()) {
    ui::showTip("副本地图内，无法操作");
  } else if (!goal) {
    GameUtil::findNpcAndOpen(npcId);
  } else if (MissionModel::isInGuaJiMap()) {
    // Stored before the request to quit is sent, so that it is in place whenever the return to the
    // city comes.
    MissionModel::getInstance().setReturnCityCallBack([goal] { goToGoal(*goal); });
    ProtoManager::send(m_auto_hang_fb_quit_tos{});
  } else {
    goToGoal(*goal);
  }
}

void fightForMission(int monsterTypeId) {
  // Static, so a new call replaces both listeners and only the latest monster type is preferred.
  static Subscription preferring, untilItEnds;
  // Raised each time before automatic fighting chooses a target.
  preferring = Dispatcher::addEventListener(NO_DROP_PICKUP, [monsterTypeId] {
    // Looked for afresh each time: without a living monster of this type in the scene, the
    // preference is not set and the choice is left to automatic fighting.
    for (const Monster& monster : ElementsManager::getAll<Monster>())
      if (monster.getTypeId() == monsterTypeId && !monster.isDead) DataGlobal.fightMonsterId = monsterTypeId;
  });
  // When the fight ends, by whatever cause, the preference ends with it, or it would steer later
  // fights that have nothing to do with the mission.
  untilItEnds = Dispatcher::addEventListener(NOTIFY_AUTO_FIGHT, [](bool on) {
    if (!on) preferring.end();
  });
  // Starts last, so that the preference already counts for the first target. If a fight is under
  // way, it counts from the next choice on.
  fightUnlessFighting();
}

void guideAutoChuangGuan() {
  PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  // Off these maps, or with automatic advance already on, there is nothing left to teach, so the
  // flag is lowered for good.
  if (!MissionModel::isInGuaJiOrPKMap() || GuaJiSystemModel::getInstance().getIsOpenAutoFb()) {
    guide.isGuideAutoChuangGuan = false;
    return;
  }
  const Ref<>& button = GuaJiSystemController::stageButtons.autoFightBossBtn;
  // Without the button the flag stays raised, so that a later call can still show the guide.
  if (!button) return;
  ui::newGuideTip(*button,
                  {.touchType = GuideTouch::onTarget, .type = GuideSide::left, .clickHandler = [&guide] {
                     guide.isGuideAutoChuangGuan = false;
                     // Sent after the flag is lowered, so that whoever listens to the list already
                     // sees the guide as done.
                     dispatchEvent(MISSION_LIST_UPDATE, MissionListChange::missions);
                   }});
  dispatchEvent(REMOVE_GUAJI_MISSBG_GUIDE);
}

}  // namespace MissionController
