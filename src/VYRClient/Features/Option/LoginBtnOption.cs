using Engine;

namespace VYRClient;

/// <summary>The login screen's button for the options.</summary>
public class LoginBtnOption : Component
{
    [Operation]
    public void OnBtnOption() => UIManager.Open<WindowOption>();
}
