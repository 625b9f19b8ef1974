/*
 * Slides one card per item in from the right edge at the top of the screen. A single node on the
 * top layer carries the whole run: its show() plays the card at one index, and the card's own
 * animation then calls show() for the next. When the list runs out, the node removes itself.
 */
#include "gamecore/modules/bosses/bossFB/share_reward_float.h"

#include "engine/canvas.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/ui.h"

namespace {

Own<Node> newShareRewardCard(const ItemVoRow& item) {
  auto card = ui::newNode({290, 100});
  ui::addBackground(*card, "#mainui/canyubossbg.png");
  ui::addChild(*card, ui::newSpr("#common/goodsBj3.png"), at(52, 50));
  ui::addChild(*card, ui::newSpr(fmt::format("icon/goods/{}.png", item.groundPicId)), at(52, 50));
  ui::addChild(*card, ui::newLabel("击杀BOSS参与奖", {.color = ui::color::orange4}),
               at(104, 68).anchor(0, 0.5f));
  const Color quality = ui::goodsColor(GameUtil::getIndexByItemColor(item.color));
  ui::addChild(*card, ui::newLabel(item.name, {.size = 18, .color = quality}), at(104, 32).anchor(0, 0.5f));
  return card;
}

class ShareRewardFloat : public Node {
 public:
  explicit ShareRewardFloat(std::vector<int> itemTypes) : itemTypes_(std::move(itemTypes)) {}

  // Ids without a row in the item table are skipped, which keeps the at() below from failing. An
  // empty list, or one with no known id left, ends the run at once.
  void show(std::size_t index) {
    while (index < itemTypes_.size() && !gameconfig::itemVO[itemTypes_[index]]) ++index;
    if (index == itemTypes_.size()) return removeFromParent();
    const float width = engine::canvas::size().width;
    const auto card = ui::addChild(*this, newShareRewardCard(gameconfig::itemVO.at(itemTypes_[index])),
                                   at(0, -10).anchor(0, 1));
    // The node sits in the top right corner, so a card starts just off screen. On a screen 960
    // wide it stops at x = 480, waits, then fades on its way to 160. The next card starts after
    // 0.8 + 0.8 + 0.3 = 1.9 seconds.
    card->runAction(action::sequence(
        action::easeOut(action::moveBy(0.8f, {-width / 2, 0})), action::delay(0.8f),
        action::parallel(action::easeIn(action::moveBy(0.3f, {-width / 3, 0})), action::fadeOut(0.3f)),
        action::call([this, index] { show(index + 1); }), action::removeSelf()));
  }

 private:
  std::vector<int> itemTypes_;
};

}  // namespace

Ref<> showShareRewardFloat(std::vector<int> itemTypes) {
  LayerManager::createLayers();
  const Size screen = engine::canvas::size();
  const auto cards = ui::addChild(*LayerManager::topLayer, make<ShareRewardFloat>(std::move(itemTypes)),
                                  at(screen.width, screen.height));
  cards->show(0);
  return cards;
}
