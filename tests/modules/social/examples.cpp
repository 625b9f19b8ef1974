#include "tests/support/examples.h"

#include "gamecore/common/summons.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/social/social/social_events.h"

namespace {

const Examples examples = {
    {.name = "playerActions",
     .window = &EventType::OPEN_CLOSE_MY_TEAM_TIPS,
     .how = {.data = WindowDataOf<PlayerMenuSubject>({"慕容晴", 7})}},
    {.name = "summon",
     .window = &EventType::OPEN_CLOSE_ZHAOHUAN_COLL_VIEW,
     .show =
         [](WholeClient& game) {
           game.say(m_role2_call_toc{.type = 1,
                                     .map_id = GameGlobal.map.mapId,
                                     .timeout = static_cast<std::int32_t>(GameGlobal.serverTime + 90),
                                     .src_role_name = "慕容晴"});
         }},
};

}  // namespace
