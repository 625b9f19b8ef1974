// The family's skills, which each member raises with contribution.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/config/tables/family_skill2.h"
#include "gamecore/modules/family/family/panel/family_pages.h"

namespace {

// The totals on the left and the skill list on the right are both drawn from the model's skills.
// The contribution has its own signal, so spending it updates that line without rebuilding the
// list.
class FamilySkillView : public FamilyUi::Page {
 public:
  FamilySkillView() : Page("FamilySkillView") {
    form_.box("box", {330, 532}, "#common/middleBj.png");
    const auto totem = form_.picture("totem", "#family/totem.png");
    AnimationManager::showEffect("family_flag", "family_flag", *totem, ui::pointIn(*totem, {0.5f, 0.5f}),
                                 {.z = -1});
    form_.add("helpBtn", ui::newWenHaoButton(143));
    form_.label("heading", "属性加成", {.size = 22, .color = ui::color::orange4});
    form_.picture("line", "#common/titleLine.png");
    // The order of the captions is tied to the indexes used in refresh(): three ranges, then life,
    // then mana. Names in the form count from 1, so the first pass makes caption1 and bonus1, both
    // numbered before the label is pushed.
    for (const char* caption :
         {"攻        击:", "物理防御:", "魔法防御:", "生        命:", "魔        法:"}) {
      form_.line(fmt::format("caption{}", bonuses_.size() + 1), caption, {.size = 20});
      bonuses_.push_back(
          form_.line(fmt::format("bonus{}", bonuses_.size() + 1), "", {.color = ui::color::green}));
    }
    contribution_ = form_.richLine("contribution", "", 20);
    // Cells are filled from the model's current list, so refresh() must pass on a new count
    // whenever that list changes.
    list_ = form_.add(
        "list",
        ui::newSimpleTableview({.view = {538, 532}, .cell = {538, 96}, .fill = [this](Node& cell, int index) {
                                  fill(cell, model_.getFamilyNewSkills()[index - 1]);
                                }}));

    showContribution();
    keep(model_.ownRecordChanged.listen([this] { showContribution(); }));
    keep(model_.family_new_skills.listen([this] { refresh(); }));
    FamilyController::m_family_skill_list_tos();
  }

 private:
  // Shared by the icon and the upgrade effect, so that the effect plays over the icon.
  static constexpr Vec2 iconPlace = {52, 48};

  void showContribution() {
    contribution_->setString("当前贡献度：" + FamilyUi::green(model_.getMySelfFamilyContribution(), 20));
  }

  void refresh() {
    const auto& skills = model_.getFamilyNewSkills();
    list_->flushView(skills.size());
    // A skill that isn't in the list counts as 0, which keeps a bonus line readable before its
    // skills are known.
    const auto value = [&](int id) {
      const auto skill = std::ranges::find(skills, id, &p_family_skill::id);
      return skill == skills.end()
                 ? 0
                 : FamilyModel::getSkillValue(FamilyModel::getSkillConfig(id, skill->level));
    };
    // The first six skills are the upper and lower bounds of three attributes.
    for (int pair = 0; pair < 3; ++pair)
      bonuses_[pair]->setString(fmt::format("{}-{}", value(2 * pair + 2), value(2 * pair + 1)));
    bonuses_[3]->setString(value(7));
    bonuses_[4]->setString(value(8));

    // Finds the skill just raised by its id. If the model names none from the list, no effect is
    // played.
    const auto upgraded = std::ranges::find(skills, model_.getUpdateSkillIndex(), &p_family_skill::id);
    if (upgraded == skills.end()) return;
    // Cells count from 1, hence the added one. The lookup can come back empty, so the effect
    // depends on it. It has to follow flushView(), which renews the cells.
    if (const Ref<> cell = list_->getCellByIndex(static_cast<int>(upgraded - skills.begin()) + 1))
      AnimationManager::showEffect("family_skill_update", "family_skill_update", *cell, iconPlace,
                                   {.loop = false});
  }

  // Draws from two rows of the table, for the present level and the one above. With no row for the
  // present level the cell stays empty. With none above, the skill is at its highest level.
  void fill(Node& cell, const p_family_skill& skill) {
    const FamilySkill2Row* row = FamilyModel::getSkillConfig(skill.id, skill.level);
    if (!row) return;
    const FamilySkill2Row* next = FamilyModel::getSkillConfig(skill.id, skill.level + 1);
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newSpr(fmt::format("#family/{}.png", row->icon)), at(iconPlace));
    ui::addChild(cell,
                 ui::newLabel(int{skill.level}, {.size = 18, .color = ui::color::white, .stroke = true}),
                 at(86, 22).anchor(1, 0.5f));
    const int value = FamilyModel::getSkillValue(row);
    // Shows what the next level would add: 120 now and 150 next gives 30 with an arrow. At the
    // highest level it shows the full 120, without the arrow.
    Markup gain = HtmlUtil::font(Markup(row->name) + ":", ui::color::grey, 20) + " " +
                  FamilyUi::green(next ? FamilyModel::getSkillValue(next) - value : value, 20);
    if (next) gain += HtmlUtil::image("#common/dpsup.png");
    ui::addChild(cell, ui::newHtmlLabel(gain), at(110, 66).anchor(0, 0.5f));
    // Has to return here, since the cost and the button below both read the next row.
    if (!next) {
      ui::addChild(cell, ui::newLabel("已满级", {.color = ui::color::red}), at(455, 48));
      return;
    }
    ui::addChild(cell, ui::newHtmlLabel("消耗贡献:" + FamilyUi::green(next->payvalua), {.size = 18}),
                 at(110, 30).anchor(0, 0.5f));
    ui::addChild(cell, ui::newBlueButton("升 级"), at(455, 48))->onClick([this, next] {
      // The family's level is compared at the click, so a family that has risen since the cell was
      // drawn is judged by its new level.
      if (model_.getFamilyInfo().level >= next->familylevel)
        return FamilyController::requestFamilySkillUpgrade(next->type);
      ui::showTip(FamilyUi::red(fmt::format("帮会等级达到{}级以上才可升级", next->familylevel)));
    });
  }

  std::vector<Ref<Label>> bonuses_;
  Ref<ui::HtmlLabel> contribution_;
  Ref<ui::TableView> list_;
};

}  // namespace

Own<Node> FamilyPages::newTotem() { return make<FamilySkillView>(); }
