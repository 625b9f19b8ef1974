// The store of the template feature: the place for a copy of the server's state.
#pragma once
#include "gamecore/manager/base_model.h"

struct TestModel : BaseModel<TestModel> {};
