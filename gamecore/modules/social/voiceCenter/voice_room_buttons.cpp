/*
 * Switches the microphone and speaker of the family's voice room. A press goes through
 * reachFamilyRoom() first: inside the room the device is toggled at once, elsewhere the press only
 * starts the way there and a further press is needed to switch the device. The icons are not set
 * by the press but redrawn from JavaVoiceManager's state when a room or icon event arrives, so
 * they show what the SDK reports.
 */
#include "gamecore/modules/social/voiceCenter/voice_room_buttons.h"

#include "gamecore/modules/social/voice/g_voice_util.h"
#include "gamecore/modules/social/voice/voice_events.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"

namespace {

// `isOpen` is the state before the press: it selects the opposite action, and the tip names the
// state that results.
void toggleVoiceDevice(bool isOpen, bool (*open)(), bool (*close)(), std::string_view name,
                       VoiceTipStyle style) {
  // A failed call shows no tip, but the event below is sent either way so that the icons are read
  // afresh.
  if (isOpen ? close() : open())
    showVoiceTip(style, fmt::format("{}\n{}", name, isOpen ? "已关闭" : "已开启"),
                 isOpen ? ui::color::red : ui::color::green);
  Dispatcher::dispatchEvent(EventType::ON_REAL_TIME_VOICE_ICON_CHANGE);
}

}  // namespace

VoiceRoomButtons::VoiceRoomButtons(const Options& options) : options_(options) {
  mic_ = ui::addChild(*this, ui::newCustomButton({"#chat/close_mic.png"}), at(options.mic));
  mic_->onClick([this] { pressMic(); });
  speaker_ = ui::addChild(*this, ui::newCustomButton({"#chat/close_speaker.png"}), at(options.speaker));
  speaker_->onClick([this] { pressSpeaker(); });

  listen(EventType::ON_JOIN_ROOM_EVENT, [this] { updateGVoiceIcon(); });
  listen(EventType::ON_REAL_TIME_VOICE_ICON_CHANGE, [this] { updateGVoiceIcon(); });
  listen(EventType::ON_QUIT_ROOM_EVENT, [this] {
    updateGVoiceIcon();
    // The flag is cleared as it is read, so a later quit for another reason does not pull the
    // player back in.
    if (std::exchange(rejoinFamilyRoom_, false)) GVoiceUtil::joinFamilyRoom();
  });
  updateGVoiceIcon();
}

void VoiceRoomButtons::pressMic() {
  if (!JavaVoiceManager::isSupportGVoice()) return;
  // An open microphone can be closed even after the right to talk was withdrawn.
  if (!VoiceManagerModel::getInstance().is_realtime_talk && !JavaVoiceManager::isOpenMic())
    return showVoiceTip(options_.micTip, "没有权限开启实时\n语音,请联系会长", ui::color::red);
  if (reachFamilyRoom())
    toggleVoiceDevice(JavaVoiceManager::isOpenMic(), GVoiceUtil::openMic, GVoiceUtil::closeMic,
                      "实时语音聊天", options_.micTip);
}

void VoiceRoomButtons::pressSpeaker() {
  if (JavaVoiceManager::isSupportGVoice() && reachFamilyRoom())
    toggleVoiceDevice(JavaVoiceManager::isOpenSpeaker(), GVoiceUtil::openSpeaker, GVoiceUtil::closeSpeaker,
                      "实时语音监听", options_.speakerTip);
}

bool VoiceRoomButtons::reachFamilyRoom() {
  if (JavaVoiceManager::isInFamilyRoom()) return true;
  JavaVoiceManager::initVoiceSDK();  // the player may have joined the family since the login
  // Joining has to wait until the other room is left. The flag takes quitRoom()'s result, so
  // ON_QUIT_ROOM_EVENT leads to the family's room only if the quitting was accepted.
  if (JavaVoiceManager::isJoinRoom())
    rejoinFamilyRoom_ = GVoiceUtil::quitRoom(JavaVoiceManager::getRoomName());
  else
    GVoiceUtil::joinFamilyRoom();
  // False even when a join has just been started, because its success is reported later by
  // ON_JOIN_ROOM_EVENT.
  return false;
}

void VoiceRoomButtons::updateGVoiceIcon() {
  // Outside the family's room both icons show closed, even if a device is open in another room.
  const bool there = JavaVoiceManager::isInFamilyRoom();
  mic_->changeBtnImg({there && JavaVoiceManager::isOpenMic() ? "#chat/open_mic.png" : "#chat/close_mic.png"});
  speaker_->changeBtnImg(
      {there && JavaVoiceManager::isOpenSpeaker() ? "#chat/open_speaker.png" : "#chat/close_speaker.png"});
}
