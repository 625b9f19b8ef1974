// Gifts for the ingots spent in one day; every weekday has its own tiers. Dormant: nothing opens the window.
#include "gamecore/common/calendar.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/tier_list.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/consume_activity.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/activities/activity_widgets.h"
#include "gamecore/modules/activities/dailyConsume/daily_consume_events.h"
#include "gamecore/proto/consume_activity.h"
#include "gamecore/ui/value_bar.h"

namespace {

struct DailyConsumeModel : BaseModel<DailyConsumeModel> {
  /// By id.
  static std::vector<const ConsumeActivityRow*> getCurrentConfig() {
    std::vector<const ConsumeActivityRow*> rows;
    for (const auto& [id, row] : gameconfig::consume_activity[GameUtil::getDayOfTheWeek()])
      rows.push_back(row);
    return rows;
  }

  const p_consume_rewards* rewardsOf(const ConsumeActivityRow& tier) const {
    const auto found = std::ranges::find(info->rewards_list, tier.id, &p_consume_rewards::id);
    return found == info->rewards_list.end() ? nullptr : &*found;
  }

  /// As the server says it, else as the table does.
  int neededFor(const ConsumeActivityRow& tier) const {
    return rewardsOf(tier) ? rewardsOf(tier)->need_gold : tier.need_consume_gold;
  }

  ui::ClaimButton::State stateOf(const ConsumeActivityRow& tier) const {
    if (std::ranges::count(info->fetched_list, tier.id) > 0) return ui::ClaimButton::taken;
    return tier.need_consume_gold <= info->consume_gold ? ui::ClaimButton::ready : ui::ClaimButton::notYet;
  }

  std::optional<m_consume_activity_info_toc> info;  // the questions above need it
  bool notice = false;
  Signal<> changed;
};

DailyConsumeModel& spending() { return DailyConsumeModel::getInstance(); }

class DailyConsumeView : public ui::BasePanel {
 public:
  DailyConsumeView() : BasePanel({.title = "每日消费"}) {
    const auto claim = [](int id) {
      ProtoManager::send(m_consume_activity_fetch_tos{static_cast<std::uint8_t>(id)});
    };
    form_.centred("banner", ui::newSpr("#dailyConsume/bg.png"));
    next_ = form_.centred("next", ui::newHtmlLabel("", {.size = 21}));
    bar_ = form_.centred("bar", ui::newValueBar({.size = {620, 26}}));
    list_ = form_.corner("list", newTierList({.view = {1120, 430},
                                              .onClaim = claim,
                                              .button = {.notYet = "领取奖励", .ready = "领取奖励"}}));
    if (DailyConsumeModel::getCurrentConfig().empty()) Log::warn("dailyConsume", "配置出错，当天无数据");

    keep(spending().changed.listen([this] { updateView(); }));
    bar_->setVisible(false);
    ProtoManager::send(m_consume_activity_info_tos{});
  }

 private:
  static Markup cyan(const Markup& text) { return HtmlUtil::font(text, "#23e1e3", 21); }

  void updateView() {
    const auto rows = DailyConsumeModel::getCurrentConfig();
    if (rows.empty()) return;
    std::vector<RewardTier> tiers;
    for (const ConsumeActivityRow* row : rows) {
      RewardTier tier{
          row->id, cyan(fillMarkup(row->depict, spending().neededFor(*row))), {}, spending().stateOf(*row)};
      if (const p_consume_rewards* record = spending().rewardsOf(*row))
        for (const p_k_v2& item : record->items)
          tier.rewards.push_back(goodsFrom(item.key, item.val, item.val2));
      tiers.push_back(std::move(tier));
    }
    list_->setTiers(std::move(tiers));

    const std::int64_t spent = spending().info->consume_gold;
    const auto unreached =
        std::ranges::find_if(rows, [spent](auto* row) { return spending().neededFor(*row) > spent; });
    const ConsumeActivityRow& goal = unreached == rows.end() ? *rows.back() : **unreached;
    bar_->setVisible(true);
    bar_->setValue(static_cast<double>(spent), spending().neededFor(goal));
    next_->setVisible(unreached != rows.end());
    next_->setString("再消费" + HtmlUtil::font(spending().neededFor(goal) - spent, ui::color::green, 21) +
                     HtmlUtil::image("#common/gold.png", 0.8) + "，即可获得" +
                     cyan(Markup::of(std::string(goal.gife_name))));
  }

  ui::Form form_{*this, "DailyConsumeView"};
  Ref<ui::HtmlLabel> next_;
  Ref<ui::ValueBar> bar_;
  Ref<RewardTierList> list_;
};

struct DailyConsumeController : Feature {
  void init() override {
    window<DailyConsumeView>(EventType::OPEN_CLOSE_DAILYCONSUME_VIEW,
                             {.sheets = {"allPlist/dailyConsume.plist"}, .dormant = true});
    on<m_consume_activity_info_toc>([](const auto& info) {
      spending().info = info;
      spending().changed.emit();
    });
    on<m_consume_activity_fetch_toc>([](const auto& reply) {
      if (!spending().info) return;
      auto& fetched = spending().info->fetched_list;
      if (std::ranges::count(fetched, reply.id) == 0) fetched.push_back(reply.id);
      spending().changed.emit();
    });
    on<m_consume_activity_info2_toc>([](const auto& reply) { spending().notice = reply.show_n; });
  }
};
const FeatureOf<DailyConsumeController> registered{"dailyConsume"};

}  // namespace
