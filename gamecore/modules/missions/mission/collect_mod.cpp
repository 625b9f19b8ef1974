/*
 * Takes a gathering from the player's request to the server's verdict. send_Collect notes the
 * target and walks up to it if need be, requestStart sends the request and sets the lock,
 * collectStart runs the bar, and the full bar sends the stop request that collectStop answers. The
 * target's id and the lock live in DataGlobal, the bar and the timer for overdue replies here.
 * remove_progress resets all four, and also serves when the map changes or the connection drops.
 */
#include "gamecore/modules/missions/mission/collect_mod.h"

#include "engine/canvas.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_events.h"
#include "gamecore/modules/family/family/family_model.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/proto/collect.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_ports.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/ui.h"

namespace CollectMod {
namespace {

constexpr int oreVein = 900001001;          // its yield is told by the bag
constexpr int notRefreshedBuffType = 1000;  // on a chest of the family's map
constexpr int reach = 2;                    // cells
constexpr double replyPatience = 5;         // seconds
constexpr int longestCountdown = 10 * 60 * 1000;

// The `status` of the stop request and of its reply.
enum Outcome : std::uint8_t { failed = 1, done = 2, miningGoesOn = 3 };

// Holds the bar of a gathering only; bars that others get from showProgressBar are not tracked
// here.
Ref<> processView;
Subscription replyTimeout;

bool isFish(int typeId) {
  return typeId == GameConstants::fishMonster || typeId == GameConstants::fishMonster2;
}

/// The lock ends by itself if the server says nothing more.
void awaitServer(double notBefore = 0) {
  // Without this a lost reply would leave collect_lock set, and send_Collect returns at once while
  // it is.
  replyTimeout = TimerManager::after(notBefore + replyPatience, remove_progress);
}

void refuse(const char* why) { ui::showTip(HtmlUtil::font(why, "#ff0000", 18)); }

// --- Asking ---

bool mayGatherOnFamilyMap(const Monster& thing) {
  const auto& buffs = thing.mdata.state_buffs;
  if (std::ranges::count(buffs, notRefreshedBuffType, &p_actor_buf::buff_type) > 0)
    refuse("刷新时间未到，不能采集！");
  else if (!MainUIModel::getInstance().getActorBuffsByType(MainUIModel::carriedChestBuffType).empty())
    refuse("你身上已有宝箱，请先交付再来！");
  else
    return true;
  return false;
}

/// True after telling the player.
bool isBagFullFor(int typeId) {
  const bool full = BagModel::getInstance().isBagFull();
  if (full) NotifyOnScreen::add(fmt::format("背包已满，不能采集{}！", GameUtil::getMonsterName(typeId)));
  return full;
}

// Also runs at the end of a walk, so it checks again: the target may have been cleared on the way,
// which leaves the id at 0, or another request may have set the lock.
void requestStart(int typeId) {
  if (DataGlobal.collect_lock || DataGlobal.collect_monster_id == 0) return;
  if (isBagFullFor(typeId)) {
    Dispatcher::dispatchEvent(EventType::CLEAR_COLLECT);
    // Automatic fighting would ask for the same thing again and meet the same full bag.
    if (BattleModule::isAutoFight) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
    return;
  }
  ProtoManager::send(m_collect_start_tos{.monster_id = DataGlobal.collect_monster_id});
  DataGlobal.collect_lock = true;
  awaitServer();
}

// --- The bar ---

Own<Node> newProgressBar(float seconds, const Text& caption, std::function<void()> whenFull) {
  auto view = ui::newNode({330, 56});
  const auto track = ui::addChild(*view, ui::newSpr("#common/progressBc4.png"), at(165, 11));
  const auto bar = ui::addChildEx(track, ui::newProgress("#common/progressBc5.png"), {0.5f, 0.5f});
  const auto marker = ui::addChildEx(bar, ui::newSpr("#common/progressBc3.png"), {0, 0.5f});
  const auto percent = ui::addChild(*view, ui::newLabel("0%", {.stroke = true}), at(322, 40).anchor(1, 0.5f));
  ui::addChild(*view, ui::newLabel(caption, {.stroke = true}), at(8, 40).anchor(0, 0.5f));
  const auto show = [bar, marker, percent](float now) {
    bar->setPercentage(now);
    // The marker rides on the end of the filled part: at 40 percent of a bar 200 wide it stands at
    // 80.
    marker->setPositionX(bar->getContentSize().width * now / 100);
    // The cast cuts off the fraction, so 99.9 still reads 99%.
    percent->setString(fmt::format("{}%", static_cast<int>(now)));
  };
  view->runAction(
      action::sequence(action::progress(seconds, 0, 100, show), action::call(std::move(whenFull))));
  return view;
}

/// Below my player's feet.
Vec2 barPosition() {
  // On a canvas of 1280 x 720 this starts from (640, 220), before the offset of the scene view is
  // taken off.
  const Size screen = engine::canvas::size();
  return Vec2{screen.width / 2, screen.height / 2 - 140} - SceneView::getInstance().sceneViewRes();
}

// --- Replies ---

void collectStart(const m_collect_start_toc& reply) {
  // The wait ends here because the bar may run far longer than the patience for a reply. It begins
  // anew when the bar is full.
  replyTimeout.end();
  const bool mining = GameGlobal.map.mapId == MapId::oreCave;
  if (mining) Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);
  if (reply.type == GameConstants::fishMonster)
    return Dispatcher::dispatchEvent(EventType::START_FISH, reply);

  const auto reportFull = [mining] {
    // An id of 0 means that the gathering was cleared meanwhile, so there is nothing to report.
    if (DataGlobal.collect_monster_id == 0) return remove_progress();
    ProtoManager::send(m_collect_stop_tos{.monster_id = DataGlobal.collect_monster_id,
                                          .status = mining ? miningGoesOn : done});
    awaitServer();
  };
  // The countdown comes in milliseconds: 3500 gives 3.5 seconds, a negative one gives 0, and
  // anything beyond ten minutes is cut to 600 seconds.
  const float seconds = static_cast<float>(std::clamp(reply.countdown, 0, longestCountdown)) / 1000;
  // In mining, start replies can follow one another, so a bar that is still there gives way to the
  // new one.
  ui::removeSelf(processView);
  processView = showProgressBar(seconds, mining ? "挖矿中..." : "", reportFull);
}

void standUp() {
  ElementsManager::getMyPlayer().resumeNormal();
  remove_progress();
}

void collectFailed(int typeId) {
  if (typeId == GameConstants::fishMonster) {
    NotifyOnScreen::add("", {.seconds = 1, .bgImg = "#common/fishFail.png"});
    return Dispatcher::dispatchEvent(EventType::REMOVE_FISH_VIEW);
  }
  ui::showTip("采集失败");
  // A player who has walked away keeps walking.
  ElementsManager::getMyPlayer().isWalkOrRun() ? remove_progress() : standUp();
}

// A failure is dealt with first and leaves early. The other outcomes share the messages, and then
// either end the gathering or, in mining, keep it open for the next round.
void collectStop(const m_collect_stop_toc& reply) {
  const int typeId = reply.monster_type_id;
  if (reply.status == failed) return collectFailed(typeId);
  if (isFish(typeId)) {
    Dispatcher::dispatchEvent(EventType::REMOVE_FISH_VIEW);
    NotifyOnScreen::add("", {.seconds = 1, .bgImg = "#common/fishSuccee.png"});
  } else if (typeId != oreVein) {
    ui::showTip(fmt::format("恭喜你获得{}x1", GameUtil::getMonsterName(typeId)));
  }
  if (GameGlobal.map.mapId == MapId::fortressCity)
    Dispatcher::dispatchEvent(EventType::M_MONSTER_TOUCH_TOC, typeId);
  if (reply.status != miningGoesOn) {
    if (typeId == oreVein) isBagFullFor(typeId);  // or it would end without a word
    return standUp();
  }
  // Only the bar goes. The lock and the target's id stay for the next start reply, and if none
  // comes in time the timer ends the gathering.
  ui::removeSelf(processView);
  awaitServer();
}

// Tells only of the first item of a catch, and says nothing if the item table does not know it.
void collectReward(const m_collect_reward_toc& reply) {
  if (!isFish(reply.monster_type_id) || reply.items.empty()) return;
  if (const ItemVoRow* item = gameconfig::itemVO[reply.items.front().key])
    ui::showTip(fmt::format("恭喜你获得{}x{}", item->name, reply.items.front().val));
}

struct GatheringFeature : Feature {
  void init() override {
    on<m_collect_start_toc>(collectStart);
    on<m_collect_stop_toc>(collectStop);
    on<m_collect_reward_toc>(collectReward);
    listen(EventType::CLEAR_COLLECT, remove_progress);
    listen(EventType::GAME_NET_DISCONNECT, remove_progress);
    listen(EventType::MAP_ENTER, remove_progress);
    // The ports let code elsewhere call these functions without including this module.
    travelPorts.send_Collect = send_Collect;
    scenePorts.removeGatheringProgress = remove_progress;
  }
};
const FeatureOf<GatheringFeature> gatheringFeature{"mission"};

}  // namespace

Ref<> showProgressBar(float seconds, const Text& caption, std::function<void()> whenFull) {
  return ui::addChild(*LayerManager::uiLayer, newProgressBar(seconds, caption, std::move(whenFull)),
                      at(LayerManager::uiLayer->convertToNodeSpace(barPosition())).anchor(0.5f, 0.5f));
}

// The lock is checked first, so a running gathering keeps its target. The id is stored before any
// walk begins: requestStart needs it on arrival, and clearing it on the way calls the request off.
void send_Collect(std::int64_t elementId) {
  if (DataGlobal.collect_lock) return;
  const Monster* thing = ElementsManager::getOneCollectInMap(elementId);
  if (!thing) {
    Dispatcher::dispatchEvent(EventType::CLEAR_COLLECT);
    return ui::showTip("采集物没有刷新");
  }
  if (FamilyModel::isInFamilyCollectMap() && !mayGatherOnFamilyMap(*thing)) return;

  DataGlobal.collect_monster_id = thing->mdata.monsterid;
  MyPlayer& me = ElementsManager::getMyPlayer();
  const MapCell cell = {thing->mdata.pos.tx, thing->mdata.pos.ty};
  // Two cells away is near enough to start at once, while a walk aims for a distance of one.
  if (getGridDistance(me.lastCell, cell) > reach) {
    // Automatic fighting gathers, too, and asks again and again.
    if (me.isBoundFor(cell, 0, ElementsManager::TYPE_COLLECT)) return;
    me.runToPoint(cell.tx, cell.ty,
                  {.distance = 1,
                   .considerEnd = true,
                   .eleType = ElementsManager::TYPE_COLLECT,
                   .callBack = [type = thing->getTypeId()] { requestStart(type); }});
    return;
  }
  // Ends any walk under way, which would otherwise carry the player off from the thing being
  // gathered.
  me.clearRoute();
  me.resumeNormal();
  requestStart(thing->getTypeId());
}

// Works at any stage, even when nothing is under way, and sends nothing to the server. Setting the
// id to 0 also stops a walk's callback or a bar's report from sending its request.
void remove_progress() {
  DataGlobal.collect_lock = false;
  DataGlobal.collect_monster_id = 0;
  replyTimeout.end();
  ui::removeSelf(processView);
}

}  // namespace CollectMod
