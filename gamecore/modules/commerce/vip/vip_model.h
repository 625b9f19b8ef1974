// The contacts that the server holds for this channel, and what each VIP level shows off. The VIP record
// itself is in recharge/vip_gift_model.h.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/get_frechangeinfo.h"

class VipModel : public BaseModel<VipModel> {
 public:
  void setFrechangeInfo(const m_get_frechangeinfo_toc& record);
  /// Empty before the first reply.
  const m_get_frechangeinfo_toc& getFrechangeInfo() const { return frechangeInfo_; }
  bool isFrechangeInfoValid() const { return valid_; }
  Signal<> frechangeInfoChanged;

  struct ShowPiece {
    enum Kind { nothing, ring, figure, effect };
    int kind = nothing;
    std::string_view name;  // the ring's number, the figure's id or the effect
    int x = 0, y = 0;       // by which an effect is moved
  };
  static ShowPiece getVipShowInfoByLevel(int level, int category);
  /// Reads a cell such as "3,fire#10#-20|ice|wind".
  static ShowPiece showPieceOf(std::string_view cell, int category);

  // The tier that was bought in an earlier edition; no message sets it any more.
  int vip_level = 0;
  std::int64_t vip_expiration_time = 0;
  std::int64_t getVipRemainTime() const;

 private:
  m_get_frechangeinfo_toc frechangeInfo_;
  bool valid_ = false;
};
