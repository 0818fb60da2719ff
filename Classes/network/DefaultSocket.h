// The byte stream under the link to the game server.
#pragma once

#include <sys/socket.h>

#include <vector>

class CommonSocket {
public:
    virtual ~CommonSocket() = default;
    virtual bool connectSocket(const char* host, int port) = 0;
    // The number of bytes read. Below 0 no more can come: the link has failed, or either end has closed it.
    virtual int readData(std::vector<char>& buffer, int size) = 0;
    virtual int sendData(const char* data, int length) = 0;
    virtual void closeSocket() = 0;
    virtual int getPeerSock() = 0;
};

// Over TCP. Descriptors change only in `connectSocket` and `destroySocket`, while nobody reads.
class DefaultSocket : public CommonSocket {
public:
    ~DefaultSocket() override { destroySocket(); }
    bool connectSocket(const char* host, int port) override;
    int readData(std::vector<char>& buffer, int size) override;
    int sendData(const char* data, int length) override;
    void closeSocket() override;  // ends a read that waits
    int getPeerSock() override { return connectedSocket; }
    void destroySocket();

private:
    int connectedSocket = -1;
    linger lingering = {1, 4};
    int workingSocket = -1;
};
