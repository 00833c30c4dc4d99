namespace VYRShareLib;

/// <summary>A battle action, as the clients of all players nearby receive it.</summary>
[WireRecord(14)]
public partial class Action
{
    [Wire(1)] public eActionType type;
    [Wire(3)] public int zId1; // the acting character; for Dead the character that died
    [Wire(4)] public int zId2; // the target; for Dead the killer
    [Wire(5)] public VYRVector pos1;
    [Wire(7)] public int itemId;
    [Wire(8)] public int skillId;
    [Wire(9)] public int skillSeqIndex; // step within the skill's sequence
    [Wire(10)] public short skillLevel;
}
