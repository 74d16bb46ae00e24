#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/packtype/PackTypeChoices.h"
#include "rework/header/ReworkHeader.h"
#include "rework/header/ReworkReference.h"

/// A material that the pallet may become.
struct ChangePackTypeMaterial {
    RECORD(ChangePackTypeMaterial)
    FIELD(QString, Material)
    FIELD(QString, PackType)
    FIELD(QString, LabellingIndicator)
    FIELD(int, MaxFruitPerPallet)
    /// It holds less fruit than the pallet has.
    FIELD(bool, IsTooSmall)
};

/// A pallet gets another material and other attributes. What is saved is the pallet that is shown, with the material
/// under "Material To": both follow from `SelectedPallet` and `MaterialSelection` alone.
class ChangePackTypeViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(ReworkHeader *Header READ header CONSTANT)
    Q_PROPERTY(PackTypeChoices *Choices READ choices CONSTANT)

    /// False on a device that lacks its default produce or material group: no section can be used then.
    PROPERTY(bool, IsReady, Scope::Page, false)
    PROPERTY(QString, Reference, m_work, Proposal{[] { return ReworkReference::first(); }})
    /// What stands in the entry.
    PROPERTY(QString, PalletNumber, m_work, "")

    OPTIONAL_PROPERTY(wire::PalletdataHeader, SelectedPallet, m_work)
    Q_PROPERTY(QString Material READ getMaterial NOTIFY changedSelectedPallet)
    Q_PROPERTY(QString OkUntilISO READ getOkUntilISO NOTIFY changedSelectedPallet)
    Q_PROPERTY(QString PackISO READ getPackISO NOTIFY changedSelectedPallet)

    LIST(ChangePackTypeMaterial, FilteredMaterialCollection, m_work)
    /// The row that the operator chose, as long as the filters leave it. Without one the pallet keeps its material.
    OPTIONAL_PROPERTY(ChangePackTypeMaterial, MaterialSelection, m_work)

public:
    ChangePackTypeViewModel();

    ReworkHeader *header() { return &m_header; }
    PackTypeChoices *choices() { return &m_choices; }
    QString getMaterial() const;
    QString getOkUntilISO() const;
    QString getPackISO() const;

    QString unsavedWork() const override;
    void Start() override;
    bool HandleScan(const QString &text) override;

    Q_INVOKABLE void Material_ApplyCommand();
    Q_INVOKABLE void Reset_Filters();
    /// One that would overfill the pallet is refused.
    Q_INVOKABLE void ChooseMaterial(const ChangePackTypeMaterial &material);
    Q_INVOKABLE void Clear_DataCommand() { m_work.end(); }
    Q_INVOKABLE void Save_UserCommand();

private:
    QCoro::Task<> GetMasterData();
    void OnCoolstoreIntegration_SelectedChanged();

    QCoro::Task<> OnPalletNumber_Completed(QString itemScan, std::stop_token overtaken);
    void FormIsValid(const QString &itemScan) const;
    void ValidatePalletScan(const wire::PalletdataHeader &pallet) const;
    void showPallet(const wire::PalletdataHeader &pallet, const QList<MaterialRow> &candidates);
    ChangePackTypeMaterial rowOf(const MaterialRow &material) const;

    QCoro::Task<> User_Save();
    /// Whether the fruit may be labelled anew where no row was chosen for that.
    QCoro::Task<bool> mayRelabel(QString labellingIndicator) const;
    ChangePackTypeMaterial materialToSave() const;
    wire::SetPalletAttributesRequest saveRequest() const;

    ReworkHeader m_header{{.firstGroup = CoolstoreChoice::DefaultGroup,
                              .remembersGroup = false,
                              .firstSite = CoolstoreChoice::OwnOrFirstSite},
        {.firstTeam = ReworkHeader::RememberedOrFirstTeam}};
    PackTypeChoices m_choices{m_work};
    /// All candidates of the pallet, in the server's order.
    Scoped<QList<MaterialRow>> m_MaterialCollection{m_work};
    /// Another device has changed the pallet, which took back what was chosen here.
    Scoped<bool> m_isToBeChosenAgain{m_work};
};
