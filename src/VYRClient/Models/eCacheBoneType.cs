namespace VYRClient;

/// <summary>The nodes of a figure on which the game hangs things.</summary>
public enum eCacheBoneType : byte
{
    Root, Weapon_R, Weapon_L, Hand_R, Hand_L, Head, Body, Bottom,

    /// <summary>On the back, for sheathed weapons.</summary>
    SocketWR, SocketWL,

    Namecard, Hair, __MAX__,
}
