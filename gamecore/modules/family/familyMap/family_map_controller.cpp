/*
 * Runs the family's supply transport on the client: it keeps the task and the cart's position in
 * the model, shows a panel while a task is under way, and lays arrows on the ground towards the
 * delivery. Server messages drive it. A task message is stored first, then the panel and arrows
 * are rebuilt from it, and after a success another run may be offered. Changing maps rebuilds the
 * arrows alone. The two functions at the end are visible to other code: one walks to an NPC and
 * opens its talk, the other turns an arrow.
 */
#include <cmath>
#include <numbers>

#include "gamecore/common/feature.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/map_transfer.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/family/familyMap/family_map_events.h"
#include "gamecore/modules/family/familyMap/family_map_model.h"
#include "gamecore/modules/family/familyMap/supply_views.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/my_role.h"

namespace {

void openSupplyNpcTalk(int npcId) {
  Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = npcId});
}

class FamilyMapController : public Feature {
 public:
  // The windows are registered in either case. The messages, the request at entry and the arrows
  // are set up only when Dormant::awake is true.
  void init() override {
    const WindowOptions options = {.sheets = {"allPlist/familyMap.plist"}};
    window<FamilyMapView>(EventType::OPEN_CLOSE_FAMILYMAP_VIEW, options);
    window<FamilyYunSongTaskView>(EventType::OPEN_CLOSE_FAMILYMAP_TASK_VIEW, options);
    window<FamilyYunSongTaskFinishView>(EventType::OPEN_CLOSE_FAMILYMAP_TASK_FINISH_VIEW, options);
    if (!Dormant::awake) return;
    onGameEnter([] {
      // A role outside a family has no task to ask about; family_id is 0 then.
      if (myRole.family_id != 0) ProtoManager::send(m_family_yabiao_info_tos{});
    });
    on<m_family_yabiao_info_toc>([this](auto& task) { taskChanged(task); });
    on<m_family_yabiao_pos_toc>([this](auto& place) {
      model().myCarPos = place;
      // A map id of 0 stands for the map the player is on. It is replaced in the model, before the
      // panel reads it.
      if (place.map_id == 0) model().myCarPos.map_id = GameGlobal.map.mapId;
      if (panel_) panel_->refreshMyCarPos();
    });
    // A second after the entry, when the player stands where the way begins.
    listen(EventType::CHANGED_MAP, [this] { createYunSongTaskGuide(); });
  }

 private:
  static FamilyMapModel& model() { return FamilyMapModel::getInstance(); }

  // The model must be updated first, since createYunSongTaskGuide() asks it whether a task is
  // running. An end_time of 0 leaves the page without a panel.
  void taskChanged(const m_family_yabiao_info_toc& task) {
    model().setYunSongData(task);
    const bool hadPanel = static_cast<bool>(panel_);
    ui::removeSelf(panel_);
    if (task.end_time > 0) panel_ = FamilyUi::showMapPanel<FamilyMapYunSongTaskInfoView>();
    // Sent when a panel was removed, replaced or newly shown, but not when there was none before
    // and none now. That is why hadPanel is read before the removal.
    if (hadPanel || panel_) Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, 2);
    // The exchange clears the success flag as it reads it, so one success brings one offer. With
    // no runs left the flag isn't touched.
    if (task.remain_times > 0 && std::exchange(model().isSuccess, false))
      offerNextTransport(task.remain_times);
    createYunSongTaskGuide();
  }

  static void offerNextTransport(int left) {
    const auto walk = [] { walkToSupplyNpc(FamilyMapModel::entryNpc); };
    const auto teleport = [walk] {
      const NpcBaseVoRow* npc = gameconfig::npcBaseVo[FamilyMapModel::entryNpc];
      // Without a table row for the NPC, or when the role can't fly now, teleporting falls back to
      // walking.
      if (!npc || !Helper::isMyRoleCanFly()) return walk();
      SceneModule::startTransfer(npc->mapid, npc->xpos, npc->ypos, 0,
                                 [] { openSupplyNpcTalk(FamilyMapModel::entryNpc); });
    };
    // Captures by value, because the alert may be built, and its buttons pressed, long after this
    // function has returned.
    ui::showWhenFree("supplies", [=] {
      return ui::createAlertView({.desc = fmt::format("今天还能运送{}次物资，是否前往帮会地图？", left),
                                  .btns = {{"自动寻路", walk}, {"立即传送", teleport}},
                                  .dontShowAgain = "familyYunSongContinu"});
    });
  }

  /// To the delivery, or to the exit that leads there.
  static std::vector<MapCell> wayOnThisMap() {
    // Gives an empty way if the NPC has no table row or no exit leads to its map, and the caller
    // then draws nothing.
    const MyPlayer& me = ElementsManager::getMyPlayer();
    const NpcBaseVoRow* npc = gameconfig::npcBaseVo[FamilyMapModel::deliveryNpc];
    if (!npc) return {};
    if (npc->mapid == GameGlobal.map.mapId) return me.findWay(npc->xpos, npc->ypos);
    const MapTransferRow* exit = SkillModule::findExit(GameGlobal.map.mapId, npc->mapid);
    return exit ? me.findWay(exit->childMapX, exit->childMapY) : std::vector<MapCell>();
  }

  /// Arrows on the ground, one on every third cell of the way.
  void createYunSongTaskGuide() {
    // The old arrows go before the task is checked, so a finished task leaves none behind.
    ui::removeSelf(arrows_);
    if (!model().isInFamilyYunSongTask()) return;
    arrows_ = ui::addChild(SceneView::getInstance().lowLayer, ui::newNode());
    const std::vector<MapCell> way = wayOnThisMap();
    // Goes from the end of the way to its start, each arrow pointing at the cell three places
    // earlier. Eleven cells give arrows at 10, 7 and 4. The signed size matters: an empty way
    // starts at -1 and ends at once.
    for (auto step = std::ssize(way) - 1; step >= 3; step -= 3) {
      const Vec2 here = gridToPixel(way[step]);
      ui::addChild(arrows_, ui::newSpr("#common/arrowGuide.png"), at(here))
          ->setRotation(supplyArrowRotation(here, gridToPixel(way[step - 3])));
    }
  }

  Ref<FamilyMapYunSongTaskInfoView> panel_;
  Ref<> arrows_;
};
const FeatureOf<FamilyMapController> familyMapController{"familyMap"};

}  // namespace

// An NPC without a table row is ignored. The talk opens on arrival, not when the walk begins.
void walkToSupplyNpc(int npcId) {
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[npcId];
  if (!npc) return;
  SkillModule::mapMove({.mapId = npc->mapid,
                        .to = {npc->xpos, npc->ypos},
                        .onArrive = [npcId] { openSupplyNpcTalk(npcId); },
                        .distance = 1});
}

// Turns clockwise from an arrow that points right, with y upwards. Each quadrant takes an angle of
// 0 to 90 from the absolute differences, rounded up. A step of (20, 10) gives 360 - 27 = 333 and
// (20, -10) gives 27. To the left the angle is measured from the vertical, hence the swapped
// arguments: (-20, 10) gives 270 - 64 = 206.
float supplyArrowRotation(Vec2 from, Vec2 to) {
  const auto degrees = [](float opposite, float adjacent) {
    return std::ceil(std::atan2(std::abs(opposite), std::abs(adjacent)) * 180 / std::numbers::pi_v<float>);
  };
  const float dx = to.x - from.x, dy = to.y - from.y;
  if (dx >= 0) return dy >= 0 ? 360 - degrees(dy, dx) : degrees(dy, dx);
  return dy >= 0 ? 270 - degrees(dx, dy) : 90 + degrees(dx, dy);
}
