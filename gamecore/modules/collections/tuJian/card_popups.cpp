/*
 * Builds three popups of the card handbook: the details of a card, the suit tiers of a series, and
 * the surplus card items to break down. The first and the last redraw when the model emits its
 * changed signal, so their buttons only send a request and the result comes back through the
 * model. The suit popup counts the collected cards once, when it opens. Card stars and suit tiers
 * share cardAttributes, which reduces a row to four values for the player's class.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/link_view.h"
#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/tujian_suit.h"
#include "gamecore/config/tables/tujian_type.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/tuJian/tu_jian_view.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/value_bar.h"

using namespace Collections;

namespace {

struct CardAttribute {
  std::string_view name;
  std::optional<int> lowest;  // life has none
  int highest;

  bool isZero() const { return lowest.value_or(0) == 0 && highest == 0; }
  // Life 300 gives "血量:300", an attack of 5 to 9 gives "攻击:5-9", and a row that raises only the
  // lower bound by 5 gives "攻击:下限+5", since "5-0" would read as nonsense.
  std::string text() const {
    if (!lowest) return fmt::format("{}:{}", name, highest);
    if (*lowest > 0 && highest == 0) return fmt::format("{}:下限+{}", name, *lowest);
    return fmt::format("{}:{}-{}", name, *lowest, highest);
  }
};

/// Of a star or a suit, for the player's class.
template <class Row>
std::array<CardAttribute, 4> cardAttributes(const Row& row) {
  // Works for each row type that has these fields. Life has to stay first, because fillSuitTier
  // moves the first entry to the end.
  const auto [lowest, highest] = gameconfig::attackOf(row, myRole.category);
  return {{{"血量", {}, row.hp[myRole.category]},
           {"攻击", lowest, highest},
           {"物防", row.min_defence, row.max_defence},
           {"魔防", row.min_magic_defence, row.max_magic_defence}}};
}

void addCardText(Node& parent, const Text& text, Color color, Vec2 point) {
  ui::addChild(parent, ui::newLabel(text, {.size = 18, .color = color}), at(point).anchor(0, 0.5f));
}

// The popup has three states. A card without a star asks for its item, one below the top star asks
// for experience, and one at the top shows neither a need nor a button.
class CardDetailView : public ui::BasePanel {
 public:
  CardDetailView(Node& handbook, const TujianBaseRow& card)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {460, 580}, .title = "图鉴详情"}),
        handbook_(handbook),
        card_(card),
        star_(TuJianModel::getInstance().getStar(card)) {
    content_ = addChild(ui::newNode());
    // star_ already holds the model's star here, so opening the popup plays no success animation.
    update();
    keep(TuJianModel::getInstance().changed.listen([this] { update(); }));
  }

 private:
  void update() {
    const TuJianModel& model = TuJianModel::getInstance();
    // The signal also comes for changes of the bag or the experience, so only a higher star than
    // last time counts as success. From 0 to 1 it plays the activation, from 2 to 3 the star gain.
    if (const int before = std::exchange(star_, model.getStar(card_)); star_ > before) {
      // The animation hangs on the panel and not on content_, so clearing the content does not cut
      // it short; an earlier one is therefore removed by hand.
      ui::removeSelf(success_);
      success_ = AnimationManager::showEffect("tujian", before == 0 ? "jihuochenggong" : "shengxingchenggong",
                                              *this, form_["card"], {.loop = false, .z = 10});
    }
    content_->removeAllChildren();
    form_.in(content_).add("card", newCardItemView(card_));
    addComparison();
    const bool rises = star_ > 0 && !model.isMaxLevel(card_);
    // The ways to get the item open on the handbook, because this popup closes straight
    // afterwards.
    form_.in(content_).add("link", newCardLink(rises ? "获取图鉴经验" : "获取图鉴"))->onClick([this] {
      ui::showNewGetWayView2(handbook_, {.itemId = card_.cost_item_id});
      onCloseClickedHandler();
    });
    if (model.isMaxLevel(card_)) return;
    if (rises) {
      // The row can't be null here: the card has a star, and setInfoList stores only stars that
      // have a row.
      const int exp = TuJianModel::getExp(), needed = model.getTuJianConfig(card_)->need_exp;
      form_.in(content_)
          .add("need", ui::newValueBar(exp, needed, {.size = {380, 24}}))
          ->setString(fmt::format("{} / {}", exp, needed));
    } else {
      const std::string item = fmt::format("{}×1", GoodsModel(card_.cost_item_id).itemConfig->name);
      form_.in(content_).add("need", newAttributeLabel("需要:", item, ui::goodsColor(card_.color)), centred);
    }
    const auto button = form_.in(content_).add("btn", ui::newRed2Button(rises ? "升 星" : "激 活"));
    button->onClick([this] { improve(); });
    if (model.canImprove(card_)) GameUtil::addRedEffToBtn(*button);
  }

  void addComparison() {
    // Where the table has no row for a star, an empty row stands in and gives zeros, so a card
    // that is not activated can still be compared with star 1.
    const auto attributesAt = [this](int star) {
      const TujianRow* row = gameconfig::tujian2[card_.type_id][star];
      return cardAttributes(row ? *row : TujianRow{});
    };
    // At the top star this equals star_: with star 5 of 5, min(6, 5) is 5. The right column then
    // says that the card is full.
    const int nextStar = std::min(star_ + 1, card_.max_level);
    const auto now = attributesAt(star_), next = attributesAt(nextStar);
    form_.in(content_).add("attrBg", ui::new9Spr("#common/middleBj.png", {410, 150}));
    Vec2 down;
    for (std::size_t i = 0; i < now.size(); ++i) {
      // Hidden only if both sides are zero, so an attribute that the next star brings is still
      // shown. down moves for drawn lines only, which leaves no gaps.
      if (now[i].isZero() && next[i].isZero()) continue;
      addCardText(*content_, now[i].text(), ui::color::grey, form_["now"] + down);
      ui::addChild(content_, ui::newSpr("#tujian/arrow.png"), at(form_["arrow"] + down));
      addCardText(*content_, nextStar == star_ ? "已满级" : next[i].text(), ui::color::green,
                  form_["next"] + down);
      down.y -= 32;
    }
  }

  // The star decides which request fits. An activation without the item ends in a tip and sends
  // nothing.
  void improve() const {
    if (star_ > 0)
      ProtoManager::send(m_tujian_upgrade_tos{card_.type_id});
    else if (TuJianModel::hasCardItem(card_))
      ProtoManager::send(m_tujian_activate_tos{card_.type_id});
    else
      ui::showTip(fmt::format("{}不足", card_.name), {.color = ui::color::red});
  }

  ui::Form form_{*this, "CardDetailView"};
  Node& handbook_;  // outlives this popup
  const TujianBaseRow& card_;
  int star_;
  Ref<> content_, success_;
};

void fillSuitTier(Node& cell, const TujianSuitRow& tier, int collected) {
  // Reaching the number exactly is enough: 3 collected for a need of 3 is green.
  const Color color = collected >= tier.need_num ? ui::color::green : ui::color::grey3;
  ui::addBackground(cell, "#common/bg4.png", 2);
  addCardText(cell, fmt::format("{}阶   套装件数: {}", tier.level, tier.need_num), ui::color::orange4,
              {24, 80});
  addCardText(cell, fmt::format("{}/{}", collected, tier.need_num), color, {320, 80});
  auto attributes = cardAttributes(tier);
  std::ranges::rotate(attributes, attributes.begin() + 1);  // life comes last
  // Counts only the attributes drawn, two to a row: the first two go at height 50 with x 24 and
  // 220, the next two at height 22.
  for (int shown = 0; const CardAttribute& attribute : attributes) {
    if (attribute.isZero()) continue;
    addCardText(cell, attribute.text(), color, {shown % 2 == 0 ? 24.0f : 220.0f, shown < 2 ? 50.0f : 22.0f});
    ++shown;
  }
}

// Lists the card items that activate nothing more, each with what it yields and a button to break
// it down.
class CardListView : public ui::BasePanel {
 public:
  CardListView() : BasePanel({.style = ui::PanelStyle::medium, .size = {560, 520}, .title = "分解"}) {
    // The table is built while goods_ is still empty; update() gives it its cells.
    list_ = form_.add("list", ui::newSimpleTableview(
                                  {.view = {520, 445}, .cell = {520, 100}, .fill = [this](Node& cell, int i) {
                                     fill(cell, *goods_[i - 1]);
                                   }}));
    nothing_ =
        form_.add("nothing", ui::newLabel("当前没有可以分解装备", {.color = ui::color::grey}), centred);
    update();
    keep(TuJianModel::getInstance().changed.listen([this] { update(); }));
  }

 private:
  void update() {
    // goods_ has to be replaced before the flush, because fill reads it by cell index.
    goods_ = TuJianModel::getInstance().getSurplusGoods();
    list_->flushView(goods_.size());
    nothing_->setVisible(goods_.empty());
  }

  void fill(Node& cell, const GoodsModel& goods) {
    // The yield is for the whole stack: 10 apiece and 3 items show 30, printed without decimals.
    const std::string yield = fmt::format("图鉴经验×{:.0f}", goods.itemConfig->reserveField * goods.num);
    ui::addBackground(cell, "#common/bg4.png", 2);
    form_.in(cell).add("item", newGoodsItem(goods.typeid_, goods.num, {.isShowNum = true}));
    form_.in(cell).add("name", newItemLabel(goods.typeid_, goods.itemConfig->name), fromLeft);
    form_.in(cell).add("yield", newAttributeLabel("分解获得:", yield, ui::color::green), fromLeft);
    form_.in(cell).add("advice", ui::newLabel("推荐分解", {.size = 16, .color = ui::color::orange}), centred);
    // The handler copies the id, since the goods behind the reference may be gone from goods_ by
    // the time of the click.
    form_.in(cell).add("btn", ui::newBlueButtonSmall("分 解"))->onClick([id = goods.id] {
      ProtoManager::send(m_tujian_explode_tos{id});
    });
  }

  ui::Form form_{*this, "CardListView"};
  std::vector<GoodsPtr> goods_;
  Ref<ui::TableView> list_;
  Ref<> nothing_;
};

}  // namespace

// The owner is also the node on which the popup later opens the ways to get the item, so it has to
// outlive the popup.
void showCardDetail(Node& owner, const TujianBaseRow& card) {
  showPopup(owner, make<CardDetailView>(owner, card));
}

void showTuJianSuit(Node& owner, int type) {
  const TujianTypeRow* series = gameconfig::tujian_type[type];
  if (!series) return;
  std::vector<const TujianSuitRow*> tiers;
  // Copied into a vector because the table asks for its cells by index.
  for (const auto& [level, tier] : gameconfig::tujian_suit2[type]) tiers.push_back(tier);
  auto popup = make<ui::BasePanel>(ui::PanelOptions{.style = ui::PanelStyle::medium,
                                                    .size = {440, 495},
                                                    .title = fmt::format("{}属性加成", series->suit_name)});
  // The vector is captured by value: the table calls fill after this function has returned.
  const auto fill = [tiers, collected = TuJianModel::getInstance().getFetchCardNum(type)](
                        Node& cell, int index) { fillSuitTier(cell, *tiers[index - 1], collected); };
  ui::addChild(
      *popup,
      ui::newSimpleTableview({.count = tiers.size(), .view = {400, 420}, .cell = {400, 105}, .fill = fill}),
      at(20, 20));
  showPopup(owner, std::move(popup));
}

void showCardList(Node& owner) { showPopup(owner, make<CardListView>()); }
