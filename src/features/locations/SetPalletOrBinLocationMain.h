#pragma once

#include "design/pages/BaseContentPage.h"
#include "features/locations/SetPalletOrBinLocationViewModel.h"

/// "Set Locations": where an operator puts a pallet or a bin into its place. A page that leads here and wants to be
/// returned to names itself in the argument "callerPage".
class SetPalletOrBinLocationMain : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(SetPalletOrBinLocationViewModel *viewModel READ viewModel CONSTANT)
    /// The way back, for pages that are known here; else empty.
    Q_PROPERTY(QVariantList toolbar READ toolbar CONSTANT)

public:
    explicit SetPalletOrBinLocationMain(QString callerPage = {});
    QUrl layout() const override;
    void appearing() override;

    SetPalletOrBinLocationViewModel *viewModel() const { return m_viewModel.get(); }
    QVariantList toolbar() const;
    Q_INVOKABLE void OnToolbarItem();

protected:
    void OnScan(const QString &text) override;

private:
    SetPalletOrBinLocationMain(std::shared_ptr<SetPalletOrBinLocationViewModel> viewModel, QString callerPage);

    const std::shared_ptr<SetPalletOrBinLocationViewModel> m_viewModel;
    const QString m_callerPage;
};
