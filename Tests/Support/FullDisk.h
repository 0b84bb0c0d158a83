#pragma once

#include <sys/resource.h>

#include <csignal>

/// While it lives, no file of this process can grow past `room` bytes: writes fail as on a full disk. That goes for
/// the test's own output too, so check results afterwards.
class FullDisk {
public:
    explicit FullDisk(rlim_t room = 0) : m_handler(std::signal(SIGXFSZ, SIG_IGN)) {
        getrlimit(RLIMIT_FSIZE, &m_limit);
        rlimit const full{room, m_limit.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &m_limit);
        std::signal(SIGXFSZ, m_handler);
    }
    FullDisk(FullDisk const&) = delete;
    FullDisk& operator=(FullDisk const&) = delete;

private:
    void (*m_handler)(int);
    rlimit m_limit;
};
