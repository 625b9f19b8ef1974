// What a press may ask the server for. Every request is of one kind, which spending.cpp lists:
//
// - What is free always goes out.
// - What is asked once goes out only with the first tap on a spot, which must then be left alone for 1.1 s.
// - What may be repeated goes out with every tap, as long as the series has hit no other button.
//
// What isn't free waits until the server has answered the last press on that spot. A press that must wait
// ends where its request would have left, and the small wheel turns there (scene/answer_sign.cpp).
#pragma once
#include "gamecore/proto/codec.h"

namespace ProtoManager::spending {

enum class Kind { once, repeatable, free };
Kind kindOf(MessageKey);

/// Before a request is sent. Ends the press that sends it if that must wait.
void check(MessageKey);

}  // namespace ProtoManager::spending
