// The invitation to the game's official chat groups, and the gift for joining one.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/qq_groups.h"
#include "gamecore/config/tables/qq_groups2.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/hud/mainUI/main_ui_model.h"
#include "gamecore/modules/welfare/addGroupGifts/add_group_gifts_events.h"
#include "gamecore/modules/welfare/welfare_rewards.h"
#include "gamecore/proto/qq_group_info.h"
#include "gamecore/ui/desktop_keys.h"
#include "gamecore/ui/ui.h"

namespace {

// Keeps the latest record of the groups. Views watch `groups` and rebuild themselves when a new
// record is set.
struct AddGroupGiftsModel : BaseModel<AddGroupGiftsModel> {
  // The order matters: setQQGroupInfo sorts by these values, so groups that can be joined come
  // first and those yet to open last.
  enum State { NOT_FULL, FULL, OPEN_SOON };

  void setQQGroupInfo(m_qq_group_info_toc record) {
    // Stable, so groups of equal status keep the server's order: statuses 2, 0, 1, 0 become 0, 0,
    // 1, 2, with the two zeros as they came. It works on a copy of the record, and before
    // setModel, so watchers find the list sorted.
    std::ranges::stable_sort(record.list, {}, &p_qq_group::status);
    groups.setModel(std::move(record), true);
  }

  Watched<m_qq_group_info_toc> groups;
};

// The constructor sets up the fixed pictures and texts; createTabView fills in what depends on the
// record, once at the start and again whenever the model reports a change.
class AddGroupGiftsView : public ui::BasePanel {
 public:
  AddGroupGiftsView()
      : BasePanel(
            {.style = ui::PanelStyle::medium, .size = {860, 540}, .titleImg = "#addGroupGifts/jqsl.png"}) {
    const auto add = [this](auto node, const char* key) { return form_.left(key, std::move(node)); };
    const auto line = [](const char* text, const char* prize, const char* color) {
      return ui::newHtmlLabel(text + HtmlUtil::font(prize, color, 20));
    };
    ui::addDimming(*this);
    add(ui::newSpr("#addGroupGifts/bg.png"), "banner");
    add(ui::newSpr("#addGroupGifts/desc.png"), "desc");
    add(line("1.成功加群即送", "加群礼包", "#23e342"), "line1");
    add(line("2.每月Q群发放", "群福利礼包", "#ebff0e"), "line2");
    add(line("3.节日举办Q群专属活动，送出", "海量元宝", "#ebff0e"), "line3");
    add(ui::newLabel("加群礼包展示", {.color = kGreen}), "heading");
    add(ui::drawLine({270, 2}, kGreen), "rule");
    add(ui::new9Spr("#addGroupGifts/kuang.png", {370, 270}), "groupsBg");
    add(ui::newSpr("#addGroupGifts/notice.png"), "notice");
    list_ = form_.add(
        "groups",
        ui::newSimpleTableview({.view = {350, 250}, .cell = {350, 46}, .fill = [this](Node& row, int index) {
                                  fill(row, index);
                                }}));
    keep(AddGroupGiftsModel::getInstance().groups.watch([this] { createTabView(); }));
    // Shows a record that came before the window was opened.
    createTabView();
  }

 private:
  static constexpr Color kGreen = {35, 227, 66}, kRed = {255, 0, 0};

  void createTabView() {
    const m_qq_group_info_toc& info = AddGroupGiftsModel::getInstance().groups;
    const QqGroupsRow* gift = gameconfig::qq_groups[info.id];
    // An id without a row in the table changes nothing, so the gifts and groups on show still
    // belong together.
    if (!gift) return;
    // The old row has to go first, or each record would lay another one over it.
    ui::removeSelf(gifts_);
    gifts_ = form_.left("gifts", newRewardRow(Welfare::goodsOfPairs(gift->reward), {.width = 410}));
    // Must come before flushView: fill reads groups_ by index, and the count has to match the list
    // it reads.
    groups_ = info.list;
    list_->flushView(groups_.size());
  }

  // `index` counts from 1 and also serves as the group's number on screen.
  void fill(Node& row, int index) {
    const p_qq_group& group = groups_[index - 1];
    // Any status other than NOT_FULL and OPEN_SOON counts as full, unknown ones included. A group
    // yet to open shows a text in place of its number, so the first row could read "官方QQ群1:即将开启".
    const bool soon = group.status == AddGroupGiftsModel::OPEN_SOON,
               full = !soon && group.status != AddGroupGiftsModel::NOT_FULL;
    const Markup text =
        HtmlUtil::font(markup("官方QQ群{}:{}", index, soon ? "即将开启" : group.qq_group), kGreen, 20);
    ui::addChild(row, ui::newHtmlLabel(full ? text + HtmlUtil::font("（已满）", kRed, 20) : text),
                 at(12, 23).anchor(0, 0.5f));
  }

  ui::Form form_{*this, "AddGroupGiftsView"};
  std::vector<p_qq_group> groups_;
  Ref<> gifts_;
  Ref<ui::TableView> list_;
};

/// A poster with the one group of the channel that shipped the game.
class AddGroupGiftsOtherView : public ui::BasePanel {
 public:
  // The panel comes without its usual close button, so the poster brings its own.
  AddGroupGiftsOtherView()
      : BasePanel(
            {.style = ui::PanelStyle::plain, .bgImg = "#addGroupGiftsAnother/bg.png", .closeButton = false}) {
    const ui::Form form(*this, "AddGroupGiftsOtherView");
    ui::screenShotCreateBlurredSpr(*this);
    form.add("text", ui::newSpr("#addGroupGiftsAnother/text.png"));
    form.add("closeBtn", ui::asCloseButton(ui::newCustomButton({"#addGroupGiftsAnother/close.png"})))
        ->onClick([this] { onCloseClickedHandler(); });
    const QqGroups2Row* row = gameconfig::qq_groups2[DataGlobal.sdkChannelTag];
    // A channel without a row, or with group 0, gets the poster without a number and a line in the
    // log.
    if (row && row->group != 0)
      form.centred("number",
                   ui::newLabel(row->group, {.size = 40, .color = ui::color::yellow, .stroke = true}));
    else
      Log::debug("groups", "no group for the channel \"{}\"", DataGlobal.sdkChannelTag);
  }

  // Claims each touch it is asked about, wherever that lies.
  bool onTouchBegan(const Touch&) override { return true; }

  // Puts the main screen into state 3 while the poster is up. The old state must be read before
  // the event, or 3 itself would be remembered and onExit could not bring the earlier one back.
  void onEnter() override {
    BasePanel::onEnter();
    mainScreenState_ = MainUIModel::getInstance().mainUIState;
    Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, 3);
  }
  // Gives back what onEnter found: a main screen that was in state 2 goes to 3 and returns to 2.
  void onExit() override {
    Dispatcher::dispatchEvent(EventType::CHANGE_MAINUI_STATE, mainScreenState_);
    BasePanel::onExit();
  }

 private:
  // onEnter overwrites this before onExit makes use of it.
  int mainScreenState_ = 1;
};

// Joins the two windows to their events and the server's push to the model. The push opens no
// window; it reaches an open AddGroupGiftsView through the watch, while the poster takes its group
// from the configuration.
struct AddGroupGiftsController : Feature {
  void init() override {
    window<AddGroupGiftsView>(EventType::OPEN_CLOSE_ADD_GROUP_GIFTS_VIEW,
                              {.sheets = {"allPlist/addGroupGifts.plist"}});
    window<AddGroupGiftsOtherView>(EventType::OPEN_CLOSE_ADD_GROUP_GIFTS_OTHER_VIEW,
                                   {.sheets = {"allPlist/addGroupGiftsAnother.plist"}});
    on<m_qq_group_info_toc>([](const auto& push) { AddGroupGiftsModel::getInstance().setQQGroupInfo(push); });
  }
};
const FeatureOf<AddGroupGiftsController> registered{"addGroupGifts"};

}  // namespace
