/*
 * Runs one theory case per message type and seed. Both theories pass their own way of arriving at
 * a scene to a shared routine, which answers the client with forged messages until the scene
 * changes or the connection ends. It then checks locks, a way onward and logged crashes, in that
 * order.
 */
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Sends the client all messages for login and lobby, empty and forged. Nothing throws, no request stays locked, and the player can go on.</summary>
public sealed class BadLoginServerTests : LobbyGame
{
    const int Forgeries = 5;
    const float Frame = 0.1f;

    public static TheoryData<string, int> OfLogin => Cases(typeof(LoginPacketHandler));
    public static TheoryData<string, int> OfLobby => Cases(typeof(LobbyPacketHandler));

    [Theory, MemberData(nameof(OfLogin))]
    public void The_login_scene_still_works_after_forged_messages(string message, int seed) => Hear(message, seed, () =>
    {
        Open();
        SignIn();
    });

    [Theory, MemberData(nameof(OfLobby))]
    public void The_lobby_still_works_after_forged_messages(string message, int seed) => Hear(message, seed, EnterLobby);

    /// <summary>
    /// Takes the message types from the handler's marked methods, so a newly marked method gets its
    /// cases without a change here.
    /// </summary>
    static TheoryData<string, int> Cases(Type handler) =>
        [.. from method in PacketHandler.GetMarkedMethods(handler) from seed in MessageFuzzer.Seeds(1) select (method.attribute.PacketType.Name, seed.Data)];

    void Hear(string message, int seed, Action arrive)
    {
        var fuzzer = new MessageFuzzer(seed) { Now = Servers.Clock.LocalNow };
        SeedChance(seed);
        var kind = Messages.FromServer.Select(known => known.GetType()).Single(known => known.Name == message);
        Give("Bora", 10);
        Give("Duri", 20);
        // Must precede the arrival, so that forgeries can reuse values from the messages heard on
        // the way in.
        Pipe.Overhear = fuzzer.Heard.Hear;
        arrive();
        var scene = SceneLoader.Instance.mSceneType;
        List<IPacket> said = [];
        while (said.Count <= Forgeries && IsStillThere() && Network.IsConnected)
        {
            // The first five messages are forged; the sixth, at count 5, is an empty instance.
            said.Add(said.Count == Forgeries ? (IPacket)Activator.CreateInstance(kind)! : fuzzer.Forge(kind));
            Pipe.Answer(said[^1]);
            Frames(3, Frame);
        }
        Frames(20, Frame);

        Assert.NotEmpty(said);
        var story = $"after {string.Join("\nafter ", said.Select(Messages.Describe))}\nTo be seen: {string.Join(" | ", ScreenQuery.Texts())}";
        // Comes before any button is pressed, because a press may send a request that takes a lock
        // of its own.
        Assert.True(Network.lockPacketCount == 0, $"A lock stays {story}");
        // Buttons are tried only if the scene is unchanged and no box is shown. Crashes are
        // checked afterwards, so those caused by a press count too.
        Assert.True(!IsStillThere() || IsBoxShown || TryToGoOn(), $"No way leads on {story}");
        Assert.True(Errors.Find(BadServerTests.IsCrash) is null, $"{Errors.Find(BadServerTests.IsCrash)}\n{story}");
        Errors.Clear();

        bool IsStillThere() => SceneLoader.IsInstall && SceneLoader.Instance.mSceneType == scene;
    }

    /// <summary>
    /// Presses the first available button that starts the game, or recovers, selects or creates a character. False if neither a request nor a message
    /// box follows.
    /// </summary>
    bool TryToGoOn()
    {
        Pipe.Forget();
        // Selecting a character is not enough: start or recover must follow, otherwise creation is
        // tried.
        var isPressed = Tap("btn_start") || Tap("btn_character_recover") || (Tap("btn_select_character_off") && (Tap("btn_start") || Tap("btn_character_recover")))
            || Tap("btn_create_character");
        return isPressed && (Pipe.Sent.Count > 0 || IsBoxShown);
    }

    bool Tap(string name)
    {
        var button = ScreenQuery.Objects(name).Find(ScreenQuery.CanBePressed);
        if (button == null)
            return false;
        Press(button);
        Frames(20, Frame);
        return true;
    }
}
