// The tab of the shared bosses: the player's challenges over a row of cards.
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/bossFB/moYu/mo_yu_fight_view.h"
#include "gamecore/modules/bosses/bossFB/tabs/boss_tabs.h"
#include "gamecore/modules/bosses/boss_widgets.h"
#include "gamecore/ui/value_line.h"

namespace {

// The page draws only the counts and the table itself. The cards and the popup listen to the store
// on their own.
class MoYuBossView : public BossHallPage {
 public:
  MoYuBossView() : BossHallPage("MoYuBossView") {
    keep(ui::addPlist("allPlist/ranking.plist"));
    form_.left("title", ui::newSpr("#quanMingBoss/1.png"));
    form_.centred("helpBtn", ui::newWenHaoButton(203));
    cards_ = form_.corner(
        "cards",
        ui::newSimpleTableview({.dir = ui::Dir::HOR, .view = {1116, 474}, .cell = {192, 474}, .fill = fill}));
    // The popup is remembered so that a second tap does not open another over it.
    cards_->setSelectItemHandler([this](int index) {
      if (!fightView_) fightView_ = showMoYuFightView(*this, bossAt(index));
    });
    coverUntilOpen("moyuboss");

    // The count must be read before flushView fills the table. Only the first list scrolls to the
    // boss with something to do; later ones leave the player's place alone.
    keep(model_.listed.listen([this] {
      const bool wasEmpty = cards_->count() == 0;
      flushTimes();
      cards_->flushView(MoYuModel::getConfig().size());
      if (wasEmpty) cards_->scrollToIndex(model_.getDefaultPageIndex());
    }));
    // The table is not refilled here, because each card redraws its own state on this signal.
    keep(model_.updated.listen([this] { flushTimes(); }));
    // The counts show what the store already holds, while the cards wait for the reply to this
    // request, which raises listed.
    flushTimes();
    ProtoManager::send(m_sharesrv_boss_list_tos{});
  }

 private:
  // The table counts its cells from 1, the vector from 0.
  static const SharesrvBossRow& bossAt(int index) { return *MoYuModel::getConfig().at(index - 1); }

  void flushTimes() {
    using Part = ui::MultiLabel::Part;
    const ui::Form form = form_.renew(times_);
    form.left("times", ui::newValueLine("今日挑战次数:", model_.remainTime));
    // With no challenge missing there is nothing to wait for, and the second line is left out.
    if (model_.recoverTime <= 0) return;
    const auto recovery =
        form.left("recovery", ui::newMultiLabel({.size = 18, .value = 2}, Part{"(恢复倒计时:"},
                                                Part{"", ui::color::red}, Part{")"}));
    ui::countDownTo(*recovery, model_.recoverTime);
  }

  static void fill(Node& cell, int index) { ui::addChild(cell, newMoYuBossCard(bossAt(index)), at(2, 2)); }

  MoYuModel& model_ = MoYuModel::getInstance();
  Ref<ui::TableView> cards_;
  Ref<> times_, fightView_;
};

}  // namespace

Own<Node> newMoYuBossView() { return make<MoYuBossView>(); }
