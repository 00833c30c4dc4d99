using System.Numerics;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>
/// Prepares the world around the hero of a test or scripted run, by acting on the servers. Each feature has its methods in a file Stage.Feature.cs.
/// Scripts can call a method with a <see cref="StepAttribute"/>. A method that takes several frames returns an enumerable, and yields once a frame.
/// </summary>
/// <param name="settle">lets the client process the messages that a preparation has sent</param>
public sealed partial class Stage(LocalServers servers, Action? settle = null)
{
    const int ServerGroupId = 1;

    public GameServer Server => servers.Game;

    /// <summary>The hero as the server knows it.</summary>
    public Player Player => Server.FindPlayer(AccountInfo.Instance.charGuId) ?? throw new InvalidOperationException("No hero is in play");

    ServerGroupInfo Group => servers.Options.Groups.First(group => group.id == ServerGroupId);

    /// <summary>Runs an action on the servers, and sends the messages that it causes.</summary>
    public void Run(Action act)
    {
        servers.Run(act);
        settle?.Invoke();
    }

    public T Run<T>(Func<T> act)
    {
        T made = default!;
        Run(() => { made = act(); });
        return made;
    }

    /// <summary>Spawns a monster, an NPC or an object the given metres east and north of the hero.</summary>
    [Step("spawn")]
    public Actor Spawn(int characterId, float east = 0, float north = 1.5f) => Run(() => Player.Zone.Spawn(characterId, Beside(east, north), 180));

    /// <summary>Moves a bot to the hero's side, where it stays. Creates the bot if there is none of that name.</summary>
    [Step("bot")]
    public BotPlayer Bot(string name, int characterId = 1, short level = 10, float east = 2, float north = 0) => Run(() =>
    {
        var botPlayer = Server.BotPlayers.Find(ServerGroupId, name)
            ?? Server.BotPlayers.Add(Group, new BotProfile(name, characterId, level, Player.Zone.Id, 0)
            {
                StyleId = StyleOf(name), Gear = ArmourOf(characterId, level), IsPlaying = false,
            })!;
        botPlayer.GoTo(Place.Of(Player.Actor) with { Position = Beside(east, north) });
        return botPlayer;
    });

    /// <summary>Has a bot send a request, as its client would.</summary>
    public void Tell(string bot, IPacket request) => Run(() => Find(bot).SendRequest(request));

    [Step("bot walks")]
    public void BotWalks(string name, float east, float north) => Run(() => Find(name).WalkTo(Beside(east, north)));

    [Step("bot leaves")]
    public void BotLeaves(string name) => Run(Find(name).SignOut);

    [Step("start event")]
    public void StartEvent(int eventId, float seconds = 600) => Run(() => Server.Schedule.Start(eventId, TimeSpan.FromSeconds(seconds)));

    [Step("end event")]
    public void EndEvent(int eventId) => Run(() => Server.Schedule.End(eventId));

    BotPlayer Find(string name) => Server.BotPlayers.Find(ServerGroupId, name) ?? throw new ArgumentException($"There is no bot {name}");

    Vector3 Beside(float east, float north) =>
        Player.Zone.Ground.Nearest(Player.Actor.Position + new Vector3(east, 0, north)) ?? throw new ArgumentException("There is no ground there");

    /// <summary>Chooses hair and its colour by name, so that bots seldom look the same.</summary>
    static byte StyleOf(string name)
    {
        var number = name.Sum(letter => letter);
        return (byte)(32 * (1 + number % 3) + 1 + number % 5);
    }

    /// <summary>The best body armour for a class and level, empty at level 1.</summary>
    public static int[] ArmourOf(int characterId, short level) => BestOf(characterId, level, static row => row.itemType == eItemType.armor);

    /// <summary>The best weapon for a class and level, empty at level 1.</summary>
    public static int[] WeaponOf(int characterId, short level) =>
        BestOf(characterId, level, static row => row.equipSlot is eEquipSlot.WeaponMain or eEquipSlot.WeaponTwo);

    static int[] BestOf(int characterId, short level, Func<ItemData, bool> isWanted)
    {
        var ownClass = (eEquipClassType)(ServerTables.All.GetCharacterStatData(characterId)?.GetEquipClassType() ?? throw new ArgumentException($"There is no class {characterId}"));
        if (level < 2)
            return [];
        var fitting = ServerTables.All.loaderItem._itemDataDict!.Values
            .Where(row => isWanted(row) && row.enchantGroup > 0 && row.enchantNum == 0 && row.itemLevel <= level && row.SuitsClass(ownClass));
        return [fitting.MaxBy(row => row.itemLevel)!.itemId];
    }

    /// <summary>The first hairstyle, in a colour that depends on the class.</summary>
    static byte StyleOf(int characterId) => (byte)(32 + characterId % 8);
}
