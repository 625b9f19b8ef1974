// The rune window, and its introduction to the combined skills.
#include "gamecore/common/guide.h"
#include "gamecore/common/system_open.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/characters/role/role_figure.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/fuwen/fuwen_views.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/skill/skill_panel.h"
#include "gamecore/modules/skills/skill/skill_ring_tip.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/long_text.h"

using namespace ForgeWidgets;

namespace {

// Plays the player's own combined skill over and over on a stage, beside the skills of the three
// categories and a help text. It reads nothing of the worn runes, so it also works before the
// skill is learned.
class FuwenView1 : public Node {
 public:
  FuwenView1() : Node({1120, 560}) {
    for (const float x : {0.f, 560.f})
      ui::addChild(*this, ui::new9Spr("#common/panel0_3.png", {560, 560}), at(x, 0).anchor(0, 0));
    auto stage = ui::newNode({540, 540});
    ui::addBackground(*stage, "ui/fuwen/1.png");
    ui::addChild(*stage, ui::newSpr("#common/stage.png"), at(caster + Vec2{0, 130}));
    ui::addChild(*stage, newRoleFigure(ShownCharacter()), at(caster));
    // The stage is given away to the scroll view here, so what belongs on it is added before.
    // stage_ then points to the scrolled content, where demonstrate() places its effects.
    stage_ = form_.add("stage", ui::newScrollview(ui::Dir::VER, std::move(stage), {540, 540}))->content();
    form_.add("skillsTitle", ui::newBiaoTiFrame("技 能", 360), byMiddle);
    form_.add("descTitle", ui::newBiaoTiFrame("描 述", 360), byMiddle);
    form_.add("desc",
              ui::newHtmlLabel(ui::helpText(194),
                               {.width = 490, .size = 18, .color = ui::color::white, .lineGap = 8}),
              byTopLeft);
    for (const int category : {1, 2, 3}) addSkill(category);
    // The first showing doesn't wait for the timer, which only repeats it.
    demonstrate();
    every(3, [this] { demonstrate(); });
  }

 private:
  static constexpr Vec2 caster = {200, 200}, target = {400, 200};

  void addSkill(int category) {
    const int id = SkillModel::getHejiSkillid(category);
    const auto frame = form_.add(fmt::format("skill{}", category), ui::newSpr("#common/hejibj2.png"));
    ui::addChildEx(frame, ui::newSpr(SkillModel::getIconById(id)), {0.5f, 0.5f})
        ->setGreyed(category != myRole.category);
    if (const SkillVoRow* skill = gameconfig::skillVO[id])
      ui::addChildEx(frame, ui::newLabel(skill->name, {.size = 18}), {0.5f, 0}, {0, -16}, byMiddle);
  }

  // A skill is made of several layers, all started together. Those with anchor 1 play at the
  // caster and the others at the target; each is mirrored unless its row forbids it.
  void demonstrate() {
    for (const SkillEffectLayerRow* layer :
         gameconfig::skillEffects[SkillModel::getHejiSkillid(myRole.category)])
      playSkillLayer(*layer, 6, *stage_, layer->anchor == 1 ? caster : target)->setFlipped(!layer->noflip);
  }

  ui::Form form_{*this, "FuwenView"};
  Ref<> stage_;
};

}  // namespace

Own<Node> newFuwenIntroduction() { return make<FuwenView1>(); }

FuwenView0::FuwenView0(const OpenClose& how) : BasePanel({.title = "绝 招"}) {
  SkillPanel::addView(*this, SkillPanel::fuwen);
  // The level alone isn't enough: the page's skill popup dereferences the learned skill, so that
  // must exist too.
  const bool isReady =
      GameUtil::hasOpenLevel(ArtifactSystem::fuwen) && SkillModel::getInstance().hasHejiSkill();
  // During the guide the introduction is shown even to a player who is ready for the page.
  ui::Form(*this, "FuwenView").add("page", isReady && !how.isGuide ? newFuwenPage() : newFuwenIntroduction());
  if (!how.isGuide) return;
  ui::newGuideTip(*getCloseBtn(), {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
  // Captures nothing and reads the category only when it runs, so it doesn't depend on the window
  // that is being removed.
  ui::whenRemoved(*this, [] { showSkillRingTip({.skill_id = SkillModel::getHejiSkillid(myRole.category)}); });
}
