namespace VYRShareLib;

/// <summary>The effect of an action on one target.</summary>
[WireRecord(13)]
public partial class ActionResult
{
    [Wire(1)] public int actorZID;
    [Wire(2)] public eActionResultType type;
    [Wire(3)] public int amount; // damage or healing
    [Wire(4)] public bool isCri;
    [Wire(5)] public int skillUnitId;
    [Wire(6)] public byte shockTime; // tenths of a second for which the target is stunned

    /// <summary>Resets all members except <see cref="shockTime"/>.</summary>
    [PublicAPI]
    public void Init()
    {
        actorZID = 0;
        type = eActionResultType.None;
        amount = 0;
        isCri = false;
        skillUnitId = 0;
    }
}
