/*
 * Turns touches into clicks and keeps a button's picture, caption and size in step. A touch must
 * pass isUsable() and hits() to be claimed; show() then changes the look, and a release inside
 * leads through click() to the virtual onClicked(). An empty options_.box means that the button is
 * as large as its picture, while a set one fixes the size. ClaimButton adds three states on top,
 * and the functions at the end choose pictures for the standard buttons.
 */
#include "gamecore/ui/button.h"

#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/meaning.h"
#include "gamecore/ui/place.h"

namespace ui {

Button::Button(ButtonImages images, const Text& caption, ButtonOptions options)
    : images_(std::move(images)), options_(std::move(options)), redPoints_(*this) {
  setAnchorPoint({0.5f, 0.5f});
  picture_ = addChild(make<Sprite9>(images_.normal, options_.box), -1);
  // Calls the base version on purpose: the button's own setContentSize() would store the size in
  // options_.box, and the button would no longer follow the size of its picture.
  Node::setContentSize(options_.box == Size{} ? picture_->getContentSize() : options_.box);
  place();
  if (!options_.nameImage.empty()) setBtnNameImg(options_.nameImage);
  if (!caption.empty()) setString(caption);
  touch_ = &onTouch({
      .began =
          [this](const Touch& touch) {
            // A refused touch is not claimed, so a greyed or disabled button does not keep it from
            // others.
            if (!isUsable() || !hits(touch)) return false;
            show(Look::pressed);
            return true;
          },
      .ended =
          [this](const Touch& touch) {
            // The look goes back first, wherever the finger is lifted, and before the click work
            // runs.
            show(Look::normal);
            if (hits(touch)) click();
          },
      .cancelled = [this](const Touch&) { show(Look::normal); },
      .meaning =
          [this](Vec2) {
            if (!isUsable()) return engine::Meaning{};
            const auto* label = dynamic_cast<const Label*>(caption_.get());
            return meaningOf(*this, images_.normal + (label ? label->getString() : options_.nameImage));
          },
  });
}

bool Button::hits(const Touch& touch) const {
  // Tested in the button's own space. Pressing scales only picture and caption, not the button, so
  // the area does not shrink under the finger.
  const Rect area = clickRect_.value_or(Rect{0, 0, getContentSize().width, getContentSize().height});
  return area.contains(convertToNodeSpace(touch.location));
}

void Button::click() {
  // Asked again although the touch was checked when it began: the button may have been disabled
  // since, and code can call click() without a touch.
  if (isUsable()) onClicked();
}

void Button::onClicked() { notify(click_, *this); }

void Button::setContentSize(Size size) {
  // From here on the size is fixed, and changeBtnImg() fits new pictures into it.
  options_.box = size;
  Node::setContentSize(size);
  place();
  show(enabled_ ? Look::normal : Look::disabled);
}

void Button::place() {
  alignCenter(*this, *picture_);
  if (caption_) alignCenter(*this, *caption_, {0.5f, 0.5f}, options_.captionOffset);
}

void Button::show(Look look) {
  const std::string& wanted = look == Look::pressed ? images_.pressed : images_.disabled;
  // A look without a picture of its own falls back to the normal one.
  picture_->change(look == Look::normal || wanted.empty() ? images_.normal : wanted,
                   options_.box == Size{} ? getContentSize() : options_.box);
  const float scale = look == Look::pressed ? 0.95f : 1.0f;
  // The ratio to the previous scale, so that a caption shrunk to fit keeps its own factor: 0.8
  // becomes 0.76 while pressed and 0.8 again afterwards. Showing the same look twice gives 1 and
  // changes nothing.
  const float change = scale / std::exchange(scale_, scale);
  picture_->setScale(scale);
  if (caption_) caption_->setScale(caption_->getScaleX() * change, caption_->getScaleY() * change);
}

void Button::setString(const Text& caption) {
  // Null when there is no caption yet or when it is a picture; either way a new label takes its
  // place.
  auto* label = dynamic_cast<Label*>(caption_.get());
  if (!label) {
    removeSelf(caption_);
    const auto added =
        addChild(newLabel(caption, {.size = options_.size, .color = options_.color, .stroke = true}));
    caption_ = added;
    label = added.get();
    place();
  }
  label->setString(caption);
  // A long caption gets smaller rather than out of the button, unless it stands beside it.
  const float room = getContentSize().width - 12, width = label->getContentSize().width;
  // Judged by the vertical offset alone: in a button 40 high, a caption moved by 30 lies outside
  // and keeps its size.
  const bool inside = std::abs(options_.captionOffset.y) < getContentSize().height / 2;
  // In a button 120 wide there is room for 108, so a caption of 135 is scaled to 0.8. The factor
  // scale_ keeps it in step with a picture that is pressed just now.
  label->setScale(inside && room > 0 && width > room ? scale_ * room / width : scale_);
}

void Button::setBtnNameImg(std::string_view image) {
  removeSelf(caption_);
  options_.nameImage = image;
  caption_ = addChild(make<Sprite>(image));
  place();
}

void Button::changeBtnImg(ButtonImages images) {
  images_ = std::move(images);
  if (options_.box == Size{}) {
    picture_->change(images_.normal, {});
    // Without a loaded picture the button keeps the size it had.
    if (picture_->getPicture()) Node::setContentSize(picture_->getPicture()->size);
    place();
  }
  show(enabled_ ? Look::normal : Look::disabled);
}

void Button::setGrey(bool on) {
  // Separate from enabled_, and isUsable() needs both: enable(true) does not lift a grey set here,
  // nor does setGrey(false) enable a disabled button.
  refuses_ = on;
  setGreyed(on);
}

void Button::setGreyEffect(bool on) { setGreyed(on); }

void Button::enable(bool on) {
  enabled_ = on;
  show(on ? Look::normal : Look::disabled);
}

void Button::setGlow(bool on) {
  constexpr int glowTag = 98999;
  // The tag shows whether the light is already there, so repeated calls neither stack lights nor
  // restart the pulse.
  Node* glow = getChildByTag(glowTag);
  if (!on && glow) glow->removeFromParent();
  if (!on || glow) return;
  const Size size = getContentSize();
  const auto light =
      addChildEx(*this, make<Sprite9>("#common/btn_glow.png", Size{size.width + 16, size.height + 16}),
                 {0.5f, 0.5f}, {}, At().z(-2));
  light->setTag(glowTag);
  light->setAdditive(true);
  light->runAction(action::forever(action::sequence(action::fadeTo(0.6f, 90), action::fadeTo(0.6f, 255))));
}

// --- ClaimButton ---

ClaimButton::ClaimButton(Options options, State state)
    : Button(options.images, "", options.look), options_(std::move(options)) {
  setQuickTouches(true);
  setState(state);
}

void ClaimButton::setState(State state) {
  state_ = state;
  setString(state == ready ? options_.ready : state == taken ? options_.taken : options_.notYet);
  // Grey also means refused. While nothing can be taken yet, the button stays usable only if
  // onNotYet offers something to do.
  setGrey(state == taken || (state == notYet && !options_.onNotYet));
  setGlow(state == ready);
}

void ClaimButton::onClicked() {
  // A taken button is greyed by setState(), so click() stops before this point; what remains below
  // is the click that comes too early.
  if (state_ == ready) return Button::onClicked();
  notify(options_.onNotYet);
}

Own<ClaimButton> newClaimButton(ClaimButton::State state, ClaimButton::Options options) {
  return make<ClaimButton>(std::move(options), state);
}

// --- The standard buttons ---

namespace {

// Derives both picture names from one: "btn_red_2" gives "#common/btn_red_2.png" and
// "#common/btn_red_2_pressed.png". No disabled picture is named, so enable(false) leaves the
// normal one showing.
Own<Button> standardButton(const char* image, const Text& caption, ButtonOptions options) {
  return make<Button>(
      ButtonImages{fmt::format("#common/{}.png", image), fmt::format("#common/{}_pressed.png", image)},
      caption, std::move(options));
}

// With a single picture, a press shows only in the scale of 0.95.
Own<Button> sign(const char* image) { return make<Button>(ButtonImages{image}); }

}  // namespace

Own<Button> newBlueButton(const Text& caption, ButtonOptions options) {
  // The answer that declines stands back behind the one that goes on.
  const bool declines = caption.string() == "取 消" || caption.string() == "取消";
  return standardButton(declines ? "btn_plain_1" : "btn_blue_1", caption, options);
}
Own<Button> newRed2Button(const Text& caption, ButtonOptions options) {
  return standardButton("btn_red_2", caption, options);
}
Own<Button> newRed3Button(const Text& caption, ButtonOptions options) {
  return standardButton("btn_red_3", caption, options);
}
Own<Button> newYellowButton(const Text& caption, ButtonOptions options) {
  return standardButton("btn_yellow_1", caption, options);
}
Own<Button> newBlueButtonSmall(const Text& caption, ButtonOptions options) {
  return standardButton("btn_blue_3", caption, options);
}
Own<Button> newRedSmallButton(const Text& caption, ButtonOptions options) {
  return standardButton("btn_red_1", caption, options);
}
Own<Button> newGrayButtonSmall(const Text& caption, ButtonOptions options) {
  return standardButton("btn_gray_1", caption, options);
}
Own<Button> newButton(const Text& caption) { return standardButton("btn_blank_1", caption, {}); }
Own<Button> newCustomButton(ButtonImages images, const Text& caption, ButtonOptions options) {
  return make<Button>(std::move(images), caption, std::move(options));
}

Own<Button> newSmallCloseButton() { return asCloseButton(sign("#common/tipsClose.png")); }
Own<Button> newMiddleCloseButton() { return asCloseButton(sign("#common/close3.png")); }
Own<Button> newBigCloseButton() { return asCloseButton(sign("#common/close1.png")); }
Own<Button> newWenHaoButton() { return sign("#common/wenhaobtn1.png"); }

}  // namespace ui
