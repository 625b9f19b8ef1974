// Buttons. A click is a touch that begins and ends inside and did not turn into a drag.
#pragma once
#include "gamecore/ui/label.h"
#include "gamecore/ui/red_point.h"
#include "gamecore/util/signal.h"

namespace ui {

struct ButtonImages {
  std::string normal;
  std::string pressed = {};   // absent: the normal one
  std::string disabled = {};  // absent: the normal one
};

struct ButtonOptions {
  int size = 20;
  Color color = color::white;
  std::string nameImage = {};  // a picture in place of the caption
  Size box = {};               // absent: as large as the picture
  Vec2 captionOffset = {};
};

class Button : public Node {
 public:
  explicit Button(ButtonImages images, const Text& caption = {}, ButtonOptions options = {});

  /// The work may take the button: onClick([this](Button& button) { ... }). Binding again replaces it.
  template <class Work>
  void onClick(Work work) {
    click_ = taking<Button&>(std::move(work));
  }
  const std::function<void(Button&)>& clickWork() const { return click_; }
  /// What a click does, as if a player had touched the button; a greyed or disabled one refuses.
  void click();

  void setString(const Text& caption);
  void setBtnNameImg(std::string_view image);
  void changeBtnImg(ButtonImages images);
  /// The caption's node, to be moved or turned.
  const Ref<>& caption() const { return caption_; }

  void setGrey(bool on);        // grey, and refuses clicks
  void setGreyEffect(bool on);  // grey, and still works
  void enable(bool on);         // shows the disabled picture and refuses clicks
  void setVisibleEnable(bool on) { setVisible(on), enable(on); }
  bool isUsable() const { return enabled_ && !refuses_; }

  /// Off: what lies behind hears of the touch too.
  void setSwallowTouches(bool on) { touch_->swallow = on; }
  /// Below 0: hears of touches before everything else on the screen.
  void setTouchPriority(int priority) { touch_->priority = priority; }
  /// The touchable area in the button's own space.
  void setClickRect(Rect area) { clickRect_ = area; }

  RedPoint& redPoint() { return redPoints_; }
  /// A pulsing light around the button: press me.
  void setGlow(bool on);

  void setContentSize(Size size) override;

 protected:
  virtual void onClicked();

 private:
  enum class Look { normal, pressed, disabled };
  void show(Look look);
  void place();
  bool hits(const Touch&) const;

  ButtonImages images_;
  ButtonOptions options_;
  Ref<Sprite9> picture_;
  Ref<> caption_;
  float scale_ = 1;  // smaller while pressed
  TouchListener* touch_;
  RedPoint redPoints_;
  std::function<void(Button&)> click_;
  std::optional<Rect> clickRect_;
  bool enabled_ = true, refuses_ = false;
};

Own<Button> newBlueButton(const Text& caption = {}, ButtonOptions = {});
Own<Button> newRed2Button(const Text& caption = {}, ButtonOptions = {});
Own<Button> newRed3Button(const Text& caption = {}, ButtonOptions = {});
Own<Button> newYellowButton(const Text& caption = {}, ButtonOptions = {});
Own<Button> newBlueButtonSmall(const Text& caption = {}, ButtonOptions = {.size = 18});
Own<Button> newRedSmallButton(const Text& caption = {}, ButtonOptions = {.size = 18});
Own<Button> newGrayButtonSmall(const Text& caption = {}, ButtonOptions = {.size = 18});
/// For developer screens.
Own<Button> newButton(const Text& caption);
/// Without a picture it is an invisible touch area of the given size.
Own<Button> newCustomButton(ButtonImages images, const Text& caption = {}, ButtonOptions = {});

/// Takes a reward, with each tap the next one that has moved up. It glows while there is one, and is grey
/// once it was taken.
class ClaimButton : public Button {
 public:
  enum State { notYet, ready, taken };
  struct Options {
    Text notYet = "未达成", ready = "领 取", taken = "已领取";
    ButtonImages images = {"#common/btn_blue_1.png", "#common/btn_blue_1_pressed.png"};
    ButtonOptions look = {};
    /// What a click does while there is nothing to take, as a way to what is missing; absent: it is refused.
    std::function<void()> onNotYet = {};
  };
  explicit ClaimButton(Options options, State state = notYet);

  void setState(State state);
  State state() const { return state_; }

 private:
  void onClicked() override;
  Options options_;
  State state_;
};
Own<ClaimButton> newClaimButton(ClaimButton::State state = ClaimButton::notYet, ClaimButton::Options = {});

Own<Button> newSmallCloseButton();
Own<Button> newMiddleCloseButton();
Own<Button> newBigCloseButton();
Own<Button> newWenHaoButton();  // "?"

}  // namespace ui
