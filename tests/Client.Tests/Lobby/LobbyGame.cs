/*
 * Gives lobby tests a signed-in account, characters on the server and the real lobby scenes. A
 * test calls Give before EnterLobby, which signs in, starts and waits until the character list has
 * arrived, and then works through Lobby, Manager and Cards. Dispose checks that no request is
 * still open.
 */
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Signs a player in and opens the real lobby. A test fails if it leaves a request without a reply.</summary>
public abstract class LobbyGame : LoginGame
{
    protected const int Group = 1;

    readonly BuiltInScenes _scenes = new BuiltInScenes()
        .Add(SceneLoader.cstrLobbySceneName, scene => Build(scene, SceneLoader.cstrLobbySceneName))
        .Add(SceneLoader.cstrLobbyCreateSceneName, scene => Build(scene, SceneLoader.cstrLobbyCreateSceneName));

    protected LobbyGame() => Scenes.AddSource(_scenes);

    protected static WindowLobby Lobby => (WindowLobby)UI.GetUI("Lobby/WindowLobby")!;
    protected static LobbyManager Manager => VYRExtensions.GetComponentsInScene<LobbyManager>()[0];
    protected static LobbyPacketHandler Handler => VYRExtensions.GetComponentsInScene<LobbyPacketHandler>()[0];
    protected static CardLobbyCharSelect[] Cards => [.. Lobby.Object.AllInChildren<CardLobbyCharSelect>(true)];

    /// <summary>The account's characters on the server.</summary>
    protected List<SavedCharacter> Saved => Servers.Accounts.Open(LoginId)!.Characters;

    public override void Dispose()
    {
        // Read before the teardown, which may change it, but checked last, so that a failed check
        // cannot skip the cleanup.
        var open = Network.lockPacketCount;
        Scenes.RemoveSource(_scenes);
        base.Dispose();
        GC.SuppressFinalize(this);
        Assert.Equal(0, open);
    }

    /// <summary>Adds a character to the account, and marks it as the one played last.</summary>
    protected UserCharacter Give(string name, short level, int characterId = 1)
    {
        MakeCharacter(Group, name);
        var made = Saved[^1];
        // Each further character gets a date one day later: 99 days ago for the first, 98 for the
        // second. The last one given is therefore the one played last, and the lobby selects it at
        // the start.
        made.LastPlayed = Servers.Clock.UtcNow.AddDays(Saved.Count - 100);
        // Ids follow the order of the calls, 101 for the first character, 102 for the second.
        made.Info.id = 100 + Saved.Count;
        made.Info.level = level;
        made.Info.characterId = characterId;
        made.Info.styleId = 33;
        return made.Info;
    }

    protected void EnterLobby()
    {
        Open();
        SignIn();
        PressStart();
        Until(() => Pipe.Count<CS_LobbyDisplayInfo>() == 1 && Network.lockPacketCount == 0);
        Seconds(0.5f);
    }

    /// <summary>
    /// Finds the card by its label and presses the button of its unselected state, so it is meant
    /// for a character that is not selected yet.
    /// </summary>
    protected void Select(string name) => Press(Cards.Single(card => card.GetLabel("lbl_charactername_on") == name).GetUIEventObject("btn_select_character_off")!.Object);

    protected void PressAndAgree(string button)
    {
        Press(Lobby, button);
        Answer(PopUpMessageBox.ePopupResult.Ok);
        Frames(5);
    }

    static void Build(Scene scene, string name)
    {
        // The template is built step by step as the sequence is read, so the empty loop is what
        // creates the scene.
        foreach (var _ in Content.Load<Template>("scenes/" + name)!.Build(scene)) { }
    }
}
