using VYRShareLib;

namespace VYRClient;

/// <summary>A received message and its handler, queued for the main thread.</summary>
public class AsyncEvent
{
    Action<IPacket>? _delegete;
    IPacket? _params;

    /// <summary>The hooks (callbacks) on this type of message. All messages of the type share the list.</summary>
    public List<PacketHook>? _packetHookList { get; private set; }

    public ushort Type { get; private set; }

    public IPacket Params => _params!;

    [PublicAPI] public void Init() => OnReset();

    public void OnReset()
    {
        _delegete = null;
        _packetHookList = null;
        _params = null;
        Type = 0;
    }

    public void SetAsyncEvent(Action<IPacket> handler, ushort type, IPacket message)
    {
        _delegete = handler;
        Type = type;
        _params = message;
    }

    public void Bind(List<PacketHook> hooks) => _packetHookList = hooks;

    public void Invoke() => _delegete?.Invoke(Params);
}
