#pragma once

#include "core/pages/BaseViewModel.h"
#include "features/checklist/ChecklistItem.h"
#include "pallets/loads/PipsChecklist.h"
#include "server/records/LoadPreloadRecords.h"
#include "server/SharedRecord.h"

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
    QCoro::Task<> catchUp();
    QCoro::Task<> SaveChecklist();
    /// Unless the operator has left already.
    void close();
    wire::CoolstoreEnvelopeChecklistModel filledIn() const;
    /// In the operator's words.
    QJsonObject entered() const;
    QCoro::Task<wire::WsResponseModel> send() const;
    void announceApprovedPerson() const;
    QString kind() const { return m_Details.IsEnvelope ? "Envelope" : "Transfer"; }

    QList<ChecklistItem *> newItems();

    PipsChecklist m_opener;
    /// In the order of the questions.
    const QList<ChecklistItem *> m_items = newItems();
    ChecklistItem m_pestProofing;
    SharedRecord m_shared{m_work, QList<QObject *>{this} + QList<QObject *>(m_items.begin(), m_items.end()),
        [this] { return entered(); }};
};
