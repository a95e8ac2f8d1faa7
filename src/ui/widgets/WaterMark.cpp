#include "ui/widgets/WaterMark.h"

#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "ui/CreateFromAsset.h"

#include <fmt/core.h>

DESCRIBE_COMPONENT(UI2::WaterMark, (), (_revision, _copyButton), ())

namespace UI2 {

Engine::Ref<WaterMark> WaterMark::Instance() {
    if (_instance)
        return _instance;
    _instance = CreateFromAsset<WaterMark>("ui2/common:WaterMark");
    if (_instance) {
        _instance->Owner().SurviveSceneLoads();
        _instance->OnInit();
    }
    return _instance;
}

void WaterMark::OnInit() {
    if (_copyButton)
        _copyButton->Clicked.Add({this, &WaterMark::Copy});
    client_reivision = staticData_reivision = Unknown;
}

void WaterMark::SetClientRevision(std::string revision) {
    client_reivision = std::move(revision);
    ShowRevisions();
}

void WaterMark::SetStaticDataRevision(std::string revision) {
    staticData_reivision = std::move(revision);
    ShowRevisions();
}

void WaterMark::ShowRevisions() {
    _revision->SetText(
        fmt::format("Client : {:.9} / StaticData : {:.9}", client_reivision, staticData_reivision));
}

void WaterMark::Copy() {
    SetClipBoard(_revision->GetText());
}

std::string WaterMark::ClipBoard() {
    return Engine::Device().Clipboard();
}

void WaterMark::SetClipBoard(const std::string& text) {
    Engine::Device().SetClipboard(text);
}

}
