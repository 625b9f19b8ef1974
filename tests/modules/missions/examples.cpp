#include "tests/support/examples.h"

#include "gamecore/common/travel_events.h"

namespace {

const Examples examples = {
    {.name = "npcTalk", .window = &EventType::OPEN_NPC_TALK_VIEW, .how = {.npcId = 120001001}},
};

}  // namespace
