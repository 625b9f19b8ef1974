// The panel on the map of the advanced bosses, and its dialog for summoning one. Dormant.
#include "gamecore/common/feature.h"
#include "gamecore/common/game_names.h"
#include "gamecore/config/cells.h"
#include "gamecore/config/map_ids.h"
#include "gamecore/config/tables/jj_boss.h"
#include "gamecore/config/tables/monster_vo.h"
#include "gamecore/log/log.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/instances/boss/boss_base_view.h"
#include "gamecore/modules/instances/boss/boss_events.h"
#include "gamecore/modules/instances/boss/boss_model.h"
#include "gamecore/modules/instances/dungeon/dungeon_model.h"
#include "gamecore/modules/instances/dungeon/instance_costs.h"
#include "gamecore/modules/instances/dungeon/leaving.h"
#include "gamecore/scene/scene_module.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"
#include "gamecore/ui/value_line.h"

namespace {

// Carries the reply from the feature to an open dialog. Nothing is stored, so a reply without a
// dialog is lost, and each new dialog asks again.
Signal<const m_advboss_fb_info_toc&> summonsCounted;

// An unknown system gives an empty name, and a row then reads just "3阶". The views point to
// literals, so they stay valid after the return.
std::string_view advancementName(int system) {
  constexpr std::pair<int, std::string_view> names[] = {{123, "翅膀"}, {124, "坐骑"}, {125, "爵位"},
                                                        {140, "阵法"}, {169, "灵火"}, {170, "心魂"},
                                                        {171, "意境"}};
  for (const auto& [id, name] : names)
    if (id == system) return name;
  return "";
}

// Opens with preliminary texts and asks the server for the counts; the reply then fills the labels
// and the list. A summon is sent from a row, and its result is reported by AdvancedBosses, since
// the dialog is closed by then.
class SummonBossView : public ui::BasePanel {
 public:
  SummonBossView()
      : BasePanel({.style = ui::PanelStyle::medium,
                   .size = {574, 404},
                   .titleImg = "#bossInfo/jinjie_boss_info_title.png"}) {
    ui::addDimming(*this);
    form_.add("helpBtn", ui::newWenHaoButton())->onClick([] { ui::showRuleDesc(124); });
    desc_ = form_.centred("desc", ui::newHtmlLabel("", {.size = 20}));
    mine_ = form_.left("mine", ui::newHtmlLabel("", {.size = 18}));
    left_ = form_.add("left", ui::newHtmlLabel("", {.size = 18}), anchored(1, 0.5f));
    const auto header = form_.add("header", ui::new9Spr("#common/title_bg.png", {550, 36}));
    ui::addChild(header, ui::newSpr("#bossInfo/jinjie_boss_info_1.png"), at(100, 18));
    ui::addChild(header, ui::newSpr("#bossInfo/jinjie_boss_info_2.png"), at(295, 18));
    ui::addChild(header, ui::newSpr("#bossInfo/cz.png"), at(470, 18));
    for (const float x : {200.0f, 390.0f})
      ui::addChild(header, ui::newSpr("#common/smallsplit.png"), at(x, 18));
    list_ = form_.add("list", ui::newSimpleTableview(
                                  {.view = {550, 170}, .cell = {550, 55}, .fill = [this](Node& cell, int i) {
                                     // The table counts its cells from 1, the vectors from 0.
                                     fill(cell, i - 1);
                                   }}));
    // These values stand only until the reply arrives; grades_ and bosses_ are empty up to then.
    showCounts("坐骑", 1, 10, 10);
    // The listener is in place before the request goes out, so the reply cannot pass unheard.
    keep(summonsCounted.listen([this](const m_advboss_fb_info_toc& info) { updateSummonInfo(info); }));
    ProtoManager::send(m_advboss_fb_info_tos{});
  }

 private:
  // Both counts are green above 0 and red at 0; the total stays in the label's own colour.
  void showCounts(std::string_view system, int mine, int left, int most) {
    const auto count = [](int number) { return HtmlUtil::font(number, ui::greenOrRed(number > 0), 18); };
    desc_->setString(
        markup("今日进阶BOSS按{}进阶系统最高等级召唤", HtmlUtil::font(system, ui::color::yellow, 20)));
    mine_->setString(markup("我的召唤次数：{}", count(mine)));
    left_->setString(markup("本次活动召唤总次数：{}/{}", count(left), most));
  }

  // The id in the message picks the table row, and the row's own id is the advancement system of
  // that day. An unknown id leaves the dialog as it was.
  void updateSummonInfo(const m_advboss_fb_info_toc& info) {
    const JjBossRow* row = gameconfig::jjBoss[info.id];
    if (!row) return Log::warn("dungeon", "day {} of the advanced bosses is not in the tables", info.id);
    system_ = row->id;
    grades_ = gameconfig::numbers(row->level);
    // The pieces are views into the text of the table row and not copies, so they rely on the
    // table staying loaded.
    bosses_ = gameconfig::pieces(row->zhhBossId);
    // More summons than the limit count as none left: with 12 used of 10 the label shows 0/10.
    showCounts(advancementName(system_), info.my_summon_times,
               std::max(0, info.max_times - info.summon_times), info.max_times);
    // fill reads both vectors at the same index, so the shorter one sets the length: 7 grades with
    // 5 bosses give 5 rows. The vectors must be replaced before this call, which draws from them.
    list_->flushView(std::min(grades_.size(), bosses_.size()));
    list_->scrollToTop();
  }

  void fill(Node& cell, int index) {
    const auto grade = static_cast<int>(grades_[index]);
    // A piece is itself a list of numbers, and the first is the monster's type. An empty piece
    // falls back to 0 instead of reading past its end.
    const auto boss = gameconfig::numbers(bosses_[index]);
    const auto* mine = RoleModel::getInstance().getEquipUpgradeInfos(system_);
    ui::addBackground(cell, "#common/listBg2.png", 1);
    ui::addChild(cell,
                 ui::newLabel(GameUtil::getMonsterName(boss.empty() ? 0 : static_cast<int>(boss[0])),
                              {.color = ui::color::white}),
                 at(100, 27));
    ui::addChild(
        cell,
        ui::newLabel(fmt::format("{}{}阶", advancementName(system_), grade), {.color = ui::color::yellow}),
        at(295, 27));
    const auto button = ui::addChild(cell, ui::newBlueButtonSmall("召唤"), at(470, 27));
    // A player of order 4 sees the button of grade 5 in grey and that of grade 4 in colour.
    button->setGrey(mine && mine->order < grade);  // without a record the server decides
    // The grade is captured by value, because a later reply replaces grades_. It travels as one
    // byte, so grades in the table must stay below 256.
    button->onClick([this, grade] {
      ProtoManager::send(m_advboss_fb_summon_tos{.level = static_cast<std::uint8_t>(grade)});
      onCloseClickedHandler();
    });
  }

  ui::Form form_{*this, "SummonBossView"};
  Ref<ui::HtmlLabel> desc_, mine_, left_;
  Ref<ui::TableView> list_;
  int system_ = 0;
  std::vector<std::int64_t> grades_;
  std::vector<std::string_view> bosses_;
};

// Draws from BossModel and DungeonModel and not from messages: a change signal only tells it to
// read again. The countdown, the list of bosses and the question on leaving thus rest on the same
// stored state.
class JinJieBossFbInfoView : public BossBaseView {
 public:
  JinJieBossFbInfoView() : BossBaseView({.size = {330, 290}}) {
    const ui::Form form(layer(), "JinJieBossFbInfoView");
    form.left("timeCaption", ui::newLabel("副本剩余时间: "));
    const auto time = form.left("time", ui::newLabel("", {.color = ui::color::red}));
    const auto list =
        form.add("list", ui::newSimpleTableview({.view = {320, 140}, .cell = {320, 30}, .fill = fill}));
    form.add("summonBtn", ui::newBlueButtonSmall("召唤"))->onClick([this] {
      // One dialog at a time: while dialog_ refers to an open one, a further click does nothing.
      // closeWith takes the dialog down together with this panel.
      if (dialog_) return;
      dialog_ = PanelManager::pushView(make<SummonBossView>());
      ui::closeWith(*this, dialog_);
    });
    form.add("quitBtn", ui::newRedSmallButton("退 出"))->onClick([] {
      SceneModule::startChangeMap(MapId::fortressCity, 95, 104);
    });

    const auto showTime = [time] {
      ui::countDownTo(*time, BossModel::getInstance().getSpareTime().countdown);
    };
    const auto showBosses = [list] { list->flushView(DungeonModel::getInstance().getAdvBossList().size()); };
    // The reply that opens this panel is stored before the panel exists, so its signal has already
    // passed. Without these two calls the panel would stay empty until the next change.
    showTime();
    showBosses();
    // Writing a question into loss is how the panel takes part in the decision to leave. With an
    // empty list, or with the first boss dead, it adds nothing.
    listen(EventType::LEAVING_MAP, [](Instances::Loss& loss) {
      const auto& bosses = DungeonModel::getInstance().getAdvBossList();
      if (!bosses.empty() && !bosses.front().is_dead)
        loss.question = "离开后，尚未击杀的BOSS将消失，是否离开？";
    });
    listen(EventType::UPDATE_SPARE_TIME, showTime);
    keep(DungeonModel::getInstance().advBossListChanged.listen(showBosses));
  }

 private:
  // The monster is looked up without a check, which holds because AdvancedBosses drops bosses
  // without a table row before it stores the list.
  static void fill(Node& cell, int index) {
    const p_advboss_info& boss = DungeonModel::getInstance().getAdvBossList().at(index - 1);
    const MonsterVoRow& monster = gameconfig::monsterVO.at(boss.typeid_);
    ui::addChild(cell,
                 ui::newLabel(fmt::format("{}({}级)", monster.displayName, monster.level),
                              {.size = 18, .color = ui::color::green}),
                 at(10, 15).anchor(0, 0.5f));
    ui::addChild(cell,
                 ui::newLabel(boss.is_dead ? "已击杀" : "可击杀",
                              {.size = 18, .color = ui::greenOrRed(!boss.is_dead)}),
                 at(310, 15).anchor(1, 0.5f));
  }

  Ref<> dialog_;
};

struct AdvancedBosses : Feature {
  void init() override {
    on<m_advboss_fb_boss_info_toc>([this](const m_advboss_fb_boss_info_toc& reply) {
      // The reply is const, so the filter works on a copy, which is then moved into the model.
      // However many bosses are dropped, one warning is logged.
      auto bosses = reply.boss;
      if (std::erase_if(bosses,
                        [](const p_advboss_info& boss) { return !gameconfig::monsterVO[boss.typeid_]; }))
        Log::warn("dungeon", "an advanced boss is not in the tables");
      DungeonModel::getInstance().updateAdvBossList(std::move(bosses));
      // The panel is made after the model is updated, since its constructor reads the list. Later
      // replies find panel_ set and reach the panel through the model's signal; while the feature
      // is dormant only the model changes.
      if (Dormant::awake && !panel_) panel_ = ui::showSidePanel(make<JinJieBossFbInfoView>());
    });
    on<m_advboss_fb_summon_toc>([](auto& reply) {
      // errorHandler returns true when the code is no error, so the tip appears only for a summon
      // that succeeded.
      if (Helper::errorHandler(reply.err_code)) ui::showTip("召唤成功！");
    });
    on<m_advboss_fb_info_toc>([](auto& reply) { summonsCounted.emit(reply); });
  }
  Ref<> panel_;
};
const FeatureOf<AdvancedBosses> advancedBosses{"dungeon"};

}  // namespace
