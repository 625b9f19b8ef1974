#include "gamecore/modules/skills/skill/skill_view.h"

#include "gamecore/common/three_role_panel.h"
#include "gamecore/modules/skills/skill/skill_detail_view.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/skill/skill_panel.h"
#include "gamecore/modules/skills/skill/skill_setting_view.h"
#include "gamecore/ui/ui.h"

SkillView2::SkillView2() : BasePanel({.title = "技 能"}) {
  const ui::Form form(*this, "SkillView2");
  SkillModel& model = SkillModel::getInstance();
  model.checkNotice();
  // A dragged icon lives in the hotkey page, which therefore lies above the list.
  const auto hotkeys = form.add("hotkeys", make<SkillSettingView2>(), anchored(0, 0).z(2));
  const auto list = form.add("skills", make<SkillDetailView2>(*hotkeys, *getCloseBtn()), anchored(0, 0).z(1));
  const auto show = [hotkeys, list](int hero) {
    list->changeHero(hero);
    hotkeys->setBlockLayer(hero != 1);
  };
  const auto heroes = addThreeRoleTabBar(
      *this, {.show = show, .redPoint = [&model](int hero) { return model.hasNotice(hero); }});
  keep(model.notice.listen([heroes] { heroes->updateRedPoint(); }));
  SkillPanel::addView(*this, SkillPanel::skills);
}
