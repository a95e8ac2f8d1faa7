#pragma once

#include "engine/assets/AssetKind.h"
#include "engine/base/Ref.h"

#include <memory>
#include <string>
#include <vector>

namespace Engine {
class Picture;
}

// Where screens find their icons and pictures. An atlas is read when the first of its sprites is asked for
// and kept until the game starts anew. What is missing is logged and answered with none.
//
//     icon->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(card.Id));
class LoadAllSprite {
public:
    using Sprite = std::shared_ptr<const Engine::Sprite>;
    using Sprites = std::vector<Sprite>;
    using Texture = std::shared_ptr<Engine::Texture>;

    static LoadAllSprite& Instance();

    // By card id.
    Sprite GetMonsterOrSkillAtlas(int id);
    void GetMonsterOrSkillAtlas(int id, Engine::Ref<Engine::Picture> image, bool gray);
    Sprite GetMonsterHeadAtlas(int id);
    // The look of what cannot be used, or the plain one.
    void SetGrayAtlas(Engine::Ref<Engine::Picture> image, bool gray);

    // By exact name.
    Sprite GetCardAtlas(std::string_view name); // the default card in place of a missing one
    Sprite GetMonsterAtlas(std::string_view name);
    Sprite GetUIAtlas(std::string_view name); // of the battle
    Sprite GetLobbyUIAtlas(std::string_view name);
    Sprite GetCraftUIAtlas(std::string_view name);
    Sprite GetCubeAtlas(std::string_view name);
    Sprite GetEmoticonAtlas(std::string_view name);
    Sprite GetFlagAtlas(std::string_view name);
    const Sprites& GetClanAtlas();
    Sprite GetClanMark(int index);

    // These are not kept here.
    Sprite GetLoadImage(const std::string& name);
    Texture GetMonsterTexture(const std::string& name); // the title's own picture, where it has one
    Texture GetSummonerTexture(const std::string& name);
    Texture GetTexture(const std::string& path);
    std::shared_ptr<const Engine::SpriteSet> GetMapAtlas(std::string mapId);
    Sprite GetFullPathSprite(const std::string& bundleAndName); // "ui/atlas/lobby_atlas|Gold"

private:
    // The sprites of one bundle. As long as that cannot be opened, each search tries again.
    class Atlas {
    public:
        explicit Atlas(std::string bundle) : _bundle(std::move(bundle)) {}
        const Sprites& All();
        Sprite Find(std::string_view name);

    private:
        std::string _bundle;
        Sprites _sprites;
    };

    Atlas _cardAtlas{"ui/atlas/card_atlas"};
    Atlas _monsterAtlas{"ui/atlas/monster_atlas"};
    Atlas _inGameAtlas2{"ui/atlas/in_game_atlas_2"};
    Atlas _inGameAtlas{"ui/atlas/in_game_atlas"};
    Atlas _lobbyAtlas2{"ui/atlas/lobby_atlas"};
    Atlas _emoticonAtlas{"ui/atlas/emoticon_atlas"};
    Atlas _flagAtlas{"ui/atlas/flag_atlas"};
    Atlas _craftAtlas{"ui/atlas/craft_atlas"};
    Atlas _cubeAtlas{"ui/atlas/cube_atlas"};
    Atlas _clanAtlas{"ui/atlas/clan_atlas"};
};
