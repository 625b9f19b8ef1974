/*
 * Sends the player's locking, confirming and cancelling to the server and redraws both offers from
 * its replies. Replies that alter an offer go through changing(), which withdraws an open question
 * before the offer is touched. Locks and confirmations are kept for each side, and showButtons()
 * derives both buttons from them, so it has to run after either has changed.
 */
#include "gamecore/modules/items/deal/deal_view.h"

#include "gamecore/common/money.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {
constexpr std::uint8_t lockOffer = 1, unlockOffer = 2;
}

DealView::DealView(const OpenClose& how) : BasePanel({.title = "交 易"}) {
  const DealPartner* partner = how.get<DealPartner>();
  ui::addDimming(*this);
  bag_ = form_.add("bag", make<DealBag>());
  form_.add("gold", ui::newMoneyLabel(Money::gold, myRole.gold));
  form_.add("silver", ui::newMoneyLabel(Money::silver, myRole.silver));
  mine_.offer = form_.add("mine", make<DealItem>(myRole.role_name, true));
  theirs_.offer = form_.add("theirs", make<DealItem>(partner ? partner->role_name : "", false));
  lockBtn_ = form_.add("lockBtn", ui::newBlueButton());
  dealBtn_ = form_.add("dealBtn", ui::newBlueButton("交 易"));
  showButtons();

  lockBtn_->onClick(
      [this] { ProtoManager::send(m_exchange_lock_tos{.type = mine_.locked ? unlockOffer : lockOffer}); });
  dealBtn_->onClick([this] { askToDeal(); });
  listen(EventType::EXCHANGE_SET_MONEY_TOC, [this](const m_exchange_set_money_toc& reply) {
    changing(reply.return_self).offer->updateMoney(reply.silver);
  });
  listen(EventType::EXCHANGE_PUT_TOC, [this](auto& reply) { onPutToc(reply); });
  listen(EventType::EXCHANGE_TAKE_TOC, [this](auto& reply) { onTakeToc(reply); });
  listen(EventType::EXCHANGE_LOCK_TOC, [this](auto& reply) { onLockToc(reply); });
  listen(EventType::EXCHANGE_CONFIRM_TOC, [this](auto& reply) { onConfirmToc(reply); });
}

void DealView::onCloseClickedHandler() {
  if (!DealModel::getInstance().partner) return BasePanel::onCloseClickedHandler();
  ui::confirm(*this, "是否取消交易？", cancel);
}

void DealView::cancel() {
  // The partner is read again here, since the trade may have ended while the confirmation was
  // still open.
  if (const std::optional<double> partner = DealModel::getInstance().partner)
    ProtoManager::send(m_exchange_cancel_tos{.src_roleid = *partner});
}

DealView::Side& DealView::changing(bool own) {
  ui::removeSelf(question_);
  // std::exchange clears agreed_ while reading it, so several changes by the partner after one yes
  // send a single cancel. For the own side the condition stops at !own and agreed_ keeps its
  // value.
  if (!own && std::exchange(agreed_, false)) cancel();
  return side(own);
}

void DealView::askToDeal() {
  // A second yes may be held back while the first is on its way.
  const auto agree = [this] { agreed_ = ProtoManager::send(m_exchange_confirm_tos{}) || agreed_; };
  // Both descriptions are turned into fixed text here. Later changes to an offer do not reach it,
  // so question_ is kept for changing() to remove.
  const Markup question = markup("你将得到：<br/>{}<br/>你将付出：<br/>{}", theirs_.offer->description(),
                                 mine_.offer->description());
  question_ = ui::createAlertView(*this, {.desc = HtmlUtil::font(question, ui::color::grey, 18),
                                          .btns = {{"取 消"}, {"确 定", agree}},
                                          .size = {420, 226}});
}

void DealView::onPutToc(const m_exchange_put_toc& reply) {
  changing(reply.return_self).offer->putinGoods(reply.goods);
  if (reply.return_self) bag_->putinGoods(reply.goods.id);
}

void DealView::onTakeToc(const m_exchange_take_toc& reply) {
  changing(reply.return_self).offer->takeoutGoods(reply.goods_id);
  if (reply.return_self) bag_->takeoutGoods(reply.goods_id);
}

void DealView::onLockToc(const m_exchange_lock_toc& reply) {
  if (!reply.succ) return ui::showTip(reply.reason);
  const bool locks = reply.type == lockOffer;
  // Unknown types and repeats stop here, before changing() can withdraw the question or cancel an
  // agreed trade. A second lock for a locked side, for example, has locks and locked both true and
  // returns.
  if ((!locks && reply.type != unlockOffer) || side(reply.return_self).locked == locks) return;
  setLocked(changing(reply.return_self), locks);
  // The own lock is lifted at once and the server is told afterwards. Its reply finds mine_.locked
  // already false and ends at the check above.
  if (!reply.return_self && !locks && mine_.locked) {
    setLocked(mine_, false);
    ProtoManager::send(m_exchange_lock_tos{.type = unlockOffer});
  }
}

void DealView::setLocked(Side& who, bool locked) {
  who.locked = locked;
  who.offer->updateLockLayer(locked);
  showButtons();
}

void DealView::onConfirmToc(const m_exchange_confirm_toc& reply) {
  // A refused confirmation takes the yes back, so a later change by the partner no longer cancels
  // the trade. Replies about the partner leave agreed_ alone.
  if (reply.return_self) agreed_ = reply.succ;
  if (!reply.succ) return ui::showTip(reply.reason);
  side(reply.return_self).confirmed = true;
  if (reply.return_self) ui::showTip("确认交易成功，等待对方确认");
  showButtons();
}

void DealView::showButtons() {
  lockBtn_->setString(mine_.locked ? "解 锁" : "锁 定");
  lockBtn_->setGrey(mine_.confirmed || theirs_.confirmed);
  dealBtn_->setGrey(!mine_.locked || !theirs_.locked || mine_.confirmed);
}
