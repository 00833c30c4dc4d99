/*
 * Drives the community plug-in, if the scene has one. SignIn passes the stored client id and
 * secret to Init, and runs before anything is displayed: in OnStart ahead of the widget, and again
 * ahead of the home page.
 */
using Engine;

namespace VYRClient;

/// <summary>Tests the plug-in of the players' online community: opens its home page, and posts a screenshot there.</summary>
public class NaverCafeTest : Component
{
    const string ClientIdSetting = "CommunityClientId", ClientSecretSetting = "CommunityClientSecret";
    const int WidgetHeightPercent = 60;

    /// <summary>
    /// Searches the scenes on each access. If nothing is found the result is null, and the calls
    /// made with ?. are skipped.
    /// </summary>
    static ICommunity? Community => Scenes.Find<ICommunity>();

    [Operation] public void ChangeScene() => DevTools.Open(PlatformScenes.MainName);

    [Operation]
    public void OnClickNaverCafeLink()
    {
        SignIn();
        Community?.SetUpWidget(recordsVideo: false, showsWhenClosed: false, startsLeft: true, WidgetHeightPercent);
        Community?.ShowHome();
    }

    [Operation]
    public void OnClickScreenShotButton()
    {
        Community?.RequestProfile();
        StartCoroutine(ThirdPartyPlugins.SaveScreenShot(Community));
    }

    protected override void OnStart()
    {
        SignIn();
        Community?.ShowWidget(true);
    }

    static void SignIn() => Community?.Init(StoredSettings.GetString(ClientIdSetting), StoredSettings.GetString(ClientSecretSetting));
}
