#include "gamecore/manager/net_manager.h"

#include <optional>

#include "gamecore/log/log.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/client_settings.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/proto/system.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"

namespace NetManager {

Ports ports;
std::string currentAccount;

namespace {

constexpr int kLoggedInElsewhere = 10002;
constexpr double kPatience = 4;       // seconds from a break to what follows
constexpr double kAnswerWithin = 15;  // seconds
constexpr int kTries = 3;             // before the player is asked, who can do nothing meanwhile
constexpr const char* kLost = "网络断开是否进行重新连接";
constexpr int kResumeChecks = 375;  // frames, about six seconds

struct State {
  bool needautoconnect = false;  // a break is followed up
  bool linking = false;          // the player logs in; no break since
  std::optional<int> triesLeft;  // on the way into the world; none before a login has connected
  bool wasInWorld = false;
  bool connecting = false;  // an attempt is under way
  std::string ip;           // whom the connection or the attempt leads to
  int port = 0;
  bool waiting = false, asking = false;
  bool announced = false;  // the features have heard of the last break
  bool announcing = false;
  Subscription disconnectCheck, relogin, silence;
  int resumeChecks = 0;
  std::int64_t lastHeartBeat = 0;
};
State state;

void setWaiterEffect(bool shown) {
  if (std::exchange(state.waiting, shown) != shown) ports.waitingEffect(shown);
}

// Another attempt would only cut off the one that is under way.
void connect() {
  if (std::exchange(state.connecting, true)) return;
  GameGlobal.netState = 1;  // a connection that this one replaces ends without a report
  state.silence.end();
  state.ip = commonConfig.ip, state.port = commonConfig.port;
  MessageDispatcher::getInstance().startNetWork(commonConfig.ip, commonConfig.port);
}

bool leadsToChosenServer() { return state.ip == commonConfig.ip && state.port == commonConfig.port; }

void reconnect(bool showWaiting) {
  state.disconnectCheck.end();
  // The end of the warning takes a phone's player out of the game, and a desktop's to the title screen.
  setWaiterEffect(showWaiting && !(GameGlobal.forbidReconnect && GameGlobal.isWindows));
  if (GameGlobal.forbidReconnect)
    ports.notice("停机维护中...", true);
  else
    connect();
}

void announceBreak() {
  state.announced = true;
  // A listener that sends something is refused, which would announce the same break again, without end.
  if (std::exchange(state.announcing, true)) return;
  Dispatcher::announce(EventType::GAME_NET_DISCONNECT);
  state.announcing = false;
}

void delayEnter(bool wasInWorld) {
  if (Channel::isQRLogin())
    ports.sendQRCodeReloginRequest();
  else
    ports.sendReloginRequest(currentAccount);
  // A connection that the client closed, as after a login elsewhere, has lost pushes too. This comes after
  // the request, which would otherwise call itself a relogin.
  if (wasInWorld && !state.announced) announceBreak();
  state.announced = false;
}

void gameNetDisconnectHandler() {
  state.disconnectCheck.end();
  if (!ports.worldEntered && state.triesLeft.value_or(0) > 0) {
    --*state.triesLeft;
    return startreconnect();
  }
  setWaiterEffect(false);
  if (!ports.worldEntered && !state.triesLeft) return;  // at the title screen, whose button tries again
  if (ports.worldEntered) {
    ports.notice("网络连接已断开", false);
    announceBreak();
  }
  showReconnectPanel(GameGlobal.systemErrorNo == kLoggedInElsewhere
                         ? "该帐号已在其它地方登录\n     是否进行重新连接"
                         : kLost);
}

void connected() {
  if (!state.triesLeft) state.triesLeft = kTries;
  state.wasInWorld = false;
  // The server takes this as the opening of a connection, in front of the first message.
  MessageDispatcher::getInstance().sendMessageToServer(std::string(25, '\0'));
  if (ports.sceneLoaded)
    ports.resetLastNetPackage();
  else
    TimerManager::addTimer("netheartBeat", requestHeartBeat, 0.2);
  setWaiterEffect(false);
  state.disconnectCheck.end();
  state.relogin = TimerManager::after(0, [wasInWorld = ports.worldEntered] { delayEnter(wasInWorld); });
}

void disconnected() {
  state.wasInWorld = std::exchange(GameGlobal.alreadyEnterGame, false);
  state.linking = false;
  ProtoManager::unanswered::forget();
  state.relogin.end();
  state.silence.end();
  if (ports.sceneLoaded) {
    ports.stopHeartBeat();
    ports.showNetLost();
  }
  TimerManager::clearTimer("netheartBeat");
  if (state.needautoconnect)
    state.disconnectCheck = TimerManager::after(kPatience, gameNetDisconnectHandler);
  else
    setWaiterEffect(false);
}

void callBackNetState(int reported) {
  Log::info("net", "网络：{} {} {}", reported, state.connecting, state.needautoconnect);
  GameGlobal.netState = reported;
  state.connecting = false;
  reported == 0 ? connected() : disconnected();
}

void checkAfterResume() {
  if (GameGlobal.netState == 0 && ++state.resumeChecks <= kResumeChecks) return;
  TimerManager::clearTimer("resumeReconnect");
  if (GameGlobal.netState == 0) return;
  Log::info("net", " 返回后台断线, 重连");
  if (state.asking) return reconnectPressed();
  // The break is too young to have been announced, and features must know that pushes were lost.
  if (ports.worldEntered) announceBreak();
  startreconnect();
}

}  // namespace

void init() {
  state = {};
  MessageDispatcher::getInstance().handlers.netState = callBackNetState;
}

void loginLinkServerSocket() {
  Log::info("net", "{}:{}, linking {}, state {}", commonConfig.ip, commonConfig.port, state.linking,
            GameGlobal.netState);
  if (leadsToChosenServer() && (state.linking || isNetAvailable())) return;
  state.disconnectCheck.end();  // of an earlier attempt
  state.linking = state.needautoconnect = true;
  state.triesLeft.reset();
  GameGlobal.forbidReconnect = false;  // the list of servers says whether the maintenance is over
  setWaiterEffect(true);
  state.connecting = false;  // the player may have chosen another server
  connect();
}

bool isNetAvailable() { return GameGlobal.netState == 0 && leadsToChosenServer(); }

void startreconnect() { reconnect(true); }

void showReconnectPanel(const std::string& text) {
  if (!std::exchange(state.asking, true)) ports.reconnectPanel(text);
}

void closeReconnectPanel() {
  if (std::exchange(state.asking, false)) ports.reconnectPanel("");
}

void reconnectPressed() {
  closeReconnectPanel();
  state.needautoconnect = true;
  startreconnect();
}

void removeReconnectPanelAndConnect() {
  if (!ports.worldEntered) return;  // until then a break is followed up without it
  if (GameGlobal.systemErrorNo == kLoggedInElsewhere) {
    Log::info("net", "该帐号是在其它地方登录, 不自动重连");
    return;
  }
  state.resumeChecks = 0;
  TimerManager::clearTimer("resumeReconnect");
  TimerManager::addTimer("resumeReconnect", checkAfterResume, 0.016);
}

void stopAutoReconnect() {
  state.disconnectCheck.end();
  state.silence.end();
  TimerManager::clearTimer("resumeReconnect");
  state.needautoconnect = state.linking = false;
  GameGlobal.netState = 1;  // the next login needs another connection
  MessageDispatcher::getInstance().closeNetWork();
}

void giveUp(const std::string& why) {
  stopAutoReconnect();
  closeReconnectPanel();  // it may tell of the break before
  showReconnectPanel(why.empty() ? kLost : why);
}

void leave() {
  stopAutoReconnect();
  closeReconnectPanel();
  setWaiterEffect(false);
}

void awaitAnswer() {
  state.needautoconnect = true;
  if (state.silence) return;  // asking again does not make the server quicker
  state.silence = TimerManager::after(kAnswerWithin, [] {
    if (ports.worldEntered) return MessageDispatcher::getInstance().closeNetWork();
    giveUp("服务器没有响应，是否重新连接");
  });
}

bool isAnswerDue() { return static_cast<bool>(state.silence); }

void answered() { state.silence.end(); }

void refused() { state.needautoconnect = false; }

bool wasInWorld() { return GameGlobal.alreadyEnterGame || state.wasInWorld; }

void requestRefused() {
  if (!ports.worldEntered || !state.needautoconnect) return;
  // After a return in vain the player is asked first. Else he would never learn why nothing moves.
  if (state.disconnectCheck && !state.wasInWorld) return;
  announceBreak();
  reconnect(false);
}

void requestHeartBeat() {
  if (getTimer() - state.lastHeartBeat <= 1000) return;
  if (ProtoManager::send(m_system_heartbeat_tos{.time = 1}, true)) state.lastHeartBeat = getTimer();
}

}  // namespace NetManager
