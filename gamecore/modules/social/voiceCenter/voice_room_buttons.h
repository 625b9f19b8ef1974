// The microphone and the speaker of the family's voice room. Outside the room, a press joins it.
#pragma once
#include "gamecore/modules/social/voiceCenter/voice_tip_view.h"
#include "gamecore/ui/ui.h"

class VoiceRoomButtons : public ui::BaseLayer {
 public:
  struct Options {
    Vec2 mic, speaker;  // their places
    VoiceTipStyle micTip, speakerTip;
  };
  explicit VoiceRoomButtons(const Options& options);

 private:
  void pressMic();
  void pressSpeaker();
  /// True in the family's room; else the player sets out for it.
  bool reachFamilyRoom();
  void updateGVoiceIcon();

  Options options_;
  Ref<ui::Button> mic_, speaker_;
  bool rejoinFamilyRoom_ = false;  // another room is being left
};
