// The smallest feature there is, to be copied for a new one: an event, an empty store and an empty window.
#include "gamecore/common/feature.h"
#include "gamecore/modules/services/example/example_events.h"
#include "gamecore/modules/services/example/test_model.h"
#include "gamecore/ui/base_layer.h"

namespace {

class TestView : public ui::BaseLayer {};

struct TestController : Feature {
  void init() override {
    if (Dormant::awake) window<TestView>(EventType::OPEN_CLOSE_TEST_VIEW);
  }
};
const FeatureOf<TestController> exampleFeature{"example"};

}  // namespace
