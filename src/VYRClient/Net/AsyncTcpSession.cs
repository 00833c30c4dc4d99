using System.Net;
using System.Net.Sockets;

namespace VYRClient;

/// <summary>A TCP connection that raises its events on background threads, one at a time.</summary>
public class AsyncTcpSession
{
    const int ReceiveSize = 64 * 1024;

    /// <summary>The time that <see cref="Close"/> gives the peer to read pending data before the connection is cut.</summary>
    static readonly TimeSpan FlushLimit = TimeSpan.FromSeconds(2);
    /// <summary>The time that <see cref="HangUp"/> waits for the peer to close its side of the connection.</summary>
    static readonly TimeSpan HangUpLimit = TimeSpan.FromSeconds(1);

    readonly CancellationTokenSource _stop = new();
    readonly Queue<ReadOnlyMemory<byte>> _outgoing = new();
    Socket? _socket;
    Exception? _sendFailure;
    volatile bool _isConnected, _isClosing, _isDropped;
    bool _isSending;

    public event Action<AsyncTcpSession>? Connected;
    public event Action<AsyncTcpSession>? Closed;
    public event Action<AsyncTcpSession, Exception>? Error;

    /// <summary>Raised for each block of data. The array is reused after the call.</summary>
    public event Action<AsyncTcpSession, byte[], int>? DataReceived;

    /// <summary>Whether the session is connected. Already false when <see cref="Closed"/> is raised.</summary>
    public bool IsConnected { get => _isConnected; protected set => _isConnected = value; }

    public bool NoDelay { get; set; }

    public virtual void Connect(EndPoint endPoint)
    {
        _socket = new Socket(endPoint.AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = NoDelay };
        _ = Task.Run(() => Run(_socket, endPoint));
    }

    /// <summary>Queues bytes to be sent. Do not change them until <see cref="OnSendCompleted"/> has run for them.</summary>
    public virtual void Send(byte[] data, int offset, int length)
    {
        lock (_outgoing)
        {
            if (!_isConnected || _isClosing)
                return;
            _outgoing.Enqueue(new ReadOnlyMemory<byte>(data, offset, length));
            if (_isSending)
                return;
            _isSending = true;
        }
        _ = SendOutgoing(_socket!);
    }

    /// <summary>Closes the connection after sending the pending data, but at the latest after <see cref="FlushLimit"/>.</summary>
    public virtual void Close()
    {
        lock (_outgoing)
        {
            _isClosing = true;
            if (_isSending)
                _stop.CancelAfter(FlushLimit);
            else
                _ = _stop.CancelAsync();
        }
    }

    /// <summary>Closes the connection without raising any more events.</summary>
    public void Drop()
    {
        _isDropped = true;
        Close();
    }

    protected virtual void OnSendCompleted() { }

    protected void RaiseConnected()
    {
        if (!_isDropped)
            Connected?.Invoke(this);
    }

    protected void RaiseClosed()
    {
        if (!_isDropped)
            Closed?.Invoke(this);
    }

    protected void RaiseError(Exception error)
    {
        if (!_isDropped)
            Error?.Invoke(this, error);
    }

    protected void RaiseDataReceived(byte[] data, int length)
    {
        if (!_isDropped && !_isClosing)
            DataReceived?.Invoke(this, data, length);
    }

    async Task Run(Socket socket, EndPoint endPoint)
    {
        using var _ = socket;
        try
        {
            await socket.ConnectAsync(endPoint, _stop.Token);
        }
        catch (OperationCanceledException)
        {
            RaiseClosed();
            return;
        }
        catch (Exception error)
        {
            RaiseError(error);
            return;
        }
        _isConnected = true;
        RaiseConnected();

        var buffer = new byte[ReceiveSize];
        try
        {
            while (true)
            {
                var length = await socket.ReceiveAsync(buffer, SocketFlags.None, _stop.Token);
                if (length <= 0)
                    break;
                RaiseDataReceived(buffer, length);
            }
        }
        catch (OperationCanceledException)
        {
            if (_sendFailure is not null)
                RaiseError(_sendFailure);
        }
        catch (Exception error)
        {
            RaiseError(error);
        }
        _isConnected = false;
        RaiseClosed();
        if (_isClosing)
            await HangUp(socket, buffer);
    }

    async Task SendOutgoing(Socket socket)
    {
        try
        {
            while (TakeOutgoing(out var data))
            {
                while (data.Length > 0)
                {
                    var sent = await socket.SendAsync(data, SocketFlags.None);
                    data = data[sent..];
                }
                OnSendCompleted();
            }
        }
        catch (Exception error)
        {
            // Stores the error for the receive loop, which raises the Error event, so that events stay in order.
            _sendFailure = error;
            _ = _stop.CancelAsync();
        }
    }

    bool TakeOutgoing(out ReadOnlyMemory<byte> data)
    {
        lock (_outgoing)
        {
            if (_outgoing.TryDequeue(out data))
                return true;
            _isSending = false;
            if (_isClosing)
                _ = _stop.CancelAsync();
            return false;
        }
    }

    /// <summary>Waits for the peer to close its side. Otherwise, sent data could be lost.</summary>
    static async Task HangUp(Socket socket, byte[] buffer)
    {
        using var limit = new CancellationTokenSource(HangUpLimit);
        try
        {
            socket.Shutdown(SocketShutdown.Send);
            while (await socket.ReceiveAsync(buffer, SocketFlags.None, limit.Token) > 0) { }
        }
        catch (Exception error) when (error is SocketException or OperationCanceledException)
        {
            // Ignores the error, because the peer is disconnected, or has not closed its side in time.
        }
    }
}
