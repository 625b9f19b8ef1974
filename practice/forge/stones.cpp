// Special stones: opening holes, setting and removing stones, and making one of three.
#include "gamecore/common/item_kinds.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/special_stone.h"
#include "gamecore/config/tables/special_stone_level.h"
#include "gamecore/proto/role2.h"
#include "gamecore/proto/special_stone.h"
#include "practice/characters/lookup.h"
#include "practice/characters/outfit.h"
#include "practice/rules.h"

namespace practice {
namespace {

/// All ten positions of all three characters, each with its first hole.
m_special_stone_list_toc& stoneList(Player& player) {
  auto& all = player.kept<m_special_stone_list_toc>();
  while (all.all_list.size() < 3) {
    // The hero_seq must equal the index, because characters are looked up with at(heroSeq). The
    // first hole is open from the start and holds stone 0, which means empty; more holes come
    // through openHole.
    p_hero_special_stone hero{.hero_seq = static_cast<std::uint8_t>(all.all_list.size())};
    for (const SpecialStoneRow& row : gameconfig::specialStone)
      hero.special_stone.push_back({row.type, {{1, 0}}});
    all.all_list.push_back(std::move(hero));
  }
  return all;
}

void sendStones(Player& player) {
  // Works on a copy. Erasing absent characters from the kept list itself would shift the indexes
  // and lose their entries.
  m_special_stone_list_toc list = stoneList(player);
  std::erase_if(list.all_list,
                [&](auto& hero) { return hero.hero_seq != 0 && !heroOf(player, hero.hero_seq); });
  player.send(list);
}

// The gate that opening, setting and removing share: the position's row, the character, level and
// grade, then the tower layer. stoneList makes an entry for each row, so once the row is found the
// search below is expected to hit, and its result is dereferenced without a test. The reference
// leads into the kept list, so changes made through it last.
p_special_stone& openPosition(Player& player, int heroSeq, int type) {
  const SpecialStoneRow& row = found(gameconfig::specialStone[type]);
  require(heroSeq == 0 || heroOf(player, heroSeq), Error::badRequest);
  requireLevel(player, row.level, row.gradeNeed);
  require(total(player, Deeds::towerLayer) >= row.layer, Error::notOpen);
  return *std::ranges::find(stoneList(player).all_list.at(heroSeq).special_stone, type,
                            &p_special_stone::type);
}

// Null means the hole hasn't been opened; an open but empty one is returned with stone_id 0.
p_stone_hole* holeOf(p_special_stone& position, int hole) {
  const auto there = std::ranges::find(position.stones, hole, &p_stone_hole::hole_id);
  return there == position.stones.end() ? nullptr : &*there;
}

// A stone_id without an item row is left out, so callers can use the pointers without testing
// them.
std::vector<const ItemVoRow*> stonesSet(Player& player, int heroSeq) {
  std::vector<const ItemVoRow*> stones;
  for (const p_special_stone& position : stoneList(player).all_list.at(heroSeq).special_stone)
    for (const p_stone_hole& hole : position.stones)
      if (const ItemVoRow* stone = gameconfig::itemVO[hole.stone_id]) stones.push_back(stone);
  return stones;
}

// Must follow each change of a set stone. The deed gets the sum over all three characters, not the
// difference: stones of level 4, 3 and 2 report 9.
void countStones(Player& player) {
  int levels = 0;
  for (const int heroSeq : {0, 1, 2})
    for (const ItemVoRow* stone : stonesSet(player, heroSeq)) levels += stone->level;
  reached(player, Deeds::stones, levels);
  refreshAttributes(player);
}

void openHole(Player& player, const m_special_stone_open_tos& ask) {
  p_special_stone& position = openPosition(player, ask.hero_seq, ask.type);
  // The cell holds a kind of coin and an amount: 1 and 5000 cost 5000 silver, while another kind
  // with 100 costs 100 gold.
  const auto cost = gameconfig::numbers(found(gameconfig::specialStone[ask.type]).kong[ask.hole_id]);
  // A cell with fewer than two numbers offers no hole to buy. This has to be settled before the
  // cost is read below.
  require(cost.size() >= 2 && !holeOf(position, ask.hole_id), Error::badRequest);
  pay(player, {cost[0] == 1 ? silver(cost[1]) : gold(cost[1])});
  position.stones.push_back({ask.hole_id, 0});
  player.send(m_special_stone_open_toc{ask.hero_seq, true, position});
}

void setStone(Player& player, const m_special_stone_load_tos& ask) {
  p_special_stone& position = openPosition(player, ask.hero_seq, ask.type);
  p_stone_hole& hole = found(holeOf(position, ask.hole_id), Error::badRequest);
  p_goods& goods = found(inBag(player, ask.id), Error::badRequest);
  const ItemVoRow& stone = found(gameconfig::itemVO[goods.typeid_]);
  require(stone.kind == itemKind::specialStone, Error::badRequest);
  // No two stones of one sub_type may share a position. The hole being filled is skipped, so a
  // stone can replace another of its own sub_type.
  for (const p_stone_hole& other : position.stones)
    if (&other != &hole && other.stone_id != 0)
      require(gameconfig::itemVO.at(other.stone_id).sub_type != stone.sub_type, "该部位已镶嵌同类符石");
  // From here on only the config row behind stone is used, since goods may be gone once its last
  // piece is taken.
  takeItem(player, goods, 1);
  // A replaced stone goes back to the player; an old value of 0 means the hole was empty and
  // nothing is given.
  if (const int old = std::exchange(hole.stone_id, stone.typeid_)) give(player, {item(old)});
  player.send(m_special_stone_load_toc{ask.hero_seq, position});
  countStones(player);
}

void removeStone(Player& player, const m_special_stone_unload_tos& ask) {
  p_special_stone& position = openPosition(player, ask.hero_seq, ask.type);
  p_stone_hole& hole = found(holeOf(position, ask.hole_id), Error::badRequest);
  require(hole.stone_id != 0, Error::badRequest);
  // The stone is given before the hole is cleared, because its id is read from the hole. If the
  // trade is refused, the stone stays set.
  trade(player, {}, {item(hole.stone_id)});
  hole.stone_id = 0;
  player.send(m_special_stone_unload_toc{ask.hero_seq, position});
  countStones(player);
}

// Goes through the item table once, in the order of its rows. Stones made at one row count as
// material when their own row comes later, so nine of one level can end as a single stone two
// levels up. The limit applies to the material, so a result may lie one level above it.
void composeStones(Player& player, const m_special_stone_compose_tos& ask) {
  bool any = false;
  for (const ItemVoRow& stone : gameconfig::itemVO) {
    if (stone.kind != itemKind::specialStone || stone.level > ask.level_limit) continue;
    // Whole threes only: 7 stones make 2, use up 6 and leave 1.
    const std::int64_t made = countInBag(player, stone.typeid_) / 3;
    const ItemVoRow* next = gameconfig::itemVO[givenType(stone.typeid_) + 1];  // of the next level
    if (made == 0 || !next) continue;
    // Bags may still hold stones of the series that isn't given any more.
    trade(player, {{.id = stone.typeid_, .num = 3 * made}}, {item(next->typeid_, made)});
    any = true;
  }
  // Reached with nothing made only if no trade took place, so the refusal has nothing to undo.
  require(any, "没有可合成的符石");
  player.send(m_special_stone_compose_toc{});
}

void furnishStones(Player& player) {
  // Only the first character is furnished. The assignment replaces all holes of the position with
  // two filled ones and an open, empty third.
  for (p_special_stone& position : stoneList(player).all_list.front().special_stone)
    if (position.type == 106 || position.type == 107 || position.type == 109)
      position.stones = {{1, 29800104}, {2, 29800203}, {3, 0}};
  // Set directly, as countStones isn't called on this path.
  setTotal(player, Deeds::stones, 21);
  giveItem(player, 29800302, 4);
}

const Answers specialStones = {
    on(openHole),
    on(setStone),
    on(removeStone),
    on(composeStones),
    whenLoggedIn(sendStones),
    whenDid(Deeds::heroes, [](Player& player, const Deed&) { sendStones(player); }),
    when([](Player& player, Attributes& sum) {
      // Levels are summed for the one character being computed, unlike in countStones, which joins
      // all three.
      int levels = 0;
      for (const ItemVoRow* stone : stonesSet(player, sum.heroSeq)) {
        sum.addRow(*stone);
        levels += stone->level;
      }
      // The last tier whose level is reached wins, so the rows must ascend. With tiers at 10, 20
      // and 30, a sum of 25 picks 20, and only that tier's row is added. Below the first tier
      // there is no bonus.
      const SpecialStoneLevelRow* reached = nullptr;
      for (const SpecialStoneLevelRow& tier : gameconfig::specialStoneLevel)
        if (tier.level <= levels) reached = &tier;
      if (reached) sum.addRow(*reached);
    }),
    when([](Player& player, LookedUp& look) {
      look.info.special_stone = stoneList(player).all_list.at(look.info.hero_seq).special_stone;
    }),
    forVeteran(furnishStones),
};

}  // namespace
}  // namespace practice
