// What a press may spend. A press that takes something from the player acts only on what he has seen there.
//
// - After a tap, that spot spends only on the same thing at the same price, until it has been left alone for
//   1.1 s. The same thing is what the server is asked for in the same words, by the same button. Every tap in
//   vain starts the time anew, and the small wheel turns there (scene/answer_sign.cpp).
// - Two taps within 0.4 s buy once. Steps (强化) all count, as soon as the server has answered.
//
// A feature has no line for any of this. Which requests cost nothing is listed in spending.cpp; any other
// request waits.
#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "engine/types.h"
#include "gamecore/proto/codec.h"

namespace ProtoManager::spending {

/// Before a request is sent. Ends the press that sends it if that must not spend.
void check(MessageKey, const std::string& body);

/// Where the player has tapped in vain, until a tap there may spend again.
std::optional<engine::Vec2> place();

// --- The lists ---

/// Whatever the player has, he still has it afterwards.
bool costsNothing(MessageKey, std::string_view body);
/// Raises something by a step. Players press fast, and each press counts.
bool isStep(MessageKey);
/// Walking, fighting and talking: the same again is meant each time, whether the server has answered or not.
bool isAtWill(MessageKey);

}  // namespace ProtoManager::spending
