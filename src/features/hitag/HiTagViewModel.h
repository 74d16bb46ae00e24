#pragma once

#include "core/pages/BaseViewModel.h"
#include "pallets/header/CoolstoreChoice.h"
#include "server/records/HiTagRecords.h"

/// Puts hi-tags on pallets and bins, and takes them off. The operator scans a pallet, a tag or both, in either order;
/// what Save does follows from what the server says each of them is connected to.
class HiTagViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")

public:
    enum HiTagOpType { Associate, Move, Delete, Replace };
    Q_ENUM(HiTagOpType)

private:
    Q_PROPERTY(CoolstoreChoice *Header READ getHeader CONSTANT)
    PROPERTY(QString, ItemScan, m_work, "")

    // The two slots. They take every write, since a text that the server left out goes back left out.
    ANNOUNCED_PROPERTY(QString, Pallet, m_work, "")
    ANNOUNCED_PROPERTY(QString, PalletHiTag, m_work, "")
    ANNOUNCED_PROPERTY(QString, HiTag, m_work, "")
    ANNOUNCED_PROPERTY(QString, HiTagPallet, m_work, "")

    // What the operator is asked to confirm
    PROPERTY(bool, IsConfirming, m_work, false)
    PROPERTY(HiTagOpType, OperationType, m_work, Associate)
    PROPERTY(QString, ConfirmNote, m_work, "")
    Q_PROPERTY(QString PopupImageSource READ getPopupImageSource NOTIFY changedOperationType)

public:
    HiTagViewModel();

    CoolstoreChoice *getHeader() { return &m_header; }
    QString getPopupImageSource() const;

    void Start() override;
    bool HandleScan(const QString &text) override
    {
        OnScan(text);
        return true;
    }
    void Leave() override;

    Q_INVOKABLE void OnScan(const QString &text);
    Q_INVOKABLE void OnReset();
    /// Asks first. Scans wait until the change is sent or cancelled, so what is sent is what the operator has read.
    Q_INVOKABLE void OnSaveClicked();

    // The two answers to that question
    Q_INVOKABLE void OnSaveHiTagTransaction() { m_confirmation.give(true); }
    Q_INVOKABLE void OnSaveCancelled() { m_confirmation.give(false); }

private:
    struct Operation {
        HiTagOpType type;
        QString note;
    };

    int requireGroup() const;
    QCoro::Task<> takeScan(QString text, QString typed);
    QCoro::Task<bool> findPalletOfPack(QString pack);
    QCoro::Task<bool> findPalletOrTag(int group, QString number);
    Operation decide() const;
    QCoro::Task<bool> confirm(Operation operation);
    wire::SetPalletOrHiTagDataRequest request() const;
    QCoro::Task<> SaveConnect();

    CoolstoreChoice m_header{{.firstGroup = CoolstoreChoice::NoGroup, .firstSite = CoolstoreChoice::RememberedSite}};
    Answer<bool>::Giver m_confirmation;
    bool m_hasLeft = false;
};
