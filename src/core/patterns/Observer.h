#pragma once

#include "core/patterns/Subject.h"
#include "engine/objects/Fields.h"

namespace Vexly::Patterns::Observer {

/// Makes a component the observer of the subjects that its content lists.
template <class Base>
class Observing : public Base, public IObserver {
public:
    std::vector<Engine::Ref<Subject>> SubjectsList;

    void OnNotify(ISubject&, const Engine::Value&) override {}

    void Fields(Engine::FieldVisitor& f) override {
        Base::Fields(f);
        f("SubjectsList", SubjectsList);
    }
    void OnFirstFrame() override { RegisterSubjectsList(); }

protected:
    virtual void RegisterSubjectsList() {
        for (const auto& subject : SubjectsList) {
            if (subject) subject->RegisterObserver(*this);
        }
    }
};

class Observer : public Observing<Engine::Component> {};

/// Both at once: the base of most managers, states and views. A subclass that overrides Fields, OnFirstFrame
/// or OnDestroyed calls this one's, too.
class SubjectObserver : public Observing<Subject> {};

}  // namespace Vexly::Patterns::Observer
