namespace VYRClient;

/// <summary>The root of every chain. It loads no model.</summary>
public class cBase : cBaseController
{
    public override eCharType GetControlType() => eCharType.Base;
}
