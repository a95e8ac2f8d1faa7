/*
 * Finds sprites by name in atlases that are filled on first use, and loads single pictures by
 * their path in a bundle. The methods that take a card id choose the atlas and build the name,
 * then hand over to the getters by name. Those search with Atlas::Find and mostly pass the result
 * through OrLog, which reports a miss. The atlases belong to the one instance, so what one screen
 * has read is there for the next.
 */
#include "services/LoadAllSprite.h"

#include "engine/OfThisRun.h"
#include "engine/assets/Packaged.h"
#include "engine/base/Letters.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Picture.h"
#include "foundation/core/Debug.h"
#include "foundation/shared/Types.h"
#include "services/BundleManager.h"

using Common::Types::PellixNumRange;

namespace {

constexpr std::string_view cannotFind = " can't find texture";

// The range includes Monster and excludes Skill. Ids outside it, below as well as above, are
// looked up as cards.
bool IsMonster(int id) {
    return id >= int(PellixNumRange::Monster) && id < int(PellixNumRange::Skill);
}

// Hands the sprite on unchanged, so a getter can search, report and return in one expression. The
// complaint follows the name directly and therefore begins with a space.
LoadAllSprite::Sprite OrLog(LoadAllSprite::Sprite sprite, std::string_view name, std::string_view complaint) {
    if (!sprite)
        Debug::LogError(fmt::format("{}{}", name, complaint));
    return sprite;
}

}

const LoadAllSprite::Sprites& LoadAllSprite::Atlas::All() {
    // Being empty stands for not yet read, so a bundle that yields no sprites is asked for again
    // at the next call.
    if (_sprites.empty())
        _sprites = BundleManager::LoadAllSprites(_bundle);
    return _sprites;
}

LoadAllSprite::Sprite LoadAllSprite::Atlas::Find(std::string_view name) {
    const Sprites& sprites = All();
    // Walks the atlas from its start and takes the first sprite whose name is exactly equal.
    const auto found = std::ranges::find(sprites, name, &Engine::Sprite::Name);
    return found != sprites.end() ? *found : nullptr;
}

LoadAllSprite& LoadAllSprite::Instance() {
    return Engine::OfThisStart<LoadAllSprite>();
}

LoadAllSprite::Sprite LoadAllSprite::GetMonsterOrSkillAtlas(int id) {
    if (IsMonster(id))
        return GetMonsterAtlas(fmt::format("MonsterAtlas_{}", id));
    if (id >= int(PellixNumRange::SummonerSkill))
        return GetCardAtlas(fmt::format("CardAtlas_{}_2", id % 10 + 1));
    return GetCardAtlas(fmt::format("CardAtlas_{}", id));
}

void LoadAllSprite::GetMonsterOrSkillAtlas(int id, Engine::Ref<Engine::Picture> image, bool gray) {
    image->SetSprite(GetMonsterOrSkillAtlas(id));
    // Set on every call, also for false, so that a picture used again for another card loses its
    // earlier gray.
    SetGrayAtlas(image, gray);
}

LoadAllSprite::Sprite LoadAllSprite::GetMonsterHeadAtlas(int id) {
    if (IsMonster(id))
        return GetMonsterAtlas(fmt::format("MonsterAtlas_head_{}", id));
    Debug::LogError(fmt::format("[GetMonsterHeadAtlas] no monster id : {}", id));
    return nullptr;
}

void LoadAllSprite::SetGrayAtlas(Engine::Ref<Engine::Picture> image, bool gray) {
    image->SetMaterial(gray ? BundleManager::Load<Engine::Material>("material:UI_Grayscale") : nullptr);
}

LoadAllSprite::Sprite LoadAllSprite::GetCardAtlas(std::string_view name) {
    if (Sprite sprite = OrLog(_cardAtlas.Find(name), name, cannotFind))
        return sprite;
    // The miss is already logged under the name that was asked for. This second search is silent
    // and can itself give none.
    return _cardAtlas.Find("CardAtlas_Default");
}

LoadAllSprite::Sprite LoadAllSprite::GetMonsterAtlas(std::string_view name) {
    return OrLog(_monsterAtlas.Find(name), name, cannotFind);
}

LoadAllSprite::Sprite LoadAllSprite::GetUIAtlas(std::string_view name) {
    // A miss here is not logged, since the other atlas may still have the name. A sprite present
    // in both comes from this one.
    if (Sprite sprite = _inGameAtlas2.Find(name))
        return sprite;
    return OrLog(_inGameAtlas.Find(name), name, cannotFind);
}

LoadAllSprite::Sprite LoadAllSprite::GetLobbyUIAtlas(std::string_view name) {
    return OrLog(_lobbyAtlas2.Find(name), name, " can't find texture in origin atlas");
}

LoadAllSprite::Sprite LoadAllSprite::GetCraftUIAtlas(std::string_view name) {
    return OrLog(_craftAtlas.Find(name), name, cannotFind);
}

LoadAllSprite::Sprite LoadAllSprite::GetCubeAtlas(std::string_view name) {
    return OrLog(_cubeAtlas.Find(name), name, cannotFind);
}

LoadAllSprite::Sprite LoadAllSprite::GetEmoticonAtlas(std::string_view name) {
    return OrLog(_emoticonAtlas.Find(name), name, cannotFind);
}

LoadAllSprite::Sprite LoadAllSprite::GetFlagAtlas(std::string_view name) {
    return OrLog(_flagAtlas.Find(name), name, " can't flag atlas");
}

const LoadAllSprite::Sprites& LoadAllSprite::GetClanAtlas() {
    return _clanAtlas.All();
}

LoadAllSprite::Sprite LoadAllSprite::GetClanMark(int index) {
    // Unlike most getters this one logs nothing: an index without an emblem just gives none.
    return _clanAtlas.Find(fmt::format("ClanAtlas_Emblem_{}", index));
}

LoadAllSprite::Sprite LoadAllSprite::GetLoadImage(const std::string& name) {
    return BundleManager::Load<Engine::Sprite>("ui/load_images:" + name);
}

LoadAllSprite::Texture LoadAllSprite::GetMonsterTexture(const std::string& name) {
    // The packaged picture wins over one of the same name in the bundle, which is asked for only
    // when this gives none.
    if (Texture builtIn = Engine::Packaged::Load<Engine::Texture>("TitleMonsters/" + name))
        return builtIn;
    return GetTexture("ui/monster:" + name);
}

LoadAllSprite::Texture LoadAllSprite::GetSummonerTexture(const std::string& name) {
    return GetTexture("ui/summoner:" + name);
}

LoadAllSprite::Texture LoadAllSprite::GetTexture(const std::string& path) {
    return BundleManager::Load<Engine::Texture>(path);
}

std::shared_ptr<const Engine::SpriteSet> LoadAllSprite::GetMapAtlas(std::string mapId) {
    // Has to come before the lowering, which would leave no capitals to match. "InGame_01" becomes
    // "map_01" and then the path "ui/atlas/map_01_atlas".
    Engine::ReplaceAll(mapId, "InGame", "map");
    return BundleManager::Load<Engine::SpriteSet>("ui/atlas/" + Engine::ToLower(mapId) + "_atlas");
}

LoadAllSprite::Sprite LoadAllSprite::GetFullPathSprite(const std::string& bundleAndName) {
    Sprite sprite;
    // Only the first bar divides: "ui/atlas/lobby_atlas|Gold" searches that bundle for "Gold". The
    // Atlas is a temporary, so each call reads the bundle's sprites anew, and the shared pointer
    // keeps the one found. Without a bar the sprite stays none and is logged.
    if (const size_t bar = bundleAndName.find('|'); bar != std::string::npos)
        sprite = Atlas(bundleAndName.substr(0, bar)).Find(bundleAndName.substr(bar + 1));
    return OrLog(sprite, bundleAndName, " can't flag atlas faceAtlas");
}
