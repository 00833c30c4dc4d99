/*
 * Forwards test operations to the PlatformManager singleton and reports results in pop-ups. Login,
 * logout, the plate and the promotions share ShowErrorPopup, which stays silent on code 0.
 * Unregistering has its own callback, because success there ends in quitting the app.
 */
using Engine;

namespace VYRClient;

/// <summary>Test buttons that call <see cref="PlatformManager"/>, for example to log in or out.</summary>
public class LoginOzuTest : Component
{
    bool showTest;

    public SceneObject? testButtons;

    static PlatformManager Manager => PlatformManager.Instance;

    [Operation]
    public void TestOzuToggle()
    {
        // Starts as false, so the first call activates the buttons. The state flips even when no
        // buttons are assigned.
        showTest = !showTest;
        if (testButtons != null)
            testButtons.SetActive(showTest);
    }

    [Operation] public void TestOzuLogin() => Manager.LoginToPlatform(ShowErrorPopup);
    [Operation] public void TestOzuLogout() => Manager.Logout(ShowErrorPopup);
    [Operation] public void TestOzuBaseplate() => Manager.ShowPlatformPlate(ShowErrorPopup, "");
    [Operation] public void TestOzuUnregist() => Manager.UnregisterService(UnregistSuccess);
    [Operation] public void TestOzupromotion1() => Manager.ShowPlatformPromotion("promotion_1", ShowErrorPopup, null);
    [Operation] public void TestOzupromotion2() => Manager.ShowPlatformPromotion("promotion_2", ShowErrorPopup, null);
    [Operation] public void TestOzupromotion3() => Manager.ShowPlatformPromotion("promotion_3", ShowErrorPopup, null);
    [Operation] public void TestOzuBanner() => Manager.ShowPlatformBanner("1", OnBannerDismiss);
    [Operation] public void TestOzuToday() => Manager.ShowNaverCafe();
    [Operation] public void TestTapjoyPlacement() => Manager.CallPlacement("Test");

    /// <summary>
    /// Treats code 0 as success. The pop-up shows only the code; the message is not used.
    /// </summary>
    static void ShowErrorPopup(int code, string message)
    {
        if (code != 0)
            PopUpMessageBox.Show("error", $"error  code : {code}", PopUpMessageBox.ePopupType.Ok);
    }

    static void UnregistSuccess(int code, string message)
    {
        ShowErrorPopup(code, message); // does nothing if code is 0
        if (code != 0)
            return;
        // Quits from the pop-up's callback, so that the user can read the result and confirm it
        // before the app closes.
        PopUpMessageBox.Show("OzuUnregist", "탈퇴 성공\n종료됩니다", PopUpMessageBox.ePopupType.Ok, static (result, _) =>
        {
            if (result == PopUpMessageBox.ePopupResult.Ok)
                App.Quit();
        });
    }

    static void OnBannerDismiss() => PopUpMessageBox.Show("OzuTest", "배너 종료 콜백", PopUpMessageBox.ePopupType.Ok);
}
