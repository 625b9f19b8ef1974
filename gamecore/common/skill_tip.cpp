/*
 * Builds the popup for one skill from its row in skillVO: picture, name and kind in a head of
 * fixed height, the description below.
 */
#include "gamecore/common/skill_tip.h"

#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/ui/frames.h"
#include "gamecore/ui/html_label.h"
#include "gamecore/ui/place.h"
#include "gamecore/ui/sprite.h"

Ref<ui::BaseLayer> ui::showSkillTip(Node& owner, int skillId) {
  const SkillVoRow* skill = gameconfig::skillVO[skillId];
  if (!skill) return {};
  constexpr float width = 360, head = 112, margin = 22;
  // The description is laid out first, because its height decides that of the popup.
  auto text = newHtmlLabel(Markup::of(std::string(skill->skill_desc)),
                           {.width = width - 2 * margin, .size = 18, .lineGap = 6});
  // A text 100 high gives 112 + 100 + 14 + 22 = 248. The line then lies at 136 and the text ends
  // at 122, which leaves the gap of 14.
  const float height = head + text->getContentSize().height + 14 + margin;

  const Ref<BaseLayer> tip = createBlockView(owner, {width, height});
  addChild(tip, newSpr(fmt::format("icon/skill/{}.png", skill->path)), at(margin + 38, height - 58));
  addChild(tip, newLabel(skill->name, {.size = 22, .color = color::yellow}),
           at(114, height - 42).anchor(0, 0.5f));
  addChild(tip,
           newLabel(skill->skill_model == 2 ? "被动技能" : "主动技能", {.size = 18, .color = color::green}),
           at(114, height - 76).anchor(0, 0.5f));
  addChild(tip, new9Spr("#common/newline.png", {width - 2 * margin, 4}), at(width / 2, height - head));
  addChild(tip, std::move(text), at(margin, margin).anchor(0, 0));
  return tip;
}
