/*
 * Starts the login from local content and registers script commands for it. Begin sets up the
 * content once, initializes the platform and the UI manager, and hands Load to the scene loader as
 * a routine. Load waits for the login scene before it initializes the UI and starts the login's
 * test mode.
 */
using System.Collections;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Game;

/// <summary>Leads to the login without a patch server: tables, templates and pictures come from the repository.</summary>
static class LoginStart
{
    public const string Name = "Login";

    static bool _hasContent;

    /// <summary>
    /// Without servers the commands are still registered, but "own character" fails when used.
    /// </summary>
    public static void AddCommands(LocalServers? servers)
    {
        RunCommands.Add("start login", static _ =>
        {
            Begin();
            // The step is over once this turns true. IsInstall is checked before Instance is used,
            // and the login's UI comes last.
            return static () => Scenes.ByName(SceneLoader.cstrLoginSceneName) is { IsLoaded: true } && LoginManager.IsInstall && LoginManager.Instance.loginUI != null;
        });
        RunCommands.Add("own character", step =>
        {
            var (name, group) = (step.Word(0, "the name"), (int)step.Number(1, "the server group"));
            var account = servers?.Accounts.Open(QWAccountDesktop.AccountName) ?? throw step.Wrong("there are no own servers");
            // The account's counter goes up with each character, so ids within an account differ.
            // The character and the counter are kept by the Save below.
            account.Characters.Add(new SavedCharacter { ServerGroupId = group, Info = new UserCharacter { id = ++account.CharactersMade, name = name, characterId = 1, level = 1 } });
            account.LastServerGroupId = group;
            servers.Accounts.Save(account);
            return static () => true;
        });
        RunCommands.Add("sample servers", static _ =>
        {
            // Needs the login's UI, so "start login" has to be finished first.
            LoginManager.Instance.loginUI!.DebugTestServergroup([]);
            return static () => true;
        });
    }

    public static void Begin()
    {
        // A second Begin must not add the scene source again.
        if (!_hasContent)
        {
            var content = LooseContent.Find() ?? throw new DirectoryNotFoundException("Without a patch server the game runs only from its repository");
            LooseContent.Use(content);
            LooseContent.LoadTables(content);
            Scenes.AddSource(new LooseScenes(new FolderAssets(Path.Combine(content, "scenes"))));
            // Set last, so that a failed set-up is tried again at the next call.
            _hasContent = true;
        }
        PlatformManager.Instance.Initialize();
        UIManager.Install();
        SceneLoader.Instance.mSceneType = eSceneType.Login;
        SceneLoader.Instance.StartRoutine(Load());
    }

    static IEnumerator Load()
    {
        yield return Scenes.LoadAsync(SceneLoader.cstrLoginSceneName, false);
        UIManager.Instance.InitUI();
        LoginManager.Instance.StartTest();
    }
}
