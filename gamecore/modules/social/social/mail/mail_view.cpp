/*
 * Runs the mail box on the store's headers and its one open mail. select() remembers the id of the
 * chosen mail and requests it; when the store's mail_info changes, showMail() draws it if the id
 * still matches. Changes of the list pass through followList(), which counts the rows again and
 * selects the one rowAfter() finds. The buttons check what is shown and send requests, and the
 * display follows when the store changes. Rows count from 1, headers from 0, hence the row - 1 at
 * each lookup.
 */
#include "gamecore/modules/social/social/mail/mail_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/manager/asking.h"
#include "gamecore/manager/date_util.h"
#include "gamecore/modules/social/social/mail/mail_text.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/ui/selection.h"

namespace {

constexpr Size mailItemSize{548, 74};

std::string sendTimeOf(const p_letter_simple_info& header) {
  // A negative time is treated as 0. Month, day and clock parts get two digits, so that 7 shows as
  // 07.
  const DateUtil::Date date = DateUtil::getDate(std::max(header.send_time, 0));
  return fmt::format("{}-{:02}-{:02} {:02}:{:02}:{:02}", date.year, date.month, date.day, date.hour, date.min,
                     date.sec);
}

bool hasGoodsToTake(const p_letter_info& mail) {
  // The state is asked as well, so a taken mail that still lists its goods has nothing to take.
  return !mail.goods_list.empty() && mail.state != MailState::taken;
}

/// A long one is drawn smaller, since both frames leave it the same room.
Own<ui::HtmlLabel> newMailTitle(std::string_view title, int mailKind, Color color) {
  constexpr float room = 400;
  auto label = ui::newHtmlLabel(mailTitle(title, mailKind), {.color = color});
  // A title 500 wide is drawn at 0.8; one that fits into 400 keeps its size.
  label->setScale(std::min(1.0f, room / label->getContentSize().width));
  return label;
}

void lightWhile(Node& button, bool lit) {
  lit ? GameUtil::addLingQuEffToBtn(button) : GameUtil::removeLingQuEffToBtn(button);
}

}  // namespace

MailView::MailView() : BasePanel({.title = "邮 件"}) {
  const auto button = [this](std::string_view key, Own<ui::Button> made, void (MailView::*work)()) {
    // The handler is set first, since the form takes over the button in the next step.
    made->onClick([this, work] { (this->*work)(); });
    return form_.add(key, std::move(made));
  };
  form_.corner("listBg", ui::new9Spr("#common/panel0_2.png", {564, 492}));
  form_.corner("detailsBg", ui::new9Spr("#common/panel0_2.png", {546, 492}));
  count_ = form_.left("count", ui::newLabel(""));
  button("deleteAllBtn", ui::newRed2Button("一键删除"), &MailView::deleteAll);
  takeAllBtn_ = button("takeAllBtn", ui::newBlueButton("一键领取"), &MailView::takeAll);
  button("deleteBtn", ui::newRed2Button("删除邮件"), &MailView::deleteOpen);
  takeBtn_ = button("takeBtn", ui::newBlueButton("提取附件"), &MailView::take);
  list_ = form_.add(
      "list", ui::newSimpleTableview(
                  {.view = {mailItemSize.width, 478},
                   .cell = mailItemSize,
                   .fill = [this](Node& cell,
                                  int row) { fillMailItem(cell, social_.getSimpleMailList().at(row - 1)); },
                   .highlight = ui::selectionFrame("ui/selectHighlight.png")}));
  list_->setSelectItemHandler([this](int row) { select(row); });

  keep(social_.simple_mail_list.listen([this](TableChange change) { followList(change); }));
  keep(social_.mail_info.listen([this] { showMail(); }));
  // This event redraws the rows and the count but leaves the selection alone.
  listen(EventType::NOTIFY_UPDATE_SIMPLE_MAIL, [this] {
    list_->flushView();
    showCount();
  });
  // Sorted before the first selection, which goes by position.
  social_.sortMail();
  // Opening is treated as an addition. Nothing is selected yet, so rowAfter() falls back to row 1
  // unless a mail that needs attention takes precedence.
  followList(TABLE_ADD);
  showCount();
}

// --- What is shown ---

void MailView::fillMailItem(Node& cell, const p_letter_simple_info& header) const {
  const bool unread = header.state == MailState::unread, taken = header.state == MailState::taken;
  ui::addBackground(cell, "#common/itemBG.png", 2);
  itemForm_.in(cell).add("state", ui::newSpr(unread ? "#mail/unread.png" : "#mail/read.png"));
  itemForm_.in(cell).left(
      "title", newMailTitle(header.title, header.type, unread ? ui::color::yellow : ui::color::grey));
  itemForm_.in(cell).left("sender", ui::newLabel(mailSender(header.sender, header.type), {.size = 18}));
  itemForm_.in(cell).add("time", ui::newLabel(sendTimeOf(header), {.size = 16, .color = ui::color::grey3}),
                         anchored(1, 0.5f));
  // Once the goods are taken the picture stays, greyed.
  if (header.is_have_goods || taken)
    itemForm_.in(cell).add("attachment", ui::newSpr("#mail/attachment.png"))->setGreyed(taken);
}

void MailView::showCount() {
  const auto& headers = social_.getSimpleMailList();
  const auto unread = std::ranges::count(headers, MailState::unread, &p_letter_simple_info::state);
  // Unread mails first, then the total: 3 unread among 20 give 3/20.
  count_->setString(fmt::format("邮件数量：{}/{}", unread, headers.size()));
  lightWhile(*takeAllBtn_, std::ranges::any_of(headers, &p_letter_simple_info::is_have_goods));
}

void MailView::showMail() {
  const p_letter_info& mail = social_.getMailInfo();
  // An empty selection differs from every id, so nothing is drawn then either.
  if (mail.id != selectedMail_) return;  // the player has moved on, or it was deleted meanwhile
  ui::removeSelf(details_);
  // All parts of the open mail hang under this one node, so removing it clears the whole right
  // side.
  details_ = ui::addChild(*this, ui::newNode());
  const auto put = [this](std::string_view key, Own<Node> node) {
    form_.in(details_).left(key, std::move(node));
  };
  const ui::LabelOptions caption{.color = ui::color::orange2};
  put("senderCaption", ui::newLabel("发 件 人  : ", caption));
  // An official mail gets a fixed sender here, whatever name it carries.
  put("sender", ui::newLabel(mailSender(isOfficial(mail.type) ? "系 统" : mail.sender, mail.type),
                             {.color = ui::color::grey}));
  put("titleCaption", ui::newLabel("邮件主题 : ", caption));
  put("title", newMailTitle(mail.title, mail.type, ui::color::grey));
  put("textCaption", ui::newBiaoTiFrame("正文", 500));

  // A taken mail counts even if its goods list is empty, because its stamp needs the place. The
  // text area then shrinks from 370 to 160.
  const bool attached = mail.state == MailState::taken || !mail.goods_list.empty();
  auto text = ui::newHtmlLabel(
      mailContent(mail),
      {.width = 465, .size = 18, .color = ui::color::grey, .lineGap = 4, .onLink = followMailLink});
  form_.in(details_).add("text",
                         ui::newScrollview(ui::Dir::VER, std::move(text), {475, attached ? 160.0f : 370.0f}),
                         anchored(0, 1));
  if (attached) {
    put("goodsCaption", ui::newBiaoTiFrame("附件", 500));
    addAttachments(mail);
  }
  lightWhile(*takeBtn_, hasGoodsToTake(mail));
}

void MailView::addAttachments(const p_letter_info& mail) {
  if (mail.state == MailState::taken) {
    form_.in(details_).add("takenStamp", ui::newSpr("#common/yilingqu2.png"));
    return;
  }
  // All eight cells are drawn. Those without goods get an empty GoodsModel, show no number and
  // take no clicks.
  constexpr std::size_t cells = 8, perRow = 4;
  for (std::size_t i = 0; i < cells; ++i) {
    const bool filled = i < mail.goods_list.size();
    const GoodsPtr goods = filled ? goodsFrom(mail.goods_list[i]) : std::make_shared<GoodsModel>();
    goods->position = 1;
    // Offsets count from the first cell: index 5 is column 1 of row 1, so 110 to the right and 84
    // down.
    const Vec2 offset{110 * static_cast<float>(i % perRow), -84 * static_cast<float>(i / perRow)};
    ui::addChild(details_, newGoodsItem(goods, {.clickEnable = filled, .isShowNum = filled}),
                 at(form_["firstGoods"] + offset).anchor(0.5f, 0.5f));
  }
}

// --- The selection ---

void MailView::followList(TableChange change) {
  const auto& headers = social_.getSimpleMailList();
  // Worked out before the flush, because rowAfter() reads the table's current index, which must
  // still be that of the old rows.
  const int row = rowAfter(change);
  list_->flushView(headers.size());
  ui::hintIfEmpty(*list_, "暂无邮件");
  if (change == TABLE_REMOVE || headers.empty()) {
    // With the id dropped, a late answer for a removed mail isn't drawn, even when the list is now
    // empty and no other mail gets selected.
    selectedMail_.reset();
    ui::removeSelf(details_);
    lightWhile(*takeBtn_, false);
  }
  if (!headers.empty()) select(row);
}

int MailView::rowAfter(TableChange change) const {
  const auto& headers = social_.getSimpleMailList();
  const auto rowOf = [&](auto header) { return static_cast<int>(header - headers.begin()) + 1; };
  const auto waiting = std::ranges::find_if(headers, SocialModel::needsAttention);
  // While the store sets isUpdateByGetReward, the first mail that needs attention goes before the
  // rules below.
  if (social_.isUpdateByGetReward && waiting != headers.end()) return rowOf(waiting);
  if (change == TABLE_ADD) {
    // The selected mail is found again by its id: if one is put in front of row 2, it is now row
    // 3. Without a match the first row is taken.
    const auto same = std::ranges::find(headers, selectedMail_.value_or(0), &p_letter_simple_info::id);
    return same == headers.end() ? 1 : rowOf(same);
  }
  const int before = list_->getCurrentIndex(), count = static_cast<int>(headers.size());
  // Goes to the row above the old one, within the rows that are left. With 5 left, an old row 1
  // gives 1, row 3 gives 2 and row 6 gives 5. For an empty list the result can be 0, which
  // followList() doesn't use.
  return before <= 1 ? 1 : before >= count ? count : before - 1;
}

void MailView::select(int row) {
  // The row must exist, since at() throws outside the list; followList() therefore selects only
  // when there are headers.
  const int mailId = social_.getSimpleMailList().at(row - 1).id;
  list_->setDefaultIndex(row);
  // Without details the answer is still due, or was lost with the line.
  if (std::exchange(selectedMail_, mailId) == mailId && details_) return;
  ui::removeSelf(details_);  // of the mail before
  // Whether there is something to take is known again once showMail() has the answer.
  lightWhile(*takeBtn_, false);
  // It needs a name to live until the end of the function and so cover the request below; a
  // temporary would be gone before it.
  const ProtoManager::Asking once;  // after a lost line this mail may be gone
  Dispatcher::dispatchEvent(EventType::REQUEST_OPEN_MAIL, mailId);
}

// --- The buttons ---

void MailView::take() {
  const p_letter_info& mail = social_.getMailInfo();
  // The store can still hold the mail opened before, so its id is compared too and not just the
  // presence of details.
  if (!details_ || mail.id != selectedMail_) return ui::showTip("没有选中邮件");
  if (mail.state == MailState::taken) return ui::showTip("该附件已领取");
  if (mail.goods_list.empty()) return ui::showTip("没有附件");
  Dispatcher::dispatchEvent(EventType::REQUEST_MAIL_GOODS, {p_k_v{mail.id, mail.table}});
}

void MailView::takeAll() {
  std::vector<p_k_v> mails;
  for (const p_letter_simple_info& header : social_.getSimpleMailList()) {
    // Private mail that bears the player's own name as sender is left out of the request.
    const bool sentByMe = header.type == MailKind::PRIVATE && header.sender == myRole.role_name;
    if (header.is_have_goods && !sentByMe) mails.push_back({header.id, header.table});
  }
  if (mails.empty()) return ui::showTip("已经没有可提取附件！");
  Dispatcher::dispatchEvent(EventType::REQUEST_MAIL_GOODS, mails);
}

void MailView::deleteOpen() {
  const p_letter_info& mail = social_.getMailInfo();
  if (!details_ || mail.id != selectedMail_) return ui::showTip("请先选中邮件");
  // Waiting goods block the deletion, so they have to be taken first.
  if (hasGoodsToTake(mail)) return ui::showTip("还有附件未提取！");
  Dispatcher::dispatchEvent(EventType::REQUEST_DELETE_MAIL, std::vector{mail.id});
}

void MailView::deleteAll() {
  const auto& headers = social_.getSimpleMailList();
  if (headers.empty()) return ui::showTip("没有邮件！");
  std::vector<std::int32_t> mailIds;
  for (const p_letter_simple_info& header : headers) {
    // Works from the headers alone, without opening a mail. One marked as taken may go even if
    // is_have_goods is still set.
    if (!header.is_have_goods || header.state == MailState::taken) mailIds.push_back(header.id);
  }
  // Mail with waiting goods stays. Of 10 mails with 3 such, the tip appears and 7 ids are sent; if
  // all 10 have goods, only the tip appears.
  if (mailIds.size() < headers.size()) ui::showTip("还有附件未提取！");
  if (!mailIds.empty()) Dispatcher::dispatchEvent(EventType::REQUEST_DELETE_MAIL, mailIds);
}
