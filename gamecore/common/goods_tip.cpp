/*
 * Shows an item's panel over a dimmed screen, with buttons and, for equipment, the worn piece
 * beside it. showGoodsTip is the way in: it turns away empty cells, decides about the comparison
 * and hangs the tip on the alert layer. The constructor settles the list of buttons first, since
 * the panel takes its finished button row when it is made. A touch then ends in one of three ways:
 * a button closes the tip and runs its work, a touch on a panel folds the extra buttons, and one
 * beside the panels closes the tip.
 */
#include "gamecore/common/goods_tip.h"

#include "engine/canvas.h"
#include "gamecore/common/goods_tip_config.h"
#include "gamecore/common/judgements.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

GoodsTip2::GoodsTip2(GoodsPtr model, GoodsTipOptions options)
    : BaseLayer(ui::Touches::swallowed), model_(std::move(model)), options_(std::move(options)) {
  // From here on btns has a value. createBtns and the test for the listener below dereference it,
  // so this must come first.
  if (!options_.btns) options_.btns = GoodsTipConfig2::btns(*model_, options_.place);
  ui::addDimming(*this, 200);
  bg_ = addChild(make<GoodsPanel>(*model_, GoodsPanelOptions{.place = options_.place,
                                                             .roleIndex = options_.roleIndex,
                                                             .otherStones = options_.otherStones,
                                                             .btns = createBtns()}));
  ui::addChildEx(bg_, ui::newSmallCloseButton(), {1, 1}, {-8, -8}, At().z(10))->onClick([this] {
    removeFromParent();
  });
  // Stores write another item over the record of a slot or cell, and the buttons would act on that one.
  if (options_.isShowBtns && !options_.btns->empty())
    keep(model_->changed.listen([this, shown = model_->id] {
      if (model_->id != shown) removeFromParent();
    }));
}

// Heights of 400 and 600 give top 300, centers at y 100 and 0, and so both upper edges at 300. The
// centers lie 349 apart at a width of 353, which lets the frames overlap by 4.
void GoodsTip2::addCompareTip(Own<GoodsPanel> tip) {
  const float mine = bg_->getContentSize().height, other = tip->getContentSize().height;
  const float top = std::max(mine, other) / 2, aside = GoodsPanel::width / 2 - 2;
  bg_->setPosition(aside, top - mine / 2);
  compareTip_ = ui::addChild(*this, std::move(tip), at(-aside, top - other / 2));
}

bool GoodsTip2::onTouchBegan(const Touch& touch) {
  const auto holds = [&touch](const auto& panel) {
    return panel && panel->containsWorldPoint(touch.location);
  };
  // The unfolded list goes with any touch that arrives here, also one on the panel. Without a
  // comparison compareTip_ is empty and holds nothing.
  ui::removeSelf(moreBtns_);
  if (!holds(bg_) && !holds(compareTip_)) removeFromParent();
  return true;
}

// --- Buttons ---

Own<ui::Button> GoodsTip2::newButton(const GoodsTipButton& wanted) {
  auto button = ui::newBlueButtonSmall(wanted.label);
  // The work is copied into the handler, so the button does not depend on the vector it came from.
  // Empty work leaves a button that just closes the tip.
  button->onClick([this, work = wanted.work] {
    removeFromParent();
    if (work) work(*this);
  });
  return button;
}

// Returns null when there is nothing to show, and the foot then adds no row. One button stands in
// the middle; with two, the first is on the right; from three on, the left place goes to the one
// that unfolds the rest.
Own<Node> GoodsTip2::createBtns() {
  const std::vector<GoodsTipButton>& btns = *options_.btns;
  if (btns.empty() || !options_.isShowBtns) return nullptr;
  auto row = ui::newNode({GoodsPanel::textWidth, 46});
  row->setOwnTaps(true);  // the finger that has opened the tip may lie on them
  if (btns.size() == 1) {
    ui::addChild(*row, newButton(btns[0]), at(156.5f, 23));
    return row;
  }
  ui::addChild(*row, newButton(btns[0]), at(236.5f, 23));
  if (btns.size() == 2) {
    ui::addChild(*row, newButton(btns[1]), at(86.5f, 23));
    return row;
  }
  const auto more = ui::addChild(*row, ui::newBlueButtonSmall("更 多"), at(86.5f, 23));
  ui::addChildEx(more, ui::newSpr("#common/jiantou3.png"), {1, 0.5f}, {-12, 0});
  more->onClick([this] { showMore(); });
  more_ = more;
  return row;
}

void GoodsTip2::showMore() {
  // An older list is removed first, so repeated touches don't stack lists. more_ is empty with
  // fewer than three buttons.
  ui::removeSelf(moreBtns_);
  if (!more_) return;
  constexpr float step = 44;
  const std::vector<GoodsTipButton>& btns = *options_.btns;
  const Size size = {110, step * static_cast<float>(btns.size() - 1) + 12};
  const auto list = ui::addChildEx(more_, ui::new9Spr("#common/anniudi.png", size), {0.5f, 1}, {0, 6},
                                   anchored(0.5f, 0).z(10));
  // Starts at 1 because the first button stands in the row. Three buttons make a list 2 * 44 + 12
  // = 100 high, with the two at y 28 and 72.
  for (std::size_t i = 1; i < btns.size(); ++i)
    ui::addChild(list, newButton(btns[i]), at(size.width / 2, step * (static_cast<float>(i) - 0.5f) + 6));
  moreBtns_ = list;
}

// --- Opening ---

namespace {

/// What the piece would replace if the player put it on now.
GoodsPtr wornInstead(const GoodsModel& goods) {
  if (GoodsTipConfig2::familyOf(goods) == GoodsTipConfig2::zhanshen_equip || !goods.isEquipGoods())
    return nullptr;  // the war god's pieces share their kinds with heirlooms
  // The wearer counts from 0 and the role models from 1, so wearer 0 is instance 1, the main role.
  const int hero = GameUtil::wearerFor(goods);
  const GoodsPtr worn = RoleModel::getInstance(hero + 1).getEquipsByLoadPosition(
      GameUtil::weakerSlot(hero, goods.itemConfig->kind));
  // An id of 0 marks an empty slot, and the same id is the touched piece itself; neither gives a
  // comparison.
  return worn && worn->id != 0 && worn->id != goods.id ? worn : nullptr;
}

}  // namespace

namespace ui {

Ref<GoodsTip2> showGoodsTip(Node& owner, GoodsPtr model, GoodsTipOptions options) {
  if (!model || model->typeid_ == 0) return {};  // an empty cell
  LayerManager::createLayers();
  const Size screen = engine::canvas::size();
  // Must be read before options is moved into the tip. A piece that is worn, or seen with another
  // player's stones, is not compared.
  const bool compares = options.place != GoodsPlace::inrole && !options.otherStones;
  auto tip = make<GoodsTip2>(model, std::move(options));
  // The tip becomes a child of the alert layer, not of owner, so it has to be tied to the owner
  // separately.
  closeWith(owner, refTo(*tip));
  tip->setScale(LayerManager::windowScale);
  if (const GoodsPtr worn = compares ? wornInstead(*model) : nullptr)
    tip->addCompareTip(make<GoodsPanel>(*worn, GoodsPanelOptions{.isCompare = true}));
  // The panels are placed around the tip's origin, which is why it is put in the middle of the
  // screen.
  return addChild(*LayerManager::alertLayer, std::move(tip), at(screen.width / 2, screen.height / 2));
}

Ref<GoodsTip2> showGoodsTip(Node& owner, int typeId) {
  return showGoodsTip(owner, std::make_shared<GoodsModel>(typeId));
}

}  // namespace ui
