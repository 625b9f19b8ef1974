// The page of the gods war, a chapter at a time.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/config/tables/godswar.h"
#include "gamecore/manager/core_events.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/modules/pvp/warOfCity/war_of_city_events.h"
#include "gamecore/modules/pvp/warOfCity/zhu_shen_zhan_model.h"
#include "gamecore/proto/godswar_cd.h"
#include "gamecore/stores/role_events.h"

namespace {

// Shows what the model holds and keeps no progress of its own. A new cooldown record or a level
// change builds all pages afresh.
class ZhuShenZhanView : public ui::BaseLayer {
  using Model = ZhuShenZhanModel;

 public:
  explicit ZhuShenZhanView(const OpenClose& how) : BaseLayer(ui::Touches::swallowed, {905, 492}) {
    if (!how.parent) ui::closeOnTouchOutside(*this);
    background_ = form_.box("background", getContentSize(), "#common/tmbj.png");
    form_.button("helpBtn", ui::newWenHaoButton(), [] { ui::showRuleDesc(95); });
    form_.button("previousBtn", ui::newCustomButton({"#godsWar/arrow.png"}), [this] { turnBy(-1); });
    form_.button("nextBtn", ui::newCustomButton({"#godsWar/arrow.png"}), [this] { turnBy(1); })
        ->setRotation(180);
    form_.picture("cooldown", "#godsWar/timebg.png");
    cooldown_ = form_.label("cooldown", "", {.size = 22, .color = {240, 218, 35}, .stroke = true});

    // update() stores the record before it emits, so the pages and the countdown both read the new
    // values here.
    keep(Model::getInstance().rewardNotice.listen([this] {
      buildPages();
      ui::countDownTo(*cooldown_, Model::getInstance().cooldownEnd(),
                      {.before = "挑战CD:", .show = GameUtil::getFormatTimes6});
    }));
    listen(EventType::ROLE_LEVEL_CHANGED, [this] { buildPages(); });
    // Only a view opened without a parent closes itself, on a touch outside or a change of map.
    if (!how.parent) listen(EventType::CHANGED_MAP_A, [this] { onCloseClickedHandler(); });
    // The pages are first built from what the model already holds; the reply to the request below
    // comes back through rewardNotice and builds them again.
    buildPages();
    ProtoManager::send(m_godswar_cd_tos{});
  }

 private:
  void buildPages() {
    ui::removeSelf(pages_);
    const auto fill = [this](Node& page, int chapter) { fillChapter(form_.in(page), chapter); };
    // A rebuilt view starts at getDefaultIndex(), whatever page was showing before.
    pages_ =
        ui::addChild(background_, ui::newPageTableview({.count = Model::getOpenChapNum(),
                                                        .page = getContentSize(),
                                                        .fill = fill,
                                                        .first = Model::getInstance().getDefaultIndex()}));
  }

  void turnBy(int step) {
    const int page = pages_->getCurPageIndex() + step;
    // Pages count from 1 like chapters, so a step from page 1 to 0, or past the last page, is
    // dropped.
    if (page >= 1 && page <= pages_->count()) pages_->turnToPage(page);
  }

  static void fillChapter(const ui::Form& page, int chapter) {
    const auto stages = Model::getChapterData(chapter);
    page.picture("picture", "#godsWar/bg.png");
    // front() needs at least one stage, so an empty chapter gets the picture without a title.
    if (!stages.empty())
      page.label("chapter", stages.front()->name1, {.size = 22, .color = {252, 250, 175}, .stroke = true});
    // Each stage gets a node and a form of its own, so "icon", "name" and "state" can be used
    // again for the next stage.
    for (const GodswarRow* stage : stages)
      fillStage(page.in(*page.add(fmt::format("stage{}", stage->orderid), ui::newNode())), *stage);
  }

  static void fillStage(const ui::Form& form, const GodswarRow& stage) {
    const Model& war = Model::getInstance();
    const bool open = Model::isOpen(stage);
    // The handler holds a reference to the table row and not a copy, so the row must outlive the
    // button.
    const auto button =
        form.button("icon", ui::newCustomButton({fmt::format("#godsWar/iconbg_{}.png", stage.orderid)}),
                    [&stage] { enter(stage); });
    button->setTag(stage.mapId);  // by which a guide finds it
    button->setGreyEffect(!open);
    form.picture("name", "#godsWar/namebg.png")->setGreyed(!open);
    form.label("name", stage.ordername,
               {.size = 18, .color = open ? ui::color::white : ui::color::grey, .stroke = true});
    if (!open) form.picture("icon", "#common/lock3.png");
    // A closed stage shows the level it needs, an open one not yet passed shows 未通关, and an open
    // one already passed has no plate.
    if (!open || !war.isPassed(stage))
      form.add("state",
               Pvp::newPlate(open ? "未通关" : fmt::format("{}级开启", stage.openLevel), 18, ui::color::red));
    // getAniMapID() looks through the whole table, not just this chapter, so the effect appears
    // only in the chapter that holds the next stage, and only if the level opens it.
    if (open && stage.mapId == war.getAniMapID())
      AnimationManager::showEffect("zhushenshuangjian", "zhushenshuangjian", form.node(),
                                   form["icon"] + Vec2{20, 0});
  }

  // Level and cooldown are checked at the touch, not when the page is built, since time has moved
  // on by then. A cooldown that ends exactly at the current server time no longer blocks.
  static void enter(const GodswarRow& stage) {
    if (!Model::isOpen(stage)) return ui::showTip("副本未开启");
    if (Model::getInstance().cooldownEnd() > GameGlobal.serverTime)
      return ui::showTip("冷却时间未到，无法挑战");
    Dispatcher::dispatchEvent(EventType::REQUEST_COMMON_FB_ENTER, stage.mapId);
  }

  ui::Form form_{*this, "ZhuShenZhanView"};
  Ref<> background_;
  Ref<ui::PageView> pages_;
  Ref<Label> cooldown_;
};

struct GodsWarFeature : Feature {
  void init() override {
    window<ZhuShenZhanView>(EventType::OPEN_CLOSE_GODS_WAR_PAGE, {.dormant = true});
    // The window is registered either way, but records reach the model only when Dormant::awake is
    // set.
    if (Dormant::awake)
      on<m_godswar_cd_toc>([](const auto& record) { ZhuShenZhanModel::getInstance().update(record); });
  }
};
const FeatureOf<GodsWarFeature> godsWarFeature{"warOfCity"};

}  // namespace
