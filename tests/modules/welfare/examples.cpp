/*
 * Lists states of the welfare windows by name, each with what brings it about. An entry gives the
 * window to open, its parameters, a step that readies the player or server, or a step that shows
 * the thing by hand. The helpers above the table build such steps from server commands, requests
 * or contact data.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/social/social/menus/role_alter_view.h"
#include "gamecore/modules/welfare/addGroupGifts/add_group_gifts_events.h"
#include "gamecore/modules/welfare/caishen/caishen_events.h"
#include "gamecore/modules/welfare/carnival/carnival_events.h"
#include "gamecore/modules/welfare/chongZhiHuiKui/chong_zhi_hui_kui_events.h"
#include "gamecore/modules/welfare/collectInfo/collect_info_events.h"
#include "gamecore/modules/welfare/onlineReward/online_reward_events.h"
#include "gamecore/modules/welfare/redLuckyMoney/red_lucky_money_events.h"
#include "gamecore/proto/world_redbag.h"
#include "gamecore/ui/owner.h"
#include "practice/rules.h"
#include "tests/modules/welfare/contact_tables.h"

namespace {

using namespace EventType;

// The command is captured by value, since the step runs long after this call has returned. Five
// seconds pass afterwards, so that the client has heard of the change before a window shows it.
Example::Step after(std::string command) {
  return [command](WholeClient& game) { game.server().command(command), game.pass(5); };
}

// Sends its requests to the server directly, so no window has to be open. The two seconds at the
// end leave time for the answers.
void grabAPacket(WholeClient& game) {
  after("packet 800")(game);
  game.onServer().ask(m_world_redbag_send_tos{300});
  game.onServer().ask(m_world_redbag_grab_tos{});
  game.pass(2);
}

void withContacts(WholeClient&) { fillContactTables(); }

// Windows are given by address, which can be taken before the events of other files are
// initialised. One window may serve several entries, told apart by how.type or by the step before.
const Examples examples = {
    {.name = "hall", .window = &OPEN_CLOSE_ONLINEREWARD_VIEW, .before = after("online 35")},
    {.name = "prayerPrivileges",
     .before = [](WholeClient& game) { game.open(OPEN_CLOSE_CAISHEN_VIEW); },
     .show = [](WholeClient& game) { game.press("VIP特权", beside("累计获得金币")); }},
    {.name = "hammerRebate",
     .window = &OPEN_CLOSE_CHONGZHIHUIKUI_VIEW,
     .how = {.type = 1},
     .before = after("recharge 20000")},
    {.name = "suitRebate",
     .window = &OPEN_CLOSE_CHONGZHIHUIKUI_VIEW,
     .how = {.type = 2},
     .before = after("recharge 20000")},
    {.name = "carnival", .window = &OPEN_CLOSE_CARNIVAL_VIEW, .before = after("recharge 3000")},
    {.name = "groups", .window = &OPEN_CLOSE_ADD_GROUP_GIFTS_VIEW, .before = withContacts},
    {.name = "groupPoster", .window = &OPEN_CLOSE_ADD_GROUP_GIFTS_OTHER_VIEW, .before = withContacts},
    {.name = "phone", .window = &OPEN_CLOSE_COLLECTION_INFO_VIEW, .before = withContacts},
    {.name = "packetToGrab", .window = &OPEN_CLOSE_REDLUCKYMONEY_VIEW, .before = after("packet 800")},
    {.name = "packetGrabbed", .window = &OPEN_CLOSE_REDLUCKYMONEY_VIEW, .before = grabAPacket},
    {.name = "packetReward", .window = &OPEN_CLOSE_REDLUCKYMONEY_REWARDDESC_VIEW, .how = {.type = 1}},
    {.name = "playerMenu", .show = [](WholeClient&) { showRoleAlterView(ui::noWindow(), 7, "云中鹤"); }},
};

}  // namespace
