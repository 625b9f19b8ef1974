#include "tests/support/examples.h"

#include "gamecore/modules/items/depot/depot_events.h"
#include "gamecore/proto/depot.h"

namespace {

const Examples examples = {
    {.name = "depot",
     .window = &EventType::OPEN_CLOSE_DEPOT_VIEW,
     .before = [](WholeClient& game) { game.say(m_depot_info_toc{.depot_num = 50}); }},
};

}  // namespace
