/*
 * Creates the parts of the main screen and places them by its corners and lower middle, mostly
 * with offsets from the form. Parts that others need are kept in public fields or handed on
 * directly. The constructor makes the view's own children; onEnter and onExit look after what lies
 * outside it, on the UI layer.
 */
#include "gamecore/modules/hud/mainUI/root/main_ui_view.h"

#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/hud/mainUI/foot/chat_strip.h"
#include "gamecore/modules/hud/mainUI/foot/gain_tips.h"
#include "gamecore/modules/hud/mainUI/foot/push_view.h"
#include "gamecore/modules/hud/mainUI/head/element_head_view.h"
#include "gamecore/modules/hud/mainUI/head/head_layer.h"
#include "gamecore/modules/hud/mainUI/main_screen.h"
#include "gamecore/modules/hud/mainUI/root/exp_bar.h"
#include "gamecore/modules/hud/mainUI/skills/skill_area.h"
#include "gamecore/scene/heartbeat.h"
#include "gamecore/scene/scene_control_view.h"

MainUIView::MainUIView(bool isInSafeArea) {
  setContentSize(LayerManager::uiLayer->getContentSize());
  setAnchorPoint({0, 0});
  const auto [width, height] = getContentSize();

  // The origin is the lower left corner, so height is the upper edge. The form's values are added
  // to these points as offsets.
  const Vec2 upperLeft{0, height}, upperRight{width, height}, lowerMiddle{width / 2, 0};
  const auto add = [this](auto part, At place) {
    part->setAnchorUsed(true);
    return ui::addChild(*this, std::move(part), place);
  };
  add(make<MainUIHeadLayer>(), at(upperLeft).anchor(0, 1).z(101));
  activityView = add(make<MainUIActivityView>(width), at(upperRight).z(100));
  smallMapBtn = add(make<SmallMapButton>(isInSafeArea), at(upperRight).anchor(1, 1).z(99));
  add(make<MainUISkillView>(), at(width, 0));
  // Made before the function view, which takes it as an argument.
  const auto chatView = add(make<MainUIChatView>(), at(lowerMiddle + form_["chatView"]).anchor(0.5f, 1));
  funcView = add(make<MainUIFuncView>(chatView), at(lowerMiddle + form_["funcView"]).z(10));
  add(make<SceneControlView>(), at(SceneControlView::place));
  // The tracker may be null, and then its place stays empty.
  if (Own<Node> tracker = MainScreen::guests.missionTracker())
    add(std::move(tracker), at(upperLeft + form_["missionView"]).anchor(0, 1));
  add(make<MainUIPushView>(), at(form_["pushView"]));
  add(make<MainUIExpBar>(), at(lowerMiddle + form_["expBar"]).anchor(0.5f, 0).z(11));
  add(make<MainUIElementHeadView>(), at(upperLeft + form_["elementHeadview"]).anchor(0, 1).z(102));
}

void MainUIView::onEnter() {
  // The tips are a child of the UI layer, not of this view, so they don't leave with it. onExit
  // has to remove them, or entering again would add a second set.
  mainuiTips_ = ui::addChild(LayerManager::uiLayer, make<MainUITips>(), at(form_["mainuiTips"]).z(101));
  const Ref<> netDelay = SceneModule::createNetStatusView();
  // The button gives a point on the screen, which is turned into the layer's own coordinates here.
  at(LayerManager::uiLayer->convertToNodeSpace(smallMapBtn->netDelayPlace()))
      .anchor(0, 0.5f)
      .apply(*netDelay);
}

void MainUIView::onExit() { ui::removeSelf(mainuiTips_); }
