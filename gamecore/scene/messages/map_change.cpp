// The server's answers when my player wants to be somewhere else: on another map, or farther off on this one.
#include "gamecore/common/feature.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/travel_ports.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/helper.h"
#include "gamecore/proto/map.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/target_choice.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/notices.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

constexpr int manyJumps = 60811;  // one travel on this map may put the player down several times

void playTransferSound() { GameMusicManager::playEffect("sounds/map_transfer.mp3"); }

/// After a refusal and on a lost line; or it would run at the next change of map, whatever that is for.
void forgetArrivalWork() { DataGlobal.change_map_callback = nullptr; }

void changeMap(const m_map_change_map_toc& reply) {
  if (reply.succ) {
    playTransferSound();
    return SceneModule::requestEnterMap(reply.mapid);
  }
  if (!GameGlobal.isMapChanging) forgetArrivalWork();  // else it was an exit on his way, and he flies already
  if (!reply.reason.empty()) {
    NotifyOnScreen::add("不能跳转地图：" + reply.reason);
  } else if (reply.error_code != 0) {
    Helper::errorHandler(reply.error_code);
  } else {
    NotifyOnScreen::add("不能跳转地图：未知错误");
  }
}

void changePos(const m_map_change_pos_toc& reply) {
  playTransferSound();
  MyPlayer& player = ElementsManager::getMyPlayer();
  player.resumeNormal();
  player.changePosition(reply.tx, reply.ty);
  // Steps that he took before he heard of it may have come to the server after it had put him there.
  SceneModule::walkPath({&player.lastCell, 1});
  SceneModule::walkThrough(reply.tx, reply.ty, player.dir);
  if (const auto work = DataGlobal.change_map_callback) {
    if (GameGlobal.map.mapId != manyJumps) DataGlobal.change_map_callback = nullptr;
    work();
  }
  if (const auto target = GameGlobal.targetPoint) {
    auto way = player.runToPoint(target->tx, target->ty);
    way.empty() ? GameUtil::setTargetPointInfo({}) : GameUtil::setTargetPointInfo(target, std::move(way));
  }
}

void offerFlyingShoes() {
  ui::createAlertView(
      {.desc = "您所拥有的飞鞋不足，可以进入商城购买飞鞋！\n注：成为月卡会员可以无限免费传送哦！",
       .btns = {{"进入商城", [] { dispatchEvent(OPEN_CLOSE_SHOP_VIEW); }},
                {"月卡会员", [] { dispatchEvent(OPEN_CLOSE_RECHARGE_VIEW, {.index = 4}); }}},
       .dontShowAgain = "transferfailtips",
       .size = {501, 290}});
}

void transfer(const m_map_transfer_toc& reply) {
  if (reply.succ) {
    dispatchEvent(MAP_TRANSFER_SUCC);
    return playTransferSound();
  }
  forgetArrivalWork();
  if (reply.reason == "传送失败，没有飞鞋")
    offerFlyingShoes();
  else if (reply.error_code == 2)
    NotifyOnScreen::add(reply.reason);
  else if (reply.error_code != 0)
    Helper::errorHandler(reply.error_code);
}

struct MapChange : Feature {
  void init() override {
    travelPorts.myCell = [] { return std::optional(ElementsManager::getMyPlayer().lastCell); };
    travelPorts.startTransfer = [](int map, MapCell to, int changeType, std::function<void()> onArrival) {
      SceneModule::startTransfer(map, to.tx, to.ty, changeType, std::move(onArrival));
    };
    travelPorts.getOneTargetMonsterById = ElementsManager::getOneTargetMonsterById;
    on<m_map_change_map_toc>(changeMap);
    on<m_map_change_pos_toc>(changePos);
    on<m_map_transfer_toc>(transfer);
    listen(GAME_NET_DISCONNECT, forgetArrivalWork);
  }
};
const FeatureOf<MapChange> registered{"scene"};

}  // namespace
