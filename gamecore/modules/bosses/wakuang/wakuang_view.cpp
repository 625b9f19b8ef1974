/*
 * Builds the mining panel and keeps its ore counts, total value and stamina line current. The
 * constructor hangs the body under the header and subscribes to bag events and to the watched
 * mining time; from then on oreChanged and updateTili repaint just the parts that depend on what
 * changed. The view stores no amounts, so each refresh reads the bag again. A touch on the panel
 * folds or unfolds the body, and selling is a bare request to the server.
 */
#include "gamecore/modules/bosses/wakuang/wakuang_view.h"

#include "gamecore/common/game_names.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/modules/bosses/wakuang/wakuang_model.h"
#include "gamecore/modules/items/bag/bag_events.h"
#include "gamecore/proto/mining_fb.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/stores/store_events.h"
#include "gamecore/ui/value_line.h"

namespace {

double oreInBag(int ore) { return BagModel::getInstance().getBagGoodsNumByTypeid(ore); }

}  // namespace

WakuangView::WakuangView() : BaseLayer(ui::Touches::swallowed, {240, 40}) {
  const ui::Form header{*this, "WakuangView"};
  ui::addBackground(*this, "#common/bossInforTitlebg.png");
  header.centred("title", ui::newLabel("自动挖矿", {.color = ui::color::orange4}));
  arrow_ = header.centred("arrow", ui::newSpr("#common/scrollup.png"));

  info_ = header.add("info", make<ui::BaseLayer>(ui::Touches::swallowed, Size{240, 218}), anchored(1, 1));
  info_->setAnchorUsed(true);
  ui::addBackground(*info_, "#common/bossListBg.png");
  const ui::Form form = header.in(*info_);
  // An ore without an item row gets no line, and the offset counts the lines already made, so no
  // gap is left: if the second ore is missing, the third stands 28 below the first.
  for (const int ore : WakuangModel::ores)
    if (gameconfig::itemVO[ore])
      addOreRow(ore, form["ores"] - Vec2{0, 28.0f * static_cast<float>(counts_.size())});
  stamina_ = form.left("stamina", ui::newValueLine("体力状况：", ""));
  value_ = form.left("value", ui::newValueLine("矿物价值：", ""));
  form.centred("line", ui::new9Spr("#common/splitline.png", {220, 4}));
  form.centred("sellBtn", ui::newBlueButtonSmall("出售矿石"))->onClick([this] { sell(); });
  updateValue();
  updateTili();

  listen(EventType::MAP_UPDATE_KUANG_ITEM, [this](int type) { oreChanged(type, true); });
  listen(EventType::BAG_GOODS_REMOVE, [this](int type) { oreChanged(type, false); });
  keep(WakuangModel::getInstance().totalTime.watch([this] { updateTili(); }));
  // The watch is set before this request, so a time that arrives later repaints the line.
  if (!WakuangModel::getInstance().totalTime.get()) ProtoManager::send(m_mining_fb_info_tos{});
}

bool WakuangView::onTouchBegan(const Touch& touch) {
  if (!BaseLayer::onTouchBegan(touch)) return false;
  // The exchange stores the present server time and yields the previous one, so a second touch
  // within the same tick does not fold the panel back.
  if (std::exchange(lastToggle_, GameGlobal.serverTime) != GameGlobal.serverTime) showInfoLayer();
  return true;
}

void WakuangView::addOreRow(int ore, Vec2 place) {
  const ItemVoRow& item = gameconfig::itemVO.at(ore);
  const Color quality = ui::goodsColor(GameUtil::getIndexByItemColor(item.color));
  ui::addChild(info_, ui::newSpr(GoodsModel::getImgPathByTypeid(ore)), at(place))->setScale(0.5f);
  ui::addChild(info_, ui::newLabel(item.name, {.size = 18, .color = quality}),
               at(place + Vec2{28, 0}).anchor(0, 0.5f));
  counts_[ore] = ui::addChild(info_, ui::newLabel(oreInBag(ore), {.size = 18}),
                              at(place + Vec2{160, 0}).anchor(1, 0.5f));
}

void WakuangView::showInfoLayer() {
  open_ = !open_;
  // Stopping the running animation also drops its closing callback, so quick touches leave just
  // the last one at work.
  info_->stopAllActions();
  info_->setVisible(true);
  // The body must be visible while it scales in either direction; the callback then hides it if it
  // ended closed and turns the arrow.
  info_->runAction(action::sequence(action::scaleTo(0.2f, open_ ? 1 : 0.01f, 1), action::call([this] {
                                      info_->setVisible(open_);
                                      arrow_->setRotation(open_ ? 0 : 180);
                                    })));
}

void WakuangView::oreChanged(int ore, bool gained) {
  // Bag events name other goods too. Leaving here also keeps the operator[] below from inserting
  // an empty label.
  if (!counts_.contains(ore)) return;
  Label& count = *counts_[ore];
  count.setString(oreInBag(ore));
  updateValue();
  if (!gained) return;
  ui::addChild(info_, ui::newLabel("+1", {.size = 18, .color = ui::color::green}),
               at(count.getPosition() + Vec2{8, 0}).anchor(0, 0.5f))
      ->runAction(action::sequence(action::fadeOut(1), action::removeSelf()));
}

void WakuangView::updateValue() {
  double value = 0;
  // Three pieces at a price of 100 and two at 250 make 800. The lookup finds its row because
  // counts_ holds just ores that have one.
  for (const auto& [ore, label] : counts_) value += gameconfig::itemVO.at(ore).sellPrice * oreInBag(ore);
  value_->setString(value);
}

void WakuangView::updateTili() {
  using namespace ui::color;
  constexpr Color colors[] = {green, blue, purple, yellow};
  const MiningFbRow* stamina = WakuangModel::getInstance().getStamina();
  if (!stamina) return;
  stamina_->setString(stamina->desc);
  // A tili of 3 takes colors[2], purple; a value outside 1 to 4 is shown in red and never reaches
  // the array.
  stamina_->setPartColor(stamina->tili >= 1 && stamina->tili <= 4 ? colors[stamina->tili - 1] : red, 2);
}

void WakuangView::sell() const {
  // The count itself serves as the predicate: anything but 0 is true, so one piece of one ore is
  // enough to send the request.
  if (std::ranges::none_of(WakuangModel::ores, oreInBag)) return ui::showTip("背包没有矿石!");
  ProtoManager::send(m_mining_fb_sale_tos{});
}
