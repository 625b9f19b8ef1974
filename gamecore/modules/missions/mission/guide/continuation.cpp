/*
 * Carries the player on after a mission changes. toUpdateTask sorts an updated record into one of
 * two courses, fighting on until no drops are left or running to the next target, and may add a
 * teleport countdown on top. Both courses end in MissionController::autoFindTarget, the first by
 * way of fightUntilNoDrops and, with a full bag, awaitRoom. Their timers and listeners live in
 * pending, which the feature at the end clears when the stores are renewed. Accepting and
 * finishing a mission also run the scripted follow-ups from GuideConfig::mission_guide.
 */
#include "gamecore/modules/missions/mission/guide/continuation.h"

#include "engine/canvas.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/misc_config.h"
#include "gamecore/config/tables/mission_get_equip.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/missions/mission/tracker/tracker_place.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/combat/combat_events.h"
#include "gamecore/scene/combat/combat_ports.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

using namespace MissionConstant;

namespace MissionContinuation {
namespace {

/// What waits for its time; it ends with the login.
struct Pending {
  // There is one slot per step, so a step begun for a second mission takes the place of the one
  // still waiting for the first.
  Subscription afterAccepting, fightOn, keepFighting, noMoreDrops, room;
} pending;
constexpr const char* freeTeleport = "free teleport";

void setAutoFight(bool on) { Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, on); }

// Standing in the ore cave does not count by itself; the player must also have something there
// that he is collecting.
bool isOccupied() {
  const bool mines = GameGlobal.map.mapId == MapId::oreCave && DataGlobal.collect_monster_id != 0;
  return mines || DealModel::getInstance().partner || GameUtil::isCopyFBMap() || GameUtil::isDuelMap() ||
         isTrackerReplaced() || !Instances::isLeavingFree();
}

/// A lair, an arena or the tomb of an activity: one leaves it on foot, but nobody comes by.
bool isOffTheRoads() {
  // The way is asked in both directions: an exit towards the city but none from it marks such a
  // place. A map without a way to the city does not count, and the tomb is named because it counts
  // whatever findExit says.
  constexpr int city = MapId::tradeCity;
  const int here = GameGlobal.map.mapId;
  return here == MapId::royalTomb ||
         (SkillModule::findExit(here, city) && !SkillModule::findExit(city, here));
}

const GuideConfig::FollowUp& followUpOf(int missionId) {
  // Static, because the function returns a reference that must stay valid when the mission has no
  // entry.
  static const GuideConfig::FollowUp none;
  const auto found = GuideConfig::mission_guide.find(missionId);
  return found == GuideConfig::mission_guide.end() ? none : found->second;
}

// --- Fighting on ---

bool leavesDrops(const MissionRow& row) {
  // For MODEL_CLEAR_MAP the target is looked up as a map; one with a row in everyDayFBVO is an
  // instance and does not count.
  return row.model == MODEL_FIELD_BOSS ||
         (row.model == MODEL_CLEAR_MAP && !gameconfig::everyDayFBVO[row.taskTarget]);
}

// Declared ahead because the two functions call each other: a full bag leads to awaitRoom, and
// room in the bag leads back here.
void fightUntilNoDrops(int missionId);

/// Led on by himself, he would lose what lies there.
void awaitRoom(int missionId) {
  constexpr int bagFull = 204;
  ui::showWhenFree("full bag", [] { showCommonError({.error_code = bagFull}); },
                   {.applies = ElementsManager::isBagTooFull});
  // One change of the bag's state is enough, so the watch ends itself first. A player who has
  // started to fight or walk in the meantime has gone on by himself, and a mission that has left
  // the store gives no reason to stay.
  pending.room = BagModel::getInstance().isCurBagFull.watch([missionId] {
    pending.room.end();
    const bool stays = !BattleModule::isAutoFight && !ElementsManager::getMyPlayer().isWalkOrRun();
    if (stays && MissionModel::getInstance().getMission(missionId)) fightUntilNoDrops(missionId);
  });
}

void fightUntilNoDrops(int missionId) {
  // Something else may switch automatic fighting off while drops still lie about, so it is
  // switched on again each second until NO_DROP_PICKUP arrives.
  pending.keepFighting = TimerManager::every(1, [] {
    if (!BattleModule::isAutoFight) setAutoFight(true);
  });
  pending.noMoreDrops = Dispatcher::addEventListener(EventType::NO_DROP_PICKUP, [missionId] {
    // The timer has to end before fighting is switched off, or its next tick would switch it on
    // again.
    pending.keepFighting.end();
    pending.noMoreDrops.end();
    setAutoFight(false);
    // No way leads out of an instance on foot; the run goes on once it has been left. A lair has given what
    // the player came for.
    if (isOccupied()) return;
    ElementsManager::isBagTooFull() ? awaitRoom(missionId) : MissionController::autoFindTarget(missionId);
  });
  // Comes last, so that the listener is already in place when fighting raises its first
  // NO_DROP_PICKUP.
  setAutoFight(true);
}

// --- Running on ---

bool runsOn(const MissionRow& row, int status) {
  // The table decides for each status: a finished mission needs isAutoSubmit, a running one
  // isAutoDo, and one still to be accepted only a currenttaskid that names a known mission.
  switch (status) {
    case STATUS_FINISH:
      return row.isAutoSubmit;
    case STATUS_INDO:
      return row.isAutoDo;
    case STATUS_ACCEPT:
      return gameconfig::mission[row.currenttaskid] != nullptr;
    default:
      return false;
  }
}

/// Out of a boss map or an instance the way leads to the hand-in.
void runOnAfterInstance() {
  // The update that finished the mission may have come inside the instance, where isFreeToGo held
  // the run back. It is made up for here, and only for the kinds of mission that are fought in
  // such places.
  const MissionPtr main = MissionModel::getInstance().getMainMission();
  if (!main || main->current_status != STATUS_FINISH || !isFreeToGo()) return;
  const MissionRow& row = *main->row;
  if (row.model != MODEL_MAP_BOSS && row.model != MODEL_MATERIAL_INSTANCE && !leavesDrops(row)) return;
  MissionController::autoFindTarget();
}

// --- The free teleport ---

void removeAutoTransTips() { ui::endPopup(freeTeleport); }

Markup teleportText(int seconds) {
  return "路途遥远，" + HtmlUtil::font(fmt::format("免费传送，{}", seconds), "#0edb34", 16) + "秒后自动点击";
}

Ref<> showTeleportCountdown() {
  constexpr int seconds = 7;
  const Ref<> teleportTip =
      ui::addChild(*LayerManager::alertLayer, ui::new9Spr("#common/tipsBg.png", {320, 32}),
                   at(engine::canvas::size().width / 2 - 68, 290));
  ui::addChildEx(teleportTip, ui::newSpr("#common/tipsArrow.png"), {1, 0}, {-16, -7});
  ui::addChildEx(teleportTip, ui::newCustomButton({"#common/tipsClose.png"}), {1, 0.5f}, {-14, 0})
      ->onClick(removeAutoTransTips);
  const auto label = ui::addChildEx(
      teleportTip, ui::newHtmlLabel(teleportText(seconds), {.size = 16, .color = {0xef, 0xcb, 0x7f}}),
      {0, 0.5f}, {14, 0}, anchored(0, 0.5f));
  // The count starts at 7 and is lowered before it is tested: six ticks show 6 down to 1, and the
  // seventh reaches 0, teleports and closes the tip. The timer hangs on the tip, so closing the
  // tip early also calls off the teleport.
  teleportTip->every(1, [label, left = seconds]() mutable {
    if (--left > 0) return label->setString(teleportText(left));
    SkillModule::flyAhead();
    removeAutoTransTips();
  });
  return teleportTip;
}

struct ContinuationFeature : Feature {
  void init() override {
    listen(EventType::CHANGED_MAP_A, [] {
      // Waiting for room made sense only beside the drops, and those stay behind on the old map.
      pending.room.end();
      if (GameUtil::isCopyFBMap()) removeAutoTransTips();  // it would teleport the player out again
    });
    listen(EventType::CHANGED_MAP, runOnAfterInstance);  // what goes on here has shown its panel by then
    listen(EventType::OPEN_CLOSE_MISSION_VIEW, [](const OpenClose&) { removeAutoTransTips(); });
    hold(storesRenewed().listen([] {
      pending = {};
      PlayerGuideModule::getInstance() = {};
      MissionController::guaJiGuideState = false;
      removeAutoTransTips();
    }));
    // Lets the combat code close the countdown through a port.
    combatPorts.removeAutoTransTips = removeAutoTransTips;
  }
};
const FeatureOf<ContinuationFeature> continuationFeature{"mission"};

}  // namespace

bool isFreeToGo() { return !isOccupied() && !isOffTheRoads(); }

void toUpdateTask(const p_mission_info& record) {
  const MissionRow* row = gameconfig::mission[record.id];
  if (!row) return;
  const bool finished = record.current_status == STATUS_FINISH;
  // Asked once, before anything below can move the player, so that the run and the teleport offer
  // rest on the same answer.
  const bool free = isFreeToGo(), offersTeleport = free && finished && row->isAutoTrans;
  // The countdown may only lead to where this mission sends the player.
  if (offersTeleport) SkillModule::forceWay();

  // After such a kill the fight goes on even where the player is not free to go, since
  // fightUntilNoDrops looks at the place itself before it leads him away. The run to the hand-in
  // then waits for the drops, which is why the branches exclude each other.
  const bool killsBoss = row->model == MODEL_KILL && ElementsManager::isBossMonster(row->taskTarget);
  if (finished && (killsBoss || leavesDrops(*row)))
    pending.fightOn = TimerManager::after(1, [id = row->id] { fightUntilNoDrops(id); });
  else if (free && runsOn(*row, record.current_status))
    MissionController::autoFindTarget(row->id);
  if (offersTeleport) ui::showWhenFree(freeTeleport, showTeleportCountdown, {.urgency = ui::Urgency::task});
}

void handlerOfAcceptMission(int missionId) {
  // A second mission accepted within the half second replaces the first, and only its follow-up is
  // run.
  pending.afterAccepting = TimerManager::after(0.5, [missionId] {
    // A mission that waited for a level needs no more ways to gain one.
    const MissionGetEquipRow* routes = gameconfig::missionGetEquip[missionId];
    if (routes && routes->islevel == 0)
      Dispatcher::dispatchEvent(EventType::SHOW_GET_EQUIP_WAYS, missionId);
    else
      notify(followUpOf(missionId).accept_callback);
  });
}

void handlerAfterFinishMission(int missionId) {
  if (const auto& followUp = followUpOf(missionId).commit_callback) {
    ElementsManager::getMyPlayer().resumeNormal();
    followUp();
  }
  // The configured value is text and is compared as a number: with "120" there, finishing mission
  // 120 starts the guide. The flag is raised before the call because guideAutoChuangGuan may lower
  // it again at once.
  const MiscConfigRow* lastByHand = gameconfig::misc_config["auto_fight_missionid"];
  if (!lastByHand || wholeNumber(lastByHand->value) != missionId) return;
  PlayerGuideModule::getInstance().isGuideAutoChuangGuan = true;
  MissionController::guideAutoChuangGuan();
}

}  // namespace MissionContinuation
