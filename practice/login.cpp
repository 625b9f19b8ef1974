// From the account to the character that enters the world.
#include "gamecore/proto/role.h"
#include "gamecore/proto/system.h"
#include "practice/answers.h"
#include "practice/attributes.h"
#include "practice/companions.h"
#include "practice/role.h"
#include "practice/server.h"
#include "practice/travel.h"

namespace practice {
namespace {

// Holds for roles that a player creates; the veteran is made only for an account that has none.
constexpr std::size_t kMostRoles = 4;

// A reference to the account's own list, so `erase` really removes the character from it.
std::vector<std::shared_ptr<Character>>& rolesOf(Player& player) {
  return player.server.characters.of(player.account);
}

// Looks only among the roles of the player's account, so the id of somebody else's character finds
// nothing.
std::shared_ptr<Character> find(Player& player, double id) {
  for (const auto& character : rolesOf(player)) {
    if (character->role().base.role_id == id) return character;
  }
  return nullptr;
}

void choose(Player& player, double id) {
  // The old character is logged out while the player still has it. If the new id isn't found, he
  // is left without any.
  player.logOut();
  player.character = player.account.empty() ? nullptr : find(player, id);
  if (!player.character) return player.send(m_role_chose_toc{.msg = "没有这个角色"});
  returnToPlace(player);
  {
    // The save may have been edited. The client must hear nothing before it has its character.
    Player silent(player.server, player.character);
    // The second `Player` shares the character, so the recalculated attributes land in it and show
    // in the reply below, while messages about them don't go to the real player.
    refreshAttributes(silent);
  }
  const std::int32_t opened = player.server.openedTime();
  m_role_chose_toc reply{.succ = true,
                         .server_id = 1,
                         .server_time = player.now(),
                         .opened_time = opened,
                         .earliest_opened_time = opened,
                         .role_details = player.role(),
                         .bags = {player.kept<p_bag_content>()}};
  reply.hero_list = player.kept<Heroes>().list;
  // Whoever listens for the choice runs before the client gets its answer.
  happen(player, RoleChosen{reply});
  player.send(reply);
  // Set after sending, so the role details in the reply still carry the time of the previous
  // login.
  player.role().ext.last_login_time = reply.server_time;  // the client knows its own login by it
}

/// One that nobody has, since players are found by their names.
std::string freeName(Server& server, int sex) {
  static constexpr const char* families[] = {"云", "叶", "沈", "林", "苏", "顾", "萧", "陆", "江", "白"};
  static constexpr const char* men[] = {"长风", "惊鸿", "无尘", "破军", "寒舟", "听涛", "问天", "归海"};
  static constexpr const char* women[] = {"如烟", "清歌", "映雪", "流萤", "晚晴", "半夏", "疏影", "青鸾"};
  const auto pick = [&](const auto& list) { return std::string(list[server.dice()() % std::size(list)]); };
  std::string name;
  // Ten families and eight given names make only 80 names for each sex. After a hundred taken ones
  // the number of the try is appended, so the search ends even when all 80 are in use.
  for (int tries = 0; name.empty() || server.characters.find(name); ++tries) {
    name = pick(families);
    name += sex == 1 ? pick(men) : pick(women);
    if (tries >= 100) name += std::to_string(tries);
  }
  return name;
}

void authenticate(Player& player, const m_role_auth_tos& ask) {
  // The companions' account is refused like an empty one, so nobody can log in as them.
  const Mischief& mischief = player.server.mischief;
  // Who is still choosing an account has an empty one.
  if (mischief.refuseLogin || ask.account_name.empty() || ask.account_name == kCompanionAccount)
    return player.send(m_role_auth_toc{.err_code = 1, .reason = mischief.refusal});
  // This sets the account of the player, which `rolesOf` needs from here on. It also ends another
  // connection that uses the same account.
  player.server.takeOver(player, ask.account_name);
  if (player.server.options.veteran && rolesOf(player).empty()) {
    Profile veteran{.veteran = true};
    // The profile comes with a name of its own, which the veteran of another account may already
    // have.
    if (player.server.characters.find(veteran.name)) veteran.name = freeName(player.server, veteran.sex);
    player.server.createCharacter(player.account, veteran);
  }
  m_role_auth_toc reply{.agent_name = "debug"};
  for (const auto& character : rolesOf(player)) {
    const p_role& role = character->role();
    reply.role_infos.push_back({.role_id = role.base.role_id,
                                .sex = role.base.sex,
                                .head = static_cast<std::uint8_t>(role.base.head),
                                .category = role.attr.category,
                                .level = role.attr.level,
                                .role_name = role.base.role_name});
  }
  player.send(reply);
}

void create(Player& player, const m_role_add_tos& ask) {
  // Creation is answered at any time, so an account isn't certain yet. All checks come before the
  // character is made, and a refusal leaves nothing behind.
  require(!player.account.empty(), "请先登录");
  require(ask.category >= 1 && ask.category <= 3 && ask.sex >= 1 && ask.sex <= 2, "请选择职业");
  require(rolesOf(player).size() < kMostRoles, "角色已满");
  requireNewName(player.server, ask.role_name);
  const Profile profile{.newborn = true, .name = ask.role_name, .sex = ask.sex, .category = ask.category};
  const double id = player.server.createCharacter(player.account, profile).role().base.role_id;
  player.send(m_role_add_toc{.succ = true, .role_id = id});
  // The new character enters at once: the client gets the answer about the creation first, then
  // the one about the choice.
  choose(player, id);
}

void suggestName(Player& player, const m_role_gen_name_tos& ask) {
  player.send(m_role_gen_name_toc{.name = freeName(player.server, ask.sex)});
}

void erase(Player& player, const m_role_del_tos& ask) {
  // An empty account has no roles to search. The character being played can't be deleted, since
  // the player still holds it.
  const auto character = player.account.empty() ? nullptr : find(player, ask.role_id);
  if (!character || character == player.character)
    return player.send(m_role_del_toc{.role_id = ask.role_id, .reason = "不能删除这个角色"});
  std::erase(rolesOf(player), character);
  player.send(m_role_del_toc{.succ = true, .role_id = ask.role_id});
}

// These answer at any time because most of them are needed before there is a character to play.
const Answers login = {
    onAnyTime(authenticate),
    onAnyTime(create, refusedIn<m_role_add_toc>),
    onAnyTime(suggestName),
    onAnyTime(erase),
    onAnyTime([](Player& player, const m_role_chose_tos& ask) { choose(player, ask.roleid); }),
    onAnyTime([](Player& player, const m_system_heartbeat_tos& ask) {
      player.send(m_system_heartbeat_toc{.time = ask.time, .server_time = player.server.now() * 1000});
    }),
};

}  // namespace
}  // namespace practice
