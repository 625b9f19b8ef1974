/*
 * Sends each voice operation to the SDK that the server's settings name, one setting for messages
 * and another for rooms. Playback is shared: `playing` is set when a file is requested and cleared
 * by playbackEnded, which then starts the next waiting voice. Messages that arrive meanwhile wait
 * in AutoPlayVoiceUtil's queue.
 */
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/timer_manager.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/voice/bd_voice_util.h"
#include "gamecore/modules/social/voice/g_voice_util.h"
#include "gamecore/modules/social/voice/voice_sdk.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/colors.h"
#include "gamecore/ui/notices.h"
#include "gamecore/util/strings.h"

namespace JavaVoiceManager {
namespace {

bool playing = false;
int secondPlayRequest = 0;  // its timeout

bool messagesUse(int backEnd) { return VoiceManagerModel::getInstance().chat_voice_type == backEnd; }
bool hasRooms() { return VoiceManagerModel::getInstance().realtime_talk_type == VoiceBackEnd::realtime; }

}  // namespace

// May be called repeatedly, as each playback does: an SDK that is already up is skipped. Both are
// started if rooms use one and messages the other.
void initVoiceSDK() {
  if (!VoiceSDKConfig.has_voice) return;
  if ((messagesUse(VoiceBackEnd::realtime) || hasRooms()) && !GVoiceUtil::isInitGVoice())
    GVoiceUtil::initGVoice(plainNumber(myRole.role_id));
  if (messagesUse(VoiceBackEnd::speechToText) && !BdVoiceUtil::isInitBdSDK())
    BdVoiceUtil::registerBdVoiceManager();
}

bool isInitVoiceSDK() {
  if (messagesUse(VoiceBackEnd::realtime)) return GVoiceUtil::isInitGVoice();
  return messagesUse(VoiceBackEnd::speechToText) && BdVoiceUtil::isInitBdSDK();
}

bool isSupportGVoice() {
  if (GameGlobal.isAndroid || GameGlobal.iosPlat) return true;
  ui::showTip("当前设备暂不支持语音功能！", {.color = ui::color::red});
  return false;
}

std::string getRoomName() { return hasRooms() ? GVoiceUtil::getRoomName() : ""; }
bool isJoinRoom() { return hasRooms() && GVoiceUtil::isJoinRoom(); }
// Compares with the family id written as a plain number, which is how joinFamilyRoom names the
// room. After a change of family the old room no longer matches.
bool isInFamilyRoom() { return isJoinRoom() && getRoomName() == plainNumber(myRole.family_id); }
bool isOpenMic() { return hasRooms() && GVoiceUtil::isOpenMic(); }
bool isOpenSpeaker() { return hasRooms() && GVoiceUtil::isOpenSpeaker(); }

bool startRecording(const std::string& fileId) {
  if (messagesUse(VoiceBackEnd::speechToText)) {
    GVoiceUtil::setToSTTMode();  // it lets go of the microphone
    // A missing permission is the one failure that gives false. When the realtime SDK refuses its
    // mode or fails otherwise, the result is still true.
    BdVoiceUtil::startRecord(fileId);
  } else if (messagesUse(VoiceBackEnd::realtime) && GVoiceUtil::setToSTTMode() == 0 &&
             GVoiceUtil::startRecording() == VoiceSdk::noRecordingPermission) {
    ui::showTip("请检查是否开启录音权限！");
    return false;
  }
  return true;
}

// A call that failed has no code and so does not equal 0; the recording then counts as lost.
bool stopRecording() {
  if (messagesUse(VoiceBackEnd::realtime)) return GVoiceUtil::stopRecording() == 0;
  return messagesUse(VoiceBackEnd::speechToText) && BdVoiceUtil::stopRecord() == 0;
}

void sendRecording(const std::string& fileId, const PendingVoice& recording) {
  // The realtime SDK stays in its mode until it has recognised the text.
  if (messagesUse(VoiceBackEnd::realtime)) return GVoiceUtil::uploadRecordedFile(recording.to);
  // The recipient is stored under the file id before the upload starts, so that it is there when
  // the recognised text arrives.
  VoiceManagerModel::getInstance().addPendingVoice(fileId, recording);
  BdVoiceUtil::uploadVoiceFile(fileId);
  GVoiceUtil::setToRealTime();
}

void dropRecording() { GVoiceUtil::setToRealTime(); }

void playRecordedFile(const std::string& fileId) {
  if (!VoiceSDKConfig.has_voice) return;
  initVoiceSDK();
  const bool realtime = messagesUse(VoiceBackEnd::realtime);
  if (!realtime && !messagesUse(VoiceBackEnd::speechToText)) return;
  playing = true;
  // Stops the file before and cancels its second request, which would otherwise break into the new
  // one.
  stopPlayRecordedFile();
  if (!realtime) return BdVoiceUtil::playVoice(fileId);
  // That SDK may swallow a request that follows a stop at once, so it is asked twice.
  secondPlayRequest = TimerManager::addTimeOut([fileId] { GVoiceUtil::playRecordedFile(fileId); }, 0.3);
  GVoiceUtil::playRecordedFile(fileId);
}

void stopPlayRecordedFile() {
  // Comes before the check, so a waiting second request is cancelled even when voice has been
  // switched off.
  TimerManager::clearTimeOut(secondPlayRequest);
  if (!VoiceSDKConfig.has_voice) return;
  if (messagesUse(VoiceBackEnd::realtime)) GVoiceUtil::stopPlayFile();
  if (messagesUse(VoiceBackEnd::speechToText)) BdVoiceUtil::stopPlayVoice();
}

bool isPlayingVoice() { return playing; }

void playbackEnded() {
  playing = false;
  // Without this, a file that ended or failed before its second request was due would be played
  // again. It must precede the queue, whose next file sets a new timer.
  TimerManager::clearTimeOut(secondPlayRequest);
  AutoPlayVoiceUtil::playVoicesQueue();
}

}  // namespace JavaVoiceManager

namespace AutoPlayVoiceUtil {
namespace {

constexpr std::size_t mostWaitingVoices = 20;
std::deque<std::string> waitingVoices;

}  // namespace

void autoPlayVoice(int channel, const std::string& fileId) {
  if (!ChatModel::getInstance().getChatShowRecord(channel)) return;
  // The queue is for voices that arrive during a playback; with nothing playing, the file starts
  // at once.
  if (!JavaVoiceManager::isPlayingVoice()) return JavaVoiceManager::playRecordedFile(fileId);
  // When 20 are waiting, the oldest is dropped for the newcomer.
  if (waitingVoices.size() >= mostWaitingVoices) waitingVoices.pop_front();
  waitingVoices.push_back(fileId);
}

void playVoicesQueue() {
  if (waitingVoices.empty()) return;
  // Taken out before playing, so the queue already holds just the later voices should that call
  // lead back here.
  const std::string fileId = std::move(waitingVoices.front());
  waitingVoices.pop_front();
  JavaVoiceManager::playRecordedFile(fileId);
}

void clearVoicesQueue() { waitingVoices.clear(); }

}  // namespace AutoPlayVoiceUtil
