#include "rework/header/LabelChoices.h"

#include "masterdata/BOMasterdataRework.h"
#include "pallets/header/FirstWith.h"

LabelChoices::LabelChoices(const CoolstoreChoice &header)
{
    connect(
        &header, &CoolstoreChoice::changedSelectedMaterialGroup, this, [this, &header] { follow(header.groupId()); });
}

LabelChoices::Codes LabelChoices::codes() const
{
    const auto codeOf = [](const auto &choice) { return choice ? choice->Code : QString(); };
    return {codeOf(m_SelectedPackLabel), codeOf(m_SelectedPackIndicator), codeOf(m_SelectedCustomerLabel)};
}

void LabelChoices::choose(const Codes &codes)
{
    setSelectedPackLabel(firstWith(m_PackLabels, &MasterdataPackLabel::Code, codes.packLabel));
    setSelectedPackIndicator(firstWith(m_PackIndicators, &MasterdataPackIndicator::Code, codes.packIndicator));
    setSelectedCustomerLabel(firstWith(m_CustomerLabels, &MasterdataCustomerLabel::Code, codes.customerLabel));
}

void LabelChoices::follow(int groupId)
{
    m_PackLabels.replaceRange(BOMasterdataRework::GetPackLabels(groupId));
    m_PackIndicators.replaceRange(BOMasterdataRework::GetPackIndicators(groupId));
    m_CustomerLabels.replaceRange(BOMasterdataRework::GetCustomerLabels(groupId));
    choose(codes());
}
