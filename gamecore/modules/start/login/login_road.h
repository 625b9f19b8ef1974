// What the login road remembers from one answer of the server to the next, and small things that its screens
// share. For the files of this folder.
#pragma once
#include <optional>
#include <string>

#include "gamecore/manager/net_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/proto/qr_code.h"
#include "gamecore/proto/role.h"
#include "gamecore/ui/inputs.h"
#include "gamecore/ui/names.h"

struct LoginRoad {
  std::string lastAuthAccount;
  std::optional<std::string> refusedForGood;  // why the server does not want this client any more
  int refusals = 0;                           // of logins that came back by themselves, in a row
  bool disconnectSeen = false;                // the player has been thrown off the network
  bool newRoleCreated = false;
  p_birth_info birth;  // how the server wants the creation of a role to look

  std::optional<m_role_chose_toc> pendingRoleInfo;  // waits for the features to start
  bool codeLoaded = false;                          // they have
  bool gameStarted = false;                         // the loading screen has done its work
  bool roleKnown = false;                           // the role and its bag are taken over
};
inline LoginRoad loginRoad;

/// Sends what the player gets no further without: a login, or the choice of a role.
template <class Request>
void askToLetIn(const Request& request) {
  if (ProtoManager::send(request, true)) NetManager::awaitAnswer();
}

/// The role that was chosen since the title screen, or 1.
double chosenRole();

/// The answer to the account of a scanned code. When it is let in, m_role_auth_toc follows.
void takeScannedAccount(const m_qr_code_auth_toc& reply);

/// The answer to the choice of a role. It may come before or after the loading screen is done.
void takeRoleInfo(const m_role_chose_toc& reply);

/// Asks whether the client has to be installed anew, and offers it.
void checkForcedUpgrade();

/// The server tells of something that is wrong with the whole login.
void onSystemError(int error_no, const std::string& error_info);

void loginNotice(std::string_view text);
/// The player has to type something first. Why the box is empty may just have been said.
void askToType(ui::InputBox& box, std::string_view notice);

void accountRefused(int code, const std::string& reason);
/// The server refuses the account or the role. A notice is enough where the player `mayTryAgain` on the
/// screen that is open; else the connection is given up, and the dialog leads on.
void loginRefused(const std::string& reason, bool mayTryAgain);
/// The server has refused this client for good, or again and again: connecting leads nowhere.
bool onlyTitleLeadsOn();

/// The player is choosing or creating a role.
bool isChoosingRole();

/// The back key of a phone asks whether to leave the game.
void leaveOnBackKey(Node& screen);
