// The vote on replacing the leader.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/ui/setting_buttons.h"
#include "gamecore/ui/value_bar.h"

namespace {

// Shows the running vote on the leader with its countdown, and lets a member vote once. Opening it
// requests the state; each answer rebuilds the lower part, which holds two bars and either a
// choice or a note that the vote is cast. The frame and the countdown label stay while that part
// is replaced. The dialog closes itself when the time has run out.
class FamilyTanHeView : public FamilyUi::Dialog {
 public:
  FamilyTanHeView() : Dialog("FamilyTanHeView", "弹劾帮主", {580, 340}) {
    viewName = "FamilyTanHeView";
    form_.add("helpBtn", ui::newWenHaoButton(175));
    form_.line("timeCaption", "倒计时：", {.size = 20});
    time_ = form_.line("time", "", {.color = ui::color::green});
    form_.line("state", "(进行中...)", {.color = ui::color::grey});
    keep(model_.impeachmentChanged.listen([this] { refreshView(); }));
    every(1, [this] {
      // votes_ is empty until a state has been shown. Without this test the first tick could find
      // an end time of 0 and close the dialog before the answer came.
      if (votes_ && showTimeLeft() <= 0) onCloseClickedHandler();
    });
    FamilyController::m_family_impeachment_tos(FamilyController::impeachmentState);
  }

 private:
  // Updates the label and also returns the seconds left, so the timer can decide whether to close.
  std::int64_t showTimeLeft() {
    const std::int64_t left = model_.getTanHeData().end_time - GameGlobal.serverTime;
    time_->setString(GameUtil::getFormatTimes2(left));
    return left;
  }

  void refreshView() {
    const m_family_impeachment_toc& state = model_.getTanHeData();
    if (state.end_time == 0) return;  // somebody's vote has overtaken the state
    showTimeLeft();
    ui::removeSelf(votes_);
    // A node of its own holds what depends on the state, so one removal clears it before the next
    // drawing.
    votes_ = ui::addChild(*this, ui::newNode());
    ui::Form form(*votes_, "FamilyTanHeView");
    // At least 1, so the bars have a full length above zero even if the member count is 0.
    const int members = std::max<int>(model_.getFamilyInfo().cur_members, 1);
    // A bar is measured against the whole family: 10 votes among 40 members fill a quarter. Its
    // own text is cleared, and the count stands to its right instead.
    const auto addBar = [&](std::string_view key, int votes) {
      const auto bar = form.add(key, ui::newValueBar(votes, members, {.size = {260, 22}}));
      bar->setString("");
      ui::addChildEx(bar, ui::newLabel(fmt::format("{}人已投", votes), {.size = 18}), {1, 0.5f}, {14, 0},
                     anchored(0, 0.5f));
    };
    addBar("forBar", state.agree_num);
    addBar("againstBar", state.against_num);

    // A nonzero value means the player has voted, so plain captions take the place of the choice
    // and the button.
    if (state.my_vote != 0) {
      form.line("forCaption", "赞成票", {.color = ui::color::grey});
      form.line("againstCaption", "反对票", {.color = ui::color::grey});
      form.label("voteBtn", "你已经投过票了！", {.color = ui::color::orange4});
      return;
    }
    // Starts from choice_, so a pick made before a new state arrived survives the rebuilding.
    form.add("choice", make<SettingRadioBtn>(
                           SettingRadioBtn::Options{.desc = {{"赞成票"}, {"反对票"}},
                                                    .defaultIndex = choice_,
                                                    .callback = [this](int index) { choice_ = index; },
                                                    .fontsize = 20,
                                                    .fontcolor = ui::color::def,
                                                    .ygap = 56}));
    form.button("voteBtn", ui::newYellowButton("投票"), [this] {
      using namespace FamilyController;
      // 0 means that nothing is picked yet. Choice 1 sends a vote for, choice 2 a vote against.
      if (choice_ == 0) return ui::showTip("请先选择赞成票或反对票");
      FamilyController::m_family_impeachment_tos(impeachmentVote, choice_ == 1 ? voteFor : voteAgainst);
    });
  }

  Ref<Label> time_;
  Ref<> votes_;
  // Kept outside the rebuilt part; 0 until the player picks an option.
  int choice_ = 0;
};

struct FamilyImpeachment : Feature {
  void init() override {
    window<FamilyTanHeView>(EventType::OPEN_CLOSE_FAMILY_TANKE_VIEW, {.sheets = {"allPlist/role.plist"}});
  }
};
const FeatureOf<FamilyImpeachment> familyImpeachment{"family"};

}  // namespace
