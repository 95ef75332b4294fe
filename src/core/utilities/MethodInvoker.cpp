#include "core/utilities/MethodInvoker.h"

#include "engine/objects/Fields.h"

namespace Vexly::Utilities {

namespace {

class OperationList : public Engine::FieldVisitor {
public:
    explicit OperationList(std::string_view namePart) : _namePart(namePart) {}

    std::vector<std::function<void(const Engine::Value&)>> Operations;

private:
    void Visit(std::string_view, void*, const Engine::FieldKind&) override {}
    bool WantsOperation(std::string_view name) override {
        return name.find(_namePart) != std::string_view::npos;
    }
    void FoundOperation(std::function<void(const Engine::Value&)> operation) override {
        Operations.push_back(std::move(operation));
    }

    std::string_view _namePart;
};

}  // namespace

void MethodInvoker::CallMethodWithNameContaining(Engine::Object& instance, std::string_view methodName,
                                                 const Engine::Value& parameter) {
    OperationList list(methodName);
    instance.Fields(list);
    for (const auto& operation : list.Operations) operation(parameter);
}

}  // namespace Vexly::Utilities
