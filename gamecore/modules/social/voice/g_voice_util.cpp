/*
 * Drives the realtime voice SDK for the family room and for voice messages, with its progress kept
 * in the one shared `state`. Room calls just ask; `joined` and the room name change when the SDK's
 * report arrives. A message goes through startRecording, stopRecording and uploadRecordedFile,
 * which queues its recipient. The upload report is matched with that queue and asks for the text,
 * and the text report sends the chat line and puts the SDK back into room mode.
 */
#include "gamecore/modules/social/voice/g_voice_util.h"

#include "engine/files.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/social/voice/voice_events.h"
#include "gamecore/modules/social/voice/voice_message.h"
#include "gamecore/modules/social/voice/voice_sdk.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/colors.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/clock.h"
#include "gamecore/util/strings.h"

namespace GVoiceUtil {
namespace {

struct Upload {
  PendingVoice recording;
  std::int64_t began;  // server time
  bool givenUp = false;
};

// Replaced as a whole by init(), so a field added here is forgotten with the role. Uploads stand
// in the order they were accepted, which is how their reports are matched.
struct State {
  bool initialised = false, joined = false, micOpen = false, speakerOpen = false;
  std::string roomName;
  std::int64_t recordingBegan = 0;  // milliseconds
  int recordedSeconds = 0;
  std::deque<Upload> uploading;  // the SDK names a file only once it is uploaded
} state;
// Kept outside `state` so that init() leaves it alone: the speaker opens by itself after the first
// successful join of the program's run, not again for each role.
bool firstJoinPending = true;

bool isVoiceOn() {
  if (!VoiceSDKConfig.has_voice) ui::showTip("暂未开启！");
  return VoiceSDKConfig.has_voice;
}

// Where iOS keeps recordings; Android chooses the places itself.
std::string recordingFile() { return engine::files::writableFolder() / "voice.dat"; }
std::string downloadedFile(const std::string& fileId) {
  return engine::files::writableFolder() / (fileId + ".dat");
}

// A failed call gives no code, which also differs from 0, so `isOpen` changes just when the SDK
// has confirmed the switch. The log shows such a failure as -1.
bool switchDevice(const char* method, bool& isOpen, bool open, std::string_view done) {
  const std::optional<int> code = realtimeSdk.ask({method});
  logOnPhone(fmt::format("{} {}", method, code.value_or(-1)));
  if (code != 0) return false;
  ui::showTip(done, {.color = ui::color::green});
  isOpen = open;
  return true;
}

// The report is a view into `text`, so it may be used no longer than the callback's own argument
// lives.
VoiceReport logged(std::string_view callback, const std::string& text) {
  const VoiceReport report(text);
  logOnPhone(fmt::format("{} {}", callback, report.succeeded()));
  return report;
}

// Resumes the sound that playRecordedFile paused on Android, and tells listeners that this
// playback is over, since the SDK will report no end for a file that did not start.
void failPlayback(std::string_view why) {
  GameMusicManager::resumeSound();
  ui::showTip(why);
  Dispatcher::dispatchEvent(EventType::VOICE_PLAYBACK_FAILED);
}

/// The recording that an upload report is about. While recordings for different people are on their way, a
/// report could be about any of them; all are then given up, so that none reaches the wrong ears.
/// They stay in the queue, or their reports would be taken for those of later recordings.
std::optional<PendingVoice> takeUploaded() {
  // With recordings for A, B and A waiting, the first report removes an A, finds B behind it and
  // marks both others as given up. The next two reports remove those and yield nothing either.
  // With A and A waiting, the first report yields a recording for A.
  auto& waiting = state.uploading;
  if (waiting.empty()) return {};
  const Upload oldest = waiting.front();
  waiting.pop_front();
  const auto isAlike = [&](const Upload& other) { return other.recording.to == oldest.recording.to; };
  if (!oldest.givenUp && std::ranges::all_of(waiting, isAlike)) return oldest.recording;
  for (Upload& other : waiting) other.givenUp = true;
  ui::showTip("录音失败", {.color = ui::color::red});
  return {};
}

/// A report that never comes must not hold up later recordings for good.
void forgetLostUploads() {
  // Measured against the server's clock: an upload that began 120 seconds ago still waits, one of
  // 121 seconds is dropped.
  constexpr int longestUpload = 120;  // seconds
  std::erase_if(state.uploading,
                [](const Upload& upload) { return GameGlobal.serverTime - upload.began > longestUpload; });
}

}  // namespace

// Waiting uploads go too, so a late report finds an empty queue and sends nothing under the new
// role.
void init() { state = {}; }

void initGVoice(const std::string& openId) {
  const auto& account = VoiceSDKConfig.tx;
  // Android takes the arguments by position, iOS by name and under another method name. A missing
  // answer counts as not initialised, so a later attempt is possible.
  state.initialised =
      realtimeSdk.ask({"initGVoice",
                       {openId, account._appID, account._appKey},
                       {{"appID", account._appID}, {"appKey", account._appKey}, {"openID", openId}},
                       "setAppInfo"}) == 0;
  if (GameGlobal.isAndroid && state.initialised)
    AndroidBridge::call(AndroidClass::engineActivity, "initGVoiceCallback");
  if (!GameGlobal.iosPlat) return;
  // iOS has to be told under which name to deliver each kind of report; the names come from the
  // same table that the receiving side registers.
  IosBridge::Record handlers;
  for (const IosHandler& handler : iosHandlers) handlers[handler.key] = handler.report;
  realtimeSdk.tell({.method = "setHandlerID", .onIos = handlers});
}

bool isInitGVoice() { return state.initialised; }

// --- The room ---

bool isJoinRoom() { return state.joined; }
bool isOpenMic() { return state.micOpen; }
bool isOpenSpeaker() { return state.speakerOpen; }
const std::string& getRoomName() { return state.roomName; }

// Asking is not joining: `joined` stays false until onJoinRoomCallback. The room is named after
// the family id, and the role sent is "1" for a talker or "2" for a listener.
void joinFamilyRoom() {
  constexpr const char *talker = "1", *listener = "2";
  if (!VoiceSDKConfig.has_voice || state.joined) return;
  if (myRole.family_id == 0) return Log::debug("voice", "no family, so no room");
  const std::string name = plainNumber(myRole.family_id);
  const std::string role = VoiceManagerModel::getInstance().is_realtime_talk ? talker : listener;
  setToRealTime();
  realtimeSdk.ask({"joinNationalRoom", {name, role}, {{"roomName", name}, {"role", role}}});
}

bool quitRoom(const std::string& name) {
  // On iOS it counts as success that the call went through, on Android the method must also answer
  // 0. The room state stays as it is until onQuitRoomCallback.
  const VoiceSdk::Call quit{"quitRoom", {name}, {{"roomName", name}}};
  if (name.empty()) return false;
  return GameGlobal.iosPlat ? realtimeSdk.tell(quit) : realtimeSdk.ask(quit) == 0;
}

bool openMic() {
  if (!isVoiceOn()) return false;
  // The microphone belongs to the room here, so the SDK must leave its recording mode first.
  setToRealTime();
  return switchDevice("openMic", state.micOpen, true, "打开了麦克风");
}

bool closeMic() { return isVoiceOn() && switchDevice("closeMic", state.micOpen, false, "关闭了麦克风"); }
bool openSpeaker() {
  return isVoiceOn() && switchDevice("openSpeaker", state.speakerOpen, true, "打开了扬声器");
}
bool closeSpeaker() {
  return isVoiceOn() && switchDevice("closeSpeaker", state.speakerOpen, false, "关闭了扬声器");
}

// --- Voice messages ---

void setToRealTime() {
  if (isVoiceOn()) realtimeSdk.ask({.method = "setToRealTime", .iosMethod = "setMode1"});
}

std::optional<int> setToSTTMode() {
  return realtimeSdk.ask({.method = "setToSTTMode", .iosMethod = "setMode3"});
}

std::optional<int> startRecording() {
  if (!isVoiceOn()) return {};
  state.recordingBegan = getTimer();
  state.recordedSeconds = 0;
  return realtimeSdk.ask({.method = "startRecording", .onIos = {{"filePath", recordingFile()}}});
}

std::optional<int> stopRecording() {
  // Whole seconds, rounded down: 3900 milliseconds give 3. uploadRecordedFile reads this value, so
  // it has to come after stopRecording.
  state.recordedSeconds = static_cast<int>((getTimer() - state.recordingBegan) / 1000);
  return realtimeSdk.ask({"stopRecording"});
}

void uploadRecordedFile(const VoiceRecipient& to) {
  const auto code =
      realtimeSdk.ask({.method = "uploadRecordedFile", .onIos = {{"filePath", recordingFile()}}});
  logOnPhone(fmt::format("uploadRecordedFile {}", code.value_or(-1)));
  if (code == VoiceSdk::noRecordingPermission) ui::showTip("请检查是否开启录音权限！");
  // No upload report will follow a refused upload, so the room mode is restored here, and nothing
  // is queued that a later report could be matched with.
  if (code != 0) return setToRealTime();
  forgetLostUploads();
  if (state.uploading.size() >= VoiceManagerModel::mostPending) state.uploading.pop_front();
  state.uploading.push_back({{to, state.recordedSeconds}, GameGlobal.serverTime});
}

// Android gets the bare file id. iOS plays from a path: if the file is not there yet, it is
// downloaded first, and onDownloadFileCallback calls this method again with the id from the
// report.
void playRecordedFile(const std::string& fileId) {
  constexpr int startsLater = -100;
  if (!isVoiceOn()) return;
  if (!GameGlobal.isAndroid && !GameGlobal.iosPlat) return failPlayback("当前设备暂不支持语音消息！");
  if (!isSafeVoiceFileId(fileId)) return failPlayback("播放失败");
  const std::string file = downloadedFile(fileId);
  if (GameGlobal.isAndroid) {
    GameMusicManager::pauseSound();
  } else {
    setToSTTMode();
    // The error_code form does not throw; a path that cannot be examined counts as absent and
    // leads to a download.
    if (std::error_code unreadable; !std::filesystem::exists(file, unreadable)) {
      // The download's report plays it.
      if (!realtimeSdk.tell(
              {.method = "downloadRecordedFile", .onIos = {{"fileID", fileId}, {"downloadFilePath", file}}}))
        failPlayback("播放失败");
      return;
    }
  }
  const auto code = realtimeSdk.ask({"playRecordedFile", {fileId}, {{"downloadFilePath", file}}});
  // -100 is accepted beside 0, so the playback is not reported as failed although it has not begun
  // yet.
  if (code != 0 && code != startsLater) failPlayback("播放失败");
}

void stopPlayFile() { realtimeSdk.tell({"stopPlayFile"}); }

// --- Reports ---

void onJoinRoomCallback(const std::string& text) {
  const VoiceReport report = logged("onJoinRoomCallback", text);
  state.roomName = report.field(2);
  state.joined = report.succeeded();
  // The exchange runs just after a successful join, so a failed first attempt leaves the speaker
  // to be opened by a later one.
  if (state.joined && std::exchange(firstJoinPending, false)) openSpeaker();
  Dispatcher::dispatchEvent(EventType::ON_JOIN_ROOM_EVENT);
}

void onQuitRoomCallback(const std::string& text) {
  // After a failed attempt to leave, the player is still in the room, so the flags stay.
  if (!logged("onQuitRoomCallback", text).succeeded()) return;
  state.joined = state.micOpen = state.speakerOpen = false;
  Dispatcher::dispatchEvent(EventType::ON_QUIT_ROOM_EVENT);
}

void onUploadFileCallback(const std::string& text) {
  const VoiceReport report = logged("onUploadFileCallback", text);
  // Taken before the report is checked, because a failed upload also uses up its place in the
  // queue; otherwise the next report would be matched with the wrong recording.
  const std::optional<PendingVoice> recording = takeUploaded();
  const std::string fileId = report.field(2);
  // On these paths no text report will come to restore the room mode. On success the SDK stays in
  // recording mode until onSpeechToTextCallback.
  if (!recording || !report.succeeded() || fileId.empty()) return setToRealTime();
  VoiceManagerModel::getInstance().addPendingVoice(fileId, *recording);
  realtimeSdk.tell({"speechToText", {fileId}, {{"fileID", fileId}}});
}

void onDownloadFileCallback(const std::string& text) {
  const VoiceReport report = logged("onDownloadFileCallback", text);
  report.succeeded() ? playRecordedFile(report.field(3)) : failPlayback("播放失败");
}

void onSpeechToTextCallback(const std::string& text) {
  const VoiceReport report = logged("onSpeechToTextCallback", text);
  const std::string fileId = report.field(2);
  std::optional<PendingVoice> recording = VoiceManagerModel::getInstance().takePendingVoice(fileId);
  // An id that has no pending recording has no recipient either, so nothing is sent.
  if (!recording) return;
  // Android's own measure replaces the one taken by our timer, or 0 if the call fails.
  if (GameGlobal.isAndroid) recording->seconds = realtimeSdk.ask({"getVoiceLength", {fileId}}).value_or(0);
  // The text is everything from the third field on: "true|id|a|b" gives "a|b". Success is not
  // asked for, so the voice goes out even with an empty text.
  sendVoiceMessage(fileId, *recording, report.from(3));
  setToRealTime();
}

}  // namespace GVoiceUtil
