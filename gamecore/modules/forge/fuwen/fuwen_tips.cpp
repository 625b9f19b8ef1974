// The three popups of the rune page that only tell something.
#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/fuwen_etc.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/modules/forge/forge_widgets.h"
#include "gamecore/modules/forge/fuwen/fuwen_views.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/stores/my_role.h"

using namespace ForgeWidgets;

namespace {

// Goes over the worn runes once, adding up the plain values and collecting the special ones as
// text. Lower and upper bounds are summed apart: attacks of 10-20 and 5-8 show as 15-28.
Own<Node> newRuneAttributes() {
  int life = 0;
  gameconfig::Attack attack, defence, mofang;
  const auto add = [](gameconfig::Attack& sum, gameconfig::Attack more) {
    sum.min += more.min;
    sum.max += more.max;
  };
  Markup specials;
  for (const GoodsPtr& rune : FuwenModel::getAllEquips()) {
    const ItemVoRow& type = *rune->itemConfig;
    // Life and attack depend on the player's category, while both defences are the same for every
    // category.
    life += type.hp[myRole.category];
    add(attack, gameconfig::attackOf(type, myRole.category));
    add(defence, {type.min_defence, type.max_defence});
    add(mofang, {type.min_mofang, type.max_mofang});
    // Looked up by the rune's kind, so kind 3 reads the row "fuwen_type_3"; a kind without a row
    // adds no line. Special values aren't summed: two runes of one kind give two lines.
    if (const FuwenEtcRow* row = gameconfig::fuwen_etc[fmt::format("fuwen_type_{}", type.kind)])
      specials += "<br/>"_markup +
                  HtmlUtil::font(fmt::format("{}{}%", row->comment, row->value), ui::color::orange4, 18);
  }
  const Markup sums = markup("<br/>生命：{}<br/>攻击：{}-{}<br/>物防：{}-{}<br/>魔防：{}-{}", life,
                             attack.min, attack.max, defence.min, defence.max, mofang.min, mofang.max);
  return ui::newHtmlLabel(HtmlUtil::font("符文属性", ui::color::yellow) + sums + specials,
                          {.width = 320, .size = 18, .lineGap = 10});
}

// Needs a learned combined skill, as the result is dereferenced at once. FuwenView0 keeps to this
// by showing the rune page, with its skill button, only when there is one.
Own<Node> newCombinedSkill() {
  const p_role_skill& learned = *SkillModel::getInstance().hasHejiSkill();
  const SkillVoRow* skill = gameconfig::skillVO[learned.skill_id];
  const SkillLevelVoRow* level = gameconfig::skillLevelVO(learned.skill_id, learned.cur_level);
  auto text = ui::newHtmlLabel(Markup::of(FuwenModel::fillRates(level ? level->dec : "")),
                               {.width = 340, .size = 18, .lineGap = 6});
  // The text's height decides all the rest, so it is measured before the label is moved into the
  // content. A text 100 high gives top = 114 and a node 200 high, with the middle of the icon
  // frame at 157.
  const float top = text->getContentSize().height + 14;
  auto content = ui::newNode({340, top + 86});
  ui::addChild(*content, std::move(text), at(0, 0).anchor(0, 0));
  const auto frame = ui::addChild(*content, ui::newSpr("#common/hejibj.png"), at(43, top + 43));
  ui::addChildEx(frame, ui::newSpr(SkillModel::getIconById(learned.skill_id)), {0.5f, 0.5f})->setScale(0.73f);
  ui::addChild(*content, ui::newLabel(skill ? skill->name : "", {.size = 22, .color = ui::color::yellow}),
               at(100, top + 60).anchor(0, 0.5f));
  ui::addChild(*content, ui::newLabel(fmt::format("等级：{}", learned.cur_level), {.size = 18}),
               at(100, top + 26).anchor(0, 0.5f));
  return content;
}

Own<Node> newSetPreview() {
  const auto active = FuwenModel::getTaoInfo().active;
  // The nested maps sort by level and then by piece count, whatever the order of the table. They
  // hold pointers into the table, and of two rows with equal level and count the later one stays.
  std::map<int, std::map<int, const FuwenTaozhuangRow*>> sets;  // by level and count
  for (const FuwenTaozhuangRow& row : gameconfig::fuwen_taozhuang) sets[row.suit_level][row.count] = &row;

  Markup text;
  for (const auto& [level, bonuses] : sets) {
    Markup lines;
    bool anyReached = false;
    for (const auto& [count, row] : bonuses) {
      // A bonus also counts for lower levels, but only at the same piece count. An active 3-piece
      // bonus of level 2 lights the 3-piece rows of levels 1 and 2, not that of level 3 and not a
      // 5-piece row.
      const bool reached = std::ranges::any_of(active, [row = row](auto bonus) {
        return bonus.count == row->count && bonus.level >= row->suit_level;
      });
      anyReached = anyReached || reached;
      const auto [what, rate] =
          row->role_damage_rate != 0      ? std::pair("绝招对玩家伤害增加", row->role_damage_rate)
          : row->monster_damage_rate != 0 ? std::pair("绝招对怪物伤害增加", row->monster_damage_rate)
                                          : std::pair("怒气回复速度加", row->nuqi_recover_rate);
      lines += "<br/>"_markup + HtmlUtil::image("#common/wordsTitle1.png") +
               HtmlUtil::font(fmt::format("{}件套:{}", count, what),
                              reached ? ui::color::orange : ui::color::grey4, 18) +
               HtmlUtil::font(fmt::format("{}%", rate), reached ? ui::color::green : ui::color::grey4, 18);
    }
    if (!text.empty()) text += "<br/> <br/>"_markup;
    // The heading is built after its lines because its colour depends on whether one of them was
    // reached.
    text += HtmlUtil::font(fmt::format("   {}", FuwenModel::suitName(level)),
                           anyReached ? ui::color::orange : ui::color::grey4, 20) +
            lines;
  }
  return ui::newHtmlLabel(text, {.width = 320, .size = 18, .lineGap = 8});
}

}  // namespace

FuwenPopup::FuwenPopup(ui::PanelOptions options) : BasePanel(std::move(options)) {
  ui::addDimming(*this, 200);
  ui::closeOnTouchOutside(*this);
}

// The size is read here, before the body moves the content away. The margins are 30 at each side
// and 26 above and below: content of 340 by 200 makes a panel of 400 by 252.
FuwenPopup::FuwenPopup(Own<Node> content)
    : FuwenPopup({.style = ui::PanelStyle::plain,
                  .size = {content->getContentSize().width + 60, content->getContentSize().height + 52},
                  .bgImg = "#common/bg5.png",
                  .closeButton = false}) {
  ui::addChildEx(*this, std::move(content), {0.5f, 0.5f}, {}, byMiddle);
}

// The content is built when the popup is constructed and nothing here listens for changes, so it
// shows the state at opening.
FuwenAttrTip::FuwenAttrTip() : FuwenPopup(newRuneAttributes()) {}
FuwenSkillTip::FuwenSkillTip() : FuwenPopup(newCombinedSkill()) {}
FuwenMoreView::FuwenMoreView() : FuwenPopup(newSetPreview()) {}
