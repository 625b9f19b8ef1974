/*
 * Records one voice message for as long as the view is on the screen. begin() silences the game
 * and prepares the SDK, and record() sets began_ and starts the recording. Release, a touch beside
 * the picture and the time limit all end in removal, so onExit() is the one place where the
 * message is sent or dropped. began_ also goes into fileId() and must therefore stay unchanged
 * from start to sending.
 */
#include "gamecore/modules/social/voiceCenter/voice_status_view.h"

#include "gamecore/manager/game_global.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/social/voiceCenter/java_voice_manager.h"
#include "gamecore/stores/my_role.h"

VoiceStatusView::VoiceStatusView(const VoiceRecipient& to) : Node({260, 200}), to_(to) {
  setAnchorPoint({0.5f, 0.5f});
  ui::addBackground(*this, "ui/voice_bg.png");
}

void VoiceStatusView::begin() {
  GameMusicManager::pauseSound();
  // The state is asked before initVoiceSDK() is called, as it decides whether Android needs the
  // pause of 1.5 seconds.
  if (!GameGlobal.isAndroid || JavaVoiceManager::isInitVoiceSDK()) {
    JavaVoiceManager::initVoiceSDK();
    return record();
  }
  JavaVoiceManager::initVoiceSDK();
  const auto waiting = ui::addChildEx(
      *this, ui::newLabel("正在初始化\n请稍后!", {.size = 24, .align = Align::center}), {0.5f, 0.5f});
  // If the view closes during this wait, began_ is still empty and onExit() only brings the sound
  // back.
  after(1.5f, [this, waiting] {
    waiting->removeFromParent();
    record();
  });
}

void VoiceStatusView::record() {
  constexpr int longestRecording = 60;
  addPulse();
  state_ = form_.add("state", ui::newSpr());
  hint_ = form_.add("hint", ui::newLabel("", {.size = 18}));
  onTouch({.began = [this](const Touch& touch) {
    if (!state_->containsWorldPoint(touch.location)) removeFromParent();
    return true;
  }});

  // Has to be set before fileId() and changeSpeakingState(), which both depend on it.
  began_ = GameGlobal.serverTime;
  if (!JavaVoiceManager::startRecording(fileId())) return removeFromParent();
  changeSpeakingState(true);
  // Checked once a second: 60 seconds still pass, 61 end the recording, which is sent if speaking_
  // is true.
  every(1, [this] {
    if (GameGlobal.serverTime - *began_ > longestRecording) removeFromParent();
  });
}

void VoiceStatusView::addPulse() {
  const auto ring = form_.add("state", ui::newSpr("ui/voice_anima.png"));
  ring->every(0.14f,
              [ring, step = 0]() mutable { ring->setScale(0.76f + 0.07f * static_cast<float>(step++ % 5)); });
}

void VoiceStatusView::changeSpeakingState(bool speaking) {
  // Before record() there is no picture or hint to change, so the call is ignored and speaking_
  // stays false. Repeated calls with the same value stop here too.
  if (!began_ || std::exchange(speaking_, speaking) == speaking) return;
  state_->setImage(speaking ? "ui/voiceStart.png" : "ui/voiceCancel.png");
  hint_->setString(speaking ? "松开发送，滑开取消" : "松开取消发送");
  hint_->setColor(speaking ? ui::color::def : ui::color::red);
}

void VoiceStatusView::onExit() {
  // A recording counts as whole only if it was started and stopRecording() succeeded. A cancelled
  // one is dropped without a tip; the failure tip is for a player who meant to send.
  const bool whole = began_ && JavaVoiceManager::stopRecording();
  GameMusicManager::resumeSound();
  if (speaking_ && whole) return send();
  if (began_) JavaVoiceManager::dropRecording();
  if (speaking_) ui::showTip("录音失败", {.color = ui::color::red});
}

void VoiceStatusView::send() const {
  const int seconds = static_cast<int>(GameGlobal.serverTime - *began_);
  // Whole seconds of server time: begun at 100, a release at 101 is too short and one at 102 is
  // sent. Refusals fall through to dropRecording(); a private message without a recipient does so
  // silently.
  if (seconds <= 1)
    ui::showTip("说话时间太短！");
  else if (to_.channel == CHAT_CHANNEL::FAMILY && myRole.family_id == 0)
    ui::showTip("当前没有加入帮会！", {.color = ui::color::red});
  else if (to_.channel != CHAT_CHANNEL::PRIVATE || to_.role_id != 0)
    return JavaVoiceManager::sendRecording(fileId(), {to_, seconds});
  JavaVoiceManager::dropRecording();
}

// The role's number and the start time: role 12 starting at 1700 gives "v121700".
std::string VoiceStatusView::fileId() const { return fmt::format("v{:.0f}{}", myRole.role_id, *began_); }
