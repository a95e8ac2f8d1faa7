#pragma once

#include "engine/assets/Bundle.h"

#include <pugixml.hpp>

#include <set>

namespace Engine {

class AuthoredFile;
class Theme;

// An element of an authored file, which must outlive it.
struct XmlElement {
    AuthoredFile* File = nullptr;
    pugi::xml_node Node;

    std::string_view Name() const { return Node.name(); }
    bool Has(const char* attribute) const { return !Node.attribute(attribute).empty(); }
    std::string_view operator[](const char* attribute) const { return Node.attribute(attribute).value(); }
    // FormatError when it is missing.
    std::string_view Required(const char* attribute) const;
    // Text between them is a mistake.
    std::vector<XmlElement> Children() const;

    void Complain(std::string text) const;
    // An Error that `read` throws is a mistake of this element, and reading goes on after it.
    void Try(const std::function<void()>& read) const;
    // The same for each attribute but the given ones.
    void ReadAttributes(const std::function<void(std::string_view name, std::string_view value)>& read,
                        std::initializer_list<std::string_view> except = {}) const;
    void AllowOnly(std::initializer_list<std::string_view> attributes) const;
};

// A parsed template, scene or sheet, with the theme's values filled in.
class AuthoredFile {
public:
    // Where it lies, and so where its paths lead.
    struct Origin {
        std::string BundleName;
        std::weak_ptr<Bundle> Home;
        BundleSource Others;
        std::shared_ptr<const Engine::Theme> Theme;
    };
    struct Need {
        std::string BundleName;
        std::string Path;
        friend auto operator<=>(const Need&, const Need&) = default;
    };

    // None, and a mistake, when the text is no XML.
    static std::shared_ptr<AuthoredFile> Parse(std::string name, std::string text, Origin origin);
    // The name of a text's first element, without parsing it.
    static std::string_view PeekAtRoot(std::string_view text);

    const std::string& Name() const { return _name; }
    XmlElement Root() { return {this, _document.document_element()}; }
    int LineOf(pugi::xml_node node) const { return LineAt(node.offset_debug()); }

    // What a path in this file names; none for an empty one. KeyNotFoundError when it is missing.
    std::shared_ptr<void> FindAsset(AssetKind kind, std::string_view path);
    // The files of all that was found so far.
    const std::set<Need>& Needs() const { return _needs; }

private:
    int LineAt(ptrdiff_t offset) const;
    void FillInTheme();
    std::shared_ptr<Bundle> FindBundle(const std::string& name) const;

    std::string _name;
    std::string _text;
    pugi::xml_document _document;
    Origin _origin;
    std::set<Need> _needs;
};

// As files call it: "Sprite".
std::string_view NameOf(AssetKind kind);

}
