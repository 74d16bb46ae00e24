#include "features/radidar/RadidarBinEnquiryViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "features/radidar/BORadIdar.h"

namespace
{
constexpr auto EnquiryTitle = "Bin Enquiry";

/// The bin's own, or else that of its first sleeve that has one.
QString destinationOf(const wire::RadidarBinModel &bin)
{
    QString code = bin.RadidarDestination;
    for (const wire::RadidarSleeveModel &sleeve : bin.Sleeves)
        if (code.isEmpty())
            code = sleeve.RadidarDestination;
    return RadidarDestination::nameOf(code, RadidarDestination::PfOnEnquiryAndPrinting).value_or(code);
}

/// Ends the look-up that is under way, and gives the token of the next.
std::stop_token overtake(std::stop_source &lookUp)
{
    std::exchange(lookUp, {}).request_stop();
    return lookUp.get_token();
}
}

RadidarBinEnquiryViewModel::RadidarBinEnquiryViewModel()
{
    setTitle(EnquiryTitle);
}

bool RadidarBinEnquiryViewModel::HandleScan(const QString &text)
{
    if (!text.isEmpty())
        OnProcessScanned(text);
    return true;
}

void RadidarBinEnquiryViewModel::OnProcessScanned(const QString &text)
{
    setItemScanned(text);
    lookUp([this, text](std::stop_token overtaken) {
        return GetBinOrSleeveData(text, overtaken, [this](const BWBinModel &bin) { setBin(bin); });
    });
}

QCoro::Task<> RadidarBinEnquiryViewModel::GetBinOrSleeveData(QString number, std::stop_token overtaken, Show show)
{
    const auto bin = co_await BORadIdar::GetBinData(
        number.isNull() ? "" : number, {.busy = GettingBinData, .tells = Asking::Nothing, .overtaken = overtaken});
    if (!bin)
        co_return co_await report(bin, EnquiryTitle);
    show(BWBinModel::of(*bin));
    setRadidarDestination(destinationOf(*bin));
}

MoveSleeveViewModel::MoveSleeveViewModel()
{
    setTitle("Move Sleeve");
}

bool MoveSleeveViewModel::HandleScan(const QString &text)
{
    const bool isSleeve = RadidarNumber::isSleeve(text);
    if (isSleeve)
        OnSleeveNo_Completed(text);
    else if (RadidarNumber::isBin(text))
        OnDestBinNo_Completed(text);
    return isSleeve || RadidarNumber::isBin(text);
}

void MoveSleeveViewModel::Leave()
{
    m_sourceLookUp.request_stop();
    m_destinationLookUp.request_stop();
    RadidarBinEnquiryViewModel::Leave();
}

// The entries are filled in turn: a scan during a move belongs to the next one.

void MoveSleeveViewModel::OnSleeveNo_Completed(const QString &text)
{
    const auto look = [this, text, overtaken = overtake(m_sourceLookUp)] {
        setSleeveNo(text);
        setBin({});
        return GetBinOrSleeveData(text, overtaken, [this](const BWBinModel &bin) { setBin(bin); });
    };
    enqueue(look, {.opens = text});
}

void MoveSleeveViewModel::OnDestBinNo_Completed(const QString &text)
{
    enqueue([this, text, overtaken = overtake(m_destinationLookUp)] {
        setDestBinNo(text);
        setDestBin({});
        return GetBinOrSleeveData(text, overtaken, [this](const BWBinModel &bin) { setDestBin(bin); });
    });
}

void MoveSleeveViewModel::OnProcessMovedSleeve()
{
    runAlone([this] { return move(); });
}

QCoro::Task<> MoveSleeveViewModel::move()
{
    if (!co_await AskToStayWith("sleeve " + m_SleeveNo))
        co_return;
    const Verdict moved
        = co_await BORadIdar::MoveSleeve(m_SleeveNo, m_DestBinNo, {.busy = GettingBinData, .tells = Asking::Nothing});
    if (!moved)
        co_return co_await report(moved, EnquiryTitle);
    co_await Dialogs::instance().showMessage("Moved successfully", getTitle());
    m_work.end();
}

void MoveSleeveViewModel::OnCancel()
{
    enqueue([this]() -> QCoro::Task<> { co_return m_work.end(); });
}
