// The item types that have rules of their own before the request to use them goes out.
#include "gamecore/common/game_names.h"
#include "gamecore/common/item_kinds.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/box2.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/xfire/xfire_events.h"
#include "gamecore/modules/collections/zhuanzhi/zhuanzhi_events.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/mount/mount_events.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/modules/items/bag/use/item_use_model.h"
#include "gamecore/modules/items/selectgit/selectgit_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace BagController {
namespace {

constexpr int renameCard = 1261320, familyToken = 2000519, treasureMap = 1110037, trialCard = 2850004,
              paidChest = 2061146;

/// Materials lead to the window in which they are spent. False: the item is none of them.
bool openWindowOfMaterial(int typeId) {
  struct Material {
    int typeId;
    WindowEvent& window;
    int tab = 0;
    std::string_view system = {};
    int openLevel = 0;
  };
  // Built anew at each call, so the levels from getOpenLevel are current. Rows without a level
  // keep openLevel 0, which lets them pass the level test, so their empty system name is not
  // shown.
  const Material materials[] = {
      {21700201, EventType::OPEN_CLOSE_ZHUANZHI_VIEW},
      {1110027, EventType::OPEN_CLOSE_GUANGYI_VIEW, 0, "光翼", 63},
      {1110039, EventType::OPEN_CLOSE_XFIRE_VIEW, 0, "异火", 63},
      {1110040, EventType::OPEN_CLOSE_DUANZAO_VIEW, 2, "注灵系统", GameUtil::getOpenLevel(26)},
      {1110041, EventType::OPEN_CLOSE_DUANZAO_VIEW, 1},
      {1110038, EventType::OPEN_CLOSE_MOUNT_VIEW, 0, "坐骑", GameUtil::getOpenLevel(55)},
  };
  const auto found = std::ranges::find(materials, typeId, &Material::typeId);
  if (found == std::end(materials)) return false;
  // With item 1110027, level 62 gets the tip "光翼63级开启" and level 63 opens the window.
  if (myRole.level < found->openLevel)
    ui::showTip(fmt::format("{}{}级开启", found->system, found->openLevel));
  else
    Dispatcher::dispatchEvent(found->window, {.index = found->tab});
  // True also when the level was too low: the item belongs to a window, and the caller must not
  // send a request for it.
  return true;
}

bool mayJoinFamily() {
  constexpr int familySystem = 6;
  return myRole.level >= GameUtil::getOpenLevel(familySystem) && myRole.family_id == 0;
}

void tellWhereToDig(int mapId, int x, int y) {
  // Both bounds are excluded: 300002 and 399999 count, 300001 and 400000 do not. Only there are
  // the coordinates told; elsewhere the tip names just the map.
  const bool onTheIsland = GameGlobal.map.mapId > 300001 && GameGlobal.map.mapId < 400000;
  const std::string_view map = GameUtil::getMapName(mapId);
  ui::showTip(onTheIsland ? fmt::format("请前往{}({},{})处使用", map, x, y)
                          : fmt::format("该物品只能在{}使用", map));
}

// Calls requestUseGood rather than sendUseGoodsHandler, which would come to the same question
// again and never send.
std::function<void()> requestIfStillHeld(const GoodsModel& item, int count) {
  return ifStillHeld(item, [count](const GoodsModel& held) { requestUseGood(held, count); });
}

void askForTrialCard(const GoodsModel& item, int count) {
  ui::createAlertView(
      {.desc =
           "是否使用黄金特权体验卡？<br/>接下来的3个小时内您将获得体验黄金特权，3小时过后恢复为您原本的特权。"_markup,
       .btns = {{"否"}, {"是", requestIfStillHeld(item, count)}},
       .size = {400, 256}});
}

void askForPaidChest(const GoodsModel& item, int count) {
  // Widened before the multiplication: a price of 50000 for 50000 chests is 2500000000, more than
  // a 32-bit int holds. min_attack is the price of one chest.
  const Markup price = HtmlUtil::font(std::int64_t{item.itemConfig->min_attack} * count, ui::color::red, 18);
  ui::createAlertView({.desc = markup("是否消费{}元宝开启{}?", price, item.itemConfig->name),
                       .btns = {{}, {.work = requestIfStillHeld(item, count)}}});
}

}  // namespace

// Second stage after useGoods: item types that open a window, give a hint or ask a question return
// early, and only the rest reach requestUseGood at the end. Items outside the bag are dropped
// without a word.
void sendUseGoodsHandler(const GoodsModel& item, int count) {
  using Dispatcher::dispatchEvent;
  if (item.bagid != bagId) return;
  const ItemVoRow& row = *item.itemConfig;

  if (item.typeid_ == renameCard) return dispatchEvent(EventType::OPEN_CLOSE_CHANGE_NAME_VIEW);
  if (row.kind == itemKind::julingzhu) {
    dispatchEvent(EventType::OPEN_CLOSE_JULINGZHUVIEW, {.data = OrbWindow{.isFull = false, .model = item}});
    return closeBag();
  }
  if (row.kind == itemKind::neigongyu) {
    // exp is what the jade has stored and max_attack its capacity: 99 of 100 gives the tip, 100
    // opens the window.
    if (item.exp < row.max_attack) return ui::showTip("内功玉未储存满");
    dispatchEvent(EventType::OPEN_CLOSE_NEIGONGYUVIEW, {.data = item});
    return closeBag();
  }
  if (openWindowOfMaterial(item.typeid_)) return;
  // A player who may not join a family falls through, and the token is requested like an ordinary
  // item.
  if (item.typeid_ == familyToken && mayJoinFamily()) return dispatchEvent(EventType::OPEN_CLOSE_FAMILY_VIEW);
  // use_pos holds map, x and y. The size is tested first because all three are read; a treasure
  // map with fewer values goes on to the ordinary request.
  if (item.typeid_ == treasureMap && item.use_pos.size() >= 3)
    return tellWhereToDig(item.use_pos[0], item.use_pos[1], item.use_pos[2]);
  if (item.typeid_ == trialCard) return askForTrialCard(item, count);
  if (item.typeid_ == paidChest) return askForPaidChest(item, count);

  // Set before the branch for gift boxes, so that itemUsed finds the cell also when the request
  // follows from the selection window.
  ItemUseModel::getInstance().lastPosition = item.position;
  if (gameconfig::box2[item.typeid_])
    return dispatchEvent(EventType::OPEN_CLOSE_SELECTGIT_VIEW, {.data = GiftBox{item.id, item.typeid_}});
  requestUseGood(item, count);
}

void requestUseGood(const GoodsModel& item, int count) {
  // Forced, since items that use themselves may arrive while the world is still loading.
  ProtoManager::send(::m_item_use_tos{.itemid = item.id, .usenum = count}, true);
}

// Bears the same name as the message it sends, which hides the type inside this namespace; the
// leading :: reaches the message. Unlike requestUseGood it does not force the sending.
void m_item_use_tos(int itemId, int count, std::vector<std::int32_t> effectIds) {
  ProtoManager::send(::m_item_use_tos{.itemid = itemId, .usenum = count, .effect_ids = std::move(effectIds)});
}

// The item's id travels in the type field, where ToFindPlayerView picks it up as goodsId_.
void openToFindPlayerView(int goodsId) {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FIND_PLAYER_VIEW, {.type = goodsId});
}

}  // namespace BagController
