#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/packmaintenance/MaintainedPallet.h"
#include "pallets/header/PrinterGroupChoice.h"
#include "pallets/rows/Line.h"
#include "rework/packs/PackSelection.h"
#include "server/Ask.h"
#include "server/records/CommonRecords.h"

/// Puts the records of a pallet's packs right. The operator scans the pallet, chooses an option, marks packs
/// (Marking.cpp) and saves (Operations.cpp). Packs that are moved come from a second pallet, the source.
class PackMaintenanceViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(PrinterGroupChoice *VireloPrinterGroups READ vireloPrinterGroups CONSTANT)
    /// Asks which pack is meant where several have a sequence.
    Q_PROPERTY(PackSelection *Selection READ selection CONSTANT)

    // The piece of work is the pallet that is put right.
    Scope m_fromSource{m_work};
    /// Ends with the option that it was entered for.
    Scope m_entered{m_work};

    // The two numbers are what stands in the entries. Requests name the pallets that are shown.
    PROPERTY(QString, PalletNumber, m_work, "")
    PROPERTY(QString, Material, m_work, "")
    PROPERTY(QString, MarketHolds, m_work, "")
    PROPERTY(QString, BlockedHolds, m_work, "")
    PROPERTY(QString, InternalHolds, m_work, "")
    PROPERTY(QString, PackStatusImage, m_work, "")
    LIST(MaintainedLine, GrowerLines, m_work)
    OPTIONAL_PROPERTY(MaintainedLine, SelectedGrowerLine, m_work)
    PROPERTY(QString, SourcePalletNumber, m_fromSource, "")
    LIST(MaintainedLine, SourceGrowerLines, m_fromSource)
    OPTIONAL_PROPERTY(MaintainedLine, SelectedSourceGrowerLine, m_fromSource)

    Q_PROPERTY(QStringList Options READ captions CONSTANT)
    /// The caption of the option that is checked; empty for none.
    PROPERTY(QString, CheckedOption, m_work, "")
    PROPERTY(int, CreateCount, m_entered, 0)

    /// What the grid shows and Save acts on. While validating, those that are still to be scanned.
    LIST(std::shared_ptr<PalletPack>, Packs, m_work)
    PROPERTY(QString, ScannedPack, m_entered, "")
    PROPERTY(QString, SeqNumber, m_entered, "")
    PROPERTY(bool, CanShowScannedPackPopup, m_work, false)
    LIST(Line, PackScannedCollection, m_work)

    // What follows from all that
    Q_PROPERTY(QString ShownPalletNumber READ getShownPalletNumber NOTIFY changedState)
    Q_PROPERTY(UserOptionsEnum UserOptions READ getUserOptions NOTIFY changedState)
    Q_PROPERTY(bool IsUserSelectionEnabled READ getIsUserSelectionEnabled NOTIFY changedState)
    Q_PROPERTY(bool IsLossPacksEnabled READ getIsLossPacksEnabled NOTIFY changedState)
    Q_PROPERTY(bool IsSaveEnabled READ getIsSaveEnabled NOTIFY changedState)
    Q_PROPERTY(bool IsAllPacksChecked READ getIsAllPacksChecked NOTIFY changedState)
    Q_PROPERTY(QString PacksScannedXofY READ getPacksScannedXofY NOTIFY changedState)

public:
    enum UserOptionsEnum { Validate = 1, Print, Create, Move, Delete, Reinstate, None };
    Q_ENUM(UserOptionsEnum)

    PackMaintenanceViewModel();
    QCoro::Task<> Load() override;
    QString unsavedWork() const override;

    PrinterGroupChoice *vireloPrinterGroups() { return &m_vireloPrinters; }
    PackSelection *selection() { return &m_selection; }
    static QStringList captions();
    QString getShownPalletNumber() const { return m_pallet->number(); }
    UserOptionsEnum getUserOptions() const { return m_option->value; }
    bool getIsUserSelectionEnabled() const;
    bool getIsLossPacksEnabled() const;
    bool getIsSaveEnabled() const;
    bool getIsAllPacksChecked() const;
    QString getPacksScannedXofY() const;

    /// A pack is marked. A pallet is the source while Move is chosen; else the page begins anew with it. Before
    /// marks are lost, the operator is asked.
    bool HandleScan(const QString &text) override;
    /// A typed pallet keeps the option.
    Q_INVOKABLE void OnPalletNumber_Completed(const QString &text);
    Q_INVOKABLE void OnSourcePalletNumber_Completed(const QString &text);
    Q_INVOKABLE void ClearAll();

    /// The marks and the quantity of the option before go, after a question.
    Q_INVOKABLE void ChooseOption(const QString &caption);

    /// Takes a pack's number or its sequence. Anything else counts as scanned.
    Q_INVOKABLE void PackScannedOrSelected(const QString &text);
    /// The operator has set or taken back a pack's mark in the grid.
    Q_INVOKABLE void OnPackTicked() { Q_EMIT changedState(); }
    Q_INVOKABLE void SelectDeselectAllPacks(bool isSelected);
    /// Lists the packs that are validated.
    Q_INVOKABLE void OnScannedPack_Viewed();
    Q_INVOKABLE void ScannedPack_CloseCommand() { setCanShowScannedPackPopup(false); }

    /// Runs the operation of the option. Once that is done the operator chooses an option again.
    Q_INVOKABLE void Save();
    /// Asks which of the pallet's own documents to print.
    Q_INVOKABLE void OnPrinterTapped();

Q_SIGNALS:
    void changedState();

private:
    /// How one of the options works.
    struct Option {
        enum Lists { LivePacks, PacksToValidate, DeletedPacks, SourcePacks };
        enum PacksPanel { Closed, Open, AsItWas, WithSourceLine };
        enum Saves { Never, AtOnce, WithQuantity, WithMarks };

        UserOptionsEnum value;
        QString caption;
        Lists lists;
        PacksPanel packsPanel;
        Saves saves;
        QCoro::Task<> (PackMaintenanceViewModel::*operation)();
        bool needsLine = false;

        bool takesMarks() const { return saves == AtOnce || saves == WithMarks; }
    };
    static const QList<Option> s_options;
    static const Option s_noOption;

    /// What the operator sees of a request that changes packs.
    struct Change {
        Asking asking;
        enum { ByErrorMessage, ByResult } judged;
        QString success;
        QString successTitle = "Success";
        /// Under which a refusal goes into the crash log, if it does.
        QString refusalRecord{};
    };

    QCoro::Task<bool> confirmLosingMarks(QString number);
    /// The page goes on with `option` if the pallet is accepted, and is empty if not.
    QCoro::Task<> takePallet(QString number, const Option *option);
    QCoro::Task<> takeSource(QString number);
    void showPallet(MaintainedPallet pallet);
    void followLine();
    void followSourceLine();
    QCoro::Task<> switchOption(QString caption);
    void setOption(const Option &option);

    /// The pallet whose packs are listed.
    const MaintainedPallet &listedPallet() const;
    bool isOfChosenLine(const PalletPack &pack) const;
    bool isListed(const PalletPack &pack) const;
    void listPacks();
    PalletPackList markedPacks() const;
    /// While validating: of those that are listed, or of a line that was begun.
    bool isPackMissing() const;
    QCoro::Task<> PackScannedAsync(QString packNumber);
    QCoro::Task<> SequenceNumberEnteredAsync(QString text);
    template <class Field> int rowOfPack(Field PalletPack::*field, Field value, QString name, QString duplicate) const;
    void markTyped(int row);
    void mark(int row, bool isMarked);

    QCoro::Task<> ValidateRemainingPacks();
    QCoro::Task<> DeleteValidateRemainingPacks();
    QCoro::Task<> DeletePacks(PalletPackList packs, QString success);
    QCoro::Task<> CreatePacks();
    QCoro::Task<> MovePacks();
    QCoro::Task<> ReinstatePacks();
    QCoro::Task<> PrintEANLabelAsync();
    QCoro::Task<> book(QCoro::Task<wire::WsResponseModel> request, Change change);
    QCoro::Task<> reload();

    PrinterGroupChoice m_tarselPrinters{PrinterGroups::Tarsel};
    PrinterGroupChoice m_vireloPrinters{PrinterGroups::Virelo};
    PackSelection m_selection;
    Scoped<MaintainedPallet> m_pallet{m_work}, m_source{m_fromSource};
    const Option *m_option = &s_noOption;
    bool m_isPacksPanelOpen = false;
    /// The option has what it waits for before Save is on, unless that is marks.
    bool m_isSaveReleased = false;
};
