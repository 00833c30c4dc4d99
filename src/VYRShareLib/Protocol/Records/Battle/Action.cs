namespace VYRShareLib;

/// <summary>A battle action, as all clients around receive it.</summary>
[WireRecord(14)]
public partial class Action
{
    [Wire(1)] public eActionType type;
    [Wire(3)] public int zId1; // who acts; with Dead, who died
    [Wire(4)] public int zId2; // the target; with Dead, the killer
    [Wire(5)] public VYRVector pos1;
    [Wire(7)] public int itemId;
    [Wire(8)] public int skillId;
    [Wire(9)] public int skillSeqIndex; // step within the skill's sequence
    [Wire(10)] public short skillLevel;
}
