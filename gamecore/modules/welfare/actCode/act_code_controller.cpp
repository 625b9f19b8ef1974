// Gift codes: the player types one, and the server decides what it is worth.
#include "gamecore/common/feature.h"
#include "gamecore/modules/welfare/actCode/act_code_events.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/proto/welfare.h"
#include "gamecore/ui/ui.h"

namespace {

// The page cleans up the typed code and sends it off as an event; the controller below turns that
// into a message to the server.
class ActCodeView : public HallPage {
 public:
  explicit ActCodeView(const OpenClose& how) : HallPage(how) {
    // Hands back the placed node, so the box can be kept and the button given its action.
    const auto add = [this](auto node, const char* key) { return form_.centred(key, std::move(node)); };
    add(ui::newSpr("#actCode/bg.png"), "banner");
    add(ui::newSpr("#actCode/bg2.png"), "form");
    add(ui::newLabel("在下列输入框中输入您的激活码系列号", {.color = ui::color::grey}), "prompt");
    box_ = add(ui::newEditBox({460, 52}, {.size = 22,
                                          .background = "ui/inputBj2.png",
                                          .placeholder = "请在此处输入你的激活码",
                                          .oneLine = true}),
               "codeBox");
    add(ui::newHtmlLabel("点击" + HtmlUtil::font("“领取奖励” ", ui::color::green, 20) +
                         "按钮，即可领取到相应的奖励"),
        "hint");
    add(ui::newRed2Button("领取奖励"), "claimBtn")->onClick([this] { redeem(); });
  }

 private:
  // Drops whatever isn't an ASCII letter or digit, so blanks and dashes from a pasted code do no
  // harm: " aB-12 " is sent as "aB12". Upper and lower case stay as typed. The box itself keeps
  // its text, as the work is done on a copy.
  void redeem() {
    std::string code = box_->getText();
    std::erase_if(code, [](char c) {
      return !((c >= '0' && c <= '9') || (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'));
    });
    // Also reached by text made up of other characters, such as "--" or Chinese; nothing is sent
    // then.
    if (code.empty()) return ui::showTip("请输入正确的激活码！");
    Dispatcher::dispatchEvent(EventType::REQUEST_WELFARE_ACTIVATE_CODE, code);
  }

  ui::Form form_{*this, "ActCodeView"};
  Ref<ui::InputBox> box_;
};

struct ActCodeController : Feature {
  void init() override {
    window<ActCodeView>(EventType::OPEN_CLOSE_ACTCODE_VIEW, {.sheets = {"allPlist/actCode.plist"}});
    listen(EventType::REQUEST_WELFARE_ACTIVATE_CODE,
           [](const std::string& code) { ProtoManager::send(m_welfare_activate_code_tos{code}); });
    // The answer's fields aren't read: its arrival alone brings the tip.
    on<m_welfare_activate_code_toc>([](const auto&) { ui::showTip("成功领取激活码礼包奖励"); });
  }
};
const FeatureOf<ActCodeController> registered{"actCode"};

}  // namespace
