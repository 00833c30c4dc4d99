/*
 * Gives a monster's controller the type Monster and leaves everything else to cBattleController.
 */
namespace VYRClient;

public class cMonster : cBattleController
{
    public override eCharType GetControlType() => eCharType.Monster;
}
