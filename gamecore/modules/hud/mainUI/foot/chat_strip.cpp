/*
 * Shows incoming chat lines at a steady pace and opens or closes the chat window on a tap. Each
 * MAINUI_CHATMESSAGE_ADD event goes through queue() into waiting_; showOldest() takes one line out
 * per half second, has createChatItem() build its node and hands that to lines_. pacing_ tells
 * whether the timer of this chain is running. The voice buttons only report push-to-talk steps as
 * events.
 */
#include "gamecore/modules/hud/mainUI/foot/chat_strip.h"

#include "gamecore/manager/dormant.h"
#include "gamecore/modules/hud/mainUI/foot/loudspeaker_bar.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr Size stripSize{400, 50};
constexpr std::size_t mostWaitingLines = 10;
constexpr float linePace = 0.5f;
constexpr Color chatGreen{0x8c, 0xf7, 0x2e};

Own<Node> getChannelIcon(const Text& channel) {
  auto name = ui::newLabel(channel, {.size = 15, .color = ui::color::orange4});
  // The tag is never narrower than 44: a label 30 wide would need 40 and gets 44, one 50 wide gets
  // 60.
  auto tag = ui::new9Spr("#common/channelbj.png", {std::max(44.0f, name->getContentSize().width + 10), 21});
  ui::addChildEx(*tag, std::move(name), {0.5f, 0.5f});
  return tag;
}

}  // namespace

MainUIChatView::MainUIChatView() : BaseLayer(ui::Touches::ignored, stripSize) {
  ui::addBackground(*this, "#common/mainuichatbj.png");
  ui::addChildEx(*this, ui::newCustomButton({}, {}, {.box = stripSize}), {0.5f, 0.5f})->onClick([this] {
    // The flag follows the open and close events rather than this tap, so the strip toggles
    // correctly when the window was opened from elsewhere.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CHAT_VIEW,
                              {.tag = chatWindowOpen_ ? OpenClose::close : OpenClose::open});
  });
  const Size inner{stripSize.width - 10, stripSize.height - 2};
  const auto window = ui::addChild(*this, make<engine::ClipNode>(inner), at(6, 1));
  lines_ = ui::addChildEx(window,
                          make<ui::LabelContentUtil>(ui::LabelContentUtil::Options{.size = inner, .gap = 2}),
                          {0, 1}, {}, anchored(0, 1));
  form_.add("lbnode", make<LoudspeakerBar>());
  if (Dormant::awake) {
    addVoiceButton("#mainui/voice_family.png", "familyVoice", CHAT_CHANNEL::FAMILY);
    addVoiceButton("#mainui/voice_world.png", "worldVoice", CHAT_CHANNEL::WORLD);
  }

  listen(EventType::MAINUI_CHATMESSAGE_ADD, [this](const ChatStripLine& line) { queue(line); });
  // Others open the window too.
  listen(EventType::OPEN_CLOSE_CHAT_VIEW,
         [this](const OpenClose& how) { chatWindowOpen_ = how.tag != OpenClose::close; });
  listen(EventType::CLOSE_CHAT_VIEW, [this] { chatWindowOpen_ = false; });
}

void MainUIChatView::makeRoom(bool raised) {
  // The resting height is taken once, at the first call, so repeated calls don't add up: from 10
  // the strip rises to 88 and returns to 10.
  if (!restingY_) restingY_ = getPositionY();
  constexpr int slide = 1;
  // A slide still under way is stopped first, or two moves would pull at the same strip.
  stopActionByTag(slide);
  runAction(action::moveTo(0.25f, {getPositionX(), *restingY_ + (raised ? 78 : 0)}), slide);
}

void MainUIChatView::queue(const ChatStripLine& line) {
  waiting_.push_back(line);
  // In a burst the oldest waiting line is dropped, so the strip stays close to the newest talk.
  if (waiting_.size() > mostWaitingLines) waiting_.pop_front();
  if (!pacing_) showOldest();
}

void MainUIChatView::showOldest() {
  // An empty queue ends the chain, and the next queue() starts it again. The timer is set even
  // after the last line, so one arriving 0.2 seconds later still waits its turn.
  pacing_ = !waiting_.empty();
  if (!pacing_) return;
  after(linePace, [this] { showOldest(); });
  const ChatStripLine line = std::move(waiting_.front());
  waiting_.pop_front();
  lines_->addNode(createChatItem(line));
}

Own<Node> MainUIChatView::createChatItem(const ChatStripLine& line) const {
  Own<Node> tag = getChannelIcon(line.channel);
  const float left = tag->getContentSize().width + 5, width = lines_->getContentSize().width;
  const ui::HtmlOptions look{.width = width - left,
                             .size = 16,
                             .color = line.isBroadCast ? ui::color::def : chatGreen,
                             .lineGap = 5};
  // The wide blanks keep a gap between title and content, over which the voice picture is laid
  // below.
  const Markup roomForVoice = line.voice_len ? "　　　　　" : "";
  auto text = ui::newHtmlLabel(line.title + roomForVoice + line.content, look);

  auto item = ui::newNode({width, std::max(text->getContentSize().height, tag->getContentSize().height)});
  ui::addChildEx(*item, std::move(tag), {0, 1}, {}, anchored(0, 1));
  ui::addChildEx(*item, std::move(text), {0, 1}, {left, 0}, anchored(0, 1));
  if (line.voice_len) {
    // The title is measured alone, at the same size 16, to find where the gap begins: a tag of 44
    // gives left = 49, and a title 60 wide puts the picture at 113.
    const float afterTitle = left + ui::newHtmlLabel(line.title, {.size = 16})->getContentSize().width + 4;
    const auto voice =
        ui::addChildEx(*item, ui::newSpr("#common/voic_msg.png"), {0, 1}, {afterTitle, 0}, anchored(0, 1));
    voice->setScale(0.6f);
    ui::addChildEx(voice,
                   ui::newLabel(fmt::format("{}秒", *line.voice_len),
                                {.size = 22, .color = {0xcd, 0xc8, 0xb1}, .stroke = true}),
                   {0.5f, 0.5f});
  }
  return item;
}

void MainUIChatView::addVoiceButton(std::string_view picture, std::string_view key, int channel) {
  const auto button = form_.add(key, ui::newSpr(picture));
  const auto tell = [channel](PushToTalk::Step step) {
    Dispatcher::dispatchEvent(EventType::MAINUI_PUSH_TO_TALK, {step, channel});
  };
  button->onTouch(
      {.began =
           [button, tell](const Touch& touch) {
             // Returning false declines the touch; only an accepted one goes on to the steps
             // below.
             if (!button->containsWorldPoint(touch.location)) return false;
             tell(PushToTalk::pressed);
             return true;
           },
       .moved =
           [button, tell](const Touch& touch) {
             // This area is fixed in the button's own coordinates and starts 20 left of its edge,
             // so a slight drift of the finger still counts as inside.
             const bool near = Rect{-20, 0, 150, 90}.contains(button->convertToNodeSpace(touch.location));
             tell(near ? PushToTalk::inside : PushToTalk::outside);
           },
       .ended = [tell](const Touch&) { tell(PushToTalk::released); },
       .cancelled =
           [tell](const Touch&) {
             tell(PushToTalk::outside);  // half a sentence is not sent
             tell(PushToTalk::released);
           }});
}
