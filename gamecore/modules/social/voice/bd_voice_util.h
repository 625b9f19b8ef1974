// The speech-to-text SDK. It records under a file id of ours, keeps the files on the game's voice server at
// addresses that we sign, and turns them into text.
#pragma once
#include <optional>
#include <string>

namespace BdVoiceUtil {

void registerBdVoiceManager();
bool isInitBdSDK();

void startRecord(const std::string& fileId);
std::optional<int> stopRecord();  // 0: the recording is whole
void uploadVoiceFile(const std::string& fileId);
void downloadVoiceFile(const std::string& fileId);
void playVoice(const std::string& fileId);
void stopPlayVoice();

/// Empty until the server has named its voice server.
std::string getUploadURL(std::string_view fileId);
std::string getDownloadURL(std::string_view fileId);

/// The names under which iOS delivers a recognised text, and asks for a file that it lacks.
inline constexpr const char* iosRecognised = "BdVoiceCallback.onSpeechToTextCallback";
inline constexpr const char* iosWantsFile = "BdVoiceUtil.downloadVoiceFileCallback";

}  // namespace BdVoiceUtil

namespace BdVoiceCallback {

void onUploadFileCallback(const std::string& text);
void onSpeechToTextCallback(const std::string& text);

}  // namespace BdVoiceCallback
