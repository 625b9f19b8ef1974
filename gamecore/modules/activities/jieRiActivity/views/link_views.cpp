// The pages that lead somewhere: to double experience, the treasure hunt and the festival's boss.
#include "gamecore/common/figures.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/tables/boss_come.h"
#include "gamecore/modules/activities/jieRiActivity/jie_ri_activity_events.h"
#include "gamecore/modules/activities/jieRiActivity/views/festival_page.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/missions/npcOfEnterMap/enter_map.h"

namespace {

void closeFestival() { ActivityUi::closeWindow(EventType::OPEN_CLOSE_JIE_RI_ACTIVITY_VIEW); }

// A picture, a slogan and a button that leads away. The page asks the server for nothing and has
// no state, so its red point goes as soon as the tab is chosen.
struct AllDoubleExpView : BaseJieRiView {
  explicit AllDoubleExpView(FestivalEvent event) : BaseJieRiView(event, "FestivalLinkView") {
    constexpr int teleporter = 10000230;
    remove_red_point = true;
    form.centred("picture", ui::newSpr("#jieRiAll/double_exp.png"));
    form.centred("slogan", ui::newSpr("#jieRiAll/double_exp_slogan.png"));
    form.centred("btn", ui::newYellowButton("我要挂机"))->onClick([] {
      GameUtil::carryToNpcAndOpen(teleporter);
      closeFestival();
    });
  }
};

// Uses the same layout as the double experience page, with other pictures and another destination.
struct ShenBingJiangLinView : BaseJieRiView {
  explicit ShenBingJiangLinView(FestivalEvent event) : BaseJieRiView(event, "FestivalLinkView") {
    remove_red_point = true;
    form.centred("picture", ui::newSpr("#jieRiAll/xun_bao.png"));
    form.centred("slogan", ui::newSpr("#jieRiAll/xun_bao_slogan.png"));
    form.centred("btn", ui::newYellowButton("前往寻宝"))->onClick([] {
      leaveFor(EventType::OPEN_CLOSE_FIND_TREASURE_VIEW);
    });
  }
};

// Shows one boss, its hour and its rewards, and leads to its map while it is alive. Until the
// server answers, a placeholder and a grey button stand in.
class BossComingView : public BaseJieRiView {
 public:
  explicit BossComingView(FestivalEvent event) : BaseJieRiView(event, "BossComingView") {
    figure_ = form.centred("placeholder", ui::newSpr("#jieRiAll/4_2.png"));
    hour_ = form.centred("hour", ui::newSpr("#jieRiAll/4_1.png"));
    button_ = form.centred("btn", ui::newYellowButton("未刷新"));
    button_->setGreyEffect(true);
    button_->onClick([this] { act(); });
    requestInfo();
  }

 private:
  // These share their numbers with the base's Status: alive is 1, as claimable is, so showStatus
  // makes the button glow while the boss can be fought.
  enum BossStatus { notOut, alive };

  void updateView(const JieRiActModel::Info& info) override {
    status_ = info.statusAt(0);
    showStatus(*button_, status_, {"未刷新", "前往击杀", "已击杀"}, status_ != alive);
    if (status_ != alive) removeSelfRedPoint();

    ui::removeSelf(rewards_);
    // Only the first id counts, and an empty list means row 1. For an unknown id the rewards are
    // already gone, while the figure and the hour stay as they were.
    boss_ = gameconfig::boss_come[info.ids.empty() ? 1 : info.ids[0]];
    if (!boss_) return;
    // A bossId of 0 keeps the present figure, which is the placeholder if no boss has been shown
    // yet.
    if (boss_->bossId != 0) {
      ui::removeSelf(figure_);
      figure_ = ui::createMonsterAnimation(boss_->bossId, *this, form["feet"]);
    }
    hour_->setImage(fmt::format("#jieRiAll/{}.png", boss_->picture));
    rewards_ = form.centred("rewards", ActivityUi::newRewardStrip(GameUtil::parseReward(boss_->zhanShi), 5));
  }

  void act() const {
    // A press is answered even when the boss can't be fought. Any status other than 0 or 1 counts
    // as killed, matching the clamped caption.
    if (status_ != alive) return ui::showTip(status_ == notOut ? "未刷新" : "已击杀");
    // boss_ is null until the first update, or after an unknown id.
    if (boss_) EnterMapController::enterMap(boss_->mapID);
    closeFestival();
  }

  int status_ = notOut;
  const BossComeRow* boss_ = nullptr;
  Ref<> figure_, rewards_;
  Ref<Sprite> hour_;
  Ref<ui::Button> button_;
};

}  // namespace

Own<TimedEventPage> ActNodeFactory::newAllDoubleExpView(FestivalEvent event) {
  return make<AllDoubleExpView>(event);
}
Own<TimedEventPage> ActNodeFactory::newShenBingJiangLinView(FestivalEvent event) {
  return make<ShenBingJiangLinView>(event);
}
Own<TimedEventPage> ActNodeFactory::newBossComingView(FestivalEvent event) {
  return make<BossComingView>(event);
}
