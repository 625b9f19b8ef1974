// Light wings with their talents, and the celebration of a new level of any ladder.
#include "gamecore/common/popups.h"
#include "gamecore/log/log.h"
#include "gamecore/modules/growth/guangyi/guangyi_activity_view.h"
#include "gamecore/modules/growth/guangyi/guangyi_events.h"
#include "gamecore/modules/growth/guangyi/guangyi_model.h"
#include "gamecore/modules/growth/guangyi/guangyi_view.h"
#include "gamecore/modules/growth/guangyi/talent_skill_model.h"
#include "gamecore/modules/growth/guangyi/wing_panel.h"
#include "gamecore/modules/growth/ladder/ladder.h"
#include "gamecore/proto/wing.h"

namespace {

// `heroSeq` counts from 0, so 0 to 2 are the three characters that TalentSkillModel has room for.
// Level 0 is refused because row 0 of a skill is its activation, not a level reached, and a level
// without a row is refused because later code reads that row.
bool isKnownTalent(int heroSeq, const p_talent_skill& skill) {
  if (heroSeq < 3 && skill.level > 0 && TalentSkillModel::getConfigBySkillId(skill.id)[skill.level])
    return true;
  Log::warn("growth", "skipped talent {} at level {} of hero {}", skill.id, skill.level, heroSeq);
  return false;
}

// Drops single unknown talents and keeps the rest of the reply. The notices are recomputed last,
// since they depend on the talents just stored.
void takeTalents(m_talent_skill_info_toc reply) {
  for (p_actor_talent_skills& hero : reply.skill_list)
    std::erase_if(hero.skill_list, [&](const auto& skill) { return !isKnownTalent(hero.hero_seq, skill); });
  TalentSkillModel::getInstance().initSkillInfor(reply.skill_list);
  GuangYiModel::getInstance().changeNotice();
}

void takePromotion(const m_talent_skill_promote_toc& reply) {
  if (!isKnownTalent(reply.hero_seq, reply.skill)) return;
  // The reply counts characters from 0 and updateSkillInfor from 1, so hero_seq 0 becomes
  // character 1.
  TalentSkillModel::getInstance().updateSkillInfor(reply.hero_seq + 1, reply.skill);
  GuangYiModel::getInstance().changeNotice();
}

class GuangYiController : public LadderController {
 public:
  void init() override {
    initLadder<GuangYiView, m_wing_upgrade_toc>(LadderLevelUp::wing, &m_wing_info_toc::wings);
    on<m_talent_skill_info_toc>(takeTalents);
    on<m_talent_skill_promote_toc>(takePromotion);
    const auto requestTalents = [] { ProtoManager::send(m_talent_skill_info_tos{}); };
    onGameEnter(requestTalents);
    // Serves each type of ladder, not just wings: the type travels inside the event.
    listen(EventType::OPEN_ACTIVITY_VIEW_UP_LEVEL, celebrate);
    window<WingPanel>(EventType::OPEN_CLOSE_WING_PANEL, {.dormant = true});
  }

 private:
  static void celebrate(LadderLevelUp rise) {
    // A level that has no step at star 1 is not celebrated.
    if (!LadderRules::of(rise.type).model.getStep({rise.level, 1})) return;
    // The view is made when its turn comes, which may be after this function has returned, so
    // `rise` is captured by copy.
    ui::showWhenFree(fmt::format("ladder {}", static_cast<int>(rise.type)),
                     [rise] { PanelManager::pushView(make<GuangYiActivityView>(rise)); },
                     {.urgency = ui::Urgency::celebration});
  }
};
const FeatureOf<GuangYiController> registered{"guangyi"};

}  // namespace
