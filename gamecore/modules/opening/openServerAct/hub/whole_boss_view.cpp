// The hunt of the whole server: pages of four bosses, each with a gift for killing them all.
#include "gamecore/common/portraits.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/opening/openServerAct/hub/open_server_activity_view.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/ui/long_text.h"

namespace {

// The server's record comes in through updateData, which refills killed_ and status_ and then
// picks a page. The arrows, a change in the pager and that pick all end in show(), which sets
// page_ and redraws what lies below the pager. Pages count from 1 while tiers() counts from 0,
// hence the "- 1" wherever a tier is looked up.
class OpenServerWholeBossView : public OpenServerPage {
 public:
  OpenServerWholeBossView() : OpenServerPage(GameConstants::openServerType::BOSS, "OpenServerWholeBossView") {
    // With no tiers nothing is built and pages_ stays null. updateData tests for that, because
    // tier() would index an empty list.
    if (tiers().empty()) return;
    pages_ = form_.corner(
        "pages", ui::newPageTableview({.count = tiers().size(),
                                       .page = {760, 250},
                                       .fill = [this](Node& page, int index) { fill(page, index); }}));
    back_ = form_.centred("backBtn", ui::newCustomButton({"#openServerAct/left.png"}));
    forth_ = form_.centred("forthBtn", ui::newCustomButton({"#openServerAct/right.png"}));
    form_.centred("rewardsBg", ui::new9Spr("#common/middleBj.png", {860, 156}));
    hint_ = form_.centred("hint", ui::newHtmlLabel(""));
    button_ = form_.centred("actionBtn", ui::newRed2Button("前往击杀"));

    // Neither arrow checks its bounds, because turnTo clamps the page.
    back_->onClick([this] { turnTo(page_ - 1); });
    forth_->onClick([this] { turnTo(page_ + 1); });
    pages_->pageChangedHandler([this](int page) { show(page); });
    // The choice is made at the click, so it follows the page and the kills of that moment.
    button_->onClick([this] { allKilled() ? claim(tier().id) : goHunting(); });
    show(1);
  }

 private:
  const OpenServerActivityRow& tier() const { return *tiers()[page_ - 1]; }
  bool allKilled() const {
    return std::ranges::all_of(OpenServerActModel::getBossList(tier()),
                               [this](int boss) { return killed_.contains(boss); });
  }

  void updateData(const Record& record) override {
    if (!pages_) return;
    // Each record replaces the old state whole: a boss it leaves out counts as alive.
    killed_.clear();
    status_.clear();
    for (const p_fetch& entry : record.list) {
      status_[entry.id] = entry.status;
      for (const p_act_open_boss& boss : entry.boss_list)
        if (boss.status == 1) killed_.insert(boss.boss_id);
    }
    // The cards read killed_, so they are redrawn only after it is complete.
    pages_->flushView();
    // The first claimable tier wins, then the first that is not met, then page 1; an empty record
    // keeps the current page. The entry's id serves as the page number, so ids must run from 1 in
    // page order. With tiers 1 claimed, 2 not met and 3 claimable, page 3 opens.
    auto best = std::ranges::find(record.list, Opening::claimable, &p_fetch::status);
    if (best == record.list.end()) best = std::ranges::find(record.list, Opening::notMet, &p_fetch::status);
    turnTo(record.list.empty() ? page_ : best == record.list.end() ? 1 : best->id);
  }

  void turnTo(int page) {
    page = std::clamp(page, 1, pages_->count());
    pages_->jumpToPage(page);
    // Needed even if the page stays the same, since a new record may have changed its button.
    show(page);
  }

  void show(int page) {
    // Must come first: tier() and allKilled() below read page_.
    page_ = page;
    back_->setVisible(page > 1);
    forth_->setVisible(page < pages_->count());
    hint_->setString(ui::cellMarkup(tier().desc));
    replace(rewards_, Opening::createAwardInfo(tier(), {.width = 616}), "rewards");
    // Tested before the kills, since a claimed tier with all its bosses dead would otherwise offer
    // its gift again.
    if (status_[tier().id] == Opening::claimed)
      return Opening::dress(*button_, "已领取", Opening::Look::grey);
    Opening::dress(*button_, allKilled() ? "领取奖励" : "前往击杀",
                   allKilled() ? Opening::Look::glowing : Opening::Look::plain);
  }

  void fill(Node& page, int index) {
    // std::exchange hands out the old x and steps it by 190, so four cards stand at 95, 285, 475
    // and 665, centred in the 760 wide page.
    for (float x = 95; const int id : OpenServerActModel::getBossList(*tiers()[index - 1])) {
      const MonsterVoRow* boss = gameconfig::monsterVO[id];
      const auto card =
          ui::addChild(page, ui::newSpr("#openServerAct/bossCard.png"), at(std::exchange(x, x + 190), 125));
      if (boss) ui::addChildEx(card, ui::newPortrait(*boss), {0.5f, 0.6f})->setScale(1.6f);
      const std::string name =
          boss && !boss->displayName.empty() ? std::string(boss->displayName) : fmt::format("boss{}", index);
      ui::addChildEx(card, ui::newLabel(name, {.color = ui::color::orange4, .stroke = true}), {0.5f, 0.15f},
                     {}, anchored(0.5f, 0.5f));
      if (killed_.contains(id)) ui::addChildEx(card, ui::newSpr("#common/statu_kill.png"), {0.66f, 0.4f});
    }
  }

  /// The bosses of the second page live behind a gatekeeper; the others are in the boss hall.
  void goHunting() {
    if (page_ != 2) return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_BOSSFB_VIEW);
    GameUtil::visitNpc(10000223);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OPEN_SERVER_ACT_VIEW, {.tag = OpenClose::close});
  }

  int page_ = 1;
  std::set<int> killed_;
  std::map<int, int> status_;
  Ref<ui::PageView> pages_;
  Ref<ui::Button> back_, forth_, button_;
  Ref<ui::HtmlLabel> hint_;
  Ref<> rewards_;
};

}  // namespace

Own<Node> OpenServerPages::newWholeBossView() { return make<OpenServerWholeBossView>(); }
