using Engine;

namespace VYRClient;

/// <summary>Tells its controller when it comes and goes.</summary>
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
