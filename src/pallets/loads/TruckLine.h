#pragma once

#include "core/lists/ObservableList.h"
#include "core/properties/Property.h"
#include "masterdata/tables/MasterdataTruckCompanies.h"

/// The truck that takes a load, as TruckCompanySelect and TruckNumberEntry show it. Its number has five characters, of
/// which the company's own number, where it has one, gives the first two.
class TruckLine : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Scope &m_load;

    LIST(MasterdataTruckCompanies, TruckCos, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataTruckCompanies, SelectedTruckCo, m_load)
    /// Empty without a company.
    Q_PROPERTY(QString TruckCompanyNumber READ getTruckCompanyNumber NOTIFY changedSelectedTruckCo)
    /// What follows the company's number.
    PROPERTY(QString, TruckNo, m_load, "")

public:
    /// They are one thing: a SharedRecord mixes no two trucks.
    static inline const QStringList Entries{"TruckNo", "SelectedTruckCo"};
    enum Typing { AsTyped, FiveDigitsChooseCompany };

    /// Company and number end with the load.
    explicit TruckLine(Scope &load, Typing typing = AsTyped);
    /// That of the truck stays among them, also when the device lists it no more.
    void offer(const QList<MasterdataTruckCompanies> &companies);
    /// Also one that isn't offered here: others may choose among more.
    std::optional<MasterdataTruckCompanies> company(
        QString MasterdataTruckCompanies::*member, const QString &value) const;

    QString getTruckCompanyNumber() const;
    /// Empty without a company.
    QString companyCode() const { return m_SelectedTruckCo ? m_SelectedTruckCo->Code : ""; }
    /// As the server keeps it.
    QString wholeNumber() const { return getTruckCompanyNumber() + m_TruckNo; }
    /// Of TruckNo: 3 after a company's number, else 5.
    int requiredLength() const { return getTruckCompanyNumber().isEmpty() ? 5 : 3; }

    /// A label with a prefix of one character. One whose company the device doesn't know is told.
    void takeLabel(const QString &label);
    /// What the operator has typed.
    Q_INVOKABLE void enterTruckNo(const QString &text);
    /// What the server has. A number that doesn't begin with the company's is shown whole.
    void show(const std::optional<MasterdataTruckCompanies> &company, const QString &wholeNumber);

private:
    void offerSelected();
    void splitAgain();

    const Typing m_typing;
    /// Five digits that were typed, whichever company they have chosen.
    Scoped<QString> m_fiveDigits{m_load};
};
