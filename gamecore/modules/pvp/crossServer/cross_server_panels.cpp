/*
 * Shows the side panels of the arena and the chest map, and the large countdown before a fight.
 * Both panels share a base that sets the boss style, asks before leaving and restores the player's
 * name plate at the end. They keep little state: the events tell them to read CrossServerModel
 * again, and labels and countdowns are set from it. The chest panel also sends the player walking
 * to a chest point and gathers on arrival. The arena's countdown does more than show numbers, as
 * its end switches the arena from roster to kills.
 */
#include "gamecore/modules/pvp/crossServer/cross_server_panels.h"

#include <optional>

#include "gamecore/config/cells.h"
#include "gamecore/config/tables/cross_collect.h"
#include "gamecore/manager/grid.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/instances/boss/boss.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/modules/missions/mission/collect_mod.h"
#include "gamecore/modules/missions/mission/mission_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_events.h"
#include "gamecore/modules/pvp/crossServer/cross_server_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/provisional/pvp.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/elements/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements/player.h"
#include "gamecore/scene/elements_manager.h"

namespace {

/// The way out is that of all cross-server maps, and the player's own plate looks as usual afterwards.
class CrossMapPanel : public BossBaseView {
 public:
  CrossMapPanel(const Text& title, Size size)
      : BossBaseView({.title = title, .size = size, .exit = [this] {
                        Instances::askToLeave(*this, BossController::requestFb);
                      }}) {
    BossModel::getInstance().setCurBossStyle(BossStyle::crossServer);
  }

  // The arena panel paints the player's name and family labels, so the plate is rebuilt from the
  // player's data and the family name gets its colour back. The player may already be gone by now,
  // hence the test.
  void onExit() override {
    BossBaseView::onExit();
    if (MyPlayer* me = ElementsManager::justGetMyPlayer()) {
      me->headCharacterNode->updatePlayerHeadCharacter(me->mdata);
      me->headCharacterNode->familyName->setColor({255, 221, 103});
    }
  }
};

class CSThreeVsThreeInfoView : public CrossMapPanel {
 public:
  CSThreeVsThreeInfoView() : CrossMapPanel("跨服3V3", {280, 220}) {
    const ui::Form form(*layer(), "CSThreeVsThreeInfoView");
    form.line("timeCaption", "PK时间:");
    time_ = form.line("time", "", {.size = 18, .color = ui::color::green});
    form.label("mineCaption", "我方", {.color = ui::color::green});
    form.label("versus", "VS", {.size = 28, .color = ui::color::orange});
    form.label("othersCaption", "敌方", {.color = ui::color::red});
    mine_ = form.label("mine", "", {.size = 26, .color = ui::color::green});
    others_ = form.label("others", "", {.size = 26, .color = ui::color::red});
    moveAction(false);

    // The digits 5 to 0 stand for a second each, so the fight begins after six seconds. Until then
    // the arena reads a record as the roster, afterwards as a list of kills.
    ui::closeWith(*this, CrossPanels::showFightCountDown(5, 0, [] { arena().beginFight(); }));
    // The warning about forfeiting replaces the question only while both teams still have
    // somebody; a decided match can be left without it.
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) {
      if (arena().getMyTeamNum() > 0 && arena().getOtherTeamNum() > 0)
        loss.question = "比赛尚未结束，现在退出将判负，是否退出？";
    });
    listen(EventType::M_CROSS_4V4_MAP_INFO_TOC, [this] { refresh(); });
    listen(EventType::UPDATE_CROSS_MAPNUM_EVENT, [this] { refresh(); });
    every(1, changePersonNameColor);  // players keep coming into view
    // The roster may have come before this panel was listening, so the first reading does not wait
    // for an event.
    refresh();
  }

 private:
  static CrossArena& arena() { return CrossServerModel::getInstance().arena; }

  void refresh() {
    mine_->setString(arena().getMyTeamNum());
    others_->setString(arena().getOtherTeamNum());
    // A time of 0 leaves the label and a running countdown as they are.
    if (const int end = arena().getCrossServerMapInfo().left_seconds; end != 0) ui::countDownTo(*time_, end);
    changePersonNameColor();
  }

  static void changePersonNameColor() {
    const auto paint = [](Player& player) {
      const auto friendly = arena().isInMyTeam(player.mdata.role_id);
      // Tests whether the player is on the roster at all, not his side; an opponent holds false
      // and is still painted, in red.
      if (!friendly) return;
      for (const auto& label : {player.headCharacterNode->nameLabel, player.headCharacterNode->familyName})
        label->setColor(*friendly ? ui::color::green : ui::color::red);
    };
    paint(ElementsManager::getMyPlayer());
    for (Player& player : ElementsManager::getAll<Player>()) paint(player);
  }

  Ref<Label> time_, mine_, others_;
};

// Shows three countdowns and how many chests of both kinds have been gathered. The server's counts
// are the base, and chests touched afterwards are added here until the next counts arrive.
class CSBattleChestView : public CrossMapPanel {
 public:
  explicit CSBattleChestView(const CrossCollectRow& row) : CrossMapPanel("地图信息", {300, 280}), row_(row) {
    const ui::Form form(*layer(), "CSBattleChestView");
    form.line("endCaption", "副本剩余时间:");
    form.line("bossCaption", "BOSS刷新时间:");
    form.line("chestsCaption", "铁宝箱刷新时间:");
    end_ = form.line("end", "", {.size = 18, .color = ui::color::green});
    boss_ = form.line("boss", "", {.size = 18, .color = ui::color::red});
    chests_ = form.line("chests", "40:30:20", {.size = 18, .color = ui::color::green});
    form.link(
        "ironLink", "铁宝箱", [this] { startFindCollect(ironChest); }, 21);
    form.link(
        "copperLink", "铜宝箱", [this] { startFindCollect(copperChest); }, 21);
    iron_ = form.line("iron", "");
    copper_ = form.line("copper", "");
    // Shows zeros for now but leaves counts_ empty, which marks that the server's counts are still
    // to come.
    showCounts({});

    listen(EventType::M_CROSS_COLLECT_INFO_TOC, [this] { restartCountdowns(); });
    // emplace() stores a copy and returns it, so the labels show the very counts that later
    // touches add to.
    listen(EventType::M_CROSS_COLLECT_NUM_TOC,
           [this](const m_cross_collect_num_toc& counts) { showCounts(counts_.emplace(counts)); });
    // Before the first counts there is nothing to add to, so a touch is skipped. A comparison adds
    // 1 or 0: a copper chest raises num1, an iron one num2, and other things change neither.
    listen(EventType::M_MONSTER_TOUCH_TOC, [this](int chest) {
      if (!counts_) return;
      counts_->num1 += chest == copperChest;
      counts_->num2 += chest == ironChest;
      showCounts(*counts_);
    });
    // Sent after the listeners are in place, so the reply finds the panel ready to start its
    // countdowns.
    ProtoManager::send(m_cross_collect_info_tos{});
  }

 private:
  static constexpr int ironChest = 20000031, copperChest = 20000032;

  // Mind the order: num2 belongs to iron and num1 to copper. With num2 at 3 and a limit of 10 the
  // iron line ends in 3/10.
  void showCounts(const m_cross_collect_num_toc& counts) {
    iron_->setString(fmt::format("已采集:{}/{}", counts.num2, row_.box_limit_num));
    copper_->setString(fmt::format("已采集:{}/{}", counts.num1, row_.copper_box_limit_num));
  }

  void restartCountdowns() {
    const auto& info = CrossServerModel::getInstance().collectInfo;
    for (const auto& [label, time] : {std::pair{end_, info.copy_remain_time},
                                      {boss_, info.boss_refresh_time},
                                      {chests_, info.box_refresh_time}}) {
      // A time of 0 keeps the old text, so the chests line goes on showing its initial "40:30:20".
      if (time != 0) ui::countDownTo(*label, time);
    }
  }

  /// Walks to the nearest point of the player's camp, of equals the later, and gathers there.
  void startFindCollect(int chest) const {
    const int camp = CrossServerModel::getInstance().chestCamp;
    // The camp is 0 until the server has told it, and a click does nothing before that.
    if (camp != 1 && camp != 2) return;
    const std::string_view points =
        chest == ironChest ? (camp == 1 ? row_.collect_point1 : row_.collect_point2)
                           : (camp == 1 ? row_.copper_collect_point1 : row_.copper_collect_point2);
    const MapCell here = ElementsManager::getMyPlayer().lastCell;
    std::optional<MapCell> nearest;
    for (const auto [x, y] : gameconfig::tiles(points)) {
      if (!nearest || getGridDistance(here, {x, y}) <= getGridDistance(here, *nearest)) nearest = {x, y};
    }
    // An empty list of points leaves nothing to walk to. The function passed along is static, so
    // it needs nothing from this panel when the player arrives.
    if (nearest) SkillModule::findCollect_2(chest, CrossServerModel::chestMap, *nearest, gatherNearest);
  }

  // Measures from where the player stands now, not from where the walk began. Of chests equally
  // near the first one wins, as the comparison is strict.
  static void gatherNearest(int chest) {
    const MapCell here = ElementsManager::getMyPlayer().lastCell;
    const Monster* nearest = nullptr;
    for (const Monster& thing : ElementsManager::getAll<Monster>()) {
      if (thing.getTypeId() != chest) continue;
      if (!nearest || getGridDistance(here, thing.lastCell) < getGridDistance(here, nearest->lastCell))
        nearest = &thing;
    }
    CollectMod::send_Collect(nearest ? nearest->id : 0);  // which tells the player when there is none
  }

  const CrossCollectRow& row_;
  std::optional<m_cross_collect_num_toc> counts_;
  Ref<Label> end_, boss_, chests_, iron_, copper_;
};

constexpr const char* crossPanelSheet = "allPlist/boss.plist";

}  // namespace

namespace CrossPanels {

Own<ui::SidePanel> newArenaPanel() { return Pvp::makeWithSheet<CSThreeVsThreeInfoView>(crossPanelSheet); }

Own<ui::SidePanel> newChestPanel() {
  // Both this row and the sheet are needed for a panel; without the row the result is empty and
  // the caller shows nothing. The panel keeps a reference to the row, which therefore has to
  // outlive it.
  const CrossCollectRow* row = gameconfig::crossCollect[1];
  if (!row) return {};
  return Pvp::makeWithSheet<CSBattleChestView>(crossPanelSheet, *row);
}

// Shows the numbers from first down to last for a second each, then calls done and removes itself.
// From 3 to 1 it shows 3, 2, 1 and ends after three seconds; from 3 to 0 it takes four. The
// returned holder lets the caller take it down early, in which case done is not called.
Ref<> showFightCountDown(std::int64_t first, int last, std::function<void()> done) {
  const Ref<> holder = Pvp::showCentred(*LayerManager::windowLayer, ui::newNode());
  const auto digits =
      ui::addChild(holder, ui::newLabelAtlas(first, "number/biwunum.png", {68.2f, 86}), anchored(0.5f, 0.5f));
  holder->every(1, [holder, digits, shown = first, last, done = std::move(done)]() mutable {
    if (--shown >= last) return digits->setString(std::to_string(shown));
    // The function is optional, and calling an empty one would throw. It runs while the holder is
    // still up.
    if (done) done();
    ui::removeSelf(holder);
  });
  return holder;
}

}  // namespace CrossPanels
