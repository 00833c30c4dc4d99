using VYRShareLib;

namespace VYRClient;

public partial class NetworkManager
{
    /// <summary>A method that handles messages. <paramref name="methodInfo"/> binds it to a <see cref="PacketHandler"/>.</summary>
    public readonly record struct PacketActionInfo(PacketAttribute attribute, Func<PacketHandler, Action<IPacket>> methodInfo);

    public static IEnumerable<PacketActionInfo> GetPacketActionInfoEnumerable(Type handlerClass) => PacketHandler.GetMarkedMethods(handlerClass);

    /// <summary>Registers a handler's methods for their message ids, and replaces earlier handlers of these ids.</summary>
    public void AddBind(PacketHandler handler)
    {
        foreach (var (attribute, bindTo) in GetPacketActionInfoEnumerable(handler.GetType()))
        {
            netClient!.PacketBind(attribute.PacketID, bindTo(handler));
            netClient.PacketBind(attribute.PacketID, attribute.PacketType);
        }
        // Activates the hooks on messages that now have a handler.
        _receivePacketHookSubject.UpdatePacketActive(netClient!.packetActionDic);
    }

    /// <summary>Unbinds a handler's message ids, even if another handler has taken them over.</summary>
    public void RemoveBind(PacketHandler handler)
    {
        if (netClient is null)
            return;
        foreach (var (attribute, _) in GetPacketActionInfoEnumerable(handler.GetType()))
            netClient.PacketUnbind(attribute.PacketID);
        // Deactivates the hooks on messages that have no handler any more.
        _receivePacketHookSubject.UpdatePacketActive(netClient.packetActionDic);
    }

    [PublicAPI]
    public void ClearBind()
    {
        netClient!.PacketClearBind();
        _receivePacketHookSubject.UpdatePacketActive(handlers: null);
    }

    public PacketHookSubject GetPacketHookSubject(ushort packetType) =>
        PacketType.isSendPacketType(packetType) ? _sendPacketHookSubject : _receivePacketHookSubject;

    /// <summary>Adds a callback that runs when a message with this id was sent or has been handled.</summary>
    public void PacketHookAdd(ushort packetType, PacketHook.PacketCallback callback, PacketHook.ExtendRemoveType extendRemoveType) =>
        GetPacketHookSubject(packetType).AddHook(packetType, callback, extendRemoveType);

    [PublicAPI]
    public void PacketHookRemove(ushort packetType, PacketHook.PacketCallback callback) =>
        GetPacketHookSubject(packetType).RemoveHook(packetType, callback);

    /// <summary>Removes the hooks whose callbacks are methods of <paramref name="hooker"/>.</summary>
    [PublicAPI]
    public void PacketHookRemove(object hooker)
    {
        PacketHookRemoveReceivePacket(hooker);
        PacketHookRemoveSendPacket(hooker);
    }

    [PublicAPI] public void PacketHookRemoveReceivePacket(object hooker) => _receivePacketHookSubject.RemoveHook(hooker);
    [PublicAPI] public void PacketHookRemoveSendPacket(object hooker) => _sendPacketHookSubject.RemoveHook(hooker);

    /// <summary>Removes the hooks that end when the lobby starts to load.</summary>
    public void OnLoadSceneLobby() => EndHooks(PacketHook.ExtendRemoveType.OnLobby);

    /// <summary>Removes the hooks that end when a zone starts to load.</summary>
    public void OnZone() => EndHooks(PacketHook.ExtendRemoveType.OnZone);

    void EndHooks(PacketHook.ExtendRemoveType flags)
    {
        _receivePacketHookSubject.OnExtendRemove(flags);
        _sendPacketHookSubject.OnExtendRemove(flags);
    }

    void OnCreatedAsyncEvent(AsyncEvent queued) => _receivePacketHookSubject.BindPacketHookContainer(queued);

    void OnAsyncEvent(AsyncEvent queued) => _receivePacketHookSubject.OnPacket(queued.Type, queued.Params, queued._packetHookList);

    void OnFailedAsyncEvent(AsyncEvent queued) => _receivePacketHookSubject.OnFailedPacket(queued._packetHookList);
}
