/*
 * Builds the tab bar that the windows of the skill family share, and switches between them by
 * events. The table family holds for each tab its label, the key of its red point, the event of
 * its window and the check whether it may open. Each window adds its own bar with its own tab
 * selected.
 */
#include "gamecore/modules/skills/skill/skill_panel.h"

#include "gamecore/common/main_icons.h"
#include "gamecore/common/system_open.h"
#include "gamecore/modules/forge/fuwen/fuwen_events.h"
#include "gamecore/modules/growth/neigong/neigong_events.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/teji/teji.h"
#include "gamecore/modules/skills/teji/teji_events.h"
#include "gamecore/ui/ui.h"

namespace SkillPanel {
namespace {

struct Member {
  const char* label;
  std::string_view noticeKey;
  WindowEvent* event;
  bool (*isOpen)();  // tells why not
};
// In the order of the enum Tab, which counts from 1: tab 3, fuwen, is family[2]. A new window
// needs its place in both.
const Member family[] = {
    {"技\n能", "skill/skills", &EventType::OPEN_CLOSE_SKILL_VIEW, [] { return true; }},
    {"内\n功", "skill/neigong", &EventType::OPEN_CLOSE_NEIGONG_VIEW,
     [] { return GameUtil::isOpenSystem(46, "内功"); }},
    {"绝\n招", "skill/fuwen", &EventType::OPEN_CLOSE_FUWEN_VIEW,
     [] { return GameUtil::isOpenSystem(60, "绝招"); }},
    {"秘\n技", "skill/teji", &EventType::OPEN_CLOSE_TEJI_VIEW, TejiController::checkOpen}};

}  // namespace

void addView(ui::BasePanel& host, Tab own) {
  std::vector<Text> labels;
  for (const Member& member : family) labels.push_back(member.label);
  const auto tabs =
      ui::Form(host, "SkillPanel")
          .add("tabs",
               ui::newTabBar(
                   {.labels = labels,
                    .selected = own,
                    .dir = ui::Dir::VER,
                    .button = {46, 110},
                    .size = 18,
                    .off = "#common/sn2.png",
                    .on = "#common/sn1.png",
                    .redPoint = [](int tab) { return MainIcons::isNotice(family[tab - 1].noticeKey); }}),
               anchored(0, 1));
  // Asked before the switch, so a refused tab leaves the present window open.
  tabs->setMaySelect([](int tab) { return family[tab - 1].isOpen(); });
  // The handler keeps its own copy of the tab this bar belongs to, closes that window first and
  // then opens the chosen one.
  tabs->onButtonSelectChanged([own](int tab) {
    Dispatcher::dispatchEvent(*family[own - 1].event, {.tag = OpenClose::close});
    Dispatcher::dispatchEvent(*family[tab - 1].event);
  });
  host.listen(EventType::UPDATE_MAINUI_RED_POINT, [tabs] { tabs->updateRedPoints(); });
}

std::string_view noticeKey(Tab tab) { return family[tab - 1].noticeKey; }

}  // namespace SkillPanel
