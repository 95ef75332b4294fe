#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Ref.h"
#include "engine/base/Value.h"

namespace Engine {

/// An object of one of the device's plug-in classes. Copies share it.
class BridgeObject {
public:
    explicit BridgeObject(std::string className, TablePtr fields = MakeTable())
        : _class(std::move(className)), _fields(std::move(fields)) {}

    Value Call(std::string_view method, const List& arguments = {}) const;
    Value GetField(std::string_view name) const;

    /// So that it can be passed as an argument, and returned.
    operator Value() const { return Value::Object(*this); }

private:
    std::string _class;
    TablePtr _fields;
};

/// Something of ours that a plug-in calls back.
class BridgeProxy : public Tracked {
public:
    virtual void OnPluginCall(const std::string& method, const List& arguments) = 0;

    Value AsArgument() { return Value::Object(Ref<BridgeProxy>(this)); }
};

/// What a plug-in's stand-in gets to know about a call.
struct BridgeCall {
    /// The fields of the object that is called or created; those of a static call are gone after it.
    Table& fields;
    const List& arguments;

    /// A missing one, or one of another type, is an error to the caller.
    template <class T>
    const T& Get(std::size_t index) const {
        if (index >= arguments.size()) throw ArgumentError("An argument is missing");
        return arguments[index].Get<T>();
    }
};

/// Calls into the device's plug-in classes, by name. Here, functions of our own stand in for them. An unknown
/// class or member is a KeyNotFoundError. Main thread only.
namespace Bridge {

Value CallStatic(std::string_view className, std::string_view method, const List& arguments = {});
Value GetStatic(std::string_view className, std::string_view field);
BridgeObject Create(std::string_view className, const List& arguments = {});
/// The activity that shows the game.
BridgeObject GetActivity();

using Function = std::function<Value(const BridgeCall&)>;
/// Answers a method, static or not, a static field, or `Constructor`. A later one takes the place of an
/// earlier.
void Add(std::string_view className, std::string_view member, Function function);
inline constexpr const char* Constructor = "<init>";

// Ways for stand-ins to answer later, in the next frame.
void SendMessage(std::string objectName, std::string operation, Value argument = {});
void CallProxy(const Value& proxy, std::string method, List arguments = {});

}  // namespace Bridge

}  // namespace Engine
