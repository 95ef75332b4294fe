#pragma once

#include "engine/drawing/ParticleSystem.h"

/// Components that choose how something is coloured.
namespace Vexly::Gameplay {

/// A background whose colour runs through all hues.
class BackgroundButton : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;

    /// A full round is 1.
    void ShiftBackgroundColor(float amount);
    void SetShaderHueValue(float value);

private:
    Engine::Ref<Engine::Renderer> _renderer;
    /// In each second.
    float _hueStepOnUpdate = 0.05f;
    float _colorRampHueValue = 0;
};

/// Shows the texture of the player's language: "Textures/Logo/TitleFR", else "Textures/Logo/TitleEN".
class LocalizedTexture : public Engine::Component {
public:
    static constexpr const char* DEFAULT_LOCALIZATION = "EN";

    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { Localize(); }

    void Localize();
    /// None when there is no such texture.
    static std::shared_ptr<Engine::Texture> LoadLocalizedTexture(const std::string& basePath,
                                                                 const std::string& baseName,
                                                                 const std::string& localization);

private:
    std::string _textureBaseName;
    std::string _textureBasePath;
};

/// Gives particles a colour at random.
class ParticleSystemConfigurator : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override { ConfigureParticleSystem(); }

    void ConfigureParticleSystem();
    static void RandomizeStartColor(Engine::ParticleSystem* particleSystem,
                                    const std::vector<Engine::Color>& possibleColors);

private:
    Engine::Ref<Engine::ParticleSystem> _particleSystem;
    bool _randomizeStartColor = false;
    std::vector<Engine::Color> _randomColors{{0, 0, 1, 1}, {0, 1, 0, 1}, {1, 0, 0, 1}};
};

}  // namespace Vexly::Gameplay
