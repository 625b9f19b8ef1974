#include "gamecore/proto/exam.h"

#include "gamecore/proto/wire.h"

template struct Wire<m_exam_enter_tos>;
template struct Wire<m_exam_enter_toc>;
template struct Wire<m_exam_finish_tos>;
template struct Wire<m_exam_finish_toc>;
template struct Wire<m_exam_quit_tos>;
template struct Wire<m_exam_quit_toc>;
