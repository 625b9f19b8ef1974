/*
 * Shows one talent and lets the player activate or raise it. The constructor builds the parts that
 * stay, and refresh rebuilds those under content_ from level_, which is 0 before the activation.
 * The button sends a request and changes nothing itself. The answer comes back as the model's
 * `promoted` signal, on which onPromoted redraws the panel and celebrates a new level. A change in
 * the bag redraws just the cost and the red point.
 */
#include "gamecore/modules/growth/guangyi/wing_talent_panel.h"

#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/guangyi/talent_skill_model.h"
#include "gamecore/stores/bag_model.h"
#include "gamecore/ui/value_bar.h"

WingTalentPanel::WingTalentPanel(int hero, int skillId)
    : BaseLayer(ui::Touches::swallowed, {420, 480}), hero_(hero), skillId_(skillId) {
  using Part = ui::MultiLabel::Part;
  // Name, icon and material are read from the activation row and stay the same at each level, so
  // they are set once here.
  const TalentSkillRow& activation = rowOf(0);
  ui::addBackground(*this, "#common/bg5.png");
  ui::closeOnTouchOutside(*this);
  form_.add("closeBtn", ui::newSmallCloseButton())->onClick([this] { onCloseClickedHandler(); });
  form_.add("icon", ui::newSpr("#guangyi/6.png"));
  icon_ = form_.add("icon", ui::newSpr(iconOf(activation)));
  form_.left("name", ui::newLabel(activation.skill_name, {.size = 22, .color = ui::color::yellow}));
  for (const char* key : {"line1", "line2", "line3"})
    form_.add(key, ui::new9Spr("#common/line.png", {370, 2}));
  form_.left("attributesTitle", ui::newLabel("基础属性", {.size = 16, .color = ui::color::yellow}));
  content_ = ui::addChild(*this, ui::newNode());

  auto material = ui::newNode({36, 32});
  ui::addChild(*material, ui::newSpr(GoodsModel::getImgPathByTypeid(activation.consume_item_id)), at(16, 16))
      ->setScale(0.5f);
  cost_ = form_.centred("cost", ui::newMultiLabel({.size = 18}, Part{"消耗：", ui::color::orange},
                                                  Part{.node = std::move(material)}, Part{""}));
  button_ = form_.add("button", ui::newRed2Button());
  button_->onClick([this] { promote(); });

  const TalentSkillModel& model = TalentSkillModel::getInstance();
  keep(model.replaced.listen([this] { refresh(); }));
  // The signal is sent for any character and skill, so others are filtered out.
  keep(model.promoted.listen([this](int whose, int skill) {
    if (whose == hero_ && skill == skillId_) onPromoted();
  }));
  // Follows only the material this talent consumes.
  keep(
      BagModel::getInstance().getKindOfGoodsModelByTypeid(activation.consume_item_id)->changed.listen([this] {
        showCost();
      }));
  refresh();
}

// A level without a row falls back to the activation row, so the result is valid as long as the
// skill has a row 0.
const TalentSkillRow& WingTalentPanel::rowOf(int level) const {
  const auto& rows = TalentSkillModel::getConfigBySkillId(skillId_);
  return rows[level] ? *rows[level] : *rows[0];
}

int WingTalentPanel::wingLevel() const { return GuangYiModel::getInstance().getLevelAndStar(hero_).level; }

void WingTalentPanel::refresh() {
  // level_ is what the panel shows and changes only here. The other methods rely on it, and
  // onPromoted compares it before and after.
  level_ = TalentSkillModel::getInstance().getSkillLevel(hero_, skillId_);
  const bool isTop = level_ == TalentSkillModel::getConfigBySkillId(skillId_).highest();
  const TalentSkillRow& shown = rowOf(std::max(level_, 1));  // before the activation, what it will give
  content_->removeAllChildren();
  form_.in(content_).left(
      "power", ui::newLabel(fmt::format("战力: {}", shown.combatPower), {.color = ui::color::orange}));
  form_.in(content_)
      .add("current", make<GrowthAttributeColumn>(28, 16))
      ->showCurrent(TalentSkillModel::getAtrConfig(shown));
  // The next level appears only between the activation and the top: level 3 shows rows 3 and 4,
  // level 0 shows row 1 alone, and the top level shows itself alone.
  if (level_ > 0 && !isTop) {
    form_.in(content_)
        .add("next", make<GrowthAttributeColumn>(28, 16))
        ->showNext(TalentSkillModel::getAtrConfig(rowOf(level_ + 1)));
  }
  // showLevel reads the stored talent without a null check, which holds because a level above 0
  // means that the model has an entry.
  level_ == 0 ? showConditions() : showLevel();
  button_->setString(level_ == 0 ? "激活" : isTop ? "已满级" : "提升");
  button_->setGrey(isTop);
  showCost();
}

void WingTalentPanel::showConditions() {
  const auto addCondition = [this](const std::string& text, bool met, std::string_view key) {
    form_.in(content_).left(key,
                            ui::newLabel(text + (met ? "(已达成)" : "(未达成)"),
                                         {.size = 18, .color = met ? ui::color::green : ui::color::red}));
  };
  const TalentSkillRow& activation = rowOf(0);
  form_.in(content_).left("stateTitle", ui::newLabel("激活条件", {.size = 16, .color = ui::color::yellow}));
  addCondition(fmt::format("翅膀等级达到{}阶", activation.type_level), wingLevel() >= activation.type_level,
               "condition1");
  // A talent without an earlier skill finds no row here and lists the wing condition alone.
  if (const TalentSkillRow* before = TalentSkillModel::getConfigBySkillId(activation.pre_skill_id)[0]) {
    const int level = TalentSkillModel::getInstance().getSkillLevel(hero_, activation.pre_skill_id);
    addCondition(fmt::format("[{}] 达到{}级", before->skill_name, activation.pre_skill_level),
                 level >= activation.pre_skill_level, "condition2");
  }
}

void WingTalentPanel::showLevel() {
  using Part = ui::MultiLabel::Part;
  form_.in(content_).left("stateTitle",
                          ui::newMultiLabel({.size = 18}, Part{"当前等级：", ui::color::yellow},
                                            Part{fmt::format("{}级", level_), ui::color::green}));
  const int needed = rowOf(level_).total_item_num;
  const auto bar = form_.in(content_).add(
      "bar", ui::newValueBar(
                 TalentSkillModel::getInstance().getSkillInfor(hero_, skillId_)->current_exp, needed,
                 {.size = {340, 22}, .bar = "#guangyi/progress.png", .track = "#guangyi/progress_bg.png"}));
  // A total of 0 leaves nothing to fill, so the text replaces the numbers on the bar.
  if (needed == 0) bar->setString("已满级");
}

void WingTalentPanel::showCost() {
  const double owned = BagModel::getInstance().getAllGoodsBy410(rowOf(0).consume_item_id);
  // The price of the next step stands in the row of the level already reached; at level 0 that is
  // the cost of the activation.
  const int needed = rowOf(level_).item_num;
  cost_->setString(fmt::format("{}/{}", owned, needed));
  // Part 3 is the amount, created empty behind the caption and the picture of the material.
  cost_->setPartColor(GameUtil::enoughColor(owned, needed), 3);
  // Belongs with the cost because the red point also depends on how much the bag holds.
  button_->redPoint().show(TalentSkillModel::getInstance().isSkillCanUp(hero_, skillId_, wingLevel()));
}

// Only the activation has conditions to test here; a later level goes straight to the server.
void WingTalentPanel::promote() {
  if (level_ == 0 && !TalentSkillModel::getInstance().meetsConditions(hero_, rowOf(0), wingLevel()))
    return ui::showTip("未达成激活条件");
  // The message counts characters from 0, so character 1 is sent as 0.
  ProtoManager::send(m_talent_skill_promote_tos{.hero_seq = static_cast<std::uint8_t>(hero_ - 1),
                                                .skill_id = static_cast<std::int16_t>(skillId_)});
}

// The old level must be read before refresh overwrites level_. The tip takes its number from the
// old level's row: if row 2 asks for 10 items, it says "+经验10" even when the talent has just
// reached level 3. The effect plays only if the level rose, not when experience alone was gained.
void WingTalentPanel::onPromoted() {
  const int before = level_;
  ui::showTip(fmt::format("+经验{}", rowOf(before).item_num), {.color = ui::color::green});
  refresh();
  if (level_ > before)
    AnimationManager::showEffect("jinengshengji", "jinengshengji", *this, icon_->getPosition(),
                                 {.loop = false});
}
