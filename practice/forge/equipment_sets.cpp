// Myth equipment, the skills of a purgatory set, and deifying.
#include "gamecore/common/item_kinds.h"
#include "gamecore/config/tables/equip_shen.h"
#include "gamecore/config/tables/equip_thunder_skill.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/shenzhuang_vo.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/equip_shen_activate.h"
#include "gamecore/proto/equip_thunder.h"
#include "gamecore/proto/provisional/forge.h"
#include "practice/rules.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

constexpr int kMythFragments = 31;

void makeMythPiece(Player& player, const m_equip_shen_activate_tos& ask) {
  const EquipShenRow& row = found(gameconfig::equip_shen[ask.item_id]);
  const int kind = ask.type == 2108 || ask.type == 2110 ? ask.type - 1 : ask.type;
  require(row.kind == kind && row.category_limit == categoryOfHero(player, ask.hero_seq), Error::badRequest);
  std::vector<p_goods>& pieces = worn(player, ask.hero_seq);
  const auto old = std::ranges::find(pieces, ask.type, &p_goods::loadposition);
  const bool upgrades = old != pieces.end();
  require(!upgrades || old->typeid_ == ask.item_id, Error::badRequest);
  const int made = upgrades ? found(gameconfig::itemVO[ask.item_id]).reserveField : ask.item_id;
  const EquipShenRow& result = found(gameconfig::equip_shen[made], Error::highestLevel);
  requireLevel(player, result.levelNeed, result.gradeNeed);
  pay(player, {score(kMythFragments, upgrades ? row.upgrade_consume_score : row.compose_consume_score)});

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
  const auto counts = [&](const p_goods& piece) {
    return itemKind::isThunderEquip(piece.loadposition) &&
           found(gameconfig::itemVO[piece.typeid_]).level >= row.need_suit_lv;
  };
  require(std::ranges::count_if(worn(player, ask.hero_seq), counts) == 10, "炼狱装备的星级或件数不足");
  setSkill(player, ask.skill_id, 1, ask.hero_seq);
  player.send(m_equip_thunder_activate_skill_toc{ask.skill_id, ask.hero_seq});
}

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
  const std::int64_t bought =
      ask.is_cost_gold ? std::max<std::int64_t>(row.num1 - countInBag(player, row.item1), 0) : 0;
  pay(player, {item(row.item1, row.num1 - bought), gold(bought * row.gold)});
  list.good_ids.push_back(ask.good_id);
  player.send(list);
  player.send(m_suit_upgrade_toc{});
  reached(player, "deified", std::ssize(deifiedAndWorn(player)));
  refreshAttributes(player);
}

void addDeifiedBonuses(Player& player, Attributes& sum) {
  if (sum.heroSeq != 0) return;
  for (const ShenzhuangVoRow* row : deifiedAndWorn(player)) {
    p_role_fight more;
    more.max_attack = std::max({row->attack, row->magic, row->daoshu});
    more.combat_power = row->zhuangbeipower + row->wuqipower + row->yifupower;
    sum.add(more);
  }
}

const Answers equipmentSets = {
    on(makeMythPiece),
    on(activateSetSkill),
    on([](Player& player, const m_suit_list_tos&) { player.send(player.kept<m_suit_list_toc>()); }),
    on(deifyPiece, refusedIn<m_suit_upgrade_toc>),
    when(addDeifiedBonuses),
    command("purgatory STARS",
            [](Player& player, const Words& words) {
              for (const int kind : {3101, 3102, 3103, 3104, 3105, 3106, 3107, 3107, 3109, 3109})
                give(player, {item(found(gameconfig::itemVO[kind * 10000 + words.number(0)]).typeid_)});
            }),
};

}  // namespace
}  // namespace practice
