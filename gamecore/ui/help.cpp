/*
 * Shows help texts in two kinds of popup. The introduction is built directly and centred on the
 * alert layer, its text scrolling in a frame of fixed size. The rule popup goes through an event
 * instead: showing and closing both dispatch it, and the listener creates the view, keeps the
 * reference to the open one and hands it back to the panel manager. So `listenForRules` has to run
 * before `showRuleDesc` can show anything.
 */
#include "gamecore/ui/help.h"

#include "engine/canvas.h"
#include "gamecore/config/tables/game_desc.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/scroll_view.h"
#include "gamecore/ui/sprite.h"

namespace ui {
namespace {

// A row that the table lacks gives empty markup.
Markup textOf(int row) {
  const GameDescRow* found = gameconfig::gameDesc[row];
  return found ? Markup::of(std::string(found->desc)) : Markup();
}

}  // namespace

Own<Button> newWenHaoButton(int gameDesc) {
  auto button = newWenHaoButton();
  // The window is looked up at the touch, because the button stands in no window while it is being
  // built.
  button->onClick([gameDesc](Button& touched) { createIntroduceView(windowOf(touched), gameDesc); });
  return button;
}

// --- The introduction ---

IntroduceView::IntroduceView(const Text& title, const Markup& text)
    : BaseLayer(Touches::swallowed, {463, 345}) {
  const ui::Form form(*this, "IntroduceView");
  addDimming(*this);
  const auto frame = form.add("bjPic", new9Spr("#common/panel3.png", getContentSize()));
  addChildEx(frame, new9Spr("#common/middleBj.png", {440, 282}), {0.5f, 0}, {0, 5}, anchored(0.5f, 0).z(3));
  form.add("titleTxt", newLabel(title, {.size = 25, .color = color::yellow, .stroke = true}));
  form.add("closeBtn", newMiddleCloseButton(), At().z(3))->onClick([this] { onCloseClickedHandler(); });

  form.add("scrollview",
           newScrollview(Dir::VER, newHtmlLabel(text, {.width = 395, .size = 18, .lineGap = 6}), {415, 260}),
           At().z(4));
}

Ref<IntroduceView> createIntroduceView(Node& owner, const Text& title, const Markup& text) {
  // Has to come before `alertLayer` is dereferenced below.
  LayerManager::createLayers();
  auto view = make<IntroduceView>(title, text);
  closeWith(owner, refTo(*view));
  view->setAnchorUsed(true);
  const Size screen = engine::canvas::size();
  return addChild(*LayerManager::alertLayer, std::move(view),
                  at(screen.width / 2, screen.height / 2).anchor(0.5f, 0.5f));
}

Ref<IntroduceView> createIntroduceView(Node& owner, int gameDesc) {
  const GameDescRow* row = gameconfig::gameDesc[gameDesc];
  // A missing row still opens the popup, with a blank title and no text.
  return createIntroduceView(owner, row ? row->name : "", textOf(gameDesc));
}

// --- The rules ---

RuleDescView::RuleDescView(const RuleText& rule) : BaseLayer(Touches::swallowed) {
  std::string text = (rule.desc.empty() ? textOf(1) : rule.desc).string();
  // The search restarts at the front after each cut, so it ends only when no "&nbsp;" (6 signs) is
  // left.
  for (std::size_t at; (at = text.find("&nbsp;")) != text.npos;) text.erase(at, 6);
  const float width = rule.size.width - 65;
  const Markup markup = Markup::of(std::move(text));
  auto label = rule.plain
                   ? newHtmlLabel(markup, {.width = width, .size = 18, .color = color2::brown})
                   : newHtmlLabel(markup, {.width = width, .size = 16, .color = color::white, .lineGap = 8});
  // The popup shrinks by what the text leaves free of 280. With the default height of 376, a text
  // 120 high gives 376 - (280 - 120) = 216; one 500 high keeps 376 and scrolls.
  const float shown = std::min(label->getContentSize().height, 280.0f);
  const Size size = {rule.size.width, rule.size.height - (280 - shown)};
  setContentSize(size);

  addDimming(*this, 200);
  closeOnEscape(*this);
  addBackground(*this, "#common/bg5.png");
  addChildEx(*this, newLabel("系统说明", {.size = 20, .color = color::yellow}), {0.5f, 1}, {0, -10},
             anchored(0.5f, 1));
  addChildEx(*this, new9Spr("ui/filter.png", {size.width - 100, 3}), {0.5f, 1}, {0, -40}, anchored(0.5f, 1));
  ui::addChild(*this, newScrollview(Dir::VER, std::move(label), {size.width - 25, shown}), at(20, 28));
}

void RuleDescView::onCloseClickedHandler() {
  // The listener below answers this by clearing its reference; while that is set, no other rule
  // popup opens.
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RULE_DESC_VIEW, {.tag = OpenClose::close});
  removeFromParent();
}

bool RuleDescView::onTouchBegan(const Touch& touch) {
  if (!containsWorldPoint(touch.location)) onCloseClickedHandler();
  return true;
}

Subscription listenForRules() {
  return Dispatcher::addEventListener(EventType::OPEN_CLOSE_RULE_DESC_VIEW, [](const OpenClose& how) {
    static Ref<RuleDescView> open;
    // `open` is null again before `popView` runs, so the next opening event is let through.
    if (how.tag == OpenClose::close) return PanelManager::popView(std::exchange(open, nullptr));
    // While a popup is open, a further request is dropped together with its text.
    if (open) return;
    // An event without a text opens the default `RuleText`, whose empty `desc` makes the
    // constructor take row 1.
    const RuleText* text = how.get<RuleText>();
    open = PanelManager::pushView(make<RuleDescView>(text ? *text : RuleText()));
  });
}

void showRuleDesc(int gameDesc) { showRuleDesc(RuleText{.desc = textOf(gameDesc)}); }

void showRuleDesc(RuleText text) {
  Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RULE_DESC_VIEW, {.data = std::move(text)});
}

}  // namespace ui
