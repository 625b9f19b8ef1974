// The treasure room under the spot that a treasure map names. The first two boxes of a day are free.
#include "gamecore/config/tables/cross_box_room.h"
#include "gamecore/proto/copy.h"
#include "gamecore/proto/cross_box_room.h"
#include "gamecore/proto/map.h"
#include "gamecore/proto/records/goods.h"
#include "practice/instances/copies.h"
#include "practice/pvp/island.h"

namespace practice {
namespace {

constexpr int kTreasureRoom = 300003;
// Item id and amount, in the order of the box ids: box 1 is entry 0. boxOf admits ids 1 to 3, so
// the bound there must change along with the number of entries.
constexpr std::pair<int, int> kBoxContents[] = {{25112003, 20}, {1110040, 50}, {21000111, 99}};
// Joins the two halves of a free box: openBox earns under this key and the box id, and takeBox
// collects under the same pair.
constexpr const char* kFreeBox = "treasureBox";
// A box only moves forward through these, and describeBox sends the number as it stands to the
// client.
enum BoxStatus : std::uint8_t { kBoxClosed, kBoxOpened, kBoxTaken };

// Counted per day and not per room, so a second room on the same day goes on from the first one's
// count.
struct TreasureBoxesOpened {
  int count = 0;
};
struct TreasureBox {
  BoxStatus status = kBoxClosed;
  int number = 0;  // among those that the player has opened that day, which decides its price
};
using TreasureBoxes = std::array<TreasureBox, std::size(kBoxContents)>;

// Checks the id before it serves as an index. The reference leads into the map's state, so what
// callers assign to the box lasts as long as the room.
TreasureBox& boxOf(Player& player, int id) {
  require(player.map && player.map->id == kTreasureRoom && id >= 1 && id <= 3, Error::badRequest);
  return player.map->state<TreasureBoxes>()[id - 1];
}

void describeBox(Player& player, int id) {
  const TreasureBox& box = boxOf(player, id);
  player.send(m_cross_box_room_box_info_toc{box.status, id, box.number, kBoxContents[id - 1].first,
                                            kBoxContents[id - 1].second});
}

void requireDigSpot(Player& player) {
  require(player.map && player.map->id == kIslandMap && distance(player.role().pos.pos, posOf(kDigSpot)) <= 1,
          "这里没有宝藏");
}

// An unopened box has number 0 and is priced as the first; from the fourth box of the day on, the
// price stays that of row 4.
const CrossBoxRoomRow& pricesOf(const TreasureBox& box) {
  return found(gameconfig::cross_box_room[std::clamp(box.number, 1, 4)]);
}

// The dig spot is checked again here, as the player may have moved since the digging began.
// onEnter is set before sendTo, so that it is in place for the arrival.
void enterTreasureRoom(Player& player, const m_copy_enter_tos&) {
  requireDigSpot(player);
  Map& room = openInstance(player, kTreasureRoom, 5 * kMinute);
  payForRun(player, kTreasureRoom, {item(kTreasureMapItem)});
  room.onEnter = [](Player& digger) { digger.send(m_map_option_toc{.countdown = digger.map->endTime}); };
  sendTo(player, room, {19, 28});
  addIslandEnergy(player.server, 100);
}

Things contentsOf(int box) { return {item(kBoxContents[box - 1].first, kBoxContents[box - 1].second)}; }

/// What costs nothing is the player's at once.
void openBox(Player& player, const m_cross_box_room_open_tos& ask) {
  // Asking again for an opened or taken box changes neither the box nor the day's count; it is
  // just described once more.
  if (TreasureBox& box = boxOf(player, ask.box_id); box.status == kBoxClosed) {
    box = {kBoxOpened, ++player.today<TreasureBoxesOpened>().count};
    if (pricesOf(box).gold_consume == 0) {
      earn(player, {kFreeBox, contentsOf(ask.box_id), ask.box_id, player.map->endTime, kTreasureRoom});
      // A free box ends the run on opening, a priced one only when takeBox has been paid.
      endRun(player, kTreasureRoom);
    }
  }
  describeBox(player, ask.box_id);
}

void takeBox(Player& player, const m_cross_box_room_fetch_tos& ask) {
  TreasureBox& box = boxOf(player, ask.box_id);
  require(box.status == kBoxOpened, Error::claimedOrUnearned);
  const CrossBoxRoomRow& prices = pricesOf(box);
  // Any multiple but 2 counts as 1. Doubling adds multiple_2 to the price: with 50 and 30, box 1
  // costs 80 and gives 40 of its item instead of 20.
  const int factor = ask.multiple == 2 ? 2 : 1;
  const Things cost = {anyGold(prices.gold_consume + (factor == 2 ? prices.multiple_2 : 0))};
  if (prices.gold_consume == 0) {
    collect(player, kFreeBox, ask.box_id, factor, cost);
  } else {
    pay(player, cost);
    give(player, times(contentsOf(ask.box_id), factor));
    endRun(player, kTreasureRoom);
  }
  // Set last: if collecting or paying throws, the box stays opened and can still be taken.
  box.status = kBoxTaken;
  player.send(m_cross_box_room_fetch_toc{});
}

const Answers treasureRoom = {
    usedAt(kTreasureMapItem, kIslandMap, kDigSpot),
    on([](Player& player, const m_cross_box_room_start_dig_tos&) {
      requireDigSpot(player);
      player.send(m_cross_box_room_start_dig_toc{});
    }),
    onIf([](Player&, const m_copy_enter_tos& ask) { return ask.map_id == kTreasureRoom; }, enterTreasureRoom),
    on([](Player& player, const m_cross_box_room_box_info_tos& ask) { describeBox(player, ask.box_id); }),
    on(openBox),
    on(takeBox),
    command("treasure-map", [](Player& player, const Words&) { give(player, {item(kTreasureMapItem)}); }),
};

}  // namespace

}  // namespace practice
