/*
 * Gathers the facts about a desktop machine once, at construction, and passes clipboard and page
 * requests on to SDL. The readers of model, system and id have fallbacks, so a missing file or a
 * failed call leaves a usable value. The practice device beneath is told of each text and page as
 * well, and its clipboard serves while SDL's video part is not running.
 */
#include "engine/platform/DesktopDevice.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/device/Files.h"
#include "engine/device/Folders.h"

#include <SDL.h>

#include <fmt/format.h>

#include <memory>
#include <random>

#include <sys/utsname.h>

namespace Engine::Platform {
namespace {

// Whatever is none of the first three counts as Linux.
PlatformKind ThisPlatform() {
#if defined(__ANDROID__)
    return PlatformKind::Android;
#elif defined(_WIN32)
    return PlatformKind::Windows;
#elif defined(__APPLE__)
    return PlatformKind::Mac;
#else
    return PlatformKind::Linux;
#endif
}

std::string ReadModel() {
    try {
        const std::string name = Files::ReadText("/sys/devices/virtual/dmi/id/product_name");
        // Without a line end, find gives npos and substr keeps the whole text.
        return name.substr(0, name.find('\n'));
    } catch (const FileError&) {
        return "Desktop";
    }
}

std::string ReadOperatingSystem() {
    utsname names{};
    return ::uname(&names) == 0 ? fmt::format("{} {} ({})", names.sysname, names.release, names.machine)
                                : "Unknown";
}

DeviceLanguage ReadLanguage() {
    // SDL hands over one block, ended by an entry without a language, or null on failure; the
    // block is freed once, as a whole.
    const std::unique_ptr<SDL_Locale, decltype(&SDL_free)> preferred(SDL_GetPreferredLocales(), SDL_free);
    for (const SDL_Locale* locale = preferred.get(); locale != nullptr && locale->language != nullptr;
         ++locale) {
        const char* country = locale->country != nullptr ? locale->country : "";
        // The list runs from most to least preferred, so the first language the engine knows is
        // taken.
        if (const DeviceLanguage language = LanguageOfLocale(locale->language, country);
            language != DeviceLanguage::Unknown)
            return language;
    }
    return DeviceLanguage::Unknown;
}

// Made once and kept: the services know the device by it. It has a file of its own, since clearing the
// settings must not make this another device.
std::string ReadUniqueId() {
    const std::string path = Files::Join(Folders::PersistentData(), "device-id");
    std::random_device random;
    // Four numbers of eight hex digits, padded with zeros (42 becomes 0000002a), make the 32
    // characters that a kept id is checked for. It is drawn before the file is touched, so there
    // is an id to return even when reading or writing fails.
    std::string id = fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
    try {
        if (Files::Exists(path)) {
            // Any other length counts as no id, even a good one with a line end after it, and the
            // file is then overwritten.
            if (std::string kept = Files::ReadText(path); kept.size() == 32)
                return kept;
            Log::Warning("{} holds no id; making a new one", path);
        }
        Files::Write(path, id);
    } catch (const FileError& error) {
        Log::Error("The device's id is not kept, so the next run will have another: {}", error.what());
    }
    return id;
}

}

DesktopDevice::DesktopDevice() {
    DeviceFacts& facts = Facts();
    facts.Platform = ThisPlatform();
    facts.Model = ReadModel();
    facts.OperatingSystem = ReadOperatingSystem();
    facts.MemoryMegabytes = SDL_GetSystemRAM();
    facts.Language = ReadLanguage();
    facts.UniqueId = ReadUniqueId();
}

// Without a window there is no clipboard to share.
std::string DesktopDevice::Clipboard() const {
    if (SDL_WasInit(SDL_INIT_VIDEO) == 0)
        return PracticeDevice::Clipboard();
    char* text = SDL_GetClipboardText();
    std::string copy = text != nullptr ? text : "";
    // The text belongs to the caller and must go back through SDL_free, hence the copy.
    SDL_free(text);
    return copy;
}

void DesktopDevice::SetClipboard(const std::string& text) {
    PracticeDevice::SetClipboard(text);
    // The first test comes before the call, so SDL is not asked without video; the text is then
    // held by the practice device alone.
    if (SDL_WasInit(SDL_INIT_VIDEO) != 0 && SDL_SetClipboardText(text.c_str()) != 0)
        Log::Warning("The clipboard does not take the text: {}", SDL_GetError());
}

void DesktopDevice::ShowPage(const std::string& address) {
    PracticeDevice::ShowPage(address);
    if (SDL_OpenURL(address.c_str()) != 0)
        Log::Error("The browser cannot be opened: {}", SDL_GetError());
}

}
