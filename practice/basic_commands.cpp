// The commands that belong to no feature. Names that begin with "t4_" are those of the table cmdConfig.
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "practice/commands.h"
#include "practice/companions.h"
#include "practice/items.h"
#include "practice/server.h"
#include "practice/timed_activities.h"
#include "practice/travel.h"
#include "practice/wealth.h"

namespace practice {
namespace {

// Makes a command that passes its first word, as a number, to setAttribute. The handler outlives
// this call and therefore holds its own copy of `change`.
Answer setter(std::string usage, int change) {
  return command(std::move(usage), [change](Player& player, const Words& words) {
    setAttribute(player, change, static_cast<double>(words.bigNumber(0)));
  });
}

void setTimeOfDay(Server& server, const Words& words) {
  const auto seconds = gameconfig::clock(words.text(0));
  require(seconds && *seconds < kDay, "that is no time of day");
  const double time = midnight(server.now()) + *seconds;
  // A time that has passed today means tomorrow: at 15:00, "14:00" goes 23 hours ahead. Comparing
  // with the whole second keeps "15:00" on today when it is entered at 15:00:00.4.
  server.setClock(time < std::floor(server.now()) ? time + kDay : time);
}

void setDate(Server& server, const Words& words) {
  const auto date = gameconfig::date(words.text(0));
  require(date, "that is no date");
  // Keeps the time of day by adding the seconds since today's midnight to the new date. Unlike the
  // clock command, an earlier date turns the clock back.
  server.setClock(timeOf(date->year, date->month, date->day) + server.now() - midnight(server.now()));
}

void setScore(Player& player, const Thing& wanted) {
  // Reaches the wanted amount by the difference: with 70 owned, a wanted 50 pays 20 and a wanted
  // 100 gives 30.
  const std::int64_t change = wanted.num - owned(player, wanted);
  change < 0 ? pay(player, {score(wanted.id, -change)}) : give(player, {score(wanted.id, change)});
}

void spawnMonsters(Player& player, const Words& words) {
  Map& map = found(player.map, Error::noSuchMap);
  // One monster without a count and at most 200 at once; zero or less spawns none.
  for (int i = std::min(words.number(1, 1), 200); i > 0; i--)
    found(map.spawn(words.number(0), cellOf(player.role().pos.pos), false));
}

// A usage text begins with the names of the command, parted by bars. The words behind the name are
// counted from 0, and a second argument of number() stands in for a word that was left out.
const Answers clockCommands = {
    serverCommand("clock HH:MM", setTimeOfDay),
    serverCommand("date YYYY-MM-DD", setDate),
    serverCommand(
        "skip SECONDS",
        [](Server& server, const Words& words) { server.setClock(server.now() + words.number(0)); }),
    serverCommand("day SERVER_DAY",
                  [](Server& server, const Words& words) {
                    // Checked before the clock is touched, so a refused day changes nothing.
                    require(words.number(0) >= 1, "the first day is 1");
                    // Moves by whole days and keeps the time of day: "day 5" on day 3 adds two
                    // days. The factor 1.0 makes the product a floating-point number, which a
                    // large difference cannot overflow as it could an int.
                    server.setClock(server.now() + 1.0 * kDay * (words.number(0) - server.serverDay()));
                  }),
    serverCommand("opened SERVER_DAY",
                  [](Server& server, const Words& words) { server.setServerDay(words.number(0)); }),
    serverCommand("merged 0_OR_1",
                  [](Server& server, const Words& words) { server.setMerged(words.number(0)); }),
    serverCommand("start|t4_open ACTIVITY [SECONDS]",
                  [](Server& server, const Words& words) {
                    // Without SECONDS, startActivity gets 0.
                    startActivity(server, words.number(0), words.number(1, 0));
                  }),
    serverCommand("stop|t4_close|t4_close_activity ACTIVITY",
                  [](Server& server, const Words& words) { stopActivity(server, words.number(0)); }),
};

// These act on the player who is passed in. The amounts of exp and item are added to what the
// player has, while those of prestige and score are the totals to reach.
const Answers characterCommands = {
    command("level|t4_lv LEVEL",
            [](Player& player, const Words& words) {
              // Cleared before the new level is set, so that experience gathered at the old level
              // isn't carried into it.
              player.role().attr.exp = 0;
              setLevel(player, words.number(0));
            }),
    command("exp|t4_addexp AMOUNT",
            [](Player& player, const Words& words) { give(player, {experience(words.bigNumber(0))}); }),
    setter("grade|t4_grade GRADE", Change::grade),
    setter("vip|t4_role_vip LEVEL", Change::super_vip_level),
    setter("gold|t4_gold AMOUNT", Change::gold),
    setter("bound-gold|t4_bgold AMOUNT", Change::gold_bind),
    setter("silver|t4_silver AMOUNT", Change::silver),
    setter("bound-silver|t4_bsilver AMOUNT", Change::silver_bind),
    setter("cultivation|t4_cultivation AMOUNT", Change::cur_cultivation),
    command("prestige|t4_prestige AMOUNT",
            [](Player& player, const Words& words) { setScore(player, prestige(words.number(0))); }),
    setter("zhuling|t4_zhuling AMOUNT", Change::zhuling),
    command("score|t4_set_score TYPE AMOUNT",
            [](Player& player, const Words& words) {
              setScore(player, score(words.number(0), words.number(1)));
            }),
    command("recharge|t4_pay INGOTS",
            [](Player& player, const Words& words) { recharge(player, words.number(0)); }),
    command("item|t4_add_item TYPE [COUNT]",
            [](Player& player, const Words& words) {
              // The row is looked up first, so the item is made from a type that the table holds.
              // The empty first list means that nothing is paid.
              trade(player, {},
                    {item(found(gameconfig::itemVO[words.number(0)]).typeid_, words.number(1, 1))});
            }),
    command("map|t4_map|t4_copy MAP [X Y]",
            [](Player& player, const Words& words) {
              // Without X and Y the cell passed on is 0, 0.
              sendTo(player, words.number(0), {words.number(1, 0), words.number(2, 0)});
            }),
    command("monster|t4_cmonster TYPE [COUNT]", spawnMonsters),
    command("no-monsters|t4_del_monster",
            [](Player& player, const Words&) { found(player.map, Error::noSuchMap).removeMonsters(); }),
    command("companion [NAME]",
            [](Player& player, const Words& words) {
              Server& server = player.server;
              Player* companion = words.all.empty() ? &server.companion() : server.online(words.text(0));
              // Covers both a name that yields no player and the name of a player who is no
              // companion. The null check has to come first.
              require(companion && companion->isCompanion(), "no such companion");
              bringTo(*companion, player);
            }),
};

}  // namespace
}  // namespace practice
