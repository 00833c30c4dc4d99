using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Base class of components that handle received messages, in public methods with a <see cref="PacketAttribute"/>.</summary>
public abstract class PacketHandler : Component
{
    static readonly Dictionary<Type, NetworkManager.PacketActionInfo[]> MarkedMethods = [];

    bool _isBound;

    /// <summary>Called by generated code when the program starts.</summary>
    public static void Register(Type handlerClass, NetworkManager.PacketActionInfo[] methods) => MarkedMethods[handlerClass] = methods;

    /// <summary>Returns the methods of a class that have a <see cref="PacketAttribute"/>, including inherited ones.</summary>
    public static IEnumerable<NetworkManager.PacketActionInfo> GetMarkedMethods(Type handlerClass)
    {
        for (var at = handlerClass; at is not null; at = at.BaseType)
        {
            foreach (var method in MarkedMethods.GetValueOrDefault(at, []))
                yield return method;
        }
    }

    /// <summary>Whether the request has succeeded. If not, shows the player the error text, if there is one.</summary>
    public static bool Succeeded<T>(IPacket packet, out T recv) where T : IPacket, IReply
    {
        recv = (T)packet;
        return Succeeded(recv);
    }

    /// <summary>Whether the request has succeeded. If not, shows the player the error text, if there is one.</summary>
    public static bool Succeeded(IPacket reply) => Succeeded(reply.GetType().Name, ((IReply)reply).Result);

    /// <summary>Whether <paramref name="result"/> is a success. If not, shows the player its text, if any.</summary>
    public static bool Succeeded(string message, eCommonResult result)
    {
        if (result == eCommonResult.Success)
            return true;
        PacketMsgHandler.ShowMsg(message, result);
        return false;
    }

    protected override void OnEnabled()
    {
        NetworkManager.Instance.AddBind(this);
        _isBound = true;
    }

    protected override void OnDisabled() => Unbind();

    protected override void OnDestroyed() => Unbind();

    /// <summary>Unbinds only once, because another handler may then use the same ids.</summary>
    void Unbind()
    {
        if (_isBound && NetworkManager.IsInstall && !FrameLoop.IsQuitting)
            NetworkManager.Instance.RemoveBind(this);
        _isBound = false;
    }
}
