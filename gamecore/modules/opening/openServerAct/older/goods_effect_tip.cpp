// Shows off the prize of a tier: a mount, a look on the player's own figure, or a skill. Dormant.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/animation/animations.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/long_text.h"

namespace {

// Shifts the effects of a few items on the stage; an item that is not listed stays at the origin.
Vec2 offsetOfLook(int itemId) {
  static const std::map<int, Vec2> offsets = {{5030001, {-110, 50}}, {1250006, {0, 50}},  {1230006, {0, -50}},
                                              {1400601, {0, 20}},    {1690006, {0, -10}}, {1700006, {0, 10}}};
  const auto known = offsets.find(itemId);
  return known == offsets.end() ? Vec2{} : known->second;
}

// The constructor does all the work: it fills title and text from the tier's row, then lets
// showType choose what stands on stage_. 1 plays the effect of an item worked out from the mount
// cell, 2 reads the cloths cell and may dress a figure, 3 plays one fixed effect, and another
// value leaves the stage empty.
class GoodsEffectTip : public Opening::Laid<ui::BasePanel> {
 public:
  explicit GoodsEffectTip(const OpenClose& how)
      : Laid("GoodsEffectTip",
             ui::PanelOptions{.style = ui::PanelStyle::plain, .bgImg = "#openServerAct/effectTipsDlg.png"}) {
    const OpenServerActivityRow& row = gameconfig::openServerActivity.at(how.type);
    const auto ids = gameconfig::numbers(row.categoryReward1);
    // Null if the tier has no reward or the item is not in the table. The prize only colours the
    // title, which then falls back to a pale tone.
    const auto* prize = ids.empty() ? nullptr : gameconfig::itemVO[static_cast<int>(ids.front())];
    ui::closeOnTouchOutside(*this);
    form_.centred(
        "title",
        ui::newLabel(ofMyClass(row.showname1, row.showname2, row.showname3),
                     {.size = 22, .color = prize ? ui::goodsColor(prize->color) : Color{237, 232, 225}}));
    const Markup text = ui::cellMarkup(ofMyClass(row.showdesc1, row.showdesc2, row.showdesc3));
    form_.corner("text", ui::newScrollview(ui::Dir::VER, ui::newHtmlLabel(text, {.width = 220}), {220, 280}));
    stage_ = form_.centred("stage", ui::newNode());

    auto numbers = gameconfig::numbers(row.showType == 1 ? row.mount : row.cloths);
    // Pads a short or empty cell with zeros, so that both reads below are valid, and drops what
    // follows the second number.
    numbers.resize(2);
    const int kind = static_cast<int>(numbers[0]), value = static_cast<int>(numbers[1]);
    if (row.showType == 1) stage_->setScale(0.8f);  // wings are wider than the stage
    // Builds the item id from the two numbers. 123 and 6 give 1230006, with the suffix "_1"; kind
    // 140 spaces its values by a hundred, so 140 and 6 give 1400601. Both are keys of
    // offsetOfLook.
    if (row.showType == 1)
      showLook(kind * 10000 + (kind == 140 ? value * 100 + 1 : value), kind == 123 || kind == 124 ? "_1" : "",
               true);
    if (row.showType == 2) showAppearance(kind, value);
    if (row.showType == 3)
      AnimationManager::showEffect("liedizhanaoyi", "liedizhanaoyi", *stage_, {}, {.dir = 0});
  }

 private:
  // Plays the effect named after the item's picture plus the suffix; an unknown item leaves the
  // stage as it is.
  void showLook(int itemId, std::string_view suffix, bool shifted) {
    const auto* item = gameconfig::itemVO[itemId];
    if (!item) return;
    const std::string look = fmt::format("{}{}", item->s5picName, suffix);
    AnimationManager::showEffect(look, look, *stage_, shifted ? offsetOfLook(itemId) : Vec2{}, {.dir = 0});
  }

  void showAppearance(int kind, int itemId) {
    // Counts on from 2, so clothes are 3, wings 4 and mount 5, matching the first number of the
    // cloths cell. A kind outside 2 to 5 gets the plain effect without a figure.
    enum { aura = 2, clothes, wings, mount };
    if (kind < aura || kind > mount) return showLook(itemId, "_1", false);
    // A copy, so that trying on the prize leaves the player's own skin alone.
    p_skin skin = myRole.skin;
    // The conditional picks the one skin field to overwrite. An aura has none: it is played as an
    // effect on the stage once the figure is there.
    if (kind != aura)
      (kind == clothes ? skin.clothes : kind == wings ? skin.fashion_wing : skin.mounts) = itemId;
    const auto figure = ui::addChild(stage_, make<Animations>(AnimationManager::TYPE_PLAYER), at(0, -100));
    figure->setScale(1.8f);
    figure->setBaseInfo(myRole.sex, myRole.category);
    figure->updateSkin(skin);
    figure->startPlay(kind == clothes ? AnimationManager::ACTION_STAND : AnimationManager::ACTION_RUN,
                      kind == clothes ? 4 : 3);
    if (kind == aura) showLook(itemId, "_1", true);
  }

  Ref<> stage_;
};

struct GoodsEffectTipFeature : Feature {
  void init() override {
    // mayOpen refuses a type without a row, and the constructor's at() relies on that.
    window<GoodsEffectTip>(
        EventType::OPEN_CLOSE_GOODS_EFFECT_TIP,
        {.sheets = {"allPlist/openServerAct.plist"},
         .mayOpen = [](const OpenClose& how) { return gameconfig::openServerActivity[how.type] != nullptr; },
         .dormant = true});
  }
};
const FeatureOf<GoodsEffectTipFeature> goodsEffectTip{"openServerAct"};

}  // namespace
