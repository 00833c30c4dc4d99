namespace VYRShareLib;

/// <summary>The player's own battle command.</summary>
[WireRecord(15)]
public partial class UserCommand
{
    [Wire(1)] public eActionType type;
    [Wire(3)] public int targetZid;
    [Wire(7)] public VYRVector pos2; // where the character stands, or where a skill takes it
    [Wire(8)] public int skillId;
}
