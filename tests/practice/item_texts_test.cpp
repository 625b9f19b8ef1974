// Items do what their texts say, and what players leave unclaimed comes back to them.
#include "gamecore/proto/family.h"
#include "gamecore/proto/family_red_packets.h"
#include "gamecore/proto/item.h"
#include "gamecore/proto/letter.h"
#include "gamecore/proto/neigong.h"
#include "gamecore/proto/provisional/forge.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// Gives items to a veteran player on an in-process server, uses them, and compares what the player
// owns before and after. The tests share that one player, who is logged in when the fixture is
// built, and they read most results straight from the server's own state. Where something has to
// run out, the test moves the server clock first and then lets the client pass two seconds, so
// that the server acts on the new time before anything is checked.
struct ItemTexts : PracticeServer {
  Client client{server};
  Player& player = client.play({.veteran = true});

  // The stack is looked up with the binding that a newly made item of the type has, because bound
  // and unbound items are told apart. The whole count goes into one request, so a gain in the
  // table below is that of all the items together.
  void use(int typeId, int count = 1) {
    give(player, {item(typeId, count)});
    player.ask(m_item_use_tos{.itemid = found(stackFor(player, typeId, newItem(player, typeId, 1).bind)).id,
                              .usenum = count});
  }
};

TEST_F(ItemTexts, SayWhatAUseGives) {
  constexpr int heirloomStones = 1110099, feathers = 1110027, prestigeScore = 5;
  p_role_fight& fight = player.role().fight;
  // Level and experience are folded into one number, so a gain of 10000 means that the level
  // stayed and only the experience grew. A level won on the way would show as a jump of about 1e9.
  const auto innerPower = [&] {
    const p_hero_neigong& power = player.kept<m_neigong_list_toc>().all_list.at(0);
    return power.level * 1e9 + power.exp;
  };
  // Without a buff the store counts as 0, so the first stone is measured from nothing.
  const auto stoneHealth = [&] { return fight.buffs.empty() ? 0 : fight.buffs.back().buff_value; };
  const auto stones = [&] {
    // Which stone comes out is left to chance, so all eight consecutive types are added up: five
    // uses must give five stones, however they are spread.
    double sum = 0;
    for (int slot = 0; slot < 8; ++slot)
      sum += static_cast<double>(countInBag(player, heirloomStones + slot));
    return sum;
  };
  const struct {
    std::string_view text;
    int item, count;
    std::function<double()> amount;
    double gain;
  } cases[] = {
      {"恢复2000点生命", 24000102, 2, [&] { return fight.hp; }, 4000},
      {"存储500万点生命", 20300103, 1, stoneHealth, 5e6},
      {"打开获得100根羽毛", 25120001, 3, [&] { return countInBag(player, feathers); }, 300},
      {"一颗随机的传世石", 20000630, 5, stones, 5},
      {"增加100点声望", 25115005, 2, [&] { return owned(player, score(prestigeScore, 0)); }, 200},
      {"增加10000点内功经验", 1110031, 1, innerPower, 10'000},
      {"使用获得10万金币", 21000201, 2, [&] { return player.role().attr.silver; }, 200'000},
      {"打开获得10万绑金", 2061197, 1, [&] { return player.role().attr.silver_bind; }, 100'000},
  };
  for (const auto& one : cases) {
    // Health is lowered before each case so that healing has room to show: two potions of 2000
    // lead from 1000 to 5000, a gain of 4000.
    fight.hp = 1000;
    const double before = one.amount();
    use(one.item, one.count);
    EXPECT_EQ(one.amount() - before, one.gain) << one.text;
  }
}

TEST_F(ItemTexts, WhatNobodyTakesOfAFamilysPacketComesBack) {
  server.command("family 1");
  // The order matters: the dismissal ends the family that the packets are sent to, so it has to
  // come last.
  const std::pair<const char*, std::function<void()>> ends[] = {
      {"its time", [&] { server.setClock(server.now() + 12 * kHour); }},
      {"the family's end", [&] { player.ask(m_family_dismiss_tos{}); }}};
  for (const auto& [end, happens] : ends) {
    player.ask(m_family_red_packets_send_tos{.gold = 5000, .num = 5});
    // Read after the packet is paid for. Nobody takes a share, so the full 5000 must come back on
    // top of this.
    const double after = attribute(player, Change::gold);
    happens();
    client.pass(2);
    EXPECT_EQ(attribute(player, Change::gold), after + 5000) << end;
  }
}

TEST_F(ItemTexts, TheTemplesTokensEndWithIt) {
  constexpr int temple = 39, token = 1261334;
  startActivity(server, temple, kMinute);
  give(player, {item(token, 30)});
  // The activity runs for one minute, so two minutes later it is surely over.
  server.setClock(server.now() + 2 * kMinute);
  client.pass(2);
  EXPECT_EQ(countInBag(player, token), 0);
}

TEST_F(ItemTexts, TheSuitContestPaysByMailOnceItsWeekIsOver) {
  for (const p_goods& piece : worn(player)) player.kept<m_suit_list_toc>().good_ids.push_back(piece.id);
  const auto weeksLater = [&](int weeks) {
    server.setClock(server.now() + weeks * 7 * kDay);
    client.pass(2);
    const auto letters = client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters;
    return std::ranges::count(letters, "套装比拼奖励", &p_letter_simple_info::title);
  };
  const auto first = weeksLater(1);
  EXPECT_GT(first, 0);
  // Zero weeks leave the clock alone and only let the server run on for two seconds. An equal
  // count shows that the prize isn't mailed a second time.
  EXPECT_EQ(weeksLater(0), first);
}

}  // namespace
}  // namespace practice
