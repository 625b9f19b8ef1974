/*
 * Finds a number by field name in the structures of a character. getProperty picks whose
 * structures to search, firstIn goes through them in order, and numberIn walks the fields of one
 * by reflection. getSkin picks the character in the same way.
 */
#include "gamecore/common/properties.h"

#include "gamecore/proto/role2.h"
#include "gamecore/stores/hero_list.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/fields.h"

namespace GameUtil {
namespace {

template <class Group>
std::optional<double> numberIn(const Group& group, std::string_view key) {
  std::optional<double> found;
  std::size_t place = 0;
  boost::pfr::for_each_field(group, [&]<class Field>(const Field& field) {
    // Counts fields of every type, to stay in step with the names; the first field reads index 1.
    ++place;
    if constexpr (std::is_arithmetic_v<Field>)
      if (fields::names<Group>[place] == key) found = static_cast<double>(field);
  });
  return found;
}

template <class... Groups>
std::optional<double> firstIn(std::string_view key, const Groups&... groups) {
  std::optional<double> found;
  // The fold stops at the first group that has the key, so the order of the groups decides between
  // equal names.
  static_cast<void>(((found = numberIn(groups, key)) || ...));
  return found;
}

const p_hero* heroAt(int index) {
  const auto& heroes = HeroList::getInstance().hero_list;
  // The list's keys are one lower: index 2 looks up hero 1.
  const auto found = heroes.find(index - 1);
  return index == 1 || found == heroes.end() ? nullptr : &found->second;
}

}  // namespace

std::optional<double> getProperty(std::string_view key, const p_other_role_info* info, int index) {
  if (info) return firstIn(key, info->role_attr, info->role_fight, *info);
  if (const p_hero* hero = heroAt(index))
    if (const auto own = firstIn(key, hero->base, hero->fight)) return own;
  // The explicit types view myRole as one of its parts at a time.
  return firstIn<p_role_base, p_role_attr, p_role_fight, p_role_pos, p_role_ext>(key, myRole, myRole, myRole,
                                                                                 myRole, myRole);
}

const p_skin& getSkin(const p_other_role_info* info, int index) {
  if (info) return info->role_attr.skin;
  const p_hero* hero = heroAt(index);
  return hero ? hero->base.skin : myRole.skin;
}

}  // namespace GameUtil
