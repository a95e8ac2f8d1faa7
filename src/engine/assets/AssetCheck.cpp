#include "engine/assets/AssetCheck.h"

#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/assets/AssetPath.h"
#include "engine/assets/BlueprintReader.h"
#include "engine/assets/BundleContent.h"
#include "engine/assets/ComponentClasses.h"
#include "engine/assets/Mistakes.h"
#include "engine/assets/Packaged.h"
#include "engine/assets/Recipes.h"
#include "engine/assets/Template.h"
#include "engine/base/Letters.h"
#include "engine/draw/Fonts.h"
#include "engine/scene/World.h"

#include <fmt/format.h>

#include <algorithm>
#include <ranges>

namespace Engine {
namespace {

using Entry = BundleContent::Entry;

// Whether a component of the object has the operation. One that cannot take the call's text is a mistake.
bool Reaches(const AnimationClip::Call& call, const SceneObject& object, const XmlElement& where) {
    bool reaches = false;
    for (const auto& component : object.Components()) {
        const OperationDescription* operation =
            ComponentClasses::Of(*component)->FindOperation(call.Operation);
        reaches |= operation != nullptr;
        try {
            if (operation != nullptr && operation->Check != nullptr)
                operation->Check(call.Text);
        } catch (const Error& error) {
            where.Complain(
                fmt::format("Its animation calls {} with the wrong text: {}", call.Operation, error.what()));
        }
    }
    return reaches;
}

// Popups and battles wait for the calls of clips: one that reaches nobody would stop the game.
void CheckClip(const AnimationClip& clip, SceneObject& animated, const XmlElement& where) {
    const auto nameOf = [&](const std::string& path) { return path.empty() ? animated.Name() : path; };
    for (const AnimationClip::Track& track : clip.Tracks)
        if (const Ref<SceneObject> moved = animated.Find(track.Path);
            !moved || !AnimatedValue::Find(*moved, track.Property))
            where.Complain(fmt::format("Its animation moves {} of {}, which is not there", track.Property,
                                       nameOf(track.Path)));
    for (const AnimationClip::Call& call : clip.Calls)
        if (const Ref<SceneObject> called = animated.Find(call.Path);
            !called || !Reaches(call, *called, where))
            where.Complain(fmt::format("Its animation calls {}, which no component on {} describes",
                                       call.Operation, nameOf(call.Path)));
}

void CheckAnimations(const PlannedObject& plan, SceneObject& object) {
    for (size_t i = 0; i < plan.Components.size(); ++i) {
        const Component* component = object.Components()[i].get();
        if (const auto* player = dynamic_cast<const ClipPlayer*>(component); player && player->Clip())
            CheckClip(*player->Clip(), object, plan.Components[i].Where);
        if (const auto* animator = dynamic_cast<const Animator*>(component);
            animator && animator->Controller())
            for (const AnimationController::State& state : animator->Controller()->States)
                CheckClip(state.Clip, object, plan.Components[i].Where);
    }
    for (size_t i = 0; i < plan.Children.size(); ++i)
        CheckAnimations(*plan.Children[i], *object.ChildList()[i]);
}

void CheckTemplate(const Template& original) {
    const std::unique_ptr<Blueprint> blueprint = ReadBlueprint(original);
    const std::vector<Ref<SceneObject>> roots = blueprint->Build(nullptr);
    for (size_t i = 0; i < roots.size(); ++i) {
        CheckAnimations(*blueprint->Roots[i], *roots[i]);
        SceneObject::Destroy(roots[i]);
    }
    World::FreeDestroyed();
}

// A glyph that is newer than the font would be painted as an empty box.
void CheckGlyphs(const XmlElement& sprite) {
    for (const char* attribute : {"glyph", "badge"}) {
        std::vector<Detail::Fonts::Placed> letters;
        Detail::Fonts::Get().Set(sprite[attribute], 0, true, letters);
        if (std::ranges::find(letters, 0u, &Detail::Fonts::Placed::Index) != letters.end())
            sprite.Complain(fmt::format("{}: the fonts have no {}", attribute, sprite[attribute]));
    }
}

// The same but for letter case and one letter that is wrong, missing, too many or swapped with the next.
bool IsSlipFor(std::string_view written, std::string_view meant) {
    const std::string a = ToLower(written), b = ToLower(meant);
    const auto [inA, inB] = std::ranges::mismatch(a, b);
    const auto [backInA, backInB] =
        std::mismatch(a.rbegin(), std::reverse_iterator(inA), b.rbegin(), std::reverse_iterator(inB));
    const std::string_view wrong(inA, backInA.base()), right(inB, backInB.base());
    return (wrong.size() < 2 && right.size() < 2) ||
           (wrong.size() == 2 && std::ranges::equal(wrong, right | std::views::reverse));
}

// What a table means is for its reader to say. Here it only has to be XML, and no template or sheet whose
// root is misspelt: that would be missed only when a player gets to it.
void CheckTable(const BundleFile& file, const std::string& text) {
    const std::shared_ptr<AuthoredFile> table = AuthoredFile::Parse(file.Place, text, {});
    if (table == nullptr)
        return;
    const XmlElement root = table->Root();
    std::vector<std::string_view> roots = Recipes::RootNames();
    roots.insert(roots.end(), {"Object", "Use", "Scene"});
    for (const std::string_view meant : roots)
        if (IsSlipFor(root.Name(), meant))
            return root.Complain(fmt::format("There is no root {}; is it {}?", root.Name(), meant));
    if (root.Node.child("Object") || root.Node.child("Use"))
        root.Complain(
            fmt::format("A file of objects has the root Object, Use or Scene, not {}", root.Name()));
}

// Paths know no folders, so the second of a name could never be loaded. Texts, and what came with the app,
// are asked for with their folders.
void CheckNames(Bundle& bundle) {
    std::map<std::pair<AssetKind, std::string>, const Entry*> seen;
    for (const Entry& entry : bundle.Content().Entries()) {
        const bool isSecondForm =
            entry.Kind == AssetKind::Texture || (entry.Kind == AssetKind::Text && entry.File->Parsed);
        if (isSecondForm)
            continue;
        const bool foldersCount = entry.Kind == AssetKind::Text || bundle.Name() == Packaged::BundleName;
        const std::string name =
            fmt::format("{}/{}", foldersCount ? FolderOf(entry.File->Path) : "", entry.Name);
        const auto [first, isNew] = seen.try_emplace({entry.Kind, ToLower(name)}, &entry);
        if (!isNew)
            Report({entry.File->Place, entry.Recipe.Node ? entry.Recipe.File->LineOf(entry.Recipe.Node) : 0,
                    fmt::format("There is a {} named {} in {} already", NameOf(entry.Kind), entry.Name,
                                first->second->File->Path)});
    }
}

}

void CheckAssets(Bundle& bundle) {
    BundleContent& content = bundle.Content();
    content.Origin(); // reads the theme
    for (Entry& entry : content.Entries()) {
        const std::shared_ptr<void> asset = content.Load(entry);
        if (asset != nullptr && (entry.Kind == AssetKind::Template || entry.Kind == AssetKind::Scene))
            CheckTemplate(*std::static_pointer_cast<const Template>(asset));
        if (entry.Kind == AssetKind::Sprite && entry.Replacement == nullptr)
            CheckGlyphs(entry.Recipe);
    }
    for (BundleFile& file : content.Files())
        if (file.Parsed == nullptr && file.Bytes && ToLower(ExtensionOf(file.Path)) == "xml")
            CheckTable(file, *file.Bytes);
    CheckNames(bundle);
}

}
