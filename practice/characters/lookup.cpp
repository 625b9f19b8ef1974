/*
 * Answers a request to look at another player with one page for his main role and one for each
 * hero. Every page is built from the live record and then passed through a LookedUp event, so that
 * other features can add to it before it is sent. A stranger has no record, so the pages of the
 * companion he is modelled on are taken and weakened. The rules at the end furnish companions and
 * veterans, which decides what there is to see on their pages.
 */
#include "practice/characters/lookup.h"

#include "practice/characters/outfit.h"
#include "practice/characters/strangers.h"
#include "practice/companions.h"
#include "practice/rules.h"

namespace practice {
namespace {

// Without a hero this is the page of the main role, whose sequence number is 0 in totals and
// equipment alike.
p_other_role_info describeCharacter(Player& player, const p_hero* hero) {
  const p_role& role = player.role();
  const int seq = hero ? hero->base.hero_seq : 0;
  const auto levelOf = [&](Deeds::Name system) {
    return static_cast<std::int32_t>(total(player, system, seq));
  };
  p_other_role_info info{.hero_seq = static_cast<std::uint8_t>(seq),
                         .wing_level = levelOf(Deeds::wing),
                         .xfire_level = levelOf(Deeds::xfire),
                         .mount_level = levelOf(Deeds::mount),
                         .role_attr = {player.id(), role.attr.level, role.attr.category, role.base.sex,
                                       role.base.cur_title, player.name(), onMap(player).skin},
                         .role_fight = hero ? hero->fight : role.fight,
                         .equips = worn(player, seq)};
  // Replaces the identity filled in above. A hero has no level of its own here, so it shows the
  // player's, and no title.
  if (hero) {
    const p_hero_base& base = hero->base;
    info.role_attr = {base.hero_id, role.attr.level, base.category, base.sex, 0, base.hero_name, base.skin};
  }
  // The event holds a reference to the local record, so listeners write straight into it; it has
  // to be raised before the return.
  happen(player, LookedUp{info});
  return info;
}

/// Turns the pages of a stranger's model into his own.
void disguiseAs(const Stranger& stranger, std::vector<p_other_role_info>& pages) {
  // All pages lose strength: four steps behind, level 100 becomes 92 and power 1000 becomes 852.
  for (p_other_role_info& page : pages) {
    page.role_attr.level = stranger.level(page.role_attr.level);
    page.role_fight.combat_power = stranger.power(page.role_fight.combat_power);
  }
  // The main role is on the first page, and only that one takes the stranger's id and name. The
  // list must not be empty.
  p_other_role_info& own = pages.front();
  own.role_attr.role_id = stranger.id();
  own.role_attr.role_name = stranger.name;
  own.wing_level = stranger.grade(own.wing_level);
}

void lookUp(Player& player, const m_role2_getroleattr_tos& ask) {
  m_role2_getroleattr_toc reply{.type = ask.type, .role_id = ask.role_id};
  const Stranger* stranger = findStranger(&Stranger::id, ask.role_id);
  const double shown = stranger ? player.server.companion(stranger->model).id() : ask.role_id;
  const bool known = player.server.visit(shown, [&](Player& other) {
    reply.info_list.push_back(describeCharacter(other, nullptr));
    for (const p_hero& hero : other.kept<Heroes>().list)
      reply.info_list.push_back(describeCharacter(other, &hero));
  });
  // Has to come before the disguise, which reads the first page and would find none for an unknown
  // id.
  require(known, "没有这个玩家");
  if (stranger) disguiseAs(*stranger, reply.info_list);
  player.send(reply);
}

/// The higher a companion's grade, the more there is to see on his pages.
void equipRichly(Player& companion) {
  const int grade = companion.grade();
  // The grade sets both the number of slots and the item level. At grade 3, slots 141 to 143 are
  // filled with pieces up to level 2; at grade 0 the range is empty.
  furnish(companion, 0, 141, 140 + std::min(grade, 8), grade / 3 + 1);     // special rings
  furnish(companion, 0, 1101, 1100 + std::min(grade + 1, 10), grade / 3);  // heirlooms
  furnish(companion, 0, 2101, 2110);                                       // myth
  furnish(companion, 0, 3101, 3110, grade / 2);                            // purgatory
  if (p_role_attr& attr = companion.role().attr; attr.guanwei_level == 0)
    attr.guanwei_level = attr.guanwei_star = attr.grade;
  for (const Deeds::Name system : {Deeds::wing, Deeds::mount, Deeds::xfire})
    if (total(companion, system, 0) == 0) setTotal(companion, system, grade);
}

const Answers lookups = {
    on(lookUp),
    forCompanion(equipRichly),
    forVeteran([](Player& player) {
      furnish(player, 0, 107, 110);  // both rings and both bracelets
      // While there are fewer companions than profiles, they are still being created, and this
      // player is one of them.
      if (player.server.companions().size() < companionProfiles().size()) return;  // a companion gets more
      furnish(player, 0, 2102, 2106);                                              // half of the myth pieces
      furnish(player, 0, 3103, 3106, 1);                                           // some of purgatory
    }),
};

}  // namespace
}  // namespace practice
