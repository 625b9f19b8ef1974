// The family's skills beside the details of one.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/family_skill2.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/selection.h"

namespace {

// Shows one list and one details node, both drawn from the model's skills. Signals from the model
// and the first drawing share refresh(), which also settles the selection; a click in the list
// only replaces the details.
class FamilyNewSkillsView : public FamilyUi::Dialog {
 public:
  FamilyNewSkillsView() : Dialog("FamilyNewSkillsView", "帮会技能", {860, 580}) {
    form_.box("box", {468, 500}, "#common/middleBj.png");
    // The table counts its cells from 1 and the vector from 0, hence the index - 1 here and in the
    // selection handler.
    list_ = form_.add("list", ui::newSimpleTableview(
                                  {.view = {338, 500},
                                   .cell = {330, 100},
                                   .fill = [this](Node& cell, int index) { fill(cell, skills()[index - 1]); },
                                   .highlight = ui::selectionFrame(),
                                   .scrollBar = true}));
    list_->setSelectItemHandler([this](int index) { showDetails(skills()[index - 1]); });
    keep(model_.family_new_skills.listen([this] { refresh(); }));
    keep(model_.ownRecordChanged.listen([this] { refresh(); }));
    refresh();
    // The list is requested only when the model has none; otherwise the stored skills are shown
    // without asking again.
    if (skills().empty()) FamilyController::m_family_skill_list_tos();
  }

 private:
  /// The rows that decide about a skill's next level.
  struct Rows {
    // Rows of level 0, the current level, the one above and the highest. next is null at the
    // highest level, so it must be tested before use.
    const FamilySkill2Row *first, *now, *next, *last;
    // next is left out on purpose: a skill at its highest level is still drawn.
    explicit operator bool() const { return first && now && last; }
    // At the highest level there is nothing to pay, so the cost is 0.
    int cost() const { return next ? next->payvalua : 0; }
  };

  static Rows rowsOf(const p_family_skill& skill) {
    const auto row = [&](int level) { return FamilyModel::getSkillConfig(skill.id, level); };
    // Levels start at 0, so the highest is one less than the number of rows: 11 rows mean levels 0
    // to 10.
    return {row(0), row(skill.level), row(skill.level + 1),
            row(static_cast<int>(gameconfig::familyNewSkill2[skill.id].size()) - 1)};
  }

  const std::vector<p_family_skill>& skills() const { return model_.getFamilyNewSkills(); }

  bool isFamilySkillCanUpgrade(const p_family_skill& skill) const {
    const Rows rows = rowsOf(skill);
    // The tests for rows come first because the later ones dereference next and last. Family level
    // and cost are taken from the next row, but the rebirth grade from the last one, the same
    // grade that showDetails displays.
    return rows && rows.next && skill.active && rows.next->familylevel <= model_.getFamilyInfo().level &&
           rows.cost() <= model_.getMySelfFamilyContribution() && rows.last->needGrade <= myRole.grade;
  }

  /// The selection moves on to the first skill that can be raised, unless its own can.
  void refresh() {
    // The view gets the new number of cells before its index and count are read below.
    list_->flushView(skills().size());
    // Must come before the clamp, whose upper bound would be 0 and thus below its lower bound. The
    // details of a skill that is gone are removed as well.
    if (skills().empty()) return ui::removeSelf(details_);
    // The old index may no longer fit: with 5 cells, 7 becomes 5 and 0 becomes 1, and the -1 then
    // turns it into an offset from begin().
    auto chosen = skills().begin() + std::clamp<int>(list_->getCurrentIndex(), 1, list_->count()) - 1;
    const auto raisable =
        std::ranges::find_if(skills(), [this](const auto& skill) { return isFamilySkillCanUpgrade(skill); });
    if (!isFamilySkillCanUpgrade(*chosen) && raisable != skills().end()) chosen = raisable;
    // Back to counting from 1 for the table.
    list_->setDefaultIndex(static_cast<int>(chosen - skills().begin()) + 1);
    showDetails(*chosen);
  }

  void fill(Node& cell, const p_family_skill& skill) {
    const Rows rows = rowsOf(skill);
    // Without its config rows a skill leaves an empty cell, since the icon and the name come from
    // them.
    if (!rows) return;
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newSpr(fmt::format("#familySkills/{}.png", rows.first->icon)), at(56, 50))
        ->setGreyed(!skill.active);
    ui::addChild(cell, ui::newLabel(rows.first->name, {.size = 22, .color = ui::color::orange4}),
                 at(116, 66).anchor(0, 0.5f));
    ui::addChild(cell, ui::newLabel(fmt::format("Lv.{}", skill.level)), at(116, 32).anchor(0, 0.5f));
    if (isFamilySkillCanUpgrade(skill)) ui::addChild(cell, ui::newRedPoint("N"), at(308, 80));
  }

  void showDetails(const p_family_skill& skill) {
    // Removed before the rows are checked, so a skill without rows leaves the details empty
    // instead of showing the previous skill.
    ui::removeSelf(details_);
    const Rows rows = rowsOf(skill);
    if (!rows) return;
    details_ = ui::addChild(*this, ui::newNode());
    ui::Form form(*details_, "FamilyNewSkillsView");
    const auto bonus = [](const FamilySkill2Row* row) {
      return FamilyUi::green(fmt::format("{}+{}", row->name, FamilyModel::getSkillValue(row)), 20);
    };
    form.picture("icon", fmt::format("#familySkills/{}.png", rows.first->icon));
    form.label("name", rows.first->name, {.size = 24, .color = ui::color::orange4});
    // Shown only while the family's level is too low for the next step; at the highest level there
    // is no next row and no notice.
    if (rows.next && model_.getFamilyInfo().level < rows.next->familylevel)
      form.label("familyLevel", fmt::format("需要{}级帮会激活", rows.next->familylevel),
                 {.size = 18, .color = ui::color::red});
    form.line("level", fmt::format("当前等级：{}/{}", skill.level, rows.last->level), {.size = 20});
    form.richLine("bonus", "属性加成：" + bonus(rows.now), 20);
    // At the highest level this line repeats the current bonus.
    form.richLine("nextBonus", "下级属性：" + bonus(rows.next ? rows.next : rows.now), 20);
    const int owned = model_.getMySelfFamilyContribution();
    // Only the owned amount changes colour: with 1200 owned and a cost of 1500 the 1200 turns red,
    // while /1500 stays yellow.
    form.richLine("cost",
                  "消耗贡献：" + HtmlUtil::font(owned, rows.cost() <= owned ? "#f0da23" : "#dd4562", 20) +
                      HtmlUtil::font(fmt::format("/{}", rows.cost()), "#f0da23", 20),
                  20);
    const int grade = rows.last->needGrade;
    form.richLine(
        "grade",
        "需求转生：" + HtmlUtil::font(fmt::format("{}转", grade),
                                      grade > myRole.grade ? ui::color::red : ui::color::yellow, 20),
        20);
    // The id is copied, so the handler doesn't depend on the skill object, which may be replaced
    // when the model gets a new list.
    form.button("raiseBtn", ui::newYellowButton("升级技能"),
                [id = skill.id] { FamilyController::requestFamilySkillUpgrade(id); })
        ->setGrey(!isFamilySkillCanUpgrade(skill));
    form.label("note", "注：离开帮会技能等级保留", {.size = 18, .color = ui::color::green});
  }

  Ref<ui::TableView> list_;
  Ref<> details_;
};

struct FamilySkillsWindow : Feature {
  void init() override {
    window<FamilyNewSkillsView>(EventType::OPEN_CLOSE_FAMILY_SKILLS_VIEW, {.dormant = true});
  }
};
const FeatureOf<FamilySkillsWindow> familySkillsWindow{"family"};

}  // namespace
