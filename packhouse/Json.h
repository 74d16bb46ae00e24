#pragma once

#include <QDateTime>
#include <QStringList>

#include <concepts>
#include <initializer_list>
#include <utility>

namespace practice
{
/// JSON text as the server writes it: members stand in the order given, numbers as written.
/// The packhouse writes its answers with this alone, so that a mistake in the client's records can't hide here.
class Json
{
public:
    using Member = std::pair<const char *, Json>;

    Json(std::nullptr_t = nullptr)
        : m_text("null")
    {
    }
    Json(std::same_as<bool> auto value)
        : m_text(value ? "true" : "false")
    {
    }
    Json(std::integral auto value) requires(!std::same_as<decltype(value), bool>)
        : m_text(QByteArray::number(value))
    {
    }
    /// An absent text is null, an empty one "".
    Json(const QString &text);
    Json(const char *text)
        : Json(QString::fromUtf8(text))
    {
    }
    Json(const QStringList &texts)
        : Json(array(texts))
    {
    }

    /// Local time without a zone; the year 1 for none.
    Json(const QDateTime &time)
        : Json(time.isValid() ? time.toString("yyyy-MM-ddTHH:mm:ss") : QString("0001-01-01T00:00:00"))
    {
    }

    /// Exactly these characters: a decimal such as 12.50.
    static Json raw(QByteArray text);
    static Json object(std::initializer_list<Member> members);

    /// One element for each item, made by `write`.
    template <class List, class Write> static Json array(const List &items, Write write)
    {
        QByteArrayList texts;
        for (const auto &item : items)
            texts << Json(write(item)).text();
        return raw('[' + texts.join(',') + ']');
    }
    template <class List> static Json array(const List &items)
    {
        return array(items, [](const auto &item) { return Json(item); });
    }

    /// The members of two objects, or the elements of two arrays, in one.
    Json operator+(const Json &more) const;

    const QByteArray &text() const { return m_text; }

private:
    QByteArray m_text;
};
}
