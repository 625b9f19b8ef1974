// What the player's head shows: the bonus of the world level, and buffs; and the healer.
#include "gamecore/config/misc_settings.h"
#include "gamecore/proto/role2.h"
#include "gamecore/util/strings.h"
#include "practice/buffs.h"
#include "practice/fight.h"
#include "practice/rules.h"

namespace practice {
namespace {

// The three checks stand before the payment, so a request with another type, from a dead player or
// at full health is refused before anything is charged. The price comes from a setting whose name
// depends on the kind of money chosen.
void heal(Player& player, const m_role2_recover_hp_tos& ask) {
  require(ask.type == 1 || ask.type == 2, Error::badRequest);
  require(player.role().fight.hp > 0, "死亡状态不能治疗");
  require(player.role().fight.hp < player.role().fight.max_hp, "当前生命值已满，无需治疗");
  const bool coins = ask.type == 1;
  const int price = GameUtil::miscNumber(coins ? "npc_recover_hp_bsilver" : "npc_recover_hp_bgold");
  pay(player, {coins ? boundSilver(price) : boundGold(price)});
  setHealth(player, player.role().fight.max_hp);
  player.send(m_role2_recover_hp_toc{});
}

constexpr int kWorldLevel = 130;

/// In per cent. Whoever has left the beginning behind learns the faster, the further he is below the world's
/// level.
int bonusOfWorldLevel(Player& player) {
  // At level 100 the bonus is (130 - 100) * 4 = 120 per cent. It starts at its highest, 200 at
  // level 80, and reaches 0 at level 130; at level 79 it is still 0.
  constexpr int fromLevel = 80, percentALevel = 4;
  return player.level() < fromLevel ? 0 : std::max(kWorldLevel - player.level(), 0) * percentALevel;
}

void sendWorldLevel(Player& player) {
  // With these constants the bonus stays within 0 to 200, so the cast to 16 bits below loses
  // nothing.
  const int bonus = bonusOfWorldLevel(player);
  player.send(m_role2_world_lv_info_toc{.max_role_lv = kWorldLevel,
                                        .exp_add = static_cast<std::int16_t>(bonus),
                                        .is_actived = bonus > 0,
                                        .role_name = "独孤剑"});
}

const Answers playerHead = {
    on(heal),
    whenLoggedIn(sendWorldLevel),
    when([](Player& player, const LevelChanged&) { sendWorldLevel(player); }),
    on([](Player& player, const m_role2_world_lv_info_tos&) { sendWorldLevel(player); }),
    when([](Player& player, Learning& learning) {
      // Experience for an absence is left out here; the idle stages add a bonus of their own for
      // that case.
      if (learning.where != Learning::Where::absent) learning.percent += bonusOfWorldLevel(player);
    }),
    command("buff ID [SECONDS]",
            [](Player& player, const Words& words) {
              giveBuff(player, words.number(0),
                       words.all.size() > 1 ? std::optional(words.number(1)) : std::nullopt);
            }),
};

}  // namespace
}  // namespace practice
