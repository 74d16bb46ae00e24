#include "features/gallery/inputs/DesignDisplayViewModel.h"

#include "design/pages/WorkPage.h"

static const PageEntry designDisplay = workPage<DesignDisplayViewModel>("DesignDisplay");

DesignDisplayViewModel::DesignDisplayViewModel()
{
    const DateTime now = DateTime::now();
    setTitle("Components");
    setDateValue(now);
    setDateTimeValue(now);
    setTimeNow(now.toQTime());
    for (const QString &name : std::as_const(m_SportNameList))
        m_SportModelList.append({m_SportModelList.size() + 1, name});
}

void DesignDisplayViewModel::UpdateDateChangedCount()
{
    setDateChangedCount(m_DateChangedCount + 1);
    setDateChangedCountDisplay(QString("Date has changed %1 time(s)").arg(m_DateChangedCount));
}
