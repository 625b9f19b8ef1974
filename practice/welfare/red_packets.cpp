// World red packets: the pool, its senders and its log belong to the whole server.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/world_red_packets.h"
#include "gamecore/proto/world_redbag.h"
#include "practice/buffs.h"
#include "practice/collections/titles.h"
#include "practice/rules.h"

namespace practice {
namespace {

// The last two are error numbers handed to require, not limits.
constexpr int kGrabsADay = 10, kGrabWait = 30 * kMinute, kNeedsVip = 340008, kNoTriesLeft = 426004;

// One record for the whole server. lastSender holds only the sender's details; grabPacket copies
// it and fills in the amount and the waiting time.
struct WorldPackets {
  int pool = 0;
  m_world_redbag_grab_toc lastSender;
  std::vector<p_world_redbag_rank> senders;  // the most generous first
  std::vector<p_world_redbag_log> logs;
};
struct PacketGrabs {
  int count = 0;
};

WorldPackets& worldPackets(Player& player) { return player.server.shared().kept<WorldPackets>(); }

// Relies on the order that sendPacket keeps. The minimum avoids running past the end while there
// are fewer than ten senders.
std::vector<p_world_redbag_rank> topSenders(const WorldPackets& world) {
  return {world.senders.begin(),
          world.senders.begin() + std::min<std::ptrdiff_t>(10, std::ssize(world.senders))};
}

// A player who has sent nothing gets an entry with only the id filled in, so callers need no
// special case.
p_world_redbag_rank ownSending(Player& player) {
  const auto& senders = worldPackets(player).senders;
  const auto own = std::ranges::find(senders, player.id(), &p_world_redbag_rank::role_id);
  return own == senders.end() ? p_world_redbag_rank{.role_id = player.id()} : *own;
}

// Type 1 is a packet sent and type 2 one grabbed. The caller must have changed the pool already,
// since its new size goes to everyone here. The log keeps the last 20 entries.
void announcePacket(Player& player, std::uint8_t type, int ingots) {
  WorldPackets& world = worldPackets(player);
  world.logs.push_back({player.now(), player.id(), type, ingots, player.name()});
  if (world.logs.size() > 20) world.logs.erase(world.logs.begin());
  player.server.tell(m_world_redbag_log_toc{topSenders(world), world.logs.back()});
  player.server.tell(m_world_redbag_change_toc{world.pool});
}

void sendPacketInfo(Player& player, const m_world_redbag_info_tos&) {
  const WorldPackets& world = worldPackets(player);
  const auto& grab = player.kept<m_world_redbag_grab_toc>();
  const p_world_redbag_rank own = ownSending(player);
  player.send(m_world_redbag_info_toc{own.gold, grab.next_time, own.rank, world.pool, grab.role_id, grab.sex,
                                      grab.category, grab.gold, grab.role_name, topSenders(world),
                                      world.logs});
}

/// The best honour that the sender's place and sum earn: a title, or a buff that gives attack and life.
void honourSender(Player& player) {
  const p_world_redbag_rank own = ownSending(player);
  for (const WorldRedPacketsRow& honour : gameconfig::world_red_packets) {
    // The place must be at least as good as the row's and the sum at least its limit. The first
    // row that fits ends the search, so the table has to list better honours first.
    if (own.rank > honour.rank || own.gold < honour.rank_limit) continue;
    if (honour.title_id != 0) return grantTitle(player, honour.title_id);
    return giveBuff(player, honour.buff_id);
  }
}

/// Beside the attack of its buff, an honour gives the life that stands last in its text.
void addHonour(Player& player, Attributes& sum) {
  // Only the sum with heroSeq 0 gets the life; for others it is left out.
  if (sum.heroSeq != 0) return;
  for (const WorldRedPacketsRow& honour : gameconfig::world_red_packets) {
    if (honour.buff_id == 0 || !hasBuff(player, honour.buff_id)) continue;
    if (const auto numbers = gameconfig::numbers(honour.desc1); !numbers.empty())
      sum.add({.max_hp = static_cast<std::int32_t>(numbers.back())});
  }
}

void sendPacket(Player& player, const m_world_redbag_send_tos& ask) {
  require(ask.gold > 0 && ask.gold <= 10'000, Error::badRequest);
  pay(player, {gold(ask.gold)});
  WorldPackets& world = worldPackets(player);
  // Read before the old entry is erased below, or the earlier packets would be lost from the sum.
  // A sender with 300 who gives 200 is entered again with 500.
  const int sent = ownSending(player).gold + ask.gold;
  std::erase_if(world.senders, [&](const auto& sender) { return sender.role_id == player.id(); });
  world.senders.push_back({player.id(), 0, sent, player.name()});
  // The sort is stable and the new entry stands last, so a sender who draws level with another is
  // placed behind.
  std::ranges::stable_sort(world.senders, std::greater(), &p_world_redbag_rank::gold);
  // All ranks are written anew, because one packet can push several others down.
  for (int rank = 1; auto& sender : world.senders) sender.rank = rank++;
  world.pool += ask.gold;
  world.lastSender = {.role_id = player.id(),
                      .sex = player.role().base.sex,
                      .category = static_cast<std::uint8_t>(player.category()),
                      .role_name = player.name()};
  player.send(m_world_redbag_send_toc{sent, ownSending(player).rank, world.pool});
  announcePacket(player, 1, ask.gold);
  // Comes last, as the honour depends on the new rank and sum.
  honourSender(player);
}

void grabPacket(Player& player, const m_world_redbag_grab_tos&) {
  WorldPackets& world = worldPackets(player);
  auto& grab = player.kept<m_world_redbag_grab_toc>();
  // All checks come before the first change, so a refused grab costs neither a try nor waiting
  // time.
  require(player.vip() > 0, kNeedsVip);
  require(player.today<PacketGrabs>().count < kGrabsADay, kNoTriesLeft);
  require(player.now() >= grab.next_time, Error::cooldown);
  require(world.pool > 0, Error::other);
  ++player.today<PacketGrabs>().count;
  // Overwrites the player's whole record, including next_time, so the amount and the next time
  // must be set after it.
  grab = world.lastSender;
  grab.gold = player.server.roll(1, world.pool / 5);
  grab.next_time = player.now() + kGrabWait;
  world.pool -= grab.gold;
  give(player, {boundGold(grab.gold)});
  player.send(grab);
  announcePacket(player, 2, grab.gold);
}

const Answers redPackets = {
    on(sendPacketInfo),
    on(sendPacket),
    when(addHonour),
    on(grabPacket, refusedIn<m_world_redbag_grab_toc>),
    // A companion grabs what a player has sent.
    whenCompanionHears([](Player& companion, const m_world_redbag_log_toc& push) {
      // Reacts to sent packets only. The grab is announced as type 2, which this test ignores, so
      // the companion doesn't set itself off again.
      if (push.log.type == 1 && &companion == &companion.server.companion() &&
          push.log.role_id != companion.id())
        companion.ask(m_world_redbag_grab_tos{});
    }),
    serverCommand("packet INGOTS",
                  [](Server& server, const Words& words) {
                    // Uses the ordinary request, so the limit of 10,000 and the payment apply here
                    // too.
                    server.companion(1).ask(m_world_redbag_send_tos{words.number(0)});
                  }),
};

}  // namespace
}  // namespace practice
