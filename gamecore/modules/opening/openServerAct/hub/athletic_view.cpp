// The races for a level: tiers that the first so many players may claim.
#include "gamecore/config/tables/guanwei.h"
#include "gamecore/modules/opening/growth_progress.h"
#include "gamecore/modules/opening/openServerAct/hub/open_server_activity_view.h"
#include "gamecore/stores/role_model.h"

namespace {

// One page for several activities: `type_` decides the tiers, the wording of the player's own
// value and whether there is a column for the quota.
class OpenServerAthleticView : public OpenServerPage {
 public:
  explicit OpenServerAthleticView(int type) : OpenServerPage(type, "OpenServerAthleticView") {
    const auto* row = OpenServerActModel::getInstance().getConfigByBigType(type);
    title_ = fmt::format("你的{}：", row ? row->name : "");
    own_ = form_.left("own", ui::newLabel(title_, {.color = ui::color::orange4}));
    const auto heading = [this](const char* text, const char* key) {
      form_.centred(key, ui::newLabel(text, {.color = ui::color::def2}));
    };
    form_.centred("headings", ui::new9Spr("#common/middleBj.png", {860, 34}));
    heading("目标", "target");
    if (hasQuota_) heading("剩余名额", "quota");
    heading("奖励物品", "rewards");
    heading("领取", "claim");
    list_ = form_.corner("list",
                         ui::newSimpleTableview(
                             {.view = {860, 346}, .cell = {860, 104}, .fill = [this](Node& cell, int index) {
                                // The table view counts its cells from 1, `rows_` from 0.
                                fill(cell, rows_[index - 1]);
                              }}));
    // Until the record comes, the tiers stand as not met with their full quota.
    showRows({});
  }

 private:
  struct Row {
    const OpenServerActivityRow* tier;
    int status, quota;
  };

  void showRows(const std::vector<p_fetch>& entries) {
    rows_.clear();
    // The table decides which tiers appear and the record merely adds to them by id. An entry
    // without a tier is dropped; a tier without an entry keeps its defaults.
    for (const auto* tier : tiers()) {
      const auto entry = std::ranges::find(entries, tier->id, &p_fetch::id);
      rows_.push_back(entry == entries.end() ? Row{tier, Opening::notMet, tier->maxFetchNum}
                                             : Row{tier, entry->status, entry->remain_num});
    }
    // Claimable tiers get the key -1 and come first, the others follow by ascending status. The
    // sort is stable, so tiers of equal status keep the table's order.
    std::ranges::stable_sort(
        rows_, {}, [](const Row& row) { return row.status == Opening::claimable ? -1 : row.status; });
    list_->flushView(rows_.size());
  }

  void updateData(const Record& record) override {
    showRows(record.list);
    own_->setVisible(type_ != GameConstants::openServerType::JOB);
    // With an empty list there is no progress to read, and the text stays as it was.
    if (!record.list.empty()) own_->setString(ownValue(record.list.front().progress));
  }

  static std::string_view nameOfRank() {
    const GuanweiRow* rank = gameconfig::guanwei[myRole.guanwei_level][myRole.guanwei_star];
    return rank ? rank->name : "暂无";
  }

  // For most types the value comes from the player's own data on the client, not from the record;
  // `progress` serves spending and the types without a case of their own.
  std::string ownValue(int progress) const {
    namespace Type = GameConstants::openServerType;
    namespace Furnace = GameConstants::furnaceType;
    const auto own = [this](int value) { return title_ + std::to_string(value); };
    switch (type_) {
      case Type::ROLE:
        // A grade replaces the level: grade 2 at level 90 reads "2转", grade 0 reads 90.
        return myRole.grade > 0 ? own(myRole.grade) + "转" : own(myRole.level);
      case Type::WING:
        // Without a step for the wings, a default one supplies the level.
        return own(GrowthProgress::stepOf(GrowthProgress::wings).value_or(GrowthProgress::Step{}).level);
      case Type::GEM:
        return own(GrowthProgress::furnaceLevel(Furnace::Gem).value_or(0));
      case Type::JEWEL:
        return own(GrowthProgress::furnaceLevel(Furnace::SoulBead).value_or(0));
      case Type::CONSUME:
        return fmt::format("您今日已消费元宝：{}", progress);
      case Type::GUANWEI:
        return fmt::format("你的官位等级：{}", nameOfRank());
      default:
        return own(progress);
    }
  }

  void fill(Node& cell, const Row& row) {
    const auto column = [this](const char* key) {
      // Form positions belong to the page, cell positions to the list, so the list's left edge is
      // taken off: a heading at 430 with the list at 30 gives 400, right under the heading. 52 is
      // half the cell's height.
      return at(form_[key].x - form_["list"].x, 52).anchor(0.5f, 0.5f);
    };
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newLabel(row.tier->name, {.color = ui::color::orange4}), column("target"));
    if (hasQuota_) {
      // A negative maximum means no limit and shows "不限" in green. Otherwise 3 left shows a green
      // 3, and 0 or less shows a red 0.
      const bool limited = row.tier->maxFetchNum >= 0, free = !limited || row.quota > 0;
      ui::addChild(cell,
                   ui::newLabel(limited ? Text(std::max(0, row.quota)) : "不限",
                                {.color = free ? ui::color::green : ui::color::red}),
                   column("quota"));
    }
    ui::addChild(cell, Opening::createAwardInfo(*row.tier, {.width = 352}), column("rewards"));
    // The handler copies the id because `row` lives in `rows_`, which the next record refills.
    ui::addChild(cell,
                 ui::newClaimButton(claimStateOf(row.status), {.notYet = "领取奖励", .ready = "领取奖励"}),
                 column("claim"))
        ->onClick([this, id = row.tier->id] { claim(id); });
  }

  // Initialised after the base class has set `type_` and before the constructor's body reads it
  // for the headings. A maximum of -1 for the type drops the column.
  const bool hasQuota_ = OpenServerActModel::getInstance().getMaxFetchNum(type_) != -1;
  std::string title_;
  std::vector<Row> rows_;
  Ref<Label> own_;
  Ref<ui::TableView> list_;
};

}  // namespace

Own<Node> OpenServerPages::newAthleticView(int type) { return make<OpenServerAthleticView>(type); }
