// The older hub's pages with a row for each tier.
#include "gamecore/common/common_events.h"
#include "gamecore/common/formats.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_sys_events.h"
#include "gamecore/modules/growth/realm/realm_events.h"
#include "gamecore/modules/opening/openServerAct/older/older_hub.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/value_bar.h"
#include "gamecore/util/strings.h"

namespace OlderHub {
namespace {

/// "grade|3" and "80|5" hold two things.
std::string_view conditionPart(const OpenServerActivityRow& tier, std::size_t place) {
  // A place beyond the last part gives an empty text: of "grade|3", place 1 is "3" and place 2 is
  // empty.
  const auto parts = gameconfig::pieces(tier.condition);
  return place < parts.size() ? parts[place] : "";
}

// A negative count is shown as 0.
Markup remainingText(int places) {
  return HtmlUtil::font(
      fillMarkup("奖励剩余: %s", HtmlUtil::font(Markup(std::max(0, places)) + "份", ui::color::yellow, 20)),
      ui::color::white, 20);
}

// The frame of the list pages. update() pairs the tiers with the server's entries and sorts them
// into rows_, then the table calls fill() for its cells. Subclasses supply only the parts that
// differ: describe(), and if they wish note() and newWayThere().
class ListPage : public Page {
 public:
  void update(const Record& record) override {
    rows_.clear();
    for (const auto* tier : tiers()) {
      const auto entry = std::ranges::find(record.list, tier->id, &p_fetch::id);
      // A tier the record does not mention still gets its row, with a default entry.
      rows_.push_back({tier, entry == record.list.end() ? p_fetch{} : *entry});
    }
    // Reversing before the stable sort puts the highest tier first among equals. If tiers 1 and 2
    // of four are claimable, the reversal gives 4, 3, 2, 1 and the sort moves 2 and 1 to the top,
    // in that order.
    if (order_ == Order::highestClaimableFirst) std::ranges::reverse(rows_);
    if (order_ != Order::asListed)
      std::ranges::stable_sort(rows_, {}, [](const Row& row) {
        // Claimable becomes -1 to lead the list; the others follow by the number of their status,
        // and rows with the same key keep their order.
        return row.state.status == Opening::claimable ? -1 : row.state.status;
      });
    // Comes last because fill() reads rows_ by position.
    list_->flushView(rows_.size());
  }

 protected:
  enum class Order { asListed, claimableFirst, highestClaimableFirst };
  struct Row {
    const OpenServerActivityRow* tier;
    p_fetch state;
  };

  // The list hangs 6 below the top of the 430 high page. A height of 414 puts its foot at 10, one
  // of 312 at 112, which leaves room beneath for a subclass's own widgets.
  ListPage(int type, Order order, float height = 414) : Page(type), order_(order) {
    list_ =
        ui::addChild(*this,
                     ui::newSimpleTableview({.view = {860, height},
                                             .cell = {860, 104},
                                             .fill = [this](Node& cell, int index) { fill(cell, index); }}),
                     at(10, kSize.height - 6 - height));
  }

  /// What the tier asks for, in the left third of its row.
  virtual void describe(ui::AutoCenterPanel& line, const Row&) = 0;
  // An empty note, the default, makes fill() centre the description in the row.
  virtual Markup note(const Row&) { return {}; }
  /// A button for a tier that is not reached, if it leads anywhere.
  virtual Own<ui::Button> newWayThere(const Row&) { return nullptr; }

  static Markup cyan(std::string_view cell) { return HtmlUtil::font(ui::cellMarkup(cell), "#23e1e3", 21); }

  std::vector<Row> rows_;

 private:
  void fill(Node& cell, int index) {
    // The table counts its cells from 1.
    const Row& row = rows_[index - 1];
    // Fetched first, as it decides the layout: without a note the description sits at 52, the
    // middle of the 104 high cell; with one it moves up to 70 and the note goes to 26.
    const Markup below = note(row);
    ui::addBackground(cell, "#common/itemBG.png", 2);
    describe(*ui::addChild(cell, make<ui::AutoCenterPanel>(4), at(140, below.empty() ? 52 : 70)), row);
    ui::addChild(cell, ui::newHtmlLabel(below), at(140, 26).anchor(0.5f, 0.5f));
    ui::addChild(cell, Opening::createAwardInfo(*row.tier, {.width = 352}), at(280, 52).anchor(0, 0.5f));

    const bool ready = row.state.status == Opening::claimable;
    // Only a tier that is not met asks for a way there. A null answer, as well as the other
    // states, falls through to the claim button, which is grey unless the reward is ready.
    Own<ui::Button> button = row.state.status == Opening::notMet ? newWayThere(row) : nullptr;
    if (!button) {
      button = newFaceButton(row.state.status == Opening::claimed ? "btn_yilingqu" : "btn_lingqu");
      button->setGrey(!ready);
      // Takes the id by value, because the next update() clears rows_ and a reference to the row
      // would dangle.
      button->onClick([this, id = row.tier->id] { claim(id); });
    }
    // At most one row is pointed at. Where the list is sorted, a claimable tier is sure to be in
    // row 1; pages in table order get no pointer.
    if (ready && index == 1 && order_ != Order::asListed) pointAt(*button);
    ui::addChild(cell, std::move(button), at(776, 52));
  }

  Order order_;
  Ref<ui::TableView> list_;
};

// Here the condition is a single number, drawn whole between two pictures.
class LoginPage : public ListPage {
 public:
  LoginPage() : ListPage(login, Order::asListed) {}

 private:
  void describe(ui::AutoCenterPanel& line, const Row& row) override {
    line.addNode(ui::newSpr(picture("denglu_di")));
    line.addNode(Opening::newBigDigits(row.tier->condition, "number/denglu_num.png", {24, 34}));
    line.addNode(ui::newSpr(picture("denglu_tian")));
  }
};

/// The condition is a boss level and a number of kills.
class BountyPage : public ListPage {
 public:
  BountyPage() : ListPage(bounty, Order::claimableFirst) {}

 private:
  void describe(ui::AutoCenterPanel& line, const Row& row) override {
    line.addNode(ui::newSpr(picture("jisha")));
    line.addNode(
        Opening::newBigDigits(conditionPart(*row.tier, 0), "number/seven_act_fightpower_num.png", {18, 26}));
    line.addNode(ui::newSpr(picture("boss")));
  }
  // For a condition of "80|5" and a progress of 2 this reads "2/5", while the 80 stands in the
  // description.
  Markup note(const Row& row) override {
    return HtmlUtil::font(fmt::format("{}/{}", row.state.progress, conditionPart(*row.tier, 1)),
                          ui::color::yellow, 20);
  }
};

class RebirthRacePage : public ListPage {
 public:
  RebirthRacePage() : ListPage(rebirthRace, Order::claimableFirst) {}

 private:
  void describe(ui::AutoCenterPanel& line, const Row& row) override {
    const std::string_view kind = conditionPart(*row.tier, 0);
    line.addNode(ui::newSpr(picture("upFlag")));
    // "grade|3" reads "3转", and "level|80" would read "80级". Another kind shows the flag picture
    // alone.
    if (kind == "grade" || kind == "level")
      line.addNode(
          ui::newLabel(fmt::format("{}{}", conditionPart(*row.tier, 1), kind == "grade" ? "转" : "级"),
                       {.size = 28, .color = ui::color::yellow}));
  }
  Markup note(const Row& row) override { return remainingText(row.state.remain_num); }
};

/// The rebirth race when it has one tier.
class OneRebirthPage : public Page {
 public:
  // Reads the first tier without a check; newListPage builds this page only when there is exactly
  // one.
  OneRebirthPage() : Page(rebirthRace) {
    form_.centred("headline",
                  ui::newSpr(picture(fmt::format("zsTips{}", conditionPart(*tiers().front(), 1)))));
    form_.centred("rewards", Opening::createAwardInfo(*tiers().front()));
    remaining_ = form_.centred("note", ui::newHtmlLabel(""));
    // Stands in until the first record, when update() replaces it with a button that has a click
    // handler.
    replace(button_, newFaceButton("qianwangzhuansheng"), "actionBtn");
  }

  void update(const Record& record) override {
    if (record.list.empty()) return;
    const int status = record.list.front().status;
    remaining_->setString(remainingText(record.list.front().remain_num));
    // A status that is neither not met nor claimed gets the claim caption. A tier that is not met
    // keeps its colour, since its button leads to the realm window.
    auto button = newFaceButton(status == Opening::notMet    ? "qianwangzhuansheng"
                                : status == Opening::claimed ? "btn_yilingqu1"
                                                             : "btn_lingqu1");
    button->setGrey(status == Opening::claimed);
    // The status is held by value; it cannot go stale, as each update that has an entry builds a
    // new button.
    button->onClick([this, status] {
      status == Opening::notMet ? Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_REALM_VIEW)
                                : claim(tiers().front()->id);
    });
    if (status == Opening::claimable) pointAt(*button);
    replace(button_, std::move(button), "actionBtn");
  }

 private:
  Ref<ui::HtmlLabel> remaining_;
  Ref<> button_;
};

class PrivilegesPage : public ListPage {
 public:
  PrivilegesPage() : ListPage(privileges, Order::asListed) {}

 private:
  void describe(ui::AutoCenterPanel& line, const Row& row) override {
    // The condition cell holds the name of a picture, so a new tier needs one of that name in the
    // sheet.
    line.addNode(ui::newSpr(picture(row.tier->condition)));
  }
  Markup note(const Row& row) override { return remainingText(row.state.remain_num); }
};

// The list is shorter than on the other pages, to leave room for the next goal, its bar and the
// countdown.
class TotalRechargePage : public ListPage {
 public:
  TotalRechargePage() : ListPage(totalRecharge, Order::claimableFirst, 312) {
    next_ = form_.left("next", ui::newHtmlLabel("", {.size = 24, .color = ui::color::white}));
    bar_ = form_.centred("bar", ui::newValueBar({.size = {400, 22}}));
    time_ = form_.left("countDown",
                       ui::newLabel("活动倒计时：0天0时0分0秒", {.size = 18, .color = ui::color::red}));
    form_.centred("payBtn", newFaceButton("lijichongzhi"))->onClick([] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW);
      closeWindow();
    });
  }

  void update(const Record& record) override {
    // Must run first: the search below goes through the rows_ that it fills.
    ListPage::update(record);
    ui::countDownTo(*time_, record.end_time, {"活动倒计时：", [](int left) {
                                                return left > 0 ? GameUtil::getFormatTimes(left) : "活动结束";
                                              }});
    // The sort is stable, so tiers that are not met keep their table order and the first one found
    // is the next goal. If none is left, the last tier of the table stands in with a full bar.
    const auto open =
        std::ranges::find(rows_, Opening::notMet, [](const Row& row) { return row.state.status; });
    const OpenServerActivityRow& step = open == rows_.end() ? *tiers().back() : *open->tier;
    // With a condition of 1000 and 300 paid, shown is 300 and the text asks for 700 more. The
    // clamp keeps that remainder between 0 and the target.
    const int target = wholeNumber(step.condition),
              shown = open == rows_.end() ? target : std::clamp(record.total_gold, 0, target);
    next_->setString(fillMarkup("再充值 %s", HtmlUtil::font(target - shown, ui::color::purple, 24)) +
                     HtmlUtil::image("#common/gold.png") +
                     fillMarkup(", 即可获得 %s", HtmlUtil::font(step.libao, ui::color::yellow, 24)));
    bar_->setValue(shown, target);
  }

 private:
  void describe(ui::AutoCenterPanel& line, const Row& row) override {
    line.addNode(
        ui::newHtmlLabel(cyan(ofMyClass(row.tier->showdesc1, row.tier->showdesc2, row.tier->showdesc3)),
                         {.width = 250, .align = Align::center}));
  }

  Ref<ui::HtmlLabel> next_;
  Ref<ui::ValueBar> bar_;
  Ref<Label> time_;
};

// Serves all the growth systems; type_ selects the picture, the unit and the window to open.
class AdvancementPage : public ListPage {
 public:
  explicit AdvancementPage(int type) : ListPage(type, Order::highestClaimableFirst) {}

 private:
  void describe(ui::AutoCenterPanel& line, const Row& row) override {
    line.addNode(ui::newSpr(picture(fmt::format("advance_{}", type_))));
    line.addNode(Opening::newBigDigits(row.tier->condition, "number/openservernum.png", {22, 32}));
    line.addNode(ui::newSpr(picture(type_ == godStones ? "advance_ji" : "advance_jie")));
  }
  Markup note(const Row& row) override { return cyan(row.tier->desc1); }

  // Gives each tier that is not met a button to the system it rewards, in place of a grey claim
  // button.
  Own<ui::Button> newWayThere(const Row&) override {
    auto button = newFaceButton("qianwangjinjie");
    button->onClick([this] { openSystem(); });
    return button;
  }

  void openSystem() const {
    struct System {
      int type, tab;
      const char* name;
      int level;
    };
    // Each entry has the type, its tab in the role window, the name for the tip and the level it
    // needs. The types are those of isAdvanceType but for godStones, which has a window of its
    // own.
    constexpr System systems[] = {{2, 7, "坐骑", 3},   {3, 5, "爵位", 79},  {4, 6, "翅膀", 79},
                                  {18, 3, "灵火", 79}, {19, 2, "心魂", 79}, {20, 1, "意境", 79},
                                  {21, 4, "阵法", 79}};
    const auto system = std::ranges::find(systems, type_, &System::type);
    // A type missing from the table, such as godStones, goes straight to the god stone window,
    // with neither of the checks below.
    if (system == std::end(systems)) return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_GOD_STONE_VIEW);
    const RoleModel& role = RoleModel::getInstance();
    // The level is checked before the tab, so a player of level 78 who asks for type 3 sees the
    // general tip, and one of level 79 whose tab is closed sees the tip with the name.
    if (myRole.level < system->level) return ui::showTip("功能尚未开启");
    if (!role.isPanelTabOpened(system->tab)) return ui::showTip(fmt::format("还未激活{}!", system->name));
    // The table's tab number is not what the window takes, so it is converted to an index first.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ROLE_VIEW,
                              {.index = role.getPanelTabRealIndex(system->tab)});
  }
};

class InvestmentPage : public ListPage {
 public:
  InvestmentPage() : ListPage(investment, Order::claimableFirst) {}

 private:
  void describe(ui::AutoCenterPanel& line, const Row& row) override {
    // The picture is named after the tier's id, so ids and pictures must change together.
    line.addNode(ui::newSpr(picture(fmt::format("itemId_{}", row.tier->id))));
  }
  Markup note(const Row& row) override { return cyan(row.tier->desc1); }

  Own<ui::Button> newWayThere(const Row& row) override {
    auto button = ui::newRed2Button("前往购买");
    button->onClick([id = row.tier->id] {
      // Ids 1, 2 and 3 lead to index 2, 3 and 1 of the recharge window; higher ids lead to 4.
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW, {.index = id <= 3 ? id % 3 + 1 : 4});
    });
    return button;
  }
};

}  // namespace

Own<Page> newListPage(int type) {
  // Tested ahead of the switch, which has no cases for these types.
  if (isAdvanceType(type)) return make<AdvancementPage>(type);
  switch (type) {
    case login:
      return make<LoginPage>();
    case bounty:
      return make<BountyPage>();
    case rebirthRace:
      // The number of tiers decides the layout; with a single one there is no list to sort.
      if (OpenServerActModel::getInstance().getConfig(type).size() == 1) return make<OneRebirthPage>();
      return make<RebirthRacePage>();
    case privileges:
      return make<PrivilegesPage>();
    case totalRecharge:
      return make<TotalRechargePage>();
    case investment:
      return make<InvestmentPage>();
  }
  // Not an error: FramedPage takes null as the sign to call newSinglePage.
  return nullptr;
}

}  // namespace OlderHub
