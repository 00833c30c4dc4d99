namespace VYRClient;

/// <summary>Controls objects such as doors, chests and herbs, whose models have no weapons, skills or movement.</summary>
public class cObject : cBaseController
{
    public override eCharType GetControlType() => eCharType.Object;
}
