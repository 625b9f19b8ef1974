// What the login road remembers from one answer of the server to the next, and small things that its screens
// share. For the files of this folder.
#pragma once
#include <optional>
#include <string>

#include "gamecore/proto/role.h"
#include "gamecore/ui/names.h"

struct LoginRoad {
  std::string lastAuthAccount;
  bool reloginBlocked = false;  // the server does not want this client any more
  bool disconnectSeen = false;  // the player has been thrown off the network
  bool newRoleCreated = false;
  p_birth_info birth;  // how the server wants the creation of a role to look

  std::optional<m_role_chose_toc> pendingRoleInfo;  // waits for the features to start
  bool codeLoaded = false;                          // they have
  bool gameStarted = false;                         // the loading screen has done its work
  bool roleKnown = false;                           // the role and its bag are taken over
};
inline LoginRoad loginRoad;

/// The role that was chosen since the title screen, or 1.
double chosenRole();

/// The answer to the choice of a role. It may come before or after the loading screen is done.
void takeRoleInfo(const m_role_chose_toc& reply);

/// Asks whether the client has to be installed anew, and offers it.
void checkForcedUpgrade();

/// The server tells of something that is wrong with the whole login.
void onSystemError(int error_no, const std::string& error_info);

void loginNotice(std::string_view text);

/// The back key of a phone asks whether to leave the game.
void leaveOnBackKey(Node& screen);
