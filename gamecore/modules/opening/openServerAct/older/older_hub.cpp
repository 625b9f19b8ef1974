/*
 * Builds a window with a side tab for each kind of event that has rows in the tables, and a framed
 * page for the chosen tab. The frame asks the server for its type when it is made; the answer
 * comes back through the model's updateData, sets the time label and goes on to the inner page.
 * Reward notices take a second path, updateNotice, which rebuilds the tabs and their red points.
 * Several growth types share one tab, and the days since the server opened decide which of them it
 * shows.
 */
#include "gamecore/modules/opening/openServerAct/older/older_hub.h"

#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/side_tabs.h"

namespace OlderHub {
namespace {

// The order counts: todaysAdvanceType returns the first type with a tier that covers today.
constexpr int kAdvanceTypes[] = {2, 3, 4, 18, 19, 20, 21, 27};
/// In the order of their tabs, which is also that of their pictures.
constexpr int kTabs[] = {totalRecharge, rechargeRebate, advancement, rebirthRace, bounty,  domination,
                         login,         randomBoss,     privileges,  investment,  goldBoss};

OpenServerActModel& olderActs() { return OpenServerActModel::getInstance(); }

// The other tabs carry their type as id; only the shared one has to be resolved.
int typeOfTab(int tab) { return tab == advancement ? todaysAdvanceType() : tab; }
// The place in kTabs counted from 1: totalRecharge is 1, advancement 3 and goldBoss 11. Moving an
// entry of kTabs therefore changes which pictures its neighbours use.
int pictureNumber(int tab) { return 1 + static_cast<int>(std::ranges::find(kTabs, tab) - kTabs); }

bool isTabRewardable(int tab) {
  const auto& claimable = olderActs().getRewardNotice();
  // The shared tab lights up for a reward of any growth type.
  return tab == advancement ? std::ranges::any_of(claimable, isAdvanceType) : claimable.contains(tab);
}

/// The banner with time and rules, and below it the page of the type.
class FramedPage : public Opening::Laid<> {
 public:
  explicit FramedPage(int tab) : Laid("OpenServerActView", Opening::kPage) {
    // Settled once, when the frame is built; text, page, listener and request all use this same
    // type.
    const int type = typeOfTab(tab);
    if (tab != goldBoss)
      form_.centred("banner", ui::newSpr(fmt::format("#openServerAct/upBg_{}.png", pictureNumber(tab))));
    form_.centred("shade", ui::new9Spr("#openServerAct/shade.png", {720, 100}));
    form_.left("timeCaption", ui::newLabel("活动时间：", {.color = ui::color::yellow}));
    form_.left("rulesCaption", ui::newLabel("活动规则：", {.color = ui::color::yellow}));
    const auto time = form_.left("time", ui::newLabel("未开启"));
    // front() needs at least one row, which holds because tabList offers only tabs whose type has
    // rows.
    form_.add("rules",
              ui::newHtmlLabel(ui::cellMarkup(olderActs().getConfig(type).front()->desc),
                               {.width = 560, .size = 21, .color = ui::color::white}),
              anchored(0, 1));
    Own<Page> made = newListPage(type);
    const auto page = addChild(made ? std::move(made) : newSinglePage(type));

    keep(olderActs().updateData.listen([=](const Page::Record& record) {
      // Records of other types arrive here too and must not reach this page.
      if (record.type != type) return;
      time->setString(GameGlobal.serverTime < record.end_time
                          ? GameUtil::getFormatDate(record.start_time) + "-" +
                                GameUtil::getFormatDate(record.end_time)
                          : "已结束");
      page->update(record);
    }));
    // Sent after the listener is in place, so that the answer finds it.
    OpenServerActController::requestInfo(type);
  }
};

class OpenServerActView : public ui::BasePanel {
 public:
  explicit OpenServerActView(const OpenClose& how) : BasePanel({.titleImg = "#openServerAct/title.png"}) {
    tabs_ = addChild(make<ui::SideTabs>([](int tab) { return make<FramedPage>(tab); }));
    tabs_->setRedPointText("!");
    const auto tabs = tabList();
    // how.index counts the tabs on show, from 1, and not the entries of kTabs: if rechargeRebate
    // has no rows, index 2 is advancement. An index out of range passes 0, which is no tab's id.
    tabs_->setTabs(tabs, how.index >= 1 && how.index <= std::ssize(tabs) ? tabs[how.index - 1].id : 0);
    keep(olderActs().updateNotice.listen([this] {
      tabs_->setTabs(tabList());
      // Points at the close button once the last reward is gone. The exchange runs only when no
      // notice is left and clears the flag, so the hint comes at most once per window, and not at
      // all if there was nothing to claim at the start.
      if (olderActs().getRewardNotice().empty() && std::exchange(hadRewards_, false))
        SystemGuideModule::addGuideOnViewChild(
            *getCloseBtn(), {.text = "点击关闭", .dir = 4, .offset = {-24, 0}, .levelCheck = false});
    }));
  }

 private:
  static std::vector<ui::SideTabs::Tab> tabList() {
    std::vector<ui::SideTabs::Tab> tabs;
    for (const int tab : kTabs)
      if (!olderActs().getConfig(typeOfTab(tab)).empty())
        tabs.push_back({.id = tab,
                        .redPoint = isTabRewardable(tab),
                        .image = fmt::format("#openServerAct/menutab_{}.png", pictureNumber(tab))});
    return tabs;
  }

  // Read as the window is made, before a notice can change it.
  bool hadRewards_ = !olderActs().getRewardNotice().empty();
  Ref<ui::SideTabs> tabs_;
};

struct OlderHubFeature : Feature {
  void init() override {
    const auto hasRows = [](const OpenClose&) {
      // Rows of another version are refused; the comma expression shows the tip and then yields
      // false.
      return olderActs().getConfigVersion() == 1 || (ui::showTip("开服活动配置有问题"), false);
    };
    window<OpenServerActView>(
        EventType::OPEN_CLOSE_OLDER_SERVER_ACT_VIEW,
        {.sheets = {"allPlist/openServerAct.plist"}, .mayOpen = hasRows, .dormant = true});
  }
};
const FeatureOf<OlderHubFeature> olderHub{"openServerAct"};

}  // namespace

bool isAdvanceType(int type) { return std::ranges::count(kAdvanceTypes, type) > 0; }

int todaysAdvanceType() {
  // Both ends count: a tier from day 1 to day 3 covers days 1, 2 and 3. If none covers today, the
  // result is advancement itself, type 2.
  const int today = OpenServerActModel::getServerOpenDays();
  for (const int type : kAdvanceTypes)
    for (const auto* tier : olderActs().getConfig(type))
      if (tier->startDay <= today && today <= tier->endDay) return type;
  return advancement;
}

void closeWindow() {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OLDER_SERVER_ACT_VIEW, {.tag = OpenClose::close});
}

void Page::pointAt(Node& button) {
  SystemGuideModule::addGuideOnViewChild(
      button, {.text = "点击领取", .dir = 4, .offset = {-66, 0}, .levelCheck = false});
}

void showGoods(Node& owner, const std::vector<GoodsPtr>& goods) {
  auto blocks = make<ui::FoldingMenuItem>();
  for (const GoodsPtr& item : goods) {
    const auto* type = gameconfig::itemVO[item->typeid_];
    // Goods that are not in the item table are left out.
    if (!type) continue;
    auto text = ui::newHtmlLabel(ui::cellMarkup(type->desc), {.width = 256, .size = 18});
    // The text is made before its block because it sets the height: a text of 200 gives 227, while
    // one of 100 would give 127 and is raised to 143, leaving room for the icon and name.
    const float height = std::max(143.0f, text->getContentSize().height + 27);
    auto block = ui::newNode({410, height});
    ui::addChild(*block, newGoodsItem(item, {.isShowNum = true}), at(66, height - 54).anchor(0.5f, 0.5f));
    ui::addChild(*block, ui::newLabel(type->name, {.size = 18, .color = ui::color::yellow}),
                 at(66, height - 114).anchor(0.5f, 0.5f));
    ui::addChild(*block, ui::new9Spr("#common/middleBj.png", {276, height - 14}), at(134, 8).anchor(0, 0));
    ui::addChild(*block, std::move(text), at(144, height - 14).anchor(0, 1));
    ui::addChild(*block, ui::new9Spr("ui/filter.png", {410, 4}), at(205, 2));
    blocks->addNode(std::move(block));
  }
  const auto popup = ui::createBlockView(owner, {456, 400}, {.bgImg = "#common/helpBg.png"});
  ui::addChild(popup, ui::newScrollview(ui::Dir::VER, std::move(blocks), {410, 330}), at(23, 20));
  ui::addChildEx(popup, ui::newSmallCloseButton(), {1, 1}, {-20, -20})->onClick([popup] {
    popup->onCloseClickedHandler();
  });
}

}  // namespace OlderHub
