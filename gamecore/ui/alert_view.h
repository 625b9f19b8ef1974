// The dialog box: a question or a notice over everything else.
//
//   ui::createAlertView(*this, {.desc = "确定花费100元宝购买？",
//                               .btns = {{"取 消"}, {"确 定", [this] { buy(); }}},
//                               .dontShowAgain = "buyBox",
//                               .price = 100});
//
// The node it is opened for may disappear, then the dialog does too, and none of its work is called.
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"
#include "gamecore/ui/html_label.h"

namespace ui {

struct AlertButton {
  Text text = {};  // absent: "确 定"; the first of two "取 消"
  std::function<void()> work = {};
};

struct AlertSpec {
  Markup desc = {};
  Own<Node> content = {};  // shown in place of the description
  std::vector<AlertButton> btns = {};
  std::vector<Own<Button>> customButtons =
      {};  // in place of btns; each closes the dialog after its own click

  /// Offers "今日不再提示" and remembers the choice under this name. For the rest of the day the dialog does
  /// not come up, and the last button counts as pressed.
  std::string dontShowAgain = {};
  /// What a yes costs, in any money: the choice holds for this price alone.
  std::int64_t price = 0;

  Markup title = "提 示";
  std::string titleImgPath = {};
  bool titleBg = true;
  Size size = {310, 226};  // higher where the description needs it
  bool closeButton = true;
  bool closesOutside = true;  // a touch beside the box closes it

  std::function<void()> onCloseButton = {};  // closed without a choice, before it disappears
  std::function<void()> onClosed = {};       // gone, for whatever reason
};

class AlertView : public BaseLayer {
 public:
  explicit AlertView(AlertSpec spec, const Ref<>& owner = {});

  const Ref<>& getDesLabel() const { return desc_; }
  const Ref<Button>& close() const { return close_; }
  void onCloseClickedHandler() override;
  /// The same question came again, perhaps from somebody else: its answer now goes to the newer one.
  void renew(AlertSpec spec);

  bool onTouchBegan(const Touch& touch) override;
  void onExit() override;

 private:
  void addTitle(AlertSpec& spec);
  void addCheckBox();
  void addButtons(AlertSpec& spec);
  /// Runs the work unless its owner is gone.
  void act(std::function<void()> work);
  /// A button: does so and closes the dialog.
  void choose(const std::function<void()>& work);
  bool ownerGone() const { return owned_ && !owner_; }

  Ref<> owner_, desc_;
  std::vector<Ref<>> buttons_;  // with what belongs to them
  Ref<Button> close_;
  std::string tag_;
  bool owned_, closesOutside_, checked_ = false;
  std::function<void()> onCloseButton_, onClosed_;
};

/// Shows the dialog over the whole screen. Empty when the player has silenced it for today.
Ref<AlertView> createAlertView(Node& owner, AlertSpec spec);
/// For what lives as long as the client: controllers and stores.
Ref<AlertView> createAlertView(AlertSpec spec);

/// The commonest dialog: "取 消" or "确 定". `dontShowAgain` and `price` as above; without them it always
/// asks.
Ref<AlertView> confirm(Node& owner, const Markup& question, std::function<void()> yes,
                       std::string dontShowAgain = {}, std::int64_t price = 0);

/// Asks before gold is spent.
Ref<AlertView> createGoldTip(Node& owner, int price, std::function<void()> yes);
/// A warning that leaves no other way than to confirm it.
Ref<AlertView> showWarnView(const Markup& text, std::function<void()> confirmed);

/// Whether the player chose today not to see the dialogs of this name again.
bool getDontShowAgain(std::string_view name);
void setDontShowAgain(std::string_view name, bool silent);

}  // namespace ui
