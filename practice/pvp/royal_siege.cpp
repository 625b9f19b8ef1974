// The siege of the royal city: whoever enters the palace holds it a minute later.
#include "gamecore/config/tables/activity.h"
#include "gamecore/proto/activity_siege.h"
#include "gamecore/proto/records/role.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kRoyalSiege = 57, kRoyalCity = 105310, kRoyalPalace = 105320, kPalaceFee = 100;

struct RoyalPalace {
  double familyId = 1;
  std::string familyName = "天下会";
  std::int32_t heldFrom = 0;
};
struct RoyalSiegeGains {
  double exp = 0;
};

bool isBesieging(Player& player) {
  return player.map && (player.map->id == kRoyalCity || player.map->id == kRoyalPalace) &&
         activityEnd(player.server, kRoyalSiege) != 0;
}

void sendRoyalSiege(Player& player) {
  if (!isBesieging(player)) return;
  const auto& palace = player.server.shared().kept<RoyalPalace>();
  const std::int16_t rate = player.map->id == kRoyalPalace ? 200 : 100;
  player.send(m_activity_siege_info_toc{palace.familyId, rate, player.today<RoyalSiegeGains>().exp,
                                        palace.heldFrom, activityEnd(player.server, kRoyalSiege),
                                        palace.familyName});
}

void enterPalace(Player& player, const m_activity_siege_enter_tos& ask) {
  require(isBesieging(player), "不在活动期间");
  if (ask.type == 1) pay(player, {anyGold(kPalaceFee)});
  const p_role_base& base = player.role().base;
  player.server.shared().kept<RoyalPalace>() = {base.family_id > 0 ? base.family_id : player.id(),
                                                base.family_name.empty() ? player.name() : base.family_name,
                                                player.now() + kMinute};
  player.send(m_activity_siege_enter_toc{ask.type});
  sendTo(player, kRoyalPalace, {ask.tx, ask.ty});
}

void sendRoyalFamily(Player& player, const m_activity_siege_family_tos&) {
  const auto& palace = player.server.shared().kept<RoyalPalace>();
  const int daysAhead =
      std::max(0, found(gameconfig::activity[kRoyalSiege]).serverOpenDays - player.server.serverDay());
  m_activity_siege_family_toc family{midnight(player.now()) + daysAhead * kDay + 20 * kHour};
  if (daysAhead == 0) {
    family = {family.start_time, palace.familyId,
              palace.heldFrom ? dayNumber(player.now()) - dayNumber(palace.heldFrom) : 3, palace.familyName};
    for (Player* member : player.server.companions())
      (family.king_role.empty() ? family.king_role : family.members1)
          .push_back({member->id(), static_cast<std::uint8_t>(member->category()),
                      static_cast<std::uint8_t>(member->sex()), 0, member->name(), onMap(*member).skin});
  }
  player.send(family);
}

const Answers royalSiege = {
    on(enterPalace),
    on(sendRoyalFamily),
    whenEntered(sendRoyalSiege),
    everySecond([](Player& player) {
      if (player.map->id == kRoyalPalace && !isBesieging(player)) return sendBack(player);
      if (player.now() % 5 != 0 || !isBesieging(player)) return;
      const int gained = player.map->id == kRoyalPalace ? 20000 : 10000;
      gainExp(player, gained);
      player.today<RoyalSiegeGains>().exp += gained;
      sendRoyalSiege(player);
    }),
};

}  // namespace
}  // namespace practice
