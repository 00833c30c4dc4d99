namespace VYRClient;

/// <summary>Monsters.</summary>
public class cMonster : cBattleController
{
    public override eCharType GetControlType() => eCharType.Monster;
}
