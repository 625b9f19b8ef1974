// What the title screen offers to developers: other channels, another token, the accounts used on this
// device. Only developer builds have it.
#pragma once
#include "gamecore/modules/start/login/server_list.h"

class LoginView;

void addDeveloperTools(LoginView& titleScreen);

/// The ten accounts used last on this device, the latest last.
std::vector<std::string> rememberedAccounts();
void rememberAccount(const std::string& account);

/// Stands in while the web service has sent no list.
ServerList developerServerList();
