/*
 * Parses authored XML, hands its elements and attributes to readers, and finds the assets that it
 * names. Parse keeps the text for counting lines and fills in theme values before any reader sees
 * the attributes. Readers throw an Error for a bad value; Try and ReadAttributes catch it and
 * report it with file and line, so that reading goes on and one pass can show several mistakes. An
 * XmlElement points to its file without owning it, so the file must outlive it.
 */
#include "engine/assets/AuthoredFile.h"

#include "engine/assets/AssetPath.h"
#include "engine/assets/Assets.h"
#include "engine/assets/BundleContent.h"
#include "engine/assets/Mistakes.h"
#include "engine/assets/Theme.h"
#include "engine/base/Split.h"
#include "engine/reflect/Describe.h"

#include <fmt/format.h>

#include <algorithm>

DESCRIBE_ENUM(Engine::AssetKind, (None, AnimationClip, AnimationController, Curve, Material, Scene, Sound,
                                  Sprite, SpriteSet, Template, Text, Texture))

namespace Engine {

std::string_view NameOf(AssetKind kind) {
    // Dereferenced unchecked, so a new kind must also be added to the DESCRIBE_ENUM list above.
    return *TypeOf<AssetKind>().FindMemberName(static_cast<int64_t>(kind));
}

std::string_view XmlElement::Required(const char* attribute) const {
    if (!Has(attribute))
        throw FormatError(fmt::format("{} needs the attribute {}", Name(), attribute));
    return (*this)[attribute];
}

std::vector<XmlElement> XmlElement::Children() const {
    std::vector<XmlElement> children;
    for (const pugi::xml_node child : Node.children()) {
        // The default parse options drop comments, declarations and blank text, so what isn't an
        // element here is text that somebody wrote.
        if (child.type() == pugi::node_element)
            children.push_back({File, child});
        else
            Complain(fmt::format("{} holds the stray text \"{}\"", Name(), Trimmed(child.value())));
    }
    return children;
}

void XmlElement::Complain(std::string text) const {
    Report({File->Name(), File->LineOf(Node), std::move(text)});
}

// Catches just Error; other exceptions pass through. What `read` had done before it threw stays
// done.
void XmlElement::Try(const std::function<void()>& read) const {
    try {
        read();
    } catch (const Error& error) {
        Complain(error.what());
    }
}

void XmlElement::ReadAttributes(const std::function<void(std::string_view, std::string_view)>& read,
                                std::initializer_list<std::string_view> except) const {
    for (const pugi::xml_attribute attribute : Node.attributes()) {
        if (std::ranges::find(except, attribute.name()) != except.end())
            continue;
        try {
            // Looking up by name gives the first attribute of that name, so a repeated one differs
            // from it: of a="1" a="2" the 1 is read and the 2 reported.
            if (Node.attribute(attribute.name()) != attribute)
                throw DuplicateKeyError("it stands twice");
            read(attribute.name(), attribute.value());
        } catch (const Error& error) {
            Complain(fmt::format("{}: {}", attribute.name(), error.what()));
        }
    }
}

void XmlElement::AllowOnly(std::initializer_list<std::string_view> attributes) const {
    // The allowed names are passed as the exceptions, so the callback, which does nothing but
    // throw, runs for the others.
    ReadAttributes([&](auto, auto) { throw FormatError(fmt::format("{} has no such attribute", Name())); },
                   attributes);
}

std::shared_ptr<AuthoredFile> AuthoredFile::Parse(std::string name, std::string text, Origin origin) {
    auto file = std::make_shared<AuthoredFile>();
    file->_name = std::move(name);
    file->_text = std::move(text);
    file->_origin = std::move(origin);
    // load_buffer parses a copy, so _text stays as written and offsets into it still give the
    // right line.
    const pugi::xml_parse_result result = file->_document.load_buffer(
        file->_text.data(), file->_text.size(), pugi::parse_default, pugi::encoding_utf8);
    if (!result) {
        Report({file->_name, file->LineAt(result.offset), result.description()});
        return nullptr;
    }
    // Reported, but the file is still used with its first root.
    if (const pugi::xml_node second = file->Root().Node.next_sibling())
        XmlElement{file.get(), second}.Complain("A file has only one root");
    // Without an @ anywhere there is nothing to fill in, which spares the walk through the
    // document.
    if (file->_origin.Theme != nullptr && file->_text.contains('@'))
        file->FillInTheme();
    return file;
}

// Finds the root's name without parsing: in <?xml?><!-- <Old/> --><Object name="a"> it passes the
// declaration, jumps over the comment and returns "Object". The result is a view into `text`, and
// empty when there is no root.
std::string_view AuthoredFile::PeekAtRoot(std::string_view text) {
    for (size_t at = text.find('<'); at != std::string_view::npos; at = text.find('<', at + 1)) {
        const std::string_view rest = text.substr(at + 1);
        // Jumps to the comment's end, so tags inside it don't count. In a comment that isn't
        // closed, min turns npos into the text's size; otherwise at + 1 would wrap to 0 and the
        // search would go round forever.
        if (rest.starts_with("!--"))
            at = std::min(text.find("-->", at), text.size());
        else if (!rest.starts_with('?') && !rest.starts_with('!'))
            return rest.substr(0, rest.find_first_of(" \t\r\n/>"));
    }
    return {};
}

// Counts from 1: the line breaks before the offset, plus one. An offset outside the text is
// clamped to its ends.
int AuthoredFile::LineAt(ptrdiff_t offset) const {
    return 1 + int(std::count(_text.begin(),
                              _text.begin() + std::clamp<ptrdiff_t>(offset, 0, std::ssize(_text)), '\n'));
}

void AuthoredFile::FillInTheme() {
    // Serves as a walk over all nodes: the callback returns false each time, so the search doesn't
    // stop early.
    _document.find_node([&](pugi::xml_node node) {
        for (pugi::xml_attribute attribute = node.first_attribute(), next; attribute; attribute = next) {
            // Fetched first, because the attribute may be removed below and can't be asked for its
            // neighbour then.
            next = attribute.next_attribute();
            if (!std::string_view(attribute.value()).contains('@'))
                continue;
            try {
                attribute.set_value(_origin.Theme->FillIn(attribute.value()).c_str());
            } catch (const Error& error) {
                XmlElement{this, node}.Complain(fmt::format("{}: {}", attribute.name(), error.what()));
                // Removed, so that no reader takes the unfilled text for a value and complains a
                // second time.
                node.remove_attribute(attribute);
            }
        }
        return false;
    });
}

std::shared_ptr<Bundle> AuthoredFile::FindBundle(const std::string& name) const {
    // The file's own bundle is used directly while it lives and has content; otherwise the name is
    // looked up like any other.
    if (name == _origin.BundleName)
        if (auto home = _origin.Home.lock(); home != nullptr && !home->Content().IsEmpty())
            return home;
    return _origin.Others ? _origin.Others(name) : Assets::FindBundle(name);
}

std::shared_ptr<void> AuthoredFile::FindAsset(AssetKind kind, std::string_view text) {
    if (Trimmed(text).empty())
        return nullptr;
    const AssetPath path = AssetPath::Parse(Trimmed(text));
    // A path without a bundle means the file's own, unlike in Assets::Load, where it finds
    // nothing.
    const std::string& bundleName = path.BundleName.empty() ? _origin.BundleName : path.BundleName;
    const std::shared_ptr<Bundle> bundle = FindBundle(bundleName);
    if (bundle == nullptr)
        throw KeyNotFoundError(
            fmt::format("there is no bundle \"{}\" to look for {} in", bundleName, path.Name));
    BundleContent::Entry* entry = bundle->Content().Find(kind, path.Name);
    if (entry == nullptr)
        throw KeyNotFoundError(fmt::format("{} has no {} named {}", bundleName, NameOf(kind), path.Name));
    // Loading can fail for an entry that exists; this gets its own message, so that a broken asset
    // isn't taken for a missing one.
    std::shared_ptr<void> asset = bundle->Content().Load(*entry);
    if (asset == nullptr)
        throw KeyNotFoundError(fmt::format("{}:{} is broken", bundleName, path.Name));
    // Noted after a successful load: the files that this one depends on, including the one that
    // replaces the entry's own.
    for (const BundleFile* file : {entry->File, entry->Replacement})
        if (file != nullptr)
            _needs.insert({bundleName, file->Path});
    return asset;
}

}
