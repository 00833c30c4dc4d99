/*
 * Gives dungeon tests the steps to reach a dungeon, wait for it and lose the connection there. A
 * test calls EnterVillage first and then GoInto, which picks the way in for the kind, clicks
 * through it and returns once the hero can move in the new zone. The waiting methods build on
 * Await, which runs the game frame by frame until a condition holds.
 */
using Engine;
using VYRClient;
using VYRShareLib;

namespace ClientTests;

/// <summary>Takes a hero into every kind of dungeon through the game's own buttons.</summary>
public abstract class DungeonGame : ItemGame
{
    public enum Kind { Timed, Rift, Tower, Lair, Party, GuildRaid, WorldRaid, Colosseum, Solo }

    protected const int Crypt = 6, Throne = 7, Arena = 8, GuildHunt = 12, Mines = 18;
    protected const int ColosseumOpens = 31, RaidOpens = 41, RaidBegins = 42, RaidPoints = 7;
    protected const int TombKeeper = 2017, Warden = 2026, TrialMaster = 2027, TowerPortal = 3012, RiftPortal = 3022, LairPortal = 3023;

    protected static UserCharacterTicket OwnTickets => DungeonManager.Instance.myTicket;

    protected static string Text(string key, params object[] values) => Localization.Format(key, values);
    /// <summary>
    /// The zone id alone is not enough, as it may be set before play has begun.
    /// </summary>
    protected static bool IsIn(int zoneId) => Stage.IsPlaying && SceneLoader.Instance.enterZoneId == zoneId;

    protected void EnterVillage(short level = 40)
    {
        Enter(new Hero { Level = level });
        Stage.EmptyZone();
    }

    /// <summary>Runs frames of 0.25 s until the condition holds. Fails after the given seconds.</summary>
    protected void Await(Func<bool> isSo, float seconds = 30)
    {
        // Tests the condition before each frame, so one that already holds costs no time. With 30
        // seconds it gives up after 120 frames.
        for (var passed = 0f; !isSo(); passed += 0.25f)
        {
            Assert.True(passed < seconds, $"Timed out. On screen: {string.Join(" | ", ScreenQuery.Texts())}\nLog: {string.Join('\n', Lines.TakeLast(20))}");
            Frames(1, 0.25f);
        }
    }

    protected void AwaitZone(int zoneId)
    {
        Await(() => IsIn(zoneId) && ZonePlayer.Instance.isCanInputcontrol);
        // One more second, so that the tests don't act in the very first frame in which input is
        // allowed.
        Frames(4, 0.25f);
    }

    protected void AwaitToast(string key, params object[] values) => Await(() => Sees(Text(key, values)), 10);

    protected void Talk(int characterId)
    {
        var npc = Stage.Spawn(characterId);
        // The server's npc must have reached the client and have its model before the hero can
        // pick it.
        Await(() => Zone.FindCharacterByZid(npc.Id) is { Model: not null });
        ZonePlayer.Instance.Pick(Shown(npc), isAuto: false, isInteraction: true);
        Pass(0.6f);
    }

    protected void Confirm() => Click("PopUpMessageBox/btn_ok2");

    protected void OpenDungeons(int tab)
    {
        UIManager.Open<WindowDungeon>();
        Frames(2);
        PopupMenuSide.ChangeTab(tab);
        Pass(0.5f);
    }

    protected void FoundParty()
    {
        Stage.Bot("Mate", level: 30);
        Stage.Companion("Mate");
    }

    /// <summary>Enters a dungeon from the village and returns its zone id.</summary>
    protected int GoInto(Kind kind)
    {
        var zoneId = kind switch
        {
            Kind.Timed => ByKeeper(TombKeeper, Tombs),
            Kind.Rift => ByPortal(RiftPortal, 16),
            Kind.Tower => ByPortal(TowerPortal, 10),
            Kind.Lair => ByPortal(LairPortal, 5),
            Kind.Party => WithParty(),
            Kind.GuildRaid => WithGuild(),
            Kind.WorldRaid => WithTheWorld(),
            Kind.Colosseum => ByKeeper(Warden, Arena),
            _ => ByKeeper(TrialMaster, 17),
        };
        // The ways in return right after the last click, so the arrival is awaited here for all of
        // them.
        AwaitZone(zoneId);
        return zoneId;
    }

    /// <summary>Kills the hero and cuts the connection, which leads to the lobby.</summary>
    protected void FallAndLoseTheLine()
    {
        Stage.Die();
        Pass(1);
        // The cut comes after the death, so the hero is dead on the server when the client drops
        // out. Two boxes then follow in turn, and the second leads to the lobby.
        Pipe.Cut();
        Confirm();
        Await(() => Sees("UINetworkErrorReturnLobbyMsg"));
        Pass(1);
        Click("PopUpMessageBox/btn_ok");
        Await(() => SceneLoader.Instance.mSceneType == eSceneType.Lobby && !LoadingManager.IsShow);
    }

    int ByKeeper(int keeper, int zoneId)
    {
        // The arena has to be opened by its event before the warden can let anyone in.
        if (keeper == Warden)
            Stage.StartEvent(ColosseumOpens);
        Talk(keeper);
        Click("btn_enter");
        // The tomb keeper lets the hero in without a question, while the others ask for
        // confirmation.
        if (keeper != TombKeeper)
            Confirm();
        return zoneId;
    }

    int ByPortal(int portal, int zoneId)
    {
        // Provides the item with id 7 before the portal is used, so a lack of it can't keep the
        // hero out.
        Stage.Give(RaidPoints, 100);
        Talk(portal);
        Click("btn_ready");
        return zoneId;
    }

    int WithParty()
    {
        FoundParty();
        OpenDungeons(0);
        Click("partyDungeonView_btn_open");
        Click("partyDungeonView_btn_enter");
        return Crypt;
    }

    int WithGuild()
    {
        Stage.FoundGuild("Hunters", 3);
        Stage.OpenGuildRaid(GuildHunt);
        Click("WidgetHudRaid/btn_enter");
        Confirm();
        return GuildHunt;
    }

    int WithTheWorld()
    {
        Stage.StartEvent(RaidOpens);
        Click("btn_worldboss");
        Click("guildRaid_enterBtn");
        // The hero must be inside before the opening event is replaced by the one that begins the
        // raid. GoInto waits for the same zone again, which then holds at once.
        AwaitZone(Throne);
        Stage.EndEvent(RaidOpens);
        Stage.StartEvent(RaidBegins);
        return Throne;
    }
}
