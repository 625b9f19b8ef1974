/*
 * Carries a player's traffic between the connection and the rules, and ends a stay in the world.
 * Received bytes become frames and then requests in `listen`, and replies leave as numbered frames
 * through `sendBody`. Logging out takes apart in a fixed order what the rules rely on: the map
 * first, the character near the end.
 */
#include "practice/player.h"

#include "gamecore/log/log.h"
#include "gamecore/proto/common.h"
#include "practice/answers.h"
#include "practice/server.h"
#include "practice/stream.h"
#include "practice/travel.h"
#include "practice/world.h"

namespace practice {
namespace {

/// What players write is kept, and sent to others together with more of its kind.
constexpr std::size_t kLongestRequest = 16 * 1024;

}  // namespace

Player::Player(Server& server, std::shared_ptr<Character> played)
    : server(server), account(played->role().base.account_name), character(std::move(played)) {}

void Player::sendBody(MessageKey key, std::string_view body) {
  if (stream_) stream_->send(packFrame({sequence_++, key.module, key.method, body}), server.mischief.delay);
  if (companion_) tellCompanion(*this, key, body);
}

void Player::sendError(const Refusal& refusal) {
  send(m_common_error_toc{.error_code = refusal.code, .error_str = refusal.text, .params = refusal.params});
}

std::int32_t Player::now() const { return static_cast<std::int32_t>(server.now()); }

void Player::after(double seconds, std::function<void(Player&)> work) {
  // Timers hold `this`, so the character is looked up when the time comes, not when the timer is
  // set.
  timers_.at(server.now() + seconds, [this, work = std::move(work)] {
    if (character) guarded(this, "a player's timer", [&] { work(*this); });
  });
}

bool Player::connected() const { return stream_ && stream_->open; }

void Player::hangUp() { leaving_ = true; }

void Player::leaveMap() {
  if (!map) return;
  if (!companion_) happen(*this, Moment::leaving);
  // `map` is null before `leave` runs, so a nested call to `leaveMap` returns at once. It is read
  // again here because the answers to `leaving` may already have cleared it.
  if (Map* left = std::exchange(map, nullptr)) left->leave(*this);
}

void Player::logOut() {
  leaveMap();
  if (loggedIn) {
    role().ext.last_offline_time = now();
    happen(*this, Moment::loggingOut);
  }
  // Must come before `character` is dropped, because `role()` and the records are reached through
  // it.
  keepPlace(*this);
  loggedIn = false;
  instance = nullptr;
  character = nullptr;
  timers_.clear();
}

void Player::askBody(MessageKey key, std::string_view body) {
  if (!answerRequest(*this, key, body))
    Log::debug("practice", "nobody answers {}/{}", key.module, key.method);
}

void Player::listen() {
  std::string& received = stream_->received;
  // The greeting may arrive in pieces: after a first read of 10 bytes, 15 are still to be skipped
  // and nothing is fed.
  const std::size_t greeting = std::min(greeting_, received.size());
  greeting_ -= greeting;
  frames_.feed(std::string_view(received).substr(greeting));
  received.clear();
  Frame frame;
  // Checked before each frame, since the answer to the last one may have hung up.
  while (connected() && !leaving_ && frames_.next(frame)) {
    if (frame.body.size() > kLongestRequest)
      sendError({.text = "内容过长"});
    else
      askBody({frame.module, frame.method}, frame.body);
  }
  if (frames_.broken()) {
    Log::warn("practice", "a client sent {}", frames_.fault());
    stream_->open = false;
  }
}

}  // namespace practice
