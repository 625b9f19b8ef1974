/*
 * Decides which buttons an item's tip offers and what each of them does. btns picks a table by the
 * place of the touch: for the bag it filters inBag by the family from familyOf, for the role it
 * goes through worn, and elsewhere it returns nothing. An entry's own condition can still leave it
 * out. Most work only sends an event or a call through itemPorts with the tip's model; takeOff
 * alone may ask the player first.
 */
#include "gamecore/common/goods_tip_config.h"

#include "gamecore/common/common_events.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/compose.h"
#include "gamecore/config/tables/equip_count_rate.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/alert_view.h"

using Dispatcher::dispatchEvent;

namespace GoodsTipConfig2 {
namespace {

constexpr int paidGift = 2061173, ringSmith = 10000263, seal = 251;

// Pages of the forging window.
constexpr int strengthening = 1, specialStones = 3;

using Action = void (*)(const GoodsTip2&);
// Actions are plain function pointers, which lets the tables below be constexpr. They can't
// capture anything, so the item and the role have to come from the tip.
constexpr Action load = [](const GoodsTip2& tip) {
  dispatchEvent(EventType::REQUEST_LOAD_EQUIP, {.goods = tip.model()});
};
constexpr Action drop = [](const GoodsTip2& tip) { dispatchEvent(EventType::REQUEST_DELETE, tip.model()); };
constexpr Action use = [](const GoodsTip2& tip) { dispatchEvent(EventType::REQUEST_USE_GOODS, tip.model()); };
constexpr Action recycle = [](const GoodsTip2& tip) { itemPorts.recycle(*tip.model()); };
constexpr Action strengthen = [](const GoodsTip2& tip) {
  dispatchEvent(EventType::OPEN_CLOSE_DUANZAO_VIEW, {.index = strengthening, .type = tip.roleIndex()});
};

/// Whether the smith makes anything of this kind.
bool hasRecipe(const GoodsModel& goods) {
  // A recipe names an item id, not a kind, so a GoodsModel is made for each recipe until one
  // matches. In the worn table isRing is tested first, which spares other pieces this search.
  return std::ranges::any_of(gameconfig::compose, [kind = goods.itemConfig->kind](const ComposeRow& recipe) {
    return GoodsModel(recipe.composeId).itemConfig->kind == kind;
  });
}

// The family is compared for the bag alone; entries of the worn table are chosen by offered.
struct Entry {
  Family family;
  const char* label;
  Action work;
  bool (*offered)(const GoodsModel&) = nullptr;  // absent: always
};

// The order here is the order of the buttons, and the first keeps its own place in the row. A
// shenzhuang_equip has three, so 装备 stays visible while 丢弃 and 分解 move under 更多. The two ways to
// open a medicine exclude each other by paidGift, so one of them is shown.
constexpr Entry inBag[] = {
    {equip, "锻 造", strengthen, [](const GoodsModel& goods) { return goods.itemConfig->ReinforceNum > 0; }},
    {equip_special, "装 备", load},
    {equip_special, "丢 弃", drop},
    {shenzhuang_equip, "装 备", load},
    {shenzhuang_equip, "丢 弃", drop},
    {shenzhuang_equip, "分 解",
     [](const GoodsTip2&) { dispatchEvent(EventType::OPEN_CLOSE_SHENZHUANG_VIEW); }},
    {stone, "回 收", recycle},
    {stone, "丢 弃", drop},
    {medicine, "开 启", use, [](const GoodsModel& goods) { return goods.typeid_ != paidGift; }},
    {medicine, "1元宝开启", use, [](const GoodsModel& goods) { return goods.typeid_ == paidGift; }},
    {medicine, "丢 弃", drop},
    {item, "使 用", use},
    {item, "丢 弃", drop},
    {specialStone, "镶 嵌",
     [](const GoodsTip2&) {
       // The forging window is opened on its page for stones before the bag is closed.
       dispatchEvent(EventType::OPEN_CLOSE_DUANZAO_VIEW, {.index = specialStones});
       dispatchEvent(EventType::OPEN_CLOSE_BAG_VIEW, {.tag = OpenClose::close});
     }},
    {specialStone, "丢 弃", drop},
    {zhanshen_equip, "装 备",
     [](const GoodsTip2& tip) { dispatchEvent(EventType::REQUEST_ZHANSHEN_EQUIP_LOAD, tip.model()); }},
    {zhanshen_equip, "丢 弃", drop},
    {zhanshen_equip, "回 收", recycle},
    {fuwen_equip, "装 备", load},
    {fuwen_equip, "分 解", [](const GoodsTip2&) { dispatchEvent(EventType::OPEN_CLOSE_FUWEN_DIVIDE_VIEW); }},
};

// The first entry has no condition, so whatever is touched in the role's window can be taken off.
constexpr Entry worn[] = {
    {equip, "卸 下", [](const GoodsTip2& tip) { takeOff(tip.model(), tip.roleIndex()); }},
    {equip, "强 化", strengthen, [](const GoodsModel& goods) { return goods.isEquippedInSlot(); }},
    {equip, "合 成", [](const GoodsTip2&) { GameUtil::carryToNpcAndOpen(ringSmith, {.talk = {.index = 3}}); },
     [](const GoodsModel& goods) { return RoleModel::isRing(goods.itemConfig->kind) && hasRecipe(goods); }},
};

}  // namespace

// The first match wins, so the order matters: a piece of category 10 becomes zhanshen_equip before
// the general test for equipment could claim it, and equipment that can also be recycled does not
// become stone.
Family familyOf(const GoodsModel& goods) {
  const ItemVoRow& type = *goods.itemConfig;
  if (itemKind::isFuwenEquip(type.kind)) return fuwen_equip;
  if (itemKind::isShenzhuang(type.kind)) return shenzhuang_equip;
  if (type.category_limit == 10) return zhanshen_equip;
  if (type.kind == itemKind::specialStone) return specialStone;
  if (goods.isEquipGoods()) return goods.isEquippedInSlot() ? equip : equip_special;
  if (goods.isInEquipRecycle()) return stone;
  return type.kind == itemKind::gift ? medicine : item;
}

std::vector<GoodsTipButton> btns(const GoodsModel& goods, GoodsPlace place) {
  std::vector<GoodsTipButton> offered;
  const auto add = [&](const Entry& entry) {
    if (!entry.offered || entry.offered(goods)) offered.push_back({entry.label, entry.work});
  };
  if (place == GoodsPlace::inrole)
    for (const Entry& entry : worn) add(entry);
  if (place == GoodsPlace::inbag)
    for (const Entry& entry : inBag)
      if (entry.family == familyOf(goods)) add(entry);
  return offered;
}

// A seal has its own request and is taken off without a question.
void takeOff(const GoodsPtr& goods, int roleIndex) {
  if (goods->itemConfig->kind == seal) return itemPorts.unloadSeal();
  // The record is shared and may be given another item while the question is open, so the id is
  // remembered and compared before the request goes out. Without this the answer could take off a
  // different piece.
  const auto unload = [goods, roleIndex, meant = goods->id] {
    if (goods->id != meant) return;  // the slot has changed while the question stood
    dispatchEvent(EventType::REQUEST_UNLOAD_EQUIP2, {.model = goods, .roleIndex = roleIndex});
  };
  const int pieces = static_cast<int>(RoleModel::getInstance().getCommonEquips().size());
  // The table is asked with the number of pieces before this one goes. The question needs a row
  // for that number with show_tips 1 and a piece in a slot; in the other cases the request is sent
  // at once.
  const EquipCountRateRow* row = gameconfig::equipCountRate[pieces];
  if (!goods->isEquippedInSlot() || !row || row->show_tips != 1) return unload();
  ui::createAlertView({.desc = Markup("装备缺失过多，将受到血量上限惩罚") + "<br/>"_markup + "请穿戴装备！",
                       .btns = {{}, {.work = unload}},
                       .dontShowAgain = "xxunload",
                       .size = {350, 246}});
}

}  // namespace GoodsTipConfig2
