/*
 * Lists named states of the collection windows together with the steps that bring each one about.
 * An entry either names a window and how to open it, or carries its own show step, which reachedIn
 * builds from a list of things to press. Where a window needs something to show, a before step has
 * the practice server hand out stages, cards or score and lets time pass until the client knows of
 * them.
 */
#include "tests/support/examples.h"

#include "gamecore/common/common_events.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_events.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/collections/tianciskill/tianciskill_events.h"
#include "gamecore/modules/collections/title/title_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_events.h"
#include "gamecore/proto/shenqi_mission.h"
#include "practice/rules.h"

namespace {

using namespace EventType;

/// Opens a window and presses one thing after the other.
Example reachedIn(std::string name, WindowEvent& window, OpenClose how, std::vector<Target> way,
                  Example::Step before = {}) {
  // The window is captured by reference because the events outlive the list, while how and way are
  // copied since these parameters are gone once the function returns. No .window is set, as show
  // opens it and hide closes it.
  return {.name = std::move(name),
          .before = std::move(before),
          .show =
              [&window, how, way](WholeClient& game) {
                game.open(window, how);
                for (const Target& step : way) game.press(step);
              },
          .hide = [&window](WholeClient& game) { game.close(window); }};
}

void winFragments(WholeClient& game) {
  practice::reached(game.onServer(), practice::Deeds::idleStage, 110);
  game.pass(0.2);
}

void findCards(WholeClient& game) {
  // Score 30 is what cards are raised with, so the handbook has both new cards and something to
  // spend.
  practice::give(game.onServer(), {practice::item(30100002, 3), practice::item(30100004),
                                   practice::item(30100009), practice::score(30, 6)});
  game.pass(4);
}

// A reference and not a copy, so that &artifacts is the address of the event itself.
WindowEvent& artifacts = OPEN_CLOSE_SHENQISYSTEM_VIEW;

// The last two entries open the same window and differ only in the server day, which decides what
// is promoted.
const Examples examples = {
    {.name = "firstGallery", .window = &artifacts, .how = {.type = 1}, .before = winFragments},
    {.name = "secondGallery", .window = &artifacts, .how = {.type = 2}},
    reachedIn("fragments", artifacts, {.type = 1}, {"绝招神戒"}, winFragments),
    reachedIn("fragmentTip", artifacts, {.type = 1}, {"绝招神戒", "激 活"}, winFragments),
    reachedIn("artifactMissions", artifacts, {.type = 2}, {"暴击伤害"}, winFragments),
    reachedIn("artifactSum", artifacts, {.type = 2}, {"PK减免暴增", byPicture("#common/wenhaobtn1.png")}),
    {.name = "artifactTip",
     .show = [](WholeClient& game) { game.say(m_shenqi_mission_activate_toc{50009}); }},
    reachedIn("medalTip", OPEN_CLOSE_ACHIEVEMENT_CARDS_VIEW, {}, {"玩家等级"}),
    reachedIn("chosenTitle", OPEN_CLOSE_TITLE_VIEW, {}, {byKey("list")}),
    reachedIn("heirloomSuits", OPEN_CLOSE_CHUANSHI_VIEW, {}, {byKey("taoBtn")}),
    reachedIn("fragmentSources", OPEN_CLOSE_COLLEGE_VIEW, {.type = 610}, {"获得碎片"}),
    {.name = "handbook", .window = &OPEN_CLOSE_TUJIAN_VIEW, .before = findCards},
    reachedIn("card", OPEN_CLOSE_TUJIAN_VIEW, {}, {"风之神卫"}, findCards),
    reachedIn("cardSuits", OPEN_CLOSE_TUJIAN_VIEW, {}, {"套装属性"}, findCards),
    reachedIn("surplusCards", OPEN_CLOSE_TUJIAN_VIEW, {}, {"分解多余图鉴"}, findCards),
    {.name = "promotedMount", .window = &OPEN_CLOSE_TIANCISKILL_VIEW, .start = {.serverDay = 1}},
    {.name = "promotedFormation", .window = &OPEN_CLOSE_TIANCISKILL_VIEW, .start = {.serverDay = 4}},
};

}  // namespace
