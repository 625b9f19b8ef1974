#include "practice/player.h"

#include "gamecore/log/log.h"
#include "practice/answers.h"
#include "practice/stream.h"
#include "practice/world.h"

namespace practice {

Player::~Player() { leaveMap(); }

void Player::sendBody(MessageKey key, std::string_view body) {
  stream_->toSend += packFrame({sequence_++, key.module, key.method, body});
}

void Player::hangUp() { leaving_ = true; }

bool Player::connected() const { return stream_->open; }

void Player::leaveMap() {
  if (!map) return;
  Answers::tell(*this, Answer::Moment::leaves);
  std::exchange(map, nullptr)->leave(*this);
}

void Player::listen() {
  std::string& received = stream_->received;
  const std::size_t greeting = std::min(greeting_, received.size());
  greeting_ -= greeting;
  frames_.feed(std::string_view(received).substr(greeting));
  received.clear();
  Frame frame;
  while (connected() && !leaving_ && frames_.next(frame)) {
    const MessageKey key{frame.module, frame.method};
    if (!Answers::give(*this, key, frame.body))
      Log::debug("practice", "nobody answers {}/{}", key.module, key.method);
  }
  if (frames_.broken()) {
    Log::warn("practice", "a client sent {}", frames_.fault());
    stream_->open = false;
  }
}

}  // namespace practice
