/*
 * Fills a pallet slot and a tag slot from scans, each with what the server says it is connected
 * to, and derives one operation from the four texts on Save. OnScan queues takeScan, which reads
 * the code and lets one of two lookups write the slots. SaveConnect decides, asks the operator,
 * sends a request built from the same slots and then ends the work.
 */
#include "features/hitag/HiTagViewModel.h"

#include "core/dialogs/Dialogs.h"
#include "core/dialogs/TellOperator.h"
#include "core/errors/CustomException.h"
#include "core/pages/TileEntry.h"
#include "design/pages/WorkPage.h"
#include "features/hitag/HiTagScan.h"
#include "server/Ask.h"
#include "server/clients/EnquiryClient.h"
#include "server/clients/HiTagClient.h"
#include "server/records/PermissionTypeEnum.h"
#include "settings/Settings.h"

#include <QScopeGuard>

static const PageEntry hiTagPage
    = workPage<HiTagViewModel>("HiTagView", {.menu = {{.text = "Donor Repack", .from = "DonorRepack"}}});
static const TileEntry hiTagTile(PermissionTypeEnum::HiTag, {.page = "HiTagView"});

namespace
{
bool isFilled(const QString &slot)
{
    return !slot.trimmed().isEmpty();
}

// An operation's value is the index into the table below, so the rows must keep the order of the
// enum. The second text is completed by the success message, as in "HiTag successfully Moved to
// Pallet".
struct OperationWords {
    const char *picture;
    const char *done;
};

/// By HiTagOpType.
constexpr OperationWords operationWords[] = {
    {"Assets/hitag_add.png", "Connected to"},
    {"Assets/hitag_move.png", "Moved to"},
    {"Assets/hitag_delete.png", "Disconnected from"},
    {"Assets/hitag_replace.png", "Replaced tag on "},
};
}

HiTagViewModel::HiTagViewModel()
{
    setTitle("HiTags - Connect/Move");
    // The slots tell what another group's system knows of those numbers.
    connect(&m_header, &CoolstoreChoice::changedSelectedMaterialGroup, this, &HiTagViewModel::OnReset);
}

QString HiTagViewModel::getPopupImageSource() const
{
    return operationWords[m_OperationType].picture;
}

void HiTagViewModel::Start()
{
    enqueue([this]() -> QCoro::Task<> { co_return m_header.fill(); }, {.title = "Error Init"});
}

void HiTagViewModel::Leave()
{
    BaseViewModel::Leave();
    // Never goes back to false, so a scan or save whose turn comes after this stops before it asks
    // the server.
    m_hasLeft = true;
    // A question may still be open. Answering it with no lets the coroutine in confirm finish
    // without sending.
    OnSaveCancelled();
}

int HiTagViewModel::requireGroup() const
{
    // The page opens without a group, so scanning and saving both have to pass here.
    if (!m_header.hasGroup())
        throw CustomException("Please select a valid MaterialGroup before continue.", "Invalid Material Group");
    return m_header.groupId();
}

// Scanning

void HiTagViewModel::OnScan(const QString &text)
{
    // The entry field is copied as it stands now, because the operator may type on before this
    // scan has its turn.
    enqueue([this, text, typed = m_ItemScan] { return takeScan(text.trimmed(), typed); }, {.title = "Invalid scan"});
}

QCoro::Task<> HiTagViewModel::takeScan(QString text, QString typed)
{
    const int group = requireGroup();
    if (text.isEmpty() || m_hasLeft)
        co_return;
    // Runs on every way out until it is dismissed, also when an exception is thrown. An unreadable
    // code, a refusal and a failed request thus all count as missed.
    auto missed = qScopeGuard([&] { MissScan(text); });
    const HiTagScan scan = HiTagScan::read(text);
    if (!co_await (scan.kind == HiTagScan::Pack ? findPalletOfPack(scan.number) : findPalletOrTag(group, scan.number)))
        co_return;
    missed.dismiss();
    if (scan.kind != HiTagScan::Tag) // else the pallet may still be another's
        noteOpened();
    // Another number that stands there is still to be taken, by Return or by Save.
    if (m_ItemScan == typed && text.endsWith(typed.trimmed(), Qt::CaseInsensitive))
        setItemScan("");
}

QCoro::Task<bool> HiTagViewModel::findPalletOfPack(QString pack)
{
    // An answer without a pallet number is treated as a refusal with this sentence as its reason.
    const auto namesAPallet = [&](const wire::EnquiryModel &answer) {
        return isFilled(answer.PalletNumber) ? Judge::Refusal() : "No pallet found for pack number " + pack + '.';
    };
    const auto found = co_await ask(EnquiryClient().EnquiryByPackAsync(pack),
        {.title = "Error", .refusalTitle = "Not found", .failureText = "Error fetching pallet for pack number: %1"},
        namesAPallet);
    if (!found)
        co_return false;
    setPallet(found->PalletNumber);
    // Otherwise the tag of the pallet scanned before would stand beside the new pallet.
    setPalletHiTag("");
    co_return true;
}

QCoro::Task<bool> HiTagViewModel::findPalletOrTag(int group, QString number)
{
    const auto found = co_await ask(HiTagClient().GetPalletOrHiTagDataAsync(group, number),
        {.title = "Error", .tells = Asking::FailureOnly}, Judge::ByResult);
    // The request above was told to report failures only, so a refusal is shown here in the
    // server's words.
    if (found.outcome == Verdict::Refused)
        co_await tellOperator(std::make_exception_ptr(Exception(found.message)), "Error");
    if (!found)
        co_return false;
    // The server's answer picks the slot, not the kind that was read from the code. The other slot
    // is left alone, which is what allows scanning in either order.
    if (found->ScanType == "PALLET") {
        setPallet(found->Pallet);
        setPalletHiTag(found->HiTag);
    } else {
        setHiTagPallet(found->Pallet);
        setHiTag(found->HiTag);
    }
    co_return true;
}

// Saving

void HiTagViewModel::OnSaveClicked()
{
    runAlone([this] { return SaveConnect(); });
}

// Changes nothing and goes by which slots are filled. Tag T1 alone, in use on P1, gives Delete; T1
// on P1 together with an untagged P2 gives Move; an unused T1 with a tagged P2 gives Replace.
// Throws when no operation fits.
HiTagViewModel::Operation HiTagViewModel::decide() const
{
    const auto invalid = [](const QString &why) { return CustomException(why, "Invalid data"); };
    const auto disconnect = [](const QString &tag, const QString &pallet) {
        return Operation{Delete, "HiTag " + tag + " will be DISCONNECTED from the Pallet/Bin " + pallet + '.'};
    };
    const bool isPalletTagged = isFilled(m_PalletHiTag);
    const bool isTagInUse = isFilled(m_HiTagPallet);

    if (!isFilled(m_Pallet) && !isFilled(m_HiTag))
        throw invalid("Please scan at least a Pallet and a HiTag before Save.");
    if (!isFilled(m_Pallet)) {
        if (isTagInUse)
            return disconnect(m_HiTag, m_HiTagPallet);
        throw invalid("Do not know what to do with the HiTag " + m_HiTag + "\nA Pallet is required before Save.");
    }
    if (!isFilled(m_HiTag)) {
        if (isPalletTagged)
            return disconnect(m_PalletHiTag, m_Pallet);
        throw invalid("Do not know what to do with the Pallet/Bin " + m_Pallet + "\nA HiTag is required before Save.");
    }
    // This also stops a tag scanned together with the pallet it already sits on. Below here at
    // most one of the two is true.
    if (isPalletTagged && isTagInUse)
        throw invalid("Operation not supported.");

    const QString tag = "HiTag " + m_HiTag;
    if (isPalletTagged)
        return {Replace, tag + " will REPLACE the existing HiTag on the Pallet/Bin " + m_Pallet + '.'};
    if (isTagInUse)
        return {Move, tag + " will be MOVED from Pallet/Bin " + m_HiTagPallet + " to the new Pallet " + m_Pallet + '.'};
    return {Associate, tag + " will be CONNECTED to the Pallet/Bin " + m_Pallet + '.'};
}

QCoro::Task<bool> HiTagViewModel::confirm(Operation operation)
{
    Answer<bool> answer(false);
    // Handed out before the question shows, so that the buttons and Leave can reach it.
    m_confirmation = answer.giver();
    // Unlike the note it stays set after the answer, since request and the success message read
    // it.
    setOperationType(operation.type);
    setConfirmNote(operation.note);
    setIsConfirming(true);
    const bool isConfirmed = co_await answer;
    setIsConfirming(false);
    setConfirmNote("");
    co_return isConfirmed;
}

// To disconnect, the tag fields go out empty and the Dest fields name the pair to part. If T1 sits
// on P1, scanning either one alone gives the same pair, P1 and T1, only taken from different
// slots.
wire::SetPalletOrHiTagDataRequest HiTagViewModel::request() const
{
    const bool connects = m_OperationType != Delete;
    const bool isTagAlone = !isFilled(m_Pallet);
    return {.CoolstoreIntegrationId = requireGroup(),
        .ConnectTag = connects,
        .UserName = Settings::CurrentUser().UserName,
        .HiTag = connects ? m_HiTag : "",
        .HiTagsPalletNo = connects ? m_HiTagPallet : "",
        .DestPalletNo = isTagAlone ? m_HiTagPallet : m_Pallet,
        .DestPalletNosHiTag = isTagAlone ? m_HiTag : m_PalletHiTag};
}

QCoro::Task<> HiTagViewModel::SaveConnect()
{
    if (m_hasLeft)
        co_return;
    Operation operation = decide();
    // Scans that failed are added to the question, so the operator can see that the slots may lack
    // something.
    if (const QString missed = missedInWords(); !missed.isEmpty())
        operation.note += "\n\n" + missed;
    if (!co_await confirm(operation))
        co_return;
    const auto saved = co_await ask(HiTagClient().SetPalletOrHiTagDataAsync(request()),
        {.busy = "Sending data to Xsense ..., please wait...",
            .title = "Save Pallet/HiTag association",
            .button = "Ok"},
        Judge::ByResult);
    // The slots stay as they are, so the operator can press Save again.
    if (!saved)
        co_return;
    co_await Dialogs::instance().showMessage(
        QString("HiTag successfully %1 Pallet").arg(operationWords[m_OperationType].done), "Save Pallet/HiTag");
    m_work.end();
}

void HiTagViewModel::OnReset()
{
    // Queued, so that it doesn't empty the slots under a scan that is still being looked up.
    enqueue([this]() -> QCoro::Task<> { co_return m_work.end(); });
}
