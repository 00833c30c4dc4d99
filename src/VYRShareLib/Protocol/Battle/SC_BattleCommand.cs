namespace VYRShareLib;

/// <summary>The outcome of the player's battle action.</summary>
[Message(5001, 141)]
public partial class SC_BattleCommand : IPacket
{
    [Wire(1)] public eActionResult ret;
    [Wire(2)] public ActionResult? actionResult;
    [Wire(3)] public int taretZid;
    [Wire(4)] public string? msg;
}
