// The class transfer. The heroes always have the two other classes, in rising order.
#include "practice/collections/class_transfer.h"
#include "gamecore/config/first_row.h"

#include "gamecore/config/tables/zhuanzhi.h"
#include "gamecore/proto/role2.h"
#include "practice/rules.h"

namespace practice {
namespace {

struct ClassTransfer {
  // The time from which the next transfer is allowed; 0 lets the first one through.
  std::int32_t allowedAt = 0;
};

void transferClass(Player& player, const m_role2_tranf_career_tos& ask) {
  const ZhuanzhiRow& rules = gameconfig::firstRow(gameconfig::zhuanzhi);
  const int before = player.category(), category = ask.catetory;
  // The present class is refused too, before the item is paid or the cooldown starts.
  require(category >= 1 && category <= 3 && category != before, Error::badRequest);
  require(player.now() >= player.kept<ClassTransfer>().allowedAt, Error::cooldown);
  requireLevel(player, 1, rules.jingjie);
  pay(player, {item(rules.item)});
  player.kept<ClassTransfer>().allowedAt = player.now() + rules.cd;
  setAttribute(player, Change::category, category);
  happen(player, ClassChanged{0, before, category});
  for (p_hero& hero : player.kept<Heroes>().list) {
    // Hero numbers skip the player's class: with class 2, hero 1 gets 1 and hero 2 gets 3. Going
    // from 1 to 2 therefore moves hero 1 from 2 to 1, while hero 2 stays at 3 and raises no event.
    const int seq = hero.base.hero_seq, now = seq < category ? seq : seq + 1;
    if (const int was = std::exchange(hero.base.category, static_cast<std::uint8_t>(now)); was != now)
      happen(player, ClassChanged{seq, was, now});
  }
  refreshAttributes(player);
  showLooks(player);
  player.send(m_role2_tranf_career_toc{});
}

const Answers classTransfer = {
    on(transferClass),
    on([](Player& player, const m_role2_tranf_career_info_tos&) {
      // The client gets the time left, which is 0 once the cooldown is over.
      player.send(
          m_role2_tranf_career_info_toc{std::max(player.kept<ClassTransfer>().allowedAt - player.now(), 0)});
    }),
};

}  // namespace
}  // namespace practice
