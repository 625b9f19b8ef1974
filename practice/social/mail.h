// Letters from the system.
#pragma once
#include "practice/rules.h"

namespace practice {

/// Only items can be attached; money and points are given at once.
void sendLetter(Player&, std::string title, std::string text, const Things& attachments = {});

}  // namespace practice
