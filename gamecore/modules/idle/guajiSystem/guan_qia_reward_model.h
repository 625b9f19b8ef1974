// The reward boxes for reaching certain stages; the server lists five at a time.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/auto_hang.h"

class GuanQiaRewardModel : public BaseModel<GuanQiaRewardModel> {
 public:
  static constexpr int boxes = 5;
  enum Status { unearned, claimable, claimed };

  void setBoxesList(std::vector<p_reward> list);
  /// From 1. Its id is the stage that earns it. Null: the server has not listed it.
  const p_reward* getBoxByIndex(int index) const {
    return index >= 1 && index <= std::ssize(boxes_list) ? &boxes_list[index - 1] : nullptr;
  }
  /// "one" to "five", as the pictures are named.
  static std::string_view getBoxTypeByRound(int stage);
  bool isNotice() const;
  /// How far along the boxes the player is.
  float percent() const;

  int round = 0;
  Signal<> updateBoxStatus;

 private:
  std::vector<p_reward> boxes_list;
};
