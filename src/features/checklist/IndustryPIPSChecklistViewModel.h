#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/checklist/ChecklistItem.h"
#include "pallets/loads/PipsChecklist.h"
#include "server/records/LoadPreloadRecords.h"

/// The industry checklist of one envelope or transfer. It is opened with a PipsChecklist as the argument "checklist".
class IndustryPIPSChecklistViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(ChecklistDetails, Details, Scope::Page)
    PROPERTY(bool, IsPointCheckCompletedVisible, Scope::Page, false)
    /// Only shows what the loadout says; it is never sent.
    Q_PROPERTY(ChecklistItem *PestProofing READ pestProofing CONSTANT)
    PROPERTY(QString, Temperature, Scope::Page, "")

    /// Of whoever maintained the rules: the checklist's signature.
    PROPERTY(QString, Name, Scope::Page, "")
    PROPERTY(QString, ZovevaApprovedPerson, Scope::Page, "")
    PROPERTY(QString, PalletListComments, Scope::Page, "")
    PROPERTY(QString, LoadingAreasComments, Scope::Page, "")
    PROPERTY(QString, PalletCheckComments, Scope::Page, "")
    PROPERTY(QString, TruckContainerComments, Scope::Page, "")

public:
    using EachPropertyNamesItsScope = void;

    /// Questions that stand together on the page.
    enum Group { PalletLists, LoadingAreas, PalletChecks, Transport, PointCheck, ContainerSeal };
    Q_ENUM(Group)

    explicit IndustryPIPSChecklistViewModel(const QVariantMap &arguments);

    ChecklistItem *pestProofing() { return &m_pestProofing; }
    Q_INVOKABLE QList<QObject *> itemsOf(IndustryPIPSChecklistViewModel::Group group) const;

    void Start() override;
    QString unsavedWork() const override;
    /// Closes the page once the server has it.
    Q_INVOKABLE void Save();
    /// Takes every answer back; names and comments stay.
    Q_INVOKABLE void Clear();

private:
    QCoro::Task<> GetChecklist();
    void show(const QJsonObject &stored);
    QCoro::Task<> SaveChecklist();
    /// Unless the operator has left already.
    QCoro::Task<> close();
    wire::CoolstoreEnvelopeChecklistModel filledIn() const;
    QCoro::Task<wire::WsResponseModel> send() const;
    void announceApprovedPerson() const;
    QString kind() const { return m_Details.IsEnvelope ? "Envelope" : "Transfer"; }

    PipsChecklist m_opener;
    /// In the order of the questions.
    QList<ChecklistItem *> m_items;
    ChecklistItem m_pestProofing;
    /// What the server has, or a new checklist begins with.
    wire::CoolstoreEnvelopeChecklistModel m_stored;
};
