namespace VYRClient;

/// <summary>The first controller of every actor, to which the others are added. Loads no model.</summary>
public class cBase : cBaseController
{
    public override eCharType GetControlType() => eCharType.Base;
}
