// The timed world boss: the ranking of those who fight it, and the attack bonus that they may buy there.
#include "gamecore/common/attribute_line.h"
#include "gamecore/common/small_rank_view.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/activities/activity/activity.h"
#include "gamecore/modules/activities/activity_panel.h"
#include "gamecore/modules/activities/tyrant/tyrant_events.h"
#include "gamecore/proto/activity_boss.h"
#include "gamecore/proto/race.h"
#include "gamecore/ui/bound_gold_tip.h"
#include "gamecore/ui/owner.h"

namespace {

// The map id decides where the panel may open and when the stored status is reset; the other
// number picks the rules text behind the question button.
constexpr int kTyrantMap = 830001, kTyrantRules = 79;
constexpr const char* kBossIsDead = "世界BOSS已被击杀";
// These values go to the server as they stand and are compared with the type of its offers, so
// they must keep their numbers, 1 for bound gold and 2 for gold.
enum InspireType : std::uint8_t { withBoundGold = 1, withGold };

struct TyrantModel : BaseModel<TyrantModel> {
  Watched<m_race_rank_toc> raceRank;
  Watched<m_race_score_toc> raceScore;
  Watched<m_activity_boss_status_toc> attr;
  // An offer is passed on as a signal and not stored, because the view needs it just once, to put
  // the question.
  Signal<const m_activity_boss_inspire_pre_toc&> inspireOffered;
};

TyrantModel& tyrant() { return TyrantModel::getInstance(); }

class TyrantView : public SmallRankView {
 public:
  TyrantView() {
    setExitCallback(ActivityController::m_activity_quit_tos);
    setQuestionCallback([] { ui::showRuleDesc(kTyrantRules); });
    addInspireButton(withGold, "#mainui/guwu.png", "#mainui/guwu2.png", -60);
    addInspireButton(withBoundGold, "#mainui/guwuBound.png", "#mainui/guwu3.png", 60);

    // These handlers capture the view, so their subscriptions are handed to keep and must not
    // outlive it.
    keep(tyrant().raceRank.watch([this](const m_race_rank_toc& rank) { showRanking(rank.list); }));
    keep(
        tyrant().raceScore.watch([this](const m_race_score_toc& mine) { setMyInfo(mine.rank, mine.score); }));
    keep(tyrant().attr.watch([this](const m_activity_boss_status_toc& status) { showStatus(status); }));
    keep(
        tyrant().inspireOffered.listen([this](const m_activity_boss_inspire_pre_toc& offer) { ask(offer); }));
  }

 private:
  // The button is a child of the UI layer and not of the view, so closing the view wouldn't take
  // it along without the closeWith call at the end. The two buttons stand at the same height, 60
  // to either side of the middle.
  void addInspireButton(InspireType type, const char* picture, const char* caption, float aside) {
    const auto button =
        ui::addChildEx(LayerManager::uiLayer,
                       ui::newCustomButton({picture}, {}, {.nameImage = caption, .captionOffset = {0, -42}}),
                       {0.5f, 0.5f}, {aside, -150});
    button->setClickRect({-8, -18, 92, 94});  // with the caption below it
    // A click buys nothing yet. It asks the server for price and bonus, and the reply comes back
    // through inspireOffered to ask(). With the boss already dead, a red tip takes the place of
    // the request.
    button->onClick([type] {
      if (tyrant().attr->boss_dead) return ui::showTip(kBossIsDead, {.color = ui::color::red});
      ProtoManager::send(m_activity_boss_inspire_pre_tos{type});
    });
    ui::closeWith(*this, button);
  }

  // An empty list leaves the ranking on screen as it was.
  void showRanking(const std::vector<p_race_score>& list) {
    if (list.empty()) return;
    std::vector<Entry> entries;
    for (const p_race_score& racer : list) entries.push_back({racer.role_name, racer.score});
    setScrollview(std::move(entries));
  }

  // While the boss lives, the tip shows the attack bonus in green. His death replaces it with a
  // red notice and takes away a purchase question that is still open.
  void showStatus(const m_activity_boss_status_toc& status) {
    setTipsString(status.boss_dead ? kBossIsDead : "鼓舞效果：攻击力+" + shareText(status.add_attack));
    setTipsColor(status.boss_dead ? ui::color::red : ui::color::green);
    if (status.boss_dead) ui::removeSelf(offer_);
  }

  // Confirming an offer of gold sends the purchase at once, while bound gold first brings up a
  // second tip. For example, type 1 with money 10 asks about 10绑元 and then opens the bound gold
  // tip for 10; type 2 asks about 10元宝 and sends type 2.
  void ask(const m_activity_boss_inspire_pre_toc& offer) {
    using namespace ui::color;
    const bool bound = offer.type == withBoundGold;
    // Type and money are copied into the lambdas, since the offer is a reference and the player
    // may answer long after the signal has ended.
    const auto buy = [type = offer.type] { ProtoManager::send(m_activity_boss_inspire_tos{type}); };
    const auto confirmed = [this, bound, buy, money = offer.money] {
      bound ? void(offer_ = ui::createBoundGoldTip(*this, money, buy)) : buy();
    };
    const Markup question =
        HtmlUtil::fontTable({{"是否花费", grey},
                             {fmt::format("{}{}", offer.money, bound ? "绑元" : "元宝"), red},
                             {"，增加", grey},
                             {shareText(offer.add_attack) + "攻击", green},
                             {"<br/>  (仅在世界BOSS活动中生效)"_markup, grey}},
                            18);
    // A silenced question is confirmed at once, and may have brought up the next.
    if (const auto asked = ui::createAlertView(*this, {.desc = question,
                                                       .btns = {{"取 消"}, {"确 定", confirmed}},
                                                       .dontShowAgain = bound ? "zq_bangyuan" : "zq_yuanbao",
                                                       .price = offer.money,
                                                       .size = {340, 226}}))
      offer_ = asked;
  }

  // Holds either the first question or the bound gold tip that follows it, so one removal covers
  // both stages.
  Ref<> offer_;  // of an inspiration; it goes when the boss falls
};

struct TyrantController : ActivityFeature {
  void init() override {
    using namespace EventType;
    panelOnMap(
        OPEN_CLOSE_TYRANT_VIEW, [](int mapId) { return mapId == kTyrantMap; },
        [] { return showActivityPanel(make<TyrantView>()); });
    listen(CHANGED_MAP_A, [] {
      if (GameGlobal.map.mapId != kTyrantMap) tyrant().attr.setModel({});  // the next run has a living boss
    });
    // The race feature receives these replies, and here they are just copied into the model that
    // the view watches.
    listen(RACE_RANK_TYRANT, [](const m_race_rank_toc& rank) { tyrant().raceRank.setModel(rank); });
    listen(RACE_SCORE_TYRANT, [](const m_race_score_toc& score) { tyrant().raceScore.setModel(score); });

    on<m_activity_boss_status_toc>([](const auto& status) { tyrant().attr.setModel(status); });
    // setModel replaces the whole status, so the death flag is carried over from the present one.
    // With a living boss and a new bonus of 500, the model becomes {false, 500}.
    on<m_activity_boss_inspire_toc>([](const auto& bought) {
      tyrant().attr.setModel({.boss_dead = tyrant().attr->boss_dead, .add_attack = bought.add_attack});
    });
    // Offers of another type are dropped here because ask() takes whatever isn't bound gold for
    // gold: a type 3 would be shown with a price in 元宝.
    on<m_activity_boss_inspire_pre_toc>([](const auto& offer) {
      if (offer.type == withBoundGold || offer.type == withGold) tyrant().inspireOffered.emit(offer);
    });
  }
};
const FeatureOf<TyrantController> registered{"tyrant"};

}  // namespace
