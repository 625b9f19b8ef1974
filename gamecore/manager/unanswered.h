// What the player's presses have asked the server, as long as it has not answered. Over a slow line a press
// seems to do nothing, and is repeated: the same request does not go out twice then, and a sign shows where
// the player waits (scene/answer_sign.cpp).
#pragma once
#include <cstdint>
#include <optional>
#include <string>

#include "engine/quick_touches.h"
#include "gamecore/proto/codec.h"

namespace ProtoManager::unanswered {

/// Before a request is sent. False when a press repeats what an earlier one has asked. Requests that no press
/// sends, those that only fill a window, and walking, fighting and talking always go out.
bool admits(MessageKey, const std::string& body, bool hasReply);

/// A request has gone out.
void sent(MessageKey, bool hasReply);
/// A message has come. True when it answers a press.
bool answered(MessageKey);
/// What comes now answers a press, and the player has pressed something else since: a window that would open
/// with it comes too late.
bool hasPlayerMovedOn();
/// The server has dealt with all that was sent before this time (getTimer), also where it had nothing to say.
void answeredBefore(std::int64_t time);
/// What comes now answers all that was sent, as another map does.
void allAnswered();
/// The connection is gone, and answers with it.
void forget();

/// All that has been asked until now, whether by a press or not. What a page lacks may come with the answers.
class AskedSoFar {
 public:
  AskedSoFar();
  bool isAnswered() const;

 private:
  int latest_;
};

/// What the player has walked to asks like a press while this lives: not a second time before the answer.
class Arrived {
 public:
  Arrived();

 private:
  std::optional<engine::quickTouches::Press> press_;
};

/// Where the player has pressed last, if an answer to that has been missing for half a second.
std::optional<engine::Vec2> place();

}  // namespace ProtoManager::unanswered
