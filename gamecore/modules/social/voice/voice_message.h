// The last step of a recording on either SDK: with its recognised text it becomes a line of chat.
#pragma once
#include "gamecore/modules/social/voiceCenter/voice_manager_model.h"

void sendVoiceMessage(const std::string& fileId, const PendingVoice& recording, std::string_view recognised);
