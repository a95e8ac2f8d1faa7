#include "ui/widgets/WWWTexture.h"

#include "engine/device/WebRequest.h"
#include "engine/draw/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Layout.h"
#include "engine/ui/RawPicture.h"
#include "foundation/core/Debug.h"

namespace UI2::WWWTexture {

using namespace Engine;

namespace {

std::shared_ptr<Texture> PictureOf(const WebRequest& request, const std::string& url) {
    if (request.HasFailed()) {
        Debug::LogWarning(fmt::format("The picture {} did not come: {}", url, request.Error()));
        return nullptr;
    }
    const std::string& file = request.Text();
    return Texture::FromFile({reinterpret_cast<const uint8_t*>(file.data()), file.size()}, url);
}

glm::vec2 Fitted(glm::vec2 native, float width, float height) {
    if (width != 0 && height != 0)
        return {width, height};
    if (width != 0)
        return native * (width / native.x);
    if (height != 0)
        return native * (height / native.y);
    return native;
}

}

Routine GetTexture(std::string url, Ref<RawPicture> image, Ref<SceneObject> rectTransform,
                   float fiexibleWidth, float fiexibleHeight) {
    if (url.empty() || !image)
        co_return;
    const WebRequest request = WebRequest::Get(url);
    while (image && !request.IsDone())
        co_yield NextFrame();
    if (!image)
        co_return;
    const std::shared_ptr<Texture> texture = PictureOf(request, url);
    if (texture == nullptr || texture->Width() <= 0 || texture->Height() <= 0)
        co_return;
    image->Owner().SetShown(true);
    image->SetTexture(texture);
    image->Owner().Transform.SetSize(Fitted(texture->Size(), fiexibleWidth, fiexibleHeight));
    Layout::Now(rectTransform);
}

}
