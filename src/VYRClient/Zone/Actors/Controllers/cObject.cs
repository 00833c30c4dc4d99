namespace VYRClient;

/// <summary>Doors, chests, herbs: a model without weapons, skills or steps.</summary>
public class cObject : cBaseController
{
    public override eCharType GetControlType() => eCharType.Object;
}
