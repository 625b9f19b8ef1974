/*
 * Keeps the titles that a player owns and the one on display, and answers requests to list, wear
 * and take off titles. The owned ones are held in the list message itself, the worn one in
 * cur_title of the role, where 0 means none. Each owned title adds attributes to the main role,
 * worn or not, so gaining or losing one refreshes them, while wearing one only updates the looks.
 */
#include "practice/collections/titles.h"

#include "gamecore/config/tables/title_vo.h"
#include "gamecore/proto/title.h"
#include "practice/rules.h"

namespace practice {
namespace {

constexpr int kTitleNotOwned = 448009, kNewcomersTitle = 1008;

std::vector<p_title>& titlesOf(Player& player) { return player.kept<m_title_get_titles_toc>().titles; }

void wearTitle(Player& player, int id) {
  player.role().base.cur_title = id;
  showLooks(player);
}

void loseTitle(Player& player, int id) {
  std::erase_if(titlesOf(player), [id](const p_title& one) { return one.id == id; });
  // A lost title is also taken off, or the player would go on showing one that is no longer owned.
  if (player.role().base.cur_title == id) wearTitle(player, 0);
  refreshAttributes(player);
  player.send(player.kept<m_title_get_titles_toc>());
}

const Answers titles = {
    on([](Player& player, const m_title_get_titles_tos&) {
      player.send(player.kept<m_title_get_titles_toc>());
    }),
    on([](Player& player, const m_title_load_title_tos& ask) {
      require(ownsTitle(player, ask.id), kTitleNotOwned);
      wearTitle(player, ask.id);
      player.send(m_title_load_title_toc{ask.id});
    }),
    on([](Player& player, const m_title_unload_title_tos& ask) {
      // Only the title that is worn can be taken off; a request for another changes nothing but is
      // still answered.
      if (player.role().base.cur_title == ask.id) wearTitle(player, 0);
      player.send(m_title_unload_title_toc{ask.id});
    }),
    when([](Player& player, Attributes& sum) {
      if (sum.heroSeq != 0) return;
      for (const p_title& title : titlesOf(player)) sum.addRow(found(gameconfig::titleVO[title.id]));
    }),
    whenCreated([](Player& player) { titlesOf(player) = {{kNewcomersTitle}}; }),
    forVeteran([](Player& player) {
      titlesOf(player) = {{1004}, {1005}, {1006}, {1008}, {1019}};
    }),
    command("title ID", [](Player& player, const Words& words) { grantTitle(player, words.number(0)); }),
};

}  // namespace

bool ownsTitle(Player& player, int id) { return std::ranges::count(titlesOf(player), id, &p_title::id) > 0; }

void grantTitle(Player& player, int id) {
  // A second entry would add the title's attributes twice.
  if (ownsTitle(player, id)) return;
  titlesOf(player).push_back({found(gameconfig::titleVO[id]).id});
  refreshAttributes(player);
  player.send(player.kept<m_title_get_titles_toc>());
}

void passTitle(Player& winner, int id) {
  // A title of which there is one is taken from all others before it is granted. The winner is
  // passed over, so a holder who wins again keeps it, along with wearing it.
  if (found(gameconfig::titleVO[id]).is_uniq == 1)
    winner.server.visitAll([&](Player& other) {
      if (other.id() != winner.id() && ownsTitle(other, id)) loseTitle(other, id);
    });
  grantTitle(winner, id);
}

}  // namespace practice
