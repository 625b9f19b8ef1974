// Help texts behind "?" buttons, mostly rows of the table gameDesc.
//
//   form_.add("helpBtn", ui::newWenHaoButton(140));
#pragma once
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/button.h"

namespace ui {
struct RuleText;
}

namespace EventType {
/// Opens and closes the rule popup.
inline WindowEventOf<ui::RuleText> OPEN_CLOSE_RULE_DESC_VIEW{"OPEN_CLOSE_RULE_DESC_VIEW"};
}  // namespace EventType

namespace ui {

/// A "?" that opens the introduction with the row's name and text.
Own<Button> newWenHaoButton(int gameDesc);

/// Long texts: a popup with a title that stays until its close button is touched.
class IntroduceView : public BaseLayer {
 public:
  IntroduceView(const Text& title, const Markup& text);
  bool onTouchBegan(const Touch&) override { return true; }
};
Ref<IntroduceView> createIntroduceView(Node& owner, const Text& title, const Markup& text);
Ref<IntroduceView> createIntroduceView(Node& owner, int gameDesc);

/// Short rules: a popup as high as its text, closed by a touch beside it.
struct RuleText {
  Markup desc = {};  // absent: row 1 of gameDesc
  Size size = {395, 376};
  bool plain = false;  // dark text in one style, for light paper
};
class RuleDescView : public BaseLayer {
 public:
  explicit RuleDescView(const RuleText& text);
  void onCloseClickedHandler() override;
  bool onTouchBegan(const Touch& touch) override;
};
/// The popup opens and closes with the event above, one at a time.
Subscription listenForRules();
/// Raises the event.
void showRuleDesc(int gameDesc);
void showRuleDesc(RuleText text);

}  // namespace ui
