#include "core/patterns/SceneNodePoolTest.h"

#include "core/extensions/PlacementExtensions.h"
#include "engine/base/Random.h"

namespace Vexly::Patterns::Pooling {

namespace {

void RandomizePosition(const SceneNodePool::Instance& instance) {
    float x = Engine::Random::Value();
    float y = Engine::Random::Value();
    float z = Engine::Random::Value();
    instance->GetTransform().SetLocalPosition(Engine::Vector3(x, y, z) * 1000);
}

void RandomizeScale(const SceneNodePool::Instance& instance) {
    instance->GetTransform().SetLocalScale(Engine::Vector3(1, 1, 1) * Engine::Random::Range(0.5f, 2.0f));
}

void ResetTransform(const SceneNodePool::Instance& instance) {
    Extensions::SetIdentity(instance->GetTransform());
}

}  // namespace

void SceneNodePoolTest::Fields(Engine::FieldVisitor& f) {
    f("_template", _template);
    f("_poolName", _poolName);
    f("_temporalFillCount", _fillCount);
    f("_temporalFillInterval", _fillInterval);
    f.Operation("Clear", this, &SceneNodePoolTest::Clear);
    f.Operation("FillFive", this, &SceneNodePoolTest::FillFive);
    f.Operation("TemporalFill", this, &SceneNodePoolTest::TemporalFill);
    f.Operation("Get", this, &SceneNodePoolTest::Get);
    f.Operation("GetFive", this, &SceneNodePoolTest::GetFive);
    f.Operation("Release", this, &SceneNodePoolTest::Release);
    f.Operation("ReturnFive", this, &SceneNodePoolTest::ReturnFive);
}

void SceneNodePoolTest::OnCreated() {
    _pool = GetObject().Add<SceneNodePool>();
    _pool->ActionOnGet.Add(RandomizePosition);
    _pool->ActionOnGet.Add(RandomizeScale);
    _pool->ActionOnRelease.Add(ResetTransform);
    _pool->SetContainerName(_poolName);
    _pool->ObjectTemplate = _template;
    TemporalFill();
}

void SceneNodePoolTest::GetFive() {
    for (auto& instance : _pool->Get(5)) _instances.push_back(std::move(instance));
}

void SceneNodePoolTest::Release() {
    if (_instances.empty()) return;
    _pool->Release(_instances.back());
    _instances.pop_back();
}

void SceneNodePoolTest::ReturnFive() {
    _pool->Release(std::vector(_instances.rbegin(), _instances.rend()));
    _instances.clear();
}

}  // namespace Vexly::Patterns::Pooling
