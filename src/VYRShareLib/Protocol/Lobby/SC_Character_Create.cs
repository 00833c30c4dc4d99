namespace VYRShareLib;

/// <summary>The new character with its equipment, or the reason why it was not created.</summary>
[Message(6011, 345, Releases = 6010)]
public partial class SC_Character_Create : IPacket
{
    [Wire(1)] public eCommonResult result;
    [Wire(2)] public UserCharacter newCharacter = new();
    [Wire(3)] public List<ItemDisplay> equipItemList = [];
}
