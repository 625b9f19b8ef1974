// Rows of items, mostly rewards. Every cell opens its tip.
//
//   form_.add("rewards", newRewardRow(goodsOf(GameUtil::parseReward(row.reward))));
#pragma once
#include "gamecore/common/goods_item.h"
#include "gamecore/common/rewards.h"

struct RewardRowOptions {
  float step = 88;  // from cell to cell
  float width = 0;  // the row scrolls when it is longer, and stands in the middle when it is shorter
  GoodsItem::Options cell = {.clickEnable = true, .isShowNum = true, .bgImgPath = "#common/goodsBj2.png"};
};
/// As wide as its cells, or as asked; 80 high.
Own<Node> newRewardRow(const std::vector<GoodsPtr>& goods, RewardRowOptions options = {});
/// The same row scaled down, for list rows and side panels. `width` is measured after scaling.
Own<Node> newSmallRewardRow(const std::vector<GoodsPtr>& goods, float scale = 0.7f, float width = 0);

/// A strip for a fixed number of cells, which light up by quality; a longer list scrolls.
class ShowGoodsTableView : public Node {
 public:
  struct Options {
    std::string_view rewardStr = {};                 // a reward cell of the game data
    std::vector<gameconfig::Reward> item_list = {};  // without one, these
    bool isShowEff = true;                           // lights and corner marks
    bool isOnlyEquipmentEff = false;                 // lights only on the kinds that the game data names
    int showNum = 3;                                 // how many cells the strip is long
    float space = 5;                                 // between cells
    ui::Dir dir = ui::Dir::HOR;
    int multiSize = 1;                     // cells side by side across the strip
    std::string_view customJiaoBiao = {};  // corner marks by place, "2|3,5|1": on the second cell the mark 3
  };
  explicit ShowGoodsTableView(Options options);

  int getGoodsCount() const { return static_cast<int>(options_.item_list.size()); }
  const std::vector<gameconfig::Reward>& getGoodsList() const { return options_.item_list; }

 private:
  void fill(Node& line, int index);
  Own<GoodsItem> newCell(std::size_t place) const;

  Options options_;
  std::map<std::size_t, int> marks_;
};
