// Myth equipment, the skills of a purgatory set, deifying, and what whole sets add.
#include "gamecore/common/item_kinds.h"
#include "gamecore/config/tables/equip_heirloom_suit.h"
#include "gamecore/config/tables/equip_shen.h"
#include "gamecore/config/tables/equip_thunder_skill.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/shenzhuang_vo.h"
#include "gamecore/config/tables/suit_vo.h"
#include "gamecore/config/tables/taozhuang_property.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/equip_shen_activate.h"
#include "gamecore/proto/equip_thunder.h"
#include "gamecore/proto/provisional/forge.h"
#include "practice/rules.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

constexpr int kMythFragments = 31;

// Makes a new piece for an empty place, or raises the one already worn there. All checks come
// before the payment, and the attributes are refreshed once the piece is in place.
void makeMythPiece(Player& player, const m_equip_shen_activate_tos& ask) {
  const EquipShenRow& row = found(gameconfig::equip_shen[ask.item_id]);
  // Places 2108 and 2110 are second places for the kinds 2107 and 2109, so a request for 2110
  // needs a row of kind 2109. The piece is still stored under the place asked for.
  const int kind = ask.type == 2108 || ask.type == 2110 ? ask.type - 1 : ask.type;
  require(row.kind == kind && row.category_limit == categoryOfHero(player, ask.hero_seq), Error::badRequest);
  std::vector<p_goods>& pieces = worn(player, ask.hero_seq);
  const auto old = std::ranges::find(pieces, ask.type, &p_goods::loadposition);
  const bool upgrades = old != pieces.end();
  // When the place is taken, the request must name the very type worn there. That type is what
  // gets raised, and its reserveField leads to the next one.
  require(!upgrades || old->typeid_ == ask.item_id, Error::badRequest);
  const int made = upgrades ? found(gameconfig::itemVO[ask.item_id]).reserveField : ask.item_id;
  // The level and grade demanded are those of the result, while the price below is read from the
  // row of the item asked for.
  const EquipShenRow& result = found(gameconfig::equip_shen[made], Error::highestLevel);
  requireLevel(player, result.levelNeed, result.gradeNeed);
  pay(player, {score(kMythFragments, upgrades ? row.upgrade_consume_score : row.compose_consume_score)});

  // An upgrade overwrites the old piece where it stands. The new item replaces all its fields, so
  // its place has to be set again on the next line.
  p_goods& piece = (upgrades ? *old : pieces.emplace_back()) = newItem(player, made, 1);
  piece.loadposition = ask.type;
  player.send(m_equip_update_toc{.hero_seq = ask.hero_seq, .equips = {piece}});
  player.send(m_equip_shen_activate_toc{ask.type, ask.hero_seq});
  refreshAttributes(player);
}

void activateSetSkill(Player& player, const m_equip_thunder_activate_skill_tos& ask) {
  const EquipThunderSkillRow& row = found(gameconfig::equip_thunder_skill[ask.skill_id]);
  require(categoryOfHero(player, ask.hero_seq) != 0, Error::badRequest);
  require(skillLevel(player, ask.skill_id, ask.hero_seq) == 0, "该技能已激活");
  // A piece counts by its place and its level. A better piece satisfies a lower demand, but all
  // ten must reach it: nine high ones and one too low are refused.
  const auto counts = [&](const p_goods& piece) {
    return itemKind::isThunderEquip(piece.loadposition) &&
           found(gameconfig::itemVO[piece.typeid_]).level >= row.need_suit_lv;
  };
  require(std::ranges::count_if(worn(player, ask.hero_seq), counts) == 10, "炼狱装备的星级或件数不足");
  setSkill(player, ask.skill_id, 1, ask.hero_seq);
  player.send(m_equip_thunder_activate_skill_toc{ask.skill_id, ask.hero_seq});
}

// Picks the pieces that are both deified and worn now. A deified piece that has been taken off
// keeps its entry in the list but adds nothing until it is worn again.
std::vector<const ShenzhuangVoRow*> deifiedAndWorn(Player& player) {
  std::vector<const ShenzhuangVoRow*> rows;
  for (const p_goods& piece : worn(player))
    if (std::ranges::count(player.kept<m_suit_list_toc>().good_ids, piece.id) > 0)
      rows.push_back(gameconfig::shenzhuangVO[piece.typeid_]);
  return rows;
}

void deifyPiece(Player& player, const m_suit_upgrade_tos& ask) {
  auto& list = player.kept<m_suit_list_toc>();
  const auto piece = std::ranges::find(worn(player), ask.good_id, &p_goods::id);
  require(piece != worn(player).end() && std::ranges::count(list.good_ids, ask.good_id) == 0,
          Error::badRequest);
  const ShenzhuangVoRow& row = found(gameconfig::shenzhuangVO[piece->typeid_]);
  // Gold replaces only the missing material. If 10 are needed and 7 are in the bag, 7 are paid
  // along with the price of 3. Without the flag nothing is bought, and the full number is asked
  // for in material.
  const std::int64_t bought =
      ask.is_cost_gold ? std::max<std::int64_t>(row.num1 - countInBag(player, row.item1), 0) : 0;
  pay(player, {item(row.item1, row.num1 - bought), gold(bought * row.gold)});
  // The id of the piece is stored, not its type, so another piece of the same type is not deified
  // with it.
  list.good_ids.push_back(ask.good_id);
  player.send(list);
  player.send(m_suit_upgrade_toc{});
  reached(player, "deified", std::ssize(deifiedAndWorn(player)));
  refreshAttributes(player);
}

/// Each deified piece, and ten of them by the lowest of their levels.
void addDeifiedBonuses(Player& player, Attributes& sum) {
  constexpr int wholeSuit = 10;
  if (sum.heroSeq != 0) return;
  const std::vector<const ShenzhuangVoRow*> rows = deifiedAndWorn(player);
  for (const ShenzhuangVoRow* row : rows) {
    // Both arrays are indexed by category, which picks the value for the wearer's class. The
    // leading zero only fills index 0.
    const int life[] = {0, row->zhanshiHP, row->fashiHP, row->daoshiHP};
    const int attack[] = {0, row->attack, row->magic, row->daoshu};
    sum.add({.max_hp = life[sum.category],
             .max_attack = attack[sum.category],
             .max_phy_defence = row->defence,
             .max_magic_defence = row->mofang,
             .combat_power = row->zhuangbeipower + row->wuqipower + row->yifupower});
  }
  if (rows.size() < wholeSuit) return;
  // One weak piece holds back the whole suit: with nine of level 7 and one of level 5, the bonus
  // of level 5 is added.
  const ShenzhuangVoRow* lowest = *std::ranges::min_element(rows, {}, &ShenzhuangVoRow::level);
  if (const ShenzhuangTaozhuangVoRow* suit = gameconfig::shenzhuang_taozhuangVO[lowest->level])
    sum.add({.crit = suit->baoji, .combat_power = suit->taozhuangpower, .crit_damage = suit->baojizhi});
}

// --- What several pieces add that belong together ---

/// Of the dragon suits that the eight pieces of jewellery make up, the one with the most life. A piece two
/// grades above a suit counts for it whatever its own kind.
const SuitVoRow* dragonSuitOf(Player& player, const Attributes& wearer) {
  std::vector<const ItemVoRow*> jewellery;
  // The highest kind worn limits the choice. Without it, high grades alone could reach a suit of a
  // kind of which no piece is worn.
  int highestType = 0;
  for (const p_goods& piece : worn(player, wearer.heroSeq)) {
    if (piece.loadposition < 103 || piece.loadposition > 110) continue;
    jewellery.push_back(&found(gameconfig::itemVO[piece.typeid_]));
    highestType = std::max(highestType, jewellery.back()->suit_type);
  }
  const SuitVoRow* best = nullptr;
  for (const SuitVoRow& suit : gameconfig::suitVO) {
    const auto counted = std::ranges::count_if(jewellery, [&](const ItemVoRow* piece) {
      // A piece of the same or a higher kind needs just the grade of the suit, one of a lower kind
      // two more. For a suit of grade 6 that means 6 or 8.
      return piece->gradeNeed >= suit.grade + (piece->suit_type < suit.suit_type ? 2 : 0);
    });
    // Every suit is tried, because the order of the table says nothing about life. At equal life
    // the earlier row stays, and null is returned when no suit is complete.
    if (suit.suit_type <= highestType && counted >= suit.num &&
        (!best || suit.hp[wearer.category] > best->hp[wearer.category]))
      best = &suit;
  }
  return best;
}

void addNamedSets(Player& player, Attributes& sum) {
  // Pieces are counted by set, and those whose set is 0 belong to none. Every step reached is
  // added, not just the highest: with steps at 2 and 4 pieces, five pieces bring both.
  std::map<int, int> piecesOf;
  for (const p_goods& piece : worn(player, sum.heroSeq))
    if (const int set = found(gameconfig::itemVO[piece.typeid_]).taozhuang) ++piecesOf[set];
  for (const auto& [set, pieces] : piecesOf)
    for (const TaozhuangPropertyRow* step : gameconfig::taozhuangSteps[set])
      if (pieces >= step->num) sum.addRow(*step);
}

/// A series of heirlooms is worth its lowest piece. Of a pair the better one counts.
void addHeirloomSuits(Player& player, Attributes& sum) {
  // An empty place has level 0, so a single gap pulls a whole series down to 0 unless the other
  // place of its pair is filled.
  const auto levelAt = [&](int slot) {
    const std::vector<p_goods>& pieces = worn(player, sum.heroSeq);
    const auto piece = std::ranges::find(pieces, slot, &p_goods::loadposition);
    return piece == pieces.end() ? 0 : found(gameconfig::itemVO[piece->typeid_]).level;
  };
  const int armed = std::min(levelAt(1101), levelAt(1102));
  // With 4 in each of the four single places, 5 and 0 in one pair and 3 and 2 in the other, the
  // series is worth 3.
  const int adorned =
      std::min({levelAt(1103), levelAt(1104), levelAt(1105), levelAt(1106),
                std::max(levelAt(1107), levelAt(1108)), std::max(levelAt(1109), levelAt(1110))});
  for (const auto& [series, level] : {std::pair(1, armed), {2, adorned}})
    if (const EquipHeirloomSuitRow* suit = gameconfig::heirloomSuits[series][sum.category][level])
      sum.addRow(*suit);
}

// The three kinds of suit are independent and add up. They are worked out for whichever hero the
// sum belongs to, unlike the deified bonuses, which need heroSeq 0.
void addSuits(Player& player, Attributes& sum) {
  if (const SuitVoRow* dragon = dragonSuitOf(player, sum)) sum.addRow(*dragon);
  addNamedSets(player, sum);
  addHeirloomSuits(player, sum);
}

const Answers equipmentSets = {
    on(makeMythPiece),
    on(activateSetSkill),
    on([](Player& player, const m_suit_list_tos&) { player.send(player.kept<m_suit_list_toc>()); }),
    on(deifyPiece, refusedIn<m_suit_upgrade_toc>),
    when(addDeifiedBonuses),
    when(addSuits),
    command("purgatory STARS",
            [](Player& player, const Words& words) {
              // Kinds 3107 and 3109 come twice to make up the ten pieces that activateSetSkill
              // asks for. The type is the kind followed by four digits for the stars, so 5 stars
              // of 3101 is 31010005.
              for (const int kind : {3101, 3102, 3103, 3104, 3105, 3106, 3107, 3107, 3109, 3109})
                give(player, {item(found(gameconfig::itemVO[kind * 10000 + words.number(0)]).typeid_)});
            }),
};

}  // namespace
}  // namespace practice
