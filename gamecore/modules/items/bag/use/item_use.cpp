// Using an item: the refusals, then what each kind of item does.
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/buff_vo.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/mount.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/collections/chuanshi/chuanshi_events.h"
#include "gamecore/modules/collections/tuJian/tu_jian_events.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/hud/transferStone/transfer_stone_events.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/use/item_use_model.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/skills/skill/skill_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/scene/item_use_limit.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/ui.h"

namespace BagController {
namespace {

using Dispatcher::dispatchEvent;

constexpr int potionKind = 201, buffKind = 203, returnStoneKind = 204, teleportStoneKind = 239,
              npcScrollKind = 292, islandKind = 300, cardKind = 301, heirloomStoneKind = 302;
constexpr int loudspeaker = 2450004, blessingOil = 1110024;

bool isMedicine(const ItemVoRow& row) { return row.kind == potionKind || row.kind == buffKind; }

/// Those that automatic protection may choose have a kind of their own each.
bool restoresHealth(const ItemVoRow& row) {
  // Sub type 201 counts, and so do 101 to 105 with both ends included: 105 restores health, 106
  // does not.
  constexpr int healing = 201, firstChoice = 101, lastChoice = 105;
  return isMedicine(row) &&
         (row.sub_type == healing || (row.sub_type >= firstChoice && row.sub_type <= lastChoice));
}

/// Whether the player's state or the map forbids the use. All but the map say so.
bool isRefused(const ItemVoRow& row) {
  // The first matching branch decides, so a potion at full health gets its own tip even while
  // another feature forbids items. In the peak arena a dead role passes the death test and goes on
  // to the two tests after it.
  constexpr int dead = 1, training = 6;
  if (restoresHealth(row) && myRole.hp == myRole.max_hp)
    ui::showTip("当前生命值已满，无需使用");
  else if (const auto& refusal = ItemUseModel::getInstance().refusal)
    NotifyOnScreen::add(refusal->empty() ? "当前不允许使用物品" : *refusal);
  else if (!ItemUseLimit::canUse(row.kind))
    return true;
  else if (myRole.status == dead && GameGlobal.map.mapId != MapId::peakArena)
    NotifyOnScreen::add("角色已处于死亡状态！");
  else if (myRole.status == training)
    NotifyOnScreen::add("修炼中，不能使用物品。");
  else if (isMedicine(row) && DataGlobal.isCouldNotUseItem)
    ui::showTip("麻痹状态下无法使用");
  else
    return false;
  return true;
}

// Puts a use behind a question. The bag may change while the window is open, so the second button
// goes through ifStillHeld and sends the item handed to it then, with the count fixed at the time
// of asking.
void askThenSend(const GoodsModel& item, int count, const Markup& question, std::string dontShowAgain = {}) {
  const auto send = [count](const GoodsModel& held) { sendUseGoodsHandler(held, count); };
  ui::createAlertView({.desc = question,
                       .btns = {{}, {.work = ifStillHeld(item, send)}},
                       .dontShowAgain = std::move(dontShowAgain),
                       .size = {350, 246}});
}

void userBuffItem(const GoodsModel& item, int count) {
  constexpr int asksBeforeReplacing = 4;
  // For this kind min_attack holds the id of the buff. An id without a row gives null, and the
  // item is sent without a question.
  const BuffVoRow* buff = gameconfig::buffVO[item.itemConfig->min_attack];
  if (buff && buff->override == asksBeforeReplacing) {
    const auto held = std::ranges::find(myRole.buffs, buff->buff_type, &p_actor_buf::buff_type);
    // Only a different buff of the same type would be replaced. Holding buff 11 of type 5, another
    // 11 goes out at once, while 12 of type 5 asks first if its override is 4.
    if (held != myRole.buffs.end() && held->buff_id != buff->buff_id)
      return askThenSend(item, count,
                         markup("你已拥有同类型的buff,是否<br/>使用{}来覆盖?", item.itemConfig->name));
  }
  sendUseGoodsHandler(item, count);
}

void useZhaoHuanItem(const GoodsModel& item) {
  constexpr int worksOnTheIsland = 1110019;
  // Only item 1110019 gets past this without the cross expedition function being open.
  if (item.typeid_ != worksOnTheIsland && !CrossExpeditionModel::canOpenFunction()) return;
  const int mapId = item.itemConfig->min_attack;
  const MapClientVoRow* map = gameconfig::mapClientVO[mapId];
  // min_attack names the map where the item works. It is sent at once if no map is set, the player
  // is already there, or the map has no row to travel by. Otherwise the window only offers the
  // journey: the item is not spent and has to be used again after arrival.
  if (mapId == 0 || mapId == GameGlobal.map.mapId || !map) return sendUseGoodsHandler(item, 1);
  ui::createAlertView({.desc = markup("只能在{}召唤BOSS，是否立即传送？", map->mapName),
                       .btns = {{}, {.work = [map] {
                                  SceneModule::startTransfer(map->mapId, map->liveMapX, map->liveMapY, 0);
                                }}}});
}

void useBlessingOil(const GoodsModel& item, int count) {
  constexpr int weaponSlot = 101, riskyLuck = 6;
  const GoodsPtr weapon = RoleModel::getInstance().getEquipsByLoadPosition(weaponSlot);
  // Two different cases: no weapon object at all ends silently, while one with id 0 stands for an
  // empty slot and is answered with a tip.
  if (!weapon) return;
  if (weapon->id == 0) return ui::showTip("没有装备武器，无法使用祝福油");
  // Luck 5 sends straight away, luck 6 and above asks first.
  if (weapon->luck < riskyLuck) return sendUseGoodsHandler(item, count);
  askThenSend(item, count,
              markup("当前武器幸运值{}以上，是否确认继续使用祝福油？", HtmlUtil::font("+6", "#0edb34", 21)),
              "useZhuFuItem");
}

// Nothing is sent from here. The player is only offered the way to the NPC, and the bag closes
// once that is accepted.
void useAtNpc(int npcId) {
  if (CrossExpeditionModel::isInYuanYangDaoRule()) return ui::showTip("无法传送至此地图！");
  const Markup npc = HtmlUtil::font(fmt::format("{}NPC", GameUtil::getNpcName(npcId)), ui::color::green, 18);
  const auto go = [npcId] {
    closeBag();
    GameUtil::carryToNpcAndOpen(npcId);
  };
  ui::createAlertView({.desc = markup("需要前往{}处使用，是否<br/>立即前往？", npc),
                       .btns = {{}, {.work = go}},
                       .size = {400, 226}});
}

void useOnTheIsland() {
  constexpr int npc = 300002003;
  if (!DataGlobal.is_cross_server)
    return NotifyOnScreen::add("无法到达该地图", {.color = ui::color::red, .seconds = 1});
  GameUtil::findNpcAndOpen(npc);
  closeBag();
}

bool isMountUpgradeItem(int typeId) {
  // Only the first row of the mount table is compared. The test against end() keeps an empty table
  // from being dereferenced.
  const auto first = gameconfig::mountRows.begin();
  return first != gameconfig::mountRows.end() && first->cost_item_id == typeId;
}

/// The bag stays open when the window's gate refuses.
void openInPlaceOfBag(WindowEvent& event) {
  // An opened window raises the next order, which is how success is recognised: 12 before and 13
  // after closes the bag, 12 and 12 leaves it open. This works only for windows that open during
  // the dispatch.
  const int before = PanelManager::getNextOrder();
  dispatchEvent(event);
  if (PanelManager::getNextOrder() > before) closeBag();
}

}  // namespace

// Sorts a use by what the item is; the first line that matches ends it, so the order of the tests
// is the order of precedence. What matches none goes to sendUseGoodsHandler, which has further
// rules by item type. useAll matters only on that last line, while buffs and blessing oil take
// count as it was given. The item must have a config row, since it is dereferenced before any
// test.
void useGoods(const GoodsModel& item, bool useAll, int count, bool playEffect) {
  const ItemVoRow& row = *item.itemConfig;
  if (isRefused(row)) return;
  // reserveField is the skill's id here. If the skill model already has an entry for it, the skill
  // window opens and the book is not spent.
  if (item.isSkillBook() && SkillModel::getInstance().getSkillInfo(row.reserveField)) {
    dispatchEvent(EventType::OPEN_CLOSE_SKILL_VIEW);
    return closeBag();
  }
  if (row.kind == islandKind) return useOnTheIsland();

  // itemUsed reads this when the reply arrives, so it is set before any request goes out. The
  // erase is needed because an earlier use of the same type may have left its entry.
  auto& playsEffect = ItemUseModel::getInstance().playsEffect;
  if (playEffect)
    playsEffect.insert(item.typeid_);
  else
    playsEffect.erase(item.typeid_);

  // The event gets a copy of its own, since item is only a reference held by the caller.
  if (item.isEquipGoods())
    return dispatchEvent(EventType::REQUEST_LOAD_EQUIP, {.goods = std::make_shared<GoodsModel>(item)});
  if (row.kind == buffKind) return userBuffItem(item, count);
  if (item.typeid_ == loudspeaker) return dispatchEvent(EventType::OPEN_CLOSE_CHAT_LABA_VIEW, {.data = item});
  if (row.kind == teleportStoneKind)
    return dispatchEvent(EventType::OPEN_CLOSE_TRANSFER_STONE_VIEW, {.data = item});
  if (item.isZhaoHuanKind()) return useZhaoHuanItem(item);
  if (item.isTreasureKey()) return dispatchEvent(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
  if (item.typeid_ == blessingOil) return useBlessingOil(item, count);
  if (isMountUpgradeItem(item.typeid_)) return openInPlaceOfBag(EventType::OPEN_CLOSE_MOUNT_VIEW);
  // For this kind reserveField holds the id of the NPC.
  if (row.kind == npcScrollKind) return useAtNpc(row.reserveField);
  if (row.kind == cardKind) return dispatchEvent(EventType::OPEN_CLOSE_TUJIAN_VIEW);
  if (row.kind == heirloomStoneKind) return dispatchEvent(EventType::OPEN_CLOSE_CHUANSHI_VIEW);

  // The stone is not sent here: returnHome is handed over as the work to do on leaving, and runs
  // only if the stone is still held then.
  if (row.kind == returnStoneKind)
    return Instances::askToLeave(ui::noWindow(), ifStillHeld(item, returnHome));
  sendUseGoodsHandler(item, useAll ? wholeStack(item) : count);
}

void returnHome(const GoodsModel& stone) {
  sendUseGoodsHandler(stone, 1);
  // Drops the stored target point, so that a destination chosen before the return is not kept.
  GameUtil::setTargetPointInfo(std::nullopt);
}

void setUseGoodsEnabled(bool enabled, std::string refusal) {
  // Three states in one field: nullopt allows items, a text forbids them and is shown, and an
  // empty text forbids them with the standard message of isRefused.
  ItemUseModel::getInstance().refusal = enabled ? std::nullopt : std::optional(std::move(refusal));
}

GoodsPtr getMinRemainTimesModel(int typeId) {
  const auto held =
      BagModel::getInstance().getAllBagGoods([=](auto& goods) { return goods.typeid_ == typeId; });
  // Picks the stack with the least endurance left: of 5, 3 and 9 the one with 3, and the first of
  // equals. The empty case is split off because std::ranges::min needs at least one element.
  return held.empty() ? nullptr : std::ranges::min(held, {}, &GoodsModel::current_endurance);
}

}  // namespace BagController
