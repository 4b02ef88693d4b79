#include "scenes/CloudLoading_LeftRight.h"

namespace scenes {

using namespace engine;

COMPONENT(CloudLoading_LeftRight) {}

// The clouds' own tweens begin when they are shown.
void CloudLoading_LeftRight::PlayCloudMergeForward() {
    Need<Node>("cloudSwitch")->SetActive(true);
}

void CloudLoading_LeftRight::ResetToInitialState() {
    Need<Node>("cloudSwitch")->SetActive(false);
}

}  // namespace scenes
