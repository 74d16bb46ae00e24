#include "features/printonline/PrintOnlineViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "device/DeviceState.h"
#include "device/Notices.h"
#include "features/printonline/NewPalletData.h"
#include "masterdata/BOMasterdataRework.h"
#include "pallets/header/FirstWith.h"
#include "pallets/printing/PalletPrintingViewModel.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/PrintOnlineClient.h"
#include "settings/Settings.h"

// Building pallets from loose packs. Everything here runs in turn, so each job finds the pallet as the one before it
// has left it, and replaces it wholly or not at all.
namespace
{
/// What stands for the grader, the drop or the printer group in a request that has none.
constexpr int noId = -1;

QCoro::Task<bool> agrees(const QString &question, const QString &title)
{
    return Dialogs::instance().confirm(question, title, "YES", "NO");
}

QString textOf(const JsonValue &data)
{
    return data.text() == "null" ? QString() : QString::fromUtf8(data.content());
}

QCoro::Task<NewPalletData> newPalletAt(MasterdataGraderDrop drop)
{
    const wire::WsResponseModel answer = co_await PrintOnlineClient().CreateUnpalletisedPalletAsync(
        drop.GraderID, drop.ID, Settings::CurrentUser().Id);
    if (!answer.ErrorMessage.isEmpty())
        throw CustomException(answer.ErrorMessage, "Create Pallet Error");
    if (textOf(answer.Data).isEmpty())
        throw Exception("The server did not say which pallet it has created.");
    co_return answer.Data.as<NewPalletData>();
}

/// Its material, its pack count and its data.
QStringList palletFieldsOf(const wire::WsResponseModel &answer)
{
    return textOf(answer.Data).split('|');
}

Judge::Refusal describesAPallet(const wire::WsResponseModel &answer)
{
    return Judge::refusedUnless(answer.ErrorMessage.isEmpty() && palletFieldsOf(answer).size() >= 3, answer);
}
}

// The drop

void PrintOnlineViewModel::GetActivePackJobForGraderDropAndDisplayData()
{
    enqueue([this] { return showPackJob(); });
}

QCoro::Task<> PrintOnlineViewModel::showPackJob()
{
    if (!m_choice.getSelectedGraderDrop())
        co_return;
    setCanCreatePallet(false);
    setCanCreateBaseLabel(false);
    setIsPalletDetailsEnabled(false);
    setIsPartPalletTopup(false);

    const auto job = co_await ask(m_choice.packJobOf(m_choice.getSelectedGraderDrop()), {.busy = GettingData});
    if (!job) {
        m_choice.setSelectedGraderDrop({}); // so that it can be chosen again
        co_return;
    }
    setSelectedDropMaterial(job->Material);
    if (!m_PalletData.isEmpty() && m_CurrentPalletMaterial != m_SelectedDropMaterial) {
        const QString question = "Pallets Material " + m_CurrentPalletMaterial + " does not match Drops Material "
            + m_SelectedDropMaterial + ". If you proceed the curent Pallet will be cleared, continue?";
        if (!co_await agrees(question, "Material Mismatch"))
            co_return;
        m_work.end();
    }
    setDropData(dropDataOf(*job));
    setCanCreatePallet(true);
    setCanCreateBaseLabel(!m_PalletData.isEmpty());
    setIsDropDetailsEnabled(true);
    setIsPalletDetailsEnabled(true);
}

// Scans

bool PrintOnlineViewModel::HandleScan(const QString &text)
{
    if (m_mode != CreateUnpalletisedPallet)
        return false;
    takeNumber(text, CustomException("Invalid scan - '" + text + "'", "Invalid Scan"));
    return true;
}

void PrintOnlineViewModel::OnScan_Completed(const QString &text)
{
    if (!text.isEmpty())
        takeNumber(text, CustomException("Invalid Data Entry - '" + text + "'", "Invalid Data Entry"));
}

void PrintOnlineViewModel::takeNumber(const QString &text, const CustomException &otherwise)
{
    const ScannedCode code(text);
    if (code.isPallet()) {
        enqueue(turningTo([this, code] { return LoadExistingPalletData(code.number); }));
    } else if (code.isPack()) {
        m_turn->packs << code.number;
        enqueue([this, turn = m_turn] { return AddPackToPallet(turn); });
    } else {
        const auto refuse = [=, this]() -> QCoro::Task<> {
            if (palletNumber().isEmpty())
                throw otherwise;
            Utils::TellUnusedScan(text);
            co_return;
        };
        enqueue(refuse, {.opens = code.isCutPack() || !mayOpen(text) ? "" : text});
    }
}

/// Packs that are scanned from now on are meant for the pallet that `change` brings. When it has brought none, the
/// operator knows: later packs are for the pallet that is still shown.
Job PrintOnlineViewModel::turningTo(std::function<QCoro::Task<bool>()> change)
{
    m_turn = std::make_shared<Turn>();
    return [this, change = std::move(change), turn = m_turn]() -> QCoro::Task<> {
        turn->hasFailed = !co_await change();
        if (turn->hasFailed && turn == m_turn)
            m_turn = std::make_shared<Turn>();
    };
}

QCoro::Task<> PrintOnlineViewModel::AddPackToPallet(std::shared_ptr<Turn> turn)
{
    if (turn->packs.isEmpty())
        co_return;
    const QStringList packs = turn->hasFailed ? std::exchange(turn->packs, {}) : QStringList{turn->packs.takeFirst()};
    const QString title = "Palletise Pack Error";
    if (missingPacks() == 0)
        throw CustomException(
            "Pallet is full, please create new or scan an existing part pallet that matches this Drop's Material.",
            title);
    if (palletNumber().isEmpty())
        throw CustomException("Please create or enter/scan a Pallet to attach Pack to.", title);
    if (turn->hasFailed)
        throw CustomException(QString(packs.size() == 1 ? "Pack %1 was scanned for another pallet than %2, and is not "
                                                          "attached. Please scan it again."
                                                        : "Packs %1 were scanned for another pallet than %2, and are "
                                                          "not attached. Please scan them again.")
                                  .arg(packs.join(", "), palletNumber()),
            title);
    MasterdataGraderDrop drop{.ID = noId, .GraderID = noId};
    if (!m_IsPartPalletTopup) {
        m_choice.require(m_choice.getSelectedGraderDrop(), "attach packs");
        if (!m_IsPalletDetailsEnabled)
            throw CustomException(QString("Pallet %1 is of material %2, and the drop packs %3. Please choose a drop of "
                                          "material %2, or scan the pallet again.")
                                      .arg(palletNumber(), m_CurrentPalletMaterial, m_SelectedDropMaterial),
                title);
        drop = *m_choice.getSelectedGraderDrop();
    }

    if (!co_await AskToStayWith("pallet " + palletNumber()))
        co_return;
    auto request = PrintOnlineClient().AttachUnpalletisedPacksToPalletAsync(
        palletNumber(), drop.GraderID, drop.ID, Settings::CurrentUser().Id, "", packs);
    const auto attached
        = co_await ask(std::move(request), {.busy = GettingData, .refusalTitle = title}, Judge::ByResult);
    if (!attached)
        co_return;
    setPackCount(textOf(attached->Data));
    setPackNumber(packs.first());
}

QCoro::Task<bool> PrintOnlineViewModel::LoadExistingPalletData(QString number)
{
    const QString title = "Get Pallet Data Error";
    const QString whereItLeaves
        = palletNumber().isEmpty() ? "" : "\n\nPacks still go onto pallet " + palletNumber() + '.';
    if (!DeviceState::instance().isNetworkAvaiable()) {
        co_await Dialogs::instance().showError(
            "There is no network, so pallet " + number + " has not been loaded." + whereItLeaves, title);
        co_return false;
    }
    if (const int missing = missingPacks().value_or(0); missing > 0 && number != palletNumber()) {
        const QString question = QString("Current Pallet %1 is not full and requires %2 Packs to fill, continue?")
                                     .arg(m_PalletData.section(' ', 0, 0), QString::number(missing));
        if (!co_await agrees(question, "Change Pallet"))
            co_return false;
    }
    const auto found = co_await ask(EnquiryClient().GetEmptyPalletBaseDataAsync(number),
        {.busy = "Loading pallet data, please wait...",
            .title = title,
            .failureText = "%1" + whereItLeaves,
            .wordlessRefusal = "The data of pallet " + number + " are incomplete."},
        describesAPallet);
    if (!found)
        co_return false;

    const QStringList fields = palletFieldsOf(*found);
    const QString material = fields[0];
    const bool hasDrop = m_choice.getSelectedGraderDrop().has_value();
    const bool isTopUp = !hasDrop || material != m_SelectedDropMaterial;
    if (isTopUp && hasDrop) {
        const QString question = "Pallets Material " + material + " does not match Drops Material "
            + m_SelectedDropMaterial + ". Do you wish to ignore the Drops Material and just top up the Pallet?";
        if (!co_await agrees(question, "Material Mismatch"))
            co_return false;
        m_choice.setSelectedGraderDrop({});
    }
    setSelectedDropMaterial(material);
    showPallet(material, fields[1], fields[2]);
    setIsPartPalletTopup(isTopUp);
    co_return true;
}

// The pallet

void PrintOnlineViewModel::CreateNewPallet()
{
    if (!isRunningAlone())
        runAlone(turningTo([this] { return createPallet(); }));
}

QCoro::Task<bool> PrintOnlineViewModel::createPallet()
{
    m_choice.require(m_choice.getSelectedGraderDrop(), "create a pallet");
    const MasterdataGraderDrop drop = *m_choice.getSelectedGraderDrop();
    if (const int missing = missingPacks().value_or(0); missing > 0) {
        const QString question = QString("Pallet is not full and requires %1 Packs to fill, continue?").arg(missing);
        if (!co_await agrees(question, "Download"))
            co_return false;
    }
    const auto created = co_await ask(newPalletAt(drop), {.busy = GettingData, .title = "Create Pallet Error"});
    if (created)
        showPallet(m_SelectedDropMaterial, created->PackCount, created->PalletNumber);
    co_return bool(created);
}

void PrintOnlineViewModel::PrintPalletBaseLabel()
{
    runAlone([this]() -> QCoro::Task<> {
        if (m_PalletData.isNull())
            throw CustomException("There is no pallet to print. Please create a pallet first.", "No Pallet");
        if (palletNumber().isEmpty())
            throw CustomException(
                "The pallet does not have a pallet number. Please create a pallet first.", "No Pallet Number");
        if (!co_await AskToStayWith("pallet " + palletNumber()))
            co_return;
        const int group = m_printers.id().value_or(noId);
        const auto printing = std::make_shared<PalletPrintingViewModel>(palletNumber(), false, group);
        printing->setIsPrintBaseLabel(true);
        co_await printing->PrinsLabelsAsync();
    });
}

void PrintOnlineViewModel::showPallet(const QString &material, const QString &packCount, const QString &palletData)
{
    m_work.begin();
    noteOpened();
    setCurrentPalletMaterial(material);
    setPackCount(packCount);
    setPalletData(palletData.isNull() ? "" : palletData);
    setCanCreateBaseLabel(true);
    setIsPalletDetailsEnabled(true);
}

QString PrintOnlineViewModel::palletNumber() const
{
    return m_PalletData.size() < ScannedCode::PalletLength ? QString() : m_PalletData.first(ScannedCode::PalletLength);
}

std::optional<int> PrintOnlineViewModel::missingPacks() const
{
    const QStringList words = m_PackCount.split(' ');
    bool hasPacked = false;
    bool hasCapacity = false;
    const int packed = words.value(0).toUShort(&hasPacked);
    const int capacity = words.value(2).toUShort(&hasCapacity);
    return hasPacked && hasCapacity ? std::optional(capacity - packed) : std::nullopt;
}
