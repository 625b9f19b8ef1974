#include "gamecore/modules/forge/compose/compose_item.h"

#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/judgements.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/commerce/shop/offer_widgets.h"
#include "gamecore/modules/forge/compose/compose_model.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/proto/item.h"

using namespace ForgeWidgets;

namespace ComposeItem {
namespace {

/// Equipment is chosen only now, since the bag may have changed while a question was up.
void send(const ComposeRow& recipe) {
  m_item_compose_tos request{.compose_id = recipe.composeId, .number = 1};
  if (const auto band = ComposeModel::levelBandOf(recipe))
    for (const GoodsPtr& piece : ComposeModel::getCaiLiaoData(recipe))
      if (std::ssize(request.goods_id_list) < band->count) request.goods_id_list.push_back(piece->id);
  ProtoManager::send(request);
}

void compose(Node& window, const ComposeRow& recipe) {
  if (!ComposeModel::materialOf(recipe).isEnough()) return ui::showTip("道具不足!");
  if (recipe.needGold <= 0) return send(recipe);
  const int product = recipe.composeId;
  ui::confirm(window,
              "合成"_markup +
                  HtmlUtil::font(GameUtil::getItemName(product), GameUtil::qualityColor(product), 18) +
                  "需要消耗" + HtmlUtil::font(fmt::format("{}不绑定元宝", recipe.needGold), "#e5d508", 18) +
                  "，请问是否合成？",
              [&recipe] { send(recipe); });
}

Own<Label> newCaption(const char* text) { return ui::newLabel(text, {.size = 18, .color = ui::color::grey}); }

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
  if (GameUtil::isHaveBestEquip(GoodsModel(recipe.composeId), true))
    form.add("cardUp", ui::newSpr("#common/dpsup.png"));

  const auto band = ComposeModel::levelBandOf(recipe);
  const auto material = ComposeModel::materialOf(recipe);
  form.add("cardMaterial", newCaption("材料:"), anchored(1, 0.5f));
  Own<Node> what;
  if (band)
    what = ui::newLabel(fmt::format("任意{}级装备", band->levels.first),
                        {.size = 18, .color = ui::color::orange});
  else
    what = OfferWidgets::newLink(window, recipe.material1);
  ui::addChild(*card, std::move(what), at(form["cardMaterial"] + Vec2{8, 0}).anchor(0, 0.5f));
  form.add("cardOwned", newCaption("现有:"), anchored(1, 0.5f));
  ui::addChild(*card, ui::newHtmlLabel(ownedOf(material.owned, material.needed, 18)),
               at(form["cardOwned"] + Vec2{8, 0}).anchor(0, 0.5f));
  form.add("cardBtn", ui::newBlueButtonSmall("合 成"))->onClick([&window, &recipe] {
    compose(window, recipe);
  });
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
  addLine("材料:", "singleMaterial",
          recipe.material1 == 0 ? Markup()
                                : HtmlUtil::font(GameUtil::getItemName(recipe.material1),
                                                 GameUtil::qualityColor(recipe.material1), 20) +
                                      " " + ownedOf(material.owned, material.needed));
  if (price.needed > 0)
    addLine("消耗:", "singlePrice", HtmlUtil::image(price.icon) + ownedOf(price.owned, price.needed));
  form.add("singleBtn", ui::newRed2Button(recipe.sortid <= 3 ? "打 捆" : "合 成"))->onClick([&recipe] {
    ComposeModel::isGoodsCanCompose(recipe) ? send(recipe) : ui::showTip("材料不足!");
  });
  return view;
}

}  // namespace ComposeItem
