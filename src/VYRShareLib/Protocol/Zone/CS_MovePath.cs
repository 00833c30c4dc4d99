/*
 * Carries the movement as one MovePath, which the server can correct with SC_MovePath.
 */
namespace VYRShareLib;

/// <summary>The player's own movement.</summary>
[Message(4008, 586)]
public partial class CS_MovePath : ActorPacket<CS_MovePath>
{
    /// <summary>
    /// Takes up wire number 1, so movePath is sent under number 2.
    /// </summary>
    [Wire(1)] public short notuse;
    [Wire(2)] public MovePath movePath = new();
}
