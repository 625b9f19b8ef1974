/*
 * Carries encoded requests to the server and hands each received message to the one listener
 * registered under its key. On the way out, sendMessage encodes and sendBody runs the checks, then
 * frames and transmits. On the way in, the handler set by init calls handle at once or fills a
 * queue that a timer empties in portions. Both directions share one state: listeners, byte totals,
 * message counts and the switch that drops messages while the features are being built.
 */
#include "gamecore/manager/proto_manager.h"

#include <algorithm>
#include <deque>
#include <unordered_map>

#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/asking.h"
#include "gamecore/manager/core_ports.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/inspection.h"
#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/spending.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/unanswered.h"
#include "gamecore/proto/catalogue.h"
#include "gamecore/proto/provisional/modules.h"
#include "gamecore/util/strings.h"
#include "native/message_dispatcher.h"

namespace ProtoManager {
namespace {

constexpr int kSequences = 28672;
constexpr int kQueuedPerFrame = 6;

struct Listener : Subscription::Entry {
  MessageKey key;
  WhileLoading whileLoading;
  std::function<void(std::string_view body)> call;
  void end() override;
};

struct Received {
  MessageKey key;
  int length;
  // A copy of its own, because the message waits here after the call that delivered it has
  // returned.
  std::string body;
};

struct State {
  std::unordered_map<std::uint32_t, std::shared_ptr<Listener>> listeners;
  std::unordered_map<std::uint32_t, int> counts;  // of received messages
  std::int64_t sent = 0, received = 0;            // bytes
  int sequence = 0;                               // of the process, not of a connection
  bool handling = true, logging = false;
  std::deque<Received> queue;
};
// Lives to the very end of the process: subscriptions held by other globals may outlast any order of
// destruction.
State& state = *new State;

// Compares the pointer as well as the key, so that ending a registration twice can't remove a
// later listener of the same message. The erase may release the last reference to this object, so
// nothing may follow it here.
void Listener::end() {
  const auto at = state.listeners.find(key.value());
  if (at != state.listeners.end() && at->second.get() == this) state.listeners.erase(at);
}

/// The name of a message, or its key when it has none.
std::string nameOr(std::string_view name, MessageKey key) {
  return name.empty() ? std::to_string(key.value()) : std::string(name);
}

// Messages that come or go many times a second would drown the others.
bool isQuiet(std::string_view name) {
  static constexpr std::string_view names[] = {
      "m_fight_attack_toc", "m_map_actor_change_toc",  "m_map_dropthing_enter_toc", "m_map_slice_enter_toc",
      "m_monster_dead_toc", "m_monster_walk_toc",      "m_move_walk_path_toc",      "m_move_walk_path_tos",
      "m_move_walk_tos",    "m_role2_attr_change_toc", "m_system_heartbeat_toc",    "m_system_heartbeat_tos",
  };
  return std::ranges::count(names, name) > 0;
}

void logTraffic(std::string_view what, std::string_view (*nameOf)(MessageKey), MessageKey key) {
  if (!state.logging) return;
  const std::string_view name = nameOf(key);
  if (!isQuiet(name)) Log::info("net", "{}:{}", what, nameOr(name, key));
}

void logDropped(MessageKey key) {
  if (!GameGlobal.isDebug) return;
  const std::string_view name = ccprotoName::justForDebug(key);
  if (name.empty())
    Log::debug("net", "接收数据错误:{},{}", key.module, key.method);
  else
    Log::debug("net", "{}:{}", state.handling ? "收到协议没有监听" : "忽略这个协议", name);
}

// Bytes and counts are taken before anything is decided, so dropped messages appear in the
// statistics too.
void handle(MessageKey key, int length, std::string_view body) {
  state.received += length;
  ++state.counts[key.value()];
  // Lives to the end of the function, so that it also covers the listener's call below.
  std::optional<engine::quickTouches::OwnDoing> answer;
  if (unanswered::answered(key)) answer.emplace();
  logTraffic("接收协议", ccprotoName::justForDebug, key);

  const auto at = state.listeners.find(key.value());
  // While handling is off, only a listener registered with WhileLoading::handle is still called.
  const bool wanted =
      at != state.listeners.end() && (state.handling || at->second->whileLoading == WhileLoading::handle);
  if (!wanted || (provisional::holds(key) && !Dormant::awake)) return logDropped(key);
  // Held here, since the listener may end its own registration.
  const std::shared_ptr<Listener> listener = at->second;
  // Decoding happens inside this call too, so a malformed body and a failing listener both end in
  // the log, and the messages after it are still handled.
  try {
    listener->call(body);
  } catch (const std::exception& problem) {
    Log::failed(fmt::format("{},{} {}", key.module, key.method, ccprotoName::justForDebug(key)),
                problem.what());
  }
}

// Takes at most six messages a call: 20 waiting ones need four calls, with 6, 6, 6 and 2. Each is
// moved out and popped before it is handled, so a listener may cause new ones to be queued.
void handleQueue() {
  for (int i = 0; i < kQueuedPerFrame && !state.queue.empty(); ++i) {
    const Received one = std::move(state.queue.front());
    state.queue.pop_front();
    handle(one.key, one.length, one.body);
  }
}

// Returns the present number and stores the next: 0, 1, up to 28671, then 0 again. It therefore
// fits the 16 bits of the frame.
int getUnique() { return std::exchange(state.sequence, (state.sequence + 1) % kSequences); }

void transmit(std::string_view block) {
  state.sent += static_cast<std::int64_t>(block.size());
  MessageDispatcher::getInstance().sendMessageToServer(block);
}

}  // namespace

Subscription addListenServer(MessageKey key, WhileLoading whileLoading,
                             std::function<void(std::string_view body)> call) {
  // Creates an empty slot for a new key, which is filled below. A taken slot stays as it is, and
  // the second callback is discarded.
  auto& owner = state.listeners[key.value()];
  if (owner) {
    Log::warn("net", "重复监听协议名：-----{}-----", nameOr(ccprotoName::justForDebug(key), key));
    return {};
  }
  owner = std::make_shared<Listener>();
  owner->key = key;
  owner->whileLoading = whileLoading;
  owner->call = std::move(call);
  return Subscription(owner);
}

std::vector<MessageKey> ownedMessages() {
  std::vector<MessageKey> keys;
  for (const auto& [value, listener] : state.listeners) keys.push_back(listener->key);
  // The map has no order of its own; sorting gives the same list for the same listeners.
  std::ranges::sort(keys, {}, &MessageKey::value);
  return keys;
}

bool sendMessage(MessageKey key, const StructInfo& type, const void* message, bool force) {
  std::string body;
  appendBody(body, type, message);
  // Noted before sendBody decides, so requests that are then refused are noted as well.
  Asking::note(key, body);
  return sendBody(key, body, force);
}

// The checks run from the general to the particular. `force` skips the two about the world and
// mayGoOut, but neither the one for provisional messages nor the one for the connection.
bool sendBody(MessageKey key, const std::string& body, bool force) {
  if (provisional::holds(key) && !Dormant::mayUse()) return false;
  if (GameGlobal.netState != 0) {
    NetManager::requestRefused();
    return false;
  }
  if (!force && !GameGlobal.alreadyEnterGame) {
    Log::debug("net", "注意发送失败:{} , {}", key.module, key.method);
    return false;
  }
  if (!force && !corePorts.mayGoOut(key, body)) return false;
  // Comes last, since it may not return: by then nothing has been sent and no sequence number used
  // up.
  spending::check(key);
  transmit(packFrame({.sequence = static_cast<std::uint16_t>(getUnique()),
                      .module = key.module,
                      .method = key.method,
                      .body = body}));
  unanswered::sent(key, state.listeners.contains(key.value()));
  logTraffic("发送协议", ccprotoName::sendjustForDebug, key);
  return true;
}

void init() {
  // Read once and captured below, so a changed setting takes effect only with the next init.
  const bool queued = engine::deviceStore().text("needtimerproto") == "needtimerproto";
  MessageDispatcher::getInstance().handlers.message = [queued](int moduleId, int methodId, int length,
                                                               std::string_view body) {
    const MessageKey key{static_cast<std::uint8_t>(moduleId), static_cast<std::uint16_t>(methodId)};
    if (queued)
      state.queue.push_back({key, length, std::string(body)});
    else
      handle(key, length, body);
  };
  // Cleared in either case, so that a repeated init leaves no second timer and, without the queue,
  // none at all.
  TimerManager::clearTimer("protoManager");
  if (queued) TimerManager::addTimer("protoManager", handleQueue, 0);
}

// Looked at when a message is handled, not when it arrives, so messages already waiting in the
// queue are affected too.
void disableHandler() { state.handling = false; }
void enableHandler() { state.handling = true; }

void setSendMonitorStatus() { state.logging = !state.logging; }
std::int64_t getSSize() { return state.sent; }
std::int64_t getRSize() { return state.received; }

void printNetSize() {
  Log::info("net", "发送:{}", sizeText(state.sent));
  Log::info("net", "接收:{}", sizeText(state.received));
}

void printprotostatistics(int limit) {
  std::vector<std::pair<int, std::uint32_t>> counts;
  for (const auto& [key, count] : state.counts) counts.emplace_back(count, key);
  // Pairs compare by count first; equal counts list the higher key first.
  std::ranges::sort(counts, std::greater());
  for (const auto& [count, value] : counts) {
    if (limit-- <= 0) return;
    // Takes the key apart again: the module lies above the low 16 bits, the method in them.
    // 1507333 is module 23, method 5.
    const MessageKey key{static_cast<std::uint8_t>(value >> 16), static_cast<std::uint16_t>(value)};
    Log::info("net", "{} {}", count, ccprotoName::justForDebug(key));
  }
}

void sendForTest() {
  // Only the connection is checked. The block goes round sendBody and takes no sequence number,
  // but its 25 bytes count as sent.
  if (GameGlobal.netState != 0) return;
  std::string block(25, '\0');
  block[1] = 23;
  transmit(block);
}

}  // namespace ProtoManager
