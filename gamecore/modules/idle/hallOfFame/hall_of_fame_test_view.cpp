// Before a mission: what is recommended for it, and whether the player has it. Dormant.
#include "gamecore/common/feature.h"
#include "gamecore/common/travel.h"
#include "gamecore/config/row_readers.h"
#include "gamecore/config/tables/hall_of_fame_test_vo.h"
#include "gamecore/modules/commerce/findTreasure/find_treasure_events.h"
#include "gamecore/modules/growth/godStoneSys/god_stone_sys_events.h"
#include "gamecore/modules/idle/hallOfFame/hall_of_fame_events.h"
#include "gamecore/stores/role_model.h"
#include "gamecore/ui/ui.h"

namespace {

/// What a condition is about, and where it can be met.
struct CheckKind {
  const char* caption;
  const char* picture = nullptr;  // of the caption, where there is one
  WindowEvent* link = nullptr;
  // Handed to the linked window as the index of its opening event.
  int index = 0;
};

// Kinds count from 1, so the order of the table gives the number its meaning: 8 takes the eighth
// entry, whose link opens with index 4. A new kind belongs at the end, as an insertion would shift
// those behind it. Numbers below 1 or above 17 give null.
const CheckKind* checkKind(int kind) {
  using namespace EventType;
  static const CheckKind kinds[] = {{"获取武器", "hqwq", &OPEN_CLOSE_FIND_TREASURE_VIEW},
                                    {"获取衣服", "hqyf", &OPEN_CLOSE_FIND_TREASURE_VIEW},
                                    {"获取装备", "hqzb", &OPEN_CLOSE_FIND_TREASURE_VIEW},
                                    {"获取装备", "hqzb", &OPEN_CLOSE_FIND_TREASURE_VIEW},
                                    {"获取神石", "hqss", &OPEN_CLOSE_GOODS_EXCHANGE_STONE_VIEW},
                                    {"提升技能"},
                                    {"提升奥义"},
                                    {"提升坐骑", "tszq", &OPEN_CLOSE_STRONGER_VIEW, 4},
                                    {"提升翅膀", "tscp", &OPEN_CLOSE_STRONGER_VIEW, 3},
                                    {"提升印绶", "tsys", &OPEN_CLOSE_STRONGER_VIEW, 2},
                                    {"提升境界"},
                                    {"激活异火"},
                                    {"强化装备", "qhzb"},
                                    {"提升注灵", "tszl", &OPEN_CLOSE_STRONGER_VIEW, 1},
                                    {"提升附魔"},
                                    {"提升附魔"},
                                    {"提升附魔"}};
  return kind >= 1 && kind <= std::ssize(kinds) ? &kinds[kind - 1] : nullptr;
}

class HallOfFameTestView : public ui::BasePanel {
 public:
  explicit HallOfFameTestView(const OpenClose& how)
      : BasePanel({.style = ui::PanelStyle::medium, .size = {650, 540}, .titleImg = picture("sltj")}) {
    // Opened without data, the window falls back to mission 1 with no failure.
    const LadderCheck check = how.get<LadderCheck>() ? *how.get<LadderCheck>() : LadderCheck{};
    if (const auto* row = gameconfig::hallOfFameTestVO[check.mission_id])
      for (const std::string_view text : row->test) {
        // The first "0" ends the list, and entries behind it are not read.
        if (text == "0") break;
        texts_.push_back(gameconfig::conditionFor(text, myRole.category));
      }
    ui::addChild(*this, ui::new9Spr("#common/middleBj.png", {610, 350}), at(325, 300));
    // Built after the texts are read, because their number fixes the count of rows; the conditions
    // arrive later and the same rows are then filled again.
    list_ = ui::addChild(*this,
                         ui::newSimpleTableview({.count = texts_.size(),
                                                 .view = {600, 340},
                                                 .cell = {600, 68},
                                                 .fill = [this](Node& row, int index) { fill(row, index); }}),
                         at(25, 130));
    tips_ = ui::addChild(*this, ui::newLabel("", {.size = 18, .color = ui::color::green}),
                         at(325, 102).anchor(0.5f, 0.5f));
    if (check.failure) ui::addChild(*this, ui::newSpr(picture("tzsb")), at(540, 54));
    ui::addChild(*this, ui::newRed2Button({}, {.nameImage = picture("kstz")}), at(325, 52))
        ->onClick([this, check] {
          ProtoManager::send(m_halloffame_fb_enter_tos{check.mission_id});
          onCloseClickedHandler();
        });
    listen(EventType::RECV_M_HALLOFFAME_FB_CHECK_TOC, [this](const m_halloffame_fb_check_toc& reply) {
      // The conditions are stored before the flush, as fill() reads them for its row. all_of is
      // true for an empty list, so a reply with no conditions gets the line for all met.
      conditions_ = reply.condition;
      tips_->setString(std::ranges::all_of(conditions_, &p_halloffame_check::status)
                           ? "提示:恭喜您达成了全部条件，拥有了挑战关卡的实力。"
                           : "提示:你有未达成的推荐实力,可能会导致挑战失败");
      list_->flushView();
    });
    // Sent last, when the listener, the list and the tip line that the reply needs are in place.
    ProtoManager::send(m_halloffame_fb_check_tos{check.mission_id});
  }

 private:
  static std::string picture(std::string_view name) { return fmt::format("#hallOfFameTest/{}.png", name); }

  void fill(Node& row, int index) const {
    // Rows count from 1 and the vectors from 0. Until the reply comes, or if it is shorter than
    // the texts, the row shows a default condition.
    const p_halloffame_check condition =
        index <= std::ssize(conditions_) ? conditions_[index - 1] : p_halloffame_check{};
    // Two variables: kind may be null and decides the click, while shown falls back to the first
    // kind so that the button has a face. A row of unknown type therefore looks like kind 1, but
    // its button does nothing.
    const CheckKind *kind = checkKind(condition.type), &shown = kind ? *kind : *checkKind(1);
    ui::addBackground(row, picture("selectItemBj"), 2);
    ui::addChild(row, ui::newLabel(texts_[index - 1]), at(20, 34).anchor(0, 0.5f));
    ui::addChild(row,
                 ui::newLabel(condition.status ? "(完成)" : "(未完成)",
                              {.color = condition.status ? ui::color::green : ui::color::red}),
                 at(380, 34).anchor(0.5f, 0.5f));
    ui::addChild(row,
                 shown.picture ? ui::newBlueButton({}, {.nameImage = picture(shown.picture)})
                               : ui::newBlueButton(shown.caption),
                 at(520, 34))
        ->onClick([kind] {
          if (kind && kind->link) Dispatcher::dispatchEvent(*kind->link, {.index = kind->index});
        });
  }

  std::vector<std::string> texts_;
  // Matched with texts_ by position, so the reply has to keep the order of the row's tests.
  std::vector<p_halloffame_check> conditions_;
  Ref<ui::TableView> list_;
  Ref<Label> tips_;
};

struct LadderCheckFeature : Feature {
  void init() override {
    window<HallOfFameTestView>(EventType::OPEN_CLOSE_HALL_OF_FAME_TEST_VIEW,
                               {.sheets = {"allPlist/hallOfFameTest.plist"}, .dormant = true});
  }
};
const FeatureOf<LadderCheckFeature> ladderCheck{"hallOfFame"};

}  // namespace
