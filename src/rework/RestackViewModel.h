#pragma once

#include "core/pages/BaseViewModel.h"
#include "rework/header/ReworkHeader.h"
#include "rework/header/ReworkReference.h"
#include "rework/packs/PackSelection.h"
#include "rework/pallet/ReworkPallet.h"
#include "rework/saving/SavePlan.h"
#include "server/Ask.h"

/// What the pages share on which packs are scanned off their sources onto one destination: header and reference, the
/// two pallet entries, the selection of packs with its progress, and the plan of the save. Scans and taps are handled
/// in turn.
class RestackViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ReworkHeader *Header READ header CONSTANT)
    Q_PROPERTY(PackSelection *Packs READ packs CONSTANT)

    PROPERTY(QString, Reference, m_work, Proposal{[] { return ReworkReference::first(); }})
    /// What stands in the entries. Requests name the pallets that were accepted.
    PROPERTY(QString, SourcePalletNumber, Scope::Page, "")
    PROPERTY(QString, DestPalletNumber, Scope::Page, "")
    OPTIONAL_PROPERTY(wire::PalletdataHeader, SelectedDestPallet, Scope::Page)
    /// The destination's, as the source's.
    PROPERTY(bool, IsSameDryMatter, Scope::Page, false)

    PROPERTY(int, PackScanned, Scope::Page, 0)
    PROPERTY(QString, PackProgress, Scope::Page, "")
    PROPERTY(QString, PackProgressPercentage, Scope::Page, "0%")
    /// Part of a save is booked: it can be finished or cleared, and nothing else.
    PROPERTY(bool, HasUnfinishedSave, Scope::Page, false)

public:
    ReworkHeader *header() { return &m_header; }
    PackSelection *packs() { return &m_packs; }

    bool HandleScan(const QString &text) override;
    QString unsavedWork() const override;

    Q_INVOKABLE void SourcePalletNumber_CompletedCommand(const QString &text);
    Q_INVOKABLE void DestPalletNumber_CompletedCommand(const QString &text);
    /// The empty text takes back all packs.
    Q_INVOKABLE void PackMove_ClearedCommand(const QString &packNumber);

protected:
    explicit RestackViewModel(const CoolstoreChoice::Rules &headerRules, const ReworkHeader::TeamRules &teamRules = {});

    /// Awaits the download of the masterdata and fills the header's lists.
    QCoro::Task<> loadHeader(Job download);
    PalletReader reader() const { return {m_header.groupId(), PalletReader::Enquiry, PalletReader::Enquiry}; }
    // Both tell the operator why there is no answer.
    QCoro::Task<Asked<ReworkPallet>> readPallet(QString number) const;
    QCoro::Task<Asked<ReworkPallet>> readPacks(ReworkPallet pallet) const;
    /// Shows the destination, the packs that wait to be saved, and whether a save is unfinished.
    void showWork(const QList<PalletPacksModel> &waiting);
    /// Whether the operator gives up what is left of a save.
    QCoro::Task<bool> AskToClear() const;

    // What each page does in its own way. All of it runs within a job.

    /// Whether a pallet that is scanned now is the destination.
    virtual bool awaitsDestination() const = 0;
    virtual QCoro::Task<> OnPallet_Scanned(QString number);
    virtual QCoro::Task<> OnSourcePalletNumber_Completed(QString text) = 0;
    virtual QCoro::Task<> OnDestPalletNumber_Completed(QString text) = 0;
    /// There is a destination.
    virtual QCoro::Task<> OnPackNumber_Completed(QString text) = 0;
    virtual QCoro::Task<> OnPackMove_Cleared(QString packNumber) = 0;

    ReworkHeader m_header;
    PackSelection m_packs;
    Optional<ReworkPallet> m_destination;
    SavePlan m_save;

private:
    QCoro::Task<> takePack(QString text, int timesTold);

    /// How often the operator has read that packs need a destination.
    int m_timesTold = 0;
};
