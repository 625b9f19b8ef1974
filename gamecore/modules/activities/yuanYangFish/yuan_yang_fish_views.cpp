/*
 * Draws the fishing control and the fisherman's window. The control counts time in its own ticks:
 * it waits for hookTime, then switches to the bite and accepts a pull until the bite time has
 * passed. It decides nothing itself but reports through onPull and onMissed. The window shows
 * config texts and rewards, and its button sends the exchange request.
 */
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_views.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/cross_fishing_etc.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_model.h"
#include "gamecore/proto/cross_fishing_exchange.h"
#include "gamecore/ui/long_text.h"

YuanYangFishView::YuanYangFishView(Options options) : Node({180, 170}), options_(std::move(options)) {
  const ui::Form form(*this, "YuanYangFishView");
  setQuickTouches(true);
  const auto newRing = [](const char* picture) {
    return ui::newProgress(picture, {.kind = engine::ProgressSprite::Kind::clockwise});
  };
  form.centred("btn", ui::newCustomButton({"#yuanyangfish/fishBtn.png"}))->onClick([this] {
    // Presses before the bite are dropped, so an early one costs nothing.
    if (biting_) notify(options_.onPull);
  });
  blink_ = form.centred("btn", ui::newSpr("#yuanyangfish/fishBtn2.png"));
  waitRing_ = form.centred("btn", newRing("#yuanyangfish/progressbar.png"));
  biteRing_ = form.centred("btn", newRing("#yuanyangfish/progressbar2.png"));
  form.centred("status", ui::newSpr("#common/titlebj4.png"));
  status_ = form.centred("status", ui::newLabel("正在等待上钩", {.size = 18}));
  blink_->setVisible(false);
  biteRing_->setVisible(false);

  tick();
  every(0.1f, [this] { tick(); });
}

void YuanYangFishView::tick() {
  // The step is in milliseconds and has to match the 0.1 second timer in the constructor. A ring
  // is full at 15000, so after 3000 it stands at 20 percent.
  constexpr int step = 100, fullCircle = 15000;
  if (!biting_ && elapsed_ >= options_.hookTime) showBite();
  // With a hookTime of 3000 and a bite of 2000, the fish is lost at 5000. The handler may remove
  // this view, so nothing of it is touched after the call.
  if (elapsed_ - YuanYangFishModel::biteMilliseconds() >= options_.hookTime) return notify(options_.onMissed);
  elapsed_ += step;
  // Both rings are moved on, the hidden one too, so the second carries on where the first stopped.
  for (const auto& ring : {waitRing_, biteRing_})
    ring->setPercentage(100.0f * static_cast<float>(elapsed_) / fullCircle);
}

// Must run once only, which biting_ ensures; each further call would add another blinking timer.
void YuanYangFishView::showBite() {
  biting_ = true;
  waitRing_->setVisible(false);
  biteRing_->setVisible(true);
  status_->setString("有鱼上钩了");
  blink_->setVisible(true);
  every(0.2f, [this] { blink_->setVisible(!blink_->isVisible()); });
}

YuanYangFishNpcView::YuanYangFishNpcView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {480, 420}}) {
  const ui::Form form(*this, "YuanYangFishNpcView");
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[300002003];
  const auto* rewards = gameconfig::cross_fishing_etc["rewards"];

  // Without the character's row the title is left unset and the text below stays empty.
  if (npc) setTitleLabel2(npc->name, 24);
  form.corner("inner", ui::new9Spr("#common/panel0_2.png", {440, 284}));
  form.corner("content", ui::newScrollingText(Markup::of(std::string(npc ? npc->content : "")), {404, 116}));
  form.left("rewardsTitle", ActivityUi::newHeading("奖励内容："));
  form.left("rewards", ActivityUi::newItemRow(goodsOfTypes(rewards ? rewards->value : ""), 404));
  form.centred("btn", ui::newBlueButton("一键兑换"))->onClick([] {
    ProtoManager::send(m_cross_fishing_exchange_tos{});
  });
}
