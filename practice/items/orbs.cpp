// Experience orbs: kills fill them, and full ones are claimed all at once.
#include "gamecore/config/tables/super_vip_vo.h"
#include "gamecore/proto/goods.h"
#include "gamecore/proto/julingzhu.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Each kill adds a fiftieth of the capacity, rounded up, so fifty kills at most fill an orb: with
// a capacity of 1010 a kill gives 21, and the 49th fills it.
constexpr int kOrbKind = 612, kKillsPerOrb = 50;

struct OrbVipClaims {
  int made = 0;
};

// A VIP level without a row counts as no claims, and the floor of 0 holds if the allowance drops
// below what was already claimed today.
std::int16_t vipClaimsLeft(Player& player) {
  const SuperVipVoRow* vip = gameconfig::superVipVO[player.vip()];
  return static_cast<std::int16_t>(
      std::max(0, (vip ? vip->julingzhu_fetch : 0) - player.today<OrbVipClaims>().made));
}

bool isFullOrb(const p_goods& goods) {
  return goods.type == kOrbKind && goods.exp >= rowOf(goods).max_attack;
}

void announceFullOrbs(Player& player) {
  const auto orb = std::ranges::find_if(bagOf(player).goods, isFullOrb);
  if (orb == bagOf(player).goods.end()) return;
  player.send(
      m_julingzhu_notice_toc{orb->typeid_, static_cast<std::int32_t>(orb->num), vipClaimsLeft(player)});
}

void fillOrb(Player& player, int kills) {
  auto& goods = bagOf(player).goods;
  // The first orb that still has room takes the whole gain. What exceeds its capacity is cut off,
  // not passed on to the next orb.
  const auto orb =
      std::ranges::find_if(goods, [](auto& one) { return one.type == kOrbKind && !isFullOrb(one); });
  if (orb == goods.end()) return;
  const double capacity = rowOf(*orb).max_attack;
  orb->exp = std::min(capacity, orb->exp + std::ceil(capacity * kills / kKillsPerOrb));
  player.send(m_goods_update_toc{.goods = {*orb}});
  // Full orbs are passed over above, so this is reached with a full one only by the kill that
  // filled it.
  if (isFullOrb(*orb)) announceFullOrbs(player);
}

void claimOrbs(Player& player, const m_julingzhu_fetch_tos& ask) {
  const bool byVip = ask.fetch_type == 2;
  require(!byVip || vipClaimsLeft(player) > 0, "今日VIP领取次数已用完");
  double stored = 0;
  // The loop runs over a copy, because taking an orb changes the bag.
  for (const p_goods& orb : std::vector(bagOf(player).goods)) {
    if (orb.typeid_ != ask.item_type_id || !isFullOrb(orb)) continue;
    // `exp` counts for one piece: a stack of 2 with 1000 each yields 2000.
    stored += orb.exp * orb.num;
    takeItem(player, heldItem(player, orb.id), static_cast<std::int64_t>(orb.num));
  }
  // Without a matching full orb nothing has been taken yet, and no VIP claim is used up.
  require(stored > 0, "聚灵珠尚未储满");
  // Counted before the reply, which reports what is left after this claim.
  player.today<OrbVipClaims>().made += byVip;
  player.send(m_julingzhu_fetch_toc{vipClaimsLeft(player)});
  gainExp(player, byVip ? stored * 1.5 : stored);
}

const Answers orbs = {
    on(claimOrbs),
    whenLoggedIn(announceFullOrbs),
    whenNewDay(announceFullOrbs),  // with the day's claims for VIPs
    when([](Player& player, const Killed&) { fillOrb(player, 1); }),
    command("fill-orb", [](Player& player, const Words&) { fillOrb(player, kKillsPerOrb); }),
};

}  // namespace
}  // namespace practice
