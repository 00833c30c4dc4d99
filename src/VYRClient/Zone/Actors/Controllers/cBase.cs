namespace VYRClient;

/// <summary>The first controller in every actor's chain. Loads no model.</summary>
public class cBase : cBaseController
{
    public override eCharType GetControlType() => eCharType.Base;
}
