/*
 * Loads the shared curves from their XML table. An empty set is put in place first, so the
 * accessor has something to return even when reading fails.
 */
#include "staticdata/tables/DataAssetSharer.h"

#include "engine/Frame.h"
#include "staticdata/tables/AnimationCurves.h"
#include "staticdata/tables/TableFile.h"

namespace Pool {

void DataAssetSharer::Init() {
    using namespace Common::StaticInfo;
    // Each run of Init books the next one. The check keeps a restart from creating an instance
    // that nobody has asked for yet.
    Engine::AtNextStart([] {
        if (IsInit())
            Instance()->Init();
    });
    _animationCurves = std::make_shared<Info::AnimationCurves>(); // stays when the file cannot be read
    const std::string path = "static_data/common:AnimationCurves.xml";
    const auto curves = TableFile::IfThere(
        [&] { return TableFile::ReadSingleXml(path, Engine::Described<Info::AnimationCurves>::Type()); });
    if (curves.Object != nullptr)
        _animationCurves = curves.As<Info::AnimationCurves>();
    else
        Debug::LogError("AnimationCurves not found, path : " + path);
}

}
