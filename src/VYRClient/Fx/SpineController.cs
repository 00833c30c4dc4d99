using Engine;

namespace VYRClient;

/// <summary>An animated portrait within the interface.</summary>
public partial class SpineController : Component
{
    /// <summary>Has the portrait drawn where the widget is drawn.</summary>
    public void SetTarget(Widget target)
    {
        target.HoldsScene = true;
        UIBase.CalculateDepth(target, Object);
    }
}
