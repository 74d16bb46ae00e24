#pragma once

#include <functional>
#include <map>
#include <memory>
#include <typeindex>

/// What one module offers and others ask for by type. A module registers from its own source file:
/// `static const Services::Entry enquiry = Services::single<IEnquiryService>([] { return std::make_shared<…>(); });`
namespace Services
{
using Make = std::function<std::shared_ptr<void>()>;

inline std::map<std::type_index, Make> &all()
{
    static std::map<std::type_index, Make> makers;
    return makers;
}

struct Entry {
};

/// A new object for every caller.
template <class T> Entry each(std::function<std::shared_ptr<T>()> make)
{
    all()[typeid(T)] = make;
    return {};
}

/// One object for all, made at the first request.
template <class T> Entry single(std::function<std::shared_ptr<T>()> make)
{
    all()[typeid(T)] = [make = std::move(make), made = std::shared_ptr<T>()]() mutable {
        if (!made)
            made = make();
        return made;
    };
    return {};
}

/// Null where nobody offers it.
template <class T> std::shared_ptr<T> get()
{
    const auto found = all().find(typeid(T));
    return found == all().end() ? nullptr : std::static_pointer_cast<T>(found->second());
}
}
