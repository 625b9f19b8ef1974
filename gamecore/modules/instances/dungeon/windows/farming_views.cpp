// The windows that lead to the farming maps and the idle maps, which are entered like any other map.
#include "gamecore/common/feature.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/config/tables/map_server_vo.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_entry_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_line.h"

namespace {

constexpr const char* gradeTooLow = "转生等级不足，无法进入";
constexpr const char* vipTooLow = "VIP等级不足，无法进入";

// Gives a reference in either case, so callers need no null test. A map without a row shares one
// empty static row, which lives as long as the program and can therefore be held in rules_.
const MapServerVoRow& rulesOf(int mapId) {
  static const MapServerVoRow none{};
  const auto* row = gameconfig::mapServerVO[mapId];
  return row ? *row : none;
}

/// The best of the maps that the player's grade reaches, else the lowest; 0 when there is none.
int mapForMyGrade(const DungeonModel::FarmingMaps& maps) {
  if (maps.empty()) return 0;
  const auto* best = DungeonModel::bestForMyGrade(maps);
  return (best ? best : maps.front())->mapId;
}

std::string gradeAndAbove(int grade) {
  const auto* row = gameconfig::gradeVO[grade];
  return fmt::format("{}以上", row ? row->name : "");
}

// Base of the windows in this group: a subclass picks the map, and its constructor puts the window
// together from the helpers here. The conditions are coloured once, when the window opens, while
// the scroll cost is kept up to date by a watch. Entry goes through changeMapAndClose().
class FarmingEntryView : public InstanceEntryView {
 protected:
  FarmingEntryView(Look look, int mapId)
      : InstanceEntryView(std::move(look)), mapId_(mapId), rules_(rulesOf(mapId)) {}

  void addCondition(const Text& condition, bool met) {
    addLine("进入条件：", condition, ui::greenOrRed(met));
    addLine("活动时间：", "全天");
  }
  /// A map that asks for no rebirth names its level.
  void addGradeCondition() {
    // With enter_min_grade 0 and enter_min_level 60 the line names level 60; with a grade of 1 or
    // more the level is not mentioned.
    if (rules_.enter_min_grade > 0)
      addCondition(gradeAndAbove(rules_.enter_min_grade), hasGrade());
    else
      addCondition(fmt::format("{}级以上", rules_.enter_min_level), myRole.level >= rules_.enter_min_level);
  }
  void addDrops() {
    // A map without a row in this table simply shows no rewards.
    if (const auto* row = gameconfig::dabaoFbVO2[mapId_]) showRewards(Instances::goodsOfIds(row->desc));
  }
  void addRules(int gameDesc) {
    addHelp([gameDesc] { ui::showRuleDesc(gameDesc); });
  }
  bool hasGrade() const { return myRole.grade >= rules_.enter_min_grade; }

  /// For a map that asks for a grade and takes an item.
  void addScrollEntry(const char* lacking) {
    const auto cost = Instances::EntryCost::ofMap(mapId_);
    // The line is created once, as the lambda is made, and is then rewritten at each call.
    // Creating it inside the body would add another line with every change of the bag.
    const auto show = [cost, line = addLine("进入消耗：")] {
      line->setString(cost.text());
      line->setColor(ui::greenOrRed(cost.isMet()));
    };
    show();
    // Keeps the watch alive beyond this method; show holds copies of the cost and the line for the
    // same reason.
    keep(cost.watch(show));
    // Below the grade the scroll is not offered, because the map would still refuse the player.
    addButton("购买卷轴", [this, cost] { hasGrade() ? cost.offer() : ui::showTip(gradeTooLow); });
    addButton("进入地图", [this, cost, lacking] {
      // Tested at the click, grade before scroll, so a player who lacks both is told about the
      // grade.
      if (!hasGrade()) return ui::showTip(gradeTooLow);
      if (!cost.isMet()) return ui::showTip(lacking);
      changeMapAndClose(mapId_);
    });
  }

  /// For a map that is free to those who may enter.
  void addFreeEntry(std::function<bool()> mayEnter, const char* refusal) {
    addLine("进入消耗：", "无");
    addButton("返回", [this] { onCloseClickedHandler(); });
    // The condition is stored and asked again at each click, so a rank gained while the window is
    // open counts at once.
    addButton("进入地图", [=, this] { mayEnter() ? changeMapAndClose(mapId_) : ui::showTip(refusal); });
  }

  const int mapId_;
  const MapServerVoRow& rules_;
};

/// The rebirth temple.
struct ZhuanShengFBView : FarmingEntryView {
  ZhuanShengFBView() : FarmingEntryView({"#dungeon/title.png"}, 810001) {
    addGradeCondition();
    addScrollEntry("不能跳转地图：转生神殿卷轴数量不足");
    addDrops();
    addRules(74);
  }
};

/// The void sea.
struct XuKongHaiYuFBView : FarmingEntryView {
  XuKongHaiYuFBView()
      : FarmingEntryView({"#dungeon/title3.png", "#dungeon/bgSea.png"},
                         mapForMyGrade(DungeonModel::getXuKongHaiYuVO())) {
    addGradeCondition();
    addScrollEntry("不能跳转地图：虚空海域凭证不足");
    addDrops();
  }
};

struct VipDaBaoFBView : FarmingEntryView {
  VipDaBaoFBView() : FarmingEntryView({"#dungeon/title4.png", "#dungeon/bgVip.png"}, 810005) {
    // Reads rules_, which the base constructor has already set, so it can be called right here as
    // well as at the click.
    const auto isVip = [this] { return myRole.super_vip_level >= rules_.enter_super_vip_level; };
    addCondition(fmt::format("VIP{}", rules_.enter_super_vip_level), isVip());
    addFreeEntry(isVip, vipTooLow);
    addDrops();
    addRules(75);
  }
};

/// For holders of a month card.
struct YueKaFBView : FarmingEntryView {
  YueKaFBView() : FarmingEntryView({"#dungeon/yuekadabao.png", "#dungeon/bgMonthCard.png"}, 810011) {
    const auto hasCard = [] { return myRole.yueka_vip > 0; };
    addCondition("月卡会员", hasCard());
    addFreeEntry(hasCard, "月卡会员才能进入该地图!");
    addDrops();
    addRules(104);
  }
};

struct NewPlayerDaBaoFBView : FarmingEntryView {
  NewPlayerDaBaoFBView() : FarmingEntryView({"#dungeon/title2.png", "#dungeon/bgBeginner.png"}, 810013) {
    addCondition(fmt::format("{}级", rules_.enter_min_level), myRole.level >= rules_.enter_min_level);
    addMoneyCost();
    addDrops();
    addButton("返回", [this] { onCloseClickedHandler(); });
    addButton("进入地图", [this] {
      ui::confirm(
          *this, "是否进入活动场景？", [this] { changeMapAndClose(mapId_); }, "enternewplayerdabao");
    });
    addHelp([this] { ui::createIntroduceView(*this, 212); });
  }

  // The cell holds two numbers, the kind of money and the amount. For 2 and 500 the line shows 500
  // with the gold icon, green from 500 gold upwards.
  void addMoneyCost() {
    const auto cost = gameconfig::numbers(rules_.enter_cost_money);
    // Keeps the index below within the four purses: kinds 1 to 4 become 0 to 3. A cell that is too
    // short or names another kind is shown as no cost.
    if (cost.size() < 2 || cost[0] < 1 || cost[0] > 4) return void(addLine("进入消耗：", "无"));
    // The order is the numbering of the kinds and must not change. The third purse counts free and
    // bound silver together, whereas the first counts free silver alone.
    const std::pair<double, const char*> purses[] = {
        {myRole.silver, "#common/silver.png"},
        {myRole.gold, "#common/gold.png"},
        {myRole.silver + myRole.silver_bind, "#common/bsilver.png"},
        {myRole.gold_bind, "#common/bgold.png"}};
    const auto& [held, icon] = purses[cost[0] - 1];
    const auto amount = addLine("进入消耗：", cost[1], ui::greenOrRed(double(cost[1]) <= held));
    // The icon hangs on the amount's label at its right edge, so it follows the width of the
    // number.
    ui::addChildEx(amount, ui::newSpr(icon), {1, 0.5f}, {22, 0});
  }
};

/// The safe idle maps and those for VIPs.
struct AnQuanGuaJiFBView : FarmingEntryView {
  // The conditions and drops shown are those of the VIP map, which is also mapId_. The map for the
  // ordinary button is looked up separately, at the click.
  AnQuanGuaJiFBView()
      : FarmingEntryView({"#dungeon/anquanguaji.png", "#dungeon/bgIdle.png"},
                         mapForMyGrade(DungeonModel::getVIPGuaJiVO())) {
    addGradeCondition();
    addLine("进入消耗：", "无");
    addDrops();
    addButton("普通挂机", [this] { enterGuaJiMap(mapForMyGrade(DungeonModel::getAnQuanGuaJiVO()), false); });
    addButton("VIP挂机", [this] { enterGuaJiMap(mapId_, true); });
  }

  void enterGuaJiMap(int mapId, bool forVips) {
    // Takes the rules of the map given rather than rules_, because the two buttons lead to
    // different maps.
    const MapServerVoRow& map = rulesOf(mapId);
    if (myRole.level < map.enter_min_level)
      return ui::showTip(fmt::format("需人物等级达到{}才能进入该地图", map.enter_min_level));
    if (myRole.grade < map.enter_min_grade) return ui::showTip(gradeTooLow);
    // The VIP level is asked only for the VIP button. It comes last, so a missing level or grade
    // is reported first.
    if (forVips && myRole.super_vip_level < map.enter_super_vip_level) return ui::showTip(vipTooLow);
    changeMapAndClose(mapId);
  }
};

struct FarmingWindows : Feature {
  void init() override {
    // The six windows share one sheet of pictures, so they are registered with the same options.
    const WindowOptions options = {.sheets = {"allPlist/dungeon.plist"}};
    window<ZhuanShengFBView>(EventType::OPEN_CLOSE_ZHUAN_SHENG_FB_VIEW, options);
    window<XuKongHaiYuFBView>(EventType::OPEN_CLOSE_XUKONGHAIYU_FB_VIEW, options);
    window<VipDaBaoFBView>(EventType::OPEN_CLOSE_VIP_DABAO_FB_VIEW, options);
    window<YueKaFBView>(EventType::OPEN_CLOSE_YUEKADABAO_VIEW, options);
    window<NewPlayerDaBaoFBView>(EventType::OPEN_CLOSE_NEWPLAYER_DABAO_FB_VIEW, options);
    window<AnQuanGuaJiFBView>(EventType::OPEN_CLOSE_ANQUANGUAJI_FB_VIEW, options);
  }
};
const FeatureOf<FarmingWindows> farmingWindows{"dungeon"};

}  // namespace
