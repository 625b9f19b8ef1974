// The windows by which races are entered, and their rankings.
#include "gamecore/common/feature.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/activity/activity_model.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_events.h"
#include "gamecore/modules/pvp/miJingShiLian/mi_jing_shi_lian_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/activity.h"
#include "gamecore/proto/race.h"
#include "gamecore/stores/my_role.h"

namespace {

// Green tells that a condition is met, red that it isn't.
Markup verdict(const Markup& text, bool good) {
  return Pvp::tinted(text, good ? ui::color::green : ui::color::red);
}
std::string hoursOf(const ActivityRow& row) { return fmt::format("{}-{}", row.startTime, row.endTime); }
std::string levelTooLow(int level) { return fillText("等级不足，%d级才可参加", level); }
// Picks out the player's own row in both rankings. Comparing doubles for equality is exact here as
// long as ids are whole numbers up to 2^53.
Color colorOfRole(double roleId) { return roleId == myRole.role_id ? ui::color::green : ui::color::white; }

/// The entry to the last-survivor battle.
class DominateWorldEntryView : public Pvp::NpcDialog {
 public:
  DominateWorldEntryView() : NpcDialog("天下第一") {
    const ui::Form form(*this, "DominateWorldEntryView");
    const ActivityRow* row = gameconfig::activity[MiJingShiLianModel::survivorActivity];
    // Without the activity's row the dialog keeps its title and has no enter button, so nothing
    // below needs to test for null again.
    if (!row) return;
    form.line("conditions", "参与条件：", {.color = ui::color::orange});
    form.richLine("level",
                  "进入等级：" + verdict(fmt::format("{}级", row->level), myRole.level >= row->level));
    // The colour is settled while the dialog is built and doesn't follow an activity that opens or
    // ends later.
    form.richLine("hours",
                  "活动时间：" + verdict(hoursOf(*row), ActivityModel::getInstance().getOpenById(row->id)));
    form.line("rewardsCaption", "奖励内容：", {.color = ui::color::orange});
    if (const auto* npc = gameconfig::npcBaseVo[row->npcId])
      form.scrollingText("content", Markup::of(std::string(npc->content)), {322, 170},
                         {.size = 18, .color = ui::color::grey, .lineGap = 2});
    form.centred("rewards", newRewardRow(goodsOfTypes(row->npc_rewards), {.width = 320}));
    // Tests the level again at the click, because the role may have risen since the dialog was
    // built. The hours merely colour the text above and don't hold the request back here. The
    // captured row points into the game data, not into this dialog.
    form.button("enterBtn", ui::newBlueButton("进入活动"), [row] {
      if (myRole.level < row->level) return ui::showTip(levelTooLow(row->level));
      ActivityController::m_activity_join_tos(row->id);
    });
  }
};

/// The entry to the secret-realm trial, or with type 2 to the honour battle.
class MiJingShiLianView : public ui::BasePanel {
 public:
  explicit MiJingShiLianView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {560, 400}}) {
    struct Style {
      const char* title;
      int npc, map, rule;
    };
    // Type 2 is the honour battle, which shares its map with the last-survivor battle; other
    // types, a missing one included, give the trial. The npc leads to the calendar row, the map to
    // the level, and the rule to the help text.
    const Style style = how.type == 2 ? Style{"荣耀之战", 10000226, MiJingShiLianModel::survivorMap, 23}
                                      : Style{"秘境试炼", 10000221, MiJingShiLianModel::trialMap, 24};
    const ui::Form form(*this, "MiJingShiLianView");
    setTitleLabel2(style.title);
    form.box("background", {520, 262});
    form.button("helpBtn", ui::newWenHaoButton(), [style] { ui::showRuleDesc(style.rule); });
    const auto* map = gameconfig::mapServerVO[style.map];
    // A map without a row counts as level 0, which leaves the entry open to players of level 0 and
    // up.
    const int level = map ? map->enter_min_level : 0;
    form.richLine("level", "参与等级：" + verdict(fmt::format("{}级以上", level), myRole.level >= level));
    form.richLine("cost", "进入消耗：" + verdict("无", true));

    // When the NPC has no activity, the window still tells the level and the cost but has no
    // hours, rewards or enter button.
    const ActivityRow* row = MiJingShiLianModel::getMiJingShiLianConfig(style.npc);
    if (!row) return;
    form.richLine(
        "hours", "活动时间：" + verdict(hoursOf(*row), BossModel::getInstance().isActivityIsOpen(style.npc)));
    form.centred("rewards", newRewardRow(goodsOfTypes(row->fb_rewards), {.width = 480}));
    // The level compared here is the map's and not the activity's, so it agrees with the line
    // shown above. The request names the race by the row's actType2.
    form.button("enterBtn", ui::newBlueButton("进入地图"), [row, level] {
      if (myRole.level < level) return NotifyOnScreen::add(levelTooLow(level));
      ProtoManager::send(m_race_join_tos{row->actType2});
    });
  }
};

/// The scores of the race that the player is in, as they were at the opening.
class SeeMjslRankView : public ui::BasePanel {
 public:
  SeeMjslRankView() : BasePanel({.style = ui::PanelStyle::medium, .size = {540, 530}, .title = "积分排名"}) {
    // A copy, which the fill function then copies again for itself. Rows may be filled long after
    // this constructor has ended, and the model's ranking may have changed by then.
    const auto list = MiJingShiLianModel::getInstance().raceRank;
    const auto fill = [list](ui::ColumnTable::Row& row, int index) {
      // Rows count from 1 and the vector from 0, so row 1 shows list[0]. The place is the row's
      // number and therefore relies on the server's order.
      const p_race_score& entry = list[index - 1];
      row.color = colorOfRole(entry.role_id);
      row.place(index, "#seeMjslRank/").text(entry.role_name).text(entry.score);
    };
    ui::Form(*this, "SeeMjslRankView")
        .add("list", ui::newColumnTable({.size = {500, 450},
                                         .columns = {{"排名", 70}, {"玩家名称", 250}, {"积分", 420}},
                                         .fill = fill,
                                         .rowHeight = 50}))
        ->setCount(list.size());
  }
};

// Opens with an empty table and fills it when RANK_INFO_2_TOC_EVENT tells that the model has a
// ranking. Later events replace the rows while the window stays open.
class MjslRankView : public ui::BasePanel {
 public:
  MjslRankView() : BasePanel({.style = ui::PanelStyle::medium, .size = {860, 550}, .title = "秘境试炼排行"}) {
    const auto fill = [this](ui::ColumnTable::Row& row, int index) {
      // Reads list_ at the time of filling, so a new ranking shows without a new fill function.
      // Unlike the other ranking, the place comes from the entry and not from the row's number.
      const p_race_score2& entry = list_[index - 1];
      row.color = colorOfRole(entry.role_id);
      row.text(entry.rank).text(entry.role_name).text(entry.lv).text(entry.fight_power).text(entry.score);
    };
    const auto table = ui::Form(*this, "MjslRankView")
                           .add("list", ui::newColumnTable({.size = {820, 470},
                                                            .columns = {{"排名", 70},
                                                                        {"角色名", 240},
                                                                        {"等级", 410},
                                                                        {"战斗力", 570},
                                                                        {"积分", 730}},
                                                            .fill = fill,
                                                            .rowHeight = 50}));
    listen(EventType::RANK_INFO_2_TOC_EVENT, [this, table] {
      // An empty ranking leaves the rows as they are.
      if (MiJingShiLianModel::getInstance().rank2.empty()) return;
      // The list must be replaced before the count is set, because fill indexes list_ by row; a
      // count larger than the list would read past its end.
      list_ = MiJingShiLianModel::getInstance().rank2;
      table->setCount(list_.size());
    });
  }

 private:
  std::vector<p_race_score2> list_;
};

// Ties the events to their windows. The sheets named here hold the pictures that a window asks for
// by name, such as those under #seeMjslRank/ for the places.
struct RaceWindows : Feature {
  void init() override {
    using namespace EventType;
    window<DominateWorldEntryView>(OPEN_CLOSE_DOMINATE_WORLD_ENTER_VIEW);
    window<SeeMjslRankView>(OPEN_CLOSE_SEE_MI_JING_SHI_LIAN_RANK_VIEW,
                            {.sheets = {"allPlist/seeMjslRank.plist"}});
    window<MjslRankView>(OPEN_CLOSE_MI_JING_SHI_LIAN_RANK_VIEW, {.sheets = {"allPlist/mjslRank.plist"}});
    window<MiJingShiLianView>(OPEN_CLOSE_MI_JING_SHI_LIAN_VIEW,
                              {.sheets = {"allPlist/miJingShiLian.plist"}, .dormant = true});
  }
};
const FeatureOf<RaceWindows> raceWindows{"miJingShiLian"};

}  // namespace
