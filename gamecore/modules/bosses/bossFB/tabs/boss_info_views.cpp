// Dormant: a table of all field bosses, and a popup that tells of one boss and leads to it.
#include "gamecore/common/feature.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/boss_info.h"
#include "gamecore/config/tables/elementpos.h"
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/boss_page_window.h"
#include "gamecore/modules/services/configEvent/config_event_events.h"
#include "gamecore/scene/combat/journey.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/util/strings.h"

namespace {

// The table asks for its cells by number and the callback reads them from lines_, so the two have
// to change together: updateView() rebuilds lines_ and then flushes list_ with the new size.
class BossInfoView : public BossHallPage {
 public:
  static constexpr const char* title = "BOSS信息";

  BossInfoView() : BossHallPage("BossInfoView") {
    form_.centred("bg", ui::new9Spr("#common/middleBj.png", BossWidgets::pageSize));
    const auto titles = form_.centred("titles", ui::new9Spr("#common/itemtitle1.png", {rowSize.width, 45}));
    int column = 0;
    for (const char* name : {"bossmc", "dj", "sxsj", "zt", "cz"}) {
      // Dividers stand on the borders between the five columns, at 0.2, 0.4, 0.6 and 0.8 of the
      // width; the first column has none before it.
      if (column > 0) ui::addChildEx(titles, ui::newSpr("#common/titlegrap.png"), {column / 5.0f, 0.5f});
      addToColumn(*titles, ui::newSpr(fmt::format("#bossInfo/{}.png", name)), column++);
    }
    list_ = form_.corner(
        "list", ui::newSimpleTableview(
                    {.view = {rowSize.width, 460}, .cell = rowSize, .fill = [this](Node& cell, int i) {
                       // Cells are numbered from 1, lines_ from 0.
                       fill(cell, lines_.at(i - 1));
                     }}));
    keep(BossFBModel::getInstance().curBossListChanged.listen([this] { updateView(); }));
    updateView();
  }

 private:
  static constexpr Size rowSize = {1108, 58};
  // A line is either a heading or a boss. fill() tests section first and otherwise uses boss
  // without a check, so a line with neither must not get into lines_.
  struct Line {
    const MonsterVoRow* boss = nullptr;
    bool alive = false;
    const char* section = nullptr;  // the picture of a heading, in place of a boss
  };

  // Lists the living bosses under one heading, then all bosses under another. A living boss that
  // is also in the full list appears under both.
  void updateView() {
    std::vector<int> living;
    for (const p_yewai_boss& group : BossFBModel::getInstance().getCurBossList())
      living.insert(living.end(), group.boss_list.begin(), group.boss_list.end());
    const auto add = [&](int monster) {
      // A monster without a row in the table is left out, so fill() never meets a null boss.
      // Whether it lives is looked up in the ids gathered above, which makes every line of the
      // first section alive.
      if (const auto* boss = gameconfig::monsterVO[monster])
        lines_.push_back({boss, std::ranges::count(living, monster) > 0});
    };
    // The assignment drops the old lines, so it has to come before the appending below.
    lines_ = {{.section = "#bossInfo/dqkgjboss.png"}};
    std::ranges::for_each(living, add);
    lines_.push_back({.section = "#bossInfo/qbboss.png"});
    for (const YewaiBossVoRow* group : BossFBModel::getAllBossList())
      for (const auto& home : gameconfig::homesOf(*group)) add(home.monster);
    list_->flushView(lines_.size());
  }

  // Centres a widget in one of five equal columns: column 0 at 0.1 of the width, column 4 at 0.9.
  // Titles and rows are equally wide and both use it, which keeps them aligned.
  template <class T>
  static Ref<T> addToColumn(Node& row, Own<T> widget, int column) {
    return ui::addChildEx(row, std::move(widget), {static_cast<float>(2 * column + 1) / 10, 0.5f});
  }

  static void fill(Node& cell, const Line& line) {
    if (line.section) {
      ui::addChildEx(cell, ui::newSpr(line.section), {0.5f, 0.5f});
      return;
    }
    const ui::LabelOptions white = {.size = 22, .color = ui::color::white};
    addToColumn(cell, ui::newLabel(line.boss->displayName, white), 0);
    addToColumn(cell, ui::newLabel(line.boss->level, white), 1);
    // The caption is in minutes, so the time is divided by 60. The divisor is a double to keep
    // fractions: 90 gives 1.5 and not 1.
    addToColumn(cell, ui::newLabel(plainNumber(line.boss->rebirthTime / 60.0) + "分钟", white), 2);
    addToColumn(cell,
                line.alive ? ui::newLabel("已刷新", {.size = 22, .color = ui::color::yellow})
                           : ui::newLabel("未刷新", white),
                3);
    // The id is copied into the handler, because a later updateView() replaces the lines that this
    // reference points into.
    addToColumn(cell, ui::newBlueButton("前 往"), 4)->onClick([id = line.boss->typeid_] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSS_INFO_SUB_VIEW, {.type = id});
    });
    ui::addChildEx(cell, ui::new9Spr("#common/splitline.png", {rowSize.width, 4}), {0.5f, 0}, {0, 2});
  }

  std::vector<Line> lines_;
  Ref<ui::TableView> list_;
};

// Tells of one boss and offers two ways to it, transfer() and go(). Both first ask whether an NPC
// stands in between, and both close the boss hall along with this panel once they have acted.
class BossInfoSubView : public ui::BasePanel {
 public:
  // Has to pass before the panel is built: the constructor reads both tables with at(), which
  // relies on the rows being there. A refusal shows a tip.
  static bool knows(const OpenClose& how) {
    const bool known = gameconfig::bossInfo[how.type] && gameconfig::monsterVO[how.type];
    if (!known) ui::showTip("暂无该BOSS的信息");
    return known;
  }

  explicit BossInfoSubView(const OpenClose& how)
      : BasePanel(
            {.style = ui::PanelStyle::medium, .size = {652, 503}, .titleImg = "#bossInfoSub/title.png"}),
        info_(gameconfig::bossInfo.at(how.type)),
        homeMap_(wholeNumber(gameconfig::monsterVO.at(how.type).findMapName)) {
    const ui::Form form{*this, "BossInfoSubView"};
    ui::addDimming(*this);
    form.centred("bg", ui::new9Spr("#common/middleBj.png", {624, 360}));
    form.centred("descTitle", ui::newSpr("#bossInfoSub/bossjieshao.png"));
    form.add("desc", ui::newHtmlLabel(Markup::of(std::string(info_.desc)), {.width = 584, .size = 18}),
             anchored(0, 1));
    form.centred("dropsTitle", ui::newSpr("#bossInfoSub/zydl.png"));
    form.centred("drops", newRewardRow(BossWidgets::dropsOf(info_.rewardsId), {.width = 616}));
    form.centred("transferBtn", ui::newBlueButton("传 送"))->onClick([this] { transfer(); });
    form.centred("goBtn", ui::newBlueButton("前 往"))->onClick([this] { go(); });
  }

 private:
  // Every TypeID but 1 counts as reached through an NPC.
  bool isBehindNpc() const { return info_.TypeID != 1; }

  void transfer() {
    constexpr int monsters = 5;
    if (isBehindNpc()) {
      // With an NPC the trip is handed over as a link event, and the checks of map and flight
      // below don't apply.
      Dispatcher::dispatchEvent(EventType::DO_HREF, {fmt::format("event:npc|{}", info_.npc_map_id)});
      return closeAll();
    }
    const auto* map = gameconfig::mapClientVO[homeMap_];
    // Both the map and the position of the boss on it must be known; otherwise nothing happens and
    // the panel stays open.
    if (!map || !gameconfig::elementpos3[monsters][homeMap_][info_.bossId]) return;
    // A player who can't fly goes by the ordinary way instead. go() closes the windows itself,
    // hence the return.
    if (!Helper::isMyRoleCanFly()) return go();
    SceneModule::startChangeMap(homeMap_, map->liveMapX, map->liveMapY);
    closeAll();
  }

  // Without an NPC the player is sent to find and attack the monster. With one, the player walks
  // up to it and the talk opens on arrival. An unknown NPC starts no walk, but the windows close
  // all the same.
  void go() {
    if (!isBehindNpc()) {
      GameUtil::findMonsterAndAttack(homeMap_, info_.bossId);
    } else if (const auto* npc = gameconfig::npcBaseVo[wholeNumber(info_.npc_map_id)]) {
      // Runs on arrival, when this panel has been told to close, so it captures the table row and
      // not this.
      const auto talk = [npc] {
        Dispatcher::dispatchEvent(EventType::OPEN_NPC_TALK_VIEW, {.npcId = npc->id});
      };
      SkillModule::mapMove(
          {.mapId = npc->mapid, .to = {npc->xpos, npc->ypos}, .onArrive = talk, .distance = 1});
    }
    closeAll();
  }

  void closeAll() {
    BossWidgets::closeHall();
    onCloseClickedHandler();
  }

  const BossInfoRow& info_;
  const int homeMap_;
};

// Ties each window to the event that opens it. The table's row button dispatches the second event
// with a monster id, which knows() checks before the popup is made.
struct BossInfoWindows : Feature {
  void init() override {
    window<BossPageWindow<BossInfoView>>(EventType::OPEN_CLOSE_BOSS_INFO_PAGE,
                                         {.sheets = {"allPlist/bossInfo.plist"}, .dormant = true});
    window<BossInfoSubView>(
        EventType::OPEN_CLOSE_BOSS_INFO_SUB_VIEW,
        {.sheets = {"allPlist/bossInfoSub.plist"}, .mayOpen = BossInfoSubView::knows, .dormant = true});
  }
};
const FeatureOf<BossInfoWindows> bossInfoWindows{"bossFB"};

}  // namespace
