/*
 * Turns the server's reply about another player into a record with one place per character, and
 * looks characters up in it. Entries with an unknown position or class are left out and unknown
 * levels are set to 0, so the windows that read the record need not check them again.
 */
#include "gamecore/modules/characters/role/other_role_model.h"

#include "gamecore/config/tables/mount.h"
#include "gamecore/config/tables/wing_vo.h"
#include "gamecore/config/tables/xfire_vo.h"
#include "gamecore/log/log.h"

namespace {

template <class Ladder>
void dropUnknownLevel(std::int32_t& level, const Ladder& ladder, std::string_view system) {
  // 0 means that there is nothing to look up and passes unlogged. Any other level is known if its
  // first entry exists in the table.
  if (level == 0 || ladder[level][1]) return;
  Log::warn("role", "another player has the unknown {} level {}", system, level);
  level = 0;
}

}  // namespace

OtherAttr OtherPlayer::from(const m_role2_getroleattr_toc& reply) {
  auto player = std::make_shared<OtherPlayer>();
  player->role_id = reply.role_id;
  for (const p_other_role_info& entry : reply.info_list) {
    const int category = entry.role_attr.category;
    // The array has three places, so hero_seq must be 0 to 2; the check also guards the index
    // below.
    if (entry.hero_seq >= player->info_list.size() || category < 1 || category > 3) {
      Log::warn("role", "another player has an unknown hero {} of class {}", entry.hero_seq, category);
      continue;
    }
    // A second entry with the same hero_seq replaces the first. The levels are corrected in this
    // copy, not in the reply.
    p_other_role_info& kept = player->info_list[entry.hero_seq].emplace(entry);
    dropUnknownLevel(kept.wing_level, gameconfig::wingVO, "wing");
    dropUnknownLevel(kept.mount_level, gameconfig::mount, "mount");
    dropUnknownLevel(kept.xfire_level, gameconfig::xfireVO, "fire");
  }
  // mainCharacter() dereferences the first place unchecked, so a record without it must not leave
  // this function.
  return player->character(1) ? player : nullptr;
}

const p_other_role_info* OtherPlayer::character(int roleIndex) const {
  if (roleIndex < 1 || roleIndex > 3) return nullptr;
  const auto& entry = info_list[static_cast<std::size_t>(roleIndex) - 1];
  return entry ? &*entry : nullptr;
}
