// Gifts for everybody once anybody on the server has reached a VIP level.
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/quanminfuli.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/proto/org_activity.h"
#include "gamecore/stores/role_model.h"

namespace {

// Lists gifts tied to VIP levels, with the highest level on the server above them, and lets the
// player fetch them. The page asks for the list when it opens; the reply handler filters, sorts
// and stores it in the model, whose watcher redraws the heading and the rows. A click sends the
// activity's id once the player's level suffices. What the rows show comes from the stored list
// and the config table, not from the fetch reply.
struct QuanMinFuLiModel : BaseModel<QuanMinFuLiModel> {
  Watched<m_org_activity_info_toc> info;
};

class QuanMinFuLiView : public Opening::Laid<HallPage> {
 public:
  explicit QuanMinFuLiView(const OpenClose& how) : Laid("QuanMinFuLiView", how) {
    form_.centred("banner", ui::newSpr("#rewardSquare/fuliBg.png"));
    highest_ = form_.left("highest", ui::newLabel("", {.size = 22, .color = ui::color::yellow}));
    form_.centred("headings", ui::new9Spr("#common/middleBj.png", {860, 36}));
    // These names are also the form places from which fill() takes its columns.
    for (const char* heading : {"dengji", "fuli", "lingqushu", "caozuo"})
      form_.centred(heading, ui::newSpr(fmt::format("#rewardSquare/{}.png", heading)));
    list_ = form_.corner(
        "list",
        ui::newSimpleTableview({.view = {860, 312}, .cell = {860, 100}, .fill = [this](Node& row, int index) {
                                  fill(row, info().datas[index - 1]);
                                }}));
    keep(QuanMinFuLiModel::getInstance().info.watch([this] { refresh(); }));
    // Draws what an earlier opening may have left in the model, while the request below brings
    // newer data.
    refresh();
    ProtoManager::send(m_org_activity_info_tos{});
  }

 private:
  static const m_org_activity_info_toc& info() { return QuanMinFuLiModel::getInstance().info; }

  void refresh() {
    highest_->setString(fillText("目前VIP最高等级：VIP%s", info().max_vip_lv));
    list_->flushView(info().datas.size());
  }

  void fill(Node& cell, const p_org_actiity& state) {
    // Turns a heading's place on the page into one inside the row: a heading at x 700 over a list
    // at x 100 gives 600. The 50 is half the cell's height.
    const auto column = [this](const char* key) {
      return at(form_[key].x - form_["list"].x, 50).anchor(0.5f, 0.5f);
    };
    // Relies on the reply handler having dropped activities that the table lacks.
    const QuanminfuliRow& row = gameconfig::quanminfuli.at(state.activity_id);
    // One kind of reward is named, with experience before silver before gold: a row with exp 500
    // and silver 200 reads 500经验.
    const std::string reward = row.exp > 0      ? fmt::format("{}经验", row.exp)
                               : row.silver > 0 ? fmt::format("{}金币", row.silver)
                                                : fmt::format("{}元宝", row.gold);
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell,
                 ui::newLabel(fillText("VIP%s", row.vipLevel), {.size = 26, .color = ui::color::yellow}),
                 column("dengji"));
    ui::addChild(cell, ui::newLabel(reward, {.size = 22, .color = ui::color::orange4}), column("fuli"));
    ui::addChild(cell, ui::newLabel(fillText("%s/%s", state.fetched_amount, row.max)), column("lingqushu"));
    const auto button =
        ui::addChild(cell,
                     ui::newRed2Button({}, {.nameImage = state.is_fetched ? "#rewardSquare/yilinqu.png"
                                                                          : "#rewardSquare/lingquful.png"}),
                     column("caozuo"));
    button->setGrey(state.is_fetched);
    // `row` refers to a config record, which the handler can still use after fill() returns.
    // `state` is left out, as the next reply replaces the list it belongs to.
    button->onClick([&row] {
      if (myRole.level < row.role_lv_required)
        return NotifyOnScreen::add(fmt::format("需要达到{}级才能领取！", row.role_lv_required));
      ProtoManager::send(m_org_activity_fetch_tos{row.activity_id});
    });
  }

  Ref<Label> highest_;
  Ref<ui::TableView> list_;
};

struct QuanMinFuLiFeature : Feature {
  void init() override {
    // The dormant mark belongs to the window; both reply handlers are registered regardless.
    window<QuanMinFuLiView>(EventType::OPEN_CLOSE_QUAN_MIN_FU_LI_VIEW,
                            {.sheets = {"allPlist/rewardSquare.plist"}, .dormant = true});
    // Taken by value so that the list can be filtered and sorted here and then moved into the
    // model.
    on<m_org_activity_info_toc>([](m_org_activity_info_toc reply) {
      std::erase_if(reply.datas,
                    [](const p_org_actiity& state) { return !gameconfig::quanminfuli[state.activity_id]; });
      std::ranges::sort(reply.datas, {}, &p_org_actiity::activity_id);
      QuanMinFuLiModel::getInstance().info.setModel(std::move(reply), true);
    });
    on<m_org_activity_fetch_toc>([](const auto&) { NotifyOnScreen::add("领取奖励成功！"); });
  }
};
const FeatureOf<QuanMinFuLiFeature> quanMinFuLi{"openServerGift"};

}  // namespace
