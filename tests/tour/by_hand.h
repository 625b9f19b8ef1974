#pragma once
#include <istream>

#include "tests/support/whole_client.h"

/// Plays a character by the commands that it reads, one a line, and prints what each has changed.
void playByHand(const WholeClient::Start&, std::istream& commands);
