#include "game/ui/Colouring.h"

#include <cmath>

#include "core/debugging/Devevid.h"
#include "engine/base/Random.h"
#include "engine/base/Time.h"
#include "engine/content/Resources.h"
#include "engine/culture/Unicode.h"
#include "game/animals/GameConstants.h"
#include "localisation_audio/localisation/ILocalizationService.h"

namespace Vexly::Gameplay {

using Debugging::Devevid;

void BackgroundButton::Fields(Engine::FieldVisitor& f) {
    f("m_Renderer", _renderer);
    f("m_HueStepOnUpdate", _hueStepOnUpdate);
}

void BackgroundButton::OnFrame() {
    ShiftBackgroundColor(_hueStepOnUpdate * Engine::Time::Delta());
}

void BackgroundButton::ShiftBackgroundColor(float amount) {
    _colorRampHueValue += amount;
    _colorRampHueValue -= std::floor(_colorRampHueValue);
    SetShaderHueValue(_colorRampHueValue);
}

void BackgroundButton::SetShaderHueValue(float value) {
    if (!_renderer) return Devevid::LogWarning("BackgroundButton", GetName() + ": m_Renderer is null.");
    _renderer->GetMaterial()->SetNumber(GameConstants::HUE_VALUE_PROPERTY_NAME, Engine::Clamp01(value));
}

void LocalizedTexture::Fields(Engine::FieldVisitor& f) {
    f("m_TextureBaseName", _textureBaseName);
    f("m_TextureBasePath", _textureBasePath);
}

void LocalizedTexture::Localize() {
    std::string language = Localization::Services::ILocalizationService::GetActiveLanguageTag();
    auto* renderer = GetObject().Get<Engine::Renderer>();
    if (language.empty() || !renderer || !renderer->GetSharedMaterial()) return;
    auto texture =
        LoadLocalizedTexture(_textureBasePath, _textureBaseName, Engine::Unicode::ToUpper(language));
    if (!texture) texture = LoadLocalizedTexture(_textureBasePath, _textureBaseName, DEFAULT_LOCALIZATION);
    if (texture) renderer->GetMaterial()->SetMainTexture(texture);
}

std::shared_ptr<Engine::Texture> LocalizedTexture::LoadLocalizedTexture(const std::string& basePath,
                                                                        const std::string& baseName,
                                                                        const std::string& localization) {
    return Engine::Resources::Load<Engine::Texture>(basePath + "/" + baseName + localization);
}

void ParticleSystemConfigurator::Fields(Engine::FieldVisitor& f) {
    f("m_ParticleSystem", _particleSystem);
    f("m_RandomizeStartColor", _randomizeStartColor);
    f("m_RandomColors", _randomColors);
}

void ParticleSystemConfigurator::ConfigureParticleSystem() {
    if (_randomizeStartColor) RandomizeStartColor(_particleSystem.Get(), _randomColors);
}

void ParticleSystemConfigurator::RandomizeStartColor(Engine::ParticleSystem* particleSystem,
                                                     const std::vector<Engine::Color>& possibleColors) {
    if (!particleSystem) return Devevid::LogError("ParticleSystemConfigurator", "particleSystem is null.");
    if (possibleColors.empty())
        return Devevid::LogError("ParticleSystemConfigurator", "possibleColors is null (or uninitialized).");
    particleSystem->SetStartColor(possibleColors[Engine::Random::Index(possibleColors.size())]);
}

}  // namespace Vexly::Gameplay
