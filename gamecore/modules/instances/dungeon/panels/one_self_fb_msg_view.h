// The panel of an instance for one player: the kills that are wanted, the reward, the time, and once the goal
// is met the claim. A player who does nothing gets the plain reward after a minute, or when the time is up.
#pragma once
#include "gamecore/common/price.h"
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/ui/form.h"

class OneSelfFBMsgView : public BossBaseView {
 public:
  explicit OneSelfFBMsgView(int mapId);

  void updateMonsterNum(std::vector<MonsterGoal> goals, bool rewardPending);
  void updateTime(std::int64_t endTime);

 private:
  void onMonsterDie(int typeId);
  void showGoal();
  void askToQuit();
  void leave() const;
  void claimMultiple();
  void claimIfPending() const;
  void claimed();

  ui::Form form_{*this, "OneSelfFBMsgView"};
  const EveryDayFbVoRow* row_;  // null on a map that is no instance
  Price price_;
  std::vector<MonsterGoal> goals_;
  bool pending_ = false, claimed_ = false;
  Ref<ui::MultiLabel> goal_;
  Ref<Label> time_;
  Ref<> quitLink_;
  Ref<ui::Button> quitBtn_, claimBtn_, multipleBtn_;
};
