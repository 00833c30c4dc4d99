/*
 * Brings the hero to the steward and moves a manor test on from there. EnterVillage comes first;
 * Phase then sets the manor phase on the server, TalkTo walks to an NPC, and GoIn enters the manor
 * through the steward. These steps let frames or seconds pass, so the caller reads a screen that
 * has caught up.
 */
using Engine;
using VYRClient;

namespace ClientTests;

/// <summary>Shared helpers for tests of manors, with the hero beside the steward of Dewmeadow's manor.</summary>
public abstract class ManorGame : GuildGame
{
    protected const int ManorZone = 203, Steward = 2020, Reeve = 2024, Timber = 1316;

    protected static ManorManager Manors => ManorManager.instance;

    /// <param name="guildLevel">Level of the Lions, the guild that the hero leads; 0 for no guild.</param>
    protected void EnterVillage(int guildLevel = 5)
    {
        Localization.Language = "English";
        Enter(new Hero { Level = 40, At = new(133, 121) });
        if (guildLevel > 0)
            Stage.FoundGuild("Lions", guildLevel);
        Frames(8);
    }

    protected void Phase(string phase, float seconds = 1800)
    {
        Stage.ManorPhase(phase, seconds);
        Frames(8);
    }

    protected void TalkTo(int npc)
    {
        ZonePlayer.Instance.Pick(Shown(Player.Zone.Actors.Find(actor => actor.Record.characterId == npc)!), isAuto: false, isInteraction: true);
        PassSeconds(3);
    }

    protected void GoIn()
    {
        TalkTo(Steward);
        Click("btn_manorInfo_enter");
        AwaitZone(ManorZone);
    }

    /// <summary>
    /// Polls at most 120 frames of a quarter second, 30 seconds in all. A zone that is not reached
    /// fails in the last assert.
    /// </summary>
    protected void AwaitZone(int zoneId)
    {
        for (var frame = 0; frame < 120 && !(Stage.IsPlaying && SceneLoader.Instance.enterZoneId == zoneId); frame++)
            Frames(1, 0.25f);
        PassSeconds(2);
        Assert.Equal(zoneId, Player.Zone.Id);
    }

    /// <summary>
    /// Fails unless exactly one object matches the key.
    /// </summary>
    protected static string? TextOf(string key) => Assert.Single(ScreenQuery.Objects(key)).GetComponent<Label>()!.Text;
    protected static bool Shows(string key) => ScreenQuery.Objects(key).Count > 0;
}
