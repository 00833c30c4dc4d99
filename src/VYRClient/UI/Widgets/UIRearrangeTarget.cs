using Engine;

namespace VYRClient;

/// <summary>Makes the parent's <see cref="UIRearrangeController"/> arrange its children again when this child is shown or hidden.</summary>
public class UIRearrangeTarget : Component
{
    UIRearrangeController? controller;

    public void SetController(UIRearrangeController? to) => controller = to;

    protected override void OnEnabled() => Request();
    protected override void OnDisabled() => Request();

    void Request()
    {
        if (controller != null)
            controller.RequestRearrangement();
    }
}
