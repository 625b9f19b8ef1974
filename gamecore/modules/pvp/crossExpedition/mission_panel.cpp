// The side panel on the island: its three daily goals, each of which leads to its NPC or says why not.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/travel.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/activities/yuanYangFire/yuan_yang_fire_model.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/shop/shop_model.h"
#include "gamecore/modules/pvp/crossExpedition/cross_expedition_model.h"
#include "gamecore/modules/pvp/crossExpedition/island_views.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/cross_expmission.h"
#include "gamecore/ui/side_panel.h"
#include "gamecore/ui/value_bar.h"

namespace {

// Each of the three rows has an update method that works out a Goal from the models and has
// showRow build the row anew. The constructor ties each method to the data it reads, so a change
// redraws only the row concerned.
class YuanYangDaoMissionPanel : public ui::SidePanel {
  using Model = CrossExpeditionModel;

 public:
  YuanYangDaoMissionPanel() : SidePanel({.title = "远洋岛", .size = {255, 276}}) {
    keep(Model::getInstance().lingShouShengDianMissData.watch([this] { updatePowerMission(); }));
    keep(Model::getInstance().fuMoMissionData.watch([this] { updateFuMoMission(); }));
    // The bonfire row has two sources, the claims left and the shop's data, because bonfireGoal
    // looks at both.
    keep(YuanYangFireModel::getInstance().fetchRemainTimes.watch([this] { updateFireMission(); }));
    keep(ShopModel::getInstance().updateShopData.listen([this] { updateFireMission(); }));
    updatePowerMission();
    updateFuMoMission();
    updateFireMission();
    // The bonfire row is first drawn with whatever the shop model holds, and again when
    // updateShopData fires.
    after(1, [] { ShopController::requestShopItems(ShopModel::quickBuyShop); });
  }

 private:
  // What a row says and does. The default is a blank white row whose touch does nothing; touched
  // holds an empty lambda so that there is something to call.
  struct Goal {
    Text state = {};
    Color color = ui::color::white;
    Text description = {};
    std::function<void()> touched = [] {};
    bool finished = false;
  };

  // Removes the old row and builds a new one under the same key. The returned form belongs to the
  // new row, so that a caller can add more to it.
  ui::Form showRow(Ref<>& row, std::string_view key, const Text& title, const Goal& goal) {
    constexpr Size size{247, 75};
    ui::removeSelf(row);
    row = form_.box(key, size, "#common/itemBG.png");
    const ui::Form form = form_.in(*row);
    if (goal.finished) ui::addBackground(*row, "#common/goodsBjSelected.png");
    form.line("title", title, {.color = ui::color::orange});
    form.add("state", ui::newLabel(goal.state, {.color = goal.color}), anchored(1, 0.5f));
    form.line("description", goal.description);
    // As large as the row itself, so that a touch anywhere on it counts.
    form.button("touch", ui::newCustomButton({}, {}, {.box = size}), goal.touched);
    return form;
  }

  static std::function<void()> walksTo(int npc) {
    return [npc] { GameUtil::findNpcAndOpen(npc); };
  }
  static std::function<void()> warns(const char* text) {
    return [text] { Pvp::warn(text); };
  }
  static std::string seek(int npc) { return fmt::format("寻找：{}", GameUtil::getNpcName(npc)); }
  static std::string report(int npc) { return fmt::format("回复：{}", GameUtil::getNpcName(npc)); }

  // Gives no goal for a status it doesn't know, above all 0, which stands until the server has
  // sent the data.
  std::optional<Goal> energyGoal(int status) {
    // Gives the reason and then opens the rules, which need this panel as their parent.
    const auto explains = [this](const char* text) {
      return [this, text] {
        Pvp::warn(text);
        ui::createIntroduceView(*this, 185);
      };
    };
    switch (status) {
      case Model::beforeOpening:
        return Goal{"10点开启", ui::color::red, {}, warns("10点开启")};
      case Model::filling:
        // No state text here: the bar that updatePowerMission adds shows how far it is.
        return Goal{.touched = explains("伏魔能量未满")};
      case Model::templeOpen:
        return Goal{"圣殿已开启", ui::color::green, {}, [] {
                      Pvp::praise("圣殿已开启");
                      GameUtil::findNpcAndOpen(Model::templeNpc);
                    }};
      case Model::overToday:
        return Goal{"今日已结束", ui::color::red, {}, explains("今日已结束")};
      default:
        return {};
    }
  }

  // The NPC is named as one to seek before the hunt and one to report to after it. While hunting,
  // the row shows the count instead, such as "(3/10)", and a touch gives only a hint.
  static std::optional<Goal> huntGoal(const m_cross_expmission_info_toc& mission) {
    constexpr int npc = Model::fuMoNpc;
    switch (mission.current_status) {
      case Model::acceptable:
        return Goal{"可接", ui::color::green, seek(npc), walksTo(npc)};
      case Model::hunting:
        return Goal{.description = fmt::format("击杀怪物 ({}/{})", mission.had_kill, mission.need_kill),
                    .touched = [] { ui::showTip("请寻找并击杀远洋岛怪物", {.color = ui::color::yellow}); }};
      case Model::claimable:
        // The only goal marked as finished, which gives its row the highlighted background.
        return Goal{"完成", ui::color::green, report(npc), walksTo(npc), true};
      case Model::doneToday:
        return Goal{"今日已结束", ui::color::red, seek(npc), warns("今日已结束")};
      case Model::levelTooLow:
        return Goal{"不可接", ui::color::red, seek(npc), warns("等级未达到")};
      default:
        return {};
    }
  }

  // The order decides: a claim that is left comes before buying more. With 0 claims left and a
  // shop value of 2 the row says "可买"; only when both are 0 is the day over.
  static Goal bonfireGoal() {
    constexpr int npc = Model::bonfireNpc;
    if (YuanYangFireModel::getInstance().fetchRemainTimes.get() > 0)
      return {"可领取", ui::color::green, seek(npc), walksTo(npc)};
    if (ShopModel::getInstance().getShopDataByTypeid(GameConstants::highNeiGongYu) > 0)
      return {"可买", ui::color::red, report(npc), walksTo(npc)};
    return {"今日已满", ui::color::red, report(npc), warns("今日购买次数已达上限")};
  }

  // A status that is unknown leaves its row as it is.
  void updatePowerMission() {
    const auto& energy = Model::getInstance().lingShouShengDianMissData.get();
    const auto goal = energyGoal(energy.status);
    // A row that is already there is kept. The first time there is none, so a blank one with its
    // title is drawn to fill the place.
    if (!goal && energyRow_) return;
    const ui::Form row = showRow(energyRow_, "energyRow", "伏魔能量", goal.value_or(Goal()));
    // Without a known status there is no progress worth a bar.
    if (!goal) return;
    // The controller has already limited the progress to 0 to 100, so it fits the bar.
    row.centred("bar", ui::newValueBar(energy.progress, 100, {.size = {222, 20}}))
        ->setString(fmt::format("{}%", energy.progress));
    // Added to the row itself, so it goes when the row is next rebuilt.
    if (energy.status == Model::templeOpen)
      AnimationManager::showEffect("skill_update", "skill_update", *energyRow_, row["touch"]);
  }

  void updateFuMoMission() {
    const auto goal = huntGoal(Model::getInstance().getFuMoMissionData());
    // The same rule as for the energy row: an unknown status draws only if there is no row yet.
    if (goal || !huntRow_) showRow(huntRow_, "huntRow", "远洋伏魔", goal.value_or(Goal()));
  }

  void updateFireMission() { showRow(bonfireRow_, "bonfireRow", "远洋烤火", bonfireGoal()); }

  ui::Form form_{*layer(), "YuanYangDaoMissionPanel"};
  Ref<> energyRow_, huntRow_, bonfireRow_;
};

}  // namespace

// When this gives null, the controller asks again at the next change of map.
Own<ui::SidePanel> Island::newMissionPanel() { return Pvp::makeWithSheet<YuanYangDaoMissionPanel>(sheet); }
