// Dormant: a tip that shows the eleventh grade of the advancement system that today's server day features.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/tables/mount2.h"
#include "gamecore/config/tables/tc_skill.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/collections/tianciskill/tianciskill_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

namespace {

/// Null on a day that features none.
const Mount2Row* featuredAppearance() {
  // The first row whose range holds today's server day wins, so the order of the table decides
  // where ranges overlap. A row whose day text gives no range is passed over.
  for (const TcSkillRow& row : gameconfig::tcSkill) {
    const std::optional<gameconfig::Range> days = gameconfig::range(row.day);
    // The key is type * 10000 + 11, so an ordinary type 3 would look up 30011; the formation
    // system uses 1101 in place of 11.
    if (days && days->holds(GameUtil::getFewDaysAfterOpenServer()))
      return gameconfig::mount2[row.type * 10000 + (row.type == RoleModel::ZHENFALOADPOSITION ? 1101 : 11)];
  }
  return nullptr;
}

class TianCiSkillView : public ui::BasePanel {
 public:
  TianCiSkillView()
      : BasePanel(
            {.style = ui::PanelStyle::medium, .size = {735, 535}, .titleImg = "#tianciTips/title.png"}) {
    const ui::Form form(*this, "TianCiSkillView");
    // Dereferenced without a test: the view may be built only on a day that features something,
    // which mayOpen in the controller ensures.
    const auto [appearance, system] = *featuredAppearance();
    ui::addDimming(*this);
    form.add("bg", ui::newSpr("#tianciTips/bg.png"));
    form.add("tips2", ui::newSpr(fmt::format("#tianciTips/ts_{}.png", system)));
    form.add("tips3", ui::newSpr(fmt::format("#tianciTips/{}.png", system)));
    form.add("tips12", ui::newSpr(fmt::format("#tianciTips/tips_{}.png", system)));

    const bool large = system == RoleModel::CHIBANGLOADPOSITION || system == RoleModel::ZUOQILOADPOSITION;
    const std::string figure =
        fmt::format("{}{}", GoodsModel(appearance).itemConfig->s5picName, large ? "_1" : "");
    form.add("stage", ui::newSpr("#common/stage.png"));
    // The place is looked up by the number of the system, so the form needs an entry for each one
    // that can be featured, such as "figure3" for system 3.
    const auto shown = AnimationManager::showEffect(figure, figure, *this,
                                                    form[fmt::format("figure{}", system)], {.dir = 0});
    // The others are made for the map: flames that circle a character, and a formation under his feet.
    if (shown && !large) shown->setScale(2);
    // The formation has just been doubled in both directions. Only its height goes back to 1, so
    // it stays twice as wide as drawn.
    if (system == RoleModel::ZHENFALOADPOSITION) {
      if (shown) shown->setScaleY(1);  // as flat as the dais
      form.add("formation", ui::newSpr("#tianciTips/formation.png"));
    }

    // Worked out once, when the window is built, and copied into the click handler, which outlives
    // the constructor.
    const int tab = RoleModel::getInstance().isOpenPeiYangSys ? 2 : 1;
    form.add("btnPay", ui::newRedSmallButton("前往进阶"))->onClick([this, tab] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_ROLE_VIEW, {.index = tab});
      onCloseClickedHandler();
    });
  }
};

struct TianCiSkillController : Feature {
  void init() override {
    // Runs before the view is built. It tells the player why nothing opens, and its false answer
    // keeps the constructor from dereferencing a null row.
    const auto mayOpen = [](const OpenClose&) {
      if (!featuredAppearance()) ui::showTip("今日没有进阶活动");
      return featuredAppearance() != nullptr;
    };
    window<TianCiSkillView>(EventType::OPEN_CLOSE_TIANCISKILL_VIEW,
                            {.sheets = {"allPlist/tianciTips.plist"}, .mayOpen = mayOpen, .dormant = true});
  }
};
const FeatureOf<TianCiSkillController> promotionTip{"tianciskill"};

}  // namespace
