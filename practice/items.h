// Item records: the bag and the worn equipment. For costs and rewards see wealth.h.
#pragma once
#include "gamecore/proto/records/goods.h"
#include "native/mc_astar.h"
#include "practice/answers.h"

namespace practice {

inline constexpr int kBag = 1;

/// Two series of rune stones are the same. Only one is given, so that they stack.
int givenType(int typeId);
/// A new item that lies nowhere yet. No other item on the server has its id.
p_goods newItem(Character&, int typeId, std::int64_t num, bool bound = false);

/// Among a feature's answers: new items of this type name the place where they are used.
Answer usedAt(int typeId, int mapId, MapCell);

inline p_bag_content& bagOf(Character& character) { return character.kept<p_bag_content>(); }
/// By the main role (0) or a hero.
std::vector<p_goods>& worn(Character&, int heroSeq = 0);

/// Null when it isn't there. Pointers into the bag last until the bag changes.
p_goods* inBag(Character&, int goodsId);
std::int64_t countInBag(Character&, int typeId);
/// The open cells. What a card's cells hold when it has run out lies beyond them.
int cellsOf(const p_bag_content&);
/// The first open cell without an item, counted from 1; 0 when there is none.
std::int16_t freePlace(const p_bag_content&);
int freePlaces(Character&);
/// Whether the goods find room in the bag once `leaving` has left it.
bool fitInBag(Character&, const std::vector<p_goods>& goods, const std::vector<p_goods>& leaving = {});
/// Equipment takes a place for each piece, and so does what fills up by itself, as an experience orb does.
/// Everything else stacks without limit.
bool stacks(int typeId);
/// The stack that an item would join, or null.
p_goods* stackFor(Character&, int typeId, bool bind);
/// Puts an item into the bag without telling the client. Null when the bag is full.
p_goods* putInBag(Character&, p_goods);

/// Gives an existing item (from a depot, a letter, another player). False when the bag is full.
[[nodiscard]] bool giveGoods(Player&, p_goods, bool fromGround = false);
/// The same for what is already his: where the bag is full, it comes as soon as there is room.
void deliver(Player&, p_goods);
/// Gives new items, all or none. False when the bag is full.
bool giveItem(Player&, int typeId, int num, bool fromGround = false, bool bound = false);
/// Takes some of a record in the bag away.
void takeItem(Player&, p_goods&, std::int64_t num);

}  // namespace practice
