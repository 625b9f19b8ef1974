// The family's figures and notice, with leaving, dismissing and impeaching.
#include "gamecore/common/texts.h"
#include "gamecore/config/tables/family.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/modules/social/chat/chat_model.h"
#include "gamecore/ui/long_text.h"
#include "gamecore/ui/value_bar.h"
#include "gamecore/util/strings.h"

namespace {

// Shows the family's figures on the left and its notice on the right, with the actions the
// player's title allows. The constructor lays out empty labels, and refreshUi() fills them then
// and after each change in the model. A leader edits the notice in two steps: typed text is
// checked and held locally, then submitted after a confirmation. The same button serves both
// steps, with an invisible input box lying over it during the first.
class FamilyInfoView : public FamilyUi::Page {
 public:
  explicit FamilyInfoView(std::function<void()> goToDepot) : Page("FamilyInfoView") {
    const p_family_info& info = model_.getFamilyInfo();
    form_.box("figuresBox", {410, 462}, "#common/middleBj.png");
    form_.picture("banner", "#family/banner.png");
    form_.label("name", info.family_name, {.size = 28, .color = ui::color::orange});
    form_.add("helpBtn", ui::newWenHaoButton(142));
    form_.line("titleCaption", "我的职务:", {.size = 20});
    // Without a title there is no name or colour to look up, so the line stays out.
    if (title_ != FamilyTitle::none) {
      const auto [name, color] = FamilyModel::getNameAndColorByTitle(title_);
      form_.line("title", name, {.color = color});
    }
    form_.line("membersCaption", "帮会人数:", {.size = 20});
    members_ = form_.line("members", "", {.color = ui::color::green});
    form_.line("levelCaption", "帮会等级:", {.size = 20});
    level_ = form_.line("level", "", {.color = ui::color::green});
    form_.line("fundsCaption", "帮会资金:", {.size = 20});
    funds_ = form_.line("funds", "", {.size = 20});
    form_.line("missingCaption", "距下级还需:", {.size = 20});
    missing_ = form_.line("missing", "", {.size = 20});
    bar_ = form_.add("bar", ui::newValueBar({.size = {330, 20}}));
    barText_ = form_.label("barText", "", {.size = 18});
    warning_ =
        form_.label("warning", "帮会资金为负，合服后帮会将被删除", {.size = 18, .color = ui::color::red});

    form_.box("noticeBox", {455, 462}, "#common/middleBj.png");
    form_.label("noticeHeading", "帮会公告", {.size = 24, .color = ui::color::orange4});
    form_.picture("noticeLine", "#common/splitline.png");
    form_.line("greeting", "帮会兄弟们:", {.size = 20});
    notice_ = form_.add("notice", make<ui::ScrollView>(ui::Dir::VER, Size{405, 330}));

    form_.button("donateBtn", ui::newYellowButton("捐 献"), std::move(goToDepot));
    // Must come before refreshUi(), whose showNotice() looks at the input box. Members have no
    // such box, and entry_ stays empty for them.
    title_ == FamilyTitle::leader ? addLeaderControls() : addMemberControls();

    refreshUi();
    keep(model_.family_self_page.listen([this] { refreshUi(); }));
  }

 private:
  void addLeaderControls() {
    form_.button("leaveBtn", ui::newRed2Button("解散帮会"), [this] {
      ui::confirm(*this, "是否解散帮会?", FamilyController::requestFamilyDismissHandler);
    });
    editBtn_ = form_.button("editBtn", ui::newBlueButton("编 辑"), [this] { askToSubmit(); });
    // The box takes the touches of the button behind it until a text waits to be submitted.
    entry_ = form_.add("editBtn",
                       ui::newEditBox({146, 48}, {.color = {0, 0, 0, 0}, .background = "", .oneLine = true}));
    // Shows the text in the notice area while it is typed, since the box itself draws in a fully
    // transparent colour.
    entry_->onChanged([this] { showNotice(); });
    entry_->onEnded([this] { typed(); });
    // The held text is dropped only when the model reports success, so until then it stays on
    // display and can be submitted again.
    keep(model_.success_write_private_notice.listen([this] { reset(); }));
  }

  void addMemberControls() {
    form_.button("leaveBtn", ui::newRed2Button("退出帮会"), [this] {
      ui::confirm(*this, "是否确定退出帮会？退出帮会将清零" + FamilyUi::green("帮会贡献") + ",请慎重考虑！",
                  FamilyController::requestFamilyLeaveHandler);
    });
    form_.button("impeachBtn", ui::newBlueButton("弹劾会长"), [this] {
      // The title decides the price shown in the question; the request that follows is the same
      // for both.
      const char* price = title_ == FamilyTitle::deputy ? "0元宝" : "200元宝";
      ui::confirm(*this, "是否花费" + FamilyUi::red(price) + "发起" + FamilyUi::green("帮主弹劾?"),
                  [] { FamilyController::m_family_impeachment_tos(FamilyController::impeachmentStart); });
    });
  }

  // Can run at any time after the constructor has made the labels; it reads everything anew from
  // the model.
  void refreshUi() {
    const p_family_info& info = model_.getFamilyInfo();
    const FamilyRow* row = gameconfig::family[info.level];
    // A level without a row in the table counts as 0, which is treated below as the highest level.
    const std::int64_t needed = row ? row->levelup_money : 0;
    const bool inDebt = info.money < 0;
    const int most = model_.getFamilyData() ? model_.getFamilyData()->max_count : 0;
    members_->setString(fmt::format("{}/{}", info.cur_members, most));
    level_->setString(int{info.level});
    funds_->setString(info.money);
    funds_->setColor(inDebt ? ui::color::red : ui::color::green);
    // Debt adds to what is missing: with 5000 needed, funds of 1200 leave 3800, and funds of -300
    // leave 5300.
    missing_->setString(needed == 0 ? Text("已满级") : Text(needed - info.money));
    missing_->setColor(needed == 0 ? ui::color::red : ui::color::green);
    // The bar starts at 0 even in debt; the negative number appears in the text over it.
    bar_->setValue(std::max(info.money, 0), static_cast<double>(needed));
    bar_->setString("");
    barText_->setString(fmt::format("{}/{}", info.money, needed));
    barText_->setColor(inDebt ? ui::color::red : ui::color::def);
    warning_->setVisible(inDebt);
    showNotice();
  }

  // --- The notice ---

  /// What is being typed or waits to be submitted, or else the family's.
  void showNotice() {
    std::string_view text = privateStr_;
    // Text in the box comes before the held text, and that comes before the family's notice. For
    // members both are empty, so they see the family's.
    if (entry_ && !entry_->getText().empty()) text = entry_->getText();
    if (text.empty()) text = trim(model_.getFamilyInfo().private_notice);
    // If there is no text from any source, a help text stands in its place.
    notice_->setContentLayer(ui::newHtmlLabel(text.empty() ? ui::helpText(128) : Markup(text),
                                              {.width = 405, .color = ui::color::grey}));
  }

  // Runs when typing ends. The box is emptied first, so a refused text vanishes and the notice
  // shows what was there before; the player has to type it again.
  void typed() {
    constexpr int mostCharacters = 30;
    constexpr int mostLetters = 3;  // from which a text looks like an advertisement
    // A copy, because the box is cleared on the next line.
    const std::string text = entry_->getText();
    entry_->setText("");
    showNotice();
    if (GameUtil::calStrTotalByte(text, true) > mostCharacters)
      return ui::showTip(fmt::format("公告内容不能超过{}个字", mostCharacters));
    if (text.empty()) return;
    // A text the filter would alter is refused as a whole instead of being shown with
    // replacements.
    if (WordFilterManager::filter(text) != text || ChatModel::shieldDeal(text, mostLetters))
      return ui::showTip("含敏感字符");
    // From here the text waits for submission. showNotice() displays it, and hiding the box
    // uncovers the button, whose click now leads to askToSubmit().
    privateStr_ = text;
    showNotice();
    editBtn_->setString("提 交");
    entry_->setVisible(false);
  }

  void askToSubmit() {
    // Taken when the question opens, so the number shown and the number tested on confirmation are
    // the same. Without family data it is 0, which refuses the change.
    const int editsLeft = model_.getFamilyData() ? model_.getFamilyData()->pri_notice_times : 0;
    const auto submit = [this, editsLeft] {
      // With no edits left the text is discarded and editing starts over. Otherwise it is sent and
      // kept until success is reported.
      if (editsLeft <= 0) {
        ui::showTip("编辑公告次数不足");
        reset();
      } else if (!privateStr_.empty()) {
        FamilyController::requestFamilyPriNoticeSetHandler(privateStr_);
      }
    };
    ui::createAlertView(*this,
                        {.desc = "是否修改帮会公告？<br/>剩余可修改次数:"_markup + FamilyUi::green(editsLeft),
                         .btns = {{"取 消", [this] { reset(); }}, {"确 定", submit}}});
  }

  // Returns to the first step. The held text is cleared before showNotice(), so the family's own
  // notice appears again, and the box once more covers the button.
  void reset() {
    privateStr_.clear();
    editBtn_->setString("编 辑");
    entry_->setVisible(true);
    showNotice();
  }

  // Fixed for the life of the page, as the controls are chosen once. FamilyView makes a new page
  // when the title changes.
  const int title_ = model_.getMyTitle();
  std::string privateStr_;  // typed and accepted, but not yet submitted
  Ref<Label> members_, level_, funds_, missing_, barText_, warning_;
  Ref<ui::ValueBar> bar_;
  Ref<ui::ScrollView> notice_;
  Ref<ui::Button> editBtn_;
  Ref<ui::InputBox> entry_;
};

}  // namespace

Own<Node> FamilyPages::newInfo(std::function<void()> goToDepot) {
  return make<FamilyInfoView>(std::move(goToDepot));
}
