// The realtime voice SDK: the family's voice room, and voice messages where the server chooses it for them.
// It has one mode for the room and one for recordings.
#pragma once
#include <optional>

#include "gamecore/modules/social/voiceCenter/voice_manager_model.h"

namespace GVoiceUtil {

/// Forgets the account and the room, as when another role has logged in.
void init();
void initGVoice(const std::string& openId);
bool isInitGVoice();

// --- The room. Joining and leaving take effect with their reports. ---
bool isJoinRoom();
bool isOpenMic();
bool isOpenSpeaker();
const std::string& getRoomName();  // of the last report about joining
void joinFamilyRoom();
bool quitRoom(const std::string& name);
bool openMic();
bool closeMic();
bool openSpeaker();
bool closeSpeaker();

// --- Voice messages. The numbers are the SDK's codes. ---
void setToRealTime();
std::optional<int> setToSTTMode();
std::optional<int> startRecording();
std::optional<int> stopRecording();
void uploadRecordedFile(const VoiceRecipient& to);
void playRecordedFile(const std::string& fileId);
void stopPlayFile();

// --- The SDK's reports ---
void onJoinRoomCallback(const std::string& text);
void onQuitRoomCallback(const std::string& text);
void onUploadFileCallback(const std::string& text);
void onDownloadFileCallback(const std::string& text);
void onSpeechToTextCallback(const std::string& text);

/// The names under which iOS is told to deliver them, and what takes each.
struct IosHandler {
  const char* key;
  const char* report;
  void (*take)(const std::string&);
};
inline constexpr IosHandler iosHandlers[] = {
    {"onJoinRoom", "GVoiceUtil.onJoinRoomCallback", onJoinRoomCallback},
    {"onQuitRoom", "GVoiceUtil.onQuitRoomCallback", onQuitRoomCallback},
    {"onUploadFile", "GVoiceUtil.onUploadFileCallback", onUploadFileCallback},
    {"onDownloadFile", "GVoiceUtil.onDownloadFileCallback", onDownloadFileCallback},
    {"onSpeechToText", "GVoiceUtil.onSpeechToTextCallback", onSpeechToTextCallback},
};

}  // namespace GVoiceUtil
