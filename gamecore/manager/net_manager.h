// Keeps the one connection to the game server: opens it for a login, notices every break, and comes back by
// itself until the player is in the world. From then on a request brings it back; the player is asked where
// none comes, and when the return fails.
#pragma once
#include <functional>
#include <string>

namespace NetManager {

/// What the rooms above do for the connection. Each fills in its part when it starts; until then nothing
/// happens there.
struct Ports {
  // From the login: asks the server to let this account in again.
  std::function<void(const std::string& account)> sendReloginRequest = [](auto&) {};
  std::function<void()> sendQRCodeReloginRequest = [] {};

  // The scene, which keeps the connection alive by heartbeats of its own once it is there.
  bool sceneLoaded = false;
  bool worldEntered = false;  // at least once since the title screen
  std::function<void()> resetLastNetPackage = [] {};
  std::function<void()> stopHeartBeat = [] {};
  std::function<void()> showNetLost = [] {};

  // The screen. At most one waiting effect and one dialog are asked for at a time.
  std::function<void(bool shown)> waitingEffect = [](bool) {};
  std::function<void(std::string_view text, bool urgent)> notice = [](auto, bool) {};
  /// A dialog with one button, "重连", which calls reconnectPressed(); "" takes it away.
  std::function<void(const std::string& text)> reconnectPanel = [](auto&) {};
};
extern Ports ports;

extern std::string currentAccount;  // whom every new connection logs in

/// Takes charge of the connection, which is down. Once, at the start.
void init();

/// The player logs in: connects to the chosen server unless that is under way or done.
void loginLinkServerSocket();
/// Connected to the server that is chosen now.
bool isNetAvailable();

void startreconnect();
void showReconnectPanel(const std::string& text);
/// Nothing is left to ask: the player is in the world again, or chooses a role.
void closeReconnectPanel();
void reconnectPressed();
/// The app is in the foreground again: a connection that broke meanwhile is noticed in the next seconds.
void removeReconnectPanelAndConnect();
/// Ends the connection and leaves it so, until the player wants it back.
void stopAutoReconnect();
/// The same, and the player is told why and asked whether to connect again.
void giveUp(const std::string& why);
/// The player goes back to the title screen: ends the connection and whatever the screen shows of it.
void leave();

/// The server owes an answer without which the player gets no further: to a login, a role or a map. When it
/// stays silent, the connection is closed. Before the world the player is then asked, later it is a break.
void awaitAnswer();
bool isAnswerDue();
void answered();
/// The server lets nobody in who logs in so: a connection that ends now is not missed.
void refused();
/// The connection that was lost had led into the world. Else the player connects in vain, and may rather want
/// to go back to the title screen.
bool wasInWorld();
/// A feature wanted to send something and there was no connection: in the world this brings it back.
void requestRefused();

/// While the scene does not do it: sends a heartbeat, at most one a second.
void requestHeartBeat();

}  // namespace NetManager
