// What a character has earned while its player was away: experience, and equipment in a depot of its own.
#include "gamecore/common/feature.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/game_names.h"
#include "gamecore/common/guide.h"
#include "gamecore/common/popups.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/offline.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/opening/openServerGift/open_server_gift_events.h"
#include "gamecore/modules/opening/opening_widgets.h"
#include "gamecore/modules/welfare/hall_page.h"
#include "gamecore/proto/offline_exp_op.h"
#include "gamecore/proto/provisional/opening.h"
#include "gamecore/stores/role_model.h"

namespace {

// Shows the experience and equipment gathered during an absence, and lets the player claim the one
// and draw the other from a depot. Server messages fill the singleton model, whose two signals
// redraw the open windows. OfflineSummary presents rates, totals and pick-up settings and leads to
// OffLineRewardView, where the claiming is done. The first earnings push may also open that window
// by itself. The longest absence is 21600 seconds; the level 79 is also written out in the `gate`
// texts, so both must change together.
constexpr int kOfflineLevel = 79, kLongestAbsence = 6 * 3600, kMostDepotCells = 400;

struct OfflineRewardModel : BaseModel<OfflineRewardModel> {
  m_offline_earnings_toc info;
  m_offline_exp_op_toc offlineExp;  // of an older form of the feature; no window shows it
  // `told` is set by the first accepted earnings push, whether or not that push opened the reward
  // window.
  bool told = false, hasNotice = false;
  std::vector<p_goods> depot;
  int capacity = 0;
  Signal<> infoChanged, depotChanged;
};
OfflineRewardModel& earnings() { return OfflineRewardModel::getInstance(); }

/// Without a row for the player's grade, nothing is earned.
OfflineRow offlineRow() {
  // Both ends of a grade range belong to it, and the first matching row wins.
  for (const OfflineRow& row : gameconfig::offline)
    if (row.grade_min <= myRole.grade && myRole.grade <= row.grade_max) return row;
  // The huge panel_time keeps the earnings push from opening the reward window, and the pick
  // limits of 1 leave a single choice in the threshold boxes.
  return {.pick_level = 1, .pick_grade = 1, .panel_time = INT32_MAX};
}

std::string timeAway() { return GameUtil::getBuffTimeFormat(earnings().info.offline_time); }
Markup captioned(const char* caption, const Markup& value) {
  return HtmlUtil::font(caption, ui::color::yellow, 20) + value;
}

class OffLineRewardView : public Opening::Laid<ui::BasePanel> {
 public:
  OffLineRewardView()
      : Laid("OffLineRewardView", ui::PanelOptions{.style = ui::PanelStyle::medium,
                                                   .size = {820, 580},
                                                   .titleImg = "#rewardSquare/offlineTitle.png"}) {
    ui::addDimming(*this);
    form_.centred("log", ui::new9Spr("#common/middleBj.png", {380, 340}));
    form_.centred("logTitle", ui::newSpr("#rewardSquare/offlineLog.png"));
    form_.centred("depotTitle", ui::newSpr("#rewardSquare/offlineDepot.png"));
    // Shares its place with the log table; refresh() shows it when no items have been gained.
    empty_ = form_.centred("log", ui::newSpr("#rewardSquare/offlineEmpty.png"));
    log_ = form_.centred("log",
                         ui::newSimpleTableview({.view = {350, 324}, .cell = {350, 40}, .fill = fillLog}));
    totals_ = form_.left("totals", ui::newHtmlLabel("", {.lineGap = 6}));
    expBtn_ = form_.centred("expBtn", ui::newRed2Button("领取经验"));
    depot_ = form_.centred(
        "depot", ui::newGridview({.perLine = 4, .view = {368, 340}, .item = {92, 90}, .fill = fillDepot}));
    capacity_ = form_.left("capacity", ui::newLabel("仓库容量:", {.color = ui::color::blue}));

    expBtn_->onClick(
        [this] { earnings().info.offline_exp > 0 ? fetchExpLayer() : ui::showTip("当前没有经验可提取"); });
    form_.centred("takeBtn", ui::newRed2Button("提取十件"))->onClick(takeTen);
    keep(earnings().infoChanged.listen([this] { refresh(); }));
    // `capacity` sets the number of cells, so empty places are drawn as well.
    keep(earnings().depotChanged.listen([this] {
      depot_->flushView(earnings().capacity);
      capacity_->setString(fmt::format("仓库容量:{}/{}", earnings().depot.size(), earnings().capacity));
    }));
    // The earnings may have arrived long before the window opens, so they are drawn at once. The
    // depot is asked for on each opening, after its listener is in place.
    refresh();
    ProtoManager::send(m_offline_depot_info_tos{});
  }

 private:
  static void fillLog(Node& line, int index) {
    // Table rows count from 1. The lookup relies on the push handler having erased ids that the
    // item table lacks.
    const auto& item = gameconfig::itemVO.at(earnings().info.ids[index - 1]);
    ui::addChild(
        line,
        ui::newHtmlLabel("获得了" + HtmlUtil::font(item.name,
                                                   ui::goodsColor(GameUtil::getIndexByItemColor(item.color)),
                                                   20)),
        at(4, 20).anchor(0, 0.5f));
  }

  static void fillDepot(Node& place, int index) {
    const auto& goods = earnings().depot;
    // Goods fill the first places and the rest show an empty cell: with 3 pieces and a capacity of
    // 20, places 1 to 3 hold goods and 4 to 20 the background.
    Own<Node> cell = index <= std::ssize(goods)
                         ? Own<Node>(newGoodsItem(goodsFrom(goods[index - 1]), RewardRowOptions().cell))
                         : ui::newSpr("#common/goodsBj2.png");
    ui::addChildEx(place, std::move(cell), {0.5f, 0.5f}, {}, anchored(0.5f, 0.5f));
  }

  // Requests the first ten pieces, or as many as there are: a depot of 12 takes two requests, for
  // ten and then two. The depot itself shrinks when the reply arrives.
  static void takeTen() {
    m_offline_depot_fetch_tos request;
    for (const p_goods& piece : earnings().depot)
      if (request.goodsid.size() < 10) request.goodsid.push_back(piece.id);
    request.goodsid.empty() ? ui::showTip("已全部提取完毕！") : void(ProtoManager::send(request));
  }

  void refresh() {
    const m_offline_earnings_toc& info = earnings().info;
    // New earnings make the figures in an open claim layer stale, so the layer goes, as does the
    // old bubble before another may be added. On the first call both references are still empty.
    ui::removeSelf(claim_);
    ui::removeSelf(bubble_);
    empty_->setVisible(info.ids.empty());
    log_->flushView(info.ids.size());
    totals_->setString(captioned("累计时间:", timeAway()) + "<br/>"_markup +
                       captioned("累计经验:", info.offline_exp));
    // The bubble is for a full absence: 21599 seconds show none, 21600 do.
    if (info.offline_time < kLongestAbsence) return;
    bubble_ = form_.add("bubble", ui::newGuideTip(2, "累计时间已达上限，领取后才可继续挂机！"), At().z(10));
    bubble_->onTouch({.began = [this](const Touch&) { return ui::removeSelf(bubble_), false; }});
  }

  void fetchExpLayer() {
    const auto layer = ui::createBlockView(*this, {520, 320}, {.closesOutside = false});
    const ui::Form popup = form_.in(*layer);
    // Multiplied in 64 bits before dividing: gold 100000 over 21600 seconds makes 2160000000, more
    // than a 32-bit int holds, and gives a price of 216000. The division drops any fraction. The
    // price is for display; the requests below do not carry it.
    const std::int64_t price = std::int64_t{offlineRow().gold} * earnings().info.offline_time / 10000;
    popup.centred("claimTitle", ui::newSpr("#rewardSquare/offlineTitle.png"));
    popup.centred("claimClose", ui::newSmallCloseButton())->onClick([layer] { ui::removeSelf(layer); });
    popup.centred("claimTotals", ui::newHtmlLabel(captioned("累计时长:", timeAway()) + "<br/>"_markup +
                                                      captioned("挂机经验:", earnings().info.offline_exp),
                                                  {.lineGap = 10}));
    popup.centred("claimPrice", ui::newLabel(fillText("消耗%d元宝(优先绑钻)", price),
                                             {.size = 18, .color = ui::color::green}));
    popup.centred("freeBtn", ui::newBlueButton("免费领取"))->onClick([] {
      // The number selects the way of claiming: 0 for the free claim, 3 for the tripled one.
      ProtoManager::send(m_offline_hang_fetch_tos{0});
    });
    popup.centred("tripleBtn", ui::newBlueButton("三倍领取"))->onClick([] {
      ProtoManager::send(m_offline_hang_fetch_tos{3});
    });
    // Kept so that refresh() can close the layer when the next earnings arrive.
    claim_ = layer;
  }

  Ref<> empty_, claim_, bubble_;
  Ref<ui::TableView> log_;
  Ref<ui::GridView> depot_;
  Ref<ui::HtmlLabel> totals_;
  Ref<Label> capacity_;
  Ref<ui::Button> expBtn_;
};

/// The page and the window differ in a few words.
struct SummaryWords {
  // Both subclasses fill these by position, so a new order here must be repeated in their lists.
  const char *exp, *drops, *picking, *time, *gate;
};

class OfflineSummary : public Opening::Laid<HallPage> {
 protected:
  OfflineSummary(const OpenClose& how, SummaryWords words) : Laid("OffLineExpView", how) {
    const OfflineRow row = offlineRow();
    form_.centred("banner", ui::newSpr("#rewardSquare/offlineBg.png"));
    form_.left("level", ui::newHtmlLabel(captioned("当前等级:", Markup(myRole.level) + "级")));
    form_.left("grade", ui::newHtmlLabel(captioned("转生等级:", Markup(myRole.grade) + "转")));
    // Below level 79 the rate is shown as 0, whatever the row says.
    form_.left("rate", ui::newHtmlLabel(captioned(
                           "挂机经验:", Markup(words.exp) + (myRole.level < kOfflineLevel ? 0 : row.exp))));
    form_.left("dropsCaption", ui::newLabel(words.drops, {.color = ui::color::yellow}));
    std::vector<GoodsPtr> drops;
    for (const auto id : gameconfig::numbers(row.drop)) drops.push_back(goodsFrom(static_cast<int>(id), 1));
    // Six goods at a step of 98 take 588 and fit into 620; seven would take 686, so from there on
    // the width is fixed.
    form_.left("drops", newRewardRow(drops, {.step = 98, .width = drops.size() > 6 ? 620.0f : 0}));
    form_.left("pickCaption", ui::newLabel(words.picking, {.color = ui::color::yellow}));
    // Keys 1 and 3 are the switches, which makes 2 and 4 the thresholds. The config row for the
    // player's grade sets the highest threshold that can be typed.
    addThreshold("pickLevel", "级以上装备", 1, &m_offline_earnings_toc::pick_level,
                 earnings().info.pick_level_num, row.pick_level);
    addThreshold("pickGrade", "转以上装备", 3, &m_offline_earnings_toc::pick_grade,
                 earnings().info.pick_grade_num, row.pick_grade);

    const auto totals = form_.left("totals", ui::newHtmlLabel("", {.lineGap = 8}));
    // `totals` and `words` are copied, since the listeners run after the constructor has returned.
    const auto refresh = [totals, words] {
      totals->setString(captioned(words.time, timeAway()) + "<br/>"_markup +
                        captioned("挂机经验:", earnings().info.offline_exp) + "<br/>"_markup +
                        captioned("获得装备:", Markup(earnings().info.get_equip_num) + "件"));
    };
    keep(earnings().infoChanged.listen(refresh));
    // Taking pieces out changes get_equip_num but emits depotChanged alone, so listening to
    // infoChanged would not be enough.
    keep(earnings().depotChanged.listen(refresh));
    refresh();
    form_.centred("helpBtn", ui::newWenHaoButton())->onClick([] { ui::showRuleDesc(107); });
    form_.centred("claimBtn", ui::newRed2Button("领取收益"))->onClick([words] {
      myRole.level < kOfflineLevel ? NotifyOnScreen::add(words.gate)
                                   : Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_OFFLINE_REWARD_VIEW);
    });
  }

 private:
  static void sendSetting(int key, int value) {
    ProtoManager::send(m_offline_hang_pick_setting_tos{{{key, value}}});
  }

  /// The setting `key` is the switch, the next one its threshold.
  void addThreshold(const std::string& name, const char* unit, int key,
                    std::int32_t m_offline_earnings_toc::*flag, int threshold, int most) {
    form_.left(name, ui::newCheckBoxButton("", {.selected = earnings().info.*flag == 1}))
        ->onClick([key, flag](bool on) { sendSetting(key, earnings().info.*flag = on); });
    const auto box = form_.left(name + "Box", ui::newEditBox({80, 40}));
    form_.left(name + "Unit", ui::newLabel(unit));
    box->setText(threshold);
    box->onEnded([box, key, most] {
      const auto typed = box->number();
      // Input that is not a number clears the box and sends nothing.
      if (!typed) return box->setText(""), ui::showTip("请输入整数");
      // Clamped in 64 bits before the cast, so a huge number cannot wrap. With `most` at 80,
      // typing 200 gives 80 and 0 gives 1. The inner max keeps the upper bound from falling below
      // 1, which std::clamp does not allow.
      const int chosen = static_cast<int>(std::clamp<std::int64_t>(*typed, 1, std::max(1, most)));
      box->setText(chosen);
      sendSetting(key + 1, chosen);
    });
  }
};

// Adds nothing but its wording; layout and behaviour come from OfflineSummary.
struct OffLineExpView : OfflineSummary {
  explicit OffLineExpView(const OpenClose& how)
      : OfflineSummary(how, {"离线每秒获得经验", "离线挂机掉落预览:", "离线挂机拾取设置:", "累计离线时长:",
                             "79级才可以领取离线收益!"}) {}
};
struct Guaji24View : OfflineSummary {
  explicit Guaji24View(const OpenClose& how)
      : OfflineSummary(
            how, {"每秒获得经验", "挂机掉落预览:", "挂机拾取设置:", "累计时长:", "79级才可以领取收益!"}) {}
};

// Filters what the server sends, so that the drawing code meets no goods without an item record.
bool isKnownItem(int typeId) { return gameconfig::itemVO[typeId] != nullptr; }

struct OfflineRewardsFeature : Feature {
  void init() override {
    // Registered ahead of the dormant check, so this reply is stored even when the rest of the
    // feature stays off.
    on<m_offline_exp_op_toc>([](const auto& reply) { earnings().offlineExp = reply; });
    if (!Dormant::awake) return;
    const WindowOptions sheet{.sheets = {"allPlist/rewardSquare.plist"}};
    window<OffLineRewardView>(EventType::OPEN_CLOSE_OFFLINE_REWARD_VIEW, sheet);
    window<OffLineExpView>(EventType::OPEN_CLOSE_OFFLINE_EXP_VIEW, sheet);
    window<Guaji24View>(EventType::OPEN_GUAJI_24_VIEW, sheet);

    on<m_offline_earnings_toc>([](const auto& push) {
      if (!Helper::errorHandler(push.err_code)) return;
      earnings().info = push;
      // Erased before the signal, because the log draws its rows from these ids.
      std::erase_if(earnings().info.ids, std::not_fn(isKnownItem));
      earnings().infoChanged.emit();
      // The exchange comes first so that it runs on every accepted push. With a panel_time of 600,
      // a first push of 300 seconds opens nothing, and a later one of 900 does not either.
      if (!std::exchange(earnings().told, true) && push.offline_time >= offlineRow().panel_time &&
          myRole.level >= kOfflineLevel)
        ui::openWhenFree(EventType::OPEN_CLOSE_OFFLINE_REWARD_VIEW);
    });
    on<m_offline_hang_notice_toc>([](const auto& push) {
      if (Helper::errorHandler(push.err_code)) earnings().hasNotice = push.is_show;
    });
    on<m_offline_depot_info_toc>([](const auto& reply) {
      if (!Helper::errorHandler(reply.err_code)) return;
      // The number becomes a count of grid cells, so it is held within 0 to 400: -1 gives 0 and
      // 1000 gives 400.
      earnings().capacity = std::clamp(reply.depot_num, 0, kMostDepotCells);
      earnings().depot = reply.goods_lst;
      std::erase_if(earnings().depot, [](const p_goods& piece) { return !isKnownItem(piece.typeid_); });
      earnings().depotChanged.emit();
    });
    on<m_offline_depot_fetch_toc>([](const auto& reply) {
      if (!Helper::errorHandler(reply.err_code)) return;
      NotifyOnScreen::add("取出物品成功!");
      // Pieces are removed by the ids the server returns, not by those requested, so whatever it
      // did not hand out stays in the depot.
      std::erase_if(earnings().depot, [&](const p_goods& piece) {
        return std::ranges::count(reply.goods, piece.id, &p_goods::id) > 0;
      });
      // Keeps the summary's count in step without a new earnings push: 12 pieces less ten returned
      // leave 2. Set before the signal that redraws it.
      earnings().info.get_equip_num = static_cast<int>(earnings().depot.size());
      earnings().depotChanged.emit();
    });
  }
};
const FeatureOf<OfflineRewardsFeature> offlineRewards{"openServerGift"};

}  // namespace
