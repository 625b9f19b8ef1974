// Light wings with their talents, mounts and strange fire.
#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/config/tables/talent_skill.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"
#include "gamecore/proto/hero.h"
#include "gamecore/proto/mount.h"
#include "gamecore/proto/talent_skill.h"
#include "gamecore/proto/wing.h"
#include "gamecore/proto/xfire.h"
#include "practice/commerce/money.h"
#include "practice/fight.h"
#include "practice/growth/growth.h"

namespace practice {
namespace {

// The number goes to the client in the upgrade reply, so the order of the names is part of the
// protocol.
enum LadderAnswer : std::uint8_t { kLacksMaterial, kBlessed, kNewStar, kNewLevel };
// A step that costs 10 pieces adds 20 bless.
constexpr int kBlessPerMaterial = 2;

// Declared ahead because Ladder::set calls it, while its body needs all three ladders to be
// defined.
void showLadders(Player& player, int heroSeq);

/// One ladder: its table, its messages and the deed that reports its level.
template <const auto& table, class Info, std::vector<p_wing_property> Info::*list, class Reply,
          const Deeds::Name& deed>
struct Ladder {
  // Fills the list up to kCharacters on first use, so that the index of a record is also its
  // hero_seq. Records that are already there stay as they are.
  static std::vector<p_wing_property>& records(Player& player) {
    auto& all = player.kept<Info>().*list;
    while (all.size() < kCharacters) all.push_back({.hero_seq = static_cast<std::uint8_t>(all.size())});
    return all;
  }

  /// Null before the activation.
  static auto rowOf(Player& player, int heroSeq) {
    // at() throws on a heroSeq beyond the records instead of reading past them.
    const p_wing_property& record = records(player).at(heroSeq);
    return table[record.level][record.star];
  }

  static void sendInfo(Player& player) {
    // Called only to fill the list, so that the client gets a record for each character even
    // before the first upgrade.
    records(player);
    player.send(player.kept<Info>());
  }

  /// False when the material is short and may not be bought.
  static bool payMaterial(Player& player, int typeId, int needed, bool autoBuy) {
    // With 10 needed and 7 in the bag, 3 are missing: the player pays 7 pieces and three times the
    // shop price. With 12 in the bag the difference is negative and becomes 0, so all 10 come from
    // the bag.
    const auto missing = std::max<std::int64_t>(needed - countInBag(player, typeId), 0);
    if (missing > 0 && !autoBuy) return false;
    // The offer is looked up even when nothing is missing, so each material of a ladder needs its
    // row in quickbuyshop2.
    const Shop2Row& offer = found(gameconfig::quickbuyshop2[typeId]);
    pay(player, {item(typeId, needed - missing), shopMoney(offer.currency, missing * offer.price)});
    return true;
  }

  // Pays for one try at the next step and adds bless for it. The step is taken when the bless
  // reaches the bound of the next row; a ladder at level 0 is activated by the first payment,
  // whatever its bless.
  static void upgrade(Player& player, std::uint8_t heroSeq, bool autoBuy) {
    require(hasCharacter(player, heroSeq), Error::badRequest);
    p_wing_property& record = records(player)[heroSeq];
    // No row for the next star means that the level is complete, and the step leads to star 1 of
    // the next level. If that row is missing too, the ladder is at its top.
    const auto* nextStar = table[record.level][record.star + 1];
    const auto& next = found(nextStar ? nextStar : table[record.level + 1][1], Error::highestLevel);
    // The opening day holds back later steps, but not the activation.
    require(record.level == 0 || next.openDay <= player.server.serverDay(), Error::notOpen);
    if (!payMaterial(player, next.cost_item_id, next.cost_item_num, autoBuy))
      return player.send(Reply{.upgrade_result = kLacksMaterial, .hero_seq = heroSeq});

    const int added = next.cost_item_num * kBlessPerMaterial;
    LadderAnswer answer = kBlessed;
    record.bless += added;
    // At most one step is taken for each payment, even if the bless left over would be enough for
    // another.
    if (record.level == 0 || record.bless >= next.max_bless) {
      answer = nextStar ? kNewStar : kNewLevel;
      // Worked out before set(), which replaces the record and its bless. With 90 bless, 20 added
      // and a bound of 100, 10 are carried over to the next step. An activation carries nothing
      // over.
      const int left = record.level == 0 ? 0 : record.bless - next.max_bless;
      set(player, heroSeq, next.level, next.star);
      record.bless = left;
    }
    // The record already shows the new step here, and its bless is what remained, while `added` is
    // the full gain.
    player.send(Reply{false, answer, record.level, record.star, record.bless, added, heroSeq});
  }

  // Upgrades, the command and furnish() all change a ladder through here, so the deed, the
  // attributes and the figure keep up with the record. It charges nothing and sets the bless to 0.
  static void set(Player& player, std::uint8_t heroSeq, int level, int star) {
    require(table[level][star] && heroSeq < kCharacters, Error::noSuchRow);
    // The old level is kept for the comparison below: a new star changes the attributes but not
    // the figure.
    const int before = std::exchange(records(player)[heroSeq], {heroSeq, level, star, 0}).level;
    reached(player, deed, level, heroSeq);
    refreshAttributes(player);
    if (level != before) showLadders(player, heroSeq);
  }

  // The words are LEVEL, STAR and HERO; a missing star counts as 1 and a missing hero as 0, the
  // player's own character.
  static void setByCommand(Player& player, const Words& words) {
    set(player, static_cast<std::uint8_t>(words.number(2, 0)), words.number(0), words.number(1, 1));
    sendInfo(player);
  }

  static void furnish(Player& player, int level, int star) {
    set(player, 0, level, star);
    // The material is the one that the row of level 1, star 1 asks for.
    give(player, {item(found(table[1][1]).cost_item_id, 600)});
  }

  static void addAttributes(Player& player, Attributes& sum) {
    if (const auto* row = rowOf(player, sum.heroSeq)) sum.addRow(*row);
  }
};

using Wings =
    Ladder<gameconfig::wingVO, m_wing_info_toc, &m_wing_info_toc::wings, m_wing_upgrade_toc, Deeds::wing>;
using Mounts =
    Ladder<gameconfig::mount, m_mount_info_toc, &m_mount_info_toc::mounts, m_mount_upgrade_toc, Deeds::mount>;
using Fires = Ladder<gameconfig::xfireVO, m_xfire_info_toc, &m_xfire_info_toc::xfires, m_xfire_upgrade_toc,
                     Deeds::xfire>;

/// Wing and fire are part of the figure, and so is the mount while it is ridden.
void showLadders(Player& player, int heroSeq) {
  // set() may be given a character the player does not have yet. The record is kept then, but
  // there is no skin to change.
  if (!hasCharacter(player, heroSeq)) return;
  p_skin& skin = heroSeq == 0 ? player.role().attr.skin : heroOf(player, heroSeq)->base.skin;
  if (const WingVoRow* wing = Wings::rowOf(player, heroSeq)) skin.fashion_wing = wing->wing_equip_id;
  if (const XfireVoRow* fire = Fires::rowOf(player, heroSeq)) skin.xfire = fire->xfire_equip_id;
  // A mount id of 0 in the skin means walking, so an upgrade on foot does not put the player in
  // the saddle.
  if (const MountRow* mount = Mounts::rowOf(player, heroSeq); mount && skin.mounts != 0)
    skin.mounts = mount->mount_equip_id;
  if (heroSeq == 0) return showLooks(player);
  player.send(m_hero_update_skin_toc{.hero_id = heroOf(player, heroSeq)->base.hero_id, .new_skin = skin});
}

// The mount id in the skin is also the mark of riding, which hasten() reads. That is why the
// attributes are refreshed on mounting and dismounting.
void ride(Player& player, bool up) {
  player.role().attr.skin.mounts = up ? found(Mounts::rowOf(player, 0), Error::notOpen).mount_equip_id : 0;
  refreshAttributes(player);
  showLooks(player);
}

/// The mount's speed is a share in percent.
void hasten(Player& player, Attributes& sum) {
  const MountRow* mount = Mounts::rowOf(player, 0);
  if (sum.heroSeq != 0 || !mount || player.role().attr.skin.mounts == 0) return;
  // Scales the speed summed up so far; what is added to `sum` later stays unscaled.
  sum.fight.move_speed =
      static_cast<std::int16_t>(std::lround(sum.fight.move_speed * (1 + mount->speed / 100)));
}

// --- Talents ---

std::vector<p_talent_skill>& talentsOf(Player& player, int heroSeq) {
  auto& all = player.kept<m_talent_skill_info_toc>().skill_list;
  while (all.size() < kCharacters) all.push_back({.hero_seq = static_cast<std::uint8_t>(all.size())});
  return all.at(heroSeq).skill_list;
}

void promoteTalent(Player& player, const m_talent_skill_promote_tos& ask) {
  require(hasCharacter(player, ask.hero_seq), Error::badRequest);
  std::vector<p_talent_skill>& skills = talentsOf(player, ask.hero_seq);
  // A talent that was never learned counts as level 0.
  const auto levelOf = [&](int id) {
    const auto skill = std::ranges::find(skills, id, &p_talent_skill::id);
    return skill == skills.end() ? 0 : skill->level;
  };
  const auto& rows = gameconfig::talent_skill[1][ask.skill_id];
  const int level = levelOf(ask.skill_id);
  // Unlike in the ladders, price and conditions stand in the row of the present level, so level 0
  // has a row as well.
  const TalentSkillRow& row = found(rows[level]);
  require(rows[level + 1], Error::highestLevel);
  // Wing level and preceding talent matter only for learning; later levels ask just for the
  // material.
  require(level > 0 || (Wings::records(player)[ask.hero_seq].level >= row.type_level &&
                        levelOf(row.pre_skill_id) >= row.pre_skill_level),
          Error::notOpen);
  pay(player, {item(row.consume_item_id, row.item_num)});

  // Added before the reference below is taken, since growing the vector may move its elements.
  if (level == 0) skills.push_back({.id = ask.skill_id});
  p_talent_skill& skill = *std::ranges::find(skills, ask.skill_id, &p_talent_skill::id);
  skill.current_exp = static_cast<std::int16_t>(skill.current_exp + row.item_num);
  // Learning succeeds at once. Later, with 5 pieces a time and a total of 20, the fourth payment
  // brings the level. Experience beyond the total is dropped.
  if (level == 0 || skill.current_exp >= row.total_item_num) {
    ++skill.level;
    skill.current_exp = 0;
  }
  player.send(m_talent_skill_promote_toc{ask.hero_seq, skill});
  if (ask.hero_seq == 0) reached(player, "talent", skill.level, skill.id);
  refreshAttributes(player);
}

void addTalentAttributes(Player& player, Attributes& sum) {
  for (const p_talent_skill& skill : talentsOf(player, sum.heroSeq))
    sum.addRow(found(gameconfig::talent_skill[1][skill.id][skill.level]));
}

const Answers ladders = {
    on([](Player& player, const m_wing_info_tos&) { Wings::sendInfo(player); }),
    on([](Player& player, const m_mount_info_tos&) { Mounts::sendInfo(player); }),
    on([](Player& player, const m_xfire_info_tos&) { Fires::sendInfo(player); }),
    on([](Player& player, const m_wing_upgrade_tos& ask) {
      Wings::upgrade(player, ask.hero_seq, ask.is_auto_buy);
    }),
    on([](Player& player, const m_mount_upgrade_tos& ask) {
      Mounts::upgrade(player, ask.hero_seq, ask.is_auto_buy);
    }),
    on([](Player& player, const m_xfire_upgrade_tos& ask) {
      Fires::upgrade(player, ask.hero_seq, ask.is_auto_buy);
    }),
    on([](Player& player, const m_mount_up_tos&) { ride(player, true); }),
    on([](Player& player, const m_mount_down_tos&) { ride(player, false); }),
    on([](Player& player, const m_talent_skill_info_tos&) {
      player.send(player.kept<m_talent_skill_info_toc>());
    }),
    on(promoteTalent),
    when(Wings::addAttributes),
    when([](Player& player, Learning& learning) {
      const WingVoRow* wing = Wings::rowOf(player, 0);
      // Only the wing of the player's own character counts here, not those of the heroes.
      if (wing && learning.where != Learning::Where::outside) learning.percent += wing->exp_rate;
    }),
    when(Mounts::addAttributes),
    when(hasten),
    when(Fires::addAttributes),
    when(addTalentAttributes),
    forOwnVeteran([](Player& player) {
      Wings::furnish(player, 5, 3);
      Mounts::furnish(player, 3, 6);
      Fires::furnish(player, 2, 4);
    }),
    command("wing LEVEL [STAR] [HERO]", Wings::setByCommand),
    command("mount LEVEL [STAR] [HERO]", Mounts::setByCommand),
    command("xfire LEVEL [STAR] [HERO]", Fires::setByCommand),
};

}  // namespace
}  // namespace practice
