// Dialogs in which the player writes: a family's name, its notices, a horn message.
#include "gamecore/common/feature.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/util/strings.h"

namespace {

// Compared with std::string::size(), so it counts bytes, not characters. A common Chinese
// character takes three bytes in UTF-8, so 30 of them fill it.
constexpr std::size_t mostFamilyTextBytes = 90;

// Checks the name here and passes it on as an event; the dialog itself sends nothing to the
// server.
class FamilyCreateView : public FamilyUi::Dialog {
 public:
  FamilyCreateView() : Dialog("FamilyCreateView", "创建帮会", {460, 270}) {
    form_.label("price", "需要1000元宝(优先绑钻)", {.color = ui::color::green});
    form_.line("nameCaption", "帮会名字：", {.size = 20});
    name_ = form_.add("name", ui::newEditBox({260, 44}));
    form_.button("createBtn", ui::newYellowButton("确定创建"), [this] { create(); });
  }

 private:
  void create() {
    // A positive family_id means the player already belongs to a family, so the name isn't even
    // checked.
    if (myRole.family_id > 0) return ui::showTip("已有帮会");
    const auto name = FamilyUi::checkedFamilyName(*name_);
    // A rejected name leaves the dialog open, so that the player can correct it.
    if (!name) return;
    Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_CREATE, *name);
    // Closes right after the request is dispatched, without waiting for its outcome.
    onCloseClickedHandler();
  }

  Ref<ui::InputBox> name_;
};

/// Only the server's consent to a new name closes it.
class FamilyRenameView : public FamilyUi::Dialog {
 public:
  FamilyRenameView() : Dialog("FamilyRenameView", "帮会改名", {500, 270}) {
    form_.label("reason", "因合区后帮会名重名，请更改后方可继续游戏！", {.color = ui::color::green});
    form_.line("nameCaption", "帮会名字：", {.size = 20});
    const auto box = form_.add("name", ui::newEditBox({260, 44}));
    form_.button("cancelBtn", ui::newBlueButton("取 消"), [this] { onCloseClickedHandler(); });
    // The handler holds its own copy of the box reference, as the local variable is gone once the
    // constructor returns.
    form_.button("okBtn", ui::newYellowButton("确 定"), [box] {
      if (const auto name = FamilyUi::checkedFamilyName(*box))
        Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_RENAME, *name);
    });
  }

  // The base handler is not called, so the cancel button, which leads here, shows the reminder and
  // leaves the dialog open.
  void onCloseClickedHandler() override { ui::showTip("请更改帮会名称!"); }
};

class FamilyNoticeView : public FamilyUi::Dialog {
 public:
  FamilyNoticeView() : Dialog("FamilyNoticeView", "修改公告", {520, 420}) {
    form_.line("publicHeading", "帮会宣言", {.color = ui::color::orange4});
    addSection("public", &p_family_info::public_notice, EventType::REQUEST_FAMILY_PUB_NOTICE_SET);
    form_.line("privateHeading", "帮会公告", {.color = ui::color::orange4});
    addSection("private", &p_family_info::private_notice, EventType::REQUEST_FAMILY_PRI_NOTICE_SET);
  }

 private:
  // The pointer to member picks which notice is shown and compared, so the same code serves both
  // sections. request is kept by reference in the handler and must therefore outlive the box.
  void addSection(std::string_view key, std::string p_family_info::*notice,
                  Event<const std::string&>& request) {
    const auto box =
        form_.add(key, ui::newEditBox({460, 116}, {.placeholder = "请点击此处输入（最多90个字符）"}));
    const auto showStored = [this, box, notice] { box->setText(model_.getFamilyInfo().*notice); };
    box->onEnded([this, box, notice, showStored, &request] {
      const std::string text = box->getText();
      // Only a text that is too long gets a tip. An empty or unchanged one is dropped silently,
      // and in all three cases the stored notice returns to the box: 91 bytes give the tip and the
      // old text, and no request.
      if (text.size() > mostFamilyTextBytes) ui::showTip("输入超过最大字符限制");
      if (text.size() > mostFamilyTextBytes || text.empty() || text == model_.getFamilyInfo().*notice)
        return showStored();
      box->setText(WordFilterManager::filter(text));
      // Reads the box again, so what is sent is the filtered text that the player now sees.
      Dispatcher::dispatchEvent(request, box->getText());
    });
    showStored();
    // Runs at each update of the family's page, and then replaces whatever is in the box with the
    // stored notice.
    keep(model_.family_self_page.listen(showStored));
  }
};

// Typing and the expression picker both go through setMessage, which cleans the text and then
// brings box, preview and counter into line with it. What is sent is message_, never the raw
// content of the box.
class FamilyLaBaView : public FamilyUi::Dialog {
 public:
  FamilyLaBaView() : Dialog("FamilyLaBaView", "帮会喇叭", {520, 360}) {
    form_.box("previewBox", {460, 126}, "#common/middleBj.png");
    preview_ = form_.paragraph("preview", "", {.width = 432, .size = 20});
    box_ = form_.add("input", ui::newEditBox({460, 44}, {.placeholder = "请点击此处输入"}));
    box_->onEnded([this] { setMessage(box_->getText()); });
    counter_ = form_.line("counter", "", {.size = 18, .color = ui::color::grey});
    form_.button("expressionBtn", ui::newBlueButtonSmall("表情"), [this] { showPicker(); });
    form_.button("sendBtn", ui::newYellowButton("发 送"), [this] {
      if (message_.empty()) return ui::showTip("请输入喇叭内容");
      // message_ is read when the player confirms, not when the question is asked, because the
      // handler captures only this.
      ui::confirm(*this, "您确定花费100元宝使用帮会喇叭吗？",
                  [this] { Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_LABA_SEND, message_); });
    });
    setMessage("");
  }

 private:
  void setMessage(std::string text) {
    // The cut is made at a byte and may split a character, so the broken rest is dropped. One
    // ASCII letter and 30 characters of three bytes make 91 bytes; the cut leaves 2 bytes of the
    // last character, and 88 remain without them.
    if (text.size() > mostFamilyTextBytes)
      text = std::string(
          StringUtil::removeBrokenTailChar(std::string_view(text).substr(0, mostFamilyTextBytes)));
    // The message becomes markup in the preview, where angle brackets would be taken for tags.
    std::ranges::replace_if(
        text, [](char letter) { return letter == '<' || letter == '>'; }, '*');
    message_ = WordFilterManager::filter(text);
    box_->setText(message_);
    preview_->setString(HtmlUtil::createHtmlExpression(message_));
    // The filter may change the length after the cut. Both values are unsigned, so without the min
    // a longer message would wrap round to a huge number; 88 bytes leave 2.
    counter_->setString(fmt::format("还可以输入{}个字符",
                                    mostFamilyTextBytes - std::min(message_.size(), mostFamilyTextBytes)));
  }

  void showPicker() {
    constexpr int side = 6;
    constexpr float step = 56, rim = 14;
    // A code such as $01 takes 3 bytes, so a message of 86 grows to 89 and setMessage has no need
    // to cut the code apart.
    constexpr std::size_t roomForAnother = 86;
    if (picker_) return;
    // Six cells of 56 and two rims of 14 make a square of 364.
    picker_ = ui::createBlockView(*this, {side * step + 2 * rim, side * step + 2 * rim});
    for (int cell = 0; cell < side * side; ++cell) {
      // Codes run from $01 to $36, padded to two digits so that they are equally long.
      const std::string code = fmt::format("${:02}", cell + 1);
      // Cells fill row by row from the top, and as y grows upwards the row is subtracted. Cell 7
      // is in column 1 and row 1, so its middle is at x = 14 + 56 * 1.5 = 98 and y = 14 + 56 * 4.5
      // = 266.
      const Vec2 middle = {rim + step * (static_cast<float>(cell % side) + 0.5f),
                           rim + step * (side - static_cast<float>(cell / side) - 0.5f)};
      const auto button = ui::addChild(
          picker_, ui::newCustomButton({"#common/middleBj.png"}, {}, {.box = {step, step}}), at(middle));
      ui::addChildEx(button, ui::newExpression(code), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
      // The code is copied, since the loop's string ends with each turn. It is appended to
      // message_, so it lands at the end of the text.
      button->onClick([this, code] {
        message_.size() > roomForAnother ? ui::showTip("字符数量超过限制数量！")
                                         : setMessage(message_ + code);
      });
    }
  }

  // The last text that went through setMessage, already cut and filtered.
  std::string message_;
  Ref<ui::InputBox> box_;
  Ref<ui::HtmlLabel> preview_;
  Ref<Label> counter_;
  Ref<> picker_;
};

struct FamilyTextDialogs : Feature {
  void init() override {
    window<FamilyCreateView>(EventType::OPEN_CLOSE_FAMILY_CREATE_VIEW, {.dormant = true});
    window<FamilyRenameView>(EventType::OPEN_CLOSE_FAMILY_RENAME_VIEW, {.dormant = true});
    window<FamilyNoticeView>(EventType::OPEN_CLOSE_FAMILY_NOTICE_VIEW, {.dormant = true});
    window<FamilyLaBaView>(EventType::OPEN_CLOSE_FAMILY_LABA_VIEW,
                           {.sheets = {"allPlist/chat.plist"}, .dormant = true});
  }
};
const FeatureOf<FamilyTextDialogs> familyTextDialogs{"family"};

}  // namespace
