/*
 * Ties the press-and-hold talk button, the server's voice settings and the phone's reports to the
 * voice wrappers. The feature's init() subscribes to them; afterwards button events drive a single
 * overlay, which openView() creates, changeSpeakingState() steers and closeView() removes. The
 * overlay settles the recording when it is removed, so closing it is also what sends a message.
 * The settings are stored in VoiceManagerModel, where routed reports look up the SDK they belong
 * to.
 */
#include "gamecore/modules/social/voiceCenter/voice_center.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/voice_sdk_config.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/social/voice/bd_voice_util.h"
#include "gamecore/modules/social/voice/g_voice_util.h"
#include "gamecore/modules/social/voice/voice_events.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/modules/social/voiceCenter/voice_status_view.h"
#include "gamecore/platform/phone_reports.h"
#include "gamecore/proto/chat.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace VoiceCenterController {
namespace {

// Shared by the free functions below: openView() refuses a second overlay while it is set, and
// playbackEnded() then leaves the audio mode alone.
Ref<VoiceStatusView> overlay;

void takeSettings(const m_chat_auth_toc& settings) {
  VoiceManagerModel& voice = VoiceManagerModel::getInstance();
  VoiceSDKConfig.has_voice = settings.is_open;
  voice.chat_voice_type = settings.chat_voice_type;
  voice.realtime_talk_type = settings.realtime_talk_type;
  // For everybody else the SDKs start when they are first used.
  if (myRole.family_id != 0) JavaVoiceManager::initVoiceSDK();
}

/// The room and the right to talk in it are for the family's members.
void followFamily() {
  // Leaving takes the right to talk away, but joining a family does not give it.
  if (myRole.family_id == 0) VoiceManagerModel::getInstance().is_realtime_talk = false;
  // Quits only if some room is joined and it is not the family's, so a player who is already in
  // the right room is not interrupted.
  if (JavaVoiceManager::isJoinRoom() && !JavaVoiceManager::isInFamilyRoom())
    GVoiceUtil::quitRoom(JavaVoiceManager::getRoomName());
}

// Only the channel is known here, so role_id stays 0. A step other than pressed or released counts
// as movement: speaking is true while the finger is inside and false otherwise, which turns the
// pending release into a cancel.
void followTalkButton(PushToTalk finger) {
  if (finger.step == PushToTalk::pressed) return openView(false, {finger.channel});
  if (finger.step == PushToTalk::released) return closeView();
  changeSpeakingState(finger.step == PushToTalk::inside);
}

/// On iOS a message plays in the mode of recordings, in which the family's room is silent.
void playbackEnded() {
  // While the overlay is up a recording may be running, and a change of mode would disturb it.
  if (GameGlobal.iosPlat && JavaVoiceManager::isJoinRoom() && !overlay) GVoiceUtil::setToRealTime();
  JavaVoiceManager::playbackEnded();
}

class VoiceCenter : public Feature {
 public:
  void init() override {
    using Model = VoiceManagerModel;
    if (Dormant::awake) VoiceSDKConfig.isNeedAutoPlayVoice = true;
    on<m_chat_auth_toc>(takeSettings);
    listen(EventType::ROLE_FAMILY_ID_CHANGED, followFamily);
    listen(EventType::MAINUI_PUSH_TO_TALK, followTalkButton);
    listen(EventType::VOICE_PLAYBACK_FAILED, playbackEnded);
    hold(storesRenewed().listen(AutoPlayVoiceUtil::clearVoicesQueue));

    // Room reports follow realtime_talk_type, file and text reports follow chat_voice_type, so
    // both SDKs can be in use at once. With the model's defaults, onJoinRoomCallback reads 1 and
    // goes to GVoiceUtil, while onUploadFileCallback reads 2 and goes to BdVoiceCallback.
    route("onJoinRoomCallback", &Model::realtime_talk_type, GVoiceUtil::onJoinRoomCallback);
    route("onQuitRoomCallback", &Model::realtime_talk_type, GVoiceUtil::onQuitRoomCallback);
    // Has no handler for the speech-to-text SDK; with chat_voice_type 2 the report is dropped.
    route("onDownloadFileCallback", &Model::chat_voice_type, GVoiceUtil::onDownloadFileCallback);
    route("onUploadFileCallback", &Model::chat_voice_type, GVoiceUtil::onUploadFileCallback,
          BdVoiceCallback::onUploadFileCallback);
    route("onSpeechToTextCallback", &Model::chat_voice_type, GVoiceUtil::onSpeechToTextCallback,
          BdVoiceCallback::onSpeechToTextCallback);
    // Not routed, because the end of playback is handled alike for either SDK.
    hold(PhoneReports::add("VoiceCenterCallback.onPlayRecordedFinshCallback", [](const std::string&) {
      GameMusicManager::resumeSound();
      playbackEnded();
    }));
  }

 private:
  using Callback = void (*)(const std::string&);

  /// Hands a report of the phone to the wrapper of the SDK that the server has chosen.
  void route(const std::string& report, int VoiceManagerModel::*choice, Callback realtime,
             Callback speechToText = nullptr) {
    // The choice is read when a report arrives, not when it is registered, so new settings from
    // the server apply without registering again.
    hold(PhoneReports::add("VoiceCenterCallback." + report, [=](const std::string& text) {
      const int backEnd = VoiceManagerModel::getInstance().*choice;
      if (backEnd == VoiceBackEnd::realtime) realtime(text);
      if (backEnd == VoiceBackEnd::speechToText && speechToText) speechToText(text);
    }));
  }
};

const FeatureOf<VoiceCenter> voiceCenterFeature{"voiceCenter"};

}  // namespace

void openView(bool shifted, const VoiceRecipient& to) {
  if (!JavaVoiceManager::isSupportGVoice()) return;
  if (!VoiceSDKConfig.has_voice) return ui::showTip("暂未开启！");
  if (overlay) return;
  // The limit itself is enough: with a limit of 30, level 29 gets the tip and level 30 may record.
  if (const int level = GameUtil::getChatLimitLevelByChannel(to.channel); myRole.level < level)
    return ui::showTip(fmt::format("达到{}级后才能发消息！", level));
  overlay = ui::addChildEx(LayerManager::uiLayer, make<VoiceStatusView>(to), {0.5f, 0.5f},
                           {shifted ? 200.0f : 0.0f, -40}, At().z(1000));
  // Must follow the adding, since begin() may take the view off the screen again.
  overlay->begin();
}

void changeSpeakingState(bool speaking) {
  if (overlay) overlay->changeSpeakingState(speaking);
}

// The removal runs VoiceStatusView::onExit(), which sends or drops the recording.
void closeView() { ui::removeSelf(overlay); }

}  // namespace VoiceCenterController
