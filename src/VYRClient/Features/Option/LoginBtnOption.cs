using Engine;

namespace VYRClient;

/// <summary>Opens the options window from a button on the login screen.</summary>
public class LoginBtnOption : Component
{
    [Operation]
    public void OnBtnOption() => UIManager.Open<WindowOption>();
}
