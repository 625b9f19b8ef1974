/*
 * The window for writing a loudspeaker message. Typing, expressions, earlier texts and the clear
 * button all end in setText, which keeps text_, the input box and the count of characters left the
 * same. text_ holds the last accepted text: endEditing returns to it when the input is too long,
 * and send reads it, not the box. A sent message is recorded for reuse and the window closes.
 */
#include "gamecore/modules/social/chat/window/chat_laba_view.h"

#include "gamecore/common/texts.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/modules/social/chat/window/expression_panel.h"
#include "gamecore/proto/broadcast.h"
#include "gamecore/stores/goods_model.h"
#include "gamecore/ui/selection.h"

namespace {

constexpr int longestLoudspeakerText = 30;

// Negative when the text is too long, which is what the callers test for.
int charactersLeft(std::string_view text) {
  return longestLoudspeakerText - GameUtil::calStrTotalByte(text, true);
}

}  // namespace

ChatLaBaView::ChatLaBaView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::medium, .size = {650, 385}, .titleImg = "#chat/laba_title.png"}) {
  if (const GoodsModel* item = how.get<GoodsModel>()) labaId_ = item->id;
  input_ = form_.add("input", ui::newEditBox({555, 45}, {.placeholder = "请点击此处输入:", .oneLine = true}));
  input_->onEnded([this] { endEditing(); });
  remaining_ = form_.left("remaining", ui::newLabel("", {.size = 18}));
  form_.add("expressionBtn", ui::newCustomButton({"#chat/face.png"}))->onClick([this] { openExpressions(); });
  form_.add("clearBtn", ui::newRed2Button("清 空"))->onClick([this] { setText(""); });
  form_.add("sendBtn", ui::newBlueButton("发 送"))->onClick([this] { send(); });
  addEarlierTexts();
  // Comes last because it writes to the input and to the label, and gives the empty label its
  // first count.
  setText("");
}

void ChatLaBaView::addEarlierTexts() {
  constexpr Size area{620, 180};
  const auto box = form_.add("earlier", ui::new9Spr("#common/middleBj.png", area));
  // Both handlers below hold copies of this list, so a row keeps its text even if the record
  // changes while the window is open. Rows count from 1.
  const std::deque<std::string> texts = ChatModel::getInstance().getMsgFromLabaRecord();
  const auto fill = [texts](Node& cell, int row) {
    const auto text = ui::addChildEx(cell,
                                     ui::newHtmlLabel(HtmlUtil::createHtmlExpression(texts[row - 1]),
                                                      {.size = 24, .color = {45, 235, 150}}),
                                     {0, 0.5f}, {12, 0}, anchored(0, 0.5f));
    // Leaves 12 on either side and never enlarges. In a cell 620 wide, a text of 1192 is scaled by
    // 596 / 1192 = 0.5.
    text->setScale(std::min(1.0f, (cell.getContentSize().width - 24) / text->getContentSize().width));
  };
  ui::addChild(box, ui::newSimpleTableview({.count = texts.size(),
                                            .view = area,
                                            .cell = {area.width, 45},
                                            .fill = fill,
                                            .highlight = ui::selectionFrame("ui/selectHighlight.png")}))
      ->setSelectItemHandler([this, texts](int row) { setText(texts[row - 1]); });
}

// Takes its text by value, so endEditing can pass text_ itself.
void ChatLaBaView::setText(std::string text) {
  text_ = std::move(text);
  input_->setText(text_);
  remaining_->setString(fmt::format("还可以输入{}个字符", charactersLeft(text_)));
}

void ChatLaBaView::endEditing() {
  if (charactersLeft(input_->getText()) >= 0) return setText(input_->getText());
  ui::showTip(fmt::format("聊天消息不能超过{}个字符", longestLoudspeakerText));
  // Puts the last accepted text back into the box, so the whole edit is undone, not just its end.
  setText(text_);
}

void ChatLaBaView::openExpressions() {
  // A panel that is already open is kept, and no second one is laid over it.
  if (expressions_) return;
  const auto add = [this](const std::string& code) {
    // Tested before the code is added, as a code cut short would no longer be an expression. A
    // refused one leaves the text unchanged.
    if (charactersLeft(text_ + code) < 0) return ui::showTip("字符数量超过限制数量！");
    setText(text_ + code);
  };
  expressions_ =
      form_.add("expressions", make<ExpressionPanel>(ExpressionPanel::forLoudspeaker, add), At().z(60));
}

void ChatLaBaView::send() {
  if (text_.empty()) return ui::showTip("发送内容不能为空！");
  const std::string content = HtmlUtil::replaceHtmlExpression(text_);
  // When nothing was sent, the window stays open with its text and nothing is recorded.
  if (!ProtoManager::send(m_broadcast_laba_tos{labaId_, content})) return;
  // Records the converted text that was sent, not text_.
  ChatModel::getInstance().addMsgToLabaRecord(content);
  onCloseClickedHandler();
}
