/*
 * Holds one callback and the two sets of flags that say when it is to be dropped. Reset replaces
 * all three values together and Init empties them, so an instance can be reused. The class only
 * stores and compares: its user must invoke the callback and carry out the removal.
 */
using VYRShareLib;

namespace VYRClient;

/// <summary>A callback that runs when a message with a certain id was sent or has been handled.</summary>
public class PacketHook
{
    public delegate void PacketCallback(IPacket packet);

    [Flags]
    public enum RemoveType { None = 0, BeforeCallback = 1, AfterCallback = 2 }

    [Flags]
    public enum ExtendRemoveType { None = 0, Onece = 1, OnLobby = 2, OnZone = 4, OnSceneChange = OnLobby | OnZone }

    public PacketCallback? onCallback { get; private set; }
    public RemoveType removeType { get; private set; }
    public ExtendRemoveType extendRemoveType { get; private set; }

    public void Init() => Reset(callback: null, RemoveType.None, ExtendRemoveType.None);

    public void Reset(PacketCallback? callback, RemoveType remove, ExtendRemoveType extendRemove)
    {
        onCallback = callback;
        removeType = remove;
        extendRemoveType = extendRemove;
    }

    public void SetRemoveType(RemoveType remove) => removeType = remove;

    [PublicAPI] public bool HasCallback(PacketCallback callback) => onCallback == callback;
    /// <summary>
    /// True if at least one of the given flags is set; None as the argument gives false.
    /// </summary>
    public bool IsRemoveType(RemoveType flags) => (removeType & flags) != 0;
    public bool IsExtendRemoveType(ExtendRemoveType flags) => (extendRemoveType & flags) != 0;
}
