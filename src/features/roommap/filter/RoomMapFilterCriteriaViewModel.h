#pragma once

#include "core/properties/Property.h"
#include "features/roommap/filter/RoomMapFilter.h"

#include <QCoroTask>

/// One criterion while the operator works on it.
class RoomMapFilterField : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, Caption)
    PROPERTY(QString, AutomationId)
    PROPERTY(bool, IsMultiple)
    PROPERTY(bool, IsSegments)
    /// Whatever is chosen is among them, also when the server no longer lists it.
    PROPERTY(QStringList, Choices)
    PROPERTY(QStringList, Chosen)
    /// By code, for the lists that show them.
    PROPERTY(QVariantMap, Descriptions)

public:
    RoomMapFilterField(const RoomMapCriterion &criterion, QObject *parent);

    const RoomMapCriterion &criterion;

    void offer(const QStringList &choices);
    void choose(const QStringList &codes);
    /// What is chosen, without the entries that stand for nothing.
    QStringList codes() const;

private:
    /// An order is offered with its ship's name behind its number.
    QString codeOf(const QString &choice) const;

    QStringList m_offered;
};

/// What the filter offers, and the working copy of it that counts only once the operator sets it.
class RoomMapFilterCriteriaViewModel : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// In the order of the popup.
    Q_PROPERTY(QVariantList Fields READ fields CONSTANT)
    PROPERTY(int, SelectedOrderAllocation, Scope::Page, RoomMapFilter::OnOrder)
    PROPERTY(bool, IsOpen, Scope::Page)

public:
    using EachPropertyNamesItsScope = void;

    RoomMapFilterCriteriaViewModel();

    QVariantList fields() const;
    /// Keeps these out of the popup. Only before the page is shown.
    void withhold(const QList<RoomMapCriterion::Chosen> &criteria) { m_withheld = criteria; }
    RoomMapFilterField &field(RoomMapCriterion::Chosen criterion) const;
    /// Reads all that masterdata offers for this material group, or for all.
    QCoro::Task<> loadChoices(std::optional<MasterdataCoolstoreIntegration> group);

    void ClonePopupFilters(const RoomMapFilter &filter);
    RoomMapFilter filter() const;

private:
    QList<RoomMapFilterField *> m_fields;
    QList<RoomMapCriterion::Chosen> m_withheld;
};
