#pragma once

#include "masterdata/tables/MasterdataFruitLossCode.h"
#include "masterdata/tables/MasterdataFruitLossReason.h"
#include "pallets/header/CoolstoreChoice.h"

/// Why fruit is lost: any number of loss codes and one reason, of those that the chosen material group has. They begin
/// as the device's settings have them. LossCodeSelect and LossReasonSelect show them.
class LossChoices : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    LIST(MasterdataFruitLossCode, FruitLossCodes, Scope::Page)
    /// Rows of FruitLossCodes, in the order in which they were chosen.
    PROPERTY(QVariantList, SelectedFruitLossCode, Scope::Page)
    LIST(MasterdataFruitLossReason, FruitLossReasons, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataFruitLossReason, SelectedFruitLossReason, Scope::Page)
    /// Some packhouses let nobody choose another reason than the default one.
    Q_PROPERTY(bool IsEnableReasonCode READ getIsEnableReasonCode CONSTANT)

public:
    using EachPropertyNamesItsScope = void;

    enum OnAnotherGroup {
        ChooseDefaults,
        KeepChoices, ///< as far as the group has them; the defaults where nothing was chosen
    };

    explicit LossChoices(const CoolstoreChoice &header, OnAnotherGroup onAnotherGroup = ChooseDefaults);

    bool getIsEnableReasonCode() const;
    QStringList codes() const;
    /// The Category of the reason; absent without one.
    QString reason() const { return m_SelectedFruitLossReason ? m_SelectedFruitLossReason->Category : QString(); }

    /// Chooses those of the list that have one of these codes, and no others.
    void chooseCodes(const QStringList &codes);
    void SetDefaultLossCodes();

private:
    void follow(int groupId, OnAnotherGroup onAnotherGroup);
};
