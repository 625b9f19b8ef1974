/*
 * Instantiates Wire for the quiz's rank record and its messages, of which submit is the only
 * request.
 */
#include "gamecore/proto/answer.h"

#include "gamecore/proto/wire.h"

template struct Wire<p_answer_rank>;
template struct Wire<m_answer_info_toc>;
template struct Wire<m_answer_submit_tos>;
template struct Wire<m_answer_submit_toc>;
template struct Wire<m_answer_ready_notify_toc>;
template struct Wire<m_answer_question_toc>;
