/*
 * Leads one fishing from the choice of a school to its end. setSelectFish() records the school and
 * starts the walk, requestFish() asks the server once the walk is over, and startFish() shows the
 * control when START_FISH brings the answer. The model's fishing entry spans all of this, with its
 * isGotoFishIng flag marking the walk, while view_ exists only once the line is cast. A pull
 * merely informs the server; the control then stays until an event or a missed bite removes it.
 */
#include "gamecore/common/feature.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_events.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_model.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_views.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/proto/collect.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_ports.h"

namespace {

YuanYangFishModel& angler() { return YuanYangFishModel::getInstance(); }

class YuanYangFishController : public Feature {
 public:
  void init() override {
    using namespace EventType;
    window<YuanYangFishNpcView>(OPEN_CLOSE_YUAN_YANG_FISH_NPC_VIEW);
    scenePorts.setSelectFish = [this](Monster& school) { setSelectFish(school); };
    listen(START_FISH, [this](const m_collect_start_toc& reply) { startFish(reply.countdown); });
    for (Event<>* walksOff : {&FIND_WAY, &YASONG_CANCEL_AUTO}) listen(*walksOff, [this] { giveUp(); });
    // These events clear up without a stop message, unlike the two above, which go through
    // giveUp().
    for (Event<>* ended : {&REMOVE_FISH_VIEW, &MAP_ENTER, &GAME_NET_DISCONNECT})
      listen(*ended, [this] { removeFishView(); });
    // Matters only during the walk. Once the request is out the flag is false, and a broken walk
    // no longer ends the fishing.
    listen(BREAK_AUTO_FIND_WALK, [this] {
      if (isOnTheWay()) giveUp();
    });
  }

 private:
  // The numbers go to the server in the stop message, 1 for failed and 2 for pulled in, so they
  // must not be reordered.
  enum StopStatus : std::uint8_t { failed = 1, pulledIn };

  void setSelectFish(Monster& school) {
    if (view_) return;
    // Has to come first: it deselects the former school, but it also releases the lock and clears
    // the entry, which the next lines set afresh.
    angler().removeFish();
    angler().fishing = {school.ref(), school.mdata.monsterid, school.lastCell};
    DataGlobal.collect_lock = true;
    school.elementSelect(true);

    MyPlayer& me = ElementsManager::getMyPlayer();
    const MapCell spot = YuanYangFishModel::getCanFishPath(school.lastCell);
    // A walk that never begins or is cut short ends where the player stands; the server says if that will do.
    pending_ = TimerManager::every(1, [this, &me] {
      if (!me.isWalkOrRun()) requestFish();
    });
    // The watch is set up before the run is ordered. If the callback came at once, requestFish()
    // would put its timeout into pending_, and a later assignment of the watch would wipe that
    // out.
    me.runToPoint(spot.tx, spot.ty,
                  {.considerEnd = true, .eleType = ElementsManager::TYPE_COLLECT, .callBack = [this] {
                     requestFish();
                   }});
  }

  void requestFish() {
    constexpr double patience = 5;  // seconds; a refusal is no reply of ours
    auto& fishing = angler().fishing;
    // Both the watch and the end of the run lead here. The first to come turns the flag off and
    // sends the request; the second finds it false and leaves, so a school is asked for once.
    if (!fishing || !std::exchange(fishing->isGotoFishIng, false)) return;
    faceSchool(fishing->targetPos);
    ProtoManager::send(m_collect_start_tos{fishing->fishID});
    // Takes the place of the walk's watch. If no START_FISH ends it within 5 seconds, the school
    // is let go and another gathering becomes possible.
    pending_ = TimerManager::after(patience, [] { angler().removeFish(); });
  }

  static void faceSchool(MapCell school) {
    MyPlayer& me = ElementsManager::getMyPlayer();
    // From the school's own cell there is no direction to turn to.
    if (me.lastCell == school) return;
    const int direction = getDirectionByGrid(me.lastCell, school);
    if (direction == me.dir) return;
    me.stand(direction);
    SceneModule::walkThrough(me.lastCell.tx, me.lastCell.ty, direction);
  }

  void startFish(int hookTime) {
    // An answer that comes after the choice was dropped, or while a control is already up, is
    // ignored.
    if (view_ || !angler().fishing) return;
    engine::SheetHold sheet = ui::addPlist("allPlist/yuanyangfish.plist");
    // pending_ is still running at this point, so without the pictures its timeout lets the school
    // go.
    if (!sheet) return;
    pending_.end();
    auto view = make<YuanYangFishView>(YuanYangFishView::Options{.hookTime = std::max(0, hookTime),
                                                                 .onPull = [] { requestStopFish(pulledIn); },
                                                                 .onMissed = [this] { giveUp(); }});
    // The view takes over the sheet, so the pictures are held for as long as it needs them.
    view->keep(std::move(sheet));
    view_ =
        ui::addChildEx(LayerManager::uiLayer, std::move(view), {0.5f, 0}, {0, 110}, anchored(0.5f, 0).z(10));
  }

  static bool isOnTheWay() { return angler().fishing && angler().fishing->isGotoFishIng; }

  static void requestStopFish(StopStatus status) {
    if (angler().fishing) ProtoManager::send(m_collect_stop_tos{angler().fishing->fishID, status});
  }

  /// Also while the server has yet to answer that the line is cast.
  void giveUp() {
    // During the walk the server has not been asked for anything, so there is nothing to stop. The
    // message must go out before removeFishView(), which clears the fish's id.
    if (!isOnTheWay()) requestStopFish(failed);
    removeFishView();
  }

  void removeFishView() {
    pending_.end();
    ui::removeSelf(view_);
    angler().removeFish();
  }

  Ref<YuanYangFishView> view_;
  Subscription pending_;  // watches the walk, then waits for the server
};
const FeatureOf<YuanYangFishController> registered{"yuanYangFish"};

}  // namespace
