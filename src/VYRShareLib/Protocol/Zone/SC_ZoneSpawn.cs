namespace VYRShareLib;

/// <summary>The characters in the zone.</summary>
[Message(4005, 583)]
public partial class SC_ZoneSpawn : IPacket
{
    [Wire(1)] public List<Character> monsterCharacters = [];
    [Wire(2)] public List<Character> userCharacters = [];
}
