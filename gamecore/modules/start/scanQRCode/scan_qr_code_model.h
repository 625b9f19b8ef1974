// Whether players of this server may log in to the web edition with their phone.
#pragma once
#include "gamecore/manager/base_model.h"
#include "gamecore/proto/get_frechangeinfo.h"

struct ScanQRCodeModel : BaseModel<ScanQRCodeModel> {
  /// The record comes with the contacts of the customer service.
  void setQRLoginCfgInfo(const m_get_frechangeinfo_toc& record);

  /// The web edition is there for them.
  bool isSupport() const { return known_ && record_.issupport != 2; }
  /// They log in there by scanning its code.
  bool isNeedScan() const { return record_.issupport == 1; }
  const std::string& getUrl() const { return record_.url; }

 private:
  m_get_frechangeinfo_toc record_;
  bool known_ = false;
};
