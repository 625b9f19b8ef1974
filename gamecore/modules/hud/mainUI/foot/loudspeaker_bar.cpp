/*
 * Queues loudspeaker messages and runs them through the bar one at a time. showNext() rebuilds the
 * bar for the first message waiting, and runPass() moves its text across, then repeats it or
 * returns to showNext(). playing_ stays set from the first message until the queue runs dry, so a
 * new message starts the chain only when the bar is idle.
 */
#include "gamecore/modules/hud/mainUI/foot/loudspeaker_bar.h"

#include "gamecore/ui/ui.h"

namespace {
constexpr std::size_t mostLoudspeakerLines = 30;
constexpr int passesOfALine = 3;
constexpr float passSeconds = 10;
}  // namespace

LoudspeakerBar::LoudspeakerBar() : BaseLayer(ui::Touches::ignored, {405, 40}) {
  listen(EventType::CHAT_LABA_DISPLAY, [this](const LoudspeakerLine& line) {
    waiting_.push_back(line);
    // The message that has waited longest gives way.
    if (waiting_.size() > mostLoudspeakerLines) waiting_.pop_front();
    if (!playing_) showNext();
  });
}

void LoudspeakerBar::showNext() {
  removeAllChildren();
  playing_ = !waiting_.empty();
  if (!playing_) return;
  const LoudspeakerLine line = std::move(waiting_.front());
  waiting_.pop_front();

  const ui::Form form(*this, "MainUIChatView");
  const auto [width, height] = getContentSize();
  ui::addChildEx(*this, ui::newSpr("#mainui/loudspeaker_bg.png"), {0.5f, 0.5f});
  form.add("laba", ui::newSpr("#common/laba.png"));
  const std::string card = fmt::format("#common/yuekaicon{}.png", line.vip);
  // Without a card picture the title moves left, from 66 to 38.
  const bool hasCard = line.vip != 0 && engine::pictureExists(card);
  if (hasCard) form.add("yueka", ui::newSpr(card));
  const auto title = ui::addChild(*this, ui::newHtmlLabel(line.title, {.size = 16}),
                                  at(hasCard ? 66 : 38, height / 2).anchor(0, 0.5f));

  // The text gets the room between title and right edge: a title ending at 120 leaves 405 - 125 -
  // 8 = 272. A very long title leaves 0, not a negative width.
  const float left = title->getBoundingBox().right() + 5;
  const auto window = ui::addChild(
      *this, make<engine::ClipNode>(Size{std::max(width - left - 8, 0.0f), height}), at(left, 0));
  runPass(ui::addChild(window, ui::newHtmlLabel(line.content, {.size = 18}), anchored(0, 0.5f)),
          passesOfALine);
}

void LoudspeakerBar::runPass(const Ref<>& content, int passesLeft) {
  // From the window's right edge until the text's end has passed the left one. The time is fixed,
  // so long texts run faster.
  const Vec2 start = ui::pointIn(*content->getParent(), {1, 0.5f});
  content->setPosition(start);
  content->runAction(
      action::sequence(action::moveTo(passSeconds, {-content->getContentSize().width, start.y}),
                       action::call([this, content, passesLeft] {
                         // Three passes if nobody else waits; otherwise the next message follows
                         // when the current pass ends.
                         passesLeft > 1 && waiting_.empty() ? runPass(content, passesLeft - 1) : showNext();
                       })));
}
