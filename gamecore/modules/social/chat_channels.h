// The channels of chat have two numberings: the window's and the protocol's.
#pragma once
#include <cstdint>
#include <string_view>

/// In the order of the chat window's tabs; CROSS has none.
namespace CHAT_CHANNEL {
enum : int { SYNTHESIS = 1, WORLD, FAMILY, TEAM, NEAR, PRIVATE, SYSTEM, CROSS };
}
/// Loudspeaker lines are filed under this key, as if it were a channel.
inline constexpr int LABA_TYPE = 100;

/// The `channel_type` of messages.
namespace SEND_CHANNEL {
enum : std::uint8_t { WORLD = 1, FACTION, FAMILY, TEAM, LEVEL, PRIVATE, CROSS, NEAR = 21 };
}
