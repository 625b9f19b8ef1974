/*
 * Shows what an NPC says about one mission, with its rewards, and carries out the mission's next
 * step. The button, a touch on the dialogue and a timer all lead to handle_mission, which may send
 * a request and then closes. Words, caption, voice and request follow the status the mission had
 * when the view was made.
 */
#include "gamecore/modules/missions/mission/mission_view.h"

#include "gamecore/common/button_effects.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/goods_item.h"
#include "gamecore/common/item_looks.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/manager/game_music_manager.h"
#include "gamecore/modules/missions/mission/mission.h"
#include "gamecore/modules/missions/mission/mission_model.h"
#include "gamecore/ui/ui.h"

using namespace MissionConstant;

MissionView::MissionView(MissionPtr mission)
    : BaseLayer(ui::Touches::swallowed, {640, 330}), mission_(std::move(mission)) {
  const int status = mission_->current_status;
  const Markup title = Markup::of(std::string(mission_->row->displayName));
  const Markup words = isHandIn() ? mission_->completeNpcWorlds() : mission_->targetNpcWorlds();
  // Hand-in is tested first; of the two statuses left, one accepts and the other continues.
  const char* caption = isHandIn() ? "领取奖励" : status == STATUS_ACCEPT ? "接受任务" : "继续任务";

  ui::addBackground(*this, "#npctalk/bg.png");
  form_.left("displayName", ui::newHtmlLabel(title, {.color = {0xdc, 0xd1, 0xb3}}));
  form_.add("line", ui::new9Spr("ui/filter.png", {560, 4}));
  form_.add("contentlab", ui::newHtmlLabel(words, {.width = 530, .color = {0xbc, 0xb3, 0xa2}, .lineGap = 6}),
            anchored(0, 1));
  form_.left("jjj1", ui::newLabel("任务奖励：", {.color = ui::color::orange2}));
  form_.add("jjj2", newRewards());
  form_.add("closeBtn", ui::newSmallCloseButton())->onClick([this] { onCloseClickedHandler(); });
  const auto button = form_.add("reawrdBtn", ui::newBlueButton(caption, {.size = 18}));
  button->onClick([this] { handle_mission(); });
  GameUtil::addLingQuEffToBtn(*button);
  if (mission_->isMain()) {
    // A marker for main missions that swings 10 units right and back once a second, without end.
    form_.add("iii2", ui::newSpr("#common/ydjt.png"))
        ->runAction(
            action::forever(action::sequence(action::moveBy(0.5f, {10, 0}), action::moveBy(0.5f, {-10, 0}))));
  }

  playVoice();
  constexpr int patience = 5;
  // A main mission uses the automatic delay when there is one. Otherwise, and for other types, the
  // wait is five seconds.
  const int seconds = mission_->isMain() ? MissionModel::autoRunDelay().value_or(patience) : patience;
  after(static_cast<float>(seconds), [this] { handle_mission(); });
}

void MissionView::onTouchEnded(const Touch&) {
  // Missions of other types ignore this touch and need the button or the timer.
  if (mission_->isMain() || mission_->type == MISSION_TYPE_BRANCH) handle_mission();
}

bool MissionView::isHandIn() const {
  // Any status besides acceptable and running counts as handing in.
  return mission_->current_status != STATUS_ACCEPT && mission_->current_status != STATUS_INDO;
}

Own<Node> MissionView::newRewards() const {
  const MissionRow& row = *mission_->row;
  auto strip = ui::newNode();
  const auto add = [&strip](Own<Node> cell) {
    // The position follows from the cells already there: 15, 100, 185. Rewards that are zero add
    // no cell and so leave no gap.
    const float x = 15 + 85 * static_cast<float>(strip->getChildrenCount());
    ui::addChild(*strip, std::move(cell), at(x, 0).anchor(0.5f, 0.5f));
  };
  if (row.expReward > 0) add(newAmountCell("#common/icon_exp.png", row.expReward));
  if (row.moneyReward > 0) add(newAmountCell("#common/icon_jb.png", row.moneyReward));
  if (row.grade > 0) add(newAmountCell("#common/icon_xw.png", row.grade));
  for (const gameconfig::Reward& reward : mission_->rewardArray())
    add(newGoodsItem(goodsFrom(reward.item, static_cast<double>(reward.num), true),
                     {.clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj2.png"}));
  return strip;
}

void MissionView::playVoice() const {
  const auto voice = gameconfig::pieces(mission_->row->voice);
  // The first piece says when the voice belongs: "2" for handing in, "1" before that. The second
  // names the sound. With fewer than two pieces nothing plays.
  if (voice.size() >= 2 && voice[0] == (isHandIn() ? "2" : "1")) GameMusicManager::playEffect2(voice[1]);
}

void MissionView::handle_mission() {
  const int status = mission_->current_status;
  // A running mission sends nothing; its dialogue just closes. The closing below does not wait for
  // the server's reply.
  if (status == STATUS_ACCEPT || status == STATUS_FINISH) MissionController::sendMissionDo(mission_->id);
  onCloseClickedHandler();
}
