/*
 * Lists the forge windows to be shown as examples, each with the state it needs. An entry either
 * names a window or has a show step that opens it or presses something in it. A before step
 * prepares the bag, the skills or an open window, and start sets the character. Steps are only
 * built here; they run later, when they are given a game.
 */
#include "tests/support/examples.h"

#include "gamecore/common/common_events.h"
#include "gamecore/modules/forge/compose/compose_events.h"
#include "gamecore/modules/forge/fuwen/fuwen_events.h"
#include "gamecore/modules/forge/heJiTimingAct/he_ji_timing_act_events.h"
#include "gamecore/modules/forge/shenzhuang/shenzhuang_events.h"
#include "gamecore/modules/forge/suit/suit_events.h"
#include "practice/server.h"
#include "tests/support/steps.h"

namespace {

using namespace EventType;

// Makes a step that sends the lines to the practice server in order and then lets time pass. The
// step runs after this function has returned, so it keeps its own copy of the lines. With an empty
// list it is just the wait.
Example::Step commanding(std::vector<std::string> lines) {
  return [lines](WholeClient& game) {
    for (const std::string& line : lines) game.server().command(line);
    game.pass(10);  // a new skill is announced first
  };
}
// Has to stay above the table: objects of one source file are initialised in the order they are
// written, and the suit entries copy this one.
const WholeClient::Start awake = {.veteran = true, .dormant = true};

const Examples examples = {
    {.name = "stoneTiers",
     .before = opening(OPEN_CLOSE_DUANZAO_VIEW, {.index = 3}),
     .show = pressing(byKey("tiersBtn"))},
    {.name = "stoneSettings",
     .before = opening(OPEN_CLOSE_DUANZAO_VIEW, {.index = 3}),
     .show = pressing(byKey("settingsBtn"))},
    {.name = "stoneShop",
     .before = opening(OPEN_CLOSE_DUANZAO_VIEW, {.index = 3}),
     .show = pressing("快捷购买")},
    {.name = "composeLocked",
     .show = opening(OPEN_CLOSE_COMPOSE_VIEW, {.index = 2}),
     .start = {.level = 80, .serverDay = 9}},
    {.name = "runes",
     .window = &OPEN_CLOSE_FUWEN_VIEW,
     .before = commanding({"skill 8101", "item 15100306", "item 15100101"})},
    {.name = "runeIntroduction", .window = &OPEN_CLOSE_FUWEN_VIEW, .start = {.level = 60}},
    {.name = "runeSkill", .window = &OPEN_CLOSE_FUWEN_SKILL_VIEW, .before = commanding({"skill 8101"})},
    {.name = "runeDividing",
     .window = &OPEN_CLOSE_FUWEN_DIVIDE_VIEW,
     .before = commanding({"item 15100101 2", "item 15100104 2"})},
    {.name = "runeMissions", .window = &OPEN_CLOSE_HE_JI_TIMING_ACT_VIEW, .before = commanding({})},
    {.name = "mythRecycling",
     .window = &OPEN_CLOSE_SHENZHUANG_DIVIDE,
     .before = commanding({"item 1011501", "item 1011503"})},
    {.name = "mythUpgrade",
     .before = commanding({"score 31 90000"}),
     .show =
         [](WholeClient& game) { game.open(OPEN_CLOSE_SHENZHUANG_VIEW), game.press("合 成"), game.pass(4); }},
    {.name = "suitBonus",
     .before = opening(OPEN_CLOSE_SUIT_VIEW),
     .show = pressing(byKey("suitBtn")),
     .start = awake},
    {.name = "suitPreview",
     .before = opening(OPEN_CLOSE_SUIT_VIEW),
     .show = pressing(byKey("previewBtn")),
     .start = awake},
};

}  // namespace
