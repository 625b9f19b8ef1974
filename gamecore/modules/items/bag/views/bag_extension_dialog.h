// The dialog in which the player chooses how many bag cells to buy.
#pragma once
#include "gamecore/ui/names.h"

void showBagExtensionDialog(Node& owner);
