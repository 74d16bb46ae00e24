/*
 * Looks up record fields by name and copies values between records of different types. A Copier
 * pairs the fields once, when it is built, and each copy then only walks those pairs.
 */
#include "core/records/Record.h"

#include <algorithm>

namespace record
{
const Field *Fields::find(QByteArrayView name) const
{
    const auto found = std::ranges::find_if(*this, [&](const Field &field) { return field.name == name; });
    return found == end() ? nullptr : &*found;
}

bool Fields::hasRequired() const
{
    return std::ranges::any_of(*this, &Field::required);
}

// An exact name wins over one that differs in case. The pairs point into both Fields, which must
// outlive the copier.
Copier::Copier(const Fields &from, const Fields &to)
{
    for (const Field &target : to) {
        const Field *source = from.find(target.name);
        if (!source) {
            const auto found = std::ranges::find_if(
                from, [&](const Field &field) { return field.name.compare(target.name, Qt::CaseInsensitive) == 0; });
            source = found == from.end() ? nullptr : &*found;
        }
        // The copy function identifies the type: fields whose functions differ are left out rather
        // than converted.
        if (source && source->type->copy == target.type->copy)
            m_fields.emplace_back(source, &target);
    }
}

void Copier::copy(const void *from, void *to) const
{
    // An absent source value is skipped before `create` runs, so the target field stays as it was.
    for (const auto &[source, target] : m_fields)
        if (const void *value = source->value(from))
            target->type->copy(target->create(to), value);
}

Field makeField(const Type &type, const char *name, size_t offset, bool required, Names names)
{
    std::string wireName = name;
    // Only an ASCII capital changes: PalletNumber becomes palletNumber.
    if (names == SmallFirstLetter && wireName[0] >= 'A' && wireName[0] <= 'Z')
        wireName[0] = char(wireName[0] - 'A' + 'a');
    return {name, std::move(wireName), &type, offset, required};
}
}
