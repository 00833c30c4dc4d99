namespace VYRShareLib;

/// <summary>What the server says about an idle player.</summary>
[Message(1071, 381)]
public partial class SC_AutoLogout : IPacket
{
    [Wire(1)] public bool isPossible; // false starts the client's countdown to a logout
}
