/*
 * Answers questions about an artifact of either generation by passing them to the model of that
 * generation, so that callers need not know which of the two holds it. Most functions take
 * generation 1 for the first model and any other value for the second; at() alone gives an empty
 * artifact for other values. The fields are filled once, by at(), whereas the state queries ask
 * the models anew on each call.
 */
#include "gamecore/modules/collections/shenqi/window/shown_artifact.h"

#include "engine/action.h"
#include "gamecore/animation/animation_manager.h"
#include "gamecore/modules/collections/shenqi/shenqi2_model.h"
#include "gamecore/modules/collections/shenqi/shenqi_model.h"
#include "gamecore/stores/my_role.h"

int ShownArtifact::total(int generation) {
  return generation == 1 ? ShenQiModel::getShenQiTotalNumber() : ShenQi2Model::getShenQiTotalNumber();
}

int ShownArtifact::shownIndex(int generation) {
  return generation == 1 ? ShenQiModel::getInstance().getShowShenQiIndex()
                         : ShenQi2Model::getInstance().getShowShenQiIndex();
}

Signal<>& ShownArtifact::updateInfo(int generation) {
  return generation == 1 ? ShenQiModel::getInstance().updateInfo : ShenQi2Model::getInstance().updateInfo;
}

bool ShownArtifact::isNotices(int generation) {
  return generation == 1 ? ShenQiModel::getInstance().isNotices() : ShenQi2Model::getInstance().isNotices();
}

ShownArtifact ShownArtifact::at(int generation, int sort) {
  // The conditional leaves the row null for the other generation, so at most one of the two tests
  // returns.
  if (const auto* row = generation == 1 ? ShenQiModel::getShenQiByIndex(sort) : nullptr)
    return {1, sort, row->shenqi_id, 0, row->show, row->guide, fmt::format("god_{}", row->shenqi_id)};
  if (const auto* row = generation == 2 ? ShenQi2Model::getShenQiByIndex(sort) : nullptr)
    return {2,
            sort,
            row->shenqi_id,
            row->open_level,
            row->show,
            row->guide,
            std::string(row->shenqi_equip_id),
            row->shenqi_scale > 0 ? row->shenqi_scale : 1};
  return {generation, sort};
}

bool ShownArtifact::isActive() const {
  return generation == 1 ? ShenQiModel::getInstance().isActive(sort)
                         : ShenQi2Model::getInstance().isJiHuoShenQi(id);
}

bool ShownArtifact::isInProgress() const {
  // A first-generation artifact is in progress from its first activated debris on, so several can
  // be at once; one of the second only while it is the shown one.
  const bool begun =
      generation == 1 && ShenQiModel::getInstance().countDebris(sort, ShenQiModel::activated) > 0;
  return !isActive() && (begun || sort == shownIndex(generation));
}

bool ShownArtifact::canBeActivated() const {
  return generation == 1 ? ShenQiModel::getInstance().isCanJiHuoShenQi(sort)
                         : ShenQi2Model::getInstance().isCanJiHuoShenQi(sort);
}

bool ShownArtifact::isLocked() const { return open_level > myRole.level; }

Ref<> addHoveringFigure(Node& parent, const std::string& effect, Vec2 point, double scale, Hovering how) {
  using namespace engine::action;
  const Ref<> figure = AnimationManager::showEffect(effect, effect, parent, point);
  figure->setScale(static_cast<float>(scale));
  // The heights are offsets from the fixed point, so the float never drifts: by default it goes to
  // 8 below, then to 8 above. Once the figure is opaque, the fades change nothing and serve as
  // pauses at the turning points.
  figure->runAction(forever(sequence(fadeTo(how.fadeIn, 255), moveTo(1, point + Vec2{0, how.first}),
                                     fadeTo(0.2f, 255), moveTo(1, point + Vec2{0, how.second}))));
  return figure;
}
