namespace VYRClient;

/// <summary>Controls NPCs, such as traders and guards.</summary>
public class cNPC : cBattleController
{
    public override eCharType GetControlType() => eCharType.NPC;
}
