// The siege of the royal city. Rivals stand in the palace, which is entered by a gate or for a fee; whoever
// beats the last of them holds it a minute later, until others find it without a defender.
#include "practice/pvp/royal_siege.h"

#include "gamecore/config/tables/activity.h"
#include "gamecore/proto/activity_siege.h"
#include "gamecore/proto/records/role.h"
#include "practice/activities/schedule.h"
#include "practice/collections/titles.h"
#include "practice/family/family.h"
#include "practice/pvp/rivals.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

constexpr int kRoyalSiege = 57, kRoyalCity = 105310, kRoyalPalace = 105320, kPalaceFee = 100;
constexpr int kPaidEntry = 1;
constexpr int kGuardedPalace =
    10532;  // the palace that the guard in the city offers: the same, by another id
// The front gate and the back gate; the client tells them apart by their row.
const std::vector<p_map_portal> kPalaceGates = {
    {.id = 1, .to_map_id = kRoyalPalace, .to_tx = 38, .to_ty = 50, .pos = {83, 62}},
    {.id = 2, .to_map_id = kRoyalPalace, .to_tx = 30, .to_ty = 30, .pos = {79, 32}}};
const p_map_portal kPalaceExit{.id = 1, .to_map_id = kRoyalCity, .to_tx = 79, .to_ty = 62, .pos = {38, 53}};

constexpr double kFirstHolder = 900000;  // no family that a player can join

struct PalaceHolder {
  double familyId = kFirstHolder;
  std::string familyName = "天下会";
  std::int32_t heldFrom = 0;  // a minute after the palace was taken
  double kingId = 0;          // as `kingOf` says; 0: the first companion
};
struct RoyalPalace {
  PalaceHolder holder, before;  // whoever held it before still does until the holder's minute is over
  double castellan = 0;
};

struct PalaceGarrison {
  bool posted = false;  // in this siege
};
struct RoyalSiegeGains {
  double exp = 0;
};
/// Of a player who was let into the palace from elsewhere than the royal city.
struct BesiegersHome {
  int mapId = 0;  // 0: none
  p_pos pos;
};

bool isBesieging(Player& player) {
  return player.map && (player.map->id == kRoyalCity || player.map->id == kRoyalPalace) &&
         activityEnd(player.server, kRoyalSiege) != 0;
}

RoyalPalace& royalPalace(Server& server) { return server.shared().kept<RoyalPalace>(); }

void sendRoyalSiege(Player& player) {
  if (!isBesieging(player)) return;
  const PalaceHolder& palace = royalPalace(player.server).holder;
  const std::int16_t rate = player.map->id == kRoyalPalace ? 200 : 100;
  player.send(m_activity_siege_info_toc{palace.familyId, rate, player.kept<RoyalSiegeGains>().exp,
                                        palace.heldFrom, activityEnd(player.server, kRoyalSiege),
                                        palace.familyName});
}

bool holdsPalace(Player& player) {
  return royalPalace(player.server).holder.familyId == player.role().base.family_id;
}

// --- The palace ---

/// The leader of the family. Where nobody plays him, as in the old families, it is whoever has taken the
/// palace, or else the first member whom somebody plays.
double kingOf(Server& server, const PalaceHolder& holder) {
  Family* family = findFamily(server, holder.familyId);
  if (!family) return holder.kingId;
  std::vector<double> heirs = {family->info.owner_role_id, holder.kingId};
  for (const p_family_member_info& member : family->info.members) heirs.push_back(member.role_id);
  const auto king = std::ranges::find_if(
      heirs, [&](double role) { return findMember(*family, role) && isPerson(server, role); });
  return king == heirs.end() ? 0 : *king;
}

bool isDefended(Map& palace) {
  return palace.monstersAlive() > 0 || std::ranges::any_of(palace.players, [](Player* player) {
           return holdsPalace(*player) && player->role().fight.hp > 0;
         });
}

void setHolder(Server& server, const PalaceHolder& holder) {
  RoyalPalace& palace = royalPalace(server);
  if (palace.holder.heldFrom <= server.now()) palace.before = palace.holder;
  palace.holder = holder;
  palace.holder.kingId = kingOf(server, holder);
  palace.holder.heldFrom = static_cast<std::int32_t>(server.now()) + kMinute;
  for (Player* player : server.online()) {
    showLooks(*player);  // only the family that holds it is the palace's
    sendRoyalSiege(*player);
  }
}

/// Only a family can hold it.
void takePalace(Player& player) {
  const p_role_base& base = player.role().base;
  if (base.family_id == 0 || player.role().fight.hp <= 0 || isDefended(*player.map)) return;
  setHolder(player.server,
            {.familyId = base.family_id, .familyName = base.family_name, .kingId = player.id()});
}

/// Rivals take it from those whom they have struck down.
void losePalace(Player& fallen) {
  const auto stands = [](Player* one) { return holdsPalace(*one) && one->role().fight.hp > 0; };
  if (holdsPalace(fallen) && fallen.map->monstersAlive() > 0 &&
      std::ranges::none_of(fallen.map->players, stands))
    setHolder(fallen.server, {});
}

/// Measured against the first who comes. If his side holds the palace, they have come to win it back.
void postGarrison(Map& palace, Player& against) {
  constexpr MapCell throne{38, 43};
  constexpr double shareOfFour = 0.45;
  for (Rival guard : rivals().subspan(1, 4)) {
    const std::string name = fmt::format("[{}]{}", PalaceHolder{}.familyName, guard.name);
    guard.name = name.c_str();
    spawnMirror(palace, against, guard, palace.near(throne, 2), shareOfFour);
  }
  palace.onCleared = takePalace;
  palace.onDeath = losePalace;
}

void arriveInSiege(Player& player) {
  if (isBesieging(player) && player.map->id == kRoyalPalace) {
    Map& palace = *player.map;
    if (!std::exchange(palace.state<PalaceGarrison>().posted, true)) postGarrison(palace, player);
    takePalace(player);
  }
  sendRoyalSiege(player);
}

void joinSiege(Player& player, MapCell cell) {
  if (totalToday(player, Deeds::joinedActivity, kRoyalSiege) == 0)
    did(player, Deeds::joinedActivity, 1, kRoyalSiege);
  const p_role_pos& from = player.role().pos;
  player.kept<BesiegersHome>() =
      from.map_id == kRoyalCity ? BesiegersHome{} : BesiegersHome{from.map_id, from.pos};
  sendTo(player, kRoyalPalace, cell);
}

void leavePalace(Player& player) {
  const BesiegersHome home = std::exchange(player.kept<BesiegersHome>(), {});
  reviveOnLeaving(player);
  home.mapId ? sendTo(player, home.mapId, cellOf(home.pos)) : sendTo(player, kRoyalCity);
}

void enterPalace(Player& player, const m_activity_siege_enter_tos& ask) {
  require(player.map && !player.instance, "不在活动期间");
  requireActivity(player, kRoyalSiege);
  requireAlive(player);
  MapCell cell{ask.tx, ask.ty};
  if (ask.type == kPaidEntry) {
    require(!holdsPalace(player), "只有非守方成员可以使用，守方请走至尊皇城的宫门");
    pay(player, {anyGold(kPalaceFee)});
    cell = player.server.map(kRoyalPalace).near(cellOf(arrivalOn(kRoyalPalace)), 5);
  } else {
    const auto standsAt = [&](const p_map_portal& gate) {
      return distance(gate.pos, player.role().pos.pos) <= 2;
    };
    require(player.map->id == kRoyalCity && std::ranges::any_of(kPalaceGates, standsAt), Error::badRequest);
  }
  player.send(m_activity_siege_enter_toc{ask.type});
  joinSiege(player, cell);
}

void passPalaceGuard(Player& player, const Travelling& journey) {
  if (journey.mapId != kGuardedPalace) return;
  require(isBesieging(player), "不在活动期间");
  requireActivity(player, kRoyalSiege);
  joinSiege(player, {kPalaceGates[0].to_tx, kPalaceGates[0].to_ty});
}

/// The gates stand while the siege lasts.
void showPalaceGates(Player& player, const Arriving& arrival) {
  if (activityEnd(player.server, kRoyalSiege) == 0) return;
  if (arrival.map.id == kRoyalCity) arrival.reply.portal_list = kPalaceGates;
  if (arrival.map.id == kRoyalPalace) arrival.reply.portal_list = {kPalaceExit};
}

// --- After the siege ---

void payBesieger(Player& player) {
  constexpr int prestigeToken = 25115005, ironRuler = 1006, lordOfTheCity = 1019;
  if (royalPalace(player.server).castellan == player.id()) {
    did(player, "wonSiege");
    for (const int title : {ironRuler, lordOfTheCity}) passTitle(player, title);
  }
  if (std::exchange(player.kept<RoyalSiegeGains>().exp, 0) == 0) return;
  if (holdsPalace(player))
    sendLetter(player, "皇城争霸获胜奖励", "你的一方守住了皇宫。", {item(prestigeToken, 10)});
  else
    sendLetter(player, "皇城争霸参与奖励", "感谢参加皇城争霸。", {item(prestigeToken, 2)});
}

void endRoyalSiege(Server& server, const ActivityEnded& ended) {
  if (ended.id != kRoyalSiege) return;
  for (const p_map_portal& gate : kPalaceGates) server.map(kRoyalCity).tell(m_map_portal_quit_toc{gate.id});
  Map& palace = server.map(kRoyalPalace);
  auto& [holder, before, castellan] = royalPalace(server);
  if (holder.heldFrom > server.now()) holder = before;
  holder.kingId = kingOf(server, holder);
  if (castellan != holder.kingId) {
    happen(server, CastellanLeaves{});
    castellan = holder.kingId;
  }
  palace.removeMonsters();
  palace.state<PalaceGarrison>() = {};
  server.visitAll(payBesieger);
  for (Player* player : server.online()) showLooks(*player);
}

p_role_style figureOf(Player& player) {
  return {player.id(),
          static_cast<std::uint8_t>(player.category()),
          static_cast<std::uint8_t>(player.sex()),
          0,
          player.name(),
          onMap(player).skin};
}

void sendRoyalFamily(Player& player, const m_activity_siege_family_tos&) {
  const PalaceHolder& palace = royalPalace(player.server).holder;
  const int daysAhead =
      std::max(0, found(gameconfig::activity[kRoyalSiege]).serverOpenDays - player.server.serverDay());
  m_activity_siege_family_toc family{midnight(player.now()) + daysAhead * kDay + 20 * kHour};
  if (player.now() >= family.start_time + kHour) family.start_time += kDay;
  if (daysAhead == 0) {
    family = {family.start_time, palace.familyId,
              palace.heldFrom ? dayNumber(player.now()) - dayNumber(palace.heldFrom) : 3, palace.familyName};
    const auto crown = [&family](Player& king) { family.king_role = {figureOf(king)}; };
    if (!player.server.visit(palace.kingId, crown)) {
      for (Player* member : player.server.companions())
        (family.king_role.empty() ? family.king_role : family.members1).push_back(figureOf(*member));
    }
  }
  player.send(family);
}

const Answers royalSiege = {
    on(enterPalace),
    when(passPalaceGuard),
    on(sendRoyalFamily),
    whenEntered(arriveInSiege),
    when(showPalaceGates),
    when([](Server& server, const ActivityStarted& started) {
      if (started.id == kRoyalSiege)
        server.map(kRoyalCity).tell(m_map_slice_enter_toc{.portal_list = kPalaceGates});
    }),
    when(endRoyalSiege),
    when([](Player& player, const Looks& looks) {
      looks.role.is_king = player.id() == castellanId(player.server);
      looks.role.is_king_family = holdsPalace(player);
    }),
    everySecond([](Player& player) {
      if (player.map->id == kRoyalPalace && !isBesieging(player)) return leavePalace(player);
      if (player.map->id == kRoyalPalace) takePalace(player);  // its last defender may have fallen or left
      if (player.now() % 5 != 0 || !isBesieging(player) || player.role().fight.hp <= 0) return;
      const int gained = player.map->id == kRoyalPalace ? 20000 : 10000;
      gainExp(player, gained);
      player.kept<RoyalSiegeGains>().exp += gained;
      sendRoyalSiege(player);
    }),
};

}  // namespace

double castellanId(Server& server) {
  const double castellan = royalPalace(server).castellan;
  return server.characters.find(castellan) ? castellan : server.companion().id();
}

}  // namespace practice
