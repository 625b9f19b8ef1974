/*
 * Fills the windows in which stored experience is claimed. The base class draws the item, a list
 * of choices with one selected, and the claim button; the two windows find out their item and
 * choices and hand them over in their constructors. A claim sends the number of the choice,
 * counted from 1, and not the amount shown. The orb window also remembers the gain it expects, to
 * show it when the event for the experience animation comes.
 */
#include "gamecore/modules/items/bag/views/orb_views.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/yuanyangfire.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/bag/bag_handlers.h"
#include "gamecore/proto/cross_bonfire.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/ui.h"

namespace {

Markup inGreen(const Markup& text) { return HtmlUtil::font(text, ui::color::green, 18); }

double fullOnesInBag(int typeId) { return BagModel::getInstance().getJulingzhuFullNumByTypeId(typeId); }

}  // namespace

StoredExpView::StoredExpView() : BasePanel({.style = ui::PanelStyle::medium, .size = {560, 420}}) {
  ui::addDimming(*this);
  form_.add("choicesBg", ui::new9Spr("#common/middleBj.png", {520, 150}));
}

// max_attack serves as the capacity here. An item that has reached it gets a green figure and the
// number of full ones in the bag; below that the figure is red and the method ends early.
void StoredExpView::showItem(int typeId, double stored) {
  const ItemVoRow& row = *GoodsModel(typeId).itemConfig;
  const bool full = stored >= row.max_attack;
  setTitleLabel2(row.name, 22, ui::goodsColor(row.color));
  form_.add("icon", ui::newSpr("#common/panel_light.png"))->setScale(0.65f);
  form_.add("icon", newGoodsItem(typeId, 0, {.bgImgPath = "", .size = {80, 80}}));
  form_.add("stored", ui::newLabel(fmt::format("{}/{}", Text(stored).string(), row.max_attack),
                                   {.color = full ? ui::color::green : ui::color::red}));
  if (!full) return;
  form_.add("times", ui::newLabel("×", {.size = 28, .color = ui::color::yellow}));
  form_.left("count", ui::newLabelAtlas(fullOnesInBag(typeId), "number/yushinum.png", {20, 28}));
}

void StoredExpView::addChoices(const std::vector<Markup>& choices, int selected) {
  constexpr float step = 44;
  const auto list = form_.add("choices", ui::newNode());
  const int count = static_cast<int>(choices.size());
  for (int choice = 1; choice <= count; ++choice) {
    // Centres the rows around 0, the first on top: two choices stand at 22 and -22, three at 44, 0
    // and -44.
    const float y = step * static_cast<float>(count + 1 - 2 * choice) / 2;
    boxes_.push_back(
        ui::addChild(list, ui::newCheckBoxButton("", {.toggles = false}), at(0, y).anchor(0, 0.5f)));
    ui::addChild(list, ui::newHtmlLabel(choices[choice - 1], {.size = 18, .color = ui::color::black2}),
                 at(44, y).anchor(0, 0.5f));
    // A button without a picture lies over the whole row, so a tap on the text selects as well.
    // The box itself does not toggle; select() sets it.
    ui::addChild(list, ui::newCustomButton({}, {}, {.box = {470, step}}), at(0, y).anchor(0, 0.5f))
        ->onClick([this, choice] { select(choice); });
  }
  select(selected);
}

void StoredExpView::select(int choice) {
  selected_ = choice;
  // Boxes count from 0 and choices from 1. Setting them all leaves exactly one selected.
  for (int i = 0; i < std::ssize(boxes_); ++i) boxes_[i]->setSelected(i + 1 == choice);
}

void StoredExpView::addClaimButton(const Text& caption, std::function<void(int choice)> claim) {
  const auto button = form_.add("claimBtn", ui::newBlueButton(caption));
  if (!claim) return button->setGrey(true);
  GameUtil::addLingQuEffToBtn(*button);
  // selected_ is read at the press, so the choice made last is the one that counts.
  button->onClick([this, claim = std::move(claim)] { claim(selected_); });
}

// --- The experience orb ---

JuLingZhuView::JuLingZhuView(const OpenClose& how) {
  constexpr int plainOrb = 29600001;
  // Opened without an orb, the window shows a plain one that is not marked as full.
  const OrbWindow orb = how.get<OrbWindow>() ? *how.get<OrbWindow>() : OrbWindow{false, GoodsModel(plainOrb)};
  const ItemVoRow& row = *orb.model.itemConfig;
  // An orb marked as full counts as filled to capacity, whatever its exp says.
  const double capacity = row.max_attack, stored = orb.isFull ? capacity : orb.model.exp;

  showItem(orb.model.typeid_, stored);
  // The order matters, because claim() turns the number of the choice straight into an OrbClaim.
  // The second choice is selected beforehand while VIP claims remain.
  addChoices({markup("1倍领取{}经验，免费领取", inGreen(capacity)),
              markup("1.5倍领取{}经验，VIP免费领取", inGreen(capacity * 1.5))},
             BagModel::getInstance().remain_vip_fetch_num > 0 ? 2 : 1);
  if (stored >= capacity)
    addClaimButton("一键领取", [this, &row](int choice) { claim(row, choice); });
  else
    addClaimButton("不可领取", nullptr);
  // The event can also come before a claim was sent from here; expected_ is empty then and no gain
  // is shown.
  listen(EventType::UPDATE_EXP_ANIMATION, [this] {
    if (expected_) BagController::showExpGain(*expected_, false);
  });
}

void JuLingZhuView::claim(const ItemVoRow& orb, int choice) {
  using BagController::OrbClaim;
  // Counted anew at the press, since the bag may have changed while the window was open.
  const double count = fullOnesInBag(orb.typeid_);
  if (count == 0) return ui::showTip("经验储满再来领取吧 /@_@ ");
  const auto multiple = static_cast<OrbClaim>(choice);
  // The gain covers all full orbs of this type: a capacity of 1000, claimed at 1.5 with two full
  // orbs, gives 3000.
  expected_ = orb.max_attack * (multiple == OrbClaim::oneAndAHalf ? 1.5 : 1) * count;
  BagController::m_julingzhu_fetch_tos(orb.typeid_, multiple);
}

// --- The inner-power jade ---

NeiGongYuView::NeiGongYuView(const OpenClose& how) {
  const YuanyangfireRow* bonfire = gameconfig::yuanyangfire[1];
  if (!bonfire) return;
  const GoodsModel* model = how.get<GoodsModel>();
  // The push for the second jade decides first, then an item passed with type 0; in other cases it
  // is the first jade.
  const int typeId = how.type == jadePushBase + 2 ? bonfire->id2
                     : model && how.type == 0     ? model->typeid_
                                                  : bonfire->id;
  const std::uint8_t jadeKind = typeId == bonfire->id2 ? 2 : 1;

  std::vector<Markup> choices;
  for (const gameconfig::Braces& choice :
       gameconfig::braces(jadeKind == 2 ? bonfire->totalexp2 : bonfire->totalexp)) {
    // Places 1 and 2 of an entry hold the experience and the price in gold; a price of 0 is shown
    // as free.
    const std::int64_t exp = choice.items.at(1).number, gold = choice.items.at(2).number;
    const Markup price = gold == 0
                             ? inGreen("免费领取")
                             : "花费" + HtmlUtil::font(fmt::format("{}元宝", gold), ui::color::orange3, 18);
    // The multiple is the entry's place in the list, 1 for the first, and the same number is sent
    // as fetch_type.
    choices.push_back(markup("{}倍领取 {} 内功经验，{}", choices.size() + 1, inGreen(exp), price));
  }
  // The capacity is passed as the stored amount, so the jade is shown as full.
  showItem(typeId, GoodsModel(typeId).itemConfig->max_attack);
  addChoices(choices, 1);
  addClaimButton("领取", [jadeKind](int choice) {
    ProtoManager::send(
        m_cross_bonfire_use_item_tos{.item_type = jadeKind, .fetch_type = static_cast<std::uint8_t>(choice)});
  });
}
