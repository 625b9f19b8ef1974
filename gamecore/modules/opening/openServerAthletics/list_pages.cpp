// The pages with a header and a list: the tiers of the competition, and the limited shop.
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/opening/openCompetitive/open_competitive_model.h"
#include "gamecore/modules/opening/openServerAthletics/athletics_pages.h"
#include "gamecore/ui/long_text.h"

namespace {

/// Its header counts down to the end of the competition.
class HeadedPage : public Opening::Laid<> {
 protected:
  // The countdown is set once here and again at each change of the competition model, whose end
  // time may arrive or move while the page is open. The shop page inherits this header, so it too
  // counts down to the end of the competition.
  HeadedPage() : Laid("AthleticsView", Opening::kPage), header_(addChild(make<Opening::Header>())) {
    header_->period->setString("当天");
    const auto count = [this] {
      Opening::countDown(*header_->timeLeft, OpenCompetitiveModel::getInstance().getActEndTime(), "");
    };
    keep(OpenCompetitiveModel::getInstance().changed.listen(count));
    count();
  }
  // Takes the text of a table cell, hence the markup conversion. The pages pass an empty text
  // while their list is empty.
  void describe(std::string_view text) { header_->description->setString(ui::cellMarkup(text)); }

 private:
  Ref<Opening::Header> header_;
};

class AthleticsView : public HeadedPage {
 public:
  // The labels and the list have to exist before the closing refresh, which writes to both. The
  // listener added here joins the one for the header on the same signal.
  AthleticsView() {
    standing_ = form_.left("standing", ui::newLabel("", {.color = ui::color::orange4}));
    form_.centred("headings", ui::new9Spr("#common/middleBj.png", {860, 34}));
    // The keys name places in the layout as well as columns: fill looks up the same three, so a
    // moved heading takes its column along.
    for (const auto& [text, key] :
         {std::pair{"目 标", "target"}, {"奖励物品", "rewards"}, {"领 取", "claim"}})
      form_.centred(key, ui::newLabel(text, {.color = ui::color::def2}));
    list_ = form_.corner(
        "list",
        ui::newSimpleTableview({.view = {860, 346}, .cell = {860, 104}, .fill = [this](Node& row, int index) {
                                  fill(row, index);
                                }}));
    keep(OpenCompetitiveModel::getInstance().changed.listen([this] { refresh(); }));
    refresh();
  }

 private:
  static const std::vector<OpenCompetitiveModel::Tier>& tiers() {
    return OpenCompetitiveModel::getInstance().getTabList();
  }

  // The description and the player's standing both come from the first tier's row, so an empty
  // list needs its own answer in each case.
  void refresh() {
    describe(tiers().empty() ? "" : tiers().front().row->desc);
    standing_->setString("您当前的阶位 : " +
                         (tiers().empty() ? "" : OpenCompetitive::ownStanding(*tiers().front().row)));
    list_->flushView(tiers().size());
  }

  void fill(Node& row, int index) {
    // Heading positions are relative to the page, those in a row to the list's left edge, so the
    // list's x is taken off: a heading at 500 over a list at 40 gives 460. 52 is half the row
    // height of 104.
    const auto column = [this](const char* key) {
      return at(form_[key].x - form_["list"].x, 52).anchor(0.5f, 0.5f);
    };
    // The table view counts its rows from 1, the vector from 0.
    const OpenCompetitiveModel::Tier tier = tiers()[index - 1];
    ui::addBackground(row, "#common/itemBG.png", 2);
    ui::addChild(row, ui::newLabel(tier.row->Name, {.color = ui::color::orange4}), column("target"));
    ui::addChild(
        row,
        make<ShowGoodsTableView>(ShowGoodsTableView::Options{.rewardStr = Opening::rewardCell(*tier.row),
                                                             .isOnlyEquipmentEff = true,
                                                             .showNum = 5,
                                                             .customJiaoBiao = tier.row->jiaobiao}),
        column("rewards"));
    // A status that is neither of these two counts as claimed, which gives the grey button and the
    // last caption.
    const bool open = tier.status == Opening::notMet, ready = tier.status == Opening::claimable;
    const auto button = ui::addChild(row,
                                     ui::newBlueButton(open    ? "前往升级"
                                                       : ready ? "领取奖励"
                                                               : "已领取"),
                                     column("claim"));
    button->setGreyEffect(!open && !ready);
    // The dot goes to the first row alone, and only while its goal is unmet; claimable rows stand
    // out by the light effect instead.
    button->redPoint().show(index == 1 && open);
    if (ready) GameUtil::addLightEffToBtn(*button);
    // The handler holds its own copy of the tier, so it works with the status this row was drawn
    // with, even if the model's list has been replaced since. The window closes only if act
    // returns true.
    button->onClick([tier] {
      if (OpenCompetitive::act(tier)) AthleticsPages::closeWindow();
    });
  }

  Ref<Label> standing_;
  Ref<ui::TableView> list_;
};

class OpenShopView : public HeadedPage {
 public:
  OpenShopView() {
    list_ = form_.corner(
        "list", ui::newSimpleTableview({.view = {860, 412},
                                        .cell = {860, 112},
                                        .fill = [this](Node& cell, int index) { fill(cell, index); }}));
    keep(OpenShopModel::getInstance().changed.listen([this] { refresh(); }));
    refresh();
  }

 private:
  static const std::vector<OpenShopModel::Offer>& offers() { return OpenShopModel::getInstance().offers; }

  void refresh() {
    // The model sorts sold-out offers to the end, so the row that supplies this text can change
    // during the day.
    describe(offers().empty() ? "" : offers().front().row->remark);
    list_->flushView(offers().size());
  }

  // Currencies 1 to 4 pick the coin pictures in order, so 3 shows coins[2]. Any other number falls
  // back to coins[1], which keeps the index inside the array.
  static Markup price(const char* caption, int currency, int amount) {
    constexpr const char* coins[] = {"#common/silver.png", "#common/gold.png", "#common/bsilver.png",
                                     "#common/bgold.png"};
    return caption + HtmlUtil::image(coins[currency >= 1 && currency <= 4 ? currency - 1 : 1], 0.8) + amount;
  }

  void fill(Node& cell, int index) {
    const auto [row, left] = offers()[index - 1];
    // Places a node by its left edge and vertical middle; y 56 is the middle of the 112 high cell.
    const auto put = [&cell](auto node, float x, float y) {
      return ui::addChild(cell, std::move(node), at(x, y).anchor(0, 0.5f));
    };
    ui::addBackground(cell, "#common/long_item_bg.png", 2);
    const auto goods = goodsOf(GameUtil::parseReward(row->item_id));
    // Stays null if the reward cell gives no goods or their type has no item row. The offer is
    // then drawn without an icon and its name in the colour of index 1.
    const auto* item = goods.empty() ? nullptr : gameconfig::itemVO[goods.front()->typeid_];
    if (item) put(newGoodsItem(goods.front(), RewardRowOptions().cell), 70, 56);
    if (!row->itemDescPic.empty())
      put(ui::newSpr(fmt::format("#common/zhe_kou_{}.png", row->itemDescPic)), 6, 84);
    put(ui::newLabel(
            row->goods_name,
            {.size = 22, .color = ui::goodsColor(item ? GameUtil::getIndexByItemColor(item->color) : 1)}),
        170, 56);

    put(ui::new9Spr("#common/chat_name_bg.png", {220, 80}), 420, 56);
    const auto former = put(ui::newHtmlLabel(price("原价: ", row->currency, row->old_price)), 440, 74);
    put(ui::drawLine({former->getContentSize().width + 3, 2}, ui::color::def), 439, 74);
    put(ui::newHtmlLabel(price("现价: ", row->currency, row->new_price), {.color = ui::color::orange3}), 440,
        38);

    const Markup count =
        "今日可买" + HtmlUtil::font(left, left > 0 ? ui::color::green : ui::color::red, 18) + "次";
    ui::addChild(cell,
                 ui::newHtmlLabel(count, {.size = 18, .color = left > 0 ? ui::color::grey : ui::color::red}),
                 at(764, 86).anchor(0.5f, 0.5f));
    const auto button = ui::addChild(cell, ui::newRed2Button("购买"), at(764, 42));
    button->setGreyEffect(left == 0);
    if (left > 0) GameUtil::addRedEffToBtn(*button);
    // Asks for one piece and changes nothing here. The number left is redrawn when a new sale list
    // reaches the model.
    button->onClick([id = row->goods_id] { ProtoManager::send(m_open_shop_buy_tos{id, 1}); });
  }

  Ref<ui::TableView> list_;
};

}  // namespace

Own<Node> AthleticsPages::newAthleticsView() { return make<AthleticsView>(); }
Own<Node> AthleticsPages::newOpenShopView() { return make<OpenShopView>(); }
