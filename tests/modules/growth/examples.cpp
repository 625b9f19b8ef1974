/*
 * Defines a table of named examples, each a state of a growth window or overlay that can be
 * brought up in a running client. An entry gives the window to open or a step that shows it, and
 * where needed a preparing step, a starting player and a step that hides it again. The preparing
 * steps send requests or commands to the practice server and then let time pass, so that notices
 * of gained power no longer cover what is shown.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/lianHun/lian_hun_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/proto/talent_skill.h"
#include "gamecore/proto/zhanshen.h"
#include "practice/rules.h"

namespace {

using namespace EventType;

constexpr double kNoticesFade = 6;  // seconds for which gained power lies over a window

// The rise is captured by value because the step runs long after this call has returned.
Example::Step celebrating(LadderLevelUp rise) {
  return [rise](WholeClient& game) {
    Dispatcher::dispatchEvent(OPEN_ACTIVITY_VIEW_UP_LEVEL, rise), game.pass(1);
  };
}

void touchTheScreen(WholeClient& game) { game.touch({100, 100}); }

void openWingsWithATalent(WholeClient& game) {
  // The requests go straight to the server without a window. They concern talent 1001 alone, the
  // one that the examples "talent" and "lockedTalent" both start from.
  for (int press = 0; press < 4; ++press) game.onServer().ask(m_talent_skill_promote_tos{0, 1001});
  game.pass(kNoticesFade);
  game.open(OPEN_CLOSE_GUANGYI_VIEW);
}

void refineToTheThirdSoul(WholeClient& game) { game.server().command("soul 16"), game.pass(kNoticesFade); }

void openTheSoul(WholeClient& game) {
  refineToTheThirdSoul(game);
  game.open(OPEN_CLOSE_LIAN_HUN_VIEW);
}

// The order matters: the war god 100005 is activated before it is raised and summoned. The silver
// is handed out ahead of all requests.
void summonAWarGod(WholeClient& game) {
  practice::Player& player = game.onServer();
  practice::give(player, {practice::boundSilver(50'000'000)});
  player.ask(m_zhanshen_active_tos{1, 100001});
  player.ask(m_zhanshen_active_tos{2, 100005});
  for (int level = 0; level < 2; ++level) player.ask(m_zhanshen_uplevel_tos{100005});
  player.ask(m_zhanshen_summon_tos{1, 100005});
  game.pass(4);
}

// Entries without a window open it in their preparing step, since their show step presses
// something inside it. Overlays need no window, as the dispatched event brings them up.
const Examples examples = {
    {.name = "wingOverlay", .show = celebrating({LadderLevelUp::wing, 6}), .hide = touchTheScreen},
    {.name = "mountOverlay", .show = celebrating({LadderLevelUp::mount, 4}), .hide = touchTheScreen},
    {.name = "fireOverlay", .show = celebrating({LadderLevelUp::xfire, 3}), .hide = touchTheScreen},
    {.name = "talent",
     .before = openWingsWithATalent,
     .show = [](WholeClient& game) { game.press(byPicture("icon/skill/10.png")); }},
    {.name = "lockedTalent",
     .before = openWingsWithATalent,
     .show = [](WholeClient& game) { game.press(byPicture("icon/skill/11.png")); }},
    {.name = "wingGift",
     .before =
         [](WholeClient& game) { game.server().command("wing 1 4"), game.open(OPEN_CLOSE_GUANGYI_VIEW); },
     .show = [](WholeClient& game) { game.press("开始进阶"); },
     .start = {.level = 70, .serverDay = 2}},
    {.name = "strangeFire", .window = &OPEN_CLOSE_XFIRE_VIEW},
    {.name = "soul", .window = &OPEN_CLOSE_LIAN_HUN_VIEW, .before = refineToTheThirdSoul},
    {.name = "soulExchange",
     .before = openTheSoul,
     .show = [](WholeClient& game) { game.press("获得魂力"); }},
    {.name = "soulLayer",
     .before = openTheSoul,
     .show = [](WholeClient& game) { game.press(byKey("layer2")); }},
    {.name = "warGodOffer", .window = &OPEN_CLOSE_ZHANSHEN_VIEW, .start = {.level = 60, .serverDay = 2}},
    {.name = "warGodOnDuty",
     .window = &OPEN_CLOSE_ZHANSHEN_VIEW,
     .how = {.type = 100005},
     .before = summonAWarGod,
     .start = {.veteran = true, .items = {{11060001}}}},
    {.name = "warGodLevels",
     .before =
         [](WholeClient& game) {
           // The window is opened here and not through the entry's window field, so that the show
           // step finds the button for raising the level.
           summonAWarGod(game), game.open(OPEN_CLOSE_ZHANSHEN_VIEW, {.type = 100005});
         },
     .show = [](WholeClient& game) { game.press("升 级"); }},
};

}  // namespace
