// The deify suit. It is dormant: the live protocol has no messages for it.
#include "gamecore/common/feature.h"
#include "gamecore/common/item_ports.h"
#include "gamecore/manager/dormant.h"
#include "gamecore/manager/helper.h"
#include "gamecore/modules/forge/suit/suit_events.h"
#include "gamecore/modules/forge/suit/suit_view.h"
#include "gamecore/proto/provisional/forge.h"
#include "gamecore/stores/store_ports.h"

namespace {

// Tells the player why the window stays shut; an empty reason means that it may open.
bool mayDeify(const OpenClose&) {
  const std::string reason = SuitModel::whyClosed();
  if (!reason.empty()) ui::showTip(reason);
  return reason.empty();
}

const DeifiedPiece* deifiedFormOf(int typeId) {
  // Callers receive a pointer, so the converted rows have to outlive the call. Nodes of a std::map
  // don't move when others are added, so earlier pointers stay valid.
  static std::map<int, DeifiedPiece> forms;
  const ShenzhuangVoRow* row = SuitModel::getEquipDeifyConfigById(typeId);
  if (!row) return nullptr;
  return &(forms[typeId] = {row->attack,
                            row->magic,
                            row->daoshu,
                            row->defence,
                            row->mofang,
                            {{row->zhanshiHP, row->fashiHP, row->daoshiHP}},
                            row->mp});
}

// Registers the deify window and answers other modules' questions about deified pieces through the
// ports. While the feature is dormant, init stops after that and neither sends nor handles
// messages. Once awake, it asks for the deified ids on entering the game and stores them in
// SuitModel, where is_suit looks them up.
struct SuitController : Feature {
  void init() override {
    window<SuitView>(EventType::OPEN_CLOSE_SUIT_VIEW,
                     {.sheets = {"allPlist/suit.plist"}, .mayOpen = mayDeify, .dormant = true});
    storePorts.getEquipDeifyConfigById = deifiedFormOf;
    itemPorts.isDeified = [](const GoodsModel& piece) { return SuitModel::getInstance().is_suit(piece); };
    if (!Dormant::awake) return;

    onGameEnter([] { ProtoManager::send(m_suit_list_tos{}); });
    on<m_suit_list_toc>([](auto& list) {
      // The list replaces the whole set, so ids that the server no longer names drop out.
      SuitModel::getInstance().deified = {list.good_ids.begin(), list.good_ids.end()};
    });
    on<m_suit_upgrade_toc>([](auto& reply) {
      if (Helper::errorHandler(reply.err_code)) SuitModel::getInstance().suit_upgrade.emit();
    });
  }
};
const FeatureOf<SuitController> suitFeature{"suit"};

}  // namespace
