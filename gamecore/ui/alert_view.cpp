/*
 * Shows dialogs on the alert layer and stores which of them the player does not want to see again
 * today. A request may be answered at once from that choice, may renew an open dialog with the
 * same question and owner, or builds a new one. The list `unanswered` holds the waiting dialogs;
 * an entry goes when its dialog is answered, gives way or leaves the scene. A button runs its work
 * through act, then removes the dialog, and onExit tells onClosed. Within a dialog, callbacks are
 * dropped once its owner is gone.
 */
#include "gamecore/ui/alert_view.h"

#include "engine/canvas.h"
#include "engine/quick_touches.h"
#include "engine/store.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/constants.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/ui/choices.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace ui {
namespace {

constexpr std::size_t mostDialogs = 8;  // the oldest gives way
constexpr float aboveText = 65, belowText = 66, checkBoxHeight = 36;

/// The dialogs that wait for an answer, oldest first.
struct Unanswered {
  Ref<AlertView> view;
  Ref<> owner;
  Markup question;
  bool asks = true;  // its last button does something; else it is a mere notice
};
std::vector<Unanswered> unanswered;

// Custom buttons take precedence over btns, as in addButtons. Without any button the dialog is a
// notice.
bool lastButtonActs(const AlertSpec& spec) {
  if (!spec.customButtons.empty()) return spec.customButtons.back()->clickWork() != nullptr;
  return !spec.btns.empty() && spec.btns.back().work;
}

bool isNotice(const AlertView& view) {
  return std::ranges::any_of(unanswered,
                             [&view](const Unanswered& one) { return one.view.get() == &view && !one.asks; });
}

void answered(const AlertView& view) {
  std::erase_if(unanswered, [&view](const Unanswered& one) { return one.view.get() == &view; });
}

}  // namespace

AlertView::AlertView(AlertSpec spec, const Ref<>& owner)
    : BaseLayer(Touches::swallowed, spec.size),
      owner_(owner),
      tag_(spec.dontShowAgain),
      owned_(owner),
      closesOutside_(spec.closesOutside),
      onCloseButton_(std::move(spec.onCloseButton)),
      onClosed_(std::move(spec.onClosed)) {
  setAnchorUsed(true);
  setAnchorPoint({0.5f, 0.5f});
  setOwnTaps(true);
  screenShotCreateBlurredSpr(*this);
  const bool checkBox = !tag_.empty();
  // The text is laid out first because its height decides that of the box. A text 300 high with a
  // check box needs 300 + 65 + 66 + 36 = 467, so a box of 400 grows to 467. Text too high for the
  // screen scrolls instead. Content that the caller brings leaves the size as given.
  if (!spec.content) {
    const float around = aboveText + belowText + (checkBox ? checkBoxHeight : 0);
    const Size most = {spec.size.width - 50, engine::canvas::size().height - around};
    const HtmlOptions options{
        .width = most.width, .size = 18, .color = color::def, .lineGap = 10, .align = Align::center};
    spec.content = newHtmlLabel(spec.desc, options);
    if (spec.content->getContentSize().height > most.height)
      spec.content = newScrollingText(spec.desc, most, options);
    // A long question makes the box higher.
    setContentSize(
        {spec.size.width, std::max(spec.size.height, spec.content->getContentSize().height + around)});
  }
  addBackground(*this, "#common/bg5.png");
  addTitle(spec);
  desc_ = addChildEx(*this, std::move(spec.content), {0.5f, 1}, {0, -aboveText}, anchored(0.5f, 1));
  if (checkBox) addCheckBox();
  if (spec.closeButton) {
    close_ = addChildEx(*this, newSmallCloseButton(), {1, 1}, {-11, -16}, At().z(2));
    close_->onClick([this] { onCloseClickedHandler(); });
  }
  addButtons(spec);
  if (spec.closeButton || closesOutside_) closeOnKeyC(*this);
  if (closesOutside_) closeOnEscape(*this);
}

void AlertView::addTitle(AlertSpec& spec) {
  if (spec.titleBg)
    addChildEx(*this, new9Spr("#common/title_bg.png", {spec.size.width, 32}), {0.5f, 1}, {0, -23});
  if (!spec.titleImgPath.empty())
    addChildEx(*this, newSpr(spec.titleImgPath), {0.5f, 1}, {0, -23});
  else
    addChildEx(*this, newHtmlLabel(spec.title, {.size = 20, .color = color::orange4}), {0.5f, 1}, {0, -23});
}

void AlertView::addCheckBox() {
  auto box = newCheckBoxButton("今日不再提示", {.color = color::orange});
  box->onClick([this](bool on) {
    checked_ = on;
    // A question only notes the tick, and choose stores it later; a notice stores it at once, and
    // unticking takes it back. This is asked at the click because the dialog joins `unanswered`
    // after its constructor has run.
    if (isNotice(*this)) setDontShowAgain(tag_, on);  // however it is closed
  });
  addChildEx(*this, std::move(box), {0.5f, 0}, {0, 88}, anchored(0.5f, 0.5f));
}

void AlertView::addButtons(AlertSpec& spec) {
  const bool custom = !spec.customButtons.empty();
  if (custom)
    for (auto& button : spec.customButtons)
      button->onClick([this, work = button->clickWork()](Button& clicked) {
        choose([&] {
          if (work) work(clicked);
        });
      });
  else
    for (std::size_t i = 0; i < spec.btns.size(); ++i) {
      AlertButton& wanted = spec.btns[i];
      // An empty text gets a default: the first of two buttons reads 取 消, any other 确 定.
      if (wanted.text.empty()) wanted.text = i == 0 && spec.btns.size() == 2 ? "取 消" : "确 定";
      spec.customButtons.push_back(newBlueButton(wanted.text));
      spec.customButtons.back()->onClick([this, work = std::move(wanted.work)] { choose(work); });
    }

  const std::size_t count = spec.customButtons.size();
  if (count > 3)
    throw std::invalid_argument(fmt::format("addCustomButton不能自动布局超过3个,当前为{}", count));
  // Offsets count from the middle of the box. At a width of 400, two buttons stand at -100 and
  // 100, three at -120, 0 and 120.
  const float quarter = spec.size.width / 4;
  const std::vector<float> offsets = count == 3   ? std::vector{-quarter - 20, 0.0f, quarter + 20}
                                     : count == 2 ? std::vector{-quarter, quarter}
                                                  : std::vector{0.0f};
  for (std::size_t i = 0; i < count; ++i) {
    const Ref<Button> button = addChildEx(*this, std::move(spec.customButtons[i]), {0.5f, 0},
                                          {offsets[i], 40}, anchored(0.5f, 0.5f));
    buttons_.push_back(button);
    // The dividing line stands above the custom buttons; one 50 high puts it at 55 + 25 = 80. It
    // is kept among buttons_ so that renew removes it with them.
    if (custom && i == 0)
      buttons_.push_back(addChildEx(*this, new9Spr("ui/filter.png", {spec.size.width - 40, 2}), {0.5f, 0},
                                    {0, 55 + button->getContentSize().height / 2}));
  }
}

// Gives an open dialog new buttons and callbacks; its text, title and size stay. The earlier
// onClosed is told last, when the new callbacks are in place.
void AlertView::renew(AlertSpec spec) {
  for (const Ref<>& part : std::exchange(buttons_, {})) removeSelf(part);
  addButtons(spec);
  onCloseButton_ = std::move(spec.onCloseButton);
  const auto closed = std::exchange(onClosed_, std::move(spec.onClosed));
  if (closed && !ownerGone()) closed();
}

// Takes the work by value, so it stays alive even if running it replaces onCloseButton_ or removes
// the button that held it.
void AlertView::act(const std::function<void()> work) {
  const auto open = unanswered;
  // If the dialog were still listed, show would renew it and the caller would then remove it, new
  // question and all.
  answered(*this);  // the work may ask the same again
  try {
    if (work && !ownerGone()) Log::guard("button of a dialog", work);
  } catch (const engine::quickTouches::Press::Ended&) {
    // The exception also skips the rest of choose or onCloseClickedHandler, so the dialog is not
    // removed and no choice is stored.
    unanswered = open;  // the dialog stays until the player has read it
    throw;
  }
}

void AlertView::choose(const std::function<void()>& work) {
  const bool agrees = work != nullptr;  // a plain 取消 agrees to nothing
  act(work);
  if (checked_ && agrees) setDontShowAgain(tag_, true);
  removeFromParent();
}

// Stores no choice, so a tick on a question is lost when it is closed this way.
void AlertView::onCloseClickedHandler() {
  act(onCloseButton_);
  removeFromParent();
}

bool AlertView::onTouchBegan(const Touch& touch) {
  if (closesOutside_ && !containsWorldPoint(touch.location)) onCloseClickedHandler();
  return true;
}

// Also reached when the dialog is removed without an answer, as when the oldest gives way. The
// exchange keeps onClosed from running twice.
void AlertView::onExit() {
  BaseLayer::onExit();
  answered(*this);
  const auto work = std::exchange(onClosed_, nullptr);
  if (work && !ownerGone()) work();
}

namespace {

Ref<AlertView> show(AlertSpec spec, const Ref<>& owner) {
  // The price becomes part of the name: "buy" at 20 is stored as "buy 20", so at 30 the player is
  // asked again.
  if (!spec.dontShowAgain.empty() && spec.price != 0) spec.dontShowAgain += fmt::format(" {}", spec.price);
  // Answers for the player with the last of btns and returns an empty Ref, which callers must
  // expect.
  if (!spec.dontShowAgain.empty() && getDontShowAgain(spec.dontShowAgain)) {
    if (!spec.btns.empty() && spec.btns.back().work) spec.btns.back().work();
    return {};
  }
  const Markup question = spec.desc;
  // Read before spec is moved from, since addButtons takes the work out of it.
  const bool asks = lastButtonActs(spec);
  for (const Unanswered& open : unanswered)
    if (open.view && !question.empty() && open.question == question && open.owner == owner) {
      // Copied first, because renew runs a callback that may change `unanswered` while `open`
      // still refers into it.
      const Ref<AlertView> view = open.view;
      view->renew(std::move(spec));
      return view;
    }
  if (unanswered.size() >= mostDialogs) {
    // The copy keeps hold of the view after its entry is erased. Giving way runs none of its
    // buttons, just onClosed.
    const Ref<> oldest = unanswered.front().view;
    unanswered.erase(unanswered.begin());
    removeSelf(oldest);
  }
  LayerManager::createLayers();
  const Size screen = engine::canvas::size();
  const auto view = addChild(*LayerManager::alertLayer, make<AlertView>(std::move(spec), owner),
                             at(screen.width / 2, screen.height / 2));
  unanswered.push_back({view, owner, question, asks});
  return view;
}

}  // namespace

Ref<AlertView> createAlertView(Node& owner, AlertSpec spec) {
  const Ref<AlertView> dialog = show(std::move(spec), refTo(owner));
  if (dialog) closeWith(owner, dialog);
  return dialog;
}

Ref<AlertView> createAlertView(AlertSpec spec) { return show(std::move(spec), {}); }

// 取 消 carries no work, so a ticked box is stored only with 确 定, the same button that later runs
// unasked.
Ref<AlertView> confirm(Node& owner, const Markup& question, std::function<void()> yes,
                       std::string dontShowAgain, std::int64_t price) {
  return createAlertView(owner, {.desc = question,
                                 .btns = {{"取 消"}, {"确 定", std::move(yes)}},
                                 .dontShowAgain = std::move(dontShowAgain),
                                 .price = price});
}

Ref<AlertView> createGoldTip(Node& owner, int price, std::function<void()> yes) {
  return confirm(
      owner,
      markup("确定花费 {} {}？", HtmlUtil::font(price, color::yellow, 18), GameConstants::MONEY_GOLD_NAME),
      std::move(yes));
}

// With no close button and no closing by a tap outside, the player has to press the single button,
// which gets the default text 确 定.
Ref<AlertView> showWarnView(const Markup& text, std::function<void()> confirmed) {
  return createAlertView(
      {.desc = text, .btns = {{"", std::move(confirmed)}}, .closeButton = false, .closesOutside = false});
}

// --- The choice of the day ---

namespace {

std::string storeKey(std::string_view name) {
  return fmt::format("{}dontShowAgain{}", DataGlobal.myId, name);
}

}  // namespace

// The stored value is the day of the choice, so it lapses by itself when the date changes.
bool getDontShowAgain(std::string_view name) {
  return engine::deviceStore().text(storeKey(name)) == DateUtil::today();
}

void setDontShowAgain(std::string_view name, bool silent) {
  engine::deviceStore().setText(storeKey(name), silent ? DateUtil::today() : "null");
}

}  // namespace ui
