#include "gamecore/modules/collections/tuJian/tu_jian_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/tujian_type.h"
#include "gamecore/modules/characters/role/role_attr_node.h"
#include "gamecore/modules/collections/collection_widgets.h"
#include "gamecore/modules/collections/zhanli_panel.h"

using namespace Collections;

namespace {
constexpr Size cardFace = {150, 210}, cardColumn = {170, 470};
}

TuJianView::TuJianView() : BasePanel({.title = "图 鉴"}) {
  TuJianModel& model = TuJianModel::getInstance();
  std::vector<Text> names;
  for (const TujianTypeRow& series : gameconfig::tujian_type) names.emplace_back(series.name);
  ui::addChildAuto(layout_, *this, ui::new9Spr("#common/panel0_2.png", {180, 560}), "leftBg");
  ui::addChildAuto(layout_, *this, ui::new9Spr("#common/panel0_2.png", {934, 560}), "rightBg");
  series_ = ui::addChildAuto(
      layout_, *this,
      ui::newTabBar({.labels = std::move(names),
                     .dir = ui::Dir::VER,
                     .button = {164, 64},
                     .off = "#common/menuBtn1.png",
                     .on = "#common/menuBtn2.png",
                     .gap = 6,
                     .redPoint = [&model](int type) { return model.hasNoticeByType(type); }}),
      "series", anchored(0, 1));
  series_->onButtonSelectChanged([this](int) {
    update();
    columns_->scrollToLeft();
  });
  summary_ = addChild(ui::newNode());
  ui::addChildAuto(layout_, *this, ui::newBlueButtonSmall("套装属性"), "detailBtn")->onClick([this] {
    showTuJianSuit(*this, series_->getSelectedIndex());
  });
  const auto explodeLink = ui::addChildAuto(layout_, *this, newCardLink("分解多余图鉴"), "fenJieText");
  explodeLink->onClick([this] { showCardList(*this); });
  explodeLight_ =
      AnimationManager::showEffect("btn", "btn_long", *explodeLink, ui::pointIn(*explodeLink, {0.5f, 0.5f}));
  columns_ = ui::addChildAuto(
      layout_, *this,
      ui::newSimpleTableview({.dir = ui::Dir::HOR,
                              .view = {914, cardColumn.height},
                              .cell = cardColumn,
                              .fill = [this](Node& column, int i) { fillColumn(column, i); }}),
      "tableView");
  ZhanliPanel::addView(*this, ZhanliPanel::tuJian);
  update();
  keep(model.changed.listen([this] { update(); }));
}

void TuJianView::fillColumn(Node& column, int index) {
  for (int place = 2 * index - 2; place < std::min<int>(2 * index, static_cast<int>(cards_.size()));
       ++place) {
    const TujianBaseRow& card = *cards_[place];
    const auto area = ui::addChildEx(column, ui::newCustomButton({}, {}, {.box = cardFace}),
                                     {0.5f, place % 2 == 0 ? 0.75f : 0.25f});
    ui::addChildEx(area, newCardItemView(card), {0.5f, 0.5f});
    area->onClick([this, &card] { showCardDetail(*this, card); });
  }
}

void TuJianView::update() {
  const TuJianModel& model = TuJianModel::getInstance();
  const int type = series_->getSelectedIndex();
  cards_ = model.getSortedCards(type);
  columns_->flushView((cards_.size() + 1) / 2);
  series_->updateRedPoints();
  explodeLight_->setVisible(model.hasFenJieRedPoint());

  summary_->removeAllChildren();
  ui::addChildAuto(layout_, summary_, make<RolePowerPlate>(model.getTotalPower()), "powerBg");
  if (const TujianTypeRow* series = gameconfig::tujian_type[type])
    ui::addChildAuto(layout_, summary_, ui::newSpr(fmt::format("#tujian/{}.png", series->suit_name_png)),
                     "suitTitle");
  ui::addChildAuto(
      layout_, summary_,
      ui::newLabel(fmt::format("(已集齐 {}/{})", model.getFetchCardNum(type), cards_.size()), {.size = 18}),
      "collected", fromLeft);
  ui::addChildAuto(layout_, summary_, ui::newSpr("#tujian/card_icon.png"), "cardIcon");
  ui::addChildAuto(layout_, summary_, newAttributeLabel("图鉴经验: ", TuJianModel::getExp()), "exp", centred);
}

Own<Node> newCardItemView(const TujianBaseRow& card) {
  const Layout layout("CardItemView");
  const TuJianModel& model = TuJianModel::getInstance();
  const int stars = model.getStar(card);
  const TujianRow* row = model.getTuJianConfig(card);
  auto face = ui::newNode(cardFace);
  face->setAnchorPoint({0.5f, 0.5f});
  ui::addChildAuto(layout, *face, ui::newSpr(fmt::format("#tujian/{}.png", card.type_id)), "art")
      ->setGreyed(stars == 0);
  ui::addChildAuto(layout, *face, ui::newLayer({cardFace.width - 8, 54}, {0, 0, 0, 170}), "plate");
  ui::addChildAuto(layout, *face, ui::newSpr(fmt::format("#tujian/card_frame_{}.png", card.color)), "art");
  ui::addChildAuto(layout, *face, ui::newLabel(card.name, {.size = 16, .color = ui::goodsColor(card.color)}),
                   "name", centred);
  ui::addChildAuto(layout, *face,
                   ui::newLabelAtlas(row ? row->combat_power : 0, "number/tujian.png", {16, 24}), "power",
                   centred);
  for (int i = 0; i < stars; ++i)
    ui::addChild(*face, ui::newSpr("#tujian/star.png"),
                 at(layout["star"] + Vec2{13.5f * static_cast<float>(i), 0}));
  if (model.isMaxLevel(card)) ui::addChildAuto(layout, *face, ui::newSpr("#tujian/max_icon.png"), "max");
  if (stars == 0)
    ui::addChildAuto(layout, *face,
                     ui::newSpr(model.canImprove(card) ? "#common/kejihuo.png" : "#common/weijihuo.png"),
                     "badge");
  if (model.canImprove(card)) AnimationManager::showEffect("tujian", "kejihuo", *face, layout["art"]);
  return face;
}

Own<ui::Button> newCardLink(const Text& words) {
  auto link = ui::newCustomButton({}, {}, {.box = {140, 44}});
  ui::addChildEx(*link, ui::newHtmlLabel(markup("<u>{}</u>", words), {.size = 18, .color = ui::color::green}),
                 {0.5f, 0.5f}, {}, centred);
  return link;
}
