// The pages of the boss hall.
#pragma once
#include "engine/node.h"

engine::Own<engine::Node> newCanFightBossView();  // the field bosses that are alive
engine::Own<engine::Node> newAllBossView();       // all field bosses, to read about
engine::Own<engine::Node> newPersonBossView();
engine::Own<engine::Node> newVaryBossView();  // mutants
engine::Own<engine::Node> newMiJingBossView(int type);
engine::Own<engine::Node> newAncientBossView();
engine::Own<engine::Node> newMoYuBossView();  // shared by the server
