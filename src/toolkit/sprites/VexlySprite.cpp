/*
 * Turns an entry of an atlas into a mesh and a material on the object's renderer. Changes of atlas
 * or picture end in Refresh, which settles the name, finds the data in a fitting resolution and
 * then builds mesh, colours and material in that order. Changes of colour only go through
 * UpdateColors. The name in _currentSprite identifies the picture; a _spriteId of 0 or more is an
 * id still waiting to be turned into a name.
 */
#include "toolkit/sprites/VexlySprite.h"

#include <algorithm>

#include "core/debugging/Devevid.h"
#include "engine/content/Resources.h"
#include "engine/objects/PlaceName.h"
#include "toolkit/sprites/ScreenScale.h"

namespace Vexly::Sprites {

void VexlySprite::Fields(Engine::FieldVisitor& f) {
    f("_atlasData", _atlasData);
    f("_color", _color);
    f("_alpha", _alpha);
    f("_currentSprite", _currentSprite);
    f("_useVertexColor", _useVertexColor);
    f("_spriteId", _spriteId);
    f.Accept("UsingOriginalMaterial");
    f.CopyOnly("SourceBundle", SourceBundle);
    f.CopyOnly("_pageMaterial", _pageMaterial);
}

void VexlySprite::OnCreated() {
    // GetSpriteMesh or a setter may have built the mesh already.
    if (!_mesh) Refresh();
}

void VexlySprite::SetAtlasData(VexlySpriteAtlasData* atlas) {
    if (_atlasData == atlas) return;
    _atlasData = atlas;
    Refresh();
}

int VexlySprite::GetSpriteId() const {
    return _atlasData ? GetSpriteIdFromName(_currentSprite) : -1;
}

void VexlySprite::SetSpriteId(int id) {
    if (_atlasData && id >= 0 && id < _atlasData->GetSpriteCount())
        SetCurrentSprite(_atlasData->GetSprites()[static_cast<std::size_t>(id)]);
}

void VexlySprite::SetCurrentSprite(const std::string& name) {
    // With an id still waiting, even the same name must go on: the id would otherwise replace it
    // at a later Refresh.
    if (name == _currentSprite && _spriteId < 0) return;
    _currentSprite = name;
    _spriteId = -1;
    Refresh();
}

int VexlySprite::GetSpriteIdFromName(const std::string& name) const {
    return _atlasData ? std::max(_atlasData->FindSprite(name), 0) : 0;
}

void VexlySprite::SwitchCollection(VexlySpriteAtlasData* newAtlas) {
    // Comes before the comparison, because the same atlas may now need another bundle, and before
    // SetAtlasData, whose Refresh already loads the material from it.
    SourceBundle = newAtlas ? newAtlas->SourceBundle : nullptr;
    if (_atlasData == newAtlas) return;
    // An empty name makes Refresh take the new atlas's first picture without a warning.
    _currentSprite.clear();
    _spriteId = -1;
    SetAtlasData(newAtlas);
}

void VexlySprite::SwitchCollectionAndSprite(VexlySpriteAtlasData* newAtlas, int spriteId) {
    SwitchCollection(newAtlas);
    SetSpriteId(spriteId);
}

void VexlySprite::SwitchCollectionAndSprite(VexlySpriteAtlasData* newAtlas, const std::string& spriteName) {
    SwitchCollection(newAtlas);
    SwitchSprite(spriteName);
}

void VexlySprite::SetColor(Engine::Color color) {
    _color = color;
    // _alpha and _color.a are kept equal here and in SetAlpha, as only _color reaches the mesh.
    _alpha = color.a;
    UpdateColors();
}

void VexlySprite::SetAlpha(float alpha) {
    _alpha = alpha;
    _color.a = alpha;
    UpdateColors();
}

void VexlySprite::SetUseVertexColor(bool useVertexColor) {
    _useVertexColor = useVertexColor;
    UpdateColors();
}

Engine::MeshRenderer& VexlySprite::GetMeshRenderer() const {
    return GetObject().GetOrAdd<Engine::MeshRenderer>();
}

const std::shared_ptr<Engine::Mesh>& VexlySprite::GetSpriteMesh() {
    if (!_mesh) Refresh();
    return _mesh;
}

const AtlasDataResolution* VexlySprite::GetResolution() const {
    if (!_atlasData || _atlasData->GetResolutions().empty()) return nullptr;
    const auto& resolutions = _atlasData->GetResolutions();
    const AtlasDataResolution* suitable = &resolutions.back();
    // Goes from the back and expects the smallest scale there. With scales 4, 2 and 1 that all
    // have the picture, a screen scale of 2.5 passes 1, takes 2 and stops at 4. At 0.5 it stops at
    // once and keeps the last one.
    for (auto resolution = resolutions.rbegin(); resolution != resolutions.rend(); ++resolution) {
        if (!resolution->Find(_currentSprite)) continue;
        if (ScreenScale::Get() < resolution->Scale) break;
        suitable = &*resolution;
    }
    return suitable;
}

const SpriteData* VexlySprite::GetCurrentSpriteData() const {
    const AtlasDataResolution* resolution = GetResolution();
    return resolution ? resolution->Find(_currentSprite) : nullptr;
}

bool VexlySprite::IsUsingOriginalMaterial() const {
    const auto& shown = GetMeshRenderer().GetSharedMaterial();
    // A renderer without a material counts as original, so UpdateMaterial fills it. New renderers
    // and Rebuild depend on this.
    return !shown || shown == _pageMaterial;
}

void VexlySprite::Refresh() {
    // Must come first, since all the steps below look the picture up by name.
    TakeOverSpriteId();
    if (!_atlasData || _spriteId >= 0) return;
    if (_atlasData->GetSpriteCount() > 0 && _atlasData->FindSprite(_currentSprite) < 0) TakeFirstSprite();
    const SpriteData* data = GetCurrentSpriteData();
    // Without data the previous mesh and material stay on the screen.
    if (!data || data->Vertices.empty()) return;
    BuildMesh(*data);
    // Needs the new mesh, because there must be one colour for each vertex.
    UpdateColors();
    UpdateMaterial(*data);
}

void VexlySprite::TakeFirstSprite() {
    if (!_currentSprite.empty())
        Debugging::Devevid::LogWarning("VexlySprite", Engine::GetPlaceName(GetObject()) +
                                                          ": there is no sprite \"" + _currentSprite +
                                                          "\" in \"" + _atlasData->GetName() + "\"");
    _currentSprite = _atlasData->GetSprites().front();
}

void VexlySprite::TakeOverSpriteId() {
    // Until the checks here and below pass, the id is kept and Refresh builds nothing.
    if (_spriteId < 0 || !_atlasData || _atlasData->GetCreatedVersion().empty()) return;
    if (_spriteId >= _atlasData->GetSpriteCount()) return;
    _currentSprite = _atlasData->GetSprites()[static_cast<std::size_t>(std::exchange(_spriteId, -1))];
}

std::shared_ptr<Engine::Material> VexlySprite::GetMaterial(const std::string& path) const {
    // Needs an atlas, which Refresh has checked before it comes here.
    const auto& bundle = SourceBundle ? SourceBundle : _atlasData->SourceBundle;
    if (!bundle) return Engine::Resources::Load<Engine::Material>(path);
    // The bundle is asked for the bare name: "pages/hero.mat" becomes "hero". If it has none, the
    // material used last stays.
    auto material = bundle->Load(typeid(Engine::Material), Engine::Path(path).stem().string());
    return material ? std::static_pointer_cast<Engine::Material>(material) : _pageMaterial;
}

void VexlySprite::BuildMesh(const SpriteData& data) {
    // The mesh is made once and refilled afterwards, so the filter keeps pointing at the same one.
    if (!_mesh) {
        _mesh = std::make_shared<Engine::Mesh>();
        GetObject().GetOrAdd<Engine::MeshFilter>().SetSharedMesh(_mesh);
    }
    _mesh->SetName(data.Name);
    _mesh->SetVertices(data.Vertices);
    _mesh->SetUvs(data.Uvs);
    _mesh->SetTriangles(data.Indices);
}

void VexlySprite::UpdateColors() {
    if (!_mesh) return;
    std::vector<Engine::Color32> colors;
    // Without vertex colours the list stays empty, which takes earlier colours off the mesh.
    if (_useVertexColor) colors.assign(_mesh->GetVertexCount(), Engine::Color32(_color));
    if (colors != _mesh->GetColors()) _mesh->SetColors(std::move(colors));
}

void VexlySprite::UpdateMaterial(const SpriteData& data) {
    auto page = GetMaterial(data.Material);
    Engine::MeshRenderer& renderer = GetMeshRenderer();
    // Compares with the page material of the previous refresh, so _pageMaterial may only be
    // replaced at the end.
    if (IsUsingOriginalMaterial()) {
        if (renderer.GetSharedMaterial() != page) renderer.SetSharedMaterial(page);
    } else if (page && renderer.GetSharedMaterial()->GetMainTexture() != page->GetMainTexture()) {
        renderer.GetMaterial()->SetMainTexture(page->GetMainTexture());
    }
    _pageMaterial = std::move(page);
}

void VexlySprite::Rebuild() {
    // With the renderer emptied first, Refresh no longer sees a foreign material and puts the
    // atlas's own one back.
    Clean();
    Refresh();
}

void VexlySprite::Clean() {
    GetMeshRenderer().SetSharedMaterial(nullptr);
    _pageMaterial = nullptr;
}

void VexlySprite::Unload() {
    _atlasData = nullptr;
    Clean();
    // Runs last, after the atlas and the material have been let go; earlier, this sprite would
    // still hold them.
    Engine::Resources::ReleaseUnused();
}

}  // namespace Vexly::Sprites
