using System.Numerics;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

/// <summary>
/// Prepares what a test or a scripted run needs around its hero, by acting on the servers. A feature adds its own preparations in a file
/// Stage.Feature.cs; with a <see cref="StepAttribute"/> scripts have them too. One that takes frames returns an enumerable, and yields once a frame.
/// </summary>
/// <param name="settle">Lets the client take in what a preparation has sent it.</param>
public sealed partial class Stage(LocalServers servers, Action? settle = null)
{
    const int ServerGroupId = 1;

    public GameServer Server => servers.Game;

    /// <summary>The hero as the server knows it.</summary>
    public Player Player => Server.FindPlayer(AccountInfo.Instance.charGuId) ?? throw new InvalidOperationException("No hero is in play");

    ServerGroupInfo Group => servers.Options.Groups.First(group => group.id == ServerGroupId);

    /// <summary>Does something on the servers, and sends what comes of it.</summary>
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

    /// <summary>Puts a monster, an NPC or an object so far east and north of the hero.</summary>
    [Step("spawn")]
    public Actor Spawn(int characterId, float east = 0, float north = 1.5f) => Run(() => Player.Zone.Spawn(characterId, Beside(east, north), 180));

    /// <summary>Brings a simulated player to the hero's side, where it stays. One of another name than the roster's is made.</summary>
    [Step("bot")]
    public BotPlayer Bot(string name, int characterId = 1, short level = 10, float east = 2, float north = 0) => Run(() =>
    {
        var botPlayer = Server.BotPlayers.Find(ServerGroupId, name)
            ?? Server.BotPlayers.Add(Group, new BotProfile(name, characterId, level, Player.Zone.Id, 0) { StyleId = StyleOf(name), Gear = ArmourOf(characterId, level), IsPlaying = false })!;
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

    /// <summary>Neighbours seldom look the same.</summary>
    static byte StyleOf(string name)
    {
        var number = name.Sum(letter => letter);
        return (byte)(32 * (1 + number % 3) + 1 + number % 5);
    }

    /// <summary>The body armour in which one meets a player of that class and level; beginners have none.</summary>
    public static int[] ArmourOf(int characterId, short level) => BestOf(characterId, level, static row => row.itemType == eItemType.armor);

    /// <summary>The weapon that goes with it.</summary>
    public static int[] WeaponOf(int characterId, short level) =>
        BestOf(characterId, level, static row => row.equipSlot is eEquipSlot.WeaponMain or eEquipSlot.WeaponTwo);

    static int[] BestOf(int characterId, short level, Func<ItemData, bool> isWanted)
    {
        var ownClass = (eEquipClassType)(ServerTables.All.GetCharacterStatData(characterId)?.GetEquipClassType() ?? throw new ArgumentException($"There is no class {characterId}"));
        return level < 2 ? [] : [ServerTables.All.loaderItem._itemDataDict!.Values
            .Where(row => isWanted(row) && row.enchantGroup > 0 && row.enchantNum == 0 && row.itemLevel <= level && row.SuitsClass(ownClass)).MaxBy(row => row.itemLevel)!.itemId];
    }

    /// <summary>The first hair, in a colour of its own for each class.</summary>
    static byte StyleOf(int characterId) => (byte)(32 + characterId % 8);
}
