/*
 * Shows the level of one war god as ten pips that fill and start over every ten levels. Clicking a
 * dark pip requests a level; the reply updates the model, whose signal refreshes the page. A
 * refresh compares the new number of lit pips with the one before and redraws just the pips that
 * differ.
 */
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/common_events.h"
#include "gamecore/config/tables/zhanshen_level.h"
#include "gamecore/modules/growth/growth_widgets.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_controller.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_events.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_model.h"
#include "gamecore/modules/growth/zhanshen/zhanshen_pages.h"
#include "gamecore/stores/my_role.h"

namespace {

class ZhanshenLevelupView : public Node {
 public:
  // The table row is kept by reference, so it must outlive the page.
  explicit ZhanshenLevelupView(const ZhanshenRow& row) : Node({470, 560}), row_(row) {
    form_.add("picture", ui::newSpr(fmt::format("#zhanshen/{}_2.png", row.monster_id)));
    form_.add("hint", ui::newSpr("#zhanshen/26.png"));
    for (int pip = 1; pip <= pipCount; ++pip) {
      pips_[pip - 1] = form_.add(fmt::format("pip{}", pip), ui::newCustomButton({"#zhanshen/28.png"}));
      pips_[pip - 1]->onClick([this, pip] {
        // Any dark pip asks for the same single level: with 3 lit, a click on pip 9 does what one
        // on pip 4 does.
        if (pip > lit_) ZhanshenController::levelupZhanshen(row_.zhanshen_id);
      });
    }
    form_.add("levelWord", ui::newSpr("#zhanshen/13.png"));
    level_ = form_.left("level", ui::newLabel("", {.color = ui::color::green}));
    cost_ = form_.left("cost", GrowthWidgets::newCaptioned("下次消耗绑金："));
    const auto owned = form_.left("owned", GrowthWidgets::newCaptioned("当前拥有绑金："));
    form_.add("backBtn", ui::newBlueButton("返 回"))->onClick([] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ZHANSHEN_SHOW_VIEW);
    });

    const auto showOwned = [owned] { owned->setString(myRole.silver_bind); };
    keep(EventType::ROLE_BSILVER_CHANGED.listen(showOwned));
    // Only later changes are celebrated; the first refresh below lights the pips without the
    // upgrade effect.
    keep(ZhanshenModel::getInstance().zhanshen_info_change.listen([this] { refresh(true); }));
    showOwned();
    refresh(false);
  }

 private:
  static constexpr int pipCount = 10;

  void refresh(bool celebrate) {
    // The result is used without a null test, so the page may be made only for a war god that is
    // in the model's list.
    const int level = ZhanshenModel::getInstance().zhanshenInfo(row_.zhanshen_id)->level;
    const ZhanshenLevelRow* next = gameconfig::zhanshen_level[row_.zhanshen_id][level + 1];
    const int before = lit_;
    // Level 13 lights 3 pips. Level 20 lights none if more levels follow, but all 10 if 20 is the
    // highest, so a finished war god doesn't look empty.
    lit_ = level == row_.max_level && level % pipCount == 0 ? pipCount : level % pipCount;
    level_->setString(level);
    // At the highest level there is no next row, so the present level's cost is shown.
    cost_->setString((next ? *next : gameconfig::zhanshen_level.at(row_.zhanshen_id, level)).cost_silver);
    // From 3 to 4 only pip 4 changes; from 9 to 10, below the highest level, pips 1 to 9 go dark.
    for (int pip = 1; pip <= pipCount; ++pip)
      if ((pip <= lit_) != (pip <= before)) showPip(pip, celebrate);
  }

  void showPip(int pip, bool celebrate) {
    ui::Button& button = *pips_[pip - 1];
    button.changeBtnImg({pip <= lit_ ? "#zhanshen/27.png" : "#zhanshen/28.png"});
    // The old light goes first, so a pip never carries two.
    ui::removeSelf(lights_[pip - 1]);
    if (pip > lit_) return;
    const Ref<> light = lights_[pip - 1] = ui::addChild(*this, ui::newNode(), at(button.getPosition()).z(-1));
    const auto shine = [light] {
      AnimationManager::showEffect("zhanshen_yishengji", "zhanshen_yishengji", *light);
    };
    if (!celebrate) return shine();
    AnimationManager::showEffect("zhanshen_shengjizhong", "zhanshen_shengjizhong", *light, {},
                                 {.loop = false});
    // The steady shine follows the upgrade effect after one second. The timer is set on the light,
    // not on the page, as the light may be replaced earlier.
    light->after(1, shine);
  }

  ui::Form form_{*this, "ZhanshenLevelupView"};
  const ZhanshenRow& row_;
  // Pips lit by the last refresh; 0 matches the dark pictures the constructor gives them.
  int lit_ = 0;
  std::array<Ref<ui::Button>, pipCount> pips_;
  std::array<Ref<>, pipCount> lights_;
  Ref<Label> level_;
  Ref<ui::MultiLabel> cost_;
};

}  // namespace

Own<Node> newZhanshenLevelupView(const ZhanshenRow& row) { return make<ZhanshenLevelupView>(row); }
