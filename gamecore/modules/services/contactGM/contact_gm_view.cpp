/*
 * Builds a feedback form and sends what the player enters as one m_collect_bug_content_tos. The
 * constructor puts in the labels, the input boxes and the choice of kind, and its button leads to
 * send(). Input is checked in two places: a box from addLine() empties itself when editing ends
 * with too long a text, and send() tests the contact, empty fields and the cooldown before
 * anything goes out. The channel decides which hints appear and whether the contact must be an
 * e-mail address.
 */
#include "gamecore/modules/services/contactGM/contact_gm_view.h"

#include "gamecore/common/formats.h"
#include "gamecore/common/support.h"
#include "gamecore/manager/channel.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/services/contactGM/contact_gm_model.h"
#include "gamecore/proto/collect_bug.h"
#include "gamecore/ui/setting_buttons.h"
#include "gamecore/util/strings.h"

namespace {

constexpr ui::LabelOptions fieldName{.size = 24, .color = {253, 254, 176}};
constexpr std::string_view urgentAdvice = "游戏进程遇到的紧急问题还是联系客服";

Markup plainRun(const Markup& text) { return HtmlUtil::font(text, ui::color::white, 24); }
Markup brightRun(const Markup& text) { return HtmlUtil::font(text, ui::color::yellow, 24); }

}  // namespace

ContactGMView::ContactGMView()
    : BasePanel({.style = ui::PanelStyle::small, .size = {835, 560}, .titleImg = "#common/feedback.png"}) {
  // The counter is raised before use, so the five labels take the keys title1 to title5 in this
  // order.
  for (int number = 0; const char* name : {"说明：", "标题：", "类型：", "内容：", "联系："})
    form_.add(fmt::format("title{}", ++number), ui::newLabel(name, fieldName));
  addExplanations();
  title_ = addLine("titleEditBox", 670, "请简单描述一下本次反馈主题", 60, "标题不能超过20个中文字符");
  addKinds();
  content_ =
      form_.add("nrEditBox", make<TypedTextBox>(TypedTextBox::Options{.size = {670, 165}, .fontSize = 22}));
  contact_ = addLine("qqEditBox", 300, {}, 20, "联系方式不能超过20个字符");
  if (!Channel::isAppstore())
    form_.left("ssss",
               ui::newLabel(Channel::isAndroidUCPlatform() ? "请留下您的Email" : "请留下您的Email或QQ"));
  form_.add("postBtn", ui::newBlueButton("发送", {.size = 22}))->onClick([this] { send(); });
}

void ContactGMView::addExplanations() {
  const auto add = [this](Own<Node> line, std::string_view key) { form_.left(key, std::move(line)); };
  add(ui::newHtmlLabel(plainRun("对游戏有什么吐槽和建议可以发送给策划哦！好建议更有") + brightRun("礼包") +
                       plainRun("奖励!")),
      "shuoming1");
  if (Channel::isAppstore()) return;
  const auto service = GameUtil::getPlatFormSdkInfo();
  // Without service data there is no number to name, so the advice stands alone. Only the else
  // branch reads service->qq, and there service is known to be set.
  if (Channel::isAndroidUCPlatform() || !service)
    add(ui::newLabel(urgentAdvice, fieldName), "shuoming2");
  else
    add(ui::newHtmlLabel(plainRun(urgentAdvice) + plainRun("QQ：") + brightRun(service->qq)), "shuoming2");
}

void ContactGMView::addKinds() {
  // The callback overwrites selectType_, which starts at 1 and which send() puts into the message
  // as its type.
  form_.add("leixing", make<SettingRadioBtn>(
                           SettingRadioBtn::Options{.desc = {{"游戏建议", "提交BUG", "吐槽"}},
                                                    .callback = [this](int kind) { selectType_ = kind; },
                                                    .fontsize = 22,
                                                    .fontcolor = ui::color::white,
                                                    .xgap = 159}));
}

Ref<ui::InputBox> ContactGMView::addLine(std::string_view key, float width, const Text& placeholder,
                                         std::size_t mostBytes, const char* tooLong) {
  const auto box = form_.left(key, ui::newEditBox({width, 45}, {.placeholder = placeholder}));
  box->onEnded([box, mostBytes, tooLong] {
    // The limit is in bytes, and a common Chinese character takes three in UTF-8: the title's 60
    // bytes hold 20 of them, while a 21st makes 63 and empties the box. Blanks at the ends don't
    // count.
    if (trim(box->getText()).size() <= mostBytes) return;
    box->setText("");
    NotifyOnScreen::add(tooLong);
  });
  return box;
}

void ContactGMView::send() {
  const m_collect_bug_content_tos message{.type = static_cast<std::uint8_t>(selectType_),
                                          .title = title_->getText(),
                                          .content = content_->content(),
                                          .contact = contact_->getText()};
  // An empty contact skips this test, so that the next one can answer with its own notice.
  if (!message.contact.empty() && Channel::isAndroidUCPlatform() && !isFeedbackEmail(message.contact))
    return NotifyOnScreen::add("请填写Email格式的联系方式！");
  if (message.contact.empty() || message.title.empty() || message.content.empty())
    return NotifyOnScreen::add("选项不能为空！");
  // Any cd above 0 stops the message and is shown as the time to wait.
  if (const int cd = ContactGMModel::getInstance().cd; cd > 0)
    return NotifyOnScreen::add(GameUtil::getBuffTimeFormat2(cd) + "后才能反馈");
  ProtoManager::send(message);
}
