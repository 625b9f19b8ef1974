#include "gamecore/modules/growth/guangyi/guangyi_activity_view.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/modules/growth/ladder/ladder_rules.h"
#include "gamecore/ui/desktop_keys.h"

GuangYiActivityView::GuangYiActivityView(LadderLevelUp rise) : BaseLayer(ui::Touches::swallowed, {640, 640}) {
  keep(ui::addPlist("allPlist/guangyi.plist"));
  keep(ui::addPlist("allPlist/shenqi.plist"));
  ui::screenShotCreateBlurredSpr(*this);
  ui::closeOnEscape(*this);

  const LadderRules& rules = LadderRules::of(rise.type);
  const Layout layout("GuangYiActivityView");
  const auto play = [&](std::string_view effect, std::string_view place, bool loop = true) {
    return AnimationManager::showEffect(effect, effect, *this, layout[place], {.loop = loop});
  };
  play("jihuodi", "halo");
  if (const std::string figure = rules.model.getFigure({rise.level, 1}); !figure.empty())
    play(figure, rise.type == LadderLevelUp::wing ? "wing" : "figure")->setScale(rules.figureScale);
  play("shenqijihuo", "halo", false);
  play("jihuochenggong", "title");
  ui::addChildAuto(layout, *this, ui::newSpr("#guangyi/advanced.png"), "title");
  ui::addChildAuto(layout, *this, ui::newSpr("#shenqi/bg2.png"), "namePlate");
  play("jihuomingzi", "namePlate");
  ui::addChildAuto(layout, *this, ui::newSpr(rules.namePlateOf(rise.level)), "namePlate")->setScale(0.85f);
}
