// A small menu for another player, who can be looked up or befriended. Rankings use it too.
#pragma once
#include "gamecore/ui/names.h"
#include "gamecore/ui/text.h"

/// It closes after a choice, on a touch beside it, and with its owner.
void showRoleAlterView(Node& owner, double role_id, const Text& role_name);
