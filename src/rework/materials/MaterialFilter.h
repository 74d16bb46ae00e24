#pragma once

#include "server/records/ReworkRecords.h"

#include <functional>

/// A material that the server offers for a pallet.
using MaterialRow = wire::PopulateRollingRepalMaterialModel;

/// Narrows the server's materials down by their attributes. Texts are compared exactly; rows keep their order.
///
///     const auto rows = MaterialFilter()
///                           .like(pallet, {&MaterialRow::Variety, &MaterialRow::PackGraphic})
///                           .chosen(&MaterialRow::Brand, getSelectedBrand())
///                           .apply(answer.MaterialData);
class MaterialFilter
{
public:
    using Attribute = QString MaterialRow::*;
    using Condition = std::function<bool(const MaterialRow &)>;

    /// What a new pallet may be made of that is to take the packs of this one. Throws as `like` does.
    static MaterialFilter samePacksAs(const wire::PalletdataHeader &pallet);
    /// What a pallet has of an attribute, be it a field of its own or a part of its pack type.
    static QString valueOf(const wire::PalletdataHeader &pallet, Attribute attribute);
    /// The values that an attribute has among these rows, each once, in the order in which they appear.
    static QStringList valuesOf(const QList<MaterialRow> &rows, Attribute attribute);

    MaterialFilter &with(Attribute attribute, const QString &value);
    MaterialFilter &withAnyOf(Attribute attribute, const QStringList &values);
    MaterialFilter &without(Attribute attribute, const QString &value);
    MaterialFilter &where(Condition condition);
    /// As the pallet has them. Throws a CustomException when its pack type is too short to tell.
    MaterialFilter &like(const wire::PalletdataHeader &pallet, std::initializer_list<Attribute> attributes);

    /// As the operator chose it. Where nothing is chosen every value passes, and the filter isn't complete: the page
    /// says whether it then shows all, nothing, or what it showed before.
    MaterialFilter &chosen(Attribute attribute, const std::optional<QString> &value);
    template <class Row>
    MaterialFilter &chosen(Attribute attribute, const std::optional<Row> &choice, QString Row::*code = &Row::Code)
    {
        return chosen(attribute, choice ? std::optional((*choice).*code) : std::nullopt);
    }
    bool isComplete() const { return m_isComplete; }

    QList<MaterialRow> apply(QList<MaterialRow> rows) const;

private:
    QList<Condition> m_conditions;
    bool m_isComplete = true;
};
