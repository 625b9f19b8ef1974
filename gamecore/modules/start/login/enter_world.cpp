/*
 * Takes over the server's answer to the choice of a role and starts the world with it. The answer
 * and the end of the loading work can come in either order: takeRoleInfo parks the reply in
 * loginRoad.pendingRoleInfo, and setGameInfo applies it once codeLoaded is set. startGame enters
 * the map when roleKnown is set, and setGameInfo calls it again if it came too early.
 * returnToLogin resets loginRoad, so that the next login starts from nothing.
 */
#include <algorithm>

#include "gamecore/common/login_memory.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/start/login/loading_view.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/platform/channel_sdk.h"
#include "gamecore/platform/device.h"
#include "gamecore/scene/leave_world.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/role_model.h"

namespace {

// The recent servers and hero records belong to one account. They are dropped before the current
// server is added, or the new account would inherit them.
void rememberLogin() {
  if (loginRoad.lastAuthAccount != GameUtil::getLastLoginName()) {
    GameUtil::clearLastLoginServerList();
    GameUtil::clearAllServerHeroInfo();
  }
  GameUtil::saveCurrServerToRecentList(LoginController::currentSelectServerName);
}

void applyRoleInfo(const m_role_chose_toc& reply) {
  const p_role& role = reply.role_details;
  // Renews the stores, so it has to come before the role, the bag and the heroes are filled in
  // below.
  enterLogin(static_cast<std::int64_t>(role.base.role_id), role.attr.category, role.base.sex);
  GameGlobal.serverTime = GameUtil::loginTime = reply.server_time;
  GameGlobal.serverTime_misc = reply.server_time * 1000LL;
  GameGlobal.openedTime = reply.opened_time;
  GameGlobal.openedTime2 = reply.earliest_opened_time;
  GameGlobal.last_levelup_time = role.ext.last_offline_time;

  RoleModel::getInstance().setRoleDetail(role);
  GameUtil::saveCurrHeroInfoToRecord(LoginController::currentSelectServerName, role.attr.category,
                                     role.attr.level);
  BagModel::getInstance().setBagGrid(reply.bags);
  auto& heroes = HeroList::getInstance().hero_list;
  heroes.clear();
  for (const p_hero& hero : reply.hero_list) heroes[hero.base.hero_seq] = hero;
  loginRoad.roleKnown = true;
}

// A reconnect reports nothing, since worldEntered is set by then. A new role is reported twice,
// first as entered, then as created.
void tellSdk() {
  ChannelSdk* sdk = Sdk::getCurSdk();
  if (!sdk || NetManager::ports.worldEntered) return;
  sdk->enterGameCallback();
  sdk->submitGameRoleInfo(ChannelSdk::RoleReport::entered);
  if (loginRoad.newRoleCreated) sdk->submitGameRoleInfo(ChannelSdk::RoleReport::created);
}

}  // namespace

void takeRoleInfo(const m_role_chose_toc& reply) {
  NetManager::answered();
  if (!reply.succ)
    return loginRefused("账号" + loginRoad.lastAuthAccount + "数据错误",
                        isChoosingRole() || LoginController::getLoginView());
  loginRoad.refusals = 0;
  rememberLogin();
  // Asked before pendingRoleInfo is set below, because chosenRole would then name the role in this
  // reply and the loading screen would stay closed on a first entry.
  if (chosenRole() <= 1) Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_LOADING_VIEW);
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CREATE_ROLE_VIEW, {.tag = OpenClose::close});
  // What the server says from now on belongs to features that have not started yet.
  if (!NetManager::ports.worldEntered) ProtoManager::disableHandler();
  // Loading was done before the reply came, so no loading screen is left to enable the handlers or
  // to go on to the map.
  if (loginRoad.gameStarted) {
    ProtoManager::enableHandler();
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_LOADING_VIEW, {.tag = OpenClose::close});
  }
  GameGlobal.real_server_id = reply.server_id;
  loginRoad.pendingRoleInfo = reply;
  if (loginRoad.codeLoaded) LoginController::setGameInfo();
}

namespace LoginController {

void setGameInfo() {
  loginRoad.codeLoaded = true;
  // Emptied while it is read, so that a second call finds nothing and applies no reply twice.
  const auto reply = std::exchange(loginRoad.pendingRoleInfo, std::nullopt);
  if (!reply) return;
  applyRoleInfo(*reply);
  if (const auto loading = getLoadingView()) loading->additional(reply->role_details);
  if (loginRoad.gameStarted) startGame();
  tellSdk();
}

void startGame() {
  loginRoad.gameStarted = true;
  if (!loginRoad.roleKnown) {
    if (!isChoosingRole()) NetManager::awaitAnswer();
    return loginNotice("等待中，请稍后");
  }
  SceneView::getInstance().preEnterMap(myRole.map_id);
}

void returnToLogin() {
  NetManager::leave();
  if (getLoginView()) return;
  if (GameGlobal.isAndroid) return device().rebootApp();  // the store's login begins with the app
  SceneModule::leaveWorld();
  enterLogin(LoginState().myId, 1, 1);  // nobody: the windows close and the stores are renewed
  for (const auto& layer : {LayerManager::uiLayer, LayerManager::windowLayer, LayerManager::topLayer,
                            LayerManager::fullLayer, LayerManager::alertLayer})
    layer->removeAllChildren();
  GameGlobal.isLogined = false;
  loginRoad = {};
  // Comes after the layers are emptied, which would remove the new title screen too.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_LOGIN_VIEW);
}

}  // namespace LoginController
