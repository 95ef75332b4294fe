#pragma once

#include <vector>

#include "engine/objects/ControlEvent.h"
#include "engine/platform/Input.h"

/// A meadow that shows what the engine can do.
namespace Gallery {

class GalleryGlobe : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;

private:
    float _degreesPerSecond = 0;
};

/// Yields to a finger, and greets when it is let go.
class GalleryButton : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFrame() override;

private:
    bool IsUnder(const Engine::Touch& touch) const;
    void Press(int fingerId);
    void Release(bool isInside);

    Engine::ControlEvent _tapped;
    int _fingerId = -1;
};

/// Flies from point to point, round and round.
class GalleryButterfly : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnFirstFrame() override { Fly(); }

private:
    void Fly();

    std::vector<Engine::Vector3> _path;
};

/// Gives the scene the camera layout of a view with its name, as the game's screens have it.
class GalleryView : public Engine::Component {
public:
    void OnFirstFrame() override;
};

void Register();

}  // namespace Gallery
