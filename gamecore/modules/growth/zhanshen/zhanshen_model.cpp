/*
 * Keeps the war gods the player has, which one is on duty, and the worn equipment by position. The
 * controller feeds server replies in; each accepted change is stored first, then signalled to the
 * views, and last the notice is recomputed. Activation, suit level and notice are derived from
 * this state and the tables on each call, not stored.
 */
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"

#include "gamecore/common/attribute_line.h"
#include "gamecore/common/judgements.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/zhanshen_level.h"
#include "gamecore/config/tables/zhanshen_suit.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/stores/my_role.h"

namespace {

// A super_vip_level of 99 counts as no VIP. Without the test for it, 99 would satisfy any need_vip
// up to that number.
constexpr int noVip = 99;

// Sorted by jieshu, with the id deciding ties, so the order is always the same.
const gameconfig::List<ZhanshenRow> byTier{
    gameconfig::zhanshen, {.order = [](const ZhanshenRow& left, const ZhanshenRow& right) {
      return std::pair(left.jieshu, left.zhanshen_id) < std::pair(right.jieshu, right.zhanshen_id);
    }}};

// Level 0 and unknown levels use row 1; the result is null only if that is missing as well.
const ZhanshenSuitRow* suitOrFirst(int level) {
  const ZhanshenSuitRow* row = gameconfig::zhanshen_suit[level];
  return row ? row : gameconfig::zhanshen_suit[1];
}

}  // namespace

const gameconfig::List<ZhanshenRow>& ZhanshenModel::zhanshenConfig() { return byTier; }

const p_zhanshen* ZhanshenModel::zhanshenInfo(int id) const {
  const auto found = list_.find(id);
  return found == list_.end() ? nullptr : &found->second;
}

// A war god that is unknown or already owned gives the empty result. One with a predecessor
// depends on that alone: it must be owned and at its highest level. Otherwise login days are tried
// first, then VIP, and a payment in gold comes last, so a free way wins over a paid one.
ZhanshenModel::Activation ZhanshenModel::checkCanActivate(int id) const {
  const ZhanshenRow* row = gameconfig::zhanshen[id];
  if (!row || zhanshenInfo(id)) return {};
  if (row->need_last_zhanshen != 0) {
    const p_zhanshen* before = zhanshenInfo(row->need_last_zhanshen);
    return {before && before->level >= gameconfig::zhanshen_level[row->need_last_zhanshen].highest()};
  }
  const int vip = myRole.super_vip_level;
  // An unknown number of login days counts as 1.
  if (row->need_login_day <= DataGlobal.acclogin_days.value_or(1)) return {true};
  if (row->need_vip != 0 && row->need_vip <= vip && vip != noVip) return {true};
  return {row->activate_by_gold > 0, row->activate_by_gold};
}

// True when no war god with a higher id is owned though the table has one. With 1 and 2 owned and
// 3 in the table, id 1 gives false and id 2 true.
bool ZhanshenModel::hasNext(int id) const {
  return list_.upper_bound(id) == list_.end() &&
         std::any_of(byTier.begin(), byTier.end(), [id](auto* row) { return row->zhanshen_id > id; });
}

void ZhanshenModel::initZhanshenList(const m_zhanshen_list_toc& reply) {
  list_.clear();
  for (const p_zhanshen& info : reply.list) list_[info.zhanshen_id] = info;
  // An id that isn't in the list just stored counts as nobody on duty.
  summonId_ = zhanshenInfo(reply.summon_id) ? reply.summon_id : 0;
  overtime_ = reply.onduty_overtime;
  zhanshen_list_change.emit();
  checkHasNotice();
}

void ZhanshenModel::activateZhanshen(const p_zhanshen& info) {
  list_[info.zhanshen_id] = info;
  changed(info.zhanshen_id);
}

void ZhanshenModel::summonZhanshen(const p_zhanshen& info, std::int64_t overtime) {
  list_[info.zhanshen_id] = info;
  summonId_ = info.zhanshen_id;
  overtime_ = overtime;
  changed(info.zhanshen_id);
}

void ZhanshenModel::restZhanshen(int id) {
  // A reply for one that is not on duty is ignored, so it can't dismiss another.
  if (id == 0 || id != summonId_) return;
  summonId_ = 0;
  changed(id);
}

void ZhanshenModel::levelupZhanshen(const p_zhanshen& info) {
  list_[info.zhanshen_id] = info;
  changed(info.zhanshen_id);
}

void ZhanshenModel::changed(int id) {
  zhanshen_info_change.emit(id);
  checkHasNotice();
}

const p_goods* ZhanshenModel::getEquipsByLoadPosition(int position) const {
  const auto found = equips_.find(position);
  return found == equips_.end() ? nullptr : &found->second;
}

// Rings may go to 1107 or 1108 and bracelets to 1109 or 1110; for other kinds the kind is the
// position. The place with the lower item level wins, and an empty one counts as -1. With level 50
// at 1107 and nothing at 1108, the ring goes to 1108; on a tie the first place is taken.
int ZhanshenModel::positionFor(int kind) const {
  constexpr int ring = 1107, bracelet = 1109;
  if (kind != ring && kind != bracelet) return kind;
  const auto levelAt = [this](int position) {
    const p_goods* worn = getEquipsByLoadPosition(position);
    const ItemVoRow* type = worn ? gameconfig::itemVO[worn->typeid_] : nullptr;
    return type ? type->level : -1;
  };
  return levelAt(kind + 1) < levelAt(kind) ? kind + 1 : kind;
}

// Adds up the scores of the worn pieces and takes the highest suit level whose minimum is reached.
// With minimums of 10 and 20, 15 points give the first. The maximum makes the order of the rows
// irrelevant.
ZhanshenModel::Suit ZhanshenModel::getZhanshenEquipTaoInfo() const {
  Suit suit{.worn = static_cast<int>(equips_.size())};
  int points = 0;
  for (const auto& [position, piece] : equips_) {
    const ItemVoRow* type = gameconfig::itemVO[piece.typeid_];
    // A piece without an item or suit row adds no points, though worn still counts it.
    if (const ZhanshenSuitRow* row = type ? gameconfig::zhanshen_suit[type->suit_type] : nullptr)
      points += row->score;
  }
  for (const ZhanshenSuitRow& row : gameconfig::zhanshen_suit)
    if (points >= row.need_score_min) suit.level = std::max(suit.level, row.suit_level);
  return suit;
}

std::string_view ZhanshenModel::zhanshenEquipTaoName(int level) {
  const ZhanshenSuitRow* row = suitOrFirst(level);
  return row ? row->name : "";
}

std::string ZhanshenModel::zhanshenEquipTaoAttr(int level) {
  const ZhanshenSuitRow* row = suitOrFirst(level);
  return "+" + shareText(row ? row->pk_immune : 0);
}

// Replaces everything worn; if two pieces name the same position, the later one stays.
void ZhanshenModel::initZhanshenEquip(const std::vector<p_goods>& equips) {
  equips_.clear();
  for (const p_goods& piece : equips) equips_[piece.loadposition] = piece;
  equipChanged.emit();
  checkHasNotice();
}

void ZhanshenModel::equipLoad(const p_goods& piece) {
  equips_[piece.loadposition] = piece;
  equipChanged.emit();
  checkHasNotice();
}

void ZhanshenModel::equipUnload(int position) {
  equips_.erase(position);
  equipChanged.emit();
  checkHasNotice();
}

void ZhanshenModel::checkHasNotice() { notice_.set(myRole.level >= openLevel && hasSomethingToDo()); }

// Reasons for the notice: war gods are owned but none is on duty, one can be activated for free,
// or there is a piece for an empty place. Paid activations don't count, nor do better pieces for
// places already filled.
bool ZhanshenModel::hasSomethingToDo() const {
  if (summonId_ == 0 && !list_.empty()) return true;
  for (const ZhanshenRow* row : byTier)
    if (checkCanActivate(row->zhanshen_id).isFree()) return true;
  std::vector<int> empty;
  for (const int position : loadpositions)
    if (!equips_.contains(position)) empty.push_back(position);
  return GameUtil::getAnyZhanshenEquip(empty);
}
