using LocalServer;
using VYRShareLib;

namespace ClientTests;

/// <summary>Shared helpers for tests in which <see cref="StoryPlayer"/> plays the tutorial and the story.</summary>
public abstract class StoryGame : QuestGame
{
    protected const int Hill = 9, Mines = 18, FirstStep = 10011, LastStep = 10303;

    /// <summary>Makes each hit by a player deadly, and heals the victims of all other hits: these tests are not about the balance of fights.</summary>
    protected void MakeFightsShort() => Stage.Server.Fight.Struck += (attacker, victim, _) =>
    {
        if (attacker.Player is not null)
            victim.Zone.After(0, () => Stage.Server.Fight.Slay(victim, attacker));
        else
            victim.Zone.After(0, () => victim.Ai.SetCurrentHP(victim.Record.maxHP));
    };

    /// <summary>Teleports the hero if the way to the quest step leads into or out of a dungeon. Dungeon doors have tests of their own.</summary>
    protected void PassDoor(QuestData step)
    {
        if (step.areaData is not { } area || area.zoneId == Player.Zone.Id)
            return;
        var hasDoor = Player.Zone.IsInstanced || area.zoneId == Mines || DataManager.Instance.GetZoneSettingData(area.zoneId)!.IsInstanceDungeon();
        if (hasDoor)
            Play(Stage.Travel(area.zoneId, step.GetTargetPos().X, step.GetTargetPos().Z));
    }
}
