#include "core/patterns/SceneNodePool.h"

#include <algorithm>

#include "engine/base/Time.h"
#include "engine/canvas/Rectangle.h"

namespace Vexly::Patterns::Pooling {

using Engine::KeepPlace;
using Engine::SceneObject;

namespace {

constexpr std::string_view CopyMark = "(Clone)";

std::string WithoutCopyMarks(std::string name) {
    for (std::size_t place; (place = name.find(CopyMark)) != std::string::npos;)
        name.erase(place, CopyMark.size());
    return name;
}

}  // namespace

SceneNodePool::SceneNodePool() : Pool([this] { return CreateInstance(); }) {
    ActionOnCreate.Add([this](const Instance& instance) { OnCreate(instance); });
    ActionOnGet.Add([this](const Instance& instance) { OnGet(instance); });
    ActionOnRelease.Add([this](const Instance& instance) { OnRelease(instance); });
}

void SceneNodePool::OnCreated() {
    _container = CreateSceneNode("SceneNodePool");
    _container->SetParent(&GetObject(), KeepPlace::Local);
}

SceneObject& SceneNodePool::CreateSceneNode(const std::string& name) {
    SceneObject& object = SceneObject::Create(name);
    if (GetObject().Get<Engine::Rectangle>()) object.Add<Engine::Rectangle>();
    return object;
}

SceneNodePool::Instance SceneNodePool::CreateInstance() {
    if (!ObjectTemplate) return CreateSceneNode("SceneObject");
    SceneObject& copy = Engine::Instantiate(*ObjectTemplate, {}, {});
    copy.SetName(WithoutCopyMarks(copy.GetName()));
    return copy;
}

void SceneNodePool::OnCreate(const Instance& instance) {
    if (!instance) return;
    instance->Add<SceneNodePoolTag>().Pool = this;
    OnRelease(instance);
}

void SceneNodePool::OnGet(const Instance& instance) {
    if (!instance) return;
    instance->SetActive(true);
    if (_container) instance->SetParent(nullptr, KeepPlace::Local);
}

void SceneNodePool::OnRelease(const Instance& instance) {
    if (!instance) return;
    instance->SetActive(false);
    if (_container) instance->SetParent(_container.Get(), KeepPlace::Local);
}

void SceneNodePool::SetContainerName(std::string name) {
    if (_container) _container->SetName(std::move(name));
}

void SceneNodePool::Clear() {
    while (GetCountInactive() > 0) Engine::Destroy(Get());
    Pool::Clear();
}

void SceneNodePool::TemporalFill(int count, float interval) {
    _fillInterval = interval;
    _fillTarget = std::max(_fillTarget, count);
}

void SceneNodePool::OnFrame() {
    if (_fillInterval <= 0) return;
    _fillTimer += Engine::Time::UnscaledDelta();
    if (_fillTimer < _fillInterval) return;
    _fillTimer = 0;
    Create();
    if (GetCountAll() >= _fillTarget) _fillInterval = 0;
}

}  // namespace Vexly::Patterns::Pooling
