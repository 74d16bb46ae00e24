#include "features/conditioncheck/ConditionCheckViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "device/DeviceState.h"
#include "masterdata/BOMasterdataMaterialGroup.h"
#include "masterdata/BOMasterdataRework.h"
#include "masterdata/Masterdata.h"
#include "masterdata/tables/MasterdataQCPin.h"
#include "pallets/header/DefaultSettings.h"
#include "pallets/header/FirstWith.h"
#include "pallets/ScannedCode.h"
#include "rework/saving/SavePlan.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"
#include "settings/SettingsUtils.h"

namespace
{
constexpr auto errorInit = "Error Init";

bool isStandardCheck()
{
    return !Utils::isBackend(BackendTypeEnum::International) || !Settings::UseEuropeCCKLayout();
}

bool hasMasterData()
{
    return !BOMasterdataMaterialGroup::GetCoolstoreIntegration().isEmpty()
        && !BOMasterdataRework::GetSampleTeams().isEmpty();
}

QCoro::Task<> GetMasterData()
{
    co_await Masterdata::GetMaterialGroupMasterdata();
    const BusyMessage busy("Getting Masterdata, please wait...");
    co_await Masterdata::GetConditionCheckingMasterData();
}
}

static const PageEntry entry = workPage<ConditionCheckViewModel>("ConditionCheck",
    {.orientation = Orientation::Landscape,
        .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}},
        .takesScansUnderErrorPage = true});
static const TileEntry tile(PermissionTypeEnum::ConditionCheck, {.page = "ConditionCheck", .when = isStandardCheck});

ConditionCheckViewModel::ConditionCheckViewModel()
    : m_header({.keepsSite = true})
    , m_orders(*this, [this](Job job) { enqueue(std::move(job)); }, m_header,
          {.checkHeader = [this] { CheckForValidHeader(); },
              .typedOrderLoads = OrderChoice::Always,
              .refusesBlankOrder = false,
              .needsNoServer = true})
{
    setTitle("Condition Checking");

    connect(this, &ConditionCheckViewModel::changedQCPin, this, &ConditionCheckViewModel::followPin);
    connect(&m_orders, &OrderChoice::changedSelectedMarketCode, this, [this] {
        setSelectedMarketHold(
            firstWith(m_MarketHoldCollection, &MasterdataMarketHold::Code, m_orders.getSelectedMarketCode()));
    });
    m_line.add([this](bool hasEnded, Scope::Changes &changes) {
        if (hasEnded)
            changes << [this] {
                m_defects.ClearDefects();
                m_sample.clearSample();
            };
    });
    connect(&m_sample, &SampleChoices::changedSampleTypeFilter, this, [this] { m_sampled.end(); });
    for (const auto changed : {&SampleChoices::changedDefectGroupFilter, &SampleChoices::changedDefectFilter})
        connect(&m_sample, changed, this, &ConditionCheckViewModel::followDefectChoice);
}

QCoro::Task<> ConditionCheckViewModel::Load()
{
    try {
        DefaultSettings::requireProduceAndMaterialGroup();
    } catch (const CustomException &missing) {
        throw CustomException(missing.message(), errorInit);
    }
    m_refreshesLater = hasMasterData();
    if (m_refreshesLater)
        m_header.fill();
    else
        co_await m_header.load(GetMasterData, {.title = errorInit});
    m_sample.fill();
    m_MarketHoldCollection.replaceRange(BOMasterdataRework::GetMarketHolds());
    if (!m_header.hasGroup())
        co_await Dialogs::instance().showError("Please select a Material Group.", errorInit);
}

/// No checker waits for a poor network. What has changed shows when the page is opened next.
void ConditionCheckViewModel::Start()
{
    if (!m_refreshesLater || !DeviceState::instance().isInternetAvailable())
        return;
    launch(nullptr, []() -> QCoro::Task<> {
        co_await Masterdata::GetMaterialGroupMasterDataNoUI();
        co_await Masterdata::GetConditionCheckingMasterData();
    });
}

bool ConditionCheckViewModel::HandleScan(const QString &text)
{
    const ScannedCode code(text);
    if (code.isPallet())
        PalletNumber_CompletedCommand(text);
    else if (code.isPack())
        PackNumber_CompletedCommand(text);
    return code.isPallet() || code.isPack();
}

QString ConditionCheckViewModel::unsavedWork() const
{
    const bool isBegun = m_HasPassed || m_HasFailed || m_defects.getDefectTotal() > 0 || !m_Notes.trimmed().isEmpty();
    if (!isBegun || !m_SelectedPalletGrowerLine)
        return {};
    return "the check of line " + m_SelectedPalletGrowerLine->Packrun + " on pallet " + m_SourcePalletNumber;
}

void ConditionCheckViewModel::CheckForValidHeader() const
{
    const QString title = "Invalid header data";
    if (!m_header.hasGroup())
        throw CustomException("Please select a valid MaterialGroup.", title);
    if (!m_header.hasSite())
        throw CustomException("Please select a valid Coolstore.", title);
}

void ConditionCheckViewModel::followPin()
{
    m_qcPinId.reset();
    const auto checker = firstWith(BOMasterdataRework::GetQCPins(), &MasterdataQCPin::QCPin, m_QCPin);
    if (!checker || m_QCPin.isEmpty())
        return;
    m_qcPinId = checker->QCPinID;
    setQCName(checker->QCName);
    setIsPalletEnabled(true);
}

void ConditionCheckViewModel::ValidateQCPin()
{
    if (m_qcPinId)
        return;
    setQCPin("");
    run([] { return Dialogs::instance().showError("QC Pin not found.", "Incorrect Pin"); });
}

void ConditionCheckViewModel::requireChecker() const
{
    if (!m_qcPinId)
        throw CustomException("Please enter a valid QC Pin.", "Invalid QC Pin");
}

void ConditionCheckViewModel::requireSampleType() const
{
    if (!m_sample.getSampleTypeFilter())
        throw CustomException("Please select a Sample Type.", "Invalid Sample Type");
}

int ConditionCheckViewModel::sampleTypeId() const
{
    requireSampleType();
    return m_sample.getSampleTypeFilter()->SampleTypeID;
}

void ConditionCheckViewModel::MarketHold_SelectionChangeCommand(const QVariant &hold)
{
    const auto chosen = optionalIn<MasterdataMarketHold>(hold);
    m_orders.setSelectedMarketCode(chosen ? chosen->Code : "");
}

void ConditionCheckViewModel::followDefectChoice()
{
    const auto &group = m_sample.getDefectGroupFilter();
    const auto &defect = m_sample.getDefectFilter();
    if (group && defect)
        m_defects.choose(CCKDefectsFound{group->Description, defect->DefectID, defect->Description});
    else
        m_defects.choose({});
}

void ConditionCheckViewModel::AddDefect()
{
    if (m_DefectCount > 0 && m_defects.add(m_DefectCount))
        setDefectCount(0);
}

void ConditionCheckViewModel::SampleSizeValidation(const QString &value)
{
    if (!hasManualQuantity())
        return;
    run([this, value]() -> QCoro::Task<> {
        if (co_await Dialogs::instance().confirm(
                "Sample Size " + value + " will override Qty < 200\r\n Do you wish to continue?", "Pallet Preloaded"))
            setLessThanTwoHundred(0);
        else
            m_sample.setSampleSizeFilter({});
    });
}

void ConditionCheckViewModel::LessThanTwoHundredValidation()
{
    if (m_LessThanTwoHundred >= 200) {
        setLessThanTwoHundred(0);
        run([] { return Dialogs::instance().showError("Value must be less than 200.", "Invalid Value"); });
    }
    m_sample.setSampleSizeFilter({});
}

void ConditionCheckViewModel::showHolds(bool ofSource)
{
    setCanShowSourceHoldPopup(ofSource);
    setCanShowDestHoldPopup(!ofSource);
    setCanShowHoldPopup(true);
}

void ConditionCheckViewModel::ClearAll()
{
    giveUp([this]() -> QCoro::Task<> {
        if (!co_await AskToCancel())
            co_return;
        ClearTransactionPostSave();
        m_work.end();
        co_return;
    });
}
