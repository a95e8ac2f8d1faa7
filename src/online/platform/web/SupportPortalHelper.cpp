/*
 * Adds facts about the device to the claims of a support token. It only appends, so what the
 * caller put in before stays in front, and the names used here become the names in the token.
 * GetOS and GetShaderLevel turn raw facts into readable text first.
 */
#include "online/platform/web/SupportPortalHelper.h"

#include "engine/base/Split.h"
#include "engine/device/Device.h"
#include "engine/reflect/Describe.h"

namespace Lobby {

void SupportPortalHelper::SetAppInfo(Payload& payload) {
    const Engine::DeviceFacts& device = Engine::Device().Facts();
    payload.emplace_back("deviceId", device.UniqueId);
    payload.emplace_back("deviceModel", device.Model);
    payload.emplace_back("systemMemorySize", device.MemoryMegabytes);
    payload.emplace_back("systemLanguage", Engine::EnumName(device.Language));
    payload.emplace_back("operatingSystem", GetOS());
    payload.emplace_back("graphicsDeviceName", device.Graphics.Device);
    payload.emplace_back("graphicsShaderLevel", GetShaderLevel());
    payload.emplace_back("graphicsMemorySize", device.Graphics.MemoryMegabytes);
}

std::string SupportPortalHelper::GetOS() {
    const std::string_view system = Engine::Device().Facts().OperatingSystem;
    // Cuts at the last opening bracket and trims the space before it: "Windows 11 (10.0.22000)
    // 64bit" becomes "Windows 11". Without a bracket rfind gives npos, and substr keeps the whole
    // name.
    return std::string(Engine::Trimmed(system.substr(0, system.rfind('('))));
}

std::string SupportPortalHelper::GetShaderLevel() {
    // Only the listed levels have a text. Any other, such as 51, gives an empty one, and the claim
    // is still sent.
    switch (Engine::Device().Facts().Graphics.ShaderLevel) {
    case 20:
        return "Shader Model 2.0";
    case 25:
        return "Shader Model 2.5 (DX11 feature level 9.3 feature set)";
    case 30:
        return "Shader Model 3.0";
    case 35:
        return "OpenGL ES 3.0 capabilities (Shader Model 3.0 + integers, texture arrays, instancing)";
    case 40:
        return "Shader Model 4.0 (DX10.0)";
    case 45:
        return "Metal / OpenGL ES 3.1 capabilities (Shader Model 3.5 + compute shaders)";
    case 46:
        return "OpenGL 4.1 capabilities (Shader Model 4.0 + tessellation)";
    case 50:
        return "Shader Model 5.0 (DX11.0)";
    default:
        return "";
    }
}

}
