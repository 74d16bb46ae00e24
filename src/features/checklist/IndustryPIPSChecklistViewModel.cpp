#include "features/checklist/IndustryPIPSChecklistViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/pages/Navigator.h"
#include "design/pages/WorkPage.h"
#include "server/Ask.h"
#include "server/clients/LoadPreloadClient.h"
#include "server/clients/PalletTransferClient.h"
#include "settings/Settings.h"

namespace
{
using Group = IndustryPIPSChecklistViewModel::Group;
using Sent = wire::CoolstoreEnvelopeChecklistModel;

struct ChecklistQuestion {
    Group group;
    const char *name;
    /// Where its answer stands when it is loaded, and when it is saved.
    const char *key;
    Optional<bool> Sent::*member;
    const char *text;
    /// What is sent when nobody has touched it.
    std::optional<bool> untouched = false;
};

const QList<ChecklistQuestion> questions{
    {Group::PalletLists, "PalletListsAttached", "palletListsAttached", &Sent::PalletListsAttachedField,
        "Pallet Lists Attached", std::nullopt},
    {Group::PalletLists, "MarshalledPallets", "marketDestination", &Sent::MarketDestinationField,
        "Is product OK for Market destination?"},
    {Group::PalletLists, "PalletListsVerified", "palletListVerified", &Sent::PalletListVerifiedField,
        "Pallet lists verified?"},
    {Group::LoadingAreas, "AreasClean", "areasClean", &Sent::AreasCleanField,
        "Areas clean from dirt/debris, pest free?"},
    {Group::LoadingAreas, "ProductSpacing", "productSpacingMaintained", &Sent::ProductSpacingMaintainedField,
        "Product spacing maintained as per PIPS segregation rules?"},
    {Group::LoadingAreas, "Covered", "securityMaintained", &Sent::SecurityMaintainedField,
        "PIPS and Customs Security Maintained?"},
    {Group::PalletChecks, "PalletPresentation", "palletPresentation", &Sent::PalletPresentationField,
        "Pallet presentation, packaging and strapping to export standard? - ISPM15 Stamped"},
    {Group::PalletChecks, "CorrectVisualIndicators", "visualIndicatorsCorrect", &Sent::VisualIndicatorsCorrectField,
        "Correct visual indicators?"},
    {Group::PalletChecks, "MarketLabellingCorrect", "marketSpecificLabellingCorrect",
        &Sent::MarketSpecificLabellingCorrectField, "Market Specific labelling correct?"},
    {Group::PalletChecks, "PalletsNotDamaged", "palletsNotDamaged", &Sent::PalletsNotDamagedField,
        "Pallets Not Damaged (No evident tampering)?", std::nullopt},
    {Group::PalletChecks, "PalletLabelTraceability", "palletEanLabelTraceabilityMaintained",
        &Sent::PalletEanLabelTraceabilityMaintainedField, "Pallet/EAN label traceability maintained?"},
    {Group::Transport, "TransportationClean", "transportationClean", &Sent::TransportationCleanField,
        "Transportation clean and free of pests, debris or contaminants?"},
    {Group::PointCheck, "PointCheckCompleted", "pointCheckCompleted", &Sent::PointCheckCompletedField,
        "6/7 Point check completed?"},
    {Group::ContainerSeal, "ContainerLocked", "containerLockedSealed", &Sent::ContainerLockedSealedField,
        "Container successfully locked and allocated seal applied? Container seal check carried out by VVTT method?",
        std::nullopt},
};

/// Any word but "true" is a no.
std::optional<bool> TryParseBool(const QJsonValue &value)
{
    const QString word = value.toVariant().toString().trimmed().toLower();
    return word.isEmpty() || word == "null" ? std::nullopt : std::optional(word == "true");
}
}

static Judge::Refusal hasChecklist(const wire::WsResponseModel &answer)
{
    return Judge::refusedUnless(answer.ErrorMessage.isEmpty() && PipsChecklist::storedIn(answer), answer);
}

static const PageEntry checklistPage
    = workPage<IndustryPIPSChecklistViewModel>("IndustryPIPSChecklist", {.orientation = Orientation::Landscape});

IndustryPIPSChecklistViewModel::IndustryPIPSChecklistViewModel(const QVariantMap &arguments)
    : m_opener(arguments["checklist"].value<PipsChecklist>())
{
    setTitle("Industry PIPS Checklist");
    setDetails(m_opener.details);
    setAllowClearSave(m_Details.IsNotReadOnly);
    setIsPointCheckCompletedVisible(m_Details.IsEnvelope && m_Details.ShipmentType.toLower() != "charter");

    m_pestProofing.setName("PestProofing");
    m_pestProofing.setQuestion("Pest Proofing in place as required?");
    m_pestProofing.tick(m_Details.PestProofing);
    m_shared.noteShown();
}

QList<ChecklistItem *> IndustryPIPSChecklistViewModel::newItems()
{
    QList<ChecklistItem *> items;
    for (const ChecklistQuestion &question : questions) {
        ChecklistItem *item = items.emplaceBack(new ChecklistItem);
        item->setParent(this);
        item->setName(question.name);
        item->setQuestion(question.text);
    }
    return items;
}

QList<QObject *> IndustryPIPSChecklistViewModel::itemsOf(Group group) const
{
    QList<QObject *> items;
    for (qsizetype at = 0; at < questions.size(); ++at)
        if (questions[at].group == group)
            items << m_items[at];
    return items;
}

void IndustryPIPSChecklistViewModel::Start()
{
    if (m_Details.HasChecklist)
        enqueue([this] { return GetChecklist(); }, {.title = "Pallet Transfer"});
}

QCoro::Task<> IndustryPIPSChecklistViewModel::GetChecklist()
{
    const auto loaded
        = co_await ask(PipsChecklist::fetch(m_Details.IsEnvelope, m_Details.CoolstoreIntegrationId, m_Details.EntityId),
            {.busy = "Getting " + kind() + " Checklist Data, please wait...",
                .title = "Pallet Transfer",
                .wordlessRefusal = "The checklist that the server sent can't be read."},
            hasChecklist);
    if (!loaded) {
        close(); // a save would put blanks in place of what the server has
        co_return;
    }
    show(*PipsChecklist::storedIn(*loaded));
    if (Settings::Loadout_UseChecklistZovevaApprovedPersonOnLoadoutNote())
        announceApprovedPerson();
}

void IndustryPIPSChecklistViewModel::show(const QJsonObject &stored)
{
    const auto text = [&](const char *key) { return stored[key].toString(""); };
    setName(text("pipsMaintainedBy"));
    setZovevaApprovedPerson(text("zovevaApprovedPerson"));
    setPalletListComments(text("palletListComments"));
    setLoadingAreasComments(text("coolStorageMarshallingComments"));
    setPalletCheckComments(text("palletCheckComments"));
    setTruckContainerComments(text("productTruckContainerComments"));
    setTemperature(m_Details.Temperature);
    for (qsizetype at = 0; at < questions.size(); ++at)
        m_items[at]->tick(TryParseBool(stored[questions[at].key]));
    m_shared.noteShown();
}

QString IndustryPIPSChecklistViewModel::unsavedWork() const
{
    return m_shared.isChanged() ? "what you changed on the checklist" : QString();
}

QJsonObject IndustryPIPSChecklistViewModel::entered() const
{
    QJsonObject entered;
    const QJsonObject sent = SharedRecord::membersOf(filledIn());
    for (const QString &member : sent.keys())
        entered[QString(member).remove("Field")] = sent[member];
    return entered;
}

void IndustryPIPSChecklistViewModel::Save()
{
    runAlone([this] { return SaveChecklist(); });
}

/// The store and the truck's side may each fill in their part.
QCoro::Task<> IndustryPIPSChecklistViewModel::catchUp()
{
    const auto look = [details = m_Details](std::stop_token limit) {
        return PipsChecklist::fetch(details.IsEnvelope, details.CoolstoreIntegrationId, details.EntityId, limit);
    };
    if (const auto now = co_await readAgain(look, hasChecklist))
        m_shared.join([&] { show(*PipsChecklist::storedIn(*now)); }, "The checklist", true);
}

QCoro::Task<> IndustryPIPSChecklistViewModel::SaveChecklist()
{
    co_await catchUp();
    const auto saved = co_await ask(send(),
        {.busy = "Saving " + kind() + " Checklist Data, please wait...",
            .title = "PIPS Checklist",
            .tells = Asking::FailureOnly});
    m_shared.noteSaved(saved);
    if (saved.outcome == Verdict::Refused)
        RaiseOnError(saved.message);
    if (!saved)
        co_return;

    announceApprovedPerson();
    if (m_opener.saved)
        m_opener.saved();
    co_await Dialogs::instance().showMessage("Saved PIPS Checklist Successfully.", "PIPS Checklist", "OK");
    close();
}

void IndustryPIPSChecklistViewModel::close()
{
    if (Navigator::instance().isOpen("IndustryPIPSChecklist"))
        Navigator::instance().pop();
}

wire::CoolstoreEnvelopeChecklistModel IndustryPIPSChecklistViewModel::filledIn() const
{
    Sent sent;
    sent.PipsMaintainedByField = m_Name;
    sent.ZovevaApprovedPersonField = m_ZovevaApprovedPerson;
    sent.PalletListCommentsField = m_PalletListComments;
    sent.CoolStorageMarshallingCommentsField = m_LoadingAreasComments;
    sent.PalletCheckCommentsField = m_PalletCheckComments;
    sent.ProductTruckContainerCommentsField = m_TruckContainerComments;
    for (qsizetype at = 0; at < questions.size(); ++at) {
        const ChecklistItem::Answer given = m_items[at]->getGiven();
        if (given == ChecklistItem::Untouched)
            sent.*questions[at].member = questions[at].untouched;
        else if (given != ChecklistItem::None)
            sent.*questions[at].member = given == ChecklistItem::Yes;
    }
    return sent;
}

QCoro::Task<wire::WsResponseModel> IndustryPIPSChecklistViewModel::send() const
{
    if (m_Details.IsEnvelope) {
        Sent envelope = filledIn();
        envelope.UserNameField = Settings::CurrentUser().UserName;
        envelope.EnvelopeIdField = m_Details.EntityId;
        return LoadPreloadClient().SaveEnvelopeChecklistAsync("", m_Details.CoolstoreIntegrationId, envelope);
    }
    auto transfer = copyRecord<wire::CoolstoreTransferChecklistModel>(filledIn());
    transfer.UserNameField = m_Name;
    transfer.TransferIdField = m_Details.EntityId;
    return PalletTransferClient().SaveTransferChecklistAsync("", m_Details.CoolstoreIntegrationId, transfer);
}

void IndustryPIPSChecklistViewModel::announceApprovedPerson() const
{
    if (m_opener.approved && !m_ZovevaApprovedPerson.isEmpty())
        m_opener.approved(m_ZovevaApprovedPerson);
}

void IndustryPIPSChecklistViewModel::Clear()
{
    for (ChecklistItem *item : std::as_const(m_items))
        item->tick({});
    m_pestProofing.tick({});

    ChecklistDetails details = m_Details;
    details.TempSealNumber.clear();
    setDetails(details);
}
