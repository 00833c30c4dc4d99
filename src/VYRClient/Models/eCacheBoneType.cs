namespace VYRClient;

/// <summary>Bones to which the game attaches objects.</summary>
public enum eCacheBoneType : byte
{
    Root, Weapon_R, Weapon_L, Hand_R, Hand_L, Head, Body, Bottom,

    /// <summary>Bones on the back, for sheathed weapons.</summary>
    SocketWR, SocketWL,

    Namecard, Hair, __MAX__,
}
