// The older hub's pages without a list.
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/calendar.h"
#include "gamecore/common/common_events.h"
#include "gamecore/common/figures.h"
#include "gamecore/common/formats.h"
#include "gamecore/common/travel.h"
#include "gamecore/common/wire_goods.h"
#include "gamecore/config/tables/activity.h"
#include "gamecore/config/tables/item_vo.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/config/tables/random_boss.h"
#include "gamecore/manager/game_global.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_events.h"
#include "gamecore/modules/bosses/bossFB/boss_fb_model.h"
#include "gamecore/modules/opening/openServerAct/older/older_hub.h"
#include "gamecore/modules/opening/openServerAct/open_server_act_events.h"
#include "gamecore/proto/copy.h"

namespace OlderHub {
namespace {

// Builds a row with one of each listed item. Ids without an item row are passed over before the
// limit counts, so most applies to goods really shown: with most 4 and five ids of which the
// second is unknown, the row holds the first, third, fourth and fifth.
Own<Node> newItemPreview(std::string_view ids, std::size_t most) {
  std::vector<GoodsPtr> goods;
  for (const auto id : gameconfig::numbers(ids))
    if (const auto* type = gameconfig::itemVO[static_cast<int>(id)]; type && goods.size() < most)
      goods.push_back(goodsFrom(static_cast<int>(id), 1, type->bind));
  return newRewardRow(goods);
}

// One button serves two purposes: it leads to another window until the goal is reached, and claims
// the reward from then on. The first entry of the record decides which.
class DominationPage : public Page {
 public:
  DominationPage() : Page(domination) {
    form_.centred("headline", ui::newSpr(picture("dominate")));
    // Needs at least one tier, since front() must not be called on an empty list.
    form_.centred("rewards", Opening::createAwardInfo(*tiers().front()));
    button_ = form_.centred("actionBtn", newFaceButton("chakanxiangqing"));
  }

  void update(const Record& record) override {
    // An empty list is read as status 0, so front() is reached only when there is an entry.
    const int status = record.list.empty() ? 0 : record.list.front().status;
    const bool won = status == Opening::claimable || status == Opening::claimed;
    button_->setBtnNameImg(picture(!won                         ? "chakanxiangqing"
                                   : status == Opening::claimed ? "btn_yilingqu"
                                                                : "btn_lingqu"));
    button_->setGrey(status == Opening::claimed);
    // The handler holds a copy of won, so it belongs to the record just given and has to be set
    // again with the next one.
    button_->onClick([this, won] {
      won ? claim(1) : Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_DOMINATE_VIEW, {.index = 2});
    });
  }

 private:
  Ref<ui::Button> button_;
};

/// A tier's condition is an amount recharged at once and the percentage given back.
class RechargeRebatePage : public Page {
 public:
  RechargeRebatePage() : Page(rechargeRebate) {
    form_.centred("rebateTitle", ui::newSpr(picture("fanli_tips")));
    AnimationManager::showEffect("sevenday6", "sevenday6", *this, form_["rebateEffect"]);
    // std::exchange hands out the current place and moves on, so the lines get offsets 0, -40, -80
    // in y from the form's "rebates" point.
    for (Vec2 place = form_["rebates"]; const auto* tier : tiers()) {
      // After the resize both indexes below are valid: a condition with one number, say 500,
      // becomes 500 and 0, and numbers past the second are dropped.
      auto numbers = gameconfig::numbers(tier->condition);
      numbers.resize(2);
      const auto line =
          ui::addChild(*this, make<ui::AutoCenterPanel>(6), at(std::exchange(place, place - Vec2{0, 40})));
      line->addNode(ui::newSpr(picture("dbcz")));
      line->addNode(Opening::newBigDigits(numbers[0], "number/fanli_num.png", {22, 32}));
      line->addNode(ui::newSpr(picture("zsfl")));
      line->addNode(Opening::newBigDigits(numbers[1], "number/fanli_num.png", {22, 32}));
      line->addNode(ui::newSpr(picture("percent")));
    }
    button_ = form_.centred("actionBtn", newFaceButton("lijichongzhi"));
    button_->onClick([] { Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_RECHARGE_VIEW); });
  }

  void update(const Record& record) override {
    // The comparison is strict: with an end time of 1000 the offer still stands at 1000 and is
    // over at 1001. The clock is read only when an update comes, and the click handler from the
    // constructor stays the same.
    const bool over = GameGlobal.serverTime > record.end_time;
    button_->setBtnNameImg(picture(over ? "yijieshu" : "lijichongzhi"));
    button_->setGreyEffect(over);
  }

 private:
  Ref<ui::Button> button_;
};

// The constructor fills everything that comes from the tables; a record from the server changes
// only the claim button, which is built anew each time.
class RandomBossPage : public Page {
 public:
  RandomBossPage() : Page(randomBoss) {
    form_.centred("bossTime", ui::newSpr(picture("randBossTime")));
    const auto ways = form_.centred("ways", make<ui::AutoCenterPanel>(24));
    ways->addNode(ui::newLabel("快捷传送：", {.color = ui::color::green}));
    // npc = npc copies the id into the handler, which runs long after the loop variable is gone.
    for (const auto& [name, npc] :
         {std::pair{"VIP打宝地图", 10000222}, {"转生神殿一层", 10000224}, {"新手打宝地图", 10000223}})
      ways->addNode(make<ui::LblBtnLineView>(
          name, [this, npc = npc] { offerTravel(npc); }, ui::LineButtonOptions{.color = ui::color::green}));
    form_.left("dropsCaption", ui::newLabel("奖励预览:", {.color = ui::color::yellow}));
    form_.centred("scroll",
                  ui::newHtmlLabel("点击领取" + HtmlUtil::font("转生神殿卷轴", ui::color::green, 20)));
    // Without this row the monsters and their drops are left out, and the rest of the page still
    // stands.
    if (const RandomBossRow* bosses = gameconfig::random_boss[11]) {
      for (Vec2 place = form_["monsters"]; const auto id : gameconfig::numbers(bosses->monsterId))
        ui::createMonsterAnimation(static_cast<int>(id), *this, std::exchange(place, place + Vec2{220, 0}));
      form_.left("drops", newItemPreview(bosses->drop, 4));
    }
    // This first button has no click handler; update puts one with a handler in its place once a
    // record has an entry.
    replace(button_, newFaceButton("lingqu"), "scrollBtn");
  }

  void update(const Record& record) override {
    if (record.list.empty()) return;
    auto button = newFaceButton("lingqu");
    button->setGrey(record.list.front().status != Opening::claimable);
    // The upper limit keeps an id from spilling into the type when a claim is written as type *
    // kTypeFactor + id. For type 3 an id of 10000 would give 40000, which reads as type 4;
    // clamped, it gives 39999.
    button->onClick([this, id = record.list.front().id] {
      claim(std::clamp(id, 0, OpenServerActModel::kTypeFactor - 1));
    });
    // Has to come before the replacement below, because the move leaves button empty.
    if (record.list.front().status == Opening::claimable) pointAt(*button);
    replace(button_, std::move(button), "scrollBtn");
  }

 private:
  // Walking closes the window as soon as the walk is started, while the teleport hands closeWindow
  // over as a callback. The handlers copy npc because they run after this call has returned.
  void offerTravel(int npc) {
    ui::createAlertView(
        *this,
        {.desc = "是否前往？",
         .btns = {{"自动寻路", [npc] { GameUtil::findNpcAndOpen(npc), closeWindow(); }},
                  {"立刻传送", [npc] { GameUtil::carryToNpcAndOpen(npc, {.onOpened = closeWindow}); }}}});
  }

  Ref<> button_;
};

// The record from the hub is ignored here. What the page shows comes from the activity row, the
// server time and the boss list of BossFBModel, which refresh puts together.
class GoldBossPage : public Page {
 public:
  GoldBossPage() : Page(goldBoss) {
    form_.centred("headline", ui::newSpr(picture("goldBoss")));
    if (activity_) form_.centred("rewards", newItemPreview(activity_->rewardsId, 8));
    status_ = form_.centred("note", ui::newLabel("", {.size = 22}));
    button_ = form_.centred("actionBtn", newFaceButton("enter"));
    button_->onClick([this] {
      ProtoManager::send(m_copy_open_activity_enter_tos{activity_->actMapId});
      closeWindow();
    });
    // Listening starts before the request, so the answer cannot be missed. The refresh at the end
    // shows what the model holds until then.
    keep(Dispatcher::addEventListener(EventType::UPDATE_GOLDBOSS_STATE, [this] { refresh(); }));
    Dispatcher::dispatchEvent(EventType::REQUEST_DABAO_FB_INFO);
    refresh();
  }

  void update(const Record&) override { refresh(); }

 private:
  // Only state 2 counts as alive. The map is compared as text, so a map name of "1001" matches an
  // actMapId of 1001 whatever types the two columns have. Reads activity_ unchecked, so call it
  // only when there is a row.
  bool livesHere(const p_gold_boss& boss) const {
    const MonsterVoRow* monster = gameconfig::monsterVO[boss.typeid_];
    return boss.state == 2 && monster &&
           fmt::to_string(monster->findMapName) == fmt::to_string(activity_->actMapId);
  }

  void refresh() {
    const std::string now = GameUtil::getFormatDate2(GameGlobal.serverTime);
    // The order of the tests matters: activity_ is checked before its times are read, and
    // livesHere is reached only while running is true.
    const bool running = activity_ && GameUtil::compareTime(now, activity_->startTime) &&
                         GameUtil::compareTime(activity_->endTime, now);
    const bool alive =
        running && std::ranges::any_of(BossFBModel::getInstance().getGoldBoss(),
                                       [this](const p_gold_boss& boss) { return livesHere(boss); });
    // Three outcomes from two flags: alive implies running, so the second test separates a beaten
    // boss from a closed activity. An empty boss list counts as beaten while the activity runs.
    status_->setString(alive ? "BOSS存活中" : running ? "BOSS已被击杀" : "活动未开启");
    status_->setColor(alive ? ui::color::green : ui::color::red);
    button_->setGrey(!alive);
  }

  const ActivityRow* activity_ = gameconfig::activityById[66];
  Ref<Label> status_;
  Ref<ui::Button> button_;
};

}  // namespace

// Gives null for a type that has none of these four pages, so a caller has to test the result.
Own<Page> newSinglePage(int type) {
  switch (type) {
    case domination:
      return make<DominationPage>();
    case rechargeRebate:
      return make<RechargeRebatePage>();
    case randomBoss:
      return make<RandomBossPage>();
    case goldBoss:
      return make<GoldBossPage>();
  }
  return nullptr;
}

}  // namespace OlderHub
