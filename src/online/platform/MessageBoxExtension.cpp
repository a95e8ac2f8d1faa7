#include "online/platform/MessageBoxExtension.h"

#include "foundation/shared/Utf16.h"
#include "foundation/util/ApplicationUtility.h"
#include "services/analytics/AnalyticsMgr.h"
#include "services/analytics/CheckNetworkAlarm.h"
#include "staticdata/locale/Localizing.h"
#include "ui/popups/MessageBox.h"

namespace UI2 {

void MessageBoxExtension::OpenNetworkError(Engine::Ref<MessageBox> box, const std::string& error,
                                           const std::string& restApi) {
    Analytics::CheckNetworkAlarm::OccurNetError();
    Analytics::AnalyticsMgr::LogEvent("NetError", "RestApi", restApi);
    const int code = ErrorCodeOf(restApi);
    Debug::LogError(fmt::format("Network Error {} api:{} ErrorCode : {}", error, restApi, code));

    const Common::Localizing& texts = Common::Localizing::Instance();
    std::string message = texts.GetValue("UI.RunErrors.NetworkError");
    if (!restApi.empty())
        message += fmt::format("\n ErrorCode : {}", code);
    box->AddButton(texts.MessageBox_OK.GetValue(), &Foundation::ApplicationUtility::Quit,
                   UIButton::ColorType::Blue);
    box->OnCloseButtonClick.Add(&Foundation::ApplicationUtility::Quit);
    box->Open("", message);
    box->FloatOnTop();
}

int MessageBoxExtension::ErrorCodeOf(std::string_view restApi) {
    uint32_t hashes[] = {5381, 5381}; // of the units at even and at odd places
    size_t place = 0;
    for (const char16_t unit : Common::Utility::ToUtf16(restApi)) {
        uint32_t& hash = hashes[place++ % 2];
        hash = hash * 33 ^ unit;
    }
    return static_cast<int32_t>(hashes[0] + hashes[1] * 1566083941u);
}

}
