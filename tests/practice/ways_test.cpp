// The windows "ways to get" send players somewhere for an item. Each way is tried until it has given what it
// promises.
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/huoqutujing.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/proto/caishen.h"
#include "gamecore/proto/item.h"
#include "gamecore/proto/mining_fb.h"
#include "gamecore/proto/pay_rebate.h"
#include "gamecore/proto/shop.h"
#include "gamecore/proto/vip_shop.h"
#include "practice/rules.h"
#include "practice/skills/targets.h"
#include "tests/practice/bare_client.h"

namespace practice {
namespace {

// One player serves the whole run, so his totals grow from way to way. That is why the test
// compares them with their value just before the visits and not with zero.
struct WaysToItems : PracticeServer {
  Client client{server};
  Player& player = client.play({.veteran = true, .gold = 100'000'000});

  // Skips the fight: the hp goes straight to 0 and killIfSpent settles the death. What then lies
  // in map.drops, money apart, is handed over by type, without the number that the drop itself
  // carries.
  void kill(int mapId, int boss) {
    Map& map = server.addPrivateMap(mapId);
    Monster& monster = found(map.spawn(boss, cellOf(arrivalOn(mapId)), false));
    monster.info.hp = 0;
    killIfSpent(map, monster, player, 0);
    for (const auto& [id, thing] : map.drops)
      if (!thing.ismoney) give(player, {item(thing.goodstypeid)});
  }

  // The loop runs over a copy of the goods, because using a pack can change the bag underneath it.
  void openPacks() {
    for (const p_goods& pack : std::vector(bagOf(player).goods))
      if (constexpr int packs = 205; pack.type == packs)
        player.ask(m_item_use_tos{.itemid = pack.id, .usenum = 1});
  }

  void buyDiscounts() {
    for (int id = 1; id <= 84; ++id) player.ask(m_vip_shop_buy_tos{id, 1});
    // The days go round from 1 to 14: day 13 leads to 14, and day 14 to 14 % 14 + 1 = 1. Repeated
    // visits thus meet the offers of the different days.
    server.setServerDay(server.serverDay() % 14 + 1);
    server.setClock(server.now() + kDay);
  }

  // The packs have to be opened within the same visit, since the test empties the bag before the
  // next one. The clock moves on last, so that the next visit recharges on a new day.
  void claimDailyRecharge() {
    recharge(player, 30'000);
    for (int tier = 1; tier <= 4; ++tier) player.ask(m_pay_rebate_fetch_tos{2, tier});
    openPacks();
    server.setClock(server.now() + kDay);
  }

  void joinActivities() {
    for (const ActivityRow& activity : gameconfig::activity)
      did(player, Deeds::joinedActivity, 1, activity.id);
    server.setClock(server.now() + kDay);
  }

  // The ore is given anew at each visit, as the bag has just been emptied and there would be
  // nothing to sell.
  void sellOre() {
    give(player, {item(5200044, 5)});
    player.ask(m_mining_fb_sale_tos{});
  }

  void buyFromMainShop() {
    for (const int shop : {1002, 1003})
      for (const Shop2Row* offer : gameconfig::shopIds[shop])
        player.ask(m_shop_buy_tos{.shop_id = shop, .buy_itemid = offer->goodsId, .buy_num = 1});
  }

  /// A way's place, as its text names it, and a visit there.
  const std::vector<std::pair<std::string_view, std::function<void()>>> places = {
      {"野外BOSS", [this] { kill(901003, 901003001); }},
      {"个人BOSS", [this] { kill(620001, 620001001); }},
      {"变异BOSS", [this] { kill(901001, 901001101); }},
      {"世界BOSS", [this] { kill(61001, 901003001); }},
      {"活动大厅", [this] { joinActivities(); }},
      {"材料副本", [this] { did(player, Deeds::clearedInstance, 1, 640001); }},
      {"三界塔", [this] { reached(player, Deeds::towerLayer, total(player, Deeds::towerLayer) + 1); }},
      {"祈祷",
       [this] {
         for (const std::uint8_t type : {1, 2}) player.ask(m_caishen_fetch_tos{type});
       }},
      {"挖矿", [this] { sellOre(); }},
      {"闯关挂机", [this] { kill(100002, 100003001); }},
      {"商城", [this] { buyFromMainShop(); }},
      {"每日充值", [this] { claimDailyRecharge(); }},
      {"vip折扣商店", [this] { buyDiscounts(); }},
  };

  /// How much of it he has ever got. A group of ways gives fragments of one name in several sizes.
  double gained(const HuoqutujingRow& way) {
    // For these types the way's name is the beginning of several item names, so the totals of the
    // matching items are added up. A gain in one size is then enough to raise the sum.
    if (way.itemType > 1100) {
      double sum = 0;
      for (const ItemVoRow& type : gameconfig::itemVO)
        if (type.name.starts_with(way.name))
          sum += static_cast<double>(total(player, Deeds::gainedItem, type.typeid_));
      return sum;
    }
    // Items are measured by the running total of what was gained, which emptying the bag must not
    // lower. Things of another kind have their amount taken from owned().
    const Thing thing = item(way.itemId);
    if (thing.kind == Thing::Kind::item)
      return static_cast<double>(total(player, Deeds::gainedItem, thing.id));
    return static_cast<double>(owned(player, thing));
  }
};

TEST_F(WaysToItems, GiveWhatTheyPromise) {
  for (const HuoqutujingRow& way : gameconfig::huoqutujing) {
    // The first place whose name occurs in the text wins, so the order of places decides when a
    // text names several.
    const auto place = std::ranges::find_if(
        places, [&](const auto& one) { return way.output.find(one.first) != way.output.npos; });
    ASSERT_NE(place, places.end()) << way.output;
    const double before = gained(way);
    bool kept = false;
    // One visit need not bring the item, so there are up to 400, and the first gain ends them.
    for (int visit = 0; visit < 400 && !kept; ++visit) {
      // Emptied before each visit, so that the yield of hundreds of visits does not pile up in the
      // bag.
      bagOf(player).goods.clear();
      place->second();
      kept = gained(way) > before;
    }
    EXPECT_TRUE(kept) << way.name << ": " << way.output;
  }
}

}  // namespace
}  // namespace practice
