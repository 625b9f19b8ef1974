/*
 * Draws one companion on its stage and gives its single button the action that fits its state:
 * activate, summon or send to rest. The constructor reads ZhanshenModel once and fixes texts and
 * handlers, so a changed companion needs a new view. Clicks go on to ZhanshenController; a paid
 * activation or summon passes a confirmation first.
 */
#include "gamecore/animation/animations.h"
#include "gamecore/common/button_effects.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/formats.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_controller.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_pages.h"

namespace {

/// Built anew whenever the companion changes.
class ZhanshenShowView : public Node {
 public:
  explicit ZhanshenShowView(const ZhanshenRow& row) : Node({470, 560}), row_(row) {
    const ZhanshenModel& model = ZhanshenModel::getInstance();
    const p_zhanshen* info = model.zhanshenInfo(row.zhanshen_id);
    ui::addChild(*this, ui::newSpr("#zhanshen/stage.png"), at(form_["figure"] + Vec2{0, 96}));
    ui::createMonsterAnimation(row.monster_id, *this, form_["figure"])->setScale(1.8f);
    form_.add("name", ui::newSpr(fmt::format("#zhanshen/{}_1.png", row.monster_id)));
    // Level 0 stands for "not activated": the row is still drawn, but its button then only shows a
    // tip.
    if (row.max_level > 1) addLevel(info ? info->level : 0);
    const auto button = form_.add("button", ui::newYellowButton());

    if (!info) {
      button->setString("激 活");
      button->onClick([this] { activate(); });
      // The red mark appears only for a free activation; one that costs gold is possible too, but
      // stays unmarked.
      GameUtil::setRedEffOnBtn(*button, model.checkCanActivate(row.zhanshen_id).isFree());
      form_.centred("state", ui::newHtmlLabel(Markup::of(std::string(row.desc)),
                                              {.size = 18, .color = ui::color::red}));
      return;
    }
    const bool onDuty = model.summonId() == row.zhanshen_id;
    addStateLine("今日剩余次数：", onDuty ? "summonsLeft" : "state")->setString(info->remain_summon_num);
    button->setString(onDuty ? "休 息" : "出 战");
    // onDuty is copied at build time, so the handler always matches the caption set above.
    button->onClick(
        [this, onDuty] { onDuty ? ZhanshenController::restZhanshen(row_.zhanshen_id) : summon(); });
    if (onDuty)
      ui::countDownTo(*addStateLine("出战时间：", "duty"), model.overtime(),
                      {.show = GameUtil::getFormatTimes2});
  }

 private:
  void addLevel(int level) {
    form_.add("levelWord", ui::newSpr("#zhanshen/13.png"));
    form_.left("level", ui::newLabel(level, {.color = ui::color::green}));
    form_.add("levelupBtn", ui::newBlueButtonSmall("升 级"))->onClick([level] {
      if (level == 0) return ui::showTip("必须先激活法神");
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ZHANSHEN_LEVELUP_VIEW);
    });
  }

  Ref<ui::MultiLabel> addStateLine(const Text& caption, std::string_view key) {
    const auto line = form_.add(key, GrowthWidgets::newCaptioned(caption, ui::color::green));
    line->setPartColor(ui::color::blue, 1);
    return line;
  }

  void activate() {
    const int id = row_.zhanshen_id;
    // Asked again at the click, since the answer may have changed since the view was built. A
    // price of 0 activates at once; any other price is confirmed first.
    const auto road = ZhanshenModel::getInstance().checkCanActivate(id);
    if (!road.possible) return ui::showTip("不能激活");
    if (road.isFree()) return ZhanshenController::activateZhanshen(id, ZhanshenController::free);
    ui::confirm(
        *this, "是否花费" + HtmlUtil::font(road.gold, ui::color::red, 20) + "元宝激活法神",
        [id] { ZhanshenController::activateZhanshen(id, ZhanshenController::paid); }, "zhanshen_activate",
        road.gold);
  }

  void summon() {
    const int id = row_.zhanshen_id;
    // The entry is used without a null test because this handler is bound only for an activated
    // companion.
    if (ZhanshenModel::getInstance().zhanshenInfo(id)->remain_summon_num > 0)
      return ZhanshenController::summonZhanshen(id, ZhanshenController::free);
    ui::confirm(
        *this, fmt::format("是否花费{}绑金召唤法神回归", row_.add_times_cost_silver),
        [id] { ZhanshenController::summonZhanshen(id, ZhanshenController::paid); }, "zhanshen_summon",
        row_.add_times_cost_silver);
  }

  ui::Form form_{*this, "ZhanshenShowView"};
  // Held by reference: the row must outlive the view, whose click handlers read it.
  const ZhanshenRow& row_;
};

}  // namespace

Own<Node> newZhanshenShowView(const ZhanshenRow& row) { return make<ZhanshenShowView>(row); }
