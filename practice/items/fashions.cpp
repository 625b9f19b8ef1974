// Fashions: a stone unlocks one or raises its level; one of each kind is worn, and all add their attributes.
#include "practice/items/fashions.h"

#include "gamecore/config/tables/fashions_activate.h"
#include "gamecore/proto/depot.h"
#include "gamecore/proto/fashion.h"
#include "practice/characters/lookup.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Keeps the fashions that a character owns, as goods in a list of their own that clients see as
// depot 9. A stone leads through nextLevel to a table row, and raiseTo writes that row into the
// list; setWorn changes only which ones are worn. The looks are then built from the worn ones, the
// attributes from all of them. Both changes must therefore be followed by their refresh: showLooks
// after wearing, refreshAttributes after raising.
constexpr int kFashionDepot = 9, kFashionStoneKind = 242, kFashionAtItsLimit = 450007,
              kNoSuchFashion = 450011;
enum FashionType { kFashionWeapon = 501, kFashionClothes, kFashionWings, kFashionMount };

std::vector<p_goods>& fashionsOf(Player& player) { return player.kept<OwnedFashions>().list; }

void sendChanged(Player& player, std::vector<p_goods> changed) {
  player.send(m_depot_goods_update_toc{.depot_id = kFashionDepot, .add_goods_list = std::move(changed)});
}

/// The row of the level that one more stone gives; null beyond the last.
const FashionsActivateRow* nextLevel(Player& player, int stone) {
  // The stone's type leads to the fashion's type; a stone that the table lacks is refused here.
  const int look = found(gameconfig::fashions_stone[stone], kNoSuchFashion).fashions;
  const auto owned = std::ranges::find(fashionsOf(player), look, &p_goods::typeid_);
  // A fashion not yet owned starts at level 1, and one of level 3 asks for the row of level 4.
  // Callers must deal with the null beyond the last.
  return gameconfig::fashions_activate2[look][owned == fashionsOf(player).end() ? 1 : owned->level + 1];
}

void raiseTo(Player& player, const FashionsActivateRow& row) {
  std::vector<p_goods>& all = fashionsOf(player);
  auto owned = std::ranges::find(all, row.fashions, &p_goods::typeid_);
  // Inserting may move the whole list, so the iterator that insert returns replaces the old one.
  if (owned == all.end()) owned = all.insert(all.end(), newItem(player, row.fashions, 1));
  owned->bagid = kFashionDepot;
  owned->name = row.fashions_name;
  owned->level = static_cast<std::int16_t>(row.activate);
  owned->power = row.combat_power;
  sendChanged(player, {*owned});
}

void useFashionStone(Player& player, const m_item_use_tos& ask) {
  // The row is looked up first, so a fashion at its last level refuses the stone before it is used
  // up.
  const FashionsActivateRow& row =
      found(nextLevel(player, heldItem(player, ask.itemid).typeid_), kFashionAtItsLimit);
  // One stone gives one level, whatever number the request names.
  useUp(player, {.itemid = ask.itemid, .usenum = 1});
  raiseTo(player, row);
  refreshAttributes(player);
}

void setWorn(Player& player, int id, bool on) {
  const auto chosen = std::ranges::find(fashionsOf(player), id, &p_goods::id);
  require(chosen != fashionsOf(player).end(), kNoSuchFashion);
  std::vector<p_goods> changed;
  for (p_goods& fashion : fashionsOf(player)) {
    // Putting one on takes off the others of its type and leaves other types alone: new wings
    // replace the old wings, but not the clothes. Taking one off changes nothing else.
    const bool worn = fashion.id == id ? on : fashion.state == 1 && !(on && fashion.type == chosen->type);
    // The new state is stored before the copy is made, so the client receives the new one.
    // Fashions that stay as they were are not sent.
    if (std::exchange(fashion.state, worn) != worn) changed.push_back(fashion);
  }
  sendChanged(player, std::move(changed));
  showLooks(player);
}

void dressInFashions(Player& player, Looks& looks) {
  p_skin& skin = looks.role.skin;
  for (const p_goods& fashion : fashionsOf(player)) {
    if (fashion.state != 1) continue;
    if (fashion.type == kFashionWeapon) skin.weapon = fashion.typeid_;
    if (fashion.type == kFashionClothes) skin.clothes = fashion.typeid_;
    if (fashion.type == kFashionWings) skin.fashion_wing = fashion.typeid_;
    // A mount fashion only replaces a mount that is already shown; a skin without one stays
    // without.
    if (fashion.type == kFashionMount && skin.mounts != 0) skin.mounts = fashion.typeid_;
  }
}

void addFashionAttributes(Player& player, Attributes& sum) {
  // Fashions strengthen the character itself, not its other heroes.
  if (sum.heroSeq != 0) return;
  for (const p_goods& fashion : fashionsOf(player))
    if (const FashionsActivateRow* row = gameconfig::fashions_activate2[fashion.typeid_][fashion.level])
      sum.addRow(*row);
}

const Answers fashionRules = {
    onIf([](Player&, const m_depot_info_tos& ask) { return ask.depot_id == kFashionDepot; },
         [](Player& player, const m_depot_info_tos&) {
           // The fashions travel in the same message as the ordinary depot, and the depot's number
           // tells them apart.
           player.send(m_depot_info_toc{.depot_id = kFashionDepot, .goods_lst = fashionsOf(player)});
         }),
    onIf(usesKind(kFashionStoneKind), useFashionStone, refusedIn<m_item_use_toc>),
    on([](Player& player, const m_fashion_load_tos& ask) {
      setWorn(player, ask.id, true);
      player.send(m_fashion_load_toc{ask.id});
    }),
    on([](Player& player, const m_fashion_unload_tos& ask) {
      setWorn(player, ask.id, false);
      player.send(m_fashion_unload_toc{ask.id});
    }),
    when(dressInFashions),
    when(addFashionAttributes),
    when([](Player& player, LookedUp& looked) {
      for (const p_goods& fashion : fashionsOf(player))
        if (looked.info.hero_seq == 0 && fashion.state == 1) looked.info.fashions.push_back(fashion);
    }),
    forCompanion([](Player& player) {
      // Writes every state anew: wings are put on and everything else comes off.
      for (p_goods& fashion : fashionsOf(player)) fashion.state = fashion.type == kFashionWings;
    }),
    forVeteran([](Player& player) {
      // Takes the same path as a used stone, but without an item; a fashion not yet owned arrives
      // at level 1.
      for (const int stone : {2450101, 2460001, 2460002, 2470006, 2480001})
        raiseTo(player, found(nextLevel(player, stone)));
    }),
};

}  // namespace
}  // namespace practice
