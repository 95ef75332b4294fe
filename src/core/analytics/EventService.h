#pragma once

#include <concepts>
#include <memory>
#include <optional>
#include <typeindex>
#include <unordered_map>

#include "core/analytics/TelemetryEvent.h"

namespace Vexly::Analytics {

namespace Events {

class IEvent {
public:
    virtual ~IEvent() = default;
    /// None before Create.
    virtual const TelemetryEvent* GetTelemetryEvent() const = 0;
    virtual void Create() = 0;
    virtual void AddProperty(const std::string& key, const std::string& value) = 0;
};

/// The base of events with a type of their own:
///     class PurchaseEvent : public Event {
///         std::string GetEventName() const override { return "Purchase"; }
///     };
class Event : public IEvent {
public:
    const TelemetryEvent* GetTelemetryEvent() const override { return _event ? &*_event : nullptr; }
    /// An event without a name is an Error. Only the first call counts.
    void Create() override;
    void AddProperty(const std::string& key, const std::string& value) override {
        if (_event) _event->AddParameter(key, value);
    }

protected:
    virtual std::string GetEventName() const = 0;

private:
    std::optional<TelemetryEvent> _event;
};

}  // namespace Events

namespace Services {

/// Keeps one event of each type while it is filled in, until it is logged. CoreServices has one:
///     events->Create<PurchaseEvent>().AddProperty("result", "yes");
///     events->LogEvent<PurchaseEvent>();
class IEventService {
public:
    virtual ~IEventService() = default;

    template <std::derived_from<Events::IEvent> T>
    T& Create() {
        auto make = []() -> std::unique_ptr<Events::IEvent> { return std::make_unique<T>(); };
        return static_cast<T&>(FindOrCreate(typeid(T), make));
    }
    template <std::derived_from<Events::IEvent> T>
    T& Get() {
        return Create<T>();
    }
    /// An event that was not created is a KeyNotFoundError.
    template <std::derived_from<Events::IEvent> T>
    void LogEvent() {
        LogAndForget(typeid(T));
    }

protected:
    using Maker = std::unique_ptr<Events::IEvent> (*)();

    virtual Events::IEvent& FindOrCreate(std::type_index type, Maker make) = 0;
    virtual void LogAndForget(std::type_index type) = 0;
};

class EventService : public IEventService {
protected:
    Events::IEvent& FindOrCreate(std::type_index type, Maker make) override;
    void LogAndForget(std::type_index type) override;

private:
    std::unordered_map<std::type_index, std::unique_ptr<Events::IEvent>> _events;
};

}  // namespace Services

}  // namespace Vexly::Analytics
