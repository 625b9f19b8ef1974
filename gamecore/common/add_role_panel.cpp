/*
 * Previews a hero that can be opened and sends the request to open it. The constructor builds the
 * controls, then choose() draws the class in the preselected sex and updateState() sets the
 * button's glow and the requirement text. choose() keeps the sex in sex_, which open() sends
 * later, so the figure on show and the request agree. A change of the "role" red point runs
 * updateState() again.
 */
#include "gamecore/common/add_role_panel.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/heroes.h"
#include "gamecore/common/main_notice.h"
#include "gamecore/config/tables/hero.h"
#include "gamecore/config/tables/shenqi_vo2.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/notices.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

namespace {

/// What is asked of the player, in words.
std::string requirementOf(const HeroRow& row) {
  // The artifact outranks grade and VIP, which are worded only when need_shenqi is 0. A number
  // without a row in the artifact table gets the general text, as there is no name to show.
  if (const ShenqiVo2Row* artifact = gameconfig::shenqiVO2[row.need_shenqi])
    return fmt::format("需要激活神器{}", artifact->name);
  if (row.need_shenqi != 0) return "未达到开启条件";
  if (row.open_vip == 0) return fmt::format("{}转开启", row.open_grade);
  return fmt::format("{}转开启，或{}转且vip{}可以开启", row.open_grade, row.min_grade, row.open_vip);
}

}  // namespace

// The sex other than the main role's is preselected: 1 gives 2, anything else gives 1.
AddRolePanel::AddRolePanel(int index)
    : BaseLayer(ui::Touches::swallowed, {1128, 560}), index_(index), sex_(myRole.sex == 1 ? 2 : 1) {
  auto sheet = ui::addPlist("allPlist/createRole.plist");
  // Without the sheet the panel stays empty. The listener is not registered either, so no red
  // point reaches the null button.
  if (!sheet) return;
  keep(std::move(sheet));
  ui::addChild(*this, ui::new9Spr("#createRole/bg2_1.png", getContentSize()), at(0, 0).anchor(0, 0));
  form_.add("title", ui::newSpr("#createRole/title.png"));
  // The table starts at the first hero, not at the main role: panel 2 reads row 1, panel 3 row 2.
  const HeroRow* row = gameconfig::hero[index - 1];
  requirement_ = form_.add(
      "requirement", ui::newLabel(row ? requirementOf(*row) : "", {.size = 18, .color = ui::color::red}));
  openBtn_ = form_.add("openBtn", ui::newCustomButton({"#common/btn_red_2_2.png"}, "开启角色"));
  openBtn_->onClick([this] { open(); });
  for (const int sex : {1, 2}) {
    // Both buttons start with the same picture; choose() below gives each its own.
    sexes_[sex - 1] =
        form_.add(fmt::format("sex{}", sex), ui::newCustomButton({"#createRole/sex1_1.png"}), At().z(1000));
    sexes_[sex - 1]->onClick([this, sex] {
      // A press on the sex already chosen is ignored, so its effects do not start over.
      if (sex != sex_) choose(sex);
    });
  }
  choose(sex_);
  updateState();
  // The button leads to the artifact that is missing, and the player comes back with it.
  listen(EventType::UPDATE_MAINUI_RED_POINT, [this](std::string_view button) {
    if (button == "role") updateState();
  });
}

void AddRolePanel::updateState() {
  const bool ready = HeroModel::isCanJiHuo(index_);
  ready ? GameUtil::addRedEffToBtn(*openBtn_) : GameUtil::removeRedEffFromBtn(*openBtn_);
  requirement_->setVisible(!ready);
}

void AddRolePanel::open() {
  const HeroRow* row = gameconfig::hero[index_ - 1];
  if (!row || !HeroModel::isReached(*row)) {
    const ShenqiVo2Row* artifact = row ? gameconfig::shenqiVO2[row->need_shenqi] : nullptr;
    if (!artifact)
      return ui::showTip(row ? requirementOf(*row) : "未达到开启条件", {.color = ui::color::red});
    ui::showTip(fmt::format("激活神器{}才能开启", artifact->name));
    return Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_SHENQISYSTEM_VIEW, {.type = 2});
  }
  // The hero's own conditions hold here, so a refusal is put down to the order in which heroes are
  // opened.
  if (!HeroModel::isCanJiHuo(index_)) return ui::showTip("请先激活前一个角色！", {.color = ui::color::red});
  // The request names no hero: a second one before the reply would open the next, with this sex for good.
  constexpr float replySeconds = 3;
  openBtn_->enable(false);
  // The button comes back by time alone, whether or not a reply has arrived.
  after(replySeconds, [this] { openBtn_->enable(true); });
  Dispatcher::dispatchEvent(EventType::REQUEST_ADD_HERO, sex_);
}

void AddRolePanel::choose(int sex) {
  sex_ = sex;
  // The ending 2 marks the chosen sex: choose(1) gives sex1_2.png and sex2_1.png.
  for (const int one : {1, 2})
    sexes_[one - 1]->changeBtnImg({fmt::format("#createRole/sex{}_{}.png", one, one == sex ? 2 : 1)});
  showClass();
}

void AddRolePanel::showClass() {
  // Everything for the last choice hangs on this one node and goes with it, so effects do not pile
  // up.
  ui::removeSelf(show_);
  show_ = addChild(ui::newNode());
  const int category = HeroModel::getCategoryByThreeRoleTabBarIndex(index_);
  static constexpr const char* names[] = {"zhanshi", "fashi", "daoshi"};
  // Category counts from 1 and the array from 0: category 2 with sex 1 gives "fashi1", and
  // "fashi1texiao" for its second effect.
  const std::string name = fmt::format("{}{}", names[category - 1], sex_);
  const auto play = [this](const std::string& effect, const char* key) {
    AnimationManager::showEffect(effect, effect, *show_, form_[key]);
  };
  play("chuangjian2", "anim4");
  play("chuangjian1", "anim3");
  play(name + "texiao", "anim2");
  play(name, "anim1_1");
  form_.in(show_).add("desc", ui::newSpr(fmt::format("#createRole/desc{}.png", category)));
}
