/*
 * Describes example windows of the opening events: which window to open and with what data, the
 * state the game starts in, and a step to run before. Most entries come from one helper, which
 * wraps a single server command in such a step. Entries that need several steps, or none, are
 * written out in full. A window may occur more than once, since the command and the type also
 * shape what it shows.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "practice/rules.h"

namespace {

using namespace EventType;

// The command is captured by value because the step runs later, when the parameter no longer
// exists. The wait gives the client time to hear of the change.
Example::Step after(std::string command) {
  return [command](WholeClient& game) { game.server().command(command), game.pass(5); };
}

// Keeps the address of the window, so it must be an object that outlives the list.
Example tabOf(const char* name, WindowEvent& window, const char* command, int type) {
  return {.name = name,
          .window = &window,
          .how = {.type = type},
          .before = after(command),
          .start = {.veteran = true, .serverDay = 3}};
}

const Examples examples = {
    tabOf("hub", OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, "recharge 3000", 0),
    tabOf("contests", OPEN_CLOSE_OPEN_COMPETITIVE_VIEW, "recharge 3000", 0),
    tabOf("spending", OPEN_CLOSE_OPEN_CONSUME_GIFT_VIEW, "recharge 3000", 0),
    tabOf("olderContest", OPEN_CLOSE_OLDER_COMPETITIVE_VIEW, "recharge 3000", 0),
    tabOf("racesOfGrowth", OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, "version 3", 0),
    tabOf("olderHub", OPEN_CLOSE_OLDER_SERVER_ACT_VIEW, "version 1", 0),
    {.name = "nextRebate",
     .window = &OPEN_CLOSE_RECHARGE_TIPS,
     .before =
         [](WholeClient& game) {
           after("version 1")(game);
           after("recharge 1500")(game);
           // Closed again, so that the step ends with the window shut.
           game.close(OPEN_CLOSE_RECHARGE_TIPS);
         },
     .start = {.serverDay = 3}},
    {.name = "rewardReady",
     .window = &OPEN_CLOSE_OPENSERVER_REWARD_TIPS,
     .before =
         [](WholeClient& game) {
           // Recorded before the command, whose wait then serves both.
           practice::reached(game.onServer(), practice::Deeds::mount, 4);
           after("version 1")(game);
         },
     .start = {.serverDay = 3}},
    tabOf("mountPreview", OPEN_CLOSE_GOODS_EFFECT_TIP, "version 1", 158),
    tabOf("clothesPreview", OPEN_CLOSE_GOODS_EFFECT_TIP, "version 1", 159),
    tabOf("skillPreview", OPEN_CLOSE_GOODS_EFFECT_TIP, "version 1", 160),
    tabOf("earningsWhileAway", OPEN_CLOSE_OFFLINE_REWARD_VIEW, "away 6", 0),
    tabOf("offlineDepot", OPEN_CLOSE_OFFLINE_EXP_VIEW, "away 6", 0),
    {.name = "suit", .window = &OPEN_CLOSE_TAO_ZHUANG_VIEW, .how = {.index = 1}},
    {.name = "raceRanks",
     .window = &OPEN_CLOSE_CUR_RANK_VIEW,
     .how = {.index = 5,
             .data = WindowDataOf<std::vector<p_act_rank>>(
                 {{7, "云中鹤", {96}}, {8, "风清扬", {91}}, {9, "小师妹", {85}}})}},
};

}  // namespace
