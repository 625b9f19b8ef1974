// Friendship is one-sided: the other player is told, and may add the first one back. Companions do.
#include "practice/social/friends.h"

#include "gamecore/proto/friend.h"
#include "practice/services/settings.h"

namespace practice {
namespace {

// Both codes go back in the refusal of the message that was asked, through refusedIn below.
constexpr int kListFull = 457007, kNoSuchFriend = 457011;
// Holds for each of the three lists by itself. Asked additions beyond it are refused, while
// rememberKiller quietly stops adding.
constexpr std::size_t kLongestList = 100;

struct Relations {
  std::vector<double> friends, enemies, blacklist;
};

/// Who has befriended this character while it was away.
struct NewFriends {
  // Filled by befriended while the character is away and emptied at its next login.
  std::vector<double> roles;
};

p_friend_info describeFriend(Server& server, Character& character, int list) {
  const p_role& role = character.role();
  return {.role_id = role.base.role_id,
          .type = static_cast<std::uint8_t>(list),
          .sex = role.base.sex,
          .level = role.attr.level,
          .is_online = server.online(role.base.role_id) != nullptr,
          .category = role.attr.category,
          .role_name = role.base.role_name};
}

std::vector<p_friend_info> describeList(Player& player, int list) {
  std::vector<p_friend_info> entries;
  // An id that leads to no character is left out of the answer but still counts towards the limit.
  for (const double roleId : relationsOf(player, list))
    if (const auto other = player.server.characters.find(roleId))
      entries.push_back(describeFriend(player.server, *other, list));
  return entries;
}

void listFriends(Player& player, const m_friend_list_tos&) {
  player.send(m_friend_list_toc{0, describeList(player, kFriends), describeList(player, kEnemies),
                                describeList(player, kBlacklist)});
}

// Stays silent if the newcomer is blocked, if the setting is 1 or if he is a friend already. This
// is checked when the player is told, so for one who was away his lists and setting at login
// count.
void tellOfNewFriend(Player& player, double friendId) {
  const auto newFriend = player.server.characters.find(friendId);
  if (!newFriend || hasBlocked(player, friendId) || settingOf(player, SettingConstants::JUJUEHAOYOU) == 1 ||
      std::ranges::count(relationsOf(player, kFriends), friendId))
    return;
  player.send(m_friend_notify_req_toc{kFriends, {describeFriend(player.server, *newFriend, kFriends)}});
}

// Tells the other player at once if he is online, otherwise leaves a note that the login rule
// reads.
void befriended(Player& player, double roleId) {
  if (Player* other = player.server.online(roleId)) return tellOfNewFriend(*other, player.id());
  player.server.visit(roleId, [&](Player& away) { away.kept<NewFriends>().roles.push_back(player.id()); });
}

void addFriends(Player& player, const m_friend_add_tos& ask) {
  std::vector<double>& list = relationsOf(player, ask.type);
  // Counts ids before duplicates are passed over: with 99 on the list, two ids that are there
  // already make 101 and are refused.
  require(list.size() + ask.add_roles.size() <= kLongestList, kListFull);
  // Checks all ids before the first is added, so a bad one leaves the list as it was.
  for (const double roleId : ask.add_roles)
    require(roleId != player.id() && player.server.characters.find(roleId), kNoSuchFriend);
  for (const double roleId : ask.add_roles) {
    // The list grows in this loop, so an id that is named twice in one request is caught here,
    // too.
    if (std::ranges::count(list, roleId)) continue;
    // Must come before the other is told. When a companion adds the player back, tellOfNewFriend
    // finds it on this list and the exchange ends.
    list.push_back(roleId);
    if (ask.type == kFriends) befriended(player, roleId);
  }
  player.send(m_friend_add_toc{0, ask.type, describeList(player, ask.type)});
}

void deleteFriend(Player& player, const m_friend_del_tos& ask) {
  // The number of erased ids decides: zero means that the role was not on that list.
  require(std::erase(relationsOf(player, ask.type), ask.role_id), kNoSuchFriend);
  player.send(m_friend_del_toc{0, ask.role_id, ask.type});
}

void findFriend(Player& player, const m_friend_find_tos& ask) {
  const auto other = player.server.characters.find(ask.name);
  require(other, kNoSuchFriend);
  player.send(m_friend_find_toc{0, describeFriend(player.server, *other, kFriends)});
}

const Answers friendRules = {
    on(listFriends),
    on(addFriends, refusedIn<m_friend_add_toc>),
    on(deleteFriend, refusedIn<m_friend_del_toc>),
    on(findFriend, refusedIn<m_friend_find_toc>),
    whenCompanionHears([](Player& companion, const m_friend_notify_req_toc& notice) {
      // Relies on a notice with at least one entry; tellOfNewFriend puts in exactly one.
      companion.ask(m_friend_add_tos{kFriends, {notice.friend_list.front().role_id}});
    }),
    whenLoggedIn([](Player& player) {
      // The notes are taken out before anybody is told, so the next login doesn't repeat them.
      for (const double roleId : std::exchange(player.kept<NewFriends>().roles, {}))
        tellOfNewFriend(player, roleId);
    }),
    forVeteran([](Player& player) {
      if (player.server.companions().size() < 4) return;  // it is a companion that is being made
      for (const int number : {2, 3})
        relationsOf(player, kFriends).push_back(player.server.companion(number).id());
    }),
    command("befriend [COMPANION]",
            [](Player& player, const Words& words) {
              player.server.companion(words.number(0, 0)).ask(m_friend_add_tos{kFriends, {player.id()}});
            }),
};

}  // namespace

// Hands out the kept list itself, so callers change it in place.
std::vector<double>& relationsOf(Character& character, int list) {
  // Without this check any unknown number would end up as the blacklist in the choice below.
  require(list >= kFriends && list <= kBlacklist, Error::badRequest);
  Relations& all = character.kept<Relations>();
  return list == kFriends ? all.friends : list == kEnemies ? all.enemies : all.blacklist;
}

bool hasBlocked(Character& character, double roleId) {
  return std::ranges::count(relationsOf(character, kBlacklist), roleId) > 0;
}

// A name that no character bears is passed over. On a full list the new killer is dropped and the
// older enemies stay.
void rememberKiller(Player& victim, const std::string& killerName) {
  const auto killer = victim.server.characters.find(killerName);
  if (!killer) return;
  std::vector<double>& enemies = relationsOf(victim, kEnemies);
  const double roleId = killer->role().base.role_id;
  if (enemies.size() < kLongestList && !std::ranges::count(enemies, roleId)) enemies.push_back(roleId);
}

}  // namespace practice
