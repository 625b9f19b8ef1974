/*
 * Decides who may wear what, moves pieces between the bag and the body, and keeps the figure on
 * the screen in step. Putting on and taking off follow one order: all checks first, then the move,
 * the reply, the visible skin, and the attributes last. A change of class swaps the worn pieces
 * for their equals in the new class. The functions at the end serve other features, and furnish
 * fills empty slots directly, without passing through the bag.
 */
#include "practice/characters/outfit.h"

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/hero.h"
#include "practice/collections/class_transfer.h"
#include "practice/rules.h"
#include "practice/skills/innate.h"
#include "practice/wearing.h"

namespace practice {
namespace {

constexpr int kWeaponSlot = 101, kClothesSlot = 102;

// A row names a kind, not a slot; kindFor maps the slot to its kind, so slots of one kind accept
// the same pieces.
bool mayWear(Player& player, int heroSeq, const ItemVoRow& row, int slot) {
  return isMadeFor(player, heroSeq, row) && row.kind == kindFor(slot) && row.levelNeed <= player.level() &&
         row.gradeNeed <= player.grade();
}

/// Weapon and clothes show on the figure. Item type 0: the slot is empty now.
void showPiece(Player& player, int heroSeq, int slot, int typeId) {
  if (slot != kWeaponSlot && slot != kClothesSlot) return;
  p_hero* hero = heroOf(player, heroSeq);
  // With no hero found, the skin of the main role is the one to change.
  p_skin& skin = hero ? hero->base.skin : player.role().attr.skin;
  (slot == kWeaponSlot ? skin.weapon : skin.clothes) = typeId;
  if (hero)
    player.send(m_hero_update_skin_toc{.hero_id = hero->base.hero_id, .new_skin = skin});
  else
    showLooks(player);
}

/// A ring that widens the bag stays on while something lies in the cells that it brings.
void requireCellsWithout(Player& player, int slot, const p_goods* next = nullptr) {
  constexpr int bagRing = 146;
  if (slot != bagRing) return;
  const p_bag_content& bag = bagOf(player);
  const int added = next ? found(gameconfig::itemVO[next->typeid_]).reserveField : 0;
  // The cells left after the change. With 100 cells, 20 of them from the old ring, and 10 from the
  // next, 90 remain.
  const int cells = cellsOf(bag) - bag.ring_grid_num + added;
  // Nothing may lie beyond the remaining cells. A ring that is only taken off also needs a free
  // cell for itself among them; a swap skips that test.
  require(std::ranges::none_of(bag.goods, [=](const p_goods& one) { return one.position > cells; }) &&
              (next || freePlace(bag) <= cells),
          "请先清空戒指带来的背包格子");
}

void wearPiece(Player& player, const m_equip_load_tos& ask) {
  const p_goods& chosen = found(inBag(player, ask.equipid));
  require(mayWear(player, ask.hero_seq, found(gameconfig::itemVO[chosen.typeid_]), ask.equip_slot_num),
          Error::badRequest);
  // Has to run before putOn, while the bag still has the cells of the old ring and a refusal
  // changes nothing.
  requireCellsWithout(player, ask.equip_slot_num, &chosen);
  const auto [piece, back] = putOn(player, chosen, worn(player, ask.hero_seq), ask.equip_slot_num);

  player.send(m_equip_load_toc{.hero_seq = ask.hero_seq, .succ = true, .equip1 = piece, .equip2 = back});
  showPiece(player, ask.hero_seq, piece.loadposition, piece.typeid_);
  settleRings(player);
  refreshAttributes(player);
  did(player, Deeds::wore, 1, piece.typeid_);
}

void takeOffPiece(Player& player, const m_equip_unload_tos& ask) {
  // Turns away unknown heroes before worn() is asked for their pieces.
  require(ask.hero_seq == 0 || heroOf(player, ask.hero_seq), Error::badRequest);
  std::vector<p_goods>& pieces = worn(player, ask.hero_seq);
  const auto piece = std::ranges::find(pieces, ask.equipid, &p_goods::id);
  require(piece != pieces.end(), Error::badRequest);
  requireCellsWithout(player, piece->loadposition);
  // The piece goes into the bag before it leaves the body, so with a full bag it simply stays on.
  p_goods inTheBag = found(putInBag(player, *piece), Error::bagFull);
  inTheBag.loadposition = piece->loadposition;  // by which the client empties the slot
  // The iterator is invalid from here on; the slot is read from the copy in the bag.
  pieces.erase(piece);

  player.send(m_equip_unload_toc{.hero_seq = ask.hero_seq, .succ = true, .equip = inTheBag});
  showPiece(player, ask.hero_seq, inTheBag.loadposition, 0);
  settleRings(player);
  refreshAttributes(player);
}

void sendOutfits(Player& player) {
  player.send(m_equip_update_toc{.equips = worn(player)});
  for (const p_hero& hero : player.kept<Heroes>().list)
    player.send(
        m_equip_update_toc{.hero_seq = hero.base.hero_seq, .equips = worn(player, hero.base.hero_seq)});
}

/// The same piece for another class. Of several, the ids of a series lie together.
const ItemVoRow* counterpart(const ItemVoRow& piece, int category) {
  // Two rows count as the same piece when all of these agree; class, id and power are not
  // compared.
  const auto traits = [](const ItemVoRow& row) {
    return std::tuple(row.kind, row.sex, row.level, row.levelNeed, row.gradeNeed, row.color, row.suit_type);
  };
  // For piece 5001 with equals 5011 and 7011 in the new class, 5011 is chosen. At equal distance
  // the earlier row wins.
  const auto distance = [&](const ItemVoRow& row) { return std::abs(row.typeid_ - piece.typeid_); };
  const ItemVoRow* best = nullptr;
  for (const ItemVoRow& row : gameconfig::itemVO)
    if (row.category_limit == category && traits(row) == traits(piece) &&
        (!best || distance(row) < distance(*best)))
      best = &row;
  return best;
}

void changeClassPieces(Player& player, const ClassChanged& change) {
  for (p_goods& piece : worn(player, change.heroSeq)) {
    const ItemVoRow& old = found(gameconfig::itemVO[piece.typeid_]);
    // Pieces that are not bound to the former class, such as those for everyone, stay as they are.
    if (old.category_limit != change.before) continue;
    const ItemVoRow* now = counterpart(old, change.category);
    // Without an equal the old piece stays on, although it is for the former class.
    if (!now) continue;
    // Only the type changes: the piece keeps its id and its slot.
    piece.typeid_ = now->typeid_;
    showPiece(player, change.heroSeq, piece.loadposition, piece.typeid_);
  }
  player.send(m_equip_update_toc{.hero_seq = static_cast<std::uint8_t>(change.heroSeq),
                                 .equips = worn(player, change.heroSeq)});
}

const Answers outfits = {
    on(wearPiece, refusedIn<m_equip_load_toc>),
    on(takeOffPiece, refusedIn<m_equip_unload_toc>),
    whenEntered(sendOutfits),
    when(changeClassPieces),
};

}  // namespace

// The pointer leads into the player's own list of heroes, so don't keep it while heroes are added.
p_hero* heroOf(Character& character, int heroSeq) {
  for (p_hero& hero : character.kept<Heroes>().list)
    if (hero.base.hero_seq == heroSeq) return &hero;
  return nullptr;
}

bool isMadeFor(Player& player, int heroSeq, const ItemVoRow& row) {
  const p_hero* hero = heroOf(player, heroSeq);
  const int category = hero ? hero->base.category : player.category(),
            sex = hero ? hero->base.sex : player.sex();
  // A limit of 0 means everyone. For a hero who is not there the answer is no, even though the
  // values above then come from the main role.
  return (hero || heroSeq == 0) && (row.category_limit == 0 || row.category_limit == category) &&
         (row.sex == 0 || row.sex == sex);
}

void furnish(Player& player, int heroSeq, int first, int last, int level) {
  std::map<int, const ItemVoRow*> strongest;  // by kind
  for (const ItemVoRow& row : gameconfig::itemVO) {
    if (row.kind < first || row.kind > last || row.level > level || !mayWear(player, heroSeq, row, row.kind))
      continue;
    // A reference into the map, so the assignment below stores the new best. The entry starts as
    // null, and on equal power the earlier row stays.
    const ItemVoRow*& best = strongest[row.kind];
    if (!best || row.combatPower > best->combatPower) best = &row;
  }
  std::vector<p_goods>& pieces = worn(player, heroSeq);
  for (int slot = first; slot <= last; ++slot) {
    // Slots of one kind share the strongest row, but each gets an item of its own with its own id.
    // Null means that nothing wearable was found.
    const ItemVoRow* row = strongest[kindFor(slot)];
    if (!row || std::ranges::count(pieces, slot, &p_goods::loadposition) > 0) continue;
    // Neither the list of pieces nor the attributes are sent or refreshed here; that is left to
    // the caller.
    pieces.emplace_back(newItem(player, row->typeid_, 1)).loadposition = static_cast<std::int16_t>(slot);
    showPiece(player, heroSeq, slot, row->typeid_);
  }
}

}  // namespace practice
