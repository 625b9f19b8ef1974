/*
 * Gives the boss pages their shared pieces: the way out of the hall, goods made from config ids,
 * and texts and labels for respawn times. The functions keep no state of their own; they read the
 * tables, the player's sex or the server's time at each call and hand new objects to the caller.
 */
#include "gamecore/modules/bosses/boss_widgets.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/my_role.h"

namespace BossWidgets {

void closeHall() { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSSFB_VIEW, {.tag = OpenClose::close}); }

void teleportTo(int mapId) {
  // A map without a row starts no transfer.
  if (const auto* map = gameconfig::mapClientVO[mapId])
    SceneModule::startTransfer2(mapId, map->liveMapX, map->liveMapY, 0);
  closeHall();
}

GoodsPtr goodsOfType(int typeId) { return goodsFrom(typeId, 0, GameUtil::comesBound(typeId)); }

std::vector<GoodsPtr> dropsOf(std::string_view cell) {
  std::vector<GoodsPtr> goods;
  for (const auto& drop : gameconfig::itemsBySex(cell)) goods.push_back(goodsOfType(drop.of(myRole.sex)));
  return goods;
}

std::string refreshText(int monsterId, bool withMinutes) {
  const auto* monster = gameconfig::monsterVO[monsterId];
  if (!monster) return {};
  // The time is in seconds and leftover seconds are dropped: 5400 gives 1 hour and 30 minutes.
  const int hours = monster->rebirthTime / 3600, minutes = monster->rebirthTime % 3600 / 60;
  if (hours == 0) return fmt::format("刷新时间:{}分钟", minutes);
  if (withMinutes && minutes > 0) return fmt::format("刷新时间:{}小时{}分", hours, minutes);
  // Reached when no minutes remain or the caller does not want them, so 5400 without `withMinutes`
  // reads as 1 hour.
  return fmt::format("刷新时间:{}小时", hours);
}

Own<Node> newLink(const Text& text, std::function<void()> work) {
  return make<ui::LblBtnLineView>(text, std::move(work),
                                  ui::LineButtonOptions{.fontSize = 18, .color = ui::color::green});
}

Own<Label> newRespawnLabel(std::int64_t backAt, const Text& ready) {
  if (backAt <= GameGlobal.serverTime) return ui::newLabel(ready, {.color = ui::color::green});
  auto label = ui::newLabel("", {.color = ui::color::red});
  // The callback runs long after this function has returned, so it copies `ready`. It refers to
  // the label itself, which stays in place when its owner is moved to the caller.
  ui::countDownTo(*label, backAt, {.done = [&shown = *label, ready] {
    shown.setString(ready);
    shown.setColor(ui::color::green);
  }});
  return label;
}

}  // namespace BossWidgets

void BossHallPage::coverUntilOpen(std::string_view system) { ui::createSystemOpenLayer(*this, system); }
