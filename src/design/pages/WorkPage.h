#pragma once

#include "core/pages/PageEntry.h"
#include "design/pages/BaseContentPage.h"

#include <QVariantList>

/// A page that needs no class of its own: it loads and starts its view model, hands it the scans, offers ways to other
/// pages in its menu and tells the view model when it closes. One line makes it known, and its layout is a WorkScreen:
///
///     static const PageEntry entry = workPage<FruitLossViewModel>("FruitLoss",
///         {.orientation = Orientation::Landscape,
///             .menu = {{.text = "Pallet Enquiry", .opens = "PalletEnquiryDetails"}}});
class WorkPage : public BaseContentPage
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    Q_PROPERTY(BaseViewModel *viewModel READ viewModel CONSTANT)
    /// The ways that it offers: each has a Description and whether it IsEnabled.
    Q_PROPERTY(QVariantList toolbar READ toolbar CONSTANT)

public:
    /// The `from` of a page that no other page has named itself to, as when its tile opens it.
    static constexpr char NoCaller[] = "";

    /// An item of the menu.
    struct Way {
        QString text;
        /// The page that it opens, with this one's name in the argument "callerPage". Without one it leads back.
        QString opens{};
        /// It leads back instead when that page is open already.
        bool orBack = false;
        /// It is offered only when this is the argument "callerPage".
        std::optional<QString> from{};
        /// It is offered only when this holds as the page is made.
        bool (*when)() = nullptr;
        bool isEnabled = true;
    };
    struct Options {
        /// Landscape is turned the way that the operator's setting has it.
        Orientation::Way orientation = Orientation::Any;
        QList<Way> menu{};
        /// For item after item, each of which stands alone: an error about one doesn't cost the scans of the next.
        bool takesScansUnderErrorPage = false;
    };

    WorkPage(const QString &name, std::shared_ptr<BaseViewModel> viewModel, Options options, const QString &callerPage);

    QCoro::Task<> load() override { return viewModel()->Load(); }
    void appearing() override;
    void disappearing() override;
    void closed() override;

    QVariantList toolbar() const;
    Q_INVOKABLE void OnToolbarItem(const QString &description);

protected:
    bool OnScan(const QString &text) override;
    Orientation::Way orientation() const override { return m_options.orientation; }

private:
    QCoro::Task<> follow(Way way);

    Options m_options;
    QString m_lastScan;
    bool m_hasStarted = false;
    bool m_isOpening = false;
};

/// Makes the page `name` known: a new ViewModel, shown by <name>Layout.qml. A view model that can be made from a
/// QVariantMap is given the arguments with which the page is opened.
template <class ViewModel> PageEntry workPage(const char *name, const WorkPage::Options &options = {})
{
    return PageEntry(name, [name, options](const QVariantMap &arguments) {
        std::shared_ptr<ViewModel> viewModel;
        if constexpr (std::constructible_from<ViewModel, const QVariantMap &>)
            viewModel = std::make_shared<ViewModel>(arguments);
        else
            viewModel = std::make_shared<ViewModel>();
        return std::make_shared<WorkPage>(name, std::move(viewModel), options, arguments["callerPage"].toString());
    });
}
