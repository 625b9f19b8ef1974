/*
 * Keeps all families in one list in the server's shared record, founds five of them on first use,
 * and changes their members, ranks, level and contributions. A player leads to his family through
 * the family_id in his role, and from there to his entry in its member list; familyOf refuses if
 * either is missing. Callers work on the stored records themselves, so a reference or pointer
 * holds only until the list it points into changes. Changes are made first and then told to the
 * family. Membership stands in both the list and the player's role, so addMember must update the
 * two together.
 */
#include "practice/family/family.h"

#include "gamecore/config/tables/family.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "practice/characters/strangers.h"
#include "practice/companions.h"

namespace practice {
namespace {

// founded is separate from the list, so that a list that has become empty isn't filled again.
struct AllFamilies {
  bool founded = false;
  std::vector<Family> list;
};

// Builds a family with a past. The order of the names sets the ranks, and the first is the owner,
// so at least one name is needed. Level 25 gives funds of 100000 and a founding 25 hours ago.
Family oldFamily(Server& server, const std::string& name, int level,
                 const std::vector<std::string>& members) {
  const auto now = static_cast<std::int32_t>(server.now());
  Family family;
  family.info = {.family_id = server.characters.newId(),
                 .level = static_cast<std::uint8_t>(level),
                 .money = 4000 * level,
                 .cur_members = static_cast<std::int16_t>(members.size()),
                 .create_time = now - level * kHour,
                 .family_name = name,
                 .owner_role_name = members[0]};
  int rank = 0;
  for (const std::string& member : members) {
    ++rank;
    // Each name must belong to a known stranger, whose id, level and model fill the entry; an
    // unknown one is refused by found.
    const Stranger& stranger = found(findStranger(&Stranger::name, member));
    const Profile model = companionProfiles().at(stranger.model);
    // Everything falls with rank: the title number rises up to kMember, the contribution goes
    // 36000, 18000, 12000, and the last login lies 1, 4, 9 hours back.
    family.info.members.push_back({.role_id = stranger.id(),
                                   .title = std::min<int>(rank, kMember),
                                   .family_contribution = 36000 / rank,
                                   .sex = static_cast<std::uint8_t>(model.sex),
                                   .role_level = static_cast<std::int16_t>(stranger.level(*model.level)),
                                   .last_login_time = now - rank * rank * kHour,
                                   .category = static_cast<std::uint8_t>(model.category),
                                   .role_name = member});
    logEvent(server, family, FamilyEvent::joined, family.info.members.back());
    // logEvent has just stamped the entry with the present time, so it is dated back here by half
    // a day for each later member. Of six, the first joined two and a half days ago and the last
    // just now.
    family.logs.back().time = now - (static_cast<int>(members.size()) - rank) * kDay / 2;
  }
  family.info.owner_role_id = family.info.members[0].role_id;
  return family;
}

}  // namespace

std::vector<Family>& allFamilies(Server& server) {
  AllFamilies& all = server.shared().kept<AllFamilies>();
  // The flag is set before the families are built, so a call of allFamilies made while building
  // doesn't start it over.
  if (!std::exchange(all.founded, true))
    all.list = {oldFamily(server, "听雨楼", 25, {"萧别离", "沈听澜", "顾长歌", "白小楼", "陆惊鸿", "苏晚照"}),
                oldFamily(server, "铁血盟", 6, {"铁无双", "韩千山", "楚狂人"}),
                oldFamily(server, "沧海阁", 18, {"聂无涯", "步青云", "秦若霜", "段长河", "孔念慈"}),
                oldFamily(server, "凌霄殿", 12, {"叶知秋", "林惊鹊", "宋远山", "温如玉"}),
                oldFamily(server, "桃花坞", 3, {"唐小棠", "江采薇"})};
  return all.list;
}

Family* findFamily(Server& server, double id) {
  for (Family& family : allFamilies(server))
    if (family.info.family_id == id) return &family;
  return nullptr;
}

// A smaller title number is a higher rank, so lowestTitle is the largest number still admitted.
// The role's family_id alone isn't enough: the player must stand in the member list as well.
Family& familyOf(Player& player, int lowestTitle) {
  Family* family = findFamily(player.server, player.role().base.family_id);
  const p_family_member_info* member = family ? findMember(*family, player.id()) : nullptr;
  require(member, "您还没有加入帮会");
  require(member->title <= lowestTitle, "您的职位不足");
  return *family;
}

// Null if the role isn't a member. The pointer leads into the vector, so it must not be kept
// across adding or removing members.
p_family_member_info* findMember(Family& family, double roleId) {
  const auto member = std::ranges::find(family.info.members, roleId, &p_family_member_info::role_id);
  return member == family.info.members.end() ? nullptr : &*member;
}

// Needs no test for null, because familyOf has already refused anyone missing from the list.
p_family_member_info& memberOf(Player& player) { return *findMember(familyOf(player), player.id()); }

// Goes by the family_id in each online player's role, not by the member list, so a player counts
// once showFamily has set it.
std::vector<Player*> onlineMembers(Server& server, const Family& family) {
  std::vector<Player*> online = server.online();
  std::erase_if(online,
                [&](Player* player) { return player->role().base.family_id != family.info.family_id; });
  return online;
}

void logEvent(Server& server, Family& family, FamilyEvent event, const p_family_member_info& about,
              std::vector<std::int32_t> args) {
  // The log holds at most 100 entries: the oldest goes before the new one comes in. Callers may
  // rely on logs.back() being theirs, as oldFamily does.
  if (family.logs.size() >= 100) family.logs.erase(family.logs.begin());
  family.logs.push_back({.role_id = about.role_id,
                         .type = static_cast<int>(event),
                         .time = static_cast<std::int32_t>(server.now()),
                         .role_name = about.role_name,
                         .args = std::move(args)});
  tellFamily(server, family, m_family_update_note_toc{family.logs.back()});
}

// Negative amounts spend. The sum is made in 64 bits, so it can't wrap: 100 with -150 gives -50
// and is refused, while 2147483600 with 100 is capped at 2147483647.
void addContribution(Player& player, std::int64_t amount) {
  p_family_member_info& member = memberOf(player);
  require(member.family_contribution + amount >= 0, "帮会贡献不足");
  member.family_contribution =
      static_cast<std::int32_t>(std::min<std::int64_t>(member.family_contribution + amount, INT32_MAX));
  tellFamily(player.server, familyOf(player), m_family_update_member_toc{member});
}

bool raiseLevel(Server& server, Family& family) {
  p_family_info& info = family.info;
  // The price stands in the row of the present level, and 0 there means that it can't be raised
  // further. On false neither money nor level has changed.
  const int price = gameconfig::family.at(info.level).levelup_money;
  if (price == 0 || info.money < price) return false;
  info.money -= price;
  ++info.level;
  tellFamily(server, family,
             m_family_uplevel_toc{.succ = true, .new_level = info.level, .money = info.money});
  return true;
}

// Names one leader in a single pass; roleId must be a member, or the old leader is demoted with
// nobody in his place.
void makeLeader(Server& server, Family& family, double roleId) {
  for (p_family_member_info& member : family.info.members) {
    // Stands before the test of the id, so that naming the present leader again demotes and at
    // once restores him.
    if (member.title == kLeader) member.title = kMember;
    if (member.role_id != roleId) continue;
    member.title = kLeader;
    family.info.owner_role_id = roleId;
    family.info.owner_role_name = member.role_name;
  }
  tellFamily(server, family, m_family_set_owner_toc{.succ = true, .role_id = roleId});
}

void addMember(Player& player, Family& family, int title) {
  require(player.role().base.family_id == 0, "已有帮会");
  require(family.info.cur_members < gameconfig::family.at(family.info.level).member_limit, "帮会人数已满");
  // His applications are withdrawn from every family, not just this one, so no other can still
  // accept him.
  for (Family& any : allFamilies(player.server))
    std::erase_if(any.applications, [&](const p_family_request& one) { return one.role_id == player.id(); });
  family.info.members.push_back({.role_id = player.id(),
                                 .title = title,
                                 .sex = static_cast<std::uint8_t>(player.sex()),
                                 .online = player.server.online(player.id()) != nullptr,
                                 .role_level = static_cast<std::int16_t>(player.level()),
                                 .last_login_time = player.now(),
                                 .category = static_cast<std::uint8_t>(player.category()),
                                 .join_time = player.now(),
                                 .role_name = player.name()});
  // The count is a field of its own beside the vector, and the limit above is tested against it,
  // so it must change with every entry.
  ++family.info.cur_members;
  tellFamily(player.server, family, m_family_member_join_toc{family.info.members.back()});
  // Writes the family into the player's role. From here on familyOf and onlineMembers include him,
  // so the log entry below comes after it.
  showFamily(player, &family);
  logEvent(player.server, family, FamilyEvent::joined, family.info.members.back());
}

/// Where only members may be.
static bool isFamilyMap(int mapId) {
  constexpr int guardianMap = 230001;
  // Null for a map that the table doesn't list, which then counts as open to all unless it is the
  // guardian map.
  const MapServerVoRow* map = gameconfig::mapServerVO[mapId];
  return mapId == guardianMap ||
         (map && (map->is_copy == MapKind::familyActivity || map->is_copy == MapKind::familyBoss));
}

// Brings the player's own data in line with his membership. Null means that he has none: the name
// becomes empty and the id 0, which is what addMember asks for.
void showFamily(Player& player, const Family* family) {
  player.role().base.family_name = family ? family->info.family_name : "";
  setAttribute(player, Change::family_id, family ? family->info.family_id : 0);
  if (player.map) showLooks(player);
  // Who no longer has a family can't stay in an instance meant for members. The id is already
  // cleared by the time he is sent back.
  if (!family && player.map && player.instance && isFamilyMap(player.instance->id)) sendBack(player);
}

}  // namespace practice
