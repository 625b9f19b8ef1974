/*
 * Builds the two halves of the rebirth window once and afterwards only refills them from the
 * stores. Clicks send requests or dispatch events and change no store here; the replies and
 * attribute changes reach the stores, whose signals call the show methods. A confirmed rise also
 * puts a veil with the effect over the screen. At the last grade the ways to more cultivation are
 * refused on click and their buttons lose their highlight.
 */
#include "gamecore/modules/growth/realm/realm_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/link_view.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/shop/shop_model.h"
#include "gamecore/modules/growth/level_exchange_row.h"
#include "gamecore/modules/growth/realm/realm.h"
#include "gamecore/proto/grade.h"
#include "gamecore/stores/bag_model.h"

namespace {

/// Darkens the screen around the effect of a rebirth, until that is over or the screen is touched.
class RebirthVeil : public ui::BaseLayer {
 public:
  // The dark layer fades from opacity 100 to 200 of 255 in 0.6 seconds while the effect plays
  // once. Touches are swallowed, so none reaches the window below.
  explicit RebirthVeil(Size screen) : BaseLayer(ui::Touches::swallowed, screen) {
    const auto dark = ui::addChild(*this, ui::newLayer(screen, {0, 0, 0, 255}));
    dark->setOpacity(100);
    dark->runAction(engine::action::fadeTo(0.6f, 200));
    // The end of the effect is reported from within the effect's own callback. after(0) puts the
    // removal off until that call has returned, so the veil is not destroyed in the midst of it.
    AnimationManager::showEffect(
        "zhuansheng", "zhuansheng", *this, ui::pointIn(*this, {0.5f, 0.5f}),
        {.loop = false, .timeoutCallBack = [this] { after(0, [this] { removeFromParent(); }); }});
  }

  void onTouchEnded(const Touch&) override { removeFromParent(); }
};

/// Cultivation serves nothing after the last grade, so none is sold to or used up for the player then.
bool canUseCultivation() {
  if (!RealmGrades::isLastGrade(myRole.grade)) return true;
  GrowthWidgets::showFailure("已满级");
  return false;
}

// Uses the first stack that still holds something and returns at once, so one click dispatches one
// request. The tip appears when no such stack is left, for instance when the bag changed after the
// button was drawn.
void usePotion(int typeId) {
  if (!canUseCultivation()) return;
  for (const GoodsPtr& goods : BagModel::getInstance().getBagGoodsByTypeid(typeId))
    if (goods->num > 0) return Dispatcher::dispatchEvent(EventType::REQUEST_USE_GOODS, GoodsPtr(goods));
  ui::showTip("背包中没有该物品");
}

}  // namespace

// The order matters: the add methods create the nodes that the show methods write to, so they run
// before any listener or show call.
RealmView::RealmView() : BasePanel({.title = "转 生"}) {
  GrowthWidgets::addHalves(*this, "#realm/bg.png");
  addGradeSide();
  addExchangeSide();
  RolePanel::addView(*this, RolePanel::realm);
  followStores();
  showGrade();
  showExchange();
  showPotions();
  // What is shown so far comes from the stores as they stand. The reply sets the count, and
  // conversionsChanged then redraws the exchange side.
  ProtoManager::send(m_grade_info_tos{});
  if (!ShopModel::getInstance().hasShopData(ShopModel::quickBuyShop))
    ShopController::requestShopItems(ShopModel::quickBuyShop);
}

void RealmView::addGradeSide() {
  form_.add("halo", ui::newSpr("#realm/halo.png"));
  form_.add("gradeTitle", ui::newSpr("#realm/leveltips.png"));
  // Anchored at its right edge, so a second digit extends the number to the left.
  grade_ = form_.add("grade", GrowthWidgets::newLevelDigits(0), anchored(1, 0.5f));
  grade_->setScale(1.6f);
  form_.add("gradeWord", ui::newSpr("#realm/25.png"));
  current_ = form_.add("current", make<GrowthAttributeColumn>());
  next_ = form_.add("next", make<GrowthAttributeColumn>());
  form_.add("arrow", ui::newSpr("#realm/arrow.png"));
  cultivation_ = form_.add("cultivation", GrowthWidgets::newCaptioned("消耗修为："));
  rebirthBtn_ = form_.add("rebirthBtn", ui::newRed2Button("转 生"));
  // Nothing changes on the click itself; the window moves on with the reply and the attribute
  // changes.
  rebirthBtn_->onClick([] { ProtoManager::send(m_grade_upgrade_tos{}); });
  form_.add("helpBtn", ui::newWenHaoButton(210));
}

void RealmView::addExchangeSide() {
  form_.centred("exchangeTitle", ui::newBiaoTiFrame("经验兑换修为", 520));
  form_.add("levels", make<LevelExchangeRow>());
  gain_ = form_.add("gain", GrowthWidgets::newCaptioned("本次兑换可获得修为:"));
  exchangesLeft_ =
      form_.add("exchangesLeft", GrowthWidgets::newCaptioned("今日剩余兑换次数:", ui::color::green));
  exchangeBtn_ = form_.add("exchangeBtn", ui::newBlueButton("兑换修为"));
  exchangeBtn_->onClick([this] { exchange(); });
  form_.centred("buyTitle", ui::newBiaoTiFrame("快捷购买", 520));
  potions_ = form_.add("potions", ui::newNode());
}

// Each listener redraws only the parts that depend on its value. The potion rows have the most
// sources: shop data, bag, gold and grade.
void RealmView::followStores() {
  keep(RealmModel::getInstance().conversionsChanged.listen([this] { showExchange(); }));
  keep(RealmModel::getInstance().reborn.listen([this] { playRebirth(); }));
  keep(ShopModel::getInstance().updateShopData.listen([this] { showPotions(); }));
  for (const RealmModel::Potion potion : RealmModel::potions)
    keep(BagModel::getInstance().getKindOfGoodsModelByTypeid(potion.typeId)->changed.listen([this] {
      showPotions();
    }));
  listen(EventType::ROLE_GOLD_CHANGED, [this] { showPotions(); });
  // A new grade touches everything: attributes and cost, and, when it is the last one, also the
  // highlights of the exchange and potion buttons.
  listen(EventType::ROLE_GRADE_CHANGED, [this] {
    showGrade();
    showExchange();
    showPotions();
  });
  listen(EventType::ROLE_LEVEL_CHANGED, [this] { showExchange(); });
  listen(EventType::ROLE_NEXT_LEVEL_CULTIVATION_CHANGE, [this] { showCultivation(); });
}

// Grade 0 shows a label instead of attributes. The last-grade test comes before grade + 1 is
// looked up, as no such row exists then. The cost depends on the grade too, hence the closing
// call.
void RealmView::showGrade() {
  const int grade = myRole.grade;
  grade_->setString(std::to_string(grade));
  if (grade == 0)
    current_->showInstead(ui::newLabel("未转生", {.color = ui::color::grey}));
  else
    current_->showCurrent(RealmGrades::getAtrConfig(grade));
  if (RealmGrades::isLastGrade(grade))
    next_->showInstead(ui::newLabel("已满级", {.color = ui::color::green}));
  else
    next_->showNext(RealmGrades::getAtrConfig(grade + 1));
  showCultivation();
}

void RealmView::showCultivation() {
  const int needed = RealmModel::getNeedExp(myRole.grade);
  cultivation_->setString(fmt::format("{}/{}", myRole.cur_cultivation, needed));
  cultivation_->setPartColor(GameUtil::enoughColor(myRole.cur_cultivation, needed), 2);
  // Asks canLevelUp instead of comparing again, because the needed amount is 0 after the last
  // grade and would always count as reached.
  GameUtil::setRedEffOnBtn(*rebirthBtn_, RealmModel::canLevelUp());
}

// Shows what giving up the present level would yield, or 0 when the table has no row for it. The
// button's light considers only the count and the grade; the level limit is checked in exchange().
void RealmView::showExchange() {
  const LevelVoRow* level = gameconfig::levelVO[myRole.level];
  const int left = RealmModel::getInstance().getRealmConversionTime();
  gain_->setString(level ? level->exchange_grade_xiuwei : 0);
  exchangesLeft_->setString(left);
  GameUtil::setLightEffOnBtn(*exchangeBtn_, left > 0 && !RealmGrades::isLastGrade(myRole.grade));
}

// Rows are rebuilt from nothing, because a potion's row has different parts depending on whether
// the player owns one. Each row is 100 high and the step is 102, so the first stands at 0 and the
// second at -102, with a gap of 2.
void RealmView::showPotions() {
  potions_->removeAllChildren();
  float y = 0;
  for (const RealmModel::Potion potion : RealmModel::potions) {
    fillPotion(*ui::addChild(potions_, ui::newNode({524, 100}), at(0, y)), potion);
    y -= 102;
  }
}

// A row has two forms: an owned potion can be used, otherwise it can be bought. Without a shop
// offer the row stays blank.
void RealmView::fillPotion(Node& row, RealmModel::Potion potion) {
  const Shop2Row* offer = gameconfig::shop2[potion.goodsId];
  if (!offer) return;
  ui::addBackground(row, "#common/itemBG.png");
  form_.in(row).centred("potionIcon", newGoodsItem(potion.typeId, 0, {.clickEnable = true}));
  form_.in(row).left("potionName", GrowthWidgets::newItemName(potion.typeId));

  // Owning at least one ends the row here, so the price and the buy button appear only once the
  // stock is used up.
  if (const double owned = BagModel::getInstance().getBagGoodsNumByTypeid(potion.typeId); owned > 0) {
    form_.in(row).left("potionOwned", ui::newLabel(fmt::format("拥有：{}个", owned), {.size = 18}));
    const auto use = form_.in(row).add("potionUseBtn", ui::newBlueButtonSmall("使 用"));
    use->redPoint().show(!RealmGrades::isLastGrade(myRole.grade));
    use->onClick([potion] { usePotion(potion.typeId); });
    use->setQuickTouches(true);
    return;
  }
  using Part = ui::MultiLabel::Part;
  const int left = ShopModel::getInstance().getShopDataByTypeid(offer->goodsId);
  form_.in(row).add("potionCurrency", ui::newSpr(GameUtil::getPriceImage(offer->currency)));
  form_.in(row).left("potionPrice", ui::newLabel(offer->price, {.size = 18, .color = ui::color::orange4}));
  form_.in(row).centred("potionLimit",
                        ui::newMultiLabel({.size = 16}, Part{"今日可购"},
                                          Part{left, GameUtil::enoughColor(left, 1)}, Part{"个"}));
  const auto buy = form_.in(row).add("potionBuyBtn", ui::newBlueButton("购买并使用"));
  // Lit only if all three hold: purchases left today, enough gold and a grade still to reach. Gold
  // equal to the price is enough.
  GameUtil::setLightEffOnBtn(
      *buy, left > 0 && myRole.gold >= offer->price && !RealmGrades::isLastGrade(myRole.grade));
  // The handler keeps a pointer to the table row, so that row must outlive the button. The
  // last-grade check runs first, so no price is offered for cultivation that would serve nothing;
  // the purchase of one piece is sent from the tip's callback.
  buy->onClick([this, offer] {
    if (!canUseCultivation()) return;
    ui::createGoldTip(*this, offer->price,
                      [offer] { ShopController::buyGoodsHandler(offer->shopId, offer->goodsId, 1); });
  });
}

// A veil still on screen is removed first, so two rises in quick succession don't stack. The new
// one sits on the top layer, outside this window, and therefore has to be tied to the window's
// closing explicitly.
void RealmView::playRebirth() {
  ui::removeSelf(veil_);
  veil_ = ui::addChild(LayerManager::topLayer, make<RebirthVeil>(LayerManager::topLayer->getContentSize()));
  ui::closeWith(*this, veil_);
}

// Checks run from the final obstacle to the passing ones: last grade, no exchanges left today,
// level too low. Only after all three is the player asked, and the request goes out from that
// question's callback.
void RealmView::exchange() {
  constexpr int experienceItem = 22800100;
  if (!canUseCultivation()) return;
  if (RealmModel::getInstance().getRealmConversionTime() == 0)
    return GrowthWidgets::showFailure("今日兑换次数为0，请明天再来");
  // A level equal to openLevel is refused too: 80 fails and 81 is the first that passes. The
  // player is then shown ways to get the experience item, and that view's callback closes this
  // window.
  if (myRole.level <= RealmModel::openLevel) {
    ui::showNewGetWayView2(*this,
                           {.itemId = experienceItem, .callBack = [this] { onCloseClickedHandler(); }});
    return GrowthWidgets::showFailure("81级可兑换");
  }
  const LevelVoRow* level = gameconfig::levelVO[myRole.level];
  askToGiveLevelAway(*this, fmt::format("{}修为", level ? level->exchange_grade_xiuwei : 0),
                     [] { ProtoManager::send(m_grade_convert_tos{}); });
}
