using Engine;

namespace VYRClient;

/// <summary>Doors, chests, herbs: a model without weapons, skills or steps.</summary>
public class cObject : cBaseController
{
    public override eCharType GetControlType() => eCharType.Object;

    /// <summary>The camera passes through gates and fountains, so they give way to it.</summary>
    protected override void OnModelLoad()
    {
        base.OnModelLoad();
        foreach (var part in _modelBase!.Object.AllInChildren<Renderer>(true))
            part.GivesWay = true;
    }
}
