// What comes up by itself, without a touch of the player, waits here until the screen is free: no window or
// dialog is open but the chat, no fight goes on that the player must see, and his finger rests. One comes
// after the other.
//
//   ui::openWhenFree(EventType::OPEN_CLOSE_REALM_VIEW);
//   ui::showWhenFree("trial hero", showTrialEndPopup);
//
// What answers the player's own touch, what has a deadline, and what leads out of an instance is shown at
// once instead.
#pragma once
#include <functional>
#include <string>
#include <string_view>

#include "gamecore/manager/dispatcher.h"
#include "gamecore/ui/names.h"

struct PopupPorts {
  /// My player fights by hand, or with another player.
  std::function<bool()> isFighting = [] { return false; };
};
inline PopupPorts popupPorts;

namespace ui {

/// The most urgent first.
enum class Urgency {
  celebration,  // of what the player has just done: waits only for other celebrations
  task,         // goes on by itself after a while: waits for celebrations and guide arrows, but not for long
  question,     // somebody waits for the answer
  news,
  offer,
};

struct PopupOptions {
  std::function<bool()> applies = {};  // asked when its turn has come; false: it is dropped
  Urgency urgency = Urgency::news;
};

/// `show` may return the node that it shows. A newer popup takes the place of one that waits under its name,
/// or whose node is still there. All ends with the login.
void showWhenFree(std::string name, std::function<Ref<>()> show, PopupOptions options = {});
template <class Show>
requires std::is_void_v<std::invoke_result_t<Show&>>
void showWhenFree(std::string name, Show show, PopupOptions options = {}) {
  showWhenFree(
      std::move(name), [show = std::move(show)]() mutable { return show(), Ref<>(); }, std::move(options));
}
/// Neither waits nor stays.
void endPopup(std::string_view name);

/// Raises the event of a window; at once while the window is open. Whoever opens or closes it meanwhile ends
/// the waiting.
void openWhenFree(WindowEvent& event, const OpenClose& how = {}, PopupOptions options = {});
template <class Data>
void openWhenFree(WindowEventOf<Data>& event, const std::type_identity_t<OpenCloseOf<Data>>& how,
                  PopupOptions options = {}) {
  openWhenFree(static_cast<WindowEvent&>(event), how.untyped(), std::move(options));
}

/// A second base of whatever celebrates. The next celebration waits until it has gone; a task that has waited
/// for ten seconds ends it.
struct Celebration {};

/// No window, dialog or earlier popup is there but the one that `asks`, and no fight wants to be seen.
bool isScreenFree(const Node* asks = nullptr);

}  // namespace ui
