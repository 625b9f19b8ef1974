/*
 * Builds the feedback form and gathers its input in request_, which send() checks and passes to
 * ProtoManager. The phone box writes into request_ whenever its editing ends, and on Android the
 * device facts are filled in while the page is built. The description is different: TypedTextBox
 * keeps it, and send() fetches it only when the button is pressed.
 */
#include "gamecore/modules/services/setting/window/feedback_setting_view.h"

#include "gamecore/common/texts.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/services/setting/window/setting_page.h"
#include "gamecore/platform/device.h"
#include "gamecore/scene/server_settings.h"

namespace {

// Compared with the byte count in send(): 45 / 3 gives the 15 characters that the tip there asks
// for.
constexpr int shortestFeedback = 45;  // a Chinese character counts 3

// Drops spaces and turns angle brackets into asterisks, so "a <b> c" becomes "a*b*c". Going byte
// by byte can't damage Chinese text, since in UTF-8 no byte of a longer character equals an ASCII
// one.
std::string cleanFeedback(std::string_view typed) {
  std::string text;
  for (const char c : typed)
    if (c != ' ') text += c == '<' || c == '>' ? '*' : c;
  return text;
}

// The spaces go before the filter runs, so a word typed with gaps reaches it in one piece. The
// tail is trimmed last, on the text that will really be kept.
std::string finishFeedback(std::string_view typed) {
  return std::string(StringUtil::removeBrokenTailChar(WordFilterManager::filter(cleanFeedback(typed))));
}

}  // namespace

FeedbackSettingView::FeedbackSettingView() : BaseLayer(ui::Touches::ignored, SettingPage::size) {
  SettingPage::addFrame(form_, *this);
  form_.left("descTitle", ui::newLabel("问题详情描述：(必填)"));
  description_ =
      form_.add("descBox",
                make<TypedTextBox>(TypedTextBox::Options{.size = {375, 140},
                                                         .maxLength = 150,
                                                         .hint = "请填写您遇到的具体问题，或者对游戏的建议。",
                                                         .whileTyping = cleanFeedback,
                                                         .whenEnded = finishFeedback}));
  form_.left("infoTitle", ui::newLabel("个人信息：(非必填)"));
  addPhoneBox();
  addServiceContact();
  form_.add("sendBtn", ui::newBlueButton("点击提交", {.size = 18}))->onClick([this] { send(); });
  form_.add("reloadBtn", ui::newCustomButton({"#common/btn_blue_3.png"}, "重新加载", {.size = 16}))
      ->onClick([] {
        Dispatcher::dispatchEvent(EventType::DOWNING_RESOURCE_AGAIN);
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SETTING_PANEL, {.tag = OpenClose::close});
      });
}

void FeedbackSettingView::addPhoneBox() {
  const auto box =
      form_.corner("phoneBox", ui::newEditBox({375, 40}, {.size = 18, .placeholder = "手机型号"}));
  // The cleaned text goes back into the box so that the player sees exactly what request_ holds.
  box->onEnded([this, box] {
    request_.phone_model = cleanFeedback(box->getText());
    box->setText(request_.phone_model);
  });
  if (GameGlobal.isAndroid) addAndroidFacts(*box);
}

void FeedbackSettingView::addAndroidFacts(ui::InputBox& phoneBox) {
  // `key` names both the device fact and the place in the layout. A fact the device doesn't know
  // leaves the "0" that request_ starts with, and the label then shows that.
  const auto show = [this](std::string_view title, std::string_view key, std::string& version) {
    if (std::string known = getDeviceInfByKey(key); !known.empty()) version = std::move(known);
    form_.left(key, ui::newLabel(fmt::format("{}{}", title, version), {.size = 18}));
  };
  show("操作系统版本:", "RELEASE", request_.os_version);
  show("安装包版本:", "BASE_APK_VERSION", request_.pkg_version);
  // This is sent if the player never edits the box, hence it appears there as the placeholder;
  // typed text replaces it.
  request_.phone_model = getDeviceInfByKey("MODEL") + "#" + getDeviceInfByKey("SYSTEM_INF");
  phoneBox.setPlaceHolder("型号:" + request_.phone_model);
}

void FeedbackSettingView::addServiceContact() {
  const std::string& number = serverSettings.system_setting.service_qq1;
  if (number.empty()) return;
  form_.centred("service",
                ui::newHtmlLabel("如有任何问题咨询，请联系客服:" + HtmlUtil::font(number, "#efcb7f", 16),
                                 {.width = 500, .size = 16, .align = Align::center}));
}

void FeedbackSettingView::send() {
  request_.content = description_->content();
  // Tested before the length, so that an empty description gets its own tip and not the one about
  // 15 characters.
  if (request_.content.empty()) return ui::showTip("请先填写问题或建议，以便客服及时给您解决问题");
  if (GameUtil::calStrTotalByte(request_.content) < shortestFeedback)
    return ui::showTip("问题描述至少15个汉字");
  ProtoManager::send(request_);
}
