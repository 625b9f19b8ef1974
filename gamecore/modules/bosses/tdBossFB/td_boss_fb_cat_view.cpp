/*
 * Runs the panel of the tower defence: buttons to place two kinds of guards, to inspire them and
 * to start the waves. Placing starts in putDefend and reaches place directly if a token is in the
 * bag, or else by way of offerToken, a purchase and tokenBought. Server events lead to refresh,
 * which sets the start button, the guide and the tip on the inspire button from the model. While
 * guiding_ holds, guards go to the recommended places; it ends when eight stand and the start has
 * been asked for or has happened.
 */
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_cat_view.h"

#include "gamecore/common/guide.h"
#include "gamecore/common/travel_events.h"
#include "gamecore/config/tables/shop2.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_events.h"
#include "gamecore/modules/commerce/shop/shop.h"
#include "gamecore/modules/commerce/shop/shop_events.h"
#include "gamecore/modules/instances/dungeon/fb_count_down_model.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/elements_manager.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/util/strings.h"

namespace {

constexpr int guardTokenShop = 2001, guidedGuards = 8;

Own<engine::AtlasLabel> newGuardDigits(int number) {
  return ui::newLabelAtlas(number, "number/fengmoling.png", {13, 19});
}

}  // namespace

TDBossFBCatView::TDBossFBCatView() : BaseLayer(ui::Touches::swallowed, size) {
  const TdFbRow& config = TDBossFBModel::config();
  inspirer_ = addChild(make<GuardInspirer>());
  addGuardButton({config.itemid1, config.help_npc1, "绑元"}, "#mainui/gongjianshou.png", "lowBtn");
  addGuardButton({config.itemid2, config.help_npc2, "元宝"}, "#mainui/fashi.png", "highBtn");
  inspireBtn_ = form_.centred("inspireBtn", ui::newCustomButton({"#mainui/guwu.png"}));
  ui::addChildEx(inspireBtn_, ui::newSpr("#mainui/guwu1.png"), {0.5f, 0.1f});
  inspireBtn_->onClick([this] { inspirer_->inspire(); });
  startBtn_ = form_.centred("startBtn", ui::newCustomButton({"#mainui/startMonster.png"}));
  startBtn_->onClick([this] { startWaves(); });

  listen(EventType::UPDATE_TD_INFO, [this] { refresh(); });
  listen(EventType::START_SHUA_GUAI_SUCCESS, [this] { refresh(); });
  listen(EventType::TD_PLANT_SUCCESS, [this](const m_td_plant_toc& reply) { guardPlaced(reply.type); });
  listen(EventType::TD_PLANT_INSPIRED, [this](const m_td_plant_upgrade_toc&) {
    after(0.1f, [this] { refresh(); });  // an evolution has ended the inspiring by then
  });
  // A guard placed now would be wasted.
  listen(EventType::RECV_M_COPY_FINISH_TOC, [this] { removeFromParent(); });
  listen(EventType::RECV_BUY_SHOP_SUCCESS_TOC_1, [this](const m_shop_buy_toc& reply) { tokenBought(reply); });
  refresh();
}

void TDBossFBCatView::addGuardButton(GuardKind kind, const char* image, std::string_view key) {
  const auto button = form_.centred(key, ui::newCustomButton({image}));
  button->onClick([this, kind] { putDefend(kind); });
  const GoodsPtr tokens = BagModel::getInstance().getKindOfGoodsModelByTypeid(kind.token);
  const auto count =
      ui::addChildEx(button, newGuardDigits(static_cast<int>(tokens->num)), {1, 1}, {}, anchored(1, 1));
  // Bought and used tokens reach the digits through this signal; refresh does not touch them.
  keep(tokens->changed.listen([count, tokens] { count->setString(plainNumber(tokens->num)); }));
}

// --- Placing ---

std::optional<gameconfig::Tile> TDBossFBCatView::guidedPlace() const {
  // Empty when the guide is over or no recommended place is left; the guard then goes where the
  // player stands.
  return guiding_ ? model_.nextRecommendPos() : std::nullopt;
}

// Null means that a guard may be placed. The player's own cell matters only without a guided
// place, because with one the player walks away from here first.
const char* TDBossFBCatView::whyNoMore() const {
  if (model_.getDefendCount() >= TDBossFBModel::config().max_num) return "守卫数量已达上限";
  const MapCell me = ElementsManager::getMyPlayer().gridPosition();
  const auto standsHere = [me](const p_plant_info& guard) { return MapCell{guard.tx, guard.ty} == me; };
  return !guidedPlace() && std::ranges::any_of(model_.getData().plant_list, standsHere) ? "这里已经有守卫了"
                                                                                        : nullptr;
}

void TDBossFBCatView::putDefend(GuardKind kind) {
  // A new press drops the purchase still awaited from an earlier one, or its late reply would
  // place a second guard.
  buying_.reset();
  if (const char* why = whyNoMore()) return ui::showTip(why);
  BagModel::getInstance().hasBagGoodsNumByTypeid(kind.token) ? place(kind.monster) : offerToken(kind);
}

void TDBossFBCatView::offerToken(GuardKind kind) {
  const Shop2Row* offer = gameconfig::quickbuyshop2[kind.token];
  // A token that the quick shop does not sell ends the attempt without a question.
  if (!offer) return;
  const Markup price = HtmlUtil::font(fmt::format("{}{}", offer->price, kind.money), ui::color::red, 20);
  // buying_ is set only on consent, so a refused offer leaves nothing for tokenBought to act on.
  const auto buy = [this, kind, offer] {
    buying_ = kind;
    ShopController::buyGoodsHandler(guardTokenShop, offer->goodsId, 1);
  };
  ui::createAlertView(*this, {.desc = fillMarkup("是否花费%s购买%s?", price,
                                                 HtmlUtil::font(offer->goodName, ui::color::green, 20)),
                              .btns = {{}, {.work = buy}},
                              .dontShowAgain = "quickBuyDefend",
                              .price = offer->price,
                              .size = {346, 226}});
}

void TDBossFBCatView::tokenBought(const m_shop_buy_toc& purchase) {
  // Purchases made elsewhere raise the same event, hence the check of shop and item. The exchange
  // empties buying_ before placing, so one purchase places one guard.
  if (buying_ && purchase.shop_id == guardTokenShop && purchase.typeid_ == buying_->token)
    place(std::exchange(buying_, std::nullopt)->monster);
}

/// The server puts a guard where the player stands, so the guide walks to its place first.
void TDBossFBCatView::place(int monster) {
  // Captures the monster's number alone, since it may run at the end of a walk, when this view
  // need not exist any more.
  const auto ask = [monster] { ProtoManager::send(m_td_plant_tos{monster}); };
  const auto spot = guidedPlace();
  if (!spot) return ask();
  MyPlayer& me = ElementsManager::getMyPlayer();
  // Already on the way to that place, so a repeated press must not start the walk again.
  if (me.isBoundFor({spot->x, spot->y})) return;
  // Ends an inspiring in progress first, or its requests would go on while the player walks off.
  inspirer_->stop();
  Dispatcher::dispatchEvent(EventType::TO_AUTO_FIGHT, false);  // it would walk elsewhere
  if (me.gridPosition() == MapCell{spot->x, spot->y}) return ask();
  me.runToPoint(spot->x, spot->y, {.considerEnd = true, .callBack = ask});
}

void TDBossFBCatView::guardPlaced(int monster) const {
  const TdFbRow& config = TDBossFBModel::config();
  // With a limit of 10 and 3 guards in the store, the new one is the fourth and 6 are left.
  const int left =
      std::max(0, config.max_num - model_.getDefendCount() - 1);  // the store lacks the new one yet
  ui::showTip(
      fillMarkup("成功召唤%s,本次塔防还可召唤守卫次数%s次",
                 monster == config.help_npc2 ? "高级守卫" : "低级守卫", HtmlUtil::font(left, ui::color::red)),
      {.color = ui::color::green});
}

void TDBossFBCatView::startWaves() {
  ProtoManager::send(m_td_start_tos{});
  // Remembered here so that the guide can end at once, without waiting for the model to report the
  // start; it must be set before updateGuide reads it.
  startAsked_ = true;
  updateGuide();
  FBCountDownModel::removeCountDown();
}

// --- Guiding ---

void TDBossFBCatView::refresh() {
  startBtn_->setGrey(model_.hasStarted());
  // Comes before the check below, because it may clear guiding_, and the tip for inspiring waits
  // for the end of the guide.
  updateGuide();
  const bool wanted =
      !guiding_ && std::ranges::count(model_.getData().plant_list, int{TDBossFBModel::wantsInspiring},
                                      &p_plant_info::can_upgrade) > 0;
  if (!wanted) return ui::removeGuideTip(*inspireBtn_);
  // An existing tip is not added again, and none appears while an inspiring is under way.
  if (!ui::hasGuideTip(*inspireBtn_) && !inspirer_->isBusy())
    ui::newGuideTip(*inspireBtn_, {.touchType = GuideTouch::onTarget, .type = GuideSide::above});
}

void TDBossFBCatView::updateGuide() {
  const int guards = model_.getDefendCount();
  // Both conditions are needed: an early start with five guards keeps the guide going until the
  // eighth is placed.
  if (guards >= guidedGuards && (startAsked_ || model_.hasStarted())) guiding_ = false;
  if (!guiding_) return ui::removeSelf(guide_);
  // refresh runs often; an unchanged count returns here and leaves the moving guide as it is
  // instead of starting it afresh.
  if (std::exchange(guidedCount_, guards) == guards) return;
  // With 3 guards the guide shows the number 4; from 8 on it points at the start button.
  if (guards < guidedGuards)
    showGuide("guardGuide", "#dungeon/placeGuard.png", guards + 1);
  else
    showGuide("startGuide", "#dungeon/shuaGuai.png", 0);
}

// Replaces the guide shown before, so one stands at a time. A number of 0 leaves the digits out.
void TDBossFBCatView::showGuide(std::string_view key, const char* words, int number) {
  ui::removeSelf(guide_);
  guide_ = form_.centred(key, ui::newSpr("#dungeon/guidebj.png"));
  const auto line = ui::addChildEx(guide_, make<ui::AutoCenterPanel>(2), {0.5f, 0.5f});
  line->addNode(ui::newSpr(words));
  if (number > 0) line->addNode(newGuardDigits(number));
  // Bobs up and down by 10 in a cycle of 1.6 seconds, until the guide is removed.
  guide_->runAction(
      action::forever(action::sequence(action::moveBy(0.8f, {0, 10}), action::moveBy(0.8f, {0, -10}))));
}
