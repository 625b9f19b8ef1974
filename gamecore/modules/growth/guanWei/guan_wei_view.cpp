/*
 * Shows the present rank beside the next one, the prestige gathered for it, and the button that
 * asks for the rise. showRank() redraws everything that depends on the rank and ends with
 * showPrestige() and showGuide(); a change of prestige alone runs just showPrestige(). A click
 * sends a request, and the window changes when the new level or star arrives. The seals on the
 * same window are a view of their own.
 */
#include "gamecore/modules/growth/guanWei/guan_wei_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/link_view.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/collections/zhanli_panel.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_model.h"
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"
#include "gamecore/modules/growth/guanWei/guanyin_views.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/proto/guanwei.h"
#include "gamecore/stores/role_events.h"

GuanWeiView::GuanWeiView(const OpenClose& how) : BasePanel({.title = "官 位"}), isGuide_(how.isGuide) {
  GrowthWidgets::addHalves(*this, "#guanWei/1.png");
  steps_ = ui::addChild(*this, ui::newNode());
  form_.add("arrow", ui::newSpr("#realm/arrow.png"));
  stars_ = form_.centred("stars", make<UIStar>(UIStar::Options{}));
  current_ = form_.add("current", make<GrowthAttributeColumn>());
  next_ = form_.add("next", make<GrowthAttributeColumn>());
  prestigeTitle_ = form_.left("prestigeTitle", ui::newLabel("当前声望", {.size = 18}));
  prestige_ = form_.add("prestigeBar", ui::newValueBar({.size = {360, 24}}));
  riseBtn_ = form_.add("riseBtn", ui::newRed2Button());
  riseBtn_->onClick([this] { rise(); });
  form_.add("helpBtn", ui::newWenHaoButton(170));
  form_.add("seals", make<GuanyinView>());
  ZhanliPanel::addView(*this, ZhanliPanel::guanWei);

  keep(ExchangeShopModel::getInstance().update_score.listen([this] { showPrestige(); }));
  // Level and star are announced separately, so one rise may redraw twice; showRank() starts from
  // an emptied node and can be repeated.
  listen(EventType::UPDATE_ROLE_GUANWEI_LEVEL, [this] { showRank(); });
  listen(EventType::UPDATE_ROLE_GUANWEI_STAR, [this] { showRank(); });
  showRank();
  ProtoManager::send(m_guanwei_info_tos{});
}

void GuanWeiView::showRank() {
  const LevelStar step = GuanWeiModel::step(), next = GuanWeiModel::nextStep();
  const bool isTop = GuanWeiSteps::isMax(step);
  steps_->removeAllChildren();
  showStep(step, "暂无官位", "current");
  // At the top there is no step to picture, so an empty frame with the full-rank label stands
  // there.
  showStep(isTop ? std::nullopt : std::optional(next), "已满阶", "next");
  stars_->setStar(step.star);
  current_->showCurrent(GuanWeiSteps::getAtrConfig(step));
  // At the top, next equals the present step, so both columns show the same values and the arrows
  // are left out.
  next_->showNext(GuanWeiSteps::getAtrConfig(next), !isTop);
  riseBtn_->setString(step == LevelStar{} ? "激 活" : "升 级");
  showPrestige();
  showGuide();
}

void GuanWeiView::showStep(std::optional<LevelStar> step, const Text& otherwise, std::string_view side) {
  // Level 0 has no row either, so a role without a rank gets the fallback text and a frame without
  // an icon.
  const GuanweiRow* row = step ? GuanWeiSteps::getConfigById(*step) : nullptr;
  const auto frame = form_.in(steps_).add(fmt::format("{}Icon", side), ui::newSpr("#common/goodsBj2.png"));
  if (row) ui::addChildEx(frame, ui::newSpr(fmt::format("icon/goods/{}.png", row->icon)), {0.5f, 0.5f});
  form_.in(steps_).centred(fmt::format("{}Name", side),
                           ui::newLabel(row ? row->name : otherwise, {.color = ui::color::yellow}));
}

void GuanWeiView::showPrestige() {
  const int needed = GuanWeiModel::getNowNeedScore(), owned = GuanWeiModel::prestige();
  prestige_->setValue(owned, needed);
  // With nothing left to reach, the bar shows the bare amount in place of a comparison with 0.
  if (needed == 0) prestige_->setString(owned);
  prestigeTitle_->setColor(GameUtil::enoughColor(owned, needed));
  GameUtil::setRedEffOnBtn(*riseBtn_, GuanWeiModel::canRise());
}

/// The arrow stays on the button until the rank is what the mission, or the guide that opened the window,
/// wants.
void GuanWeiView::showGuide() {
  const PlayerGuideModule& guide = PlayerGuideModule::getInstance();
  const LevelStar step = GuanWeiModel::step();
  const bool missionWantsMore =
      guide.isGuideGuanWei && step.level * 10 + step.star < guide.guideNeedValue.value_or(0);
  // Remembers that the mission pointed here. Once its target is reached the condition turns false,
  // and this is what still sends the arrow on to the close button.
  missionPointed_ = missionPointed_ || missionWantsMore;
  if (missionWantsMore || (isGuide_ && !hasRisen_))
    GrowthWidgets::moveGuideArrow(*riseBtn_, *getCloseBtn());
  else if (missionPointed_ || isGuide_)
    GrowthWidgets::moveGuideArrow(*getCloseBtn(), *riseBtn_);
}

void GuanWeiView::rise() {
  constexpr int prestigeToken = 25115005;
  // Tested first, because canRise() is also false at the top and the role would be told that it
  // lacks prestige.
  if (GuanWeiModel::getNowNeedScore() == 0) return GrowthWidgets::showSuccess("当前已是满级");
  if (GuanWeiModel::canRise()) {
    // Set when the request is sent, so the redraw that follows the new rank already finds it and
    // moves the guide's arrow.
    hasRisen_ = true;
    ProtoManager::send(m_guanwei_level_up_tos{});
    return;
  }
  // Shows where prestige can be had, and hands over a callback that closes this window.
  ui::showNewGetWayView2(*this, {.itemId = prestigeToken, .callBack = [this] { onCloseClickedHandler(); }});
  GrowthWidgets::showFailure("声望不足");
}
