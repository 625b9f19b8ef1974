// The title screen: the account, the chosen server, and the button that starts the way into the world.
#pragma once
#include "gamecore/modules/start/login/server_choice.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/inputs.h"

class LoginView : public ui::BaseLayer {
 public:
  LoginView();
  void onEnter() override;

  const std::string& getLoginName() const { return loginName_; }
  /// Somebody else than the player fills in the account.
  void exeView(std::string_view account);
  /// The server wants the account to be scanned from the web edition.
  void showQRScanView();

  /// The login button.
  void login();
  /// Logs this account in on the shown server, or says what is in the way.
  void loginAs(const std::string& account);

  /// Asks how the servers are doing now. An open list of servers follows the answer.
  void requestServerList();
  /// An answer of the web service; "error" when it gave none.
  void applyServerListReply(const std::string& reply);

 private:
  void addAccountBox();
  void addServerPanel();
  void addButtons();
  void checkAccount();

  void doSDKLogin();
  void showSdkLogin(bool shown);

  void getServerlists();
  void showServer();

  std::string loginName_;
  ServerChoice servers_;

  Ref<ui::InputBox> account_;
  Ref<Sprite> stateIcon_;
  Ref<Label> stateLabel_, serverName_;
  Ref<> cover_, scan_;
};

/// The picture behind the title screen, with sparks that rise from the valley.
void addLoginBackdrop(Node& to);
