// The road from the title screen into the world: it logs the account in on every connection, opens and closes
// the windows on the way, takes over the chosen role's data and starts the world.
#pragma once
#include <optional>
#include <string>
#include <string_view>
#include "gamecore/modules/start/login/login.h"

#include "gamecore/proto/role.h"
#include "gamecore/ui/names.h"

class LoadingView;
class LoginView;

namespace LoginController {

/// Listens for the events and messages of the road. Once, at the start.
void init();

// Empty while the screen is not there.
Ref<LoginView> getLoginView();
Ref<LoadingView> getLoadingView();

/// Maintenance and opening times don't hold up developers.
bool isNeedConsiderStatus();

// --- The account (authentication.cpp) ---
void sendAuthRequest(std::string_view account);
/// The same after a connection was made, unless the server has refused this client for good.
void sendReloginRequest(std::string_view account);
void sendQRCodeReloginRequest();

// --- Roles ---
void sendRoleNameRequest(int sex);
void sendCreateRoleRequest(std::string_view name, int sex, int category);

// --- Into the world (enter_world.cpp) ---
/// The features have started: the role's data can be taken over as soon as it is there.
void setGameInfo();
/// The loading screen is done.
void startGame();

}  // namespace LoginController
