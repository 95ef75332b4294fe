#pragma once

#include "core/patterns/SceneNodePool.h"

namespace Vexly::Patterns::Pooling {

/// Shows a pool at work: buttons in a scene call its operations.
class SceneNodePoolTest : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& f) override;
    void OnCreated() override;

    void Clear() { _pool->Clear(); }
    void FillFive() { _pool->Fill(5); }
    void TemporalFill() { _pool->TemporalFill(_fillCount, _fillInterval); }
    void Get() { _instances.push_back(_pool->Get()); }
    void GetFive();
    /// Gives back the object that was taken last.
    void Release();
    void ReturnFive();

private:
    Engine::Ref<Engine::SceneObject> _template;
    std::string _poolName = "TestPool";
    int _fillCount = 50;
    float _fillInterval = 0.5f;

    std::vector<SceneNodePool::Instance> _instances;
    Engine::Ref<SceneNodePool> _pool;
};

}  // namespace Vexly::Patterns::Pooling
