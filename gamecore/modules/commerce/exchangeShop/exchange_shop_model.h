// The player's scores by type, and the offers for which NPCs exchange them.
#pragma once
#include <map>
#include <set>

#include "gamecore/config/tables/item_vo.h"
#include "gamecore/manager/base_model.h"
#include "gamecore/modules/commerce/exchangeShop/exchange_shop_events.h"

class ExchangeShopModel : public BaseModel<ExchangeShopModel> {
 public:
  enum ScoreType {
    CHENGJIU = 1,  // achievements
    BAOZHANG = 2,  // the treasure hunt
    ZHANGONG = 3,  // war merit
    BOSSSCORE = 4,
    SHENGWANG = 5,  // reputation
    RING_TYPE = 7,
    HUNLI = 22,  // soul power
    GEM_SCORE = 27,
    FUWENSUIPIAN = 29,  // rune fragments
    TU_JIAN_EXP = 30,   // the handbook
    SHENZHUANG = 31,    // myth equipment
  };
  /// Categories of offers.
  struct TYPES {
    static constexpr std::string_view WUQI = "6_1", YIFU = "6_2", SHOWSHI = "6_3", NANVHUHUAN = "6_4",
                                      CAILIAO = "6_9", XUNZHANG = "2_5", JIBI = "2_8", GEMSTONE = "2_9",
                                      ZHANGONG = "21_1", FUWENSUIPIAN = "24_1";
  };

  // --- Scores; one that the server has not named is 0 ---
  void setScore(int type, int score);
  void changeScore(int type, int by);
  int getScoreByType(int type) const;
  int getBossScore() const { return getScoreByType(BOSSSCORE); }
  const std::map<int, int>& getScore() const { return scores_; }
  Signal<ScoreTotal> update_score;

  // --- Offers ---
  static const NpcExchangeRow* getNpcExchangeItemByID(int id) { return gameconfig::npcExchange[id]; }
  static gameconfig::RowList<NpcExchangeRow> getItemListByType(std::string_view category) {
    return gameconfig::npcExchangeConfig[category];
  }
  /// Those that the player's level and grade allow, the best quality first.
  static std::vector<const NpcExchangeRow*> getCategoryData(std::string_view category);
  /// The item of that id, or what the offer of that id gives; null: neither.
  static const ItemVoRow* getItemInfo(int id);

  /// The fields of an offer's three costs; empty where it has none.
  struct Costs {
    std::vector<std::int64_t> tDeduct1, tDeduct2, tDeduct3;
  };
  static Costs getItemConsumeInfo(int id);
  /// The amount of the main cost.
  static std::int64_t costOf(const NpcExchangeRow& offer);
  static std::int64_t treasureScoreFor(const NpcExchangeRow& offer) { return costOf(offer) * offer.num; }
  /// The equipment that is handed in; 0: none.
  static int equipmentFor(const NpcExchangeRow& offer);

  struct Verdict {
    bool score = false, equipment = false;
    explicit operator bool() const { return score && equipment; }
  };
  /// Whether an offer for treasure score can be taken now.
  Verdict isEquipCanExchange(int id) const;
  bool isExitCanDuiHuanCaioLiao() const;  // any material

  // --- How often an offer can still be taken; nothing while the server has not said ---
  void updateLimitData(std::span<const p_k_v> counts);
  std::optional<int> getLimitData(int id) const;
  Signal<> limitsChanged;

  // --- War-merit rewards, each claimed once ---
  void updateZhangongHasGotExchangeId(std::span<const int> claimed);
  const std::set<int>& getZhangongHasGotExchangeId() const { return claimed_; }
  bool hasZhangongReward() const;
  Signal<> update_zhangong_exchange_log;

  // --- Who exchanged what ---
  void updateExchangeLogs(const m_exchange_npc_log_toc& reply);
  const std::vector<p_hunt_history>& getExchangeLog() const { return log_; }
  Signal<> update_exchange_log;

 private:
  std::map<int, int> scores_, limits_;
  std::set<int> claimed_;
  std::vector<p_hunt_history> log_;
};
