// The signs of a map's bosses on the map window: grey while a boss is dead, in colour when it is back.
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/boss_sign_list.h"
#include "gamecore/proto/dabao_fb.h"
#include "practice/rules.h"

namespace practice {
namespace {

struct ToldBossSigns {
  std::map<int, int> states;  // by monster type
};

/// One sign a type; it is in colour while one of that type lives.
std::map<int, p_boss_sign_info> bossSignsOf(const Map& map) {
  std::map<int, p_boss_sign_info> signs;
  for (const Monster& monster : map.monsters)
    if (monster.row->bossType != 0 && signs[monster.info.typeid_].state == 0)
      signs[monster.info.typeid_] = {
          .typeid_ = monster.info.typeid_, .state = monster.alive, .pos = posOf(monster.home)};
  return signs;
}

void tellChangedSigns(Player& player) {
  if (!player.map) return;
  std::map<int, int>& told = player.map->state<ToldBossSigns>().states;
  for (const auto& [typeId, sign] : bossSignsOf(*player.map)) {
    const auto [known, isNew] = told.try_emplace(typeId, sign.state);
    if (std::exchange(known->second, sign.state) != sign.state || isNew)
      player.map->tell(m_boss_sign_update_toc{sign});
  }
}

void sendBossSigns(Player& player) {
  if (!player.map) return;
  m_boss_sign_list_toc list;
  for (const auto& [typeId, sign] : bossSignsOf(*player.map)) list.boss_list.push_back(sign);
  if (!list.boss_list.empty()) player.send(list);
}

const Answers bossSigns = {whenEntered(sendBossSigns), everySecond(tellChangedSigns)};

}  // namespace
}  // namespace practice
