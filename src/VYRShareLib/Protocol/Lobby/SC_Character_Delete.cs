namespace VYRShareLib;

/// <summary>State of a character after the request to delete it.</summary>
[Message(6013, 347, Releases = 6012)]
public partial class SC_Character_Delete : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public long charGuId;
    [Wire(3)] public eCharState state;
    [Wire(4)] public DateTime deleteTime; // start of the waiting period
}
