#pragma once

#include "core/errors/CustomException.h"
#include "core/pages/BaseViewModel.h"
#include "features/printonline/DropSide.h"
#include "features/printonline/GraderDropChoice.h"
#include "features/printonline/LabelSender.h"
#include "pallets/header/PrinterGroupChoice.h"

/// The work at the drops of a grader: it shows what they pack and has their labels printed, or builds pallets from
/// their loose packs (PalletBase.cpp).
class PrintOnlineViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(GraderDropChoice *Choice READ choice CONSTANT)
    Scope m_drop;
    /// Of the drop that is chosen there.
    ANNOUNCED_PROPERTY(GraderDropData, DropData, m_drop)

    // Two drops, in place of that one
    Q_PROPERTY(DropSide *Left READ left CONSTANT)
    Q_PROPERTY(DropSide *Right READ right CONSTANT)

    // Pallets
    Q_PROPERTY(PrinterGroupChoice *TarselPrinterGroups READ tarselPrinterGroups CONSTANT)
    /// Of the drop's pack job, or of the pallet that is topped up.
    PROPERTY(QString, SelectedDropMaterial, m_drop)
    PROPERTY(QString, CurrentPalletMaterial, m_work)
    /// The server's words for how full the current pallet is: "12 of 20".
    PROPERTY(QString, PackCount, m_work)
    /// Begins with the number of the current pallet. Absent until there has been one.
    ANNOUNCED_PROPERTY(QString, PalletData, m_work)
    /// What stands in the entry: what is typed, and then the last pack that was attached.
    PROPERTY(QString, PackNumber, Scope::Page)
    /// Packs go onto the current pallet in the name of no drop.
    PROPERTY(bool, IsPartPalletTopup, m_work, false)
    PROPERTY(bool, IsDropDetailsEnabled, m_drop, false)
    PROPERTY(bool, IsPalletDetailsEnabled, m_work, true)
    PROPERTY(bool, CanCreatePallet, Scope::Page, false)
    PROPERTY(bool, CanCreateBaseLabel, m_work, false)

public:
    enum Mode { SingleDrop, DualDrop, CreateUnpalletisedPallet };

    explicit PrintOnlineViewModel(Mode mode);

    GraderDropChoice *choice() { return &m_choice; }
    PrinterGroupChoice *tarselPrinterGroups() { return &m_printers; }
    DropSide *left() { return &m_left; }
    DropSide *right() { return &m_right; }

    QCoro::Task<> Load() override;
    /// Where pallets are built a pack goes onto the current pallet, and a pallet becomes the current one.
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void RetrieveDropData();
    /// With the number of a pallet it is a base label.
    Q_INVOKABLE void PrintLabel(const QString &palletNumber = {});
    Q_INVOKABLE void PrintTenLabels();

    Q_INVOKABLE void RetrieveDropDataOf(DropSide *side);
    Q_INVOKABLE void PrintLabelOf(DropSide *side);

    /// The operator has chosen a drop to build pallets at.
    Q_INVOKABLE void GetActivePackJobForGraderDropAndDisplayData();
    /// What is typed counts as a scan does.
    Q_INVOKABLE void OnScan_Completed(const QString &text);
    Q_INVOKABLE void CreateNewPallet();
    Q_INVOKABLE void PrintPalletBaseLabel();

private:
    /// From one pallet that the operator has turned to until the next.
    struct Turn {
        bool hasFailed = false;
        /// Scanned meanwhile, and neither attached nor refused yet.
        QStringList packs{};
    };

    static constexpr auto GettingData = "Getting Data, please wait...";

    QCoro::Task<> GetMasterData();
    QCoro::Task<> retrieveSide(DropSide *side);
    void sendLabels(const Optional<MasterdataGraderDrop> &drop, const LabelSender::Labels &labels);

    QCoro::Task<> showPackJob();
    /// Throws `otherwise` for a text that names neither a pack nor a pallet.
    void takeNumber(const QString &text, const CustomException &otherwise);
    Job turningTo(std::function<QCoro::Task<bool>()> change);
    // Both answer whether there is another current pallet now. If not, the operator knows.
    QCoro::Task<bool> createPallet();
    QCoro::Task<bool> LoadExistingPalletData(QString number);
    /// Deals with the next pack of this turn, or with all of them when the turn has failed.
    QCoro::Task<> AddPackToPallet(std::shared_ptr<Turn> turn);
    void showPallet(const QString &material, const QString &packCount, const QString &palletData);
    /// Empty without a pallet, or when its data are too short to begin with one.
    QString palletNumber() const;
    /// Until the current pallet is full; absent when PackCount doesn't tell.
    std::optional<int> missingPacks() const;

    const Mode m_mode;
    GraderDropChoice m_choice;
    PrinterGroupChoice m_printers{PrinterGroups::Tarsel};
    DropSide m_left;
    DropSide m_right;
    /// The present one: what a pack that is scanned now belongs to.
    std::shared_ptr<Turn> m_turn = std::make_shared<Turn>();
    const std::shared_ptr<LabelSender> m_labels = std::make_shared<LabelSender>();
};
