/*
 * Keeps a truck's company and the rest of its number in step, whether they come from typing, a
 * label, a selection or the server. Five typed digits are also kept whole in m_fiveDigits, so that
 * a later change of company can split them anew. A changed company runs offerSelected() and then
 * splitAgain(), in the order in which they are connected.
 */
#include "pallets/loads/TruckLine.h"

#include "core/dialogs/Dialogs.h"
#include "core/text/Utils.h"
#include "database/Rows.h"
#include "device/Notices.h"
#include "pallets/header/FirstWith.h"

TruckLine::TruckLine(Scope &load, Typing typing)
    : m_load(load)
    , m_typing(typing)
{
    connect(this, &TruckLine::changedSelectedTruckCo, this, &TruckLine::offerSelected);
    connect(this, &TruckLine::changedSelectedTruckCo, this, &TruckLine::splitAgain);
}

void TruckLine::offer(const QList<MasterdataTruckCompanies> &companies)
{
    m_TruckCos.replaceRange(companies);
    // The new list may lack the selected company, which is then appended again.
    offerSelected();
}

void TruckLine::offerSelected()
{
    if (m_SelectedTruckCo && !m_TruckCos.contains(*m_SelectedTruckCo))
        m_TruckCos.append(*m_SelectedTruckCo);
}

/// The trucks of a company without a number may begin like those of another one.
void TruckLine::splitAgain()
{
    // With 12345 typed and company 12, TruckNo is 345. Choosing a company without a number makes
    // it 12345 again, while choosing company 34 leaves 345. The endsWith() test keeps a TruckNo
    // that no longer comes from these digits.
    const QString prefix = getTruckCompanyNumber();
    if (m_SelectedTruckCo && m_fiveDigits->startsWith(prefix) && m_fiveDigits->endsWith(m_TruckNo))
        setTruckNo(m_fiveDigits->mid(prefix.size()));
}

std::optional<MasterdataTruckCompanies> TruckLine::company(
    QString MasterdataTruckCompanies::*member, const QString &value) const
{
    const auto offered = firstWith(m_TruckCos, member, value);
    // An empty value never reaches the database, where it could match a company that merely has
    // this member empty.
    return offered || value.isEmpty() ? offered : Rows<MasterdataTruckCompanies>().where(member, value).first();
}

QString TruckLine::getTruckCompanyNumber() const
{
    const QString number = m_SelectedTruckCo ? m_SelectedTruckCo->TruckCompanyNumber : "";
    return m_typing == AsTyped ? number : number.toUpper();
}

void TruckLine::takeLabel(const QString &label)
{
    // The first character is skipped, so "xABC" looks for the code ABC. A code that isn't offered
    // clears the earlier selection.
    setSelectedTruckCo(firstWith(m_TruckCos, &MasterdataTruckCompanies::Code, label.mid(1)));
    if (m_SelectedTruckCo)
        Dialogs::instance().showToast("Truck Co: " + companyCode()); // a handheld may show something else
    else
        Utils::TellUnusedScan(label);
}

void TruckLine::enterTruckNo(const QString &text)
{
    // Anything but five digits, such as "123" or "12A45", is shown as typed and empties
    // m_fiveDigits. The digits are stored before the company is set, because that change runs
    // splitAgain(), which reads them.
    const bool isWhole = m_typing == FiveDigitsChooseCompany && text.size() == 5 && Utils::IsDigit(text);
    *m_fiveDigits = isWhole ? text : "";
    if (!isWhole) {
        setTruckNo(text);
        return;
    }
    const auto company = firstWith(m_TruckCos, &MasterdataTruckCompanies::TruckCompanyNumber, text.first(2));
    // The trucks of a company without a number have five digits of their own.
    const bool isOwnNumber = !company && m_SelectedTruckCo && getTruckCompanyNumber().isEmpty();
    // For 12345, an offered company 12 is selected and 345 remains. If no company has 12 and the
    // selected one has no number, it stays and so do all five digits.
    if (!isOwnNumber)
        setSelectedTruckCo(company);
    setTruckNo(isOwnNumber ? text : text.sliced(2));
}

void TruckLine::show(const std::optional<MasterdataTruckCompanies> &company, const QString &wholeNumber)
{
    // The company comes first, since the prefix is read from it and its change may rewrite
    // TruckNo. With company 12, "12345" shows 345 and "98765" stays whole.
    setSelectedTruckCo(company);
    const QString prefix = getTruckCompanyNumber();
    setTruckNo(wholeNumber.startsWith(prefix) ? wholeNumber.mid(prefix.size()) : wholeNumber);
}
