/*
 * Keeps for each character the set of icons that are on, and tells the client of it: the whole
 * list at login or on request, a single switch when one changes. Other features go through the two
 * public functions, which read and write the same kept set.
 */
#include "practice/hud/icons.h"

#include "gamecore/proto/icon.h"
#include "practice/rules.h"

namespace practice {
namespace {

struct IconSwitches {
  std::set<int> on;
};

void sendIconList(Player& player) {
  const std::set<int>& on = player.kept<IconSwitches>().on;
  player.send(m_icon_list_toc{.icon_list = {on.begin(), on.end()}});
}

const Answers iconSwitches = {
    whenLoggedIn(sendIconList),
    on([](Player& player, const m_icon_list_tos&) { sendIconList(player); }),
    command("icon ID [ON]",
            [](Player& player, const Words& words) {
              switchIcon(player, words.number(0), words.number(1, 1) != 0);
            }),
};

}  // namespace

void switchIcon(Player& player, int iconId, bool on) {
  std::set<int>& switches = player.kept<IconSwitches>().on;
  // Both branches yield true only if the set really changed, so switching an icon to the state it
  // already has sends nothing.
  const bool changed = on ? switches.insert(iconId).second : switches.erase(iconId) > 0;
  if (changed) player.send(m_icon_switch_toc{.op_type = on, .icon_id = iconId});
}

bool isIconOn(Character& character, int iconId) { return character.kept<IconSwitches>().on.contains(iconId); }

}  // namespace practice
