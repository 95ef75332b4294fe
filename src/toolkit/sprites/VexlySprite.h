#pragma once

#include <memory>
#include <string>

#include "engine/drawing/MeshRenderer.h"
#include "toolkit/sprites/VexlySpriteAtlasData.h"

namespace Vexly::Sprites {

/// Shows a picture of an atlas. It brings the mesh renderer that it needs; a material that others put on that
/// renderer stays, and only its main texture follows the picture.
class VexlySprite : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    /// None for a name that no shader has.
    static const Engine::Shader* FindShader(std::string_view name) { return Engine::Shader::Find(name); }

    /// Where the atlas's materials come from; the atlas's own one unless set.
    std::shared_ptr<const Engine::AssetBundle> SourceBundle;

    VexlySpriteAtlasData* GetAtlasData() const { return _atlasData.Get(); }
    void SetAtlasData(VexlySpriteAtlasData* atlas);
    /// The picture's place in the atlas; -1 without an atlas.
    int GetSpriteId() const;
    /// An id that the atlas lacks changes nothing.
    void SetSpriteId(int id);
    const std::string& GetCurrentSprite() const { return _currentSprite; }
    void SetCurrentSprite(const std::string& name);

    /// For a name that the atlas lacks: the first picture.
    void SwitchSprite(const std::string& name) {
        if (_atlasData) SetCurrentSprite(name);
    }
    int GetSpriteIdFromName(const std::string& name) const;
    /// Shows the first picture of another atlas.
    void SwitchCollection(VexlySpriteAtlasData* newAtlas);
    void SwitchCollectionAndSprite(VexlySpriteAtlasData* newAtlas, int spriteId);
    void SwitchCollectionAndSprite(VexlySpriteAtlasData* newAtlas, const std::string& spriteName);

    Engine::Color GetColor() const { return _color; }
    /// Sets the alpha, too.
    void SetColor(Engine::Color color);
    float GetAlpha() const { return _alpha; }
    void SetAlpha(float alpha);
    bool IsUsingVertexColor() const { return _useVertexColor; }
    /// Without it the picture keeps its own colours.
    void SetUseVertexColor(bool useVertexColor);

    Engine::MeshRenderer& GetMeshRenderer() const;
    const std::shared_ptr<Engine::Mesh>& GetSpriteMesh();
    /// The one that suits the screen among those that have the picture. None without an atlas.
    const AtlasDataResolution* GetResolution() const;
    /// None when the atlas lacks the picture.
    const SpriteData* GetCurrentSpriteData() const;
    /// Whether the renderer shows the atlas's own material.
    bool IsUsingOriginalMaterial() const;

    /// Takes up what has changed in the atlas.
    void Refresh();
    /// Takes up what has changed in the atlas, and goes back to the atlas's own material.
    void Rebuild();
    /// Lets go of the atlas, so that its textures can leave the memory.
    void Unload();

protected:
    /// As it was last set; animations write it.
    float _alpha = 1;

private:
    void TakeFirstSprite();
    void TakeOverSpriteId();
    std::shared_ptr<Engine::Material> GetMaterial(const std::string& path) const;
    void BuildMesh(const SpriteData& data);
    void UpdateColors();
    void UpdateMaterial(const SpriteData& data);
    void Clean();

    Engine::Ref<VexlySpriteAtlasData> _atlasData;
    Engine::Color _color = Engine::Color::White;
    std::string _currentSprite;
    bool _useVertexColor = true;
    /// By which older content chooses the picture; -1 once its name is known.
    int _spriteId = -1;

    std::shared_ptr<Engine::Mesh> _mesh;
    /// The atlas's material that it put on the renderer last.
    std::shared_ptr<Engine::Material> _pageMaterial;
};

}  // namespace Vexly::Sprites
