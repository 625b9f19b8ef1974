// Donating equipment and coins, and taking equipment out for contribution.
#include <limits>

#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_tip.h"
#include "gamecore/common/link_view.h"
#include "gamecore/modules/family/family/family_depot_model.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/setting_buttons.h"

namespace {

/// Ten pages of four by four cells, with the page's number under them.
class FamilyDepotBook : public Node {
 public:
  // The book keeps a reference to the goods, not a copy, so the vector must outlive the book and
  // must be changed in place for refresh() to show the change.
  FamilyDepotBook(const std::vector<GoodsPtr>& goods, bool ignoresLevel,
                  std::function<void(const GoodsPtr&)> touched)
      : Node({4 * step, 4 * step + 26}),
        goods_(goods),
        ignoresLevel_(ignoresLevel),
        touched_(std::move(touched)) {
    pages_ =
        ui::addChild(*this,
                     ui::newPageTableview({.count = pageCount,
                                           .page = {4 * step, 4 * step},
                                           .fill = [this](Node& page, int index) { fill(page, index); }}),
                     at(0, 26));
    const auto number = ui::addChild(*this, ui::newLabel("", {.size = 18}), at(2 * step, 12));
    const auto showNumber = [number](int page) { number->setString(fmt::format("{}/{}", page, pageCount)); };
    pages_->pageChangedHandler(showNumber);
    // Shows "1/" and the page count at once, since the label starts empty and the handler runs on
    // a page change.
    showNumber(1);
  }

  // Enough after a change of the goods, because fill() reads the referenced vector again.
  void refresh() { pages_->flushView(); }

 private:
  static constexpr float step = 84;
  // The division drops a remainder, so the model's cell count must be a multiple of 16 for each
  // cell to have a place.
  static constexpr int perPage = 16, pageCount = FamilyDepotModel::cells / perPage;

  // Draws one page of 16 cells, row by row from the top left. Cells past the end of the goods get
  // an empty background, so the grid looks the same however few goods there are.
  void fill(Node& page, int index) {
    for (int cell = 0; cell < perPage; ++cell) {
      // Gives the centre of the cell, with y growing upwards. Cell 5 is column 1 of row 1 and lies
      // at (126, 210); cell 0 lies at (42, 294).
      const At place =
          at(step * (static_cast<float>(cell % 4) + 0.5f), step * (3.5f - static_cast<float>(cell / 4)))
              .anchor(0.5f, 0.5f);
      // Pages count from 1 and cells from 0: cell 5 of page 2 is entry 16 + 5 = 21.
      const std::size_t entry = (index - 1) * perPage + cell;
      if (entry >= goods_.size()) {
        ui::addChild(page, ui::newSpr("ui/goodsBj.png"), place);
        continue;
      }
      ui::addChild(page,
                   newGoodsItem(goods_[entry], {.clickEnable = true,
                                                .clickCallback = touched_,
                                                .limUpSpr = true,
                                                .notLimLevel = ignoresLevel_}),
                   place);
    }
  }

  const std::vector<GoodsPtr>& goods_;
  bool ignoresLevel_;
  std::function<void(const GoodsPtr&)> touched_;
  Ref<ui::PageView> pages_;
};

// Puts the player's bag beside the family's depot and sends gifts, withdrawals, compositions and
// destructions to the server. Both books draw from vectors held by the depot model, which also
// does the filtering; the page redraws them when the model reports a change.
class FamilyDepotView : public FamilyUi::Page {
 public:
  FamilyDepotView() : Page("FamilyDepotView") {
    form_.add("helpBtn", ui::newWenHaoButton(91));
    addBagSide();
    addDepotSide();
    if (model_.isLeaderOrDeputy()) addManagement();
    // Sent after both sides are built, so the listener that creates the depot's book is ready for
    // the answer.
    FamilyController::m_fmldepot_info_tos();
    // What others put in and take out is told as news only.
    listen(EventType::UPDATE_FAMILY_LOGS, [](bool whole, const std::vector<p_family_log>& news) {
      // The player's own entries are left out, so one's own gift or withdrawal does not set off
      // this further request.
      const auto changesDepot = [](const p_family_log& entry) {
        return entry.type >= FamilyNews::gave && entry.type <= FamilyNews::cleaned &&
               entry.role_id != myRole.role_id;
      };
      // A delivery of the whole log is history and is skipped; fresh entries about the depot make
      // the page ask for its contents again.
      if (!whole && std::ranges::any_of(news, changesDepot)) FamilyController::m_fmldepot_info_tos();
    });
  }

  // The depot model is a singleton and outlives the page, so the selection is dropped here and
  // does not carry over to the next visit.
  void onExit() override {
    Page::onExit();
    depot_.clearSelect();
  }

 private:
  void addBagSide() {
    form_.box("bagBox", {390, 372}, "#common/middleBj.png");
    form_.label("bagHeading", "我的背包", {.size = 22, .color = ui::color::orange4});
    form_.label("bagHint", "60级以上非绑定装备", {.size = 18, .color = ui::color::grey});
    // Computed before the book is made, so its first drawing already has the current bag.
    depot_.updateDepotLeftGoods();
    const auto book = form_.add(
        "bagBook",
        make<FamilyDepotBook>(depot_.getFamilyDepotLeftGoods(), false, [this](const GoodsPtr& goods) {
          offer(goods, "捐 献", FamilyController::m_fmldepot_putin_tos);
        }));
    keep(depot_.leftChanged.listen([book] { book->refresh(); }));
    // Bag events only recompute the model's list; the redraw hangs on leftChanged above.
    listen(EventType::BAG_GOODS_ADD, [this] { depot_.updateDepotLeftGoods(); });
    listen(EventType::GOODS_FOR_FAMILY_REMOVE, [this] { depot_.updateDepotLeftGoods(); });

    form_.line("coinsCaption", "捐献金币:");
    form_.picture("coin", "#common/silver.png");
    coins_ = form_.add("coins", make<FamilyUi::AmountBox>(Size{150, 38}, leastDonation));
    form_.button("donateBtn", ui::newRedSmallButton("捐 献"), [this] { donate(); });
    const auto contribution = form_.richLine("contribution", "");
    // Used twice: once for the first text and again whenever the player's own record changes.
    const auto showContribution = [this, contribution] {
      contribution->setString("当前贡献度:" + FamilyUi::green(model_.getMySelfFamilyContribution()));
    };
    showContribution();
    keep(model_.ownRecordChanged.listen(showContribution));
  }

  void addDepotSide() {
    form_.box("depotBox", {471, 372}, "#common/middleBj.png");
    form_.label("depotHeading", "帮会仓库", {.size = 22, .color = ui::color::orange4});
    // The book is made when the depot's goods first arrive. Later arrivals return early, since the
    // book refers to the model's vector and rightChanged redraws it.
    keep(depot_.init_depotright_goods.listen([this] {
      if (depotBook_) return;
      depotBook_ = form_.add(
          "depotBook",
          make<FamilyDepotBook>(depot_.getFamilyDepotRightGoods(), true, [this](const GoodsPtr& goods) {
            // The mode is read at the moment of the touch, so switching the destroy button also
            // affects cells that are already drawn. In the normal mode the tip's button names the
            // price in contribution.
            depot_.isSelectDestroy ? askToDestroy(goods)
                                   : offer(goods, fmt::format("兑换 {}", goods->itemConfig->family_cont),
                                           FamilyController::m_fmldepot_takeout_tos);
          }));
    }));
    // A changed contribution can alter what the player can afford, so the model is told and the
    // book follows through rightChanged.
    keep(model_.ownRecordChanged.listen([this] { depot_.followContribution(); }));
    // Changes can come before the book exists, hence the test.
    keep(depot_.rightChanged.listen([this] {
      if (depotBook_) depotBook_->refresh();
    }));
    form_.add("affordableCheck",
              make<SettingCheckBtn>("显示可兑换", SettingCheckBtn::Options{.callback = [this](int on) {
                                      depot_.showOnlyAffordable(on);
                                    }}));
    form_.add("classCheck",
              make<SettingCheckBtn>("显示本职业", SettingCheckBtn::Options{.callback = [this](int on) {
                                      depot_.showOnlyMyClass(on);
                                    }}));

    // Runs parallel to the labels below, with 0 for "关闭" at the end.
    static constexpr std::array grades = {5, 7, 9, 11, 0};
    // Without family data the limit counts as 0, which selects "关闭".
    const int limit = model_.getFamilyData() ? model_.getFamilyData()->takeout_limit_grade : 0;
    // Leaves the closing 0 out of the search, so an unlisted limit ends on it. A limit of 9 gives
    // position 2 and default entry 3; a limit of 6 gives position 4 and entry 5.
    const auto chosen = std::find(grades.begin(), grades.end() - 1, limit);
    // Members see the current limit, but the menu is locked for everyone except the leader.
    form_.add("gradeLimit",
              make<ui::DropDownMenu2>(ui::DropDownOptions{
                  .labels = {"5转", "7转", "9转", "11转", "关闭"},
                  .callback = [](int index) { FamilyController::m_fmldepot_setting_tos(grades[index - 1]); },
                  .defaultIndex = static_cast<int>(chosen - grades.begin()) + 1,
                  .headsize = {110, 30},
                  .maxHeight = 150,
                  .upwards = true,
                  .locked = model_.getMyTitle() != FamilyTitle::leader}),
              anchored(0, 0.5f));
    form_.line("limitNote", "以上装备精英以上成员才能兑换", {.size = 18, .color = ui::color::grey});
  }

  void addManagement() {
    form_.button("composeBtn", ui::newBlueButton("合成装备"), [this] {
      ui::confirm(
          *this,
          "是否一键将仓库中" + FamilyUi::green("60级装备") + "3合1随机兑换成" + FamilyUi::green("70级装备"),
          [this] {
            // Tested after the confirmation rather than when the button is pressed, so the answer
            // reflects the depot as it is when the request would go out.
            if (const auto refusal = depot_.whyNotCompose()) return ui::showTip(*refusal);
            FamilyController::m_fmldepot_compose_tos();
          });
    });
    form_.add("destroyBtn", ui::newRed2Button("摧毁装备"))->onClick([this](ui::Button& button) {
      // The flag lives in the model, where the depot book's touch callback reads it. Label and
      // effect are set from the same new value to keep them in step with it.
      const bool on = depot_.isSelectDestroy = !depot_.isSelectDestroy;
      button.setString(on ? "摧毁中" : "摧毁装备");
      on ? GameUtil::addLingQuEffToBtn(button) : GameUtil::removeLingQuEffToBtn(button);
    });
  }

  // Shows the goods' tip with one action and a cancel button. The callback copies the id, so it
  // does not need the goods object once the tip is open.
  void offer(const GoodsPtr& goods, const Text& action, void (*request)(int itemId)) {
    ui::showGoodsTip(*this, goods,
                     {.btns = {{action, [request, id = goods->id] { request(id); }}, {"取 消", [] {}}}});
  }

  // Asks first and tests afterwards: a refusal is shown as a tip once the player has confirmed,
  // and then no request is sent.
  void askToDestroy(const GoodsPtr& goods) {
    const auto destroy = [goods] {
      if (const auto refusal = FamilyDepotModel::whyNotDestroy(*goods)) return ui::showTip(*refusal);
      FamilyController::m_fmldepot_destroy_tos(goods->id);
    };
    ui::confirm(*this,
                "摧毁后将永远失去<br/>是否销毁装备【"_markup + FamilyUi::itemName(goods->typeid_, 21) + "】",
                destroy, "familyDepotDesory");
  }

  // The tests run in order: the minimum, the player's coins, then the largest value the request
  // can carry. Someone who enters a huge sum without having it is therefore told about the missing
  // coins, not about the limit.
  void donate() {
    constexpr int coinItem = 21000200, mostDonation = std::numeric_limits<std::int32_t>::max();
    // Kept in 64 bits so that a sum above the 32-bit limit is still seen as too large before the
    // cast below.
    const std::int64_t amount = coins_->amount();
    // The tip spells the number out, so it has to change together with leastDonation.
    if (amount < leastDonation) return ui::showTip("每次捐献不能少于10000");
    if (myRole.silver < static_cast<double>(amount)) {
      // Offers ways to get coins, and hands over the function that closes the family panel as its
      // callback.
      ui::showNewGetWayView2(*this, {.itemId = coinItem, .callBack = FamilyController::closeFamilyPanel});
      return ui::showTip("金币不足");
    }
    if (amount > mostDonation) return ui::showTip(fmt::format("每次捐献不能多于{}", mostDonation));
    // The amount now lies between 10000 and 2147483647, so the cast to int loses nothing.
    FamilyController::m_family_donate_tos(static_cast<int>(amount));
  }

  static constexpr int leastDonation = 10000;
  FamilyDepotModel& depot_ = FamilyDepotModel::getInstance();
  // Empty until the depot's goods first arrive; addDepotSide() uses that to build the book once.
  Ref<FamilyDepotBook> depotBook_;
  Ref<FamilyUi::AmountBox> coins_;
};

}  // namespace

Own<Node> FamilyPages::newDepot() { return make<FamilyDepotView>(); }
