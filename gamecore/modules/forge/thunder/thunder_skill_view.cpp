/*
 * Shows one set skill in a popup: a picture with its effect, the text, and the ten pieces with
 * those that meet the required level in white. The constructor takes the skill and the character
 * from the request and sets who_ first, since addPieces() and addButton() read it. For a character
 * of the player's own it adds a button that sends the activation request; the button changes only
 * when the skill store reports an update.
 */
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/forge/thunder/thunder.h"
#include "gamecore/modules/forge/thunder/thunder_events.h"
#include "gamecore/modules/forge/thunder/thunder_view.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/proto/equip_thunder.h"

using namespace ForgeWidgets;

namespace {
constexpr int strikeSkill = ThunderSlots::skillIds[0], speedSkill = ThunderSlots::skillIds[1];
}

ThunderSkillView::ThunderSkillView(const OpenClose& how) : BaseLayer(ui::Touches::swallowed, {558, 559}) {
  const auto* given = how.get<ThunderSkillRequest>();
  // Opened without data, the popup shows the first skill for character 1, the default of the
  // request.
  const ThunderSkillRequest request = given ? *given : ThunderSkillRequest{strikeSkill};
  who_ = ShownCharacter(request.roleIndex, request.otherAttr);
  ui::closeOnTouchOutside(*this);
  ui::addBackground(*this, "#common/bg5.png");
  form_.add("closeBtn", ui::newSmallCloseButton(), At().z(2))->onClick([this] { onCloseClickedHandler(); });
  const EquipThunderSkillRow* row = gameconfig::equip_thunder_skill[request.skillId];
  const SkillVoRow* skill = gameconfig::skillVO[request.skillId];
  // Without both rows only the background and the close button remain, and the popup can still be
  // closed.
  if (!row || !skill) return;

  form_.add("name", ui::new9Spr("#common/title_bg.png", {540, 32}));
  form_.add("name", ui::newLabel(skill->name, {.size = 22, .color = ui::color::yellow}), byMiddle);
  addPicture(request.skillId);
  addPieces(*row);
  form_.add("desc",
            ui::newHtmlLabel(Markup::of(std::string(skill->skill_desc)),
                             {.width = 270, .size = 16, .color = ui::color::grey}),
            byLeft);
  // Another player's skill can be looked at but not activated.
  if (!who_.other()) addButton(request.skillId);
}

void ThunderSkillView::addPicture(int skillId) {
  // The number selects the two pictures: 9101 gives 1, 9102 gives 2, and any other skill gives 3.
  // The branches below choose the effect by the same split.
  const int number = skillId == strikeSkill ? 1 : skillId == speedSkill ? 2 : 3;
  form_.add("picture", ui::newSpr(fmt::format("#thunder/di{}.png", number)));
  form_.add("words", ui::newSpr(fmt::format("#thunder/{}.png", number)));
  const Vec2 place = form_["effect"];
  if (skillId == speedSkill) {
    AnimationManager::showEffect("tuzi", "tuzi", *this, place);
  } else if (skillId != strikeSkill) {
    const auto aura = AnimationManager::showEffect("leitingzhanshi", "leitingzhanshi", *this, place);
    aura->setScale(1.5f);
    aura->setRotation(-35);
  } else {
    // A strike is made of all effect layers of the skill, played together at one place and in one
    // direction.
    const auto strike = [this](int dir, Vec2 where, bool mirrored) {
      for (const SkillEffectLayerRow* layer : gameconfig::skillEffects[strikeSkill]) {
        const auto effect = playSkillLayer(*layer, dir, *this, where);
        effect->setScale(0.8f);
        effect->setFlipped(mirrored);
      }
    };
    // The second strike follows half a second later from another direction, mirrored and moved by
    // 40 and 20, and the pair repeats every 3 seconds. The direct call shows the first pair
    // without waiting for the timer.
    const auto strikeTwice = [this, strike, place] {
      strike(2, place, false);
      after(0.5f, [strike, place] { strike(4, place + Vec2{40, 20}, true); });
    };
    strikeTwice();
    every(3, strikeTwice);
  }
}

void ThunderSkillView::addPieces(const EquipThunderSkillRow& skill) {
  // Lists the same ten positions as loadpositionList, but in the order of the text. The spaces
  // after the names separate them within the brackets, so the last one has none.
  static constexpr std::pair<int, const char*> pieces[] = {
      {3101, "武器 "}, {3102, "衣服 "}, {3107, "戒指 "}, {3108, "戒指 "}, {3109, "手镯 "},
      {3110, "手镯 "}, {3103, "项链 "}, {3106, "头盔 "}, {3104, "腰带 "}, {3105, "靴子"}};
  Markup names;
  for (const auto& [position, name] : pieces) {
    // The same comparison as in ThunderModel::canActiveSkill(), so the skill is within reach when
    // all names are white.
    const bool suffices = who_.getModel(position)->itemConfig->level >= skill.need_suit_lv;
    names += HtmlUtil::font(name, suffices ? ui::color::white : ui::color::grey5, 16);
  }
  form_.add(
      "rule",
      ui::newLabel(fmt::format("全身穿戴{}星炼狱即可激活", skill.need_suit_lv), {.color = ui::color::orange}),
      byMiddle);
  form_.add("pieces", ui::newHtmlLabel(markup("[{}]", names), {.size = 16, .color = ui::color::grey5}),
            byMiddle);
}

void ThunderSkillView::addButton(int skillId) {
  const int hero = who_.roleIndex();
  const auto button = form_.add("activateBtn", ui::newRed2Button("激 活"));
  button->onClick([=] {
    // Characters count from 1 here and from 0 in the message: character 3 is sent as 2.
    ProtoManager::send(m_equip_thunder_activate_skill_tos{skillId, static_cast<std::uint8_t>(hero - 1)});
  });
  const auto showState = [=] {
    const bool isActive = SkillModel::getInstance().getSkillInfo(skillId, hero);
    button->setString(isActive ? "已激活" : "激 活");
    button->setGrey(isActive);
  };
  // The button takes its state from the store and not from the click, so it stays as it was if the
  // request has no effect. The call below sets the first state.
  keep(SkillModel::getInstance().update_skill.listen(showState));
  showState();
}
