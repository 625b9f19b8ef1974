/*
 * Shows an invitation and turns the way the dialog ends into the reply. The buttons send nothing
 * themselves: both close the dialog, and onExit() sends the answer. Since agreed_ starts as false
 * and only the second button sets it, leaving without that button refuses.
 */
#include "gamecore/modules/items/deal/deal_tip_view.h"

#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/items/deal/deal_model.h"
#include "gamecore/proto/exchange.h"
#include "gamecore/ui/ui.h"

DealTipView::DealTipView(const OpenClose& how)
    : BasePanel({.style = ui::PanelStyle::small, .size = {337, 236}, .title = "提 示"}) {
  if (const DealPartner* inviter = how.get<DealPartner>()) inviter_ = *inviter;
  const Markup question =
      markup("{}申请与你交易<br/>是否同意？", HtmlUtil::font(inviter_.role_name, ui::color::white, 20));
  ui::addDimming(*this, 200);
  form_.centred("question",
                ui::newHtmlLabel(question, {.width = 300, .lineGap = 10, .align = Align::center}));
  form_.add("cancelBtn", ui::newBlueButton("取 消"))->onClick([this] { onCloseClickedHandler(); });
  form_.add("sureBtn", ui::newBlueButton("确 定"))->onClick([this] {
    agreed_ = true;
    onCloseClickedHandler();
  });
}

void DealTipView::onExit() {
  BasePanel::onExit();
  if (!agreed_) return void(ProtoManager::send(m_exchange_refuse_tos{.src_roleid = inviter_.role_id}));
  // Recorded before the consent goes out, so the inviter is already expected when the server
  // reacts to it.
  DealModel::getInstance().expect(inviter_.role_id);
  ProtoManager::send(m_exchange_agree_tos{.src_roleid = inviter_.role_id});
}
