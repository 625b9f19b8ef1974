// Applications with a check box each, and the conditions for joining.
#include <set>

#include "gamecore/common/feature.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/modules/family/family/dormant/dormant_events.h"
#include "gamecore/modules/family/family/dormant/family_extras_model.h"
#include "gamecore/modules/family/family/family_widgets.h"
#include "gamecore/ui/empty_hint.h"

namespace {

// Lets the family's officers decide on applicants and set the level and power needed to join. Both
// dialogs subscribe to the model first and then ask the server for fresh data, so the reply
// reaches them through the subscription. Decisions leave as events and not as direct messages. The
// ticked applicants are held as a set of role ids apart from the check boxes, and the rows are
// drawn from that set. The feature at the end ties each dialog to the event that opens and closes
// it.
class FamilyApplyView : public FamilyUi::Dialog {
 public:
  FamilyApplyView() : Dialog("FamilyApplyView", "申请列表", {680, 520}) {
    using namespace EventType;
    table_ = form_.add(
        "table",
        ui::newColumnTable(
            {.size = {630, 330},
             .columns = {{"选择", 50}, {"玩家名称", 215}, {"等级", 395}, {"战力", 545}},
             .fill = [this](auto& row, int index) { fill(row, model_.getFamilyApplyData()[index - 1]); },
             .rowHeight = 56,
             .fontSize = 20,
             .skin = ui::ColumnTable::faint}));
    all_ = form_.add("allCheck", ui::newCheckBoxButton("全选"), anchored(0, 0.5f));
    all_->onClick([this](bool on) { selectAll(on); });
    // Automatic joining has no flag of its own: a minimum level above 0 means it is on. A click
    // passes on just the on or off state, and the listener turns it into a level.
    form_
        .add("autoCheck",
             ui::newRadioButton("自动加入", {.selected = model_.getFamilyInfo().auto_agree_min_level > 0}),
             anchored(0, 0.5f))
        ->onClick([](bool on) { Dispatcher::dispatchEvent(REQUEST_FAMILY_AUTOAGREE, on); });
    form_
        .button("settingsBtn", ui::newBlueButton("设 置"),
                [] { Dispatcher::dispatchEvent(OPEN_CLOSE_FAMILY_APPLY_SETTING_VIEW); })
        ->setGrey(!model_.isLeaderOrDeputy());
    form_.button("refuseBtn", ui::newRed2Button("拒 绝"),
                 [this] { decide(REQUEST_FAMILY_APPLY_REFUSE, selected_); });
    form_.button("agreeBtn", ui::newYellowButton("同 意"), [this] {
      // The set is copied at the press. A list update within the delay clears selected_, and the
      // decision must still go to the applicants chosen then.
      after(0.2f, [chosen = selected_] { decide(REQUEST_FAMILY_APPLY_AGREE, chosen); });
    });
    // Any change of the list drops the selection, so ids of applicants who are gone can't stay
    // ticked unseen.
    keep(model_.family_apply_list.listen([this] { selectAll(false); }));
    FamilyController::m_family_apply_list_tos();
  }

 private:
  void fill(ui::ColumnTable::Row& row, const p_family_request& applicant) {
    const double id = applicant.role_id;
    // The tick is taken from selected_, so a row that is drawn again shows its true state. The
    // lambda keeps the id by value because the applicant belongs to the model's list.
    row.put(ui::newCheckBoxButton("", {.selected = selected_.contains(id)}))->onClick([this, id](bool on) {
      // insert and erase return different types; the casts to void give both branches the same
      // one.
      on ? void(selected_.insert(id)) : void(selected_.erase(id));
    });
    row.text(applicant.role_name);
    row.text(applicant.level);
    row.text(applicant.power);
  }

  void selectAll(bool on) {
    all_->setSelected(on);
    // Clearing comes first, so switching off ends with an empty set. The count is set last, when
    // the rows can be drawn from the finished selection.
    selected_.clear();
    if (on)
      for (const p_family_request& applicant : model_.getFamilyApplyData())
        selected_.insert(applicant.role_id);
    table_->setCount(model_.getFamilyApplyData().size());
    ui::hintIfEmpty(table_->list(), "暂无入帮申请");
  }

  static void decide(Event<double>& decision, const std::set<double>& applicants) {
    // Sends one event per applicant: three ticked ids give three events, and an empty selection
    // gives none.
    for (const double id : applicants) Dispatcher::dispatchEvent(decision, id);
  }

  std::set<double> selected_;
  Ref<ui::ColumnTable> table_;
  Ref<ui::CheckBox> all_;
};

class FamilyApplySettingView : public FamilyUi::Dialog {
 public:
  FamilyApplySettingView() : Dialog("FamilyApplySettingView", "", {420, 280}) {
    setTitleLabel("moduleImgs/family/font_fmlsetting.png");
    form_.line("levelCaption", "等级达到", {.size = 20});
    level_ = form_.add("level", ui::newEditBox({160, 42}));
    form_.line("levelUnit", "级", {.size = 20});
    form_.line("powerCaption", "战力达到", {.size = 20});
    power_ = form_.add("power", ui::newEditBox({160, 42}));
    form_.line("powerUnit", "万", {.size = 20});
    form_.button("okBtn", ui::newBlueButton("确 定"), [this] { submit(); });
    // A level below 1 is shown as 1. Power is kept in single points but edited in units of
    // powerUnit, so 250000 appears as 25.
    const auto show = [this](const m_family_join_setting_toc& conditions) {
      level_->setText(std::max(conditions.level, 1));
      power_->setText(conditions.power / powerUnit);
    };
    // The stored conditions fill the boxes at once; the answer to the request below arrives
    // through the watch.
    show(FamilyExtrasModel::getInstance().joinConditions);
    keep(FamilyExtrasModel::getInstance().joinConditions.watch(show));
    ProtoManager::send(m_family_join_setting_tos{});
  }

 private:
  static constexpr int powerUnit = 10000;

  // The first check that fails shows its tip and returns, which leaves the dialog open with the
  // input intact.
  void submit() {
    const auto level = level_->number(), power = power_->number();
    if (!level) return ui::showTip("请设定正确的等级");
    if (*level <= 0) return ui::showTip("请设置正确的等级");
    // The size of the level table serves as the highest level. cmp_greater compares the signed
    // input with the unsigned size without a misleading conversion.
    if (std::cmp_greater(*level, gameconfig::levelVO.size())) return ui::showTip("不能超过最大等级");
    if (!power) return ui::showTip("请设定正确的战力值");
    if (*power < 0) return ui::showTip("请设置正确的战力值");
    // This limit also keeps the product below within an int: 200000 * 10000 = 2000000000, under
    // the maximum of 2147483647.
    if (*power > 200000) return ui::showTip("不能超过最大战力值");
    Dispatcher::dispatchEvent(EventType::REQUEST_FAMILY_JOIN_SETTING, static_cast<int>(*level),
                              static_cast<int>(*power) * powerUnit);
    onCloseClickedHandler();
  }

  Ref<ui::InputBox> level_, power_;
};

struct FamilyApplyDialogs : Feature {
  void init() override {
    window<FamilyApplyView>(EventType::OPEN_CLOSE_FAMILY_APPLY_VIEW, {.dormant = true});
    window<FamilyApplySettingView>(EventType::OPEN_CLOSE_FAMILY_APPLY_SETTING_VIEW, {.dormant = true});
  }
};
const FeatureOf<FamilyApplyDialogs> familyApplyDialogs{"family"};

}  // namespace
