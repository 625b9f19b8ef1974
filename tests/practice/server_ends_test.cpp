// What the end of the server costs whoever is on a private map. `./run` stops it with each client.
#include "gamecore/proto/letter.h"
#include "practice/items/loot.h"
#include "practice/rules.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

struct ServerEnds : testing::Test {
  Folder kept;
  const std::string file = (kept.path / "characters.json").string();

  using Work = std::function<void(Client&, Player&)>;
  /// The server stops in good order, or is killed after it has saved. On the next one the same character goes
  /// on.
  void play(const Profile& profile, bool killed, const Work& before, const Work& after) {
    double now = 1'700'000'000, id = 0;
    const std::string left = file + ".left";
    std::filesystem::remove(file);
    {
      Server server({.saveFile = file, .now = now, .seed = 5});
      Client client(server);
      Player& player = client.play(profile);
      id = player.id();
      before(client, player);
      now = server.now();
      server.characters.save();
      std::filesystem::copy_file(file, left, std::filesystem::copy_options::overwrite_existing);
    }
    if (killed) std::filesystem::rename(left, file);
    Server next({.saveFile = file, .now = now + 10, .seed = 5});
    Client client(next);
    Player& player = client.resume(id);
    client.pass(2);
    after(client, player);
  }
};

TEST_F(ServerEnds, WhatLiesForHimInAnInstanceIsHisAlsoWithAFullBag) {
  constexpr int cave = 900001, ring = 1021007;
  for (const bool isFull : {false, true})
    play(
        {.veteran = true}, false,
        [&](Client& client, Player& player) {
          sendTo(player, openInstance(player, cave, 600));
          client.enter();
          dropFor(*player.map, player, {.num = 1, .goodstypeid = ring}, cellOf(player.role().pos.pos));
          EXPECT_EQ(countInBag(player, ring), 0);
          if (isFull) bagOf(player).grid_number = static_cast<std::int16_t>(bagOf(player).goods.size());
        },
        [&](Client& client, Player& player) {
          std::int64_t written = 0;
          for (const auto& letter : client.ask<m_letter_get_toc>(m_letter_get_tos{}).letters)
            written += std::ranges::count(
                client.ask<m_letter_open_toc>(m_letter_open_tos{letter.id}).result.goods_list, ring,
                &p_goods::typeid_);
          EXPECT_EQ(countInBag(player, ring), !isFull);
          EXPECT_EQ(written, isFull);
        });
}

}  // namespace
}  // namespace practice
