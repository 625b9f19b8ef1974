// The popups that found a boss team and that ask for a team's password.
#include "gamecore/modules/bosses/bossFB/team/team_boss_view.h"
#include "gamecore/ui/value_line.h"
#include "gamecore/util/strings.h"

namespace {

// Builds the popup that founds a team and the one that asks for a password, on a shared base with
// the instance's name, a lock and a cancel button. Their boxes come from two helpers, the password
// box being a number box with stars laid over it. Confirming raises an event with what was entered
// and does not itself close the popup. The two functions at the end show a popup and bind it to
// the node that asked for it.
constexpr int longestTeamNumber = 9;  // digits that always fit the wire's integer

/// False, with a tip and an empty box, for anything but digits.
bool checkDigits(ui::InputBox& box) {
  // An empty box passes. "12a" fails at its third character, and the whole text is cleared, not
  // just the letter.
  if (box.getText().find_first_not_of("0123456789") == std::string::npos) return true;
  ui::showTip("请输入数字！");
  box.setText("");
  return false;
}

Own<ui::InputBox> newTeamNumberBox(ui::EditOptions options) {
  // Overrides any length the caller gave. Nine digits reach 999999999, which a signed 32-bit
  // integer holds; ten could exceed its 2147483647.
  options.maxLength = longestTeamNumber;
  auto box = ui::newEditBox({190, 38}, options);
  // The handler belongs to the box, so a plain reference is enough, and it stays good when the
  // owning pointer is moved out.
  box->onEnded([&box = *box] { checkDigits(box); });
  return box;
}

/// What is typed is invisible, and a star stands for each digit.
Own<ui::InputBox> newTeamPasswordBox(const Text& placeholder) {
  auto box = newTeamNumberBox({.size = 18, .color = {0, 0, 0, 0}, .placeholder = placeholder});
  const auto stars = ui::addChild(*box, ui::newLabel(""), at(10, 19).anchor(0, 0.5f).z(1));
  // Counts bytes, which for digits is the same as characters: "1234" gives four stars.
  const auto cover = [&box = *box, stars] { stars->setString(std::string(box.getText().size(), '*')); };
  box->onChanged(cover);
  // The check may empty the box, so the stars are drawn after it; in the other order those of the
  // cleared text could remain.
  box->onEnded([&box = *box, cover] {
    checkDigits(box);
    cover();
  });
  return box;
}

class TeamBossPopup : public ui::BasePanel {
 protected:
  TeamBossPopup(std::string_view layout, Size size, const Text& title, const TeamBossRow& instance)
      : BasePanel({.style = ui::PanelStyle::small, .size = size, .title = title}), form_(*this, layout) {
    ui::addDimming(*this);
    form_.left("instance", ui::newValueLine("当前队伍所属副本：", instance.fbName, ui::color::red));
    form_.centred("lock", ui::newSpr("#common/lock.png"));
    form_.centred("cancelBtn", ui::newBlueButton("取 消"))->onClick([this] { onCloseClickedHandler(); });
  }

  // Open to the derived popups, which place their own widgets in the same layout as the shared
  // ones.
  ui::Form form_;
};

class TeamBossCreateView : public TeamBossPopup {
 public:
  explicit TeamBossCreateView(const TeamBossRow& instance)
      : TeamBossPopup("TeamBossCreateView", {520, 390}, "创建队伍", instance) {
    form_.left("heading", ui::newLabel("选择加入您副本的条件：", {.color = ui::color::orange2}));
    const auto needsPower = form_.left("powerCheck", ui::newCheckBoxButton("战力达到：", {.selected = true}));
    const auto power = form_.left("powerBox", newTeamNumberBox({.size = 18}));
    // Stands with its box ticked, so a team founded without changes asks for a power of 1000.
    power->setText(1000);
    form_.left("powerRest", ui::newLabel("的玩家可加入", {.size = 18}));
    const auto autoStart =
        form_.left("autoCheck", ui::newCheckBoxButton("队伍人满后，自动开始", {.selected = true}));
    const auto locked = form_.left("passwordCheck", ui::newCheckBoxButton("队伍密码："));
    const auto password = form_.left("passwordBox", newTeamPasswordBox("请输入数字密码"));

    // The widgets' references and the id are copied, so the handler does not depend on the
    // instance passed to the constructor.
    form_.centred("okBtn", ui::newBlueButton("确 定"))->onClick([=, fbId = instance.fbID] {
      // Checks both boxes even when their conditions are unticked. The first bad one ends the
      // test, so a click shows one tip at most.
      if (!checkDigits(*power) || !checkDigits(*password)) return;
      // The ticks decide what is sent: without its tick the power goes out as 0 and the password
      // as empty, whatever the boxes hold.
      Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_BOSS_CREATE,
                                {.fb_id = fbId,
                                 .power = needsPower->isSelected() ? wholeNumber(power->getText()) : 0,
                                 .auto_start = autoStart->isSelected(),
                                 .password = locked->isSelected() ? password->getText() : ""});
    });
  }
};

class TeamBossInputView : public TeamBossPopup {
 public:
  TeamBossInputView(const TeamBossRow& instance, int teamId)
      : TeamBossPopup("TeamBossInputView", {440, 290}, "加入队伍", instance) {
    form_.left("heading", ui::newLabel("请输入正确密码加入队伍：", {.color = ui::color::orange2}));
    form_.left("caption", ui::newLabel("队伍密码：", {.size = 18}));
    const auto password = form_.left("passwordBox", newTeamPasswordBox("请在此输入密码"));
    // Keeps the team's id by value, so the answer goes to the team the popup was opened for.
    form_.centred("okBtn", ui::newBlueButton("确 定"))->onClick([password, teamId] {
      Dispatcher::dispatchEvent(EventType::REQUEST_TEAM_BOSS_JOIN, {teamId, password->getText()});
    });
  }
};

// The panel manager takes over the popup, and the caller gets a reference to it. Binding it to the
// owner keeps it from staying on the screen after the page that opened it has gone.
Ref<> showTeamBossPopup(Node& owner, Own<StackView> popup) {
  const auto shown = PanelManager::pushView(std::move(popup));
  ui::closeWith(owner, shown);
  return shown;
}

}  // namespace

Ref<> showTeamBossCreateView(Node& owner, const TeamBossRow& instance) {
  return showTeamBossPopup(owner, make<TeamBossCreateView>(instance));
}

Ref<> showTeamBossInputView(Node& owner, const TeamBossRow& instance, int teamId) {
  return showTeamBossPopup(owner, make<TeamBossInputView>(instance, teamId));
}
