/*
 * Carries voice messages between the game and the native speech SDK. A recording is uploaded under
 * its file id, and the report of the upload leads to speech recognition, unless the report already
 * brings the words. The recognised words are then matched by file id with the pending recording,
 * and together they are sent as a message. Downloading and playing are separate calls that use the
 * same ids.
 */
#include "gamecore/modules/social/voice/bd_voice_util.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/social/voice/voice_events.h"
#include "gamecore/modules/social/voice/voice_message.h"
#include "gamecore/modules/social/voice/voice_sdk.h"
#include "gamecore/scene/server_settings.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/strings.h"
#include "native/http.h"

namespace BdVoiceUtil {
namespace {

bool registered = false;

// The id is given twice, once by position and once by name, the form that iOS takes.
VoiceSdk::Call onFile(const char* method, const std::string& fileId) {
  return {method, {fileId}, {{"voiceFileID", fileId}}};
}

}  // namespace

void registerBdVoiceManager() {
  const auto& account = VoiceSDKConfig.bd;
  // On iOS the callbacks are handed over first, so that they are known before the SDK is
  // registered.
  if (GameGlobal.iosPlat)
    speechSdk.tell({.method = "setHandlerID",
                    .onIos = {{"onUploadSuccess", iosRecognised}, {"downloadVoice", iosWantsFile}}});
  const auto code = speechSdk.ask(
      {"registerBdVoiceManager",
       {account._appID, account._appKey, account._secretKey},
       {{"appID", account._appID}, {"appKey", account._appKey}, {"secretKey", account._secretKey}}});
  // iOS counts as registered whatever the call returns. Elsewhere it takes a code of 0, and an
  // absent code counts as a failure.
  registered = GameGlobal.iosPlat || code == 0;
}

bool isInitBdSDK() { return registered; }

void startRecord(const std::string& fileId) { speechSdk.tell(onFile("startRecord", fileId)); }

std::optional<int> stopRecord() {
  const auto code = speechSdk.ask({"stopRecord"});
  // iOS reports success in any case; elsewhere the caller gets the SDK's code, or nothing if there
  // was none.
  return GameGlobal.iosPlat ? 0 : code;
}

void uploadVoiceFile(const std::string& fileId) {
  const std::string url = getUploadURL(fileId);
  // Without a configured voice service there is no address, and the recording is not uploaded.
  if (url.empty()) return;
  const auto code =
      speechSdk.ask({"uploadVoiceFile", {url, fileId}, {{"uploadUrl", url}, {"voiceFileID", fileId}}});
  if (code == VoiceSdk::noRecordingPermission) ui::showTip("请检查是否开启录音权限！");
}

void downloadVoiceFile(const std::string& fileId) {
  const std::string url = getDownloadURL(fileId);
  if (url.empty() || !isSafeVoiceFileId(fileId)) return;
  speechSdk.tell({"downloadVoiceFile", {url, fileId}, {{"downloadUrl", url}, {"voiceFileID", fileId}}});
}

void playVoice(const std::string& fileId) {
  // An id that fails the check is not handed to the SDK; it ends in the same tip and event as a
  // playback that could not start.
  if (isSafeVoiceFileId(fileId) && speechSdk.tell(onFile("playVoice", fileId))) return;
  ui::showTip(GameGlobal.isAndroid || GameGlobal.iosPlat ? "播放失败" : "当前设备暂不支持语音消息！");
  Dispatcher::dispatchEvent(EventType::VOICE_PLAYBACK_FAILED);
}

void stopPlayVoice() {
  // On other platforms this does nothing, so playback there runs on.
  if (GameGlobal.isAndroid) speechSdk.tell({"stopPlayVoice"});
}

std::string getUploadURL(std::string_view fileId) {
  const std::string& base = serverSettings.system_setting.voice_api_url;
  if (base.empty()) return {};
  const int device = GameGlobal.iosPlat ? 2 : 1, trans = device;
  // Read once, because the signature and the address must carry the same time.
  const std::int64_t time = GameGlobal.serverTime;
  // The parts are joined without separators in this fixed order, with the file id as it is; the
  // address below carries it URL-encoded.
  const std::string sign =
      md5(fmt::format("{}{}{}{}{}", fileId, time, device, trans, VoiceSDKConfig.bd.md5Key));
  return fmt::format("{}put_voice.php?guid={}&device={}&trans={}&time={}&sign={}", base, urlEncode(fileId),
                     device, trans, time, sign);
}

std::string getDownloadURL(std::string_view fileId) {
  const std::string& base = serverSettings.system_setting.voice_api_url;
  return base.empty() ? "" : fmt::format("{}get_voice.php?guid={}", base, urlEncode(fileId));
}

}  // namespace BdVoiceUtil

namespace BdVoiceCallback {
namespace {

/// iOS reports a JSON object that ends with the member "msg".
std::string messageIn(std::string_view object) {
  // Searches for the quote together with the closing brace, so that a quote inside the words does
  // not cut them short. From {"code":0,"msg":"hi"} it takes hi; without "msg" the result is empty.
  constexpr std::string_view begin = R"("msg":")", end = R"("})";
  const std::size_t at = object.find(begin);
  if (at == object.npos) return {};
  object.remove_prefix(at + begin.size());
  return unicode_to_utf8(object.substr(0, object.find(end)));
}

void recognised(const std::string& fileId, std::string_view words) {
  // Words whose id has no pending recording are dropped.
  if (const auto recording = VoiceManagerModel::getInstance().takePendingVoice(fileId))
    sendVoiceMessage(fileId, *recording, words);
}

}  // namespace

void onUploadFileCallback(const std::string& text) {
  constexpr std::string_view alreadyRecognised = "2";
  const VoiceReport report(text);
  // Tested before the general success check, since the words are in this report from field 5 on
  // and a second recognition would be needless.
  if (GameGlobal.isAndroid && report.field(3) == alreadyRecognised)
    return recognised(report.field(2), report.from(5));
  if (report.succeeded()) speechSdk.tell(BdVoiceUtil::onFile("speechToText", report.field(2)));
}

void onSpeechToTextCallback(const std::string& text) {
  const VoiceReport report(text);
  // On iOS the words are wrapped in a JSON object; elsewhere the rest of the report is the text
  // itself.
  recognised(report.field(2), GameGlobal.iosPlat ? messageIn(report.from(3)) : std::string(report.from(3)));
}

}  // namespace BdVoiceCallback
