/*
 * Draws a recipe in two forms and takes a tap on it to the server. A card goes through compose(),
 * which checks the material and price, may ask a question and then sends; the single view makes
 * one joint check and sends without asking. Stock and prices come from ComposeModel and are read
 * once while a view is built, so the views must be built anew to show a changed bag. The tap
 * itself checks afresh.
 */
#include "gamecore/modules/forge/compose/compose_item.h"

#include <set>

#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/judgements.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/forge/compose/compose_model.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/proto/item.h"
#include "gamecore/stores/role_model.h"

using namespace ForgeWidgets;

namespace ComposeItem {
namespace {

/// The equipment that would be used up, if the recipe takes any.
std::vector<GoodsPtr> piecesFor(const ComposeRow& recipe) {
  // Without a level band the recipe takes a plain material, and the list stays empty: the request
  // then names no goods.
  const auto band = ComposeModel::levelBandOf(recipe);
  std::vector<GoodsPtr> pieces = band ? ComposeModel::getCaiLiaoData(recipe) : std::vector<GoodsPtr>();
  // The model returns every suitable piece, but only as many as the recipe needs are used. Of five
  // pieces for a count of 3 the first three remain. The warning and the request both rely on this
  // choice being the same.
  if (band && std::ssize(pieces) > band->count) pieces.resize(static_cast<std::size_t>(band->count));
  return pieces;
}

void send(const ComposeRow& recipe) {
  m_item_compose_tos request{.compose_id = recipe.composeId, .number = 1};
  for (const GoodsPtr& piece : piecesFor(recipe)) request.goods_id_list.push_back(piece->id);
  ProtoManager::send(request);
}

/// Names the pieces on which something has been spent, and those that somebody would gain by wearing, unless
/// the product is a better one for the same slot.
Markup valuablesFor(const ComposeRow& recipe) {
  const ItemVoRow& product = *GoodsModel(recipe.composeId).itemConfig;
  const auto isMissed = [&](const GoodsModel& piece) {
    // Being replaced takes the same kind and a strictly lower power. For a product of 500, a piece
    // of 400 is not missed, while one of 500 still may be.
    const bool replaced =
        piece.itemConfig->kind == product.kind && piece.itemConfig->combatPower < product.combatPower;
    return !replaced && GameUtil::isHaveBestEquip(piece, true);
  };
  Markup names;
  std::set<int> named;
  // The type is entered only after the piece has qualified, thanks to the order of the conditions.
  // A plain piece therefore cannot keep an improved one of the same type from being named, and two
  // improved ones are named once.
  for (const GoodsPtr& piece : piecesFor(recipe))
    if ((GameUtil::isImproved(*piece) || isMissed(*piece)) && named.insert(piece->typeid_).second)
      names += (names.empty() ? ""_markup : "、"_markup) + GameUtil::coloredItemName(piece->typeid_);
  return names;
}

// An empty result means that there is nothing to ask. The warning about equipment comes before the
// one about gold, and only one of them is returned.
Markup questionBefore(const ComposeRow& recipe) {
  if (const Markup names = valuablesFor(recipe); !names.empty())
    return "合成将消耗更好的装备："_markup + names + "，请问是否合成？";
  if (recipe.needGold <= 0) return {};
  return "合成"_markup + GameUtil::coloredItemName(recipe.composeId) + "需要消耗" +
         HtmlUtil::font(fmt::format("{}不绑定元宝", recipe.needGold), "#e5d508", 18) + "，请问是否合成？";
}

/// A worn ring becomes material when it is taken off.
bool wearsTheRest(const ComposeRow& recipe) {
  const auto material = ComposeModel::materialOf(recipe);
  const GoodsPtr worn =
      RoleModel::getInstance().getEquipsByLoadPosition(GoodsModel(recipe.material1).itemConfig->kind);
  // The worn piece counts as one: with 3 needed, 2 in the bag and one worn are enough once it is
  // taken off.
  return worn && worn->typeid_ == recipe.material1 && material.owned + 1 >= material.needed;
}

// Material comes first, because only there can the hint to take off a ring apply. A recipe priced
// in gold skips the price check here and goes on to the question.
void compose(Node& window, const ComposeRow& recipe) {
  if (!ComposeModel::materialOf(recipe).isEnough())
    return ui::showTip(wearsTheRest(recipe)
                           ? fmt::format("请先卸下{}", GoodsModel(recipe.material1).itemConfig->name)
                           : "道具不足!");
  if (recipe.needGold <= 0 && !ComposeModel::priceOf(recipe).isEnough()) return ui::showTip("金币不足!");
  const Markup question = questionBefore(recipe);
  if (question.empty()) return send(recipe);
  // The callback keeps references to the window and the recipe, so both must outlive the question.
  // If the question would now read differently, compose() starts over with its checks instead of
  // sending on an outdated consent.
  ui::confirm(window, question, [&window, &recipe, question] {
    // The bag may have changed meanwhile, and with it what would be used up.
    questionBefore(recipe) == question ? send(recipe) : compose(window, recipe);
  });
}

/// It takes nothing but the material, of which each tap may use up more.
bool isFree(const ComposeRow& recipe) { return ComposeModel::priceOf(recipe).needed == 0; }

Own<Label> newCaption(const char* text) { return ui::newLabel(text, {.size = 18, .color = ui::color::grey}); }

// The last two names are keys into the "ComposeView" layout, which lets the card and the single
// view place the same parts differently.
Own<Node> newProductFrame(const ComposeRow& recipe, std::string_view picture, Size size, const char* name,
                          const char* icon) {
  auto frame = ui::newNode(size);
  ui::addBackground(*frame, picture, 4);
  const ui::Form form(*frame, "ComposeView");
  ui::setStroke(*form.add(name, newItemLabel(recipe.composeId), byMiddle));
  form.add(icon, OfferWidgets::newCell(recipe.composeId, 0, recipe.isBind == 1), byMiddle);
  return frame;
}

}  // namespace

Own<Node> newCard(Node& window, const ComposeRow& recipe) {
  auto card = newProductFrame(recipe, "#compose/itembg.png", {280, 250}, "cardName", "cardIcon");
  const ui::Form form(*card, "ComposeView");
  // The same test as in valuablesFor(), here applied to the product.
  if (GameUtil::isHaveBestEquip(GoodsModel(recipe.composeId), true))
    form.add("cardUp", ui::newSpr("#common/dpsup.png"));

  const auto band = ComposeModel::levelBandOf(recipe);
  const auto material = ComposeModel::materialOf(recipe);
  form.add("cardMaterial", newCaption("材料:"), anchored(1, 0.5f));
  Own<Node> what;
  // A band accepts many types, so there is no single item to link to. The label gives only the
  // lower end: levels 60 to 69 read as 60.
  if (band)
    what = ui::newLabel(fmt::format("任意{}级装备", band->levels.first),
                        {.size = 18, .color = ui::color::orange});
  else
    what = OfferWidgets::newLink(window, recipe.material1);
  // The value hangs on the caption's place in the layout, 8 to its right, so moving the caption
  // moves both.
  ui::addChild(*card, std::move(what), at(form["cardMaterial"] + Vec2{8, 0}).anchor(0, 0.5f));
  form.add("cardOwned", newCaption("现有:"), anchored(1, 0.5f));
  ui::addChild(*card, ui::newHtmlLabel(ownedOf(material.owned, material.needed, 18)),
               at(form["cardOwned"] + Vec2{8, 0}).anchor(0, 0.5f));
  if (const auto price = ComposeModel::priceOf(recipe); price.needed > 0) {
    form.add("cardPrice", newCaption("消耗:"), anchored(1, 0.5f));
    const Markup amount = HtmlUtil::font(fmt::format("{:.0f}", price.needed),
                                         GameUtil::enoughColor(price.owned, price.needed), 18);
    ui::addChild(*card, ui::newHtmlLabel(HtmlUtil::image(price.icon, 0.8) + amount),
                 at(form["cardPrice"] + Vec2{8, 0}).anchor(0, 0.5f));
  }
  const auto button = form.add("cardBtn", ui::newBlueButtonSmall("合 成"));
  // Keeps references only: the recipe must be a row that outlives the card, not a temporary copy.
  button->onClick([&window, &recipe] { compose(window, recipe); });
  button->setQuickTouches(isFree(recipe));
  return card;
}

Own<Node> newSingleRecipe(const ComposeRow& recipe) {
  auto view = newProductFrame(recipe, "#compose/itembg2.png", {420, 460}, "singleName", "singleIcon");
  const ui::Form form(*view, "ComposeView");
  const auto addLine = [&](const char* caption, const char* key, const Markup& text) {
    form.add(key, newCaption(caption), anchored(1, 0.5f));
    ui::addChild(*view, ui::newHtmlLabel(text), at(form[key] + Vec2{8, 0}).anchor(0, 0.5f));
  };
  const auto material = ComposeModel::materialOf(recipe);
  const auto price = ComposeModel::priceOf(recipe);
  // Without a material the caption stays, followed by an empty text.
  addLine("材料:", "singleMaterial",
          recipe.material1 == 0 ? Markup()
                                : HtmlUtil::font(GameUtil::getItemName(recipe.material1),
                                                 GameUtil::qualityColor(recipe.material1), 20) +
                                      " " + ownedOf(material.owned, material.needed));
  if (price.needed > 0)
    addLine("消耗:", "singlePrice", HtmlUtil::image(price.icon) + ownedOf(price.owned, price.needed));
  // The first three titles tie items into packs, the later ones make something new, and the
  // button's word follows that.
  const auto button = form.add("singleBtn", ui::newRed2Button(recipe.sortid <= 3 ? "打 捆" : "合 成"));
  // Material and price are tested together, so the tip is the same whichever is short.
  button->onClick(
      [&recipe] { ComposeModel::isGoodsCanCompose(recipe) ? send(recipe) : ui::showTip("材料不足!"); });
  button->setQuickTouches(isFree(recipe));
  return view;
}

}  // namespace ComposeItem
