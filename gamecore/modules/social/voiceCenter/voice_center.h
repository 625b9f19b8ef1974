// What a button to hold and talk does.
#pragma once
#include "gamecore/modules/social/voiceCenter/voice_manager_model.h"

namespace VoiceCenterController {

/// Starts a recording, unless one is running. `shifted` keeps its overlay clear of the chat window.
void openView(bool shifted, const VoiceRecipient& to);
/// False while the finger is off the button: letting go then drops the recording.
void changeSpeakingState(bool speaking);
void closeView();

}  // namespace VoiceCenterController
