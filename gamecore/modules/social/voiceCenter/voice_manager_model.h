// Which SDK the server has chosen for what, the player's right to talk in the family's room, and the
// recordings that are on their way to becoming lines of chat.
#pragma once
#include <algorithm>
#include <deque>
#include <optional>

#include "gamecore/manager/base_model.h"
#include "gamecore/modules/social/chat_channels.h"

/// As the server numbers them; any other number means none.
namespace VoiceBackEnd {
enum : int { realtime = 1, speechToText = 2 };
}

struct VoiceRecipient {
  int channel = CHAT_CHANNEL::WORLD;
  double role_id = 0;  // on the private channel
  friend bool operator==(const VoiceRecipient&, const VoiceRecipient&) = default;
};

/// A recording keeps its recipient, since the player may have made another one before its text is known.
struct PendingVoice {
  VoiceRecipient to;
  int seconds = 0;
};

class VoiceManagerModel : public BaseModel<VoiceManagerModel> {
 public:
  static constexpr std::size_t mostPending = 16;

  int chat_voice_type = VoiceBackEnd::speechToText;
  int realtime_talk_type = VoiceBackEnd::realtime;
  bool is_realtime_talk = false;  // granted by the family's leader; without it the player only listens

  void addPendingVoice(const std::string& fileId, const PendingVoice& recording) {
    if (pending_.size() >= mostPending) pending_.pop_front();
    pending_.emplace_back(fileId, recording);
  }

  /// Nothing for a file that this role has not recorded.
  std::optional<PendingVoice> takePendingVoice(const std::string& fileId) {
    const auto found = std::ranges::find(pending_, fileId, &Entry::first);
    if (found == pending_.end()) return {};
    const PendingVoice recording = found->second;
    pending_.erase(found);
    return recording;
  }

  /// The server's choice outlasts a change of role.
  void clearModel() {
    is_realtime_talk = false;
    pending_.clear();
  }

 private:
  using Entry = std::pair<std::string, PendingVoice>;
  std::deque<Entry> pending_;
};
