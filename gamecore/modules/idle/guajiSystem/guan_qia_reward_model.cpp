/*
 * Holds the server's list of stage boxes and works out notice and progress from it. Both replies
 * replace the whole list and signal the views; only the info reply also sets round, and it does so
 * before the signal.
 */
#include "gamecore/modules/idle/guajiSystem/guan_qia_reward_model.h"

#include "gamecore/common/feature.h"
#include "gamecore/config/tables/hang_checkpoint.h"
#include "gamecore/util/strings.h"

namespace {

/// The last stage with a box before this one; 0: there is none.
int rewardStageBefore(int stage) {
  int before = 0;
  // A reward_type of "0" marks a stage without a box. Taking the maximum makes the order of rows
  // irrelevant.
  for (const HangCheckpointRow& row : gameconfig::hang_checkpoint)
    if (row.reward_type != "0" && row.round < stage) before = std::max(before, row.round);
  return before;
}

struct GuanQiaRewardController : Feature {
  void init() override {
    on<m_auto_hang_checkpoint_info_toc>([](const auto& reply) {
      GuanQiaRewardModel::getInstance().round = reply.round;
      GuanQiaRewardModel::getInstance().setBoxesList(reply.reward_list);
    });
    on<m_auto_hang_checkpoint_fetch_toc>(
        [](const auto& reply) { GuanQiaRewardModel::getInstance().setBoxesList(reply.reward_list); });
  }
};
const FeatureOf<GuanQiaRewardController> stageBoxes{"guajiSystem"};

}  // namespace

void GuanQiaRewardModel::setBoxesList(std::vector<p_reward> list) {
  boxes_list = std::move(list);
  updateBoxStatus.emit();
}

std::string_view GuanQiaRewardModel::getBoxTypeByRound(int stage) {
  constexpr std::string_view kinds[] = {"one", "two", "three", "four", "five"};
  const HangCheckpointRow* row = gameconfig::hang_checkpoint[stage];
  // "3" gives "three"; a missing row or a number outside 1 to 5 gives "one".
  const int kind = row ? wholeNumber(row->reward_type) : 0;
  return kinds[kind >= 1 && kind <= 5 ? kind - 1 : 0];
}

bool GuanQiaRewardModel::isNotice() const {
  return std::ranges::count(boxes_list, claimable, &p_reward::reward_status) > 0;
}

// Each box is worth 20. With boxes at 5, 10 and 20 and round 15, two are passed and half the way
// to the third is done: 20 * 2.5 = 50.
float GuanQiaRewardModel::percent() const {
  constexpr float perBox = 100.0f / boxes;
  int passed = 0;
  while (passed < boxes && getBoxByIndex(passed + 1) && getBoxByIndex(passed + 1)->reward_id <= round)
    ++passed;
  const p_reward* next = passed < boxes ? getBoxByIndex(passed + 1) : nullptr;
  // Nothing further is listed: five passed boxes give 100, an empty list 0.
  if (!next) return perBox * static_cast<float>(passed);
  // Before the first box, progress counts from the previous box in the table, not from stage 0.
  const double from = passed > 0 ? getBoxByIndex(passed)->reward_id : rewardStageBefore(next->reward_id);
  const double part = round > from ? (round - from) / (next->reward_id - from) : 0;
  return perBox * static_cast<float>(passed + part);
}
