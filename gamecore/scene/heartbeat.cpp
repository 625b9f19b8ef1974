/*
 * Sends numbered beats by a timer and notes when each one left. The echo brings the number back,
 * which gives the delay, and carries the server's time for GameGlobal. If echoes fail to come, the
 * next beats themselves report a growing delay; if nothing at all is heard for long enough, they
 * close the connection. Every delay ends in updateNetStatusView, which also slows or resumes the
 * loading of packages and does nothing until createNetStatusView has been called.
 */
#include "gamecore/scene/heartbeat.h"

#include <array>
#include <cmath>

#include "gamecore/common/feature.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/packages/seg_load_module.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/proto/system.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/label.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/util/clock.h"
#include "native/message_dispatcher.h"

using SceneModule::NetProblem;

namespace {

constexpr const char* timer = "heartBeat";

// Milliseconds.
constexpr int slow = 400;             // the label turns red
constexpr int tooSlow = 1200;         // packages leave the network to the game
constexpr std::int64_t lost = 10000;  // nobody answers any more
constexpr int mostInVain = 30;        // beats that hear nothing at all from the server
constexpr double latestTime = 1e13;   // since 1970: more than two centuries from now
constexpr int noDelay = 17;           // less than a frame can't be told

struct State {
  unsigned next = 0;                          // number of the next beat
  std::array<std::int64_t, 128> sentAt = {};  // by its number; 0: answered
  std::int64_t lastAnswered = 0;              // when that beat was sent
  std::int64_t heard = 0;                     // from the server, up to the last beat
  int inVain = 0;                             // beats since that has grown
  bool enabled = false;
  int lastShown = noDelay;
  Ref<Label> label;

  // Looking back from beat 0 works: `number - 1` wraps to the largest unsigned, whose remainder by
  // 128 is 127. This holds only while the array's size is a power of two.
  std::int64_t& sent(unsigned number) { return sentAt[number % sentAt.size()]; }
};
State state;

/// Beats are counted, not seconds: a client that is in the background, loads or is held up doesn't beat.
bool isServerGone() {
  const std::int64_t heard = MessageDispatcher::getInstance().heard();
  // Any growth sets the count back to 0. Since each call counts as one beat, this must be called
  // just once per beat.
  state.inVain = std::exchange(state.heard, heard) == heard ? state.inVain + 1 : 0;
  return state.inVain >= mostInVain;
}

void beat() {
  if (isServerGone()) return MessageDispatcher::getInstance().closeNetWork();
  const std::int64_t now = getTimer();
  const unsigned number = state.next;
  state.sent(number) = now;
  ProtoManager::send(m_system_heartbeat_tos{.time = static_cast<std::int32_t>(number)});
  const std::int64_t before = state.sent(number - 1), beforeThat = state.sent(number - 2);
  // Two beats in a row without an echo are needed before silence counts as delay; a single one may
  // still be on its way. An entry of 0 was answered or never sent.
  if (before && beforeThat) {
    // If the last answered beat left at 4000 and those at 5000 and 6000 are open, the beat at 7000
    // reports 3000. If none was ever answered, it counts from the older open one and reports 2000.
    const std::int64_t delay = now - (state.lastAnswered ? state.lastAnswered : beforeThat);
    if (delay < lost)
      SceneModule::updateNetStatusView(static_cast<int>(delay));
    else
      SceneModule::updateNetStatusView(lost - 1, NetProblem::silent);
  }
  state.next = (number + 1) % state.sentAt.size();
  SceneView::getInstance().autoChangeOrder();
}

void echo(const m_system_heartbeat_toc& reply) {
  // Number 0 is a real beat as well, so only a reply in which the server's time is 0 too is
  // dropped.
  if (reply.time == 0 && reply.server_time == 0) return;
  const auto number = static_cast<std::size_t>(reply.time);
  // A negative number turns into a huge one here and fails the range check.
  if (number < state.sentAt.size() && state.sentAt[number]) {
    // Clearing the entry makes a second echo of the same beat count for nothing.
    state.lastAnswered = std::exchange(state.sentAt[number], 0);
    ProtoManager::unanswered::answeredBefore(state.lastAnswered);
    GameGlobal.netDelay = static_cast<int>(getTimer() - state.lastAnswered);
    SceneModule::updateNetStatusView(GameGlobal.netDelay);
  }
  // Written as a negation so that a NaN, which fails every comparison, is refused too.
  if (!(reply.server_time > 0 && reply.server_time < latestTime))
    return Log::warn("scene", "the heartbeat's server time {} is no time", reply.server_time);
  GameGlobal.serverTime_misc = static_cast<std::int64_t>(reply.server_time);
  // In seconds, a begun one counted as full: 1500200 gives 1501.
  GameGlobal.serverTime = static_cast<std::int64_t>(std::ceil(reply.server_time / 1000));
}

void throttlePackages(int delay) {
  if (!SegLoadModule::isLoading()) return;
  delay > tooSlow ? SegLoadModule::limitLoading() : SegLoadModule::resumeLoading();
}

struct Heartbeat : Feature {
  void init() override {
    state = {};
    on<m_system_heartbeat_toc>(echo);
    // Nobody was asked while the player was away.
    listen(EventType::ANDROID_ON_RESUME, [] { state.lastAnswered = getTimer(); });
    hold(storesRenewed().listen([] { state.sentAt = {}; }));  // the next role waits for no older beat
    NetManager::ports.sceneLoaded = true;
    NetManager::ports.resetLastNetPackage = [] { state.lastAnswered = getTimer(); };
    NetManager::ports.stopHeartBeat = SceneModule::stopHeartBeat;
    NetManager::ports.showNetLost = [] { SceneModule::updateNetStatusView(lost - 1, NetProblem::told); };
  }
};
const FeatureOf<Heartbeat> registered{"scene"};

}  // namespace

void SceneModule::startHeartBeat() {
  // Stopped first, so that starting twice leaves a single timer. The state is kept and the numbers
  // go on.
  stopHeartBeat();
  TimerManager::clearTimer("netheartBeat");
  TimerManager::addTimer(timer, beat, 1);
}

void SceneModule::stopHeartBeat() { TimerManager::clearTimer(timer); }

Ref<> SceneModule::createNetStatusView() {
  state.enabled = true;
  if (state.label) return state.label;
  const Size screen = LayerManager::uiLayer->getContentSize();
  auto label = ui::newLabel("N/A", {.size = 14, .color = {255, 255, 255}});
  label->enableShadow();
  state.label = ui::addChild(LayerManager::uiLayer, std::move(label),
                             at(screen.width - 184, screen.height - 1).anchor(0, 1).z(100));
  return state.label;
}

void SceneModule::updateNetStatusView(int delay, NetProblem problem) {
  if (!state.enabled) return;
  // A clock that was set back can give a negative delay.
  if (delay < 0) delay = noDelay;
  // Comes before the check for the label, because loading is to be throttled without one too.
  throttlePackages(delay);
  if (!state.label) return;
  state.label->setString(problem == NetProblem::none ? fmt::format("{}ms", delay) : "N/A");
  if (problem == NetProblem::silent) {
    SegLoadModule::limitLoadingForever();
    NotifyOnScreen::add("网络有问题哦!", {.color = ui::color::red, .seconds = 1});
  }
  // The colour is touched only when the limit is crossed: 380 to 420 turns it red, 420 to 500
  // changes nothing.
  if ((delay > slow) != (state.lastShown > slow))
    state.label->setColor(delay > slow ? ui::color::red : Color{255, 255, 255});
  state.lastShown = delay;
}
