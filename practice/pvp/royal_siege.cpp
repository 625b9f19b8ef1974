// The siege of the royal city: whoever enters the palace, by a gate or for a fee, holds it a minute later.
#include "gamecore/config/tables/activity.h"
#include "gamecore/proto/activity_siege.h"
#include "gamecore/proto/records/role.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kRoyalSiege = 57, kRoyalCity = 105310, kRoyalPalace = 105320, kPalaceFee = 100;
constexpr int kPaidEntry = 1;
// The front gate and the back gate; the client tells them apart by their row.
const std::vector<p_map_portal> kPalaceGates = {
    {.id = 1, .to_map_id = kRoyalPalace, .to_tx = 38, .to_ty = 50, .pos = {83, 62}},
    {.id = 2, .to_map_id = kRoyalPalace, .to_tx = 30, .to_ty = 30, .pos = {79, 32}}};
const p_map_portal kPalaceExit{.id = 1, .to_map_id = kRoyalCity, .to_tx = 79, .to_ty = 62, .pos = {38, 53}};

constexpr double kFirstHolder = 900000;  // no family that a player can join

struct RoyalPalace {
  double familyId = kFirstHolder;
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
  require(player.map && !player.instance && activityEnd(player.server, kRoyalSiege) != 0, "不在活动期间");
  const p_role_base& base = player.role().base;
  const double side = base.family_id > 0 ? base.family_id : player.id();
  RoyalPalace& palace = player.server.shared().kept<RoyalPalace>();
  const bool defends = palace.familyId == side;
  MapCell cell{ask.tx, ask.ty};
  if (ask.type == kPaidEntry) {
    require(!defends, "只有非守方成员可以使用");
    pay(player, {anyGold(kPalaceFee)});
    cell = player.server.map(kRoyalPalace).near(cellOf(arrivalOn(kRoyalPalace)), 5);
  } else {
    const auto standsAt = [&](const p_map_portal& gate) {
      return distance(gate.pos, player.role().pos.pos) <= 2;
    };
    require(player.map->id == kRoyalCity && std::ranges::any_of(kPalaceGates, standsAt), Error::badRequest);
  }
  if (!defends)
    palace = {side, base.family_name.empty() ? player.name() : base.family_name, player.now() + kMinute};
  if (totalToday(player, Deeds::joinedActivity, kRoyalSiege) == 0)
    did(player, Deeds::joinedActivity, 1, kRoyalSiege);
  player.send(m_activity_siege_enter_toc{ask.type});
  sendTo(player, kRoyalPalace, cell);
}

/// The gates stand while the siege lasts.
void showPalaceGates(Player& player, const Arriving& arrival) {
  if (activityEnd(player.server, kRoyalSiege) == 0) return;
  if (arrival.map.id == kRoyalCity) arrival.reply.portal_list = kPalaceGates;
  if (arrival.map.id == kRoyalPalace) arrival.reply.portal_list = {kPalaceExit};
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
    when(showPalaceGates),
    when([](Server& server, const ActivityStarted& started) {
      if (started.id == kRoyalSiege)
        server.map(kRoyalCity).tell(m_map_slice_enter_toc{.portal_list = kPalaceGates});
    }),
    when([](Server& server, const ActivityEnded& ended) {
      if (ended.id != kRoyalSiege) return;
      for (const p_map_portal& gate : kPalaceGates)
        server.map(kRoyalCity).tell(m_map_portal_quit_toc{gate.id});
    }),
    everySecond([](Player& player) {
      if (player.map->id == kRoyalPalace && !isBesieging(player)) return sendTo(player, kRoyalCity);
      if (player.now() % 5 != 0 || !isBesieging(player)) return;
      const int gained = player.map->id == kRoyalPalace ? 20000 : 10000;
      gainExp(player, gained);
      player.today<RoyalSiegeGains>().exp += gained;
      sendRoyalSiege(player);
    }),
};

}  // namespace
}  // namespace practice
