#include "gamecore/modules/activities/activityPlay/box_tip_view.h"

#include "gamecore/common/game_names.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/screen.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/ui.h"

BoxTipView::BoxTipView(const std::vector<gameconfig::Reward>& rewards)
    : BaseLayer(ui::Touches::swallowed, {128 * static_cast<float>(rewards.size()) + 20, 150}) {
  constexpr float step = 120;
  ui::addBackground(*this, "#common/msgBG.png");
  float x = (getContentSize().width - step * (static_cast<float>(rewards.size()) - 1)) / 2;
  for (const gameconfig::Reward& reward : rewards) {
    ui::addChild(*this,
                 newGoodsItem(reward.item, static_cast<double>(std::max<std::int64_t>(1, reward.num)),
                              {.isShowNum = true, .bgImgPath = "#common/goodsBj2.png"}),
                 at(x, 92));
    if (const ItemVoRow* item = gameconfig::itemVO[reward.item]) {
      const Color color = ui::goodsColor(GameUtil::getIndexByItemColor(item->color));
      const auto name =
          ui::addChild(*this, ui::newLabel(item->name, {.size = 18, .color = color}), at(x, 30));
      name->setScale(std::min(1.0f, (step - 4) / name->getContentSize().width));
    }
    x += step;
  }
}

bool BoxTipView::onTouchBegan(const Touch& touch) {
  if (containsWorldPoint(touch.location)) return true;
  onCloseClickedHandler();
  return false;
}

void BoxTipView::onCloseClickedHandler() { PanelManager::popView(refTo<StackView>(*this)); }

Ref<BoxTipView> showBoxTip(Node& owner, const Node& box, const std::vector<gameconfig::Reward>& rewards) {
  static Ref<BoxTipView> shown;
  PanelManager::popView(shown);

  auto tip = make<BoxTipView>(rewards);
  ui::closeOnEscape(*tip);
  const Size size = tip->getContentSize();
  Vec2 middle = GameUtil::getWindowLocation(box) + Vec2{0, size.height / 2 + 50};
  const float leftmost = size.width / 2 + 16;
  middle.x =
      std::max(leftmost, std::min(middle.x, LayerManager::windowLayer->getContentSize().width - leftmost));
  shown = PanelManager::pushView(std::move(tip), {.isGuide = true, .position = middle});
  ui::closeWith(owner, shown);
  return shown;
}
