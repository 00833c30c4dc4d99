namespace VYRShareLib;

/// <summary>Whether an idle player may stay.</summary>
[Message(1071, 381)]
public partial class SC_AutoLogout : IPacket
{
    [Wire(1)] public bool isPossible; // false starts the client's countdown to a logout
}
