// What a dead player sees: who killed him and the ways to come back. Nothing else on the screen can be
// touched. It stays until the server has revived him, so a way that was refused can be followed by another.
#pragma once
#include "gamecore/config/tables/map_client_vo.h"
#include "gamecore/proto/role2.h"
#include "gamecore/ui/base_layer.h"
#include "gamecore/ui/form.h"

enum class ReliveType : std::uint8_t { inPlace = 1, inTown = 2, countdownOnly = 5, atOnce = 6, noDialog = 7 };

class RoleRebornView : public ui::BaseLayer {
 public:
  RoleRebornView(const m_role2_dead_toc& death, const MapClientVoRow& map);
  bool onTouchBegan(const Touch&) override { return true; }

 private:
  void showCountdownOnly();
  void showChoices(const m_role2_dead_toc& death);
  void addInPlace(Vec2 place, int freeTimes);
  void addInTown(Vec2 place);
  void countDown(std::function<void(int seconds)> show);
  void openRecharge();

  ui::Form form_{*this, "RoleRebornView"};
  const MapClientVoRow& map_;
  TimerId countdown_ = 0, return_ = 0;
};
