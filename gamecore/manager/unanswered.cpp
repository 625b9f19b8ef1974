#include "gamecore/manager/unanswered.h"

#include <algorithm>
#include <vector>

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/spending.h"
#include "gamecore/proto/common.h"
#include "gamecore/util/clock.h"

namespace ProtoManager::unanswered {
namespace {

using engine::quickTouches::isSameSpot;
using engine::quickTouches::Press;

struct Asked {
  MessageKey key;
  bool hasReply;
  int number;
  std::int64_t since;
  int tap = 0;  // 0: no press waits for it
  engine::Vec2 place = {};

  bool isAnsweredBy(MessageKey reply) const {
    // A refusal does not name its request.
    return reply == m_common_error_toc::messageKey || (hasReply ? reply == key : reply.module == key.module);
  }
};
std::vector<Asked> open;  // oldest first
int latestNumber = 0;

/// The press that was answered last.
struct {
  engine::Vec2 place;
  std::int64_t at = 0;
} last;

bool isPressed(const Asked& one) { return one.tap != 0; }

}  // namespace

void sent(MessageKey key, bool hasReply) {
  open.push_back({key, hasReply, ++latestNumber, getTimer()});
  const Press* press = Press::current;
  if (!press || (press->quick && spending::kindOf(key) == spending::Kind::free)) return;
  open.back().tap = press->tap.number;
  open.back().place = press->tap.at;
}

bool answered(MessageKey reply) {
  const auto isAnswered = [&](const Asked& one) { return one.isAnsweredBy(reply); };
  // The oldest press comes first: much of what no press asks for, such as a step, is never answered.
  auto asked = std::ranges::find_if(open, [&](auto& one) { return isPressed(one) && isAnswered(one); });
  if (asked == open.end()) asked = std::ranges::find_if(open, isAnswered);
  if (asked == open.end()) return false;
  const Asked one = *asked;
  open.erase(asked);
  if (!isPressed(one)) return false;
  engine::quickTouches::answered(one.place);
  last = {one.place, getTimer()};
  return true;
}

void answeredBefore(std::int64_t time) {
  // While a map changes, the next one is the answer to a press.
  std::erase_if(open,
                [&](auto& one) { return one.since < time && !(GameGlobal.isMapChanging && isPressed(one)); });
}

void allAnswered() {
  const auto latest = std::ranges::find_if(open.rbegin(), open.rend(), isPressed);
  if (latest != open.rend()) last = {latest->place, getTimer()};
  open.clear();
}

void forget() {
  open.clear();
  last = {};
}

bool isWaiting(const engine::quickTouches::Tap& next) {
  return std::ranges::any_of(open, [&](const Asked& one) {
    return one.tap != 0 && one.tap != next.number && isSameSpot(one.place, next.at);
  });
}

int asked(MessageKey key) { return static_cast<int>(std::ranges::count(open, key, &Asked::key)); }

bool hasPlayerMovedOn() {
  constexpr int together = 100;  // milliseconds within which the messages of one answer come
  const auto waiting = std::ranges::find_if(open, isPressed);
  const bool isAnswered = last.at && getTimer() - last.at < together;
  if (!isAnswered && waiting == open.end()) return false;
  return Press::place && !isSameSpot(*Press::place, isAnswered ? last.place : waiting->place);
}

std::optional<engine::Vec2> place() {
  constexpr int unnoticed = 500;  // milliseconds; a sign for less would only flicker
  const auto latest = std::ranges::find_if(open.rbegin(), open.rend(), isPressed);
  if (latest == open.rend() || getTimer() - latest->since < unnoticed) return std::nullopt;
  return latest->place;
}

AskedSoFar::AskedSoFar() : latest_(latestNumber) {}
bool AskedSoFar::isAnswered() const { return open.empty() || open.front().number > latest_; }

}  // namespace ProtoManager::unanswered
