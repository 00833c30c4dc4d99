namespace VYRShareLib;

/// <summary>The new character with what it wears, or why there is none.</summary>
[Message(6011, 345, Releases = 6010)]
public partial class SC_Character_Create : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public UserCharacter newCharacter = new();
    [Wire(3)] public List<ItemDisplay> equipItemList = [];
}
