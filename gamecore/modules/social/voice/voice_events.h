// The events of voice.
#pragma once
#include "gamecore/manager/dispatcher.h"

namespace EventType {
inline Event<> ON_JOIN_ROOM_EVENT{"ON_JOIN_ROOM_EVENT"};  // also when joining has failed
inline Event<> ON_QUIT_ROOM_EVENT{"ON_QUIT_ROOM_EVENT"};
inline Event<> ON_REAL_TIME_VOICE_ICON_CHANGE{"ON_REAL_TIME_VOICE_ICON_CHANGE"};  // microphone or speaker
inline Event<> VOICE_PLAYBACK_FAILED{"VOICE_PLAYBACK_FAILED"};  // no report of its end will come
}  // namespace EventType
