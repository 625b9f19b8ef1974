/*
 * Compiles the codecs of the wardrobe messages and of the clothes record that they carry in lists.
 */
#include "gamecore/proto/clothespress.h"

#include "gamecore/proto/wire.h"

// The record needs a codec of its own, since the info reply and the update hold lists of it.
template struct Wire<p_equip>;
template struct Wire<m_clothespress_info_tos>;
template struct Wire<m_clothespress_info_toc>;
template struct Wire<m_clothespress_skin_tos>;
template struct Wire<m_clothespress_skin_toc>;
template struct Wire<m_clothespress_cfg_tos>;
template struct Wire<m_clothespress_cfg_toc>;
template struct Wire<m_clothespress_update_toc>;
template struct Wire<m_clothespress_jipinshow_toc>;
template struct Wire<m_clothespress_fashion_active_tos>;
template struct Wire<m_clothespress_fashion_active_toc>;
template struct Wire<m_clothespress_fashion_decompose_tos>;
template struct Wire<m_clothespress_fashion_decompose_toc>;
