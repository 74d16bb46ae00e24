#pragma once

#include "features/radidar/RadidarViewModel.h"
#include "features/radidar/ScanOutRows.h"

/// Collects sleeves, one by one or by whole bins but never both ways, and books them as a loadout, a cane loss or a
/// return. The server may take some and refuse others: those that it took stay on the list and are never sent again.
/// When its answer is lost, whatever comes next begins with a look at what has become of the sleeves.
class ScanOutViewModel : public RadidarViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    /// The sleeves that are collected. Without any, the orchard and the collector that were chosen for them stay.
    Scope m_list{m_work};
    enum class ScanMode { None, Bin, Sleeve };
    Scoped<ScanMode> m_scanMode{m_list};

    Q_PROPERTY(QStringList TransactionTypeCollection READ getTransactionTypeCollection CONSTANT)
    /// TransactionType.
    PROPERTY(int, SelectedTransactionType, Scope::Page, Loadout)
    /// The receiving orchards.
    LIST(MasterdataKPIN, Kpins, Scope::Page)
    OPTIONAL_PROPERTY(MasterdataKPIN, SelectedKpin, m_work)
    PROPERTY(bool, IsKpinChangeOk, m_list, true)
    PROPERTY(DateTime, LoadoutDate, m_list, Proposal{DateTime::today})
    PROPERTY(QString, CollectedBy, m_work, "")
    /// What stands in the entry: what is typed, or else the last scan.
    PROPERTY(QString, ScanItem, m_work, "")
    /// The newest first.
    LIST(ScanOutSleeve, Sleeves, m_list)
    LIST(KpinSmy, KpinSmys, m_list)
    PROPERTY(int, SleeveCount, m_list, 0)
    PROPERTY(int, BudCount, m_list, 0)

public:
    enum TransactionType { Loadout, CaneLoss, Return };
    Q_ENUM(TransactionType)

    ScanOutViewModel();
    QString unsavedWork() const override;
    void Start() override;
    bool HandleScan(const QString &text) override;
    static QStringList getTransactionTypeCollection() { return {"Loadout", "Cane Loss", "Return"}; }

    Q_INVOKABLE void OnItemEntered(const QString &text);
    /// Loadout and Cane Loss share the list. A return begins another one, after a question if sleeves would be lost.
    Q_INVOKABLE void OnTransactionTypeChosen(int type);
    /// While there is none, any that may receive the sleeves on the list. Another one begins another list, after a
    /// question if sleeves would be lost, and is refused unless IsKpinChangeOk.
    Q_INVOKABLE void OnKpinChosen(const QVariant &kpin);
    Q_INVOKABLE void OnSave();
    /// Tells what the last save made of a row.
    Q_INVOKABLE void OnShowSaveMessage(const QVariant &row);

private:
    QCoro::Task<> GetMasterdata();
    void inTurn(Job job);
    QCoro::Task<> changeTransactionType(int type);
    QCoro::Task<> changeKpin(std::optional<MasterdataKPIN> kpin);
    QCoro::Task<> OnScan(QString scan);
    QCoro::Task<> scanSleeve(QString number);
    QCoro::Task<> scanBin(QString number);
    QCoro::Task<std::optional<wire::RadidarBinModel>> fetch(QString number);
    void needKpin() const;
    /// `which` follows the words of a refusal.
    void ValidateVariety(
        const QString &variety, const std::optional<MasterdataKPIN> &kpin, const QString &which = {}) const;
    void showItem(const QString &number);
    int addSleevesOf(const wire::RadidarBinModel &bin);
    bool isListed(const QString &scan) const;
    void unlist(const QString &scan);
    void removeSleeves(const std::function<bool(const ScanOutSleeve &)> &isOne);
    void recount();

    QCoro::Task<> save();
    QCoro::Task<> settleLastSave();
    wire::SaveDispatchRequest dispatchOnScreen() const;
    void markRows(const QStringList &sent, const QList<wire::SleevesInError> &refused);
    QString typeText() const { return getTransactionTypeCollection().value(m_SelectedTransactionType); }
    const char *transactionCode() const
    {
        return isLoadout() ? SleeveStatus::Loadout : isReturn() ? SleeveStatus::Return : SleeveStatus::CaneLoss;
    }
    bool isLoadout() const { return m_SelectedTransactionType == Loadout; }
    bool isReturn() const { return m_SelectedTransactionType == Return; }

    /// It was entered or scanned last. Another text in the entry still waits for Return.
    Scoped<QString> m_lastItem{m_work};
    /// The sleeves that are due were sent, and there was no answer.
    bool m_isUnanswered = false;
};
