/*
 * Walks my player to a drop, asks the server for it and handles the answer. toPickDrop sets the
 * walk going, and on arrival either directPickupGoods or the more careful requestPickDrop sends
 * the request; picked receives the reply. alreadyPickUpGoodsid keeps the drops not to be tried
 * again: refused, out of reach, or met with a full bag.
 */
#include "gamecore/scene/drop_pickup.h"

#include "gamecore/common/feature.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/helper.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/combat/auto_fight.h"
#include "gamecore/scene/elements/drops.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/messages/element_queue.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/notices.h"

using ElementsManager::alreadyPickUpGoodsid;

namespace {

constexpr double patience = 2;  // seconds that the server has for its answer
constexpr double bow = 0.3;     // seconds from standing still to the request

bool locked = false;  // a request is under way; what picks up by itself asks far too often
Subscription unlock;
ElementRef touched;

// Replacing unlock also drops the earlier timer, so an old one cannot open a newer lock.
void setLock(bool on) {
  locked = on;
  unlock = on ? TimerManager::after(patience, [] { locked = false; }) : Subscription();
}

void directPickupGoods(ElementId id) {
  // The drop may have gone during the wait before the request.
  if (!ElementsManager::alreadyHave<Drops>(id)) return;
  if (touched.id == id) touched = {};
  ProtoManager::send(m_map_dropthing_pick_tos{.dropthingid = static_cast<std::int32_t>(id)});
}

void requestPickDrop(ElementId id) {
  const Drops* drop = ElementsManager::alreadyHave<Drops>(id);
  if (!drop || alreadyPickUpGoodsid.contains(id) || locked) return;
  // Money is asked for even when the bag is full. Marking other drops here keeps the notice from
  // coming back for the same one.
  if (!drop->isMoney() && BagModel::getInstance().isBagFull()) {
    alreadyPickUpGoodsid.insert(id);
    return NotifyOnScreen::add("背包已满，不能拾取");
  }
  // The lock is set before the wait of 0.3 seconds, so 1.7 of its 2 seconds remain for the answer.
  setLock(true);
  ElementsManager::getMyPlayer().clearRoute();
  TimerManager::addTimeOut([id] { directPickupGoods(id); }, bow);
}

void picked(const m_map_dropthing_pick_toc& reply) {
  setLock(false);
  if (reply.succ) {
    // The drop may still be waiting in the queue, from where it would appear after its removal.
    elementQueue.drops.forget(reply.dropthingid);
    ElementsManager::remove<Drops>(reply.dropthingid);
    if (reply.add_money > 0) GameMusicManager::playEffect("sounds/jianjinbi.mp3");
  } else {
    alreadyPickUpGoodsid.insert(reply.dropthingid);
    Helper::errorHandler(reply.reason);
  }
}

struct DropPickup : Feature {
  void init() override {
    on<m_map_dropthing_pick_toc>(picked);
    hold(BagModel::getInstance().isCurBagFull.watch([](bool full) {
      // Room in the bag gives every marked drop another chance, those refused or out of reach
      // included.
      if (!full) alreadyPickUpGoodsid.clear();
    }));
  }
};
const FeatureOf<DropPickup> registered{"scene"};

}  // namespace

const Drops* SceneModule::touchedDrop() {
  return alreadyPickUpGoodsid.contains(touched.id) ? nullptr
                                                   : static_cast<Drops*>(ElementsManager::find(touched));
}

void SceneModule::toPickDrop(const Drops& drop, bool direct) {
  // This comes before the look at the lock, so a direct order during automatic fighting is
  // remembered in touched even while another request is under way. It also lifts an earlier mark.
  if (direct && BattleModule::isAutoFight) {
    touched = drop.ref();
    alreadyPickUpGoodsid.erase(drop.id);
  }
  if (locked) return;
  // Only the id is kept, since the drop may vanish during the walk.
  const auto pick = [id = drop.id, direct] { direct ? directPickupGoods(id) : requestPickDrop(id); };
  MyPlayer& player = ElementsManager::getMyPlayer();
  const MapCell cell = drop.gridPosition();
  // He is on his way there already; a new walk would only start the same one over.
  if (player.isBoundFor(cell, 0, ElementsManager::TYPE_COLLECT)) return;
  if (cell == player.lastCell) return pick();
  const WalkOptions walk{.considerEnd = true, .eleType = ElementsManager::TYPE_COLLECT, .callBack = pick};
  // Out of reach, it would be chosen again and again by what picks up by itself.
  if (player.runToPoint(cell.tx, cell.ty, walk).empty() && player.findWay(cell.tx, cell.ty, walk).empty())
    alreadyPickUpGoodsid.insert(drop.id);
}

void SceneModule::playGoodsDropEffect(int typeId) {
  const ItemVoRow* item = gameconfig::itemVO[typeId];
  // The sound "3" stands for silence here; "5" would play sounds/5.mp3.
  if (item && item->dropSound != "3")
    GameMusicManager::playEffect(fmt::format("sounds/{}.mp3", item->dropSound));
}
