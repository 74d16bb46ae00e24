#pragma once

#include <QObject>
#include <QVariant>

/// A value that a layout shows and may change; notifies when it becomes another value.
/// The setter tells whether it did. `type const`, not `const type`: it may be a pointer.
#define PROPERTY(type, name, ...)                                                                                      \
    Q_PROPERTY(type name READ get##name WRITE set##name NOTIFY changed##name)                                          \
public:                                                                                                                \
    type const &get##name() const                                                                                      \
    {                                                                                                                  \
        return m_##name;                                                                                               \
    }                                                                                                                  \
    bool set##name(type const &value)                                                                                  \
    {                                                                                                                  \
        if (m_##name == value)                                                                                         \
            return false;                                                                                              \
        m_##name = value;                                                                                              \
        Q_EMIT changed##name();                                                                                        \
        return true;                                                                                                   \
    }                                                                                                                  \
    Q_SIGNAL void changed##name();                                                                                     \
                                                                                                                       \
private:                                                                                                               \
    type m_##name{__VA_ARGS__};

/// Like PROPERTY, but notifies on every write, also of the value it already has.
#define ANNOUNCED_PROPERTY(type, name, ...)                                                                            \
    Q_PROPERTY(type name READ get##name WRITE set##name NOTIFY changed##name)                                          \
public:                                                                                                                \
    type const &get##name() const                                                                                      \
    {                                                                                                                  \
        return m_##name;                                                                                               \
    }                                                                                                                  \
    void set##name(type const &value)                                                                                  \
    {                                                                                                                  \
        m_##name = value;                                                                                              \
        Q_EMIT changed##name();                                                                                        \
    }                                                                                                                  \
    Q_SIGNAL void changed##name();                                                                                     \
                                                                                                                       \
private:                                                                                                               \
    type m_##name{__VA_ARGS__};
