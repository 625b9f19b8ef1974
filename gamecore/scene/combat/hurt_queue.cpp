#include "gamecore/scene/combat/hurt_queue.h"

#include <deque>

#include "gamecore/common/feature.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/proto/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/place.h"

using AnimationManager::HurtEffect;
using AnimationManager::NumberStyle;

namespace BattleModule {
namespace {

constexpr NumberStyle lossDigits = {"number/jianxuenum.png", "#hwn/jianxuefu.png", {26, 30}};
constexpr NumberStyle heavyDigits = {"number/jianxuenum.png", "#hwn/baojifu.png", {26, 30}};
constexpr NumberStyle healDigits = {"number/jiaxuenum.png", "#hwn/jiaxuefu.png", {19, 26}};
constexpr NumberStyle shieldDigits = {"number/jiaxuenum.png", "#hwn/jianxuefu.png", {26, 30}};
constexpr NumberStyle heroDigits = {"number/jianxuenum2.png", "#hwn/jianxuefu_2.png", {26, 30}};
constexpr NumberStyle priestHeroDigits = {"number/jianxuenum1.png", "#hwn/jianxuefu_1.png", {26, 30}};

struct ResultLook {
  int type;
  std::string_view word;
  const NumberStyle* digits;
};
/// Any other type is a plain loss.
constexpr ResultLook resultLooks[] = {{1, "#hwn/shanbi.png", nullptr},
                                      {4, "", &healDigits},
                                      {32, "#hwn/baoji.png", &heavyDigits},
                                      {33, "#hwn/weishe.png", &heavyDigits},
                                      {34, "", nullptr},
                                      {35, "", nullptr},
                                      {36, "", nullptr},
                                      {64, "#hwn/kuangbao.png", &heavyDigits},
                                      {128, "#hwn/pojia.png", &heavyDigits},
                                      {129, "#hwn/zhiming.png", &heavyDigits},
                                      {130, "#hwn/gedan.png", &lossDigits},
                                      {253, "#hwn/shield.png", &shieldDigits},
                                      {254, "#hwn/counter.png", &lossDigits},
                                      {255, "#hwn/worsen.png", &lossDigits}};

constexpr float flurryPace = 0.15f;  // seconds
constexpr std::size_t backlog = 12;  // with more waiting, my own numbers go first

/// Lies in the top layer, so that all that waits ends with the map.
class HurtQueue : public Node {
 public:
  static HurtQueue& ofThisMap() {
    if (!current) current = ui::addChild(SceneView::getInstance().topLayer, make<HurtQueue>());
    return *current;
  }
  static inline Ref<HurtQueue> current;

  void add(const HurtNumber& number) {
    waiting_.push_back(number);
    if (waiting_.size() > mostHurtNumbers) {
      const auto stranger = std::ranges::find(waiting_, false, &HurtNumber::isOwn);
      waiting_.erase(stranger == waiting_.end() ? waiting_.begin() : stranger);
    }
    if (!drain_) drain_ = everyFrame([this](float) { showNewest(); });
  }

  void defer(const HurtNumber& number) {
    if (deferred_.size() < mostHurtNumbers) deferred_.push_back(number);
    if (!pacing_) advance();
  }

  void dropThoseOf(ElementId monster) {
    std::erase_if(waiting_, [=](const HurtNumber& number) {
      return number.targeter.type == ElementsManager::TYPE_MONSTER && number.targeter.id == monster;
    });
  }

  std::size_t size() const { return waiting_.size() + deferred_.size(); }

 private:
  void showNewest() {
    if (waiting_.empty()) return stopTimer(std::exchange(drain_, 0));
    auto next = waiting_.rbegin();
    if (waiting_.size() > backlog) next = std::ranges::find(next, waiting_.rend(), true, &HurtNumber::isOwn);
    if (next == waiting_.rend()) next = waiting_.rbegin();
    const HurtNumber number = *next;
    waiting_.erase(std::prev(next.base()));

    const SkillVoRow* skill = gameconfig::skillVO[number.skill_id];
    if (!skill || skill->delay_time <= 0) return showHurtAtOnce(number.look, number.pos);
    after(static_cast<float>(skill->delay_time), [number] { showHurtAtOnce(number.look, number.pos); });
  }

  void advance() {
    pacing_ = !deferred_.empty();
    if (!pacing_) return;
    if (ElementsManager::find(deferred_.front().targeter)) add(deferred_.front());
    deferred_.pop_front();
    after(flurryPace, [this] { advance(); });
  }

  std::deque<HurtNumber> waiting_, deferred_;
  TimerId drain_ = 0;
  bool pacing_ = false;
};

void queueOver(const Element& target, int resultType, double value) {
  queueHurt({.look = hurtLook(resultType, value),
             .targeter = target.ref(),
             .pos = target.getPosition(),
             .isOwn = &target == ElementsManager::justGetMyPlayer()});
}

struct HurtNumbers : Feature {
  void init() override {
    listen(EventType::MONSTER_DEAD, [](const MonsterDeath& death) {
      if (HurtQueue::current) HurtQueue::current->dropThoseOf(death.data.monsterid);
    });
  }
};
const FeatureOf<HurtNumbers> hurtNumbers{"scene"};

}  // namespace

HurtEffect hurtLook(int resultType, double value, int heroCategory) {
  HurtEffect look{.style = &lossDigits, .result_type = resultType, .result_value = value};
  if (const auto* own = std::ranges::find(resultLooks, resultType, &ResultLook::type);
      own != std::end(resultLooks)) {
    look.kind = own->word;
    look.style = own->digits;
  }
  if (heroCategory != 0 && look.style && look.style->digits == lossDigits.digits)
    look.style = heroCategory == 3 ? &priestHeroDigits : &heroDigits;
  return look;
}

void queueHurt(const HurtNumber& number) { HurtQueue::ofThisMap().add(number); }
void deferHurt(const HurtNumber& number) { HurtQueue::ofThisMap().defer(number); }
std::size_t hurtNumbersWaiting() { return HurtQueue::current ? HurtQueue::current->size() : 0; }

void showHurtAtOnce(const HurtEffect& look, Vec2 position) {
  AnimationManager::showHurtEffect(look, *SceneView::getInstance().topLayer, position);
}

void jiaxueHurt(const Element& target, double value) { queueOver(target, ResultType::heal, value); }
void jianxueHurt(const Element& target, double value) { queueOver(target, ResultType::loss, value); }

void laterOnThisMap(double seconds, std::function<void()> work) {
  HurtQueue::ofThisMap().after(static_cast<float>(seconds), std::move(work));
}

}  // namespace BattleModule
