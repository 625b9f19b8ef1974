// What the server does for newcomers: it lends them a hero for a while, and on a command it takes over.
#include "gamecore/proto/hero.h"
#include "gamecore/proto/hero2_notice.h"
#include "gamecore/proto/newcomer_skip.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kTrialMissions[] = {100009, 90000020};  // the hero comes at their hand-in
constexpr int kTrialSeconds = 180;

/// The client is told of a placeholder; the character's own heroes stay as they are.
void lendHero(Player& player, int seconds) {
  if (!player.kept<Heroes>().list.empty()) return;
  const std::uint8_t category = player.category() == 1 ? 2 : 1, sex = 2;
  player.send(m_hero_add_toc{.result = {.base = {.hero_seq = 1,
                                                 .hero_id = player.server.characters.newId(),
                                                 .category = category,
                                                 .sex = sex,
                                                 .is_faker = true,
                                                 .hero_name = "体验英雄"}}});
  player.send(m_hero2_notice_toc{.type = 1, .category = category, .sex = sex});
  player.after(seconds, [](Player& player) { player.send(m_hero2_notice_toc{.type = 0}); });
}

void endNewcomerPlay(Player& player) { player.send(m_newcomer_skip_toc{.status = 1}); }

const Answers newcomer = {
    whenDid(Deeds::finishedMission,
            [](Player& player, const Deed& deed) {
              if (std::ranges::count(kTrialMissions, deed.id)) lendHero(player, kTrialSeconds);
            }),
    on([](Player& player, const m_newcomer_skip_tos&) { endNewcomerPlay(player); }),
    command("trial-hero [SECONDS]",
            [](Player& player, const Words& words) { lendHero(player, words.number(0, kTrialSeconds)); }),
    command("newcomer-lock [SECONDS]",
            [](Player& player, const Words& words) {
              player.send(m_newcomer_skip_toc{.status = 0});
              player.after(words.number(0, 10), endNewcomerPlay);
            }),
};

}  // namespace
}  // namespace practice
