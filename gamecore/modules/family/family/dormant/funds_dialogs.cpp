// Spending and earning: the family's level, donations in steps, exchanging contribution, and the shop.
#include <limits>

#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/family.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/dormant/family_extras_model.h"
#include "gamecore/modules/family/family/family_widgets.h"

namespace {

// Handles the family's funds and the player's contribution: raising the level, donating coins,
// exchanging contribution and buying from the shop. Each dialog checks what it can on the spot and
// shows a tip if something is wrong; otherwise it dispatches an event and leaves the sending to
// the listener. Donating, exchanging and buying ask for confirmation first, raising the level does
// not. The level and shop dialogs stay subscribed to the model, so their figures follow changes
// while they are open.
class FamilyLevelUpView : public FamilyUi::Dialog {
 public:
  FamilyLevelUpView() : Dialog("FamilyLevelUpView", "帮会升级", {420, 300}) {
    level_ = form_.line("level", "", {.color = ui::color::yellow});
    needed_ = form_.line("needed", "", {.color = ui::color::yellow});
    funds_ = form_.line("funds", "", {.color = ui::color::yellow});
    form_.button("helpBtn", ui::newWenHaoButton(), [this] { explain(); });
    form_.button("raiseBtn", ui::newYellowButton("升 级"), [this] {
      if (model_.getFamilyInfo().money < neededFunds()) return ui::showTip("帮会资金不足");
      // A missing row for the next level marks the top: if the table ended at level 10, the lookup
      // of 11 would find nothing and no request would go out.
      if (!gameconfig::family[level() + 1]) return ui::showTip("帮会已达最大等级");
      Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_UPLEVEL);
    });
    refresh();
    // The dialog stays open after a request, so the new level, cost and funds arrive through this
    // subscription.
    keep(model_.family_self_page.listen([this] { refresh(); }));
  }

 private:
  // A level of 0 counts as 1, which keeps the table lookups on the first row when the family info
  // holds no level yet.
  int level() const { return std::max<int>(model_.getFamilyInfo().level, 1); }
  int neededFunds() const {
    // The price of a step stands in the row of the level being left: going from 3 to 4 costs what
    // row 3 says. Without a row the cost is 0.
    const FamilyRow* row = gameconfig::family[level()];
    return row ? row->levelup_money : 0;
  }

  void refresh() {
    level_->setString(fmt::format("当前等级：{}", level()));
    needed_->setString(fmt::format("升级资金：{}", neededFunds()));
    funds_->setString(fmt::format("帮会资金：{}", model_.getFamilyInfo().money));
  }

  void explain() {
    // At the top level there is no next price to explain, so a tip replaces the text.
    if (!gameconfig::family[level() + 1]) return ui::showTip("当前已经是最高等级！");
    ui::createIntroduceView(*this, "帮会升级介绍",
                            markup("1、<font color='#23e342'>达到帮会升级所需的帮会资金{}金币</font>；<br/>"
                                   "2、<font color='#23e342'>成功升级后帮会变化有：</font><br/>"
                                   "<font color='#23e342'>帮会仓库格子行数增加</font>；<br/>"
                                   "<font color='#23e342'>可开启帮会技能数增加</font>；<br/>",
                                   neededFunds()));
  }

  Ref<Label> level_, needed_, funds_;
};

class FamilyDonateView : public FamilyUi::Dialog {
 public:
  FamilyDonateView() : Dialog("FamilyDonateView", "帮会捐献", {460, 280}) {
    // Amounts in units of 10000 coins. They must stay in the same order and number as the labels
    // below, because only the position links the two.
    static constexpr std::array steps = {1, 5, 10, 50, 100, 1000, 10000};
    form_.line("caption", "捐献金币：", {.size = 20});
    const auto step = form_.add(
        "step",
        make<ui::DropDownMenu2>(ui::DropDownOptions{
            .labels = {"1万金币", "5万金币", "10万金币", "50万金币", "100万金币", "1000万金币", "1亿金币"},
            .headsize = {190, 38},
            .itemHeight = 34,
            .maxHeight = 238}),
        anchored(0, 0.5f));
    form_.label("rate", "每捐献1万金币=10点贡献度=1万帮会资金", {.size = 18, .color = ui::color::green});
    form_.button("donateBtn", ui::newYellowButton("捐 献"), [this, step] {
      // The menu counts from 1: the fourth label gives steps[3], which is 50 units, or 500000
      // coins once the listener has multiplied it.
      const int units = steps[step->getSelectedIndex() - 1];
      ui::confirm(
          *this, fmt::format("您是否捐献{}万金币获取帮会贡献度？", units),
          [this, units] {
            // Runs only after the player confirms. The units were captured by value, so the amount
            // sent is the one named in the question, and declining leaves the dialog open.
            Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_DONATE, units);
            onCloseClickedHandler();
          },
          "donatemoney", units);
    });
  }
};

class FamilyExchangeView : public FamilyUi::Dialog {
 public:
  FamilyExchangeView() : Dialog("FamilyExchangeView", "贡献兑换", {520, 270}) {
    form_.line("caption", "需要兑换贡献值：", {.size = 20});
    box_ = form_.add("amount", ui::newEditBox({170, 42}));
    // Input that amount() rejects is wiped as soon as editing ends, so a wrong entry doesn't
    // linger in the box.
    box_->onEnded([this] {
      if (amount()) return;
      box_->setText("");
      ui::showTip("请输入数字");
    });
    form_.button("maxBtn", ui::newBlueButtonSmall("MAX"),
                 [this] { box_->setText(model_.getMySelfFamilyContribution()); });
    form_.line("owned", fmt::format("当前贡献值：{}", model_.getMySelfFamilyContribution()), {.size = 20});
    form_.button("exchangeBtn", ui::newYellowButton("兑 换"), [this] {
      // The amount is read again at the press, since the box can be empty, either untouched or
      // just wiped. From here on the captured value counts, not the box.
      const std::optional<int> wanted = amount();
      if (!wanted) return ui::showTip("请输入需要兑换的捐献度！");
      ui::confirm(
          *this, fmt::format("您是否要兑换{}点贡献度？", *wanted),
          [this, wanted] {
            Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_EXCHANGE, *wanted);
            onCloseClickedHandler();
          },
          "exchangedonate", *wanted);
    });
  }

 private:
  std::optional<int> amount() const {
    const auto typed = box_->number();
    // The range is tested before the cast: 2147483647 passes, while 2147483648 would not fit an
    // int and yields no amount, like text that isn't a number.
    if (!typed || *typed < 0 || *typed > std::numeric_limits<int>::max()) return {};
    return static_cast<int>(*typed);
  }

  Ref<ui::InputBox> box_;
};

class FamilyShopView : public FamilyUi::Dialog {
 public:
  FamilyShopView() : Dialog("FamilyShopView", "帮会商店", {900, 540}) {
    form_.add("tab", ui::newTabBar({.labels = {"商 品"}}), anchored(0, 0));
    // One lambda owns the label and serves the first display as well as both subscriptions below.
    const auto showContribution = [this,
                                   label = form_.line("contribution", "", {.color = ui::color::yellow})] {
      label->setString(fmt::format("贡献度：{}", model_.getMySelfFamilyContribution()));
    };
    form_.box("box", {860, 382}, "#common/middleBj.png");
    const auto grid = form_.add(
        "offers",
        ui::newGridview(
            {.perLine = 2, .view = {848, 372}, .item = {424, 124}, .fill = [this](Node& cell, int index) {
               // The index starts at 1 and goes into the list currently held by the model, the
               // same list whose size sets the number of cells.
               fill(cell, extras_.shop->items[index - 1]);
             }}));
    form_.label("note", "帮会等级越高，商品种类越多，每天6点刷新", {.size = 18, .color = ui::color::grey});

    showContribution();
    // The contribution is redrawn on either signal, a change of the family page or of the player's
    // own record.
    keep(model_.family_self_page.listen(showContribution));
    keep(model_.ownRecordChanged.listen(showContribution));
    keep(extras_.shop.watch([grid](const m_fmlshop_list_toc& shop) { grid->flushView(shop.items.size()); }));
    // Asked for after the watch is in place; the reply is stored in the model and fills the grid
    // from there.
    Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_SHOP_ITEM);
  }

 private:
  void fill(Node& cell, const p_fmlshop_item& offer) {
    ui::addBackground(cell, "#common/itemBG.png", 3);
    ui::Form form(cell, "FamilyShopItem");
    form.add("icon", newGoodsItem(offer.id, 0, {.clickEnable = true}), anchored(0.5f, 0.5f));
    form.richLine("name", FamilyUi::itemName(offer.id, 20), 20);
    form.line("price", fmt::format("消耗贡献度：{}", offer.price));
    form.line("stock", fmt::format("剩余：{}个", offer.num), {.size = 18, .color = ui::color::red});
    // The button keeps its own copy of the offer, because a new reply replaces the list that the
    // reference points into.
    form.button("buyBtn", ui::newBlueButtonSmall("兑 换"), [this, offer] { buy(offer); });
  }

  void buy(const p_fmlshop_item& offer) {
    // Stock and contribution are checked against the offer as it was drawn. An offer that costs 50
    // is turned down with 49 points and goes on to the question with 50.
    if (offer.num <= 0) return ui::showTip("物品已经没有库存了！");
    if (offer.price > model_.getMySelfFamilyContribution()) return ui::showTip("贡献度不足！");
    ui::confirm(
        *this, fmt::format("确定使用{}贡献度购买{}吗？", offer.price, GameUtil::getItemName(offer.id)),
        [id = offer.id] { Dispatcher::dispatchEvent(EventType::REQUEST_BUY_FAMILY_SHOP_ITEM, id); },
        "bugfmlgoods", offer.price);
  }

  FamilyExtrasModel& extras_ = FamilyExtrasModel::getInstance();
};

struct FamilyFundsDialogs : Feature {
  void init() override {
    window<FamilyLevelUpView>(EventType::OPEN_CLOSE_FAMILY_LEVEL_UP_VIEW, {.dormant = true});
    window<FamilyDonateView>(EventType::OPEN_CLOSE_FAMILY_DONATE_VIEW, {.dormant = true});
    window<FamilyExchangeView>(EventType::OPEN_CLOSE_FAMILY_EXCHANGE_VIEW, {.dormant = true});
    window<FamilyShopView>(EventType::OPEN_CLOSE_FAMILY_SHOP_VIEW,
                           {.sheets = {"allPlist/family.plist"}, .dormant = true});
  }
};
const FeatureOf<FamilyFundsDialogs> familyFundsDialogs{"family"};

}  // namespace
