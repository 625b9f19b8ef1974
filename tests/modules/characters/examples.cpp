/*
 * Lists named examples of the character windows: the player's own, a companion's, the ways of
 * revival, the battle summary and the leaderboard. Small builders turn a name and some touches, or
 * a message of death, into an Example whose steps are handed the running client. The show step
 * opens the window and makes the touches in order, and the hide step clears away what was opened.
 * Where an example needs a state first, its before step or its start provides it.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/characters/otherRoleInfo/other_role_info_events.h"
#include "gamecore/modules/characters/ranking/ranking_events.h"
#include "tests/modules/characters/characters_fixture.h"

namespace {

using Step = Example::Step;

void closeRoleWindow(WholeClient& game) { game.close(EventType::OPEN_CLOSE_ROLE_VIEW); }

/// The own role window, after touches on these.
Example ownWindow(std::string name, std::vector<Target> touches,
                  WholeClient::Start start = {.veteran = true}) {
  // The touches are copied into the show step, because it runs long after this function has
  // returned.
  return {.name = std::move(name),
          .before =
              [](WholeClient& game) {
                game.say(myChange(73, 3)), game.say(myChange(75, 4));
              },  // an official rank
          .show =
              [touches](WholeClient& game) {
                openRoleWindow(game);
                // The pause lets a page open before the next touch, which may aim at something
                // that stands on that page.
                for (const Target& target : touches) game.press(target), game.pass(0.3);
              },
          .hide = closeRoleWindow,
          .start = std::move(start)};
}

Example otherWindow(std::string name, std::vector<Target> touches) {
  return {.name = std::move(name),
          .show =
              [touches](WholeClient& game) {
                lookUpCompanion(game);
                for (const Target& target : touches) game.press(target), game.pass(0.3);
              },
          .hide =
              [](WholeClient& game) {
                game.close(EventType::OPEN_CLOSE_OTHER_ROLE_VIEW);
                // A touch may have opened a further page that outlasts the first close. It is
                // known by these two marks, and its own close button is pressed then.
                if (game.sees("特殊装备") || game.sees(byKey("equipBtn")))
                  game.press(byPicture("#common/close1.png"));
              }};
}

// The death is merely said to the client, so hiding needs no revival: the event closes the view.
Example death(std::string name, m_role2_dead_toc message) {
  return {.name = std::move(name),
          .show = [message](WholeClient& game) { game.say(message); },
          .hide = [](WholeClient&) { Dispatcher::dispatchEvent(EventType::CLOSE_REBORN_VIEW); }};
}

// The empty start of role_hero_closed replaces the default veteran, so that the hero is still
// locked there. The revival examples differ in relive_types, which decide the ways on offer.
const Examples examples = {
    ownWindow("role", {}),
    ownWindow("role_other_attributes", {"其他属性"}, {.items = {{1031001}, {1071001}}}),
    ownWindow("role_hero", {"幻术师"}),
    ownWindow("role_hero_closed", {"幻术师"}, {}),
    ownWindow("role_rings", {"特殊装备"}, {.veteran = true, .items = {{1410001}}}),
    ownWindow("role_hero_equipment", {"特殊装备", byKey("listBtnType22")}),
    ownWindow("role_rank_tip", {byKey("buffBtn2")}),
    ownWindow("role_grade_tip", {byKey("buffBtn3")}),
    ownWindow("role_hide_options", {"隐 藏"}),
    ownWindow("role_fashion", {"装 扮"}),

    otherWindow("other_role", {}),
    otherWindow("other_fashion", {"装 扮"}),
    otherWindow("other_myth", {"神装"}),
    otherWindow("other_heirlooms", {"轩辕"}),
    otherWindow("other_heirloom_suits", {"轩辕", "幻术师", byKey("taoBtn")}),
    otherWindow("other_purgatory", {"炼狱"}),
    otherWindow("other_wings", {"光翼"}),
    otherWindow("other_mount", {"坐骑"}),
    otherWindow("other_fire", {"异火"}),

    death("revival", {.killer_type = 1, .killer = "燕归南", .relive_types = {1, 2}}),
    death("revival_three_ways",
          {.killer_type = 2, .free_times = 2, .killer = "雪原魔王", .relive_types = {1, 2, 6}}),
    death("revival_countdown", {.relive_types = {5}}),
    {.name = "battle_summary",
     .show = [](WholeClient& game) { game.server().command("summary 1200"), game.pass(0.2); },
     .hide = [](WholeClient& game) { game.press("确定"); }},
    {.name = "ranking_menu",
     .show = [](WholeClient& game) { game.open(EventType::OPEN_CLOSE_RANKING_VIEW), game.press("慕容晴"); },
     .hide = [](WholeClient& game) { game.close(EventType::OPEN_CLOSE_RANKING_VIEW); }},
};

}  // namespace
