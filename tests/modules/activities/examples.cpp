#include "tests/support/examples.h"

#include "gamecore/config/open_server_config.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/activity/activity_events.h"
#include "gamecore/modules/activities/commonTimingActivity/common_timing_activity_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_events.h"
#include "gamecore/modules/activities/promotionActivities/promotion_activities_events.h"
#include "practice/rules.h"

namespace {

using namespace EventType;

const WholeClient::Start kNewServer = {.veteran = true, .serverDay = 3};

Example::Step after(std::vector<std::string> commands) {
  return [commands](WholeClient& game) {
    for (const std::string& command : commands) game.server().command(command), game.pass(3);
  };
}

Example::Step pressing(std::string text) {
  return [text](WholeClient& game) { game.press(text); };
}

void withOffers(WholeClient& game) {
  gameconfig::reloadOpenServerConfig(1, "default");
  const auto& bosses = gameconfig::openServerConfig().new_server_first_kill_boss2;
  practice::did(game.server().companion(), practice::Deeds::killed, 1, bosses[0]->bossID);
  practice::did(game.onServer(), practice::Deeds::killed, 1, bosses[1]->bossID);
  after({"recharge 3000"})(game);
}

void openOffers(WholeClient& game) { withOffers(game), game.open(OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW); }

const Examples examples = {
    {.name = "hall", .window = &OPEN_CLOSE_ACTIVITY_VIEW, .before = after({"start 27", "announce 33 300"})},
    {.name = "npcDialog",
     .window = &OPEN_CLOSE_TIMING_ACTIVITY_NPC_DIALOG_VIEW,
     .how = {.npcId = 10000294, .data = WindowDataOf<TimingActivityDialog>({27})}},
    {.name = "offers",
     .window = &OPEN_CLOSE_PROMOTION_ACTIVITY_VIEW,
     .before = withOffers,
     .start = kNewServer},
    {.name = "offerDayTip",
     .before = openOffers,
     .show = [](WholeClient& game) { game.press(byPicture("#newServerTeHui/3.png"), beside("第7天")); },
     .start = kNewServer},
    {.name = "offerFund", .before = openOffers, .show = pressing("开服基金"), .start = kNewServer},
    {.name = "offerFirstKills", .before = openOffers, .show = pressing("boss首杀"), .start = kNewServer},
    {.name = "refining",
     .window = &OPEN_CLOSE_EXPLIANZHI_VIEW,
     .start = {.level = 80, .gold = 500, .dormant = true}},
};

}  // namespace
