/*
 * Spreads the numbers of a fight over time and space, so that a burst stays readable. queueHurt
 * puts a number into the waiting queue of one shared node, and a frame timer takes out one at a
 * time, as a rule the newest; deferHurt uses a second queue that feeds the first at a fixed pace.
 * A number that leaves may still wait for its skill's delay, then show moves it clear of those
 * still rising. A monster's death thins out its waiting numbers.
 */
#include "gamecore/scene/combat/hurt_queue.h"

#include <deque>

#include "gamecore/common/feature.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/proto/monster.h"
#include "gamecore/scene/elements/my_player.h"
#include "gamecore/scene/scene_events.h"
#include "gamecore/scene/scene_view.h"
#include "gamecore/ui/place.h"
#include "gamecore/util/clock.h"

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
  // Null where the type shows no number, as for a dodge (1) or the statuses 34 to 36.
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

  // Beyond 48 numbers the oldest stranger's goes. If 48 own ones wait and a stranger's comes as
  // the 49th, it is itself the one removed; if all 49 are own, the oldest goes.
  void add(const HurtNumber& number) {
    waiting_.push_back(number);
    if (waiting_.size() > mostHurtNumbers) {
      const auto stranger = std::ranges::find(waiting_, false, &HurtNumber::isOwn);
      waiting_.erase(stranger == waiting_.end() ? waiting_.begin() : stranger);
    }
    if (!drain_) drain_ = everyFrame([this](float) { showNewest(); });
  }

  // A full queue drops the newcomer here, whereas add drops a waiting one. While pacing_ is set a
  // timer is already due, and starting another would double the pace.
  void defer(const HurtNumber& number) {
    if (deferred_.size() < mostHurtNumbers) deferred_.push_back(number);
    if (!pacing_) advance();
  }

  /// All but the newest, the killing blow's, which arrives together with the death; a stranger's goes too.
  void dropThoseOf(ElementId monster) {
    const auto isOfIt = [=](const HurtNumber& number) {
      return number.targeter.type == ElementsManager::TYPE_MONSTER && number.targeter.id == monster;
    };
    // The reverse search finds the newest number of this monster. If that is an own one, the
    // removal stops just before it: of two own numbers the first goes and the second stays.
    // Otherwise the range runs to the end and all of them go.
    const auto last = std::ranges::find_if(waiting_.rbegin(), waiting_.rend(), isOfIt);
    const auto end = last != waiting_.rend() && last->isOwn ? std::prev(last.base()) : waiting_.end();
    waiting_.erase(std::remove_if(waiting_.begin(), end, isOfIt), end);
  }

  /// Numbers that rise together step aside line by line, where they would cover each other.
  void show(const HurtEffect& look, Vec2 position) {
    const bool large = look.isHeji && look.is_self;
    const Size size = large ? Size{300, 46} : Size{look.kind.empty() ? 130.0f : 290.0f, 30};
    const std::int64_t now = getTimer();
    std::erase_if(rising_, [=](const Rising& number) { return number.until <= now; });
    // Offsets count in heights of this number: at height 30 it tries 0, -30, 30, -60 and so on to
    // -150. If each place is covered, it is shown at the original one and not recorded.
    for (const float lines : {0, -1, 1, -2, -3, -4, -5}) {
      const Vec2 place = position + Vec2{0, lines * size.height};
      const auto covers = [&](const Rising& other) {
        // Doubled distances are compared with summed sizes. The 1 leaves room for rounding: two
        // rows of height 30 that lie 30 apart give 60 against 59, so they don't cover each other.
        return 2 * std::abs(other.place.x - place.x) < other.size.width + size.width &&
               2 * std::abs(other.place.y - place.y) < other.size.height + size.height - 1;
      };
      if (std::ranges::any_of(rising_, covers)) continue;
      rising_.push_back({position = place, size, now + (large ? 1200 : 250)});
      break;
    }
    AnimationManager::showHurtEffect(look, *SceneView::getInstance().topLayer, position);
  }

  std::size_t size() const { return waiting_.size() + deferred_.size(); }

 private:
  void showNewest() {
    if (waiting_.empty()) return stopTimer(std::exchange(drain_, 0));
    auto next = waiting_.rbegin();
    // With 13 waiting the newest own number is taken, even if it is the oldest of all; with 12 it
    // is simply the newest. If none is own, the search ends at rend, hence the fallback.
    if (waiting_.size() > backlog) next = std::ranges::find(next, waiting_.rend(), true, &HurtNumber::isOwn);
    if (next == waiting_.rend()) next = waiting_.rbegin();
    const HurtNumber number = *next;
    waiting_.erase(std::prev(next.base()));

    const SkillVoRow* skill = gameconfig::skillVO[number.skill_id];
    if (!skill || skill->delay_time <= 0) return showHurtAtOnce(number.look, number.pos);
    // From here on the number is in neither queue: size no longer counts it, and a monster's death
    // can't take it back.
    after(static_cast<float>(skill->delay_time), [number] { showHurtAtOnce(number.look, number.pos); });
  }

  // Handles one deferred number, dropping it if its target is gone, and calls itself again after
  // flurryPace. pacing_ stays set for that time even if the queue has just run empty, so a
  // newcomer can't follow too closely.
  void advance() {
    pacing_ = !deferred_.empty();
    if (!pacing_) return;
    if (ElementsManager::find(deferred_.front().targeter)) add(deferred_.front());
    deferred_.pop_front();
    after(flurryPace, [this] { advance(); });
  }

  struct Rising {
    Vec2 place;
    Size size;
    std::int64_t until;  // milliseconds
  };

  std::deque<HurtNumber> waiting_, deferred_;
  std::vector<Rising> rising_;
  TimerId drain_ = 0;
  bool pacing_ = false;
};

// The position is taken now, so the number rises where the target stood when it was queued.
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
  // Compares the digit image, not the style: heavyDigits names the same one as lossDigits, so a
  // hero's heavy blows are recoloured too, while heals, shields and types without digits keep
  // their look.
  if (heroCategory != 0 && look.style && look.style->digits == lossDigits.digits)
    look.style = heroCategory == 3 ? &priestHeroDigits : &heroDigits;
  return look;
}

void queueHurt(const HurtNumber& number) { HurtQueue::ofThisMap().add(number); }
void deferHurt(const HurtNumber& number) { HurtQueue::ofThisMap().defer(number); }
std::size_t hurtNumbersWaiting() { return HurtQueue::current ? HurtQueue::current->size() : 0; }

void showHurtAtOnce(const HurtEffect& look, Vec2 position) { HurtQueue::ofThisMap().show(look, position); }

void jiaxueHurt(const Element& target, double value) { queueOver(target, ResultType::heal, value); }
void jianxueHurt(const Element& target, double value) { queueOver(target, ResultType::loss, value); }

// The queue's node carries the timer, which ties the work to the map.
void laterOnThisMap(double seconds, std::function<void()> work) {
  HurtQueue::ofThisMap().after(static_cast<float>(seconds), std::move(work));
}

}  // namespace BattleModule
