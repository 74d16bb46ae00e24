#pragma once

#include "design/icons/JexIconSource.h"

#include <QColor>
#include <QObject>
#include <QQuickImageProvider>
#include <QUrl>

class QJSEngine;
class QQmlEngine;

/// The drawings of the client, found by the icon keys and picture names that view models and layouts use.
///
/// A name says what is drawn and, at its end, how: `icon_search_16px_grey`, `search_white_18.png` and
/// `Assets/search_colour.png` are one drawing in three colours.
class IconResourceDictionary : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_SINGLETON

public:
    static IconResourceDictionary *create(QQmlEngine *engine, QJSEngine *);

    /// The icon stored under a key, or an empty one.
    Q_INVOKABLE static JexIconSource GetIconSource(const QString &key);
    /// Its path, or an empty text.
    Q_INVOKABLE static QString GetIconSourceAsString(const QString &key);
    /// Every key, in the order of the design gallery.
    Q_INVOKABLE static QStringList GetAllIconKeys();

    /// What an Image shows for a key, a picture name or an icon source; addresses of other pictures stay as they are.
    /// A tint draws all of it in shades of one colour and wins over the colour that the name asks for. Drawings in
    /// their own colours take the colour of their lines from `ink`, so that they can stand on a dark ground.
    Q_INVOKABLE static QUrl picture(const QVariant &source, const QVariant &tint = {}, const QVariant &ink = {});
    /// The drawing behind a name, or an empty text.
    static QString drawing(const QString &name);
    /// The colour that a name asks for at its end; invalid for a picture in its own colours.
    static QColor tone(const QString &name);

private:
    explicit IconResourceDictionary(QObject *parent)
        : QObject(parent)
    {
    }
};

/// Draws `image://icons/<drawing>/<tint>/<ink>` at the size it is shown in.
class IconPainter : public QQuickImageProvider
{
public:
    IconPainter()
        : QQuickImageProvider(Image)
    {
    }
    QImage requestImage(const QString &id, QSize *size, const QSize &requestedSize) override;
};
