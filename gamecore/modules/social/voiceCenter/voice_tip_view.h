// A bubble that points at a button of the voice room for a second.
#pragma once
#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

enum class VoiceTipStyle { chatMic, chatSpeaker, trackerMic, trackerSpeaker };

void showVoiceTip(VoiceTipStyle style, const Text& text, Color color);
