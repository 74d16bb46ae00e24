#include "features/printonline/PrintOnlineViewModel.h"

#include "core/text/AppResources.h"
#include "device/DeviceState.h"
#include "masterdata/Masterdata.h"
#include "pallets/ScannedCode.h"
#include "server/Ask.h"
#include "settings/Settings.h"

PrintOnlineViewModel::PrintOnlineViewModel(Mode mode)
    : m_mode(mode)
    , m_choice({
          .operatorChanges
          = mode == CreateUnpalletisedPallet ? GraderDropChoice::Everything : GraderDropChoice::DropOnly,
          .remembersDrop = mode == SingleDrop,
      })
{
    connect(&m_choice, &GraderDropChoice::changedSelectedGraderDrop, this, [this] { m_drop.end(); });
    connect(&m_choice, &GraderDropChoice::changedSelectedGrader, this, [this] {
        // A drop belongs to one grader.
        m_left.setSelectedGraderDrop({});
        m_right.setSelectedGraderDrop({});
    });
}

QCoro::Task<> PrintOnlineViewModel::Load()
{
    if (m_mode == DualDrop) // it may come up without the sign-in page, which else sees to the language
        AppResources::setCulture(Settings::UserSelectedLanguage());
    setTitle(AppResources::Print_Online());
    if (DeviceState::instance().isInternetAvailable())
        co_await ask(GetMasterData(), {.title = "Print Online"});
    if (m_mode == CreateUnpalletisedPallet)
        co_await m_printers.require();
    m_choice.Refresh();
}

QCoro::Task<> PrintOnlineViewModel::GetMasterData()
{
    co_await Masterdata::GetPrintOnlineMasterdata();
    if (m_mode == CreateUnpalletisedPallet)
        co_await Masterdata::GetPackMaintenanceMasterdata();
}

void PrintOnlineViewModel::RetrieveDropData()
{
    runAlone([this]() -> QCoro::Task<> {
        const auto job = co_await ask(
            m_choice.packJobOf(m_choice.getSelectedGraderDrop()), {.busy = GettingData, .tells = Asking::Nothing});
        if (job.answer)
            setDropData(job ? dropDataOf(*job) : GraderDropData());
        if (!job)
            throw CustomException(job.message, "");
    });
}

void PrintOnlineViewModel::RetrieveDropDataOf(DropSide *side)
{
    enqueue([this, side] { return retrieveSide(side); });
}

QCoro::Task<> PrintOnlineViewModel::retrieveSide(DropSide *side)
{
    const Optional<MasterdataGraderDrop> drop = side->getSelectedGraderDrop();
    if (!drop && m_choice.getSelectedGrader())
        co_return;
    if (drop && m_left.getSelectedGraderDrop() == m_right.getSelectedGraderDrop()) {
        side->setSelectedGraderDrop({});
        throw CustomException(
            "Grader Drop Left and Right cannot be the same, please select different drops and try again.", "");
    }
    const auto job = co_await ask(m_choice.packJobOf(drop), {.busy = GettingData, .tells = Asking::Nothing});
    if (side->getSelectedGraderDrop() != drop)
        co_return;
    if (job.answer)
        side->setDropData(job ? dropDataOf(*job) : GraderDropData());
    if (!job)
        throw CustomException(job.message, "");
    side->setPrintOneEnabled(true);
}

void PrintOnlineViewModel::PrintLabel(const QString &palletNumber)
{
    const bool isBaseLabel = palletNumber.size() == ScannedCode::PalletLength;
    sendLabels(m_choice.getSelectedGraderDrop(), {.kind = isBaseLabel ? "BASE" : "EAN"});
}

void PrintOnlineViewModel::PrintTenLabels()
{
    sendLabels(m_choice.getSelectedGraderDrop(), {.quantity = 10});
}

void PrintOnlineViewModel::PrintLabelOf(DropSide *side)
{
    sendLabels(side->getSelectedGraderDrop(), {});
}

void PrintOnlineViewModel::sendLabels(const Optional<MasterdataGraderDrop> &drop, const LabelSender::Labels &labels)
{
    run([=, this]() -> QCoro::Task<> {
        m_choice.require(drop, "print labels");
        m_labels->send(m_choice.getSelectedGrader()->Code, drop->Code, labels);
        co_return;
    });
}
