/*
 * Lets the player bind a phone number with a code and shows the reward for it. The window asks for
 * the status when it opens and stays locked until the controller passes the answer on through the
 * model's signals. A request for a code starts a countdown on the button, whose end time lies in
 * the model and so outlives the window. After verifying, only a failure is signalled directly; the
 * window turns to its finished state when a status says that a phone is bound.
 */
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/activity_icons2.h"
#include "gamecore/config/tables/kefu_info.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/services/systemGlobal/common_error.h"
#include "gamecore/modules/services/systemGuide/system_guide_module.h"
#include "gamecore/modules/welfare/collectInfo/collect_info_events.h"
#include "gamecore/modules/welfare/collectInfo/collect_info_model.h"
#include "gamecore/modules/welfare/welfare_rewards.h"
#include "gamecore/proto/kefu.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

// False as well when the icon has no row in the table, or before a status has told that no phone
// is bound.
bool CollectInfoModel::getOpenStatus() const {
  const auto* icon = gameconfig::activityIcons2["shoujiyanzheng"];
  return icon && myRole.level >= icon->openlv && wasUnbound &&
         (DataGlobal.gamePlatForm == "debug" || DataGlobal.gamePlatForm == "velnor_velnor_kvob2");
}

namespace {

constexpr std::int16_t kByAccount = 1, kByPhone = 2;

CollectInfoModel& model() { return CollectInfoModel::getInstance(); }
void requestStatus() { ProtoManager::send(m_kefu_info_tos{}); }

bool isPhoneNumber(std::string_view text) { return text.size() == 11 && GameUtil::isStrNum(text); }

class CollectInfoView : public ui::BasePanel {
 public:
  CollectInfoView()
      : BasePanel({.style = ui::PanelStyle::plain, .bgImg = "#collectInfo/bg.png", .closeButton = false}) {
    const auto add = [this](auto node, const char* key) { return form_.centred(key, std::move(node)); };
    ui::addDimming(*this);
    add(ui::newSpr("#collectInfo/desc.png"), "desc");
    phone_ = add(ui::newEditBox({420, 46}), "phoneBox");
    code_ = add(ui::newEditBox({270, 46}), "codeBox");
    codeBtn_ = add(ui::newBlueButton("获取验证码"), "codeBtn");
    // Without a table row for the phone reward the window is built with no rewards shown.
    if (const KefuInfoRow* reward = gameconfig::kefu_info[kByPhone]) {
      const auto goods = Welfare::goodsOfPairs(reward->items);
      // Marked as bound before the reward row is made from these same items.
      for (const GoodsPtr& item : goods) item->bind = true;
      add(newRewardRow(goods, {.width = 520}), "rewards");
    }
    add(ui::newRed2Button("验证"), "verifyBtn")->onClick([this] { verify(); });
    close_ = add(ui::asCloseButton(ui::newCustomButton({"#collectInfo/close_btn.png"})), "closeBtn");

    close_->onClick([this] { onCloseClickedHandler(); });
    codeBtn_->onClick([this] { askForCode(); });
    phone_->onEnded([this] { checkPhone(); });
    code_->onEnded([this] { checkCode(); });
    keep(model().statusTold.listen([this](bool bound) { updateView(bound); }));
    keep(model().codeSent.listen([this] { updateCodeView(); }));
    // A failure ends the wait too, so the player can ask for a new code at once.
    keep(model().verificationFailed.listen([this] {
      code_->setText("");
      endWait();
    }));
    // A refused request for a code brings no wait that would free the button.
    listen(EventType::SERVER_REFUSED, [this] {
      if (left_ <= 0) codeAsked_ = false;
    });
    // Locked until the status arrives. As editable_ is then false, updateView() can tell an
    // account that was bound before from one bound just now.
    setEditable(false);
    requestStatus();
  }

 private:
  static void tip(const char* text) { ui::showTip(text, {.color = ui::color::green}); }

  void updateView(bool bound) {
    // Read before setEditable() overwrites it. Only a window that was open for input and now hears
    // of a binding congratulates the player.
    const bool wasOpen = editable_;
    setEditable(!bound);
    // Takes up a wait still stored in the model, so a window opened again within it goes on
    // counting.
    if (!bound) return updateCodeView();
    endWait();
    if (!wasOpen) return;
    tip("恭喜验证成功！");
    SystemGuideModule::addGuideOnViewChild(*close_, {.text = "点击关闭", .dir = 1, .levelCheck = false});
  }

  void setEditable(bool on) {
    editable_ = on;
    phone_->setPlaceHolder(on ? "请输入您的手机号" : "");
    code_->setPlaceHolder(on ? "请输入验证码" : "");
    for (const auto& box : {phone_, code_}) {
      box->setEnabled(on);
      if (!on) box->setText("");
    }
  }

  void updateCodeView() {
    // Counts at most 60 seconds: an end 90 seconds ahead starts at 60, one 20 seconds ahead at 20.
    // An end already past frees the button.
    left_ = std::min<std::int64_t>(60, model().endCodeTime - GameGlobal.serverTime);
    if (left_ <= 0) return endWait();
    // A timer left running beside the new one would take two seconds off left_ every second.
    stopTimer(wait_);
    wait_ = every(1, [this] {
      // The count drops before it is shown, so a wait of 60 first appears after one second as 59,
      // and reaching 0 restores the button.
      if (--left_ <= 0) return endWait();
      codeBtn_->setString(GameUtil::dealZero(left_) + "秒");
      codeBtn_->setGrey(true);
    });
    codeAsked_ = true;
  }

  void endWait() {
    stopTimer(wait_);
    left_ = 0;
    codeAsked_ = false;
    // Cleared so that a later status does not start the old wait again, as it could after a failed
    // verification ended it early.
    model().endCodeTime = 0;
    codeBtn_->setString("获取验证码");
    codeBtn_->setGrey(false);
  }

  bool checkPhone() {
    if (isPhoneNumber(phone_->getText())) return true;
    phone_->setText("");
    tip("请输入11位的手机号码");
    return false;
  }
  bool checkCode() {
    if (GameUtil::isStrNum(code_->getText())) return true;
    code_->setText("");
    tip("请输入验证码");
    return false;
  }

  void askForCode() {
    if (!editable_) return tip("已验证");
    // While codeAsked_ is true, further clicks send nothing. It takes the result of send(), so a
    // request that returns false can be repeated at once.
    if (checkPhone() && !codeAsked_) codeAsked_ = ProtoManager::send(m_kefu_get_code_tos{phone_->getText()});
  }

  void verify() {
    if (!editable_) return tip("已验证");
    // An invalid phone number stops the check there, so the player gets one tip at a time and the
    // code stays in its box.
    if (checkPhone() && checkCode())
      ProtoManager::send(
          m_kefu_award_tos{.type = kByPhone, .phone = phone_->getText(), .code = code_->getText()});
  }

  ui::Form form_{*this, "CollectInfoView"};
  Ref<ui::InputBox> phone_, code_;
  Ref<ui::Button> codeBtn_, close_;
  bool editable_ = false, codeAsked_ = false;
  std::int64_t left_ = 0;
  int wait_ = 0;
};

struct CollectInfoController : Feature {
  void init() override {
    window<CollectInfoView>(EventType::OPEN_CLOSE_COLLECTION_INFO_VIEW,
                            {.sheets = {"allPlist/collectInfo.plist"}});
    onGameEnter(requestStatus);
    on<m_kefu_info_toc>([](const auto& reply) {
      const bool bound = reply.phone != "0";
      // Set before the signal, so listeners already see it. An account that is bound at the first
      // answer leaves it false and is offered nothing.
      model().wasUnbound |= !bound;
      model().statusTold.emit(bound);
    });
    on<m_kefu_get_code_toc>([](const auto& reply) {
      // Stored before the signal, because updateCodeView() reads it from the model.
      model().endCodeTime = reply.time;
      model().codeSent.emit();
    });
    on<m_kefu_award_toc>([](const auto& reply) {
      if (reply.type == kByAccount && Helper::errorHandler(reply.err_code)) ui::showTip("提交成功！");
      // errorHandler() returns true when there was no error. A verified phone needs nothing here,
      // as the window waits for the status.
      if (reply.type == kByPhone && !Helper::errorHandler(reply.err_code)) model().verificationFailed.emit();
    });
  }
};
const FeatureOf<CollectInfoController> registered{"collectInfo/CollectInfoController"};

}  // namespace
