/*
 * Draws the current map in two layers of time: exits, NPCs and place names once, figures and route
 * anew five times a second. Boss signs are rebuilt when the model reports a change. A tap stores
 * its goal and way through GameUtil::setTargetPointInfo, and updateLine draws the route from
 * GameGlobal, so a walk begun elsewhere shows as well if it is stored there. All points come from
 * cmapbg_, which turns cells into places on the picture.
 */
#include "gamecore/modules/hud/map/current_map_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/activity_jialan.h"
#include "gamecore/config/tables/activity_stone_maze.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/mission.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/hud/map/map_model.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/ui.h"

namespace {

// Both count cells: how far figures are shown around the player, and the distance from one dot of
// the route to the next.
constexpr int sightCells = 10, cellsARouteDot = 3;
constexpr Color placeName{214, 208, 196};

}  // namespace

CurrentMapView::CurrentMapView(Size size) : BaseLayer(ui::Touches::swallowed, size) {
  cmapbg_ = form_.centred("mapLayer", make<MapPicture>(size));
  route_ = cmapbg_->addChild(make<Dots>("#map/6.png"));
  monsters_ = cmapbg_->addChild(make<Dots>("#map/5.png"));
  players_ = cmapbg_->addChild(make<Dots>("#map/3.png"));
  myrole_ = cmapbg_->addChild(ui::newNode(), 1);  // hides no name
  bossSigns_ = cmapbg_->addChild(ui::newNode(), 2);
  nameBg_ = cmapbg_->addChild(make<MapNames>(cmapbg_->getContentSize()), 3);
  myrole_->setScale(0.7f);
  ring_ = myrole_->addChild(ui::newSpr("#map/dibianxia.png"));
  ui::addChild(myrole_, ui::newSpr("#map/role_me.png"), anchored(0.5f, 0));
  if (GameGlobal.isDebug)
    form_.add("cmdBtn", ui::newButton("现在是走状态"))->onClick([this](ui::Button& button) {
      istransfer_ = !istransfer_;
      button.setString(istransfer_ ? "现在是飞状态" : "现在是走状态");
    });

  // The fixed names must come before the boss signs, whose names start from a copy of the boxes
  // already taken.
  updateEleInf();
  updateOtherEle();
  updateBossSigns();
  updatePosition();
  every(0.2f, [this] { updatePosition(); });
  // Removes the dots at once, but the next updateLine draws them again if targetPoint is still
  // set.
  listen(EventType::SMALL_MAP_CLEAR_PATH, [this] { route_->clear(); });
  listen(EventType::SMALL_MAP_BOSS_SIGN_UPDATE, [this] { updateBossSigns(); });
}

// Otherwise the next opening by hand would still treat a tap as the guide's.
void CurrentMapView::onExit() { MapModel::getInstance().isGuideOpenMapPanel = false; }

// --- What stays in its place ---

void CurrentMapView::updateEleInf() {
  const auto mark = [this](const char* picture, MapCell cell, std::string_view name, float above,
                           Color color) {
    ui::addChild(cmapbg_, ui::newSpr(picture), at(cmapbg_->pointOf(cell)));
    nameBg_->add(name, cmapbg_->pointOf(cell), above, color);
  };
  // In the maze only the server knows where a way leads.
  const bool inMaze = gameconfig::activity_stone_maze[GameGlobal.map.mapId] != nullptr;
  for (const JumpPoint& way : SceneView::getInstance().allTurns()) {
    AnimationManager::showEffect("turn", "turn", *cmapbg_, cmapbg_->pointOf({way.tx, way.ty}))
        ->setScale(0.25f);
    // The name needs a row for the target map; the effect above marks the exit without one.
    if (const MapClientVoRow* to = gameconfig::mapClientVO[way.tar_Map]; to && !inMaze)
      nameBg_->add(to->mapName, cmapbg_->pointOf({way.tx, way.ty}), 15, ui::color::white);
  }
  // at() can count on a row here, since validNpcs leaves out places without one.
  for (const ElementposRow* npc : MapModel::validNpcs())
    mark("#map/4.png", {npc->tx, npc->ty}, gameconfig::npcBaseVo.at(npc->id).ShowInSmallMap_name, 14,
         ui::color::white);
  const MapClientVoRow* map = gameconfig::mapClientVO[GameGlobal.map.mapId];
  // Exits and NPCs are already drawn; only the marks from the map's own row are missing then.
  if (!map) return;
  for (const auto& [tile, label] : gameconfig::mapMarks(map->varyBossMap))
    mark("#map/7.png", {tile.x, tile.y}, label, 24, placeName);
  for (const auto& [tile, label] : gameconfig::mapMarks(map->show_little_map_name))
    mark("#map/4.png", {tile.x, tile.y}, label, 15, placeName);
}

void CurrentMapView::updateOtherEle() {
  if (GameGlobal.map.mapId != MapId::jialanTemple) return;
  // The form places the labels by key, room_name3 for id 3. They are not entered in nameBg_, so
  // other names do not make way for them.
  for (const ActivityJialanRow& hall : gameconfig::activity_jialan)
    form_.add(fmt::format("room_name{}", hall.id),
              ui::newLabel(hall.room_name, {.size = 18, .color = ui::color::yellow, .stroke = true}));
}

void CurrentMapView::updateBossSigns() {
  bossSigns_->removeAllChildren();
  // A new object for each rebuild: it knows the fixed names, but the boxes of the previous boss
  // names are forgotten and block nothing.
  const auto names = bossSigns_->addChild(make<MapNames>(cmapbg_->getContentSize(), nameBg_.get()), 1);
  for (const auto& [typeId, sign] : MapModel::getInstance().getBossSignList()) {
    const MapCell cell{sign.pos.tx, sign.pos.ty};
    // Cells count from 0, so on a map of 100 columns 99 is the last that is drawn.
    if (cell.tx >= GameGlobal.map.titleCol || cell.ty >= GameGlobal.map.titleRow) continue;
    ui::addChild(bossSigns_, ui::newSpr("#map/7.png"), at(cmapbg_->pointOf(cell)))
        ->setGreyed(sign.state == 0);
    // A boss without a row keeps its sign but gets no name.
    if (const MonsterVoRow* boss = gameconfig::monsterVO[typeId])
      names->add(fmt::format("{}({})", boss->displayName, boss->level), cmapbg_->pointOf(cell), 24,
                 placeName);
  }
}

// --- What moves ---

void CurrentMapView::Dots::clear() {
  // The first used_ children are visible and the rest hidden. After five dots a round with three
  // moves children 0 to 2 and leaves 3 and 4 hidden for later.
  for (; used_ > 0; --used_) childAt(used_ - 1).setVisible(false);
}

void CurrentMapView::Dots::put(Vec2 point) {
  if (used_ == getChildrenCount()) addChild(ui::newSpr(picture_));
  Node& dot = childAt(used_++);
  dot.setVisible(true);
  dot.setPosition(point);
}

void CurrentMapView::updatePosition() {
  const MapCell me = ElementsManager::getMyPlayer().gridPosition();
  myrole_->setPosition(cmapbg_->pointOf(me));
  // Switched at each call, which makes the ring blink: 0.2 seconds on, 0.2 off.
  ring_->setVisible(!ring_->isVisible());
  // Starts from nothing each time, so a figure that has died, left or gone out of sight needs no
  // handling of its own.
  const auto showNear = [&](Dots& dots, const auto& figures) {
    dots.clear();
    for (const Figure& figure : figures)
      if (!figure.isDead && getGridDistance(me, figure.gridPosition()) <= sightCells)
        dots.put(cmapbg_->pointOf(figure.gridPosition()));
  };
  showNear(*monsters_, ElementsManager::getAll<Monster>());
  showNear(*players_, ElementsManager::getAll<Player>());
  updateLine();
}

/// The route runs from the goal back to where the walk began; what lies behind the player is left out.
void CurrentMapView::updateLine() {
  // Cleared before the test, so that a goal given up leaves no dots behind.
  route_->clear();
  if (!GameGlobal.targetPoint) return;
  const MyPlayer& me = ElementsManager::getMyPlayer();
  for (std::size_t i = 0; i < GameGlobal.targetPath.size(); ++i) {
    const MapCell cell = GameGlobal.targetPath[i];
    // Counted from the goal, so the dots stand still while the player walks. With him at index 7
    // they lie at 0, 3 and 6.
    if (i % cellsARouteDot == 0) route_->put(cmapbg_->pointOf(cell));
    // Tested after the dot is set, so his own cell may carry one. If lastCell is not on the way,
    // the whole route is drawn.
    if (cell == me.lastCell) break;
  }
}

// --- Going somewhere ---

bool CurrentMapView::onTouchBegan(const Touch& touch) {
  // While the guide leads, the cell that was touched does not matter, and the touch is not
  // claimed.
  if (MapModel::getInstance().isGuideOpenMapPanel) {
    if (containsWorldPoint(touch.location)) leadToGuideNpc();
    return false;
  }
  if (!cmapbg_->containsWorldPoint(touch.location)) return false;
  if (const auto cell = cmapbg_->walkableCellAt(touch.location))
    goTo(*cell);
  else
    ui::showTip("该区域不可行走");
  return true;
}

void CurrentMapView::goTo(MapCell cell) {
  if (istransfer_) {
    // A transfer walks no route, so the old goal is dropped first.
    GameUtil::setTargetPointInfo({});
    SceneModule::startTransfer(GameGlobal.map.mapId, cell.tx, cell.ty);
    return;
  }
  std::vector<MapCell> way = SkillModule::walkTo(cell, {.considerEnd = true});
  // Worked out before the way is moved from. An empty way means no goal, which also removes the
  // route of an earlier walk.
  const auto goal = way.empty() ? std::nullopt : std::optional(cell);
  GameUtil::setTargetPointInfo(goal, std::move(way));
  // Shows the route now instead of at the next tick.
  updateLine();
}

void CurrentMapView::leadToGuideNpc() {
  constexpr int guideMission = 10000233, npcKind = 4;
  const MissionRow* mission = gameconfig::mission[guideMission];
  const ElementposRow* npc =
      mission ? gameconfig::elementpos3[npcKind][MapId::fortressCity][mission->completeNpcId] : nullptr;
  // Without the mission or its NPC in the tables the touch has no effect.
  if (!npc) return;
  const MapCell me = ElementsManager::getMyPlayer().gridPosition(), goal{npc->tx, npc->ty};
  // If no way is found, the stored goal stays as it was, but the walk below is still asked for.
  if (auto way = MCAstar::getInstance().findPath(me.tx, me.ty, goal.tx, goal.ty); !way.empty())
    GameUtil::setTargetPointInfo(goal, std::move(way));
  updateLine();
  // The move names the NPC's map as well as the cell. The callback runs later and so keeps its own
  // copy of the id; it opens the talk on arrival.
  SkillModule::mapMove(
      {.mapId = npc->mapid,
       .to = goal,
       .onArrive = [id =
                        npc->id] { Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = id}); },
       .distance = 2});
}
