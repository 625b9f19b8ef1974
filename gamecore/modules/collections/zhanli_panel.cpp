/*
 * Adds the side menu that leads between three windows and ties its red points to the main screen's
 * notices. addNotice() files an entry's rule with MainIcons under a key of its own, and the menu
 * asks for it by the same key. A choice passes mayChoose() first, then one window closes and the
 * other opens.
 */
#include "gamecore/modules/collections/zhanli_panel.h"

#include "gamecore/common/main_icons.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/common/side_menu.h"
#include "gamecore/common/system_open.h"
#include "gamecore/modules/collections/achievement/achievement_events.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_events.h"
#include "gamecore/modules/growth/guanWei/guan_wei_events.h"

namespace ZhanliPanel {
namespace {

/// In the order of the keys.
const std::pair<const char*, WindowEvent*> windows[] = {{"官\n位", &EventType::OPEN_CLOSE_GUANWEI_VIEW},
                                                        {"成\n就", &EventType::OPEN_CLOSE_ACHIEVEMENT_VIEW},
                                                        {"图\n鉴", &EventType::OPEN_CLOSE_TUJIAN_VIEW}};

/// Entries keep their rules with those of the main screen, under keys of their own.
std::string noticeKey(int key) { return "zhanli/" + std::to_string(key); }

// Two entries need their system to be open; the handbook is let through unasked.
bool mayChoose(int key) {
  if (key == guanWei) return GameUtil::isOpenSystem(ArtifactSystem::guanWei, "官位");
  return key != achievement || GameUtil::isOpenSystem(ArtifactSystem::achievement, "成就");
}

}  // namespace

void addView(Node& window, Key key) {
  std::vector<Text> labels;
  for (const auto& [label, event] : windows) labels.emplace_back(label);
  const Ref<ui::TabBar> menu = ui::addSideMenu(
      window, std::move(labels), key, [](int entry) { return MainIcons::isNotice(noticeKey(entry)); });
  menu->keep(EventType::UPDATE_MAINUI_RED_POINT.listen([menu](std::string_view button) {
    if (button == "zhanli") menu->updateRedPoints();
  }));
  menu->setMaySelect(mayChoose);
  // Keys start at 1, the array at 0: going from key 3 to 1 closes windows[2] and opens windows[0].
  menu->onButtonSelectChanged([key](int chosen) {
    Dispatcher::dispatchEvent(*windows[key - 1].second, {.tag = OpenClose::close});
    Dispatcher::dispatchEvent(*windows[chosen - 1].second);
  });
}

Subscription addNotice(Key key, std::function<bool()> hasNotice) {
  // The entry's rule holds this registration, so the one returned subscription covers both.
  // Sharing it lets the rule be copied.
  auto onMainScreen = std::make_shared<Subscription>(MainIcons::add("zhanli", {.isNotice = hasNotice}));
  return MainIcons::add(noticeKey(key), {.isNotice = [hasNotice, onMainScreen] { return hasNotice(); }});
}

}  // namespace ZhanliPanel
