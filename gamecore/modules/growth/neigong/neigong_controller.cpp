// Inner power. The client never asks for the records: the server pushes them.
#include <cmath>

#include "gamecore/common/feature.h"
#include "gamecore/common/main_icons.h"
#include "gamecore/config/tables/neigong.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/characters/role/role.h"
#include "gamecore/modules/collections/shenqi/shenqi_events.h"
#include "gamecore/modules/growth/neigong/neigong_events.h"
#include "gamecore/modules/growth/neigong/neigong_model.h"
#include "gamecore/modules/growth/neigong/neigong_view.h"
#include "gamecore/modules/hud/mainUI/main_screen_events.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/skill/skill_panel.h"
#include "gamecore/proto/neigong.h"

namespace {

// Guards the array and table lookups that follow. heroSeq counts from 0, so 2 is the last one
// accepted; the level needs a row, and the experience must be finite and not negative.
bool isInnerPower(int heroSeq, int level, double exp) {
  if (heroSeq < 3 && gameconfig::neigong[level] && std::isfinite(exp) && exp >= 0) return true;
  Log::warn("growth", "skipped inner power of hero {} at level {} with {} experience", heroSeq, level, exp);
  return false;
}

void applyInnerPower(int hero, const NeigongInfo& info, bool showsOnTop) {
  constexpr int asTipOnTop = 103;
  NeigongModel& model = NeigongModel::getInstance();
  // The gain is measured against the stored record, so this has to come before setInfo()
  // overwrites it. From 100 to 150 the tip says 50; an equal or lower total gives no tip.
  if (const double gain = info.exp - model.getInfo(hero).exp; gain > 0) {
    Dispatcher::dispatchEvent(
        EventType::MAINUI_ADD_TIPS,
        {.kind = TipsConstant::NEI_EXP, .num = gain, .changeWay = showsOnTop ? asTipOnTop : 0});
  }
  model.setInfo(hero, info);
  SkillModel::getInstance().checkNotice();  // skills are paid with the same coins
}

void takeInnerPower(const m_neigong_info_toc& reply) {
  if (!isInnerPower(reply.hero_seq, reply.level, reply.exp)) return;
  const int hero = reply.hero_seq + 1;
  // The first record of a character only tells its state, so no effect is played for it. This must
  // be asked before applyInnerPower(), because storing the record clears isinit.
  if (!NeigongModel::getInstance().getInfo(hero).isinit) RoleController::playRoleLevelUpEffect();
  applyInnerPower(hero, {reply.level, reply.exp, reply.is_level_up}, false);
}

void takeInnerPowerExp(const m_neigong_exp_toc& reply) {
  // Only the experience is taken from this answer, so 0 stands in for the level; the check
  // therefore relies on the table having a row 0.
  if (!isInnerPower(reply.hero_seq, 0, reply.exp)) return;
  // Starts from a copy of the stored record, which keeps the level and the breakthrough flag while
  // the experience is replaced.
  NeigongInfo info = NeigongModel::getInstance().getInfo(reply.hero_seq + 1);
  info.exp = reply.exp;
  applyInnerPower(reply.hero_seq + 1, info, reply.is_show_tip);
}

// Stores the records directly, without tips or effects. A bad entry is skipped alone and the rest
// still count.
void takeInnerPowerList(const m_neigong_list_toc& reply) {
  for (const p_hero_neigong& hero : reply.all_list) {
    if (isInnerPower(hero.hero_seq, hero.level, hero.exp))
      NeigongModel::getInstance().setInfo(hero.hero_seq + 1, {hero.level, hero.exp, hero.is_level_up});
  }
}

struct NeigongController : Feature {
  void init() override {
    on<m_neigong_info_toc>(takeInnerPower);
    on<m_neigong_exp_toc>(takeInnerPowerExp);
    on<m_neigong_list_toc>(takeInnerPowerList);
    window<NeigongView2>(EventType::OPEN_CLOSE_NEIGONG_VIEW, {.sheets = {"allPlist/neigong.plist"}});

    // Reading and computing are kept apart: the icons read the stored result, and recompute
    // refreshes it.
    const auto hasNotice = [] { return NeigongModel::getInstance().hasNotice(); };
    const auto recompute = [] { NeigongModel::getInstance().checkNotice(); };
    hold(MainIcons::add("skill", {.isNotice = hasNotice}));
    hold(MainIcons::add(SkillPanel::noticeKey(SkillPanel::neigong), {.isNotice = hasNotice}));
    // Records recompute the notice by themselves through setInfo(). These three cover changes that
    // come without a record: updated skills, a newly opened system and entering the game.
    hold(SkillModel::getInstance().skillsUpdated.listen(recompute));
    listen(EventType::SHEN_QI_OPENED_SYSTEM, recompute);
    onGameEnter(recompute);
  }
};
const FeatureOf<NeigongController> registered{"neigong"};

}  // namespace
