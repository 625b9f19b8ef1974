/*
 * Copies a map record into mainRole field by field and raises events for the changes that
 * listeners follow, such as family, health, skin or team. Each comparison is made before the old
 * value is lost, and some events carry both values. The setters for team and PK mode work the same
 * way for a single value, and the full update calls them too. The rest goes through the players on
 * the map to repaint names or set rank icons.
 */
#include "gamecore/scene/my_record.h"

#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

using namespace ElementsManager;
using namespace EventType;
using Dispatcher::dispatchEvent;

namespace {

/// A value and its maximum; true when one of them has changed.
bool take(int& value, int& most, int newValue, int newMost) {
  // Must be worked out before the assignments below. A new maximum alone counts as a change, even
  // when the value stays.
  const bool changed = value != newValue || most != newMost;
  value = newValue, most = newMost;
  return changed;
}

void tell(Event<const AttributeChange&>& event, std::string_view field, double now, double before) {
  dispatchEvent(event, {field, now, before});
}

// Works before my player exists too: it is then left out and the others are still visited.
template <class Work>
void eachPlayer(Work work) {
  if (Player* me = justGetMyPlayer()) work(*me);
  for (Player& player : getAll<Player>()) work(player);
}

}  // namespace

void SceneModule::updateMyInfo(const p_map_role& info) {
  mainRole.cur_title = info.cur_title;
  // std::exchange stores the new id and hands back the old one, so this compares before with
  // after.
  if (std::exchange(mainRole.family_id, info.family_id) != info.family_id)
    dispatchEvent(ROLE_FAMILY_ID_CHANGED);
  mainRole.family_name = info.family_name;
  mainRole.pos = info.pos;
  // Kept here because take() overwrites both, and the events need the old values.
  const int hp = mainRole.hp, mp = mainRole.mp;
  if (take(mainRole.hp, mainRole.max_hp, info.hp, info.max_hp)) tell(ROLE_MP_HP_CHANGED, "hp", info.hp, hp);
  if (take(mainRole.mp, mainRole.max_mp, info.mp, info.max_mp)) tell(ROLE_MP_HP_CHANGED, "mp", info.mp, mp);
  // Compared in encoded form, and before the next line makes both skins equal.
  const bool dressed = encode(mainRole.skin) != encode(info.skin);
  mainRole.skin = info.skin;
  if (dressed) dispatchEvent(ROLE_SKIN_CHANGED, 1);
  updateMyPkMode(info.pk_mode);
  mainRole.pk_points = info.pk_point;
  mainRole.status = info.state;
  mainRole.if_gray_name = info.gray_name;
  mainRole.battle_team = info.battle_team;
  mainRole.buffs = info.state_buffs;
  FigureBuffs::limit(mainRole.buffs);
  mainRole.show_cloth = info.show_cloth;
  if (const int before = std::exchange(mainRole.super_vip_level, info.super_vip_level);
      before != info.super_vip_level)
    tell(ROLE_SUPER_VIP_LEVEL_CHANGE, "super_vip_level", info.super_vip_level, before);
  updateMyTeam(info.team_id);
  if (take(mainRole.neigong, mainRole.max_neigong, info.neigong, info.max_neigong))
    dispatchEvent(ROLE_NEIGONG_CHANGED);
}

void SceneModule::tellHealth(int now, int before) {
  // A fall from 500 to 420 sends "hp", 420 and 500; a rise, or no change, sends the name alone.
  now < before ? tell(ROLE_MP_HP_CHANGED, "hp", now, before) : dispatchEvent(ROLE_MP_HP_CHANGED, {"hp"});
}

void SceneModule::updateMyTeam(int teamId) {
  if (const int before = std::exchange(mainRole.team_id, teamId); before != teamId)
    tell(ROLE_TEAM_ID_CHANGED, "team_id", teamId, before);
}

void SceneModule::updateMyPkMode(std::uint8_t mode) {
  if (std::exchange(mainRole.pk_mode, mode) != mode) dispatchEvent(MAINUI_PKMODE_CHANGE, mode);
}

void SceneModule::updatePlayerNameColor() {
  eachPlayer([](Player& player) { player.updatePlayerNameColor(); });
}

void SceneModule::updatePkColor(int before, int now) {
  // Three steps: up to 99, 100 to 199, and from 200. Going from 90 to 120 repaints the names, from
  // 120 to 180 does not.
  const auto color = [](int points) { return points >= 200 ? 2 : points >= 100 ? 1 : 0; };
  if (color(before) != color(now)) updatePlayerNameColor();
}

void SceneModule::showRankIcon(const std::map<ElementId, int>& places) {
  eachPlayer([&](Player& player) {
    const auto place = places.find(player.id);
    // Whoever is not in the map gets 0, so a new list also replaces the icons of the one before.
    player.headCharacterNode->updateRankIcon(place == places.end() ? 0 : place->second);
  });
}

void SceneModule::hideRankIcon() { showRankIcon({}); }
