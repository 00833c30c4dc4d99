using Engine;
using Game;
using LocalServer;
using VYRClient;

namespace Showcase;

/// <summary>Adds the commands up to the login, and those that prepare the account.</summary>
public static class StartCommands
{
    public static void Add(LocalServers? servers)
    {
        RunCommands.Add("edition", static step =>
        {
            if (Clock.FrameCount > 0)
                throw step.Wrong("the edition is fixed at the start: this must be the first step");
            GameConfig.Edition = (eEdition)step.Number(0, "the age");
            return static () => true;
        });
        RunCommands.Add("language", static step =>
        {
            var language = step.Word(0, "the language");
            if (UIManager.IsInitialized())
                WindowOption.SetLanguage(language);
            else
            {
                Localization.Language = language;
                StoredSettings.Set(LoadingManager.LanguageSetting, language);
            }
            return static () => true;
        });
        RunCommands.Add("start login", static _ =>
        {
            OpenLoading();
            return ReachLogin;
        });
        RunCommands.Add("restart", static _ =>
        {
            SystemManager.RestartApp();
            return static () => Scenes.ByName(RestartingScene.SceneName) is not null;
        });
        RunCommands.Add("own character", step =>
        {
            var name = step.Word(0, "the name");
            var group = (int)step.Number(1, "the server group");
            var account = servers?.Accounts.Open(QWAccountDesktop.AccountName) ?? throw step.Wrong("there are no own servers");
            var (characterId, level) = step.Words.Count > 3 ? ((int)step.Number(2, "the class"), (short)step.Number(3, "the level")) : (1, (short)1);
            var number = account.CharactersMade + 1;
            account.Characters.Add(new BotProfile(name, characterId, level, 1, 0)
            {
                StyleId = (byte)(32 * (1 + (number + number / 3) % 3) + 1 + number % 5), Gear = [.. Stage.ArmourOf(characterId, level), .. Stage.WeaponOf(characterId, level)],
            }.MakeCharacter(account, group));
            account.LastServerGroupId = group;
            servers.Accounts.Save(account);
            return static () => true;
        });
        RunCommands.Add("sample servers", static _ =>
        {
            LoginManager.Instance.loginUI!.DebugTestServergroup([]);
            return static () => true;
        });
    }

    /// <summary>Opens the loading scene without the intro and the download.</summary>
    public static void OpenLoading()
    {
        ReadyDownloads.Provide(static (path, target) => File.CreateSymbolicLink(path, target));
        Scenes.LoadAsync(SceneLoader.cstrLoadingSceneName, additive: false);
    }

    /// <summary>Confirms the download. True once the player can sign in.</summary>
    public static bool ReachLogin()
    {
        var loading = Scenes.Find<LoadingManager>();
        if (loading != null && loading.msgBox!.Object.Active)
            loading.msgBox.OnClickOk();
        return loading == null && LoginManager.IsInstall && LoginManager.Instance.loginUI != null;
    }
}
