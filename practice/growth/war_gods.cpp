// War gods and their equipment. The one on duty follows its player and fights with him.
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/open_server_activity.h"
#include "gamecore/config/tables/zhanshen.h"
#include "gamecore/config/tables/zhanshen_level.h"
#include "gamecore/config/tables/zhanshen_suit.h"
#include "gamecore/proto/zhanshen.h"
#include "gamecore/proto/zhanshen_equip.h"
#include "practice/growth/growth.h"
#include "practice/skills/followers.h"
#include "practice/social/mail.h"
#include "practice/wearing.h"

namespace practice {
namespace {

// A duty lasts two hours. kPaidRoad is the op_type with which the client asks to pay, both for
// activating and for summoning.
constexpr int kFreeSummons = 5, kDutySeconds = 7200, kWarGodEquipment = 10, kPaidRoad = 2;

/// Who buys this one in the first days of a server gets the ingots back.
constexpr int kRefundedGod = 100005, kRefundOffer = 42, kRefundDay = 15;
// Ingots still owed to the player; 0 means that nothing is due.
struct WarGodRefund {
  int ingots = 0;
};

// The kept message is the state itself: the gods owned, the one on duty in summon_id, and the end
// of its duty.
m_zhanshen_list_toc& warGodsOf(Player& player) { return player.kept<m_zhanshen_list_toc>(); }
std::vector<p_goods>& warGodPieces(Player& player) {
  return player.kept<m_zhanshen_equip_update_toc>().equips;
}

// Null when the player does not own the god. The pointer leads into the list and must not be used
// after a god is added.
p_zhanshen* warGod(Player& player, int id) {
  auto& list = warGodsOf(player).list;
  const auto god = std::ranges::find(list, id, &p_zhanshen::zhanshen_id);
  return god == list.end() ? nullptr : &*god;
}

// --- On duty ---

void restWarGod(Player& player, const m_zhanshen_rest_tos& ask) {
  require(ask.zhanshen_id == warGodsOf(player).summon_id, Error::badRequest);
  // Cleared before the followers are gathered, because addWarGodOnDuty() reads it to decide who
  // comes along.
  warGodsOf(player).summon_id = 0;
  gatherFollowers(player);
  player.send(m_zhanshen_rest_toc{ask.zhanshen_id});
}

void endWarGodDuty(Player& player) {
  const m_zhanshen_list_toc& gods = warGodsOf(player);
  // Ends the duty through the same path as the player's own request, so the client gets the same
  // message. The id is copied into the request before restWarGod() clears it.
  if (gods.summon_id != 0 && gods.onduty_overtime <= player.now()) restWarGod(player, {gods.summon_id});
}

void addWarGodOnDuty(Player& player, Retinue& retinue) {
  // With nobody on duty the id is 0, which is expected to have no row, so no creature joins.
  const ZhanshenRow* god = gameconfig::zhanshen[warGodsOf(player).summon_id];
  if (god)
    retinue.creatures.push_back({god->monster_id, found(gameconfig::monsterVO[god->monster_id]).maxAttack});
}

// --- Requests ---

bool hasEarned(Player& player, const ZhanshenRow& row) {
  // A god without a predecessor is earned by login days or by VIP level; a need_vip of 0 closes
  // the VIP way. Any other god asks for its predecessor at the highest level, which shows in there
  // being no row for the level after.
  if (row.need_last_zhanshen == 0)
    return row.need_login_day <= total(player, Deeds::loginDays) ||
           (row.need_vip > 0 && row.need_vip <= player.vip());
  const p_zhanshen* before = warGod(player, row.need_last_zhanshen);
  return before && !gameconfig::zhanshen_level[before->zhanshen_id][before->level + 1];
}

void activateWarGod(Player& player, const m_zhanshen_active_tos& ask) {
  const ZhanshenRow& row = found(gameconfig::zhanshen[ask.zhanshen_id]);
  // Asking for the paid way helps only if the god has a price. Otherwise the god must be earned
  // like any other.
  const bool bought = ask.op_type == kPaidRoad && row.activate_by_gold > 0;
  require(!warGod(player, row.zhanshen_id) && (bought || hasEarned(player, row)), Error::claimedOrUnearned);
  if (bought) pay(player, {gold(row.activate_by_gold)});
  // Only notes the debt; refundWarGod() pays it from day 15 on.
  if (bought && row.zhanshen_id == kRefundedGod && !player.server.merged() &&
      player.server.serverDay() <= found(gameconfig::openServerActivity[kRefundOffer]).endDay)
    player.kept<WarGodRefund>().ingots = row.activate_by_gold;
  // A new god starts at level 1 with all its free summons, so it can be called at once.
  warGodsOf(player).list.push_back({row.zhanshen_id, 1, kFreeSummons});
  player.send(m_zhanshen_active_toc{ask.op_type, warGodsOf(player).list.back()});
  reached(player, "warGod", 1, row.zhanshen_id);
  refreshAttributes(player);
}

void refundWarGod(Player& player) {
  if (player.server.serverDay() < kRefundDay) return;
  // Reading the debt also sets it to 0, so the letter goes out only once although this runs at
  // each day's end.
  if (const int ingots = std::exchange(player.kept<WarGodRefund>().ingots, 0))
    sendLetter(player, "法神返利", fmt::format("激活法神的{}元宝已全额返还。", ingots), {gold(ingots)});
}

// A paid summon leaves the free ones untouched. Summoning while another god is on duty simply
// replaces it, as there is one summon_id.
void summonWarGod(Player& player, const m_zhanshen_summon_tos& ask) {
  p_zhanshen& god = found(warGod(player, ask.zhanshen_id));
  if (ask.op_type == kPaidRoad) {
    pay(player, {boundSilver(gameconfig::zhanshen.at(god.zhanshen_id).add_times_cost_silver)});
  } else {
    require(god.remain_summon_num > 0, Error::doneToday);
    --god.remain_summon_num;
  }
  warGodsOf(player).summon_id = god.zhanshen_id;
  // The two hours start anew and do not add up: a summon at second 1000 ends at 8200, whatever was
  // left before.
  warGodsOf(player).onduty_overtime = player.now() + kDutySeconds;
  player.send(m_zhanshen_summon_toc{ask.op_type, warGodsOf(player).onduty_overtime, god});
  gatherFollowers(player);
}

void raiseWarGod(Player& player, const m_zhanshen_uplevel_tos& ask) {
  p_zhanshen& god = found(warGod(player, ask.zhanshen_id));
  // The price stands in the row of the level to be reached.
  const auto& next = found(gameconfig::zhanshen_level[god.zhanshen_id][god.level + 1], Error::highestLevel);
  pay(player, {boundSilver(next.cost_silver)});
  ++god.level;
  player.send(m_zhanshen_uplevel_toc{god});
  reached(player, "warGod", god.level, god.zhanshen_id);
  refreshAttributes(player);
}

void dressWarGods(Player& player, const m_zhanshen_equip_load_tos& ask) {
  const p_goods& chosen = found(inBag(player, ask.equipid));
  const ItemVoRow& row = found(gameconfig::itemVO[chosen.typeid_]);
  // These two kinds are worn in pairs, the second piece in the slot one higher: kind 1107 fits
  // slots 1107 and 1108. Other pieces fit only the slot numbered like their kind.
  const bool ofAPair = row.kind == 1107 || row.kind == 1109;
  const int slot = ask.equip_slot_num;
  require(row.category_limit == kWarGodEquipment && (slot == row.kind || (ofAPair && slot == row.kind + 1)),
          Error::badRequest);
  const auto [piece, back] = putOn(player, chosen, warGodPieces(player), slot);
  player.send(m_zhanshen_equip_load_toc{piece, back});
  refreshAttributes(player);
}

void undressWarGods(Player& player, const m_zhanshen_equip_unload_tos& ask) {
  std::vector<p_goods>& pieces = warGodPieces(player);
  const auto piece = std::ranges::find(pieces, ask.equipid, &p_goods::id);
  require(piece != pieces.end(), Error::badRequest);
  // A copy goes to the bag with its position cleared, while the original still tells the reply
  // which slot became free.
  p_goods loose = *piece;
  loose.loadposition = 0;
  player.send(
      m_zhanshen_equip_unload_toc{piece->loadposition, found(putInBag(player, loose), Error::bagFull)});
  // Comes last, so that a full bag refuses the request while the piece is still worn.
  pieces.erase(piece);
  refreshAttributes(player);
}

/// The gods lend their strength, their equipment, and what it is worth as a suit.
void addWarGods(Player& player, Attributes& sum) {
  if (sum.heroSeq != 0) return;
  for (const p_zhanshen& god : warGodsOf(player).list)
    sum.addRow(found(gameconfig::zhanshen_level[god.zhanshen_id][god.level]));
  int points = 0;
  for (const p_goods& piece : warGodPieces(player)) {
    const ItemVoRow& row = found(gameconfig::itemVO[piece.typeid_]);
    sum.addRow(row);
    // The suit table serves twice: here the row of the piece's suit type gives its points, below
    // the rows are the steps that the sum can reach.
    if (const ZhanshenSuitRow* suit = gameconfig::zhanshen_suit[row.suit_type]) points += suit->score;
  }
  const ZhanshenSuitRow* reached = nullptr;
  // The last row that fits wins, so the rows must stand in rising order of need_score_min. With
  // steps at 10, 20 and 30, a sum of 25 earns the row of 20, and only that one.
  for (const ZhanshenSuitRow& suit : gameconfig::zhanshen_suit)
    if (points >= suit.need_score_min) reached = &suit;
  if (reached) sum.addRow(*reached);
}

const Answers warGods = {
    on([](Player& player, const m_zhanshen_list_tos&) { player.send(warGodsOf(player)); }),
    on(activateWarGod),
    on(summonWarGod),
    on(restWarGod),
    on(raiseWarGod),
    on(dressWarGods),
    on(undressWarGods),
    whenLoggedIn([](Player& player) { player.send(player.kept<m_zhanshen_equip_update_toc>()); }),
    whenNewDay([](Player& player) {
      // Set to 5, not raised by 5: unused summons do not pile up.
      for (p_zhanshen& god : warGodsOf(player).list) god.remain_summon_num = kFreeSummons;
    }),
    whenDayEnds(refundWarGod),
    everySecond(endWarGodDuty),
    when(addWarGodOnDuty),
    when(addWarGods),
};

}  // namespace
}  // namespace practice
