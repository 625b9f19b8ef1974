// What the controllers of light wings, mounts and strange fire share.
#pragma once
#include "gamecore/common/feature.h"
#include "gamecore/modules/growth/ladder/ladder_rules.h"

class LadderController : public Feature {
 protected:
  /// Owns the ladder's two replies and its window. `records` is the list in the reply with the whole state.
  template <class View, class UpgradeReply, class InfoReply>
  void initLadder(LadderLevelUp::Type type, std::vector<p_wing_property> InfoReply::*records) {
    rules_ = &LadderRules::of(type);
    on<InfoReply>([this, records](const InfoReply& reply) { takeRecords(reply.*records); });
    on<UpgradeReply>([this](const UpgradeReply& reply) {
      takeResult(
          {.hero_seq = reply.hero_seq, .level = reply.level, .star = reply.star, .bless = reply.new_bless},
          static_cast<LadderResult>(reply.upgrade_result), reply.add_bless);
    });
    window<View>(rules_->window, {.sheets = {"allPlist/guangyi.plist"}});
    keepRecordsCurrent();
    followRedPoints();
  }

 private:
  void takeRecords(std::vector<p_wing_property> records);
  void takeResult(const p_wing_property& record, LadderResult result, int addedBless);
  bool accepts(const p_wing_property& record) const;
  void keepRecordsCurrent();
  void followRedPoints();

  const LadderRules* rules_ = nullptr;
  Ref<> waysToGet_;
};
