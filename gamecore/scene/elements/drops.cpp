/*
 * Draws a dropped item or a heap of money as an icon and a name label, both hung on one inner
 * node. init() makes that node and the label before it calls build(), which fills them from the
 * item's table row. updateData() goes through build() again only when the thing itself has
 * changed. The fall moves the inner node alone, so the drop's own position, and with it its cell
 * and drawing depth, is right from the start.
 */
#include "gamecore/scene/elements/drops.h"

#include "engine/picture.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/scene/drop_pickup.h"
#include "gamecore/ui/place.h"

namespace {

constexpr int goldCoins = 21000100, coins = 21000200;  // what money looks like and is called
constexpr int goldKind = 3;                            // of money

}  // namespace

Drops::Drops(const p_map_dropthing& record)
    : Element(ElementsManager::TYPE_DROP, record.id), dropInfo(record) {}

void Drops::init() {
  falling_ = addChild(make<Node>());
  auto name = ui::newLabel("", {.size = 14, .stroke = true});
  nametxt_ = ui::addChild(falling_, std::move(name), at(0, 23).anchor(0.5f, 0.5f).z(3));
  onTouch({.began = [this](const Touch& touch) {
    if (!icon_ || !canBePicked()) return false;
    const Size size = icon_->getContentSize();
    const Rect reach{-size.width / 2, -size.height / 2, size.width, size.height};
    if (!reach.contains(convertToNodeSpace(touch.location))) return false;
    SceneModule::toPickDrop(*this, true);
    return true;
  }});
  setPosition(gridToPixel(dropInfo.pos.tx, dropInfo.pos.ty));
  build();
}

void Drops::updateData(const p_map_dropthing& record) {
  // Compared before dropInfo is overwritten. A record that only moves the drop keeps its icon.
  const bool other = record.goodstypeid != dropInfo.goodstypeid || record.ismoney != dropInfo.ismoney;
  dropInfo = record;
  setPosition(gridToPixel(record.pos.tx, record.pos.ty));
  if (other) build();
}

void Drops::build() {
  ui::removeSelf(icon_);
  // With ismoney 0 the row is that of goodstypeid, with 3 it is 21000100, and with another
  // positive value 21000200.
  const int type = !isMoney() ? dropInfo.goodstypeid : dropInfo.ismoney == goldKind ? goldCoins : coins;
  const ItemVoRow* item = gameconfig::itemVO[type];
  nametxt_->setString(item ? item->name : "");
  if (!item) return Log::warn("scene", "{}没有这个道具(掉落物)", type);
  nametxt_->setColor(ui::goodsColor(GameUtil::getIndexByItemColor(item->color)));

  std::string picture = fmt::format("icon/goods/{}.png", item->groundPicId);
  if (!engine::pictureExists(picture)) {
    Log::warn("scene", "掉落:{}，icon图片不存在", picture);
    picture = "#common/1.png";
  }
  icon_ = ui::addChild(falling_, make<Sprite>(picture));
  icon_->setScale(isMoney() ? 0.65f : 0.6f);
  if (!isMoney() && item->gradeNeed > 0) GameUtil::addFlashStarToNode(*icon_);
}

void Drops::runDropAction() {
  // A fall still under way is stopped first, or its remaining moves would pull against the new
  // ones.
  falling_->stopAllActions();
  falling_->setVisible(false);
  falling_->setPosition(0, 50);
  // Hidden for 0.8 s, down 50 pixels in 0.2, at rest for 0.15, then 25 up and down again in 0.2:
  // 1.35 s in all.
  falling_->runAction(action::sequence(action::delay(0.8f), action::show(), action::moveTo(0.2f, {0, 0}),
                                       action::delay(0.15f), action::moveTo(0.05f, {0, 25}),
                                       action::moveTo(0.15f, {0, 0})));
}
