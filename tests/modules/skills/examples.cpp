/*
 * Sets up the scenes in which the skill windows and their popups are shown. An entry names the
 * window to open, and where needed the player to start with or a step that feeds the client
 * messages as if from the server. The popups have no window and bring their own way to show and
 * hide.
 */
#include "tests/support/examples.h"

#include "gamecore/modules/skills/skill/hotkeys.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_ring_tip.h"
#include "gamecore/modules/skills/teji/teji_events.h"
#include "gamecore/proto/skill.h"
#include "gamecore/proto/teji.h"
#include "gamecore/stores/hero_list.h"

namespace {

void fillHotkeys(WholeClient& game) {
  game.say(m_skill_all_list_toc{{{.skills = {{101, 60}, {102, 200}, {103, 7}, {108, 130}, {14101, 1}}}}});
  // Slot 5 gets a number that is not among the skills just listed, so the window has both sorts to
  // draw.
  for (const auto& [slot, id] : {std::pair{1, 101}, {2, 103}, {5, 24000102}}) Hotkeys::set(slot, id);
}

void addHero(WholeClient& game) {
  // The hero comes first, because the skills that follow refer to him by hero_seq 1.
  HeroList::getInstance().hero_list[1] = {.base = {.hero_seq = 1, .hero_id = 8}};
  game.say(m_skill_all_list_toc{{{.hero_seq = 1, .skills = {{201, 12}, {202, 3}}}}});
}

Example::Step secretMission(std::uint8_t status, int progress) {
  return [=](WholeClient& game) {
    m_teji_skill_list_toc list{0, {{106, 1, 2}, {107, 1, 1}, {108, 1, 0}, {109, 1, 0}, {110, 1, 0}}};
    // The rows for 206 to 210 and 306 to 310 leave out the status, which is therefore zero.
    for (const std::uint8_t category : {2, 3})
      for (int skill = 6; skill <= 10; ++skill)
        list.skill_status_list.push_back({category * 100 + skill, category});
    game.say(list);
    game.say(m_teji_skill_mission_info_toc{0, 107, 2, status, progress, 10});
  };
}

Example popup(const char* name, SkillRingTipOptions options) {
  // Hiding only lets six seconds pass, in which the tip goes by itself.
  return {.name = name,
          .show = [=](WholeClient&) { showSkillRingTip(options); },
          .hide = [](WholeClient& game) { game.pass(6); }};
}

const Examples skillExamples = {
    {.name = "skill_hotkeys", .window = &EventType::OPEN_CLOSE_SKILL_VIEW, .before = fillHotkeys},
    {.name = "skill_of_a_hero", .window = &EventType::OPEN_CLOSE_SKILL_VIEW, .before = addHero},
    {.name = "skill_newcomer_mage", .window = &EventType::OPEN_CLOSE_SKILL_VIEW, .start = {.category = 2}},
    {.name = "teji_first", .window = &EventType::OPEN_CLOSE_TEJI_VIEW, .start = {.category = 3}},
    {.name = "teji_running", .window = &EventType::OPEN_CLOSE_TEJI_VIEW, .before = secretMission(0, 3)},
    {.name = "teji_all_done", .window = &EventType::OPEN_CLOSE_TEJI_VIEW, .before = secretMission(2, 10)},
    popup("new_skill", {.skill_id = 108}),
    popup("new_ring", {.typeid_ = 1460001}),
};

}  // namespace
