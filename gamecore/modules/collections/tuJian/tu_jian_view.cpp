/*
 * Builds the handbook window, in which side tabs choose a series, a horizontal table shows its
 * cards two to a column, and a summary gives power, collected count and experience. The
 * constructor, a tab change and the model's changed signal all refresh through update(), which
 * reloads cards_. The table then reads cards_ through fillColumn(). The functions at the end build
 * the card face and the underlined link.
 */
#include "gamecore/modules/collections/tuJian/tu_jian_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/tujian_type.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/zhanli_panel.h"

using namespace Collections;

namespace {
// A column holds two faces with centres at 0.75 and 0.25 of 470, so 235 apart. With faces 210
// high, 25 remain between them.
constexpr Size cardFace = {150, 210}, cardColumn = {170, 470};
}

TuJianView::TuJianView() : BasePanel({.title = "图 鉴"}) {
  TuJianModel& model = TuJianModel::getInstance();
  std::vector<Text> names;
  // Tabs are made in table order and the selected index later serves as the table key, so the keys
  // must follow that order.
  for (const TujianTypeRow& series : gameconfig::tujian_type) names.emplace_back(series.name);
  form_.add("leftBg", ui::new9Spr("#common/panel0_2.png", {180, 560}));
  form_.add("rightBg", ui::new9Spr("#common/panel0_2.png", {934, 560}));
  series_ = form_.add("series",
                      ui::newTabBar({.labels = std::move(names),
                                     .dir = ui::Dir::VER,
                                     .button = {164, 64},
                                     .off = "#common/menuBtn1.png",
                                     .on = "#common/menuBtn2.png",
                                     .gap = 6,
                                     .redPoint = [&model](int type) { return model.hasNoticeByType(type); }}),
                      anchored(0, 1));
  // Uses columns_, summary_ and explodeLight_, which are assigned further down, so it must not run
  // before the constructor has set them.
  series_->onButtonSelectChanged([this](int) {
    update();
    columns_->scrollToLeft();
  });
  summary_ = addChild(ui::newNode());
  form_.add("detailBtn", ui::newBlueButtonSmall("套装属性"))->onClick([this] {
    showTuJianSuit(*this, series_->getSelectedIndex());
  });
  const auto explodeLink = form_.add("fenJieText", newCardLink("分解多余图鉴"));
  explodeLink->onClick([this] { showCardList(*this); });
  explodeLight_ =
      AnimationManager::showEffect("btn", "btn_long", *explodeLink, ui::pointIn(*explodeLink, {0.5f, 0.5f}));
  columns_ = form_.add(
      "tableView", ui::newSimpleTableview({.dir = ui::Dir::HOR,
                                           .view = {914, cardColumn.height},
                                           .cell = cardColumn,
                                           .fill = [this](Node& column, int i) { fillColumn(column, i); }}));
  ZhanliPanel::addView(*this, ZhanliPanel::tuJian);
  // The first filling comes last because it needs the tab bar, the table, the light and the
  // summary node.
  update();
  keep(model.changed.listen([this] { update(); }));
}

void TuJianView::fillColumn(Node& column, int index) {
  // Columns count from 1: column 3 takes places 4 and 5. With five cards the bound stops it after
  // place 4, leaving the lower half empty.
  for (int place = 2 * index - 2; place < std::min<int>(2 * index, static_cast<int>(cards_.size()));
       ++place) {
    const TujianBaseRow& card = *cards_[place];
    const auto area = ui::addChildEx(column, ui::newCustomButton({}, {}, {.box = cardFace}),
                                     {0.5f, place % 2 == 0 ? 0.75f : 0.25f});
    ui::addChildEx(area, newCardItemView(card), {0.5f, 0.5f});
    // Captures the table row itself, not its slot in cards_, so the handler still means this card
    // after cards_ is replaced.
    area->onClick([this, &card] { showCardDetail(*this, card); });
  }
}

void TuJianView::update() {
  const TuJianModel& model = TuJianModel::getInstance();
  const int type = series_->getSelectedIndex();
  cards_ = model.getSortedCards(type);
  // Rounds up so that an odd last card gets a column: five cards make three columns, none make
  // none. cards_ has to be replaced before this, since the filling reads it.
  columns_->flushView((cards_.size() + 1) / 2);
  series_->updateRedPoints();
  explodeLight_->setVisible(model.hasFenJieRedPoint());

  // The summary is rebuilt whole on each refresh; without clearing it, new labels would pile up on
  // the old ones.
  summary_->removeAllChildren();
  form_.in(summary_).add("powerBg", make<RolePowerPlate>(model.getTotalPower()));
  if (const TujianTypeRow* series = gameconfig::tujian_type[type])
    form_.in(summary_).add("suitTitle", ui::newSpr(fmt::format("#tujian/{}.png", series->suit_name_png)));
  form_.in(summary_).add(
      "collected",
      ui::newLabel(fmt::format("(已集齐 {}/{})", model.getFetchCardNum(type), cards_.size()), {.size = 18}),
      fromLeft);
  form_.in(summary_).add("cardIcon", ui::newSpr("#tujian/card_icon.png"));
  form_.in(summary_).add("exp", newAttributeLabel("图鉴经验: ", TuJianModel::getExp()), centred);
}

// Reads the model once while building, so a face does not follow later changes; update() makes the
// table build new ones. Zero stars stands for a card not yet activated, which is greyed and gets a
// badge.
Own<Node> newCardItemView(const TujianBaseRow& card) {
  const TuJianModel& model = TuJianModel::getInstance();
  const int stars = model.getStar(card);
  const TujianRow* row = model.getTuJianConfig(card);
  auto face = ui::newNode(cardFace);
  face->setAnchorPoint({0.5f, 0.5f});
  const ui::Form form(*face, "CardItemView");
  form.add("art", ui::newSpr(fmt::format("#tujian/{}.png", card.type_id)))->setGreyed(stars == 0);
  form.add("plate", ui::newLayer({cardFace.width - 8, 54}, {0, 0, 0, 170}));
  form.add("art", ui::newSpr(fmt::format("#tujian/card_frame_{}.png", card.color)));
  form.add("name", ui::newLabel(card.name, {.size = 16, .color = ui::goodsColor(card.color)}), centred);
  // A card without a config row for its present state shows power 0.
  form.add("power", ui::newLabelAtlas(row ? row->combat_power : 0, "number/tujian.png", {16, 24}), centred);
  // Stars run to the right from the form's "star" position in steps of 13.5, so the third stands
  // 27 from the first.
  for (int i = 0; i < stars; ++i)
    ui::addChild(*face, ui::newSpr("#tujian/star.png"),
                 at(form["star"] + Vec2{13.5f * static_cast<float>(i), 0}));
  if (model.isMaxLevel(card)) form.add("max", ui::newSpr("#tujian/max_icon.png"));
  if (stars == 0)
    form.add("badge", ui::newSpr(model.canImprove(card) ? "#common/kejihuo.png" : "#common/weijihuo.png"));
  // Not tied to zero stars: a card that already has some also glows when it can improve.
  if (model.canImprove(card)) AnimationManager::showEffect("tujian", "kejihuo", *face, form["art"]);
  return face;
}

Own<ui::Button> newCardLink(const Text& words) {
  // The button has no pictures, so this box, not the text, sets its size.
  auto link = ui::newCustomButton({}, {}, {.box = {140, 44}});
  ui::addChildEx(*link, ui::newHtmlLabel(markup("<u>{}</u>", words), {.size = 18, .color = ui::color::green}),
                 {0.5f, 0.5f}, {}, centred);
  return link;
}
