#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_views.h"

#include "gamecore/common/item_looks.h"
#include "gamecore/config/tables/cross_fishing_etc.h"
#include "gamecore/config/tables/npc_base_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/activities/yuanYangFish/yuan_yang_fish_model.h"
#include "gamecore/proto/cross_fishing_exchange.h"
#include "gamecore/ui/long_text.h"

YuanYangFishView::YuanYangFishView(Options options) : Node({180, 170}), options_(std::move(options)) {
  const ActivityUi::Placer place(*this, "YuanYangFishView");
  const auto newRing = [](const char* picture) {
    return ui::newProgress(picture, {.kind = engine::ProgressSprite::Kind::clockwise});
  };
  place(ui::newCustomButton({"#yuanyangfish/fishBtn.png"}), "btn")->onClick([this] {
    if (biting_) notify(options_.onPull);
  });
  blink_ = place(ui::newSpr("#yuanyangfish/fishBtn2.png"), "btn");
  waitRing_ = place(newRing("#yuanyangfish/progressbar.png"), "btn");
  biteRing_ = place(newRing("#yuanyangfish/progressbar2.png"), "btn");
  place(ui::newSpr("#common/titlebj4.png"), "status");
  status_ = place(ui::newLabel("正在等待上钩", {.size = 18}), "status");
  blink_->setVisible(false);
  biteRing_->setVisible(false);

  tick();
  every(0.1f, [this] { tick(); });
}

void YuanYangFishView::tick() {
  constexpr int step = 100, fullCircle = 15000;
  if (!biting_ && elapsed_ >= options_.hookTime) showBite();
  if (elapsed_ - YuanYangFishModel::biteMilliseconds() >= options_.hookTime) return notify(options_.onMissed);
  elapsed_ += step;
  for (const auto& ring : {waitRing_, biteRing_})
    ring->setPercentage(100.0f * static_cast<float>(elapsed_) / fullCircle);
}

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
  const ActivityUi::Placer place(*this, "YuanYangFishNpcView");
  const NpcBaseVoRow* npc = gameconfig::npcBaseVo[300002003];
  const auto* rewards = gameconfig::cross_fishing_etc["rewards"];

  if (npc) setTitleLabel2(npc->name, 24);
  place.corner(ui::new9Spr("#common/panel0_2.png", {440, 284}), "inner");
  place.corner(ui::newScrollingText(Markup::of(std::string(npc ? npc->content : "")), {404, 116}), "content");
  place.left(ActivityUi::newHeading("奖励内容："), "rewardsTitle");
  place.left(ActivityUi::newItemRow(goodsOfTypes(rewards ? rewards->value : ""), 404), "rewards");
  place(ui::newBlueButton("一键兑换"), "btn")->onClick([] {
    ProtoManager::send(m_cross_fishing_exchange_tos{});
  });
}
