// Other families: the window of a player without one, the panel's list with its merge, and the server's
// recommendations.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/money.h"
#include "gamecore/common/system_open.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/family/family/family_events.h"
#include "gamecore/modules/family/family/panel/family_pages.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/ui/setting_buttons.h"

namespace {

/// The list that both show; they differ in the last column.
class FamilyListPage : public FamilyUi::Page {
 protected:
  // Subclasses choose the heading of the leader column, the colour of the check box and whether
  // rows can be selected. They fill the last column through addAction(), and send the request for
  // the list themselves.
  FamilyListPage(const Text& leaderHead, Color checkColor, bool selectable) : Page("FamilyListPage") {
    table_ = form_.add(
        "table",
        ui::newColumnTable(
            {.size = {880, 472},
             .columns =
                 {{"帮会等级", 70}, {"帮会名称", 255}, {leaderHead, 475}, {"成员数", 650}, {"操作", 800}},
             .fill = [this](auto& row, int index) { fill(row, families_[index - 1]); },
             .rowHeight = 56,
             .fontSize = 20,
             .selectable = selectable,
             .skin = ui::ColumnTable::faint}));
    // The filter works on the list already received, so ticking the box sends no request.
    const auto filter = [this](int state) {
      onlyOnline_ = state != 0;
      refresh();
    };
    form_.add("onlineCheck",
              make<SettingCheckBtn>("仅显示会长在线的帮会",
                                    SettingCheckBtn::Options{.callback = filter, .color = checkColor}));
    // Calls the virtual refresh(), so a subclass can do its own work before the rows are drawn.
    keep(model_.family_list_data.listen([this] { refresh(); }));
  }

  // Called at the end of filling a row. An implementation may add nothing, which leaves the last
  // column blank.
  virtual void addAction(ui::ColumnTable::Row& row, const p_family_summary& family) = 0;

  // Starts from the model's full list each time, so clearing the check box brings the filtered
  // families back. Erasing touches the page's own copy and leaves the model as it was.
  virtual void refresh() {
    families_ = model_.getFamilyListData().family_list;
    if (onlyOnline_)
      std::erase_if(families_, [](const p_family_summary& family) { return !family.owner_online; });
    table_->setCount(families_.size());
    ui::hintIfEmpty(table_->list(), onlyOnline_ ? "暂无会长在线的帮会" : "暂无帮会");
  }

  Ref<ui::ColumnTable> table_;

 private:
  void fill(ui::ColumnTable::Row& row, const p_family_summary& family) {
    // The limit depends on the family's level and may be unknown. With 12 members and a limit of
    // 50 the cell shows "12/50"; without a limit it shows "12".
    const std::optional<int> most = FamilyModel::getFamilyMaxNum(family.level);
    row.text(int{family.level});
    row.text(family.name);
    row.text(family.owner_role_name);
    row.text(most ? Text(fmt::format("{}/{}", family.cur_members, *most)) : Text(family.cur_members));
    addAction(row, family);
  }

  // The families on display after filtering. Row n of the table is element n - 1, so the count
  // must be set again after a change.
  std::vector<p_family_summary> families_;
  bool onlyOnline_ = false;
};

// The list inside the panel of a family's member, where a leader can propose a merge to another
// family.
class FamilyOtherListView : public FamilyListPage {
 public:
  FamilyOtherListView() : FamilyListPage("会长名", ui::color::green, true) {
    FamilyController::m_family_list_tos();
  }

 private:
  void addAction(ui::ColumnTable::Row& row, const p_family_summary& family) override {
    // Other members get no button, and neither does the row of the leader's own family.
    if (model_.getMyTitle() != FamilyTitle::leader || family.id == myRole.family_id) return;
    const auto button = row.put(ui::newBlueButtonSmall("合帮"));
    // Lets a touch on the button go on to what lies beneath, as the rows of this list are
    // selectable.
    button->setSwallowTouches(false);
    // The summary is captured by value, because the page's vector may be replaced while the button
    // or the alert exists.
    button->onClick([this, family] {
      // Titles are kept only when the other family's level is strictly lower. For a family of
      // level 5, a target of level 4 keeps them, while a target of level 5 brings the warning that
      // they are lost. This chooses the text; the request is the same.
      const bool keepsTitles = family.level < model_.getFamilyInfo().level;
      const auto propose = [id = family.id] { FamilyController::m_family_merge_req_tos(id); };
      ui::createAlertView(
          *this,
          {.desc = "您向" + FamilyUi::green(family.name) +
                   (keepsTitles ? "发起合帮请求，合帮后原帮会职务、帮贡、图腾、仓库装备都将被保留"
                                : "发起合帮请求，合帮后图腾、仓库装备、帮贡都将被保留，原帮会职务将取消"),
           .btns = {{"取 消"}, {"确 定", propose}},
           .size = {400, 250}});
    });
  }
};

class FamilyFoundingView : public FamilyUi::Dialog {
 public:
  FamilyFoundingView() : Dialog("FamilyFoundingView", "创建帮会", {460, 310}) {
    ui::closeOnTouchOutside(*this);
    form_.line("nameCaption", "公会名:", {.size = 20});
    name_ = form_.add("name", ui::newEditBox({250, 44}));
    form_.line("priceCaption", "消耗元宝:", {.size = 20});
    form_.add("price", ui::newMoneyLabel(Money::gold, 1000));
    // The note is a hint and does not disable the button; create() makes the test itself.
    if (myRole.super_vip_level < neededVip)
      form_.label("vipNote", "(需要VIP3才可创建)", {.size = 18, .color = ui::color::red});
    form_.button("createBtn", ui::newYellowButton("确定创建"), [this] { create(); });
  }

 private:
  static constexpr int neededVip = 3;

  // Works through the conditions and stops at the first that fails: no family yet, an acceptable
  // name, a sufficient VIP level. The membership is tested again because the player may have
  // joined a family while the dialog was open.
  void create() {
    if (myRole.family_id > 0) return ui::showTip("已有帮会");
    const auto name = FamilyUi::checkedFamilyName(*name_);
    if (!name) return;
    if (myRole.super_vip_level < neededVip) return ui::showTip(FamilyUi::red("VIP达到3级或以上才可创建帮会"));
    FamilyController::requestFamilyCreateHandler(*name);
  }

  Ref<ui::InputBox> name_;
};

// The list for a player without a family, with applying and founding. While the wait after leaving
// runs, the rows have no apply button.
class FamilyJoinPage : public FamilyListPage {
 public:
  FamilyJoinPage() : FamilyListPage("会长", ui::color::orange, false) {
    wait_ = form_.line("wait", "", {.color = ui::color::red});
    form_.button("createBtn", ui::newYellowButton("创建帮会"),
                 [this] { ui::closeWith(*this, PanelManager::pushView(make<FamilyFoundingView>())); });
    // An application changes the buttons but not the set of families, so redrawing the rows is
    // enough.
    keep(model_.family_list_btn_state.listen([this] { table_->list().flushView(); }));
    // The countdown's text changes each second, but the rows are redrawn only when the wait begins
    // or ends, as that is when their buttons appear or vanish.
    every(1, [this] {
      if (showWait()) table_->list().flushView();
    });
    // If the feature is still locked, nothing is asked here; the layer made by FamilyListView has
    // the same request as its opened callback.
    if (GameUtil::checkSystemOpen("family")) FamilyController::m_family_list_tos();
  }

 private:
  void refresh() override {
    // Must come first: it updates waits_, which addAction() reads while the rows are drawn.
    showWait();
    FamilyListPage::refresh();
  }

  /// The wait after leaving a family. True when it has just begun or ended.
  bool showWait() {
    // The field serves as the moment when the wait ends. With 1000 there and a server time of 940,
    // 60 seconds are left; a result of zero or less means there is no wait.
    const std::int64_t left = model_.getFamilyListData().last_quit_time - GameGlobal.serverTime;
    wait_->setString(left > 0 ? "退会倒计时:" + GameUtil::getFormatTimes2(left) : "");
    // Stores the new state and compares it with the old one. If waits_ was true and left is now 0,
    // the result is true and the rows are redrawn.
    return std::exchange(waits_, left > 0) != (left > 0);
  }

  void addAction(ui::ColumnTable::Row& row, const p_family_summary& family) override {
    if (waits_) return;
    // A pending application gets a grey button without a click handler, so it cannot be sent again
    // from here.
    if (model_.getHaveReqByFamilyId(family.id))
      row.put(ui::newGrayButtonSmall("申请中"));
    else
      row.put(ui::newBlueButtonSmall("申 请"))->onClick([id = family.id] {
        FamilyController::requestFamilyApplyHandler(id);
      });
  }

  Ref<Label> wait_;
  bool waits_ = false;
};

class FamilyListView : public ui::BasePanel {
 public:
  FamilyListView() : BasePanel({.title = "帮 会"}) {
    ui::Form form(*this, "FamilyView");
    form.add("menu", FamilyPages::newMenu({"帮会列表"}, 1), anchored(0, 1));
    form.add("page", make<FamilyJoinPage>(), anchored(0, 0));
    ui::createSystemOpenLayer(
        *this, "family",
        {.size = {1120, 560}, .place = {20, 20}, .opened = FamilyController::m_family_list_tos});
    // Once the player is accepted, the family's own panel takes the place of the list.
    listen(EventType::ROLE_FAMILY_ID_CHANGED, [] {
      // Other changes of the family id, such as its becoming 0, leave this window as it is.
      if (myRole.family_id != 0) Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_FAMILY_VIEW);
    });
  }
};

// Shows recommended families that came with the opening event, and lets the player apply to them
// singly or all at once.
class FamilyTuiJianView : public FamilyUi::Dialog {
 public:
  explicit FamilyTuiJianView(const OpenClose& how) : Dialog("FamilyTuiJianView", "推荐帮会", {420, 380}) {
    // If the event carries no such list, the dialog opens with no rows.
    if (const auto* families = how.get<std::vector<p_family_recommend>>()) families_ = *families;
    // Must match families_ in size before the list is made, because fill() and apply() index both
    // with the same row.
    applied_.resize(families_.size());
    // The table counts from 1, while fill() and apply() use rows from 0.
    list_ = form_.add(
        "list", ui::newSimpleTableview({.count = families_.size(),
                                        .view = {380, 240},
                                        .cell = {380, 60},
                                        .fill = [this](Node& cell, int index) { fill(cell, index - 1); }}));
    // Families already applied to are skipped by apply(), so this sends requests for the remaining
    // ones and closes the dialog.
    form_.button("allBtn", ui::newYellowButton("全部申请"), [this] {
      for (std::size_t row = 0; row < families_.size(); ++row) apply(row);
      onCloseClickedHandler();
    });
  }

 private:
  void fill(Node& cell, std::size_t row) {
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newLabel(families_[row].family_name, {.color = ui::color::grey}),
                 at(24, 30).anchor(0, 0.5f));
    // The label comes from applied_, so a row that is filled again still shows that the
    // application was sent.
    ui::addChild(cell, ui::newBlueButtonSmall(applied_[row] ? "已申请" : "申 请"), at(315, 30))
        ->onClick([this, row](ui::Button& button) {
          button.setString("已申请");
          apply(row);
        });
  }

  // Marks the row before sending, so repeated clicks and the button for all families send one
  // request per row.
  void apply(std::size_t row) {
    if (applied_[row]) return;
    applied_[row] = true;
    FamilyController::requestFamilyApplyHandler(families_[row].family_id);
  }

  std::vector<p_family_recommend> families_;
  std::vector<bool> applied_;
  Ref<ui::TableView> list_;
};

struct FamilyLists : Feature {
  void init() override {
    window<FamilyListView>(EventType::OPEN_CLOSE_FAMILY_LIST_VIEW, {.sheets = {"allPlist/family.plist"}});
    window<FamilyTuiJianView>(EventType::OPEN_CLOSE_FAMILY_TUIJIAN_VIEW);
  }
};
const FeatureOf<FamilyLists> familyLists{"family"};

}  // namespace

Own<Node> FamilyPages::newOtherFamilies() { return make<FamilyOtherListView>(); }
