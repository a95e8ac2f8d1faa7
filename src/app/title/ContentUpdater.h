#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <string>

namespace UI2 {
class MessageBox;
}

namespace App {

class BundleUpdateController;

// The side of the bundle manager that the player sees: it installs the service of the downloaded bundles,
// brings them up to date behind the update screen, and then creates the game manager. The first one lives for
// the whole run; one that comes with a later title hands over its screen and its message box and goes.
class ContentUpdater final : public Engine::Component {
public:
    static Engine::Ref<ContentUpdater> Instance() { return _instance; }

    // Begins anew, also when it is under way. It ends with the game manager or in a box that says why not.
    void CheckAndUpdate();
    void UpdateNextStep();
    Engine::Signal<> OnUpdateDone;

protected:
    void Created() override;
    void Paused(bool paused) override;

private:
    DESCRIBED_FIELDS(ContentUpdater)

    void TakeOver(const ContentUpdater& newcomer);
    void OnContentDamaged();
    Engine::Routine OnCheckAndUpdate();
    Engine::Routine Download(int64_t size);

    static inline Engine::Ref<ContentUpdater> _instance;

    std::string cdnUrl; // until the version file names one
    std::vector<std::string> preloadBundles;
    Engine::Ref<BundleUpdateController> bundleUpdate;
    Engine::Ref<UI2::MessageBox> _messageBox;
};

}
