/*
 * Compares the host's manifest with the device's and sorts the bundles into those to download, to
 * delete and to keep. Voice bundles are told apart by their path prefix: at most one of them is
 * downloaded, for the wanted language or else for English. What will be held afterwards is the
 * download list plus the published bundles on the device that it does not replace.
 */
#include "services/bundle/UpdatePlan.h"

#include "engine/base/Letters.h"
#include "engine/reflect/Describe.h"
#include "services/bundle/BundleConstants.h"

#include <unordered_set>

namespace Bundle {
namespace {

using namespace BundleConstants;

// The views point into the manifest's own names, so it must stay alive and unchanged while the set
// is in use.
std::unordered_set<std::string_view> NamesOf(const Manifest& manifest) {
    std::unordered_set<std::string_view> names;
    for (const Manifest::Item& item : manifest.Items)
        names.insert(item.Name);
    return names;
}

const Manifest::Item& SelectLocalizableItem(const Manifest& remote, Engine::DeviceLanguage language) {
    for (const auto wanted : {language, Engine::DeviceLanguage::English})
        if (const auto found =
                std::ranges::find(remote.Items, LocalizableBundleOf(wanted), &Manifest::Item::Name);
            found != remote.Items.end())
            return *found;
    throw Engine::KeyNotFoundError("LocalizableItem not found!");
}

}

std::string LocalizableBundleOf(Engine::DeviceLanguage language) {
    return std::string(LocalizableBundlePath) + Engine::ToLower(Engine::EnumName(language));
}

UpdatePlan UpdatePlan::Make(const Manifest& remote, const Manifest& local, Engine::DeviceLanguage language) {
    UpdatePlan plan;
    plan.Update = remote.Subtract(local);
    std::erase_if(plan.Update.Items,
                  [](const Manifest::Item& item) { return item.Name.starts_with(LocalizableBundlePath); });

    const Manifest::Item& chosen = SelectLocalizableItem(remote, language);
    if (std::ranges::find(local.Items, chosen) == local.Items.end())
        plan.Update.Add(chosen);
    plan.LocalizableBundleType = chosen.Name.substr(LocalizableBundlePath.size());

    const auto published = NamesOf(remote), replaced = NamesOf(plan.Update);
    plan.NewLocal = plan.Update;
    for (const Manifest::Item& item : local.Items) {
        if (!published.contains(item.Name)) {
            plan.Deprecated.Add(item);
            continue;
        }
        plan.Kept.Add(item);
        // A replaced bundle is already in NewLocal with its new entry. With A1, B1 and C1 held and
        // A2 and B1 published, Update has A2, Deprecated C1, Kept A1 and B1, and NewLocal A2 and
        // B1.
        if (!replaced.contains(item.Name))
            plan.NewLocal.Add(item);
    }
    return plan;
}

}
