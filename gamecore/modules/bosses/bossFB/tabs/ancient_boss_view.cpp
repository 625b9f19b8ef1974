// The tab of the ancient bosses, who wake when enough others have died.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/ancient_boss.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_list_page.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_tabs.h"
#include "gamecore/modules/bosses/bossNotice/boss_notice.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_bar.h"

namespace {

// Supplies the list and the details, while BossListPage does the drawing and calls the overrides
// below. The rows are pointers into the config table, and the state of each boss is read from the
// model at every call, so a redraw is enough to show news.
class AncientBossView : public BossListPage {
 public:
  AncientBossView() : BossListPage(BossNoticeType::ancient) {
    for (const AncientBossRow& row : gameconfig::ancientBoss) rows_.push_back(&row);
    // Sorts the pointers and leaves the table as it is. Rows that share a group_id come in no
    // guaranteed order.
    std::ranges::sort(rows_, {}, &AncientBossRow::group_id);
    AnimationManager::showEffect("ancientBoss", "ancientBoss", *this, form_["effect"]);
    form_.centred("helpBtn", ui::newWenHaoButton(177));
    coverUntilOpen("ancientBoss");
    // Must follow the filling of rows_, which count() reports. The base constructor couldn't make
    // this call, because virtual calls made there don't reach the overrides of this class.
    updateView();
  }

 private:
  // The menu counts from 1, the vector from 0.
  const AncientBossRow& rowAt(int index) const { return *rows_.at(index - 1); }
  p_ancient_boss stateAt(int index) const {
    return BossFBModel::getInstance().getAncientBossInfoByBossID(rowAt(index).boss_id);
  }
  bool isAwake(int index) const { return stateAt(index).state == BossFBModel::alive; }

  int count() const override { return static_cast<int>(rows_.size()); }
  Entry entryAt(int index) override { return {rowAt(index).boss_name, isAwake(index)}; }

  // The level is shown only while the boss is awake, and the drops are those for the player's
  // category.
  Boss bossAt(int index) const override {
    const AncientBossRow& row = rowAt(index);
    return {.monsterId = row.boss_id,
            .scale = row.Scale,
            .attack = row.commend_attack,
            .refresh = "累计击杀指定BOSS刷新",
            .drops = row.rewardsId[myRole.category],
            .showsLevel = isAwake(index),
            .dropsAreSure = true};
  }

  void addDetails(const ui::Form& form, int index) override {
    const p_ancient_boss boss = stateAt(index);
    if (isAwake(index)) addWayThere(form, boss.map_id);
    // State 0 brings the kill count. A state that is neither alive nor 0 gets neither a way there
    // nor progress.
    if (boss.state == 0) addProgress(form, rowAt(index), boss.process);
  }

  static void addWayThere(const ui::Form& form, int mapId) {
    form.centred("ancientTitle", ui::newSpr("#tiaozhanboss/title1.png"));
    const std::string_view map = GameUtil::getMapName(mapId);
    // Without a map name the button would have no caption, so a plain label says that the boss has
    // appeared and no teleport is offered.
    if (map.empty()) {
      form.centred("places", ui::newLabel("已刷新", {.size = 22, .color = ui::color::green}));
      return;
    }
    const auto button = form.centred("places", ui::newCustomButton({"#tiaozhanboss/funcBtnImg.png"}, map));
    button->onClick([mapId] { BossWidgets::teleportTo(mapId); });
    GameUtil::addLingQuEffToBtn(*button);
  }

  static void addProgress(const ui::Form& form, const AncientBossRow& row, int kills) {
    // A row without a positive goal counts as 50, so 12 kills then read "12 / 50". This also keeps
    // a zero out of the bar's maximum.
    const int needed = row.total_kill_num > 0 ? row.total_kill_num : 50;
    constexpr std::string_view ancient = "远古";
    std::string goal(row.boss_name);
    // Turns the name into a goal by replacing the first "远古": "远古魔龙" becomes "击杀魔龙". A name
    // without that word is shown unchanged.
    if (const auto place = goal.find(ancient); place != std::string::npos)
      goal.replace(place, ancient.size(), "击杀");
    form.centred("killName", ui::newLabel(goal, {.color = ui::color::orange2}));
    form.centred("killBar", ui::newValueBar(kills, needed,
                                            {.bar = "#tiaozhanboss/progress.png",
                                             .track = "#tiaozhanboss/progress_bg.png"}))
        ->setString(fmt::format("{} / {}", kills, needed));
    form.centred("asleep", ui::newLabel("未刷新", {.size = 22, .color = ui::color::red}));
  }

  std::vector<const AncientBossRow*> rows_;
};

}  // namespace

Own<Node> newAncientBossView() { return make<AncientBossView>(); }
