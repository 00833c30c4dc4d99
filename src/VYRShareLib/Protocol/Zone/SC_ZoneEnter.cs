namespace VYRShareLib;

/// <summary>The zone that the character entered, with its manor and the character's tickets.</summary>
[Message(4001, 578)]
public partial class SC_ZoneEnter : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public int zoneId;
    [Wire(3)] public UserCharacter userCharacter = new();
    [Wire(4)] public int channelId;
    [Wire(5)] public Manor manorInfo = new();
    [Wire(6)] public UserCharacterTicket userTicket = new();
}
