/*
 * Fills the sampling form from the masterdata stored on the device and keeps its choices
 * consistent. BindData() loads the rows of all sample types into members, and the collections on
 * the form are filtered from these whenever the sample type or a search changes. Choosing a
 * packrun leads on to its maturity area, and choosing a rule set to its sample size. Much of this
 * runs through the change signals connected in the constructor, so a setter here can set off
 * further steps.
 */
#include "features/sampling/BZSamplingViewModel.h"

#include "device/DeviceState.h"
#include "masterdata/Masterdata.h"
#include "pallets/header/FirstWith.h"
#include "server/Ask.h"
#include "settings/Settings.h"

namespace
{
enum eSampleTypeIndex {
    Packing = 2,
    RejectAnalysis = 3,
    PostPacking = 4,
    PackrunPackSample_TouchScreen = 20,
    PackrunRejectAnalysis_TouchScreen = 22,
};

// Takes the rows by value: removeIf works on a copy, and the full list stays available for the
// next filter.
template <class Row, class Condition> QList<Row> rowsWhere(QList<Row> rows, Condition holds)
{
    rows.removeIf(std::not_fn(holds));
    return rows;
}

template <class Row> QList<Row> ofProvider(const QList<Row> &rows, const MasterdataQMSampleType &type)
{
    return rowsWhere(rows, [&](const Row &row) { return row.SystemDataProviderId == type.SystemDataProviderId; });
}
}

BZSamplingViewModel::BZSamplingViewModel()
{
    using Self = BZSamplingViewModel;
    connect(this, &Self::changedSelectedSampleType, this, &Self::OnSampleType_SelectedChanged);
    connect(this, &Self::changedSelectedPackrun, this, &Self::OnPackrun_SelectedChanged);
    connect(this, &Self::changedShowSent, this, [this] { ShowSample_RefreshedCommand(m_ShowSent); });
    connect(this, &Self::changedSelectedRuleSet, this, [this] {
        if (m_SelectedRuleSet)
            setSampleQty(QString::number(m_SelectedRuleSet->DefaultSampleSize));
    });
}

bool BZSamplingViewModel::IsSampleTypeToShowPackrun(int sampleTypeUIId)
{
    return QList<int>{
        Packing, RejectAnalysis, PostPacking, PackrunPackSample_TouchScreen, PackrunRejectAnalysis_TouchScreen}
        .contains(sampleTypeUIId);
}

void BZSamplingViewModel::Masterdata_RefreshCommand()
{
    enqueue([this]() -> QCoro::Task<> {
        // Without internet the request is skipped, and the form is bound again from what the
        // device has.
        if (DeviceState::instance().isInternetAvailable())
            co_await ask(Masterdata::GetBZSamplingMasterData(), {.title = "Error"});
        co_await BindData();
    });
}

QCoro::Task<> BZSamplingViewModel::BindData()
{
    m_SampleTypeCollection.replaceRange(co_await BOBZSampling::GetSampleTypesAsync());
    m_packruns = co_await BOBZSampling::GetPackrunsAsync();
    m_PackrunCollection.replaceRange(m_packruns);
    m_PackTypeCollection.replaceRange(co_await BOBZSampling::GetPackTypesAsync());
    m_ruleSets = co_await BOBZSampling::GetRuleSetsAsync();
    m_GraderCollection.replaceRange(co_await BOBZSampling::GetGradersAsync());
    if (!m_SelectedGrader || !m_GraderCollection.contains(*m_SelectedGrader))
        setSelectedGrader(firstOf(m_GraderCollection));
    m_growerMAs = co_await BOBZSampling::GetGrowerMAsAsync();
    m_fruitClasses = co_await BOBZSampling::GetFruitClassesAsync();
    m_fruitSizes = co_await BOBZSampling::GetFruitSizesAsync();
    if (const auto header = co_await BOBZSampling::GetHeaderAsync())
        setFacility(header->FacilityCode + " - " + header->FacilityName);
    // The defects, like the rule sets, areas, classes and sizes above, have to be in place before
    // the sample type is set below, because offering a type filters all of them.
    m_defects.offer(co_await BOBZSampling::GetDefectsAsync());

    const auto type = firstWith(
        m_SampleTypeCollection, &MasterdataQMSampleType::SampleTypeDescription, Settings::StickySampleType());
    // When the same type is set again there is no change to react to, so the new masterdata is
    // offered directly. This path ends no scope and thus keeps what was entered.
    if (!setSelectedSampleType(type) && type)
        offerForSampleType();
    co_await RefreshSampleTransaction();
}

void BZSamplingViewModel::QCPin_CompletedCommand(const QString &pin)
{
    enqueue([this, pin]() -> QCoro::Task<> {
        setSelectedQCPin(co_await BOBZSampling::GetQCPin(pin));
        if (Settings::StickyQCPin())
            Settings::setStickyQCPinNumber(m_QCPinNo);
    });
}

void BZSamplingViewModel::OnSampleType_SelectedChanged()
{
    if (!m_SelectedSampleType)
        return;
    offerForSampleType();
    // Fruit, rule set and sample size were chosen from the previous type's lists and go with it.
    // The comment belongs to m_work and stays, as do the defect counts.
    m_fruit.end();
    m_type.end();
    Settings::setStickySampleType(m_SelectedSampleType->SampleTypeDescription);
}

// Needs a selected sample type, which it reads unchecked; both callers make sure of it.
void BZSamplingViewModel::offerForSampleType()
{
    const MasterdataQMSampleType &type = *m_SelectedSampleType;
    QList<MasterdataQMGrowerMA> areas = growerMAsOfType();
    // The key is a tuple of references into the area, so the lambda must take its argument by
    // reference; with a copy they would dangle.
    std::ranges::stable_sort(areas, {}, [](const MasterdataQMGrowerMA &area) {
        return std::tie(area.GrowerCode, area.MaturityCode, area.GrowerName, area.VarietyCode);
    });
    m_GrowerMACollection.replaceRange(areas);
    m_defects.showSampleType(type.SampleTypeId);
    m_RuleSetCollection.replaceRange(
        rowsWhere(m_ruleSets, [&](const auto &rules) { return rules.SampleTypeId == type.SampleTypeId; }));
    setShowPackrun(IsSampleTypeToShowPackrun(type.SampleTypeUIId));
    setShowGrowerMA(!m_ShowPackrun);
    m_FruitClassCollection.replaceRange(ofProvider(m_fruitClasses, type));
    m_FruitSizeCollection.replaceRange(ofProvider(m_fruitSizes, type));
}

QList<MasterdataQMGrowerMA> BZSamplingViewModel::growerMAsOfType() const
{
    return m_SelectedSampleType ? ofProvider(m_growerMAs, *m_SelectedSampleType) : QList<MasterdataQMGrowerMA>();
}

void BZSamplingViewModel::OnPackrun_SelectedChanged()
{
    if (!m_SelectedPackrun)
        return;
    // Searches all areas of the type and not the collection on the form, which a grower search may
    // have narrowed. Grower code and maturity both have to match, and the first such area is
    // taken.
    setSelectedGrowerMA(firstOf(rowsWhere(growerMAsOfType(), [this](const auto &area) {
        return area.GrowerCode == m_SelectedPackrun->GrowerCode && area.MaturityCode == m_SelectedPackrun->MaturityArea;
    })));
}

void BZSamplingViewModel::Packrun_ClickedCommand(bool opens)
{
    if (opens) {
        // Emptying the packrun leaves the chosen maturity area alone, since the handler returns
        // early without a packrun.
        setSelectedPackrun({});
        GrowerCode_SearchedCommand("");
    } else {
        // Called directly because closing the popup changes no packrun: the area is derived again
        // even if another was picked in the meantime.
        OnPackrun_SelectedChanged();
    }
    setCanShowPackrunPopup(opens);
}

void BZSamplingViewModel::GrowerMA_ClickedCommand(bool opens)
{
    if (opens) {
        setSelectedGrowerMA({});
        GrowerCode_SearchedCommand("");
    }
    setCanShowGrowerMAPopup(opens);
}

void BZSamplingViewModel::Packrun_SearchedCommand()
{
    // Starts from the full m_packruns each time, so a shorter search text brings rows back. With
    // both texts empty every packrun is shown.
    m_PackrunCollection.replaceRange(rowsWhere(m_packruns, [this](const MasterdataQMPackrun &packrun) {
        if (!m_SearchByPackrunGrowerCode.isEmpty())
            return packrun.GrowerCode.startsWith(m_SearchByPackrunGrowerCode);
        return m_SearchByPackrun.isEmpty() || packrun.Packrun.startsWith(m_SearchByPackrun);
    }));
}

void BZSamplingViewModel::GrowerCode_SearchedCommand(const QString &text)
{
    // An empty text is contained in every code, so searching for it restores all areas of the
    // type; the popups rely on this when they open.
    m_GrowerMACollection.replaceRange(
        rowsWhere(growerMAsOfType(), [&](const auto &area) { return area.GrowerCode.contains(text); }));
}

void BZSamplingViewModel::ResetSample()
{
    // m_fruit is nested in m_work and ends with it. The counts live in an object of their own and
    // have to be cleared separately.
    m_work.end();
    m_defects.ClearDefect_ClickedCommand();
}
