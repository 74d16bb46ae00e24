#include "rework/header/LossChoices.h"

#include "masterdata/BOMasterdataRework.h"
#include "pallets/header/FirstWith.h"
#include "settings/Settings.h"

LossChoices::LossChoices(const CoolstoreChoice &header, OnAnotherGroup onAnotherGroup)
{
    connect(&header, &CoolstoreChoice::changedSelectedMaterialGroup, this,
        [this, &header, onAnotherGroup] { follow(header.groupId(), onAnotherGroup); });
}

bool LossChoices::getIsEnableReasonCode() const
{
    return !Settings::IsDisableReasonCode();
}

QStringList LossChoices::codes() const
{
    QStringList codes;
    for (const QVariant &row : m_SelectedFruitLossCode)
        codes << row.value<MasterdataFruitLossCode>().Code;
    return codes;
}

void LossChoices::chooseCodes(const QStringList &codes)
{
    QVariantList chosen;
    for (const MasterdataFruitLossCode &row : m_FruitLossCodes)
        if (codes.contains(row.Code))
            chosen << QVariant::fromValue(row);
    setSelectedFruitLossCode(chosen);
}

void LossChoices::SetDefaultLossCodes()
{
    chooseCodes(Settings::Repack_DefaultFruitLossCode().split(',', Qt::SkipEmptyParts));
}

void LossChoices::follow(int groupId, OnAnotherGroup onAnotherGroup)
{
    const bool keeps = onAnotherGroup == KeepChoices;
    m_FruitLossCodes.replaceRange(BOMasterdataRework::GetFruitLossCode(groupId));
    if (keeps && !m_SelectedFruitLossCode.isEmpty())
        chooseCodes(codes());
    else
        SetDefaultLossCodes();

    const QString category = keeps && !reason().isEmpty() ? reason() : Settings::Repack_DefaultFruitLossReasonCode();
    m_FruitLossReasons.replaceRange(BOMasterdataRework::GetFruitLossReason(groupId));
    setSelectedFruitLossReason(firstWith(m_FruitLossReasons, &MasterdataFruitLossReason::Category, category));
}
