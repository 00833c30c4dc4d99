using System.Collections;
using Engine;
using VYRShareLib;

namespace VYRClient;

/// <summary>Restarts the game from its loading scene, without ending the program.</summary>
public class RestartingScene : Component, IGuiPass
{
    public const string SceneName = "Restarting";

    const float LongestWaitSeconds = 10;
    const float SettleSeconds = 3;

    const float DotSize = 10, DotDistance = 30, DotSeconds = 1.2f;
    const int Dots = 3;

    static readonly Color Background = new(0.06f, 0.05f, 0.045f), Gold = new(0.94f, 0.87f, 0.69f);

    public static void Build(Scene scene) => new SceneObject(SceneName, scene).AddComponent<RestartingScene>();

    protected override void OnStart() => StartCoroutine(ClearScene());

    /// <summary>Draws three dots that light up in turn. Uses no widgets, because the UI is destroyed.</summary>
    void IGuiPass.DrawGui()
    {
        Gui.Fill(new Rect(0, 0, Screen.Width, Screen.Height), Background);
        var unit = Screen.Height / 1080f;
        for (var dot = 0; dot < Dots; dot++)
        {
            var light = 0.5f + 0.5f * MathF.Sin((Clock.Time / DotSeconds - dot / (float)Dots) * MathF.Tau);
            var x = Screen.Width / 2f + ((dot - (Dots - 1) / 2f) * DotDistance - DotSize / 2) * unit;
            Gui.Fill(new Rect(x, Screen.Height / 2f, DotSize * unit, DotSize * unit), Gold with { A = 0.2f + 0.8f * light });
        }
    }

    static IEnumerator ClearScene()
    {
        if (NetworkManager.IsInstall)
        {
            NetworkManager.Instance.onClosed = null;
            NetworkManager.Instance.onNetworkError = null;
            NetworkManager.Instance.SendChannelLogout(eChannelLogoutType.ChannelLogout);
        }
        for (var waited = 0f; AssetBundleManager.IsAssetBundleLoading && waited < LongestWaitSeconds; waited += Clock.Delta)
            yield return null;

        // Ends battery saving, which would otherwise keep the screen dark after the restart.
        if (GameManager.IsInstall)
            GameManager.Instance.SafeBatteryOff();
        AssetBundleManager.BaseDownloadingURL = "";
        // Stops handling messages before the tables are destroyed.
        if (NetworkManager.IsInstall)
            NetworkManager.Instance.Enabled = false;
        DontDestroyOnLoadManager.DestroyAll();
        LoadingManager.initLoadingManager = false;
        SystemManager.ForgetSession();
        DataManager.Reinstall();

        // Gives background work, such as sending the logout, time to end.
        yield return Waiters.Seconds(SettleSeconds);
        yield return null;
        GameManager.Collect();
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
    }
}
