// Voice as the rest of the client sees it. Each operation goes to the SDK that the server has chosen for it.
#pragma once
#include "gamecore/modules/social/voiceCenter/voice_manager_model.h"

namespace JavaVoiceManager {

void initVoiceSDK();
bool isInitVoiceSDK();
/// Only phones have voice; elsewhere the player is told so.
bool isSupportGVoice();

// --- The voice room ---
std::string getRoomName();
bool isJoinRoom();
bool isInFamilyRoom();
bool isOpenMic();
bool isOpenSpeaker();

// --- Recording. The realtime SDK names its files itself and ignores `fileId`. ---
/// False: the player has not allowed recording, and was told.
bool startRecording(const std::string& fileId);
/// False: the recording is lost.
bool stopRecording();
void sendRecording(const std::string& fileId, const PendingVoice& recording);
/// Gives the microphone back to the room.
void dropRecording();

// --- Playing ---
void playRecordedFile(const std::string& fileId);
void stopPlayRecordedFile();
bool isPlayingVoice();
/// The file has ended, or did not start. The next one that waits is played.
void playbackEnded();

}  // namespace JavaVoiceManager

/// Plays arriving voice messages one after the other, on the channels where the player wants that.
namespace AutoPlayVoiceUtil {

void autoPlayVoice(int channel, const std::string& fileId);
void playVoicesQueue();
void clearVoicesQueue();

}  // namespace AutoPlayVoiceUtil
