using System.Collections;
using System.Numerics;
using Engine;
using LocalServer;
using VYRClient;
using VYRShareLib;

namespace Showcase;

// Enters a zone without the screens of login and lobby, but with their messages and the client's own packet handlers.
public sealed partial class Stage
{
    /// <summary>Whether the hero is in a zone and not leaving it, and the loading screen is closed.</summary>
    public static bool IsPlaying => ZonePlayer.OwnCharacter != null && !LoadingManager.IsShow && !ZoneUtil.lockSendZoneLeave;

    public IEnumerable Enter(Hero hero)
    {
        foreach (var frame in SetOut(hero))
            yield return frame;
        while (!IsPlaying)
            yield return null;
    }

    /// <summary>Signs in and selects the hero, as the lobby's start button does. The client then enters the zone by itself.</summary>
    public IEnumerable SetOut(Hero hero)
    {
        var account = servers.Accounts.Open(QWAccountDesktop.AccountName)!;
        var session = servers.Keys.Open(account, Group);
        var character = Run(() => Own(hero));
        foreach (var login in Scenes.FindAll<LoginPacketHandler>())
            login.Enabled = false;

        var handlers = new SceneObject(nameof(Stage));
        var welcome = handlers.AddComponent<WelcomeHandler>();
        SignIn(account, session);
        while (!NetworkManager.Instance.IsLogined)
            yield return null;
        welcome.Enabled = false;

        var lobby = handlers.AddComponent<LobbyPacketHandler>();
        void Aim(Player player, SC_Character_Select reply) => session.Destination = hero.ZoneId == 0 ? session.Destination : PlaceOf(hero.ZoneId, hero.At);
        Server.Selecting += Aim;
        lobby.SendCharacterSelect(character.Info.id);
        while (session.Character is null)
            yield return null;
        Server.Selecting -= Aim;
    }

    /// <summary>Returns the account's character with the hero's name. Creates it if there is none.</summary>
    public SavedCharacter Own(Hero hero)
    {
        var account = servers.Accounts.Open(QWAccountDesktop.AccountName)!;
        if (account.Characters.Find(character => character.Info.name == hero.Name) is { } known)
            return known;
        var made = new BotProfile(hero.Name, hero.CharacterId, hero.Level, hero.ZoneId, 0)
        {
            StyleId = StyleOf(hero.CharacterId), Gear = hero.Gear,
        }.MakeCharacter(account, ServerGroupId);
        made.Info.curHP = ServerTables.All.GetPCStatData(hero.Level, ServerTables.All.GetCharacterStatData(hero.CharacterId)!.Base!.characterClass).HP;
        made.Info.gp = made.Info.totalGP = ServerTables.All.GetGP(1, hero.Level);
        hero.Prepare?.Invoke(made);
        account.Characters.Add(made);
        servers.Accounts.Save(account);
        return made;
    }

    /// <summary>Teleports the hero to a place in any zone for free, and waits for the arrival.</summary>
    [Step("travel")]
    public IEnumerable Travel(int zoneId, float? x = null, float z = 0)
    {
        var hasArrived = false;
        void Arrive(Player player, SC_ZoneMySpawn spawn) => hasArrived |= player.BotPlayer is null;
        Server.World.Spawning += Arrive;
        Run(() => Server.Travel.To(Player, PlaceOf(zoneId, x is null ? null : new Vector2(x.Value, z))));
        while (!hasArrived)
            yield return null;
        Server.World.Spawning -= Arrive;
        do
            yield return null;
        while (!IsPlaying || !ZonePlayer.Instance.isCanInputcontrol);
        // Ends the fade-in: after a teleport within the zone, it would block clicks for another half second.
        Scenes.FindAll<CameraFader>().FindAll(fader => fader._touchBlockRect != null).ForEach(fader => fader.ClearFadeOut());
    }

    static Place PlaceOf(int zoneId, Vector2? at) =>
        at is { } place ? new Place(zoneId, new Vector3(place.X, 0, place.Y)) : Place.AtSpawner(zoneId) with { Scatter = 0 };

    static void SignIn(Account account, GameSession session)
    {
        var network = NetworkManager.Instance;
        GameManager.UserLoginID = account.LoginId;
        GameConfig.LoadAccountData(account.LoginId);
        AccountInfo.Instance.uid = (int)account.Info.uId;
        network.lastServerGroupId = session.Group.id;
        network.gameServerName = session.Group.name!;
        network.sessionInfo.SetSessionKey(session.Key);
        network.ConnectServer(_ => network.SendLoginGameServer(account.LoginId, ""), network.OnGameClosed, network.OnGameError);
        GameManager.Instance.LoadSubGameData();
    }
}
