// A lump of experience: a counter rolls up to it, then an orb flies to the experience bar and bursts there.
#include "engine/canvas.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/common/feature.h"
#include "gamecore/config/tables/level_vo.h"
#include "gamecore/manager/layer_manager.h"
#include "gamecore/modules/instances/dungeon/dungeon_events.h"
#include "gamecore/modules/items/bag/recycle/recycle_model.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/ui/ui.h"

namespace {

constexpr const char* expDigits = "number/expAddNumber.png";
constexpr Size expDigit = {17, 24};

/// The leading digit and the rest roll separately, so that the number never changes its width.
struct RollUp {
  // Needs a gain of at least 1, as the table below is indexed by the leading digit minus one. For
  // 4567 the loop leaves leading 4, digits 4 and power 1000.
  explicit RollUp(std::int64_t gain) : leading(gain) {
    // Each entry is a multiple of its digit, such as 12 for 4, so the digit steps evenly and
    // reaches its value on the last tick.
    constexpr int ticksByLeading[] = {10, 10, 9, 12, 10, 12, 7, 8, 9};
    std::int64_t power = 1;
    for (; leading >= 10; leading /= 10, ++digits) power *= 10;
    ticks = ticksByLeading[leading - 1];
    // The tail rolls towards nines instead of the real digits: 4567 gives 999 in steps of 83,
    // which ends at 996 before the exact number replaces it.
    tail = digits == 1 ? gain : power - 1;
    tailStep = tail / ticks;
    // A gain that ends in 0 keeps a 0 at the end while rolling: for 4560 the step 83 becomes 80.
    if (gain % 10 == 0) tailStep -= tailStep % 10;
  }
  std::int64_t leading, tail, tailStep;
  int digits = 1, ticks;
};

void flyOrb() {
  const auto* level = gameconfig::levelVO[myRole.level];
  // Without a level row, or with one that asks for no experience, the bar counts as full.
  const double filled = level && level->exp > 0 ? std::clamp(myRole.exp / double(level->exp), 0.0, 1.0) : 1;
  // The orb aims at the end of the filled part: a half full bar gives 145 + 493 = 638.
  const Vec2 bar = {static_cast<float>(145 + std::floor(filled * 986)), -30};
  const auto orb = ui::addChild(*LayerManager::topLayer, ui::newSpr("#common/expQiu.png"), at(640, 360));
  const auto burst = [bar] {
    AnimationManager::showEffect("jingyan_bao", "jingyan_bao", *LayerManager::topLayer, bar,
                                 {.loop = false, .z = 100, .blend = true});
  };
  // The burst starts when the orb arrives, and the orb stays 0.2 seconds longer beneath it.
  orb->runAction(action::sequence(action::bezierTo(0.6f, {800, 240}, {1120, 120}, bar), action::call(burst),
                                  action::delay(0.2f), action::removeSelf()));
}

class ExpCounter : public Node {
 public:
  ExpCounter(std::int64_t gain, bool withBonus) : roll_(gain) {
    AnimationManager::showEffect("jingyan_fire", "jingyan_fire", *this, {}, {.blend = true});
    ui::addChild(*this, ui::newSpr("#common/expAddBg.png"), at(0, 36));
    // Half the width of the whole number, which centres it: four digits give 34, so the leading
    // digit starts at -34 and the tail at -17. The final label starts where the leading digit does
    // and stays hidden until the roll ends.
    const float half = static_cast<float>(roll_.digits) * expDigit.width / 2;
    leading_ = addDigits(roll_.leading, -half);
    tail_ = addDigits(roll_.tail, -half + expDigit.width);
    final_ = addDigits(gain, -half);
    final_->setVisible(false);
    if (withBonus) addBonus(half + expDigit.width);
    timer_ = every(0.1f, [this] { tick(); });
  }

 private:
  Ref<engine::AtlasLabel> addDigits(std::int64_t number, float x) {
    return ui::addChild(*this, ui::newLabelAtlas(number, expDigits, expDigit), at(x, 0).anchor(0, 0.5f));
  }

  // Shows the percentage beside the number; the gain itself is not changed by it.
  void addBonus(float x) {
    const auto row = ui::addChild(*this, make<ui::AutoCenterPanel>(0), at(x, 0).anchor(0, 0.5f));
    for (const char* picture : {"#common/icon_kuohao.png", "#common/vip_add.png", "#common/icon_add.png"})
      row->addNode(ui::newSpr(picture));
    row->addNode(ui::newLabelAtlas(RecycleModel::getInstance().vipAddRecycleExpPercent, expDigits, expDigit));
    row->addNode(ui::newSpr("#common/icon_percent.png"));
  }

  // For a leading 4 there are 12 / 4 = 3 ticks per step, so the digit changes at ticks 3, 6, 9 and
  // 12.
  void tick() {
    const auto ticksPerDigit = roll_.ticks / roll_.leading;
    if (++ticks_ % ticksPerDigit == 0) leading_->setString(std::to_string(ticks_ / ticksPerDigit));
    tail_->setString(std::to_string(ticks_ * roll_.tailStep));
    if (ticks_ < roll_.ticks) return;
    stopTimer(timer_);
    leading_->setVisible(false);
    tail_->setVisible(false);
    final_->setVisible(true);
    // Rolling and waiting together take 1.2 seconds for any gain: 7 ticks leave a wait of 0.5
    // seconds, 12 leave none.
    after(1.2f - 0.1f * static_cast<float>(roll_.ticks), [this] {
      // The counter may be gone after this, so what follows must not touch its members; flyOrb
      // works on the top layer alone.
      removeFromParent();
      flyOrb();
    });
  }

  RollUp roll_;
  Ref<engine::AtlasLabel> leading_, tail_, final_;
  TimerId timer_;
  int ticks_ = 0;
};

struct ExpGainEffects : Feature {
  void init() override {
    listen(EventType::EXP_ADD_ANI_EFF, [this](const ExpGainEffect& gain) {
      // Keeps the cast to a 64-bit integer in range.
      constexpr double most = 1e15;
      // Written as a negation so that NaN is turned away too, along with gains below 1 that RollUp
      // can't take.
      if (!(gain.num >= 1)) return;
      const bool withBonus = gain.isbag && (myRole.super_vip_level >= 1 || myRole.yueka_vip >= 1);
      const Size screen = engine::canvas::size();
      // A new gain replaces the counter still on screen, so two never overlap.
      ui::removeSelf(counter_);
      counter_ =
          ui::addChild(*LayerManager::topLayer,
                       make<ExpCounter>(static_cast<std::int64_t>(std::min(gain.num, most)), withBonus),
                       at(screen.width / 2, 320));
    });
  }
  Ref<> counter_;
};
const FeatureOf<ExpGainEffects> expGainEffects{"dungeon"};

}  // namespace
