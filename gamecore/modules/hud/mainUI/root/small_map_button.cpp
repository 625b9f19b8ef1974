/*
 * Shows the map's name, the player's cell, the time and the state of the idle button, and turns
 * taps into events for other modules. The constructor builds the labels, fills them once and then
 * leaves updates to a timer and the listeners. The lock picture is also state: onIdleButton reads
 * its visibility, so showLock decides both what is seen and what a tap may do.
 */
#include "gamecore/modules/hud/mainUI/root/small_map_button.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/map_kinds.h"
#include "gamecore/common/system_open.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/ui/ui.h"
#include "native/map_cell_service.h"

namespace {
constexpr int idleReceptionist = 10000232;
}

SmallMapButton::SmallMapButton(bool isInSafeArea) : Button({"#common/mapbj.png"}, {}, {.box = {211, 103}}) {
  const auto add = [this](auto node, std::string_view key, At place = {}) {
    return form_.add(key, std::move(node), place);
  };
  add(ui::newSpr("#mainui/status_bg.png"), "statusBg");
  add(ui::newSpr("#common/info_signal.png"), "signal");
  add(ui::newSpr("#common/info_time.png"), "clock");
  clockLabel_ =
      add(ui::newLabel("", {.size = 15, .color = ui::color::white}), "clockLabel", anchored(0, 0.5f));
  add(ui::newSpr("#mainui/place_bg.png"), "placeBg");
  mapName_ = add(ui::newLabel("", {.size = 19, .stroke = true}), "mapName");
  position_ = add(ui::newLabel("", {.size = 16, .color = ui::color::white2}), "position");
  lixianguaji_ = add(ui::newCustomButton({"#mainui/guajimode.png"}), "lixianguaji", At().z(10));
  lixianguaji_->onClick([this] { onIdleButton(); });
  lock_ = add(ui::newSpr("#mainui/lock.png"), "lock", At().z(11));

  updateForNotifySafeArea(isInSafeArea);
  // The first fill uses showMap and not announceMap, so building the button shows no tip about
  // entering a map.
  showMap();
  showPosition();
  showLock();
  showClock();
  every(1, [this] { showClock(); });

  using namespace EventType;
  const auto listen = [this](auto& event, auto work) { keep(Dispatcher::addEventListener(event, work)); };
  listen(CHANGED_MAP_A, [this] { announceMap(); });
  // A new round changes the name on a stage map, since getMapName puts the round's number into it.
  listen(CHANGE_GUA_JI_ROUND, [this] { announceMap(); });
  listen(MYPLAYER_POINT_UPDATE, [this] { showPosition(); });
  listen(MAP_ENTER, [this] { showLock(); });
  listen(FLUSH_GUAJI_BTN_LOCK_STATE, [this] { showLock(); });
  // A new level only raises the flush event, which comes back through the listener above and so
  // reaches showLock.
  listen(ROLE_LEVEL_CHANGED, [] { Dispatcher::dispatchEvent(FLUSH_GUAJI_BTN_LOCK_STATE); });
  listen(GUIDE_ONCLICK_MAINACTIVITY_BTN, [this](const IconGuide& guide) {
    if (guide.key == "lixianguaji") guideToIdleStages(guide.out);
  });
}

std::string SmallMapButton::getMapName() {
  return GameUtil::isGuanQiaMap() ? fmt::format("第{}关", systemOpenPorts.getRound()) : GameGlobal.map.name;
}

void SmallMapButton::updateForNotifySafeArea(bool safe) {
  mapName_->setColor(safe ? ui::color::green : ui::color::red);
}

void SmallMapButton::showMap() {
  // Shrinks only names that are too wide: one of 236 gets the scale 0.5, one of 100 keeps 118 /
  // 118 = 1. The new text must be set before its width is read.
  constexpr float room = 118;
  mapName_->setString(getMapName());
  mapName_->setScale(room / std::max(room, mapName_->getContentSize().width));
  lixianguaji_->changeBtnImg(
      {GameGlobal.map.mapId == MapId::tradeCity ? "#mainui/guajimode.png" : "#mainui/gomaincity.png"});
}

void SmallMapButton::announceMap() {
  showMap();
  showPosition();
  // A map without a row is entered without a tip, as is one whose row doesn't ask for it.
  const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
  if (map && map->enter_tips == 1)
    ui::showTip(HtmlUtil::font("进入", "#e5d508", 18) + getMapName(),
                {.color = ui::color::blue, .mapEntry = true});
}

void SmallMapButton::showPosition() {
  const MapCell cell = ElementsManager::getMyPlayer().lastCell;
  position_->setString(fmt::format("{},{}", cell.tx, cell.ty));
}

void SmallMapButton::showClock() {
  const std::int64_t minute = GameGlobal.serverTime / 60;
  // The label is written only when the minute changes: times 119 and 120 fall into minutes 1 and
  // 2. The exchange stores the new minute as it compares, and the start value of -1 makes the
  // first call write.
  if (std::exchange(shownMinute_, minute) != minute)
    clockLabel_->setString(GameUtil::getFormatDate2(GameGlobal.serverTime).substr(0, 5));
}

void SmallMapButton::showLock() { lock_->setVisible(!GameUtil::checkSystemOpen("hangback")); }

void SmallMapButton::onClicked() {
  // The order of the checks picks one outcome: a tip on a plot map, the map panel outside the idle
  // maps, and the ranking view within them.
  if (GameUtil::isInPlotFBMap()) return ui::showTip("当前为剧情副本，不可打开地图！");
  if (!GameUtil::isGuaJiMap()) return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_MAP_PANEL);
  // The close must go out first; after the second event it would shut the view that was just asked
  // for.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GUANQIA_RANK_VIEW, {.tag = OpenClose::close});
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GUANQIA_RANK_VIEW);
}

void SmallMapButton::onIdleButton() {
  using EventType::MAINUI_IDLE_BUTTON;
  // It is also the way out of the idle stages, which a character may enter before the button opens.
  if (lock_->isVisible() && !GameUtil::isHangFbMap()) return ui::showTip("功能未开启");
  // From here on the kind of map alone decides. Outside the idle stages the tap asks to enter.
  // Inside, a map that is neither a private instance nor a checkpoint is left as an instance, a
  // private instance that is no checkpoint gives only a tip, and a checkpoint is left as such.
  if (!GameUtil::isHangFbMap())
    return Dispatcher::dispatchEvent(MAINUI_IDLE_BUTTON, IdleButtonRequest::enter);
  if (GameUtil::kindOfMap() != MapKind::privateInstance && !GameUtil::isGuanQiaMap())
    return Dispatcher::dispatchEvent(MAINUI_IDLE_BUTTON, IdleButtonRequest::leaveInstance);
  if (!GameUtil::isGuanQiaMap()) return ui::showTip("当前处于副本地图");
  Dispatcher::dispatchEvent(MAINUI_IDLE_BUTTON, IdleButtonRequest::leaveCheckpoint);
  ui::showTip3("退出关卡");
}

// With out set, the dialog is closed and asked for again with type 2. Otherwise the guide leads to
// the receptionist.
void SmallMapButton::guideToIdleStages(bool out) {
  if (out) {
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW, {.tag = OpenClose::close});
    return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GUAJI_NPC_DIALOG_VIEW, {.type = 2});
  }
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[idleReceptionist];
  const MapCell me = ElementsManager::getMyPlayer().gridPosition();
  // The player is sent straight to the receptionist only on the same map and from a safe cell. In
  // all other cases, also when the row is missing, a question comes first and the transfer waits
  // for the second button. The null test must stay in front of mapid.
  if (npc && npc->mapid == GameGlobal.map.mapId &&
      MapCellService::getInstance().isSomeArea(me.tx, me.ty, MapArea::safe)) {
    GameUtil::findNpcAndOpen(idleReceptionist);
    return;
  }
  ui::createAlertView(*this,
                      {.content = ui::newLabel("是否前往闯天关接待员处\n进入闯天关副本？",
                                               {.color = ui::color::grey, .align = Align::center}),
                       .btns = {{"取消"}, {"前往", [] { GameUtil::carryToNpcAndOpen(idleReceptionist); }}},
                       .dontShowAgain = "hang_fb_enter"});
}
