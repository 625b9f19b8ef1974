/*
 * Draws the soul window and sends its two requests, refining and exchanging. A click does not
 * touch the soul level: the server's answer goes into LianHunModel, whose signals make the window
 * redraw. The soul hangs on soul_ and the changing right side on page_, and both are emptied and
 * rebuilt, while the bar and the lower buttons are made once and only updated. exchanging_ decides
 * which of the two pages is built.
 */
#include "gamecore/modules/growth/lianHun/lian_hun_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/money.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/characters/role/role_panel.h"
#include "gamecore/modules/growth/level_exchange_row.h"
#include "gamecore/modules/growth/lianHun/lian_hun_events.h"
#include "gamecore/modules/growth/lianHun/lian_hun_model.h"
#include "gamecore/proto/soul.h"

namespace {

const SoulVoRow& currentSoul() {
  // at() insists on a row, unlike the pointer lookup in nextRow(), so the level must be in the
  // table.
  return gameconfig::soulVO.at(LianHunModel::getInstance().getCurrentLevel());
}

void refineSoul() {
  const LianHunModel& model = LianHunModel::getInstance();
  // The top level is tested first because hasNotice() is false there too, and the player would be
  // told that soul power is short.
  if (!model.nextRow()) return ui::showTip("已满级");
  if (!model.hasNotice()) return ui::showTip(" 魂力不足");
  ProtoManager::send(m_soul_level_up_tos{});
}

void exchangeForSoulPower(Node& window) {
  const int lowest = LianHunModel::exchangeLevel();
  // The limit itself is enough: with the fallback of 111, level 110 is turned away and level 111
  // goes on.
  if (myRole.level < lowest) return GrowthWidgets::showFailure(fmt::format("角色不足{}级，无法兑换", lowest));
  const LevelVoRow* level = gameconfig::levelVO[myRole.level];
  // The request is handed over as a callback and not sent here. Without a row for the character's
  // level the question names 0 soul power.
  askToGiveLevelAway(window, fmt::format("{}魂力", level ? level->exchange_soul : 0),
                     [] { ProtoManager::send(m_soul_exchange_tos{}); });
}

}  // namespace

LianHunView::LianHunView() : BasePanel({.title = "炼 魂"}) {
  GrowthWidgets::addHalves(*this, "#lianHun/bj.png");
  soul_ = ui::addChild(*this, ui::newNode());
  page_ = ui::addChild(*this, ui::newNode());
  form_.centred("powerTitle", ui::newBiaoTiFrame("修炼魂力", 520));
  power_ = form_.add("powerBar", ui::newValueBar({.size = {440, 24}}));
  refineBtn_ = form_.add("refineBtn", ui::newRed2Button("修 炼"));
  modeBtn_ = form_.add("modeBtn", ui::newBlueButton());
  form_.add("helpBtn", ui::newWenHaoButton())->onClick([] { ui::showRuleDesc(187); });
  RolePanel::addView(*this, RolePanel::guangyi, &EventType::OPEN_CLOSE_LIAN_HUN_VIEW);

  refineBtn_->onClick(refineSoul);
  modeBtn_->onClick([this] {
    exchanging_ = !exchanging_;
    showMode();
  });
  const LianHunModel& model = LianHunModel::getInstance();
  // A plain level report redraws at once, an upgrade goes through the effect first, and a notice
  // touches only the bar and the refine button.
  keep(model.lian_hun_info.listen([this] { refresh(); }));
  keep(model.lian_hun_upgrade.listen([this] { playRefining(); }));
  keep(model.notice.listen([this] { showSoulPower(); }));
  // The exchange page shows a price coloured by the silver at hand and a gain that depends on the
  // character's level, so it is rebuilt when one of these changes. The attribute page uses neither
  // and is left alone.
  const auto followExchange = [this] {
    if (exchanging_) showMode();
  };
  listen(EventType::ROLE_LEVEL_CHANGED, followExchange);
  listen(EventType::ROLE_SILVER_CHANGED, followExchange);
  listen(EventType::ROLE_BSILVER_CHANGED, followExchange);
  // Comes last because it draws on the nodes and buttons made above.
  refresh();
}

void LianHunView::refresh() {
  showSoul(currentSoul());
  showMode();
  showSoulPower();
}

void LianHunView::showSoul(const SoulVoRow& row) {
  soul_->removeAllChildren();
  for (int layer = 1; layer <= LianHunModel::layers; ++layer) addLayer(row, layer);
  // At level 0 the cells are drawn, but there is no soul to picture, so the effects and both
  // images are left out.
  if (row.level == 0) return;
  for (const char* effect : {"lianhun_dakong", "lianhun_dakong2"})
    AnimationManager::showEffect(effect, effect, *soul_, form_["soul"]);
  // The picture names are built from the row: type 2 at layer 3 gives hun2.png and layer3.png.
  form_.in(soul_).add("soul", ui::newSpr(fmt::format("#lianHun/hun{}.png", row.type)));
  form_.in(soul_).add("layerImage", ui::newSpr(fmt::format("#lianHun/layer{}.png", row.layer)));
}

void LianHunView::addLayer(const SoulVoRow& row, int layer) {
  const auto cell =
      form_.in(soul_).add(fmt::format("layer{}", layer), ui::newCustomButton({"#lianHun/gridbj.png"}));
  // With the row at layer 3, cells 1 to 3 are open and cells 4 to 6 get a lock and no click
  // handler.
  if (layer > row.layer) {
    ui::addChildEx(cell, ui::newSpr("#lianHun/lock.png"), {0.5f, 0.5f});
    return;
  }
  AnimationManager::showEffect("lianhun_xiaokong", "lianhun_xiaokong", *cell,
                               ui::pointIn(*cell, {0.5f, 0.5f}));
  // Type and layer are copied into the handler because row is only a reference and the click comes
  // after this call has ended.
  cell->onClick([this, type = row.type, layer] { showLayerTip(type, layer); });
}

void LianHunView::showLayerTip(int type, int layer) {
  // Counts up from the first layer, so the layers of a soul must have consecutive levels: if a
  // soul starts at level 7, its layer 3 is level 9.
  const SoulVoRow* row = gameconfig::soulVO[LianHunModel::getStartLevel(type) + layer - 1];
  if (!row) return;
  const auto tip = ui::createBlockView(*this, {220, 270});
  const ui::LabelOptions heading{.size = 18, .color = ui::color::orange};
  ui::addChild(tip, ui::newLabel(fmt::format("{}{}层", row->name, GameUtil::numToChinese(layer)), heading),
               at(110, 238).anchor(0.5f, 0.5f));
  ui::addChild(tip, ui::newLabel("增加属性", heading), at(26, 204).anchor(0, 0.5f));
  ui::addChild(tip, make<GrowthAttributeColumn>(28), at(26, 174))
      ->showCurrent(LianHunModel::getAtrConfig(*row));
}

void LianHunView::showMode() {
  // Both pages build onto the same node, so the old one has to go first or the two would overlap.
  page_->removeAllChildren();
  form_.in(page_).centred("title", ui::newBiaoTiFrame(exchanging_ ? "兑换魂力" : "炼魂属性", 520));
  // The button names the page it leads to, not the one shown, and it glows only while the
  // attributes are open.
  modeBtn_->setString(exchanging_ ? "返回修炼" : "获得魂力");
  GameUtil::setLightEffOnBtn(*modeBtn_, !exchanging_);
  exchanging_ ? showExchange() : showAttributes();
}

void LianHunView::showAttributes() {
  form_.in(page_)
      .add("current", make<GrowthAttributeColumn>(42))
      ->showCurrent(LianHunModel::getAtrConfig(currentSoul()));
  // The second column is made in either case; at the top it carries a label instead of values.
  const auto next = form_.in(page_).add("next", make<GrowthAttributeColumn>(42));
  if (const SoulVoRow* row = LianHunModel::getInstance().nextRow())
    next->showNext(LianHunModel::getAtrConfig(*row));
  else
    next->showInstead(ui::newLabel("已满级", {.color = ui::color::green}));
}

void LianHunView::showExchange() {
  const LevelVoRow* level = gameconfig::levelVO[myRole.level];
  const SoulVoRow* next = LianHunModel::getInstance().nextRow();
  // The silver price belongs to the next soul level, while the gain comes from the character's
  // level. At the top the price is 0.
  const int price = next ? next->need_silver : 0;
  // Free and bound silver count together, and the exact sum is enough: 300 and 200 against a price
  // of 500 still show orange.
  const Color priceColor = myRole.silver + myRole.silver_bind >= price ? ui::color::orange : ui::color::red;
  form_.in(page_).add("levels", make<LevelExchangeRow>());
  form_.in(page_)
      .add("gain", GrowthWidgets::newCaptioned("本次兑换的魂力经验为:"))
      ->setString(level ? level->exchange_soul : 0);
  form_.in(page_).add("costTitle", ui::newLabel("消耗：", {.size = 18, .color = ui::color::grey}),
                      anchored(1, 0.5f));
  form_.in(page_).add("cost", ui::newMoneyLabel(Money::bsilver, price, {.size = 18, .color = priceColor}));
  form_.in(page_).add("exchangeBtn", ui::newYellowButton("兑换"))->onClick([this] {
    exchangeForSoulPower(*this);
  });
}

void LianHunView::showSoulPower() {
  const LianHunModel& model = LianHunModel::getInstance();
  // At the top there is no next cost, so the maximum is 0 and the text is replaced by the bare
  // amount of soul power.
  power_->setValue(LianHunModel::soulPower(), model.nextRow() ? model.nextRow()->need_shenli : 0);
  if (!model.nextRow()) power_->setString(LianHunModel::soulPower());
  // Grey and the red mark are opposites drawn from one condition, the same one refineSoul() tests.
  refineBtn_->setGreyEffect(!model.hasNotice());
  GameUtil::setRedEffOnBtn(*refineBtn_, model.hasNotice());
}

/// The new level shows once the effect is over.
void LianHunView::playRefining() {
  // An effect still running is taken away first, so upgrades in quick succession do not pile up.
  // The bar does not wait for the effect: the model emits notice right after the upgrade signal,
  // and showSoulPower() then shows the cost after the new level.
  ui::removeSelf(refining_);
  refining_ = AnimationManager::showEffect("lianhun_xiulian", "lianhun_xiulian", *this, form_["soul"],
                                           {.loop = false, .timeoutCallBack = [this] { refresh(); }});
}
