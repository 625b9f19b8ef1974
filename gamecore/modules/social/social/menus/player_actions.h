// What can be done with another player, and the small panel of buttons that offers a choice of it.
#pragma once
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/ui/ui.h"

namespace PlayerAction {

using Work = void (*)(const PlayerMenuSubject&);

void lookUp(const PlayerMenuSubject&);
void whisper(const PlayerMenuSubject&);
void trade(const PlayerMenuSubject&);
void inviteToTeam(const PlayerMenuSubject&);

template <int list>
void addTo(const PlayerMenuSubject& other) {
  Dispatcher::dispatchEvent(EventType::REQUEST_ADD_FRIEND, {list, {other.role_id}});
}

template <int list>
void removeFrom(const PlayerMenuSubject& other) {
  Dispatcher::dispatchEvent(EventType::REQUEST_DELETE_FRIEND, {list, other.role_id});
}

}  // namespace PlayerAction

/// The player's name above two columns of buttons. A button, or a touch beside the panel, closes it.
class PlayerActionPanel : public ui::BaseLayer {
 public:
  struct Entry {
    std::string_view label;
    PlayerAction::Work work;  // null: it only closes the panel
  };
  struct Look {
    float baseHeight = 65, rowHeight = 61;
    bool modal = true;  // the touch that closes it reaches nothing else
  };

  PlayerActionPanel(const PlayerMenuSubject& subject, const std::vector<Entry>& entries, Look look);
};
