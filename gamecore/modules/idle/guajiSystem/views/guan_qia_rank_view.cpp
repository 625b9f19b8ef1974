// The current stage with its boss and drops, the reward boxes, and who has come furthest.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/attributes.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/title_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/activities/activityPlay/box_tip_view.h"
#include "gamecore/modules/characters/ranking/ranking_model.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_events.h"
#include "gamecore/modules/idle/guajiSystem/guaji_system_model.h"
#include "gamecore/modules/idle/guajiSystem/guan_qia_reward_model.h"
#include "gamecore/modules/social/social/menus/role_alter_view.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/empty_hint.h"
#include "gamecore/ui/owner.h"
#include "gamecore/ui/rank_mark.h"
#include "gamecore/ui/ui.h"
#include "gamecore/util/strings.h"

namespace {

// The board key is used both to request the ranking and to recognise its answer in
// refreshRankTableView, so the two must stay the same number. The title is a row of titleVO, which
// showTitle opens.
constexpr int kStageBoard = 310, kFirstPlaceTitle = 1009;

// Draws the boxes anew at each updateBoxStatus instead of altering them, so no box has to track
// changes: its picture, red point and click handler all belong to one state of the model.
class GuanQiaRewardBoxesView : public Node {
 public:
  GuanQiaRewardBoxesView() {
    bar_ = addChild(ui::newProgress("#common/proBar5.png", {.background = "#common/proBar5_bg.png"}));
    // Stretches the bar to barWidth whatever the width of its picture: one 270 wide would get a
    // scale of 2. The boxes are placed by the same constant, so they stay in line with it.
    bar_->setScaleX(barWidth / bar_->getContentSize().width);
    boxes_ = addChild(ui::newNode());
    keep(model_.updateBoxStatus.listen([this] { refresh(); }));
    refresh();
  }

 private:
  static constexpr float barWidth = 540;

  void refresh() {
    bar_->setPercentage(model_.percent());
    boxes_->removeAllChildren();
    for (int index = 1; index <= GuanQiaRewardModel::boxes; ++index) addBox(index);
  }

  // The index counts from 1. Without a record the box still appears, with its own index as the
  // stage number and the picture for round 0.
  void addBox(int index) {
    const p_reward* record = model_.getBoxByIndex(index);
    // A status of -1 stands for a record that is absent.
    const int stage = record ? record->reward_id : index, status = record ? record->reward_status : -1;
    const bool claimed = status == GuanQiaRewardModel::claimed,
               ready = status == GuanQiaRewardModel::claimable;
    // Spreads the boxes evenly over a bar centred on 0. The last index gives 540 * (1 - 0.5) =
    // 270, the right end; the first lies one step in from the left end at -270, not on it.
    const Vec2 place{barWidth * (static_cast<float>(index) / GuanQiaRewardModel::boxes - 0.5f), 6};
    const auto box = ui::addChild(
        boxes_,
        ui::newCustomButton(
            {fmt::format("#meirimubiao/box_{}_{}.png",
                         GuanQiaRewardModel::getBoxTypeByRound(record ? stage : 0), claimed ? 2 : 1)}),
        at(place));
    ui::addChild(boxes_, ui::newLabel(fillText("第%d关", stage), {.size = 18, .color = ui::color::white}),
                 at(place - Vec2{0, 50}).anchor(0.5f, 0.5f));
    box->redPoint().setOffset({-10, -9});  // the picture has wide edges
    box->redPoint().show(ready);
    // Only the box of stage 5 gets a guide, and only while it can be claimed. As refresh discards
    // the old boxes, the guide is made again with the new one.
    if (ready && stage == 5)
      ui::newGuideTip(*box, {.touchType = GuideTouch::onTarget, .type = GuideSide::above});
    if (claimed) ui::addChild(boxes_, ui::newSpr("#common/statu_get.png"), at(place))->setScale(0.8f);
    // Copies the state the box was drawn with, so a click acts on what the player sees. A
    // claimable box sends its claim and does nothing else; the others show their contents if these
    // are known.
    box->onClick([=, this] {
      if (ready) return void(ProtoManager::send(m_auto_hang_checkpoint_fetch_tos{stage}));
      // The table is consulted only for a claimed or unearned box. For a different status, or a
      // stage the table lacks, row stays null and the click falls through to the request below.
      const HangCheckpointRow* row =
          claimed || status == GuanQiaRewardModel::unearned ? gameconfig::hang_checkpoint[stage] : nullptr;
      if (row) return void(showBoxTip(*this, *box, GameUtil::parseReward(row->progress_reward)));
      // Here the state of the box is not known well enough to show anything, so the player is told
      // to try later while the box information is requested again.
      ui::showTip3("请稍后再试!");
      ProtoManager::send(m_auto_hang_checkpoint_info_tos{});
    });
  }

  GuanQiaRewardModel& model_ = GuanQiaRewardModel::getInstance();
  Ref<ui::ProgressBar> bar_;
  Ref<> boxes_;
};

// Shows a title's effect above a scrolling list of its attributes. The row is read during
// construction only; no reference to it is kept.
class TitleShowView : public ui::BasePanel {
 public:
  explicit TitleShowView(const TitleVoRow& title)
      : BasePanel({.style = ui::PanelStyle::small, .size = {320, 360}}) {
    ui::screenShotCreateBlurredSpr(*this);
    AnimationManager::showEffect(title.url, title.url, *this, {160, 270}, {.dir = 0});
    ui::addChild(*this, ui::new9Spr("ui/filter.png", {280, 4}), at(160, 216));
    ui::addChild(
        *this,
        ui::newScrollview(ui::Dir::VER,
                          ui::newHtmlLabel(attributesOf(title), {.width = 240, .size = 18, .lineGap = 10}),
                          {240, 180}),
        at(40, 24));
  }

 private:
  // Health and attack are picked for the player's category, while the other figures are the same
  // for everyone. Figures that are zero get no line, so the list closes up without gaps.
  static Markup attributesOf(const TitleVoRow& title) {
    Markup text;
    const auto line = [&text](const char* label, bool shown, const std::string& value) {
      if (shown) text = text + HtmlUtil::font(label, ui::color::grey, 18) + value + "<br/>"_markup;
    };
    // One end other than zero is enough to show the line: 0 and 15 give "0 - 15", while 0 and 0
    // give nothing.
    const auto range = [&](const char* label, int least, int most) {
      line(label, least || most, fmt::format("{} - {}", least, most));
    };
    const auto single = [&](const char* label, int value) { line(label, value, std::to_string(value)); };
    // The table holds hundredths of a percent: 250 is shown as 2.5% and 300 as 3%, since the
    // format drops trailing zeros.
    const auto share = [&](const char* label, int value) {
      line(label, value, fmt::format("{:g}%", value / 100.0));
    };
    const gameconfig::Attack attack = gameconfig::attackOf(title, myRole.category);
    single("血     量:", title.hp[myRole.category]);
    range("攻     击:", attack.min, attack.max);
    range("物     防:", title.min_defence, title.max_defence);
    range("魔     防:", title.min_mofang, title.max_mofang);
    single("闪     避:", title.dodge);
    single("爆     伤:", title.crit_damage);
    single("爆     率:", title.crit);
    share("PK伤害:", title.pk_amplify);
    share("PK免伤:", title.pk_immune);
    return text;
  }
};

class GuanQiaRankView : public ui::BasePanel {
 public:
  GuanQiaRankView() : BasePanel({.title = "闯天关"}) {
    const int last = static_cast<int>(gameconfig::hang_checkpoint.size());
    // Keeps the stage between 1 and the number of rows: with 50 rows, round 60 shows stage 50 and
    // round 0 shows stage 1. The lower bound is applied last, so an empty table gives 1 rather
    // than 0, and the lookup then decides whether addStage runs.
    const int stage = std::max(1, std::min(GuaJiSystemModel::getInstance().getRound(), last));
    put(ui::new9Spr("#tiaozhanboss/monterAniBg.png", {640, 280}), "bossBg");
    put(ui::new9Spr("#tiaozhanboss/dropsBg.png", {640, 270}), "rewardsBg");
    put(ui::new9Spr("#common/panel0_2.png", {470, 560}), "rankBg");
    if (const HangCheckpointRow* row = gameconfig::hang_checkpoint[stage]) addStage(*row);
    put(ui::newSpr("#common/hang_reward.png"), "boxesTitle");
    put(make<GuanQiaRewardBoxesView>(), "boxes");
    // Must come before the first refreshRankTableView, which uses list_ and own_ without checking
    // them.
    addRanking();
    keep(RankingModel::getInstance().rankDataChanged.listen([this] { refreshRankTableView(); }));
    // Shows the ranking the model already holds, if it is this board, before asking for a new one.
    // Later data arrives through the listener above.
    refreshRankTableView();
    RankingController::requestRankingListHandler(kStageBoard);
    ProtoManager::send(m_auto_hang_checkpoint_info_tos{});
  }

 private:
  // Centres of the four columns within a row 450 wide. The header and fill both use them, so
  // headings and values stay aligned.
  static constexpr float kColumns[] = {44, 170, 310, 410};

  template <class Widget>
  Ref<Widget> put(Own<Widget> widget, std::string_view key, const At& place = anchored(0.5f, 0.5f)) {
    return form_.add(key, std::move(widget), place);
  }

  // The four text lines need only the stage row; the effect, the figure and the drops also need
  // the monster's row and are left out without it.
  void addStage(const HangCheckpointRow& row) {
    const MonsterVoRow* boss = gameconfig::monsterVO[row.boss_id];
    const auto line = [this](const Markup& caption, const Markup& value, std::string_view key,
                             Color color = ui::color::green) {
      put(ui::newHtmlLabel(caption + HtmlUtil::font(value, color, 20), {.color = ui::color::orange4}), key,
          anchored(0, 0.5f));
    };
    line("当前进度: ", fillText("第%d关", row.round), "stage");
    line("关卡boss: ", boss ? boss->displayName : "", "bossName");
    // The colour is advice only and blocks nothing. Reaching the figure exactly counts as enough.
    // The check before a challenge is made separately, in obstacleTo.
    line("推荐攻击: ", row.maxAttack, "attack",
         myRole.max_attack >= row.maxAttack ? ui::color::green : ui::color::red);
    line(HtmlUtil::image("#common/gk_exp.png"),
         fillText(" %s/小时", StringUtil::formatNum(GuaJiSystemModel::getInstance().getExpSpeed())), "exp");
    if (!boss) return;
    AnimationManager::showEffect("ancientBoss", "ancientBoss", *this, form_["boss"]);
    if (const auto figure = ui::createMonsterAnimation(boss->typeid_, *this, form_["boss"]))
      figure->setScale(1.1f);
    put(ui::newSpr("#tiaozhanboss/droptitle.png"), "dropsTitle");
    put(make<ShowGoodsTableView>(
            ShowGoodsTableView::Options{.item_list = parseRewardGoods(*boss), .showNum = 6}),
        "drops", anchored(0, 0.5f));
  }

  // Lists what this player could use, in the order of the table. Each entry is first resolved to
  // the item for the player's sex, then dropped if it is limited to another category or sex; a
  // limit of 0 admits everyone. An unknown item is logged and skipped.
  static std::vector<gameconfig::Reward> parseRewardGoods(const MonsterVoRow& boss) {
    std::vector<gameconfig::Reward> drops;
    for (const gameconfig::ItemBySex& entry : gameconfig::itemsBySex(boss.DropShowId)) {
      const ItemVoRow* item = gameconfig::itemVO[entry.of(myRole.sex)];
      if (!item)
        Log::debug("idle", "不存在该道具id = {}", entry.of(myRole.sex));
      else if ((item->category_limit == 0 || item->category_limit == myRole.category) &&
               (item->sex == 0 || item->sex == myRole.sex))
        drops.push_back({.item = item->typeid_, .num = 1});
    }
    return drops;
  }

  void addRanking() {
    put(ui::newCustomButton({"#ranking/desc.png"}), "titleBtn")->onClick([this] { showTitle(); });
    const auto header = put(ui::new9Spr("#common/itemtitle1.png", {450, 36}), "header");
    // The pointer moves along kColumns once per heading, so there must be at least as many columns
    // as headings.
    for (const float* x = kColumns; const char* heading : {"排名", "玩家名称", "战力", "关卡"})
      ui::addChild(header, ui::newLabel(heading, {.size = 18, .color = ui::color::orange4}),
                   at(*x++, 18).anchor(0.5f, 0.5f));
    list_ = put(ui::newSimpleTableview({.view = {450, 406},
                                        .cell = {450, 58},
                                        .fill = [this](Node& row, int place) { fill(row, place); },
                                        .highlight = highlight}),
                "list", anchored(0, 0));
    list_->setSelectItemHandler([this](int place) {
      // Places count from 1 and rows_ from 0. The player's own row opens no menu; for others the
      // first value is passed on as the name.
      const p_rank_row& row = rows_[place - 1];
      if (row.role_id != myRole.role_id)
        showRoleAlterView(*this, row.role_id, row.other_vals.empty() ? "" : row.other_vals.front());
    });
    put(ui::newSpr("#ranking/myRank.png"), "myRankTitle");
    own_ = put(ui::newLabel("您暂未上榜", {.color = ui::color::green}), "myRank", anchored(0, 0.5f));
    ui::showOnceAnswered(*own_);
  }

  void refreshRankTableView() {
    const m_ranking_list_toc& board = RankingModel::getInstance().getRankingData();
    // The model may hold a different board, whose rows must not appear here.
    if (board.rank_key != kStageBoard) return;
    // The rows are copied before the flush because fill and the select handler read rows_, not the
    // model. The row count and the contents therefore belong to the same answer.
    rows_ = board.ranking_list;
    list_->flushView(rows_.size());
    own_->setString(board.self_ranking > 0 ? Text(board.self_ranking) : Text("您暂未上榜"));
  }

  static void highlight(Node& row, bool on) {
    constexpr int tag = 1;
    // Removing the earlier highlight first keeps repeated selection from stacking pictures, and is
    // all that is needed when the row is deselected.
    ui::removeSelf(row.getChildByTag(tag));
    if (on)
      ui::addChildEx(row, ui::new9Spr("ui/selectHighlight.png", row.getContentSize()), {0.5f, 0.5f})
          ->setTag(tag);
  }

  void fill(Node& row, int place) const {
    const Color color = place == 1   ? ui::color::orange4
                        : place == 2 ? ui::color::purple
                        : place == 3 ? ui::color::blue
                                     : ui::color::grey;
    const auto column = [](std::size_t index) { return at(kColumns[index], 29).anchor(0.5f, 0.5f); };
    if (place % 2 == 0) ui::addBackground(row, "#common/itemBG.png");
    ui::addChild(row, ui::newRankMark(place, {.size = 16, .color = ui::color::white}), column(0));
    const auto& values = rows_[place - 1].other_vals;
    // Three columns remain beside the rank, so further values are ignored. A row with fewer values
    // leaves its last columns blank.
    for (std::size_t i = 0; i < std::min<std::size_t>(3, values.size()); ++i)
      ui::addChild(row, ui::newLabel(values[i], {.size = 18, .color = color}), column(i + 1));
  }

  void showTitle() {
    const TitleVoRow* title = gameconfig::titleVO[kFirstPlaceTitle];
    if (!title) return;
    // Closes the title opened by an earlier click, so repeated clicks leave one panel instead of a
    // pile.
    PanelManager::popView(title_);
    title_ = PanelManager::pushView(make<TitleShowView>(*title));
    ui::closeWith(*this, title_);
  }

  ui::Form form_{*this, "GuanQiaRankView"};
  std::vector<p_rank_row> rows_;
  Ref<ui::TableView> list_;
  Ref<Label> own_;
  Ref<StackView> title_;
};

struct StageRankingFeature : Feature {
  void init() override {
    window<GuanQiaRankView>(
        EventType::OPEN_CLOSE_GUANQIA_RANK_VIEW,
        {.sheets = {"allPlist/tiaozhanboss.plist", "allPlist/ranking.plist", "allPlist/meirimubiao.plist"}});
  }
};
const FeatureOf<StageRankingFeature> stageRanking{"guajiSystem"};

}  // namespace
