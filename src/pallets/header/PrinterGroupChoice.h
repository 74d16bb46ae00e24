#pragma once

#include "core/errors/CustomException.h"
#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "database/tables/PrinterGroups.h"

#include <QCoroTask>

/// The printer groups of the packhouse or of the coolstore system, and the one that a page prints on, as a
/// PrinterGroupPicker shows them. What operators choose is remembered for all pages, not what a page begins with.
class PrinterGroupChoice : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(PrinterGroups, Groups)
    OPTIONAL_PROPERTY(PrinterGroups, Selected)

public:
    explicit PrinterGroupChoice(PrinterGroups::eSource source);
    Q_INVOKABLE void choose(const QVariant &group);

    /// Reads the stored groups and chooses the one of this description, without one the remembered group.
    QCoro::Task<> load(std::optional<QString> description = {});
    /// `load` for a page that can't work without groups: throws `lack()` when there is none.
    QCoro::Task<> require(std::optional<QString> description = {});
    /// What an operator is told of a system without groups.
    CustomException lack() const;

    /// The server's number of the chosen group, which print requests go by.
    std::optional<int> id() const { return m_Selected ? std::optional(m_Selected->Id) : std::nullopt; }

private:
    bool isTarsel() const { return m_source == PrinterGroups::Tarsel; }

    const PrinterGroups::eSource m_source;
};
