// The war gods. Their window is dormant; the replies and the wearing of equipment from its tip always work.
#include "gamecore/modules/growth/zhanshen/zhanshen_controller.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/config/tables/zhanshen_level.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_view.h"
#include "gamecore/modules/items/bag/bag.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace ZhanshenController {

void requestZhanshenList() { ProtoManager::send(m_zhanshen_list_tos{}); }
void activateZhanshen(int id, Road road) { ProtoManager::send(m_zhanshen_active_tos{road, id}); }
void summonZhanshen(int id, Road road) { ProtoManager::send(m_zhanshen_summon_tos{road, id}); }
void restZhanshen(int id) { ProtoManager::send(m_zhanshen_rest_tos{id}); }
void levelupZhanshen(int id) { ProtoManager::send(m_zhanshen_uplevel_tos{id}); }

// Position 0 stands for no choice; positionFor then picks the place from the piece's type.
void loadEquip(const p_goods& piece, int position) {
  if (position == 0) position = ZhanshenModel::getInstance().positionFor(piece.type);
  ProtoManager::send(m_zhanshen_equip_load_tos{.equip_slot_num = position, .equipid = piece.id});
}

// The request must name the bag cell that receives the piece, so nothing is sent when the bag has
// no empty one.
void unloadEquip(const p_goods& piece) {
  const std::optional<int> cell = BagModel::getInstance().getEmptyItemPosition();
  if (!cell) return ui::showTip("背包空间不足，不能卸载");
  ProtoManager::send(
      m_zhanshen_equip_unload_tos{.equipid = piece.id, .position = static_cast<std::int16_t>(*cell)});
}

namespace {

ZhanshenModel& model() { return ZhanshenModel::getInstance(); }

// War-god data from the list, activation, summon and level-up replies must pass this before it
// reaches the model. The pages look up table rows by id and level, so an entry without them is
// logged and dropped.
bool isKnown(const p_zhanshen& info) {
  if (gameconfig::zhanshen[info.zhanshen_id] && gameconfig::zhanshen_level[info.zhanshen_id][info.level])
    return true;
  Log::warn("growth", "skipped war god {} at level {}", info.zhanshen_id, info.level);
  return false;
}

// Accepts null, since a bag change may lack its before or its after.
bool isTheirs(const GoodsModel* goods) {
  return goods && goods->itemConfig->category_limit == ZhanshenModel::equipCategory;
}

// Needs both the right item category and one of the known positions. The raw piece has no item
// configuration, so a temporary GoodsModel is built to read it.
bool isWearable(const p_goods& piece) {
  const GoodsModel goods(piece);
  if (isTheirs(&goods) && std::ranges::count(ZhanshenModel::loadpositions, piece.loadposition) > 0)
    return true;
  Log::warn("growth", "skipped war-god equipment {} at position {}", piece.typeid_, piece.loadposition);
  return false;
}

// Taken by value because unknown entries are erased from the reply. If the summoned one is among
// them, the model falls back to none summoned.
void takeList(m_zhanshen_list_toc reply) {
  std::erase_if(reply.list, std::not_fn(isKnown));
  model().initZhanshenList(reply);
}

void takeSummon(const m_zhanshen_summon_toc& reply) {
  if (!isKnown(reply.info)) return;
  model().summonZhanshen(reply.info, reply.onduty_overtime);
  ui::showTip("法神召唤成功", {.color = ui::color::green});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ZHANSHEN_VIEW, {.tag = OpenClose::close});
}

void takeEquipment(m_zhanshen_equip_update_toc reply) {
  std::erase_if(reply.equips, std::not_fn(isWearable));
  model().initZhanshenEquip(reply.equips);
}

// The piece is checked before anything changes. The bag side is updated first, so the signal and
// notice check in equipLoad come when both sides are settled.
void takeWorn(const m_zhanshen_equip_load_toc& reply) {
  const p_goods& worn = reply.equip1;
  if (!isWearable(worn)) return;
  ui::showTip("法神装备穿戴成功");
  BagController::putOn(worn, reply.equip2);
  model().equipLoad(worn);
}

void takeRemoved(const m_zhanshen_equip_unload_toc& reply) {
  ui::showTip("法神装备卸载成功");
  BagController::takeOff(reply.equip);
  model().equipUnload(reply.unload_position);
}

// The level is tested before the place, so a player who fails both sees only the level tip.
bool mayOpen(const OpenClose&) {
  if (myRole.level < ZhanshenModel::openLevel) {
    ui::showTip("战神系统40级开放", {.color = ui::color::red});
    return false;
  }
  if (!CrossExpeditionModel::isInYuanYangDaoRule()) return true;
  ui::showTip("在远洋岛无法使用此功能！");
  return false;
}

// Routes the replies through the checks above into the model, and connects the events that ask for
// a request or a new notice.
struct WarGods : Feature {
  void init() override {
    on<m_zhanshen_list_toc>(takeList);
    on<m_zhanshen_active_toc>([](auto& reply) {
      if (isKnown(reply.info)) model().activateZhanshen(reply.info);
    });
    on<m_zhanshen_summon_toc>(takeSummon);
    on<m_zhanshen_rest_toc>([](auto& reply) { model().restZhanshen(reply.zhanshen_id); });
    on<m_zhanshen_uplevel_toc>([](auto& reply) {
      if (isKnown(reply.info)) model().levelupZhanshen(reply.info);
    });
    on<m_zhanshen_equip_update_toc>(takeEquipment);
    on<m_zhanshen_equip_load_toc>(takeWorn);
    on<m_zhanshen_equip_unload_toc>(takeRemoved);

    window<ZhanshenView>(
        EventType::OPEN_CLOSE_ZHANSHEN_VIEW,
        {.sheets = {"allPlist/zhanshen.plist", "allPlist/role.plist"}, .mayOpen = mayOpen, .dormant = true});
    // Only this first request depends on Dormant::awake; the handlers above are registered either
    // way.
    if (Dormant::awake) onGameEnter(requestZhanshenList);
    // The event carries no id, so the one on duty is meant; 0 means there is none and nothing is
    // sent.
    listen(EventType::REQUEST_ZHANSHEN_REST, [] {
      if (model().summonId() != 0) restZhanshen(model().summonId());
    });
    // Passes no position, so loadEquip chooses the place itself.
    listen(EventType::REQUEST_ZHANSHEN_EQUIP_LOAD, [](const GoodsPtr& piece) { loadEquip(*piece); });
    listen(EventType::ROLE_LEVEL_CHANGED, [] { model().checkHasNotice(); });
    // Either side may be the relevant one: a piece that arrives shows in after, one that leaves in
    // before. Other items are ignored to spare the notice check.
    hold(BagModel::getInstance().changed.listen([](const BagChange& change) {
      if (isTheirs(change.before) || isTheirs(change.after)) model().checkHasNotice();
    }));
    // Lets item code read the worn pieces without depending on this module. The pointer leads into
    // the model's own storage, so it must not be kept across equipment changes.
    itemPorts.getZhanshenEquip = [](int position) { return model().getEquipsByLoadPosition(position); };
  }
};
const FeatureOf<WarGods> registered{"zhanshen/ZhanshenController"};

}  // namespace
}  // namespace ZhanshenController
