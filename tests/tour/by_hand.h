#pragma once
#include <istream>

#include "tests/support/whole_client.h"

/// Plays by the commands that it reads, one a line, and prints what each has changed. Every player has a
/// client of his own.
void playByHand(const WholeClient::Start&, int players, std::istream& commands);
