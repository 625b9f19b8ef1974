/*
 * Builds the panels of the first hours, whose constructors lay out the pictures and also set up
 * what ends them. The welcome ends in a run to the main mission, the opening panel in the callback
 * it was given, and the trial popup in the role window. The first three panels expect their sheet
 * to be loaded by whoever makes them, while showTrialEndPopup loads its own.
 */
#include "gamecore/modules/missions/mission/guide/newcomer_panels.h"

#include "engine/canvas.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/by_class.h"
#include "gamecore/common/guide.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Vec2 middle = {0.5f, 0.5f};

// With sex 1 the category plays no part; otherwise it chooses one of three effects.
std::string_view presentationOf(int sex, int category) {
  if (sex == 1) return "zhanshitx1";
  return ofClass(category, "zhanshitx2", "fashitx1", "daoshitx1");
}

}  // namespace

WelcomePanel::WelcomePanel() : BaseLayer(ui::Touches::swallowed, engine::canvas::size()) {
  // Raised here and lowered in onExit, so it holds for as long as the panel is up.
  PlayerGuideModule::getInstance().isWelcomeShow = true;
  ui::addChild(*this, ui::newLayer(getContentSize(), {0, 0, 0, 150}));
  ui::addChildEx(*this, ui::newSpr("#welcome/1.png"), middle, {0, 50});
  const auto start = ui::addChildEx(
      *this, ui::newCustomButton({"#welcome/2.png"}, {}, {.nameImage = "#welcome/3.png"}), middle, {0, -90});
  ui::newGuideTip(*start, {.touchType = GuideTouch::onTarget, .type = GuideSide::right});
  start->onClick([this] {
    // The panel goes first, and the run that follows needs nothing from it.
    removeFromParent();
    MissionController::autoFindTarget();
  });
  ui::closeOnKeyC(*this);
}

// Lowering the flag here covers every way out, be it the button, the key or removal by the feature
// when the stores are renewed.
void WelcomePanel::onExit() {
  BaseLayer::onExit();
  PlayerGuideModule::getInstance().isWelcomeShow = false;
}

SystemOpenEffPanel::SystemOpenEffPanel(int type, std::function<void()> callBack)
    : BaseLayer(ui::Touches::swallowed, engine::canvas::size()) {
  ui::addChild(*this, ui::newLayer(getContentSize(), {0, 0, 0, 100}));
  ui::addChildEx(*this, ui::newSpr("#systemOpenEff/1.png"), middle);
  ui::addChildEx(*this, ui::newSpr(fmt::format("#systemOpenEff/type_{}.png", type)), middle, {0, 15});
  // The bar takes 2.5 seconds to reach 100, and the callback follows about 0.05 seconds later,
  // once the panel has been removed.
  ui::addChildEx(*this, ui::newProgress("#systemOpenEff/2.png"), middle, {0, -23})
      ->moveTo(100, 2.5f, [this, callBack = std::move(callBack)] {
        // A frame without it first, or it would be in the picture of the screen that the next panel takes.
        setVisible(false);
        after(0.05f, [this, callBack] {
          removeFromParent();
          notify(callBack);
        });
      });
}

HeroActivityView::HeroActivityView(int sex, int category) : BaseLayer(ui::Touches::swallowed, {400, 560}) {
  ui::closeOnEscape(*this);
  // The effect's name is passed twice, as both arguments that showEffect expects first. Effects
  // loop unless told otherwise; here only "shenqijihuo" plays once.
  const auto play = [](std::string_view effect, Node& parent, Vec2 place, bool loop = true) {
    return AnimationManager::showEffect(effect, effect, parent, place, {.loop = loop});
  };
  // Added before the other children, so that the blurred screen lies behind them.
  ui::screenShotCreateBlurredSpr(*this);
  play("jihuodi", *this, {200, 280});
  const auto stand = ui::addChild(*this, ui::newSpr("#shenqi/bg2.png"), at(200, 95));
  play("jihuomingzi", *stand, ui::pointIn(*stand, middle));
  play("shenqijihuo", *this, {200, 310}, false);
  play(presentationOf(sex, category), *this, {200, 120})->setScale(0.8f);
  const auto title = ui::addChild(*this, ui::newSpr("#common/noOpacity.png"), at(200, 510));
  play("gongxihuode", *title, ui::pointIn(*title, middle));
  // There is one picture for each category, so the caller must pass 1, 2 or 3, as NewcomerFeature
  // does by clamping.
  ui::addChild(*this, ui::newSpr(fmt::format("#shenqi/zhiye{}.png", category)), at(200, 78));
  ui::addChild(*this, ui::newSpr("#shenqi/heroDes.png"), at(200, 40));
}

bool HeroActivityView::onTouchBegan(const Touch& touch) {
  // Asked before the view closes, while it still has its place on the screen. A touch outside the
  // 400 by 560 area closes the view too, but is not claimed.
  const bool inside = containsWorldPoint(touch.location);
  onCloseClickedHandler();
  return inside;
}

Ref<ui::BaseLayer> showTrialEndPopup() {
  SheetHold sheet = ui::addPlist("allPlist/tiyanheroend.plist");
  if (!sheet) return {};
  const auto popup = ui::createBlockView(ui::noWindow(), {540, 280});
  popup->keep(std::move(sheet));
  // The pieces get their places from the layout "TrialHeroEnd" by these names, so a renamed piece
  // needs the same change there.
  const ui::Form form(popup, "TrialHeroEnd");
  form.add("title", ui::newSpr("#tiyanheroend/1.png"));
  form.add("light", ui::newSpr("#tiyanheroend/19.png"));
  form.add("plus", ui::newSpr("#tiyanheroend/9_11.png"));
  form.add("secondHero", ui::newSpr("#tiyanheroend/19_2.png"));
  form.add("thirdHero", ui::newSpr("#tiyanheroend/19_1.png"));
  form.add("captions", ui::newLabel("开启第二角色          开启第三角色", {.color = ui::color::orange2}));
  form.add("openBtn", ui::newRed2Button("前往开启"))->onClick([popup] {
    // The popup closes before the role window is asked for, so the two do not overlap. The request
    // names role 2, the first one after the player's own character.
    PanelManager::popView(popup);
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ROLE_VIEW, {.data = RoleRequest{.roleIndex = 2}});
  });
  return popup;
}
