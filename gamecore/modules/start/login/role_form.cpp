/*
 * Lets the player choose a figure and a name and sends the request to create the role. The
 * server's birth settings decide between two forms: the usual one offers four looks, each with a
 * fixed sex, the other just the two sexes. A changed choice goes through showChoice, which redraws
 * buttons and figure from category_ and sex_. Typed and suggested names alike end in newRoleName_
 * through setName, and create sends that one.
 */
#include "gamecore/modules/start/login/role_form.h"

#include <array>
#include <random>

#include "gamecore/animation/animation_manager.h"
#include "gamecore/manager/word_filter.h"
#include "gamecore/modules/start/backdrop.h"
#include "gamecore/modules/start/login/login_controller.h"
#include "gamecore/modules/start/login/login_events.h"
#include "gamecore/modules/start/login/login_road.h"
#include "gamecore/ui/form.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"
#include "gamecore/util/chance.h"

namespace {

// One row for each look button, in the same order, so category_ 1 is row 0. The category sent to
// the server is the row's own: looks 1 and 4 both have category 1 and differ in sex.
struct Look {
  std::string_view effect;
  int category, sex;
};
constexpr std::array<Look, 4> kLooks = {
    {{"zhanshitx1", 1, 1}, {"fashitx1", 2, 2}, {"daoshitx1", 3, 2}, {"zhanshitx2", 1, 2}}};
// Six characters of three UTF-8 bytes fill it exactly; six of four bytes make 24 and are refused.
constexpr std::size_t kLongestName = 18;  // bytes

ui::Form createRoleForm(Node& parent) { return {parent, "createRoleView"}; }

// Gives 1 to `most`, both included. The generator is seeded once, at the first call, and then
// shared by later ones.
int chance(int most) {
  static std::mt19937 source{freshSeed()};
  return std::uniform_int_distribution<int>(1, most)(source);
}

}  // namespace

RoleForm::RoleForm(std::function<void()> back)
    : BaseLayer(ui::Touches::ignored, {1280, 720}), isTestShenhe_(loginRoad.birth.is_create_shenhe == 1) {
  const std::string& other = loginRoad.birth.bg;
  // An empty bg and "0" both mean that the server names no picture, so the usual one is shown.
  const bool own = !isTestShenhe_ || other.empty() || other == "0";
  coverDisplay(createRoleForm(*this).add(
      "background", ui::newSpr(own ? "#createRole/bg2.png" : "#createRoleshenhe/" + other + ".png")));
  show_ = ui::addChild(*this, ui::newNode());
  // Splits 1 to 100 into four equal parts: 25 gives 24 / 25 + 1 = 1, 26 gives 2, and 100 gives 99
  // / 25 + 1 = 4.
  category_ = (chance(100) - 1) / 25 + 1;
  sex_ = chance(2);
  addChoices();
  addName();
  showChoice();

  auto enter = ui::newCustomButton({"#createRole/redbtn2.png"}, "进入游戏", {.size = 24});
  AnimationManager::showEffect("jinruyouxi", "jinruyouxi", *enter, ui::pointIn(*enter, {0.5f, 0.5f}));
  enter->onClick([this] { create(); });
  createRoleForm(*this).add("enter", std::move(enter));
  if (back)
    createRoleForm(*this)
        .add("back", ui::newCustomButton({"#createRole/redbtn2.png"}, "返 回", {.size = 24}))
        ->onClick(std::move(back));
  listen(EventType::ROLE_NAME_RECEIVED, [this](const std::string& name) {
    // A suggestion must not replace a name the player has typed or is typing. It is filtered like
    // a typed one before it is taken.
    if (!isNameTyped_ && box_->getText().empty()) setName(filterNotShowLetter(name).second);
  });
}

void RoleForm::addChoices() {
  // `chosen` refers to category_ or sex_, which the handler changes in place. Touching the button
  // that is already chosen redraws nothing, so the effects do not start over.
  const auto choose = [this](int& chosen, int value) {
    return [this, &chosen, value] {
      if (std::exchange(chosen, value) != value) showChoice();
    };
  };
  // Just one of the two loops runs. The other list stays empty, and showChoice then skips it.
  for (int look = 1; look <= 4 && !isTestShenhe_; ++look) {
    looks_.push_back(createRoleForm(*this).add(fmt::format("look{}", look),
                                               ui::newCustomButton({"#createRole/cate_bg1.png"})));
    looks_.back()->onClick(choose(category_, look));
  }
  for (int sex = 1; sex <= 2 && isTestShenhe_; ++sex) {
    sexes_.push_back(createRoleForm(*this).add(
        fmt::format("sex{}", sex), ui::newCustomButton({fmt::format("#createRole/sex{}_1.png", sex)})));
    sexes_.back()->onClick(choose(sex_, sex));
  }
}

void RoleForm::addName() {
  box_ = createRoleForm(*this).add("name", ui::newEditBox({390, 54}, {.size = 24,
                                                                      .color = ui::color::white,
                                                                      .background = "#createRole/name.png",
                                                                      .maxLength = 6}));
  box_->box().setPlaceholderColor(ui::color::white);
  box_->onEnded([this] { checkName(); });
  createRoleForm(*this).add("dice", ui::newCustomButton({"#createRole/sezi.png"}))->onClick([this] {
    // A typed name would block the suggestion, so the mark is cleared before asking.
    isNameTyped_ = false;
    LoginController::sendRoleNameRequest(sex_);
  });
}

void RoleForm::showChoice() {
  for (int look = 1; look <= static_cast<int>(looks_.size()); ++look) {
    const int state = look == category_ ? 2 : 1;
    looks_[look - 1]->changeBtnImg({fmt::format("#createRole/cate_bg{}.png", state)});
    looks_[look - 1]->setBtnNameImg(fmt::format("#createRole/cate{}_{}.png", look, state));
  }
  for (int sex = 1; sex <= static_cast<int>(sexes_.size()); ++sex)
    sexes_[sex - 1]->changeBtnImg({fmt::format("#createRole/sex{}_{}.png", sex, sex == sex_ ? 2 : 1)});

  // Figure, effects and description hang on show_, so the former choice goes in one step and the
  // buttons stay.
  show_->removeAllChildren();
  const Vec2 place = createRoleForm(*this)["role"];
  const auto play = [&](const std::string& id) { AnimationManager::showEffect(id, id, *show_, place); };
  play("chuangjian1");
  const std::string look(kLooks[category_ - 1].effect);
  if (!isTestShenhe_) {
    play(look + "texiao");
    createRoleForm(*show_).add("desc", ui::newSpr(fmt::format("#createRole/desc{}.png", category_)));
  }
  const std::string& picture = loginRoad.birth.role;
  // A picture "3" with sex 2 becomes "3_2.png". Without one the effect of the look is played, as
  // in the usual form.
  if (isTestShenhe_ && !picture.empty() && picture != "0")
    ui::addChild(show_, ui::newSpr(fmt::format("#createRoleshenhe/{}_{}.png", picture, sex_)),
                 at(place).anchor(0.5f, 0));
  else
    play(look);
}

void RoleForm::checkName() {
  std::string name(trim(box_->getText()));
  // The name accepted earlier stays in newRoleName_, so opening and leaving the box loses nothing.
  if (name.empty()) return box_->setText("");  // nothing new was typed
  const bool banned = WordFilterManager::isNameBanned(name);
  const bool special = name.find_first_of("<>\"") != name.npos;
  if (banned)
    loginNotice("角色名字包含敏感字符");
  else if (special)
    loginNotice("角色名字包含特殊字符");
  const auto [filtered, shown] = filterNotShowLetter(name);
  if (filtered) loginNotice("已过滤角色名字包含不可显示字符");
  // A banned or special name is dropped whole, while one with characters that cannot be shown goes
  // on without them. The length is tested after that, on what is left.
  name = banned || special ? "" : shown;
  if (name.size() > kLongestName) {
    loginNotice("名字长度超过显示，请重新输入");
    name.clear();
  }
  // A refused name leaves the mark off, so a suggestion from the server may fill the gap.
  isNameTyped_ = !name.empty();
  setName(name);
}

/// The name stands in the box as its hint: whoever types begins a new one.
void RoleForm::setName(const std::string& name) {
  newRoleName_ = name;
  // The emptied box makes checkName return early next time instead of judging the same name again.
  box_->setText("");
  box_->setPlaceHolder(name);
}

void RoleForm::create() {
  // The name is tested, not the box, which is empty even when a valid name is set.
  if (newRoleName_.empty()) return askToType(*box_, "请输入角色名字");
  const Look& look = kLooks[category_ - 1];
  // In the form with two sexes no button changes category_, so the category comes from the row
  // drawn at random in the constructor and only the sex from the player.
  LoginController::sendCreateRoleRequest(newRoleName_, isTestShenhe_ ? sex_ : look.sex, look.category);
}
