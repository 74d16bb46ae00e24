#pragma once

#include "core/pages/BaseViewModel.h"
#include "rework/header/LossChoices.h"
#include "rework/header/ReworkHeader.h"
#include "rework/header/ReworkReference.h"
#include "rework/models/RepackType.h"
#include "rework/orders/OrderChoice.h"
#include "rework/packs/PackEntry.h"
#include "rework/saving/SavePlan.h"

/// What the pages share on which packs are entered one by one, for an order, and the rest is booked as lost: header,
/// order and reference, the loss choices, the entry of packs, and the plan of the save. OrderSection, RepackTypeSelect
/// and LossChoicesSection take it as their `vm`.
class RepackViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ReworkHeader *Header READ header CONSTANT)
    Q_PROPERTY(OrderChoice *Orders READ orders CONSTANT)
    Q_PROPERTY(LossChoices *LossOptions READ losses CONSTANT)
    Q_PROPERTY(PackEntry *Packs READ packEntry CONSTANT)

    const std::function<QString()> m_firstReference;
    PROPERTY(QString, ReferenceNo, m_work, Proposal{[this] { return m_firstReference(); }})
    LIST(RepackType, RepackTypes, Scope::Page)
    OPTIONAL_PROPERTY(RepackType, SelectedRepackType, Scope::Page)

public:
    ReworkHeader *header() { return &m_header; }
    OrderChoice *orders() { return &m_orders; }
    LossChoices *losses() { return &m_losses; }
    PackEntry *packEntry() { return &m_packEntry; }

    /// A start that has failed is tried again.
    void Resume() override { Start(); }
    QCoro::Task<bool> AskToLeave() override
    {
        co_return unsavedWork().isEmpty() || co_await confirmLeavingUnsavedWork();
    }

protected:
    struct Rules {
        ReworkHeader::Rules header;
        ReworkHeader::TeamRules teams;
        OrderChoice::Rules orders;
        /// The page opens with the first.
        QList<RepackType> repackTypes;
        LossChoices::OnAnotherGroup losses = LossChoices::ChooseDefaults;
        PackEntry::OnRefusal onRefusal = PackEntry::EmptyEntries;
        PackEntry::OnReading onReading = PackEntry::ClearStatus;
        std::function<QString()> reference = [] { return ReworkReference::first(); };
    };

    explicit RepackViewModel(const Rules &rules);

    /// Downloads the masterdata under this text and fills the header's lists, unless that is done.
    QCoro::Task<> loadHeader(QString busy);
    bool isHeaderLoaded() const { return m_isHeaderLoaded; }

    PalletReader reader() const { return {m_header.groupId()}; }
    /// The Id of the chosen one; 0 without.
    int repackType() const { return m_SelectedRepackType ? m_SelectedRepackType->Id : 0; }
    /// Throws a CustomException about a header that isn't complete, or a missing reference.
    void checkBeforeSaving() const;
    /// What all loss requests for this pallet have in common; the line and its counts are the caller's to fill in.
    wire::SetRepackPalletRequest lossRequestFor(const QString &palletNumber) const;

    ReworkHeader m_header;
    OrderChoice m_orders;
    LossChoices m_losses;
    PackEntry m_packEntry;
    SavePlan m_plan;

private:
    bool m_isHeaderLoaded = false;
};
