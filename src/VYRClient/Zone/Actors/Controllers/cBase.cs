namespace VYRClient;

/// <summary>The first controller of every actor, which the others follow. It loads no model.</summary>
public class cBase : cBaseController
{
    public override eCharType GetControlType() => eCharType.Base;
}
