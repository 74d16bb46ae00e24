#pragma once

#include "core/lists/LookupModelBase.h"
#include "core/pages/BaseViewModel.h"

/// Points the device at a packhouse system: its address, typed or scanned, and the language of the client. The address
/// counts only once a server has answered there and everything that belongs to the one before is gone.
class ResetApiViewModel : public BaseViewModel
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    PROPERTY(QString, APIAddress, Scope::Page, "")
    LIST(std::shared_ptr<LookupModelBase>, LanguageList, Scope::Page)
    /// Stored as soon as it is chosen; the sign-in page is the first to speak it.
    Q_PROPERTY(LookupModelBase *SelectedLanguage READ getSelectedLanguage WRITE setSelectedLanguage NOTIFY
            changedSelectedLanguage)
    PROPERTY(QString, LogoIconSource, Scope::Page)
    /// Which share of the spare height stands below the logo and below the inputs.
    PROPERTY(double, LogoContainerFlexGrow, Scope::Page)
    PROPERTY(double, InputContainerFlexGrow, Scope::Page)

public:
    ResetApiViewModel();

    Q_INVOKABLE void Connect_Clicked();
    Q_INVOKABLE void ScanQrCode_Clicked();

    LookupModelBase *getSelectedLanguage() const { return m_selectedLanguage; }
    void setSelectedLanguage(LookupModelBase *language);

Q_SIGNALS:
    void changedSelectedLanguage();

private:
    void Init();
    void SetContainerFlexGrowValues();

    QCoro::Task<> OnConnect_ClickedCommand();
    QCoro::Task<> OnScanQrCode_ClickedCommand();
    /// Whether nothing unsent would be lost, or the operator says that it may.
    static QCoro::Task<bool> MayDeleteEverything();
    static QCoro::Task<> Connect(QString address);

    LookupModelBase *m_selectedLanguage = nullptr;
};
