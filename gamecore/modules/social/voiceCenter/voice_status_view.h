// The overlay that stands while a talk button is held. It records, and when it is removed it sends the
// recording or drops it.
#pragma once
#include "gamecore/modules/social/voiceCenter/voice_manager_model.h"
#include "gamecore/ui/ui.h"

class VoiceStatusView : public Node {
 public:
  explicit VoiceStatusView(const VoiceRecipient& to);

  /// Once it is on the screen. It removes itself if it may not record.
  void begin();
  void changeSpeakingState(bool speaking);
  void onExit() override;

 private:
  void record();
  void addPulse();
  void send() const;
  std::string fileId() const;

  ui::Form form_{*this, "VoiceStatusView"};
  VoiceRecipient to_;
  Ref<Sprite> state_;
  Ref<Label> hint_;
  std::optional<std::int64_t> began_;  // server time; empty while the SDK is starting
  bool speaking_ = false;
};
