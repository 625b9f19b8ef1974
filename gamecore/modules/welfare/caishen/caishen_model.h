// The daily prayers for money: on one side for bound coins, on the other for bound ingots.
#pragma once
#include <map>
#include <optional>

#include "gamecore/manager/base_model.h"
#include "gamecore/proto/caishen.h"

struct CaishenModel : BaseModel<CaishenModel> {
  enum Type { silver = 1, gold };
  struct Side {
    int used, most;  // prayers today
    int gain, cost;  // of the next one; it costs ingots, and 0 is free
    int total;       // gained so far
  };

  /// Nothing before the server has told.
  std::optional<Side> side(Type) const;
  /// Asks for the prayer that follows so many. Only once, and not if the next one is another by now: that has
  /// a price of its own, and the request names none.
  void pray(Type, int used);
  /// What is known may be out of date: forgets it and asks the server.
  void request();
  /// A prayer is free.
  bool isNotice() const { return qiDaoInfor && (qiDaoInfor->gold_cost == 0 || qiDaoInfor->silver_cost == 0); }
  /// How many prayers it takes, after so many, until one is sure to bring double. 0: there are no more.
  static int getNextBaoJi(int used);

  std::optional<m_caishen_info_toc> qiDaoInfor;
  std::map<Type, int> asked;  // the prayers used when the last one was asked for
  Signal<> changed;
  Signal<const m_caishen_fetch_toc&> answered;
};
