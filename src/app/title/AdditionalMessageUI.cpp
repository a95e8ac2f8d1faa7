/*
 * Fills and shows the panel that names the size of a download, with texts the caller has already
 * looked up, and hides it again.
 */
#include "app/title/AdditionalMessageUI.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "services/analytics/AnalyticsMgr.h"

DESCRIBE_RECORD(App::AdditionalMessageUI, (), (Parent, TitleField, DescField1, DescField2))

namespace App {

void AdditionalMessageUI::ShowAdditionalMessage(const std::string& top, const std::string& bottom,
                                                float mebibytes) {
    constexpr float leastShown = 0.1f; // nobody should be asked to download "0.0 MB"
    // Each showing is logged, a retry's too, in whole units with the fraction cut off: 12.7 gives
    // 12 and 0.4 gives 0.
    Analytics::AnalyticsMgr::LogAssetbudle_Ask(static_cast<int64_t>(mebibytes));
    Parent->SetShown(true);
    TitleField->SetText(top);
    // Only the label is raised to the least value: 0.03 reads "0.1 MB", while 12.34 reads "12.3
    // MB".
    DescField1->SetText(Foundation::FormatText("{0:0.0} MB", std::max(mebibytes, leastShown)));
    DescField2->SetText(bottom);
}

void AdditionalMessageUI::HideAdditionalMessage() {
    Parent->SetShown(false);
}

}
