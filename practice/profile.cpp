/*
 * Turns a `Profile` into a character that can be played. The role is written first, because the
 * choice of equipment reads level, grade, class and sex from it. Bag, equipment and a veteran's
 * wealth follow, and then events let other features add their state. Amounts and items that the
 * profile names come after all that, so they have the last word, and the attributes are computed
 * at the end.
 */
#include "practice/profile.h"

#include "gamecore/config/tables/birth.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/score_name.h"
#include "gamecore/config/tables/super_vip_vo.h"
#include "practice/attributes.h"
#include "practice/deeds.h"
#include "practice/items.h"
#include "practice/server.h"
#include "practice/travel.h"
#include "practice/wealth.h"
#include "practice/wearing.h"

namespace practice {
namespace {

constexpr int kVeteranLevel = 120, kVeteranGrade = 8, kVeteranVip = 10;
constexpr int kWeapon = 101, kClothes = 102, kLastPlainSlot = 110;
constexpr int kHealthPotion = 24000101;
constexpr std::int16_t kFreeBagCells = 150;  // packLattice prices those beyond

void beginRole(Player& player, const Profile& profile) {
  // Veterans begin in the camp's row too, unless `newborn` is set.
  const int place = profile.newborn ? kVillageBirth : kBirth;
  require(gameconfig::birth[place], fmt::format("birth.tsv has no row {}", place));
  const BirthRow& birth = gameconfig::birth.at(place);
  const auto byte = [](int value) { return static_cast<std::uint8_t>(value); };
  const double id = player.server.characters.newId();
  const int mapId = profile.mapId.value_or(birth.home_map_id);
  // A value in the profile wins, then the veteran's, then the birth row's. A veteran with `level`
  // 50 is of level 50 and still has grade 8.
  const auto level =
      static_cast<std::int16_t>(profile.level.value_or(profile.veteran ? kVeteranLevel : birth.level));
  // Null for a level without a row; the experience to the next level is then 0.
  const LevelVoRow* levelRow = gameconfig::levelVO[level];

  p_role& role = player.role();
  // A veteran counts as created when the server opened, anybody else now.
  role.base = {.role_id = id,
               .sex = byte(profile.sex),
               .create_time = profile.veteran ? player.server.openedTime() : player.now(),
               .head = 1,
               .server_id = 1,
               .role_name = profile.name,
               .account_name = player.account};
  role.pos = {.role_id = id, .map_id = mapId, .back_home_map_id = birth.home_map_id, .pos = arrivalOn(mapId)};
  role.attr = {.role_id = id,
               .next_level_exp = levelRow ? static_cast<double>(levelRow->exp) : 0,
               .level = level,
               .history_max_level = level,
               .category = byte(profile.category),
               .grade = byte(profile.grade.value_or(profile.veteran ? kVeteranGrade : 0)),
               .gold = 2000,
               .gold_bind = 2000,
               .silver = 100000,
               .silver_bind = 100000,
               .super_vip_level = byte(profile.vip.value_or(profile.veteran ? kVeteranVip : 0)),
               .role_name = profile.name,
               .skin = {.skinid = 1}};
  // `vip()` reads the attributes written just above, so this can't move before them.
  role.attr.is_payed = player.vip() > 0;
  role.ext = {.role_id = id, .last_login_time = player.now(), .last_offline_time = player.now()};
  role.fight.role_id = id;

  // These values were written straight into the role, so the totals that deeds are measured by are
  // set to match.
  setTotal(player, Deeds::level, level);
  setTotal(player, Deeds::grade, player.grade());
  setTotal(player, Deeds::vip, player.vip());
  if (const SuperVipVoRow* row = gameconfig::superVipVO[player.vip()])
    setTotal(player, Deeds::recharged, row->needCharge);
}

/// The weakest or the strongest piece for a slot that the character may wear; 0 when there is none.
int pieceFor(Player& player, int slot, bool strongest) {
  // Comparisons are strict, so among pieces of equal power the first row of the table is kept. A
  // row with sex 0 fits both sexes.
  const ItemVoRow* chosen = nullptr;
  for (const ItemVoRow& row : gameconfig::itemVO) {
    const bool fits = row.kind == kindFor(slot) && row.category_limit == player.category() &&
                      (row.sex == 0 || row.sex == player.sex()) && row.levelNeed <= player.level() &&
                      row.gradeNeed <= player.grade();
    if (!fits) continue;
    if (!chosen ||
        (strongest ? row.combatPower > chosen->combatPower : row.combatPower < chosen->combatPower))
      chosen = &row;
  }
  return chosen ? chosen->typeid_ : 0;
}

void dress(Player& player, bool veteran) {
  // A veteran fills slots 101 to 110, others only 101 and 102. A slot for which nothing fits stays
  // empty.
  for (int slot = kWeapon; slot <= (veteran ? kLastPlainSlot : kClothes); slot++) {
    const int typeId = pieceFor(player, slot, veteran);
    if (typeId == 0) continue;
    worn(player).emplace_back(newItem(player, typeId, 1)).loadposition = static_cast<std::int16_t>(slot);
    // Only weapon and clothes show in the skin, so the other slots leave it alone.
    if (slot == kWeapon) player.role().attr.skin.weapon = typeId;
    if (slot == kClothes) player.role().attr.skin.clothes = typeId;
  }
}

void enrich(Player& player) {
  // Comes on top of what `beginRole` and `beginCharacter` gave: 2,000 + 498,000 makes 500,000
  // gold, and 20 + 79 makes 99 potions.
  give(player, {gold(498'000), boundGold(198'000), silver(79'900'000), boundSilver(119'900'000),
                points(Change::cur_cultivation, 150'000), points(Change::gongxun, 30'000),
                points(Change::zhuling, 50'000), item(kHealthPotion, 79)});
  for (const ScoreNameRow& row : gameconfig::scoreName) give(player, {score(row.scoreId, 20'000)});
  // Counts the days before today: 19 on day 20 of the server.
  setTotal(player, Deeds::loginDays, player.server.serverDay() - 1);
}

}  // namespace

void beginCharacter(Player& player, const Profile& profile, bool companion) {
  beginRole(player, profile);
  // The bag's record has to exist before the potions go in.
  bagOf(player) = {.bag_id = kBag, .grid_number = kFreeBagCells};
  if (!profile.newborn) dress(player, profile.veteran);
  putInBag(player, newItem(player, kHealthPotion, 20));
  if (profile.veteran) enrich(player);

  // Later events may build on earlier ones: a veteran companion gets `created`, `BecomingVeteran`,
  // `veteran` and `companion`, in this order.
  happen(player, Moment::created);
  if (profile.veteran) {
    happen(player, BecomingVeteran{companion});
    happen(player, Moment::veteran);
  }
  if (companion) happen(player, Moment::companion);

  for (const auto& [change, amount] : {std::pair(Change::gold, profile.gold),
                                       {Change::gold_bind, profile.boundGold},
                                       {Change::silver, profile.silver},
                                       {Change::silver_bind, profile.boundSilver}}) {
    // Tests whether an amount was given, not whether it is above zero: a profile with `gold` 0
    // makes a character without gold. The amount replaces what was there.
    if (amount) setAttribute(player, change, static_cast<double>(*amount));
  }
  for (const Profile::Item& one : profile.items) giveItem(player, one.typeId, one.num);
  // Last, so that the equipment and whatever the events added are counted.
  refreshAttributes(player, {.heal = true});
}

}  // namespace practice
