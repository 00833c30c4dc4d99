using Engine;

namespace VYRClient;

/// <summary>Requests a rearrangement from its controller when it is activated or deactivated.</summary>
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
