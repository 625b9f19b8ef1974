/*
 * Keeps the list of buffs on a character and tells of every change to it. Giving and prolonging
 * both go through `setBuff`, which removes what has to give way and adds the new entry. Ending
 * one, whether by request, by drawing the last of its store or by time, goes through
 * `endBuffsWhere`. Both paths change the list first and then call `tellBuffs`, which sends the
 * list as it stands.
 */
#include "practice/buffs.h"

#include <functional>

#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/proto/role2.h"
#include "practice/attributes.h"
#include "practice/refusal.h"
#include "practice/role.h"

namespace practice {
namespace {

std::vector<p_actor_buf>& buffsOf(Player& player) { return player.role().fight.buffs; }

/// The player's own list, and what everybody sees on his figure.
void tellBuffs(Player& player, int changed) {
  constexpr int buffsChange = 66;
  player.send(m_role2_attr_change_toc{
      .roleid = player.id(), .changes = {{.change_type = buffsChange, .new_buffs = buffsOf(player)}}});
  showLooks(player);
  // Attributes are worked out again only for buffs that bear on power or experience.
  const BuffVoRow* row = gameconfig::buffVO[changed];
  if (row && (row->combatPower != 0 || row->exp_rate != 0)) refreshAttributes(player);
}

/// One type holds much that has nothing to do with each other: health stones, inspirations.
bool givesWay(const p_actor_buf& held, const BuffVoRow& to) {
  // Within this type only the same buff is replaced. In other types a new buff drives out any held
  // one of its type.
  constexpr int unlike = 120;
  return held.buff_id == to.buff_id || (held.buff_type == to.buff_type && to.buff_type != unlike);
}

void setBuff(Player& player, const BuffVoRow& row, std::int32_t endTime, double stored) {
  std::erase_if(buffsOf(player), [&](const p_actor_buf& held) { return givesWay(held, row); });
  buffsOf(player).push_back(
      {.buff_id = row.buff_id, .buff_type = row.buff_type, .end_time = endTime, .buff_value = stored});
  tellBuffs(player, row.buff_id);
}

void endBuffsWhere(Player& player, const std::function<bool(const p_actor_buf&)>& isOver) {
  // Walks over a copy, since the list itself shrinks inside the loop. For the same reason the
  // entry is erased by its id.
  for (const p_actor_buf& held : std::vector(buffsOf(player))) {
    if (!isOver(held)) continue;
    std::erase_if(buffsOf(player), [&](const p_actor_buf& one) { return one.buff_id == held.buff_id; });
    tellBuffs(player, held.buff_id);
  }
}

}  // namespace

void giveBuff(Player& player, int buffId, std::optional<int> seconds) {
  const BuffVoRow& row = found(gameconfig::buffVO[buffId]);
  const int lasts = seconds.value_or(row.duration);
  // An end time of 0 stands for no end, and `endBuffsThatAreOver` passes over it.
  setBuff(player, row, lasts > 0 ? player.now() + lasts : 0, 0);
}

void prolongBuff(Player& player, int buffId, int times, double stored) {
  const BuffVoRow& row = found(gameconfig::buffVO[buffId]);
  std::int32_t from = player.now();
  const auto held = std::ranges::find(buffsOf(player), buffId, &p_actor_buf::buff_id);
  if (held != buffsOf(player).end()) {
    stored += held->buff_value;
    // Time is added to the later of now and the old end. With 200 seconds left, a duration of 600
    // and 2 times, it then lasts 1,400. The cap of 1000 times keeps the sum from growing without
    // bound.
    from = std::max(from, held->end_time);
  }
  setBuff(player, row, row.duration > 0 ? from + row.duration * std::min(times, 1000) : 0, stored);
}

int drawFromBuff(Player& player, int buffId, int most) {
  const auto held = std::ranges::find(buffsOf(player), buffId, &p_actor_buf::buff_id);
  if (held == buffsOf(player).end() || most <= 0) return 0;
  // With 500 stored, asking for 200 returns 200 and leaves 300. Asking for 800 returns 500 and
  // ends the buff. The end time stays the same when something is left.
  const int drawn = std::min(most, static_cast<int>(held->buff_value));
  const BuffVoRow& row = found(gameconfig::buffVO[buffId]);
  held->buff_value > drawn ? setBuff(player, row, held->end_time, held->buff_value - drawn)
                           : endBuff(player, buffId);
  return drawn;
}

void endBuff(Player& player, int buffId) {
  endBuffsWhere(player, [=](const p_actor_buf& held) { return held.buff_id == buffId; });
}

bool hasBuff(Player& player, int buffId) {
  return std::ranges::count(buffsOf(player), buffId, &p_actor_buf::buff_id) > 0;
}

bool hasBuffOfType(Player& player, int buffType) {
  return std::ranges::count(buffsOf(player), buffType, &p_actor_buf::buff_type) > 0;
}

void endBuffsThatAreOver(Player& player) {
  endBuffsWhere(player, [now = player.now()](const p_actor_buf& held) {
    return held.end_time != 0 && held.end_time <= now;
  });
}

}  // namespace practice
