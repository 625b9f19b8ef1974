/*
 * Builds the whole celebration in its constructor: it loads two sprite sheets, puts the blurred
 * screen behind, then layers effects and pictures at the places the form names. What differs
 * between ladders, namely the figure, its scale and the name plate, comes from the LadderRules of
 * rise.type.
 */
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
  const ui::Form form(*this, "GuangYiActivityView");
  const auto play = [&](std::string_view effect, std::string_view place, bool loop = true) {
    return AnimationManager::showEffect(effect, effect, *this, form[place], {.loop = loop});
  };
  play("jihuodi", "halo");
  // The figure is that of star 1 of the new level. An empty name means there is none, and the rest
  // plays without it.
  if (const std::string figure = rules.model.getFigure({rise.level, 1}); !figure.empty())
    play(figure, rise.type == LadderLevelUp::wing ? "wing" : "figure")->setScale(rules.figureScale);
  // Plays once, in the same place where "jihuodi" keeps looping.
  play("shenqijihuo", "halo", false);
  play("jihuochenggong", "title");
  form.add("title", ui::newSpr("#guangyi/advanced.png"));
  form.add("namePlate", ui::newSpr("#shenqi/bg2.png"));
  play("jihuomingzi", "namePlate");
  form.add("namePlate", ui::newSpr(rules.namePlateOf(rise.level)))->setScale(0.85f);
}
