// The window of a family's member: a menu, and the page of the chosen entry.
#include "gamecore/common/feature.h"
#include "gamecore/manager/asking.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/modules/family/familyShouHuShen/flm_shou_hu_shen_model.h"
#include "gamecore/modules/family/familyShouHuShen/guardian_events.h"
#include "gamecore/ui/hosted_page.h"

// Builds the member's window: a vertical menu at the left and the page of the chosen entry beside
// it. buildMenu() assembles the entries for the player's present rights, and select() replaces the
// page, creating it afresh on each choice. A change of title rebuilds the menu or the page,
// because both depend on it. Menu entries are numbered from 1, while the vector behind them starts
// at 0. The window can open only while the model has family data. The tab bar made here also
// serves the window that lists families for players without one.
Own<ui::TabBar> FamilyPages::newMenu(std::vector<Text> labels, int selected,
                                     std::function<bool(int)> redPoint) {
  return ui::newTabBar({.labels = std::move(labels),
                        .selected = selected,
                        .dir = ui::Dir::VER,
                        .button = {200, 54},
                        .size = 21,
                        .off = "#common/menuBtn1.png",
                        .on = "#common/menuBtn2.png",
                        .redPoint = std::move(redPoint)});
}

namespace {

class FamilyView : public ui::BasePanel {
 public:
  explicit FamilyView(const OpenClose& how) : BasePanel({.title = "帮 会"}) {
    viewName = "FamilyView";
    const int stored = model_.getOpenFamilyIndex();
    // A positive index in the opening event wins; otherwise the entry remembered by the model is
    // opened.
    buildMenu(how.index > 0 ? how.index : stored);
    keep(model_.updateNotice.listen([this] { menu_->updateRedPoints(); }));
    // Someone who loses the manager's rights goes back to the first page, since the applications
    // entry disappears and later numbers shift. On other changes of the own title the current page
    // is made again; a change of somebody else's title does nothing.
    keep(model_.titlesChanged.listen([this] {
      const int before = std::exchange(title_, model_.getMyTitle());
      if (managerMenu_ && !model_.isManager())
        buildMenu(FamilyEntry::info);
      else if (title_ != before)
        select(menu_->getSelectedIndex());  // what a page offers depends on the title
    }));
  }

  // Without a positive index the open window stays on its present page.
  void reopen(const OpenClose& how) {
    if (how.index > 0) buildMenu(how.index);
  }

 private:
  // One line of the menu. Without a redPoint function the entry has no red point.
  struct Entry {
    Text label;
    std::function<Own<Node>()> make;
    std::function<bool()> redPoint = {};
  };

  // The order fixes the entry numbers used from outside, such as FamilyEntry::depot. Entries that
  // depend on rights therefore come after the fixed seven: the log is entry 8 for ordinary members
  // and 9 for managers.
  void buildMenu(int selected) {
    using namespace FamilyPages;
    managerMenu_ = model_.isManager();
    entries_ = {
        {"帮会信息", [this] { return newInfo([this] { select(FamilyEntry::depot); }); }},
        {"帮会成员", newMembers},
        {"帮会活动", newActivities, [this] { return model_.isActivityNotice(); }},
        {"帮会守护神", ui::pageOf(EventType::OPEN_CLOSE_FAMILY_GUARDIAN_PAGE, {}, FamilyUi::Page::size),
         [] { return FlmShouHuShenModel::getInstance().isNotice(); }},
        {"帮会仓库", newDepot},
        {"帮会红包", newRedPackets, [this] { return model_.redPacketsIsNotice(); }},
        {"帮会图腾", newTotem},
    };
    if (managerMenu_)
      entries_.push_back({"申请信息", newApplications, [this] { return model_.isApplistRed(); }});
    entries_.push_back({"帮会消息", newLog});
    entries_.push_back({"帮会列表", newOtherFamilies});

    std::vector<Text> labels;
    for (const Entry& entry : entries_) labels.push_back(entry.label);
    // Looks into entries_ when asked, so updateRedPoints() gets the present answer without a new
    // menu.
    const auto hasRedPoint = [this](int entry) {
      return entries_[entry - 1].redPoint && entries_[entry - 1].redPoint();
    };
    ui::removeSelf(menu_);
    // Made with 0 as the selected entry; select() below marks the real one together with its page.
    menu_ = form_.add("menu", newMenu(std::move(labels), 0, hasRedPoint), anchored(0, 1));
    menu_->onButtonSelectChanged([this](int entry) { select(entry); });
    select(selected);
  }

  void select(int entry) {
    // Comes before the range check, so an entry outside the menu leaves the window without a page.
    ui::removeSelf(page_);
    if (entry < 1 || entry > std::ssize(entries_)) return;
    menu_->onSetButtonSelected(entry);
    // Must exist before the page is made, as pages send their requests while being constructed.
    // What again() returns is then kept by the page.
    ProtoManager::Asking asking;
    page_ = form_.add("page", entries_[entry - 1].make(), anchored(0, 0));
    page_->keep(asking.again());
  }

  FamilyModel& model_ = FamilyModel::getInstance();
  ui::Form form_{*this, "FamilyView"};
  std::vector<Entry> entries_;
  bool managerMenu_ = false;
  // The title for which the menu and page were last built; the listener compares it with the
  // model's.
  int title_ = model_.getMyTitle();
  Ref<ui::TabBar> menu_;
  Ref<> page_;
};

struct FamilyPanel : Feature {
  void init() override {
    window<FamilyView>(EventType::OPEN_CLOSE_FAMILY_PANEL,
                       {.sheets = {"allPlist/family.plist"}, .mayOpen = [](const OpenClose&) {
                          return FamilyModel::getInstance().getFamilyData().has_value();
                        }});
  }
};
const FeatureOf<FamilyPanel> familyPanel{"family"};

}  // namespace
