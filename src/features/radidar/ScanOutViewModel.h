#pragma once

#include "features/radidar/RadidarViewModel.h"
#include "features/radidar/ScanOutRows.h"

/// Collects sleeves, one by one or by whole bins but never both ways, and books them as a loadout, a cane loss or a
/// return. The server may take some and refuse others: those that it took stay on the list and are never sent again.
class ScanOutViewModel : public RadidarViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(QStringList TransactionTypeCollection READ getTransactionTypeCollection CONSTANT)
    /// TransactionType.
    PROPERTY(int, SelectedTransactionType, Loadout)
    /// The receiving orchards.
    LIST(MasterdataKPIN, Kpins)
    OPTIONAL_PROPERTY(MasterdataKPIN, SelectedKpin)
    PROPERTY(bool, IsKpinChangeOk, true)
    PROPERTY(DateTime, LoadoutDate, DateTime::today())
    PROPERTY(QString, CollectedBy, "")
    PROPERTY(QString, ScanItem, "")
    /// The newest first.
    LIST(ScanOutSleeve, Sleeves)
    LIST(KpinSmy, KpinSmys)
    PROPERTY(int, SleeveCount, 0)
    PROPERTY(int, BudCount, 0)

public:
    enum TransactionType { Loadout, CaneLoss, Return };
    Q_ENUM(TransactionType)

    ScanOutViewModel();
    QString unsavedWork() const override;
    void Start() override;
    bool HandleScan(const QString &text) override;
    static QStringList getTransactionTypeCollection() { return {"Loadout", "Cane Loss", "Return"}; }

    Q_INVOKABLE void OnItemEntered(const QString &text);
    /// Another orchard begins another list, after a question if sleeves would be lost. Does nothing unless
    /// IsKpinChangeOk.
    Q_INVOKABLE void OnKpinChosen(const QVariant &kpin);
    Q_INVOKABLE void OnSave();
    /// Tells what the last save made of a row.
    Q_INVOKABLE void OnShowSaveMessage(const QVariant &row);

private:
    enum class ScanMode { None, Bin, Sleeve };

    QCoro::Task<> GetMasterdata();
    QCoro::Task<> changeKpin(std::optional<MasterdataKPIN> kpin);
    QCoro::Task<> OnScan(QString scan);
    QCoro::Task<> scanSleeve(QString number);
    QCoro::Task<> scanBin(QString number);
    QCoro::Task<std::optional<wire::RadidarBinModel>> fetch(QString number);
    void needKpin() const;
    void ValidateVariety(const wire::RadidarSleeveModel &sleeve) const;
    int addSleevesOf(const wire::RadidarBinModel &bin);
    void removeSleeves(QString ScanOutSleeve::*field, const QString &number);
    void recount();

    QCoro::Task<> save();
    wire::SaveDispatchRequest dispatchOnScreen() const;
    void markRows(const QStringList &sent, const QList<wire::SleevesInError> &refused);
    QString typeText() const { return getTransactionTypeCollection().value(m_SelectedTransactionType); }
    bool isLoadout() const { return m_SelectedTransactionType == Loadout; }
    bool isReturn() const { return m_SelectedTransactionType == Return; }
    void ReadyToScan();
    void ClearScreen();

    ScanMode m_scanMode = ScanMode::None;
};
