#pragma once

#include "app/title/AbstractUpdateScreen.h"

namespace App {

// The update screen of the title: tips about monsters pass the time of the download.
class BundleUpdateController final : public AbstractUpdateScreen {
public:
    void ShowUpdate(bool alreadyDone);

protected:
    void ShowDownloadPage() override { ShowUpdate(false); }
};

}
