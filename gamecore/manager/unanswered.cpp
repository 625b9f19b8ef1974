#include "gamecore/manager/unanswered.h"

#include <algorithm>
#include <vector>

#include "engine/canvas.h"
#include "gamecore/manager/asking.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/spending.h"
#include "gamecore/proto/common.h"
#include "gamecore/util/clock.h"

namespace ProtoManager::unanswered {
namespace {

// Milliseconds.
constexpr int unnoticed = 500;  // a sign for less would only flicker
constexpr int unread = 400;     // what has just come can't be what the player answers

struct Asked {
  MessageKey key;
  bool hasReply = false;  // of its own; else another message of its module tells what has come of it
  std::int64_t since = 0;

  bool isAnsweredBy(MessageKey reply) const {
    // A refusal does not name its request. The server answers in order, so it means the oldest.
    return reply == m_common_error_toc::messageKey || (hasReply ? reply == key : reply.module == key.module);
  }
};
struct Pressed : Asked {
  std::string body;
  int press = 0;
  engine::Vec2 place;
};
struct Numbered : Asked {
  int number = 0;
};
// Oldest first.
std::vector<Pressed> waiting;
std::vector<Numbered> open;  // all requests, those of presses too
int latestNumber = 0;
Pressed lastAnswered;
std::int64_t answeredAt = 0;

/// The press was meant for the time before the answer, which has been long in coming.
bool isJustAnswered(MessageKey key, const std::string& body) {
  return answeredAt && getTimer() - answeredAt < unread && answeredAt - lastAnswered.since >= unnoticed &&
         lastAnswered.key == key && lastAnswered.body == body;
}

}  // namespace

bool admits(MessageKey key, const std::string& body, bool hasReply) {
  const auto* press = engine::quickTouches::Press::current;
  if (!press || spending::isAtWill(key)) return true;
  // Only the latest of its kind counts: what switches on, off and on again means it.
  const auto latest = std::ranges::find(waiting.rbegin(), waiting.rend(), key, &Pressed::key);
  if (latest != waiting.rend() && latest->body == body && latest->press != press->number) {
    latest->press = press->number;
    return Asking::isNoting();
  }
  if (isJustAnswered(key, body)) return Asking::isNoting();
  waiting.push_back({{key, hasReply, getTimer()}, body, press->number, press->at});
  return true;
}

void sent(MessageKey key, bool hasReply) { open.push_back({{key, hasReply, getTimer()}, ++latestNumber}); }

bool answered(MessageKey reply) {
  const auto isAnswered = [&](const Asked& one) { return one.isAnsweredBy(reply); };
  if (const auto oldest = std::ranges::find_if(open, isAnswered); oldest != open.end()) open.erase(oldest);
  const auto asked = std::ranges::find_if(waiting, isAnswered);
  if (asked == waiting.end()) return false;
  engine::quickTouches::answered(asked->place);
  lastAnswered = std::move(*asked);
  answeredAt = getTimer();
  waiting.erase(asked);
  return true;
}

bool hasPlayerMovedOn() {
  constexpr int together = 100;  // milliseconds within which the messages of one answer come
  const bool isAnswered = answeredAt && getTimer() - answeredAt < together;
  if (!isAnswered && waiting.empty()) return false;
  const Pressed& cause = isAnswered ? lastAnswered : waiting.front();
  return cause.press != engine::quickTouches::Press::latest;
}

void answeredBefore(std::int64_t time) {
  std::erase_if(open, [&](auto& one) { return one.since < time; });
  if (GameGlobal.isMapChanging) return;  // the next map is the answer
  std::erase_if(waiting, [&](auto& one) { return one.since < time; });
}

void allAnswered() {
  if (waiting.empty()) return;
  lastAnswered = std::move(waiting.back());
  answeredAt = getTimer();
  waiting.clear();
}

void forget() {
  waiting.clear();
  answeredAt = 0;
}

AskedSoFar::AskedSoFar() : latest_(latestNumber) {}
bool AskedSoFar::isAnswered() const { return open.empty() || open.front().number > latest_; }

Arrived::Arrived() {
  const engine::Size screen = engine::canvas::size();
  if (!engine::quickTouches::Press::current)
    press_.emplace(engine::Vec2{screen.width / 2, screen.height / 2});
}

std::optional<engine::Vec2> place() {
  if (waiting.empty() || getTimer() - waiting.back().since < unnoticed) return std::nullopt;
  return waiting.back().place;
}

}  // namespace ProtoManager::unanswered
