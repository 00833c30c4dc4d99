namespace VYRClient;
public partial class NetworkManager : SingletonComponentDontDestroy<NetworkManager>
{
    public readonly record struct PacketActionInfo(PacketAttribute attribute, Func<PacketHandler, Action<VYRShareLib.IPacket>> methodInfo);
    public void AddBind(PacketHandler h) {}
    public void RemoveBind(PacketHandler h) {}
}
