// Wearing and removing equipment, for all three characters.
#include "gamecore/common/feature.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/judgements.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/characters/role/role_controller.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/modules/skills/skill/skill_ring_tip.h"
#include "gamecore/proto/equip.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/alert_view.h"
#include "gamecore/ui/html_util.h"
#include "gamecore/ui/notices.h"

using namespace EventType;
using Dispatcher::dispatchEvent;

// Checks a wish to wear something and sends it to the server. Nothing is changed locally; that
// waits for equipLoadHandler. The piece is refused when neither the caller nor the piece itself
// names a slot, both being 0.
void RoleController::sendLoadEquipHandler(const LoadEquip& request) {
  const int own = request.goods ? RoleModel::getEquipLoadPosition(*request.goods) : 0;
  if (!request.goods || !request.goods->isEquipGoods() || (request.loadposition == 0 && own == 0))
    return ui::showTip("不能装备该物品");
  const ItemVoRow& type = *request.goods->itemConfig;
  // Grade and level are those of the main role, also when a hero is going to wear the piece.
  if (myRole.grade < type.gradeNeed) return ui::showTip(fmt::format("{}转可装备", type.gradeNeed));
  if (myRole.level < type.levelNeed) return ui::showTip(fmt::format("{}级可装备", type.levelNeed));
  // A caller who names a slot also names the character, in hero_index counted from 0. With
  // loadposition 0 both are chosen here: first the wearer, then the slot of that wearer, so the
  // hero must be known before weakerSlot is asked.
  const bool isPlaced = request.loadposition != 0;
  const int hero = isPlaced ? request.hero_index : GameUtil::wearerFor(*request.goods);
  ProtoManager::send(
      m_equip_load_tos{.hero_seq = static_cast<std::uint8_t>(hero),
                       .equip_slot_num = isPlaced ? request.loadposition : GameUtil::weakerSlot(hero, own),
                       .equipid = request.goods->id});
}

// Needs a free bag cell before it asks, and sends nothing when there is none. The request counts
// characters from 1 and the message from 0, so roleIndex 3 goes out as hero_seq 2.
void RoleController::sendUnloadEquipHandler(const UnloadEquip& request) {
  if (!request.model) return;
  const std::optional<int> cell = BagModel::getInstance().getEmptyItemPosition();
  if (!cell) return ui::showTip("背包空间不足，不能卸载");
  ProtoManager::send(m_equip_unload_tos{.hero_seq = static_cast<std::uint8_t>(request.roleIndex - 1),
                                        .equipid = request.model->id,
                                        .bagid = BagController::bagId,
                                        .position = static_cast<std::int16_t>(*cell)});
}

namespace {

// Turns hero_seq 0 to 2 into the stores of role index 1 to 3. Anything higher is logged and gives
// null, on which the handlers below stop before they change anything.
RoleModel* wearerOf(int heroSeq) {
  if (heroSeq <= 2) return &RoleModel::getInstance(heroSeq + 1);
  Log::warn("role", "equipment of an unknown hero {}", heroSeq);
  return nullptr;
}

// The role index is captured by value because the button is pressed long after this function has
// returned.
void offerReinforcementTransfer(int roleIndex) {
  constexpr int reinforcementTab = 1;
  ui::createAlertView(
      {.desc = "被替换的装备有" + HtmlUtil::font("强化等级", "#0edb34", 18) + ",是否需要转移？",
       .btns = {{"取 消"}, {"确 定", [roleIndex] {
                              dispatchEvent(OPEN_CLOSE_DUANZAO_VIEW,
                                            {.index = reinforcementTab, .type = roleIndex});
                            }}}});
}

// Applies the server's answer. Bag and wearer are both brought up to date before
// ROLE_EQUIP_CHANGED, so that listeners do not find the piece in one place and not yet in the
// other.
void equipLoadHandler(const m_equip_load_toc& reply) {
  if (!reply.succ) return ui::showTip("穿戴失败");
  RoleModel* wearer = wearerOf(reply.hero_seq);
  if (!wearer) return;
  if (!DataGlobal.m_equip_upgrade_request_tos) ui::showTip("穿戴成功");

  const p_goods &worn = reply.equip1, &bagSide = reply.equip2;
  BagController::putOn(worn, bagSide);
  wearer->loadEquip(worn);
  dispatchEvent(ROLE_EQUIP_CHANGED, {EquipChange::load, worn, wearer->roleIndex});
  // Asked only when the replaced piece was reinforced and the new one is not at all: 5 against 0
  // asks, 5 against 1 does not.
  if (bagSide.reinforce_result > 0 && worn.reinforce_result == 0)
    offerReinforcementTransfer(wearer->roleIndex);
  RoleController::playLoadEquipEffect(RoleController::wearing, worn);
  constexpr int bagRingPosition = 146;
  if (worn.loadposition == bagRingPosition) showSkillRingTip({.typeid_ = worn.typeid_});
}

void equipUnloadHandler(const m_equip_unload_toc& reply) {
  if (!reply.succ) return ui::showTip("卸载失败");
  RoleModel* wearer = wearerOf(reply.hero_seq);
  if (!wearer) return;
  ui::showTip("卸载成功");
  // The bag gets a copy with the slot cleared. reply.equip keeps its loadposition, which
  // delLoadEquip and the event's listeners still need to tell which slot became empty.
  p_goods unworn = reply.equip;
  unworn.loadposition = 0;
  BagController::takeOff(unworn);
  wearer->delLoadEquip(reply.equip);
  dispatchEvent(ROLE_EQUIP_CHANGED, {EquipChange::unload, reply.equip, wearer->roleIndex});
  RoleController::playLoadEquipEffect(RoleController::removing, reply.equip);
}

// Puts on a whole list without tips or sounds, and announces it once at the end instead of once
// for each piece.
void equipUpdateHandler(const m_equip_update_toc& message) {
  RoleModel* wearer = wearerOf(message.hero_seq);
  if (!wearer) return;
  for (const p_goods& piece : message.equips) wearer->loadEquip(piece);
  dispatchEvent(BAG_INIT_SUCC);
}

/// Back after a lost line, as after any login, the server lists all that is worn.
void takeEverythingOff() {
  // equipUpdateHandler only puts pieces on. A slot emptied while the line was down would keep its
  // old piece if the three characters were not cleared first.
  for (const int roleIndex : {1, 2, 3}) {
    RoleModel& wearer = RoleModel::getInstance(roleIndex);
    for (const GoodsPtr& piece : wearer.getEquips()) wearer.unloadEquip(piece->loadposition);
  }
}

// Empties the named slots only: the bag is not touched, and this handler sends no event of its
// own.
void equipDeleteHandler(const m_equip_del_toc& message) {
  if (RoleModel* wearer = wearerOf(message.hero_seq))
    for (const int position : message.slot_nums) wearer->unloadEquip(position);
}

struct Wearing : Feature {
  void init() override {
    listen(REQUEST_LOAD_EQUIP, RoleController::sendLoadEquipHandler);
    listen(REQUEST_UNLOAD_EQUIP2, RoleController::sendUnloadEquipHandler);
    // This event brings only the piece, so roleIndex keeps the default of UnloadEquip.
    listen(REQUEST_UNLOAD_EQUIP,
           [](const GoodsPtr& piece) { RoleController::sendUnloadEquipHandler({piece}); });
    listen(GAME_RECONNECTED, takeEverythingOff);
    on<m_equip_load_toc>(equipLoadHandler);
    on<m_equip_unload_toc>(equipUnloadHandler);
    on<m_equip_update_toc>(equipUpdateHandler);
    on<m_equip_del_toc>(equipDeleteHandler);
  }
};
const FeatureOf<Wearing> wearingEquipment{"role/RoleController"};

}  // namespace
