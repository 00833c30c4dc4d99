namespace VYRClient;

/// <summary>Townspeople, guards and traders.</summary>
public class cNPC : cBattleController
{
    public override eCharType GetControlType() => eCharType.NPC;
}
