// The bosses of the farming maps on the main screen: a strip on the fields, a list by floors elsewhere.
// Dormant.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/map/map_events.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/dungeon.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/proto/dabao_fb.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_line.h"

namespace {

// Tells the player on the main screen which bosses of a farming map live and when the others
// return. A map change picks one of two panels, a one-line strip or a list with floor headings.
// The panel owns its copy of the server's list and asks for it while being built; a full list, or
// the change of one boss, then reaches it through a callback, and it redraws from that copy. The
// next map change removes the panel and the list with it.
struct FarmingBoss {
  static constexpr int killed = 1, alive = 2;

  p_map_boss_info info;
  const MonsterVoRow* monster = nullptr;
  int mapId = 0;

  void walkThere() const {
    SkillModule::forceWay();
    SkillModule::findMonster(info.typeid_, {});
  }
};

// The grade needed to enter. A map without a table row gives 0, so it asks for no grade.
int entryGradeOf(int mapId) {
  const auto* map = gameconfig::mapServerVO[mapId];
  return map ? map->enter_min_grade : 0;
}

/// Keeps the server's list for as long as a panel shows it.
class FarmingBosses {
 public:
  // Runs while the panel is still being built: its base can already listen, but its labels and
  // tables do not exist yet. So `changed` must not be called from here, only from the events.
  FarmingBosses(ui::BaseLayer& panel, std::function<void(bool whole)> changed) {
    panel.listen(EventType::M_DABAO_FB_BOSS_TOC, [this, changed](const std::vector<p_map_boss_info>& list) {
      all.clear();
      for (const p_map_boss_info& info : list) add(info);
      changed(true);
    });
    panel.listen(EventType::M_DABAO_FB_BOSS_UPDATE_TOC, [this, changed](const p_map_boss_info& info) {
      const auto boss = std::ranges::find(all, info.typeid_, [](auto& one) { return one.info.typeid_; });
      // A change for a boss that add() has left out is dropped here. For a listed one, monster and
      // mapId stay, as they follow from the type id.
      if (boss == all.end()) return;
      boss->info = info;
      changed(false);
    });
    // Asked after both listeners are in place, so that the answer finds them.
    DungeonController::m_dabao_fb_boss_tos();
  }

  std::vector<FarmingBoss> all;

 private:
  void add(const p_map_boss_info& info) {
    if (info.typeid_ >= 10000301 && info.typeid_ <= 10000309) return;  // never listed
    const auto* monster = gameconfig::monsterVO[info.typeid_];
    if (!monster) return Log::warn("dungeon", "boss {} is not in the tables", info.typeid_);
    const auto map = gameconfig::numbers(monster->findMapName);
    all.push_back({info, monster, map.empty() ? 0 : static_cast<int>(map[0])});
  }
};

/// One line about the first boss of the list.
class YeWaiBossInfoView : public ui::BaseLayer {
 public:
  YeWaiBossInfoView() : BaseLayer(ui::Touches::ignored, {440, 40}) {
    ui::addBackground(*this, "moduleImgs/other/mainui_yewaiInfo_bg.png");
    line_ = ui::addChildEx(*this, make<ui::AutoCenterPanel>(8), {0.5f, 0.5f});
    showIfWanted();
    listen(EventType::ROLE_GRADE_CHANGED, [this] { createItem(); });
    listen(EventType::ROLE_LEVEL_CHANGED, [this] { showIfWanted(); });
    listen(EventType::UPDATE_MAINUI_BOTTOM_ICON, [this](int state) {
      covered_ = state != 2;
      showIfWanted();
    });
  }

 private:
  void showIfWanted() { setVisible(myRole.level >= 80 && !covered_ && !bosses_.all.empty()); }

  void createItem() {
    // Settled before the early return, so that an emptied list hides the strip too.
    showIfWanted();
    line_->clear();
    if (bosses_.all.empty()) return;
    // A reference into the list, which the next full list replaces. The button below therefore
    // captures a copy of the boss.
    const FarmingBoss& boss = bosses_.all.front();
    const int grade = entryGradeOf(boss.mapId);
    const auto add = [this](const Text& text, bool good) {
      line_->addNode(ui::newLabel(text, {.size = 18, .color = ui::greenOrRed(good)}));
    };
    add("二层", true);  // the list begins with the boss of the second floor
    add(fmt::format("({}转)", grade), myRole.grade >= grade);
    add(fmt::format("{}({}级)", boss.monster->displayName, boss.monster->level), true);
    // The grade comes before the state: for a player of grade 2 and a map that asks for 3, the
    // line ends in 不可进入 even if the boss lives.
    if (myRole.grade < grade)
      add("不可进入", false);
    else if (boss.info.state == FarmingBoss::killed)
      add("已被击杀", false);
    else if (boss.info.state == FarmingBoss::alive)
      line_->addNode(make<ui::LblBtnLineView>(
          "点击前往", [boss] { boss.walkThere(); },
          ui::LineButtonOptions{.fontSize = 18, .color = ui::color::green}));
  }

  FarmingBosses bosses_{*this, [this](bool) { createItem(); }};
  Ref<ui::AutoCenterPanel> line_;
  bool covered_ = false;
};

/// All bosses, floor by floor, with the time until each is back.
class NewerDaBaoFbInfoView : public BossBaseView {
 public:
  NewerDaBaoFbInfoView() : BossBaseView({.size = {320, 290}}) {
    const ui::Form form(layer(), "NewerDaBaoFbInfoView");
    list_ = form.add(
        "list", ui::newSimpleTableview({.view = {310, 180},
                                        .cell = {310, rowHeight},
                                        .fill = [this](Node& cell, int i) { fill(cell, rows_[i - 1]); }}));
    list_->setSelectItemHandler([this](int index) { choose(rows_[index - 1]); });
    form.add("mapBtn", ui::newBlueButtonSmall("查看位置"))->onClick([] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_MAP_PANEL);
    });
    form.add("quitBtn", ui::newRedSmallButton("退 出"))->onClick([this] { Instances::askToLeave(*this); });
    form.add("missionBtn", ui::newBlueButtonSmall("查看任务"))->onClick([this] {
      moveAction(false);
      Dispatcher::dispatchEvent(EventType::MAINUI_FUBEN_INFOR, {SidePanelFold::open});
    });
  }

 private:
  static constexpr float rowHeight = 44;  // for a finger

  struct Row {
    FarmingBoss boss;
    int floor = 0;  // above 0: the row is the heading of the boss's map
  };

  void showBosses(bool whole) {
    auto& bosses = bosses_.all;
    // By map, then the living before the waiting. The living follow their type id, the waiting
    // their time of return; the two are never weighed against each other, as the flag before them
    // differs. On one map, living 205 and 201 and two waiting until 900 and 600 come out as 201,
    // 205, 600, 900.
    std::ranges::stable_sort(bosses, {}, [](const FarmingBoss& boss) {
      const bool waits = boss.info.state != FarmingBoss::alive;
      return std::tuple(boss.mapId, waits, waits ? boss.info.time : boss.info.typeid_);
    });
    // Relies on the sorting by map: the first and the last agree just when all bosses are on one
    // map.
    const bool hasFloors = !bosses.empty() && bosses.front().mapId != bosses.back().mapId;
    int floor = 0, myRow = 1;
    rows_.clear();
    for (const FarmingBoss& boss : bosses) {
      // Bosses of one map lie together after the sorting, so each map gets one heading. Maps with
      // 2 and 3 bosses give 7 rows, with the second heading in row 4; for a player on that map the
      // list scrolls by 3 * 44 = 132.
      if (hasFloors && (rows_.empty() || rows_.back().boss.mapId != boss.mapId)) {
        rows_.push_back({boss, ++floor});
        if (boss.mapId == GameGlobal.map.mapId) myRow = static_cast<int>(rows_.size());
      }
      rows_.push_back({boss});
    }
    list_->flushView(rows_.size());
    // The change of a single boss does not send the list back to the player's own floor.
    if (whole) list_->scrollTo(rowHeight * static_cast<float>(myRow - 1));
  }

  static std::string headingOf(const Row& row) {
    std::string floor = GameUtil::numToChinese(row.floor);
    if (floor.empty()) floor = std::to_string(row.floor);
    if (!BossModel::isInZhuanShengShenDianFbMap(row.boss.mapId)) return floor + "层BOSS：";
    return fmt::format("{}层BOSS({}转)", floor, entryGradeOf(row.boss.mapId));
  }

  static void fill(Node& cell, const Row& row) {
    const auto add = [&cell](const Text& text, float x, Color color) {
      return ui::addChild(cell, ui::newLabel(text, {.size = 18, .color = color}),
                          at(x, rowHeight / 2).anchor(0, 0.5f));
    };
    if (row.floor) return void(add(headingOf(row), 10, ui::color::def));

    const auto& [info, monster, mapId] = row.boss;
    const float width = add(monster->displayName, 10, ui::color::green)->getContentSize().width;
    ui::addChild(cell, ui::drawLine({width, 1}, {35, 245, 139}), at(10, 10).anchor(0, 0));
    add(fmt::format("({}级)", monster->level), 14 + width, ui::color::green);
    const auto state = add("", 220, ui::color::red);
    const auto isBack = [state] {
      state->setString("可击杀");
      state->setColor(ui::color::green);
    };
    // Whatever is not alive counts down to its time of return and then turns into 可击杀 without word
    // from the server. The row itself moves up only when the next list or change sorts the bosses
    // again.
    if (info.state == FarmingBoss::alive)
      isBack();
    else
      ui::countDownTo(*state, info.time, {.done = isBack});
  }

  void choose(const Row& row) {
    list_->removeCurHighlight();
    if (row.floor) return;
    // The grade is checked just for these maps. The state is not asked, so the player may walk to
    // a boss that is still waiting.
    if (BossModel::isInZhuanShengShenDianFbMap(row.boss.mapId) && entryGradeOf(row.boss.mapId) > myRole.grade)
      return ui::showTip("转生等级不足");
    row.boss.walkThere();
  }

  FarmingBosses bosses_{*this, [this](bool whole) { showBosses(whole); }};
  std::vector<Row> rows_;
  Ref<ui::TableView> list_;
};

struct FarmingBossPanels : Feature {
  void init() override {
    // instance_panels.cpp asks the same flag: while it is off, no listener is set here, and the
    // farming maps get the plain way-out panel instead.
    if (!Dormant::awake) return;
    listen(EventType::CHANGED_MAP_A, [this] { ui::removeSelf(panel_); });
    listen(EventType::CHANGED_MAP, [this] {
      ui::removeSelf(panel_);
      const int mapId = GameGlobal.map.mapId;
      const Size screen = LayerManager::uiLayer->getContentSize();
      // A map in both groups gets the strip. 220 is half of the strip's width of 440.
      if (BossModel::isInYeWaiFbMap(mapId))
        panel_ = ui::addChild(*LayerManager::uiLayer, make<YeWaiBossInfoView>(),
                              at(screen.width / 2 - 220, screen.height / 2 - 128));
      else if (BossModel::isInShowBossInfoFbMap(mapId))
        panel_ = ui::showSidePanel(make<NewerDaBaoFbInfoView>());
    });
  }
  Ref<> panel_;
};
const FeatureOf<FarmingBossPanels> farmingBossPanels{"dungeon"};

}  // namespace
