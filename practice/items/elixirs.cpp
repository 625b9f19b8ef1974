// Elixirs make whoever drinks them stronger for good, by a little.
#include "gamecore/config/tables/item_vo.h"
#include "practice/collections/class_transfer.h"
#include "practice/items/item_use.h"
#include "practice/rules.h"

namespace practice {
namespace {

// An elixir's type is 2510KK0L, for its kind and its level.
enum ElixirKind { kLife = 1, kHit = 4, kDodge = 7, kAttack, kMagic, kDao, kDefence, kMagicDefence };

/// Each class attacks with a strength of its own.
constexpr int kAttackOfClass[] = {0, kAttack, kMagic, kDao};

// Holds the sum of levels, not the number of elixirs: two of level 3 count as 6.
struct ElixirsDrunk {
  std::map<int, int> levelsByKind;
};

// 25100802 gives 251008 and so the kind 8, kAttack. 0 means no elixir, as no kind has that number.
int elixirKind(int typeId) { return typeId / 10'000 == 2510 ? typeId / 100 % 100 : 0; }

bool isElixir(Player& player, const m_item_use_tos& ask) {
  const p_goods* goods = inBag(player, ask.itemid);
  return goods && elixirKind(goods->typeid_) != 0;
}

void drinkElixir(Player& player, const m_item_use_tos& ask) {
  const int typeId = heldItem(player, ask.itemid).typeid_, kind = elixirKind(typeId);
  // The three attack kinds are open only to the class that they belong to; the other kinds pass
  // for everyone.
  require(!std::ranges::count(kAttackOfClass, kind) || kind == kAttackOfClass[player.category()],
          "职业不符，无法使用");
  // Comes before the levels are added, since it refuses when there are too few or the day's uses
  // are over.
  useUp(player, ask);
  player.kept<ElixirsDrunk>().levelsByKind[kind] += typeId % 100 * ask.usenum;
  refreshAttributes(player);
}

void addElixirs(Player& player, Attributes& sum) {
  // Only the character itself, number 0, gains from elixirs; its other heroes don't.
  if (sum.heroSeq != 0) return;
  for (const auto& [kind, levels] : player.kept<ElixirsDrunk>().levelsByKind) {
    p_role_fight more;
    if (kind == kLife) more.max_hp = 50 * levels;
    if (kind == kHit) more.hit = levels;
    if (kind == kDodge) more.dodge = levels;
    // Levels of another class's attack may be stored, but add nothing.
    if (kind == kAttackOfClass[sum.category]) more.max_attack = 5 * levels;
    if (kind == kDefence) more.max_phy_defence = 5 * levels;
    if (kind == kMagicDefence) more.max_magic_defence = 5 * levels;
    sum.add(more);
  }
}

void changeClassAttack(Player& player, const ClassChanged& change) {
  auto& levels = player.kept<ElixirsDrunk>().levelsByKind;
  // Going from class 1 to 2 with 6 levels of kAttack leaves 6 of kMagic. A missing entry is
  // created as 0.
  if (change.heroSeq == 0)
    std::swap(levels[kAttackOfClass[change.before]], levels[kAttackOfClass[change.category]]);
}

const Answers elixirs = {
    onIf(isElixir, drinkElixir, refusedIn<m_item_use_toc>),
    when(addElixirs),
    when(changeClassAttack),
};

}  // namespace
}  // namespace practice
