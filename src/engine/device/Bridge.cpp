/*
 * Stands in for the device's classes with a table from class and member names to functions. Calls
 * on objects, static calls, static fields and constructors all end in Invoke, which looks up the
 * function and gives it the fields and arguments. Messages in the other direction go through
 * MainThread::Post.
 */
#include "engine/device/Bridge.h"

#include <map>

#include "engine/base/MainThread.h"
#include "engine/device/DeviceClasses.h"
#include "engine/objects/SceneObject.h"

namespace Engine {

namespace {

using Members = std::map<std::string, Bridge::Function, std::less<>>;
using Classes = std::map<std::string, Members, std::less<>>;

// Filled from DeviceClasses on first use, so entries from Add come on top of these.
Classes& AllClasses() {
    static Classes classes = [] {
        Classes known;
        for (BridgeEntry& entry : DeviceClasses())
            known[entry.className][entry.member] = std::move(entry.function);
        return known;
    }();
    return classes;
}

Value Invoke(std::string_view className, std::string_view member, Table& fields, const List& arguments) {
    auto known = AllClasses().find(className);
    if (known == AllClasses().end()) {
        throw KeyNotFoundError("The device has no class " + std::string(className));
    }
    auto function = known->second.find(member);
    if (function == known->second.end()) {
        throw KeyNotFoundError("The class " + std::string(className) + " has no " + std::string(member));
    }
    return function->second({fields, arguments});
}

}  // namespace

Value BridgeObject::Call(std::string_view method, const List& arguments) const {
    return Invoke(_class, method, *_fields, arguments);
}

Value BridgeObject::GetField(std::string_view name) const {
    if (const Value* value = _fields->Find(name)) return *value;
    throw KeyNotFoundError("The object of " + _class + " has no field " + std::string(name));
}

namespace Bridge {

Value CallStatic(std::string_view className, std::string_view method, const List& arguments) {
    // A static call has no object, so its fields are an empty table that is gone afterwards.
    Table none;
    return Invoke(className, method, none, arguments);
}

Value GetStatic(std::string_view className, std::string_view field) {
    // A static field is registered like a method, and reading it runs its function.
    return CallStatic(className, field);
}

BridgeObject Create(std::string_view className, const List& arguments) {
    auto fields = MakeTable();
    // The constructor works on the table that the new object then keeps; its own result is
    // dropped.
    Invoke(className, Constructor, *fields, arguments);
    return BridgeObject(std::string(className), std::move(fields));
}

BridgeObject GetActivity() {
    return BridgeObject("android.app.Activity");
}

void Add(std::string_view className, std::string_view member, Function function) {
    // Makes the class when it is new, and replaces a member that has the same name.
    AllClasses()[std::string(className)][std::string(member)] = std::move(function);
}

void SendMessage(std::string objectName, std::string operation, Value argument) {
    // Captures copies, so the message doesn't depend on anything of the caller's when it runs.
    MainThread::Post([=] { Engine::SendMessage(objectName, operation, argument); });
}

void CallProxy(const Value& proxy, std::string method, List arguments) {
    // The proxy is taken out of the value right here, but whether there is one is tested only when
    // the call runs.
    MainThread::Post([=, target = proxy.Get<Ref<BridgeProxy>>()] {
        if (target) target->OnPluginCall(method, arguments);
    });
}

}  // namespace Bridge

}  // namespace Engine
