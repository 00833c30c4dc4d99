/*
 * Runs a named operation on a click: the text before the last dot is the class, and the search
 * climbs from this object through its parents to the first component of that class.
 */
namespace Engine;

/// <summary>Calls an operation of a component on its object or a parent when clicked, such as "LoadingManager.Retry".</summary>
public sealed class ClickAction : Component, ITouchable
{
    public string Operation { get; set; } = "";

    void ITouchable.OnClick()
    {
        var dot = Operation.LastIndexOf('.');
        var className = dot > 0 ? Operation[..dot] : "";
        for (var at = Transform; at != null; at = at.Parent)
        {
            foreach (var component in at.Object.Components)
            {
                var known = TemplateClass.Find(component.GetType());
                if (known is null || known.Name != className)
                    continue;
                if (!known.Call(component, Operation[(dot + 1)..]))
                    Log.Error($"{this}: {className} has no operation {Operation[(dot + 1)..]}");
                // The nearest match ends the search even if it lacks the operation, so parents are
                // not tried.
                return;
            }
        }
        Log.Error($"{this}: no object from here up has a component for {Operation}");
    }
}
