namespace VYRShareLib;

/// <summary>The stats and status effects that the server has for the player.</summary>
[Message(4044, 589)]
public partial class SC_DebugCharacterStat : ActorPacket<SC_DebugCharacterStat>
{
    [Wire(1)] public Dictionary<eStat, int>? statDict;
    [Wire(2)] public int[]? statValues; // in the order in which stats are printed
    [Wire(3)] public HashSet<int> statusEffectId = [];
}
