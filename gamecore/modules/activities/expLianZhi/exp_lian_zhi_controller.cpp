/*
 * Shows the exchange of ingots for experience and keeps it current. The view draws from
 * ExpLianZhiModel and the player's gold, redraws when either changes, and sends the requests. The
 * controller puts each info reply into the model, whose signal then redraws the open views. One
 * view class serves both as a page and inside a window of its own.
 */
#include "gamecore/common/button_effects.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/exp_lianzhi.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/activities/event_window.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_events.h"
#include "gamecore/modules/activities/expLianZhi/exp_lian_zhi_model.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/ui/value_line.h"

namespace {

void requestLianZhiInfo() { ProtoManager::send(m_exp_lianzhi_info_tos{}); }
void requestLianZhi() { ProtoManager::send(m_exp_lianzhi_fetch_tos{}); }

class ExpLianZhiView : public ui::BaseLayer {
 public:
  explicit ExpLianZhiView(bool glows = true)
      : BaseLayer(ui::Touches::ignored, TimedEventPage::kSize), glows_(glows) {
    form_.centred("bg", ui::newSpr("#expLianZhi/bg.png"));
    form_.centred("furnace", ui::newSpr("#expLianZhi/furnace.png"));
    form_.centred("figuresBg", ui::new9Spr("#common/panel0_2.png", {640, 230}));
    exp_ = addFigure("#expLianZhi/exp.png", "exp");
    level_ = addFigure("#expLianZhi/level.png", "level");
    time_ = form_.left("time", ui::newValueLine("活动倒计时:", "", ui::color::red));
    tries_ = form_.left("tries", ui::newHtmlLabel("", {.size = 18}));
    cost_ = form_.centred("cost", ui::newHtmlLabel("", {.size = 18}));
    button_ = form_.centred("btn", ui::newRed2Button("点击炼制"));

    button_->onClick([this] { refine(); });
    keep(model_.updateData.listen([this] { updateView(); }));
    listen(EventType::ROLE_GOLD_CHANGED, [this] { updateView(); });
    // An end time of 0 means that no reply has come yet, so there is nothing to draw; the answer
    // to the request below then fills the labels through updateData.
    if (model_.getEndTime() != 0) updateView();
    requestLianZhiInfo();
  }

 private:
  // Caption and number share one form key: the caption ends at that point and the number starts
  // there, so the number can grow without moving the caption.
  Ref<engine::AtlasLabel> addFigure(const char* caption, std::string_view key) {
    form_.add(key, ui::newSpr(caption), anchored(1, 0.5f));
    return form_.left(key, ui::newLabelAtlas("", "number/openservernum.png", {22, 32}));
  }

  void updateView() {
    const auto judged = [](const Markup& text, bool good) {
      return HtmlUtil::font(text, good ? ui::color::green : ui::color::red, 18);
    };
    const int left = model_.nData.remain_num;
    // The request names no price, so a question about another try must not be answered.
    if (model_.nextTry() != asked_) ui::removeSelf(question_);
    ui::countDownTo(*time_, model_.getEndTime(), {.show = [](int seconds) -> Text {
      return seconds > 0 ? GameUtil::getFormatTimes(seconds) : "0";
    }});
    tries_->setString("今日剩余炼制次数:" + judged(left, left > 0) + "次");
    // A negative level is shown as 0.
    level_->setString(std::to_string(std::max(0, model_.nData.level)));
    const ExpLianzhiRow* next = model_.nextTry();
    exp_->setString(std::to_string(next ? next->exp : 0));
    // Without a next row the old text stays, which does not show because the label is hidden once
    // no try is left. The price turns red when the player has less gold than it.
    if (next) cost_->setString("本次消耗" + judged(next->gold, myRole.gold >= next->gold) + "元宝");
    cost_->setVisible(left > 0);
    button_->setGrey(left <= 0);
    GameUtil::setRedEffOnBtn(*button_, glows_ && left > 0);
  }

  void refine() {
    const ExpLianzhiRow* next = model_.nextTry();
    const int price = next ? next->gold : 0;
    // Remembers the row that the question names, so that updateView() can tell when the try has
    // moved on. With 5 tries a day and 3 left it is row 3; a reply with 2 left makes nextTry() row
    // 4, and the question is removed. A mere change of gold leaves the row, and so the question,
    // in place.
    asked_ = next;
    question_ = ui::confirm(
        *this, "是否消耗" + HtmlUtil::font(fmt::format("{}元宝", price), ui::color::red, 18) + "炼制？",
        requestLianZhi, "expLianZhi_Alert", price);
  }

  ExpLianZhiModel& model_ = ExpLianZhiModel::getInstance();
  ui::Form form_{*this, "ExpLianZhiView"};
  // False in the window of its own, where the button gets no red effect however many tries are
  // left.
  bool glows_;
  Ref<engine::AtlasLabel> exp_, level_;
  Ref<ui::MultiLabel> time_;
  Ref<ui::HtmlLabel> tries_, cost_;
  Ref<ui::Button> button_;
  Ref<> question_;
  const ExpLianzhiRow* asked_ = nullptr;  // the try whose price it names
};

struct ExpLianZhiView2 : ui::BasePanel {
  ExpLianZhiView2() : BasePanel({.style = ui::PanelStyle::medium, .size = {720, 630}, .title = "经验炼制"}) {
    ui::addChild(*this, make<ExpLianZhiView>(false), at(20, 16));
  }
};

struct ExpLianZhiController : Feature {
  void init() override {
    using namespace EventType;
    constexpr std::string_view sheet = "allPlist/expLianZhi.plist";
    window<ExpLianZhiView>(OPEN_CLOSE_EXPLIANZHI_PAGE, {.sheets = {sheet}});
    window<ExpLianZhiView2>(OPEN_CLOSE_EXPLIANZHI_VIEW, {.sheets = {sheet}, .dormant = true});
    // Asked on entering the game, so that the model can judge the red notice before a view is
    // opened.
    onGameEnter(requestLianZhiInfo, 0);
    // Gold decides whether the next try can be paid, so a real change may switch the red point.
    // Before the first reply the end time is 0, which fails the comparison and keeps this quiet.
    listen(ROLE_GOLD_CHANGED, [](const AttributeChange& gold) {
      if (gold.newValue != gold.oldValue &&
          ExpLianZhiModel::getInstance().getEndTime() > GameGlobal.serverTime)
        Dispatcher::dispatchEvent(UPDATE_OPEN_SERVER_RED_POINT);
    });

    on<m_exp_lianzhi_info_toc>([](const auto& reply) { ExpLianZhiModel::getInstance().setData(reply); });
    // Only reports the success. The remaining tries and the level change with the next info reply,
    // not here.
    on<m_exp_lianzhi_fetch_toc>([](const auto& reply) {
      ui::showTip("炼制成功");
      Dispatcher::dispatchEvent(EXP_ADD_ANI_EFF, {.type = 1, .num = static_cast<double>(reply.exp)});
    });
  }
};
const FeatureOf<ExpLianZhiController> registered{"expLianZhi"};

}  // namespace
