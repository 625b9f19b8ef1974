// Rank races of a new server: the page of a race, its current ranking, and the prizes of the first three.
#include "gamecore/common/feature.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/grade_vo.h"
#include "gamecore/config/tables/passion_service.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/modules/characters/ranking/ranking_events.h"
#include "gamecore/modules/characters/role/role_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_model.h"
#include "gamecore/modules/opening/openServerGift/dormant/rules_page.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/social/chat/chat_events.h"
#include "gamecore/modules/social/social/social_events.h"
#include "gamecore/modules/welfare/welfare_rewards.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/util/strings.h"

namespace {

// Ties a page of the hall to the act type that the server uses for that race and to the heading of
// its value column.
struct Race {
  int page, type;
  const char* measure;
};
// kPlaces splits the rows of a race page: rows 1 to 3 are places, and the rows after them are
// goals.
constexpr int kGradePage = 7, kNamelessPage = 13, kPlaces = 3;

// The table is indexed by page minus 5, so its rows must run from page 5 to 13 without a gap. Page
// 8 reads index 3, which is type 6. A page outside the range is clamped to the nearest end: 2
// gives the race of page 5, 20 that of page 13. The table is static, which lets the views keep the
// returned reference as a member.
const Race& raceOfPage(int page) {
  static constexpr Race races[] = {{5, 1, "等级"},      {6, 3, "阶位"},        {7, 5, "境界"},
                                   {8, 6, "阶位"},      {9, 10, "斗技总等级"}, {10, 2, "阶位"},
                                   {11, 7, "强化等级"}, {12, 4, "阶位"},       {13, 9, "阶位"}};
  return races[std::clamp(page, 5, 13) - 5];
}

// Carries each ranking reply from the handler in RankRacesFeature to the open race pages. It does
// not sort replies by race, so a listener has to compare the type itself.
Signal<const m_open_server_act_rank_info_toc&> raceRanksTold;

// The page of one race. Its table draws from two replies that may come in either order: the act
// record brings times and statuses, the ranking brings the names of the holders. Each reply
// updates its own members and flushes the list, and fill combines whatever is there.
class ChongJiDaRenView : public OpeningRulesPage {
 public:
  explicit ChongJiDaRenView(const OpenClose& how)
      : OpeningRulesPage(how, "完成相应目标,即可获得奖励。数量有限,领完即止！"),
        race_(raceOfPage(how.index)) {
    const auto line = form_.left("third", make<ui::AutoCenterPanel>());
    // A race without configured rows gets an empty text here, since front() on an empty vector is
    // undefined.
    line->addNode(ui::newLabel(fmt::format("前三资格:{}", rows_.empty() ? "" : rows_.front()->limitDesc),
                               {.size = race_.page == kNamelessPage ? 17 : 20}));
    line->addNode(make<ui::LblBtnLineView>(
        "查看排行", [this] { showRanking(); }, ui::LineButtonOptions{.color = ui::color::green}));
    // No count is given yet; takeInfo passes it with flushView once the record has come.
    list_ = form_.corner(
        "list", ui::newSimpleTableview({.view = {860, 412},
                                        .cell = {860, 104},
                                        .fill = [this](Node& cell, int index) { fill(cell, index); }}));

    keep(
        OpenServerActModel::getInstance().updateData.listen([this](const OpenServerActModel::Record& record) {
          // The model announces records of other acts too, and taking one of those would overwrite
          // this race's times and entries.
          if (record.type == race_.type) takeInfo(record);
        }));
    keep(raceRanksTold.listen([this](const m_open_server_act_rank_info_toc& reply) {
      if (reply.type != race_.type) return;
      // The reply lists the best last, so it is copied backwards. From {third, second, first},
      // ranks_[0] becomes the first, which holderOf relies on.
      ranks_.assign(reply.list.rbegin(), reply.list.rend());
      list_->flushView();
    }));
    // The id in the reply combines the race type and the entry id, so the same sum is built for
    // each entry to find the claimed one. Changing the local copy lets the row show it without
    // asking for the record again.
    listen(EventType::REC_OPEN_SERVER_ACT_FETCH, [this](const m_open_server_act_reward_toc& reply) {
      for (auto& [row, entry] : entries_)
        if (race_.type * OpenServerActModel::kTypeFactor + entry.id == reply.id)
          entry.status = Opening::claimed;
      list_->flushView();
    });
    // The requests go out last, when the listeners for both answers are already in place.
    OpenServerActController::requestInfo(race_.type);
    ProtoManager::send(m_open_server_act_rank_info_tos{race_.type});
  }

 private:
  /// Entries with a name are places, by id; the others fill the goals from the last row upwards.
  void takeInfo(const OpenServerActModel::Record& record) {
    start_ = record.start_time;
    end_ = record.end_time;
    // A record replaces the previous one whole; without this, rows that it no longer fills would
    // keep old entries.
    entries_.clear();
    std::vector<p_fetch> places;
    // Nameless entries are placed from the bottom: with 8 rows, the first goes to row 8, the next
    // to row 7, and so on down to row 4. Further ones are dropped, because rows 1 to 3 belong to
    // the places.
    for (int row = static_cast<int>(rows_.size()); const p_fetch& entry : record.list) {
      if (!trim(entry.name).empty())
        places.push_back(entry);
      else if (row > kPlaces)
        entries_[row--] = entry;
    }
    // After sorting by id, the lowest id lands on row 1 whatever order the server used. With fewer
    // than three named entries the remaining place rows have no entry, and named entries beyond
    // the third are left out.
    std::ranges::sort(places, {}, &p_fetch::id);
    for (int place = 1; place <= std::min<int>(kPlaces, static_cast<int>(places.size())); ++place)
      entries_[place] = places[place - 1];
    showPeriod(start_, end_);
    // The page closes itself when the race ends while it is open. Opened after the end, it stays,
    // since showTimeLeft drops the callback then.
    showTimeLeft(start_, end_, "未开始", [this] { onCloseClickedHandler(); });
    list_->flushView(rows_.size());
  }

  void showRanking() {
    // start_ is 0 until the record comes, so before that the ranking opens without this tip.
    if (start_ > GameGlobal.serverTime) return NotifyOnScreen::add("活动未开启!");
    // The page number goes along so that CurRankView finds the same race and heads its value
    // column to match.
    Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_CUR_RANK_VIEW, {.index = race_.page, .data = ranks_});
  }

  /// What a row says above and below; `claim` puts the link below.
  struct Standing {
    std::string upper, lower;
    bool claim = false;
    // Applies to the upper text only; fill draws the lower one without it.
    Color color = ui::color::green;
  };

  // Places count from 1. A place that nobody holds yet gives an empty text, so callers need no
  // check of their own against the length of the ranking.
  std::string_view holderOf(int place) const {
    return place <= std::ssize(ranks_) ? trim(ranks_[place - 1].name) : "";
  }

  // While the race runs, a place shows its holder, and the player's own place also shows the state
  // of the prize. After the end, the status from the server decides first, and the ranking is used
  // only when that status is neither claimable nor claimed.
  Standing standingOfPlace(int place, int status) const {
    // The nameless page hides the name, but the comparison for `mine` below still uses the real
    // holder.
    const std::string name(race_.page == kNamelessPage ? "" : holderOf(place));
    const bool mine = holderOf(place) == myRole.role_name;
    if (GameGlobal.serverTime <= end_) {
      if (!mine) return {name};
      // When the last value is true, fill draws the claim link in place of the lower text, so the
      // text here matters only for the other statuses.
      return {name, status == Opening::claimed ? "已领取" : "活动未结束", status == Opening::claimable};
    }
    if (status == Opening::claimable || status == Opening::claimed)
      return {"", "已领取", status == Opening::claimable};
    bool reached = holderOf(place).empty();
    // True if the place is vacant or if the player holds it or a better one. For a player who came
    // second, rows 2 and 3 say that the race is over, while row 1 still names its winner.
    for (int above = 1; above <= place; ++above) reached |= holderOf(above) == myRole.role_name;
    return reached ? Standing{"", "活动已结束"} : Standing{name};
  }

  Standing standingOfGoal(const PassionServiceRow& row, const p_fetch& entry) const {
    // Comes before the test of the end time, so a claimable goal keeps its link after the race is
    // over.
    if (entry.status == Opening::claimable) return {.claim = true};
    // Both receiveNum and remain_num are subtracted from the quota: 100 with 20 and 30 leaves 50.
    // The result is held at 0 so that a negative number is never shown, and the subtraction runs
    // in 64 bits. A goal with no positive quota gets no such line.
    const std::string places =
        row.maxFetchNum > 0
            ? fmt::format("剩余名额:{}", std::max<std::int64_t>(0, std::int64_t{row.maxFetchNum} -
                                                                       row.receiveNum - entry.remain_num))
            : "";
    // From here on the goal can't be reached: a claimed one keeps its quota line, the others say
    // only that the race has ended.
    if (GameGlobal.serverTime > end_)
      return entry.status == Opening::claimed ? Standing{places, "已领取", false, ui::color::red}
                                              : Standing{"活动已结束", "", false, ui::color::red};
    return {places, entry.status == Opening::claimed   ? "已领取"
                    : entry.status == Opening::noQuota ? "无剩余名额"
                                                       : "条件未满足"};
  }

  void fill(Node& cell, int index) {
    const PassionServiceRow& row = *rows_[index - 1];
    // A row that the record did not cover is drawn from a default p_fetch. The test with contains
    // keeps operator[] from inserting an entry while drawing.
    const p_fetch entry = entries_.contains(index) ? entries_[index] : p_fetch{};
    // Before the start every row says the same; after that the row number decides between place
    // and goal.
    const Standing standing = GameGlobal.serverTime < start_ ? Standing{"", "活动未开启"}
                              : index <= kPlaces             ? standingOfPlace(index, entry.status)
                                                             : standingOfGoal(row, entry);
    // Two texts stand at heights 70 and 34; a single one goes to 52, the middle of a cell 104
    // high.
    const bool both = !standing.upper.empty() && (standing.claim || !standing.lower.empty());
    const At lower = at(770, both ? 34 : 52).anchor(0.5f, 0.5f);
    ui::addBackground(cell, "#common/itemBG.png", 2);
    ui::addChild(cell, ui::newLabel(row.name, {.color = ui::color::orange4}), at(20, 52).anchor(0, 0.5f));
    ui::addChild(cell, newRewardRow(Welfare::goodsOfPairs(row.rewards), {.step = 84}),
                 at(170, 52).anchor(0, 0.5f));
    ui::addChild(cell, ui::newLabel(standing.upper, {.color = standing.color}),
                 at(770, both ? 70 : 52).anchor(0.5f, 0.5f));
    if (!standing.claim) return void(ui::addChild(cell, ui::newLabel(standing.lower), lower));
    // The id is captured by value because `entry` is a local copy that is gone once fill returns.
    ui::addChild(cell,
                 make<ui::LblBtnLineView>(
                     "可领取", [this, id = entry.id] { OpenServerActController::claim(race_.type, id); },
                     ui::LineButtonOptions{.color = ui::color::yellow}),
                 lower);
  }

  // Must stay declared before rows_: members are initialised in the order of declaration, and the
  // initialiser of rows_ reads race_.type.
  const Race& race_;
  const std::vector<const PassionServiceRow*> rows_{gameconfig::passionServiceOfRace[race_.type].begin(),
                                                    gameconfig::passionServiceOfRace[race_.type].end()};
  std::map<int, p_fetch> entries_;  // by row
  std::vector<p_act_rank> ranks_;   // the first place first
  std::int64_t start_ = 0, end_ = 0;
  Ref<ui::TableView> list_;
};

// Shows the ranking handed over when the window is opened. It keeps its own copy and does not
// listen for new rankings, so the list stays as it was until the window is opened again.
class CurRankView : public Opening::Laid<ui::BasePanel> {
 public:
  explicit CurRankView(const OpenClose& how)
      : Laid("CurRankView", ui::PanelOptions{.style = ui::PanelStyle::medium, .size = {520, 480}}),
        race_(raceOfPage(how.index)) {
    // Without a list in the opening event ranks_ stays empty, and the table gets a count of 0.
    if (const auto* ranks = how.get<std::vector<p_act_rank>>()) ranks_ = *ranks;
    // The keys name positions in the form as well; fill looks them up again to set its columns
    // under these headings.
    for (const auto& [text, key] : {std::pair{"排名", "place"}, {"名称", "name"}, {race_.measure, "value"}})
      form_.centred(key, ui::newLabel(text, {.color = ui::color::yellow}));
    form_.corner("list",
                 ui::newSimpleTableview({.count = ranks_.size(),
                                         .view = {480, 390},
                                         .cell = {480, 48},
                                         .fill = [this](Node& row, int index) { fill(row, index); }}));
  }

 private:
  void fill(Node& row, int place) {
    // Turns the heading's x in the form into an x within the row by taking off the list's own x.
    // With a heading at 300 and the list at 20, the cell text goes to 280. The height 24 is half
    // of the row's 48.
    const auto column = [this](const char* key) {
      return at(form_[key].x - form_["list"].x, 24).anchor(0.5f, 0.5f);
    };
    const p_act_rank& rank = ranks_[place - 1];
    // An entry without values counts as 0.
    const int value = rank.value.empty() ? 0 : rank.value.front();
    // On the grade page the number is a key into the grade table and its name is shown; a number
    // without a row there falls back to the plain number.
    const auto* grade = race_.page == kGradePage ? gameconfig::gradeVO[value] : nullptr;
    ui::addBackground(row, "#common/itemBG.png", 2);
    ui::addChild(row, ui::newLabel(place), column("place"));
    // The callback holds a reference into ranks_. That works because the vector is filled in the
    // constructor and not changed afterwards.
    ui::addChild(row, make<ui::LblBtnLineView>(rank.name, [this, &rank] { showMenu(rank); }), column("name"));
    ui::addChild(row, ui::newLabel(grade ? Text(grade->name) : Text(value)), column("value"));
  }

  void showMenu(const p_act_rank& rank) {
    // The choices 1 to 4 follow the order of the names in the menu below, so both have to be
    // changed together. Looking up and befriending need a role id, chat and mail need a name; a
    // choice whose need isn't met does nothing.
    const auto chosen = [&rank](int choice) {
      using namespace EventType;
      if (choice == 1 && rank.role_id != 0) Dispatcher::dispatchEvent(REQUEST_LOOKUP_PLAYER, rank.role_id);
      if (choice == 2 && !rank.name.empty())
        Dispatcher::dispatchEvent(OPEN_CLOSE_CHAT_VIEW, {.index = CHAT_CHANNEL::PRIVATE,
                                                         .data = ChatOpening{rank.name, rank.role_id}});
      if (choice == 3 && !rank.name.empty()) Dispatcher::dispatchEvent(OPEN_CLOSE_MAIL_VIEW);
      if (choice == 4 && rank.role_id != 0)
        Dispatcher::dispatchEvent(REQUEST_ADD_FRIEND, {.type = 1, .add_roles = {rank.role_id}});
    };
    form_.add("menu",
              make<ui::DropDownMenu>(
                  ui::MenuOptions{.names = {"查看", "私聊", "写信", "加为好友"}, .listener = chosen}),
              anchored(0, 1).z(99));
  }

  const Race& race_;
  std::vector<p_act_rank> ranks_;
};

// Announces the prizes of the first three days. Everything on it is fixed in the code or derived
// from the opening time, so it sends no request, and it stays open whether or not the days are
// over.
class ZhuLuXinFuView : public OpeningRulesPage {
 public:
  explicit ZhuLuXinFuView(const OpenClose& how)
      : OpeningRulesPage(how, "开服前三日,各排行榜前三名玩家将获得绑定元宝奖励") {
    showFirstThreeDays();
    for (const char* heading : {"mubiao", "jiangli", "caozuo"})
      form_.centred(heading, ui::newSpr(fmt::format("#openServerGift/{}.png", heading)));
    form_.corner("list", ui::newSimpleTableview(
                             {.count = kPlaces, .view = {860, 372}, .cell = {860, 120}, .fill = fill}));
  }

 private:
  static void fill(Node& row, int place) {
    // Indexed by place minus 1, so it needs kPlaces rows. The places share one item and differ in
    // the number: 5, 2 and 1.
    constexpr std::pair<const char*, int> prizes[] = {{"第一名", 5}, {"第二名", 2}, {"第三名", 1}};
    ui::addBackground(row, "#common/itemBG.png", 2);
    ui::addChild(row, ui::newLabel(prizes[place - 1].first, {.size = 26, .color = ui::color::orange4}),
                 at(130, 60).anchor(0.5f, 0.5f));
    ui::addChild(row, newRewardRow({goodsFrom(404003, prizes[place - 1].second, true)}),
                 at(430, 60).anchor(0.5f, 0.5f));
    ui::addChild(row, ui::newRed2Button("前往查看"), at(740, 60))->onClick([] {
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RANKING_VIEW);
    });
  }
};

struct RankRacesFeature : Feature {
  void init() override {
    // While dormant, neither the windows nor the handler of the ranking reply are set up.
    if (!Dormant::awake) return;
    const WindowOptions sheet{.sheets = {"allPlist/openServerGift.plist"}};
    window<ChongJiDaRenView>(EventType::OPEN_CLOSE_CHONG_JI_DA_REN_VIEW, sheet);
    window<CurRankView>(EventType::OPEN_CLOSE_CUR_RANK_VIEW, sheet);
    window<ZhuLuXinFuView>(EventType::OPEN_CLOSE_ZHU_LU_XIN_FU_VIEW, sheet);
    // One handler passes the reply on through the signal, so pages can come and go without
    // registering for the message themselves.
    on<m_open_server_act_rank_info_toc>([](const auto& reply) { raceRanksTold.emit(reply); });
  }
};
const FeatureOf<RankRacesFeature> rankRaces{"openServerGift"};

}  // namespace
