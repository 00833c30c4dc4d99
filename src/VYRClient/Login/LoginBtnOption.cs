using Engine;

namespace VYRClient;

/// <summary>The login screen's button for the options.</summary>
public class LoginBtnOption : Component
{
    const string OptionPath = "Option/WindowOption";

    [Operation]
    public void OnBtnOption() => UIManager.Instance.ShowUI(OptionPath);
}
