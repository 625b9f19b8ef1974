#include "gamecore/modules/skills/teji/teji_view.h"

#include "gamecore/common/links.h"
#include "gamecore/common/three_role_panel.h"
#include "gamecore/config/tables/skill_level_vo.h"
#include "gamecore/config/tables/skill_vo.h"
#include "gamecore/manager/proto_manager.h"
#include "gamecore/modules/skills/skill/skill_model.h"
#include "gamecore/modules/skills/skill/skill_panel.h"
#include "gamecore/modules/skills/skill/skill_ring_tip.h"
#include "gamecore/modules/skills/teji/teji_events.h"
#include "gamecore/stores/my_role.h"
#include "gamecore/stores/role_events.h"

namespace {

constexpr int tejiHelp = 211;  // of gameDesc
constexpr int missionsOfSkill = 5;
constexpr const char* statusStamps[] = {"#common/weijihuo.png", "#common/jihuozhong.png",
                                        "#common/yijihuo.png"};

Markup inRed(const char* text) { return markup("<font color='#ff0000'>{}</font>", text); }
const char* colorOfCondition(bool met) { return met ? "#00ff00" : "#ff0000"; }

Own<ui::HtmlLabel> newDescription(int skillId) {
  const SkillLevelVoRow* row = gameconfig::skillLevelVO(skillId, 1);
  return ui::newHtmlLabel(Markup::of(std::string(row ? row->dec : "")), {.width = 280, .size = 18});
}

Own<Label> newSkillName(int skillId) {
  const SkillVoRow* row = gameconfig::skillVO[skillId];
  return ui::newLabel(row ? row->name : "", {.size = 20, .color = ui::color::yellow});
}

}  // namespace

TejiView::TejiView() : BasePanel({.title = "秘 技"}) {
  TejiModel& model = TejiModel::getInstance();
  form_.corner("leftPage", make<BaseSquarePanel>());
  form_.corner("rightPage", make<BaseSquarePanel>());
  form_.add("helpBtn", ui::newWenHaoButton(tejiHelp), At().z(1));
  detail_ = ui::addChild(*this, ui::newNode());
  task_ = ui::addChild(*this, ui::newNode());

  const auto show = [this](int tab) {
    tab_ = tab;
    rebuildList();
  };
  const auto heroes = addThreeRoleTabBar(
      *this, {.show = show, .redPoint = [&model](int tab) { return model.allNotice()[tab - 1]; }});
  SkillPanel::addView(*this, SkillPanel::teji);

  keep(model.updateSkillStatus.listen([this] { rebuildList(); }));
  keep(model.updateMission.listen([this](const TejiModel::Mission& mission) {
    if (selected_ && selected_->skill_id == mission.skill_id) showTask();
  }));
  keep(model.notice.listen([heroes] { heroes->updateRedPoint(); }));
  keep(model.activated.listen([this](int skillId) {
    showSkillRingTip({.skill_id = skillId, .topos = Vec2{25, getContentSize().height}}, this);
  }));
  listen(EventType::ROLE_GRADE_CHANGED, [this] { showTask(); });
}

void TejiView::rebuildList() {
  ui::removeSelf(list_);
  skills_ = TejiModel::getInstance().getSkillList(tab_);
  selected_ = skills_.empty() ? nullptr : &skills_.front();
  showDetail();
  if (!selected_) return;
  static constexpr int markTag = 1;
  const auto highlight = [](Node& cell, bool on) {
    ui::removeSelf(cell.getChildByTag(markTag));
    if (on) ui::addBackground(cell, "#common/selectedBg.png")->setTag(markTag);
  };
  list_ = form_.add("list", ui::newSimpleTableview(
                                {.count = skills_.size(),
                                 .view = {548, 548},
                                 .cell = {548, 112},
                                 .fill = [this](Node& cell, int index) { fillRow(cell, skills_[index - 1]); },
                                 .highlight = highlight,
                                 .selected = 1}));
  list_->setSelectItemHandler([this](int index) {
    if (std::exchange(selected_, &skills_[index - 1]) != &skills_[index - 1]) showDetail();
  });
}

void TejiView::fillRow(Node& cell, const p_teji_skill& skill) {
  ui::addBackground(cell, "#common/itemBG.png", 2);
  form_.in(cell).add("rowIcon", ui::newSpr("ui/goodsBj.png"));
  form_.in(cell).add("rowStatus", ui::newSpr(statusStamps[skill.skill_status]));
  if (!gameconfig::skillVO[skill.skill_id]) return;
  form_.in(cell)
      .add("rowIcon", ui::newSpr(SkillModel::getIconById(skill.skill_id)))
      ->setGreyed(skill.skill_status != TejiModel::active);
  form_.in(cell).left("rowName", newSkillName(skill.skill_id));
  form_.in(cell).add("rowDesc", newDescription(skill.skill_id), anchored(0, 1));
}

void TejiView::showDetail() {
  detail_->removeAllChildren();
  showTask();
  if (!selected_) return;
  const int id = selected_->skill_id;
  form_.in(detail_).add("icon", ui::newSpr("ui/goodsBj.png"))->setScale(1.5f);
  form_.in(detail_).add("icon", ui::newSpr(SkillModel::getIconById(id)))->setScale(1.5f);
  form_.in(detail_).left("name", newSkillName(id));
  form_.in(detail_).add("desc", newDescription(id), anchored(0, 1));
}

void TejiView::showTask() {
  task_->removeAllChildren();
  const std::optional<Task> task = selected_ ? taskOf(*selected_) : std::nullopt;
  if (!task) return;
  const std::string title = fmt::format("秘技任务({}/{})", task->missionsReached, missionsOfSkill);
  form_.in(task_).centred("taskTitle", ui::newBiaoTiFrame(title, 540));
  form_.in(task_).add("taskBg", ui::new9Spr("#common/itemBG.png", {520, 140}));
  form_.in(task_).left("taskText", ui::newHtmlLabel(task->text, {.width = 320, .size = 20}));
  if (task->onAction) {
    const auto action = form_.in(task_).add("actionBtn", ui::newBlueButton(task->action));
    action->setGlow(task->glows);
    action->onClick(task->onAction);
  }
  const auto activate = form_.in(task_).add("activateBtn", ui::newYellowButton("激 活"));
  activate->setGrey(task->activation == Task::done);
  activate->setGlow(task->activation == Task::ready);
  activate->onClick([this, ready = task->activation == Task::ready] {
    if (!ready) return ui::showTip("未完成激活任务");
    ProtoManager::send(m_teji_skill_activate_tos{heroSeq(), selected_->skill_id});
  });
}

std::optional<TejiView::Task> TejiView::taskOf(const p_teji_skill& skill) const {
  if (skill.skill_status == TejiModel::notStarted) return taskToAccept(skill.skill_id);
  if (skill.skill_status == TejiModel::activating) return taskUnderWay(skill.skill_id);
  return Task{.missionsReached = missionsOfSkill, .text = inRed("已全部完成"), .activation = Task::done};
}

TejiView::Task TejiView::taskToAccept(int skillId) const {
  const TejiModel& model = TejiModel::getInstance();
  const TejiRow& first = *TejiModel::getMissionConfig(skillId, 1);
  const bool gradeMet = myRole.grade >= first.openGrade;
  const bool previousMet = first.pre_skill == 0 || model.getSkillStatus(first.pre_skill) == TejiModel::active;
  if (gradeMet && previousMet)
    return {.text = inRed(first.pre_skill == 0 ? "已满足条件，可以领取任务" : "已激活上一技能，可以领取任务"),
            .action = "领 取",
            .onAction =
                [this, skillId] {
                  ProtoManager::send(m_teji_accept_skill_mission_tos{heroSeq(), skillId});
                },
            .glows = !model.hasTask()};

  Markup text =
      markup("<font color='{}'>需要人物转生等级: {}转</font>", colorOfCondition(gradeMet), first.openGrade);
  if (const SkillVoRow* previous = gameconfig::skillVO[first.pre_skill])
    text += markup("<br/><font color='{}'>需要激活技能: {}</font>", colorOfCondition(previousMet),
                   previous->name);
  return {.text = text};
}

std::optional<TejiView::Task> TejiView::taskUnderWay(int skillId) const {
  const TejiModel::Mission* mission = TejiModel::getInstance().getMissionInfo(tab_, skillId);
  const TejiRow* row = mission ? TejiModel::getMissionConfig(skillId, mission->mission_id) : nullptr;
  if (!row) return {};
  if (mission->mission_status == TejiModel::allDone)
    return Task{.missionsReached = row->mission_id, .text = inRed("已全部完成"), .activation = Task::ready};

  const std::string progress = fmt::format("({}/{})", mission->progress, mission->max_progress);
  constexpr std::string_view gap = "<val>";
  std::string text(row->describes);
  if (const auto at = text.find(gap); at != std::string::npos) text.replace(at, gap.size(), progress);
  Task task{row->mission_id, Markup::of(text)};
  task.glows = mission->progress >= mission->max_progress;
  if (task.glows) {
    task.action = "完 成";
    task.onAction = [this, row] {
      ProtoManager::send(m_teji_finish_mission_tos{heroSeq(), row->mission_id});
    };
  } else {
    task.action = "前 往";
    task.onAction = [row] {
      LinkModelNew::onLink(row->cmd);
      Dispatcher::dispatchEvent(EventType::OPEN_CLOSE_TEJI_VIEW, {.tag = OpenClose::close});
    };
  }
  return task;
}
