/*
 * Connects the opening competition's model with the server, the icon on the main screen and an
 * older window that has a tab for each tier. Info is requested on entering the game, after the
 * answer to a claim, on a bling message and when the older window closes. The reply goes into the
 * model, whose changed signal the views listen to. The functions of OpenCompetitive turn a row's
 * type into a ladder or a furnace slot and derive from it the role's standing and what a tier's
 * button does.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/modules/collections/college/college_events.h"
#include "gamecore/modules/opening/growth_progress.h"
#include "gamecore/modules/opening/openCompetitive/open_competitive_model.h"
#include "gamecore/modules/opening/openServerAthletics/open_server_athletics_events.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/modules/opening/reward_tip.h"
#include "gamecore/ui/side_tabs.h"

namespace {

OpenCompetitiveModel& competition() { return OpenCompetitiveModel::getInstance(); }

// The types 1, 9 and 10 stand for the ladders numbered 1, 2 and 3, so a cast from type to Ladder
// would be wrong.
std::optional<GrowthProgress::Ladder> ladderOf(const OpenCompetitionRow& row) {
  if (row.type == 1) return GrowthProgress::wings;
  if (row.type == 9) return GrowthProgress::mount;
  if (row.type == 10) return GrowthProgress::strangeFire;
  return std::nullopt;
}

/// The types 2 to 8 are slots of the divine furnace. 0: none.
int furnaceSlotOf(const OpenCompetitionRow& row) {
  // Indexed by type - 2 and not in ascending order: type 2 gives 601, type 5 gives 606 and type 8
  // gives 607.
  constexpr int slots[] = {601, 604, 602, 606, 603, 610, 607};
  return row.type >= 2 && row.type <= 8 ? slots[row.type - 2] : 0;
}

}  // namespace

bool OpenCompetitive::countsGrades(const OpenCompetitionRow& row) { return ladderOf(row).has_value(); }

std::string OpenCompetitive::ownStanding(const OpenCompetitionRow& row) {
  // A slot without a step name reads as not activated, whereas a ladder the role doesn't have
  // gives an empty text.
  if (const int slot = furnaceSlotOf(row)) return GrowthProgress::furnaceStepName(slot).value_or("未激活");
  const auto step = ladderOf(row) ? GrowthProgress::stepOf(*ladderOf(row)) : std::nullopt;
  return step ? fmt::format("{}阶{}星", step->level, step->star) : "";
}

// The result tells the caller whether to close its window. It is true only for a tier whose goal
// isn't met, where the player is sent off to improve; a claim or a tier already claimed leaves the
// window open.
bool OpenCompetitive::act(const OpenCompetitiveModel::Tier& tier) {
  if (tier.status == Opening::claimable)
    return ProtoManager::send(m_open_competition_fetch_tos{tier.row->id}), false;
  if (tier.status != Opening::notMet) return ui::showTip("已领取", {.color = ui::color::red}), false;
  // A type belongs to a ladder or to a slot, never to both, so at most one window opens.
  if (const auto ladder = ladderOf(*tier.row)) GrowthProgress::openWindowOf(*ladder);
  if (const int slot = furnaceSlotOf(*tier.row))
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_COLLEGE_VIEW, {.type = slot});
  return true;
}

void OpenCompetitive::requestInfo() { ProtoManager::send(m_open_competition_info_tos{}); }

namespace {

// --- The older window, which is dormant: a tab and a page for each tier ---

class NormalView : public Opening::Laid<> {
 public:
  explicit NormalView(const OpenCompetitionRow& row)
      : Laid("OpenCompetitiveView", Opening::kPage), row_(row) {
    form_.centred("bg", ui::newSpr("#consumegift/bj2.png"));
    form_.centred("showcase", Opening::newShowcase(row.showType, row.show_picture));
    const auto goal = form_.centred("goal", make<ui::AutoCenterPanel>(6));
    // Types that don't count plain grades pack grade and star into one number: 35 is shown as 3
    // and 5. For a ladder, 12 is simply grade 12.
    const bool stars = !OpenCompetitive::countsGrades(row);
    goal->addNode(ui::newSpr(fmt::format("#consumegift/{}.png", row.type)));
    goal->addNode(Opening::newBigDigits(stars ? row.condition / 10 : row.condition));
    goal->addNode(ui::newSpr("#consumegift/jie.png"));
    if (stars) {
      goal->addNode(Opening::newBigDigits(row.condition % 10));
      goal->addNode(ui::newSpr("#consumegift/xing.png"));
    }
    goal->addNode(ui::newSpr("#consumegift/fetch_text.png"));
    form_.centred("rewards", make<ShowGoodsTableView>(ShowGoodsTableView::Options{
                                 .rewardStr = Opening::rewardCell(row), .showNum = 7}));
    time_ = form_.add("time", ui::newLabel("", {.stroke = true}), anchored(1, 0.5f));
    button_ = form_.centred("claimBtn", ui::newYellowButton());

    // The tier is looked up at the click, so the button acts on the status of that moment and not
    // on the one it was drawn with.
    button_->onClick([this] {
      if (OpenCompetitive::act(tier()))
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OLDER_COMPETITIVE_VIEW, {.tag = OpenClose::close});
    });
    keep(competition().changed.listen([this] { refresh(); }));
    refresh();
  }

 private:
  OpenCompetitiveModel::Tier tier() const {
    const auto& tiers = competition().getTabList();
    // Matches by the address of the row, so both sides must point into the same config table. A
    // tier no longer listed counts as claimed, which greys its button.
    const auto listed = std::ranges::find(tiers, &row_, &OpenCompetitiveModel::Tier::row);
    return listed == tiers.end() ? OpenCompetitiveModel::Tier{&row_, Opening::claimed} : *listed;
  }

  void refresh() {
    const int status = tier().status;
    Opening::countDown(*time_, competition().getActEndTime());
    if (status == Opening::notMet) return Opening::dress(*button_, "前往升级", Opening::Look::plain);
    Opening::dress(*button_, status == Opening::claimable ? "领取奖励" : "已领取",
                   status == Opening::claimable ? Opening::Look::glowing : Opening::Look::grey);
  }

  const OpenCompetitionRow& row_;
  Ref<Label> time_;
  Ref<ui::Button> button_;
};

class OpenCompetitiveView : public ui::BasePanel {
 public:
  OpenCompetitiveView() : BasePanel({}) {
    // A tab's id is the id of its row, which is how the page finds what to show.
    tabs_ = addChild(
        make<ui::SideTabs>([](int id) { return make<NormalView>(gameconfig::openCompetition.at(id)); }));
    keep(competition().changed.listen([this] { refresh(); }));
    refresh();
  }

 private:
  void refresh() {
    setTitleLabel2(competition().getActName());
    std::vector<ui::SideTabs::Tab> tabs;
    // A tier without a name is labelled by its position in the model's list, before the sorting
    // below: the third becomes 按钮3.
    for (const auto& [row, status] : competition().getTabList())
      tabs.push_back({row->id, row->Name.empty() ? fmt::format("按钮{}", tabs.size() + 1) : Text(row->Name),
                      status == Opening::claimable});
    std::ranges::sort(tabs, {}, &ui::SideTabs::Tab::id);
    tabs_->setTabs(std::move(tabs));
  }

  Ref<ui::SideTabs> tabs_;
};

struct OpenCompetitiveController : Feature {
  void init() override {
    window<OpenCompetitiveView>(EventType::OPEN_CLOSE_OLDER_COMPETITIVE_VIEW,
                                {.sheets = {"allPlist/consumegift.plist"},
                                 .onClosed = [](const OpenClose&) { OpenCompetitive::requestInfo(); },
                                 .dormant = true});
    onGameEnter(OpenCompetitive::requestInfo, 0);

    on<m_open_competition_info_toc>([](const auto& reply) {
      // Must be read before setInfo replaces the list. Only the change from some tiers to none
      // sends the close event, not each empty reply.
      const bool ran = !competition().getTabList().empty();
      competition().setInfo(reply);
      if (ran && competition().getTabList().empty())
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OPEN_COMPETITIVE_VIEW, {.tag = OpenClose::close});
      // Sent on every reply, because the icon's end time and picture are read from the model that
      // has just changed.
      Dispatcher::dispatchEvent(EventType::REQUEST_MODIFY_MAINUI_ICON, {.floor = 1, .key = "kaifujingji"});
    });
    on<m_open_competition_fetch_toc>([](const auto& reply) {
      // An id missing from the table skips the tip only; the info is requested in either case, so
      // that the claimed tier's status is brought up to date.
      if (const auto* row = gameconfig::openCompetition[reply.id])
        showAthleticsRewardTip(Opening::rewardCell(*row));
      OpenCompetitive::requestInfo();
    });
    // The content of the message is ignored; its arrival is merely the cue to ask for the full
    // info.
    on<m_open_competition_bling_toc>([](const auto&) { OpenCompetitive::requestInfo(); });

    // Both callbacks ask the model when they are called, so they give the values of the latest
    // reply.
    hold(MainIcons::add("kaifujingji", {.getEndTime = [] { return competition().getActEndTime(); },
                                        .getIconPath = [] { return competition().getActIcon(); }}));
  }
};
// Constructed during static initialisation, and nothing else here refers to it.
const FeatureOf<OpenCompetitiveController> registered{"openCompetitive"};

}  // namespace
