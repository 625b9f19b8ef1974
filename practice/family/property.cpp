// Donations, the depot, skills and red packets.
#include "gamecore/config/tables/family.h"
#include "gamecore/config/tables/family_skill2.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/fmldepot.h"
#include "practice/characters/strangers.h"
#include "practice/companions.h"
#include "practice/family/family.h"
#include "practice/social/mail.h"

namespace practice {
namespace {

// donateCoins and the family-depot command stay within limits like this one by checking before
// they push; composing needs no such check, because it removes three pieces for each one it adds.
constexpr std::size_t kDepotCells = 160;

// Credits one contribution for each full thousand, by integer division: 10000 brings 10, and 25999
// brings 25. The smallest donation is tested before anything is paid.
void donateCoins(Player& player, const m_family_donate_tos& ask) {
  Family& family = familyOf(player);
  require(ask.donate_value >= 10000, Error::badRequest);
  pay(player, {silver(ask.donate_value)});
  const int contribution = ask.donate_value / 1000;
  addContribution(player, contribution);
  // The sum is taken in 64 bits because it can pass the 32-bit field. With 2147480000 in the
  // treasury, a donation of 10000 would give 2147490000, so INT32_MAX is stored instead.
  family.info.money = static_cast<std::int32_t>(
      std::min<std::int64_t>(std::int64_t{family.info.money} + ask.donate_value, INT32_MAX));
  // Members hear the new sum before levels are raised. The loop below runs until raiseLevel
  // returns false, so one donation can bring several levels.
  tellFamily(player.server, family, m_family_info_change_toc{{{1, family.info.money}}});
  while (raiseLevel(player.server, family)) continue;
  logEvent(player.server, family, FamilyEvent::donated, memberOf(player),
           {1, ask.donate_value, contribution, ask.donate_value});
  player.send(m_family_donate_toc{ask.donate_type, ask.donate_value, contribution});
  did(player, "familyDonated");
}

/// 帮会贡献 comes as a reward too. Who has no family keeps it until he joins one.
void creditContribution(Player& player) {
  // Less than one whole point stays in the attribute and waits. It is set to zero once it is
  // credited, or the next second would credit the same points again.
  const double won = attribute(player, Change::family_contribute);
  if (won < 1 || player.role().base.family_id == 0) return;
  setAttribute(player, Change::family_contribute, 0);
  addContribution(player, static_cast<std::int64_t>(won));
}

struct FamilyUpkeep {
  // One day number serves all families, since it is kept with the shared data of the server and
  // not in a family.
  int paidDay = 0;  // 0: never
};

// Called every second, but charges only when the day number has changed. The exchange stores today
// at once, so later calls on the same day stop at the test. The very first call only notes the day
// and charges nothing.
void payUpkeep(Server& server, const ServerSecond&) {
  const int today = dayNumber(server.now());
  const int last = std::exchange(server.shared().kept<FamilyUpkeep>().paidDay, today);
  if (last == 0 || last == today) return;
  const auto isServers = [&](const p_family_member_info& member) {
    return !isPerson(server, member.role_id);
  };
  for (Family& family : allFamilies(server)) {
    // Days between two runs are charged together, at the rate of the current level: from day 100
    // to day 103 at 500 a day, 1500 go. The result may fall below zero, except in a family with a
    // member whom the server plays.
    family.info.money -= (today - last) * found(gameconfig::family[family.info.level]).daily_reduce_money;
    // Members whom the server plays let no family fall into debt.
    if (std::ranges::any_of(family.info.members, isServers))
      family.info.money = std::max(family.info.money, 0);
    // Strangers never log in, but they are said to come by every day.
    for (p_family_member_info& member : family.info.members)
      if (findStranger(&Stranger::id, member.role_id))
        member.last_login_time += (static_cast<int>(server.now()) - member.last_login_time) / kDay * kDay;
    tellFamily(server, family, m_family_info_change_toc{{{1, family.info.money}}});
  }
}

// --- The depot ---

void putIntoFamilyDepot(Player& player, const m_fmldepot_putin_tos& ask) {
  // The order of steps matters from here on: all refusals come first, then the copy into the
  // depot, and only then is the piece taken from the bag.
  Family& family = familyOf(player);
  p_goods& goods = found(inBag(player, ask.item_id));
  const ItemVoRow& type = found(gameconfig::itemVO[goods.typeid_]);
  // family_cont is both what a gift earns here and what takeFromFamilyDepot charges, so giving a
  // piece and taking it back leaves the contribution even. Rows without a positive value stay out
  // of the depot.
  require(type.family_cont > 0 && !goods.bind, "该物品不能捐献");
  require(family.depot.size() < kDepotCells, "帮会仓库已满");
  // `goods` refers to the piece in the bag, so it is copied here and into the reply before
  // takeItem changes the bag. `type` is a table row and can still be read afterwards.
  family.depot.push_back(goods);
  player.send(m_fmldepot_putin_toc{goods});
  takeItem(player, goods, 1);
  addContribution(player, type.family_cont);
  logEvent(player.server, family, FamilyEvent::gave, memberOf(player), {type.typeid_});
  did(player, "familyGaveEquipment");
}

// Finds a piece by its item id and refuses when it is gone, for instance because another member
// was quicker. The iterator holds only until the depot is next changed, so callers erase last.
std::vector<p_goods>::iterator inFamilyDepot(Family& family, int id) {
  const auto goods = std::ranges::find(family.depot, id, &p_goods::id);
  require(goods != family.depot.end(), "物品已不在仓库中");
  return goods;
}

void takeFromFamilyDepot(Player& player, const m_fmldepot_takeout_tos& ask) {
  Family& family = familyOf(player);
  const auto goods = inFamilyDepot(family, ask.item_id);
  const ItemVoRow& type = found(gameconfig::itemVO[goods->typeid_]);
  // A takeoutGrade of 0 sets no limit. With 5, a piece of grade 4 is open to any member, while
  // grade 5 and above ask familyOf again with the rank kElite. Only that check is wanted, not its
  // result.
  if (family.takeoutGrade > 0 && type.gradeNeed >= family.takeoutGrade) familyOf(player, kElite);
  require(fitInBag(player, {*goods}), Error::bagFull);
  // Charged before the piece is handed over, so a refusal here would leave it in the depot.
  addContribution(player, -type.family_cont);
  deliver(player, *goods);
  // Erasing comes after deliver, which still reads the piece through this iterator. The log below
  // needs only the table row.
  family.depot.erase(goods);
  player.send(m_fmldepot_takeout_toc{.item_id = ask.item_id});
  logEvent(player.server, family, FamilyEvent::exchanged, memberOf(player), {type.typeid_});
}

void destroyInFamilyDepot(Player& player, const m_fmldepot_destroy_tos& ask) {
  Family& family = familyOf(player, kDeputy);
  const auto goods = inFamilyDepot(family, ask.item_id);
  // Logged before erasing, because the type is read through the iterator that erase makes invalid.
  logEvent(player.server, family, FamilyEvent::destroyed, memberOf(player), {goods->typeid_});
  family.depot.erase(goods);
  player.send(m_fmldepot_destroy_toc{.item_id = ask.item_id});
}

// Draws evenly among the rows that may be donated and whose level lies within both bounds, the
// bounds included. The range must match at least one row, as there is nothing to fall back on.
int anyDepotEquipment(Server& server, int lowestLevel, int highestLevel) {
  std::vector<int> types;
  for (const ItemVoRow& type : gameconfig::itemVO)
    if (type.family_cont > 0 && type.level >= lowestLevel && type.level <= highestLevel)
      types.push_back(type.typeid_);
  return types.at(server.roll(0, static_cast<int>(types.size()) - 1));
}

// Turns every three pieces of level 60 into one random piece of level 70. The client names no
// pieces: they are taken in depot order, and the reply tells which went and which came.
void composeInFamilyDepot(Player& player, const m_fmldepot_compose_tos& ask) {
  Family& family = familyOf(player, kDeputy);
  m_fmldepot_compose_toc reply{.type = ask.type};
  for (const p_goods& goods : family.depot)
    if (goods.level == 60) reply.del_list.push_back(goods.id);
  // Rounds down to a multiple of three and keeps the first ids. Of 8 pieces 6 are used and 2 stay;
  // with fewer than three the list becomes empty and the request is refused.
  reply.del_list.resize(reply.del_list.size() / 3 * 3);
  require(!reply.del_list.empty(), "合成材料不足");
  std::erase_if(family.depot,
                [&](const p_goods& goods) { return std::ranges::count(reply.del_list, goods.id) > 0; });
  // del_list holds ids, not positions, so its size still gives the number of new pieces after the
  // depot has been thinned out.
  while (reply.add_list.size() < reply.del_list.size() / 3) {
    family.depot.push_back(newItem(player, anyDepotEquipment(player.server, 70, 70), 1));
    reply.add_list.push_back(family.depot.back());
  }
  player.send(reply);
}

// --- Skills, which a character keeps without a family too ---

struct FamilySkills {
  // Skill id to level. A skill that was never raised counts as 0, and merely reading it with []
  // adds such an entry.
  std::map<int, int> levels;
};

// The table rows of level 0 serve as the list of skills; the level sent with each is the player's
// own.
void listFamilySkills(Player& player, const m_family_skill_list_tos&) {
  m_family_skill_list_toc reply;
  for (const FamilySkill2Row& row : gameconfig::familySkill2)
    if (row.level == 0)
      reply.role_list.push_back({static_cast<std::uint8_t>(row.type),
                                 static_cast<std::uint8_t>(player.kept<FamilySkills>().levels[row.type]),
                                 true});
  player.send(reply);
}

/// The first six skills are the upper and lower bounds of three attributes.
bool isLowerBound(int skill) { return skill <= 6 && skill % 2 == 0; }

void raiseFamilySkill(Player& player, const m_family_skill_upgrade_tos& ask) {
  // The reference stays good although the lookup of the upper bound below may add an entry,
  // because std::map does not move its elements.
  int& level = player.kept<FamilySkills>().levels[ask.id];
  // The row of the next level holds both the demand and the price. Where there is none, the skill
  // cannot be raised further.
  const FamilySkill2Row& next = found(gameconfig::familyNewSkill2[ask.id][level + 1], Error::highestLevel);
  require(familyOf(player).info.level >= next.familylevel, "帮会等级不足");
  // The skill just before a lower bound is its upper bound. With skill 1 at level 5, skill 2 may
  // rise from 4 to 5 but not from 5 to 6.
  if (isLowerBound(ask.id))
    require(level < player.kept<FamilySkills>().levels[ask.id - 1], "下限不能高于上限，请先提升上限");
  addContribution(player, -next.payvalua);
  ++level;
  player.send(m_family_skill_upgrade_toc{.id = ask.id, .succ = true});
  refreshAttributes(player);
}

void addFamilySkills(Player& player, Attributes& sum) {
  // Only the sum with heroSeq 0 gets these bonuses.
  if (sum.heroSeq != 0) return;
  for (const auto& [id, level] : player.kept<FamilySkills>().levels) {
    const FamilySkill2Row* row = gameconfig::familyNewSkill2[id][level];
    // Entries of level 0 are common, since listing the skills creates them, and they add nothing.
    if (!row || level == 0) continue;
    p_role_fight more;
    more.max_hp = row->hp[sum.category];
    more.max_mp = row->mp;
    more.min_attack = row->attack2, more.max_attack = row->attack;
    more.min_phy_defence = row->defence2, more.max_phy_defence = row->defence;
    more.min_magic_defence = row->magic_defence2, more.max_magic_defence = row->magic_defence;
    sum.add(more);
  }
}

// --- Red packets ---

void returnOldPackets(Server& server, const ServerSecond&) {
  for (Family& family : allFamilies(server)) returnPackets(server, family, 12 * kHour);
}

void listFamilyPackets(Player& player, const m_family_red_packets_info_tos&) {
  Family& family = familyOf(player);
  m_family_red_packets_info_toc reply{.logs = family.packetLogs};
  // Each record is copied into the reply and only the copy gets its status: 2 if the asker has
  // already grabbed from the packet, 1 if not. The stored record stays the same for everybody.
  for (const Family::Packet& packet : family.packets)
    reply.red_packets.emplace_back(packet.record).status =
        std::ranges::count(packet.grabbers, player.id()) ? 2 : 1;
  player.send(reply);
}

// Type 1 tells of a packet sent, type 2 of a share grabbed. The log keeps the last 100 entries by
// dropping the oldest before it adds one, and the new entry goes to the whole family.
void logFamilyPacket(Player& player, std::uint8_t type, double id, int gold, int num) {
  Family& family = familyOf(player);
  if (family.packetLogs.size() >= 100) family.packetLogs.erase(family.packetLogs.begin());
  family.packetLogs.push_back({id, type, player.id(), gold, num, player.now(), player.name()});
  tellFamily(player.server, family, m_family_red_packets_log_toc{family.packetLogs.back()});
}

void sendFamilyPacket(Player& player, const m_family_red_packets_send_tos& ask) {
  Family& family = familyOf(player);
  // These bounds give at least 10 gold for each share at the start, which the draw in
  // grabFamilyPacket relies on.
  require(ask.gold >= 1000 && ask.num >= 1 && ask.num <= 100, Error::badRequest);
  pay(player, {gold(ask.gold)});
  const double id = player.server.characters.newItemId();
  // Gold and number are entered twice because grabbing lowers what remains, while the size of the
  // packet is kept. The list of grabbers starts empty.
  family.packets.push_back(
      {{id, ask.gold, ask.num, ask.gold, ask.num, player.id(), 1, player.now(), player.name()}, {}});
  logFamilyPacket(player, 1, id, ask.gold, ask.num);
}

void grabFamilyPacket(Player& player, const m_family_red_packets_grab_tos& ask) {
  auto& packets = familyOf(player).packets;
  const auto packet =
      std::ranges::find(packets, ask.id, [](const Family::Packet& one) { return one.record.id; });
  require(packet != packets.end() && packet->record.remain_num > 0, "红包已被抢完");
  require(!std::ranges::count(packet->grabbers, player.id()), "已经抢过这个红包了");
  p_family_red_packets& record = packet->record;
  // Draws from 1 to just under twice the average of what remains: 1000 gold in 10 shares gives 1
  // to 199. The last one takes the whole rest, so the shares add up to the packet. At least one
  // gold is left for each share still open.
  const int share = record.remain_num == 1
                        ? record.remain_gold
                        : player.server.roll(1, 2 * (record.remain_gold / record.remain_num) - 1);
  record.remain_gold -= share;
  --record.remain_num;
  // Remembered so that a second try is refused. A packet that has been emptied stays in the list
  // until it expires.
  packet->grabbers.push_back(player.id());
  give(player, {gold(share)});
  player.send(m_family_red_packets_grab_toc{ask.id, share});
  logFamilyPacket(player, 2, ask.id, share, 1);
}

const Answers familyProperty = {
    on(donateCoins),
    everySecond(creditContribution),
    when(payUpkeep),
    on([](Player& player, const m_fmldepot_info_tos&) {
      player.send(m_fmldepot_info_toc{familyOf(player).depot});
    }),
    on(putIntoFamilyDepot),
    on(takeFromFamilyDepot),
    on(destroyInFamilyDepot),
    on(composeInFamilyDepot),
    on([](Player& player, const m_fmldepot_setting_tos& ask) {
      // Only this setting asks for the rank kLeader. A grade of 0 lifts the limit on taking out.
      familyOf(player, kLeader).takeoutGrade = ask.grade;
      player.send(m_fmldepot_setting_toc{ask.grade});
    }),
    command("family-depot COUNT",
            [](Player& player, const Words& words) {
              // Stops at a full depot, however large COUNT is. The levels from 60 to 80 can
              // include pieces fit for composing.
              auto& depot = familyOf(player).depot;
              for (int left = words.number(0); left > 0 && depot.size() < kDepotCells; --left)
                depot.push_back(newItem(player, anyDepotEquipment(player.server, 60, 80), 1));
            }),
    on(listFamilySkills),
    on(raiseFamilySkill),
    when(addFamilySkills),
    when(returnOldPackets),
    on(listFamilyPackets),
    on(sendFamilyPacket),
    on(grabFamilyPacket),
    whenCompanionHears([](Player& companion, const m_family_red_packets_log_toc& push) {
      // Answers only news of a packet sent. Every grab is told through the same push, with type 2,
      // and must not set off another grab. Packets with a single share are left to others.
      if (push.log.type == 1 && push.log.num > 1) companion.ask(m_family_red_packets_grab_tos{push.log.id});
    }),
};

}  // namespace

// Works in two passes with the same test: first the senders get back what is left, then the
// packets are erased. If 300 of 1000 gold remain, the letter carries 300; an emptied packet goes
// without a letter.
void returnPackets(Server& server, Family& family, int lifetime) {
  const auto isOver = [&](const Family::Packet& packet) {
    return packet.record.mtime + lifetime <= server.now();
  };
  for (const Family::Packet& packet : family.packets) {
    const int rest = packet.record.remain_gold;
    if (!isOver(packet) || rest <= 0) continue;
    server.visit(packet.record.role_id, [&](Player& sender) {
      sendLetter(sender, "帮会红包退还", fmt::format("你的红包还剩{}元宝无人领取，已退还给你。", rest),
                 {gold(rest)});
    });
  }
  std::erase_if(family.packets, isOver);
}

}  // namespace practice
