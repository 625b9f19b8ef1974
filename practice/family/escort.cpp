// The prisoner escort: the family's cart crosses the town, a cell a second, once a member has come to it.
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/family_yabiao.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/family_escort_prisoner.h"
#include "gamecore/proto/monster.h"
#include "practice/family/activities.h"

namespace practice {
namespace {

constexpr int kEscortActivity = 35, kCart = 50000006, kEscortTime = 5 * kMinute, kBesideCart = 4;
constexpr MapCell kEscortStart = {66, 96}, kEscortGoal = {96, 110};

// The name under which endEscort files the reward. claimEscortReward and the whenEarned handler
// find it by the same name.
constexpr const char* kFamilyEscort = "familyEscort";

// Finds the living cart of one family among the town's monsters, as several families may have
// theirs there at once. Null if there is none.
Monster* cartOf(Server& server, double familyId) {
  for (Monster& monster : server.map(MapId::fortressCity).monsters)
    if (monster.alive && monster.info.typeid_ == kCart && monster.info.family_id == familyId) return &monster;
  return nullptr;
}

// The same for a player's request: refuses if he has no family or its cart isn't under way, so
// callers needn't test for null.
Monster& cartOf(Player& player) {
  return found(cartOf(player.server, familyOf(player).info.family_id), Error::notOpen);
}

const FamilyYabiaoRow& escortRules() { return found(gameconfig::family_yabiao[kEscortActivity]); }

// False for a player with no map or on another one, whatever his coordinates. The distance itself
// still counts as within.
bool isWithin(Player& player, const p_pos& place, int cells) {
  return player.map && player.map->id == MapId::fortressCity &&
         distance(player.role().pos.pos, place) <= cells;
}

// Stores the status and sends the activities to the members online, so their lists follow each
// change made through here.
void setEscortStatus(Server& server, Family& family, EscortStatus status) {
  family.escortStatus = status;
  for (Player* member : onlineMembers(server, family)) sendFamilyActivities(*member);
}

// An arrival is paid from item1 and jinbi1, any other end from item2 and jinbi2.
Things escortRewardOf(Player& player, EscortStatus status) {
  const FamilyYabiaoRow& row = escortRules();
  Things reward = thingsOf(player, status == kEscortArrived ? row.item1 : row.item2);
  reward.push_back(boundSilver(status == kEscortArrived ? row.jinbi1 : row.jinbi2));
  return reward;
}

/// A lost line costs nobody his share.
void endEscort(Server& server, Family& family, EscortStatus status, bool rewarded) {
  // Those online but too far from the cart at the end, who lose their share. Members offline are
  // never put here. It must be filled while the cart still stands, as its position is needed; if
  // the cart is already gone, nobody is left out.
  std::set<double> left;
  if (Monster* cart = cartOf(server, family.info.family_id)) {
    for (Player* member : onlineMembers(server, family))
      if (!isWithin(*member, cart->info.pos, escortRules().min_reward_distance)) left.insert(member->id());
    server.map(MapId::fortressCity).remove(*cart);
  }
  // Takes the list out of the family and empties it in one step, so the loop runs over its own
  // copy and no escort is carried over.
  for (const double role : std::exchange(family.escorts, {}))
    server.visit(role, [&](Player& member) {
      // Who gets nothing, because he fell behind or the escort was called off, is told the outcome
      // directly. The others hear of it through the whenEarned handler.
      if (rewarded && !left.contains(role))
        earn(member, {kFamilyEscort, escortRewardOf(member, status), status});
      else
        member.send(m_family_escort_prisoner_notify_toc{status, false});
    });
  setEscortStatus(server, family, status);
}

// One second of the journey. It books itself again at the end, so each early return stops the cart
// for good. Family and cart are looked up by id every time, since either may have gone in the
// meantime.
void driveCart(Map& town, double familyId, MapCell goal, std::int32_t endTime) {
  Family* family = findFamily(town.server, familyId);
  Monster* cart = cartOf(town.server, familyId);
  if (!family && cart) town.remove(*cart);
  // The escort was ended elsewhere, for instance called off by a deputy, so this chain just stops.
  if (!family || family->escortStatus != kEscortRuns) return;
  // A lost cart or a missed deadline fails the escort, but those beside it still get the lesser
  // columns of the reward.
  if (!cart || town.server.now() >= endTime) return endEscort(town.server, *family, kEscortFailed, true);
  p_pos& pos = cart->info.pos;
  const std::vector<Player*> members = onlineMembers(town.server, *family);
  // Once near enough, a member stays on the list; being found again changes nothing in a set.
  // Whether he kept up is judged only in endEscort.
  for (Player* member : members)
    if (isWithin(*member, pos, escortRules().min_join_distance)) family->escorts.insert(member->id());
  // The cart stands until the first member has joined. When the activity's time runs out it sets
  // off even without anyone.
  const bool waits = family->escorts.empty() && familyActivityLeft(town.server, kEscort) > 0;
  if (waits) {
    // Pushed on with every second of waiting, so the five minutes begin when the cart starts to
    // move.
    endTime = static_cast<std::int32_t>(town.server.now()) + kEscortTime;
  } else {
    // The path is searched anew from the present cell each second, and its last entry is taken as
    // the next step. An empty path counts as arrival.
    const auto way = town.ways.findPath(pos.tx, pos.ty, goal.tx, goal.ty, false);
    if (way.empty()) return endEscort(town.server, *family, kEscortArrived, true);
    pos = posOf({way.back().tx, way.back().ty});
    town.tell(m_monster_walk_toc{.monsterid = cart->info.monsterid, .point = {pos.tx, pos.ty}});
    for (Player* member : members)
      if (family->escorts.contains(member->id()))
        member->send(m_family_escort_prisoner_info2_toc{static_cast<std::int16_t>(cart->info.hp), endTime});
  }
  // The values are captured as copies, because this call is over when the next one runs.
  town.after(1, [=](Map& map) { driveCart(map, familyId, goal, endTime); });
}

// The order matters: driveCart fails the escort if it finds no cart, and returns at once if the
// status isn't kEscortRuns. So the cart is placed first, then the status is set, and only then
// does it drive.
void sendOutCart(Server& server, Family& family) {
  Map& town = server.map(MapId::fortressCity);
  const MonsterVoRow& row = found(gameconfig::monsterVO[kCart]);
  const auto health = static_cast<double>(row.hp);
  // It waits for ever, so that the map never lets it roam.
  const Monster& cart =
      town.monsters.emplace_back(Monster{.info = {.monsterid = town.newId(),
                                                  .monster_type = row.type,
                                                  .family_id = family.info.family_id,
                                                  .typeid_ = kCart,
                                                  .hp = health,
                                                  .max_hp = health,
                                                  .move_speed = 50,
                                                  .monster_name = std::string(row.displayName),
                                                  .pos = posOf(town.near(kEscortStart, 2))},
                                         .row = &row,
                                         .home = kEscortStart,
                                         .returns = false,
                                         .wait = 1e9});
  town.tell(m_monster_enter_toc{.monsters = {cart.info}});
  setEscortStatus(server, family, kEscortRuns);
  driveCart(town, family.info.family_id, town.near(kEscortGoal, 3),
            static_cast<std::int32_t>(server.now()) + kEscortTime);
}

// A member of lower rank than deputy is refused, and so is a family whose escort is running or has
// ended, as its status is no longer kEscortWaits.
void startEscort(Player& player, const m_family_escort_prisoner_start_tos&) {
  requireFamilyActivity(player, kEscort);
  Family& family = familyOf(player, kDeputy);
  require(family.escortStatus == kEscortWaits, Error::doneToday);
  sendOutCart(player.server, family);
}

/// A leader whom the server plays starts it as soon as a member is there to come along.
void startAsLeader(Server& server, const ServerSecond&) {
  if (familyActivityLeft(server, kEscort) == 0) return;
  for (Family& family : allFamilies(server)) {
    // Companions don't count, nor does a player who is on no map yet.
    const auto comesAlong = [](Player* member) { return !member->isCompanion() && member->map; };
    if (!isPerson(server, family.info.owner_role_id) && family.escortStatus == kEscortWaits &&
        std::ranges::any_of(onlineMembers(server, family), comesAlong))
      sendOutCart(server, family);
  }
}

/// No cart outlasts the server. While there is time the family starts again, with whoever was there.
void resumeEscorts(Server& server, const ServerStarted&) {
  for (Family& family : allFamilies(server)) {
    if (family.escortStatus != kEscortRuns) continue;
    if (familyActivityLeft(server, kEscort) > 0)
      family.escortStatus = kEscortWaits;
    else
      endEscort(server, family, kEscortFailed, true);
  }
}

// Leads to within 2 cells of the cart, or of its starting place if none is out. In the town a jump
// is enough; from elsewhere the player changes maps.
void carryToCart(Player& player) {
  const Monster* cart = cartOf(player.server, familyOf(player).info.family_id);
  const MapCell cell =
      player.server.map(MapId::fortressCity).near(cart ? cellOf(cart->info.pos) : kEscortStart, 2);
  player.map&& player.map->id == MapId::fortressCity ? jumpTo(player, cell)
                                                     : sendTo(player, MapId::fortressCity, cell);
}

void claimEscortReward(Player& player, const m_family_escort_prisoner_reward_tos& ask) {
  const FamilyYabiaoRow& row = escortRules();
  // Doubling is only for an escort that arrived and for a vip level of at least row.vip. A plain
  // claim skips both tests, so the reward of a failed escort can be collected too, at a price of 0
  // gold.
  require(!ask.is_double || (waiting(player, kFamilyEscort, kEscortArrived) && player.vip() >= row.vip),
          Error::badRequest);
  collect(player, kFamilyEscort, {}, ask.is_double ? 2 : 1, {gold(ask.is_double ? row.yuanbao2 : 0)});
}

const Answers familyEscort = {
    onIf([](Player&, const m_activity_deliver_tos& ask) { return ask.id == kEscortActivity; },
         [](Player& player, const m_activity_deliver_tos&) {
           requireFamilyActivity(player, kEscort);
           requireAlive(player);
           carryToCart(player);
           player.after(1,
                        [](Player& arrived) { arrived.send(m_activity_deliver_toc{.id = kEscortActivity}); });
         }),
    on(startEscort),
    when(startAsLeader),
    when(resumeEscorts),
    on([](Player& player, const m_family_escort_prisoner_transfer_tos&) {
      // Refused before the gold is taken: next to the cart the carriage would be of no use.
      require(!isWithin(player, cartOf(player).info.pos, kBesideCart), "你已经在镖车旁边");
      requireAlive(player);
      pay(player, {gold(escortRules().yuanbao)});
      carryToCart(player);
    }),
    on([](Player& player, const m_family_escort_prisoner_pos_tos&) {
      const p_pos& pos = cartOf(player).info.pos;
      player.send(m_family_escort_prisoner_pos_toc{MapId::fortressCity, pos.tx, pos.ty});
    }),
    on([](Player& player, const m_family_escort_prisoner_cancel_tos&) {
      // Called only for its refusal when no cart is under way. Then endEscort runs without
      // rewards, so those on the list are just told.
      cartOf(player);
      endEscort(player.server, familyOf(player, kDeputy), kEscortFailed, false);
    }),
    on(claimEscortReward),
    whenEarned(kFamilyEscort,
               [](Player& player, const Earned& reward) {
                 // reward.id carries the status that endEscort passed to earn, so the client
                 // learns whether the cart arrived.
                 player.send(m_family_escort_prisoner_notify_toc{static_cast<std::uint8_t>(reward.id), true});
               }),
};

}  // namespace
}  // namespace practice
