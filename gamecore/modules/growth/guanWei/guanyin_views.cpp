/*
 * Draws the official seals in two layouts, a plain list with buttons and a list beside the details
 * of one seal, and asks the server to wear or take off a seal. Both views fetch a row through
 * sealAt and judge it against myRole and GuanWeiModel at the moment they draw. A click sends a
 * request and leaves the display as it is. The display follows later, when followSealConditions
 * hears that the role has changed and calls the view's refresh.
 */
#include "gamecore/modules/growth/guanWei/guanyin_views.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/growth/guanWei/guan_wei_model.h"
#include "gamecore/proto/guanwei.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/selection.h"

namespace {

// `index` counts from 1, as the table views pass it, so sealAt(1) is the first seal. Nothing
// checks the range here: callers keep it between 1 and the size of the list. The click handlers
// below hold on to the reference, so the rows must outlive the views.
const GuanyinRow& sealAt(int index) { return *GuanWeiModel::seals()[index - 1]; }
bool isWornSeal(const GuanyinRow& seal) { return myRole.guanyin_id == seal.id; }

/// Calls `refresh` when the rank, the worn seal or the money has changed.
void followSealConditions(ui::BaseLayer& view, const std::function<void()>& refresh) {
  for (auto* change :
       {&EventType::ROLE_SILVER_CHANGED, &EventType::ROLE_GOLD_CHANGED, &EventType::UPDATE_ROLE_GUANWEI_LEVEL,
        &EventType::UPDATE_ROLE_GUANWEI_STAR, &EventType::UPDATE_ROLE_GUANYIN_ID})
    view.listen(*change, refresh);
}

Own<Node> newSealIcon(const GuanyinRow& seal) {
  return newGoodsItem(seal.id, 0, {.clickEnable = true, .bgImgPath = "#common/goodsBj2.png"});
}

// Green or red tells whether the role's rank is high enough; the text is the name of the rank
// asked for.
Own<Node> newRankNeeded(const Text& caption, const GuanyinRow& seal, int size) {
  const GuanweiRow* rank = GuanWeiSteps::getConfigById({seal.need, seal.star});
  auto line = GrowthWidgets::newCaptioned(
      caption, GuanWeiModel::isReached(seal) ? ui::color::green : ui::color::red, size);
  // A seal whose need and star match no configured rank leaves the text empty instead of reading
  // through a null row.
  line->setString(rank ? rank->name : "");
  return line;
}

Own<Node> newMoneyNeeded(const Text& caption, const GuanyinRow& seal, int size) {
  // A seal is priced in one currency, and the names cross over: a nonzero `gold` of the row is
  // paid from the role's silver, otherwise `money` is paid from the role's gold. With seal.gold =
  // 5000 and 1200 silver held, the line reads "1200/5000".
  const auto held = static_cast<std::int64_t>(seal.gold != 0 ? myRole.silver : myRole.gold);
  const int needed = seal.gold != 0 ? seal.gold : seal.money;
  auto line = GrowthWidgets::newCaptioned(caption, GameUtil::enoughColor(held, needed), size);
  line->setString(fmt::format("{}/{}", held, needed));
  return line;
}

// Chooses by what is worn at the moment of the call. It tests neither rank nor money, so callers
// do that before they ask to wear a seal.
void wearOrTakeOff(const GuanyinRow& seal) {
  if (isWornSeal(seal))
    ProtoManager::send(m_guanwei_unload_tos{});
  else
    ProtoManager::send(m_guanwei_load_tos{.guanyin_id = seal.id});
}

}  // namespace

GuanyinView::GuanyinView() : BaseLayer(ui::Touches::ignored, {560, 560}) {
  const auto list = form_.add(
      "list", ui::newSimpleTableview({.count = GuanWeiModel::seals().size(),
                                      .view = {540, 540},
                                      .cell = {540, 100},
                                      .fill = [this](Node& cell, int index) { fill(cell, sealAt(index)); }}));
  followSealConditions(*this, [list] { list->flushView(); });
}

void GuanyinView::fill(Node& cell, const GuanyinRow& seal) {
  ui::addBackground(cell, "#common/itemBG.png", 2);
  form_.in(cell).centred("icon", newSealIcon(seal));
  form_.in(cell).left("name", GrowthWidgets::newItemName(seal.id));
  form_.in(cell)
      .add("attributes", make<GrowthAttributeColumn>(25))
      ->showCurrent(GuanWeiModel::getGuanYinAtrConfig(seal));
  // The "need" place holds one condition at a time: the rank while it is missing, then the price.
  // Without the rank the cell ends here and has no button.
  if (!GuanWeiModel::isReached(seal)) {
    form_.in(cell).left("need", newRankNeeded("佩戴要求：", seal, 16));
    return;
  }
  const char* caption = seal.gold != 0 ? "佩戴要求：    持有金币:" : "佩戴要求：    持有元宝";
  form_.in(cell).left("need", newMoneyNeeded(caption, seal, 16));
  const auto button =
      form_.in(cell).add("button", ui::newBlueButtonSmall(isWornSeal(seal) ? "已穿戴" : "穿戴"));
  button->setGreyEffect(isWornSeal(seal));
  button->onClick([&seal] {
    // Both tests run at the click, not when the cell was filled. A worn seal skips the money test,
    // because wearOrTakeOff will then send the request to take it off.
    if (isWornSeal(seal) || GuanWeiModel::isAffordable(seal)) return wearOrTakeOff(seal);
    ui::showTip(seal.gold > 0 ? "您的金币不足" : "您的元宝不足");
  });
}

GuanWeiRightView::GuanWeiRightView()
    : BasePanel({.style = ui::PanelStyle::medium, .size = {860, 590}, .title = "官 印"}) {
  // Preselects the last seal that the role has both the rank and the money for, since a later
  // match overwrites an earlier one. If seals 1, 2 and 4 qualify, best is 4; if none does, it
  // stays 1.
  int best = 1;
  for (int index = 1; index <= static_cast<int>(GuanWeiModel::seals().size()); ++index)
    if (GuanWeiModel::isReached(sealAt(index)) && GuanWeiModel::isAffordable(sealAt(index))) best = index;

  // These cells show nothing that depends on the role, so a change of rank or money has to redraw
  // the details but not the list.
  const auto fill = [](Node& cell, int index) {
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, newSealIcon(sealAt(index)), at(54, 50).anchor(0.5f, 0.5f));
    ui::addChild(cell, GrowthWidgets::newItemName(sealAt(index).id), at(116, 50).anchor(0, 0.5f));
  };
  ui::addDimming(*this);
  list_ = form_.add("list", ui::newSimpleTableview({.count = GuanWeiModel::seals().size(),
                                                    .view = {405, 498},
                                                    .cell = {400, 99},
                                                    .fill = fill,
                                                    .highlight = ui::selectionFrame(),
                                                    .selected = best}));
  list_->scrollToIndex(best);
  list_->setSelectItemHandler([this](int) { showSelected(); });
  form_.add("background", ui::newSpr("#guanWei/2.png"));
  form_.add("helpBtn", ui::newWenHaoButton(171));
  // showSelected reads the index from list_ and empties details_, so both must exist before its
  // first call at the end of this constructor.
  details_ = ui::addChild(*this, ui::newNode());
  followSealConditions(*this, [this] { showSelected(); });
  showSelected();
}

void GuanWeiRightView::showSelected() {
  // The constructor calls this even when there are no seals, and sealAt would then index an empty
  // list.
  if (GuanWeiModel::seals().empty()) return;
  const GuanyinRow& seal = sealAt(list_->getCurrentIndex());
  const std::string effect = std::to_string(seal.id);
  // Everything about the seal hangs under details_, so a refresh drops it all and builds it again
  // without piling up nodes.
  details_->removeAllChildren();
  form_.in(details_).centred("name", GrowthWidgets::newItemName(seal.id));
  AnimationManager::showEffect(effect, effect, *details_, form_["effect"]);
  form_.in(details_)
      .add("attributes", make<GrowthAttributeColumn>())
      ->showCurrent(GuanWeiModel::getGuanYinAtrConfig(seal));
  form_.in(details_).left("rank", newRankNeeded("官职需求:", seal, 18));
  form_.in(details_).left("money", newMoneyNeeded(seal.gold != 0 ? "持有金币:" : "持有元宝:", seal, 18));

  // The click handler keeps these two values as they were when drawn. A change of rank, star or
  // worn seal runs showSelected again, which replaces the button along with them.
  const bool worn = isWornSeal(seal), reached = GuanWeiModel::isReached(seal);
  const auto button = form_.in(details_).add("button", ui::newRed2Button(worn ? "卸 下" : "装 备"));
  GameUtil::setRedEffOnBtn(*button, !worn && reached && GuanWeiModel::isAffordable(seal));
  button->onClick([&seal, worn, reached] {
    // Taking off passes straight through. For wearing, rank is tested before money, so the player
    // is told of the rank first. Money is read at the click, and both currencies are compared: the
    // one the seal doesn't use has a price of 0, which any balance from 0 up meets.
    if (!worn && !reached) return GrowthWidgets::showFailure("官位等级不足");
    if (!worn && myRole.silver < seal.gold) return GrowthWidgets::showFailure("金币不足");
    if (!worn && myRole.gold < seal.money) return GrowthWidgets::showFailure("元宝不足");
    wearOrTakeOff(seal);
  });
}
