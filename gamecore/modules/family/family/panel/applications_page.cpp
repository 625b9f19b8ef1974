// The players who want to join, for the family's managers.
#include "gamecore/common/formats.h"
#include "gamecore/manager/constants.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/ui/empty_hint.h"

namespace {

// Shows the pending applicants in a table and sends the manager's decisions to the server. The
// constructor builds the table and the buttons, subscribes to the model's applicant list, and then
// requests that list. Rows read the model when they are drawn, so the page keeps no copy of the
// applicants. A decision changes nothing here directly; the table follows when the model's list
// changes. The family's leader also gets a menu that sets the level for automatic admission.
class FamilyApplyListView : public FamilyUi::Page {
 public:
  FamilyApplyListView() : Page("FamilyApplyListView") {
    using namespace FamilyController;
    // The table numbers its rows from 1, so row 1 shows element 0 of the model's list.
    table_ = form_.add(
        "table",
        ui::newColumnTable(
            {.size = {880, 472},
             .columns = {{"玩家名称", 105},
                         {"职业", 270},
                         {"等级", 380},
                         {"战力", 500},
                         {"申请时间", 640},
                         {"操作", 795}},
             .fill = [this](auto& row, int index) { fill(row, model_.getFamilyApplyData()[index - 1]); },
             .rowHeight = 56,
             .fontSize = 20,
             .skin = ui::ColumnTable::faint}));
    form_.button("refuseAllBtn", ui::newBlueButton("一键忽略"),
                 [] { requestFamilyApplyRefuseHandler(allApplicants); });
    form_.button("agreeAllBtn", ui::newYellowButton("一键同意"),
                 [] { requestFamilyApplyAgreeHandler(allApplicants); });
    if (model_.getMyTitle() == FamilyTitle::leader) addAutoAdmission();
    // The count is set before the hint is decided, because the hint looks at the table's list.
    keep(model_.family_apply_list.listen([this] {
      table_->setCount(model_.getFamilyApplyData().size());
      ui::hintIfEmpty(table_->list(), "暂无入帮申请");
    }));
    // Requested last, when the listener that shows the answer is already in place.
    FamilyController::m_family_apply_list_tos();
  }

 private:
  void addAutoAdmission() {
    // Runs parallel to the menu's labels: entry 3 is ">=80" and sends 80, and the last entry,
    // "关闭", sends 0. Change both together.
    static constexpr std::array levels = {70, 75, 80, 85, 90, 0};
    // The search stops before the closing 0, so a level that is not offered falls on "关闭". A
    // stored 80 gives position 2 and default entry 3; a stored 0 or 60 gives position 5 and entry
    // 6.
    const auto chosen =
        std::find(levels.begin(), levels.end() - 1, model_.getFamilyInfo().auto_agree_min_level);
    form_.add("autoLevel",
              make<ui::DropDownMenu2>(ui::DropDownOptions{
                  .labels = {">=70", ">=75", ">=80", ">=85", ">=90", "关闭"},
                  .callback = [](int index) { FamilyController::m_family_auto_agree_tos(levels[index - 1]); },
                  .defaultIndex = static_cast<int>(chosen - levels.begin()) + 1,
                  .headsize = {130, 36},
                  .itemHeight = 36,
                  .maxHeight = 216,
                  .upwards = true}),
              anchored(0, 0.5f));
    form_.line("autoNote", "设置后自动加入帮会", {.size = 18, .color = ui::color::grey});
  }

  static void fill(ui::ColumnTable::Row& row, const p_family_request& applicant) {
    row.text(applicant.role_name);
    row.text(GameConstants::categoryName(applicant.category));
    row.text(applicant.level);
    row.text(applicant.power);
    row.text(GameUtil::getFormatDate5(applicant.mtime));
    // The links capture this number by value, so a later click does not depend on the applicant
    // reference.
    const double id = applicant.role_id;
    auto links = ui::newNode({150, 40});
    const auto addLink = [&](const Text& text, float x, void (*decide)(double)) {
      ui::addChild(*links,
                   make<ui::LblBtnLineView>(
                       text, [=] { decide(id); }, ui::LineButtonOptions{.color = ui::color::green}),
                   at(x, 20).anchor(0.5f, 0.5f));
    };
    addLink("忽略", 36, FamilyController::requestFamilyApplyRefuseHandler);
    addLink("同意", 114, FamilyController::requestFamilyApplyAgreeHandler);
    row.put(std::move(links));
  }

  Ref<ui::ColumnTable> table_;
};

}  // namespace

Own<Node> FamilyPages::newApplications() { return make<FamilyApplyListView>(); }
