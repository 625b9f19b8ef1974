// The events that rooms below the features raise or hear. Every other event is declared by its feature.
#pragma once
#include <string>

#include "gamecore/manager/dispatcher.h"

struct VolumeChange {
  int newValue, oldValue;  // 0 to 100
};

namespace EventType {

// The player's way through the world.
inline Event<> GAME_ENTER{"GAME_ENTER"};        // a role has come into the world: features ask for its state
inline Event<> MAP_ENTER{"MAP_ENTER"};          // the server let the player onto a map
inline Event<> CHANGED_MAP_A{"CHANGED_MAP_A"};  // the map is shown
inline Event<> CHANGED_MAP{"CHANGED_MAP"};      // one second later
inline Event<> SYSTEM_ZERO_TIME{"SYSTEM_ZERO_TIME"};        // a new day: daily state is asked for again
inline Event<> GAME_NET_DISCONNECT{"GAME_NET_DISCONNECT"};  // the connection is lost
/// The player is back in the world after a lost line. GAME_ENTER is not raised again; what features ask for
/// then (Feature::onGameEnter), they ask for again.
inline Event<> GAME_RECONNECTED{"GAME_RECONNECTED"};

// The settings.
inline Event<VolumeChange> SYSTEM_MUSIC_VOL{"SYSTEM_MUSIC_VOL"};
inline Event<VolumeChange> SYSTEM_EFFECT_VOL{"SYSTEM_EFFECT_VOL"};

// The device.
inline Event<> ANDROID_ON_RESUME{"ANDROID_ON_RESUME"};
inline Event<> ANDROID_ON_PAUSE{"ANDROID_ON_PAUSE"};
inline Event<int> KEYBOARD_PRESS{"KEYBOARD_PRESS"};
inline Event<int> KEYBOARD_RELEASE{"KEYBOARD_RELEASE"};

inline Event<const std::string&> ON_ERROR_MSG{"ON_ERROR_MSG"};  // the text of an error that nothing caught

}  // namespace EventType
