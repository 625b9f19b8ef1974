#include "gamecore/modules/services/setting/window/feedback_setting_view.h"

#include "gamecore/common/texts.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/services/setting/window/setting_page.h"
#include "gamecore/platform/device.h"
#include "gamecore/scene/server_settings.h"

namespace {

constexpr int shortestFeedback = 45;  // a Chinese character counts 3

std::string cleanFeedback(std::string_view typed) {
  std::string text;
  for (const char c : typed)
    if (c != ' ') text += c == '<' || c == '>' ? '*' : c;
  return text;
}

std::string finishFeedback(std::string_view typed) {
  return std::string(StringUtil::removeBrokenTailChar(WordFilterManager::filter(cleanFeedback(typed))));
}

}  // namespace

FeedbackSettingView::FeedbackSettingView() : BaseLayer(ui::Touches::ignored, SettingPage::size) {
  SettingPage::addFrame(layout_, *this);
  ui::addChildAuto(layout_, *this, ui::newLabel("问题详情描述：(必填)"), "descTitle", anchored(0, 0.5f));
  description_ = ui::addChildAuto(
      layout_, *this,
      make<TypedTextBox>(TypedTextBox::Options{.size = {375, 140},
                                               .maxLength = 150,
                                               .hint = "请填写您遇到的具体问题，或者对游戏的建议。",
                                               .whileTyping = cleanFeedback,
                                               .whenEnded = finishFeedback}),
      "descBox");
  ui::addChildAuto(layout_, *this, ui::newLabel("个人信息：(非必填)"), "infoTitle", anchored(0, 0.5f));
  addPhoneBox();
  addServiceContact();
  ui::addChildAuto(layout_, *this, ui::newBlueButton("点击提交", {.size = 18}), "sendBtn")->onClick([this] {
    send();
  });
  ui::addChildAuto(layout_, *this, ui::newCustomButton({"#common/btn_blue_3.png"}, "重新加载", {.size = 16}),
                   "reloadBtn")
      ->onClick([] {
        Dispatcher::dispatchEvent(EventType::DOWNING_RESOURCE_AGAIN);
        Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SETTING_PANEL, {.tag = OpenClose::close});
      });
}

void FeedbackSettingView::addPhoneBox() {
  const auto box =
      ui::addChildAuto(layout_, *this, ui::newEditBox({375, 40}, {.size = 18, .placeholder = "手机型号"}),
                       "phoneBox", anchored(0, 0));
  box->onEnded([this, box] {
    request_.phone_model = cleanFeedback(box->getText());
    box->setText(request_.phone_model);
  });
  if (GameGlobal.isAndroid) addAndroidFacts(*box);
}

void FeedbackSettingView::addAndroidFacts(ui::InputBox& phoneBox) {
  const auto show = [this](std::string_view title, std::string_view key, std::string& version) {
    if (std::string known = getDeviceInfByKey(key); !known.empty()) version = std::move(known);
    ui::addChildAuto(layout_, *this, ui::newLabel(fmt::format("{}{}", title, version), {.size = 18}), key,
                     anchored(0, 0.5f));
  };
  show("操作系统版本:", "RELEASE", request_.os_version);
  show("安装包版本:", "BASE_APK_VERSION", request_.pkg_version);
  request_.phone_model = getDeviceInfByKey("MODEL") + "#" + getDeviceInfByKey("SYSTEM_INF");
  phoneBox.setPlaceHolder("型号:" + request_.phone_model);
}

void FeedbackSettingView::addServiceContact() {
  const std::string& number = serverSettings.system_setting.service_qq1;
  if (number.empty()) return;
  ui::addChildAuto(layout_, *this,
                   ui::newHtmlLabel("如有任何问题咨询，请联系客服:" + HtmlUtil::font(number, "#efcb7f", 16),
                                    {.width = 500, .size = 16, .align = Align::center}),
                   "service", anchored(0.5f, 0.5f));
}

void FeedbackSettingView::send() {
  request_.content = description_->content();
  if (request_.content.empty()) return ui::showTip("请先填写问题或建议，以便客服及时给您解决问题");
  if (GameUtil::calStrTotalByte(request_.content) < shortestFeedback)
    return ui::showTip("问题描述至少15个汉字");
  ProtoManager::send(request_);
}
