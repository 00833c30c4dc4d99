namespace VYRClient;

/// <summary>Controls townspeople, guards and traders.</summary>
public class cNPC : cBattleController
{
    public override eCharType GetControlType() => eCharType.NPC;
}
