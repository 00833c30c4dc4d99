namespace VYRShareLib;

/// <summary>A manor, with the guilds that delivered goods for it and those that fight for it.</summary>
[Message(11031, 151)]
public partial class SC_Manor_Info : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public Manor manorInfo = new(); // its manorId is set in errors too
    [Wire(3)] public ManorEntry myDelivery = new();
    [Wire(4)] public List<ManorEntry> manorEntryList = [];
    [Wire(5)] public List<ManorScrambleGuild> manorScrambleGuild = [];
    [Wire(6)] public bool isRequest; // whether the client may open a popup for the manor
}
