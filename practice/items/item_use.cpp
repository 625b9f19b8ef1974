// What the common items do: potions, buffs, packs, money, books, stones, the blessing oil and the rename
// card.
#include "practice/items/item_use.h"

#include "gamecore/config/tables/box2.h"
#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/gift.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/config/tables/item_use_limit_vo.h"
#include "gamecore/proto/equip.h"
#include "gamecore/proto/role2.h"
#include "practice/buffs.h"
#include "practice/collections/titles.h"
#include "practice/rules.h"
#include "practice/skills/skill.h"

namespace practice {
namespace {

// Turns a request to use an item into its effect: goods or points, health, a buff, a skill, a
// journey or a new name. useItem first asks yieldOf what the item gives; an empty answer means
// that it must be a potion, a buff or a means of travel. Handlers check what could refuse the
// request before they take the item, mostly through useUp, which also counts the day's uses and
// reports them. That count is shared through LimitedItemUses, which usesLeft reads. Features in
// other files build on heldItem, usesKind and useUp.
enum UsableKind {
  kPotion = 201,
  kRandomStone,
  kBuffItem,
  kReturnStone,
  kPack,
  kPurse = 210,
  kSkillBook,
  kCultivationPill = 227,
  kExperiencePill,
  kTeleportStone = 239,
  kGoldBar = 294
};
constexpr int kBlessingOil = 1110024, kRenameCard = 1261320, kPaidChest = 2061146, kTitleBox = 50210204,
              kBossScore = 4;
constexpr int kHealthStoneBuff = 4324;

// Today's uses, under the typeId of the limit's row rather than the item's own, so that items
// sharing a row share one count.
struct LimitedItemUses {
  std::map<int, int> byType;
};
// The 0 lets the first renaming through at once.
struct Renaming {
  std::int32_t allowedAt = 0;
};

/// Null: the item may be used as often as wanted. Items of a limited kind are counted together.
const ItemUseLimitVoRow* limitOf(const ItemVoRow& row) {
  // The limit of the kind goes before the limit of the single item.
  const ItemUseLimitVoRow* ofKind = gameconfig::item_use_limitVO[row.kind];
  return ofKind ? ofKind : gameconfig::item_use_limitVO[row.typeid_];
}

/// Only its description says what a purse holds: "使用获得500绑定元宝".
Things contentOfPurse(const ItemVoRow& row) {
  const std::vector<std::int64_t> amounts = gameconfig::numbers(row.desc);
  // A description without a number counts as 1000.
  const std::int64_t amount = amounts.empty() ? 1000 : amounts.front();
  const bool bound = row.name.find("绑") != row.name.npos;
  return {bound ? boundGold(amount) : gold(amount)};
}

/// "存储100万点生命": the first number of a text; 0 without one.
double amountIn(std::string_view text) {
  const std::vector<std::int64_t> amounts = gameconfig::numbers(text);
  if (amounts.empty()) return 0;
  const std::string digits = std::to_string(amounts.front());
  // The character right after the number decides: "100万" is 1,000,000, while "2000点" stays 2000.
  const bool tenThousands = text.substr(text.find(digits) + digits.size()).starts_with("万");
  return static_cast<double>(amounts.front()) * (tenThousands ? 10'000 : 1);
}

/// All that is in them, or one thing from each where the packs' text says that chance decides.
Things contentOfPacks(Player& player, const ItemVoRow& pack, int count) {
  Things contents;
  for (const gameconfig::Reward& one : gameconfig::giftItems(pack.typeid_, player.category()))
    contents.push_back(item(one.item, one.num));
  // yieldOf runs before useUp, so a pack without known contents is refused and kept.
  require(!contents.empty(), "该物品不能直接使用");
  if (pack.desc.find("随机") == pack.desc.npos) return times(contents, count);
  Things drawn;
  // Each pack draws by itself, so three packs give three things, and the same one may come up
  // again.
  while (std::ssize(drawn) < count)
    drawn.push_back(contents[player.server.roll(0, static_cast<int>(contents.size()) - 1)]);
  return drawn;
}

/// What so many of the item give.
Things yieldOf(Player& player, const ItemVoRow& row, int count) {
  // The first number of the description serves gold bars and experience pills; scores, prestige
  // and cultivation take reserveField instead.
  const std::vector<std::int64_t> amounts = gameconfig::numbers(row.describe);
  const std::int64_t amount = amounts.empty() ? 0 : amounts.front();
  // Widened before it is multiplied, so that a large count can't overflow an int.
  const std::int64_t gained = std::int64_t{row.reserveField} * count;
  if (row.kind == kGoldBar) return {silver(amount * count)};
  if (row.kind == kExperiencePill) return {experience(amount * count)};
  if (row.kind == kPurse) return times(contentOfPurse(row), count);
  // These two are known by the start of their name, whatever their kind.
  if (row.name.starts_with("BOSS积分")) return {score(kBossScore, gained)};
  if (row.name.starts_with("声望令")) return {prestige(gained)};
  if (row.kind == kCultivationPill) {
    // Without a row for the next grade there is nothing left to cultivate, and the pill is refused
    // before it is taken.
    require(gameconfig::gradeVO[player.grade() + 1], Error::highestLevel);
    return {points(Change::cur_cultivation, gained)};
  }
  // The empty result tells useItem to go on with potions, buffs and travel.
  return row.kind == kPack ? contentOfPacks(player, row, count) : Things{};
}

/// Health stones add up to a store that tops up their owner's health.
void drawOnHealthStone(Player& player) {
  const p_role_fight& fight = player.role().fight;
  // The dead are not revived. With 9000 at most, the stone waits until health is at 6000 or less
  // and then asks for up to 3000, which can't exceed the maximum.
  if (fight.hp <= 0 || fight.hp > fight.max_hp * 2 / 3) return;
  // Nothing drawn means that health is left alone and no change is set.
  if (const int drawn = drawFromBuff(player, kHealthStoneBuff, fight.max_hp / 3))
    setHealth(player, fight.hp + drawn);
}

/// "恢复2000点生命", "立即恢复50%生命", "立即恢复全部生命", or the same for mana.
void drinkPotion(Player& player, const ItemVoRow& potion, int count) {
  const p_role_fight& fight = player.role().fight;
  const bool givesMana = potion.desc.find("魔法") != potion.desc.npos;
  const double full = givesMana ? fight.max_mp : fight.max_hp, amount = amountIn(potion.desc);
  // A text without a number restores everything, one without a percent sign gives its number, and
  // otherwise it is a share: 50% of 8000 is 4000 for each potion.
  const double one = amount == 0                                 ? full
                     : potion.desc.find('%') == potion.desc.npos ? amount
                                                                 : full * amount / 100;
  // Whatever goes beyond the full value is lost.
  const auto reached = static_cast<int>(std::min((givesMana ? fight.mp : fight.hp) + one * count, full));
  givesMana ? setAttribute(player, Change::mp, reached) : setHealth(player, reached);
}

void blessWeapon(Player& player, const m_item_use_tos& ask) {
  constexpr int weaponSlot = 101, luckEffect = 731, safeLuck = 6;
  const auto weapon = std::ranges::find(worn(player), weaponSlot, &p_goods::loadposition);
  // Checked before the oil is taken, so that it isn't spent without a weapon.
  require(weapon != worn(player).end(), "没有装备武器");
  useUp(player, {.itemid = ask.itemid, .usenum = 1});
  // Below 6 luck stays or rises by one; from 6 on it may also fall by one. A weapon at 6 can thus
  // drop to 5, but the oil takes it no lower.
  const int change = player.server.roll(weapon->luck < safeLuck ? 0 : -1, 1);
  weapon->luck = static_cast<std::int16_t>(weapon->luck + change);
  player.send(m_equip_update_toc{.equips = worn(player)});
  player.send(m_item_effect_toc{.type = luckEffect, .typeid_ = kBlessingOil, .effects = {change}});
}

void readSkillBook(Player& player, const m_item_use_tos& ask) {
  const ItemVoRow& book = rowOf(heldItem(player, ask.itemid));
  // 0 stands for a book that every class may read.
  require(book.category_limit == 0 || book.category_limit == player.category(), "职业不符，无法学习");
  require(player.level() >= book.levelNeed, "等级不足，无法学习");
  // reserveField holds the skill's id. All conditions come before useUp, so that a refused book
  // stays in the bag.
  require(skillLevel(player, book.reserveField) == 0, "已学会该技能");
  useUp(player, {.itemid = ask.itemid, .usenum = 1});
  setSkill(player, book.reserveField);
}

void useItem(Player& player, const m_item_use_tos& ask) {
  const ItemVoRow& row = rowOf(heldItem(player, ask.itemid));
  // The oil and the title box are told by their type and must be handled before the general rules
  // below, which know nothing of them.
  if (row.typeid_ == kBlessingOil) return blessWeapon(player, ask);
  if (row.typeid_ == kTitleBox) {
    constexpr int lavishSpender = 1004;
    require(!ownsTitle(player, lavishSpender), "已拥有该称号");
    useUp(player, {.itemid = ask.itemid, .usenum = 1});
    return grantTitle(player, lavishSpender);
  }
  // useUp checks this too, but yieldOf already multiplies by the count and draws that many things.
  require(ask.usenum >= 1 && ask.usenum <= heldItem(player, ask.itemid).num, "物品数量不足");
  if (const Things yield = yieldOf(player, row, ask.usenum); !yield.empty()) {
    // For the paid chest min_attack is the price of one in gold; anything else costs 0.
    const Things price = times({gold(row.typeid_ == kPaidChest ? row.min_attack : 0)}, ask.usenum);
    // Room and gold are checked while the items are still there, since trade follows only after
    // they are gone.
    require(hasRoom(player, yield), Error::bagFull);
    require(canPay(player, price), Error::gold);
    useUp(player, ask);
    return trade(player, price, yield);
  }

  // A buff item keeps the id of its buff in min_attack.
  const BuffVoRow* buff = row.kind == kBuffItem ? gameconfig::buffVO[row.min_attack] : nullptr;
  // The three values are the map and the two coordinates; a teleport stone without them doesn't
  // count as travel and is refused below.
  const bool teleports = row.kind == kTeleportStone && ask.effect_ids.size() == 3;
  const bool travels = teleports || row.kind == kReturnStone || row.kind == kRandomStone;
  // Travel needs a current map; the random stone reads it further down.
  require(row.kind == kPotion || buff || (travels && player.map), "该物品不能直接使用");
  const p_role_fight& fight = player.role().fight;
  require(row.kind != kPotion || fight.hp > 0, "死亡状态不能治疗");
  if (travels) requireAlive(player);
  // The last step that can refuse for want of items or uses; the effects come after it.
  useUp(player, ask);
  if (row.kind == kPotion) drinkPotion(player, row, ask.usenum);
  // Only the health stone brings an amount with its buff: two stones of "100万" add 2,000,000.
  if (buff)
    prolongBuff(player, buff->buff_id, ask.usenum,
                buff->buff_id == kHealthStoneBuff ? amountIn(row.desc) * ask.usenum : 0);
  if (row.kind == kRandomStone) jumpTo(player, player.map->near(cellOf(player.role().pos.pos), 20));
  if (row.kind == kReturnStone) sendTo(player, player.role().pos.back_home_map_id);
  if (teleports) sendTo(player, ask.effect_ids[0], {ask.effect_ids[1], ask.effect_ids[2]});
}

void openGiftBox(Player& player, const m_item_use_box_tos& ask) {
  constexpr int entries = 10;
  const Box2Row& box = found(gameconfig::box2[heldItem(player, ask.goods_id).typeid_]);
  // Entries count from 1 to 10, and one with the number 0 is empty and can't be chosen.
  require(ask.index >= 1 && ask.index <= entries && box.num[ask.index] > 0, Error::badRequest);
  const Things prize = {item(box.goods[ask.index], box.num[ask.index])};
  require(hasRoom(player, prize), Error::bagFull);
  useUp(player, {.itemid = ask.goods_id, .usenum = 1});
  give(player, prize);
}

void renameRole(Player& player, const m_role2_rename_tos& ask) {
  std::int32_t& allowedAt = player.kept<Renaming>().allowedAt;
  require(player.now() >= allowedAt, "改名冷却中，请稍后再试");
  // The name is checked before the card is paid, and the waiting time starts only after that, so a
  // refused name costs neither.
  requireNewName(player.server, ask.new_name);
  pay(player, {item(kRenameCard)});
  allowedAt = player.now() + kDay;
  // The name is kept in two records, which must stay the same.
  player.role().base.role_name = player.role().attr.role_name = ask.new_name;
  player.send(m_role2_rename_toc{.succ = true});
  showLooks(player);
  happen(player, Renamed{});
}

void tracePlayer(Player& player, const m_item_trace_tos& ask) {
  Player* target = player.server.online(ask.target_name);
  require(target, "该玩家不在线");
  // Takes the item directly rather than through useUp, so this neither counts toward a daily limit
  // nor sends the usual report. It comes after the check that the target is online.
  takeItem(player, heldItem(player, ask.goods_id), 1);
  const p_role_pos& place = target->role().pos;
  player.send(m_item_trace_toc{.succ = true,
                               .goods_id = ask.goods_id,
                               .target_mapid = place.map_id,
                               .target_tx = place.pos.tx,
                               .target_ty = place.pos.ty,
                               .target_name = target->name()});
}

/// A companion calls for support: 1 from the team, 2 from the family.
void summonToCompanion(Player& player, const Words& words) {
  Player& caller = player.server.companion();
  const p_role_pos& place = caller.role().pos;
  // Only sends the invitation, with the companion's place and one minute to answer; nobody is
  // moved here.
  player.send(m_role2_call_toc{.type = static_cast<std::uint8_t>(words.number(0, 1)),
                               .src_role_id = caller.id(),
                               .map_id = place.map_id,
                               .tx = place.pos.tx,
                               .ty = place.pos.ty,
                               .timeout = player.now() + kMinute,
                               .src_role_name = caller.name()});
}

const Answers itemUse = {
    on(useItem, refusedIn<m_item_use_toc>),
    onIf(usesKind(kSkillBook), readSkillBook, refusedIn<m_item_use_toc>),
    on(openGiftBox),
    on(renameRole, refusedIn<m_role2_rename_toc>),
    on([](Player& player, const m_role2_rename_time_tos&) {
      player.send(m_role2_rename_time_toc{player.kept<Renaming>().allowedAt});
    }),
    on(tracePlayer),
    everySecond(drawOnHealthStone),
    command("summon [TYPE]", summonToCompanion),
};

}  // namespace

// Returns the item in the bag itself, not a copy, so a change to it changes the bag.
p_goods& heldItem(Player& player, int goodsId) {
  p_goods* goods = inBag(player, goodsId);
  require(goods, "没有这件物品");
  return *goods;
}

const ItemVoRow& rowOf(const p_goods& goods) { return found(gameconfig::itemVO[goods.typeid_]); }

std::function<bool(Player&, const m_item_use_tos&)> usesKind(int kind) {
  // The kind is copied into the function, which outlives this call. An item that isn't in the bag
  // simply doesn't match, and nothing is refused here.
  return [kind](Player& player, const m_item_use_tos& ask) {
    const p_goods* goods = inBag(player, ask.itemid);
    return goods && goods->type == kind;
  };
}

int usesLeft(Player& player, const ItemVoRow& row) {
  constexpr int unlimited = 9999, last = 16;
  const ItemUseLimitVoRow* limit = limitOf(row);
  if (!limit) return -1;
  // VIP 0 has a field of its own; levels 1 to 16 are read from the array, and higher ones use the
  // entry of 16.
  const int vip = player.vip(), perDay = vip == 0 ? limit->num0 : limit->num[std::min(vip, last)];
  // From 9999 on a limit counts as none. With 10 a day and 4 used, 6 are left; the result stops at
  // 0, so that -1 keeps its meaning.
  return perDay >= unlimited ? -1
                             : std::max(perDay - player.today<LimitedItemUses>().byType[limit->typeId], 0);
}

const ItemVoRow& useUp(Player& player, const m_item_use_tos& ask) {
  p_goods& goods = heldItem(player, ask.itemid);
  // The row belongs to the item table, so it can still be read and returned after the goods are
  // taken.
  const ItemVoRow& row = rowOf(goods);
  require(ask.usenum >= 1 && ask.usenum <= goods.num, "物品数量不足");
  if (const int left = usesLeft(player, row); left != -1) {
    require(ask.usenum <= left, "今日使用次数不足");
    // Counted before the report below, whose rest therefore includes this use: with 5 left, using
    // 2 reports 3.
    player.today<LimitedItemUses>().byType[limitOf(row)->typeId] += ask.usenum;
  }
  takeItem(player, goods, ask.usenum);
  player.send(m_item_use_toc{.succ = true,
                             .itemid = ask.itemid,
                             .type_id = row.typeid_,
                             .used_num = ask.usenum,
                             .rest = usesLeft(player, row)});
  did(player, Deeds::usedItem, ask.usenum, row.typeid_);
  return row;
}

}  // namespace practice
