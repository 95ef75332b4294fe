#pragma once

#include <memory>
#include <string_view>

#include "engine/base/Value.h"

namespace Vexly::Configurations::Filtering {

class FilterableConfiguration;

/// A kind of rule: each names what has to be true, and "Overrides", the values that it then replaces.
class IFilter {
public:
    virtual ~IFilter() = default;

    /// Adds the values of every rule that holds; a later rule has the last word.
    virtual void Process(FilterableConfiguration& configuration, const Engine::List& rules,
                         Engine::Table& overrides);

private:
    virtual bool AreRequirementsMet(const Engine::TablePtr& rule) const = 0;
};

/// By its name in documents; none, with a logged error, for any other.
std::unique_ptr<IFilter> CreateFilter(std::string_view name);

}  // namespace Vexly::Configurations::Filtering
