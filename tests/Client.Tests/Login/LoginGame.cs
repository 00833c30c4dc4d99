/*
 * Prepares what the login tests share: scenes for login, loading and lobby, a fixed account name
 * and helpers that act like the player. A test usually calls MakeCharacter first, then Open, then
 * SignIn, because the login reads the account as it was saved before. The scene source and the
 * account service are put back on Dispose, so that one test can't affect the next.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Opens the login scene and signs in on the test's own servers.</summary>
public abstract class LoginGame : ServedGame
{
    protected const string LoginId = "tester";

    /// <summary>
    /// A field initializer runs before the test body, so this holds the service that was in place
    /// before a test replaces it.
    /// </summary>
    readonly QWAccountNative _usualAccount = QWAccount.Instance.Native;
    /// <summary>
    /// Both lobby scenes are left empty, since the tests only check that a scene of that name was
    /// loaded.
    /// </summary>
    readonly BuiltInScenes _scenes = new BuiltInScenes()
        .Add(SceneLoader.cstrLoadingSceneName, BuildLoading)
        .Add(SceneLoader.cstrLoginSceneName, BuildLogin)
        .Add(SceneLoader.cstrLobbySceneName, _ => { })
        .Add(SceneLoader.cstrLobbyCreateSceneName, _ => { });

    protected LoginGame()
    {
        Scenes.AddSource(_scenes);
        DataManager.Instance.UseBinaryData = true;
        QWAccountDesktop.AccountName = LoginId;
    }

    /// <summary>
    /// The window may be used only after Open, which loads the scene that it belongs to.
    /// </summary>
    protected static WindowLogin Window => LoginManager.Instance.loginUI!;
    protected static NetworkManager Network => NetworkManager.Instance;
    /// <summary>
    /// Null means that the label is hidden, whatever text it may still hold.
    /// </summary>
    protected static string? Connection => Window.GetVisible("lbl_connection") ? Window.GetLabel("lbl_connection") : null;

    public override void Dispose()
    {
        Scenes.RemoveSource(_scenes);
        QWAccount.Instance.Native = _usualAccount;
        base.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Open(float seconds = 2.2f)
    {
        PlatformManager.Instance.Initialize();
        SceneLoader.Instance.mSceneType = eSceneType.Login;
        // The login scene replaces the current one. The frames after it let the loading finish
        // before the UI is initialized and LoginManager starts, as both need the objects of the
        // scene.
        Scenes.LoadAsync(SceneLoader.cstrLoginSceneName, additive: false);
        Frames(10);
        UI.InitUI();
        LoginManager.Instance.StartTest();
        Seconds(seconds);
    }

    /// <summary>Presses start and waits for the list of servers.</summary>
    protected void SignIn()
    {
        PressStart();
        // A label left by an earlier lost connection must be gone too, so SignIn also works for a
        // second attempt. It fails if the list doesn't show within five seconds.
        Until(() => Connection is null && Window.GetVisible("obj_selectandfind") && Network.IsConnected, 5);
        Frames(3);
    }

    protected void PressStart() => Window.GetUIEventObject("btn_start")!.SendMessageClick();

    /// <summary>Adds a character, and sets LastServerGroupId to its server group.</summary>
    protected void MakeCharacter(int group, string name)
    {
        var account = Servers.Accounts.Open(LoginId)!;
        // The id comes from the group, such as 102 for group 2, so a test can make only one
        // character per group without a clash.
        account.Characters.Add(new SavedCharacter { ServerGroupId = group, Info = new UserCharacter { id = 100 + group, name = name, characterId = 1, level = 1 } });
        // With several characters the last call wins, and it decides which server is preselected.
        account.LastServerGroupId = group;
        Servers.Accounts.Save(account);
    }

    protected CardServerSelect Card(string server) =>
        Window.GetUIEventObjectMust<Grid>("grid_serverlist").Object.AllInChildren<CardServerSelect>(true).Single(card => card.GetServerName() == server);

    static void BuildLogin(Scene scene)
    {
        // The empty loop runs Build to its end, so the scene is complete when this method returns.
        foreach (var _ in Content.Load<Template>("scenes/" + SceneLoader.cstrLoginSceneName)!.Build(scene)) { }
    }

    static void BuildLoading(Scene scene)
    {
        // A bare panel is enough of a loading screen for these tests.
        var cover = new SceneObject("cover", scene);
        cover.AddComponent<LoadingManager>().loadingPanel = cover.AddComponent<Panel>();
    }
}
