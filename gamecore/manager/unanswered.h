// What the server has been asked and has not answered yet. Over a slow line a press seems to do nothing, and
// a sign shows where the player waits (scene/answer_sign.cpp).
#pragma once
#include <cstdint>
#include <optional>

#include "engine/quick_touches.h"
#include "gamecore/proto/codec.h"

namespace ProtoManager::unanswered {

/// A request has gone out. `hasReply`: of its own; else another message of its module tells what has come of
/// it.
void sent(MessageKey, bool hasReply);
/// A message has come. True when it answers a press.
bool answered(MessageKey);
/// The server has dealt with all that was sent before this time (getTimer), also where it had nothing to say.
void answeredBefore(std::int64_t time);
/// What comes now answers all that was sent, as another map does.
void allAnswered();
/// The connection is gone, and answers with it.
void forget();

/// Whether an earlier press on the same spot still waits for its answer.
bool isWaiting(const engine::quickTouches::Tap&);
/// How often this has been asked, by a press or not, and not been answered.
int asked(MessageKey);
/// What comes now answers a press, and the player has pressed something else since: a window that would open
/// with it comes too late.
bool hasPlayerMovedOn();
/// Where the player has pressed last, if an answer to that has been missing for half a second.
std::optional<engine::Vec2> place();

/// All that has been asked until now, whether by a press or not. What a page lacks may come with the answers.
class AskedSoFar {
 public:
  AskedSoFar();
  bool isAnswered() const;

 private:
  int latest_;
};

}  // namespace ProtoManager::unanswered
