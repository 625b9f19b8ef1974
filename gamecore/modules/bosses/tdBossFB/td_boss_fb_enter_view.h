// The guard instance's page in the daily panel. It offers the entry and the quick completion, or, while the
// experience of a run waits, its claim.
#pragma once
#include "gamecore/config/tables/every_day_fb_vo.h"
#include "gamecore/config/tables/fengmoling.h"
#include "gamecore/modules/bosses/tdBossFB/td_boss_fb_model.h"
#include "gamecore/modules/instances/dailyFB/daily_page.h"
#include "gamecore/ui/form.h"

class TDBossFBEnterView : public DailyPage {
 public:
  TDBossFBEnterView();
  void onExit() override;

 private:
  void showEntries();
  void refresh();
  void showEntryFace(const ui::Form& form);
  void showClaimFace(const ui::Form& form);

  void enter();
  void claimDouble();
  void openChoices();
  Own<Node> newChoice(const FengmolingRow& way);
  void choose(const FengmolingRow& way);

  const EveryDayFbVoRow& instance_ = gameconfig::everyDayFBVO.at(TDBossFBModel::mapId);
  ui::Form form_{*this, "TDBossFBEnterView"};
  Ref<> face_, choices_;
};
