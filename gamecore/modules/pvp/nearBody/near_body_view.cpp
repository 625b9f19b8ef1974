// The hub's page of nearby players: the kill ranking, the opponents and the daily rewards.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/reward_strip.h"
#include "gamecore/common/rewards.h"
#include "gamecore/config/tables/pk_mirror_etc.h"
#include "gamecore/manager/data_global.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/missions/mission/player_guide_module.h"
#include "gamecore/modules/pvp/nearBody/near_body_events.h"
#include "gamecore/modules/pvp/nearBody/near_body_model.h"
#include "gamecore/modules/pvp/pvp_widgets.h"
#include "gamecore/proto/pk_mirror.h"

namespace {

// A grade of 0 is left out, so the text then has the level alone.
std::string levelAndGrade(int level, int grade) {
  return grade > 0 ? fmt::format("{}级{}转", level, grade) : fmt::format("{}级", level);
}

// Builds empty labels and tables, then asks for the player's record and the ranking; the model's
// signals fill them when the answers are stored. The row callbacks read the model by index, so a
// table's count has to be set from the same list that its callback uses.
class NearBodyView : public ui::BaseLayer {
  using Row = ui::ColumnTable::Row;

 public:
  NearBodyView() : BaseLayer(ui::Touches::swallowed, Pvp::pageSize) {
    form_.box("headerBg", {1120, 98});
    form_.centred("portrait", Pvp::newFramedPortrait(DataGlobal.myCategory, DataGlobal.mySex));
    form_.picture("scoreCaption", "#jingji/3.png");
    form_.picture("rankCaption", "#jingji/4.png");
    form_.picture("pkCaption", "#jingji/5.png");
    score_ = form_.line("score", "", {.color = ui::color::grey});
    rank_ = form_.line("rank", "", {.color = ui::color::red});
    pkValue_ = form_.richLine("pkValue");
    form_.button("rewardsBtn", ui::newCustomButton({"#jingji/46.png"}), [this] { showRewards(); });
    form_.centred("helpBtn", ui::newWenHaoButton(195));

    form_.box("rankingBg", {556, 414});
    form_.centred("rankingTitle", ui::newBiaoTiFrame("杀戮榜", 540));
    ranking_ = form_.add(
        "ranking",
        ui::newColumnTable(
            {.size = {540, 360}, .columns = {{"", 44}, {"", 170}, {"", 320}, {"", 460}}, .fill = fillRank}));
    form_.box("opponentsBg", {556, 414});
    form_.centred("opponentsTitle", ui::newBiaoTiFrame("附近的人", 540));
    opponents_ = form_.add(
        "opponents", ui::newColumnTable({.size = {540, 304},
                                         .columns = {{"", 52}, {"", 180}, {"", 320}, {"", 460}},
                                         .fill = [this](Row& row, int index) { fillOpponent(row, index); },
                                         .rowHeight = 76}));
    nextEnemy_ = form_.label("nextEnemy", "", {.size = 18, .color = ui::color::red});
    form_.label("rule", "击杀玩家增加25点PK值，达到100点时无法继续挑战",
                {.size = 18, .color = ui::color::green});

    // The listeners come before the two requests below, so that no answer can arrive unheard. A
    // new PK value redraws its own line and leaves the opponents' table alone.
    keep(model().nearDataChanged.listen([this] { refresh(); }));
    keep(model().pkValueChanged.listen([this] { showPkValue(); }));
    keep(model().rankData.watch([this] { ranking_->setCount(model().rankData->rank_list.size()); }));
    ProtoManager::send(m_pk_mirror_info_tos{});
    ProtoManager::send(m_pk_mirror_rank_tos{});
  }

 private:
  static NearBodyModel& model() { return NearBodyModel::getInstance(); }
  // Rank 0 stands for a player who is not in the ranking. The header and the rewards popup share
  // this text.
  static Text myRank() {
    return model().getNearData().rank == 0 ? Text("未上榜") : Text(model().getNearData().rank);
  }

  void refresh() {
    const auto& state = model().getNearData();
    score_->setString(state.score);
    rank_->setString(myRank());
    showPkValue();
    opponents_->setCount(state.pk_mirrors.size());
    // With 0 seconds there is no new opponent to wait for, and the line is hidden.
    nextEnemy_->setVisible(state.next_mirror_sec > 0);
    ui::createCountDown(*nextEnemy_, state.next_mirror_sec, {.show = [](int left) {
      return GameUtil::getRankTimeFormat(left) + "后出现新的敌人";
    }});
  }

  // Called for a new record as well as for a changed PK value, so an open offer is checked in both
  // cases.
  void showPkValue() {
    const int excess = model().pkExcess();
    // The exchange stores the new excess and compares it with the one shown before. If it went
    // from 21 to 11, an offer for 21 points is out of date and is removed; if it stayed at 21, the
    // offer may remain open.
    if (std::exchange(shownExcess_, excess) != excess) ui::removeSelf(offer_);  // it names another price
    Markup text =
        Pvp::tinted(model().getNearData().pk_value, excess > 0 ? ui::color::red : ui::color::white, 20);
    // One point goes each minute, so the excess doubles as the waiting time: with a limit of 100,
    // a value of 110 shows 11 minutes.
    if (excess > 0) text += Pvp::tinted(fmt::format("({}分钟后可挑战)", excess), ui::color::green);
    pkValue_->setString(text);
  }

  static void fillRank(Row& row, int index) {
    // Table rows count from 1 and the list from 0. The colour and place follow the entry's own
    // rank, not its row.
    const p_pk_mirror_rank& entry = model().rankData->rank_list.at(index - 1);
    row.color = Pvp::colorOfRank(entry.rank);
    row.place(entry.rank)
        .text(entry.role_name)
        .text(levelAndGrade(entry.level, entry.grade))
        .text(fmt::format("战意:{}", entry.score));
  }

  void fillOpponent(Row& row, int index) {
    const p_mirror_summary& mirror = model().getNearData().pk_mirrors.at(index - 1);
    auto portrait = Pvp::newFramedPortrait(mirror.category, mirror.sex);
    // The portrait must be scaled before the next line moves it into the row, after which this
    // variable no longer holds it.
    portrait->setScale(0.86f);
    row.put(std::move(portrait));
    row.text(mirror.mirror_name).text(levelAndGrade(mirror.level, mirror.grade), ui::color::grey);
    const auto button = row.put(ui::newBlueButton("挑战"));
    // The id is copied into the callback, because a new record can replace the list that the
    // mirror refers to before the button is clicked.
    button->onClick([this, id = mirror.mirror_id] { challenge(id); });
    // The guide points at the first opponent alone, so that a single button is marked.
    if (index == 1 && PlayerGuideModule::getInstance().isGuideNearPlayer)
      ui::newGuideTip(*button, {.touchType = GuideTouch::onTarget, .type = GuideSide::left});
  }

  // The map is checked first, so a player already in a fight gets the tip and no offer. With an
  // excess left the offer takes the place of the challenge; the request goes out when neither
  // applies.
  void challenge(double mirrorId) {
    if (NearBodyModel::isInNearMap(GameGlobal.map.mapId)) return ui::showTip("正在挑战中");
    if (const int excess = model().pkExcess(); excess > 0) return offerToLower(excess);
    ProtoManager::send(m_pk_mirror_challenge_tos{mirrorId});
  }

  void offerToLower(int excess) {
    // The price grows with the excess: at 2 gold a point, 21 points cost 42.
    const int price = excess * gameconfig::settingNumber(gameconfig::pk_mirror_etc, "buy_pk_gold");
    // The question is kept in offer_ so that showPkValue can take it away when the excess changes.
    // Confirming sends the request to lower the value; its reply updates the model, and the
    // challenge itself takes another click.
    offer_ = ui::confirm(*this,
                         markup("当前热血值达到{},是否消耗{}元宝减少{}点热血值立即挑战？",
                                Pvp::tinted(model().getNearData().pk_value, ui::color::red),
                                Pvp::tinted(price, ui::color::green), Pvp::tinted(excess, ui::color::red)),
                         [] { ProtoManager::send(m_pk_mirror_buy_pk_tos{}); });
  }

  void showRewards() {
    const ui::Form popup = form_.in(*Pvp::showPopup(*this, {598, 598}, {}, "#jingji/44.png"));
    const auto bands = NearBodyModel::getNearDailyRewardsData();
    // The bands are copied into the callback, as the popup's table outlives this method.
    const auto fill = [bands](Row& row, int index) {
      const auto& [first, last, rewards] = bands[index - 1];
      // A band of several ranks is written as a range, such as 4 to 10. A single rank up to 3 gets
      // the place mark, and a later one, such as 5, plain text.
      if (first != last)
        row.text(fmt::format("第{}名 - 第{}名", first, last));
      else
        first <= 3 ? row.place(first) : row.text(fmt::format("第{}名", first));
      // The reward text is parsed here for each row, as the model passes it on just as the table
      // has it.
      row.put(newSmallRewardRow(goodsOf(GameUtil::parseReward(rewards)), 0.7f));
    };
    popup
        .add("bands", ui::newColumnTable({.size = {558, 478},
                                          .columns = {{"排名", 140}, {"奖励", 410}},
                                          .fill = fill,
                                          .rowHeight = 60}))
        ->setCount(bands.size());
    popup.picture("myRankCaption", "#jingji/45.png");
    // Read once when the popup opens; refresh updates the rank in the header, not this line.
    popup.line("myRank", myRank(),
               {.color = model().getNearData().rank == 0 ? ui::color::red : ui::color::green});
    popup.label("settlement", "每日0点结算", {.color = ui::color::green});
  }

  ui::Form form_{*this, "NearBodyView"};
  Ref<Label> score_, rank_, nextEnemy_;
  Ref<ui::HtmlLabel> pkValue_;
  Ref<ui::ColumnTable> ranking_, opponents_;
  Ref<> offer_;
  // The excess last drawn. It starts at 0, which matches the state before any offer has been made.
  int shownExcess_ = 0;
};

// Ties the page to its event, so that the hub can open and close it without knowing the class.
struct NearBodyPage : Feature {
  void init() override {
    window<NearBodyView>(EventType::OPEN_CLOSE_NEAR_BODY_PAGE, {.sheets = {"allPlist/ranking.plist"}});
  }
};
const FeatureOf<NearBodyPage> nearBodyPage{"nearBody"};

}  // namespace
